// Bars given by their count or by one or two spacings, never by both: "4C25" or "A8@100/200".

#pragma once

#include "BarInfoModel/BarInfo/General/TNSpace2BarInfo.h"

class TMutexNSpace2BarInfo : public TNSpace2BarInfo
{
public:
    int getDefaultCount() const override { return 0; }

protected:
    int getMaxLength() const override { return 20; }
    void parseStringWithVersion(QStringView text, int version) override;
    virtual void checkCountOrSpace() const;
};

// Bars given by their count or by their spacing, never by both: "4C25" or "A8@200".

#pragma once

#include "BarInfoModel/BarInfo/General/TNSpace1BarInfo.h"

class TMutexNSpace1BarInfo : public TNSpace1BarInfo
{
public:
    int getDefaultCount() const override { return 0; }

protected:
    int getMaxLength() const override { return 20; }
    void parseStringWithVersion(QStringView text, int version) override;
};

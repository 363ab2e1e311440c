// Wall bars by their count or by both spacings: "4C12", "C12@200/400".

#pragma once

#include "BarInfoModel/BarInfo/General/TNSpace2BarInfo.h"

class TWallNSpace2BarInfo : public TNSpace2BarInfo
{
public:
    QString toString() const override;

protected:
    void parseStringWithVersion(QStringView text, int version) override;
};

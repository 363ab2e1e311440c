// Bars without a count; the spacing may be left out: "A8@200" or "A8".

#pragma once

#include "BarInfoModel/BarInfo/General/TNSpace1BarInfo.h"

class TSpace1BarInfo : public TNSpace1BarInfo
{
protected:
    void parseStringWithVersion(QStringView text, int version) override;
};

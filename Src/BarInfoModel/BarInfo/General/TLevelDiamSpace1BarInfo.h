// Bars given by their spacing alone: "A8@200".

#pragma once

#include "BarInfoModel/BarInfo/General/TNSpace1BarInfo.h"

class TLevelDiamSpace1BarInfo : public TNSpace1BarInfo
{
protected:
    void parseStringWithVersion(QStringView text, int version) override;

private:
    void checkSpace() const;
};

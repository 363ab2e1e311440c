// Bars whose count must be given: "3C20".

#pragma once

#include "BarInfoModel/BarInfo/General/TNBarInfo.h"

class TCountLevelDiamBarInfo : public TNBarInfo
{
public:
    int getDefaultCount() const override { return 0; }

protected:
    void parseStringWithVersion(QStringView text, int version) override;

private:
    void checkCount() const;
};

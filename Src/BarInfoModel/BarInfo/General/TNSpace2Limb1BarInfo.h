// Hoops with two spacings and a limb count: "A8@100/200(2)".

#pragma once

#include "BarInfoModel/BarInfo/General/TNSpace2BarInfo.h"

class TNSpace2Limb1BarInfo : public TNSpace2BarInfo
{
public:
    QString toString() const override;

    std::int16_t getLimb() const { return m_limb; }
    int getDefaultLimb() const { return 0; } // no limb count was given

protected:
    void parseStringWithVersion(QStringView text, int version) override;

private:
    std::int16_t m_limb = 0; // 0: none
};

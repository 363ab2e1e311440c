// A part of a column hoop with its limb counts in the two directions: "A8@100(4*4)".

#pragma once

#include "BarInfoModel/BarInfo/General/TNSpace1BarWithNullBarInfo.h"

class TNSpace1Limb2BarInfo : public TNSpace1BarWithNullBarInfo
{
public:
    QString toString() const override;

    bool hasLimbs() const { return m_limb1 != 0 && m_limb2 != 0; }
    QString getLimbText() const; // "4*4", empty without limbs
    std::int16_t getLimb1() const { return m_limb1; }
    std::int16_t getLimb2() const { return m_limb2; }
    void setLimb1(std::int16_t count) { m_limb1 = count; }
    void setLimb2(std::int16_t count) { m_limb2 = count; }

protected:
    void parseStringWithVersion(QStringView text, int version) override;

private:
    void parseLimbs(QStringView text);

    std::int16_t m_limb1 = 0;
    std::int16_t m_limb2 = 0;
};

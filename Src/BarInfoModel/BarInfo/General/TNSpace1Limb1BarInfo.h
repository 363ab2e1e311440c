// A part of a beam hoop with its limb count: "A8@100(2)".

#pragma once

#include "BarInfoModel/BarInfo/General/TNSpace1BarWithNullBarInfo.h"

class TNSpace1Limb1BarInfo : public TNSpace1BarWithNullBarInfo
{
public:
    QString toString() const override;

    std::int16_t getLimb() const { return m_limb; }
    int getDefaultLimb() const { return 0; }                  // no limb count was given
    void setLimbCount(std::int16_t count) { m_limb = count; } // unchecked and without notification

protected:
    void parseStringWithVersion(QStringView text, int version) override;

private:
    std::int16_t m_limb = 0; // 0: none
};

// A column hoop: the dense zone, then "/" and the normal zone when it differs, each with its limb counts.
// "C10@100/200(4*4)". A bare spacing behind "/" takes grade and diameter of the dense zone.
// Only hosts call isSameAs.

#pragma once

#include "BarInfoModel/BarInfo/General/TNSpace1Limb2BarInfo.h"

#include <algorithm>

class TColumnHoopBarInfo2009 : public TNSpace1Limb2BarInfo
{
public:
    TColumnHoopBarInfo2009() { m_normalZone.setNotifyEnabled(false); }

    QString toString() const override;
    double getMaxDiameter() const override { return std::max(getDiameter(), getNonDenseDiameter()); }

    QString getEffectiveText() const; // the limbs of the dense zone, else those of the normal zone
    QString getInnerLimbText() const { return m_normalZone.getLimbText(); }

    int getNonDenseLevel() const { return m_normalZone.getLevel(); }
    double getNonDenseDiameter() const { return m_normalZone.getDiameter(); }
    std::uint8_t getNonDenseDiameterId() const { return m_normalZone.getDiameterId(); }
    std::int16_t getNonDenseSpace() const { return m_normalZone.getSpace(); }

    bool isSameAs(const TColumnHoopBarInfo2009& other) const; // in both zones; the count may differ

protected:
    void parseStringWithVersion(QStringView text, int version) override;
    virtual void checkHoop() const;

private:
    void takeNormalZoneFromDense();
    void parseNormalZone(QStringView text, int version);

    TNSpace1Limb2BarInfo m_normalZone;
    bool m_hasSecondPart = false; // the text held "/"
    bool m_startsWithDigit = false;
};

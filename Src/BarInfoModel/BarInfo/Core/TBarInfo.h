// One bar set: steel grade and diameter, as in "C25". Base of every grammar that describes a single set.
// It keeps its diameter when the diameter dictionary turns to another project.

#pragma once

#include "BarInfoModel/BarInfo/Core/IBarInfo.h"
#include "BarInfoModel/BarInfo/Core/TBaseBarInfo.h"

class TBarInfo : public TBaseBarInfo, public virtual IBarInfo
{
public:
    QString toString() const override;

    int getLevel() const override { return m_level; }
    std::uint8_t getDiameterId() const override { return m_diameterId; }
    double getDiameter() const override { return m_empty ? 0 : m_diameter; }
    bool isEmpty() const override { return m_empty; }
    double getMaxDiameter() const override { return getDiameter(); }
    double getMinDiameter() const override { return getDiameter(); }
    virtual int getKindFlag() const { return 0; }

    // Stored unchecked and without notification.
    void setLevel(int level) { m_level = level; }
    void setDiameterId(std::uint8_t id); // the diameter is 0 for an id that the dictionary lacks
    void setEmpty(bool empty) { m_empty = empty; }

protected:
    void parseStringWithVersion(QStringView text, int version) override;
    void makeEmpty() override { setEmpty(true); }

private:
    int m_level = 0;
    std::uint8_t m_diameterId = 0;
    double m_diameter = 0;
    bool m_empty = true;
};

bool isLevelAllowedForDiameter(int level, int diameterId); // true for an id that the dictionary lacks

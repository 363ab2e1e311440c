// Hoops by count or by spacing, with a limb count that may be left out: "C8@200(2)", "4C8(2)".

#pragma once

#include "BarInfoModel/BarInfo/General/TMutexNSpace1BarInfo.h"

class TMutexNSpace1Limb1BarInfo : public TMutexNSpace1BarInfo
{
public:
    QString toString() const override;

    std::int16_t getLimb() const { return m_limb; }
    int getDefaultLimb() const { return 0; } // no limb count was given

protected:
    void parseStringWithVersion(QStringView text, int version) override;
    void setLimb(std::int16_t count) { m_limb = count; }

private:
    std::int16_t m_limb = 0;
};

// The limb count must be given.
class TMutexNSpace1LimbRequiredBarInfo : public TMutexNSpace1Limb1BarInfo
{
protected:
    void parseStringWithVersion(QStringView text, int version) override;
};

// Grade and diameter may be left out: "4", "4(2)", "@200", "@200(2)".
class TMutexNSpace1Limb1BarInfoEx : public TMutexNSpace1Limb1BarInfo
{
public:
    QString toString() const override;

protected:
    void parseStringWithVersion(QStringView text, int version) override;

private:
    void takeBareNumber(QStringView text);

    bool m_bareSpace = false;
    bool m_bareCount = false;
};

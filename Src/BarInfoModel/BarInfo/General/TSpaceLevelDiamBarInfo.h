// Bars that know no count at all, given by their spacing: "A8@200".

#pragma once

#include "BarInfoModel/BarInfo/Core/TBarInfo.h"

class TSpaceLevelDiamBarInfo : public TBarInfo
{
public:
    QString toString() const override;

    virtual int getDefaultSpace() const { return 0; } // no spacing was given
    std::int16_t getSpace() const { return m_space; }

protected:
    void parseStringWithVersion(QStringView text, int version) override;
    void setSpace(int space) { m_space = std::int16_t(space); }

    // For hoops: reads grade and diameter and gives what follows the "@", which is required.
    QString parseUpToSpace(QStringView text, int version);

private:
    std::int16_t m_space = 0;
};

// Hoops; spacing and limb count may be left out, the text may not: "A8@200(2)", "A8(2)".
class TSpaceLevelDiamLimb1BarInfo : public TSpaceLevelDiamBarInfo
{
public:
    QString toString() const override;

    int getLimb() const { return m_limb; } // 0: none
    void checkLimbSpace() const;

protected:
    void parseStringWithVersion(QStringView text, int version) override;
    void parseEmptyText() override;

private:
    int m_limb = 0;
};

// Hoops with their limb counts in both directions: "A8@200(4*4)".
class TSpaceLevelDiamLimb2BarInfo : public TSpaceLevelDiamBarInfo
{
public:
    QString toString() const override;

    std::uint8_t getLimb1() const { return m_limb1; }
    std::uint8_t getLimb2() const { return m_limb2; }
    void setLimb1(std::uint8_t count) { m_limb1 = count; }
    void setLimb2(std::uint8_t count) { m_limb2 = count; }
    void checkLimbsSpace() const;

protected:
    void parseStringWithVersion(QStringView text, int version) override;

private:
    std::uint8_t m_limb1 = 0;
    std::uint8_t m_limb2 = 0;
};

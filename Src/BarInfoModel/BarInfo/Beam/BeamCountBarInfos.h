// The bars of beams and beam-like members that are given by count, grade and diameter: "2C20".

#pragma once

#include "BarInfoModel/BarInfo/Beam/WithFirstItem.h"
#include "BarInfoModel/BarInfo/General/TCountLevelDiamBarInfo.h"

class TRingBeamVertBarInfo : public TCountLevelDiamBarInfo
{
};

class TRingBeamVertBarInfos : public TBeamBarInfosOf<TRingBeamVertBarInfo>
{
};

class TTopAdditionalReinforceBarInfo : public TCountLevelDiamBarInfo
{
};

class TPileBeamStressBarInfo : public TCountLevelDiamBarInfo
{
};

class TPileBeamStressBarInfos : public TBeamBarInfosOf<TPileBeamStressBarInfo>
{
};

// Over a support. No text sets the count in brackets: only a derived grammar can.
class TBeamSupportBarInfo : public TCountLevelDiamBarInfo
{
public:
    QString toString() const override;

    std::int16_t getBracketCount() const { return m_bracketCount; } // 0: none

protected:
    std::int16_t m_bracketCount = 0;
};

class TBeamSupportBarInfos : public TBeamBarInfosOf<TBeamSupportBarInfo>
{
};

class TEmbedBeamHorzBarInfo : public TCountLevelDiamBarInfo
{
public:
    // Takes the other's bars and its change callback, without notification. Nothing from an empty one.
    virtual void assign(const TCountLevelDiamBarInfo* other);
};

// Hanger bars. "0" says that there are none, and is what an empty object writes.
class TBeamHangBarInfo : public TCountLevelDiamBarInfo
{
public:
    QString toString() const override { return hasCount() ? TCountLevelDiamBarInfo::toString() : "0"; }

protected:
    void parseStringWithVersion(QStringView text, int version) override;
    void makeEmpty() override;
};

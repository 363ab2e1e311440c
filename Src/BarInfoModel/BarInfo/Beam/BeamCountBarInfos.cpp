/*
 * Writes, copies and reads the kinds of beam bars that need more than a plain count, grade and
 * diameter.
 */
#include "BarInfoModel/BarInfo/Beam/BeamCountBarInfos.h"

#include "BarInfoModel/BarInfo/Core/BarInfoParse.h"

QString TBeamSupportBarInfo::toString() const
{
    // With the flag off a 0 is handed on, which stands for no count in brackets.
    return withRoundBracket(TCountLevelDiamBarInfo::toString(), getFlag() ? m_bracketCount : 0);
}

void TEmbedBeamHorzBarInfo::assign(const TCountLevelDiamBarInfo* other)
{
    if (!other || other->isEmpty())
        return;
    TBarInfo::operator=(*other);
    setCount(other->getCount());
}

void TBeamHangBarInfo::parseStringWithVersion(QStringView text, int version)
{
    constexpr std::uint8_t kDiameterIdWithoutBars = 24;
    if (text != u"0") {
        TCountLevelDiamBarInfo::parseStringWithVersion(text, version);
        return;
    }
    makeEmpty(); // else it would answer the diameter of that id
    setLevel(HRB335);
    setDiameterId(kDiameterIdWithoutBars);
}

void TBeamHangBarInfo::makeEmpty()
{
    // The base empties itself first; the count is then 0 whatever the base leaves.
    TCountLevelDiamBarInfo::makeEmpty();
    setCount(0);
}

/*
 * Reads the distributed bars and the hoops of an air-defence wall, with checks of their own around
 * the shared parsing, and writes the hoops back.
 */
#include "BarInfoModel/BarInfo/Wall/TADWallBars.h"

#include "BarInfoModel/BarInfo/Core/BarInfoParse.h"
#include "BarInfoModel/BarInfo/Core/ZuBarInfoParseError.h"

void TADWallDistributedBars::parseStringWithVersion(QStringView text, int version)
{
    if (joinsSpacedBars(text))
        raiseError(kErrorSpacedBarsJoined);
    TBarInfos::parseStringWithVersion(text, version);
}

void TADWallLieBeamHoopBar::parseStringWithVersion(QStringView text, int version)
{
    const CountBracket read = parseSpaceAndLimbs(parseUpToSpace(text, version));
    // From "A8@200(2)" the count is the spacing 200, and the first number is the 2 limbs.
    setSpace(read.count);
    m_limbs = std::uint8_t(read.first);
    checkLieBeamHoop();
}

void TADWallLieBeamHoopBar::checkLieBeamHoop() const
{
    checkLimit(m_limbs, kBeamLimbLimit);
    checkLimit(getSpace(), kSpaceLimit);
}

QString TADWallLieBeamHoopBar::toString() const
{
    return withRoundBracket(TSpaceLevelDiamBarInfo::toString(), m_limbs);
}

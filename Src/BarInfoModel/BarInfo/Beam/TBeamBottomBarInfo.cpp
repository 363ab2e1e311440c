/*
 * Splits off the signed number in round brackets, hands the bars before it to the base parse, and
 * has toString put the number back behind the base text.
 */
#include "BarInfoModel/BarInfo/Beam/TBeamBottomBarInfo.h"

#include "BarInfoModel/BarInfo/Core/BarInfoParse.h"

void TBeamBottomBarInfo::parseStringWithVersion(QStringView text, int version)
{
    const auto [bars, bracket] = cutAt(text, u'(');
    TNBarInfo::parseStringWithVersion(requireBars(bars), version);
    m_supportCount = bracket ? parseShort(bracketContent(*bracket, ')'), kFieldSupportCount) : 0;
    checkOptionalLimit(getCount(), kCountLimit);
}

QString TBeamBottomBarInfo::toString() const
{
    return withRoundBracket(TNBarInfo::toString(), getFlag() ? m_supportCount : 0);
}

#include "BarInfoModel/BarInfo/General/TNSpace1Limb1BarInfo.h"

#include "BarInfoModel/BarInfo/Core/BarInfoParse.h"

void TNSpace1Limb1BarInfo::parseStringWithVersion(QStringView text, int version)
{
    const auto [bars, limb] = cutAt(text, u'(');
    TNSpace1BarWithNullBarInfo::parseStringWithVersion(bars, version);
    m_limb = parseBracketNumber(limb, kLimbBracket);
}

QString TNSpace1Limb1BarInfo::toString() const
{
    return withBracketNumber(TNSpace1BarWithNullBarInfo::toString(), m_limb, kLimbBracket);
}

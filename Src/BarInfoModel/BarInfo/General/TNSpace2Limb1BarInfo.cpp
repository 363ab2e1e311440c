#include "BarInfoModel/BarInfo/General/TNSpace2Limb1BarInfo.h"

#include "BarInfoModel/BarInfo/Core/BarInfoParse.h"

void TNSpace2Limb1BarInfo::parseStringWithVersion(QStringView text, int version)
{
    const auto [bars, limb] = cutAt(text, u'(');
    TNSpace2BarInfo::parseStringWithVersion(bars, version);
    m_limb = parseBracketNumber(limb, kLimbBracket);
}

QString TNSpace2Limb1BarInfo::toString() const
{
    return withBracketNumber(TNSpace2BarInfo::toString(), m_limb, kLimbBracket);
}

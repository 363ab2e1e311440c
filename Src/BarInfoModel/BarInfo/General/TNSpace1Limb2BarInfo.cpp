#include "BarInfoModel/BarInfo/General/TNSpace1Limb2BarInfo.h"

#include "BarInfoModel/BarInfo/Core/BarInfoParse.h"
#include "BarInfoModel/BarInfo/Core/ZuBarInfoParseError.h"
#include "Common/VSRNumber.h"

void TNSpace1Limb2BarInfo::parseStringWithVersion(QStringView text, int version)
{
    const auto [bars, limbs] = cutAt(text, u'(');
    TNSpace1BarWithNullBarInfo::parseStringWithVersion(bars, version);
    m_limb1 = m_limb2 = 0;
    if (limbs)
        parseLimbs(bracketContent(*limbs, ')'));
}

void TNSpace1Limb2BarInfo::parseLimbs(QStringView text)
{
    const auto [first, second] = cutAt(text, u'*');
    if (!second || !isInteger(first) || !isInteger(*second))
        raiseError(kErrorLimbPairForm);
    const int limb1 = strToInt(first.toString());
    const int limb2 = strToInt(second->toString());
    checkLimit(limb1, kLimbLimit);
    checkLimit(limb2, kLimbLimit);
    m_limb1 = std::int16_t(limb1);
    m_limb2 = std::int16_t(limb2);
}

QString TNSpace1Limb2BarInfo::getLimbText() const
{
    return hasLimbs() ? QString::number(m_limb1) + "*" + QString::number(m_limb2) : QString();
}

QString TNSpace1Limb2BarInfo::toString() const
{
    const QString bars = TNSpace1BarWithNullBarInfo::toString();
    return bars.isEmpty() || !hasLimbs() ? bars : bars + "(" + getLimbText() + ")";
}

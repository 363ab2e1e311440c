#include "BarInfoModel/BarInfo/General/TNSpace1LimbBarInfo.h"

#include "BarInfoModel/BarInfo/Core/BarInfoParse.h"
#include "BarInfoModel/BarInfo/Core/ZuBarInfoParseError.h"

namespace {

// What follows the opening bracket.
std::uint8_t parseLimb(QStringView rest)
{
    if (!rest.endsWith(u')'))
        raiseError(kErrorFormat);
    bool isNumber = false;
    const int limb = rest.chopped(1).trimmed().toInt(&isNumber);
    if (!isNumber)
        raiseError(kErrorLimbsInBrackets);
    return toUint8(limb, kErrorLimbsInBrackets);
}

} // namespace

void TNSpace1LimbBarInfo::parseStringWithVersion(QStringView text, int version)
{
    const auto [bars, limb] = cutAt(text, u'(');
    TNSpace1BarInfo::parseStringWithVersion(requireBars(bars), version);
    m_limb = limb ? parseLimb(*limb) : 0;
    checkBarInfo();
}

void TNSpace1LimbBarInfo::checkBarInfo() const
{
    checkOptionalLimit(m_limb, kBeamLimbLimit);
}

QString TNSpace1LimbBarInfo::toString() const
{
    return withRoundBracket(TNSpace1BarInfo::toString(), m_limb);
}

void TNSpace1LimbMutexBarInfo::checkBarInfo() const
{
    if (hasCount())
        checkLimit(getCount(), kCountLimit); // here a typed 0 is a count too
    checkCountOrSpace(hasCount() ? getCount() : 0, getSpace());
    if (getLimb() == 0)
        raiseError(kErrorFormat);
    TNSpace1LimbBarInfo::checkBarInfo();
}

void TNSpace1LimbCountOrSpaceBarInfo::parseStringWithVersion(QStringView text, int version)
{
    TNSpace1LimbBarInfo::parseStringWithVersion(text, version);
    checkLimit(getCount(), kCountLimit);
    if (hasSpace() || leadingDigitCount(text) == 0)
        checkLimit(getSpace(), kSpaceLimit);
}

QString TNSpace1LimbCountOrSpaceBarInfo::toString() const
{
    const QString text = TNSpace1LimbBarInfo::toString();
    return hasSpace() ? text : withCountShown(text);
}

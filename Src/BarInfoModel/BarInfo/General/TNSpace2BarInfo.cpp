#include "BarInfoModel/BarInfo/General/TNSpace2BarInfo.h"

#include "BarInfoModel/BarInfo/Core/BarInfoParse.h"
#include "BarInfoModel/BarInfo/Core/ZuBarInfoParseError.h"

void TNSpace2BarInfo::parseStringWithVersion(QStringView text, int version)
{
    const auto [bars, space2] = cutAt(text, QLatin1Char(getSpaceSeparator()));
    TNSpace1BarInfo::parseStringWithVersion(bars, version);
    m_space2 = space2 ? parseShort(*space2, kFieldSpace) : std::int16_t(0);
}

void TNSpace2BarInfo::checkSpaceLimits() const
{
    checkLimit(getSpace(), kSpaceLimit);
    checkOptionalLimit(m_space2, kSpaceLimit);
}

bool TNSpace2BarInfo::checkCountAlone(QStringView text) const
{
    if (leadingDigitCount(text) == 0)
        return false;
    if (hasSpace() || hasSpace2())
        raiseError(kErrorCountNotAllowed);
    checkLimit(getCount(), kCountLimit);
    return true;
}

QString TNSpace2BarInfo::toString() const
{
    QString text = TNSpace1BarInfo::toString();
    if (!text.isEmpty() && m_space2 != 0)
        text += QLatin1Char(getSpaceSeparator()) + QString::number(m_space2);
    return text;
}

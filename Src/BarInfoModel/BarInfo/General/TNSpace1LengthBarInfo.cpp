#include "BarInfoModel/BarInfo/General/TNSpace1LengthBarInfo.h"

#include "BarInfoModel/BarInfo/Core/BarInfoParse.h"

void TNSpace1LengthBarInfo::parseStringWithVersion(QStringView text, int version)
{
    const auto [bars, length] = cutAt(text, u'[');
    TNSpace1BarInfo::parseStringWithVersion(bars, version);
    m_length = parseBracketNumber(length, kLengthBracket);
}

QString TNSpace1LengthBarInfo::toString() const
{
    return withBracketNumber(TNSpace1BarInfo::toString(), m_length, kLengthBracket);
}

/*
 * Cuts the text at "@", with dashes read as such, and parses the bars before it and the spacing
 * behind it.
 */
#include "BarInfoModel/BarInfo/General/TNSpace1BarInfo.h"

#include "BarInfoModel/BarInfo/Core/BarInfoParse.h"

void TNSpace1BarInfo::parseStringWithVersion(QStringView text, int version)
{
    // Must live as long as the pieces cut below, which may be views into it.
    QString buffer;
    const auto [bars, space] = cutAt(dashesAsAt(text, buffer), u'@');
    TNBarInfo::parseStringWithVersion(bars, version);
    m_space = space ? parseShort(*space, kFieldSpace) : std::int16_t(getDefaultSpace());
}

QString TNSpace1BarInfo::toString() const
{
    QString text = TNBarInfo::toString();
    if (!text.isEmpty() && m_space != getDefaultSpace())
        text += "@" + QString::number(m_space);
    return text;
}

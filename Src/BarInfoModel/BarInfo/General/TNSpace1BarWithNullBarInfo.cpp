/*
 * Decides first whether the text is a bare number. If so, the number is the spacing and the object
 * names no bars; otherwise the part before "@" goes to the count grammar. m_spaceOnly keeps the
 * choice for toString.
 */
#include "BarInfoModel/BarInfo/General/TNSpace1BarWithNullBarInfo.h"

#include "BarInfoModel/BarInfo/Core/BarInfoParse.h"
#include "BarInfoModel/BarInfo/Core/ZuBarInfoParseError.h"

namespace {

std::int16_t parseGivenSpace(QStringView text)
{
    const std::int16_t space = parseShort(text, kFieldSpace);
    // 0 means that no spacing was given, so a typed 0 must not pass.
    if (space == 0)
        raiseError(kErrorSpaceZero);
    return space;
}

} // namespace

void TNSpace1BarWithNullBarInfo::parseStringWithVersion(QStringView text, int version)
{
    QString buffer;
    const auto [bars, space] = cutAt(dashesAsAt(text, buffer), u'@');
    // "100" sets the flag; "A8@100" does not.
    m_spaceOnly = !space && isInteger(bars);
    if (m_spaceOnly) {
        m_space = parseGivenSpace(bars);
        setCount(getDefaultCount());
        setLevel(0); // not the bars of the text before
        setDiameterId(0);
        // The bar parse is skipped on this path, and toString writes nothing for an empty object.
        setEmpty(false);
        return;
    }

    TNBarInfo::parseStringWithVersion(bars, version);
    // The default count is 0 as well, so a typed 0 can be told from a missing count only by the
    // text.
    if (text.startsWith(u'0'))
        raiseError(kErrorCountZero);
    m_space = space ? parseGivenSpace(*space) : std::int16_t(getDefaultSpace());
}

void TNSpace1BarWithNullBarInfo::makeEmpty()
{
    TNBarInfo::makeEmpty();
    m_spaceOnly = true;
}

QString TNSpace1BarWithNullBarInfo::toString() const
{
    if (isEmpty())
        return {};
    if (m_spaceOnly)
        return QString::number(m_space);
    const QString bars = TNBarInfo::toString();
    return m_space == getDefaultSpace() ? bars : bars + "@" + QString::number(m_space);
}

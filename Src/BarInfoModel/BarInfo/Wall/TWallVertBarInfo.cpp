/*
 * Turns a star in front into a flag, leaves the rest to the horizontal bars and puts the star back
 * on writing. A line of such bars refuses lengths before the shared check.
 */
#include "BarInfoModel/BarInfo/Wall/TWallVertBarInfo.h"

#include "BarInfoModel/BarInfo/Core/BarInfoParse.h"
#include "BarInfoModel/BarInfo/Core/ZuBarInfoParseError.h"

void TWallVertBarInfo::parseStringWithVersion(QStringView text, int version)
{
    m_star = text.startsWith(u'*');
    TWallHorzBarInfo::parseStringWithVersion(requireBars(m_star ? text.mid(1) : text), version);
}

QString TWallVertBarInfo::toString() const
{
    const QString bars = TWallHorzBarInfo::toString();
    return m_star && !isEmpty() ? "*" + bars : bars;
}

void TWallVertBarInfoOneLine::checkItems() const
{
    if (hasAnyLength())
        raiseError(kErrorFormat);
    TWallHorzBarInfoOneLine::checkItems();
}

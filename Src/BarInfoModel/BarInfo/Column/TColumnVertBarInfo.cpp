/*
 * Takes a leading "*" or "#" off the text, lets the base read the bars, and puts the mark back
 * when writing.
 */
#include "BarInfoModel/BarInfo/Column/TColumnVertBarInfo.h"

#include "BarInfoModel/BarInfo/Core/BarInfoLimits.h"
#include "BarInfoModel/BarInfo/Core/ZuBarInfoParseError.h"

void TColumnVertBarInfo::parseStringWithVersion(QStringView text, int version)
{
    m_hasStar = text.startsWith(u'*');
    m_hasWell = text.startsWith(u'#');
    if (m_hasStar || m_hasWell)
        text = text.mid(1).trimmed();
    // A mark with nothing behind it is no bar description.
    if (text.isEmpty())
        raiseError(kErrorFormat);
    TNBarInfo::parseStringWithVersion(text, version);
    checkCountOrSpace();
}

void TColumnVertBarInfo::checkCountOrSpace() const
{
    const int count = TNBarInfo::getCount(); // that of this text, not of a list with several parts
    // getSpace is virtual. Here it is 0, so a count from 1 to 30000 is required; a derived class
    // that knows a spacing must have it set before this check, and then no count may stand beside
    // it.
    if (getSpace() == getDefaultSpace())
        checkLimit(count, kCountLimit);
    else if (count != getDefaultCount())
        raiseError(kErrorCountAndSpaceInOneZone);
}

QString TColumnVertBarInfo::toString() const
{
    const QString bars = TNBarInfo::toString();
    if (bars.isEmpty() || !(m_hasStar || m_hasWell))
        return bars;
    return (m_hasStar ? "*" : "#") + bars;
}

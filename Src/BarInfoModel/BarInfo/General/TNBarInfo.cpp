/*
 * Splits leading digits off as the count and leaves the rest to TBarInfo.
 */
#include "BarInfoModel/BarInfo/General/TNBarInfo.h"

#include "BarInfoModel/BarInfo/Core/BarInfoParse.h"

void TNBarInfo::parseStringWithVersion(QStringView text, int version)
{
    const int digits = leadingDigitCount(text);
    // "4C25" gives 4 and leaves "C25"; "C25" alone gets the default.
    m_count = digits > 0 ? parseInt(text.left(digits), kFieldCountOrRows) : getDefaultCount();
    TBarInfo::parseStringWithVersion(text.mid(digits).trimmed(), version);
}

QString TNBarInfo::toString() const
{
    if (isEmpty())
        return {};
    const int count = getCount();
    // A count equal to the default is dropped: with default 1, "1C25" comes back as "C25".
    return count == getDefaultCount() ? TBarInfo::toString() : QString::number(count) + TBarInfo::toString();
}

QString TNBarInfo::withCountShown(const QString& text) const
{
    return text.isEmpty() || hasCount() ? text : QString::number(getCount()) + text;
}

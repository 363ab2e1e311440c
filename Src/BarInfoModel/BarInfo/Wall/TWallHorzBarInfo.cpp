/*
 * Reads one kind of horizontal wall bars, or a line of several, and writes a kind back. The
 * bracketed row number is first turned into a plain count that the base can parse, and it gets its
 * brackets again on writing. A line is checked once all its kinds are read.
 */
#include "BarInfoModel/BarInfo/Wall/TWallHorzBarInfo.h"

#include "BarInfoModel/BarInfo/Core/BarInfoParse.h"
#include "BarInfoModel/BarInfo/Core/ZuBarInfoParseError.h"

#include <algorithm>

namespace {

// "(2)C12@200" becomes "2C12@200".
QString withoutRowBrackets(QStringView text)
{
    if (!text.startsWith(u'('))
        return text.toString();
    const auto closing = text.indexOf(u')');
    if (closing < 0)
        raiseError(kErrorRoundBrackets);
    if (closing == 1)
        raiseError(kErrorEmptyBrackets);
    if (leadingDigitCount(text.mid(closing + 1)) > 0) // "(2)3C12" is not 23 rows
        raiseError(kErrorFormat);
    return text.mid(1).toString().remove(u')');
}

} // namespace

void TWallHorzBarInfo::parseStringWithVersion(QStringView text, int version)
{
    const QString plain = withoutRowBrackets(text);
    TNSpace1LengthBarInfo::parseStringWithVersion(requireBars(plain), version);
    checkRowsAndSpace();
}

void TWallHorzBarInfo::checkRowsAndSpace() const
{
    checkLimit(getCount(), kRowsLimit);
    checkOptionalLimit(getSpace(), kSpaceLimit);
}

QString TWallHorzBarInfo::toString() const
{
    if (isEmpty())
        return {};
    const QString bars = TNSpace1LengthBarInfo::toString();
    // The base text can open with the count, so leading digits go before the bracket is set:
    // "2C12@200" becomes "(2)C12@200".
    return format("(%1)%2", getCount(), bars.mid(leadingDigitCount(bars)));
}

void TWallHorzBarInfoOneLine::parseStringWithVersion(QStringView text, int version)
{
    TBarInfos::parseStringWithVersion(text, version);
    checkItems();
}

bool TWallHorzBarInfoOneLine::hasAnyLength() const
{
    // A length of 0 counts as none.
    return std::ranges::any_of(items(), &TWallHorzBarInfo::getLength);
}

void TWallHorzBarInfoOneLine::checkItems() const
{
    const auto kinds = items();
    const auto spaced = std::ranges::count_if(kinds, &TWallHorzBarInfo::hasSpace);
    // "(2)C12/(2)C10@200" has one spacing for two kinds and passes because the last has it;
    // "(2)C12@200/(2)C10" does not.
    const bool isValid =
        hasAnyLength() ? spaced == getCount() && std::ranges::all_of(kinds, &TWallHorzBarInfo::getLength)
                       : spaced == getCount() || (spaced == 1 && kinds.back()->hasSpace());
    if (!isValid)
        raiseError(kErrorFormat);
}

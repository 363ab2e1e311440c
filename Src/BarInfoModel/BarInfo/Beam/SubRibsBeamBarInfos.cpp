/*
 * Tells whether a "-" in the text of a sub-rib ends its leading number or belongs to the bars.
 * Bottom and support bars differ in the bracket that excludes a "-", and in how a part is searched
 * for one.
 */
#include "BarInfoModel/BarInfo/Beam/SubRibsBeamBarInfos.h"

#include "BarInfoModel/BarInfo/Core/BarInfoParse.h"
#include "BarInfoModel/BarInfo/Core/ZuBarInfoParseError.h"

#include <algorithm>

namespace {

// A "-" behind that bracket belongs to the bars, not to a leading number.
QString withNumberOne(const QString& text, QChar bracket)
{
    const int dash = text.indexOf(u'-');
    // Only the first "-" is looked at: with "(" as the bracket, "2C25(-2)" becomes "1-2C25(-2)",
    // while "2-6C25" stays.
    return dash < 0 || (dash > 0 && text[dash - 1] == bracket) ? "1-" + text : text;
}

} // namespace

QString TSubRibsBeamBottomBarInfosList::withLeadingNumber(const QString& text)
{
    return withNumberOne(text, u'(');
}

bool TSubRibsBeamBottomBarInfosList::hasLeadingNumber(QStringView part) const
{
    const auto dash = part.indexOf(u'-');
    return dash == 0 || (dash > 0 && isInteger(part.mid(dash - 1, 1))); // not that of "2C25(-2)"
}

QString TSubRibsBeamSupportBarInfosList::withLeadingNumber(const QString& text)
{
    return withNumberOne(text, u')');
}

bool TSubRibsBeamSupportBarInfosList::hasLeadingNumber(QStringView part) const
{
    const auto dashes = std::ranges::count(part, QChar(u'-'));
    if (dashes > 1)
        raiseError(kErrorLengthNotAllowed);
    return dashes == 1;
}

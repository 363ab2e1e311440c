/*
 * Takes the row count off the front, has the general grammar read the bars behind it, and stores
 * the rows only after the checks have passed. A refused text therefore leaves the old rows in
 * force.
 */
#include "BarInfoModel/BarInfo/General/TNNSpace1BarInfo.h"

#include "BarInfoModel/BarInfo/Core/BarInfoParse.h"
#include "BarInfoModel/BarInfo/Core/ZuBarInfoParseError.h"
#include "Common/VSRNumber.h"

namespace {

// Takes the rows off the text. Nothing: the text gives none.
std::optional<int> takeRows(QStringView& text)
{
    // "(3)4C12" gives 3 rows and leaves "4C12" for the bar grammar.
    if (text.startsWith(u'(')) {
        const auto closing = text.indexOf(u')');
        if (closing < 0)
            raiseError(kErrorRoundBrackets);
        const QStringView content = text.mid(1, closing - 1);
        if (content.isEmpty())
            raiseError(kErrorEmptyBrackets);
        text = text.mid(closing + 1).trimmed();
        return strToInt(content.toString());
    }

    const int digits = leadingDigitCount(text);
    // Digits without a spacing are the bar count, so "4C12" keeps its 4, while "2C12@200" gives 2
    // rows and leaves "C12@200".
    if (digits == 0 || !hasSpacingMark(text))
        return std::nullopt;
    const int rows = parseInt(text.left(digits), kFieldCountOrRows);
    text = text.mid(digits).trimmed();
    return rows;
}

} // namespace

void TNNSpace1BarInfo::parseStringWithVersion(QStringView text, int version)
{
    const int rows = takeRows(text).value_or(m_rows);
    if (rows < kRowsLimit.lowest)
        raiseError(kErrorRowsZero);
    if (text.isEmpty())
        raiseError(kErrorFieldEmpty, kFieldLevel);
    TNSpace1BarInfo::parseStringWithVersion(text, version);
    checkCountOrSpace(rows);
    m_rows = rows;
}

void TNNSpace1BarInfo::checkCountOrSpace(int rows) const
{
    // Equal flags mean that both or neither were given; exactly one is allowed.
    if (hasCount() == hasSpace())
        raiseError(kErrorCountAndSpace);
    if (hasSpace())
        checkLimit(getSpace(), kSpaceLimit);
    else
        checkLimit(rows, kRowsLimit);
}

QString TNNSpace1BarInfo::toString() const
{
    const QString bars = TNSpace1BarInfo::toString();
    // The brackets are written even if they were not typed: "2C12@200" comes back as "(2)C12@200".
    return bars.isEmpty() ? bars : "(" + QString::number(m_rows) + ")" + bars;
}

#include "BarInfoModel/BarInfo/Beam/TBeamBarInfosList.h"

#include "BarInfoModel/BarInfo/Core/BarInfoParse.h"
#include "BarInfoModel/BarInfo/Core/ZuBarInfoParseError.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "Widgets/VestraMessageBox.h"

#include <algorithm>

namespace {

// The item's grade and diameter with the count, and the number in brackets, that were read.
QString pieceText(TNBarInfo& item, const CountBracket& read)
{
    item.setCount(read.count);
    return read.hasFirst ? format("%1(%2)", item.toString(), read.first) : item.toString();
}

void checkAllPlaced(int remaining)
{
    if (remaining != 0)
        raiseError(kErrorCountsDiffer);
}

} // namespace

void TBeamBarInfosList::parseLegacyString(QStringView text, int version)
{
    QString rowsText = text.toString();
    try {
        rowsText = GetValidString(rowsText, createBarInfo().get());
    } catch (const ZuBarInfoParseError& error) {
        m_marks.clear();
        showPrompt(error.message()); // the text may still be plain rows
    }
    TBarInfosList::parseStringWithVersion(rowsText, version);
    TransVersion();
}

QString TBeamBarInfosList::GetValidString(const QString& text, TNBarInfo* item)
{
    return missing(item, "ABarInfo为空") ? text : legacyRowsText(text, /*bracketAllowed*/ false, *item);
}

QString TBeamBarInfosList::legacyRowsText(const QString& text, bool bracketAllowed, TNBarInfo& item)
{
    const auto fields = splitAt(text, u'/');
    ResetMarks(int(fields.size()) - 1);
    if (fields.size() == 1)
        return text;

    QStringList rows;
    bool split = false; // the item goes on in the next row
    int remaining = 0;  // its bars that have no row yet
    for (const QStringView field : fields) {
        QString row = field.trimmed().toString();
        if (split) {
            m_marks[rows.size() - 1] = true;
            const CountBracket read = parseCountBracket(row);
            if (read.length == 0)
                raiseError(kErrorNoCount);
            split = read.length == row.size(); // a set that follows in the row ends it
            remaining -= read.count;
            row = pieceText(item, read) + row.mid(read.length);
        }
        if (!split) {
            checkAllPlaced(remaining);
            row = ParseSpace(row, bracketAllowed, split, remaining, &item);
        }
        rows.append(row);
    }
    checkAllPlaced(remaining);
    return rows.join(u'/');
}

// "2C22+6C25 2" becomes "2C22+2C25"; the item then holds C25, of which 4 remain.
QString TBeamBarInfosList::ParseSpace(const QString& text, bool bracketAllowed, bool& split, int& remaining,
                                      TNBarInfo* item)
{
    const QString row = text.trimmed();
    split = false;
    remaining = 0;
    const int blank = row.lastIndexOf(u' ');
    if (missing(item, "ABarInfo为空") || blank < 0)
        return row;
    const QString tail = row.mid(blank + 1);
    const CountBracket read = parseCountBracket(tail);
    if (read.length != tail.size())
        return row;
    if (read.hasFirst && !bracketAllowed)
        raiseError(kErrorBracketNumberNotAllowed);

    const QString sets = row.left(blank);
    const int plus = sets.lastIndexOf(u'+');
    item->setAsString(sets.mid(plus + 1));
    remaining = item->getCount() - read.count;
    split = true;
    return joinNonEmpty(sets.left(std::max(plus, 0)), "+", pieceText(*item, read));
}

// The marks survive where a count part can say the same: one set goes on through all later rows.
void TBeamBarInfosList::TransVersion()
{
    const std::vector<bool> rowMarks = std::exchange(m_marks, {});
    if (std::ranges::count(rowMarks, true) == 0)
        return;

    const auto goesOn = [&](int row) { return row < int(rowMarks.size()) && rowMarks[row]; };
    ResetMarks(getAllItemCount() - 1);
    int lastOfRow = -1;
    for (int row = 0; row < getCount() - 1; ++row) {
        if (getNonStandCount(row + 1) > 1 || (row > 0 && !goesOn(row))) {
            m_marks.clear();
            return;
        }
        lastOfRow += getItems(row)->getCount();
        if (goesOn(row) && lastOfRow >= 0 && lastOfRow < int(m_marks.size()))
            m_marks[lastOfRow] = true;
    }
}

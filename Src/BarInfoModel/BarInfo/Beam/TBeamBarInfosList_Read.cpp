/*
 * Reads a text of the current version into rows and marks. Without a count part the text goes
 * straight to the base class. With one, the counts are read first, then the bars are dealt out to
 * the rows, and the base class reads the plain text that results. The marks are made while that
 * text is built, so each set written to it needs its mark in the same step.
 */
#include "BarInfoModel/BarInfo/Beam/TBeamBarInfosList.h"

#include "BarInfoModel/BarInfo/Beam/TBeamBarInfo.h"
#include "BarInfoModel/BarInfo/Core/BarInfoParse.h"
#include "BarInfoModel/BarInfo/Core/ZuBarInfoParseError.h"
#include "DomainModel/ZuSBECommon/Missing.h"

#include <QRegularExpression>

#include <algorithm>
#include <cstdlib>

namespace {

// Behind the last character of the bars; -1: the text has no count part.
int countPartStart(const QString& text)
{
    // Looks for a digit or closing bracket, blanks, and then a number that may have "(" or "-" in
    // front. In "6C25 2/4" the match starts at the 5, so the count part starts at place 4.
    static const QRegularExpression kBarsThenCount(R"([\d\])] +\(? *-?\d)");
    const int lastOfBars = text.indexOf(kBarsThenCount);
    return lastOfBars < 0 ? -1 : lastOfBars + 1;
}

// "4", "2(-2)", or "(-2)" where the number in brackets is that of all bars of the row.
std::optional<TBeamRowCount> readRowCount(QStringView text)
{
    if (text.contains(u'(') && !text.endsWith(u')'))
        return std::nullopt;
    const CountBracket read = parseCountBracket(text);
    // "(-2)" has no count of its own and gives 2 bars with the bracket -2. A bracket above the
    // count, as in "1(2)", is refused.
    const int count = read.count != 0 ? read.count : std::abs(read.first);
    if (read.length < text.size() || count < 1 || count < std::abs(read.first))
        return std::nullopt;
    return TBeamRowCount{count, read.first};
}

// The pieces of a set all write its bar form, but only the first row may have one.
QString withoutLaterBarForms(const QString& text)
{
    // Turns "3-2C25/3-4C25" into "3-2C25/4C25", as checkItem refuses a form behind the first row.
    static const QRegularExpression kLaterBarForm(R"(/\d+-)");
    return QString(text).replace(kLaterBarForm, "/");
}

} // namespace

void TBeamBarInfosList::ParseVersion3String(QStringView text)
{
    clear();
    m_marks.clear();
    QString rowsText = text.trimmed().toString();
    if (const int start = countPartStart(rowsText); start >= 0) {
        // "2C25 1/1+(2C12)" is cut into the counts "1/1" and the stand bars "(2C12)", which then
        // rejoin the bars as "2C25+(2C12)".
        const auto [countPart, standPart] = cutAt(QStringView(rowsText).mid(start), u'+');
        TBeamRowCounts rows;
        if (!ParseCountString(countPart, rows))
            raiseError(kErrorFormat);
        QString barPart = rowsText.left(start);
        if (standPart && !standPart->isEmpty())
            barPart += "+" + standPart->toString();
        // This call sets the marks, so they must not be cleared from here on.
        rowsText = withoutLaterBarForms(BuildValidString(barPart, &rows));
    }
    if (!rowsText.isEmpty())
        TBarInfosList::parseStringWithVersion(rowsText, kGrammarVersion);
}

bool TBeamBarInfosList::ParseCountString(QStringView countPart, TBeamRowCounts& rows)
{
    rows.clear();
    TBeamRowCounts read;
    for (const QStringView field : splitAt(countPart, u'/')) {
        const auto row = readRowCount(field.trimmed());
        if (!row)
            return false;
        read.push_back(*row);
    }
    // A single count divides nothing, so "6C25 6" is no count part. The caller's rows are filled
    // only on success and are empty otherwise.
    if (read.size() < 2)
        return false;
    rows = std::move(read);
    return true;
}

// Fills the rows in order and cuts a set where a row is full. "2C22+4C25 3/3" gives
// "2C22+1C25/3C25" with the marks false, true: only the pieces of 4C25 belong together.
QString TBeamBarInfosList::BuildValidString(const QString& barPart, const TBeamRowCounts* rows)
{
    if (missing(rows, "ASplitArray为空"))
        return {};
    // A list for this call only, as the counts of its sets are changed below. The bars must form a
    // single row, since the rows come from the counts.
    const auto sets = createBarInfosList();
    sets->setAsString(barPart);
    if (sets->getCount() != 1)
        raiseError(kErrorFormat);

    m_marks.clear();
    QString text;
    auto row = rows->begin();
    int placed = 0;    // bars in that row so far
    int bracketed = 0; // those of them that carry its number in brackets
    for (TNBarInfo* set : sets->allItems()) {
        if (isStandBar(set)) {
            text = joinNonEmpty(text, "+", set->toString());
            m_marks.push_back(false);
            continue;
        }
        checkLimit(set->getCount(), kCountLimit);
        for (int left = set->getCount(); left > 0;) {
            // More bars than the counts allow: "6C25 2/3" fails here with one bar left.
            if (row == rows->end() || row->count <= placed)
                raiseError(kErrorCountsDiffer);
            const int piece = std::min(left, row->count - placed);
            left -= piece;
            if (left > 0 && bracketOf(set) != 0) // every piece would repeat it
                raiseError(kErrorBracketNumberNotAllowed);
            set->setCount(piece);
            addBarInfo(set, bracketed, row->bracket, text, placed == 0 ? "/" : "+");
            m_marks.push_back(left > 0);
            placed += piece;
            if (placed == row->count) {
                ++row;
                placed = bracketed = 0;
            }
        }
    }
    // Fewer bars than counted: "5C25 2/4" ends with 3 of 4 placed.
    if (row != rows->end())
        raiseError(kErrorCountsDiffer);
    m_marks.pop_back(); // nothing follows the last set
    return text;
}

// The first bars of a row carry its number in brackets. A set that reaches beyond them is cut in two.
void TBeamBarInfosList::addBarInfo(TNBarInfo* item, int& bracketed, int rowBracket, QString& text,
                                   QString separator)
{
    if (missing(item, "ABarInfo为空"))
        return;
    const int count = item->getCount();
    // What the sets before have used of the row's number is taken off. With -3 for a row of 2C22
    // and 2C25, the text is "2C22(-2)+1C25(-1)+1C25".
    const int inBracket = std::min(count, std::abs(rowBracket) - bracketed);
    if (inBracket > 0) {
        item->setCount(inBracket);
        text = joinNonEmpty(text, separator,
                            item->toString() + bracketText(rowBracket < 0 ? -inBracket : inBracket));
        bracketed += inBracket;
        if (inBracket == count)
            return;
        // This mark joins the two parts cut here; the caller adds the one behind the second part.
        m_marks.push_back(true);
        separator = "+";
        item->setCount(count - inBracket);
    }
    text = joinNonEmpty(text, separator, item->toString());
    item->setCount(count);
}

QString TBeamBarInfosList::bracketText(int number)
{
    return number == 0 ? QString() : format("(%1)", number);
}

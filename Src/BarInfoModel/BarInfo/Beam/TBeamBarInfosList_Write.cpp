/*
 * Writes the rows, with a count part if the text was read with one. The pieces that marks join
 * become one set again, and the bars of each row are counted behind them. Such a text is used only
 * if reading it back gives the same rows; otherwise the plain rows are written.
 */
#include "BarInfoModel/BarInfo/Beam/TBeamBarInfosList.h"

#include "BarInfoModel/BarInfo/Beam/TBeamBarInfo.h"
#include "BarInfoModel/BarInfo/Core/BarInfoParse.h"
#include "BarInfoModel/BarInfo/Core/ZuBarInfoParseError.h"
#include "DomainModel/ZuSBECommon/Missing.h"

#include <QScopeGuard>

#include <cstdlib>

QString TBeamBarInfosList::toString() const
{
    // Marks that are all false still ask for a count part: "2C22+4C25 2/4" cuts no set, yet is
    // written like that again.
    if (m_marks.empty() || getAllItemCount() < 2)
        return TBarInfosList::toString();
    const QString merged = BuildMergedString();
    return givesTheseRows(merged) ? merged : TBarInfosList::toString();
}

// A count part can't say everything: which set of a row has the number in brackets, or a stand bar in an
// upper row. And the marks are those of the parse, whatever was done to the rows since.
bool TBeamBarInfosList::givesTheseRows(const QString& text) const
{
    try {
        const auto other = createBarInfosList();
        other->ParseVersion3String(text);
        // Compares the plain rows by naming the base class. The list's own toString would come
        // back to this method without end.
        return other->TBarInfosList::toString() == TBarInfosList::toString();
    } catch (const ZuBarInfoParseError&) {
        // A merged text that can't be read is no failure of writing: the caller takes the plain
        // rows.
        return false;
    }
}

QString TBeamBarInfosList::BuildMergedString() const
{
    // Changes the sets although the method is const. The guard sets the flags back on an exception
    // too, and to true, whatever they were before.
    setItemsFlag(false); // the count part carries the numbers in brackets
    const auto flagsBack = qScopeGuard([this] { setItemsFlag(true); });

    const auto items = allItems();
    QString bars;
    QString standBars;
    for (int i = 0; i < int(items.size()); ++i) {
        const TNBarInfo* first = items[i];
        TNBarInfo laterPieces;
        // Moves i on over the pieces that follow, so that the outer loop doesn't write them again.
        // If i has not moved, the set stands alone.
        while (isMarked(i) && i + 1 < int(items.size()))
            laterPieces.setCount(laterPieces.getCount() + items[++i]->getCount());
        const QString set = first == items[i] ? first->toString() : MergeBarInfoToString(first, &laterPieces);
        QString& part = isParenthesised(set) ? standBars : bars;
        part = joinNonEmpty(part, "+", set);
    }
    const QString text = bars + " " + BuildCountString();
    return standBars.isEmpty() ? text : text + "+" + standBars;
}

QString TBeamBarInfosList::MergeBarInfoToString(const TNBarInfo* first, const TNBarInfo* second) const
{
    if (missing(first, "AInfo1为空") || missing(second, "AInfo2为空"))
        return {};
    // Names TBarInfo to get the text without the count of the first piece, then writes the sum:
    // 2C25 and 4C25 give "6C25". The second piece adds nothing but its count.
    const QString bars =
        QString::number(first->getCount() + second->getCount()) + first->TBarInfo::toString();
    const auto* withForm = dynamic_cast<const TBeamFormBarInfo*>(first);
    return withForm ? withForm->getBarFormPrefix() + bars : bars;
}

TBeamRowCounts TBeamBarInfosList::BuildCountArray() const
{
    TBeamRowCounts counts;
    int total = 0;
    for (const TBarInfos* row : itemsAs<TBarInfos>()) {
        int bracket = 0;
        for (int i = 0; i < row->getCount(); ++i) {
            const auto* item = static_cast<const TNBarInfo*>(row->getItems(i));
            if (isStandBar(item))
                continue;
            total += item->getCount();
            bracket += bracketOf(item);
        }
        // The total runs on through the rows, but the bracket is that of this row. Rows of 2 and 4
        // bars give the totals 2 and 6.
        counts.push_back({total, bracket});
    }
    return counts;
}

QString TBeamBarInfosList::BuildCountString() const
{
    QStringList rows;
    int before = 0;
    for (const auto& [total, bracket] : BuildCountArray()) {
        // Takes the total of the row before off again: 2 and 6 become 2 and 4.
        const int count = total - std::exchange(before, total);
        // If the bracket covers the whole row, the count is left out, as the reader takes it from
        // the bracket: "6C25 2(-2)/4" is written as "6C25 (-2)/4".
        const bool bracketSaysAll = bracket != 0 && std::abs(bracket) == count;
        rows.append((bracketSaysAll ? QString() : QString::number(count)) + bracketText(bracket));
    }
    return rows.join(u'/');
}

void TBeamBarInfosList::setItemsFlag(bool flag) const
{
    for (TNBarInfo* item : allItems())
        item->setFlag(flag);
}

/*
 * Holds the rows of a beam's bars together with their merge marks, and chooses the reader by the
 * version of the text. The marks count the sets through all rows, not row by row, so whatever
 * takes a set out has to take out a mark as well. Stand bars are known by their written brackets
 * alone, and can be removed or kept on their own.
 */
#include "BarInfoModel/BarInfo/Beam/TBeamBarInfosList.h"

#include "BarInfoModel/BarInfo/Beam/BeamCountBarInfos.h"
#include "BarInfoModel/BarInfo/Beam/TBeamBarInfo.h"
#include "BarInfoModel/BarInfo/Beam/TBeamBottomBarInfo.h"
#include "BarInfoModel/BarInfo/Core/BarInfoParse.h"

#include <algorithm>

void TBeamBarInfosList::parseStringWithVersion(QStringView text, int version)
{
    if (version == kGrammarVersion)
        ParseVersion3String(text);
    else
        parseLegacyString(text, version);
}

bool TBeamBarInfosList::checkItem(QStringView piece, int index, QString& error) const
{
    const auto [head, rest] = cutAt(piece, u'-');
    const bool hasBarForm = rest && isInteger(head);
    // The error is written in either case, empty for a good row. "3-2C25/3-4C25" fails at its
    // second row, which is why the reader of count parts strips the later forms.
    error = index > 0 && hasBarForm ? kErrorFormat : QString(); // the first row has the form of all
    return error.isEmpty();
}

void TBeamBarInfosList::makeEmpty()
{
    TBarInfosList::makeEmpty();
    m_marks.clear();
}

void TBeamBarInfosList::deleteItem(int index)
{
    if (!getItems(index))
        return;
    TBarInfosList::deleteItem(index);
    DeleteMark(index - 1);
}

// The place in the result is the number that the marks use. The sets still belong to their rows,
// so the pointers last only as long as those sets do. The cast needs rows that hold nothing but
// TNBarInfo.
std::vector<TNBarInfo*> TBeamBarInfosList::allItems() const
{
    std::vector<TNBarInfo*> items;
    for (const TBarInfos* row : itemsAs<TBarInfos>()) {
        for (int i = 0; i < row->getCount(); ++i)
            items.push_back(static_cast<TNBarInfo*>(row->getItems(i)));
    }
    return items;
}

TNBarInfo* TBeamBarInfosList::getItemAt(int index) const
{
    const auto items = allItems();
    return index >= 0 && index < int(items.size()) ? items[index] : nullptr;
}

int TBeamBarInfosList::getNonStandCount(int row) const
{
    const TBarInfos* items = getItems(row);
    int count = 0;
    for (int i = 0; items && i < items->getCount(); ++i)
        count += isStandBar(items->getItems(i)) ? 0 : 1;
    return count;
}

// The classes keep this number under different getters, so each is tried in turn; a set of another
// class has none.
int TBeamBarInfosList::bracketOf(const TBaseBarInfo* item)
{
    if (const auto* bottom = dynamic_cast<const TBeamBottomBarInfo*>(item))
        return bottom->getSupportCount();
    if (const auto* top = dynamic_cast<const TBeamFormBarInfo*>(item))
        return top->getBracketCount();
    const auto* support = dynamic_cast<const TBeamSupportBarInfo*>(item);
    return support ? support->getBracketCount() : 0;
}

void TBeamBarInfosList::ResetMarks(int count)
{
    // An empty list asks for -1 marks, as callers pass the number of sets less one.
    m_marks.assign(std::max(count, 0), false);
}

void TBeamBarInfosList::InsertMark(int index, bool value)
{
    m_marks.insert(m_marks.begin() + std::clamp(index, 0, int(m_marks.size())), value);
}

void TBeamBarInfosList::DeleteMark(int index)
{
    // A place outside is ignored, which deleteItem needs for the first row: it asks for mark -1.
    if (index >= 0 && index < int(m_marks.size()))
        m_marks.erase(m_marks.begin() + index);
}

bool TBeamBarInfosList::HasStandBar() const
{
    return std::ranges::any_of(allItems(), isStandBar);
}

void TBeamBarInfosList::ClearStandBar()
{
    deleteItemsIf(isStandBar);
}

void TBeamBarInfosList::RetainStandBar()
{
    deleteItemsIf([](const TBaseBarInfo* item) { return !isStandBar(item); });
    // Marks join the pieces of cut sets, and those have just been deleted.
    m_marks.clear();
}

void TBeamBarInfosList::deleteItemsIf(bool (*condition)(const TBaseBarInfo*))
{
    // Goes from the last set to the first, so that a deletion moves nothing that is still to be
    // visited. After the decrement, place is the number of the current set over all rows.
    int place = getAllItemCount();
    for (int r = getCount() - 1; r >= 0; --r) {
        TBarInfos* row = getItems(r);
        for (int i = row->getCount() - 1; i >= 0; --i) {
            --place;
            if (!condition(row->getItems(i)))
                continue;
            row->deleteByIndex(i);
            // With a set goes the mark in front of it, or for the first set the one behind. "2C25
            // 1/1+(2C12)" has three sets and the marks true, false; without its stand bar only the
            // true one is left, and both pieces still merge.
            DeleteMark(std::max(place - 1, 0));
        }
        if (row->getCount() == 0)
            removeAt(r);
    }
}

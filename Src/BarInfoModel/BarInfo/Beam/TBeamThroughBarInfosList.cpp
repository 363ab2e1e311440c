/*
 * Manages the through bars of all rows as one flat sequence of sets, mainly to keep their span
 * ranges in step with the spans of the beam. The range methods go through sets(), which gathers
 * the items of every row. Creation also remembers the newest set, so that parseLastCreated can
 * fill it later. The stand bar functions at the end work on a temporary list and return text.
 */
#include "BarInfoModel/BarInfo/Beam/TBeamThroughBarInfosList.h"

#include <QScopedValueRollback>

#include <algorithm>

namespace {

QString textAfter(void (TBeamBarInfosList::*removal)(), const IBaseBarInfo* description)
{
    if (!description)
        return {};
    TBeamStandThroughBarInfosList list;
    // The description is read again from its text, so the removal leaves the caller's object
    // unchanged.
    list.setAsString(description->toString());
    (list.*removal)();
    return list.toString();
}

} // namespace

std::unique_ptr<TNBarInfo> TBeamThroughBarInfosList::createBarInfo()
{
    auto item = std::make_unique<TBeamThroughBarInfo>();
    // This pointer does not own the set: it is valid only as long as whoever receives the item
    // keeps it.
    m_lastCreated = item.get();
    return item;
}

void TBeamThroughBarInfosList::parseLastCreated(QStringView text, int version)
{
    if (m_lastCreated)
        m_lastCreated->parseString(text, version);
}

void TBeamThroughBarInfosList::parseStringWithVersion(QStringView text, int version)
{
    // On return or on an exception the pointer goes back to the set it had before, so
    // parseLastCreated cannot reach one that is gone.
    const QScopedValueRollback callersItem(
        m_lastCreated); // an older text is read with a set that dies at once
    TBeamBarInfosList::parseStringWithVersion(text, version);
}

std::vector<TBeamThroughBarInfo*> TBeamThroughBarInfosList::sets() const
{
    std::vector<TBeamThroughBarInfo*> sets;
    // The cast is unchecked. It holds as long as createBarInfo, here or in a derived list, gives a
    // TBeamThroughBarInfo.
    for (TNBarInfo* item : allItems())
        sets.push_back(static_cast<TBeamThroughBarInfo*>(item));
    return sets;
}

bool TBeamThroughBarInfosList::HasSpanRange() const
{
    return std::ranges::any_of(
        sets(), [](const auto* bars) { return !bars->isEmpty() && bars->getSpanRange().isSet(); });
}

bool TBeamThroughBarInfosList::IsInSpanRange(int first, int last) const
{
    return std::ranges::all_of(rows(), [&](const auto* row) { return row->IsInSpanRange(first, last); });
}

void TBeamThroughBarInfosList::ClearSpanRanges()
{
    std::ranges::for_each(sets(), &TBeamThroughBarInfo::clearSpanRange);
}

void TBeamThroughBarInfosList::SetMissingSpanRanges(int start, int end)
{
    for (TBeamThroughBarInfo* bars : sets()) {
        // Ranges that are already there stay. A start that is not below the end changes nothing,
        // as setSpanRange ignores it.
        if (bars->getSpanRange().isMissing())
            bars->setSpanRange(start, end);
    }
}

void TBeamThroughBarInfosList::ClipSpanRanges(int first, int last)
{
    for (TBeamThroughBarInfo* bars : sets()) {
        if (!bars->getSpanRange().isSet())
            continue;
        // Each set is clipped by its own range and loses it when no ordered range is left.
        const SpanRange clipped = bars->getSpanRange().clipped(first, last);
        if (clipped.isOrdered())
            bars->setSpanRange(clipped.start, clipped.end);
        else
            bars->clearSpanRange();
    }
}

void TBeamThroughBarInfosList::ReplaceSpanRange(int oldStart, int oldEnd, int newStart, int newEnd,
                                                bool includeMissing)
{
    for (TBeamThroughBarInfo* bars : sets()) {
        const SpanRange range = bars->getSpanRange();
        // With old 1 to 3 and new 2 to 4, a set with 1 to 3 gets 2 to 4 and one with 1 to 2 stays.
        // Sets without a range join in if includeMissing is true.
        const bool isReplaced = range == SpanRange{oldStart, oldEnd} || (includeMissing && !range.isSet());
        // Equal ends need a clear of their own, because setSpanRange would ignore them and leave
        // the old range in place.
        if (isReplaced && newStart == newEnd)
            bars->clearSpanRange();
        else if (isReplaced)
            bars->setSpanRange(newStart, newEnd);
    }
}

bool TBeamThroughBarInfosList::ShiftSpanRanges(int delta)
{
    // shiftSpanRange does not check, so all sets are tested first; one that cannot shift leaves
    // every range unchanged.
    if (!std::ranges::all_of(sets(), [&](const auto* bars) { return bars->getSpanRange().canShift(delta); }))
        return false;
    for (TBeamThroughBarInfo* bars : sets())
        bars->shiftSpanRange(delta);
    return true;
}

std::unique_ptr<TBeamBarInfosList> TBeamStandThroughBarInfosList::createBarInfosList() const
{
    return std::make_unique<TBeamStandThroughBarInfosList>();
}

QString TBeamStandThroughBarInfosList::GetStandBarString(const IBaseBarInfo* description)
{
    // A null description gives an empty text.
    return textAfter(&TBeamStandThroughBarInfosList::RetainStandBar, description);
}

QString TBeamStandThroughBarInfosList::GetNoStandBarString(const IBaseBarInfo* description)
{
    return textAfter(&TBeamStandThroughBarInfosList::ClearStandBar, description);
}

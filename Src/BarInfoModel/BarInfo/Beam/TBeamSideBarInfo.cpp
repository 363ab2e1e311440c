/*
 * Reads side bars as a kind letter, bars, an optional spacing and, for structural bars, an
 * optional span range, and manages those ranges for a whole list. The parse strips the text from
 * the outside in: letter, range, then spacing, with the base class reading what is left. The list
 * methods mostly work on filledItems, so sets without bars neither receive a range nor block a
 * shift.
 */
#include "BarInfoModel/BarInfo/Beam/TBeamSideBarInfo.h"

#include "BarInfoModel/BarInfo/Core/BarInfoParse.h"
#include "BarInfoModel/BarInfo/Core/ZuBarInfoParseError.h"

#include <algorithm>

void TBeamSideBarInfo::parseStringWithVersion(QStringView text, int version)
{
    // The letter is optional and may be in either case. Without one the bars are structural, and
    // toString then writes "G".
    m_torsion = text.startsWith(u'N', Qt::CaseInsensitive);
    if (m_torsion || text.startsWith(u'G', Qt::CaseInsensitive))
        text = text.mid(1);
    // Drops the range of an earlier text, since parseSpanRange leaves the ends alone when it finds
    // none.
    m_sideSpans = {};
    bool hasRange = false;
    // The range has to be off before "-" is turned into "@" below; otherwise the dash in "[1-3]"
    // would be read as a spacing mark.
    QString plain =
        m_torsion ? text.toString() : parseSpanRange(text, hasRange, m_sideSpans.start, m_sideSpans.end);

    const auto [bars, space] = cutAt(plain.replace(u'-', u'@'), u'@');
    TBeamThroughBarInfo::parseStringWithVersion(bars, version);
    if (space)
        setCount(getDefaultCount()); // the spacing decides
    m_space = space ? parseShort(*space, kFieldSpace) : 0;
    checkSideBar();
}

QString TBeamSideBarInfo::parseSpanRange(QStringView text, bool& found, int& start, int& end)
{
    const auto [bars, rest] = cutAt(text, u'[');
    found = rest.has_value();
    if (!found)
        return text.toString();
    if (!rest->endsWith(u']'))
        raiseError(kErrorSquareBrackets);
    const auto ends = splitAt(rest->chopped(1), u'-');
    if (ends.size() != 2)
        raiseError(kErrorSpanForm);

    // "4C12[1-3]" gives the range 1 to 3 and returns "4C12". The caller's start and end are
    // assigned after the last check, so a refused range leaves them as they were.
    const SpanRange range{parseShort(ends[0], kFieldStartSpan), parseShort(ends[1], kFieldEndSpan)};
    if (!range.isOrdered())
        raiseError(kErrorSpanOrder);
    checkLimit(range.start, kStartSpanLimit);
    checkLimit(range.end, kEndSpanLimit);
    start = range.start;
    end = range.end;
    return bars.toString();
}

void TBeamSideBarInfo::checkSideBar() const
{
    checkOptionalLimit(getCount(), kCountLimit);
    // Bars are given by count or by spacing, not by both.
    if (hasCount() && m_space != 0)
        raiseError(kErrorFormat);
    checkOptionalLimit(m_space, kSpaceLimit);
}

QString TBeamSideBarInfo::toString() const
{
    if (isEmpty())
        return {};
    const QString bars = (m_torsion ? "N" : "G") + TBeamThroughBarInfo::toString();
    return m_space == 0 ? bars : bars + "@" + QString::number(m_space);
}

void TBeamSideBarInfo::setSideSpanRange(int start, int end)
{
    if (start >= end)
        return;
    m_sideSpans = {start, end};
    notifyChanged();
}

void TBeamSideBarInfo::clearSideSpanRange()
{
    m_sideSpans = {};
    notifyChanged();
}

std::vector<TBeamSideBarInfo*> TBeamSideBarInfos::filledItems() const
{
    // This is a copy of the pointers, so erasing from it leaves the list itself unchanged.
    auto sets = items();
    std::erase_if(sets, [](const TBeamSideBarInfo* bars) { return bars->isEmpty(); });
    return sets;
}

bool TBeamSideBarInfos::HasSideSpanRange() const
{
    const auto sets = filledItems();
    return sets.empty() || sets.front()->getSideSpanRange().isSet();
}

bool TBeamSideBarInfos::AppliesToSpan(int ownSpan, int span) const
{
    return std::ranges::any_of(filledItems(), [&](const TBeamSideBarInfo* bars) {
        const SpanRange& range = bars->getSideSpanRange();
        // Both ends belong to the range: "[1-3]" applies to spans 1, 2 and 3, whatever ownSpan is.
        return range.isSet() ? range.start <= span && span <= range.end : span == ownSpan;
    });
}

void TBeamSideBarInfos::ClearSideSpanRanges()
{
    std::ranges::for_each(items(), &TBeamSideBarInfo::clearSideSpanRange);
}

void TBeamSideBarInfos::SetMissingSideSpanRanges(int start, int end)
{
    for (TBeamSideBarInfo* bars : filledItems()) {
        if (bars->getSideSpanRange().isMissing())
            bars->setSideSpanRange(start, end);
    }
}

bool TBeamSideBarInfos::ShiftSideSpanRanges(int delta)
{
    const auto sets = filledItems();
    // Every set is tested before the first is moved, so a refusal cannot leave the list half
    // shifted.
    if (!std::ranges::all_of(sets,
                             [&](const auto* bars) { return bars->getSideSpanRange().canShift(delta); }))
        return false;
    for (TBeamSideBarInfo* bars : sets)
        bars->shiftSideSpanRange(delta);
    return true;
}

void TBeamSideBarInfos::ClipSideSpanRanges(int start, int end)
{
    for (const TBeamSideBarInfo* bars : items()) {
        if (!bars->getSideSpanRange().isSet())
            continue;
        const SpanRange clipped = bars->getSideSpanRange().clipped(start, end);
        // A range that is still ordered after clipping is offered to the sets without one. If
        // nothing ordered remains, all sets lose their range, and the rest of the loop finds none
        // to clip.
        if (clipped.isOrdered())
            SetMissingSideSpanRanges(clipped.start, clipped.end);
        else
            ClearSideSpanRanges();
    }
}

void TBeamSideBarInfos::ReplaceSideSpanRange(int oldStart, int oldEnd, int newStart, int newEnd)
{
    for (const TBeamSideBarInfo* bars : items()) {
        const SpanRange range = bars->getSideSpanRange();
        // A range other than the old one passes the new range to the sets without any. With the
        // old range, or none, a set causes a change just when the new start and end are equal:
        // then all ranges are cleared.
        if (range.isSet() && range != SpanRange{oldStart, oldEnd})
            SetMissingSideSpanRanges(newStart, newEnd);
        else if (newStart == newEnd)
            ClearSideSpanRanges();
    }
}

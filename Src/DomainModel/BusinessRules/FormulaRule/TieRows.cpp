#include "DomainModel/BusinessRules/FormulaRule/TieRows.h"

#include "DomainModel/BusinessRules/FormulaRule/ComposedFormulas.h"
#include "DomainModel/BusinessRules/FormulaRule/ZuSBELineFormulaRule.h"
#include "DomainModel/EntityObjects/RowPoints.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/Rounding.h"
#include "DomainModel/ZuSBEGeoCommon/ZuAssistPoint.h"

#include <algorithm>

namespace {

constexpr int kNoLineBar = -1; // in the formula: a tie does not name itself

constexpr int kBothEnds = kBarAtStart | kBarAtEnd;

// The places along both rows; each tie segment joins two of the same index.
struct Pairs
{
    QStringList first;
    QStringList second;
};

// One of the two point bars, seen in the direction of the first one's line
struct Row
{
    const TieRow& bar;
    bool isReversed = false;

    int endsWithBar() const
    {
        const int ends = bar.startEndCode;
        return isReversed && (ends == kBarAtEnd || ends == kBarAtStart) ? kBothEnds - ends : ends;
    }
    QStringList barPlaces() const
    {
        QStringList places = formulasOf(bar.points);
        places.removeAll(QString());
        return inDirection(places);
    }
    QStringList equalPlaces(int count) const
    {
        return inDirection(getEqualPlaceFormulas(bar.lineFormula, count, 0, count - 1));
    }

private:
    QStringList inDirection(QStringList places) const
    {
        if (isReversed)
            std::reverse(places.begin(), places.end());
        return places;
    }
};

// How a tie spacing divides a row whose bars it meets: every step-th place has a tie.
struct Division
{
    int placeCount;
    int step;
    int endsWithBar;
};

// Nothing when the spacing does not meet the bars.
std::optional<Division> divideRow(const Row& row, int tieSpacing)
{
    const int barSpacing = missing(row.bar.spacing, "pSBEBarInfo为空") ? 0 : *row.bar.spacing;
    if (barSpacing <= 0 || std::max(tieSpacing, barSpacing) % std::min(tieSpacing, barSpacing) != 0)
        return std::nullopt;

    const int ends = row.endsWithBar();
    const int barPlaces = row.bar.points.size() + (ends & kBarAtStart ? 0 : 1) + (ends & kBarAtEnd ? 0 : 1);
    if (tieSpacing < barSpacing)
        return Division{barSpacing / tieSpacing * (barPlaces - 1) + 1, 1, ends};
    return Division{barPlaces, tieSpacing / barSpacing, ends};
}

// Drops one place at each of these ends, as long as another one is left.
void dropEnds(QStringList& places, int ends)
{
    const int dropped = (ends & kBarAtStart ? 1 : 0) + (ends & kBarAtEnd ? 1 : 0);
    if (places.size() <= dropped)
        return;
    if (ends & kBarAtStart)
        places.removeFirst();
    if (ends & kBarAtEnd)
        places.removeLast();
}

// Drops places at the ends without a bar, as long as another one is left.
void dropBareEnds(QStringList& places, int endsWithBar, int count)
{
    for (int i = 0; i < count && places.size() > 1 && !(endsWithBar & kBarAtStart); ++i)
        places.removeFirst();
    for (int i = 0; i < count && places.size() > 1 && !(endsWithBar & kBarAtEnd); ++i)
        places.removeLast();
}

QStringList takeEvery(const QStringList& places, int step)
{
    QStringList taken;
    for (int i = 0; i < places.size(); i += step)
        taken.append(places[i]);
    return taken;
}

// The place of the only bar, and of the row's bar that is nearest to it.
Pairs pairWithNearest(const BarObjects& onlyBar, const BarObjects& row)
{
    const auto* point = dynamic_cast<const ZuAssistPoint*>(onlyBar.first());
    const ZuAssistPoint* nearest = point ? nearestAssistPoint(row, point->point()) : nullptr;
    return nearest ? Pairs{{point->formula()}, {nearest->formula()}} : Pairs();
}

Pairs pairInOrder(const Row& first, const Row& second)
{
    if (first.bar.points.size() == 1)
        return pairWithNearest(first.bar.points, second.bar.points);
    if (second.bar.points.size() != 1)
        return {first.barPlaces(), second.barPlaces()};
    const Pairs pair = pairWithNearest(second.bar.points, first.bar.points);
    return {pair.second, pair.first};
}

Pairs pairBars(const Row& first, Row second)
{
    const int count1 = first.bar.points.size();
    const int count2 = second.bar.points.size();
    if (count1 == 0 || count2 == 0)
        return {};
    if (count1 == 1 || count2 == 1)
        return pairInOrder(first, second);

    second.isReversed = runAgainstEachOther(first.bar.line.get(), second.bar.line.get());
    Pairs pairs{first.barPlaces(), second.barPlaces()};
    const int commonEnds = first.endsWithBar() & second.endsWithBar();
    dropEnds(pairs.first, first.endsWithBar() - commonEnds);
    dropEnds(pairs.second, second.endsWithBar() - commonEnds);
    return pairs;
}

Pairs pairAtSpacing(const Row& first, Row second, int spacing)
{
    const hxr::CCurve2d* line1 = first.bar.line.get();
    const hxr::CCurve2d* line2 = second.bar.line.get();
    const auto isRow = [](const hxr::CCurve2d* line) { return line && line->Length() > kLengthTolerance; };
    if (!isRow(line1) || !isRow(line2))
        return pairInOrder(first, second);
    second.isReversed = runAgainstEachOther(line1, line2);

    const std::optional<Division> division1 = divideRow(first, spacing);
    const std::optional<Division> division2 = divideRow(second, spacing);
    if (!division1 && !division2) {
        Pairs pairs{first.equalPlaces(countPlaces(line1->Length(), spacing)),
                    second.equalPlaces(countPlaces(line2->Length(), spacing))};
        const int bareEnds = kBothEnds - (first.endsWithBar() & second.endsWithBar());
        dropEnds(pairs.first, bareEnds);
        dropEnds(pairs.second, bareEnds);
        return pairs;
    }

    // A row whose bars the spacing does not meet is divided like the other one.
    const Division part1 = division1 ? *division1 : *division2;
    const Division part2 = division2 ? *division2 : *division1;
    const int endsWithBar = part1.endsWithBar & part2.endsWithBar;
    const bool isSameStep = part1.step == part2.step;
    Pairs pairs{first.equalPlaces(part1.placeCount), second.equalPlaces(part2.placeCount)};
    dropBareEnds(pairs.first, endsWithBar, isSameStep ? 1 : part1.step);
    dropBareEnds(pairs.second, endsWithBar, isSameStep ? 1 : part2.step);
    return {takeEvery(pairs.first, part1.step), takeEvery(pairs.second, part2.step)};
}

} // namespace

QStringList tieSegmentFormulas(const TieRow& first, const TieRow& second, std::optional<int> spacing,
                               const std::function<bool(const QString&)>& isLeft)
{
    if (spacing && *spacing <= 0)
        return {};
    const Pairs pairs = spacing ? pairAtSpacing({first}, {second}, *spacing) : pairBars({first}, {second});

    QStringList lines;
    for (int i = 0; i < std::min(pairs.first.size(), pairs.second.size()); ++i) {
        const QString segment = getStraightLineFormula(pairs.first[i], pairs.second[i]);
        lines.append(ZuSBELineFormulaRule::formatLineFormula(segment, first.id, second.id, kNoLineBar,
                                                             isLeft(segment)));
    }
    return lines;
}

bool runAgainstEachOther(const hxr::CCurve2d* line1, const hxr::CCurve2d* line2)
{
    if (!line1 || !line2)
        return false;
    // Ties that cross each other are longer than those that do not, at right angles, too.
    const double inOrder =
        line1->StartPoint().DistanceTo(line2->StartPoint()) + line1->EndPoint().DistanceTo(line2->EndPoint());
    const double against =
        line1->StartPoint().DistanceTo(line2->EndPoint()) + line1->EndPoint().DistanceTo(line2->StartPoint());
    return inOrder - against > kLengthTolerance;
}

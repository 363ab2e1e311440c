// The bars along the outer sides, counted once around the section, with two states in turn.

#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"

#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/EntityObjects/ZuSBEPointBarEO.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "DomainModel/ZuSBECommonData/ZuSBEContext.h"
#include "PlaneAlgorithms/CurveDistance.h"
#include "PlaneAlgorithms/CurveLength.h"
#include "PlaneAlgorithms/Position.h"

#include <algorithm>
#include <ranges>

namespace {

constexpr int kNoPosIndex = -1;
constexpr double kSamePlace = 1; // bars this near in height, or from left to right, are level

using Curves = std::vector<const hxr::CCurve2d*>;
using PointBars = std::vector<ZuSBEPointBarEO*>;

// The outer sides in the order in which they go on from one another. A section whose first side is an inner one
// has none.
Curves chainOuterSides(const QList<ZuSideLine*>& sides)
{
    if (sides.isEmpty() || !sides.first()->getIsOuter())
        return {};
    Curves open;
    for (const ZuSideLine* side : sides) {
        if (side->getIsOuter() && !missing(side->getLine(), "pLine为空"))
            open.push_back(side->getLine().get());
    }
    Curves chain;
    auto next = open.begin();
    while (next != open.end()) {
        chain.push_back(*next);
        open.erase(next);
        const auto goesOn = [end = chain.back()->EndPoint()](const hxr::CCurve2d* side) {
            return side->StartPoint().IsEqualTo(end, hxr::g_DistEpsilon);
        };
        const auto last = std::find_if(open.rbegin(), open.rend(), goesOn);
        next = last == open.rend() ? open.end() : std::prev(last.base());
    }
    return chain;
}

bool standsOn(const ZuSBEPointBarEO& bar, const hxr::CCurve2d* side)
{
    const hxr::CVec2<double> point = bar.getPoint(0);
    const int type = bar.getPointBarBizType();
    if (type == ColumnCornerBar || type == ColumnSideBar)
        return tqv::pointCurvePosition(point, side) != hxr::PointOffCurve;
    const double distance = tqv::distanceToCurve(point, side, hxr::Extent::Bounded);
    return compareWithTolerance(bar.getDiameter(0) / 2, distance, hxr::g_DistEpsilon) >= 0;
}

// Side by side; a corner bar belongs to the first side that reaches it.
PointBars barsAlong(const Curves& sides, const std::list<ZuSBEPointBarEO*>& allBars)
{
    PointBars open;
    std::ranges::copy_if(allBars, std::back_inserter(open), [](const ZuSBEPointBarEO* bar) {
        return !bar->isDeleted() && bar->getPointCount() > 0;
    });
    PointBars bars;
    for (const hxr::CCurve2d* side : sides) {
        const auto off = std::ranges::stable_partition(
            open, [side](const ZuSBEPointBarEO* bar) { return !standsOn(*bar, side); });
        std::vector<std::pair<double, ZuSBEPointBarEO*>> places;
        for (ZuSBEPointBarEO* bar : off)
            places.emplace_back(tqv::lengthAtPoint(side, bar->getPoint(0)), bar);
        open.erase(off.begin(), off.end());

        std::ranges::stable_sort(places, {}, &std::pair<double, ZuSBEPointBarEO*>::first);
        std::ranges::copy(places | std::views::values, std::back_inserter(bars));
    }
    return bars;
}

// Lower, or level and farther to the left.
bool isBefore(const ZuSBEPointBarEO* a, const ZuSBEPointBarEO* b)
{
    const hxr::CVec2<double> distance = b->getPoint(0) - a->getPoint(0);
    return distance.y > kSamePlace || (distance.y >= -kSamePlace && distance.x > kSamePlace);
}

// Not a sorting order, so the bars are compared one after the other.
PointBars::iterator lowestLeftBar(PointBars& bars)
{
    auto first = bars.begin();
    for (auto bar = bars.begin(); bar != bars.end(); ++bar) {
        if (isBefore(*bar, *first))
            first = bar;
    }
    return first;
}

} // namespace

void ZuSBESectionBarEO::initVertBarPileState()
{
    if (m_pContext && m_pContext->element)
        initVertBarPileState(0);
}

void ZuSBESectionBarEO::initVertBarPileState(int firstState)
{
    for (ZuSBEPointBarEO* bar : m_lstPointBars) {
        for (int i = 0; i < bar->getPointCount(); ++i)
            bar->setPosIndex(i, kNoPosIndex);
    }

    PointBars bars = barsAlong(chainOuterSides(m_pPolygonMgr->getSideLines()), m_lstPointBars);
    std::ranges::rotate(bars, lowestLeftBar(bars));
    const int otherState = firstState == 0;
    int state = firstState;
    for (int index = 0; index < int(bars.size()); ++index) {
        for (int i = 0; i < bars[index]->getPointCount(); ++i) {
            bars[index]->setPileState(i, state);
            bars[index]->setPosIndex(i, index);
            state = state == firstState ? otherState : firstState;
        }
    }
}

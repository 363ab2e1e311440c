// Which bars share a label, and where it belongs: for the bars of the edited section and for those of a container.
// The templates take the bar classes of either.

#pragma once

#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBELabel/BarGroupText.h"
#include "PlaneAlgorithms/Position.h"

#include <algorithm>
#include <vector>

// Of a point bar that stands on these guide lines. A circle has no corners.
SBEbarGroupType groupByGuideLines(const std::vector<hxr::CCurve2d*>& guideLines,
                                  const hxr::CVec2<double>& place, const hxr::CPolygon& outline,
                                  bool hasCorners);

enum class Limbs { Count, AreIgnored }; // the "(4*4)" of a hoop
bool areAlike(QStringList descriptions, Limbs limbs);

// Bars that are missing, or have no description, are reported so and left out.
template <class Bar>
QStringList descriptionsOf(const std::vector<Bar*>& bars, const char* noBar = "pSBEBar为空",
                           const char* noDescription = "pSBEBarInfo为空")
{
    QStringList texts;
    for (const Bar* bar : bars) {
        if (!missing(bar, noBar) && !missing(bar->getSBEBarInfo(), noDescription))
            texts.append(bar->getSBEBarInfo()->getAsString());
    }
    return texts;
}

// The point bars among them that stand on a side, from its start on.
template <class PointBar, class Bar>
std::vector<Bar*> barsAlongSide(const std::vector<Bar*>& bars, const hxr::CCurve2d& side)
{
    std::vector<Bar*> found;
    std::ranges::copy_if(bars, std::back_inserter(found), [&side](const Bar* bar) {
        const auto* pointBar = dynamic_cast<const PointBar*>(bar);
        return pointBar && tqv::pointCurvePosition(pointBar->getPoint(0), &side) != hxr::PointOffCurve;
    });
    std::ranges::stable_sort(found, {}, [start = side.StartPoint()](const Bar* bar) {
        return start.DistanceTo(static_cast<const PointBar*>(bar)->getPoint(0));
    });
    return found;
}

// One group for each side that has bars; a bar on two sides is in both. The function gets bars and side.
template <class PointBar, class Bar, class Sides, class AddGroup>
void groupBySides(const std::vector<Bar*>& bars, const Sides& sides, AddGroup addGroup)
{
    for (auto* side : sides) {
        if (missing(side->getLine(), "pSideLine2d为空"))
            continue;
        std::vector<Bar*> barsOfSide = barsAlongSide<PointBar>(bars, *side->getLine());
        if (!barsOfSide.empty())
            addGroup(std::move(barsOfSide), side);
    }
}

// The middle bar of a side, the hoop position of a line bar, the middle of a row of point bars; (0, 0) for bars
// that do not fit the kind of the group.
template <class PointBar, class LineBar, class Bar>
hxr::CVec2<double> labelAnchor(const std::vector<Bar*>& bars, SBEbarGroupType type)
{
    using Point = hxr::CVec2<double>;
    if (bars.empty())
        return {};
    switch (type) {
    case GroupSideBars: {
        const auto* bar = dynamic_cast<const PointBar*>(bars[bars.size() / 2]);
        return bar ? bar->getPoint(0) : Point();
    }
    case GroupHoop:
    case GroupInnerBar:
    case GroupLineBar: {
        missing(bars.front(), "pSBELineBar为空");
        const auto* bar = dynamic_cast<const LineBar*>(bars.front());
        hxr::CCurve2d* segment = nullptr;
        return bar ? bar->getHoopBarPos(segment) : Point();
    }
    case GroupCornerBar:
    case GroupOtherBar:
    case GroupFreeHoop:
    case GroupSpacedBar:
    case GroupLooseBar: {
        missing(bars.front(), "pSBEPtBar为空");
        const auto* bar = dynamic_cast<const PointBar*>(bars.front());
        return bar ? bar->getPoint(bar->getPointCount() / 2) : Point();
    }
    }
    return {};
}

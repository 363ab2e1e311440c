// How far a guide line must lie inside its edge to make room for the bars along it. Both bar models ask here,
// with curves, places and diameters; nothing knows a bar or a section.

#pragma once

#include "Geometry/CPolygon.h"
#include "Rebar/ZuRebarTypes.h"

#include <QString>

#include <optional>
#include <span>
#include <vector>

struct PlacedBar // a longitudinal bar
{
    hxr::CVec2<double> centre;
    double diameter = 0;
};

// The first point of each point bar, of either model. Null bars and bars without points are left out.
template <class PointBars>
std::vector<PlacedBar> placedBars(const PointBars& bars)
{
    std::vector<PlacedBar> placed;
    for (const auto* bar : bars) {
        if (bar && bar->getPointCount() > 0)
            placed.push_back({bar->getPoint(0), bar->getDiameter(0)});
    }
    return placed;
}

// A hoop as one guide line sees it.
struct HoopAtGuideLine
{
    const hxr::CCurve2d* segment = nullptr; // the one along the guide line; borrowed, never null
    double diameter = 0;
    std::vector<PlacedBar> hookedBars;
    bool isRectangle = false;
    bool hooksBendAroundGuideLine = false;
};

// Of the bars that stand on the curve; 0 without any.
double maxDiameterOn(const hxr::CCurve2d& curve, hxr::Extent extent, const std::vector<PlacedBar>& bars);
// Of the hooked bars on the guide line. A rectangle also counts those square to one of its ends.
double maxHookedDiameter(const std::vector<PlacedBar>& hookedBars, const hxr::CCurve2d& guide,
                         bool isRectangle);

// Parallel to the guide line and nearer to the edge. Such a hoop is to remember its maxHookedDiameter.
bool runsOutsideOfGuideLine(const hxr::CCurve2d& segment, const hxr::CCurve2d& guide,
                            const hxr::CCurve2d& edge);
// The room that the most demanding hoop needs, at least the radius of the thickest bar on the guide line.
// Without the cover.
double offsetForBars(const hxr::CCurve2d& guide, const hxr::CCurve2d& edge,
                     const std::vector<HoopAtGuideLine>& hoops, double maxDiameterOnGuide);

// The same for the hoops of either model. The outline has an edge for that side.
template <class Hoop>
double offsetForHoops(const std::vector<Hoop*>& hoops, const hxr::CPolygon& outline,
                      const hxr::CCurve2d& guide, int side, double maxPointBarDiameter,
                      double maxDiameterOnGuide)
{
    const hxr::CCurve2d& edge = *outline.GetCurve(side);
    std::vector<HoopAtGuideLine> along;
    for (Hoop* bar : hoops) {
        const hxr::CCurve2d* segment =
            bar ? bar->getRelativeSeg(&outline, &guide, side, maxPointBarDiameter) : nullptr;
        if (!segment)
            continue;
        along.push_back({segment, bar->getDiameter(0), placedBars(bar->getHookedBars()),
                         bar->getSegPolyType() == zu::SegPolyRectangle, bar->hasExpectedHookArcSegs(&guide)});
        if (runsOutsideOfGuideLine(*segment, guide, edge))
            bar->setMaxDiameterOfHookedBars(
                maxHookedDiameter(along.back().hookedBars, guide, along.back().isRectangle));
    }
    return offsetForBars(guide, edge, along, maxDiameterOnGuide);
}

// The value of a cover formula such as "bhc+dp/2+dl" in any case, as a whole number; nothing when it can't be read.
std::optional<double> coverFormulaValue(const QString& formula, double cover, double lineBarDiameter,
                                        double pointBarDiameter);
bool asksForLineBar(const QString& coverFormula);
bool asksForPointBar(const QString& coverFormula);

// Whether the guide line at this offset from the edge would run outside the section or vanish.
bool isOutOfPlace(const hxr::CCurve2d& edge, double offset, const hxr::CPolygon& outline);

// Both halves of a circle keep the same distance: the larger one. Other outlines keep their offsets.
void equalizeOffsetsOfCircle(std::span<double> offsets, const hxr::CPolygon& outline);

// Which bars decide how much room the sides of the outline make between their edges and their guide lines. Both bar
// models ask here.

#pragma once

#include "DomainModel/EntityObjects/LineBarKinds.h"
#include "DomainModel/ZuSBEGeoCommon/WrappedBars.h"
#include "Geometry/CArc2d.h"
#include "Geometry/CPolygon.h"

class ZuGuildLine;

struct PlacedLineBar
{
    std::vector<BarLeg> legs;
    std::vector<hxr::CVec2<double>> bends; // what it runs around at its corners and hooks
    double diameter;
    double wrapped; // what it keeps off
};

// Where the bar of either model is, and what it asks for there.
template <class LineBar>
PlacedLineBar placedLineBar(const LineBar& bar, const std::vector<PlacedBar>& pointBars)
{
    PlacedLineBar placed{barLegs(bar.getGeoObjs(), bar.alignOffset()), {}, bar.getMaxDiameter(), 0};
    placed.wrapped = wrappedDiameter(placed.legs, pointBars);

    const auto isHooked = [](const auto* hook) { return hook && hook->getHookType() != zu::HookNone; };
    const bool isTie = bar.getClassType() == TieBarClass; // its legs do not meet
    for (const BarLeg& leg : placed.legs) {
        const bool isArc = hxr::AsArc(*leg.throughBars); // it runs around the bars at its ends
        if (isArc || isHooked(bar.getStartHook()) || (!isTie && &leg != &placed.legs.front()))
            placed.bends.push_back(leg.throughBars->StartPoint());
        if (isArc || (isHooked(bar.getEndHook()) && (isTie || &leg == &placed.legs.back())))
            placed.bends.push_back(leg.throughBars->EndPoint());
    }
    return placed;
}

struct PlacedBars
{
    template <class PointBars, class LineBars>
    PlacedBars(const PointBars& points, const LineBars& lines) : pointBars(placedBars(points))
    {
        for (const auto* bar : lines)
            lineBars.push_back(placedLineBar(*bar, pointBars));
    }

    std::vector<PlacedBar> pointBars;
    std::vector<PlacedLineBar> lineBars; // in the order in which they came
};

struct SideDiameters // 0 where nothing lies along the side
{
    double lineBar = 0;
    double pointBar = 0;
};

// Of the outermost line bar and the outermost point bar between edge and guide line. What the line bar keeps off
// counts as a point bar there, even if it stands elsewhere.
SideDiameters diametersAlong(const hxr::CCurve2d& edge, const hxr::CCurve2d& guide, const PlacedBars& bars);

struct SideWithBars
{
    hxr::CRefPtr<hxr::CCurve2d> edge; // with those in line with it; null for a virtual line
    SideDiameters diameters;
};

// One for each guide line. A side whose guide line is lost counts the bar in its corner.
std::vector<SideWithBars> sidesWithBars(const hxr::CPolygon& outline, const QList<ZuGuildLine*>& guideLines,
                                        const PlacedBars& bars);

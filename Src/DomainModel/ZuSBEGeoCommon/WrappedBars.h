// The longitudinal bars along a line bar. The thickest one decides how far all its legs keep off the lines through
// the bars, and how much room the guide lines make for it: both sides ask here, in either bar model.

#pragma once

#include "DomainModel/ZuSBEGeoCommon/BarObjects.h"

#include <algorithm>
#include <vector>

inline constexpr double kDiameterWithoutPointBars = 8; // what line bars make room for then

struct PlacedBar // a longitudinal bar
{
    hxr::CVec2<double> centre;
    double diameter = 0;
};

// Every point of the point bars, of either model, but those of deleted ones. From left to right: a leg finds its own.
template <class PointBars>
std::vector<PlacedBar> placedBars(const PointBars& bars)
{
    std::vector<PlacedBar> placed;
    for (const auto* bar : bars) {
        for (int i = 0; bar && !bar->isDeleted() && i < bar->getPointCount(); ++i)
            placed.push_back({bar->getPoint(i), bar->getDiameter(i)});
    }
    std::ranges::sort(placed, {}, [](const PlacedBar& bar) { return bar.centre.x; });
    return placed;
}

// How the legs of a line bar were moved off the lines through its point bars ("\AP").
struct AlignOffset
{
    double distance = 0;
    double arcCoefficient = 1; // times the distance, for arcs
    QString rightSide;         // the side keyword that moved a leg to its right; the other one moved it left
};

struct BarLeg
{
    hxr::CRefPtr<hxr::CCurve2d> axis;
    hxr::CRefPtr<hxr::CCurve2d> throughBars; // the same curve for a leg that keeps off no bar
};

std::vector<BarLeg> barLegs(const BarObjects& legs, const AlignOffset& offset); // those that have a curve

// Of the thickest bar on the lines through the bars. One that stands beside such a line counts for as much as it comes
// nearer to the leg.
double wrappedDiameter(const std::vector<BarLeg>& legs, const std::vector<PlacedBar>& bars);

// On which lines the point bars of either bar model stand, and what they are in the way of.

#pragma once

#include "DomainModel/ZuSBECommon/BarCircles.h"
#include "PlaneAlgorithms/Position.h"

#include <algorithm>
#include <functional>
#include <vector>

// Appends the curves of those lines that pass the place, each curve once. They stay the lines' own.
template <class Lines, class CurveOf>
void appendCurvesThrough(const hxr::CVec2<double>& place, const Lines& lines, const CurveOf& curveOf,
                         std::vector<hxr::CCurve2d*>& curves)
{
    for (const auto* line : lines) {
        hxr::CCurve2d* curve = std::invoke(curveOf, line).get();
        if (tqv::pointCurvePosition(place, curve) != hxr::PointOffCurve &&
            std::ranges::count(curves, curve) == 0)
            curves.push_back(curve);
    }
}

// True for a bar without points.
template <class PointBar>
bool areAllPointsOn(const PointBar& bar, const hxr::CCurve2d* curve)
{
    for (int i = 0; i < bar.getPointCount(); ++i) {
        if (tqv::pointCurvePosition(bar.getPoint(i), curve) == hxr::PointOffCurve)
            return false;
    }
    return true;
}

// Whether a bar of this diameter at the centre would overlap one of the points. A deleted bar is in nobody's way.
template <class PointBar>
bool isInTheWay(const PointBar& bar, const hxr::CVec2<double>& centre, double diameter, int skippedPoint)
{
    for (int i = 0; !bar.isDeleted() && i < bar.getPointCount(); ++i) {
        if (i != skippedPoint && BarCircles::overlap(bar.getPoint(i), bar.getDiameter(i), centre, diameter))
            return true;
    }
    return false;
}

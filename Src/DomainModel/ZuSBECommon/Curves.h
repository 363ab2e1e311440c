// Single curves: where they point, whether they are equal, arcs given by their ends, and the point to which the
// align-bar command snaps. New curves belong to the caller.

#pragma once

#include "Geometry/CArc2d.h"

// Turns the vector by a right angle, in place.
hxr::CVec2<double>& perpendicularVector(hxr::CVec2<double>& vector, bool clockwise);

namespace ZuSBECommon {

// Away from the curve at its start, and on beyond its end. As long as the line or as the arc's radius.
hxr::CVec2<double> startVector(const hxr::CCurve2d* curve);
hxr::CVec2<double> endVector(const hxr::CCurve2d* curve);
double angle(const hxr::CCurve2d* curve); // of endVector, in (-π, π]; 0 for null

// From the start to the point, along the endless line or the nearer way round the circle: negative before the start.
double extLengthAtPoint(const hxr::CCurve2d* curve, const hxr::CVec2<double>& point);

// The straight line between the points where there is no such arc.
hxr::CCurve2d* createArcLine(const hxr::CVec2<double>& start, const hxr::CVec2<double>& end, double radius,
                             hxr::CArc2d::ArcType type);

bool isEqualCurve(const hxr::CCurve2d* curve1, const hxr::CCurve2d* curve2, bool ignoreDirection,
                  double tolerance);

// The target, brought square onto the line through the anchor that runs along the curve. Where the anchor lies
// on an arc, that line is level or upright.
hxr::CVec2<double> calcAlignBarCmdPoint(const hxr::CVec2<double>& anchor, const hxr::CVec2<double>& target,
                                        const hxr::CRefPtr<hxr::CCurve2d>& curve);

} // namespace ZuSBECommon

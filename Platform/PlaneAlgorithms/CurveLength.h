// Lengths along a curve, points at a length, and points sorted along a curve.
// Lengths run from the start of the curve in its direction of travel.
#pragma once

#include "Geometry/CArc2d.h"
#include "Geometry/CCurve2d.h"
#include "Geometry/Tolerances.h"

#include <vector>

namespace tqv {

// From the start to the foot of the point. On the carrier it is negative before the start and above
// Length() beyond the end; on an arc the nearer way round decides. On a full circle it is in [0, 2πr).
double lengthAtPoint(const hxr::CCurve2d* curve, const hxr::CVec2<double>& point,
                     hxr::Extent extent = hxr::Extent::Carrier);

// Along the full circle from `start` in the type's sense, in [0, 2πr).
double lengthAtPoint(const hxr::CVec2<double>& point, const hxr::CVec2<double>& start,
                     const hxr::CVec2<double>& centre, double radius, hxr::CArc2d::ArcType type);

// Goes on along the carrier below 0 and above Length().
hxr::CVec2<double> pointAtLength(const hxr::CCurve2d* curve, double length);

// The parameter, for GetPoint and Subdivide, of the nearest point between the ends.
double getNearestT(const hxr::CCurve2d* curve, const hxr::CVec2<double>& point);

// A new curve between two lengths, both limited to the curve; null when nothing is left.
hxr::CCurve2d* subSeg(const hxr::CCurve2d* curve, double from, double to);

// Orders by lengthAtPoint on the carrier. Only permutes: every coordinate stays bit for bit,
// because callers find their points again by equality.
void sortPoint(const hxr::CCurve2d* curve, std::vector<hxr::CVec2<double>>& points);

hxr::CVec2<double> middlePoint(const hxr::CVec2<double>& first, const hxr::CVec2<double>& second);

} // namespace tqv

// False, with `out` unchanged, only without a curve or for one of length 0.
bool pointAtLength(hxr::CVec2<double>& out, const hxr::CCurve2d* curve, double length);

// At half the length.
hxr::CVec2<double> middlePoint(const hxr::CCurve2d* curve);

// Distances from a point to curves and polygons, and the nearest points on them.
// Without a curve nothing is near: the distance is the largest double, the point is the one passed in.
#pragma once

#include "Geometry/CCurve2d.h"
#include "Geometry/CPolygon.h"
#include "Geometry/Tolerances.h"

namespace tqv {

// Never negative. A line of length 0 is a point in both extents.
double distanceToCurve(const hxr::CVec2<double>& point, const hxr::CCurve2d* curve, hxr::Extent extent);

// Positive on the left of the carrier (inside a counter-clockwise arc), negative on its right:
// offSetCurve(c, signedDistanceToCurve(p, c)) runs through p.
double signedDistanceToCurve(const hxr::CVec2<double>& point, const hxr::CCurve2d* curve,
                             hxr::Extent extent = hxr::Extent::Carrier);

// On a carrier the foot of the perpendicular; from the centre of an arc its middle.
hxr::CVec2<double> closestPointTo(const hxr::CVec2<double>& point, const hxr::CCurve2d* curve,
                                  hxr::Extent extent);

// The polygon forms measure to the edges of all loops, from inside as well.
hxr::CVec2<double> closestPointTo(const hxr::CVec2<double>& point, const hxr::CPolygon* polygon);
double minDistance(const hxr::CVec2<double>& point, const hxr::CPolygon* polygon);

} // namespace tqv

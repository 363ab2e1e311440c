// Parallel curves and polygons.
// A positive distance goes to the left of a curve and to the inside of a polygon.
#pragma once

#include "Geometry/CCurve2d.h"
#include "Geometry/CPolygon.h"

namespace tqv {

// A new curve; null when the radius would fall to 0 or below.
hxr::CCurve2d* offSetCurve(const hxr::CCurve2d* curve, double distance);

// A new polygon, whatever the orientation of the loops; holes grow with a positive distance.
// Edges keep their order. What turns inside out is cut away: narrow notches close, thin arms disappear,
// and of a loop that falls apart the largest piece stays. Null when nothing is left, and rather than a polygon
// that comes nearer than the distance, as one can where offset arcs fall short of their neighbours.
hxr::CPolygon* offsetPolygon(const hxr::CPolygon* polygon, double distance);

} // namespace tqv

// Arcs from a bulge and through three points.
#pragma once

#include "Geometry/CArc2d.h"
#include "Geometry/CCurve2d.h"

namespace tqv {

// The bulge is tan(sweep / 4), positive counter-clockwise. A half circle stays minor after rounding.
hxr::CArc2d::ArcType getArcType(double bulge);

} // namespace tqv

// A new arc, or a line when the three points lie on one; null when `start` and `end` coincide.
hxr::CCurve2d* calcThreePtArc(const hxr::CVec2<double>& start, const hxr::CVec2<double>& middle,
                              const hxr::CVec2<double>& end);

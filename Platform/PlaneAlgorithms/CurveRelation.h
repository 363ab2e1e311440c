// How two curves lie to one another: parallel, on one carrier, equal, one a piece of the other.
// Mind the order of the two tolerances in isParallel and isCollineation.
#pragma once

#include "Geometry/CCurve2d.h"

namespace tqv {

bool isEqual(double first, double second, double tolerance);

// Lines in the same or opposite direction, wherever they lie; arcs around one centre, whatever the radius.
// A line of length 0 is parallel to every line.
bool isParallel(const hxr::CCurve2d* first, const hxr::CCurve2d* second, double parallelTolerance,
                double distanceTolerance);

// On one endless line or one circle.
bool isCollineation(const hxr::CCurve2d* first, const hxr::CCurve2d* second, double distanceTolerance,
                    double parallelTolerance);

// The same kind, the same ends and, for arcs, the same points between them.
bool isEqualCurve(const hxr::CCurve2d* first, const hxr::CCurve2d* second, bool ignoreDirection,
                  double tolerance);

// `segment` lies wholly on `whole`, in any direction; equal curves count.
bool isSubSeg(const hxr::CCurve2d* segment, const hxr::CCurve2d* whole, double tolerance);

// Always a new curve, over the whole span of two neighbours on one carrier and in the first one's direction;
// null when they are not on one carrier.
hxr::CCurve2d* mergeCurve2d(const hxr::CCurve2d* first, const hxr::CCurve2d* second, double distanceTolerance,
                            double angleTolerance);

} // namespace tqv

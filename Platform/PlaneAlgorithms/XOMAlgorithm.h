// Changing the ends of a curve in place, and arcs given by two ends and a radius.
// A call that answers false has changed nothing.
#pragma once

#include "Geometry/CArc2d.h"
#include "Geometry/CCurve2d.h"

enum XOMExtendDirection { XOMExtendEnd = 0, XOMExtendStart = 1 };

namespace XOMAlgorithm {

// A negative length shortens. An arc grows until just before it closes, so that it keeps two ends.
bool lineExtend(hxr::CCurve2d* curve, double length, XOMExtendDirection direction);

// Moves one end to a point on the carrier, lengthening or trimming; false when the curve would turn round.
bool innerExtendTo(const hxr::CVec2<double>& point, hxr::CCurve2d* curve, XOMExtendDirection direction);

bool isValidArc(const hxr::CVec2<double>& start, const hxr::CVec2<double>& end, double radius,
                hxr::CArc2d::ArcType type);

// False when isValidArc is.
bool calcCenterPt(const hxr::CVec2<double>& start, const hxr::CVec2<double>& end, double radius,
                  hxr::CArc2d::ArcType type, hxr::CVec2<double>& centre);

} // namespace XOMAlgorithm

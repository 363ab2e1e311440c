// Curves of the reference geometry: the circle through three points, and where a line lies against guide
// lines and the outline.
// Only hosts call isLimitedLine and isRectHoopLineLimited.

#pragma once

#include "Geometry/CCurve2d.h"

namespace hxr {
class CPolygon;
}
class ZuGuildLine;

// The circle through the points as one arc, from p1 over p2 and p3 until just before p1 again. Where the
// points lie on a line, or on a circle too large to matter, the line from p1 to p3. The caller owns it.
hxr::CCurve2d* calcThreePtCir(const hxr::CVec2<double>& p1, const hxr::CVec2<double>& p2,
                              const hxr::CVec2<double>& p3);

// Whether the curve lies along the guide line, no farther from it than the tolerance.
bool isCurveOverLap(const hxr::CCurve2d* curve, const ZuGuildLine* guideLine, double tolerance);

enum LineLimit : int { LimitedAtBothEnds = 0, LimitedAtStart = 1, LimitedAtEnd = 2, LimitedAtNoEnd = 3 };

// Which ends of the line are stopped by the outline: those that meet an edge within both distances together
// and a margin.
LineLimit whichSideOfLineIsLimited(const hxr::CPolygon* outline, const hxr::CCurve2d* line, double distance1,
                                   double distance2);
bool isLimitedLine(const hxr::CPolygon* outline, const hxr::CCurve2d* line, double distance1,
                   double distance2);
// One line stops at both ends, or both lines stop at the same single end.
bool isRectHoopLineLimited(const hxr::CPolygon* outline, const hxr::CCurve2d* line1,
                           const hxr::CCurve2d* line2, double distance1, double distance2);

// From the start of the curve to the point, along the curve's carrier: negative before the start.
double lengthAtPoint(const hxr::CCurve2d* curve, const hxr::CVec2<double>& point);

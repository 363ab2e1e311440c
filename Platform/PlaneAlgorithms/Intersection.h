// Meeting places of two curves, or of a curve and a polygon.
// The name tells which curves are continued along their carriers:
//   intersect          neither
//   firstExtIntersect  the first
//   extIntersect       both; with a polygon the curve, not the edges
#pragma once

#include "Geometry/CArc2d.h"
#include "Geometry/CCurve2d.h"
#include "Geometry/CPolygon.h"

#include <vector>

namespace tqv {

enum TQVIntersectType {
    IntersectNone = 0,
    IntersectOnePoint = 1,
    IntersectTwoPoints = 2,
    IntersectOverlap = 3, // a common stretch
    IntersectSame = 4     // the same curve, in any direction
};

// `points` is emptied first; it then holds as many points as the kind says, ordered along the first curve,
// and none for IntersectOverlap and IntersectSame.
// `tolerance` says how far a curve may stop short of the crossing of the carriers. It never makes parallel
// lines or a line beside a circle meet.
TQVIntersectType intersect(const hxr::CCurve2d* first, const hxr::CCurve2d* second,
                           std::vector<hxr::CVec2<double>>& points, double tolerance);
TQVIntersectType intersect(const hxr::CCurve2d* first, const hxr::CCurve2d* second, double tolerance);
TQVIntersectType extIntersect(const hxr::CCurve2d* first, const hxr::CCurve2d* second,
                              std::vector<hxr::CVec2<double>>& points, double tolerance);
TQVIntersectType firstExtIntersect(const hxr::CCurve2d* first, const hxr::CCurve2d* second,
                                   std::vector<hxr::CVec2<double>>& points, double tolerance);

// The line between the two points, not the endless one. Outputs without a point stay unchanged.
TQVIntersectType intersect(const hxr::CVec2<double>& from, const hxr::CVec2<double>& to,
                           const hxr::CArc2d* arc, hxr::CVec2<double>& firstPoint,
                           hxr::CVec2<double>& secondPoint, double tolerance);

// The number of points, in edge order and along each edge. Each place is listed once, also a corner that
// belongs to two edges; an edge on the carrier counts with its two ends.
int extIntersect(const hxr::CCurve2d* curve, const hxr::CPolygon* polygon,
                 std::vector<hxr::CVec2<double>>& points, double tolerance);

} // namespace tqv

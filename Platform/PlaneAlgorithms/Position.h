// Where points and curves lie: on a curve, beside it, inside a polygon or a box.
// The answers do not depend on the orientation of a polygon.
#pragma once

#include "Geometry/CBox2.h"
#include "Geometry/CCurve2d.h"
#include "Geometry/CPolygon.h"
#include "Geometry/CPositionJudge.h"
#include "Geometry/Tolerances.h"

namespace tqv {

enum PointSide { SideOn = 0, SideLeft = 1, SideRight = 2 };

// A point up to the tolerance beyond an end is still at that end; of two such ends the nearer one counts,
// the start on a tie. With Extent::Carrier, PointOnCurve also stands for places outside the ends.
hxr::EnPtCurvePosition pointCurvePosition(const hxr::CVec2<double>& point, const hxr::CCurve2d* curve,
                                          hxr::Extent extent = hxr::Extent::Bounded,
                                          double tolerance = hxr::g_DistEpsilon);
hxr::EnPtCurvePosition pointLinePosition(const hxr::CVec2<double>& point, const hxr::CVec2<double>& start,
                                         const hxr::CVec2<double>& end);

// The side of the carrier in the direction of travel: for an arc that of its circle, not of its chord.
PointSide pointSegSide(const hxr::CVec2<double>& point, const hxr::CCurve2d* curve,
                       double tolerance = hxr::g_DistEpsilon);
PointSide line2dPointPosition(const hxr::CVec2<double>& point, const hxr::CVec2<double>& start,
                              const hxr::CVec2<double>& end);

// Holes are outside.
hxr::ValuePosition pointPolyPosition(const hxr::CVec2<double>& point, const hxr::CPolygon* polygon,
                                     double tolerance = hxr::g_DistEpsilon);
hxr::ValuePosition pointBoxPosition(const hxr::CVec2<double>& point, const hxr::CBox2<double>& box);

// Borders and tolerance included; never true for the empty box.
bool isPointInBox(const hxr::CVec2<double>& point, const hxr::CBox2<double>& box,
                  double tolerance = hxr::g_DistEpsilon);

// A negative tolerance means g_DistEpsilon.
hxr::EnCurvePolygonPosition linePolyPosition(const hxr::CCurve2d* curve, const hxr::CPolygon* polygon,
                                             double tolerance = -1.0);

} // namespace tqv

// Finds the decisive bar of a side: true when the bar's distance to the curve, less its radius, beats
// `bestScore`, which then takes it. Callers start with 2147483647.0.
bool checkPtPos(const hxr::CVec2<double>& point, double diameter, const hxr::CCurve2d* curve,
                double& bestScore);

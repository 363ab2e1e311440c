// How two curves meet, and where a point falls on a curve. Internal to the geometry libraries: the kernel's
// own checks and the plane algorithms are built on this one piece of code.
//
// MeetCurves takes each curve between its ends or as its carrier. A bounded curve may stop short of the
// meeting place by `reach`, measured along the curve; the point returned is the crossing of the carriers.
// Everything else is judged by g_DistEpsilon: an end on the other curve always meets it, tangents touch in
// one point, and parallel lines apart never meet, however large the reach.
#pragma once

#include "Geometry/CCurve2d.h"

#include <array>

namespace hxr {

struct CurveMeeting
{
    enum Kind {
        Apart = 0,
        OnePoint = 1,
        TwoPoints = 2,
        Overlap = 3, // a common stretch
        Same = 4     // the same curve, in any direction
    };
    Kind kind = Apart;
    std::array<CVec2<double>, 2> points; // as many as the kind says, along the first curve from its start

    int PointCount() const { return kind == OnePoint ? 1 : kind == TwoPoints ? 2 : 0; }
};

CurveMeeting MeetCurves(const CCurve2d& first, Extent firstExtent, const CCurve2d& second,
                        Extent secondExtent, double reach = g_DistEpsilon);

// Lines in the same or opposite direction, arcs around one centre. A line of length 0 is parallel to every line.
bool AreParallel(const CCurve2d& first, const CCurve2d& second, double parallelTolerance = g_ParallelEpsilon,
                 double distanceTolerance = g_DistEpsilon);

// Length from the start to the point's foot on the carrier: negative before the start, above Length() beyond
// the end. On an arc the nearer way round decides, on a full circle the result is below its length.
// The circle's centre has its foot in the middle of the arc.
double FootParameter(const CCurve2d& curve, const CVec2<double>& point);

// The nearest point of the curve.
CVec2<double> NearestPoint(const CCurve2d& curve, const CVec2<double>& point, Extent extent);

} // namespace hxr

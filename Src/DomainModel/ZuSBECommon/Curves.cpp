/*
 * Gives directions, lengths and snapping points of single lines and arcs. Directions at the ends
 * of an arc come from its radius turned by a right angle, those of a line from the difference of
 * its ends, and the angle is taken from the end direction. The remaining functions let the plane
 * algorithms do the work and add what these leave open: null curves, arcs that cannot be built and
 * rounding at the far side of a circle.
 */
#include "DomainModel/ZuSBECommon/Curves.h"

#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "Geometry/CLine2d.h"
#include "PlaneAlgorithms/CurveDistance.h"
#include "PlaneAlgorithms/CurveLength.h"
#include "PlaneAlgorithms/CurveRelation.h"
#include "PlaneAlgorithms/Position.h"
#include "PlaneAlgorithms/XOMAlgorithm.h"

#include <cmath>
#include <numbers>

hxr::CVec2<double>& perpendicularVector(hxr::CVec2<double>& vector, bool clockwise)
{
    return vector = clockwise ? vector.TurnedRight() : vector.TurnedLeft();
}

namespace ZuSBECommon {

namespace {

// The tangent in the direction of travel, as long as the radius. With the centre at the origin,
// the point (5, 0) gives (0, 5) on a counter-clockwise arc and (0, -5) on a clockwise one.
hxr::CVec2<double> directionAt(const hxr::CVec2<double>& point, const hxr::CArc2d& arc)
{
    hxr::CVec2<double> radius = point - arc.CenterPt();
    return perpendicularVector(radius, arc.ClockSign() < 0);
}

} // namespace

hxr::CVec2<double> startVector(const hxr::CCurve2d* curve)
{
    if (missing(curve, "pCv为空"))
        return {};
    const hxr::CArc2d* arc = hxr::AsArc(*curve);
    // The tangent runs into the arc at its start, so the sign is reversed to point away from it. A
    // line from (0, 0) to (10, 0) gives (-10, 0).
    return arc ? -directionAt(arc->StartPoint(), *arc) : curve->StartPoint() - curve->EndPoint();
}

hxr::CVec2<double> endVector(const hxr::CCurve2d* curve)
{
    if (!curve)
        return {};
    const hxr::CArc2d* arc = hxr::AsArc(*curve);
    return arc ? directionAt(arc->EndPoint(), *arc) : curve->EndPoint() - curve->StartPoint();
}

double angle(const hxr::CCurve2d* curve)
{
    const hxr::CVec2<double> direction = endVector(curve);
    const double angle = std::atan2(direction.y, direction.x);
    // atan2 can give -π or π for a line to the left, depending on the sign of a tiny y. Both
    // become π, so that equal directions have equal angles.
    return angle <= kFinestTolerance - std::numbers::pi ? std::numbers::pi : angle;
}

double extLengthAtPoint(const hxr::CCurve2d* curve, const hxr::CVec2<double>& point)
{
    const double length = tqv::lengthAtPoint(curve, point);
    const hxr::CArc2d* arc = curve ? hxr::AsArc(*curve) : nullptr;
    if (!arc || length >= 0)
        return length;

    // The place opposite the arc's middle is as far either way round: rounding must not decide its sign.
    const double circle = 2 * std::numbers::pi * arc->Radius();
    // On a circle of length 100, an arc of length 40 has its opposite place at -30 or 70. Within
    // the tolerance the answer is 70.
    return isDoubleEqual(length, (arc->Length() - circle) / 2, hxr::g_DistEpsilon) ? length + circle : length;
}

hxr::CCurve2d* createArcLine(const hxr::CVec2<double>& start, const hxr::CVec2<double>& end, double radius,
                             hxr::CArc2d::ArcType type)
{
    if (XOMAlgorithm::isValidArc(start, end, radius, type))
        return new hxr::CArc2d(start, end, radius, type);
    return new hxr::CLine2d(start, end);
}

bool isEqualCurve(const hxr::CCurve2d* curve1, const hxr::CCurve2d* curve2, bool ignoreDirection,
                  double tolerance)
{
    if (missing(curve1, "pCv1为空") || missing(curve2, "pCv2为空"))
        return false;
    return tqv::isEqualCurve(curve1, curve2, ignoreDirection, tolerance);
}

hxr::CVec2<double> calcAlignBarCmdPoint(const hxr::CVec2<double>& anchor, const hxr::CVec2<double>& target,
                                        const hxr::CRefPtr<hxr::CCurve2d>& curve)
{
    if (missing(curve, "pLine为空"))
        return {};
    // With the curve along the x axis and the anchor at (0, 5), the foot is (0, 0) and the turned
    // vector (-5, 0). The target (30, 12) then goes to (30, 5). An anchor on the curve has no such
    // vector, hence the cases below.
    if (tqv::pointCurvePosition(anchor, curve.get(), hxr::Extent::Carrier) == hxr::PointOffCurve) {
        const hxr::CVec2<double> foot = tqv::closestPointTo(anchor, curve.get(), hxr::Extent::Carrier);
        const hxr::CLine2d alongCurve(anchor, anchor + (anchor - foot).TurnedLeft());
        return tqv::closestPointTo(target, &alongCurve, hxr::Extent::Carrier);
    }
    if (curve->Type() == hxr::CCurve2d::StraightLine)
        return tqv::closestPointTo(target, curve.get(), hxr::Extent::Carrier);
    // For an anchor at (0, 0), the target (30, 12) gives (30, 0) and the target (30, -12) gives
    // (0, -12).
    const bool isTargetAbove = compareWithTolerance(target.y, anchor.y, hxr::g_DistEpsilon) > 0;
    return isTargetAbove ? hxr::CVec2<double>(target.x, anchor.y) : hxr::CVec2<double>(anchor.x, target.y);
}

} // namespace ZuSBECommon

/*
 * Measures from a point to a curve or to the edges of a polygon. The curve functions rest on the
 * kernel's nearest point, and the signed distance adds the side on which the point lies. Both
 * polygon functions share one search over the loops, so the point and the distance they report
 * belong to the same edge.
 */
#include "PlaneAlgorithms/CurveDistance.h"

#include "Geometry/CurveCrossing.h"
#include "PlaneAlgorithms/HasGeometry.h"

#include <limits>

namespace tqv {

namespace {

constexpr double kNothingIsNear = std::numeric_limits<double>::max();

struct NearestPlace
{
    hxr::CVec2<double> point;
    double distance = kNothingIsNear;
};

NearestPlace nearestPlace(const hxr::CVec2<double>& point, const hxr::CPolygon* polygon)
{
    // With a null polygon or no usable edge, this start value is the result: the point itself at
    // the largest double.
    NearestPlace nearest{point};
    for (int loop = 0; polygon && loop < polygon->LoopCount(); ++loop) {
        for (int index = 0; index < polygon->CoedgeCount(loop); ++index) {
            const hxr::CCurve2d* edge = polygon->GetCurve(index, loop);
            if (!hasGeometry(edge))
                continue;
            const hxr::CVec2<double> place = hxr::NearestPoint(*edge, point, hxr::Extent::Bounded);
            const double distance = point.DistanceTo(place);
            // Strictly less, so the first of several equally near edges wins.
            if (distance < nearest.distance)
                nearest = {place, distance};
        }
    }
    return nearest;
}

bool isLeftOf(const hxr::CVec2<double>& point, const hxr::CCurve2d& curve)
{
    if (const hxr::CArc2d* arc = hxr::AsArc(curve)) {
        // The inside is on the left of a counter-clockwise arc and on the right of a clockwise
        // one. For radius 2 and a point 1 from the centre, the signed distance is 1 or -1
        // accordingly.
        const bool isInCircle = point.DistanceTo(arc->CenterPt()) < arc->Radius();
        return isInCircle == (arc->ClockSign() > 0);
    }
    return curve.FirstDerivative(0.0).Cross(point - curve.StartPoint()) >= 0.0;
}

} // namespace

double distanceToCurve(const hxr::CVec2<double>& point, const hxr::CCurve2d* curve, hxr::Extent extent)
{
    if (!hasGeometry(curve))
        return kNothingIsNear;
    return point.DistanceTo(hxr::NearestPoint(*curve, point, extent));
}

double signedDistanceToCurve(const hxr::CVec2<double>& point, const hxr::CCurve2d* curve, hxr::Extent extent)
{
    if (!hasGeometry(curve))
        return 0.0;
    // The extent affects only the size; the sign is taken from the carrier even for a bounded
    // curve.
    const double distance = distanceToCurve(point, curve, extent);
    return isLeftOf(point, *curve) ? distance : -distance;
}

hxr::CVec2<double> closestPointTo(const hxr::CVec2<double>& point, const hxr::CCurve2d* curve,
                                  hxr::Extent extent)
{
    return hasGeometry(curve) ? hxr::NearestPoint(*curve, point, extent) : point;
}

hxr::CVec2<double> closestPointTo(const hxr::CVec2<double>& point, const hxr::CPolygon* polygon)
{
    return nearestPlace(point, polygon).point;
}

double minDistance(const hxr::CVec2<double>& point, const hxr::CPolygon* polygon)
{
    return nearestPlace(point, polygon).distance;
}

} // namespace tqv

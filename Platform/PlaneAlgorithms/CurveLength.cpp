/*
 * Converts between points and lengths along a curve, cuts pieces out of curves and sorts points
 * along them. Lengths serve directly as curve parameters, so a result of lengthAtPoint can go into
 * pointAtLength or subSeg. Most of this rests on the kernel's foot parameter, which is not limited
 * to the curve; callers that need a place between the ends ask for the bounded extent.
 */
#include "PlaneAlgorithms/CurveLength.h"

#include "Geometry/CurveCrossing.h"
#include "PlaneAlgorithms/HasGeometry.h"
#include "PlaneAlgorithms/Transform.h"

#include <algorithm>
#include <cmath>
#include <limits>

namespace tqv {

double lengthAtPoint(const hxr::CCurve2d* curve, const hxr::CVec2<double>& point, hxr::Extent extent)
{
    if (!hasGeometry(curve))
        return 0.0;
    const double length = hxr::FootParameter(*curve, point);
    return extent == hxr::Extent::Carrier ? length : std::clamp(length, 0.0, curve->Length());
}

double lengthAtPoint(const hxr::CVec2<double>& point, const hxr::CVec2<double>& start,
                     const hxr::CVec2<double>& centre, double radius, hxr::CArc2d::ArcType type)
{
    // Written as a negation so that a radius that is not a number is refused as well.
    if (!(radius > 0.0))
        return 0.0;
    const bool isClockwise = type == hxr::CArc2d::CwMinor || type == hxr::CArc2d::CwMajor;
    const hxr::CVec2<double> from = start - centre;
    const hxr::CVec2<double> to = point - centre;
    // The signed turn from start to point, counter-clockwise positive. With radius 1, start at
    // angle 0 and the point at 270 degrees it is -π/2, which becomes 3π/2 for a counter-clockwise
    // type and π/2 for a clockwise one.
    const double turn = std::atan2(from.Cross(to), from.Dot(to));
    return radius * normalAngle_0_2PI(isClockwise ? -turn : turn, hxr::CArc2d::AngleNoise);
}

hxr::CVec2<double> pointAtLength(const hxr::CCurve2d* curve, double length)
{
    return curve ? curve->GetPoint(length) : hxr::CVec2<double>();
}

double getNearestT(const hxr::CCurve2d* curve, const hxr::CVec2<double>& point)
{
    return lengthAtPoint(curve, point, hxr::Extent::Bounded);
}

hxr::CCurve2d* subSeg(const hxr::CCurve2d* curve, double from, double to)
{
    if (!hasGeometry(curve))
        return nullptr;
    const double length = curve->Length();
    from = std::max(from, 0.0);
    to = std::min(to, length);
    // Also refuses limits that are not numbers, since they pass through max and min unchanged.
    if (!(to - from > hxr::g_DistEpsilon))
        return nullptr;

    // The end is cut first: parameters count from the start, so moving the start would shift the
    // place that `to` means. An end that needs no cut is left untouched.
    hxr::CCurve2d* piece = curve->Clone();
    if (to < length)
        piece->SetEndT(to);
    if (from > 0.0)
        piece->SetStartT(from);
    return piece;
}

void sortPoint(const hxr::CCurve2d* curve, std::vector<hxr::CVec2<double>>& points)
{
    if (!hasGeometry(curve))
        return;
    struct Place
    {
        double length;
        hxr::CVec2<double> point;
    };
    std::vector<Place> places;
    places.reserve(points.size());
    for (const hxr::CVec2<double>& point : points) {
        const double length = hxr::FootParameter(*curve, point);
        // A point without a place goes last: comparing "not a number" would break the sorting.
        places.push_back({std::isnan(length) ? std::numeric_limits<double>::infinity() : length, point});
    }
    // Stable, so points with the same foot keep their incoming order, as do those without a place.
    std::ranges::stable_sort(places, {}, &Place::length);
    std::ranges::transform(places, points.begin(), &Place::point);
}

hxr::CVec2<double> middlePoint(const hxr::CVec2<double>& first, const hxr::CVec2<double>& second)
{
    // Halving before adding keeps the sum of two huge coordinates from overflowing.
    return 0.5 * first + 0.5 * second;
}

} // namespace tqv

bool pointAtLength(hxr::CVec2<double>& out, const hxr::CCurve2d* curve, double length)
{
    if (!curve || curve->Length() == 0.0)
        return false;
    out = curve->GetPoint(length);
    return true;
}

hxr::CVec2<double> middlePoint(const hxr::CCurve2d* curve)
{
    return curve ? curve->GetPoint(0.5 * curve->Length()) : hxr::CVec2<double>();
}

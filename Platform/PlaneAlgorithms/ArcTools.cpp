#include "PlaneAlgorithms/ArcTools.h"

#include "Geometry/CLine2d.h"
#include "Geometry/Tolerances.h"

#include <cmath>

hxr::CArc2d::ArcType tqv::getArcType(double bulge)
{
    constexpr double halfCircle = 1.0 + 1e-9; // every hook of 180 degrees is one, whatever the rounding
    if (bulge < 0.0)
        return bulge < -halfCircle ? hxr::CArc2d::CwMajor : hxr::CArc2d::CwMinor;
    return bulge > halfCircle ? hxr::CArc2d::CcwMajor : hxr::CArc2d::CcwMinor;
}

hxr::CCurve2d* calcThreePtArc(const hxr::CVec2<double>& start, const hxr::CVec2<double>& middle,
                              const hxr::CVec2<double>& end)
{
    if (start.IsEqualTo(end, hxr::g_DistEpsilon))
        return nullptr;
    const hxr::CVec2<double> chord = end - start;
    const hxr::CVec2<double> toMiddle = middle - start;
    const double area = toMiddle.Cross(chord); // twice the triangle, positive for a counter-clockwise arc

    // The point at equal distances from all three, seen from the start.
    const hxr::CVec2<double> toCentre = toMiddle.TurnedLeft() * (chord.SquaredLength() / (2.0 * area)) -
                                        chord.TurnedLeft() * (toMiddle.SquaredLength() / (2.0 * area));
    if (!(std::abs(area) > hxr::g_DistEpsilon * chord.Length()) || !std::isfinite(toCentre.Length()))
        return new hxr::CLine2d(start, end);
    return new hxr::CArc2d(start + toCentre, start, end, area > 0.0 ? 1 : -1);
}

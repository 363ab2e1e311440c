/*
 * Turns the host's outline curves into new kernel curves that the caller has to own.
 */
#include "Modeling/Profile.h"

#include "Geometry/CArc2d.h"
#include "Geometry/CLine2d.h"

#include <cmath>

namespace pelk {

namespace {

hxr::CVec2<double> toKernel(const Vector2d& vector)
{
    return {vector.GetX(), vector.GetY()};
}

hxr::CArc2d* arcOfBulge(const hxr::CVec2<double>& start, const hxr::CVec2<double>& end, double bulge)
{
    using Arc = hxr::CArc2d;
    // From chord c and bulge b the radius is c(1 + b²) / (4|b|): chord 2 with bulge 1 gives 1, a
    // half circle; with bulge 0.5 it gives 1.25. A bulge of 0 would divide by zero.
    const double radius = start.DistanceTo(end) * (1 + bulge * bulge) / (4 * std::abs(bulge));
    const bool isMajor = std::abs(bulge) > 1;
    return new Arc(start, end, radius,
                   bulge > 0 ? (isMajor ? Arc::CcwMajor : Arc::CcwMinor)
                             : (isMajor ? Arc::CwMajor : Arc::CwMinor));
}

} // namespace

hxr::CCurve2d* HxrCurveTranslator::GetCurve2d(const Curve& curve)
{
    if (curve.kind == Curve::Other)
        return nullptr;
    if (curve.kind == Curve::Arc && curve.fullCircle)
        return new hxr::CArc2d(toKernel(curve.centre), curve.radius, 0, 2 * M_PI);
    // An arc without bulge is straight and falls through to the line below.
    if (curve.kind == Curve::Arc && curve.bulge != 0)
        return arcOfBulge(toKernel(curve.start), toKernel(curve.end), curve.bulge);
    return new hxr::CLine2d(toKernel(curve.start), toKernel(curve.end));
}

} // namespace pelk

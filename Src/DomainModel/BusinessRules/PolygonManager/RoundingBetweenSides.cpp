#include "DomainModel/BusinessRules/PolygonManager/RoundingBetweenSides.h"

#include "DomainModel/BusinessRules/PolygonManager/GuideLines.h"
#include "DomainModel/BusinessRules/PolygonManager/GuidePoints.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "DomainModel/ZuSBEGeoCommon/CutCorner.h"
#include "DomainModel/ZuSBEGeoCommon/InsideOfOutline.h"
#include "Geometry/CArc2d.h"

#include <cmath>

namespace {

using Vector = hxr::CVec2<double>;

struct Side // beside a rounding
{
    const hxr::CCurve2d& edge;
    Vector normal; // outwards
    double reach;  // from the centre of the rounding to the guide line

    bool goesOnSmoothly() const
    {
        const Vector way = (edge.EndPoint() - edge.StartPoint()).Normalized();
        return !hxr::AsArc(edge) && std::abs(way.Dot(normal)) < hxr::g_ParallelEpsilon;
    }
    // Where the arc would begin beyond the middle, it could cross the next one.
    bool hasLengthFor(const Vector& shift) const { return std::abs(normal.Cross(shift)) < edge.Length() / 2; }
};

} // namespace

hxr::CRefPtr<hxr::CCurve2d> arcBetweenSides(const GuideObjects& guides, int edge)
{
    const hxr::CPolygon& outline = *guides.outline;
    const hxr::CArc2d* rounding = hxr::AsArc(*outline.GetCurve(edge));
    if (!rounding || rounding->ClockSign() != inwardSign(outline) || !cutsCorner(outline, edge))
        return {};

    const double own = rounding->Radius() - coverOf(guides, edge);
    const auto sideAt = [&](int side, const Vector& corner) {
        return Side{*outline.GetCurve(side), (corner - rounding->CenterPt()).Normalized(),
                    rounding->Radius() - coverOf(guides, side)};
    };
    const auto neighbours = neighboursOf(guides, edge);
    const Side before = sideAt(neighbours.first, rounding->StartPoint());
    const Side after = sideAt(neighbours.second, rounding->EndPoint());
    const bool isEven = isDoubleEqual(before.reach, own, kLengthTolerance) &&
                        isDoubleEqual(after.reach, own, kLengthTolerance);
    if (isEven || !before.goesOnSmoothly() || !after.goesOnSmoothly())
        return {};

    // An arc of this radius touches the line at the rounding's own cover with its middle, which stands aside of the
    // middle of the rounding where the sides differ. A wider one stays inside.
    const double cosine = before.normal.Dot(after.normal);
    const double cosineOfHalf = std::sqrt((1 + cosine) / 2);
    const double aside = (before.reach - after.reach) / 2 / std::sqrt((1 - cosine) / 2);
    const double along = std::sqrt(std::max(0.0, own * own - aside * aside));
    const double touchingRadius =
        ((before.reach + after.reach) / 2 - cosineOfHalf * along) / (1 - cosineOfHalf);
    const double radius = std::max(own, touchingRadius);
    const double toBefore = before.reach - radius, toAfter = after.reach - radius;
    const Vector shift =
        (before.normal * (toBefore - toAfter * cosine) + after.normal * (toAfter - toBefore * cosine)) /
        (1 - cosine * cosine);
    if (!before.hasLengthFor(shift) || !after.hasLengthFor(shift))
        return {};
    const Vector centre = rounding->CenterPt() + shift;
    return hxr::CRefPtr<hxr::CCurve2d>(new hxr::CArc2d(
        centre, centre + before.normal * radius, centre + after.normal * radius, rounding->ClockSign()));
}

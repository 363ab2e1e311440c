#include "DomainModel/BusinessRules/PolygonManager/TightCorner.h"

#include "DomainModel/BusinessRules/PolygonManager/Covers.h"
#include "DomainModel/BusinessRules/PolygonManager/GuidePoints.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "DomainModel/ZuSBEGeoCommon/CutCorner.h"
#include "DomainModel/ZuSBEGeoCommon/InsideOfOutline.h"
#include "Geometry/CArc2d.h"

#include <algorithm>

namespace {

using Point = hxr::CVec2<double>;

constexpr double kRoomForOneBar = 25; // from end to end of the guide line: two bars need more

// A straight side that runs smoothly into the arc
struct Side
{
    Point normal;     // from the arc's centre to the side
    double guideLine; // how far from the centre it passes
};

std::optional<Side> sideAt(const GuideObjects& guides, int edge, const Point& joint, const hxr::CArc2d& arc)
{
    const hxr::CCurve2d& side = *guides.outline->GetCurve(edge);
    const Point normal = (joint - arc.CenterPt()) / arc.Radius();
    const Point along = (side.EndPoint() - side.StartPoint()).Normalized();
    if (hxr::AsArc(side) || std::abs(along.Dot(normal)) > kLengthTolerance)
        return std::nullopt;
    return Side{normal, arc.Radius() - coverOf(guides.covers, edge)};
}

} // namespace

std::optional<TightCorner> tightCornerAt(const GuideObjects& guides, int edge)
{
    const hxr::CArc2d* arc = hxr::AsArc(*guides.outline->GetCurve(edge));
    if (!arc || arc->ClockSign() != inwardSign(*guides.outline) || !cutsCorner(*guides.outline, edge))
        return std::nullopt;
    const auto [edgeBefore, edgeAfter] = neighboursOf(guides, edge);
    const std::optional<Side> before = sideAt(guides, edgeBefore, arc->StartPoint(), *arc);
    const std::optional<Side> after = sideAt(guides, edgeAfter, arc->EndPoint(), *arc);
    const double reach = arc->Radius() - coverOf(guides.covers, edge); // of bars, from the centre
    if (!before || !after || reach * before->normal.DistanceTo(after->normal) >= kRoomForOneBar)
        return std::nullopt;

    const double turn = before->normal.Cross(after->normal);
    Point toCrossing =
        (after->normal.TurnedRight() * before->guideLine - before->normal.TurnedRight() * after->guideLine) /
        turn;
    for (const Point& normal : {before->normal, after->normal}) // only what leads towards the arc
        toCrossing -= normal * std::min(0.0, toCrossing.Dot(normal));
    const double excess = toCrossing.Length() - std::max(reach, 0.0);
    if (excess <= hxr::g_DistEpsilon)
        return TightCorner();
    const Point deeper = toCrossing * (excess / toCrossing.Length());
    return TightCorner{std::max(0.0, deeper.Dot(before->normal)), std::max(0.0, deeper.Dot(after->normal))};
}

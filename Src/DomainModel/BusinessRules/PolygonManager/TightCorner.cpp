#include "DomainModel/BusinessRules/PolygonManager/TightCorner.h"

#include "DomainModel/BusinessRules/PolygonManager/Covers.h"
#include "DomainModel/BusinessRules/PolygonManager/GuidePoints.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "DomainModel/ZuSBEGeoCommon/InsideOfOutline.h"
#include "Geometry/CArc2d.h"

#include <algorithm>

namespace {

using Point = hxr::CVec2<double>;

struct Side // a straight one
{
    Side(const GuideObjects& guides, int edge)
    {
        const hxr::CCurve2d& line = *guides.outline->GetCurve(edge);
        normal =
            (line.EndPoint() - line.StartPoint()).Normalized().TurnedRight() * inwardSign(*guides.outline);
        guideLine = normal.Dot(line.StartPoint()) - coverOf(guides.covers, edge);
    }

    Point normal;     // outwards
    double guideLine; // how far out it passes the origin
};

struct Corner // of the guide lines of the sides
{
    Corner(const Side& before, const Side& after)
        : normals{before.normal, after.normal}, place((after.normal.TurnedRight() * before.guideLine -
                                                       before.normal.TurnedRight() * after.guideLine) /
                                                      before.normal.Cross(after.normal))
    {
    }

    Point normals[2];
    Point place;
};

// How far the corner lies in the cover of what cuts it; nothing where the guide line of that is longer.
std::optional<Point> excessAtChamfer(const Corner& corner, const Side& chamfer, double longest)
{
    const double excess = chamfer.normal.Dot(corner.place) - chamfer.guideLine;
    double length = 0; // of the chamfer's guide line
    for (const Point& normal : corner.normals)
        length += excess * normal.Dot(chamfer.normal) / std::abs(normal.Cross(chamfer.normal));
    if (length >= longest)
        return std::nullopt;
    return chamfer.normal * std::max(0.0, excess);
}

std::optional<Point> excessAtRounding(const Corner& corner, const hxr::CArc2d& arc, double cover,
                                      double longest)
{
    const double reach = arc.Radius() - cover; // of bars, from the centre
    if (reach * corner.normals[0].DistanceTo(corner.normals[1]) >= longest)
        return std::nullopt;
    Point toCorner = corner.place - arc.CenterPt();
    for (const Point& normal : corner.normals) // only what leads towards the arc
        toCorner -= normal * std::min(0.0, toCorner.Dot(normal));
    return toCorner.Normalized() * std::max(0.0, toCorner.Length() - std::max(0.0, reach));
}

bool runsOnSmoothly(const hxr::CArc2d& arc, const Corner& corner)
{
    return (arc.StartPoint() - arc.CenterPt()).Normalized().IsEqualTo(corner.normals[0], kLengthTolerance) &&
           (arc.EndPoint() - arc.CenterPt()).Normalized().IsEqualTo(corner.normals[1], kLengthTolerance);
}

std::optional<Point> excessAt(const GuideObjects& guides, int edge, const Corner& corner)
{
    const double longest =
        guides.tightCornerLengths.empty() ? kRoomForOneBar : guides.tightCornerLengths[edge];
    const hxr::CArc2d* arc = hxr::AsArc(*guides.outline->GetCurve(edge));
    if (!arc)
        return excessAtChamfer(corner, Side(guides, edge), longest);
    return runsOnSmoothly(*arc, corner)
               ? excessAtRounding(corner, *arc, coverOf(guides.covers, edge), longest)
               : std::nullopt;
}

} // namespace

std::optional<TightCorner> tightCornerAt(const GuideObjects& guides, int edge)
{
    const hxr::CPolygon& outline = *guides.outline;
    const auto [edgeBefore, edgeAfter] = neighboursOf(guides, edge);
    if (!cutsCorner(outline, edge) || hxr::AsArc(*outline.GetCurve(edgeBefore)) ||
        hxr::AsArc(*outline.GetCurve(edgeAfter)))
        return std::nullopt;
    const Side before(guides, edgeBefore), after(guides, edgeAfter);
    if (before.normal.Cross(after.normal) * inwardSign(outline) <= 0) // a hollow corner
        return std::nullopt;

    const Corner corner(before, after);
    const std::optional<Point> excess = excessAt(guides, edge, corner);
    if (!excess)
        return std::nullopt;
    return TightCorner{std::max(0.0, excess->Dot(before.normal)), std::max(0.0, excess->Dot(after.normal))};
}

std::vector<double> tightCornerLengths(const hxr::CPolygon& outline, const QStringList& formulasOfBars)
{
    const int edges = outline.CoedgeCount();
    std::vector<int> bars(edges);
    double shortestWithTwoBars = std::numeric_limits<double>::max();
    for (const QString& formula : formulasOfBars) {
        if (!isGuidePointFormula(formula))
            continue;
        for (const int edge : guideLinesOf(formula)) {
            if (edge < edges && cutsCorner(outline, edge) && ++bars[edge] == 2)
                shortestWithTwoBars = std::min(shortestWithTwoBars, outline.GetCurve(edge)->Length());
        }
    }
    std::vector<double> lengths;
    for (const hxr::CCurve2d* edge : outline.GetCurves())
        lengths.push_back(edge->Length() > shortestWithTwoBars - hxr::g_DistEpsilon ? 0 : kRoomForOneBar);
    return lengths;
}

/*
 * Converts between polygons and the edge loops of a profile, and gives a member's family a new
 * profile. In storeOutline the category decides the turning, outlineLoops turns a copy and splits
 * it into edges, makeProfile numbers them by loop, and the family takes the result. makePolygon
 * goes the opposite way, from edge loops to a polygon.
 */
#include "Rebar/OutlineProfile.h"

#include "Geometry/CArc2d.h"
#include "Geometry/CCoedgeList.h"
#include "Modeling/IDocument.h"

namespace {

pelk::Vector2d toVector(const CVector2d& point)
{
    return {point.x, point.y};
}

OutlineLoop toEdges(const hxr::CLoop& loop, Turning turning)
{
    // Needs a loop with at least one curve; outlineLoops skips empty ones before calling.
    const auto* arc = dynamic_cast<const hxr::CArc2d*>(loop.GetCurve(0));
    if (arc && loop.IsCircle())
        return makeCircleLoop(toVector(arc->CenterPt()), arc->Radius(), turning);

    OutlineLoop edges;
    for (int i = 0; i < loop.CoedgeCount(); ++i) {
        const hxr::CCurve2d* curve = loop.GetCurve(i);
        const auto* arcEdge = dynamic_cast<const hxr::CArc2d*>(curve);
        edges.push_back(makeEdge(toVector(curve->StartPoint()), toVector(curve->EndPoint()),
                                 arcEdge ? arcEdge->GetBulge() : 0));
    }
    return edges;
}

} // namespace

Turning outlineTurning(EnElmentType elementType)
{
    return elementType == Elment_RF ? Turning::Clockwise : Turning::CounterClockwise;
}

pelk::Curve makeEdge(const pelk::Vector2d& start, const pelk::Vector2d& end, double bulge)
{
    pelk::Curve edge;
    // The bulge alone decides the kind, so exactly 0 makes a straight line.
    edge.kind = bulge == 0 ? pelk::Curve::Line : pelk::Curve::Arc;
    edge.start = start;
    edge.end = end;
    edge.bulge = bulge;
    return edge;
}

pelk::Curve makeCircle(const pelk::Vector2d& centre, double radius)
{
    pelk::Curve circle;
    circle.kind = pelk::Curve::Arc;
    circle.fullCircle = true;
    circle.centre = centre;
    circle.radius = radius;
    // Start and end coincide at the rightmost point: centre (5,0) with radius 2 gives (7,0). Only
    // fullCircle tells this from an arc without length.
    circle.start = circle.end = {centre.GetX() + radius, centre.GetY()};
    return circle;
}

// A full circle has no sense of its own in a profile; clockwise it is stored as two half circles.
OutlineLoop makeCircleLoop(const pelk::Vector2d& centre, double radius, Turning turning)
{
    if (turning == Turning::CounterClockwise)
        return {makeCircle(centre, radius)};
    const pelk::Vector2d right(centre.GetX() + radius, centre.GetY());
    const pelk::Vector2d left(centre.GetX() - radius, centre.GetY());
    // A bulge of -1 is a clockwise half circle. For centre (5,0) and radius 2 the edges run from
    // (7,0) to (3,0) and back to (7,0).
    return {makeEdge(right, left, -1), makeEdge(left, right, -1)};
}

std::vector<OutlineLoop> outlineLoops(const hxr::CPolygon& outline, Turning turning)
{
    std::vector<OutlineLoop> loops;
    // Reverse changes a loop in place, so the work is done on a copy and the caller's outline
    // keeps its sense.
    const hxr::CRefPtr<hxr::CPolygon> turned(outline.Clone());
    for (int i = 0; i < turned->LoopCount(); ++i) {
        hxr::CLoop* loop = turned->GetLoop(i);
        if (loop->CoedgeCount() == 0)
            continue;
        // The enumerators equal the clock signs: for CounterClockwise, 1, a loop with sign -1 is
        // reversed. Every loop gets the same sense, inner ones too.
        if (loop->ClockSign() == -static_cast<int>(turning))
            loop->Reverse();
        loops.push_back(toEdges(*loop, turning));
    }
    return loops;
}

hxr::CRefPtr<hxr::CPolygon> makePolygon(const std::vector<OutlineLoop>& loops)
{
    hxr::CRefPtr<hxr::CPolygon> polygon(new hxr::CPolygon);
    for (const OutlineLoop& edges : loops) {
        // An empty entry still adds a loop, so loop indices in the polygon match those of the
        // input.
        hxr::CLoop* loop = polygon->GetLoop(polygon->AddLoop());
        for (const pelk::Curve& edge : edges)
            loop->AddCurve(pelk::HxrCurveTranslator::GetCurve2d(edge));
    }
    return polygon;
}

std::vector<pelk::ModelLine> makeProfile(const std::vector<OutlineLoop>& loops)
{
    std::vector<pelk::ModelLine> profile;
    // The loop's index goes with each edge, since the flat list would otherwise lose where one
    // loop ends and the next begins.
    for (std::size_t i = 0; i < loops.size(); ++i)
        for (const pelk::Curve& edge : loops[i])
            profile.push_back({edge, static_cast<int>(i)});
    return profile;
}

bool storeOutline(const pelk::IElement& member, const hxr::CPolygon& outline)
{
    const auto* instance = dynamic_cast<const pelk::IInstanceType*>(&member);
    const pelk::IFamily* shape = instance ? instance->GetFamily() : nullptr;
    const pelk::IDocument* document = member.GetDocument();
    // The instance gives its family only as const, so the one to be changed is fetched from the
    // document by its id.
    auto* family = shape && document
                       ? dynamic_cast<pelk::Family*>(document->GetElement(shape->GetElementId()))
                       : nullptr;
    std::vector<pelk::ModelLine> profile =
        makeProfile(outlineLoops(outline, outlineTurning(member.GetCategory())));
    // Both conditions are tested before SetProfile, so an outline without edges never wipes an
    // existing profile.
    if (!family || profile.empty())
        return false;
    family->SetProfile(std::move(profile));
    return true;
}

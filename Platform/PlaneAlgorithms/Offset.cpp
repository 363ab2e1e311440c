#include "PlaneAlgorithms/Offset.h"

#include "Geometry/CLine2d.h"
#include "Geometry/CurveCrossing.h"
#include "Geometry/LoopArea.h"
#include "PlaneAlgorithms/CurveDistance.h"
#include "PlaneAlgorithms/CurveRelation.h"
#include "PlaneAlgorithms/HasGeometry.h"
#include "PlaneAlgorithms/WoundRegion.h"

#include <algorithm>
#include <cmath>
#include <tuple>

namespace tqv {

namespace {

using Point = hxr::CVec2<double>;

// A loop of the polygon, turned so that the area lies on its left.
struct SourceLoop
{
    CurvePath edges;
    bool isHole = false;
    bool isReversed = false;
};

bool isHole(const hxr::CPolygon& polygon, int index, const Point& placeOnLoop)
{
    bool isInside = false;
    for (int other = 0; other < polygon.LoopCount(); ++other)
        isInside ^= other != index && hxr::Encloses(*polygon.GetLoop(other), placeOnLoop);
    return isInside;
}

SourceLoop sourceLoop(const hxr::CPolygon& polygon, int index)
{
    SourceLoop loop;
    for (int edge = 0; edge < polygon.CoedgeCount(index); ++edge) {
        const hxr::CCurve2d& curve = *polygon.GetCurve(edge, index);
        const double length = curve.Length();
        if (length > hxr::g_DistEpsilon && std::isfinite(length))
            loop.edges.push_back({hxr::CRefPtr<hxr::CCurve2d>(curve.Clone()), {index, edge}});
    }
    if (loop.edges.empty())
        return loop;

    const hxr::CCurve2d& first = *loop.edges.front().curve;
    loop.isHole = isHole(polygon, index, first.GetPoint(0.5 * first.Length()));
    loop.isReversed = polygon.GetLoop(index)->ClockSign() == (loop.isHole ? 1 : -1);
    if (loop.isReversed) {
        std::ranges::reverse(loop.edges);
        for (PathCurve& edge : loop.edges)
            edge.curve->Reverse();
    }
    return loop;
}

bool areNeighbours(const EdgeName& first, const EdgeName& second, const hxr::CPolygon& polygon)
{
    if (!first.isEdge() || first.loop != second.loop)
        return false;
    const int steps = std::abs(first.index - second.index);
    return steps == 1 || steps == polygon.CoedgeCount(first.loop) - 1;
}

// Whether the second goes on where the first ends, along the same line or circle.
bool runsOn(const Stretch& first, const Stretch& second)
{
    constexpr double distance = 2.0 * hxr::g_DistEpsilon;
    constexpr double anyAngle = 1.0; // the distance decides: rounding tilts short edges
    const Point in = first.curve->FirstDerivative(hxr::FootParameter(*first.curve, first.end));
    const Point out = second.curve->FirstDerivative(hxr::FootParameter(*second.curve, second.start));
    return first.curve->Type() == second.curve->Type() && in.Dot(out) > 0.0 &&
           isCollineation(first.curve, second.curve, distance, anyAngle);
}

// Puts together the parts of one edge, and edges that have come to run on because all between them is gone.
// Neighbours in the polygon stay apart: edges are known by their order.
void joinStretches(Outline& outline, const hxr::CPolygon& polygon)
{
    for (std::size_t index = 0; index < outline.size() && outline.size() > 1;) {
        const std::size_t next = (index + 1) % outline.size();
        Stretch& first = outline[index];
        const Stretch& second = outline[next];
        const bool areOneEdge = first.curve == second.curve ||
                                (!areNeighbours(first.edge, second.edge, polygon) && runsOn(first, second));
        if (!areOneEdge) {
            ++index;
            continue;
        }
        if (!first.edge.isEdge() || (second.edge.isEdge() && second.edge < first.edge)) {
            first.curve = second.curve;
            first.edge = second.edge;
        }
        first.end = second.end;
        outline.erase(outline.begin() + next);
        index -= next < index;
    }
}

// The loop that an outline has come from; the outer one where a hole has broken through.
int ownerOf(const Outline& outline, const std::vector<SourceLoop>& loops)
{
    int owner = -1;
    for (const Stretch& stretch : outline) {
        const int loop = stretch.edge.loop;
        if (stretch.edge.isEdge() &&
            (owner < 0 || std::pair(loops[loop].isHole, loop) < std::pair(loops[owner].isHole, owner)))
            owner = loop;
    }
    return owner;
}

// Lets the outline start with the first edge of its loop that is left, or end with it when it is still to be
// reversed. An edge that a hole has broken in two starts with its earlier part.
void putInOrder(Outline& outline, int loop, bool isReversed)
{
    const auto place = [=](const Stretch& stretch) {
        const double along = hxr::FootParameter(*stretch.curve, stretch.start);
        return std::tuple(stretch.edge.loop != loop, stretch.edge.index, isReversed ? -along : along);
    };
    const auto first = std::ranges::min_element(outline, {}, place);
    std::ranges::rotate(outline, isReversed ? first + 1 : first);
}

// Where two neighbouring edges meet: at the crossing of their carriers, if there is one.
Point jointOf(const Stretch& first, const Stretch& second)
{
    constexpr double reach = 10.0 * hxr::g_DistEpsilon;
    const Point place = 0.5 * first.end + 0.5 * second.start;
    const hxr::CurveMeeting meeting =
        hxr::MeetCurves(*first.curve, hxr::Extent::Carrier, *second.curve, hxr::Extent::Carrier);
    for (int index = 0; index < meeting.PointCount(); ++index) {
        if (place.IsEqualTo(meeting.points[index], reach))
            return meeting.points[index];
    }
    return place;
}

hxr::CCurve2d* edgeBetween(const Point& start, const Point& end, const hxr::CCurve2d& carrier)
{
    const hxr::CArc2d* arc = hxr::AsArc(carrier);
    if (!arc)
        return new hxr::CLine2d(start, end);
    hxr::CArc2d* edge = arc->Clone();
    edge->Set(arc->CenterPt(), start, end, arc->ClockSign());
    return edge;
}

hxr::CRefPtr<hxr::CLoop> loopFrom(const Outline& outline)
{
    hxr::CRefPtr<hxr::CLoop> loop(new hxr::CLoop);
    const hxr::CArc2d* circle = outline.size() == 1 ? hxr::AsArc(*outline.front().curve) : nullptr;
    if (circle) {
        const double from = circle->StartAngle();
        const int sense = circle->ClockSign();
        loop->AddCurve(new hxr::CArc2d(circle->CenterPt(), circle->Radius(), from,
                                       from + sense * hxr::CArc2d::FullTurn, sense));
        return loop;
    }
    Point start = jointOf(outline.back(), outline.front());
    for (std::size_t index = 0; index < outline.size(); ++index) {
        const Point end = jointOf(outline[index], outline[(index + 1) % outline.size()]);
        loop->AddCurve(edgeBetween(start, end, *outline[index].curve));
        start = end;
    }
    return loop;
}

// What is left of one loop of the polygon.
struct Remainder
{
    hxr::CRefPtr<hxr::CLoop> loop;
    double area = 0.0; // negative for a hole
};

bool isLeftAlone(const Remainder& hole, const std::vector<Remainder>& remainders)
{
    const Point place = hole.loop->GetCurve(0)->StartPoint();
    return std::ranges::none_of(remainders, [&](const Remainder& other) {
        return other.area > 0.0 && hxr::Encloses(*other.loop, place);
    });
}

// From the places of the first curve that can be the nearest to a second one that it does not meet: its ends, and
// the one that faces the centre of an arc.
double reachFrom(const hxr::CCurve2d& first, const hxr::CCurve2d& second)
{
    const auto distance = [&](const Point& place) {
        return distanceToCurve(place, &second, hxr::Extent::Bounded);
    };
    const double fromEnds = std::min(distance(first.StartPoint()), distance(first.EndPoint()));
    const hxr::CArc2d* arc = hxr::AsArc(second);
    return arc ? std::min(fromEnds, distance(closestPointTo(arc->CenterPt(), &first, hxr::Extent::Bounded)))
               : fromEnds;
}

double gapBetween(const hxr::CCurve2d& first, const hxr::CCurve2d& second)
{
    const bool areApart = hxr::MeetCurves(first, hxr::Extent::Bounded, second, hxr::Extent::Bounded).kind ==
                          hxr::CurveMeeting::Apart;
    return areApart ? std::min(reachFrom(first, second), reachFrom(second, first)) : 0.0;
}

// A straight edge across the gap between two arcs cuts the corner, and can come much nearer than the distance.
bool keepsDistance(const hxr::CPolygon& offset, const std::vector<SourceLoop>& loops, double distance)
{
    constexpr double rounding = 10.0 * hxr::g_DistEpsilon;
    const auto isTooNear = [&](const hxr::CCurve2d* curve) {
        return std::ranges::any_of(loops, [&](const SourceLoop& loop) {
            return std::ranges::any_of(loop.edges, [&](const PathCurve& edge) {
                return gapBetween(*curve, *edge.curve) < std::abs(distance) - rounding;
            });
        });
    };
    for (int loop = 0; loop < offset.LoopCount(); ++loop) {
        if (std::ranges::any_of(offset.GetCurves(loop), isTooNear))
            return false;
    }
    return true;
}

} // namespace

hxr::CCurve2d* offSetCurve(const hxr::CCurve2d* curve, double distance)
{
    if (!hasGeometry(curve))
        return nullptr;
    hxr::CCurve2d* offset = curve->Clone();
    if (offset->Offset(distance))
        return offset;
    offset->Free();
    return nullptr;
}

hxr::CPolygon* offsetPolygon(const hxr::CPolygon* polygon, double distance)
{
    if (!polygon || polygon->Box().IsEmpty() || !std::isfinite(distance))
        return nullptr;
    if (distance == 0.0)
        return polygon->Clone(); // bit for bit

    std::vector<SourceLoop> loops;
    CurvePath paths;
    for (int index = 0; index < polygon->LoopCount(); ++index) {
        loops.push_back(sourceLoop(*polygon, index));
        const CurvePath path = offsetPath(loops.back().edges, distance);
        paths.insert(paths.end(), path.begin(), path.end());
    }

    const auto isMeasurable = [](const PathCurve& path) { return std::isfinite(path.curve->Length()); };
    if (!std::ranges::all_of(paths, isMeasurable))
        return nullptr; // the offset lies beyond all numbers

    std::vector<Remainder> remainders(loops.size()); // the largest outline that each loop has left
    for (Outline& outline : outlinesOfWoundRegion(paths)) {
        joinStretches(outline, *polygon);
        const int owner = ownerOf(outline, loops);
        if (owner < 0)
            continue;
        putInOrder(outline, owner, loops[owner].isReversed);
        const hxr::CRefPtr<hxr::CLoop> loop = loopFrom(outline);
        const double area = hxr::SignedArea(*loop);
        if (std::abs(area) > std::abs(remainders[owner].area))
            remainders[owner] = {loop, area};
    }

    auto* result = new hxr::CPolygon;
    for (std::size_t index = 0; index < loops.size(); ++index) {
        const Remainder& remainder = remainders[index];
        if (!remainder.loop || (remainder.area < 0.0 && isLeftAlone(remainder, remainders)))
            continue;
        result->AddLoop(remainder.loop.get());
        if (loops[index].isReversed)
            result->GetLoop(result->LoopCount() - 1)->Reverse();
    }
    if (result->LoopCount() == 0 || !keepsDistance(*result, loops, distance)) {
        result->Free();
        return nullptr;
    }
    return result;
}

} // namespace tqv

/*
 * Finds where curves meet by sending every query through one guarded call to MeetCurves; the
 * queries differ in which curve counts as its whole carrier. For two curves the points and the
 * kind of that meeting are handed on. The polygon query instead walks the edges of all loops and
 * passes what it finds through a filter that drops repeated places. Nothing is remembered from one
 * call to the next.
 */
#include "PlaneAlgorithms/Intersection.h"

#include "Geometry/CLine2d.h"
#include "Geometry/CurveCrossing.h"
#include "PlaneAlgorithms/HasGeometry.h"

#include <algorithm>

namespace tqv {

namespace {

using hxr::Extent;

// Kinds are converted by a plain cast further down, so renumbering one of these values in either
// enum has to stop the build.
static_assert(int(IntersectOnePoint) == hxr::CurveMeeting::OnePoint &&
              int(IntersectTwoPoints) == hxr::CurveMeeting::TwoPoints &&
              int(IntersectOverlap) == hxr::CurveMeeting::Overlap &&
              int(IntersectSame) == hxr::CurveMeeting::Same);

hxr::CurveMeeting meet(const hxr::CCurve2d* first, Extent firstExtent, const hxr::CCurve2d* second,
                       Extent secondExtent, double tolerance)
{
    // Both pointers are dereferenced below, so null must end here; an arc of radius 0 gets the
    // same default meeting.
    if (!hasGeometry(first) || !hasGeometry(second))
        return {};
    return hxr::MeetCurves(*first, firstExtent, *second, secondExtent, tolerance);
}

TQVIntersectType listPoints(const hxr::CurveMeeting& meeting, std::vector<hxr::CVec2<double>>& points)
{
    points.assign(meeting.points.begin(), meeting.points.begin() + meeting.PointCount());
    return TQVIntersectType(meeting.kind);
}

// Lists each place once. A curve that runs through a corner may cross its two edges further apart than the
// distance tolerance: both crossings are the corner.
class PlaceList
{
public:
    // Keeps references only: the curve and the vector must outlive this object.
    PlaceList(const hxr::CCurve2d& curve, std::vector<hxr::CVec2<double>>& points)
        : m_curve(curve), m_points(points)
    {
        m_points.clear();
    }

    void add(const hxr::CVec2<double>& point, const hxr::CCurve2d& edge)
    {
        const hxr::CVec2<double> place = cornerOrPoint(point, edge);
        const auto isSamePlace = [&](const hxr::CVec2<double>& other) {
            return other.IsEqualTo(place, hxr::g_DistEpsilon);
        };
        if (std::ranges::any_of(m_places, isSamePlace))
            return;
        // The two lists differ on purpose: repeats are recognised by the corner, while the caller
        // receives the crossing as it was computed. The first crossing found at a corner is the
        // one that stays.
        m_places.push_back(place);
        m_points.push_back(point);
    }

private:
    // The end of the edge, when the curve runs along the edge from there to the point.
    hxr::CVec2<double> cornerOrPoint(const hxr::CVec2<double>& point, const hxr::CCurve2d& edge) const
    {
        const double place = hxr::FootParameter(edge, point);
        // Picks the nearer end: on an edge of length 10, place 3 gives the start, 5 or 7 the end.
        const double end = place < 0.5 * edge.Length() ? edge.StartT() : edge.EndT();
        const hxr::CVec2<double> corner = edge.GetPoint(end);
        // The corner alone is not proof enough, as a circle may pass through it and cross the same
        // edge again further on. The midpoint tells them apart: for a chord of 6 in a circle of
        // radius 5 it lies 1 off the circle, so the second crossing remains a place of its own.
        return isMet(corner) && isMet(edge.GetPoint(0.5 * end + 0.5 * place)) ? corner : point;
    }
    bool isMet(const hxr::CVec2<double>& place) const
    {
        // Measured against the carrier, because the polygon query continues the curve past its
        // ends.
        return place.IsEqualTo(hxr::NearestPoint(m_curve, place, Extent::Carrier), hxr::g_DistEpsilon);
    }

    const hxr::CCurve2d& m_curve;
    std::vector<hxr::CVec2<double>>& m_points;
    std::vector<hxr::CVec2<double>> m_places;
};

} // namespace

TQVIntersectType intersect(const hxr::CCurve2d* first, const hxr::CCurve2d* second,
                           std::vector<hxr::CVec2<double>>& points, double tolerance)
{
    return listPoints(meet(first, Extent::Bounded, second, Extent::Bounded, tolerance), points);
}

TQVIntersectType intersect(const hxr::CCurve2d* first, const hxr::CCurve2d* second, double tolerance)
{
    return TQVIntersectType(meet(first, Extent::Bounded, second, Extent::Bounded, tolerance).kind);
}

TQVIntersectType extIntersect(const hxr::CCurve2d* first, const hxr::CCurve2d* second,
                              std::vector<hxr::CVec2<double>>& points, double tolerance)
{
    return listPoints(meet(first, Extent::Carrier, second, Extent::Carrier, tolerance), points);
}

TQVIntersectType firstExtIntersect(const hxr::CCurve2d* first, const hxr::CCurve2d* second,
                                   std::vector<hxr::CVec2<double>>& points, double tolerance)
{
    return listPoints(meet(first, Extent::Carrier, second, Extent::Bounded, tolerance), points);
}

TQVIntersectType intersect(const hxr::CVec2<double>& from, const hxr::CVec2<double>& to,
                           const hxr::CArc2d* arc, hxr::CVec2<double>& firstPoint,
                           hxr::CVec2<double>& secondPoint, double tolerance)
{
    const hxr::CLine2d line(from, to);
    // The line goes first, so with two points firstPoint is the one met earlier on the way from
    // `from` to `to`.
    const hxr::CurveMeeting meeting = meet(&line, Extent::Bounded, arc, Extent::Bounded, tolerance);
    if (meeting.PointCount() > 0)
        firstPoint = meeting.points[0];
    if (meeting.PointCount() > 1)
        secondPoint = meeting.points[1];
    return TQVIntersectType(meeting.kind);
}

int extIntersect(const hxr::CCurve2d* curve, const hxr::CPolygon* polygon,
                 std::vector<hxr::CVec2<double>>& points, double tolerance)
{
    // Emptied ahead of the check, so that the early return of 0 leaves no old points behind.
    points.clear();
    if (!hasGeometry(curve) || !polygon)
        return 0;

    // One list for all loops: a place where two loops touch is also found only once.
    PlaceList places(*curve, points);
    for (int loop = 0; loop < polygon->LoopCount(); ++loop) {
        for (int index = 0; index < polygon->CoedgeCount(loop); ++index) {
            const hxr::CCurve2d* edge = polygon->GetCurve(index, loop);
            // The edge must be the first argument, since points are ordered along the first curve;
            // swapped, they would follow the curve instead of the edge.
            const hxr::CurveMeeting meeting = meet(edge, Extent::Bounded, curve, Extent::Carrier, tolerance);
            for (int point = 0; point < meeting.PointCount(); ++point)
                places.add(meeting.points[point], *edge);
            // These kinds bring no points of their own, so the ends of the edge stand for the
            // common stretch. An end already listed through a neighbouring edge is dropped by the
            // filter.
            if (meeting.kind == hxr::CurveMeeting::Overlap || meeting.kind == hxr::CurveMeeting::Same) {
                places.add(edge->StartPoint(), *edge);
                places.add(edge->EndPoint(), *edge);
            }
        }
    }
    return int(points.size());
}

} // namespace tqv

/*
 * Finds where points and curves lie by measuring distances against a tolerance. A point is tested
 * against a polygon's boundary first and then by counting the loops round it. A curve is cut at
 * the places where it meets the polygon, and sample points between the cuts go through that same
 * point test; their answers together give the curve's position. Boxes grown by the tolerance sort
 * out distant cases before the costlier geometry. The bar search at the end keeps its state in the
 * caller's score, which carries over from call to call.
 */
#include "PlaneAlgorithms/Position.h"

#include "Geometry/CLine2d.h"
#include "Geometry/CurveCrossing.h"
#include "Geometry/LoopArea.h"
#include "PlaneAlgorithms/CurveDistance.h"
#include "PlaneAlgorithms/HasGeometry.h"

#include <algorithm>
#include <vector>

namespace tqv {

namespace {

hxr::CBox2<double> grown(const hxr::CBox2<double>& box, double margin)
{
    const hxr::CVec2<double> corner(margin, margin);
    return {box.minPt - corner, box.maxPt + corner};
}

bool contains(const hxr::CBox2<double>& box, const hxr::CVec2<double>& point)
{
    return point.x >= box.minPt.x && point.x <= box.maxPt.x && point.y >= box.minPt.y &&
           point.y <= box.maxPt.y;
}

bool isOnCurve(const hxr::CVec2<double>& point, const hxr::CCurve2d* curve, double tolerance)
{
    // The order matters: hasGeometry must hold before the box is read, and the box spares distant
    // points the distance. Without the margin it would refuse points that are just beside the
    // curve but within tolerance.
    return hasGeometry(curve) && contains(grown(curve->Box(), tolerance), point) &&
           distanceToCurve(point, curve, hxr::Extent::Bounded) <= tolerance;
}

// Lengths along the curve where it meets the outline.
std::vector<double> meetingPlaces(const hxr::CCurve2d& curve, const hxr::CPolygon& polygon)
{
    // Unsorted, and a place may occur twice, as when the curve passes through a corner that two
    // edges share.
    std::vector<double> places;
    const auto add = [&](const hxr::CVec2<double>& point) {
        // Clamped because a meeting within tolerance can have its foot slightly beyond an end of
        // the curve.
        places.push_back(std::clamp(hxr::FootParameter(curve, point), 0.0, curve.Length()));
    };
    const hxr::CBox2<double> reach = grown(curve.Box(), hxr::g_DistEpsilon);
    for (int loop = 0; loop < polygon.LoopCount(); ++loop) {
        for (int index = 0; index < polygon.CoedgeCount(loop); ++index) {
            const hxr::CCurve2d* edge = polygon.GetCurve(index, loop);
            if (!hasGeometry(edge) || !reach.Overlaps(edge->Box()))
                continue;
            const hxr::CurveMeeting meeting =
                hxr::MeetCurves(curve, hxr::Extent::Bounded, *edge, hxr::Extent::Bounded);
            for (int point = 0; point < meeting.PointCount(); ++point)
                add(meeting.points[point]);
            // A shared stretch begins or ends where one of the curves does, so the edge's ends
            // become cuts. For a line of length 10 and an edge covering 4 to 20 along it, they
            // give 4 and, clamped, 10.
            if (meeting.kind == hxr::CurveMeeting::Overlap || meeting.kind == hxr::CurveMeeting::Same) {
                add(edge->StartPoint());
                add(edge->EndPoint());
            }
        }
    }
    return places;
}

} // namespace

hxr::EnPtCurvePosition pointCurvePosition(const hxr::CVec2<double>& point, const hxr::CCurve2d* curve,
                                          hxr::Extent extent, double tolerance)
{
    if (!hasGeometry(curve))
        return hxr::PointOffCurve;
    const double toStart = point.DistanceTo(curve->StartPoint());
    const double toEnd = point.DistanceTo(curve->EndPoint());
    // The ends come before the test for lying on the curve, so PointOnCurve means farther than the
    // tolerance from both.
    if (std::min(toStart, toEnd) <= tolerance)
        return toStart <= toEnd ? hxr::PointAtStart : hxr::PointAtEnd;
    // The box filter suits the bounded curve alone: its carrier also runs outside the box.
    const bool isOn = extent == hxr::Extent::Bounded ? isOnCurve(point, curve, tolerance)
                                                     : distanceToCurve(point, curve, extent) <= tolerance;
    return isOn ? hxr::PointOnCurve : hxr::PointOffCurve;
}

hxr::EnPtCurvePosition pointLinePosition(const hxr::CVec2<double>& point, const hxr::CVec2<double>& start,
                                         const hxr::CVec2<double>& end)
{
    const hxr::CLine2d line(start, end);
    return pointCurvePosition(point, &line);
}

PointSide pointSegSide(const hxr::CVec2<double>& point, const hxr::CCurve2d* curve, double tolerance)
{
    if (!curve || curve->Length() == 0.0)
        return SideOn; // without a direction there are no sides
    // Positive on the left of the direction of travel, so reversing the curve swaps the sides.
    const double distance = signedDistanceToCurve(point, curve);
    if (std::abs(distance) <= tolerance)
        return SideOn;
    return distance > 0.0 ? SideLeft : SideRight;
}

PointSide line2dPointPosition(const hxr::CVec2<double>& point, const hxr::CVec2<double>& start,
                              const hxr::CVec2<double>& end)
{
    const hxr::CLine2d line(start, end);
    return pointSegSide(point, &line);
}

hxr::ValuePosition pointPolyPosition(const hxr::CVec2<double>& point, const hxr::CPolygon* polygon,
                                     double tolerance)
{
    bool isInside = false;
    for (int loop = 0; polygon && loop < polygon->LoopCount(); ++loop) {
        for (int index = 0; index < polygon->CoedgeCount(loop); ++index) {
            // The boundary of any loop settles the answer, holes included, whatever the count so
            // far.
            if (isOnCurve(point, polygon->GetCurve(index, loop), tolerance))
                return hxr::ValueOnBoundary;
        }
        // Each enclosing loop flips the answer: a point in a hole is enclosed twice and is
        // outside, one on an island in that hole three times and is inside. The direction of the
        // loops plays no part.
        isInside ^= hxr::Encloses(*polygon->GetLoop(loop), point);
    }
    return isInside ? hxr::ValueInside : hxr::ValueOutside;
}

hxr::ValuePosition pointBoxPosition(const hxr::CVec2<double>& point, const hxr::CBox2<double>& box)
{
    if (!isPointInBox(point, box))
        return hxr::ValueOutside;
    // Distance to the nearest border: in a box from (0,0) to (10,4), the point (9,2) gives the
    // least of 9, 1, 2 and 2, so 1. It is negative for a point just outside but within tolerance,
    // which therefore counts as on the boundary.
    const double toBorder = std::min({point.x - box.minPt.x, box.maxPt.x - point.x, //
                                      point.y - box.minPt.y, box.maxPt.y - point.y});
    return toBorder > hxr::g_DistEpsilon ? hxr::ValueInside : hxr::ValueOnBoundary;
}

bool isPointInBox(const hxr::CVec2<double>& point, const hxr::CBox2<double>& box, double tolerance)
{
    // The empty box is refused before it is grown.
    return !box.IsEmpty() && contains(grown(box, tolerance), point);
}

hxr::EnCurvePolygonPosition linePolyPosition(const hxr::CCurve2d* curve, const hxr::CPolygon* polygon,
                                             double tolerance)
{
    const hxr::CBox2<double> box = polygon ? polygon->Box() : hxr::CBox2<double>();
    if (!hasGeometry(curve) || box.IsEmpty())
        return hxr::CurveUndecided;
    if (tolerance < 0.0)
        tolerance = hxr::g_DistEpsilon;
    if (!grown(curve->Box(), tolerance).Overlaps(box))
        return hxr::CurveOutside;

    // Between two meeting places the curve keeps to one side: one point off the boundary tells which.
    std::vector<double> places = meetingPlaces(*curve, *polygon);
    bool isInside = false;
    bool isOutside = false;
    // Set before the ends are added, since those are no meeting places.
    bool isTouching = !places.empty();
    // With both ends in the list, a curve that meets nothing still has one span to look at.
    places.insert(places.end(), {0.0, curve->Length()});
    std::ranges::sort(places);

    const auto look = [&](double length) { // false on the boundary
        const hxr::ValuePosition position = pointPolyPosition(curve->GetPoint(length), polygon, tolerance);
        isInside |= position == hxr::ValueInside;
        isOutside |= position == hxr::ValueOutside;
        isTouching |= position == hxr::ValueOnBoundary;
        return position != hxr::ValueOnBoundary;
    };
    // The ends are looked at on their own, so that a curve too short for any span still gets an
    // answer.
    look(0.0);
    look(curve->Length());
    for (std::size_t next = 1; next < places.size(); ++next) {
        const double from = places[next - 1];
        const double span = places[next] - from;
        // Passes over repeated cuts and spans too short to hold a point clear of the boundary.
        if (span <= tolerance)
            continue;
        // The middle may itself lie within tolerance of the boundary, so two more places are
        // tried: for a span from 2 to 6 these are 4, then 3, then 5. The first one off the
        // boundary decides.
        for (const double share : {0.5, 0.25, 0.75}) {
            if (look(from + share * span))
                break;
        }
    }

    if (isInside && isOutside)
        return hxr::CurvePartlyInside;
    if (isOutside)
        return isTouching ? hxr::CurveOutsideTouching : hxr::CurveOutside;
    // Also reached when no point was found on either side: a curve that runs along the boundary
    // throughout is CurveInsideTouching.
    return isTouching ? hxr::CurveInsideTouching : hxr::CurveInside;
}

} // namespace tqv

bool checkPtPos(const hxr::CVec2<double>& point, double diameter, const hxr::CCurve2d* curve,
                double& bestScore)
{
    if (!tqv::hasGeometry(curve))
        return false;
    const double score = tqv::distanceToCurve(point, curve, hxr::Extent::Bounded) - 0.5 * diameter;
    // A bar must win by more than the tolerance, so of nearly equal bars the first stays. At
    // distance 50 and diameter 20 the score is 40. When the answer is false, bestScore is left
    // alone.
    if (!(score < bestScore - hxr::g_DistEpsilon))
        return false;
    bestScore = score;
    return true;
}

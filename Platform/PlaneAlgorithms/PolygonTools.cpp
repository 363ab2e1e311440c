/*
 * Builds rectangles and checks, cleans or thins out the loops of a polygon. Checks go through a
 * table that pairs a flag bit with a test, and the first wanted test that fails ends the run. The
 * functions that change a polygon edit its loops by index, going backwards where they delete or
 * insert edges so that the indices still to come stay valid. Questions of position, such as
 * whether a corner lies on a side or two loops cross, go to Position.h. A null polygon fails the
 * checks and is passed over by the changes.
 */
#include "PlaneAlgorithms/PolygonTools.h"

#include "Geometry/CArc2d.h"
#include "Geometry/CLine2d.h"
#include "Geometry/LoopArea.h"
#include "PlaneAlgorithms/CurveLength.h"
#include "PlaneAlgorithms/Position.h"

#include <algorithm>
#include <cmath>

namespace {

using Point = hxr::CVec2<double>;

bool isEmptyEdge(const hxr::CCurve2d& edge)
{
    return edge.Length() <= hxr::g_DistEpsilon;
}

// Whether two neighbouring edges are one straight side with a needless corner in it.
bool isOneSide(const hxr::CCurve2d& edge, const hxr::CCurve2d& next)
{
    if (edge.Type() != hxr::CCurve2d::StraightLine || next.Type() != hxr::CCurve2d::StraightLine)
        return false;
    // The side as it would be without the corner. (0,0)-(4,0)-(10,0) passes: both edges run the
    // same way and (4,0) lies between the ends. If the second edge ran back to (3,0), the dot
    // product would be negative. A corner within tolerance of an end counts as PointAtStart or
    // PointAtEnd and is kept.
    const hxr::CLine2d side(edge.StartPoint(), next.EndPoint());
    return edge.FirstDerivative(0.0).Dot(next.FirstDerivative(0.0)) > 0.0 &&
           tqv::pointLinePosition(edge.EndPoint(), side.StartPoint(), side.EndPoint()) == hxr::PointOnCurve;
}

void joinStraightSides(hxr::CLoop& loop)
{
    int index = 0;
    // After a join the index stays, so that the longer side is tried against its next neighbour
    // too. The loop is never brought below two edges.
    while (index < loop.CoedgeCount() && loop.CoedgeCount() > 2) {
        // Wraps round, so a needless corner at the loop's own start goes as well: of four edges,
        // edge 3 is paired with edge 0.
        const int next = (index + 1) % loop.CoedgeCount();
        const hxr::CCurve2d& edge = *loop.GetCurve(index);
        const hxr::CCurve2d& neighbour = *loop.GetCurve(next);
        if (!isOneSide(edge, neighbour)) {
            ++index;
            continue;
        }
        // A new edge in place of a changed one, which others may hold.
        loop.ReplaceCurve(index, new hxr::CLine2d(edge.StartPoint(), neighbour.EndPoint()));
        // Deleted after the replacement: when next has wrapped to 0, deleting moves the other
        // edges down by one, and index would name the wrong edge.
        loop.DeleteCurve(next);
    }
}

bool hasNoEmptyEdge(const hxr::CLoop& loop)
{
    for (int index = 0; index < loop.CoedgeCount(); ++index) {
        if (isEmptyEdge(*loop.GetCurve(index)))
            return false;
    }
    return true;
}

// Loops that only touch, or lie one inside the other, do not cross.
bool isCrossing(const hxr::CLoop& loop, const hxr::CPolygon& other)
{
    // Kept over the whole loop, because a crossing may pass through corners: then one edge lies
    // inside, another outside, and none is partly inside.
    bool isInside = false;
    bool isOutside = false;
    for (int index = 0; index < loop.CoedgeCount(); ++index) {
        const hxr::CCurve2d* edge = loop.GetCurve(index);
        const hxr::EnCurvePolygonPosition position = tqv::linePolyPosition(edge, &other);
        // By its middle: an edge that both loops have in common lies on neither side.
        isInside |= tqv::pointPolyPosition(middlePoint(edge), &other) == hxr::ValueInside;
        isOutside |= position == hxr::CurveOutside || position == hxr::CurveOutsideTouching;
        if (position == hxr::CurvePartlyInside || (isInside && isOutside))
            return true;
    }
    return false;
}

bool doLoopsCross(const hxr::CPolygon& polygon)
{
    for (int first = 0; first + 1 < polygon.LoopCount(); ++first) {
        hxr::CPolygon single;
        // The first loop stands alone in a polygon, so that the other loops cannot turn its inside
        // into a hole.
        single.AddLoop(polygon.GetLoop(first));
        for (int second = first + 1; second < polygon.LoopCount(); ++second) {
            if (isCrossing(*polygon.GetLoop(second), single))
                return true;
        }
    }
    return false;
}

template <class Holds>
bool allLoops(const hxr::CPolygon& polygon, Holds holds)
{
    // True without loops. An empty polygon therefore passes PolygonIsClosed, but fails
    // PolygonHasArea, which negates the answer.
    for (int index = 0; index < polygon.LoopCount(); ++index) {
        if (!holds(*polygon.GetLoop(index)))
            return false;
    }
    return true;
}

struct Check
{
    // One bit, tested against the caller's flags.
    PolygonCheck bit;
    bool (*holds)(const hxr::CPolygon&);
};

// The quick ones first.
constexpr Check kChecks[] = {
    {PolygonHasEdges,
     [](const hxr::CPolygon& polygon) {
         return polygon.LoopCount() > 0 &&
                allLoops(polygon, [](const hxr::CLoop& loop) { return loop.CoedgeCount() > 0; });
     }},
    {PolygonIsClosed,
     [](const hxr::CPolygon& polygon) {
         return allLoops(polygon, [](const hxr::CLoop& loop) { return loop.IsClosed(); });
     }},
    {PolygonHasNoEmptyEdge, [](const hxr::CPolygon& polygon) { return allLoops(polygon, hasNoEmptyEdge); }},
    {PolygonHasArea,
     [](const hxr::CPolygon& polygon) {
         // One loop with a turning sense is enough; the others may have none.
         return !allLoops(polygon, [](const hxr::CLoop& loop) { return loop.ClockSign() == 0; });
     }},
    {PolygonLoopsAreSimple,
     [](const hxr::CPolygon& polygon) {
         return allLoops(polygon, [](const hxr::CLoop& loop) { return !hxr::MeetsItself(loop); });
     }},
    {PolygonLoopsDoNotCross, [](const hxr::CPolygon& polygon) { return !doLoopsCross(polygon); }},
};

} // namespace

hxr::CPolygon* tqv::createRectangle(double width, double height, const Point& centre)
{
    // Written as a negated test so that NaN is refused too. Width 4 and height 2 round (1,1) give
    // the corners (-1,0), (3,0), (3,2) and (-1,2).
    if (!(width > 0.0 && height > 0.0))
        return nullptr;
    const Point right(0.5 * width, 0.0);
    const Point up(0.0, 0.5 * height);
    return new hxr::CPolygon(
        {centre - right - up, centre + right - up, centre + right + up, centre - right + up});
}

void tqv::normalizePolygon(hxr::CPolygon* polygon)
{
    for (int index = 0; polygon && index < polygon->LoopCount(); ++index) {
        hxr::CLoop& loop = *polygon->GetLoop(index);
        // Empty edges go first, so that joining compares edges that have a direction and are true
        // neighbours.
        for (int edge = loop.CoedgeCount() - 1; edge >= 0; --edge) {
            if (isEmptyEdge(*loop.GetCurve(edge)))
                loop.DeleteCurve(edge);
        }
        joinStraightSides(loop);
        // Loops are turned one by one, whatever their role: a hole ends up counter-clockwise too.
        // A loop with sign 0 stays as it is.
        if (loop.ClockSign() < 0)
            loop.Reverse();
    }
}

bool CheckPolyIsLegal(const hxr::CPolygon* polygon, unsigned short flags)
{
    // Bits without an entry in the table are ignored, and flags of 0 accept any polygon but null.
    // The table's order decides which test runs first, so a cheap failure spares the costly
    // crossing tests.
    return polygon && std::ranges::all_of(kChecks, [&](const Check& check) {
               return !(flags & check.bit) || check.holds(*polygon);
           });
}

void DividingACircle(hxr::CPolygon* polygon)
{
    constexpr double halfTurn = 0.5 * hxr::CArc2d::FullTurn;
    for (int index = 0; polygon && index < polygon->LoopCount(); ++index) {
        hxr::CLoop& loop = *polygon->GetLoop(index);
        // Backwards, because the second half is inserted behind the first and moves just those
        // edges that have been dealt with.
        for (int edge = loop.CoedgeCount() - 1; edge >= 0; --edge) {
            const hxr::CArc2d* circle = hxr::AsArc(*loop.GetCurve(edge));
            if (!circle || !circle->IsClosed())
                continue;
            // Read before ReplaceCurve, after which the circle may be gone.
            const Point centre = circle->CenterPt();
            const double radius = circle->Radius();
            const int sense = circle->ClockSign();
            // With sense -1 the halves run from 0 to -π and from -π to -2π, so both keep the
            // circle's direction and join end to start.
            const double opposite = sense * halfTurn;
            loop.ReplaceCurve(edge, new hxr::CArc2d(centre, radius, 0.0, opposite, sense));
            loop.InsertCurve(edge + 1, new hxr::CArc2d(centre, radius, opposite, 2.0 * opposite, sense));
        }
    }
}

void resetPolyToSingleLoop(hxr::CPolygon* polygon)
{
    if (!polygon || polygon->LoopCount() < 2)
        return;
    // Holds a reference, so that the loop outlives Clear.
    hxr::CRefPtr<hxr::CLoop> largest;
    // Below any area, so that even a loop of area 0 is taken and largest is never null below. Of
    // equal areas the first wins.
    double largestArea = -1.0;
    for (int index = 0; index < polygon->LoopCount(); ++index) {
        const double area = std::abs(hxr::SignedArea(*polygon->GetLoop(index)));
        if (area > largestArea) {
            largest.reset(polygon->GetLoop(index));
            largestArea = area;
        }
    }
    polygon->Clear();
    polygon->AddLoop(largest.get());
}

bool checkHasSingleLoop(const hxr::CPolygon* polygon)
{
    return polygon && polygon->LoopCount() == 1;
}

Point GetPolygonTopRightPoint(const hxr::CPolygon* polygon)
{
    const hxr::CBox2<double> box = polygon ? polygon->Box() : hxr::CBox2<double>();
    // A corner of the box need not be a point of the polygon.
    return box.IsEmpty() ? Point() : box.maxPt;
}

/*
 * Measures how far a point lies from a line, an arc or the edges of a polygon, and which point
 * there is nearest. Extent::Bounded stops at the ends of a curve, while Extent::Carrier goes on
 * along the endless line or the full circle. The arc helper takes its angles in units of pi, so 0
 * to 0.5 is a quarter.
 */
#include "PlaneAlgorithms/CurveDistance.h"

#include "Shapes.h"

#include <limits>

namespace {

using hxr::Extent;

TEST(CurveDistance, BetweenTheEndsAndOnTheCarrier)
{
    const CurvePtr edge = line(0, 0, 100, 0);
    const CurvePtr quarter = arc({0, 0}, 100, 0, 0.5);
    const CurvePtr dot = line(5, 5, 5, 5);
    struct Case
    {
        const char* name;
        CurvePtr curve;
        Point point;
        double bounded;
        double carrier;
        Point foot; // on the carrier
    };
    // Behind the arc, the nearest end is (100, 0), at hypot(100, 80), but the full circle passes
    // 20 away at (0, -100). From the centre all points are equally near, and the middle of the arc
    // is expected.
    const Case cases[] = {
        {"beyond the end", edge, {150, 0}, 50, 0, {150, 0}},
        {"beside", edge, {30, -40}, 40, 40, {30, 0}},
        {"arc, inside", quarter, {30, 40}, 50, 50, {60, 80}},
        {"arc, behind", quarter, {0, -80}, std::hypot(100, 80), 20, {0, -100}},
        {"arc, from the centre", quarter, {0, 0}, 100, 100, Point(100, 0).Rotated(0.25 * kPi)},
        {"line of length 0", dot, {5, 15}, 10, 10, {5, 5}},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.name);
        EXPECT_NEAR(tqv::distanceToCurve(c.point, c.curve.get(), Extent::Bounded), c.bounded, kExact);
        EXPECT_NEAR(tqv::distanceToCurve(c.point, c.curve.get(), Extent::Carrier), c.carrier, kExact);
        expectPoint(tqv::closestPointTo(c.point, c.curve.get(), Extent::Carrier), c.foot);
    }
}

TEST(CurveDistance, SignIsPositiveOnTheLeft)
{
    EXPECT_NEAR(tqv::signedDistanceToCurve({50, 10}, line(0, 0, 100, 0).get()), 10, kExact);
    // Past the end the distance is still taken to the carrier: -10, not the 51 to the end point.
    EXPECT_NEAR(tqv::signedDistanceToCurve({150, -10}, line(0, 0, 100, 0).get()), -10, kExact);
    EXPECT_NEAR(tqv::signedDistanceToCurve({60, 0}, arc({0, 0}, 100, 0, 1).get()), 40, kExact);
    // The same point as before, but clockwise the inside of the circle is on the right.
    EXPECT_NEAR(tqv::signedDistanceToCurve({60, 0}, arc({0, 0}, 100, 1, 0, -1).get()), -40, kExact);
}

TEST(CurveDistance, ToAPolygonMeansItsEdges)
{
    const PolygonPtr frame = polygon({{0, 0}, {100, 0}, {100, 100}, {0, 100}});
    addLoop(frame, polygon({{40, 40}, {60, 40}, {60, 60}, {40, 60}}));
    // The inner loop counts as well: its edge at y = 40 is 10 away, the outer one at y = 0 is 30.
    EXPECT_NEAR(tqv::minDistance({50, 30}, frame.get()), 10, kExact);
    expectPoint(tqv::closestPointTo({50, 30}, frame.get()), {50, 40});
    EXPECT_EQ(tqv::closestPointTo({50, 100}, frame.get()), Point(50, 100));
}

TEST(CurveDistance, NothingIsNearNoCurve)
{
    constexpr double farthest = std::numeric_limits<double>::max();
    const hxr::CArc2d withoutGeometry;
    for (const hxr::CCurve2d* curve :
         {static_cast<const hxr::CCurve2d*>(nullptr), static_cast<const hxr::CCurve2d*>(&withoutGeometry)}) {
        EXPECT_EQ(tqv::distanceToCurve({1, 2}, curve, Extent::Bounded), farthest);
        // Zero is also the answer for a point on the curve, so a caller can't tell the two apart
        // by it.
        EXPECT_EQ(tqv::signedDistanceToCurve({1, 2}, curve), 0);
        EXPECT_EQ(tqv::closestPointTo({1, 2}, curve, Extent::Carrier), Point(1, 2));
    }
    EXPECT_EQ(tqv::minDistance({1, 2}, nullptr), farthest);
    EXPECT_EQ(tqv::closestPointTo({1, 2}, static_cast<hxr::CPolygon*>(nullptr)), Point(1, 2));
}

} // namespace

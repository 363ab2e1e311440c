/*
 * Checks moving single curves and whole polygons by a signed distance. A positive distance moves a
 * curve to the left of its direction, but a polygon inwards whichever way its loop runs, so holes
 * grow while the outside shrinks. Null stands for a result of which nothing is left. Simple shapes
 * are compared with corners, edge counts and areas worked out by hand; for random outlines only
 * the rule is checked that no point of the result comes nearer than the distance.
 */
#include "PlaneAlgorithms/Offset.h"

#include "PlaneAlgorithms/CurveDistance.h"
#include "PlaneAlgorithms/PolygonTools.h"
#include "Shapes.h"

#include <random>

namespace {

// The result comes back as a raw pointer that the caller has to own. Wrapping it at once frees it,
// and a null result tests false.
PolygonPtr offset(const PolygonPtr& polygon, double distance)
{
    return PolygonPtr(tqv::offsetPolygon(polygon.get(), distance));
}

CurvePtr offset(const CurvePtr& curve, double distance)
{
    return CurvePtr(tqv::offSetCurve(curve.get(), distance));
}

void expectLegal(const hxr::CPolygon& polygon)
{
    EXPECT_TRUE(CheckPolyIsLegal(&polygon, PolygonIsOutline));
}

TEST(OffSetCurve, GoesToTheLeft)
{
    const CurvePtr edge = offset(line(0, 0, 100, 0), 10);
    expectPoint(edge->StartPoint(), {0, 10});
    expectPoint(edge->EndPoint(), {100, 10});

    struct Case
    {
        const char* name;
        int sense;
        double distance;
        double radius; // 0: nothing is left
    };
    // The left of a counterclockwise arc is its centre side, so the new radius is 100 - sense *
    // distance: 100 - 30 = 70, but 100 + 30 = 130 when clockwise. A radius of 0 already gives
    // null.
    for (const Case& c :
         {Case{"inwards", 1, 30, 70}, Case{"outwards", 1, -30, 130}, Case{"vanishes", 1, 100, 0},
          Case{"clockwise", -1, 30, 130}, Case{"clockwise vanishes", -1, -100, 0}}) {
        SCOPED_TRACE(c.name);
        // Multiplying the end angle by the sense keeps this a quarter circle in both directions.
        const CurvePtr result = offset(arc({3, 4}, 100, 0, 0.5 * c.sense, c.sense), c.distance);
        ASSERT_EQ(bool(result), c.radius > 0);
        if (!result)
            continue;
        EXPECT_NEAR(hxr::AsArc(*result)->Radius(), c.radius, kExact);
        EXPECT_EQ(hxr::AsArc(*result)->CenterPt(), Point(3, 4));
    }
    EXPECT_EQ(tqv::offSetCurve(nullptr, 1), nullptr);
}

TEST(OffSetCurve, BySignedDistanceRunsThroughThePoint)
{
    for (const CurvePtr& curve :
         {line(0, 0, 100, 50), arc({0, 0}, 100, 0, 0.5), arc({0, 0}, 100, 0.5, 0, -1)}) {
        for (const Point& point : {Point(30, 40), Point(200, 10), Point(-50, -20), Point(90, 90)}) {
            // This holds only as long as both functions agree that left is positive, for lines and
            // for arcs of either sense.
            const CurvePtr moved = offset(curve, tqv::signedDistanceToCurve(point, curve.get()));
            ASSERT_TRUE(moved);
            // The distance is taken to the carrier because the moved curve need not reach the
            // point: (-50, -20) is outside the angles of the quarter circles.
            EXPECT_NEAR(tqv::distanceToCurve(point, moved.get(), hxr::Extent::Carrier), 0, kExact);
        }
    }
}

struct OffsetCase
{
    const char* name;
    std::vector<Point> outline;
    double distance;
    std::vector<Point> expected; // empty: nothing is left
};

TEST(OffsetPolygon, StraightOutlines)
{
    const std::vector<Point> lShape = {{0, 0}, {400, 0}, {400, 200}, {200, 200}, {200, 400}, {0, 400}};
    const std::vector<Point> block = {{0, 0}, {400, 0}, {400, 600}, {0, 600}};
    // In "a short edge vanishes" the sides rise 2 for 1, so moving the left one by 20 gives y = 2x
    // - 44.72. It meets its mirror image at x = 50, y = 55.28, below the top edge, which moves to
    // y = 70 and so drops out. In "falls apart" the bridge is 40 wide and loses 30 on each side,
    // leaving 240 x 240 and 440 x 240.
    const OffsetCase cases[] = {
        {"L", lShape, 25, {{25, 25}, {375, 25}, {375, 175}, {175, 175}, {175, 375}, {25, 375}}},
        {"L outwards", lShape, -25, {{-25, -25}, {425, -25}, {425, 225}, {225, 225}, {225, 425}, {-25, 425}}},
        {"block outwards", block, -200, {{-200, -200}, {600, -200}, {600, 800}, {-200, 800}}},
        {"block gone", block, 200, {}},
        {"block long gone", block, 1000, {}},
        {"distance 0", block, 0, block},
        {"a notch closes",
         {{0, 0}, {600, 0}, {600, 400}, {350, 400}, {350, 200}, {250, 200}, {250, 400}, {0, 400}},
         -200,
         {{-200, -200}, {800, -200}, {800, 600}, {-200, 600}}},
        {"a notch closes in which the outline starts",
         {{250, 200}, {250, 400}, {0, 400}, {0, 0}, {600, 0}, {600, 400}, {350, 400}, {350, 200}},
         -200,
         {{800, 600}, {-200, 600}, {-200, -200}, {800, -200}}},
        {"a thin arm disappears",
         {{0, 0}, {400, 0}, {400, 180}, {900, 180}, {900, 220}, {400, 220}, {400, 400}, {0, 400}},
         30,
         {{30, 30}, {370, 30}, {370, 370}, {30, 370}}},
        {"falls apart, the larger piece stays",
         {{0, 0},
          {300, 0},
          {300, 130},
          {500, 130},
          {500, 0},
          {1000, 0},
          {1000, 300},
          {500, 300},
          {500, 170},
          {300, 170},
          {300, 300},
          {0, 300}},
         30,
         {{530, 270}, {530, 30}, {970, 30}, {970, 270}}},
        {"a short edge vanishes",
         {{0, 0}, {100, 0}, {55, 90}, {45, 90}},
         20,
         {{32.360680, 20}, {67.639320, 20}, {50, 55.278640}}},
        {"a corner in the middle of a side stays",
         {{0, 0}, {50, 0}, {100, 0}, {100, 100}, {0, 100}},
         10,
         {{10, 10}, {50, 10}, {90, 10}, {90, 90}, {10, 90}}},
    };
    for (const OffsetCase& c : cases) {
        SCOPED_TRACE(c.name);
        const PolygonPtr result = offset(polygon(c.outline), c.distance);
        ASSERT_EQ(bool(result), !c.expected.empty());
        if (!result)
            continue;
        // The starting corner matters too: when the first edges vanish, the result begins with the
        // first one that survives, as in the case that starts inside the notch.
        expectPoints(corners(*result), c.expected, 1e-6);
        expectLegal(*result);
    }
}

TEST(OffsetPolygon, CirclesKeepTheirCentre)
{
    // These coordinates have no exact binary form, so a centre worked out again from points on the
    // circle could drift.
    const Point centre(0.1, 1.0 / 3.0);
    const PolygonPtr inOnePiece = polygon({arc(centre, 300, 0, 2)});
    const PolygonPtr inHalves = polygon({arc(centre, 300, 0, 1), arc(centre, 300, 1, 2)});
    for (const PolygonPtr& circle : {inOnePiece, inHalves, reversed(inOnePiece), reversed(inHalves)}) {
        const PolygonPtr result = offset(circle, 40);
        ASSERT_TRUE(result);
        EXPECT_TRUE(result->IsCircle());
        // Two halves stay two arcs, and the loop keeps its direction.
        EXPECT_EQ(result->CoedgeCount(), circle->CoedgeCount());
        EXPECT_EQ(result->GetLoop(0)->ClockSign(), circle->GetLoop(0)->ClockSign());
        for (const hxr::CCurve2d* edge : result->GetCurves()) {
            EXPECT_EQ(hxr::AsArc(*edge)->CenterPt(), centre);
            EXPECT_NEAR(hxr::AsArc(*edge)->Radius(), 260, kExact);
        }
        // A distance equal to the radius already leaves nothing.
        EXPECT_FALSE(offset(circle, 300));
        EXPECT_FALSE(offset(circle, 500));
    }
}

TEST(OffsetPolygon, ArcsInOutlines)
{
    // A plate of 400 x 200 whose right end is a half circle, and one with rounded corners.
    const PolygonPtr plate = polygon(
        {line(0, 0, 300, 0), arc({300, 100}, 100, -0.5, 0.5), line(300, 200, 0, 200), line(0, 200, 0, 0)});
    const PolygonPtr rounded =
        polygon({line(20, 0, 380, 0), arc({380, 20}, 20, 1.5, 2), line(400, 20, 400, 180),
                 arc({380, 180}, 20, 0, 0.5), line(380, 200, 20, 200), arc({20, 180}, 20, 0.5, 1),
                 line(0, 180, 0, 20), arc({20, 20}, 20, 1, 1.5)});
    // The arc of a bow meets its chord at an angle.
    const PolygonPtr bow = polygon({line(-80, 60, 80, 60), arc({0, 0}, 100, 0.2048327647, 0.7951672353)});
    // A round bite in the top side.
    const PolygonPtr bitten =
        polygon({line(0, 0, 400, 0), line(400, 0, 400, 300), line(400, 300, 230, 300),
                 arc({200, 300}, 30, 0, -1, -1), line(170, 300, 0, 300), line(0, 300, 0, 0)});

    struct Case
    {
        const char* name;
        PolygonPtr outline;
        double distance;
        int edges;
        double area; // 0: nothing is left
    };
    // The plate inwards by 40 keeps a 260 x 120 rectangle and a half circle of radius 60. Corners
    // of radius 20 shrink to 10 at distance 10 and are gone at 30, which takes the edges from 8 to
    // 4. The bow at 10 is a sector of radius 90 less the triangle under the chord, now at y = 70;
    // at 25 the chord would be at y = 85, beyond the radius of 75.
    const Case cases[] = {
        {"plate", plate, 40, 4, 260 * 120 + 0.5 * kPi * 60 * 60},
        {"plate outwards", plate, -40, 4, 340 * 280 + 0.5 * kPi * 140 * 140},
        {"plate gone with its arc", plate, 100, 0, 0},
        {"rounded corners stay", rounded, 10, 8, 380 * 180 - (4 - kPi) * 100},
        {"rounded corners vanish", rounded, 30, 4, 340 * 140},
        {"bow", bow, 10, 2, 0.5 * 90 * 90 * 2 * std::acos(70.0 / 90) - 70 * std::sqrt(90.0 * 90 - 70 * 70)},
        {"bow gone", bow, 25, 0, 0},
        {"bite filled", bitten, -50, 4, 500 * 400},
    };
    for (const Case& c : cases) {
        // Direction must not change the sign's meaning, so each outline is also offset reversed.
        for (const PolygonPtr& outline : {c.outline, reversed(c.outline)}) {
            SCOPED_TRACE(c.name);
            const PolygonPtr result = offset(outline, c.distance);
            ASSERT_EQ(bool(result), c.edges > 0);
            if (!result)
                continue;
            EXPECT_EQ(result->CoedgeCount(), c.edges);
            EXPECT_NEAR(result->Area(), c.area, 1e-4);
            expectLegal(*result);
        }
    }
}

// Stored points carry three decimals, so nothing is quite tangent: no slivers may come in between.
TEST(OffsetPolygon, RoundedCoordinatesAddNoEdges)
{
    constexpr double angle = 0.6457718;
    // The point is turned first and rounded afterwards; the other way round, the coordinates would
    // not end on three decimals.
    const auto stored = [](const Point& point) {
        const Point turned = point.Rotated(angle);
        return Point(std::round(turned.x * 1000) / 1000, std::round(turned.y * 1000) / 1000);
    };
    const auto side = [&](const Point& from, const Point& to) {
        return CurvePtr(new hxr::CLine2d(stored(from), stored(to)));
    };
    // The arc is built from its rounded ends and a radius of 50, so its centre is slightly off and
    // the sides are no longer exactly tangent to it.
    const auto corner = [&](const Point& from, const Point& to) {
        return CurvePtr(new hxr::CArc2d(stored(from), stored(to), 50, hxr::CArc2d::CcwMinor));
    };
    const PolygonPtr outline =
        polygon({side({0, 0}, {550, 0}), corner({550, 0}, {600, 50}), side({600, 50}, {600, 400}),
                 side({600, 400}, {350, 400}), side({350, 400}, {350, 200}), side({350, 200}, {250, 200}),
                 side({250, 200}, {250, 400}), side({250, 400}, {0, 400}), side({0, 400}, {0, 0})});
    EXPECT_EQ(offset(outline, 25)->CoedgeCount(), 9);
    EXPECT_EQ(offset(outline, -25)->CoedgeCount(), 9);
    // Of the 9 edges the notch loses its 3, and the 2 top edges beside it join into one: 9 - 3 - 1
    // = 5.
    EXPECT_EQ(offset(outline, -200)->CoedgeCount(), 5); // the notch is gone
}

TEST(OffsetPolygon, NeverComesNearerThanTheDistance)
{
    // The fixed seed repeats the same outlines on each run, so the round number printed on failure
    // is enough to find one again.
    std::mt19937 random(1);
    // Yields low plus a multiple of a thousandth of the range; high itself is never reached.
    const auto between = [&random](double low, double high) {
        return low + (high - low) * (random() % 1000) / 1000;
    };
    int answered = 0;
    for (int round = 0; round < 600; ++round) {
        std::vector<Point> points;
        // Corners sit 72 degrees apart around the origin, so they follow each other in angle
        // whatever their distances are.
        for (int corner = 0; corner < 5; ++corner)
            points.push_back(Point(between(100, 500), 0).Rotated(0.4 * kPi * corner));
        const PolygonPtr outline(new hxr::CPolygon);
        outline->AddLoop();
        for (int corner = 0; corner < 5; ++corner) {
            const Point from = points[corner], to = points[(corner + 1) % 5];
            // No circle through both ends has a radius below half their distance, so the factor
            // starts just above 0.5.
            const double radius = from.DistanceTo(to) * between(0.51, 1.5);
            const auto type = random() % 2 ? hxr::CArc2d::CcwMinor : hxr::CArc2d::CwMinor;
            outline->InsertCurve(corner, new hxr::CArc2d(from, to, radius, type));
        }
        const double distance = between(-200, 200);
        // Arcs bulging in or out may cross each other. Such outlines are skipped, as are those of
        // which the offset leaves nothing.
        const PolygonPtr result =
            CheckPolyIsLegal(outline.get(), PolygonIsOutline) ? offset(outline, distance) : nullptr;
        if (!result)
            continue;
        ++answered;
        for (const hxr::CCurve2d* edge : result->GetCurves()) {
            // Samples run from 0 to 95 percent of the edge; its end is the start of the next one.
            for (int step = 0; step < 20; ++step)
                ASSERT_GT(tqv::minDistance(edge->GetPoint(edge->Length() * step / 20), outline.get()),
                          std::abs(distance) - 0.02)
                    << round;
        }
    }
    // Without this the test would also pass if nearly all rounds were skipped.
    EXPECT_GT(answered, 200);
}

TEST(OffsetPolygon, HolesGrow)
{
    const PolygonPtr plate = polygon({{0, 0}, {600, 0}, {600, 400}, {0, 400}});
    const PolygonPtr hole = polygon({{100, 100}, {200, 100}, {200, 200}, {100, 200}});
    for (const PolygonPtr& loop : {hole, reversed(hole)}) {
        // addLoop changes the polygon it is given, and the plate is needed again for the reversed
        // hole.
        const PolygonPtr frame(plate->Clone());
        addLoop(frame, loop);

        // The outside loses 20 on each side, 600 x 400 to 560 x 360, while the hole gains as much,
        // 100 to 140.
        const PolygonPtr inwards = offset(frame, 20);
        ASSERT_TRUE(inwards);
        ASSERT_EQ(inwards->LoopCount(), 2);
        EXPECT_NEAR(inwards->Area(), 560 * 360 - 140 * 140, 1e-6);

        const PolygonPtr outwards = offset(frame, -50); // and shrink to nothing
        ASSERT_TRUE(outwards);
        EXPECT_EQ(outwards->LoopCount(), 1);
        EXPECT_NEAR(outwards->Area(), 700 * 500, 1e-6);

        // The hole grows to 40..260 both ways and the outside shrinks to 60..540 by 60..340. They
        // overlap in 60..260, so a bite of 200 x 200 at the corner replaces the second loop.
        const PolygonPtr broken = offset(frame, 60); // the hole breaks through to the outside
        ASSERT_TRUE(broken);
        ASSERT_EQ(broken->LoopCount(), 1);
        EXPECT_NEAR(broken->Area(), 480 * 280 - 200 * 200, 1e-6);
        expectLegal(*broken);
    }
}

TEST(OffsetPolygon, StartsWhereItsFirstEdgeDoesAlsoWhenAHoleBreaksThatInTwo)
{
    const PolygonPtr breaksRightSide = polygon({{450, 150}, {550, 150}, {550, 250}, {450, 250}});
    const PolygonPtr breaksBottom = polygon({{250, 50}, {350, 50}, {350, 150}, {250, 150}});
    // In the first pair the hole grows to 390..610 by 90..310 and cuts the right side, now at x =
    // 540, into two pieces; in the second it cuts the bottom at y = 60. Either way 4 outer corners
    // and 4 of the bite make 8 edges, and the start must be the piece that holds the first edge's
    // own start, (540, 60).
    for (const auto& [outline, hole] :
         {std::pair(polygon({{600, 0}, {600, 400}, {0, 400}, {0, 0}}), breaksRightSide),
          std::pair(polygon({{600, 0}, {0, 0}, {0, 400}, {600, 400}}), breaksBottom)}) {
        addLoop(outline, hole);
        const PolygonPtr broken = offset(outline, 60);
        ASSERT_TRUE(broken);
        EXPECT_EQ(broken->CoedgeCount(), 8);
        expectPoint(broken->GetCurve(0)->StartPoint(), {540, 60}, 1e-6);
    }
}

TEST(OffsetPolygon, DegenerateOutlinesAreHarmless)
{
    const double huge = std::numeric_limits<double>::max();
    const double none = std::numeric_limits<double>::quiet_NaN();
    EXPECT_EQ(tqv::offsetPolygon(nullptr, 10), nullptr);
    EXPECT_FALSE(offset(PolygonPtr(new hxr::CPolygon), 10));
    // One corner, two corners, coinciding corners, corners in one line, a NaN and sizes at the
    // limit of double: none of them has a usable inside.
    for (const std::vector<Point>& points :
         std::vector<std::vector<Point>>{{{1, 1}},
                                         {{0, 0}, {100, 0}},
                                         {{0, 0}, {0, 0}, {0, 0}},
                                         {{0, 0}, {100, 0}, {200, 0}},
                                         {{0, 0}, {none, 0}, {100, 100}},
                                         {{0, 0}, {huge, 0}, {huge, huge}, {0, huge}}}) {
        // The results are dropped, as the only demand is that each call comes back, also for a
        // huge or NaN distance.
        for (const double distance : {10.0, 1e300, none})
            offset(polygon(points), distance);
    }
    // The doubled (100, 0) and the closing (0, 0) make edges of length 0, which must not leave
    // extra corners behind.
    const PolygonPtr repeated = polygon({{0, 0}, {100, 0}, {100, 0}, {100, 100}, {0, 100}, {0, 0}});
    expectPoints(corners(*offset(repeated, 10)), {{10, 10}, {90, 10}, {90, 90}, {10, 90}});
}

} // namespace

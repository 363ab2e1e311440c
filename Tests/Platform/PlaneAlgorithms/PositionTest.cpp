/*
 * Checks where points and curves lie relative to curves, polygons and boxes, mostly through tables
 * of named cases. The answers are small integer codes whose meaning depends on the function: 2 is
 * "between the ends" for a curve, "on the outline" for a point and a polygon, and "inside without
 * contact" for a curve and a polygon. Many cases sit just within or just beyond the distance
 * tolerance, which lies between 0.0009 and 0.002. Polygon cases are repeated with the outline
 * reversed, since its direction must not matter.
 */
#include "PlaneAlgorithms/Position.h"

#include "Shapes.h"

#include <limits>

namespace {

using hxr::Extent;

TEST(PointCurvePosition, EndsComeFirst)
{
    const CurvePtr edge = line(0, 0, 100, 0);
    const CurvePtr tiny = line(0, 0, 0.0008, 0);
    const CurvePtr circle = arc({0, 0}, 100, 0, 2);
    const CurvePtr half = arc({0, 0}, 100, 0, 1);
    // Codes: 0 at the start, 1 at the end, 2 on the curve between them, 3 off it. The carrier is
    // the unbounded line or the full circle, so the two columns differ only for points that lie on
    // it beyond the ends.
    struct Case
    {
        const char* name;
        CurvePtr curve;
        Point point;
        int bounded;
        int carrier;
    };
    const Case cases[] = {
        {"start", edge, {0, 0}, 0, 0},
        {"a rounding error before the start", edge, {-0.0007, 0.0005}, 0, 0},
        {"end", edge, {100.0009, 0}, 1, 1},
        {"between", edge, {50, 0.0009}, 2, 2},
        {"beside", edge, {50, 0.002}, 3, 3},
        {"outside the ends", edge, {150, 0}, 3, 2},
        {"both ends near", tiny, {0.0007, 0}, 1, 1},
        {"both ends equally near", tiny, {0.0004, 0}, 0, 0},
        {"start of a circle", circle, {100, 0}, 0, 0},
        {"on a circle", circle, {-100, 0}, 2, 2},
        {"end of an arc", half, {-100, 0}, 1, 1},
        {"on the rest of its circle", half, {0, -100}, 3, 2},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.name);
        EXPECT_EQ(tqv::pointCurvePosition(c.point, c.curve.get()), c.bounded);
        EXPECT_EQ(tqv::pointCurvePosition(c.point, c.curve.get(), Extent::Carrier), c.carrier);
    }
    // No curve means off the curve, the same code as for a distant point.
    EXPECT_EQ(tqv::pointCurvePosition({0, 0}, nullptr), 3);
    // (3, 4) is the midpoint of the segment from (0, 0) to (6, 8).
    EXPECT_EQ(tqv::pointLinePosition({3, 4}, {0, 0}, {6, 8}), 2);
}

TEST(PointSegSide, IsThatOfTheCarrier)
{
    EXPECT_EQ(tqv::pointSegSide({50, 10}, line(0, 0, 100, 0).get()), tqv::SideLeft);
    // Beyond the end of the segment, but still on its line.
    EXPECT_EQ(tqv::pointSegSide({150, 0}, line(0, 0, 100, 0).get()), tqv::SideOn);
    // Between an arc and its chord lies the inside of the circle.
    EXPECT_EQ(tqv::pointSegSide({0, 90}, arc({0, 0}, 100, 0.25, 0.75).get()), tqv::SideLeft);
    // The same arc run clockwise: the inside of the circle changes to the right.
    EXPECT_EQ(tqv::pointSegSide({0, 90}, arc({0, 0}, 100, 0.75, 0.25, -1).get()), tqv::SideRight);
    EXPECT_EQ(tqv::line2dPointPosition({5, -1}, {0, 0}, {1, 0}), tqv::SideRight);
    // Equal points give no direction, so there is no side to name.
    EXPECT_EQ(tqv::line2dPointPosition({5, -1}, {1, 1}, {1, 1}), tqv::SideOn);
}

TEST(PointPolyPosition, HolesAreOutside)
{
    // Both loops run counterclockwise. The inner one is a hole because of its place within the
    // outer one, not because of its direction.
    const PolygonPtr frame = polygon({{0, 0}, {100, 0}, {100, 100}, {0, 100}});
    addLoop(frame, polygon({{40, 40}, {60, 40}, {60, 60}, {40, 60}}));
    const PolygonPtr circle = polygon({arc({0, 0}, 100, 0, 2)});
    // Its corners lie level with one another and with the ends of the arc.
    const PolygonPtr plate = polygon(
        {line(0, 0, 300, 0), arc({300, 100}, 100, -0.5, 0.5), line(300, 200, 0, 200), line(0, 200, 0, 0)});
    // Two edges over the same segment enclose nothing, so a point is either on the strip or
    // outside.
    const PolygonPtr strip = polygon({{0, 0}, {100, 0}});
    struct Case
    {
        const char* name;
        PolygonPtr polygon;
        Point point;
        int position;
    };
    // Codes: 1 inside, 2 on the outline, 3 outside. Several points are level with a corner, a side
    // or the start of an arc, where counting crossings along a horizontal line would be ambiguous.
    // For the plate, (390, 100) is 90 from the arc's centre (300, 100) and so inside the radius of
    // 100, while (390, 10) is about 127 away.
    const Case cases[] = {
        {"in the frame", frame, {20, 40}, 1},     {"in the hole", frame, {50, 50}, 3},
        {"on the hole", frame, {50, 40.0009}, 2}, {"level with a side", frame, {-20, 100}, 3},
        {"in the circle", circle, {-20, 0}, 1},   {"level with the circle's start", circle, {-120, 0}, 3},
        {"on the circle", circle, {0, -100}, 2},  {"between chord and arc", plate, {390, 100}, 1},
        {"beside the arc", plate, {390, 10}, 3},  {"on the arc", plate, {400, 100}, 2},
        {"on a strip", strip, {50, 0}, 2},        {"beside a strip", strip, {50, 1}, 3},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.name);
        EXPECT_EQ(tqv::pointPolyPosition(c.point, c.polygon.get()), c.position);
        EXPECT_EQ(tqv::pointPolyPosition(c.point, reversed(c.polygon).get()), c.position);
    }
    EXPECT_EQ(tqv::pointPolyPosition({0, 0}, nullptr), hxr::ValueOutside);
}

TEST(Boxes, BordersBelongToThem)
{
    const hxr::CBox2<double> box(0, 0, 10, 20);
    EXPECT_EQ(tqv::pointBoxPosition({5, 5}, box), hxr::ValueInside);
    EXPECT_EQ(tqv::pointBoxPosition({10.0005, 5}, box), hxr::ValueOnBoundary);
    EXPECT_EQ(tqv::pointBoxPosition({11, 5}, box), hxr::ValueOutside);
    EXPECT_TRUE(tqv::isPointInBox({10, 20}, box, 0));
    // An excess of 0.0005 still counts as the border in pointBoxPosition, but here the margin is
    // the one passed in, and g_MinVectorLength does not cover it.
    EXPECT_FALSE(tqv::isPointInBox({10.0005, 20}, box, hxr::g_MinVectorLength));
    // A label that was not drawn yet is never hit.
    EXPECT_FALSE(tqv::isPointInBox({0, 0}, hxr::CBox2<double>(), std::numeric_limits<double>::infinity()));
}

TEST(LinePolyPosition, AgainstASquare)
{
    const PolygonPtr square = polygon({{0, 0}, {100, 0}, {100, 100}, {0, 100}});
    const PolygonPtr frame(square->Clone());
    addLoop(frame, polygon({{40, 40}, {60, 40}, {60, 60}, {40, 60}}));
    // An L shape whose inner corner is at (50, 50).
    const PolygonPtr angle = polygon({{0, 0}, {100, 0}, {100, 50}, {50, 50}, {50, 100}, {0, 100}});
    struct Case
    {
        const char* name;
        PolygonPtr polygon;
        CurvePtr curve;
        int position;
    };
    // Codes: 1 outside without contact, 2 inside without contact, 3 inside or along the outline
    // with contact, 4 partly inside and partly outside, 5 outside with contact. Contact alone
    // never makes a 4: the line along the bottom side and beyond it has no part inside, hence 5.
    // At the inner corner of the L, the line x + y = 100 only touches (50, 50), hence 3, while x +
    // y = 101 leaves the shape for a short stretch there, hence 4.
    const Case cases[] = {
        {"apart inside", square, line(10, 10, 90, 10), 2},
        {"from side to side", square, line(0, 50, 100, 50), 3},
        {"on an edge", square, line(0, 0, 100, 0), 3},
        {"on an edge, rounded", square, line(0.0007, -0.0007, 99.9993, 0.0007), 3},
        {"in and out", square, line(-10, 50, 50, 50), 4},
        {"right across", square, line(-10, 50, 110, 50), 4},
        {"up to an edge", square, line(-50, 50, 0, 50), 5},
        {"past a corner", square, line(50, -50, 150, 50), 5},
        {"apart outside", square, line(-50, -10, 50, -10), 1},
        {"far away", square, line(500, 500, 600, 500), 1},
        {"on an edge and beyond", square, line(50, 0, 150, 0), 5},
        {"a point inside", square, line(50, 50, 50, 50), 2},
        {"in the hole", frame, line(45, 50, 55, 50), 1},
        {"across the hole", frame, line(10, 50, 90, 50), 4},
        {"touching the inner corner", angle, line(25, 75, 75, 25), 3},
        {"cutting the inner corner", angle, line(25, 76, 76, 25), 4},
        {"circle inside", square, arc({50, 50}, 40, 0, 2), 2},
        {"circle touching the sides", square, arc({50, 50}, 50, 0, 2), 3},
        {"arc bulging out", square, arc({50, 90}, 20, 0, 1), 4},
        {"circle around", square, arc({50, 50}, 200, 0, 2), 1},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.name);
        // Reversing works in place and the curve is needed in both directions, so the copy is
        // turned.
        const CurvePtr back(c.curve->Clone());
        back->Reverse();
        for (const PolygonPtr& outline : {c.polygon, reversed(c.polygon)}) {
            EXPECT_EQ(tqv::linePolyPosition(c.curve.get(), outline.get()), c.position);
            EXPECT_EQ(tqv::linePolyPosition(back.get(), outline.get()), c.position);
        }
    }
    // -1 stands apart from the position codes: there is no curve, or no loop to compare it with.
    EXPECT_EQ(tqv::linePolyPosition(nullptr, square.get()), -1);
    EXPECT_EQ(tqv::linePolyPosition(cases[0].curve.get(), PolygonPtr(new hxr::CPolygon).get()), -1);
}

TEST(CheckPtPos, TheThickerBarOfALineWins)
{
    // The score is the distance from the curve less half the second argument: 40 - 8 = 32 for 16,
    // and 40 - 12.5 = 27.5 for 25. A call returns true and stores its score only if that is lower
    // than the one passed in.
    const CurvePtr side = line(0, 0, 100, 0);
    double score = 2147483647.0;
    EXPECT_TRUE(checkPtPos({10, 40}, 16, side.get(), score));
    EXPECT_TRUE(checkPtPos({20, 40}, 25, side.get(), score));
    EXPECT_NEAR(score, 40 - 12.5, kExact);

    // The score carries the best value from call to call, so a new search has to start from a
    // large one.
    score = 2147483647.0;
    EXPECT_TRUE(checkPtPos({20, 40}, 25, side.get(), score));
    EXPECT_FALSE(checkPtPos({10, 40}, 16, side.get(), score));
    // An equal score is no improvement, so the first of two equal candidates stays.
    EXPECT_FALSE(checkPtPos({10, 40}, 25, side.get(), score));
    EXPECT_FALSE(checkPtPos({10, 0}, 25, nullptr, score));
    EXPECT_NEAR(score, 40 - 12.5, kExact);
}

} // namespace

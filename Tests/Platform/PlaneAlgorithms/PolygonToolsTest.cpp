/*
 * Puts outlines through the functions that build, clean up, halve, reduce and judge polygons, and
 * compares the result with known figures. normalizePolygon, DividingACircle and
 * resetPolyToSingleLoop change the polygon they are given, so those tests inspect the same
 * PolygonPtr after the call. The legality table builds its variants from clones of one square, so
 * changing one row cannot alter another. Null and empty polygons are expected to give an ordinary
 * answer.
 */
#include "PlaneAlgorithms/PolygonTools.h"

#include "Shapes.h"

namespace {

TEST(CreateRectangle, StartsAtTheBottom)
{
    // Width 200 and height 100 about the centre (10, 20) give x = 10 ± 100 and y = 20 ± 50, listed
    // counterclockwise from the bottom left. A side of zero or below gives null instead of a flat
    // rectangle.
    const PolygonPtr rectangle(tqv::createRectangle(200, 100, {10, 20}));
    expectPoints(corners(*rectangle), {{-90, -30}, {110, -30}, {110, 70}, {-90, 70}});
    EXPECT_EQ(tqv::createRectangle(0, 100, {}), nullptr);
    EXPECT_EQ(tqv::createRectangle(100, -1, {}), nullptr);
}

TEST(NormalizePolygon, LeavesTheRealCorners)
{
    // Clockwise, the first point repeated at the end, one doubled and two in the middle of straight sides.
    const PolygonPtr record =
        polygon({{50, 0}, {0, 0}, {0, 50.0007}, {0, 100}, {0, 100}, {100, 100}, {100, 0}, {50, 0}});
    const hxr::CPolygon* same = record.get();
    tqv::normalizePolygon(record.get());
    EXPECT_EQ(record.get(), same);
    EXPECT_EQ(record->CoedgeCount(), 4);
    EXPECT_TRUE(record->IsRectangle());
    // The input ran clockwise, so the sign shows that the loop was turned as well as thinned out.
    EXPECT_EQ(record->GetLoop(0)->ClockSign(), 1);
    EXPECT_NEAR(record->Area(), 10000, kExact);

    // The joint between two arcs of one circle is no corner, yet it has to stay: the halves are
    // not merged into a single closed edge.
    const PolygonPtr halves = polygon({arc({0, 0}, 9, 0, 1), arc({0, 0}, 9, 1, 2)});
    tqv::normalizePolygon(halves.get());
    EXPECT_EQ(halves->CoedgeCount(), 2);
}

TEST(DividingACircle, HalvesKeepSenseAndCentre)
{
    const Point centre(0.1, 1.0 / 3.0);
    for (const int sense : {1, -1}) {
        // One full turn in either sense, starting away from angle zero.
        const PolygonPtr outline = polygon({arc(centre, 100, 0.3, 0.3 + 2 * sense, sense)});
        DividingACircle(outline.get());
        ASSERT_EQ(outline->CoedgeCount(), 2);
        EXPECT_TRUE(outline->IsCircle());
        EXPECT_EQ(outline->GetLoop(0)->ClockSign(), sense);
        // The cut lies at angle zero, wherever the circle began; here it began at 0.3 of a half
        // turn.
        expectPoint(outline->GetCurve(0)->StartPoint(), centre + Point(100, 0));
        for (const hxr::CCurve2d* half : outline->GetCurves()) {
            EXPECT_EQ(hxr::AsArc(*half)->CenterPt(), centre);
            EXPECT_NEAR(half->Length(), 100 * kPi, kExact);
        }
        // An outline already in halves must pass through unchanged.
        DividingACircle(outline.get());
        EXPECT_EQ(outline->CoedgeCount(), 2);
    }
}

TEST(ResetPolyToSingleLoop, KeepsTheLargest)
{
    // The small loop (area 400) comes first and the large one (area 10000) runs clockwise, so
    // neither the order nor the direction may decide which loop is kept.
    const PolygonPtr outline = polygon({{40, 40}, {60, 40}, {60, 60}, {40, 60}});
    addLoop(outline, polygon({{0, 100}, {100, 100}, {100, 0}, {0, 0}}));
    EXPECT_FALSE(checkHasSingleLoop(outline.get()));
    resetPolyToSingleLoop(outline.get());
    EXPECT_TRUE(checkHasSingleLoop(outline.get()));
    EXPECT_NEAR(outline->Area(), 10000, kExact);
    EXPECT_FALSE(checkHasSingleLoop(nullptr));
}

TEST(CheckPolyIsLegal, Outlines)
{
    const PolygonPtr square = polygon({{0, 0}, {100, 0}, {100, 100}, {0, 100}});
    const PolygonPtr frame(square->Clone());
    addLoop(frame, polygon({{40, 40}, {60, 40}, {60, 60}, {40, 60}}));
    const PolygonPtr crossing(square->Clone());
    addLoop(crossing, polygon({{50, 50}, {150, 50}, {150, 150}, {50, 150}}));
    const PolygonPtr shifted(square->Clone());
    addLoop(shifted, polygon({{50, 0}, {150, 0}, {150, 100}, {50, 100}}));
    const PolygonPtr sideBySide(square->Clone());
    addLoop(sideBySide, polygon({{100, 0}, {200, 0}, {200, 100}, {100, 100}}));
    // Turning edges in place keeps their order but breaks the chain: the first now ends at (0, 0)
    // while the second starts at (100, 100).
    const PolygonPtr turnedEdges(square->Clone());
    for (hxr::CCurve2d* edge : turnedEdges->GetCurves())
        edge->Reverse();
    struct Case
    {
        const char* name;
        PolygonPtr polygon;
        bool isLegal;
        // Expected for PolygonIsRFOutline. It differs from isLegal only in the two rows where
        // separate loops cross; a loop that crosses or touches itself is refused for both types.
        bool isLegalForType124;
    };
    const Case cases[] = {
        {"square", square, true, true},
        {"clockwise square", reversed(square), true, true},
        {"frame", frame, true, true},
        {"crossing loops", crossing, false, true},
        {"loops that cross along their edges", shifted, false, true},
        {"loops with a common edge", sideBySide, true, true},
        {"every edge turned round", turnedEdges, false, false},
        {"bow-tie", polygon({{0, 0}, {100, 100}, {100, 0}, {0, 100}}), false, false},
        {"touching itself", polygon({{0, 0}, {100, 0}, {100, 100}, {50, 0}, {0, 100}}), false, false},
        {"clockwise circle", polygon({arc({0, 0}, 9, 0, 2, -1)}), true, true},
        {"circle in halves", polygon({arc({0, 0}, 9, 0, 1), arc({0, 0}, 9, 1, 2)}), true, true},
        {"arc and chord", polygon({arc({0, 0}, 9, 0, 1), line(-9, 0, 9, 0)}), true, true},
        {"corner in a side", polygon({{0, 0}, {50, 0}, {100, 0}, {100, 100}}), true, true},
        {"repeated point", polygon({{0, 0}, {100, 0}, {100, 0}, {100, 100}}), false, false},
        {"there and back", polygon({{0, 0}, {100, 0}}), false, false},
        {"without loops", PolygonPtr(new hxr::CPolygon), false, false},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.name);
        EXPECT_EQ(CheckPolyIsLegal(c.polygon.get(), PolygonIsOutline), c.isLegal);
        EXPECT_EQ(CheckPolyIsLegal(c.polygon.get(), PolygonIsRFOutline), c.isLegalForType124);
    }
    EXPECT_FALSE(CheckPolyIsLegal(nullptr, 0));
}

TEST(GetPolygonTopRightPoint, CountsTheBulge)
{
    // The answer is the corner of the bounding box and need not lie on the outline: x = 9 comes
    // from the end of the chord, y = 9 from the top of the arc at (0, 9).
    expectPoint(GetPolygonTopRightPoint(polygon({arc({0, 0}, 9, 0, 1), line(-9, 0, 9, 0)}).get()), {9, 9});
    EXPECT_EQ(GetPolygonTopRightPoint(PolygonPtr(new hxr::CPolygon).get()), Point(0, 0));
}

} // namespace

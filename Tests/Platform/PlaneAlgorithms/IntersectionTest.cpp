/*
 * Checks where curves meet: within their own extent, with one or both continued, and against a
 * whole polygon. For two curves, intersect returns a kind and lists the points, while extIntersect
 * on a polygon returns how many points it lists. Several lists are handed over holding a stray (7,
 * 7), so that a call which appends instead of replacing shows up.
 */
#include "PlaneAlgorithms/Intersection.h"

#include "Shapes.h"

#include <algorithm>
#include <cmath>

namespace {

const CurvePtr kEdge = line(-100, 0, 100, 0);

struct Case
{
    const char* name;
    CurvePtr first;
    CurvePtr second;
    // 0 to 2 is the number of points. 3 stands for a partly shared stretch and 4 for curves that
    // cover the same points, both with an empty list.
    int kind;
    std::vector<Point> points; // along the first curve
    double tolerance = hxr::g_DistEpsilon;
};

// Rounding x first lets y settle ties: (60, -80) comes before (60, 80) even if noise makes the x
// values differ.
std::vector<Point> ordered(std::vector<Point> points)
{
    std::ranges::sort(points, {}, [](const Point& point) {
        return std::pair(std::round(point.x * 1e6), std::round(point.y * 1e6));
    });
    return points;
}

TEST(Intersect, InEitherOrder)
{
    const CurvePtr upper = arc({0, 0}, 100, 0, 1);
    const CurvePtr lower = arc({0, 0}, 100, 1, 2);
    const CurvePtr circle = arc({0, 0}, 100, 0, 2);
    // A tolerance of 61 lets a line that stops 30 short still meet the edge, yet parallel,
    // concentric or in-line curves that are nearer than that to each other stay at 0. The crossing
    // circles have centres 120 apart, so they meet at x = 60, where y is plus or minus sqrt(100 *
    // 100 - 60 * 60) = 80.
    const Case cases[] = {
        {"cross", line(0, -50, 0, 50), kEdge, 1, {{0, 0}}},
        {"stops short", line(0, 30, 0, 500), kEdge, 0, {}},
        {"stops short, but within reach", line(0, 30, 0, 500), kEdge, 1, {{0, 0}}, 61},
        {"parallel within reach", line(-100, 20, 100, 20), kEdge, 0, {}, 61},
        {"beside a circle within reach", line(-200, 120, 200, 120), circle, 0, {}, 61},
        {"ends meet in a corner", line(100, 0, 100, 80), kEdge, 1, {{100, 0}}},
        {"ends meet but for rounding", line(100.0007, 0.0005, 180, 80), kEdge, 1, {{100, 0}}},
        {"end to end", line(100, 0, 200, 0), kEdge, 1, {{100, 0}}},
        {"in line, but apart", line(130, 0, 200, 0), kEdge, 0, {}, 61},
        {"common stretch", line(50, 0, 200, 0), kEdge, 3, {}},
        {"the same, turned round", line(100, 0, -100, 0), kEdge, 4, {}},
        {"line through a circle", line(200, 60, -200, 60), circle, 2, {{80, 60}, {-80, 60}}},
        {"tangent", line(-200, 100, 200, 100), circle, 1, {{0, 100}}},
        {"line through an arc", line(0, -200, 0, 200), upper, 1, {{0, 100}}},
        {"two halves of a circle", upper, lower, 2, {{100, 0}, {-100, 0}}},
        {"one circle twice", circle, arc({0, 0}, 100, 0.5, 2.5, -1), 4, {}},
        {"concentric", circle, arc({0, 0}, 90, 0, 2), 0, {}, 61},
        {"crossing circles", circle, arc({120, 0}, 100, 0, 2), 2, {{60, 80}, {60, -80}}},
        {"half of a circle", circle, upper, 3, {}},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.name);
        std::vector<Point> points = {{7, 7}};
        EXPECT_EQ(tqv::intersect(c.first.get(), c.second.get(), points, c.tolerance), c.kind);
        expectPoints(points, c.points, 0.002);
        EXPECT_EQ(tqv::intersect(c.first.get(), c.second.get(), c.tolerance), c.kind);
        EXPECT_EQ(tqv::intersect(c.second.get(), c.first.get(), points, c.tolerance), c.kind);
        // With the curves swapped the points may come in another order, so both lists are sorted.
        expectPoints(ordered(points), ordered(c.points), 0.002);
    }
    std::vector<Point> points = {{7, 7}};
    EXPECT_EQ(tqv::intersect(kEdge.get(), nullptr, points, 1), 0);
    EXPECT_TRUE(points.empty());
}

TEST(ExtIntersect, ContinuesTheCurves)
{
    std::vector<Point> points;
    const CurvePtr away = line(50, 20, 50, 60);
    const CurvePtr beyond = line(300, 20, 300, 60);
    // firstExtIntersect continues only the first curve. The line at x = 50 then reaches the edge,
    // but the one at x = 300 passes its end at 100 and needs extIntersect, which continues both.
    EXPECT_EQ(tqv::firstExtIntersect(away.get(), kEdge.get(), points, hxr::g_DistEpsilon), 1);
    expectPoints(points, {{50, 0}});
    EXPECT_EQ(tqv::firstExtIntersect(beyond.get(), kEdge.get(), points, hxr::g_DistEpsilon), 0);
    EXPECT_EQ(tqv::extIntersect(beyond.get(), kEdge.get(), points, hxr::g_DistEpsilon), 1);
    expectPoints(points, {{300, 0}});
    // A guide line against the full circle of a hook.
    EXPECT_EQ(tqv::firstExtIntersect(line(0, 0, 1, 0).get(), arc({0, 0}, 20, 0, 2).get(), points,
                                     hxr::g_DistEpsilon),
              2);
    expectPoints(points, {{-20, 0}, {20, 0}});
}

TEST(Intersect, ALineFromTheCentreMeetsTheArcOnceOnItsSide)
{
    const hxr::CArc2d circle({0, 0}, 50, 0, 2 * kPi);
    Point first(7, 7), second(7, 7);
    // The carrier also meets the circle at (0, 50), behind the start of the line. With one hit
    // only first is written, and second keeps its value.
    EXPECT_EQ(tqv::intersect({0, 0}, {0, -200}, &circle, first, second, hxr::g_DistEpsilon), 1);
    expectPoint(first, {0, -50});
    EXPECT_EQ(second, Point(7, 7));
    // This line ends 30 inside the circle. Unlike the list form, a miss leaves the earlier point
    // in place.
    EXPECT_EQ(tqv::intersect({0, 0}, {0, 20}, &circle, first, second, hxr::g_DistEpsilon), 0);
    expectPoint(first, {0, -50});
}

TEST(ExtIntersect, ListsEachPlaceOfAPolygonOnce)
{
    const PolygonPtr square = polygon({{0, 0}, {100, 0}, {100, 100}, {0, 100}});
    const PolygonPtr circle = polygon({arc({50, 50}, 50, 0, 1), arc({50, 50}, 50, 1, 2)});
    const PolygonPtr bow = polygon({arc({0, 0}, 100, 0, 1), line(-100, 0, 100, 0)});
    struct PolygonCase
    {
        const char* name;
        PolygonPtr polygon;
        CurvePtr curve;
        std::vector<Point> points;
    };
    // Points come in the order of the polygon's edges, not along the curve: "across" runs to the
    // right, yet (100, 50) on the second edge precedes (0, 50) on the fourth. A corner belongs to
    // two edges but is listed once. "almost along an edge" reaches y = 0 at x = 100 * 0.0009 /
    // 0.5009 = 0.18, and its hit on the left edge at (0, 0.0009) counts as the same place.
    const PolygonCase cases[] = {
        {"diagonal", square, line(30, 30, 60, 60), {{0, 0}, {100, 100}}},
        {"diagonal, rounded", square, line(30, 30.0007, 60, 60.0007), {{0, 0}, {100, 100}}},
        {"almost along an edge", square, line(0, 0.0009, 100, -0.5), {{0.18, 0}}},
        {"bow through a corner", square, arc({50, -120}, 130, 0, 1), {{0, 0}, {100, 0}}},
        {"across", square, line(30, 50, 60, 50), {{100, 50}, {0, 50}}},
        {"on an edge", square, line(30, 100, 60, 100), {{100, 100}, {0, 100}}},
        {"past", square, line(30, 101, 60, 101), {}},
        {"through the joints of a circle", circle, line(40, 50, 60, 50), {{100, 50}, {0, 50}}},
        {"from a corner across an arc", bow, line(90, 10, 80, 20), {{100, 0}, {0, 100}}},
        {"arc", square, arc({0, 0}, 50, 1, 1.1), {{50, 0}, {0, 50}}},
    };
    for (const PolygonCase& c : cases) {
        SCOPED_TRACE(c.name);
        std::vector<Point> points = {{7, 7}};
        EXPECT_EQ(tqv::extIntersect(c.curve.get(), c.polygon.get(), points, hxr::g_DistEpsilon),
                  int(c.points.size()));
        expectPoints(points, c.points, 0.002);
    }
}

} // namespace

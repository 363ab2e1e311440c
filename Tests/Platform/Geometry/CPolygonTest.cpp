/*
 * Checks polygons made of one or more loops: building them from points, measuring area and box,
 * copying, and deleting edges. A curve is addressed by its index within a loop and then by the
 * index of the loop. Whether a loop is an outline or a hole follows from how the loops lie within
 * each other, not from their order or direction.
 */
#include "Geometry/CPolygon.h"

#include "Geometry/CArc2d.h"
#include "Points.h"

using hxr::CPolygon;
using hxr::CRefPtr;
using Point = hxr::CVec2<double>;
using std::numbers::pi;

namespace {

// AddLoop returns the index of the new empty loop, which then receives the circle as its one
// curve.
void AddCircle(CPolygon& polygon, const Point& centre, double radius, int clockSign = 1)
{
    polygon.InsertCurve(0, new hxr::CArc2d(centre, radius, 0, 2 * pi, clockSign), polygon.AddLoop());
}

// The loop comes from a local polygon and stays in use after that one is gone.
void AddSquare(CPolygon& polygon, double from, double to)
{
    const CPolygon square({{from, from}, {to, from}, {to, to}, {from, to}});
    polygon.AddLoop(square.GetLoop(0));
}

} // namespace

TEST(CPolygon, FromPointsHasAClosingEdge)
{
    const CPolygon polygon({{0, 0}, {0, 10}, {10, 0}});
    EXPECT_EQ(polygon.CoedgeCount(), 3);
    EXPECT_EQ(polygon.GetCurve(2)->EndPoint(), Point(0, 0));
    EXPECT_EQ(polygon.GetLoop(0)->ClockSign(), -1);
    EXPECT_EQ(CPolygon(std::vector<Point>()).LoopCount(), 0);
    // A single point still gets its closing edge, which has no length.
    EXPECT_EQ(CPolygon({{1, 2}}).GetCurve(0)->Length(), 0);
}

TEST(CPolygon, WithoutLoopsAnswersEverything)
{
    CPolygon none;
    none.MakeClosed();
    none.Reverse();
    none.Move({1, 1});
    none.DeleteCurve(0);
    EXPECT_EQ(none.GetLoop(0), nullptr);
    EXPECT_EQ(none.GetCurve(0, 3), nullptr);
    EXPECT_TRUE(none.GetCurves().empty());
    EXPECT_EQ(none.AddLoop(nullptr), -1);
    EXPECT_EQ(none.Box(), hxr::CBox2<double>());
    EXPECT_EQ(none.Area(), 0);
    EXPECT_FALSE(none.IsCircle() || none.IsRectangle());
}

TEST(CPolygon, AreaLeavesOutHoles)
{
    CPolygon polygon;
    // Each loop inside another changes between filled and hollow: 100 squared, less 60 squared,
    // plus 20 squared. All squares run the same way, so direction cannot tell them apart.
    AddSquare(polygon, 40, 60); // an island in the hole comes first
    AddSquare(polygon, 0, 100);
    AddSquare(polygon, 20, 80);
    AddCircle(polygon, {200, 0}, 10, -1); // beside
    AddCircle(polygon, {10, 50}, 5);      // another hole
    EXPECT_NEAR(polygon.Area(), 10000 - 3600 + 400 + 100 * pi - 25 * pi, 1e-6);
    polygon.Reverse();
    EXPECT_NEAR(polygon.Area(), 10000 - 3600 + 400 + 100 * pi - 25 * pi, 1e-6);
}

TEST(CPolygon, HoleMayTouchTheOutline)
{
    CPolygon polygon({{0, 0}, {100, 0}, {100, 100}, {0, 100}});
    // The corners of the hole lie on the sides of the outline, yet it is taken off: 10000 - 5000.
    polygon.AddLoop(CPolygon({{0, 50}, {50, 0}, {100, 50}, {50, 100}}).GetLoop(0));
    EXPECT_NEAR(polygon.Area(), 5000, 1e-9);
}

TEST(CPolygon, CloneSharesNothing)
{
    CPolygon polygon({{0, 0}, {100, 0}, {100, 50}, {0, 50}});
    AddCircle(polygon, {30, 25}, 10);
    const CRefPtr<CPolygon> copy(polygon.Clone());
    // Moves the curves themselves, so a copy that shared them would move too.
    polygon.Move({1000, 0});
    EXPECT_EQ(copy->Box(), hxr::CBox2<double>(0, 0, 100, 50));
    EXPECT_EQ(polygon.Box(), hxr::CBox2<double>(1000, 0, 1100, 50));
    EXPECT_EQ(copy->GetCurve(0, 1)->StartPoint(), Point(40, 25));
}

TEST(CPolygon, EdgesKeepTheirOrder)
{
    CPolygon polygon({{0, 0}, {100, 0}, {100, 50}, {0, 50}});
    EXPECT_TRUE(polygon.IsRectangle());
    // Later edges move up by one index, but no end is shifted to fill the gap.
    polygon.DeleteCurve(1);
    EXPECT_EQ(polygon.GetCurve(1)->StartPoint(), Point(100, 50));
    EXPECT_EQ(polygon.GetCurve(0)->EndPoint(), Point(100, 0));
    EXPECT_FALSE(polygon.GetLoop(0)->IsClosed());
}

TEST(CPolygon, BoxHoldsTheWholeArc)
{
    CPolygon polygon;
    // Start and end are both (15, 20), so a box of the ends alone would be a single point.
    AddCircle(polygon, {10, 20}, 5);
    EXPECT_EQ(polygon.Box(), hxr::CBox2<double>(5, 15, 15, 25));
    EXPECT_TRUE(polygon.IsCircle());
}

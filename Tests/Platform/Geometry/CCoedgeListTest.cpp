/*
 * Checks lists of curves and the loops made from them: keeping order, finding the direction from
 * the area, merging pieces, closing, and recognising valid loops, circles and rectangles. The
 * helpers build loops from curves or points, and the tables pair them with the expected answer.
 * Since lists share curves by reference, a change to a curve shows in each list that holds it,
 * which matters for reversing and merging.
 */
#include "Geometry/CCoedgeList.h"

#include "Geometry/CArc2d.h"
#include "Geometry/CLine2d.h"
#include "Points.h"

#include <memory>

using hxr::CArc2d;
using hxr::CLine2d;
using hxr::CLoop;
using Point = hxr::CVec2<double>;
using std::numbers::pi;

namespace {

// Takes curves fresh from new; the loop becomes their holder, so the caller must not delete them.
std::unique_ptr<CLoop> Loop(std::initializer_list<hxr::CCurve2d*> curves)
{
    auto loop = std::make_unique<CLoop>();
    for (hxr::CCurve2d* curve : curves)
        loop->AddCurve(curve);
    return loop;
}

// Joins neighbouring points, so n points give n - 1 lines. The path is closed only if the last
// point repeats the first.
std::unique_ptr<CLoop> Path(const std::vector<Point>& points)
{
    auto loop = std::make_unique<CLoop>();
    for (size_t i = 1; i < points.size(); ++i)
        loop->AddCurve(new CLine2d(points[i - 1], points[i]));
    return loop;
}

// All arcs share centre and radius, so two of them join where the end angle of one is the start
// angle of the next.
hxr::CCurve2d* Arc(double from, double to, int clockSign = 1)
{
    return new CArc2d({0, 0}, 50, from, to, clockSign);
}

// The starts show order and direction at once, as a reversed curve starts at its former end.
std::vector<Point> Starts(const hxr::CCoedgeList& list)
{
    std::vector<Point> points;
    for (int i = 0; i < list.CoedgeCount(); ++i)
        points.push_back(list.GetCurve(i)->StartPoint());
    return points;
}

} // namespace

TEST(CCoedgeList, KeepsCurvesInOrder)
{
    const auto list = Path({{1, 0}, {2, 0}, {3, 0}});
    // An index outside the list is moved to the nearest end: -5 inserts at the front and 99 at the
    // back. Null curves and a deletion at 7 change nothing.
    list->InsertCurve(-5, new CLine2d({0, 0}, {1, 0}));
    list->InsertCurve(99, new CLine2d({3, 0}, {4, 0}));
    list->InsertCurve(1, nullptr);
    list->ReplaceCurve(1, new CLine2d({10, 0}, {2, 0}));
    list->ReplaceCurve(1, nullptr);
    list->DeleteCurve(7);
    EXPECT_EQ(Starts(*list), (std::vector<Point>{{0, 0}, {10, 0}, {2, 0}, {3, 0}}));
    list->DeleteCurve(1);
    // Turns the order as well as each curve: 0-1, 2-3, 3-4 becomes 4-3, 3-2, 1-0.
    list->Reverse();
    EXPECT_EQ(Starts(*list), (std::vector<Point>{{4, 0}, {3, 0}, {1, 0}}));
    EXPECT_EQ(list->GetCurve(-1), nullptr);
    EXPECT_EQ(list->GetCurve(3), nullptr);

    // The list is source and target at once, so the loop over it has to stop after the three
    // curves it had at first.
    list->AddCoedgeList(list.get());
    EXPECT_EQ(list->CoedgeCount(), 6);
    list->Reverse(); // each curve stands there twice
    // Each curve has been turned once. Turned once per entry, it would face its old way again.
    EXPECT_EQ(Starts(*list), (std::vector<Point>{{0, 0}, {2, 0}, {3, 0}, {0, 0}, {2, 0}, {3, 0}}));
}

TEST(CCoedgeList, ClockSignComesFromTheArea)
{
    struct Case
    {
        const char* name;
        std::unique_ptr<CLoop> path;
        int expected;
    };
    // An open path counts as closed by a straight line, which gives the triangle an area of 50. In
    // the square far away, products of coordinates reach 1e14 beside an area of 1. The last arc
    // needs the area between arc and chord, since its chord alone says nothing about the way
    // round.
    const Case cases[] = {
        {"nothing", Loop({}), 0},
        {"two half circles", Loop({Arc(0, pi), Arc(pi, 2 * pi)}), 1},
        {"one clockwise circle", Loop({Arc(0, 2 * pi, -1)}), -1},
        {"there and back", Path({{0, 0}, {100, 30}, {0, 0}}), 0},
        {"open triangle", Path({{0, 0}, {10, 0}, {0, 10}}), 1},
        {"clockwise square, far away", Path({{1e7, 1e7}, {1e7, 1e7 + 1}, {1e7 + 1, 1e7 + 1}, {1e7 + 1, 1e7}}),
         -1},
        {"arc that outweighs its chord", Loop({Arc(0, 1.9 * pi)}), 1},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.name);
        EXPECT_EQ(c.path->ClockSign(), c.expected);
        // Works on a const case because only the pointer is const, not the loop behind it. A sign
        // of 0 stays 0.
        c.path->Reverse();
        EXPECT_EQ(c.path->ClockSign(), -c.expected);
    }
}

TEST(CCoedgeList, MergesWhatRunsStraightOn)
{
    struct Case
    {
        const char* name;
        std::unique_ptr<CLoop> path;
        int expected;
    };
    // Curves merge if one goes on from the other in the same direction on the same line or circle.
    // The rounded point lies about 0.0001 off the line and still merges, while a bend of 1 in 100
    // does not. The last curve is not merged with the first, as this would move the start of the
    // path.
    const Case cases[] = {
        {"straight on", Path({{0, 0}, {10, 0}, {30, 0}, {30, 10}}), 2},
        {"rounded coordinates", Path({{0, 0}, {33.333, 11.111}, {100, 33.333}}), 1},
        {"back again", Path({{0, 0}, {10, 0}, {5, 0}}), 2},
        {"slight bend", Path({{0, 0}, {100, 0}, {200, 1}}), 2},
        {"apart", Loop({new CLine2d({0, 0}, {10, 0}), new CLine2d({11, 0}, {20, 0})}), 2},
        {"last and first", Path({{5, 0}, {10, 0}, {10, 10}, {0, 10}, {0, 0}, {5, 0}}), 5},
        {"pieces of one circle", Loop({Arc(0, 1), Arc(1, 2), Arc(2, 3)}), 1},
        {"half circles", Loop({Arc(0, pi), Arc(pi, 2 * pi)}), 1},
        {"arc there and back", Loop({Arc(0, 1), Arc(1, 0, -1)}), 2},
        {"arc and tangent", Loop({Arc(-pi / 2, 0), new CLine2d({50, 0}, {50, 70})}), 2},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.name);
        // Read before merging, which changes the curves and their number.
        const double perimeter = c.path->Perimeter();
        const Point start = c.path->GetCurve(0)->StartPoint();
        const Point end = c.path->GetCurve(c.path->CoedgeCount() - 1)->EndPoint();
        c.path->MergeCoedges();
        EXPECT_EQ(c.path->CoedgeCount(), c.expected);
        EXPECT_NEAR(c.path->Perimeter(), perimeter, 1e-6);
        EXPECT_SAME_PLACE(c.path->GetCurve(0)->StartPoint(), start);
        EXPECT_SAME_PLACE(c.path->GetCurve(c.expected - 1)->EndPoint(), end);
    }
}

TEST(CCoedgeList, MergingLeavesSharedCurvesAlone)
{
    const auto path = Path({{0, 0}, {10, 0}, {20, 0}});
    // A second holder from outside: merging has to put a new curve in the list rather than
    // lengthen this one.
    const hxr::CRefPtr<hxr::CCurve2d> shared(path->GetCurve(0));
    path->MergeCoedges();
    EXPECT_EQ(shared->EndPoint(), Point(10, 0));
}

TEST(CLoop, IsValidWhenClosedAndApartFromItself)
{
    struct Case
    {
        const char* name;
        std::unique_ptr<CLoop> loop;
        // Asked before MakeClosed, which may add a side.
        bool isClosed;
        bool isValid; // once it is closed
    };
    // The arc that stops short leaves a gap of 50 * 1e-5 = 0.0005, which counts as closed, as do
    // the rounded joints with gaps up to 0.0007. Closing bridges only the gap from the last end to
    // the first start, so the curves that face the wrong way stay invalid. The tangent ends of the
    // slot touch at their joints without overlapping.
    const Case cases[] = {
        {"empty", Loop({}), false, false},
        {"circle", Loop({Arc(0, 2 * pi)}), true, true},
        {"arc that stops just short of its start", Loop({Arc(0, 2 * pi - 1e-5)}), true, true},
        {"two half circles", Loop({Arc(0, pi), Arc(pi, 2 * pi)}), true, true},
        {"arc and chord", Loop({Arc(0, pi), new CLine2d({-50, 0}, {50, 0})}), true, true},
        {"open triangle", Path({{0, 0}, {10, 0}, {0, 10}}), false, true},
        {"there and back", Path({{0, 0}, {10, 0}, {0, 0}}), true, false},
        {"bow-tie", Path({{0, 0}, {10, 10}, {10, 0}, {0, 10}, {0, 0}}), true, false},
        {"touching a side with a corner", Path({{0, 0}, {10, 0}, {5, 5}, {10, 10}, {0, 10}, {5, 5}, {0, 0}}),
         true, false},
        {"rounded joints",
         Loop({new CLine2d({0, 0}, {10, 0.0007}), new CLine2d({10, 0}, {5, 8}),
               new CLine2d({5.0005, 8}, {0, 0})}),
         true, true},
        {"curves reversed but in order",
         Loop({new CLine2d({10, 0}, {0, 0}), new CLine2d({10, 10}, {10, 0}), new CLine2d({0, 0}, {10, 10})}),
         false, false},
        {"slot with tangent ends",
         Loop({new CLine2d({0, -50}, {200, -50}), new CArc2d({200, 0}, 50, -pi / 2, pi / 2),
               new CLine2d({200, 50}, {0, 50}), new CArc2d({0, 0}, 50, pi / 2, 1.5 * pi)}),
         true, true},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.name);
        EXPECT_EQ(c.loop->IsClosed(), c.isClosed);
        c.loop->MakeClosed();
        EXPECT_EQ(c.loop->IsStrictlyValid(), c.isValid);
        // Validity must not depend on the direction of travel.
        c.loop->Reverse();
        EXPECT_EQ(c.loop->IsStrictlyValid(), c.isValid);
    }
}

TEST(CLoop, ClosingAddsASideAndMovesNone)
{
    const auto loop = Path({{0, 0}, {10, 0}, {0, 10}});
    loop->MakeClosed();
    EXPECT_EQ(Starts(*loop), (std::vector<Point>{{0, 0}, {10, 0}, {0, 10}}));
    // The loop is closed by now, so a second call adds nothing.
    loop->MakeClosed();
    EXPECT_EQ(loop->CoedgeCount(), 3);
}

TEST(CLoop, KnowsCircles)
{
    EXPECT_TRUE(Loop({Arc(1, 1 + 2 * pi)})->IsCircle());
    EXPECT_TRUE(Loop({Arc(0, pi), Arc(pi, 2 * pi)})->IsCircle());
    // Clockwise from -4 to 0 goes on to -2 pi, so the pieces turn by 1 + 3 + 2.28 = 2 pi.
    EXPECT_TRUE(Loop({Arc(0, -1, -1), Arc(-1, -4, -1), Arc(-4, 0, -1)})->IsCircle());
    EXPECT_FALSE(Loop({Arc(0, pi)})->IsCircle());
    EXPECT_FALSE(Loop({Arc(0, pi), new CLine2d({-50, 0}, {50, 0})})->IsCircle());
    // Adding up lengths is not enough: half a circle there and back is as long as a full one, and
    // the next loop goes round twice.
    EXPECT_FALSE(Loop({Arc(0, pi), Arc(pi, 0, -1)})->IsCircle());
    EXPECT_FALSE(Loop({Arc(0, pi), Arc(pi, 2 * pi), Arc(0, pi), Arc(pi, 2 * pi)})->IsCircle());
}

TEST(CLoop, KnowsRectangles)
{
    // Takes the loop over and hands it back, so a fresh one can be passed straight in.
    const auto rotated = [](std::unique_ptr<CLoop> loop) {
        for (int i = 0; i < loop->CoedgeCount(); ++i)
            loop->GetCurve(i)->Rotate({17, 3}, 0.4321);
        return loop;
    };
    const auto rectangle = [] { return Path({{0, 0}, {400, 0}, {400, 600}, {0, 600}, {0, 0}}); };
    auto movedOut = rectangle();
    // Right of a counter-clockwise side is outside. Each side keeps its length, so the corners
    // come apart by 10 in both directions, and the loop must still pass as a rectangle.
    for (int i = 0; i < movedOut->CoedgeCount(); ++i)
        movedOut->GetCurve(i)->Offset(-10);

    EXPECT_TRUE(rectangle()->IsRectangle());
    EXPECT_TRUE(rotated(rectangle())->IsRectangle());
    EXPECT_TRUE(movedOut->IsRectangle());
    movedOut->Reverse();
    EXPECT_TRUE(movedOut->IsRectangle());
    EXPECT_FALSE(Path({{0, 0}, {10, 0}, {10, 10}, {20, 10}, {20, 20}})->IsRectangle()); // a stair
    EXPECT_FALSE(Path({{0, 0}, {10, 0}, {12, 10}, {2, 10}, {0, 0}})->IsRectangle());
    // Three sides only, since the path does not return to its start.
    EXPECT_FALSE(Path({{0, 0}, {10, 0}, {10, 10}, {0, 10}})->IsRectangle());
    EXPECT_FALSE(Path({{0, 0}, {0, 0}, {0, 0}, {0, 0}, {0, 0}})->IsRectangle());
}

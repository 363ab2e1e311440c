/*
 * Checks boxes that store two corners without sorting them, so that a box can be drawn backwards
 * or be empty. A default box is the neutral start for uniting points and boxes, and the overlap
 * test builds on the same idea of emptiness.
 */
#include "Geometry/CBox2.h"
#include "Points.h"

using Box = hxr::CBox2<double>;
using DeviceBox = hxr::CBox2<int>;
using Point = hxr::CVec2<double>;

TEST(CBox2, KeepsTheCornersAsTheyAreGiven)
{
    const Box drag(10, 0, 0, 5);
    EXPECT_EQ(drag.minPt, Point(10, 0));
    EXPECT_EQ(drag.Width(), -10);
    EXPECT_EQ(drag.Center(), Point(5, 2.5));
    EXPECT_TRUE(drag.IsEmpty());
    EXPECT_EQ(drag.Normalized(), Box(0, 0, 10, 5));
}

TEST(CBox2, EmptyBoxStaysEmptyUntilItHoldsSomething)
{
    Box box;
    EXPECT_TRUE(box.IsEmpty());
    EXPECT_EQ(box.Normalized(), Box());
    EXPECT_EQ(box.Center(), Point());
    // Widening an empty box by a share of its own width must not turn it into one that holds
    // something.
    const double margin = 0.1 * box.Width();
    EXPECT_TRUE(Box(box.minPt - Point(margin, margin), box.maxPt + Point(margin, margin)).IsEmpty());

    box.Unite(Box());
    EXPECT_EQ(box, Box());
    // The first point becomes the whole box; the origin must not get in as a corner.
    box.Unite(Point(3, 4));
    box.Unite(Box());
    EXPECT_EQ(box, Box(3, 4, 3, 4));
    box.Unite(Box(-1, 5, 0, 6));
    EXPECT_EQ(box, Box(-1, 4, 3, 6));

    // Whole numbers get a default box of width 0 that still counts as empty.
    EXPECT_EQ(DeviceBox().Width(), 0);
    EXPECT_TRUE(DeviceBox().IsEmpty());
}

TEST(CBox2, OverlapsWhatItTouches)
{
    struct Case
    {
        const char* name;
        Box first;
        Box second;
        bool expected;
    };
    const Box square(0, 0, 10, 10);
    // Touching counts as overlapping. An unsorted or empty box overlaps its equal but not the
    // square, even where its corners lie inside.
    const Case cases[] = {
        {"common corner", square, {10, 10, 20, 20}, true},
        {"one within the other", square, {4, 4, 5, 5}, true},
        {"crossing without a corner inside", square, {-5, 4, 15, 5}, true},
        {"beside", square, {10.001, 0, 20, 10}, false},
        {"above", square, {0, 10.001, 10, 20}, false},
        {"unsorted", square, {5, 5, 2, 2}, false},
        {"empty and empty", {}, {}, true},
        {"unsorted but equal", {5, 5, 2, 2}, {5, 5, 2, 2}, true},
        {"with the empty one", square, {}, false},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.name);
        EXPECT_EQ(c.first.Overlaps(c.second), c.expected);
        EXPECT_EQ(c.second.Overlaps(c.first), c.expected);
    }
}

/*
 * Checks the vector type under the geometry: direction, comparison and rotation, with exact
 * results where callers rely on them.
 */
#include "Points.h"

#include <numbers>

using hxr::CVec2;
using Point = CVec2<double>;

TEST(CVec2, HasADirectionUnlessItIsTooShortOrTooLong)
{
    EXPECT_EQ(Point(3, 4).Normalized(), Point(0.6, 0.8));
    EXPECT_EQ(Point(-7, 0).Normalized(), Point(-1, 0));
    EXPECT_EQ(Point(1e-17, 0).Normalized(), Point());
    // The argument is the shortest length that still has a direction; (3, 4) is only 5 long.
    EXPECT_EQ(Point(3, 4).Normalized(5.1), Point());
    // The length, about 2.4e308, is more than a double can hold.
    EXPECT_EQ(Point(1.7e308, 1.7e308).Normalized(), Point());
}

TEST(CVec2, ComparesExactlyOrWithATolerance)
{
    EXPECT_NE(Point(0.1 + 0.2, 0), Point(0.3, 0));
    EXPECT_TRUE(Point(0.1 + 0.2, 0).IsEqualTo(Point(0.3, 0)));
    EXPECT_TRUE(Point(0, 0).IsEqualTo(Point(3, 4), 5.0));
    EXPECT_FALSE(Point(0, 0).IsEqualTo(Point(3, 4), 4.999));
}

TEST(CVec2, TurnsCounterClockwiseAndQuartersExactly)
{
    // The cosine of the rounded pi / 2 is not quite 0, so the plain formula would leave a small
    // error here.
    EXPECT_EQ(Point(100, 20).Rotated(0.5 * std::numbers::pi), Point(-20, 100));
    EXPECT_EQ(Point(100, 20).Rotated(-0.5 * std::numbers::pi), Point(20, -100));
    EXPECT_EQ(Point(100, 20).Rotated(2.0 * std::numbers::pi), Point(100, 20));
    EXPECT_SAME_PLACE(Point(2, 0).Rotated(std::numbers::pi / 3), Point(1, std::sqrt(3.0)));
    EXPECT_EQ(Point(3, 4).TurnedLeft(), Point(-4, 3));
    EXPECT_EQ(Point(3, 4).TurnedRight(), Point(4, -3));
    EXPECT_GT(Point(1, 0).Cross(Point(1, 1)), 0);
}

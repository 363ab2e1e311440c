/*
 * Checks straight lines whose parameter is the distance from the start: measuring, cutting,
 * lengthening and moving sideways. Many comparisons are exact, because callers count and compare
 * with these results.
 */
#include "Geometry/CLine2d.h"
#include "Points.h"

#include <limits>

using hxr::CLine2d;
using hxr::CRefPtr;
using Point = hxr::CVec2<double>;

TEST(CLine2d, MeasuresUprightLinesExactly)
{
    // Bars are counted from the length, so a rounding error would add one.
    const CLine2d line({0.1, 7.3}, {0.1, 1207.3});
    EXPECT_EQ(line.Length(), 1207.3 - 7.3);
    EXPECT_EQ(line.GetPoint(200), Point(0.1, 207.3));
    EXPECT_EQ(line.GetPoint(line.EndT()), line.EndPoint());
    EXPECT_EQ(line.EndVt(), Point(0, 1));
}

TEST(CLine2d, HasOneMiddleInBothDirections)
{
    CLine2d line({0.1, 1.0 / 3}, {77.7, -12.9});
    const Point middle = line.GetPoint(0.5 * line.Length());
    line.Reverse();
    // Equal to the last bit, so the middle may not depend on which end is the start.
    EXPECT_EQ(line.GetPoint(0.5 * line.Length()), middle);
}

TEST(CLine2d, IsCutAndLengthenedAtAParameter)
{
    CLine2d line({0, 0}, {100, 0});
    line.SetStartT(0.9 * line.Length());
    EXPECT_EQ(line.StartPoint(), Point(90, 0));
    // The line is 10 long here, from 90 to 100, and a parameter past its end lengthens it to 110.
    line.SetEndT(20);
    EXPECT_EQ(line.EndPoint(), Point(110, 0));
    line.Extend(5, true);
    line.Extend(10, false);
    EXPECT_EQ(line.StartPoint(), Point(80, 0));
    EXPECT_EQ(line.EndPoint(), Point(115, 0));

    // Cuts at 80 + 15 = 95; the line keeps the first part.
    const CRefPtr<hxr::CCurve2d> rest(line.Subdivide(15));
    ASSERT_TRUE(rest);
    EXPECT_EQ(line.EndPoint(), Point(95, 0));
    EXPECT_EQ(rest->StartPoint(), Point(95, 0));
    EXPECT_EQ(rest->EndPoint(), Point(115, 0));

    // A cut at an end, outside the line or at no number gives no second part.
    for (const double t : {0.0, line.Length(), -1.0, 16.0, std::numeric_limits<double>::quiet_NaN()})
        EXPECT_EQ(line.Subdivide(t), nullptr);
    // Either call would leave no length, so both are ignored.
    line.SetEndT(0);
    line.SetStartT(15);
    EXPECT_EQ(line.Length(), 15);
}

TEST(CLine2d, OffsetGoesLeft)
{
    CLine2d line({0, 0}, {0, 100});
    EXPECT_TRUE(line.Offset(25));
    EXPECT_EQ(line.StartPoint(), Point(-25, 0));
    EXPECT_EQ(line.EndPoint(), Point(-25, 100));
}

TEST(CLine2d, WithoutLengthStaysWhereItIs)
{
    // Has no direction to grow or move in, so each change leaves it in place.
    CLine2d point({5, 7}, {5, 7});
    point.Extend(100000, true);
    point.Extend(100000, false);
    point.Offset(10);
    EXPECT_EQ(point.GetPoint(3), Point(5, 7));
    EXPECT_EQ(point.EndVt(), Point());
    EXPECT_EQ(point.Length(), 0);
    EXPECT_FALSE(point.IsClosed());
    EXPECT_EQ(point.Subdivide(0), nullptr);
}

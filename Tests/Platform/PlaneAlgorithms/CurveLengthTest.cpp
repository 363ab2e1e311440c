/*
 * Covers places measured as lengths along a curve: lengthAtPoint gets the length at a point,
 * pointAtLength goes the other way, subSeg cuts out a piece and sortPoint orders points. On the
 * carrier a length may be negative or exceed that of the curve; bounded, it stays between 0 and
 * the full length.
 */
#include "PlaneAlgorithms/CurveLength.h"

#include "Shapes.h"

#include <limits>

namespace {

using hxr::Extent;

TEST(CurveLength, AtAPoint)
{
    const CurvePtr edge = line(0, 0, 100, 0);
    const CurvePtr half = arc({0, 0}, 10, 0, 1);
    const CurvePtr circle = arc({0, 0}, 10, 0, 2, -1);
    struct Case
    {
        const char* name;
        CurvePtr curve;
        Point point;
        double carrier;
        double bounded;
    };
    // Only the angle of a point counts on an arc, not its distance from the centre. At 1.75 * pi
    // it is a quarter of pi before the start, so -2.5 * pi at radius 10. The circle runs
    // clockwise, so a point at 0.5 * pi comes after three quarters, 15 * pi.
    const Case cases[] = {
        {"before a line", edge, {-5, 3}, -5, 0},
        {"beyond a line", edge, {120, 3}, 120, 100},
        {"before an arc", half, Point(8, 0).Rotated(1.75 * kPi), -2.5 * kPi, 0},
        {"beyond an arc", half, Point(8, 0).Rotated(1.25 * kPi), 12.5 * kPi, 10 * kPi},
        {"start of a circle", circle, {10, 0}, 0, 0},
        {"just behind the start of a circle", circle, Point(10, 0).Rotated(0.5 * kPi), 15 * kPi, 15 * kPi},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.name);
        EXPECT_NEAR(tqv::lengthAtPoint(c.curve.get(), c.point), c.carrier, kExact);
        EXPECT_NEAR(tqv::lengthAtPoint(c.curve.get(), c.point, Extent::Bounded), c.bounded, kExact);
        // The result is a length too, not a fraction from 0 to 1.
        EXPECT_NEAR(tqv::getNearestT(c.curve.get(), c.point), c.bounded, kExact);
    }
}

TEST(CurveLength, AlongTheFullCircle)
{
    const auto length = [](const Point& point, hxr::CArc2d::ArcType type) {
        return tqv::lengthAtPoint(point, {10, 0}, {0, 0}, 10, type);
    };
    EXPECT_NEAR(length({0, 10}, hxr::CArc2d::CcwMinor), 5 * kPi, kExact);
    EXPECT_NEAR(length({0, 10}, hxr::CArc2d::CwMajor), 15 * kPi, kExact);
    EXPECT_EQ(length({10, 0}, hxr::CArc2d::CwMinor), 0);
    // Just before the start, a counter-clockwise length would be nearly the whole 20 * pi; so
    // close it has to count as the start.
    EXPECT_EQ(length({10, -1e-15}, hxr::CArc2d::CcwMinor), 0);
}

TEST(CurveLength, PointsGoOnAlongTheCarrier)
{
    const CurvePtr edge = line(0, 0, 100, 0);
    expectPoint(tqv::pointAtLength(edge.get(), -20), {-20, 0});
    // At radius 10 this length is half a turn, twice what the quarter arc itself covers.
    expectPoint(tqv::pointAtLength(arc({0, 0}, 10, 0, 0.5).get(), 10 * kPi), {-10, 0});
    expectPoint(middlePoint(arc({0, 0}, 10, 0, 1).get()), {0, 10});

    Point place(7, 7);
    EXPECT_FALSE(pointAtLength(place, nullptr, 5));
    EXPECT_FALSE(pointAtLength(place, line(1, 1, 1, 1).get(), 5));
    // Neither failure may change the point passed in.
    EXPECT_EQ(place, Point(7, 7));
    EXPECT_TRUE(pointAtLength(place, edge.get(), 130));
    expectPoint(place, {130, 0});
}

TEST(CurveLength, SubSegIsLimitedToTheCurve)
{
    const CurvePtr edge = line(0, 0, 15, 0);
    // The piece would begin at 15 - 20 = -5, which is limited to 0 and leaves the whole line.
    const CurvePtr last(tqv::subSeg(edge.get(), edge->Length() - 20, edge->Length()));
    expectPoint(last->StartPoint(), {0, 0});
    expectPoint(last->EndPoint(), {15, 0});

    const CurvePtr piece(tqv::subSeg(arc({0, 0}, 10, 0, 1).get(), 2.5 * kPi, 5 * kPi));
    expectPoint(piece->StartPoint(), Point(10, 0).Rotated(0.25 * kPi));
    expectPoint(piece->EndPoint(), {0, 10});

    // Nothing is left to cut from the end onwards, and an empty range gives null as well.
    EXPECT_EQ(tqv::subSeg(edge.get(), 15, 20), nullptr);
    EXPECT_EQ(tqv::subSeg(edge.get(), 8, 8), nullptr);
    EXPECT_EQ(tqv::subSeg(nullptr, 0, 1), nullptr);
}

TEST(SortPoint, OnlyPermutes)
{
    // A point just before the start of an arc comes first, not last.
    const CurvePtr half = arc({0, 0}, 100, 0, 1);
    const Point before = Point(100, 0).Rotated(-0.01);
    const Point first = Point(97, 0).Rotated(0.1);
    const Point second = Point(103, 0).Rotated(2);
    const Point beyond = Point(100, 0).Rotated(kPi + 0.01);
    // Their lengths run from -1 for before to about 315 for beyond; counted round the circle,
    // before would come last.
    std::vector<Point> points = {beyond, second, before, first};
    tqv::sortPoint(half.get(), points);
    EXPECT_EQ(points, (std::vector<Point>{before, first, second, beyond}));

    // Equal places keep their order.
    points = {{5, 3}, {2, 0}, {5, -3}, {5, 0}};
    tqv::sortPoint(line(0, 0, 10, 0).get(), points);
    EXPECT_EQ(points, (std::vector<Point>{{2, 0}, {5, 3}, {5, -3}, {5, 0}}));

    // Comparisons with NaN are false, which breaks the ordering a sort relies on. Such points must
    // end up behind the others; their order among themselves is left open.
    const double none = std::numeric_limits<double>::quiet_NaN();
    points = {{none, 0}, {5, 0}, {none, none}, {1, 0}};
    tqv::sortPoint(line(0, 0, 10, 0).get(), points);
    EXPECT_EQ(points[0], Point(1, 0));
    EXPECT_EQ(points[1], Point(5, 0));
}

} // namespace

/*
 * Checks how two curves relate: parallel, on one carrier, equal, one part of the other, or
 * mergeable. Tables of named pairs go through the tqv functions, with the name put on the failure
 * trace, and the merge test looks at the resulting curves directly. Arc angles are multiples of
 * pi, so arc({0, 0}, 100, 0, 0.5) is a quarter circle, and a last argument of -1 makes an arc run
 * clockwise.
 */
#include "PlaneAlgorithms/CurveRelation.h"

#include "Shapes.h"

namespace {

constexpr double kNear = hxr::g_DistEpsilon;

TEST(CurveRelation, ParallelAndOnOneCarrier)
{
    const CurvePtr edge = line(0, 0, 100, 0);
    const CurvePtr quarter = arc({0, 0}, 100, 0, 0.5);
    struct Case
    {
        const char* name;
        CurvePtr first;
        CurvePtr second;
        bool isParallel;
        bool isCollinear;
    };
    // A line of length 0 has no direction, so it counts as parallel wherever it lies, but as
    // collinear only if its point is on the line: (5, 5) is 5 away, (5, 0) is on it.
    const Case cases[] = {
        {"opposite lines apart", edge, line(500, 30, 200, 30), true, false},
        {"lines in line", edge, line(500, 0, 200, 0), true, true},
        {"lines at an angle", edge, line(0, 0, 100, 1), false, false},
        {"concentric arcs", quarter, arc({0, 0}, 50, 1, 2), true, false},
        {"arcs of one circle", quarter, arc({0, 0}, 100, 2, 1, -1), true, true},
        {"arcs around two centres", quarter, arc({1, 0}, 100, 0, 0.5), false, false},
        {"line and arc", edge, quarter, false, false},
        {"line of length 0 beside", edge, line(5, 5, 5, 5), true, false},
        {"line of length 0 on the line", edge, line(5, 0, 5, 0), true, true},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.name);
        for (const auto& [first, second] : {std::pair(c.first, c.second), std::pair(c.second, c.first)}) {
            EXPECT_EQ(tqv::isParallel(first.get(), second.get(), hxr::g_ParallelEpsilon, kNear),
                      c.isParallel);
            // The tolerances come in the opposite order from isParallel, the distance first.
            EXPECT_EQ(tqv::isCollineation(first.get(), second.get(), kNear, hxr::g_ParallelEpsilon),
                      c.isCollinear);
        }
    }
    EXPECT_FALSE(tqv::isParallel(edge.get(), nullptr, 1, 1));
}

TEST(CurveRelation, EqualCurvesCoverTheSamePoints)
{
    const CurvePtr upper = arc({0, 0}, 100, 0, 1);
    struct Case
    {
        const char* name;
        CurvePtr first;
        CurvePtr second;
        bool isEqual;
        bool isEqualAnyWay; // direction ignored
    };
    // The half from 0 to -1 shares both end points with the upper one but passes through (0,
    // -100), so comparing ends is not enough. The two full circles start and end at the same
    // point, which leaves only their sense to tell them apart.
    const Case cases[] = {
        {"line", line(0, 0, 9, 9), line(0.0007, 0, 9, 9), true, true},
        {"line turned round", line(0, 0, 9, 9), line(9, 9, 0, 0), false, true},
        {"longer line", line(0, 0, 9, 9), line(0, 0, 10, 10), false, false},
        {"arc turned round", upper, arc({0, 0}, 100, 1, 0, -1), false, true},
        {"the other half, onwards", upper, arc({0, 0}, 100, 1, 2), false, false},
        {"the other half, back", upper, arc({0, 0}, 100, 0, -1, -1), false, false},
        {"arc and chord", upper, line(100, 0, -100, 0), false, false},
        {"circle", arc({0, 0}, 100, 0, 2), arc({0, 0}, 100, 0, 2, -1), false, true},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.name);
        EXPECT_EQ(tqv::isEqualCurve(c.first.get(), c.second.get(), false, kNear), c.isEqual);
        EXPECT_EQ(tqv::isEqualCurve(c.first.get(), c.second.get(), true, kNear), c.isEqualAnyWay);
    }
}

TEST(CurveRelation, SubSegments)
{
    const CurvePtr edge = line(0, 0, 100, 0);
    const CurvePtr most = arc({0, 0}, 100, 0, 5.0 / 3.0); // 300 degrees
    struct Case
    {
        const char* name;
        CurvePtr segment;
        CurvePtr whole;
        bool isSubSeg;
    };
    // The whole arc has its gap between 300 and 360 degrees. The arc from 1.4 to 3.0 covers 252 to
    // 540 degrees, so both its ends are on the whole while it crosses the gap. The last arc strays
    // only about 5e-7 from the edge, yet an arc is no part of a line.
    const Case cases[] = {
        {"equal, turned round", line(100, 0, 0, 0), edge, true},
        {"inside", line(80, 0.0007, 20, 0), edge, true},
        {"overhanging", line(80, 0, 120, 0), edge, false},
        {"beside", line(20, 1, 80, 1), edge, false},
        {"part of an arc", arc({0, 0}, 100, 1, 0.5, -1), most, true},
        {"arc over the gap", arc({0, 0}, 100, 1.5, 2.1), most, false},
        {"long arc over the gap, ends on the arc", arc({0, 0}, 100, 1.4, 3.0), most, false},
        {"any arc of a circle", arc({0, 0}, 100, 1.5, 2.5), arc({0, 0}, 100, 0, 2), true},
        {"arc on a line", arc({50, 1e7}, 1e7, 1.5 - 1e-7, 1.5 + 1e-7), edge, false},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.name);
        EXPECT_EQ(tqv::isSubSeg(c.segment.get(), c.whole.get(), kNear), c.isSubSeg);
    }
}

TEST(CurveRelation, MergingSpansBothInTheFirstOnesDirection)
{
    const auto merged = [](const CurvePtr& first, const CurvePtr& second) {
        return CurvePtr(tqv::mergeCurve2d(first.get(), second.get(), kNear, hxr::g_AngleEpsilon));
    };
    const CurvePtr edge = line(0, 0, 100, 0);
    // The second line runs either way, but the result goes from 0 to 250 as the first does.
    for (const CurvePtr& next : {line(100, 0, 250, 0), line(250, 0, 100, 0)}) {
        const CurvePtr whole = merged(edge, next);
        ASSERT_TRUE(whole);
        EXPECT_EQ(whole->StartPoint(), Point(0, 0));
        EXPECT_EQ(whole->EndPoint(), Point(250, 0));
    }
    // A line inside the first adds nothing, and the result is still a new object: EXPECT_NE
    // compares the pointers.
    const CurvePtr copy = merged(edge, line(20, 0, 50, 0));
    EXPECT_NE(copy, edge);
    EXPECT_EQ(copy->EndPoint(), Point(100, 0));
    EXPECT_FALSE(merged(edge, line(100, 0, 100, 50)));

    const CurvePtr quarter = arc({0, 0}, 100, 0, 0.5);
    // The second arc goes clockwise from 0 to -1.2, so in the first one's direction the whole runs
    // from -1.2 to 0.5: 1.7 * kPi * 100 = 170 * kPi.
    const CurvePtr before = merged(quarter, arc({0, 0}, 100, 0, -1.2, -1));
    ASSERT_TRUE(before);
    expectPoint(before->StartPoint(), Point(100, 0).Rotated(-1.2 * kPi));
    expectPoint(before->EndPoint(), {0, 100});
    EXPECT_NEAR(before->Length(), 170 * kPi, kExact);
    EXPECT_TRUE(merged(quarter, arc({0, 0}, 100, 0.5, 2))->IsClosed());
    EXPECT_FALSE(merged(quarter, arc({0, 0}, 90, 0.5, 1)));
}

} // namespace

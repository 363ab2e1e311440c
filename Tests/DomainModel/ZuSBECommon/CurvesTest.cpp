/*
 * Checks the helpers for lines and arcs: directions at the ends, lengths along a curve and past
 * its ends, arcs from two points and a radius, comparison, and the alignment of a point to a
 * curve. Most tests run a table of curves, with arcs in both senses, since a sign that is right
 * for one sense can be wrong for the other. Null curves must give a neutral result.
 */
#include "DomainModel/ZuSBECommon/Curves.h"

#include "Geometry/CLine2d.h"
#include "Modeling/DebugMessageMgr.h"

#include <gtest/gtest.h>

#include <numbers>

using Point = hxr::CVec2<double>;
using CurvePtr = hxr::CRefPtr<hxr::CCurve2d>;

namespace {

constexpr double kPi = std::numbers::pi;

void expectNear(const Point& actual, const Point& expected)
{
    EXPECT_NEAR(actual.x, expected.x, 1e-9);
    EXPECT_NEAR(actual.y, expected.y, 1e-9);
}

} // namespace

TEST(Curves, DirectionsAtTheEnds)
{
    const struct
    {
        const char* name;
        CurvePtr curve;
        // Both vectors point out of the curve, so the one at the start runs against its direction.
        // They aren't unit vectors: a line gives its own length, an arc its radius. The quarter
        // circle starts upwards at (10, 0), hence (0, -10).
        Point atStart, atEnd;
        // The direction at the end, in radians. For the line to the left the y difference is -0.0,
        // for which atan2 yields -pi, yet pi is expected.
        double angle;
    } cases[] = {
        {"line", CurvePtr(new hxr::CLine2d({0, 0}, {0, -5})), {0, 5}, {0, -5}, -kPi / 2},
        {"line to the left", CurvePtr(new hxr::CLine2d({1, 0}, {0, -0.0})), {1, 0}, {-1, 0}, kPi},
        {"quarter", CurvePtr(new hxr::CArc2d({0, 0}, 10, 0, kPi / 2)), {0, -10}, {-10, 0}, kPi},
        {"clockwise", CurvePtr(new hxr::CArc2d({0, 0}, 10, kPi / 2, 0, -1)), {-10, 0}, {0, -10}, -kPi / 2},
        {"over a half circle", CurvePtr(new hxr::CArc2d({0, 0}, 10, 0, 1.5 * kPi)), {0, -10}, {10, 0}, 0},
        {"full circle", CurvePtr(new hxr::CArc2d({0, 0}, 10, 0, 2 * kPi)), {0, -10}, {0, 10}, kPi / 2},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        expectNear(ZuSBECommon::startVector(c.curve.get()), c.atStart);
        expectNear(ZuSBECommon::endVector(c.curve.get()), c.atEnd);
        EXPECT_NEAR(ZuSBECommon::angle(c.curve.get()), c.angle, 1e-9);
    }
    EXPECT_EQ(ZuSBECommon::angle(nullptr), 0);
}

TEST(Curves, LengthsBeyondTheEnds)
{
    for (const int sense : {1, -1}) {
        const hxr::CArc2d halfCircle({0, 0}, 10, 0, sense * kPi, sense);
        // Takes a point on the circle at the given angle from the start, measured in the arc's own
        // sense, so the same lengths hold for both senses.
        const auto lengthAt = [&](double angle) {
            return ZuSBECommon::extLengthAtPoint(&halfCircle, Point(10, 0).Rotated(sense * angle));
        };
        // The arc is 10 * pi long. Past its end the length goes on growing up to the point
        // opposite the middle, 15 * pi; beyond that the point counts as lying before the start,
        // (1.75 - 2) * 10 * pi = -2.5 * pi.
        EXPECT_NEAR(lengthAt(0.5 * kPi), 5 * kPi, 1e-9);
        EXPECT_NEAR(lengthAt(1.5 * kPi + 1e-9), 15 * kPi, 1e-6); // opposite the middle
        EXPECT_NEAR(lengthAt(1.75 * kPi), -2.5 * kPi, 1e-9);
    }
    const hxr::CLine2d line({0, 0}, {100, 0});
    // Only the part along the line counts: the 3 sideways is ignored, and a point before the start
    // is negative.
    EXPECT_DOUBLE_EQ(ZuSBECommon::extLengthAtPoint(&line, {-5, 3}), -5);
    EXPECT_EQ(ZuSBECommon::extLengthAtPoint(nullptr, {-5, 3}), 0);
}

TEST(Curves, LineWhereThereIsNoArc)
{
    // The radius is too small for the chord of 100 by rounding only, so this must still become a
    // half circle. With 49 no arc can reach both points, and a line takes its place.
    const CurvePtr halfCircle(
        ZuSBECommon::createArcLine({0, 0}, {100, 0}, 50 * (1 - 1e-12), hxr::CArc2d::CwMinor));
    EXPECT_EQ(halfCircle->Type(), hxr::CCurve2d::CircularArc);
    const CurvePtr tooFar(ZuSBECommon::createArcLine({0, 0}, {100, 0}, 49, hxr::CArc2d::CwMinor));
    EXPECT_EQ(tooFar->Type(), hxr::CCurve2d::StraightLine);
    EXPECT_EQ(tooFar->EndPoint(), Point(100, 0));
}

TEST(Curves, EqualCurves)
{
    const hxr::CLine2d line({0, 0}, {100, 0}), reversed({100, 0}, {0, 0}), near({0, 0.5}, {100, 0}),
        far({0, 0.51}, {100, 0});
    // The two halves share both end points and the radius, so comparing those alone would take
    // them for equal.
    const hxr::CArc2d upper({0, 0}, 10, 0, kPi), upperReversed({0, 0}, 10, kPi, 0, -1),
        lower({0, 0}, 10, 0, -kPi, -1);
    const struct
    {
        const char* name;
        const hxr::CCurve2d *curve1, *curve2;
        // The tolerance is 0.5 and includes its limit: a start that is 0.5 away still matches,
        // 0.51 doesn't. The second flag is for comparing with the direction ignored.
        bool isEqual, isEqualEitherWay;
    } cases[] = {
        {"reversed line", &line, &reversed, false, true},
        {"just within the tolerance", &line, &near, true, true},
        {"just outside", &line, &far, false, false},
        {"line and arc", &line, &upper, false, false},
        {"reversed arc", &upper, &upperReversed, false, true},
        {"the two halves of a circle", &upper, &lower, false, false},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        EXPECT_EQ(ZuSBECommon::isEqualCurve(c.curve1, c.curve2, false, 0.5), c.isEqual);
        EXPECT_EQ(ZuSBECommon::isEqualCurve(c.curve1, c.curve2, true, 0.5), c.isEqualEitherWay);
    }
    pelk::DebugWarningRecorder warnings;
    EXPECT_FALSE(ZuSBECommon::isEqualCurve(&line, nullptr, true, 1));
    EXPECT_TRUE(warnings.contains("ZuSBECommon::isEqualCurve", "pCv2为空"));
}

TEST(Curves, AlignBarPoint)
{
    // Only one unit long, so the target at x = 7 lies far beyond its end; the direction is what
    // counts.
    const CurvePtr level(new hxr::CLine2d({0, 0}, {1, 0}));
    const CurvePtr arc(new hxr::CArc2d({0, 0}, 10, 0, kPi / 2));
    const struct
    {
        const char* name;
        CurvePtr curve;
        // With a curve, the result keeps one coordinate of the anchor and takes the other from the
        // target. Beside the level line y stays 5 and x becomes 7; on top of the arc x stays 0 and
        // y becomes 9.
        Point anchor, target, expected;
    } cases[] = {
        {"beside the line", level, {0, 5}, {7, 9}, {7, 5}},
        {"on the line's extension", level, {3, 0}, {7, 9}, {7, 0}},
        {"on the arc's circle, target above", arc, {0, -10}, {7, 9}, {7, -10}},
        {"on the arc, target below", arc, {0, 10}, {7, 9}, {0, 9}},
        {"beside the arc", arc, {15, 0}, {7, 9}, {15, 9}},
        {"no curve", nullptr, {15, 0}, {7, 9}, {0, 0}},
    };
    pelk::DebugWarningRecorder warnings;
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        expectNear(ZuSBECommon::calcAlignBarCmdPoint(c.anchor, c.target, c.curve), c.expected);
    }
    EXPECT_TRUE(warnings.contains("ZuSBECommon::calcAlignBarCmdPoint", "pLine为空"));
    // Aligning to x = 7 must not lengthen the curve that was passed in.
    EXPECT_EQ(level->EndPoint(), Point(1, 0)); // a guide line's own curve
}

/*
 * Exercises circular arcs built from two ends with a radius and type, from a centre with two
 * angles and from a centre with two points, then changed in place by setting, lengthening,
 * cutting, reversing and offsetting. Parameters along an arc are lengths, so half the length gives
 * its middle, which tells apart arcs that share their ends. Values that an arc must hand back
 * untouched are compared exactly; most of those that go through trigonometry get a tolerance.
 */
#include "Geometry/CArc2d.h"
#include "Points.h"

#include <limits>

using hxr::CArc2d;
using hxr::CRefPtr;
using Point = hxr::CVec2<double>;
using std::numbers::pi;

namespace {

// The ends do not show on which side of the chord an arc runs, but the point at half its length
// does.
Point MiddleOf(const CArc2d& arc)
{
    return arc.GetPoint(0.5 * arc.Length());
}

} // namespace

TEST(CArc2d, RunsThroughItsEndsWithTheRadiusAndType)
{
    struct Case
    {
        const char* name;
        double radius;
        int type;
        Point middle;
        double bulge;
    };
    // Half the chord is 50, so the centre lies sqrt(10000 - 2500) = 86.6 from it. The short arc
    // rises 13.4 from the chord and the long one 186.6.
    const double rise = 100 - std::sqrt(7500.0);
    // The bulge is the tangent of a quarter of the sweep. The short arc turns by 60 degrees, which
    // gives tan(15), and the long one by 300, which gives tan(75) = 1 / tan(15).
    const double flat = std::tan(pi / 12);
    // Counter-clockwise from left to right passes below the chord. Type 7 acts like type 1. A
    // radius that cannot span the chord of 100, or is not a number, becomes 50, which gives the
    // half circle on the side of the type.
    const Case cases[] = {
        {"counter-clockwise, short way", 100, 1, {50, -rise}, flat},
        {"clockwise, short way", 100, 2, {50, rise}, -flat},
        {"counter-clockwise, long way", 100, 3, {50, rise - 200}, 1 / flat},
        {"clockwise, long way", 100, 4, {50, 200 - rise}, -1 / flat},
        {"unknown type", 100, 7, {50, -rise}, flat},
        {"half circle", 50, 1, {50, -50}, 1},
        {"radius too small", 0, 1, {50, -50}, 1},
        {"radius below 0", -20, 2, {50, 50}, -1},
        {"radius not a number", std::numeric_limits<double>::quiet_NaN(), 1, {50, -50}, 1},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.name);
        const CArc2d arc({0, 0}, {100, 0}, c.radius, static_cast<CArc2d::ArcType>(c.type));
        EXPECT_EQ(arc.StartPoint(), Point(0, 0));
        EXPECT_EQ(arc.EndPoint(), Point(100, 0));
        EXPECT_SAME_PLACE(MiddleOf(arc), c.middle);
        EXPECT_NEAR(arc.GetBulge(), c.bulge, 1e-9);
        // Takes the radius from the arc, as it differs from the given one where that was too
        // small: 0 becomes 50, and the length is 50 * 4 * atan(1) = 50 pi.
        EXPECT_NEAR(arc.Length(), arc.Radius() * 4 * std::atan(std::abs(c.bulge)), 1e-9);
    }
}

TEST(CArc2d, WithEqualEndsHasNoLength)
{
    // Equal ends mean no arc for any type, not a full circle, and a parameter past the length
    // still gives the one point there is.
    for (const int type : {1, 2, 3, 4}) {
        const CArc2d arc({5, 7}, {5, 7}, 12, static_cast<CArc2d::ArcType>(type));
        EXPECT_EQ(arc.Length(), 0);
        EXPECT_EQ(arc.GetPoint(3), Point(5, 7));
        EXPECT_EQ(arc.EndVt(), Point());
    }
    const CArc2d nearly({0, 0}, {1e-17, 0}, 12, CArc2d::CcwMinor); // too short a chord to have a direction
    // The centre must still lie one radius from the start, although the chord gives no direction
    // to place it by.
    EXPECT_NEAR(nearly.CenterPt().Length(), 12, 1e-9);
    EXPECT_EQ(CArc2d({0, 0}, {10, 0}, {10, 0}, -1).Length(), 0);
    // Equal angles give nothing; a full circle needs angles that are 2 pi apart.
    EXPECT_EQ(CArc2d({0, 0}, 10, 1.5, 1.5).Length(), 0);
}

TEST(CArc2d, SweepsFromAngleToAngleInItsSense)
{
    struct Case
    {
        const char* name;
        double start;
        double end;
        int clockSign;
        // Angle passed over in the sense of clockSign, so it is never negative.
        double sweep;
    };
    // An end that lies behind the start gets a whole turn added: from 0.75 pi to -0.75 pi is -1.5
    // pi, plus 2 pi makes pi / 2. In the last case the end is behind by rounding alone, and a turn
    // added there would make a full circle out of nothing.
    const Case cases[] = {
        {"first quarter", 0, pi / 2, 1, pi / 2},
        {"the other way round", 0, pi / 2, -1, 1.5 * pi},
        {"over the jump of the angle", 0.75 * pi, -0.75 * pi, 1, pi / 2},
        {"back over the jump", -0.75 * pi, 0.75 * pi, -1, pi / 2},
        {"downwards", pi / 2, 0, 1, 1.5 * pi},
        {"full", 0, 2 * pi, 1, 2 * pi},
        {"full, clockwise", 0, 2 * pi, -1, 2 * pi},
        {"full from the left", -pi, pi, 1, 2 * pi},
        {"full from below", -pi / 2, 1.5 * pi, -1, 2 * pi},
        {"rounding before the start", 1, 1 - 1e-15, 1, 0},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.name);
        const Point centre(1000, -300);
        const CArc2d arc(centre, 50, c.start, c.end, c.clockSign);
        EXPECT_NEAR(arc.Length(), 50 * c.sweep, 1e-9);
        // The end angle runs on from the start angle instead of repeating the argument: 0.75 pi to
        // -0.75 pi reads back as 1.25 pi.
        EXPECT_NEAR(arc.EndAngle(), c.start + c.clockSign * c.sweep, 1e-9);
        EXPECT_SAME_PLACE(arc.StartPoint(), centre + Point(50 * std::cos(c.start), 50 * std::sin(c.start)));
        EXPECT_SAME_PLACE(arc.EndPoint(), centre + Point(50 * std::cos(c.end), 50 * std::sin(c.end)));
        const double middle = c.start + c.clockSign * 0.5 * c.sweep;
        EXPECT_SAME_PLACE(MiddleOf(arc), centre + Point(50 * std::cos(middle), 50 * std::sin(middle)));
        EXPECT_EQ(arc.IsClosed(), c.sweep == 2 * pi);
    }
}

TEST(CArc2d, SetFromItsOwnGettersStaysTheSame)
{
    // The circle reads back with an end angle of -2 pi, which Set must take for a full turn and
    // not for equal angles.
    CArc2d circle({3, 4}, 7, 0, 2 * pi, -1);
    CArc2d hook({-8.485, -20.485}, {0, 0}, 12, CArc2d::CwMinor);
    for (CArc2d* arc : {&circle, &hook}) {
        const std::string before = arc->AsString();
        arc->Set(arc->CenterPt(), arc->Radius(), arc->StartAngle(), arc->EndAngle(), arc->ClockSign());
        EXPECT_EQ(arc->AsString(), before);
    }
    EXPECT_TRUE(circle.IsClosed());
    // A quarter of a full turn is pi / 2, where the tangent has no limit, so the bulge is huge,
    // and negative as the circle runs clockwise.
    EXPECT_LT(circle.GetBulge(), -1e9);
}

TEST(CArc2d, NewEndMovesOntoTheCircleThatTheArcHas)
{
    CArc2d arc({0, 0}, {100, 0}, {0, 100}, 1);
    EXPECT_EQ(arc.Radius(), 100);
    // The start fixes the radius of 100, and the end only gives a direction: (-30, 0) is moved out
    // to (-100, 0).
    arc.Set(arc.CenterPt(), arc.StartPoint(), {-30, 0}, 1);
    EXPECT_EQ(arc.Radius(), 100);
    EXPECT_SAME_PLACE(arc.EndPoint(), Point(-100, 0));
    EXPECT_SAME_PLACE(MiddleOf(arc), Point(0, 100));

    // An end that is only 0.0007 off the circle is kept as given, so that it still equals the
    // point a neighbouring curve uses.
    const Point nearly(0, -100.0007);
    arc.Set(arc.CenterPt(), arc.StartPoint(), nearly, -1);
    EXPECT_EQ(arc.EndPoint(), nearly);
    EXPECT_NEAR(arc.Length(), 50 * pi, 1e-9);
}

TEST(CArc2d, GrowsUpToTheFullCircle)
{
    CArc2d arc({0, 0}, 100, 0, pi / 2);
    arc.Extend(50 * pi, true);
    EXPECT_SAME_PLACE(arc.EndPoint(), Point(-100, 0));
    // With false the arc grows backwards from its start: 25 pi at radius 100 is pi / 4, which
    // moves the start from 0 to -45 degrees.
    arc.Extend(25 * pi, false);
    EXPECT_SAME_PLACE(arc.StartPoint(), Point(0, -100).Rotated(pi / 4));
    EXPECT_FALSE(arc.IsClosed());
    // Only 75 pi are left to the full circle, so the first call stops there and the second finds
    // nothing to add.
    arc.Extend(100000, true);
    arc.Extend(100000, false);
    EXPECT_TRUE(arc.IsClosed());
    EXPECT_EQ(arc.Length(), 2 * pi * 100);
    EXPECT_EQ(arc.StartPoint(), arc.EndPoint());
}

TEST(CArc2d, IsCutAtAParameter)
{
    CArc2d circle({0, 0}, 100, 0, 2 * pi, -1);
    // The circle keeps the part before the cut, a quarter turn clockwise, and the caller becomes
    // the holder of the rest.
    const CRefPtr<hxr::CCurve2d> rest(circle.Subdivide(50 * pi));
    ASSERT_TRUE(rest);
    EXPECT_SAME_PLACE(circle.EndPoint(), Point(0, -100));
    EXPECT_EQ(rest->StartPoint(), circle.EndPoint());
    EXPECT_SAME_PLACE(rest->GetPoint(100 * pi), Point(0, 100));
    EXPECT_NEAR(rest->Length(), 150 * pi, 1e-9);

    // Drops the first 135 pi of 150 pi; the end stays in place.
    rest->SetStartT(0.9 * rest->Length());
    EXPECT_NEAR(rest->Length(), 15 * pi, 1e-9);
    EXPECT_SAME_PLACE(rest->EndPoint(), Point(100, 0));
}

TEST(CArc2d, ReversedIsTheSameCurveBackwards)
{
    const CArc2d arc({20, 10}, 30, 0.3, 2.9);
    CArc2d back(arc);
    back.Reverse();
    // Exact equality, so a middle found in one direction can be compared with one found in the
    // other.
    EXPECT_EQ(MiddleOf(back), MiddleOf(arc));
    EXPECT_EQ(back.StartPoint(), arc.EndPoint());
    EXPECT_EQ(back.Length(), arc.Length());
    EXPECT_EQ(back.ClockSign(), -1);
    EXPECT_SAME_PLACE(back.FirstDerivative(10), -arc.FirstDerivative(arc.Length() - 10));
}

TEST(CArc2d, OffsetChangesTheRadiusOnly)
{
    CArc2d inner({0.1, 0.2}, 100, 0.5, 2);
    CArc2d outer(inner);
    // An offset goes to the left, which is towards the centre of a counter-clockwise arc. One that
    // uses up the radius is refused and leaves the arc as it was, so the 30 below still starts
    // from 100.
    EXPECT_FALSE(inner.Offset(100));
    EXPECT_FALSE(inner.Offset(130));
    EXPECT_TRUE(inner.Offset(30));
    EXPECT_EQ(inner.Radius(), 70);
    outer.Reverse();
    EXPECT_TRUE(outer.Offset(30));
    EXPECT_EQ(outer.Radius(), 130);
    EXPECT_EQ(inner.CenterPt(), outer.CenterPt());
    // The reversed arc ends where the first one started, at the angle 0.5.
    EXPECT_SAME_PLACE(outer.EndPoint(), Point(0.1, 0.2) + Point(130, 0).Rotated(0.5));
}

TEST(CArc2d, BoxIncludesTheBulge)
{
    struct Case
    {
        const char* name;
        CArc2d arc;
        hxr::CBox2<double> expected;
    };
    const double d = 100 * std::sqrt(0.5);
    // The box needs the ends and those of the four outermost points of the circle that the arc
    // passes. From 45 to 135 degrees it passes the top, so y reaches 100 and not just d = 70.7.
    // The last arc stops 1e-7 before the top, at x = 100 * 1e-7 = 1e-5.
    const Case cases[] = {
        {"top", {{0, 0}, 100, pi / 4, 0.75 * pi}, {-d, d, d, 100}},
        {"everything but the top", {{0, 0}, 100, pi / 4, 0.75 * pi, -1}, {-100, -100, 100, d}},
        {"left, over the jump", {{0, 0}, 100, 0.75 * pi, -0.75 * pi}, {-100, -d, -d, d}},
        {"full", {{7, 8}, 100, 1, 1 + 2 * pi}, {-93, -92, 107, 108}},
        {"within a quarter", {{0, 0}, 100, pi / 4, pi / 2 - 1e-7}, {1e-5, d, d, 100}},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.name);
        EXPECT_SAME_PLACE(c.arc.Box().minPt, c.expected.minPt);
        EXPECT_SAME_PLACE(c.arc.Box().maxPt, c.expected.maxPt);
    }
}

TEST(CArc2d, WithoutGeometryIsHarmless)
{
    // Has no radius, and each call has to leave it that way.
    CArc2d none;
    none.Extend(10, true);
    none.SetStartT(-5);
    EXPECT_FALSE(none.Offset(-10));
    EXPECT_EQ(none.Length(), 0);
    EXPECT_EQ(none.GetPoint(1), Point());
    EXPECT_EQ(none.EndVt(), Point());
    EXPECT_FALSE(none.IsClosed());
    EXPECT_EQ(none.AsString(), "");
    const CRefPtr<CArc2d> copy(none.Clone());
    EXPECT_EQ(copy->Radius(), 0);
}

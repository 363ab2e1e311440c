/*
 * Checks moving the end of a line or an arc, by a length or to a point, and finding the centre of
 * an arc from its ends, radius and type. The functions report success as a bool, and a refused
 * call must leave the curve or the output point as it was. For that reason the tests look at the
 * geometry again after each refusal on a usable curve.
 */
#include "PlaneAlgorithms/XOMAlgorithm.h"

#include "Shapes.h"

#include <limits>

namespace {

using hxr::CArc2d;

TEST(XOMAlgorithm, LineExtend)
{
    const CurvePtr edge = line(0, 0, 100, 0);
    EXPECT_TRUE(XOMAlgorithm::lineExtend(edge.get(), 20, XOMExtendStart));
    // A negative length shortens. The line now runs from -20 to 70, so its length is 90 and taking
    // off another 90 would leave nothing; the next call is refused.
    EXPECT_TRUE(XOMAlgorithm::lineExtend(edge.get(), -30, XOMExtendEnd));
    expectPoint(edge->StartPoint(), {-20, 0});
    expectPoint(edge->EndPoint(), {70, 0});
    EXPECT_FALSE(XOMAlgorithm::lineExtend(edge.get(), -90, XOMExtendEnd));
    EXPECT_NEAR(edge->Length(), 90, kExact);
    // Coinciding ends give no direction to extend in.
    EXPECT_FALSE(XOMAlgorithm::lineExtend(line(1, 1, 1, 1).get(), 10, XOMExtendEnd));
    EXPECT_FALSE(XOMAlgorithm::lineExtend(nullptr, 10, XOMExtendEnd));

    // An arc keeps two ends.
    const CurvePtr quarter = arc({0, 0}, 100, 0, 0.5);
    EXPECT_TRUE(XOMAlgorithm::lineExtend(quarter.get(), 100000, XOMExtendEnd));
    EXPECT_FALSE(quarter->IsClosed());
    // However much is asked for, the arc stops g_DistEpsilon short of the full circumference,
    // because closing it would merge its ends.
    EXPECT_NEAR(quarter->Length(), 200 * kPi - hxr::g_DistEpsilon, kExact);
    const CurvePtr circle = arc({0, 0}, 100, 0, 2);
    EXPECT_TRUE(XOMAlgorithm::lineExtend(circle.get(), 50, XOMExtendEnd));
    EXPECT_TRUE(circle->IsClosed());
}

TEST(XOMAlgorithm, InnerExtendTo)
{
    const CurvePtr edge = line(0, 0, 90, 30);
    const Point place(1.0 / 3.0, 1.0 / 9.0);
    EXPECT_TRUE(XOMAlgorithm::innerExtendTo(place, edge.get(), XOMExtendStart));
    EXPECT_EQ(edge->StartPoint(), place);
    EXPECT_TRUE(XOMAlgorithm::innerExtendTo({120, 40}, edge.get(), XOMExtendEnd));
    EXPECT_EQ(edge->EndPoint(), Point(120, 40));
    // The first point lies behind the start and would turn the line round; the second is the start
    // and would leave no length.
    for (const Point& turning : {Point(-30, -10), place}) {
        EXPECT_FALSE(XOMAlgorithm::innerExtendTo(turning, edge.get(), XOMExtendEnd));
        EXPECT_EQ(edge->EndPoint(), Point(120, 40));
    }

    // Runs clockwise from (-100, 0) over the top to (100, 0). Moving its ends to 90 and -45
    // degrees leaves 135 degrees, or 75 pi.
    const CurvePtr half = arc({0, 0}, 100, 1, 0, -1);
    EXPECT_TRUE(XOMAlgorithm::innerExtendTo(Point(100, 0).Rotated(-0.25 * kPi), half.get(), XOMExtendEnd));
    EXPECT_TRUE(XOMAlgorithm::innerExtendTo({0, 100}, half.get(), XOMExtendStart));
    EXPECT_EQ(hxr::AsArc(*half)->ClockSign(), -1);
    expectPoint(half->StartPoint(), {0, 100});
    EXPECT_NEAR(half->Length(), 75 * kPi, kExact);
    // 108 degrees lies behind the new start at 90 degrees for a clockwise arc, so the end may not
    // go there.
    EXPECT_FALSE(XOMAlgorithm::innerExtendTo(Point(100, 0).Rotated(0.6 * kPi), half.get(), XOMExtendEnd));
    EXPECT_NEAR(half->Length(), 75 * kPi, kExact);
}

TEST(XOMAlgorithm, CentreFromTwoEnds)
{
    Point centre(7, 7);
    // A chord of 100 needs a radius of at least 50. This one falls short only by rounding noise
    // and must still be accepted, with the centre in the middle of the chord.
    const double almostHalf = 50 / (1 + 1e-12);
    EXPECT_TRUE(XOMAlgorithm::isValidArc({0, 0}, {100, 0}, almostHalf, CArc2d::CwMinor));
    EXPECT_TRUE(XOMAlgorithm::calcCenterPt({0, 0}, {100, 0}, almostHalf, CArc2d::CwMinor, centre));
    expectPoint(centre, {50, 0}, 1e-3);
    EXPECT_TRUE(XOMAlgorithm::calcCenterPt({-8.485, -20.485}, {0, 0}, 12, CArc2d::CwMinor, centre));
    expectPoint(centre, {0, -12}, 1e-3); // a hook

    struct Case
    {
        const char* name;
        Point end;
        double radius;
        // An int rather than the enumeration, so that the table can hold a value that is no type.
        int type;
    };
    for (const Case& c : {Case{"too small", {100, 0}, 49, 1}, Case{"no radius", {100, 0}, 0, 1},
                          Case{"equal ends", {0, 0}, 50, 1}, Case{"no type", {100, 0}, 60, 5},
                          Case{"no number", {100, 0}, std::numeric_limits<double>::quiet_NaN(), 1}}) {
        SCOPED_TRACE(c.name);
        const auto type = static_cast<CArc2d::ArcType>(c.type);
        EXPECT_FALSE(XOMAlgorithm::isValidArc({0, 0}, c.end, c.radius, type));
        // Set again for every case, so that a refused call which still wrote a centre would show.
        // NaN needs its own row because every ordered comparison with it is false.
        centre = {7, 7};
        EXPECT_FALSE(XOMAlgorithm::calcCenterPt({0, 0}, c.end, c.radius, type, centre));
        EXPECT_EQ(centre, Point(7, 7));
    }
}

} // namespace

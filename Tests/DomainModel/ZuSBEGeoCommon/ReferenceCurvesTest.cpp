/*
 * Checks the plane geometry behind reference lines: a circle through three points, bars that
 * follow a guide line, line ends close to an outline, and the length at which a point projects
 * onto a line. Each test runs a table of small shapes whose answers can be worked out by hand.
 * Degenerate input, such as points on a line or a missing outline, has defined results as well.
 */
#include "DomainModel/ZuSBEGeoCommon/ReferenceCurves.h"

#include "DomainModel/ZuSBEGeoCommon/ZuGuildLine.h"
#include "Geometry/CArc2d.h"
#include "Geometry/CLine2d.h"
#include "Geometry/CPolygon.h"
#include "Modeling/DebugMessageMgr.h"
#include "PlaneAlgorithms/CurveDistance.h"

#include <numbers>

#include <gtest/gtest.h>

using Point = hxr::CVec2<double>;
using CurvePtr = hxr::CRefPtr<hxr::CCurve2d>;

TEST(ReferenceCurves, CircleThroughThreePoints)
{
    const struct
    {
        const char* name;
        Point p1, p2, p3;
        // For a rise h over half a chord c the radius is (c² + h²) / 2h. With c = 50000, a rise of
        // 200 gives 6250100 and still an arc, while 100 gives 12500050 and a straight line from p1
        // to p3.
        double radius; // 0: a straight line
        int clockSign;
    } cases[] = {
        {"right angle", {10, 0}, {0, 10}, {-10, 0}, 10, 1},
        {"ends exchanged", {-10, 0}, {0, 10}, {10, 0}, 10, -1},
        {"short way", {0, -500}, {500, 0}, {0, 500}, 500, 1},
        {"flat angle at p2", {6, 8}, {8, 6}, {10, 0}, 10, -1},
        {"sharp angle at p2", {6, -8}, {-10, 0}, {6, 8}, 10, -1},
        {"on a line", {0, 0}, {50, 0}, {100, 0}, 0, 0},
        {"ends coincide", {0, 0}, {50, 50}, {0, 0}, 0, 0},
        {"radius beyond reason", {0, 0}, {50000, 100}, {100000, 0}, 0, 0},
        {"long and nearly flat", {0, 0}, {50000, 200}, {100000, 0}, 6250100, -1},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        const CurvePtr curve(calcThreePtCir(c.p1, c.p2, c.p3));
        ASSERT_TRUE(curve);
        EXPECT_EQ(curve->StartPoint(), c.p1);
        const auto* arc = dynamic_cast<const hxr::CArc2d*>(curve.get());
        ASSERT_EQ(arc != nullptr, c.radius > 0);
        if (!arc) {
            EXPECT_EQ(curve->EndPoint(), c.p3);
            continue;
        }
        EXPECT_NEAR(arc->Radius(), c.radius, 1e-6 * c.radius);
        EXPECT_EQ(arc->ClockSign(), c.clockSign);
        // The arc runs on past p3 almost all the way round and stops 0.01 short of its start. The
        // order of the points therefore decides the direction but not the length.
        EXPECT_NEAR(arc->Length(), 2 * std::numbers::pi * arc->Radius() - 0.01, 1e-3);
        for (const Point& point : {c.p2, c.p3})
            EXPECT_LE(tqv::distanceToCurve(point, arc, hxr::Extent::Bounded), 0.01);
    }
}

TEST(ReferenceCurves, BarsAlongAGuideLine)
{
    const auto guide = [](const hxr::CCurve2d& base, const hxr::CCurve2d& line) {
        ZuGuildLine guideLine(0, "");
        guideLine.setLine(CurvePtr(line.Clone()));
        guideLine.setOffsetBaseLine(&base);
        return guideLine;
    };
    // The guide line lies 25 inside the edge. With the tolerance of 10 used below, a bar at height
    // 30 follows it and one at 50 does not.
    const ZuGuildLine straight = guide(hxr::CLine2d({0, 0}, {400, 0}), hxr::CLine2d({25, 25}, {375, 25}));
    const ZuGuildLine round =
        guide(hxr::CArc2d({0, 0}, 300, 0, std::numbers::pi), hxr::CArc2d({0, 0}, 275, 0, std::numbers::pi));
    const hxr::CLine2d along({50, 30}, {300, 30}), far({50, 50}, {300, 50}), across({50, 25}, {50, 300});
    const hxr::CLine2d beyond({500, 25}, {600, 25}), longer({-100, 25}, {500, 25}),
        reversed({300, 30}, {50, 30});
    // Both arcs lie 5 from the guide line's circle, but angles 4 to 5 are beyond pi, where the
    // round side ends.
    const hxr::CArc2d roundAlong({0, 0}, 270, 0.5, 1.5), roundBeyond({0, 0}, 270, 4, 5);
    const struct
    {
        const char* name;
        const hxr::CCurve2d* bar;
        const ZuGuildLine* guideLine;
        bool expected;
    } cases[] = {
        {"along", &along, &straight, true},
        {"along, the other way", &reversed, &straight, true},
        {"longer than the edge", &longer, &straight, true},
        {"too far beside", &far, &straight, false},
        {"across", &across, &straight, false},
        {"beyond the end", &beyond, &straight, false},
        {"piece of a round side", &roundAlong, &round, true},
        {"on the other half of the circle", &roundBeyond, &round, false},
        {"straight bar at a round side", &along, &round, false},
        {"no bar", nullptr, &straight, false},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        EXPECT_EQ(isCurveOverLap(c.bar, c.guideLine, 10), c.expected);
    }

    // The recorder has to exist before the call whose warning it is to catch.
    pelk::DebugWarningRecorder warnings;
    const ZuGuildLine noBase(0, "");
    EXPECT_FALSE(isCurveOverLap(&along, &noBase, 10));
    EXPECT_TRUE(warnings.contains("isCurveOverLap", "pOffsetBaseLine为空"));
}

TEST(ReferenceCurves, EndsOfALineAtTheOutline)
{
    const hxr::CPolygon outline({{0, 0}, {400, 0}, {400, 600}, {0, 600}});
    const hxr::CPolygon noLoops;
    // An end 30 from the side counts as being at the outline here, while 100 or more does not.
    const hxr::CLine2d both({30, 300}, {370, 300}), start({30, 300}, {200, 300}), end({200, 300}, {370, 300});
    const hxr::CLine2d neither({100, 300}, {300, 300}), crossing({-20, 300}, {200, 300});
    const struct
    {
        const char* name;
        const hxr::CPolygon* outline;
        const hxr::CCurve2d* line;
        // 0 means both ends, 1 the start alone, 2 the end alone and 3 neither. Without an outline
        // or loops there is nothing to reach, hence 3.
        int expected;
    } cases[] = {
        {"both", &outline, &both, 0},
        {"start", &outline, &start, 1},
        {"end", &outline, &end, 2},
        {"neither", &outline, &neither, 3},
        {"start outside", &outline, &crossing, 1},
        {"no loops", &noLoops, &both, 3},
        {"no outline", nullptr, &both, 3},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        EXPECT_EQ(whichSideOfLineIsLimited(c.outline, c.line, 20, 9), c.expected);
        // Limited means both ends, so one end at the outline is not enough.
        EXPECT_EQ(isLimitedLine(c.outline, c.line, 20, 9), c.expected == 0);
    }

    // For a pair of lines it is enough that one has both ends at the outline or that both start
    // there. A start on one line and an end on the other do not complete each other.
    const auto hoopLimited = [&](const hxr::CLine2d& a, const hxr::CLine2d& b) {
        return isRectHoopLineLimited(&outline, &a, &b, 20, 9);
    };
    EXPECT_TRUE(hoopLimited(start, start));
    EXPECT_TRUE(hoopLimited(neither, both));
    EXPECT_FALSE(hoopLimited(start, end));
    EXPECT_FALSE(hoopLimited(neither, neither));
}

TEST(ReferenceCurves, LengthsBeforeTheStartAreNegative)
{
    const hxr::CLine2d line({0, 0}, {100, 0});
    // The point is projected onto the line extended both ways, so the 3 sideways does not count
    // and neither end cuts the length off.
    EXPECT_DOUBLE_EQ(lengthAtPoint(&line, {-5, 3}), -5);
    EXPECT_DOUBLE_EQ(lengthAtPoint(&line, {120, 0}), 120);
}

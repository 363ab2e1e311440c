/*
 * Checks the functions that turn separate legs into a bar's path: joining them with bends, fitting
 * them to a length and moving them by half a diameter to the inner side. pathOf builds the input
 * from start and end points, and expectLegs compares the outcome curve by curve. Further tests
 * cover shared curves, which must stay as they are, and missing paths, which must be reported.
 */
#include "DomainModel/ZuSBECommon/BarPath.h"

#include "Geometry/CArc2d.h"
#include "Geometry/CLine2d.h"
#include "Geometry/CPolygon.h"
#include "Modeling/DebugMessageMgr.h"

#include <gtest/gtest.h>

#include <numbers>

using Point = hxr::CVec2<double>;
using Path = hxr::CRefPtr<hxr::CCoedgeList>;

namespace {

struct Leg
{
    Point start, end;
};

Path pathOf(const std::vector<Leg>& legs)
{
    Path path(new hxr::CCoedgeList);
    for (const Leg& leg : legs)
        path->AddCurve(new hxr::CLine2d(leg.start, leg.end));
    return path;
}

// Compares only the number of curves and their ends, so a bend is written as a Leg from its first
// to its last point; its shape is left to BendsRunSmoothlyToEitherSide.
void expectLegs(const Path& path, const std::vector<Leg>& expected)
{
    // ASSERT leaves this helper before an index could run past the shorter list, but the calling
    // test goes on.
    ASSERT_EQ(path->CoedgeCount(), int(expected.size()));
    for (size_t i = 0; i < expected.size(); ++i) {
        SCOPED_TRACE(i);
        const hxr::CCurve2d* curve = path->GetCurve(int(i));
        EXPECT_LE(curve->StartPoint().DistanceTo(expected[i].start), 1e-9);
        EXPECT_LE(curve->EndPoint().DistanceTo(expected[i].end), 1e-9);
    }
}

} // namespace

TEST(BarPath, JoinsAndBendsTheLegs)
{
    const struct
    {
        const char* name;
        std::vector<Leg> legs;
        // With radius 25 a right-angled corner at (100, 0) loses 25 on both legs: the bend runs
        // from (75, 0) to (100, 25). Crossing legs are first cut back to their crossing. Legs that
        // stand apart keep their ends, and the bend fills the gap from (100, 0) to (115, 15). A
        // cut that would leave only 0.0005 of the first leg isn't made, so the bend starts at the
        // corner itself.
        std::vector<Leg> path;
        // Positions of the bends in the finished path, not in the list of legs; a straight joint
        // adds none.
        QList<int> bends;
    } cases[] = {
        {"nothing", {}, {}, {}},
        {"one leg", {{{0, 0}, {100, 0}}}, {{{0, 0}, {100, 0}}}, {}},
        {"corner",
         {{{0, 0}, {100, 0}}, {{100, 0}, {100, 90}}},
         {{{0, 0}, {75, 0}}, {{75, 0}, {100, 25}}, {{100, 25}, {100, 90}}},
         {1}},
        {"crossing legs",
         {{{0, 0}, {130, 0}}, {{100, -40}, {100, 90}}},
         {{{0, 0}, {75, 0}}, {{75, 0}, {100, 25}}, {{100, 25}, {100, 90}}},
         {1}},
        {"round a point bar",
         {{{0, 0}, {100, 0}}, {{115, 15}, {115, 90}}},
         {{{0, 0}, {100, 0}}, {{100, 0}, {115, 15}}, {{115, 15}, {115, 90}}},
         {1}},
        {"first leg too short to be cut",
         {{{0, 0}, {25.0005, 0}}, {{25.0005, 0}, {25.0005, 90}}},
         {{{0, 0}, {25.0005, 0}}, {{25.0005, 0}, {25.0005, 25}}, {{25.0005, 25}, {25.0005, 90}}},
         {1}},
        {"straight on",
         {{{0, 0}, {100, 0}}, {{100, 0}, {190, 0}}},
         {{{0, 0}, {100, 0}}, {{100, 0}, {190, 0}}},
         {}},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        const Path legs = pathOf(c.legs);
        // The 7 stands for an earlier result: the list must be replaced, not appended to.
        QList<int> bends = {7};
        const Path path(ZuSBECommon::fixLineBarLines(legs.get(), 25, &bends));
        expectLegs(path, c.path);
        EXPECT_EQ(bends, c.bends);
        // The legs are used up by the call, so a caller can't go on with the same list.
        EXPECT_EQ(legs->CoedgeCount(), 0);
    }
}

TEST(BarPath, BendsRunSmoothlyToEitherSide)
{
    // Turns are in radians, positive to the left. The sharpest, 2.6, takes 20 * tan(1.3), about
    // 72, from both legs, which still fits into their 200.
    for (double turn : {0.5, 1.0, 1.57, 2.0, 2.6, -0.5, -1.57, -2.6}) {
        SCOPED_TRACE(turn);
        const Point corner(200, 0);
        const Path legs = pathOf({{{0, 0}, corner}, {corner, corner + Point(200, 0).Rotated(turn)}});
        const Path path(ZuSBECommon::fixLineBarLines(legs.get(), 20));
        ASSERT_EQ(path->CoedgeCount(), 3);
        const hxr::CCurve2d* bend = path->GetCurve(1);
        // The bend must leave in the direction of the first leg and arrive in that of the second,
        // or the path would have a kink.
        EXPECT_TRUE(bend->FirstDerivative(0).IsEqualTo({1, 0}, 1e-9));
        EXPECT_TRUE(bend->EndVt().IsEqualTo(Point(1, 0).Rotated(turn), 1e-9));
    }
}

TEST(BarPath, ArcsMeetWithinAGap)
{
    // The line stops at 98 and the arc starts at (100, 0), so there is a gap of 2.
    const Path legs = pathOf({{{0, 0}, {98, 0}}});
    legs->AddCurve(new hxr::CArc2d({0, 0}, 100, 0, std::numbers::pi / 2));
    const Path path(ZuSBECommon::fixLineBarLines(legs.get(), 10));
    ASSERT_EQ(path->CoedgeCount(), 3);
    // Each curve gives up the radius of 10 from its own end: 98 - 10 = 88, and the quarter circle
    // 50 * pi - 10. The gap isn't closed first, which would leave 90 of the line.
    EXPECT_NEAR(path->GetCurve(0)->Length(), 88, 1e-9);
    EXPECT_NEAR(path->GetCurve(2)->Length(), 50 * std::numbers::pi - 10, 1e-9);
}

TEST(BarPath, LeavesSharedCurvesAlone)
{
    const Path legs = pathOf({{{0, 0}, {130, 0}}, {{100, 0}, {100, 90}}});
    // Holds the first leg on its own, as another owner of the curve would. Moving, fitting and
    // joining must put new curves into the lists instead of editing this one.
    const hxr::CRefPtr<hxr::CCurve2d> assistLine(legs->GetCurve(0));
    const Path moved(new hxr::CCoedgeList);
    moved->AddCoedgeList(legs.get());
    ZuSBECommon::fixActualSegs(moved.get(), nullptr, 20);
    Path fitted = legs;
    ZuSBECommon::fixLinesToGivenLength(fitted, 50);
    const Path path(ZuSBECommon::fixLineBarLines(legs.get(), 25));
    EXPECT_EQ(assistLine->StartPoint(), Point(0, 0));
    EXPECT_EQ(assistLine->EndPoint(), Point(130, 0));
}

TEST(BarPath, FitsTheLength)
{
    const struct
    {
        // The legs have 100 + 50 = 150. A smaller length is taken from the end, so 120 leaves 20
        // of the second leg and 30 drops it altogether; a greater one extends the last leg, so 200
        // makes it 100 long.
        double length;
        std::vector<Leg> path;
    } cases[] = {
        {120, {{{0, 0}, {100, 0}}, {{100, 0}, {100, 20}}}},
        {150, {{{0, 0}, {100, 0}}, {{100, 0}, {100, 50}}}},
        {200, {{{0, 0}, {100, 0}}, {{100, 0}, {100, 100}}}},
        {100, {{{0, 0}, {100, 0}}}},
        {100 + 1e-9, {{{0, 0}, {100, 0}}}}, // no second leg of no length
        {30, {{{0, 0}, {30, 0}}}},
        {0, {}},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.length);
        Path path = pathOf({{{0, 0}, {100, 0}}, {{100, 0}, {100, 50}}});
        ZuSBECommon::fixLinesToGivenLength(path, c.length);
        EXPECT_NEAR(ZuSBECommon::getLinesLength(path), c.length, 1e-9);
        ASSERT_EQ(path->CoedgeCount(), int(c.path.size()));
        for (int i = 0; i < path->CoedgeCount(); ++i)
            EXPECT_LE(path->GetCurve(i)->EndPoint().DistanceTo(c.path[i].end), 1e-6);
    }
}

TEST(BarPath, FitsTheLengthOfLegsThatDoNotMeet)
{
    const std::vector<Leg> roundABar = {{{0, 0}, {100, 0}}, {{114, 14}, {114, 64}}};
    const std::vector<Leg> crossing = {{{0, 0}, {100, 0}}, {{90, -10}, {90, 50}}};
    // A quarter circle of radius 14, about 22, which joins (100, 0) to (114, 14).
    const double bend = 14 * std::numbers::pi / 2;
    const struct
    {
        const char* name;
        std::vector<Leg> legs;
        double length;
        // With the bend, 100 + 22 + 30 ends the second leg at y = 44. A length of 110 would end
        // inside the bend, between 100 and 122, so the first leg is lengthened to 110 instead.
        // Crossing legs count only from their crossing at (90, 0): 120 leaves 30 of the second
        // leg, and 190 needs 100.
        std::vector<Leg> path;
    } cases[] = {
        {"the bend counts", roundABar, 130 + bend, {{{0, 0}, {100, 0}}, {{114, 14}, {114, 44}}}},
        {"no end in the bend", roundABar, 110, {{{0, 0}, {110, 0}}}},
        {"up to the crossing", crossing, 120, {{{0, 0}, {90, 0}}, {{90, 0}, {90, 30}}}},
        {"beyond the legs", crossing, 190, {{{0, 0}, {90, 0}}, {{90, 0}, {90, 100}}}},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        Path path = pathOf(c.legs);
        ZuSBECommon::fixLinesToGivenLength(path, c.length);
        expectLegs(path, c.path);
        EXPECT_NEAR(ZuSBECommon::getPathLength(*path), c.length, 1e-6);
    }
}

TEST(BarPath, MovesToTheInnerSide)
{
    // The middle of this section, (50, -100), lies to the right of a leg along the x axis. It
    // decides only for the single leg: the left turn moves to y = 10, away from it.
    const hxr::CPolygon outline({{0, -200}, {100, -200}, {100, 0}, {0, 0}});
    const struct
    {
        const char* name;
        std::vector<Leg> legs;
        // Diameter 20 moves a leg by 10. Between a left and a right turn the middle leg runs from
        // x = 90 at y = 0 to x = 110 at y = 100, so it meets the neighbours at y = 10 and y = 90
        // in x = 92 and x = 108. Two legs in one line become a single one.
        std::vector<Leg> path;
    } cases[] = {
        {"single leg, the section's middle on its right", {{{0, 0}, {100, 0}}}, {{{0, -10}, {100, -10}}}},
        {"left turn",
         {{{0, 0}, {100, 0}}, {{100, 0}, {100, 100}}},
         {{{0, 10}, {90, 10}}, {{90, 10}, {90, 100}}}},
        {"right turn",
         {{{0, 0}, {100, 0}}, {{100, 0}, {100, -100}}},
         {{{0, -10}, {90, -10}}, {{90, -10}, {90, -100}}}},
        {"left, then right: the leg between changes sides",
         {{{0, 0}, {100, 0}}, {{100, 0}, {100, 100}}, {{100, 100}, {200, 100}}},
         {{{0, 10}, {92, 10}}, {{92, 10}, {108, 90}}, {{108, 90}, {200, 90}}}},
        {"straight on between two left turns",
         {{{0, 0}, {100, 0}}, {{100, 0}, {100, 50}}, {{100, 50}, {100, 100}}, {{100, 100}, {0, 100}}},
         {{{0, 10}, {90, 10}}, {{90, 10}, {90, 90}}, {{90, 90}, {0, 90}}}},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        const Path path = pathOf(c.legs);
        ZuSBECommon::fixActualSegs(path.get(), &outline, 20);
        expectLegs(path, c.path);
    }

    // A drawn path has bends between its legs: all still meet.
    const Path crank(ZuSBECommon::fixLineBarLines(
        pathOf({{{0, 0}, {200, 0}}, {{200, 0}, {260, 60}}, {{260, 60}, {400, 60}}}).get(), 20));
    ZuSBECommon::fixActualSegs(crank.get(), &outline, 20);
    // Three legs and the two bends between them; moving must not drop or merge any of these.
    ASSERT_EQ(crank->CoedgeCount(), 5);
    for (int i = 0; i < 4; ++i)
        EXPECT_LE(crank->GetCurve(i)->EndPoint().DistanceTo(crank->GetCurve(i + 1)->StartPoint()), 1e-9);
    // The last turn is to the right, so the last leg goes from y = 60 down to 50.
    EXPECT_LE(crank->GetCurve(4)->EndPoint().DistanceTo({400, 50}), 1e-9);
}

TEST(BarPath, ReportsAMissingPath)
{
    pelk::DebugWarningRecorder warnings;
    Path none;
    const Path path(ZuSBECommon::fixLineBarLines(nullptr, 8));
    // A missing list gives an empty path, not a null pointer, so callers can use the result
    // directly.
    EXPECT_EQ(path->CoedgeCount(), 0);
    ZuSBECommon::fixLinesToGivenLength(none, 100);
    ZuSBECommon::fixActualSegs(nullptr, nullptr, 20);
    EXPECT_EQ(ZuSBECommon::getLinesLength(none), 0);
    EXPECT_TRUE(warnings.contains("ZuSBECommon::fixLineBarLines", "ALines为空"));
    EXPECT_TRUE(warnings.contains("ZuSBECommon::fixLinesToGivenLength", "pLines为空"));
    EXPECT_TRUE(warnings.contains("ZuSBECommon::getLinesLength", "pLines为空"));
}

/*
 * Checks the arc and straight tail that form a hook at either end of a path. Both functions return
 * their curves in the direction of the path: arc then tail after it, tail then arc before it. Each
 * case runs with a left and a right turn, which mirror each other, and the last test replaces the
 * straight path by an arc.
 */
#include "DomainModel/EntityObjects/HookBend.h"

#include "Geometry/CArc2d.h"
#include "Geometry/CLine2d.h"

#include <gtest/gtest.h>

using Point = hxr::CVec2<double>;

namespace {

constexpr double kBend = 24;
constexpr double kTail = 50;
const double kDiagonal = std::sqrt(0.5);

void expectNear(const Point& actual, const Point& expected)
{
    EXPECT_NEAR(actual.x, expected.x, 1e-9);
    EXPECT_NEAR(actual.y, expected.y, 1e-9);
}

} // namespace

// The bend goes round a bar that lies beside the end of the path; the tail leaves it at the angle of the hook.
TEST(HookBend, TurnsAroundTheBarBesideThePath)
{
    struct Case
    {
        const char* name;
        int angle;
        Point tailDirection; // beyond the end of a path to the right, with a left turn
    };
    const Case cases[] = {{"90: square to the path", 90, {0, 1}},
                          {"135: back towards it", 135, {-kDiagonal, kDiagonal}},
                          {"180: parallel to it", 180, {-1, 0}}};
    const hxr::CLine2d path({0, 0}, {1000, 0});
    for (const Case& c : cases) {
        SCOPED_TRACE(c.name);
        for (const bool isLeft : {true, false}) {
            // Left is positive y for a path to the right, and also the sign of a counter-clockwise
            // arc, so one factor serves both.
            const int side = isLeft ? 1 : -1;
            const HookBend bend{kBend, c.angle, kTail};

            const HookCurves end = hookAfterPath(path, bend, isLeft);
            ASSERT_EQ(end.size(), 2u);
            const hxr::CArc2d* endArc = hxr::AsArc(*end[0]);
            ASSERT_TRUE(endArc);
            expectNear(endArc->StartPoint(), {1000, 0});
            // The bend is a diameter, so the centre lies half of it, 12, beside the end of the
            // path.
            expectNear(endArc->CenterPt(), {1000, side * kBend / 2});
            EXPECT_EQ(endArc->ClockSign(), side);
            expectNear(end[1]->StartPoint(), endArc->EndPoint());
            expectNear(end[1]->EndPoint() - end[1]->StartPoint(),
                       {c.tailDirection.x * kTail, side * c.tailDirection.y * kTail});

            const HookCurves start = hookBeforePath(path, bend, isLeft);
            ASSERT_EQ(start.size(), 2u);
            const hxr::CArc2d* startArc = hxr::AsArc(*start[1]);
            ASSERT_TRUE(startArc);
            expectNear(startArc->EndPoint(), {0, 0});
            expectNear(startArc->CenterPt(), {0, side * kBend / 2});
            EXPECT_EQ(startArc->ClockSign(), side);
            expectNear(start[0]->EndPoint(), startArc->StartPoint());
            // Here the tail runs towards the path, so its outward direction is start minus end,
            // and x is mirrored.
            expectNear(start[0]->StartPoint() - start[0]->EndPoint(),
                       {-c.tailDirection.x * kTail, side * c.tailDirection.y * kTail});
        }
    }
}

TEST(HookBend, GoesOnFromTheTangentOfAnArc)
{
    const hxr::CArc2d quarter({0, 0}, Point(100, 0), {0, 100}, 1);
    const HookBend bend{kBend, 180, kTail};
    // The arc ends at 0 100 heading left. A left half turn of 24 leads down to 0 76, and the tail
    // runs 50 to the right, to 50 76.
    expectNear(hookAfterPath(quarter, bend, true)[1]->EndPoint(), {kTail, 100 - kBend});
    expectNear(hookBeforePath(quarter, bend, true)[0]->StartPoint(), {100 - kBend, kTail});
}

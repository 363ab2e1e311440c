/*
 * Checks which side of a path of lines and arcs counts as its inside: where hooks turn, where the
 * inside of a bar lies, how a joint bends and which way round a whole path runs. Left and right
 * are meant along the walk from the first curve to the last. Small helpers build the paths, and
 * tables of named cases hand them to the functions under test, mostly with an outline. Where a
 * path is straight, the expected side comes from its place in the outline.
 */
#include "DomainModel/ZuSBECommon/PathTurn.h"

#include "Geometry/CArc2d.h"
#include "Geometry/CLine2d.h"
#include "Geometry/CPolygon.h"
#include "Modeling/DebugMessageMgr.h"

#include <gtest/gtest.h>

#include <numbers>

using Point = hxr::CVec2<double>;
using Path = hxr::CRefPtr<hxr::CCoedgeList>;

namespace {

Path polyline(const std::vector<Point>& points)
{
    Path path(new hxr::CCoedgeList);
    // Starting at 1 avoids points.size() - 1, which would wrap around for an empty list; no point
    // or a single one gives an empty path.
    for (size_t i = 1; i < points.size(); ++i)
        path->AddCurve(new hxr::CLine2d(points[i - 1], points[i]));
    return path;
}

Path arcBetweenLines()
{
    const Path path = polyline({{0, 0}, {100, 0}});
    // A chord of 100 needs a radius of at least 50; 80 leaves an arc shorter than a half circle.
    path->AddCurve(new hxr::CArc2d({100, 0}, {200, 0}, 80, hxr::CArc2d::CcwMinor));
    path->AddCurve(new hxr::CLine2d({200, 0}, {300, 0}));
    return path;
}

Path circle(int clockSign)
{
    Path path(new hxr::CCoedgeList);
    // A single curve that ends where it starts: the path is closed, yet has no joint between two
    // curves. Sign 1 runs counterclockwise, -1 clockwise.
    path->AddCurve(new hxr::CArc2d({0, 0}, 100, 0, 2 * std::numbers::pi, clockSign));
    return path;
}

} // namespace

// A bent path expects its hooks on the inner side of the bend, a straight one towards the middle
// of the section: walked to the right at y = -10 the middle is on the left, at y = 10 on the
// right. The two ends are judged apart and may differ.
TEST(PathTurn, HooksBendToTheInside)
{
    const hxr::CPolygon square({{-200, -200}, {200, -200}, {200, 200}, {-200, 200}});
    // The arms end at 300, so the middle of the box around the L, (400, 400), lies outside the
    // concrete.
    const hxr::CPolygon ell({{0, 0}, {800, 0}, {800, 300}, {300, 300}, {300, 800}, {0, 800}});
    // Around the L, its legs a little beside the bars in its corners: they end before a corner or cross there.
    const std::vector<std::pair<Point, Point>> legsAroundEll = {
        {{45, 30}, {755, 30}},    {{770, 45}, {770, 255}}, {{755, 270}, {255, 270}},
        {{270, 255}, {270, 755}}, {{255, 770}, {45, 770}}, {{30, 755}, {30, 45}}};
    // Walks the six legs counterclockwise, beginning with the given one; the remainder wraps the
    // index, so 3 gives the legs 3, 4, 5, 0, 1, 2. The ends do not meet: leg 0 stops at (755, 30)
    // and leg 1 starts at (770, 45).
    const auto aroundEll = [&](int first) {
        Path path(new hxr::CCoedgeList);
        for (int i = 0; i < 6; ++i) {
            const auto& [start, end] = legsAroundEll[(first + i) % 6];
            path->AddCurve(new hxr::CLine2d(start, end));
        }
        return path;
    };
    // The second leg starts 30 above the end of the first, so one polyline cannot hold both. The
    // middle of the square is below both legs: on the left when walking left, on the right when
    // walking back. Hence true for the start and false for the end.
    const Path backAroundABar = polyline({{50, 120}, {-150, 120}});
    backAroundABar->AddCurve(new hxr::CLine2d({-150, 150}, {150, 150}));
    const hxr::CPolygon soffit({{-200, -200}, {0, -190}, {200, -200}, {200, 200}, {-200, 200}});
    const Path aboveSoffit(new hxr::CCoedgeList);
    // The arc bends left all the way, rising about 23 at its middle, but it is walked from right
    // to left with the section above it. The inside is therefore on the right, against the bend of
    // the arc itself.
    aboveSoffit->AddCurve(new hxr::CArc2d({150, -150}, {-150, -150}, 500, hxr::CArc2d::CcwMinor));
    const struct
    {
        const char* name;
        // Only a reference is kept, so the outlines must be declared before the table and outlive
        // it.
        const hxr::CPolygon& outline;
        Path path;
        bool isStartLeft, isEndLeft;
    } cases[] = {
        {"left corner", square, polyline({{-150, -150}, {150, -150}, {150, 150}}), true, true},
        {"right corner", square, polyline({{-150, 150}, {150, 150}, {150, -150}}), false, false},
        {"U beside the middle", square, polyline({{20, 0}, {20, 90}, {90, 90}, {90, 0}}), false, false},
        {"left, then right", square, polyline({{-150, -90}, {0, -90}, {0, 90}, {150, 90}}), true, false},
        {"up on the other side", square, polyline({{-155, -155}, {155, -155}, {-155, 0}, {-155, 155}}), true,
         false},
        {"hoop", square, polyline({{0, 0}, {90, 0}, {90, 90}, {0, 90}, {0, 0}}), true, true},
        {"hoop clockwise", square, polyline({{0, 0}, {0, 90}, {90, 90}, {90, 0}, {0, 0}}), false, false},
        {"circle", square, circle(1), true, true},
        {"circle clockwise", square, circle(-1), false, false},
        {"on the surface", square, polyline({{-90, 200}, {90, 200}}), false, false},
        {"line below the middle", square, polyline({{-90, -10}, {90, -10}}), true, true},
        {"line above the middle", square, polyline({{-90, 10}, {90, 10}}), false, false},
        {"there and back", square, polyline({{-90, -10}, {90, -10}, {50, -10}}), true, true},
        {"there and back in two pieces", square, polyline({{-90, -10}, {0, -10}, {90, -10}, {50, -10}}), true,
         true},
        {"back around a bar", square, backAroundABar, true, false},
        {"around an L", ell, aroundEll(0), true, true},
        {"around an L from its inner corner", ell, aroundEll(3), true, true},
        {"around an L to its inner corner", ell, aroundEll(2), true, true},
        {"there and back along a face", ell, polyline({{45, 30}, {400, 30}, {755, 30}, {45, 30}}), true,
         false},
        {"along an inner face", ell, polyline({{270, 755}, {270, 255}}), false, false},
        {"along both inner faces", ell, polyline({{270, 755}, {270, 270}, {755, 270}}), false, false},
        {"on out of the concrete", square, polyline({{-150, -150}, {150, -150}, {150, 300}}), true, true},
        {"along an arched soffit", soffit, aboveSoffit, false, false},
        {"along both outer faces", ell, polyline({{30, 755}, {30, 30}, {755, 30}}), true, true},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        // Compared again after the call, because the path must not gain or lose curves while its
        // hooks are judged.
        const int count = c.path->CoedgeCount();
        // Both start with the wrong answer, so a result that is never written fails the test.
        bool isStartLeft = !c.isStartLeft, isEndLeft = !c.isEndLeft;
        EXPECT_TRUE(ZuSBECommon::getHookTurnDirection(c.path.get(), &c.outline, isStartLeft, isEndLeft));
        EXPECT_EQ(isStartLeft, c.isStartLeft);
        EXPECT_EQ(isEndLeft, c.isEndLeft);
        EXPECT_EQ(c.path->CoedgeCount(), count);
    }
}

TEST(PathTurn, BarsStandAtOneSide)
{
    const hxr::CPolygon square({{-200, -200}, {200, -200}, {200, 200}, {-200, 200}});
    // In the arm the bar at y = 160 is 140 and 160 away from the faces, and the expected side is
    // that of the box's middle at (400, 400). At y = 270 a face is only 30 away, and the inside is
    // on the side turned away from it.
    const hxr::CPolygon ell({{0, 0}, {800, 0}, {800, 300}, {300, 300}, {300, 800}, {0, 800}});
    const struct
    {
        const char* name;
        const hxr::CPolygon& outline;
        Path path;
        // Empty when neither side is the inside, as for a line through the middle or a path that
        // crosses itself.
        std::optional<bool> isLeft;
    } cases[] = {
        {"above the middle", square, polyline({{-90, 10}, {90, 10}}), false},
        {"slanting", square, polyline({{150, 160}, {-170, -100}}), true},
        {"through three bars in a row", square, polyline({{150, -150}, {150, 0}, {150, 150}}), true},
        {"through the middle", square, polyline({{-90, 0}, {90, 0}}), std::nullopt},
        {"in an arm, the middle in the air", ell, polyline({{700, 160}, {400, 160}}), false},
        {"along an inner face", ell, polyline({{700, 270}, {400, 270}}), true},
        {"along both inner faces", ell, polyline({{270, 755}, {270, 270}, {755, 270}}), false},
        {"one leg turned to the face", square, polyline({{-165, -165}, {165, -165}, {100, -190}}), false},
        {"crossing itself", square, polyline({{-90, -90}, {90, 90}, {90, -90}, {-90, 0}}), std::nullopt},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        EXPECT_EQ(ZuSBECommon::isInsideLeft(*c.path, c.outline), c.isLeft);
    }
}

TEST(PathTurn, AJointWalkedEitherWay)
{
    const hxr::CPolygon outline({{0, 0}, {100, 0}, {100, 100}, {0, 100}});
    const struct
    {
        const char* name;
        Path path;
        // Joint i lies between curve i and curve i + 1. Three points give two curves and just
        // joint 0, so joint 2 does not exist and expects false both ways.
        int joint;
        bool isLeft, isLeftBackwards;
    } cases[] = {
        {"left corner", polyline({{0, 0}, {100, 0}, {100, 100}}), 0, true, false},
        {"right corner", polyline({{0, 0}, {100, 0}, {100, 100}, {200, 100}}), 1, false, true},
        {"two in a row, below the middle", polyline({{0, 10}, {50, 10}, {90, 10}}), 0, true, false},
        {"straight start", polyline({{0, 0}, {50, 0}, {90, 0}, {90, -90}}), 0, false, true},
        {"straight in the middle", polyline({{0, 9}, {0, 0}, {50, 0}, {90, 0}, {90, 9}}), 1, false, false},
        {"backwards only the chord of an arc counts", arcBetweenLines(), 1, true, false},
        {"no such joint", polyline({{0, 0}, {100, 0}, {100, 100}}), 2, false, false},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        EXPECT_EQ(ZuSBECommon::isNextSegTurnLeft(c.joint, c.path.get(), &outline, false), c.isLeft);
        // Walking backwards swaps left and right at a plain corner: the left corner gives true
        // forwards and false backwards.
        EXPECT_EQ(ZuSBECommon::isNextSegTurnLeft(c.joint, c.path.get(), &outline, true), c.isLeftBackwards);
        EXPECT_FALSE(ZuSBECommon::isNextSegTurnLeft2(c.joint, c.path.get(), &outline, false));
    }

    pelk::DebugWarningRecorder warnings;
    // A counterclockwise circle gives true even for joint 5 of its single curve and walked
    // backwards. The temporary path lives until the end of the statement, long enough for the raw
    // pointer.
    EXPECT_TRUE(ZuSBECommon::isNextSegTurnLeft2(5, circle(1).get(), &outline, true));
    EXPECT_FALSE(ZuSBECommon::isNextSegTurnLeft2(0, circle(1).get(), nullptr, false));
    EXPECT_TRUE(warnings.contains("ZuSBECommon::isNextSegTurnLeft2", "APolygon为空"));
}

TEST(PathTurn, HooksWithoutPathOrOutline)
{
    const hxr::CPolygon outline({{0, 0}, {100, 0}, {100, 100}});
    pelk::DebugWarningRecorder warnings;
    for (const Path& path : {Path(), Path(new hxr::CCoedgeList)}) {
        // Set to true first, to show that a null or empty path resets both results besides
        // returning false.
        bool isStartLeft = true, isEndLeft = true;
        EXPECT_FALSE(ZuSBECommon::getHookTurnDirection(path.get(), &outline, isStartLeft, isEndLeft));
        EXPECT_FALSE(isStartLeft || isEndLeft);
    }
    bool isStartLeft = false, isEndLeft = false;
    // The path turns right, yet without an outline both ends come back as left and the call still
    // succeeds.
    const Path right = polyline({{0, 0}, {100, 0}, {100, -100}});
    EXPECT_TRUE(ZuSBECommon::getHookTurnDirection(right.get(), nullptr, isStartLeft, isEndLeft));
    EXPECT_TRUE(isStartLeft && isEndLeft);
}

// An open path is judged as if its end were joined to its start: (0, 0), (10, 0), (0, 10) runs
// counterclockwise. The crossing path has a signed area of -25, which alone would say clockwise,
// so the crossing has to be noticed to get the undecided answer.
TEST(PathTurn, SideOfAPath)
{
    const struct
    {
        const char* name;
        Path path;
        CoedgesClockSide side;
    } cases[] = {
        {"closed", polyline({{0, 0}, {0, 10}, {10, 0}, {0, 0}}), ClockwiseCoedges},
        {"open", polyline({{0, 0}, {10, 0}, {0, 10}}), CounterClockwiseCoedges},
        {"crossing itself", polyline({{0, 0}, {10, 10}, {10, 0}, {0, 5}}), UndecidedCoedges},
        {"one line", polyline({{0, 0}, {10, 10}}), UndecidedCoedges},
        {"nothing", nullptr, UndecidedCoedges},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        EXPECT_EQ(getCoedgesClockSide(c.path), c.side);
    }
}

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
    for (size_t i = 1; i < points.size(); ++i)
        path->AddCurve(new hxr::CLine2d(points[i - 1], points[i]));
    return path;
}

Path lineIntoArc(double bulgeSign)
{
    const Path path = polyline({{0, 0}, {100, 0}});
    path->AddCurve(new hxr::CArc2d({100, 0}, {200, 0}, 80,
                                   bulgeSign > 0 ? hxr::CArc2d::CcwMinor : hxr::CArc2d::CwMinor));
    return path;
}

Path arcBetweenLines(double bulgeSign)
{
    const Path path = lineIntoArc(bulgeSign);
    path->AddCurve(new hxr::CLine2d({200, 0}, {300, 0}));
    return path;
}

Path circle(int clockSign)
{
    Path path(new hxr::CCoedgeList);
    path->AddCurve(new hxr::CArc2d({0, 0}, 100, 0, 2 * std::numbers::pi, clockSign));
    return path;
}

} // namespace

TEST(PathTurn, HooksBendWhereThePathTurns)
{
    const hxr::CPolygon outline({{0, 0}, {100, 0}, {100, 100}, {0, 100}}); // its middle is (50, 50)
    const struct
    {
        const char* name;
        Path path;
        bool isStartLeft, isEndLeft;
    } cases[] = {
        {"left corner", polyline({{0, 0}, {100, 0}, {100, 100}}), true, true},
        {"right corner", polyline({{0, 0}, {100, 0}, {100, -100}}), false, false},
        {"left, then right", polyline({{0, 0}, {100, 0}, {100, 100}, {200, 100}}), true, false},
        {"hoop", polyline({{0, 0}, {100, 0}, {100, 100}, {0, 100}, {0, 0}}), true, true},
        {"hoop clockwise", polyline({{0, 0}, {0, 100}, {100, 100}, {100, 0}, {0, 0}}), false, false},
        {"corner after a straight joint", polyline({{0, 0}, {50, 0}, {90, 0}, {90, -90}}), false, false},
        {"single line below the middle", polyline({{0, 10}, {100, 10}}), true, true},
        {"single line above the middle", polyline({{0, 90}, {100, 90}}), false, false},
        {"there and back", polyline({{0, 10}, {100, 10}, {50, 10}}), true, true},
        {"back, then left", polyline({{0, 0}, {100, 0}, {50, 0}, {50, -90}}), true, true},
        {"dip between lines", arcBetweenLines(1), true, true},
        {"arch between lines: its chord runs straight on", arcBetweenLines(-1), true, false},
        {"line into an arch, the middle on its left", lineIntoArc(-1), true, true},
        {"there, back and there again", polyline({{0, 90}, {100, 90}, {50, 90}, {80, 90}}), true, false},
        {"circle", circle(1), true, true},
        {"circle clockwise", circle(-1), false, false},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        const int count = c.path->CoedgeCount();
        bool isStartLeft = !c.isStartLeft, isEndLeft = !c.isEndLeft;
        EXPECT_TRUE(ZuSBECommon::getHookTurnDirection(c.path.get(), &outline, isStartLeft, isEndLeft));
        EXPECT_EQ(isStartLeft, c.isStartLeft);
        EXPECT_EQ(isEndLeft, c.isEndLeft);
        EXPECT_EQ(c.path->CoedgeCount(), count);
    }
}

TEST(PathTurn, AJointWalkedEitherWay)
{
    const hxr::CPolygon outline({{0, 0}, {100, 0}, {100, 100}, {0, 100}});
    const struct
    {
        const char* name;
        Path path;
        int joint;
        bool isLeft, isLeftBackwards;
    } cases[] = {
        {"left corner", polyline({{0, 0}, {100, 0}, {100, 100}}), 0, true, false},
        {"right corner", polyline({{0, 0}, {100, 0}, {100, 100}, {200, 100}}), 1, false, true},
        {"two in a row, below the middle", polyline({{0, 10}, {50, 10}, {90, 10}}), 0, true, false},
        {"straight start", polyline({{0, 0}, {50, 0}, {90, 0}, {90, -90}}), 0, false, true},
        {"straight in the middle", polyline({{0, 9}, {0, 0}, {50, 0}, {90, 0}, {90, 9}}), 1, false, false},
        {"backwards only the chord of an arc counts", arcBetweenLines(1), 1, true, false},
        {"no such joint", polyline({{0, 0}, {100, 0}, {100, 100}}), 2, false, false},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        EXPECT_EQ(ZuSBECommon::isNextSegTurnLeft(c.joint, c.path.get(), &outline, false), c.isLeft);
        EXPECT_EQ(ZuSBECommon::isNextSegTurnLeft(c.joint, c.path.get(), &outline, true), c.isLeftBackwards);
        EXPECT_FALSE(ZuSBECommon::isNextSegTurnLeft2(c.joint, c.path.get(), &outline, false));
    }

    pelk::DebugWarningRecorder warnings;
    EXPECT_TRUE(ZuSBECommon::isNextSegTurnLeft2(5, circle(1).get(), &outline, true));
    EXPECT_FALSE(ZuSBECommon::isNextSegTurnLeft2(0, circle(1).get(), nullptr, false));
    EXPECT_TRUE(warnings.contains("ZuSBECommon::isNextSegTurnLeft2", "APolygon为空"));
}

TEST(PathTurn, HooksWithoutPathOrOutline)
{
    const hxr::CPolygon outline({{0, 0}, {100, 0}, {100, 100}});
    pelk::DebugWarningRecorder warnings;
    for (const Path& path : {Path(), Path(new hxr::CCoedgeList)}) {
        bool isStartLeft = true, isEndLeft = true;
        EXPECT_FALSE(ZuSBECommon::getHookTurnDirection(path.get(), &outline, isStartLeft, isEndLeft));
        EXPECT_FALSE(isStartLeft || isEndLeft);
    }
    bool isStartLeft = false, isEndLeft = false;
    const Path right = polyline({{0, 0}, {100, 0}, {100, -100}});
    EXPECT_TRUE(ZuSBECommon::getHookTurnDirection(right.get(), nullptr, isStartLeft, isEndLeft));
    EXPECT_TRUE(isStartLeft && isEndLeft);
}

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

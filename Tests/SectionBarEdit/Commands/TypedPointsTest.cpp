// Lengths and angles typed into the value boxes, key by key: they count from the last placed point.

#include "PlaneAlgorithms/CurveDistance.h"
#include "SectionBarEdit/FrameProbe.h"
#include "SectionBarEdit/ZuSBEDynamicInput.h"

#include <gtest/gtest.h>

namespace {

using Point = CanvasDriver::Point;

// A macro, so that a failure is reported at the line of the test. The point is evaluated again for
// the message, so it must be free of side effects.
#define EXPECT_AT(point, expected)                                                                           \
    EXPECT_TRUE((point).IsEqualTo(expected, 0.01)) << "is " << (point).x << ", " << (point).y

class TypedPoints : public testing::Test
{
protected:
    void clear()
    {
        editor.answerNext(VestraStandardDialog::Yes);
        editor.press("m_acClear");
    }
    void start(const char* layer, const QString& text, const char* action, bool isOrtho = false)
    {
        // Ends what an earlier round of a loop has left running, before the layer and the text
        // change under it.
        editor.key(Qt::Key_Escape);
        editor.press(layer);
        editor.typeBarInfo(text);
        ASSERT_TRUE(editor.press(action));
        // Pressed only while the flag is off, since an earlier start in the same test may have
        // turned it on.
        if (!editor.frame().getDynamicFlag())
            editor.press("动态输入");
        editor.canvas().ortho(isOrtho);
    }
    void startPath(const char* action, bool isOrtho = false)
    {
        start("m_acLineBar", "C10@100", action, isOrtho);
    }
    // What the two values mean depends on the step. For a first point they are x and y; after that
    // they are a length and an angle in degrees, counted counter-clockwise from the x axis, so 200
    // and 90 lead to (0, 200) from the last point.
    void type(const QString& first, const QString& second)
    {
        editor.type(first);
        editor.key(Qt::Key_Tab);
        editor.type(second);
        editor.key(Qt::Key_Return);
    }
    Point corner(int x, int y) const // -1 or 1
    {
        // Only the signs are compared: corner(1, -1) is the one with a positive x and a negative
        // y.
        for (const ZuGuildPoint* corner : editor.outline().getCornerGuildPoints()) {
            if (corner->point().x * x > 0 && corner->point().y * y > 0)
                return corner->point();
        }
        // Ends the program, which is why no value is returned after it.
        qFatal("no such corner");
    }
    // Looks at the newest line bar, so one must have been laid; while a path is still being drawn
    // this would be an older bar.
    const hxr::CCurve2d& curve(int index) const
    {
        return *editor.section().getLineBars().back()->getLine(index);
    }
    int legCount() const { return editor.section().getLineBars().back()->getLineCount(); }
    Point leg(int index) const { return curve(index).EndPoint() - curve(index).StartPoint(); }

    CanvasDriver editor{sample::kRectangularColumn};
};

TEST_F(TypedPoints, ALegAfterABendHasItsWholeLength)
{
    clear();
    startPath("m_acLineDrawLine");
    editor.click(corner(-1, -1));
    editor.click(corner(1, -1));
    editor.move(corner(1, -1) + Point(0, 140));
    // Until something is typed the box follows the mouse, here 140 straight above the last point.
    // The typed 200 then takes its place.
    EXPECT_NEAR(editor.focusedEdit()->text().toDouble(), 140, 1.5);
    type("200", "90");
    editor.rightClick();
    ASSERT_EQ(legCount(), 2);
    EXPECT_AT(leg(1), Point(0, 200));
}

TEST_F(TypedPoints, LegsFollowOneAnotherWithoutAMoveAndOrthoLeavesThemAlone)
{
    for (const bool isOrtho : {false, true}) {
        SCOPED_TRACE(isOrtho);
        clear();
        startPath("m_acLineDrawLine", isOrtho);
        editor.click(corner(-1, -1));
        // The only move: each later leg has to start from the end of the typed one before it,
        // although the mouse is still here.
        editor.move(-40, -240);
        type("250", "0");
        type("200", "90");
        type("100", "150");
        editor.rightClick();
        ASSERT_EQ(legCount(), 3);
        EXPECT_AT(leg(0), Point(250, 0));
        EXPECT_AT(leg(1), Point(0, 200));
        // 100 at 150 degrees is (-86.603, 50). Being slanted, this is the leg that ortho would
        // bend to an axis if it touched typed values.
        EXPECT_AT(leg(2), Point(-86.603, 50));
    }
}

TEST_F(TypedPoints, ALegFromABarCountsFromItsCentre)
{
    startPath("m_acLineDrawLine");
    editor.click(-155, 0);
    editor.move(-40, 30);
    type("200", "0");
    editor.rightClick();
    EXPECT_AT(leg(0), Point(200, 0));
}

// The bar moves the guide lines: a typed point has to move with the one it counts from.
TEST_F(TypedPoints, APointThatWasTakenBackNoLongerCounts)
{
    clear();
    startPath("m_acLineDrawLine");
    editor.click(corner(-1, -1));
    editor.click(corner(1, 1));
    // With Control the click takes back the last point instead of placing one, so the 120 counts
    // from the first corner and a single leg is left.
    editor.click(30, 40, Qt::ControlModifier);
    editor.move(-40, -140);
    type("120", "90");
    editor.rightClick();
    ASSERT_EQ(legCount(), 1);
    EXPECT_AT(leg(0), Point(0, 120));
}

TEST_F(TypedPoints, TheEndOfAnArcCountsFromItsMiddle)
{
    for (const char* action : {"m_acLineDraw3PtArc", "m_acLineDraw3PtCir"}) {
        SCOPED_TRACE(action);
        startPath(action);
        editor.move(30, 140);
        // The first pair is the point (-100, 10) itself. 141.4214 at 45 degrees adds (100, 100)
        // and gives (0, 110); the same length at 315 degrees adds (100, -100) and gives (100, 10).
        // Counted from the first point instead of the middle one, the end would be (0, -90).
        type("-100", "10");
        type("141.4214", "45");
        type("141.4214", "315");
        editor.rightClick();
        for (const Point& point : {Point(-100, 10), Point(0, 110), Point(100, 10)})
            EXPECT_NEAR(tqv::distanceToCurve(point, &curve(0), hxr::Extent::Bounded), 0, 0.01);
    }

    start("m_acPointBar", "3C20", "m_acPointDraw3PtArc");
    editor.move(30, 140);
    type("-60", "-160");
    type("100", "0");
    type("100", "90");
    // (-60, -160) and 100 to the right give (40, -160), then 100 upwards gives (40, -60), where
    // the last bar of the row lies.
    EXPECT_AT(editor.pointBarPlaces().back(), Point(40, -60));
}

TEST_F(TypedPoints, AClickThatIsIgnoredLeavesTheKeysToTheBoxes)
{
    startPath("m_acLineDrawLine");
    editor.click(0, 100);
    editor.click(-60, -140);
    type("120", "180");
    editor.rightClick();
    // Had both clicks counted, the first leg would be (-60, -240). The typed 120 at 180 degrees
    // makes it instead.
    EXPECT_AT(leg(0), Point(-120, 0));
}

TEST_F(TypedPoints, EnterAloneTakesThePointThatIsShown)
{
    startPath("m_acLineDrawLine");
    // Slightly off (0, 100), as the next move is off (155, 0). Enter takes the points the mouse is
    // drawn to, not the mouse itself, or the leg would be (154, -101).
    editor.move(3, 103);
    editor.key(Qt::Key_Return);
    editor.move(157, 2);
    editor.key(Qt::Key_Return);
    editor.rightClick();
    EXPECT_AT(leg(0), Point(155, -100));
    // The leg still measures (155, -100), so both of its ends are shifted by the same 15.
    EXPECT_NEAR(curve(0).EndPoint().DistanceTo({155, 0}), 15, 0.01) << "beside the bar, not through it";
}

TEST_F(TypedPoints, ARowOfTwoDiametersFromAHoopHasItsWholeLength)
{
    start("m_acPointBar", "1C20+2C8", "m_acPointDrawLine");
    editor.click(168, 140);
    editor.move(40, 140);
    type("200", "180");
    // 200 to the left of x = 155, the line of the corner and side bars. Counted from the clicked
    // 168 it would be -32.
    EXPECT_NEAR(editor.pointBarPlaces().back().x, -45, 0.01);
}

TEST_F(TypedPoints, RowsAndRectanglesCountFromTheirFirstPointAtOnce)
{
    clear();
    start("m_acPointBar", "3C32", "m_acPointDrawLine");
    editor.click(corner(-1, -1));
    // Typed straight after the click, with no move between, so the first point must already count.
    // The three bars span the 200 from first to last.
    type("200", "0");
    const auto bars = editor.pointBarPlaces();
    ASSERT_EQ(bars.size(), 3u);
    EXPECT_AT(bars[2] - bars[0], Point(200, 0));

    startPath("m_acLineDrawRect");
    editor.move(30, 140);
    type("-60", "20");
    type("200", "30");
    ASSERT_EQ(legCount(), 4);
    // The second pair is the diagonal: 200 at 30 degrees is (173.205, 100), which from (-60, 20)
    // leads to (113.205, 120). The third side starts at that opposite corner.
    EXPECT_AT(curve(2).StartPoint(), Point(113.205, 120));
}

} // namespace

// The idle editor, on the rectangular column: corner bars 1 to 4 at (±155, ±255), side bars 5 and 6, hoop 7.

#include "DomainModel/ViewObjects/ZuSBEBarGroupLabelVO.h"
#include "Support/CanvasDriver.h"

#include <gtest/gtest.h>

namespace {

using IDs = std::vector<int>;
using Point = CanvasDriver::Point;

class IdleEditor : public testing::Test
{
protected:
    // The menu entry toggles, so it is used only while the labels are hidden. Ask again after a
    // rebuild instead of keeping the reference, as the label may have been replaced.
    ZuSBEBaseVO& shownGroupLabel()
    {
        if (!editor.canvas().isBarGroupLabelsVisible())
            editor.rightClick("m_acMark");
        return *editor.viewModel().getViewObjByType(VOBarGroupLabel).at(0);
    }

    CanvasDriver editor{sample::kRectangularColumn};
};

TEST_F(IdleEditor, AClickTogglesAndEscapeClears)
{
    editor.move(155, 0);
    EXPECT_EQ(editor.canvas().cursor().shape(), Qt::PointingHandCursor);
    editor.click(155, 0);
    editor.click(-155, 0);
    // A point on the hoop, away from every bar, so it adds 7.
    editor.click(0, 270);
    EXPECT_EQ(editor.selectedBarIDs(), (IDs{5, 6, 7}));
    editor.click(155, 0);
    EXPECT_EQ(editor.selectedBarIDs(), (IDs{6, 7}));
    // With Control the click does not select: 5 stays out.
    editor.click(155, 0, Qt::ControlModifier);
    EXPECT_EQ(editor.selectedBarIDs(), (IDs{6, 7}));

    editor.key(Qt::Key_Escape);
    EXPECT_EQ(editor.selectedBarIDs(), IDs{});
    editor.move(0, 0);
    EXPECT_EQ(editor.canvas().cursor().shape(), Qt::ArrowCursor);
}

TEST_F(IdleEditor, ABoxIsDraggedOrClickedTwiceAndTogglesWhatItCovers)
{
    // Takes in the corner bar at (155, 255), which is 3, and the side bar at (155, 0), which is 5.
    editor.drag({100, -100}, {230, 320});
    EXPECT_EQ(editor.selectedBarIDs(), (IDs{3, 5}));

    // Taken before the box begins, to compare with the picture while it is open.
    const QImage before = editor.canvas().grab().toImage();
    editor.click(-230, -100);
    editor.move(230, 100);
    EXPECT_EQ(editor.step(), 1);
    EXPECT_NE(editor.canvas().grab().toImage(), before); // the rubber band
    editor.click(230, 100);
    EXPECT_EQ(editor.step(), 0);
    // The second box covers both side bars. 5 was selected and goes out, 6 comes in, and 3 lies
    // outside and stays.
    EXPECT_EQ(editor.selectedBarIDs(), (IDs{3, 6}));

    // In empty space, so it starts a box instead of selecting a bar.
    editor.click(0, 0);
    EXPECT_EQ(editor.rightClick(), QStringList()); // gives the box up, in place of the menu
    EXPECT_EQ(editor.step(), 0);
    EXPECT_EQ(editor.selectedBarIDs(), (IDs{3, 6}));
}

TEST_F(IdleEditor, ABoxTakesTheBarsOfTheChosenKindOnly)
{
    // Covers the whole column. The hoop, 7, is left out because point bars are the chosen kind.
    editor.drag({-230, -320}, {230, 320});
    EXPECT_EQ(editor.selectedBarIDs(), (IDs{1, 2, 3, 4, 5, 6}));
    editor.key(Qt::Key_Escape);
    ASSERT_TRUE(editor.press("m_acLineBar"));
    editor.key(Qt::Key_Escape); // the radio has started the rectangle
    editor.drag({-230, -320}, {230, 320});
    EXPECT_EQ(editor.selectedBarIDs(), IDs{7});
}

TEST_F(IdleEditor, ABoxTakesACircleByItsEnds)
{
    ASSERT_TRUE(editor.open(sample::kCircularColumn));
    ASSERT_TRUE(editor.press("m_acLineBar"));
    editor.key(Qt::Key_Escape);
    // Covers the left of the hoop but not its ends, so nothing is taken.
    editor.drag({-320, -100}, {-100, 100});
    EXPECT_EQ(editor.selectedBarIDs(), IDs{});
    editor.drag({100, -100}, {320, 100}); // where the hoop begins and ends
    EXPECT_EQ(editor.selectedBarIDs(), IDs{9});
}

TEST_F(IdleEditor, ARowUnderTheMouseHasACrossOnItsFirstBar)
{
    ASSERT_TRUE(editor.open(sample::kAirDefence));
    const std::vector<Point> bars = editor.pointBarPlaces();
    // Takes a fresh picture at each call and looks at the one pixel in the middle of the bar,
    // which has to be pure yellow.
    const auto hasCross = [&](const Point& bar) {
        const auto pixel = editor.canvas().coordTrans()->WCTODC(bar);
        return editor.canvas().grab().toImage().pixelColor(pixel.x, pixel.y) == Qt::yellow;
    };
    // The first bar itself, one within the row and the last one: the cross stays on bar 0 for
    // each.
    for (const int hovered : {3, 0, 5}) {
        editor.move(bars[hovered]);
        for (int i = 0; i < 6; ++i)
            EXPECT_EQ(hasCross(bars[i]), i == 0) << i << " while the mouse is on " << hovered;
    }
}

TEST_F(IdleEditor, DeleteRemovesTheSelection)
{
    editor.click(155, 0);
    editor.click(0, 270);
    // One key removes both kinds: side bar 5 leaves five point bars, and 7 was the only line bar.
    editor.key(Qt::Key_Delete);
    EXPECT_FALSE(editor.section().getPointBarByID(5));
    EXPECT_EQ(editor.pointBarPlaces().size(), 5u);
    EXPECT_TRUE(editor.section().getLineBars().empty());
    EXPECT_TRUE(editor.section().getPlaceAsSection());
    EXPECT_TRUE(editor.section().getSBELimbPlaceAsSection());
    // The drawn objects have to follow the section, one for each bar that is left.
    EXPECT_EQ(editor.viewModel().getViewObjByType(VOPointBar).size(), 5u);
}

TEST_F(IdleEditor, AGroupLabelLightsItsBarsAndCanBeDragged)
{
    const ZuSBEBaseVO& label = shownGroupLabel();
    // Kept as a copy, since the box of the label moves with the drag.
    const Point from = label.getBoundBox().Center();
    editor.move(from);
    for (const ZuSBEBaseVO* bar : editor.viewModel().getViewObjByEntityID(label.getEntityIDs()))
        EXPECT_TRUE(bar->isHighlighted());

    editor.mouseDown(from);
    // While the label is held the menus are off; the release has to bring them back.
    EXPECT_FALSE(editor.isEnabled("m_acClear"));
    // There is no move in between: the place of the release alone decides where the label ends up.
    editor.mouseUp(from + Point(40, -30));
    EXPECT_LT((label.getBoundBox().Center() - from - Point(40, -30)).Length(), 4);
    EXPECT_TRUE(editor.isEnabled("m_acClear"));
    EXPECT_EQ(editor.command(), CmdRoot);
}

TEST_F(IdleEditor, TheMenusComeBackWhenAHeldLabelIsLost)
{
    editor.mouseDown(shownGroupLabel().getBoundBox().Center());
    // Rebuilds the view while the label is held, so the release no longer finds what was pressed.
    // The menus must come back all the same.
    editor.canvas().calcAndSaveSectionEditData();
    editor.mouseUp({0, 0});
    EXPECT_TRUE(editor.isEnabled("m_acClear"));

    // The label is looked up again because of the rebuild. This time Escape ends the hold, without
    // any release.
    editor.mouseDown(shownGroupLabel().getBoundBox().Center());
    editor.key(Qt::Key_Escape);
    EXPECT_TRUE(editor.isEnabled("m_acClear"));
}

} // namespace

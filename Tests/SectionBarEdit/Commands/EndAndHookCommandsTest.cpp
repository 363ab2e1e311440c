// The commands that work on the ends of line bars: hooks, end bars and their labels.

#include "DomainModel/EntityObjects/ZuSBELineEndBarEO.h"
#include "DomainModel/ViewObjects/ZuSBELineEndBarLabelVO.h"
#include "DomainModel/ViewObjects/ZuSBELineHookBarVO.h"
#include "DomainModel/ZuSBECommon/BarPath.h"
#include "SectionBarEdit/Commands/PreviewProbe.h"
#include "SectionBarEdit/FrameProbe.h"
#include "Support/BuiltFromSection.h"

#include <QApplication>
#include <gtest/gtest.h>

namespace {

using Point = CanvasDriver::Point;

const Point kLowerRight(459, -109); // a corner bar of the air-defence member

// The class type is compared as well, because ties share the C++ type and would pass the cast.
// Without a match the test program ends, so callers need no check.
ZuSBELineBarEO& firstLineBar(const CanvasDriver& editor)
{
    for (ZuSBEBarEO* bar : editor.section().getAllBars()) {
        auto* lineBar = dynamic_cast<ZuSBELineBarEO*>(bar);
        if (lineBar && lineBar->getClassType() == LineBarClass)
            return *lineBar;
    }
    qFatal("there is no line bar");
}

// The middle between the ends, which lies on the curve only if it is straight.
Point middleOf(const hxr::CCurve2d& curve)
{
    return (curve.StartPoint() + curve.EndPoint()) * 0.5;
}

class HookCommand : public testing::Test
{
protected:
    // Leaves the box open with both hooks of the first line bar picked; the right click ends the
    // picking. A failed ASSERT returns from this helper only, and the calling test goes on.
    void openEditorOnBothHooks()
    {
        editor.press("m_acLineBar");
        ASSERT_TRUE(editor.press("m_acEditHook"));
        editor.click(middleOf(*hoop().getStartHookLines().front()));
        editor.click(middleOf(*hoop().getEndHookLines().back()));
        editor.rightClick();
        ASSERT_TRUE(box().isVisible());
    }
    ZuSBELineBarEO& hoop() const { return firstLineBar(editor); }
    QFrame& box() const { return *editor.frame().getEditHook(); }
    QComboBox& angle() const { return *box().findChild<QComboBox*>(); }
    // Direct children only, since a search through all levels could find an edit that belongs to
    // the combo box.
    QLineEdit* length() const { return box().findChild<QLineEdit*>({}, Qt::FindDirectChildrenOnly); }

    CanvasDriver editor{101};
};

TEST_F(HookCommand, ChangesAllPickedHooksOnceTheLengthIsValid)
{
    openEditorOnBothHooks();
    EXPECT_EQ(editor.focusedEdit(), length());
    EXPECT_EQ(angle().currentText(), "默认值");
    angle().setCurrentText("90°");
    // The lower bound is excluded and the upper one included, so 0 fails as 5000.5 does.
    for (const char* refused : {"0", "xyz", "5000.5", "?"}) {
        SCOPED_TRACE(refused);
        editor.typeInto(length(), refused);
        editor.rightClick();
        // Two messages: one for the entry that ends the typing, one for the right click.
        EXPECT_EQ(editor.takeMessages(),
                  QStringList({"请输入 (0,5000] 的数字！", "请输入 (0,5000] 的数字！"}));
        EXPECT_TRUE(box().isVisible());
        // The chosen angle must wait as well; nothing is written to the hooks while the length is
        // refused.
        EXPECT_EQ(hoop().getStartHook()->getHookType(), zu::HookFromSettings);
    }

    editor.typeInto(length(), "12");
    for (const ZuSBELineHookBarEO* hook : {hoop().getStartHook(), hoop().getEndHook()}) {
        EXPECT_EQ(hook->getHookType(), zu::Hook90);
        EXPECT_EQ(hook->getHookLength(*editor.section().curHookInfo(), hoop().getBarLevel(0)), 12);
    }
    EXPECT_FALSE(box().isVisible());
    // Only the box closes. The command goes on and can take further hooks.
    EXPECT_EQ(editor.command(), CmdEditHook);
}

TEST_F(HookCommand, TabGoesFromFieldToField)
{
    openEditorOnBothHooks();
    // The focus starts in the length, so the first Tab leads to the angle and the third shows that
    // the round is closed.
    for (const QWidget* field : std::initializer_list<const QWidget*>{&angle(), length(), &angle()}) {
        editor.key(Qt::Key_Tab);
        EXPECT_EQ(QApplication::focusWidget(), field);
    }
}

TEST_F(HookCommand, EscapeInTheEditorDropsTheEditAndKeepsTheCommand)
{
    openEditorOnBothHooks();
    angle().setCurrentText("90°");
    // The key passed here takes the place of the one that would enter the text.
    editor.typeInto(length(), "12", Qt::Key_Escape);
    EXPECT_FALSE(box().isVisible());
    EXPECT_EQ(hoop().getStartHook()->getHookType(), zu::HookFromSettings);
    EXPECT_EQ(editor.command(), CmdEditHook);
    editor.rightClick();
    EXPECT_EQ(editor.command(), CmdRoot);
}

TEST_F(HookCommand, ALengthForDifferentAnglesLeavesTheAngles)
{
    const ZuSBECurHookInfo& table = *editor.section().curHookInfo();
    hoop().getStartHook()->setHookType(zu::Hook90);
    openEditorOnBothHooks();
    // Hooks that differ leave the angle empty, and an angle left empty must not be written to any
    // of them.
    EXPECT_EQ(angle().currentText(), "");
    for (const char* refused : {"xyz", "6000"}) {
        editor.typeInto(length(), refused);
        EXPECT_EQ(editor.takeMessages(), QStringList("请输入 (0,5000] 的数字！"));
        EXPECT_TRUE(box().isVisible());
    }
    editor.typeInto(length(), ""); // as it was opened
    EXPECT_EQ(hoop().getStartHook()->getLengthFormula(), "");
    // The accepted entry has closed the box, so the hooks have to be picked again before 15 is
    // typed.
    openEditorOnBothHooks();
    editor.typeInto(length(), "15");
    EXPECT_EQ(hoop().getStartHook()->getHookType(), zu::Hook90);
    EXPECT_EQ(hoop().getEndHook()->getHookType(), zu::HookFromSettings);
    for (const ZuSBELineHookBarEO* hook : {hoop().getStartHook(), hoop().getEndHook()})
        EXPECT_EQ(hook->getHookLength(table, hoop().getBarLevel(0)), 15);
}

TEST_F(HookCommand, AHoopAndAnOpenBarTakeOneAngleTogether)
{
    editor.open(sample::kCustomLine);
    const auto bar = [&](int id) { return editor.section().getLineBarByID(id); };
    // The two bars start out different: one has a length of its own, the other an angle for open
    // bars. Saving recalculates the hooks, whose lines are clicked below.
    bar(5)->getStartHook()->setLengthFormula("20");
    bar(6)->getStartHook()->setHookType(zu::Hook180OpenBar);
    editor.canvas().calcAndSaveSectionEditData();
    editor.press("m_acLineBar");
    ASSERT_TRUE(editor.press("m_acEditHook"));
    editor.click(middleOf(*bar(5)->getStartHookLines().front()));
    editor.click(middleOf(*bar(6)->getStartHookLines().front()));
    editor.rightClick();
    ASSERT_TRUE(box().isVisible());
    angle().setCurrentText("180°");
    EXPECT_EQ(length()->text(), "?");
    editor.rightClick();
    EXPECT_FALSE(box().isVisible());
    // One choice in the box becomes two values, as hoops and open bars have separate types for
    // 180°. The length shown as "?" is accepted unchanged, and the former "20" of bar 5 is
    // cleared.
    EXPECT_EQ(bar(5)->getStartHook()->getHookType(), zu::Hook180);
    EXPECT_EQ(bar(6)->getStartHook()->getHookType(), zu::Hook180OpenBar);
    EXPECT_EQ(bar(5)->getStartHook()->getLengthFormula(), "");
}

TEST_F(HookCommand, TheNearestHookIsPicked)
{
    editor.open(sample::kCustomLine);
    editor.press("m_acLineBar");
    ASSERT_TRUE(editor.press("m_acEditHook"));
    editor.click(-162, -14); // the end of the open bar, 9 mm from a hook of the hoop
    const auto picked = editor.viewModel().getSelectedSelectableObjs(VOLineHook);
    // Exactly one, although both hooks are close to the mouse.
    ASSERT_EQ(picked.size(), 1);
    EXPECT_EQ(dynamic_cast<ZuSBELineHookBarVO&>(*picked.front()).lineBar()->getSBEID(), 6);
}

TEST_F(HookCommand, OnlyARightClickOrEnterAppliesTheEdit)
{
    const struct
    {
        const char* typed;
        // The order matters: the first case writes the 19 that the other three must leave alone.
        // They abandon the edit by a click elsewhere, another command and a reopening.
        std::function<void()> leave;
    } cases[] = {{"19", [&] { editor.rightClick(); }},
                 {"20", [&] { editor.click(0, 0); }},
                 {"21", [&] { ASSERT_TRUE(editor.press("m_acLineDrawRect")); }},
                 {"x", [&] { editor.reopen(); }}};
    for (const auto& c : cases) {
        SCOPED_TRACE(c.typed);
        openEditorOnBothHooks();
        // Key 0 leaves the text standing without entering it, so that only the way of leaving
        // decides what becomes of it.
        editor.typeInto(length(), c.typed, 0);
        c.leave();
        EXPECT_FALSE(box().isVisible());
        EXPECT_TRUE(editor.canvas().hasFocus());
        EXPECT_EQ(hoop().getStartHook()->getLengthFormula(), "19");
        // Even "x" brings no message, since an edit that is dropped is not validated.
        EXPECT_EQ(editor.takeMessages(), QStringList());
    }
}

TEST_F(HookCommand, ATieOfTheWallTakesTheAnglesOfHoops)
{
    ASSERT_TRUE(editor.open(sample::kAirDefence));
    ZuSBELineBarEO& tie = *editor.section().getLineBars().front();
    editor.press("m_acLineBar");
    ASSERT_TRUE(editor.press("m_acEditHook"));
    editor.click(middleOf(*tie.getStartHookLines().back()));
    editor.rightClick();
    ASSERT_TRUE(box().isVisible());
    angle().setCurrentText("90°");
    editor.typeInto(length(), "50");
    EXPECT_EQ(editor.takeMessages(), QStringList());
    EXPECT_EQ(tie.getStartHook()->getHookType(), zu::Hook90);
}

TEST_F(HookCommand, HooksOfDifferentGradesTakeOneAngleTogether)
{
    editor.press("m_acLineBar");
    editor.typeBarInfo("A10@100");
    ASSERT_TRUE(editor.press("m_acLineDrawRect"));
    // A second hoop around the upper half of the column, in A10, so that two bars of different
    // grade stand side by side.
    editor.click(-155, 0);
    editor.click(155, 255);
    editor.rightClick();
    editor.key(Qt::Key_Escape);
    const auto& hoops = editor.section().getLineBars();
    ASSERT_EQ(hoops.size(), 2u);
    // Makes sure that the grades really differ; otherwise the rest would prove nothing.
    ASSERT_NE(hoops.front()->getBarLevel(0), hoops.back()->getBarLevel(0));

    ASSERT_TRUE(editor.press("m_acEditHook"));
    for (const ZuSBELineBarEO* one : hoops)
        editor.click(middleOf(*one->getStartHookLines().front()));
    editor.rightClick();
    ASSERT_TRUE(box().isVisible());
    angle().setCurrentText("90°");
    // "?" appears in place of a length, and applying it as it stands sets the angle without a
    // message.
    EXPECT_EQ(length()->text(), "?");
    editor.rightClick();
    EXPECT_EQ(editor.takeMessages(), QStringList());
    for (const ZuSBELineBarEO* one : hoops)
        EXPECT_EQ(one->getStartHook()->getHookType(), zu::Hook90);
}

class EndBarCommands : public testing::Test
{
protected:
    // Draws a line bar along the upper corner bars, from left to right, so its start is at the
    // upper left. Escape ends the command before a test presses another.
    void SetUp() override // the member has ties only, and they take no end bars
    {
        editor.press("m_acLineBar");
        editor.typeBarInfo("C12@200");
        ASSERT_TRUE(editor.press("m_acLineDrawLine"));
        editor.click(-459, 109);
        editor.click(459, 109);
        editor.rightClick();
        editor.key(Qt::Key_Escape);
    }
    ZuSBELineBarEO& bar() const { return firstLineBar(editor); }
    ZuSBELineEndBarEO* endBar() const { return bar().getZuSBEStartEndBar(); }
    // A quarter of the way along the first leg. The point has to be clearly nearer to the start
    // than to the far end, because that decides which end gets the bar.
    Point nearStart() const { return (bar().getLine(0)->StartPoint() + middleOf(*bar().getLine(0))) * 0.5; }
    void pickStart()
    {
        editor.press("m_acLineBar");
        ASSERT_TRUE(editor.press("m_acEndScale"));
        editor.click(nearStart());
    }
    // Contains ASSERTs, so tests call it within ASSERT_NO_FATAL_FAILURE; otherwise they would go
    // on with no end bar. The picture is saved to be looked at and is compared with nothing.
    void draw(const QString& length)
    {
        pickStart();
        ASSERT_TRUE(editor.frame().getEndEdit()->isVisible());
        editor.typeInto(editor.focusedEdit(), length);
        editor.move(kLowerRight);
        editor.picture().save(PICTURE_FOLDER "/Command_EndBar.png");
        editor.click(kLowerRight);
        ASSERT_TRUE(endBar());
    }
    void retypeLabel(const QString& text)
    {
        // After a refused text the command is still running and its box open, so the text is
        // simply typed again. Otherwise the label is made anew for the end bar as it is now.
        if (editor.command() != CmdModifyEndLabel) {
            label.emplace(endBar()); // the window shows none by itself
            editor.canvas().bindModifyEndLabelCommand(nullptr, &*label);
        }
        editor.typeInto(editor.frame().getEndEdit(), text);
    }

    // Declared before the editor and so destroyed after it, because the canvas is given its
    // address.
    std::optional<ZuSBELineEndBarLabelVO> label;
    CanvasDriver editor{108};
};

TEST_F(EndBarCommands, AnEndBarIsCutAtItsLengthAndKept)
{
    ASSERT_NO_FATAL_FAILURE(draw("300"));
    EXPECT_NEAR(endBar()->getLength(), 300, 0.01);
    // Reopening shows that the end bar was saved and not just drawn.
    editor.reopen();
    ASSERT_TRUE(endBar());
    EXPECT_NEAR(endBar()->getLength(), 300, 0.01);
}

// Short of the clicked bar, beyond it and out of the wall, or with a bend on either side.
TEST_F(EndBarCommands, TheLengthTypedIsShownAndMade)
{
    const struct
    {
        const char* name;
        const char* length;
        std::vector<Point> clicks;
        // The corner bars are 218 apart in height. 150 ends before the lower one and makes one
        // leg; 300 and 400 reach past it, so the first click only makes a bend and a second one
        // gives the direction.
        int legs;
    } cases[] = {
        {"short", "150", {{-459, -109}}, 1},
        {"out of the wall", "300", {{-459, -109}, {459, -109}}, 2},
        {"round a bar", "400", {{-459, -109}, {459, -109}}, 2},
        {"past a bar, on its other side", "450", {{-275.4, -109}, {-91.8, 109}}, 2},
        {"through the wall", "300", {{-300, 0}, {-200, 0}}, 2},
    };
    // The last two cases have slanting legs.
    editor.canvas().ortho(false);
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        pickStart();
        editor.typeInto(editor.focusedEdit(), c.length);
        Point shownEnd;
        for (const Point& click : c.clicks) {
            editor.move(click);
            const hxr::CCoedgeList& shown = *shownPath(editor);
            // Overwritten at each click, so that the end of the last preview is left to be
            // compared with the end of the bar that is made.
            shownEnd = shown.GetCurve(shown.CoedgeCount() - 1)->EndPoint();
            EXPECT_NEAR(ZuSBECommon::getPathLength(shown), QString(c.length).toDouble(),
                        8); // less by its bends
            editor.leftClick();
        }
        ASSERT_TRUE(endBar());
        ASSERT_EQ(endBar()->getLineCount(), c.legs);
        EXPECT_NEAR(endBar()->getLength(), QString(c.length).toDouble(), 0.01);
        EXPECT_NEAR(endBar()->getLine(c.legs - 1)->EndPoint().DistanceTo(shownEnd), 0, 0.01);
        // The end bar is picked and deleted again, since the next case needs a free end.
        editor.click(nearStart());
        ASSERT_TRUE(editor.press("m_acDelete"));
    }
}

TEST_F(EndBarCommands, AFirstPointShortOfTheLengthMakesABend)
{
    pickStart();
    editor.typeInto(editor.focusedEdit(), "600");
    editor.click(-455, -105);
    // 600 is far more than the way to this click, so the point is kept as a bend and the prompt
    // asks for the direction.
    EXPECT_FALSE(endBar());
    EXPECT_EQ(editor.canvas().promptMsg(), "移动鼠标确定端头方向,回车确定;");
    editor.move(kLowerRight);
    editor.picture().save(PICTURE_FOLDER "/Command_EndBarBent.png");
    editor.click(kLowerRight);
    ASSERT_TRUE(endBar());
    ASSERT_EQ(endBar()->getLineCount(), 2);
    // Outside the corner bars, as the line bar itself: down the left side, then along the bottom.
    EXPECT_LT(endBar()->getLine(0)->EndPoint().x, -460);
    EXPECT_LT(endBar()->getLine(1)->EndPoint().y, -110);
    editor.picture().save(PICTURE_FOLDER "/Command_EndBarDone.png");
    EXPECT_NEAR(endBar()->getLength(), 600, 0.01);
    // The command stays active for the next end.
    EXPECT_EQ(editor.command(), CmdLineEndBar);
}

// A crossing of the grid lies 11 beside it.
TEST_F(EndBarCommands, AClickedBarLeadsTheEndBar)
{
    pickStart();
    editor.typeInto(editor.focusedEdit(), "600");
    const auto bars = editor.pointBarPlaces();
    editor.click(bars[6]);
    editor.click(bars[8]);
    ASSERT_TRUE(endBar());
    const hxr::CCurve2d& leg = *endBar()->getLine(1);
    // Both ends of the second leg must have the same y. If either click had gone to the crossing
    // instead of the bar, the leg would slope.
    EXPECT_NEAR(leg.StartPoint().y, leg.EndPoint().y, 0.01);
}

TEST_F(EndBarCommands, AnEndBarThatFoldsBackLeavesBothHooksInTheWall)
{
    pickStart();
    editor.typeInto(editor.focusedEdit(), "300");
    // The click is at the other end of the line bar, so the end bar runs back along it and its end
    // is 300 to the right of the start.
    editor.click(459, 109);
    ASSERT_TRUE(endBar());
    EXPECT_NEAR(endBar()->getLine(0)->EndPoint().x, bar().getLine(0)->StartPoint().x + 300, 0.01);
    const built::Section section = built::builtFrom(editor.section());
    // Both ends of each tail are checked, for the hook at either end of the line bar.
    for (const built::Hook& hook : section.lineBars.back().hooks)
        EXPECT_TRUE(built::isInside(hook.tail.front(), section.sides) &&
                    built::isInside(hook.tail.back(), section.sides));
}

TEST_F(EndBarCommands, AMultipleOfTheDiameterIsDrawnAndDeleted)
{
    ASSERT_NO_FATAL_FAILURE(draw("10*d"));
    // The formula is worked out with the diameter of the bar itself: for C12, 10 * 12 = 120.
    EXPECT_NEAR(endBar()->getLength(), 10 * bar().getDiameter(0), 0.01);
    editor.click(nearStart());
    ASSERT_TRUE(editor.press("m_acDelete"));
    EXPECT_FALSE(endBar());
    editor.reopen();
    EXPECT_FALSE(endBar());
}

TEST_F(EndBarCommands, TheFarEndTakesAnAnchorageLength)
{
    ASSERT_TRUE(editor.press("m_acEndScale"));
    // Near the right end this time, so the end bar belongs to the other end and is found there.
    editor.click(360, 119);
    editor.typeInto(editor.frame().getEndEdit(), "2*la");
    editor.click(kLowerRight);
    editor.click(-455, -105);
    const ZuSBELineEndBarEO* far = bar().getZuSBEEndEndBar();
    ASSERT_TRUE(far);
    // la is the anchorage length that the line bar gives for this end bar, so no fixed number is
    // expected.
    EXPECT_NEAR(far->getLength(), 2 * bar().getAnchorLen(far), 0.01);
    EXPECT_GT(far->getLine(0)->EndPoint().x, 460); // outside the corner bars
}

TEST_F(EndBarCommands, ARefusedLengthKeepsTheBoxAndEscapeEndsTheCommand)
{
    pickStart();
    editor.typeInto(editor.focusedEdit(), "xyz");
    EXPECT_EQ(editor.takeMessages().size(), 1);
    EXPECT_TRUE(editor.frame().getEndEdit()->isVisible());
    // The prompt still asks for the length: a refused text does not move the command on to the
    // direction.
    EXPECT_EQ(editor.canvas().promptMsg(), "请输入端头的总长度,回车确定;");
    editor.key(Qt::Key_Escape);
    EXPECT_EQ(editor.command(), CmdRoot);
    EXPECT_FALSE(editor.frame().getEndEdit()->isVisible());
    EXPECT_FALSE(endBar());
}

TEST_F(EndBarCommands, TheLabelChangesTheLengthOrRemovesTheEndBar)
{
    ASSERT_NO_FATAL_FAILURE(draw("300"));
    retypeLabel("xyz");
    EXPECT_EQ(editor.takeMessages().size(), 1);
    // The box goes back to the last valid length in place of the refused text.
    EXPECT_EQ(editor.frame().getEndEdit()->text(), "300");
    retypeLabel("250.5");
    EXPECT_NEAR(endBar()->getLength(), 250.5, 0.01);
    EXPECT_EQ(editor.command(), CmdRoot);
    // 0 is no error here, unlike for a hook: it removes the end bar.
    retypeLabel("0");
    EXPECT_FALSE(endBar());
}

TEST_F(EndBarCommands, ASelectedBarLeavesTheKeyboardToTheBoxOfTheLabel)
{
    ASSERT_NO_FATAL_FAILURE(draw("300"));
    editor.key(Qt::Key_Escape);
    editor.click(kLowerRight);
    // A selected bar could take the keys for itself; Tab and the digits have to reach the box all
    // the same.
    ASSERT_EQ(editor.selectedBarIDs().size(), 1u);
    label.emplace(endBar());
    editor.canvas().bindModifyEndLabelCommand(nullptr, &*label);
    editor.key(Qt::Key_Tab);
    editor.type("250");
    // A click elsewhere applies the text, whereas the box for hooks drops it.
    editor.click(0, 0);
    EXPECT_NEAR(endBar()->getLength(), 250, 0.01);
}

TEST(EndBarCommand, ForcesTheDynamicInputOnOnlyWhileItRuns)
{
    const std::map<std::string, std::function<void(CanvasDriver&)>> ways = {
        {"Esc", [](CanvasDriver& editor) { editor.key(Qt::Key_Escape); }},
        {"right button", [](CanvasDriver& editor) { editor.rightClick(); }},
        {"another command", [](CanvasDriver& editor) { editor.press("m_acLineDrawLine"); }}};
    CanvasDriver editor(sample::kRectangularColumn);
    editor.press("m_acLineBar");
    // The press switches the option over, so the first round has it off and the second on.
    for (const bool stored : {false, true}) {
        ASSERT_TRUE(editor.press("动态输入"));
        for (const auto& [name, leave] : ways) {
            SCOPED_TRACE(name);
            // The second press finds the option forced on by the first. Were that taken for the
            // user's own setting, an option that was off would stay on afterwards.
            for (int pressed = 0; pressed < 2; ++pressed) { // the second ends the first
                ASSERT_TRUE(editor.press("m_acEndScale"));
                EXPECT_TRUE(editor.isChecked("动态输入") && !editor.isEnabled("动态输入"));
            }
            leave(editor);
            // However the command ends, the button is free again, and both its mark and the flag
            // of the frame are back at the stored setting.
            EXPECT_TRUE(editor.isEnabled("动态输入"));
            EXPECT_EQ(editor.isChecked("动态输入"), stored);
            EXPECT_EQ(editor.frame().getDynamicFlag(), stored);
        }
    }
}

} // namespace

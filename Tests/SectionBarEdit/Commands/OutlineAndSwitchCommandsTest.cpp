// The commands on guide lines and sides, and those that switch or clear bars.

#include "DomainModel/ZuSBEGeoCommon/ZuAssistPoint.h"
#include "DomainModel/ZuSBEGeoCommon/ZuGuildLine.h"
#include "DomainModel/ZuSBEGeoCommon/ZuPolyLine.h"
#include "SectionBarEdit/FrameProbe.h"
#include "StaticTexts/Messages.h"

#include <gtest/gtest.h>

namespace {

using Point = CanvasDriver::Point;

// Gives a point on a straight line, two fifths of the way from its start: a line from (0, 0) to
// (100, 0) gives (40, 0). That is neither an end nor the middle, and it is worked out from the
// line as it stands at the call.
template <class Line>
Point pointOn(const Line* line)
{
    return line->line()->StartPoint() * 0.6 + line->line()->EndPoint() * 0.4;
}

// Queues the answer, so call it before the step that opens the dialog. The lambda runs after this
// function has returned, which is why it holds the text by value. It needs a combo box in the
// dialog, since findChild gives null otherwise, and hands back the result the dialog has after OK.
void answerOffset(CanvasDriver& editor, const QString& text)
{
    editor.answerNext([text](const tqv::ShownDialog& shown) {
        shown.dialog->findChild<QComboBox*>()->setEditText(text);
        QMetaObject::invokeMethod(shown.dialog, "slotOKClicked");
        return shown.dialog->result();
    });
}

// Selects what is there and applies the command, which goes on.
void switchAt(CanvasDriver& editor, const Point& point)
{
    const int command = editor.command();
    editor.click(point);
    // A failed ASSERT leaves just this helper; the calling test goes on with its next line.
    ASSERT_EQ(editor.selectedBarIDs().size(), 1u);
    editor.rightClick();
    EXPECT_EQ(editor.command(), command);
    EXPECT_TRUE(editor.selectedBarIDs().empty());
}

TEST(ClearCommand, AsksFirst)
{
    CanvasDriver editor(sample::kRectangularColumn);
    editor.answerNext(VestraStandardDialog::No);
    editor.press("m_acClear");
    EXPECT_EQ(editor.section().getAllBars().size(), 7u);
    editor.press("m_acPointDrawPoint");
    editor.answerNext(VestraStandardDialog::Yes);
    editor.press("m_acClear");
    EXPECT_TRUE(editor.section().getAllBars().empty());
    EXPECT_EQ(editor.command(), CmdRoot);
}

TEST(SwitchCommands, ThePileStateTurnsAndTurnsBack)
{
    CanvasDriver editor(sample::kRectangularColumn);
    const ZuSBEPointBarEO& bar = *editor.section().getPointBars().front();
    // Reads the state from the bar's first geometry object at each call, not once. The bar is held
    // by reference through both switches, so the command has to change it in place.
    const auto pileState = [&] { return static_cast<ZuAssistPoint*>(bar.getGeoObjs().at(0))->pileState(); };
    const int first = pileState();
    ASSERT_TRUE(editor.press("m_acSwitchPointBarPileState"));
    switchAt(editor, bar.getPoint(0));
    EXPECT_NE(pileState(), first);
    switchAt(editor, bar.getPoint(0));
    EXPECT_EQ(pileState(), first);

    // With nothing selected the right click just ends the command. The unchanged count shows that
    // this takes nothing out of the view.
    const auto removals = editor.viewModel().removals();
    editor.rightClick();
    EXPECT_EQ(editor.command(), CmdRoot);
    EXPECT_EQ(editor.viewModel().removals(), removals);
    EXPECT_TRUE(pointCombo(editor).isEnabled());
}

TEST(SwitchCommands, PileStatesAreThereAtOpeningAndOutlastARefusedEdit)
{
    CanvasDriver editor(sample::kRectangularColumn);
    const auto pileStates = [&] {
        std::vector<int> states;
        for (const ZuSBEPointBarEO* bar : editor.section().getPointBars())
            states.push_back(bar->pileState(0));
        return states;
    };
    const std::vector atFirst{0, 1, 1, 0, 0, 1}; // in turn around the column
    EXPECT_EQ(pileStates(), atFirst);

    // Turns the first state from 0 to 1 without a command. A refused edit that put back the states
    // of the opening would lose it.
    editor.section().getPointBars().front()->setAntiPileState(0);
    const std::vector switched{1, 1, 1, 0, 0, 1};
    editor.typeBarInfo("40C25"); // too many for a side
    ASSERT_TRUE(editor.press("m_acSetSideBar"));
    editor.click(0, -255);
    EXPECT_EQ(editor.takeMessages().size(), 1);
    EXPECT_EQ(pileStates(), switched);

    // The type is changed on each bar, so the corners are held by bars that the corner command
    // doesn't count as its own and has to refuse.
    for (ZuSBEPointBarEO* bar : editor.section().getPointBars())
        bar->setPointBarBizType(ColumnOtherBar); // in the way at every corner
    ASSERT_TRUE(editor.press("m_acPointSetMultiCorner"));
    editor.rightClick();
    EXPECT_EQ(editor.takeMessages().size(), 1);
    EXPECT_EQ(pileStates(), switched);

    editor.reopen();
    EXPECT_EQ(pileStates(), atFirst);
}

TEST(SwitchCommands, ABarIsMarkedWhileItsTypeIsNotThatOfItsPlace)
{
    CanvasDriver editor(sample::kRectangularColumn);
    ASSERT_TRUE(editor.press("m_acSwitchCornerBarType"));
    for (const auto& [own, other] :
         {std::pair(ColumnCornerBar, ColumnSideBar), std::pair(ColumnSideBar, ColumnCornerBar)}) {
        // The cast to a reference throws if the bar is of another class. The bar is looked up once
        // per pass, since after the first switch it would no longer be found under its own type.
        const auto& bar = dynamic_cast<ZuSBEPointBarEO&>(*editor.section().getPointBarsByBizType(own).at(0));
        // For a corner bar the first switch gives ColumnSideBar and marks it; the second gives
        // ColumnCornerBar and clears the mark. Ending on its own type leaves the section as it was
        // for the next pass.
        for (const ZuSBEColumnBarType expected : {other, own}) {
            switchAt(editor, bar.getPoint(0));
            EXPECT_EQ(bar.getPointBarBizType(), expected);
            EXPECT_EQ(bar.isManuallyModified(), expected != own);
        }
    }
}

TEST(SwitchCommands, AHoopBecomesWhatTheComboSays)
{
    CanvasDriver editor(sample::kRectangularColumn);
    const ZuSBELineBarEO& hoop = *editor.section().getLineBars().front();
    editor.press("m_acLineBar");
    // Entry 0 stands for an outside hoop, entry 1 for the other kind. The entry is set before the
    // command starts, and the hoop takes it at the right click in switchAt.
    for (const int entry : {1, 0}) {
        editor.find<QComboBox>("m_comboBoxInOutHoopState")->setCurrentIndex(entry);
        ASSERT_TRUE(editor.press("m_acSwitchInOutHoopState"));
        switchAt(editor, {170, 130});
        EXPECT_EQ(hoop.getIsOutsideBar(), entry == 0);
    }
}

TEST(SwitchCommands, TheTypeOfHoopCanBeChosenWhileHoopsArePicked)
{
    CanvasDriver editor(sample::kRectangularColumn);
    const ZuSBELineBarEO& hoop = *editor.section().getLineBars().front();
    editor.press("m_acLineBar");
    auto& type = *editor.find<QComboBox>("m_comboBoxInOutHoopState");
    ASSERT_TRUE(editor.press("m_acSwitchInOutHoopState"));
    // Both orders are tried: entry 1 is chosen before the hoop is clicked, entry 0 while the hoop
    // is already selected. Either way the right click applies the entry shown at that moment.
    for (const int entry : {1, 0}) {
        if (entry == 0)
            editor.click(170, 130);
        type.setCurrentIndex(entry);
        EXPECT_EQ(editor.command(), CmdSwitchInOutHoop);
        if (entry == 1)
            editor.click(170, 130);
        editor.rightClick();
        EXPECT_EQ(hoop.getIsOutsideBar(), entry == 0);
    }
    // Under a drawing command the same choice ends the command, while the switch command above
    // outlives it.
    editor.press("m_acLineDrawLine");
    type.setCurrentIndex(1);
    EXPECT_EQ(editor.command(), CmdRoot);
}

TEST(SwitchCommands, OnlyBarsThatCanBeSwitchedArePicked)
{
    CanvasDriver editor(sample::kRectangularColumn);
    for (const char* tool : {"m_acSwitchPointBarPileState", "m_acSwitchCornerBarType"}) {
        ASSERT_TRUE(editor.press(tool));
        editor.click(170, 130); // on the hoop
        EXPECT_EQ(editor.selectedBarIDs(), std::vector<int>());
        ASSERT_TRUE(editor.press("m_acSetSideBar"));
        const std::size_t barCount = editor.pointBarPlaces().size();
        // The first pass lays two bars to a side and the second one, so the count differs from
        // that left by the pass before. Comparing with a QString compares the characters, not the
        // pointers.
        editor.typeBarInfo(tool == QString("m_acSwitchCornerBarType") ? "1C20" : "2C20");
        editor.click(-155, 100);
        editor.click(0, 255);
        EXPECT_NE(editor.pointBarPlaces().size(), barCount);
        EXPECT_EQ(editor.takeMessages(), QStringList());
    }
}

TEST(GuideLineCommands, AnOffsetMovesTheBarsAndTheAutomaticOneMovesThemBack)
{
    CanvasDriver editor(sample::kParapet);
    const auto former = editor.pointBarPlaces();
    const auto offsetAll = [&](const QString& text) {
        ASSERT_TRUE(editor.press("m_acSetGuildLineMT"));
        for (const ZuGuildLine* line : editor.outline().getGuildLines())
            editor.click(pointOn(line));
        // The answer has to be waiting before the right click, which opens the dialog.
        answerOffset(editor, text);
        editor.rightClick();
        EXPECT_EQ(editor.command(), CmdRoot);
        EXPECT_TRUE(editor.viewModel().getSelectedSelectableObjs().isEmpty());
    };

    offsetAll("5000");
    EXPECT_EQ(editor.takeMessages().size(), 2); // the dialog and the refusal
    EXPECT_EQ(editor.pointBarPlaces(), former);

    offsetAll("50");
    const auto outline = editor.outline().getPolygon()->Box();
    double leftmost = outline.maxPt.x;
    for (const Point& place : editor.pointBarPlaces())
        leftmost = std::min(leftmost, place.x);
    EXPECT_NEAR(leftmost - outline.minPt.x, 50, 0.01);
    EXPECT_NE(editor.pointBarPlaces(), former);

    editor.press("m_acPointDrawPoint");
    ASSERT_TRUE(editor.press("m_acSetGuildLineAT"));
    EXPECT_EQ(editor.command(), CmdRoot);
    const auto places = editor.pointBarPlaces();
    ASSERT_EQ(places.size(), former.size());
    for (std::size_t i = 0; i < places.size(); ++i)
        EXPECT_TRUE(places[i].IsEqualTo(former[i], 0.01)) << i;

    editor.takeMessages();
    // From both faces, 72 each leaves 150 - 144 = 6 between the rows, less than the bars need.
    offsetAll("72"); // in a wall of 150
    EXPECT_EQ(editor.takeMessages().last(), kPointBarsOverlap);

    editor.press("m_acSetGuildLineMT");
    editor.rightClick();
    EXPECT_EQ(editor.takeMessages(), QStringList()); // nothing selected, nothing asked
    EXPECT_EQ(editor.command(), CmdRoot);
}

TEST(OutlineCommands, TheFirstMoveCancelsThemOnAColumn)
{
    CanvasDriver editor(sample::kRectangularColumn);
    for (const int id : {CmdGuideLineOffset, CmdSetPolyLine, CmdSetAlignPolyLine, CmdAddVirtualPolyLine}) {
        editor.canvas().execute(id, 0);
        ASSERT_EQ(editor.command(), id);
        editor.move(0, 0);
        EXPECT_EQ(editor.command(), CmdRoot) << id;
    }
}

TEST(OutlineCommands, SidesOfAnAirDefenceMemberArePicked)
{
    CanvasDriver editor(sample::kAirDefence);
    const auto side = [&](int index) { return editor.outline().getPolyLines().at(index); };
    for (const int id : {CmdSetPolyLine, CmdSetAlignPolyLine}) {
        SCOPED_TRACE(id);
        editor.canvas().execute(id, 0);
        editor.click(pointOn(side(1)));
        EXPECT_TRUE(side(1)->selected());
        editor.click(pointOn(side(1)));
        EXPECT_EQ(side(1)->selected(), id == CmdSetAlignPolyLine); // only the dashed sides toggle
        editor.click(pointOn(side(3)));
        editor.rightClick();
        EXPECT_FALSE(side(3)->selected());
        EXPECT_EQ(editor.command(), CmdRoot);
    }

    const auto barCount = editor.section().getAllBars().size();
    editor.canvas().execute(CmdAddVirtualPolyLine, 0);
    editor.click(pointOn(side(0)));
    // Escape ends the first run but side 0 stays listed, so the second run adds side 2 and the
    // list reads {0, 2}.
    editor.key(Qt::Key_Escape); // keeps the pick
    editor.canvas().execute(CmdAddVirtualPolyLine, 0);
    editor.click(pointOn(side(2)));
    editor.rightClick();
    EXPECT_EQ(editor.outline().getListGuildIDs(), (QList<int>{0, 2}));
    EXPECT_EQ(editor.section().getAllBars().size(), barCount);
    EXPECT_EQ(editor.command(), CmdRoot);
}

} // namespace

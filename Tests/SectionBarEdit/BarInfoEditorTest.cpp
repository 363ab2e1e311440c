/*
 * Drives the section bar editor as a user would, with clicks, keys and named actions, and checks
 * how the text boxes, the radios and the selection act on each other. A typed text can go to two
 * places: to the selected bars and to the bars drawn next. Many tests settle which of them gets it
 * and at what moment, be it Enter, a click, another tool or closing. The helpers below read both
 * places separately, and bars are addressed by their ids in the sample sections.
 */
#include "SectionBarEdit/FrameProbe.h"

#include "Application/ZuSBEAppService.h"
#include "Rebar/IZuSectionBarModel.h"
#include "StaticTexts/Messages.h"

#include <QAbstractItemView>
#include <QApplication>
#include <QKeyEvent>
#include <gtest/gtest.h>

using namespace sample;

namespace {

// Reads the text that new bars will get, which can differ from the one shown: after "C8@100(4*4)"
// the combo shows only "C8@100".
std::string textOfNewBars(const CanvasDriver& editor)
{
    return editor.canvas().getAppService()->getBarInfo().toStdString();
}

// The type for new bars is kept separately for point bars and line bars.
int bizTypeOfNewBars(const CanvasDriver& editor, ZuSBEBarType kind)
{
    return editor.canvas().getBarState().getBarBizType(kind);
}

// Selects the whole text, so that whatever is typed next replaces it instead of being added.
void clickInto(CanvasDriver& editor, QComboBox& combo)
{
    combo.setFocus(Qt::MouseFocusReason);
    combo.lineEdit()->selectAll();
    editor.settle();
}

// Takes the list entry that is current when the popup opens. The focus event is sent by hand to
// get the same sequence on platforms that don't produce it, and Return goes to the list, not to
// the combo, because the open list has the keys.
void chooseShownItem(CanvasDriver& editor, QComboBox& combo)
{
    combo.showPopup();
    editor.settle();
    QFocusEvent asOnX11(QEvent::FocusOut, Qt::OtherFocusReason); // when the list opens for the first time
    QApplication::sendEvent(&combo, &asOnX11);
    QKeyEvent enter(QEvent::KeyPress, Qt::Key_Return, Qt::NoModifier);
    QApplication::sendEvent(combo.view(), &enter);
}

// Gives one bar of a sample section a text of the caller's choice, bypassing the editor and its
// checks. Model, data and record are shared through pointers, so each level is copied before it is
// changed and Set then puts the new model in place. An id that isn't found changes nothing.
std::unique_ptr<SampleSections> storeText(int member, int bar, const std::wstring& text)
{
    auto samples = std::make_unique<SampleSections>();
    const pelk::ElementId id(member);
    auto model =
        std::make_shared<zu::IZuSectionBarModel>(*zu::IZuSectionBarModel::Get(samples->document(), id));
    auto data = std::make_shared<zu::IZuSectionBarData>(*model->barData);
    const auto storeIn = [&](auto& records) {
        for (auto& record : records) {
            if (record->id != bar)
                continue;
            // Dereferencing the pointer gives a reference; stripping it yields the record type, so
            // the same lambda copies point and line records.
            auto changed = std::make_shared<std::remove_cvref_t<decltype(*record)>>(*record);
            changed->description = text;
            record = changed;
        }
    };
    storeIn(data->pointBars);
    storeIn(data->lineBars);
    model->barData = data;
    zu::IZuSectionBarModel::Set(samples->document(), id, model);
    return samples;
}

// Of the rectangular column.
const CanvasDriver::Point kOnHoop(170, 130), kLeftBar(-155, 0), kRightBar(155, 0);

} // namespace

// A refused text must leave both the bar and the combo as they were; only an accepted one reaches
// the bar, the list and the next start.
TEST(ZuSBEFramBarInfo, TypedTextChangesTheSelectedBarAndIsThereAfterARestart)
{
    CanvasDriver editor(kRectangularColumn);
    // Remembered for the check of the cover: from C20 to C25 the radius grows from 10 to 12.5, so
    // the centre of this left bar moves 2.5 to the right.
    const auto former = editor.pointBarPlaces()[0];
    editor.click(former);
    EXPECT_EQ(pointCombo(editor).currentText(), "1C20");

    editor.typeBarInfo("xyz");
    EXPECT_EQ(editor.takeMessages(), QStringList(kFormatColumnPointBar));
    EXPECT_EQ(textOf(editor, 1), "1C20");
    EXPECT_EQ(pointCombo(editor).currentText(), "1C20");

    editor.typeBarInfo("2c25"); // one bar can't become two
    EXPECT_EQ(editor.takeMessages().size(), 1);
    EXPECT_EQ(pointCombo(editor).currentText(), "1C20");

    editor.typeBarInfo("1c25");
    EXPECT_TRUE(editor.takeMessages().isEmpty());
    EXPECT_EQ(textOf(editor, 1), "1C25");
    EXPECT_GT(editor.pointBarPlaces()[0].x, former.x); // it keeps its cover

    editor.restart();
    EXPECT_EQ(itemsOf(pointCombo(editor)), "3C20 1C25");
    EXPECT_EQ(pointCombo(editor).currentText(), "1C25");
    // Another member has its own lists, in which the 1C25 typed for the column must not turn up.
    editor.open(kCustomLine);
    EXPECT_EQ(itemsOf(pointCombo(editor)), "3A8");
    EXPECT_EQ(itemsOf(lineCombo(editor)), "A8@200");
}

TEST(ZuSBEFramBarInfo, TextsAreNormalisedAndListedOnce)
{
    // The first case loses its spaces and the leading zero, gets a capital letter and has "-"
    // turned into "@". The addition in brackets stays in the active text but is left out of the
    // list, so the plain "C8@100" typed next finds its entry already there.
    const struct
    {
        const char* typed;
        const char* active;
        const char* shown;
    } cases[] = {
        {" c020-150 ", "C20@150", "C20@150"},
        {"C10@100", "C10@100", "C10@100"}, // the start of a listed text
        {"c8@100(4*4)", "C8@100(4*4)", "C8@100"},
        {"C8@100", "C8@100", "C8@100"},
        {"C20@150", "C20@150", "C20@150"},
    };
    // One editor serves all cases, so the list grows from case to case: five typed texts add three
    // entries.
    CanvasDriver editor(kRectangularColumn);
    editor.press("m_acLineBar");
    for (const auto& c : cases) {
        editor.typeBarInfo(c.typed);
        EXPECT_EQ(textOfNewBars(editor), c.active);
        EXPECT_EQ(lineCombo(editor).currentText(), c.shown);
    }
    EXPECT_EQ(itemsOf(lineCombo(editor)), "C10@100/200 C20@150 C10@100 C8@100");

    // Selecting an entry is enough to make it the text of new bars; no Enter is needed.
    lineCombo(editor).setCurrentIndex(0);
    EXPECT_EQ(textOfNewBars(editor), "C10@100/200");
}

TEST(ZuSBEFramBarInfo, LeavingTheComboActivatesButEscapeAndTheLockDoNot)
{
    CanvasDriver editor(kRectangularColumn);
    // No Enter follows the text, so it is the click on the canvas that takes it over.
    editor.typeInto(&pointCombo(editor), "4c22", 0);
    editor.click(0, 0);
    EXPECT_EQ(textOfNewBars(editor), "4C22");

    editor.typeInto(&pointCombo(editor), "5c18", Qt::Key_Escape);
    EXPECT_EQ(pointCombo(editor).currentText(), "4C22");
    // While editing is locked, even a complete text leaves the one for new bars unchanged.
    editor.frame().setForbiddenEdit(true);
    editor.typeBarInfo("6c16");
    EXPECT_EQ(textOfNewBars(editor), "4C22");
}

TEST(ZuSBEFramBarInfo, AnUnreadableTextStartsNoCommandAndGetsTheHintOfItsMember)
{
    const struct
    {
        int member;
        const char* radio;
        QString hint;
    } cases[] = {{kRectangularColumn, "m_acLineBar", kFormatColumnLineBar},
                 {kEave, "m_acPointBar", kFormatCustomLineBar},
                 {kAirDefence, "m_acLineBar", kFormatRFLineBar}};
    CanvasDriver editor(kRectangularColumn);
    for (const auto& c : cases) {
        editor.open(c.member);
        // Both boxes are emptied, so the radio finds an unreadable text whichever of them it
        // brings up.
        pointCombo(editor).setEditText({});
        lineCombo(editor).setEditText({});
        editor.press(c.radio);
        EXPECT_EQ(editor.takeMessages(), QStringList(c.hint));
        EXPECT_EQ(editor.command(), CmdRoot);
    }
    // An action that can be checked must not stay checked when the text has kept it from starting.
    lineCombo(editor).setEditText("x");
    editor.press("m_acEndScale");
    EXPECT_FALSE(editor.isChecked("m_acEndScale"));
}

TEST(ZuSBEFramSelection, CombosAndActionsFollowTheSelection)
{
    // Equal point bars of the column are added up, so three times 1C20 shows as 3C20, whereas
    // texts with a spacing stay as they are. Point and line bars together disable the combo, and
    // so do the two point bars 1 and 2 of the air defence section.
    const struct
    {
        int member;
        std::vector<int> bars;
        const char* radio;
        const char* text; // null: the combo is disabled
    } cases[] = {
        {kRectangularColumn, {1, 2, 5}, "m_acPointBar", "3C20"},
        {kRectangularColumn, {7}, "m_acLineBar", "C10@100/200"},
        {kRectangularColumn, {1, 7}, "m_acPointBar", nullptr},
        {kCustomLine, {5, 6}, "m_acLineBar", "C8@200"},
        {kAirDefence, {1}, "m_acPointBar", "C16@200"},
        {kAirDefence, {1, 2}, "m_acPointBar", nullptr},
    };
    CanvasDriver editor(kRectangularColumn);
    for (const auto& c : cases) {
        SCOPED_TRACE(&c - cases);
        editor.open(c.member);
        EXPECT_FALSE(editor.isEnabled("m_acDelete") || editor.isEnabled("m_acCancSel"));
        selectBars(editor, c.bars);
        // Only the combo of the current kind is visible, and that is the one the user would type
        // into.
        const QComboBox& combo = pointCombo(editor).isVisible() ? pointCombo(editor) : lineCombo(editor);
        EXPECT_TRUE(editor.isChecked(c.radio));
        EXPECT_STREQ(combo.isEnabled() ? qPrintable(combo.currentText()) : nullptr, c.text);
        EXPECT_TRUE(editor.isEnabled("m_acDelete"));

        ASSERT_TRUE(editor.press("m_acCancSel"));
        // Without a selection the combo serves new bars again and has to be enabled.
        EXPECT_TRUE(editor.selectedBarIDs().empty() && combo.isEnabled());
    }
}

TEST(ZuSBEFramSelection, ADrawingActionLeavesDifferingBarsAlone)
{
    CanvasDriver editor(kCustomLine);
    selectBars(editor, {5});
    editor.typeBarInfo("c12-100");
    EXPECT_EQ(textOf(editor, 5), "C12@100");

    editor.press("m_acPointBar");
    editor.press("m_acSelect");
    // Bar 5 now has C12@100 and bar 6 still C8@200; the combo shows "?" for such differing texts,
    // and a refused text brings the "?" back.
    selectBars(editor, {5, 6});
    EXPECT_EQ(lineCombo(editor).currentText(), "?");
    editor.typeBarInfo("xyz");
    EXPECT_EQ(lineCombo(editor).currentText(), "?");
    // The "?" must not be taken for a typed text. The drawing tool goes back to the last text for
    // new bars and leaves both bars alone.
    editor.press("m_acLineDrawLine");
    editor.frame().cancelCmdExecute();
    EXPECT_EQ(lineCombo(editor).currentText(), "C12@100");
    EXPECT_EQ(textOfNewBars(editor), "C12@100");

    selectBars(editor, {1, 6}); // the disabled combo still shows the other bar's text
    editor.press("m_acLineDrawLine");
    EXPECT_EQ(textOf(editor, 5) + " " + textOf(editor, 6) + " " + textOf(editor, 1), "C12@100 C8@200 1C10");
}

TEST(ZuSBEFramRetyping, ATextForNewHoopsIsNotGivenToAPickedOne)
{
    CanvasDriver editor(kRectangularColumn);
    // Picking the hoop and dropping it again leaves nothing selected, so the text typed next is
    // meant for new bars only.
    editor.click(kOnHoop);
    editor.key(Qt::Key_Escape);
    editor.typeBarInfo("C12@100");
    for (const char* action : {"m_acLineDrawRect", "m_acLineBar", "m_acEndScale", "Enter", "focus"}) {
        SCOPED_TRACE(action);
        // After this tool a click picks the hoop while C12@100 is still the text for new bars.
        // Nobody has typed it for this hoop, so none of the actions may hand it over.
        ASSERT_TRUE(editor.press("m_acSwitchInOutHoopState"));
        editor.click(kOnHoop);
        ASSERT_EQ(editor.selectedBarIDs(), std::vector{7});
        // The last two cases go through the box itself: Return or Tab with an unchanged text is no
        // input for the hoop.
        if (QString(action).startsWith("m_ac")) {
            ASSERT_TRUE(editor.press(action));
        } else {
            clickInto(editor, lineCombo(editor));
            editor.key(action == QString("Enter") ? Qt::Key_Return : Qt::Key_Tab);
        }
        EXPECT_EQ(textOf(editor, 7), "C10@100/200");
        EXPECT_EQ(textOfNewBars(editor), "C12@100");
    }
}

TEST(ZuSBEFramRetyping, TheNextToolLeavesAPickedPointBarAlone)
{
    for (const char* tool : {"m_acSwitchPointBarPileState", "m_acSwitchCornerBarType", "m_acPointAlignBar"}) {
        // After retyping, the text for new bars is 1C25; otherwise it is the 3C20 that the editor
        // starts with. Neither may reach the bar picked below.
        for (const bool afterRetyping : {true, false}) {
            SCOPED_TRACE(tool + std::string(afterRetyping ? ", after retyping" : ""));
            CanvasDriver editor(kRectangularColumn);
            if (afterRetyping) {
                editor.click(kRightBar);
                editor.typeBarInfo("1C25");
                editor.key(Qt::Key_Escape);
            }
            // Taken after the retyping, which is a wanted change, so that later changes alone are
            // found.
            const auto former = barTexts(editor);
            ASSERT_TRUE(editor.press(tool));
            editor.click(editor.pointBarPlaces()[0]);
            editor.rightClick();
            editor.click(kLeftBar);
            ASSERT_EQ(editor.selectedBarIDs().size(), 1u);
            ASSERT_TRUE(editor.press("m_acSwitchCornerBarType"));
            EXPECT_EQ(barTexts(editor), former);
            EXPECT_EQ(editor.takeMessages(), QStringList());
            EXPECT_EQ(editor.command(), CmdSwitchCornerBarType);
            // The box shows the text for new bars again and not the 1C20 of the picked bar.
            EXPECT_EQ(pointCombo(editor).currentText(), afterRetyping ? "1C25" : "3C20");
        }
    }
}

TEST(ZuSBEFramRetyping, EscapeInTheComboLeavesDifferingHoopsAlone)
{
    CanvasDriver editor(kLShapedColumn);
    const CanvasDriver::Point first(100, -370), second(-370, 100);
    editor.click(first);
    editor.typeBarInfo("C12@100");
    // The first round leaves the box without typing, the second drops a text that was typed;
    // neither may change the hoops.
    for (const char* dropped : {"", "C8@150"}) {
        SCOPED_TRACE(dropped);
        // Ends what the round before has left, because the two clicks that follow must select
        // exactly these two hoops.
        editor.key(Qt::Key_Escape);
        editor.click(first);
        editor.click(second);
        ASSERT_EQ(lineCombo(editor).currentText(), "?");
        clickInto(editor, lineCombo(editor));
        editor.type(dropped);
        editor.key(Qt::Key_Escape);
        ASSERT_TRUE(editor.press("m_acLineDrawRect"));
        EXPECT_EQ(textOf(editor, 9) + " " + textOf(editor, 10), "C12@100 C10@100/200");
    }
}

struct ToolAfterTyping
{
    const char* tool;
    int member;
    CanvasDriver::Point bar;
    const char* text;
    // Tells whether the tool also gives the typed text to the selected bar. If false, the bar
    // keeps its text and the typed one is for new bars only.
    bool forSelectedToo;
};
// The rows with true change the selected bar before the tool starts. With the point tools at the
// end, 1C25 becomes the text for new bars while the selected bar stays 1C20.
const ToolAfterTyping kToolsAfterTyping[] = {
    {"m_acLineDrawRect", kRectangularColumn, kOnHoop, "C8@100/200", true},
    {"m_acEditHook", kRectangularColumn, kOnHoop, "C8@100/200", true},
    {"重算内外箍", kRectangularColumn, kOnHoop, "C8@100/200", true},
    {"m_acSetSideBar", kRectangularColumn, kRightBar, "1C25", true},
    {"m_acArrangeTieBar", kAirDefence, {-471, 0}, "C10@200", true},
    {"m_acPointDrawPoint", kRectangularColumn, kRightBar, "1C25", false},
    {"m_acPointDrawLine", kRectangularColumn, kRightBar, "1C25", false},
    {"m_acPointDraw3PtArc", kRectangularColumn, kRightBar, "1C25", false},
    {"m_acPointDrawText", kRectangularColumn, kRightBar, "1C25", false},
    {"m_acPointBar", kRectangularColumn, kRightBar, "1C25", false},
    {"m_acPointSetMultiCorner", kRectangularColumn, kRightBar, "1C25", false},
};

class TypedWithoutEnter : public testing::TestWithParam<ToolAfterTyping>
{
};

// The text is typed without Enter, so pressing the tool is what takes it over. Box and new bars
// must have it in every case, the selected bar only where the table says so.
TEST_P(TypedWithoutEnter, IsTheTextOfNewBarsAndWhereTheToolAllowsOfTheSelectedOnes)
{
    const ToolAfterTyping& test = GetParam();
    CanvasDriver editor(test.member);
    editor.click(test.bar);
    ASSERT_EQ(editor.selectedBarIDs().size(), 1u);
    const int bar = editor.selectedBarIDs().front();
    const std::string former = textOf(editor, bar);
    // The kind of the picked bar has decided which box is visible.
    QComboBox& box = pointCombo(editor).isVisible() ? pointCombo(editor) : lineCombo(editor);
    // Typed in small letters, so the checks below also prove that the text was normalised and not
    // just copied.
    editor.typeInto(&box, QString(test.text).toLower(), 0);
    ASSERT_TRUE(editor.press(test.tool));
    EXPECT_EQ(textOf(editor, bar), test.forSelectedToo ? test.text : former);
    EXPECT_EQ(box.currentText(), test.text);
    EXPECT_EQ(textOfNewBars(editor), test.text);
    EXPECT_EQ(editor.takeMessages(), QStringList());
}

INSTANTIATE_TEST_SUITE_P(Tools, TypedWithoutEnter, testing::ValuesIn(kToolsAfterTyping));

TEST(ZuSBEFramTyping, TheWheelTurnsNoTextOverTheBox)
{
    CanvasDriver editor(kRectangularColumn);
    editor.click(kOnHoop);
    editor.typeBarInfo("C12@100");
    editor.click(kOnHoop);
    const double zoom = editor.canvas().coordTrans()->zoomFactor();
    QLineEdit& edit = *lineCombo(editor).lineEdit();
    // 120 units are one notch of a wheel, with which a standard combo moves to the next entry.
    // Here neither the text, nor the bar, nor the zoom of the canvas may change.
    QWheelEvent notch(edit.rect().center(), edit.mapToGlobal(edit.rect().center()), {}, {0, 120},
                      Qt::NoButton, Qt::NoModifier, Qt::NoScrollPhase, false);
    QApplication::sendEvent(&edit, &notch);
    EXPECT_EQ(textOf(editor, 7) + " " + lineCombo(editor).currentText().toStdString(), "C12@100 C12@100");
    EXPECT_EQ(editor.canvas().coordTrans()->zoomFactor(), zoom);
}

TEST(ZuSBEFramTyping, NeitherTheMouseNorAnotherProgramTakesTheKeys)
{
    CanvasDriver editor(kRectangularColumn);
    editor.press("m_acPointBar");
    editor.press("m_acPointDrawPoint");
    editor.move(20, 30);
    editor.typeInto(&pointCombo(editor), "1c", 0);
    // While a drawing command runs, moving over the canvas must not pull the focus out of the
    // half-typed text.
    for (const CanvasDriver::Point& place : {CanvasDriver::Point(90, -60), {-40, 100}})
        editor.move(place);
    QWidget otherProgram;
    otherProgram.show();
    // Losing the active window must neither take over the incomplete "1c" nor complain about it,
    // and after the return the keys must reach the box again.
    QApplication::setActiveWindow(&otherProgram);
    editor.settle();
    editor.move(60, 10);
    QApplication::setActiveWindow(&editor.form());
    editor.settle();
    editor.type("32");
    // Still in small letters: the text is not taken over until the click below, which also draws
    // the bar with it.
    EXPECT_EQ(pointCombo(editor).currentText(), "1c32");
    EXPECT_EQ(editor.takeMessages(), QStringList());

    editor.click(0, 0);
    EXPECT_EQ(textOf(editor, editor.section().getPointBars().back()->getSBEID()), "1C32");
    EXPECT_EQ(pointCombo(editor).currentText(), "1C32");
}

TEST(ZuSBEFramTyping, ALabelThatIsLeftForTheBoxDoesNotTakeTheKeys)
{
    CanvasDriver editor(kRectangularColumn);
    editor.click(kRightBar);
    editor.canvas().setLocateEditLabelType(EditLabelAllVertBars);
    // Makes sure that the label on the canvas really holds the focus; otherwise the step to the
    // box would prove nothing.
    ASSERT_TRUE(editor.focusedEdit());
    clickInto(editor, pointCombo(editor));
    editor.type("1C25");
    editor.key(Qt::Key_Return);
    EXPECT_EQ(textOf(editor, 5), "1C25");
}

TEST(ZuSBEFramTyping, ClosingAppliesTheTextToTheSelectedBar)
{
    CanvasDriver editor(kRectangularColumn);
    // In the first round the restart has to apply the text, in the second the change to another
    // member. Both are read after a restart, so the text must have been stored and not just shown.
    for (const bool closes : {true, false}) {
        editor.click(closes ? kRightBar : kLeftBar);
        const int bar = editor.selectedBarIDs().at(0);
        editor.typeInto(&pointCombo(editor), "1c32", 0);
        if (!closes)
            editor.open(kEave);
        editor.restart();
        editor.open(kRectangularColumn);
        EXPECT_EQ(textOf(editor, bar), "1C32");
    }
}

TEST(ZuSBEFramTyping, TheClickThatAppliesATextAlsoFindsABarBesideIt)
{
    CanvasDriver editor(kRectangularColumn);
    editor.click(kRightBar);
    editor.typeInto(&pointCombo(editor), "1c32", 0);
    // The size of a screen pixel in section units. At a zoom factor of 0.5 it would be 2, and the
    // click below would land 6 units outside the hoop's face at 175.
    const double pixel = 1 / editor.canvas().coordTrans()->zoomFactor();
    editor.click(175 + 3 * pixel, 130); // the hoop's outer face, which stays
    EXPECT_EQ(textOf(editor, 5), "1C32");
    // One click does both: it applies the text to bar 5 and then selects the hoop in the section
    // as it is after that change.
    EXPECT_EQ(editor.selectedBarIDs(), std::vector{7});
}

TEST(ZuSBEFramTyping, ARefusedTextIsNotThatOfNewBarsEither)
{
    CanvasDriver editor(kRectangularColumn);
    editor.click(kRightBar);
    // This text can be read, but it asks for two bars where one is selected. After the refusal the
    // box and the text for new bars agree again on the bar's own text.
    editor.typeInto(&pointCombo(editor), "2C16", 0);
    ASSERT_TRUE(editor.press("m_acSetSideBar"));
    EXPECT_EQ(editor.takeMessages(), QStringList(kTotalBarCountFixed));
    EXPECT_EQ(pointCombo(editor).currentText(), "1C20");
    EXPECT_EQ(textOfNewBars(editor), "1C20");

    editor.press("m_acPointDrawPoint");
    const std::size_t barCount = editor.section().getAllBars().size();
    // This text can't be read at all, so the click that would draw a point is used up by the
    // message.
    editor.typeInto(&pointCombo(editor), "4c", 0);
    editor.click(0, 0);
    EXPECT_EQ(editor.takeMessages(), QStringList(kFormatColumnPointBar));
    EXPECT_EQ(editor.section().getAllBars().size(), barCount); // the click has only told that
}

// Whatever was selected before it: the new text is compared with the picked bar's own.
TEST(ZuSBEFramRetyping, APickedBarTakesWhatIsTypedOrChosenForIt)
{
    CanvasDriver editor(kRectangularColumn);
    ASSERT_TRUE(editor.press("m_acSwitchPointBarPileState"));
    editor.click(editor.pointBarPlaces()[0]);
    editor.rightClick(); // unlocks the combo
    editor.click(kLeftBar);
    // Throws if the click has selected nothing, which ends the test here.
    const int leftBar = editor.selectedBarIDs().at(0);
    editor.typeBarInfo("1C25");
    EXPECT_EQ(textOf(editor, leftBar), "1C25");

    editor.press("m_acLineBar");
    // Picks the hoop by way of a tool, so the text for new bars stays active and the hoop's own
    // text may differ from it.
    const auto pickHoop = [&] {
        editor.press("m_acSwitchInOutHoopState");
        editor.click(kOnHoop);
    };
    pickHoop();
    editor.typeInto(&lineCombo(editor), "C12@100", 0);
    editor.press("m_acLineDrawRect");
    EXPECT_EQ(textOf(editor, 7), "C12@100");

    pickHoop();
    clickInto(editor, lineCombo(editor));
    // Up moves to the entry before the current one, here from C12@100 to C10@100/200, and this
    // alone counts as a choice for the hoop.
    editor.key(Qt::Key_Up);
    EXPECT_EQ(textOf(editor, 7), "C10@100/200");

    editor.typeBarInfo("C12@100");
    pickHoop();
    // The chosen entry is the one already shown, so the combo's index does not change; the hoop
    // must have this text in the end all the same.
    chooseShownItem(editor, lineCombo(editor));
    editor.press("m_acLineDrawRect");
    EXPECT_EQ(textOf(editor, 7), "C12@100");
    EXPECT_EQ(editor.takeMessages(), QStringList());
}

TEST(ZuSBEFramTyping, AChosenTextGivesTheKeysBackToTheCommand)
{
    CanvasDriver editor(kRectangularColumn);
    editor.press("m_acLineBar");
    ASSERT_TRUE(editor.press("m_acLineDrawLine"));
    editor.click(editor.pointBarPlaces()[0]);
    // The mouse gives the direction of the line; the number typed later gives its length.
    editor.move(0, -255);
    clickInto(editor, lineCombo(editor));
    const QString shown = lineCombo(editor).currentText();
    // Choosing from the list ends the work in the box. The 100 must then go to the running
    // command; if the box still had the keys, its text would change and the line would not be 100
    // long.
    chooseShownItem(editor, lineCombo(editor));
    editor.type("100");
    editor.key(Qt::Key_Return);
    editor.rightClick();
    EXPECT_EQ(lineCombo(editor).currentText(), shown);
    EXPECT_NEAR(editor.section().getLineBars().back()->getLine(0)->Length(), 100, 0.01);
}

TEST(ZuSBEFramRetyping, ABarWhoseStoredTextCantBeReadTakesATypedOne)
{
    // Each of the three members has one point bar and one line bar in the table. The point bar of
    // the air defence section takes a spacing like C20@150 and no count.
    const struct
    {
        int member, bar;
        const char* text;
    } cases[] = {{kRectangularColumn, 5, "1C25"}, {kRectangularColumn, 7, "C12@100/200"},
                 {kParapet, 1, "1C12"},           {kParapet, 5, "C10@200"},
                 {kAirDefence, 1, "C20@150"},     {kAirDefence, 3, "C10@200"}};
    for (const auto& c : cases) {
        // The stored "?" gives no count or diameter to compare with, and the typed text must be
        // accepted nevertheless, without a message.
        CanvasDriver editor(storeText(c.member, c.bar, L"?"), c.member);
        selectBars(editor, {c.bar});
        editor.typeBarInfo(c.text);
        EXPECT_EQ(textOf(editor, c.bar), c.text) << c.member;
        EXPECT_EQ(editor.takeMessages(), QStringList());
    }
}

TEST(ZuSBEFramSelection, RadiosShowAndChangeTheTypeOfTheSelectedBars)
{
    CanvasDriver editor(kCustomLine);
    const auto isHoop = [&](int id) {
        // The cast to a reference throws for a bar that isn't a line bar, so a wrong id can't pass
        // as straight.
        return dynamic_cast<ZuSBELineBarEO&>(barOf(editor, id)).getIsHoopBar();
    };
    for (const int id : {2, 1}) {
        selectBars(editor, {id});
        editor.press(id == 1 ? "m_acHorizontal" : "m_acVertical");
    }
    // With a horizontal and a vertical bar selected together, the vertical radio is checked and
    // new bars become vertical too.
    selectBars(editor, {1, 2});
    EXPECT_TRUE(editor.isChecked("m_acVertical"));
    EXPECT_EQ(bizTypeOfNewBars(editor, PointBar), VerticalPointBar);
    selectBars(editor, {1});
    EXPECT_TRUE(editor.isChecked("m_acHorizontal"));

    // Starts with the straight kind so that the second round is a real change. The type for new
    // line bars is 0 for straight and 1 for hoop, which is why it can be compared with the flag.
    for (const bool hoop : {false, true}) {
        selectBars(editor, {5});
        ASSERT_TRUE(editor.press(hoop ? "m_acHoopBarSelect" : "m_acStraightSelect"));
        EXPECT_EQ(isHoop(5), hoop);
        EXPECT_EQ(bizTypeOfNewBars(editor, LineBar), int(hoop));
    }

    // A point bar and a line bar together leave the radios without a meaning; opening another
    // section enables them again.
    selectBars(editor, {1, 5});
    EXPECT_FALSE(editor.isEnabled("m_acStraightSelect"));
    editor.open(kEave);
    EXPECT_TRUE(editor.isEnabled("m_acVertical"));
}

TEST(ZuSBEFramSelection, OnlyTheRadiosChangeTheKindThatWasChosen)
{
    CanvasDriver editor(kEave);
    for (const int member : {kEave, kParapet, kCoping, kCustomLine}) {
        SCOPED_TRACE(member);
        editor.open(member);
        ZuSBELineBarEO& bar = *editor.section().getLineBars().front();
        // Set directly on the bar, so that a hoop found at the end of the round can only come from
        // the radio pressed there.
        bar.setIsHoopBar(false);
        editor.press("m_acLineBar");
        // Without a selection the straight kind comes from the radio, with one it comes from the
        // bar. In both cases starting a tool must not switch it back to hoop.
        for (const bool selected : {false, true}) {
            if (selected)
                selectBars(editor, {bar.getSBEID()});
            else
                editor.press("m_acStraightSelect");
            for (const char* tool : {"m_acLineDrawText", "m_acLineDrawLine"}) {
                ASSERT_TRUE(editor.press(tool));
                EXPECT_TRUE(editor.isChecked("m_acStraightSelect"));
                EXPECT_EQ(bizTypeOfNewBars(editor, LineBar), OpenLineBar);
                EXPECT_NE(editor.command(), CmdRoot);
            }
        }
        selectBars(editor, {bar.getSBEID()});
        // Unlike the tools, this radio does change the kind: the selected straight bar becomes a
        // hoop.
        editor.press("m_acLineBar");
        EXPECT_TRUE(editor.section().getLineBarByID(bar.getSBEID())->getIsHoopBar());

        editor.press("m_acPointBar");
        editor.press("m_acVertical");
        ASSERT_TRUE(editor.press("m_acPointDrawText"));
        EXPECT_TRUE(editor.isChecked("m_acVertical"));
        EXPECT_EQ(bizTypeOfNewBars(editor, PointBar), VerticalPointBar);
    }
}

TEST(ZuSBEFramSelection, TheHostCanSetTheRadiosFromTheSelection)
{
    CanvasDriver editor(kEave);
    // Calls both functions every time, as a host may do, even for the kind of which nothing is
    // selected.
    const auto refresh = [&](const std::vector<int>& ids) {
        selectBars(editor, ids);
        editor.frame().doAfterSelectedPointBars();
        editor.frame().doAfterSelectedLineBars();
    };
    const int point = editor.section().getPointBars().front()->getSBEID();
    const int line = editor.section().getLineBars().front()->getSBEID();
    // Both bars get the type opposite to the radios' initial state, so a radio set from a bar can
    // be told from one that fell back.
    editor.section().getPointBarByID(point)->setPointBarBizType(VerticalPointBar);
    editor.section().getLineBarByID(line)->setIsHoopBar(false);

    refresh({point});
    EXPECT_TRUE(editor.isChecked("m_acVertical"));
    // No line bar is selected, so its radio shows hoop although the line bar of the section is
    // straight.
    EXPECT_TRUE(editor.isChecked("m_acHoopBarSelect"));
    refresh({line});
    EXPECT_TRUE(editor.isChecked("m_acHorizontal"));
    EXPECT_TRUE(editor.isChecked("m_acStraightSelect"));
    EXPECT_EQ(bizTypeOfNewBars(editor, LineBar), OpenLineBar);
    refresh({point, line});
    EXPECT_FALSE(editor.find("m_acVertical")->isEnabled());
    EXPECT_FALSE(editor.find("m_acStraightSelect")->isEnabled());
    refresh({});
    EXPECT_TRUE(editor.find("m_acVertical")->isEnabled());
    EXPECT_TRUE(editor.isChecked("m_acHoopBarSelect"));
}

TEST(ZuSBEFramSelection, DeleteRemovesTheSelectionAndClearingAsksFirst)
{
    CanvasDriver editor(kRectangularColumn);
    editor.click(editor.pointBarPlaces()[4]);
    editor.key(Qt::Key_Delete);
    EXPECT_EQ(editor.pointBarPlaces().size(), 5u);
    // The deleted bar must not stay in the selection, or the action would still be enabled.
    EXPECT_FALSE(editor.isEnabled("m_acDelete"));

    selectBars(editor, {1, 7});
    editor.frame().doClearAllBars(); // the box is closed
    EXPECT_EQ(editor.takeMessages(), QStringList(kAskClearAllBars));
    // Five point bars and the hoop are left. An unanswered box counts as a refusal, and the
    // selected bars 1 and 7 are not removed either.
    EXPECT_EQ(editor.section().getAllBars().size(), 6u);

    // The answer has to be set beforehand, because the call below does not return until the box is
    // closed.
    editor.answerNext(VSRStandardButton::Yes);
    editor.frame().doClearAllBars();
    editor.move(0, 0);
    EXPECT_TRUE(editor.section().getAllBars().empty());
    // The view keeps objects of its own for the bars, so an empty section alone does not prove
    // that they are gone.
    EXPECT_TRUE(editor.viewModel().getViewObjByType(VOPointBar).empty());
}

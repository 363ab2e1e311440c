// Retyping labels in place. The rectangular column has four corner bars, a bar on each long side and a hoop.

#include "DomainModel/ViewObjects/ZuSBEBarEditLabelVO.h"
#include "DomainModel/ViewObjects/ZuSBEBarGroupLabelVO.h"
#include "DomainModel/ZuSBECommon/BarText.h"
#include "DomainModel/ZuSBECommonData/ZuSBEPolyLabelEditContext.h"
#include "SectionBarEdit/Commands/ZuSBEModifyPolyLabelCmdState.h"
#include "SectionBarEdit/FrameProbe.h"
#include "StaticTexts/Messages.h"

#include <gtest/gtest.h>

namespace {

// Drives the in-place label editors of the canvas the way a user does. A click on a label opens an
// edit box, type() fills it and may end it with a key, and the tests then read the outcome back
// from the section, the selection and the messages. The helpers look up labels and bars afresh on
// every call, because an applied text or a reopened member can replace them. Each test starts on
// its own rectangular column, and expectIdle() checks that no editing command is left behind.
class LabelCommands : public testing::Test
{
protected:
    void clickOn(const ZuSBEBaseVO& label) { editor.click(label.getBoundBox().Center()); }
    // The place is inside the column but well away from the bars at x = ±155 and from the labels,
    // so the click only ends the running edit.
    void clickOutside() { editor.click(40, 60); }
    // With lastKey 0 the text stays in the box unconfirmed, so that the next action of the test
    // decides what becomes of it. The ASSERT leaves only this helper: a test goes on after a
    // failure here.
    void type(const QString& text, int lastKey = Qt::Key_Return)
    {
        ASSERT_TRUE(editor.focusedEdit());
        editor.typeInto(editor.focusedEdit(), text, lastKey);
    }
    QString shownText() const { return editor.focusedEdit() ? editor.focusedEdit()->text() : "no editor"; }

    // There is one label per type. A missing one ends the whole test program through qFatal, as
    // there is no object to return a reference to.
    ZuSBEBarEditLabelVO& editLabel(ZuSBEEditLabelType type) const
    {
        for (ZuSBEBaseVO* vo : editor.viewModel().getViewObjByType(VOBarEditLabel)) {
            if (auto* label = static_cast<ZuSBEBarEditLabelVO*>(vo); label->getLabelType() == type)
                return *label;
        }
        qFatal("there is no label %d", type);
    }
    // Switches the group labels on first if they are hidden, so calling it can change the view.
    // That is why it is not const, unlike editLabel().
    ZuSBEBarGroupLabelVO& groupLabel(const ZuSBEBarEO* bar)
    {
        if (!editor.canvas().isBarGroupLabelsVisible())
            editor.press("m_acMark");
        for (ZuSBEBaseVO* vo : editor.viewModel().getViewObjByType(VOBarGroupLabel)) {
            // One label can stand for several bars, so it is found by any of the IDs it carries,
            // and the first label that lists the bar wins.
            if (std::ranges::count(vo->getEntityIDs(), bar->getSBEID()))
                return static_cast<ZuSBEBarGroupLabelVO&>(*vo);
        }
        qFatal("the bar has no label");
    }
    // Needs at least one line bar, and gives the hoop of whichever member is open at the time of
    // the call.
    ZuSBEBarEO* hoop() const { return editor.section().getLineBars().front(); }
    ZuSBEBarEO* sideBar(int index) const
    {
        return editor.section().getPointBarsByBizType(ColumnSideBar).at(index);
    }
    // The point bars merged into one description, such as "10C22", to compare with what was typed
    // into the label for all vertical bars.
    std::string texts() const
    {
        return editor.section().mergeInputPointBars(EditLabelAllVertBars).toStdString();
    }
    // Back at the root command with both edit boxes hidden is not enough: "m_acClear" is disabled
    // while a group label is edited, so its state and that of the combo box show that the
    // surrounding controls were released, too.
    void expectIdle()
    {
        EXPECT_EQ(editor.command(), CmdRoot);
        EXPECT_FALSE(editor.frame().getEditLabel()->isVisible());
        EXPECT_FALSE(editor.frame().getBarEdit()->isVisible());
        EXPECT_TRUE(editor.isEnabled("m_acClear"));
        EXPECT_TRUE(pointCombo(editor).isEnabled());
    }

    CanvasDriver editor{sample::kRectangularColumn};
};

// Three ways to apply a text in a row: Enter opens the next description, a click on another label
// opens that one, and a click outside ends the command. The typed forms are tidied on the way: "
// 10c22" becomes "10C22" and "a12-150" becomes "A12@150".
TEST_F(LabelCommands, EnterLaysTheBarsAndGoesOnToTheNextDescription)
{
    selectBars(editor, {hoop()->getSBEID()}); // a selection must not cost the editor its focus
    clickOn(editLabel(EditLabelAllVertBars));
    ASSERT_EQ(editor.command(), CmdModifyEditLabel);
    EXPECT_EQ(shownText(), editLabel(EditLabelAllVertBars).getValue());
    editor.picture().save(PICTURE_FOLDER "/Command_EditLabel.png");

    type(" 10c22");
    EXPECT_EQ(texts(), "10C22");
    // Exactly ten places, so the new bars have replaced the former ones and were not added to
    // them.
    EXPECT_EQ(editor.pointBarPlaces().size(), 10u);
    EXPECT_EQ(shownText(), editLabel(EditLabelHoops).getValue());

    clickOn(editLabel(EditLabelAllVertBars));
    EXPECT_EQ(shownText(), "10C22");
    type("8C25", 0);
    clickOn(editLabel(EditLabelHoops));
    EXPECT_EQ(texts(), "8C25");
    EXPECT_EQ(shownText(), editLabel(EditLabelHoops).getValue());
    type("a12-150", 0);
    clickOutside();
    EXPECT_EQ(textOf(editor, hoop()->getSBEID()), "A12@150");
    EXPECT_EQ(editor.takeMessages(), QStringList());
    expectIdle();
}

TEST_F(LabelCommands, TabAndAnUnchangedTextWalkRoundWithoutAChange)
{
    // Counts the view objects taken away so far. If it is the same at the end, no step of the walk
    // has rebuilt the view.
    const auto removals = editor.viewModel().removals();
    for (const ZuSBEVOType kind : {VOBarEditLabel, VOSizeLabel}) {
        auto labels = editor.viewModel().getViewObjByType(kind);
        // Hidden labels are no stops of the walk and would make the expected round too long.
        std::erase_if(labels, [](const ZuSBEBaseVO* label) { return !label->visible(); });
        ASSERT_GT(labels.size(), 1u);
        clickOn(kind == VOSizeLabel ? *labels.front() : editLabel(EditLabelAllVertBars));
        ASSERT_TRUE(editor.focusedEdit());
        // The place of the edit box tells which label is being edited, so coming back to this
        // place means that the round is complete.
        const QPoint first = editor.focusedEdit()->pos();
        for (std::size_t i = 1; i <= labels.size(); ++i) {
            // Odd steps type another text and leave it with Tab (i = 1, 5) or Backtab (i = 3, 7),
            // which must drop it. Even steps press Enter on the shown text, altered only by a
            // blank and lower case, which must count as unchanged.
            if (i % 2)
                type("4C32", i % 4 == 1 ? Qt::Key_Tab : Qt::Key_Backtab);
            else
                type(" " + shownText().toLower());
            ASSERT_TRUE(editor.focusedEdit());
            // The first place may return at the last step only, neither earlier nor later.
            EXPECT_EQ(editor.focusedEdit()->pos() == first, i == labels.size());
        }
        clickOutside();
        expectIdle();
    }
    EXPECT_EQ(editor.viewModel().removals(), removals);
}

TEST_F(LabelCommands, ARefusedDescriptionLeavesBarsAndEditorAsTheyWere)
{
    const std::string former = texts();
    clickOn(editLabel(EditLabelAllVertBars));
    type("xyz", 0);
    clickOutside();
    // One message for one refused click, and the box keeps the wrong text so that the user can
    // correct it.
    EXPECT_EQ(editor.takeMessages().size(), 1);
    EXPECT_EQ(texts(), former);
    EXPECT_EQ(shownText(), "xyz");

    type("4C28"); // the click still counts
    EXPECT_EQ(texts(), "4C28");
    // Enter alone would have opened the next description, as in the first test. Here it finishes
    // the click that was refused, so the command ends.
    expectIdle();
}

TEST_F(LabelCommands, TheHoopsTakeTheirTextOrTheUserIsTold)
{
    const QString wrongForm = "格式有误：\n此框支持输入：\nC8@100\nC8@100/200\nC8@100/C10@200";
    const struct
    {
        const char* typed;
        QStringList messages;
        // The cases run on one hoop, so the order counts: the two refused texts must leave the
        // sample's "C10@100/200" before the accepted ones change it.
        const char* hoop;
    } cases[] = {
        {"4C12", {wrongForm}, "C10@100/200"},
        {"C8@100+C8@200", {wrongForm}, "C10@100/200"},
        {"C8@100(4*4)", {}, "C8@100(4*4)"}, // no legs are laid
        {"c12-150", {}, "C12@150"},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.typed);
        clickOn(editLabel(EditLabelHoops));
        type(c.typed);
        // Ends the command whether Enter was refused or went through, so that the next case starts
        // from the root.
        editor.key(Qt::Key_Escape);
        EXPECT_EQ(editor.takeMessages(), c.messages);
        EXPECT_EQ(textOf(editor, hoop()->getSBEID()), c.hoop);
        // The bar keeps its whole text, while the label shows what deleteLimb() leaves of it.
        EXPECT_EQ(editLabel(EditLabelHoops).getValue(), ZuSBECommon::deleteLimb(c.hoop));
    }

    // The upper leg of the hoop runs 15 above the corner bars at y = 255. With the hoop deleted, a
    // correct text finds no bar to go to, and the user is told so.
    editor.click(0, 270);
    editor.key(Qt::Key_Delete);
    clickOn(editLabel(EditLabelHoops));
    type("C8@100");
    EXPECT_EQ(editor.takeMessages(), QStringList("没有可以修改的钢筋"));
}

TEST_F(LabelCommands, AGroupLabelRetypesItsBars)
{
    editor.open(sample::kParapet);
    clickOn(groupLabel(hoop()));
    ASSERT_EQ(editor.command(), CmdModifyBarLabel);
    // Opening a group label selects the bars it stands for.
    EXPECT_EQ(editor.selectedBarIDs(), std::vector{hoop()->getSBEID()});
    EXPECT_FALSE(editor.isEnabled("m_acClear"));
    // Enter on an emptied group label is refused, whereas on a description it clears the bars. The
    // second type() relies on the box still being open.
    type("");
    type("xyz");
    EXPECT_EQ(editor.takeMessages(), (QStringList{"钢筋信息不能为空", "错误的钢筋格式"}));
    EXPECT_EQ(shownText(), "xyz");
    type("c12-150");
    EXPECT_EQ(textOf(editor, hoop()->getSBEID()), "C12@150");
    expectIdle();

    editor.open(sample::kRectangularColumn);
    clickOn(groupLabel(sideBar(0)));
    // Going straight from one label to another must replace the selection, not add to it. Only the
    // second bar may then take the new text.
    clickOn(groupLabel(sideBar(1)));
    EXPECT_EQ(editor.selectedBarIDs(), std::vector{sideBar(1)->getSBEID()});
    editor.picture().save(PICTURE_FOLDER "/Command_GroupLabel.png");
    type("1c28", 0);
    clickOutside();
    EXPECT_EQ(textOf(editor, sideBar(1)->getSBEID()), "1C28");
    EXPECT_EQ(textOf(editor, sideBar(0)->getSBEID()), "1C20");
    expectIdle();
}

TEST_F(LabelCommands, EscapeDropsTheTextAndSoDoesClosingDuringItsRefusal)
{
    const std::map<std::string, std::function<void()>> ways = {
        {"Esc", [&] { editor.key(Qt::Key_Escape); }},
        {"closing during a message", [&] {
             // The member is reopened from inside the message, while the command is still busy
             // refusing the text. The command must cope with its section going away under it.
             editor.answerNext([&](const tqv::ShownDialog&) { return editor.reopen(), 0; });
             type("xyz");
         }}};
    const std::string former = texts();
    for (const auto& [name, leave] : ways) {
        for (const bool ofGroup : {false, true}) {
            SCOPED_TRACE(name + (ofGroup ? ", group" : ", description"));
            if (ofGroup)
                clickOn(groupLabel(sideBar(1)));
            else
                clickOn(editLabel(EditLabelAllVertBars));
            type("4C28", 0);
            leave();
            expectIdle();
            // Neither the "4C28" typed first nor the refused text may reach the bars.
            EXPECT_EQ(texts(), former);
            EXPECT_TRUE(editor.selectedBarIDs().empty());
        }
    }
}

// One way to leave an open label. `applies` tells whether a correct text is taken over or dropped.
// The name becomes part of a test name, so it may hold only letters, digits and underscores.
struct WayOut
{
    const char* name;
    void (*leave)(CanvasDriver&);
    bool applies = true;
};
// Going on to other work applies the text, and so does closing the member. Whatever moves the view
// or changes the outline drops it.
const WayOut kWaysOut[] = {
    {"Click", [](CanvasDriver& editor) { editor.click(40, 60); }},
    {"RightButton", [](CanvasDriver& editor) { EXPECT_EQ(editor.rightClick(), QStringList()); }},
    {"Tool",
     [](CanvasDriver& editor) {
         EXPECT_TRUE(editor.press("m_acSwitchPointBarPileState"));
         // The new tool must really have started. Escape then ends it, because leaveWith() expects
         // the root command.
         EXPECT_EQ(editor.command(), CmdSwitchPileState);
         editor.key(Qt::Key_Escape);
     }},
    {"AnotherLabel",
     [](CanvasDriver& editor) {
         editor.click(editor.viewModel().getViewObjByType(VOSizeLabel).front()->getBoundBox().Center());
         EXPECT_EQ(editor.command(), CmdModifyPolyLabel);
         editor.key(Qt::Key_Escape);
     }},
    {"Wheel",
     [](CanvasDriver& editor) {
         editor.wheel({0, 0}, -1);
     },
     false},
    {"Pan",
     [](CanvasDriver& editor) {
         editor.drag({40, 60}, {90, 60}, Qt::MiddleButton);
     },
     false},
    {"Resize", [](CanvasDriver& editor) { editor.resizeCanvas(editor.canvas().size() - QSize(20, 10)); },
     false},
    {"NewOutline",
     [](CanvasDriver& editor) {
         // The outline has the column's own 400 by 600, so the bars keep their descriptions and
         // only the typed text can make a difference.
         editor.session().setOutline(editor.form().curObject(),
                                     {{-200, -300}, {200, -300}, {200, 300}, {-200, 300}});
     },
     false},
    {"Closing", [](CanvasDriver& editor) { editor.reopen(); }},
    {"AnotherMember", [](CanvasDriver& editor) {
         // The column is opened again because the checks read its bars.
         editor.open(sample::kEave);
         editor.open(sample::kRectangularColumn);
     }}};

class WaysOutOfALabel : public LabelCommands, public testing::WithParamInterface<WayOut>
{
protected:
    void leaveWith(const ZuSBEBaseVO& label, const QString& text)
    {
        SCOPED_TRACE(text.toStdString());
        clickOn(label);
        type(text, 0);
        GetParam().leave(editor);
        expectIdle();
        // Without the focus back on the canvas, the next keys would miss its commands.
        EXPECT_TRUE(editor.canvas().hasFocus());
    }
};

TEST_P(WaysOutOfALabel, ApplyOrDropWhatWasTypedButOnlyEnterClears)
{
    const bool applies = GetParam().applies;
    // The empty text comes second on purpose: "1C28" or "1C20" must still stand after it, as an
    // emptied label changes nothing on these ways.
    for (const char* text : {"1c28", ""}) {
        leaveWith(groupLabel(sideBar(1)), text);
        EXPECT_EQ(textOf(editor, sideBar(1)->getSBEID()), applies ? "1C28" : "1C20");
        EXPECT_EQ(textOf(editor, sideBar(0)->getSBEID()), "1C20");
    }
    // For the dropping ways the former text is read here, before anything is typed into the
    // description.
    const std::string expected = applies ? "8C25" : texts();
    for (const char* text : {"8c25", "", " "}) {
        leaveWith(editLabel(EditLabelAllVertBars), text);
        EXPECT_EQ(texts(), expected);
    }
    if (!applies)
        leaveWith(editLabel(EditLabelAllVertBars), "xyz"); // and nobody is told
    // The hoop survives here, whereas Enter on the same emptied label clears it.
    leaveWith(editLabel(EditLabelHoops), "");
    EXPECT_EQ(editor.section().getLineBars().size(), 1u);
    EXPECT_EQ(editor.takeMessages(), QStringList());
}

INSTANTIATE_TEST_SUITE_P(Ways, WaysOutOfALabel, testing::ValuesIn(kWaysOut),
                         [](const auto& info) { return std::string(info.param.name); });

TEST_F(LabelCommands, ARefusedTextStartsNoTool)
{
    const std::string former = texts();
    clickOn(editLabel(EditLabelAllVertBars));
    type("xyz", 0);
    for (const char* tool : {"m_acPointDrawPoint", "m_acLineBar"}) {
        ASSERT_TRUE(editor.press(tool));
        EXPECT_EQ(editor.takeMessages().size(), 1);
        EXPECT_EQ(shownText(), "xyz");
        EXPECT_EQ(editor.command(), CmdModifyEditLabel);
        // The page of the point bars stays in front and the button of the refused tool does not
        // stay pressed.
        EXPECT_TRUE(editor.isChecked("m_acPointBar") && !editor.isChecked("m_acPointDrawPoint"));
    }
    EXPECT_EQ(texts(), former);
}

TEST_F(LabelCommands, TheDescriptionBoxTakesTheKeysOnceTheLabelIsApplied)
{
    clickOn(editLabel(EditLabelAllVertBars));
    type("8C25", 0);
    // Moving to the combo box applies the label first. The text typed there is for new bars and
    // must leave the "8C25" just applied alone.
    editor.typeInto(&pointCombo(editor), "3c18");
    EXPECT_EQ(texts(), "8C25");
    EXPECT_EQ(pointCombo(editor).currentText(), "3C18");
    expectIdle();
}

TEST_F(LabelCommands, EnterOnAnEmptiedLabelClearsItsBars)
{
    clickOn(editLabel(EditLabelHoops));
    type("");
    EXPECT_TRUE(editor.section().getLineBars().empty());
}

TEST_F(LabelCommands, TextAndToolsOfNewBarsAreNotThoseOfAGroupLabel)
{
    editor.open(sample::kAirDefence);
    editor.typeBarInfo("C12@150");
    // Taken before a label is opened, since editing one may change the tools and the text shown.
    // Both must come back, by Escape as well as by the wheel.
    const std::string tools = shownTools(editor);
    for (const bool byWheel : {false, true}) {
        // The element type is spelled out because the two pointers differ in type and nothing
        // could be deduced from the braces.
        for (const ZuSBEBarEO* bar :
             std::initializer_list<const ZuSBEBarEO*>{hoop(), editor.section().getPointBars().front()}) {
            clickOn(groupLabel(bar));
            ASSERT_EQ(editor.command(), CmdModifyBarLabel);
            if (byWheel)
                editor.wheel({0, 0}, 1);
            else
                editor.key(Qt::Key_Escape);
            expectIdle();
            EXPECT_EQ(shownTools(editor), tools);
            EXPECT_EQ(pointCombo(editor).currentText(), "C12@150");
            editor.doubleClick({0, 0}, Qt::MiddleButton); // shows all labels again
        }
    }
}

TEST_F(LabelCommands, AsSetIsNoDescriptionOfARow)
{
    editor.open(sample::kAirDefence);
    const ZuSBEBarEO* row = editor.section().getPointBars().front();
    const auto places = editor.pointBarPlaces();
    clickOn(groupLabel(row));
    type("按设置");
    EXPECT_EQ(editor.takeMessages().size(), 1);
    // The refused text keeps its box open, so the label has to be left before the same text is
    // tried through the combo box.
    editor.key(Qt::Key_Escape);
    selectBars(editor, {row->getSBEID()});
    editor.typeBarInfo("按设置");
    EXPECT_EQ(editor.takeMessages().size(), 1);
    EXPECT_EQ(textOf(editor, row->getSBEID()), "C16@200");
    EXPECT_EQ(editor.pointBarPlaces(), places);
}

TEST_F(LabelCommands, AClickEndsTheCommandWhoseGroupLabelHasGone)
{
    editor.click(170, 130); // on the hoop, for its tools
    editor.key(Qt::Key_Escape);
    clickOn(groupLabel(sideBar(1)));
    // Works on the hoops while the label is still open and takes that label away. The click
    // afterwards finds a command without its label and must still end it.
    ASSERT_TRUE(editor.press("重算内外箍"));
    clickOutside();
    expectIdle();
}

TEST_F(LabelCommands, AnotherSizeIsRefusedOnceAndTheFormerShown)
{
    // The reference is held through the whole test, which works because a refused size leaves the
    // labels in place.
    const ZuSBEBaseVO& label = *editor.viewModel().getViewObjByType(VOSizeLabel).at(0);
    const QString size = label.getDescription();
    clickOn(label);
    ASSERT_EQ(editor.command(), CmdModifyPolyLabel);
    EXPECT_EQ(shownText(), size);

    ZuSBEPolyLabelEditContext context;
    // The cast to a reference throws if another command is running, so a wrong state fails the
    // test at once.
    dynamic_cast<ZuSBEModifyPolyLabelCmdState&>(*editor.canvas().getRootCmdState()->lastCmdState())
        .prepareContext(context);
    EXPECT_EQ(context.oldText, size);
    EXPECT_EQ(context.elementType, editor.section().getElementType());
    EXPECT_TRUE(context.labelTexts.contains("400") && context.labelTexts.contains("600"));
    EXPECT_TRUE(context.labelLine && context.m_pSectionPolyon);

    type("750");
    EXPECT_EQ(editor.takeMessages(), QStringList{kSectionSizeFixed});
    EXPECT_EQ(label.getDescription(), size);
    EXPECT_EQ(shownText(), size);
    // The box shows the former size again, so leaving it is no second attempt and brings no second
    // message.
    clickOutside();
    EXPECT_EQ(editor.takeMessages(), QStringList());
    expectIdle();
}

} // namespace

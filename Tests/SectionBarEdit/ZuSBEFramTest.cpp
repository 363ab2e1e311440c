/*
 * Checks the frame around the canvas: its tools, status bar, popup menu and the small editors laid
 * over the drawing. Tests open a sample member through the canvas driver, then either press
 * controls by name or send the frame the calls it gets when a command changes or an editor must
 * appear. Results are read back from visible widgets, from the canvas and from the section.
 * Several tests keep one editor alive over many members or commands, so state left by an earlier
 * step would show in a later one.
 */
#include "SectionBarEdit/FrameProbe.h"

#include "DomainModel/ViewObjects/ZuSBEAxisVO.h"
#include "DomainModel/ZuSBECommon/ZuSBEConfirmDlg.h"
#include "DomainModel/ZuSBECommonData/ZuSBECurHookInfo.h"
#include "Widgets/TQVPolygonGridFrm.h"

#include <QLabel>
#include <QLayout>

#include <gtest/gtest.h>

using namespace sample;

namespace {

// Collects the checked actions whose names start with "m_" and sorts them, so the result does not
// depend on the order of the children. With nothing checked the result is an empty string.
std::string checkedActions(const CanvasDriver& editor)
{
    QStringList names;
    for (const QAction* action : editor.frame().findChildren<QAction*>()) {
        if (action->isChecked() && action->objectName().startsWith("m_"))
            names += action->objectName();
    }
    names.sort();
    return names.join(' ').toStdString();
}

// Looks at visible buttons, labels and combo boxes only. Each must be at least as large as its
// minimum size hint and lie wholly inside its parent.
void expectNothingCutOff(const CanvasDriver& editor)
{
    for (const QWidget* widget : editor.frame().findChildren<QWidget*>()) {
        const bool showsText = qobject_cast<const QAbstractButton*>(widget) ||
                               qobject_cast<const QLabel*>(widget) || qobject_cast<const QComboBox*>(widget);
        if (!widget->isVisible() || !showsText)
            continue;
        SCOPED_TRACE((widget->objectName() + widget->property("text").toString()).toStdString());
        // Qt's tool bar shows this button when its actions do not fit, so a visible one means that
        // some tool is out of sight.
        EXPECT_NE(widget->objectName(), "qt_toolbar_ext_button");
        EXPECT_GE(widget->width(), widget->minimumSizeHint().width());
        EXPECT_GE(widget->height(), widget->minimumSizeHint().height());
        // geometry() is given in the parent's coordinates, which is why it is compared with the
        // parent's rect() and not with the frame's.
        EXPECT_TRUE(widget->parentWidget()->rect().contains(widget->geometry()));
    }
}

// The section must have at least one axis object, since the first is taken unchecked; an object of
// another type makes the reference cast throw.
ZuSBEAxisVO& gridOf(const CanvasDriver& editor)
{
    return dynamic_cast<ZuSBEAxisVO&>(*editor.viewModel().getViewObjByType(VOAxis).at(0));
}

} // namespace

TEST(ZuSBEFram, EachMemberHasItsOwnToolsWhateverCameBefore)
{
    const struct Tools
    {
        int member;
        const char* forPointBars;
        const char* forLineBars;
    } column =
        {kRectangularColumn,
         "选择 | 纵筋 箍筋 | 直线 显示标注 删除 清空钢筋 | 布角筋 布边筋 对齐钢筋 切换高低桩 切换角筋",
         "选择 | 纵筋 箍筋 | 矩形 显示标注 删除 清空钢筋 | 切换内外箍 外箍 重算内外箍 编辑弯钩 编辑端头"},
      eave = {kEave,
              "选择 | 纵筋 横筋 | 直线 显示标注 手动设置参考线 设置标高 删除 清空钢筋 / 水平 垂直 | 对齐钢筋",
              "选择 | 纵筋 横筋 | 矩形 显示标注 手动设置参考线 设置标高 删除 清空钢筋 / "
              "直筋 箍筋 | 编辑弯钩 编辑端头 切换内外箍 外箍 重算内外箍"},
      airDefence = {
          kAirDefence, "选择 | 纵筋 箍筋 | 直线 隐藏标注 删除 清空钢筋 设置虚线边 设置对齐边 | 对齐钢筋",
          "选择 | 纵筋 箍筋 | 矩形 隐藏标注 删除 清空钢筋 设置虚线边 设置对齐边 | 布置拉筋 编辑弯钩 编辑端头"};

    CanvasDriver editor(kRectangularColumn); // which has hidden the tools of hoops
    // Starting from the column, this order makes all six possible switches between the three
    // members: column to eave, eave to air defence, air defence to column, column to air defence,
    // air defence to eave and eave to column.
    for (const Tools& tools : {eave, airDefence, column, airDefence, eave, column}) {
        SCOPED_TRACE(tools.member);
        editor.open(tools.member);
        EXPECT_EQ(shownTools(editor), tools.forPointBars);
        EXPECT_TRUE(pointCombo(editor).isVisible() && !lineCombo(editor).isVisible());
        EXPECT_EQ(checkedActions(editor), "m_acSelect");

        // The round ends with line bars chosen, so the next one also proves that opening a member
        // goes back to point bars and to the selection command.
        ASSERT_TRUE(editor.press("m_acLineBar"));
        EXPECT_EQ(shownTools(editor), tools.forLineBars);
        EXPECT_TRUE(lineCombo(editor).isVisible() && !pointCombo(editor).isVisible());
    }
    EXPECT_TRUE(editor.takeMessages().isEmpty());
}

TEST(ZuSBEFram, NothingIsCutOffInASmallWindow)
{
    CanvasDriver editor(kRectangularColumn);
    // Lets the layout settle, checks it and saves a picture for looking at. The picture is not
    // compared with anything, and a failed save does not fail the test.
    const auto look = [&](const QString& name) {
        editor.settle();
        expectNothingCutOff(editor);
        editor.picture().save(QString(PICTURE_FOLDER "/frame-%1.png").arg(name));
    };
    // Counting upwards relies on the sample ids from the rectangular column to the air defence
    // member being consecutive.
    for (int member = kRectangularColumn; member <= kAirDefence; ++member) {
        SCOPED_TRACE(member);
        editor.open(member);
        editor.resize({900, 600});
        editor.move(0, 0);
        look(QString::number(member));

        editor.press("m_acLineBar");
        editor.frame().responseCommandChanged(CmdPointBarRow);
        // The place is far outside the section, yet the hook editor must be moved back so that it
        // lies wholly within the canvas.
        editor.frame().setHookEditPosition(true, {1e5, -1e5}, "135°", "11.9", true, false);
        look(QString("%1-editors").arg(member));
        EXPECT_TRUE(editor.canvas().rect().contains(editor.frame().getEditHook()->geometry()));
        editor.frame().setEditHookVisible(false);
    }

    editor.open(kRectangularColumn);
    editor.frame().responseCommandChanged(CmdPointBarRow);
    editor.typeBarInfo("2C25+2C22+2C20+2C18+2C16+2C14");
    look("long-description");
    // A long description must not make its frame taller than the one with the start and end boxes,
    // nor run into it. QRect::right() is the last column inside the rectangle, so touching frames
    // still pass.
    EXPECT_EQ(editor.frame().getBarInfoFrame()->height(), editor.frame().getStartEndFrame()->height());
    EXPECT_LT(editor.frame().getBarInfoFrame()->geometry().right(), editor.frame().getStartEndFrame()->x());
}

TEST(ZuSBEFram, ActionsShowTheRunningCommand)
{
    // One row per command number: the actions that must be checked, sorted as checkedActions()
    // gives them, and whether the start and end boxes appear. Rows that leave out the last value
    // expect the boxes to be hidden.
    const struct
    {
        int command;
        const char* checked;
        bool asksForEnds = false;
    } cases[] = {
        {21, "m_acPointDrawPoint m_acPointDrawText"},
        {23, "m_acPointDrawLine m_acPointDrawText", true},
        {22, "m_acLineDrawLine m_acLineDrawText"},
        {31, "m_acPointDraw3PtArc m_acPointDrawText", true},
        {42, "m_acPointDraw3PtCir m_acPointDrawText", true},
        {43, "m_acLineDraw3PtCir m_acLineDrawText"},
        {49, "m_acEndScale"},
        {45, ""},
        {102, "m_acSwitchInOutHoopState"},
        {35, ""},
        {20, "m_acSelect"},
        {37, "m_acSetElevation"},
    };
    CanvasDriver editor(kEave);
    // The rows run in one editor, so each also checks that the marks of the row before are gone.
    // After 21, for example, command 23 must leave m_acPointDrawPoint unchecked.
    for (const auto& c : cases) {
        SCOPED_TRACE(c.command);
        editor.frame().responseCommandChanged(c.command);
        EXPECT_EQ(checkedActions(editor), c.checked);
        EXPECT_EQ(editor.frame().getStartEndFrame()->isVisible(), c.asksForEnds);
    }
    // Cancelling must move the mark from the last row's m_acSetElevation back to selection.
    editor.frame().cancelCmdExecute();
    EXPECT_EQ(checkedActions(editor), "m_acSelect");
}

TEST(ZuSBEFram, StartAndEndBoxesReachTheCanvasAtOnce)
{
    CanvasDriver editor(kRectangularColumn);
    editor.frame().responseCommandChanged(CmdPointBarRow);
    // The start box counts 2 and the end box 1, and both begin checked, which makes 3. Unchecking
    // start gives 1, unchecking end gives 0, checking start again gives 2 and checking end gives
    // 3.
    for (const auto& [box, flag] : {std::pair("含起点", 1), {"含终点", 0}, {"含起点", 2}, {"含终点", 3}}) {
        ASSERT_TRUE(editor.press(box));
        EXPECT_EQ(editor.canvas().startEndFlag(), flag);
    }
}

TEST(ZuSBEFram, SnapTogglesAreKeptForTheDocument)
{
    CanvasDriver editor(kRectangularColumn);
    // The order of these four values must match the order of the toggles below, because one index
    // serves both arrays.
    const auto snaps = [&] {
        return std::array{editor.canvas().ortho(), editor.canvas().mitPtHit(), editor.canvas().vertPtHit(),
                          editor.frame().getDynamicFlag()};
    };
    const char* toggles[] = {"正交", "中点", "垂点", "动态输入"};
    std::array expected{true, true, true, true};
    EXPECT_EQ(snaps(), expected);
    for (int index = 0; index < 4; ++index) {
        ASSERT_TRUE(editor.press(toggles[index]));
        // Switched-off entries stay off in later rounds: after the second round the expected
        // values are false, false, true, true.
        expected[index] = false;
        EXPECT_EQ(snaps(), expected);
        // Odd rounds restart the editor and even ones open another member, so the settings must
        // survive both. The cast to void gives the two branches of the conditional the same type.
        index % 2 ? editor.restart() : void(editor.open(kEave + index));
        EXPECT_EQ(snaps(), expected);
        EXPECT_FALSE(editor.isChecked(toggles[index]));
    }

    // An end edit forces dynamic input on and locks the button. Once it is over, the user's own
    // choice returns, which is off after the loop above.
    editor.frame().setDynamicInputForEnd(true);
    EXPECT_TRUE(editor.isChecked("动态输入") && !editor.isEnabled("动态输入"));
    editor.frame().setDynamicInputForEnd(false);
    EXPECT_TRUE(!editor.isChecked("动态输入") && editor.isEnabled("动态输入"));

    // The settings belong to the document, so loading them with a fresh sample document in place
    // gives the four initial values again.
    const SampleSections otherDocument;
    editor.frame().loadSnapState();
    EXPECT_EQ(snaps(), (std::array{true, true, true, true}));
}

TEST(ZuSBEFram, StatusBarShowsPositionAndPrompt)
{
    CanvasDriver editor(kRectangularColumn);
    const auto place = editor.reached({120, -80});
    editor.move(place);
    // The label shows whole numbers, so the place the driver reports as reached is rounded in the
    // same way before comparing.
    EXPECT_EQ(editor.find<QLabel>("CoordLabel")->text(),
              QString("(X: %1 Y: %2)").arg(std::lround(place.x)).arg(std::lround(place.y)));
    EXPECT_FALSE(editor.canvas().promptMsg().isEmpty());
    EXPECT_EQ(editor.find<QLabel>("InfoLabel")->text(), editor.canvas().promptMsg());
}

TEST(ZuSBEFram, TheLongestPromptFitsWithoutMovingTheCanvas)
{
    CanvasDriver editor(kAirDefence);
    editor.resize({900, 600});
    // The move puts a coordinate into the status bar first, so the prompt has to share the width
    // with it.
    editor.move(-500, -200);
    const QSize canvasSize = editor.canvas().size();

    QLabel& label = *editor.find<QLabel>("InfoLabel");
    const QString longest(85, QChar(u'筋'));
    label.setText(longest);
    // No event loop runs between setting the text and measuring, so both layouts are activated by
    // hand. The wrapped text must fit its label, and the canvas must keep the size it had before.
    editor.frame().statusBar()->layout()->activate();
    editor.frame().layout()->activate();
    EXPECT_TRUE(
        label.rect().contains(label.fontMetrics().boundingRect(label.rect(), Qt::TextWordWrap, longest)));
    EXPECT_EQ(editor.canvas().size(), canvasSize);
}

TEST(ZuSBEFram, PopupMenuSuitsMemberAndBarKind)
{
    CanvasDriver editor(kRectangularColumn);
    const auto menu = [&] {
        editor.move(0, 0);
        return editor.rightClick().join(' ').toStdString();
    };
    EXPECT_EQ(menu(), "选择 定义网格 隐藏网格 显示标注 取消选择 删除 清空钢筋 "
                      "直线 点 三点画弧 三点画圆 布角筋 布边筋 切换高低桩 切换角筋 对齐钢筋");
    editor.open(kAirDefence);
    // With this bar selected the menu offers the line bar tools, such as 矩形, where the column's
    // menu has 点.
    selectBars(editor, {3});
    EXPECT_EQ(menu(), "选择 定义网格 隐藏网格 隐藏标注 取消选择 删除 清空钢筋 设置虚线边 设置对齐边 "
                      "直线 矩形 三点画弧 三点画圆 布置拉筋 编辑弯钩 编辑端头 切换内外箍");
}

TEST(ZuSBEFram, PopupMenuSwitchesGridAndLabels)
{
    CanvasDriver editor(kRectangularColumn);
    editor.move(0, 0);
    // The grid starts visible and the labels hidden. The first pass reverses both and the second
    // puts them back; the entry texts change along with the state, so a stale text would make the
    // next click miss.
    for (const bool switched : {true, false}) {
        editor.rightClick(switched ? "隐藏网格" : "显示网格");
        editor.rightClick(switched ? "显示标注" : "隐藏标注");
        EXPECT_EQ(gridOf(editor).visible(), !switched);
        EXPECT_EQ(editor.viewModel().getViewObjByType(VOBarGroupLabel).at(0)->visible(), switched);
    }

    // A reload shows the grid again, and the next click must hide it.
    editor.rightClick("隐藏网格");
    editor.form().resetFrame();
    editor.rightClick("隐藏网格");
    EXPECT_FALSE(gridOf(editor).visible());
}

TEST(ZuSBEFram, GridIsRedefinedOnlyWhenTheDialogIsAccepted)
{
    CanvasDriver editor(kEave);
    const QString former = editor.section().getAxisData();
    // Rejected is 0 and Accepted is 1, so result can be used directly as the condition below.
    // Rejecting comes first, while the former grid is still there to compare with.
    for (const int result : {QDialog::Rejected, QDialog::Accepted}) {
        editor.answerNext([&](const tqv::ShownDialog& shown) {
            auto& dialog = dynamic_cast<TQVPolygonGridFrm&>(*shown.dialog);
            EXPECT_EQ(dialog.getVertSpace(), gridOf(editor).getVertSpace());
            dialog.setHorzSpace("50*4");
            dialog.setVertSpace("30,70");
            return result;
        });
        editor.press("m_acDeFineGrid");
        // The two spacings are stored in one string, horizontal before vertical, with a semicolon
        // between them.
        EXPECT_EQ(editor.section().getAxisData(), result ? "50*4;30,70" : former);
    }
    EXPECT_EQ(gridOf(editor).getHorzSpace(), "50*4");
}

TEST(ZuSBEFram, LabelEditorsLieOverTheirLabelAndGrowWithTheText)
{
    CanvasDriver editor(kRectangularColumn);
    // Canvas pixel (200, 120) is turned into section coordinates and used as the upper left corner
    // of the box, so the expected positions can be given in pixels. The vertical label editor sits
    // 10 pixels left of and 10 below that corner, the horizontal one exactly on it.
    const auto corner = editor.canvas().coordTrans()->DCTOWC(hxr::CVec2<int>(200, 120));
    const hxr::CBox2<double> box(corner.x, corner.y - 30, corner.x + 90, corner.y);
    ZuSBEFram& frame = editor.frame();

    frame.setEditAreaPositionVert("2C20", box, TextVertical, true);
    EXPECT_EQ(frame.getEditLabel()->pos(), QPoint(190, 130));
    frame.setEditAreaPositionVert("2C20", box, TextHorizontal, true);
    EXPECT_EQ(frame.getEditLabel()->pos(), QPoint(200, 120));
    frame.setEditAreaPosition({}, {}, false);
    EXPECT_TRUE(editor.canvas().hasFocus());

    selectBars(editor, {5});
    frame.setBarAreaPosition("1C20", box, true);
    QLineEdit& edit = *frame.getBarEdit();
    EXPECT_EQ(edit.pos(), QPoint(190, 120));
    EXPECT_EQ(edit.selectedText(), "1C20");
    // Widths are counted in widths of the letter C: 9 letters still get 11, 20 get 21, and 45 get
    // no more than 31.
    for (const auto& [letters, widths] : {std::pair(9, 11), {20, 21}, {45, 31}}) {
        editor.typeInto(&edit, QString(letters, '1'), Qt::Key_Tab);
        EXPECT_EQ(edit.width(), widths * edit.fontMetrics().horizontalAdvance('C'));
        EXPECT_TRUE(edit.hasFocus());
    }
    // Bar 5 is selected, but while its text is being edited the delete action must leave all six
    // point bars in place.
    editor.press("m_acDelete");
    EXPECT_EQ(editor.pointBarPlaces().size(), 6u);

    frame.setAllMenuEnable(false);
    EXPECT_FALSE(editor.isEnabled("m_acClear"));
    // Hiding the bar editor enables the menus again, even after they were switched off separately.
    frame.setBarAreaPosition({}, {}, false);
    EXPECT_TRUE(editor.isEnabled("m_acClear"));
}

TEST(ZuSBEFram, HookEditorOffersAnglesAndProposesAndChecksLengths)
{
    CanvasDriver editor(kCustomLine);
    // Both boxes are looked up at each use, so no pointer is carried over the opening of another
    // member below.
    const auto angles = [&] { return editor.frame().getEditHook()->findChild<QComboBox*>(); };
    const auto length = [&] { return editor.frame().getEditHook()->findChild<QLineEdit*>(); };
    editor.frame().setHookEditPosition(true, {}, "", "", true, false);
    EXPECT_EQ(itemsOf(*angles()), "135° 90° 180° 无弯钩");
    EXPECT_TRUE(editor.frame().checkCurHookLength()); // no angle

    editor.open(kRectangularColumn);
    ZuSBEFram& frame = editor.frame();
    // A selected line hook belongs to this case, where the list also offers 默认值; the custom line
    // above gets the list without it.
    editor.viewModel().getViewObjByType(VOLineHook).at(0)->setSelected(true);
    frame.setHookEditPosition(true, {}, "180°", "7", true, false);
    EXPECT_EQ(itemsOf(*angles()), "135° 90° 180° 无弯钩 默认值");
    EXPECT_EQ(length()->text(), "7");
    // Choosing an angle proposes the length that the section's hook data gives for HRB400 at 90
    // degrees. Taking over that unchanged length then turns the angle to 默认值.
    angles()->setCurrentText("90°");
    EXPECT_EQ(length()->text().toDouble(), editor.section().curHookInfo()->getHookLength(HRB400, zu::Hook90));
    EXPECT_TRUE(frame.hookLengthChange());
    EXPECT_EQ(angles()->currentText(), "默认值");

    const ZuSBEMsgBoxActivator messages;
    // The range excludes 0 and includes 5000, and blanks around a number are accepted. The texts
    // "0" and "?" fail here but pass at the end of this test, where they are the proposals for 无弯钩
    // and 180°.
    for (const auto& [text, valid] : {std::pair("0", false),
                                      {"-3", false},
                                      {"5000.5", false},
                                      {"x", false},
                                      {"?", false},
                                      {"0.5", true},
                                      {" 5000 ", true}}) {
        length()->setText(text);
        EXPECT_EQ(frame.checkCurHookLength(), valid) << text;
        EXPECT_EQ(editor.takeMessages(), valid ? QStringList() : QStringList("请输入 (0,5000] 的数字！"));
    }

    // With the last argument true the list shrinks to two entries, and 180° proposes a question
    // mark in place of a number.
    frame.setHookEditPosition(true, {}, "", "", true, true);
    EXPECT_EQ(itemsOf(*angles()), "180° 无弯钩");
    for (const auto& [angle, proposed] : {std::pair("无弯钩", "0"), {"180°", "?"}}) {
        angles()->setCurrentText(angle);
        EXPECT_EQ(length()->text(), proposed);
        EXPECT_TRUE(frame.checkCurHookLength());
    }
}

TEST(ZuSBEFram, AnEditorThatEndsDropsTheTextBeingTyped)
{
    CanvasDriver editor(kRectangularColumn);
    selectBars(editor, {5});
    // No finishing key follows, so the text is still being typed when the form is released. Its
    // end must not trigger a check of the text and a message about it.
    editor.typeInto(&pointCombo(editor), "xyz", 0);
    ZuSBEForm::releaseInstance();
    EXPECT_TRUE(editor.takeMessages().isEmpty());
}

/*
 * Tests the drawing canvas by sending it mouse, wheel and key input through a CanvasDriver while a
 * probe stands in for the running command. The probe writes what reaches it into a log, so a test
 * reads from the log what the canvas passed on, held back or turned into something else. Places
 * are given in world coordinates and compared as pixels or as the world points that the mouse
 * really reaches. The last test uses a canvas without a frame and needs no driver.
 */
#include "Application/ZuSBEAppService.h"
#include "Modeling/DebugMessageMgr.h"
#include "SectionBarEdit/Commands/ProbeState.h"
#include "Support/CanvasDriver.h"

#include <QApplication>
#include <QKeyEvent>
#include <gtest/gtest.h>

namespace {

using Point = CanvasDriver::Point;

// Members are destroyed in reverse order: `connections` goes first and ends the signal connections
// made with it, and `log` outlives the editor whose probe commands write into it.
class Canvas : public testing::Test
{
protected:
    ProbeState& start(int id) { return ProbeState::start(canvas, log, id); }
    // Leaves the log empty, so that the next check sees nothing but later entries.
    ProbeLog takeLog() { return std::exchange(log, {}); }
    double zoom() const { return canvas.coordTrans()->zoomFactor(); }
    // The canvas gives a position on the whole screen, which is then mapped to the widget's own
    // pixels.
    QPoint pixelOf(const Point& point) const
    {
        QPoint pixel;
        canvas.WorldPtToScreenPt(point.x, point.y, pixel);
        return canvas.mapFromGlobal(pixel);
    }
    // The editor lives just for this call. The key goes straight to the canvas's handler, so focus
    // plays no part.
    void pressInEditor(const QString& text, int key)
    {
        QLineEdit edit(text);
        QKeyEvent event(QEvent::KeyPress, key, Qt::NoModifier);
        canvas.paramEditKeyDown(&edit, &event);
    }

    ProbeLog log;
    CanvasDriver editor{sample::kRectangularColumn};
    ZuSBEViewer& canvas = editor.canvas();
    QObject connections;
};

TEST_F(Canvas, ZoomAndPanWorkEvenWhileLockedAndZoomAllComesBack)
{
    editor.frame().setForbiddenEdit(true);
    editor.doubleClick({0, 0}, Qt::MiddleButton); // so that the window's first size plays no part
    const Point corner = editor.reached({200, 300});
    const QPoint atFirst = pixelOf(corner);
    const double wholeZoom = zoom();
    EXPECT_TRUE(canvas.rect().contains(atFirst) && canvas.rect().contains(pixelOf({-200, -300})));

    editor.wheel(corner, 2);
    // A notch forward multiplies by 1.2 and one back by 0.8, so the two don't cancel: two forward
    // and one back leave 1.152 times the first zoom.
    EXPECT_DOUBLE_EQ(zoom(), wholeZoom * 1.2 * 1.2);
    editor.wheel(corner, -1);
    EXPECT_DOUBLE_EQ(zoom(), wholeZoom * 1.2 * 1.2 * 0.8);
    // The wheel zooms around the mouse: the point below it keeps its pixel.
    EXPECT_EQ(pixelOf(corner), atFirst);

    // Must be read before the drag, which changes the pixel of every world point.
    const QPoint target = pixelOf({100, 100});
    editor.drag(corner, {100, 100}, Qt::MiddleButton);
    EXPECT_EQ(pixelOf(corner), target);

    editor.wheel(corner, -20); // labels keep their size, and would fill the view
    editor.doubleClick({0, 0}, Qt::MiddleButton);
    EXPECT_NEAR(zoom(), wholeZoom, wholeZoom * 0.001);
    EXPECT_FALSE(g_bIsNeedZommall);
    // The new size alone must fit the drawing again, with no double click.
    editor.resizeCanvas({1000, 350});
    EXPECT_LT(zoom(), wholeZoom * 0.6);
}

TEST_F(Canvas, WhileLockedNothingReachesTheCommand)
{
    // The probe starts before the lock, so an empty log shows that the lock holds back input from
    // a command already running.
    start(900);
    editor.frame().setForbiddenEdit(true);
    editor.click(155, 0);
    editor.rightClick();
    EXPECT_EQ(log, ProbeLog{});
}

TEST_F(Canvas, AMoveTellsThePositionInWholeMillimetres)
{
    std::wstring told;
    QObject::connect(&canvas, &ZuSBEViewer::doShowMousePos, &connections,
                     [&](const std::wstring& text) { told = text; });
    editor.move(-120, 75);
    const Point place = canvas.CusMousePos();
    // The mouse lands on a whole pixel, so the place to expect is what reached() gives and not
    // exactly (-120, 75).
    EXPECT_EQ(place, editor.reached({-120, 75}));
    EXPECT_EQ(QString::fromStdWString(told),
              QString("(X: %1 Y: %2)").arg(qRound(place.x)).arg(qRound(place.y)));
}

TEST_F(Canvas, APressWithControlReachesOnlyCommandsThatStepBack)
{
    for (const int id : {21, 22, 23, 31, 32, 33, 42, 43, 44}) {
        start(id);
        editor.click(0, 0, Qt::ControlModifier);
        // Commands 21, 32 and 44 log one entry, the release. The others get the press as well,
        // which makes two.
        const bool stepsBack = id != 21 && id != 32 && id != 44;
        EXPECT_EQ(log.size(), stepsBack ? 2u : 1u) << id; // the release always comes
    }
}

TEST_F(Canvas, MiddleButtonAndWheelCancelLabelEditsOnly)
{
    for (const int id : {28, 29, 35, 36, 40, 21}) {
        start(id);
        editor.wheel({0, 0}, 1);
        EXPECT_EQ(editor.command(), id == 21 ? id : CmdRoot);
        // Started again because the wheel has already ended the label edits.
        start(id);
        editor.drag({0, 0}, {10, 10}, Qt::MiddleButton);
        EXPECT_EQ(editor.command(), id == 21 ? id : CmdRoot);
    }
}

TEST_F(Canvas, LineAndArcSwitchTheRunningCommandInPlace)
{
    // The reference is used after the switch to the arc, so this also relies on the command object
    // staying the same one.
    const ProbeState& state = start(CmdLineBar);
    std::vector<int> announced;
    QObject::connect(&canvas, &ZuSBEViewer::doCommandChanged, &connections,
                     [&](int id) { announced.push_back(id); });
    canvas.execute(CmdLineBarArc, 0);
    EXPECT_EQ(state.cmdInfo().prompt.count('\n'), 2);
    canvas.execute(CmdLineBar, 0);
    canvas.execute(CmdSetElevation, 0);
    // CmdSetElevation is announced as 22 once more: it does not take the place of the running line
    // command.
    EXPECT_EQ(announced, (std::vector{33, 22, 22}));
    EXPECT_EQ(log, ProbeLog{});
}

TEST_F(Canvas, TypedInputReachesTheCommandsThatTakeIt)
{
    const ProbeState& state = start(CmdPointBar);
    // Starts as true, so that false afterwards proves that the call has set it.
    bool used = true;
    canvas.onKeyDown(Qt::Key_Return, used);
    EXPECT_FALSE(used);
    EXPECT_TRUE(canvas.isDynDraw());
    Point typed(12.5, 30);
    // A typed point arrives at the command like a press of the mouse, which is the single "down
    // 21" in the log. Neither Return nor the text in the end editor adds an entry for this
    // command.
    canvas.setDynInputPoint(typed);
    EXPECT_EQ(state.lastPoint, typed);
    editor.frame().setEndEditVisible(true);
    editor.typeInto(editor.frame().getEndEdit(), "3", 0);
    EXPECT_EQ(takeLog(), ProbeLog{"down 21"});

    start(CmdLineEndBar);
    canvas.onKeyDown(Qt::Key_Return, used);
    EXPECT_TRUE(used);
    editor.typeInto(editor.frame().getEndEdit(), "4", 0);
    // One entry comes from Return and one from typing into the end editor. This command takes
    // both.
    EXPECT_EQ(takeLog(), (ProbeLog{"key 34", "key 34"}));
    EXPECT_EQ(editor.frame().getEndEdit()->text(), "4");
}

TEST_F(Canvas, KeysOfALabelEditorDriveTheCallbacks)
{
    // `accepted` is what the accept callback answers. After a yes to Return the chain runs on to
    // "done"; after a no it stops at once. Command 35 gets the text tidied from " a8-200 " to
    // "A8@200", while 29 gets it as typed. Tab hands the text over with `apply` false, a letter
    // calls nothing, and Escape cancels without asking the accept callback.
    const struct
    {
        int command;
        int key;
        bool accepted;
        ProbeLog expected;
    } cases[] = {
        {35, Qt::Key_Return, true, {"apply A8@200", "before 35", "after 35", "done"}},
        {28, Qt::Key_Enter, false, {"apply A8@200"}},
        {29, Qt::Key_Return, true, {"apply  a8-200 ", "done"}},
        {28, Qt::Key_Tab, true, {"pass  a8-200 "}},
        {28, Qt::Key_A, true, {}},
        {28, Qt::Key_Escape, true, {"cancel 28", "deleted 28"}},
    };
    for (const auto& test : cases) {
        start(test.command);
        canvas.setOnAcceptParamEdit([&](const QString& text, bool apply) {
            log.push_back((apply ? "apply " : "pass ") + text.toStdString());
            return test.accepted;
        });
        canvas.setAfterParamEdit([&] { log.push_back("done"); });
        pressInEditor(" a8-200 ", test.key);
        EXPECT_EQ(takeLog(), test.expected);
    }
}

TEST_F(Canvas, ALabelEditorIsInSightAndHasTheKeyboardAfterAMessage)
{
    start(CmdModifyEditLabel);
    // The box lies far outside the view, so the editor can be in sight only if the canvas moves it
    // there.
    canvas.setEditAreaPosition("4C20", {{9000, 9000}, {9100, 9050}}, true);
    const QWidget* edit = canvas.getZuSBEFram()->getEditLabel();
    EXPECT_TRUE(canvas.rect().contains(edit->geometry()));

    // Stands for the window becoming active again once a message box has closed.
    QEvent comesBack(QEvent::WindowActivate);
    QApplication::sendEvent(&canvas, &comesBack);
    EXPECT_EQ(canvas.focusWidget(), edit);
}

TEST_F(Canvas, NewBarsTakeTheCurrentDescription)
{
    ASSERT_TRUE(canvas.getAppService()->setCurrentBarInfoRecord({"2C25+1C20", PointBar}));
    canvas.getDefaultCreateBarContext().setBarType(LineBar, 1);
    const ZuSBECreateBarContext context = canvas.createBarContext("G0", {"G1"}, {});
    EXPECT_EQ(context.formula, "G0");
    EXPECT_EQ(context.barText, "2C25+1C20");
    // All three texts take the diameter of the first part, 25, although the description ends in
    // 1C20.
    EXPECT_EQ(context.barTexts, (QStringList{"1C25", "1C25", "1C25"}));
    EXPECT_EQ(context.state.startEnd, 3);
    EXPECT_EQ(context.state.getBarBizType(LineBar), 1);
    // Texts given by the caller replace those derived from the current description.
    EXPECT_EQ(canvas.createBarContext({}, {}, {"1C8"}).barTexts, QStringList{"1C8"});
    EXPECT_EQ(canvas.getCurrenDiameter(), 25);
}

TEST_F(Canvas, TheHostFindsItsInterface)
{
    // This cast goes by Qt's meta-object data and not by C++ inheritance, so it yields null if the
    // class doesn't declare the interface to Qt.
    auto* proxy = qobject_cast<IK2DViewerProxy*>(&canvas);
    ASSERT_TRUE(proxy);
    canvas.AddAttribute("k", "1");
    canvas.AddAttribute("k", "2");
    // A second value under the same key doesn't displace the first.
    EXPECT_EQ(proxy->getAttributes("k").value("k"), "1");
    canvas.ClearAllAttributes();
    EXPECT_TRUE(proxy->getAttributes("k").isEmpty());
}

TEST(CanvasWithoutFrame, RefusesQuietly)
{
    // Must exist before the calls whose warnings it is to record.
    const pelk::DebugWarningRecorder warnings;
    ZuSBEViewer canvas(nullptr);
    canvas.execute(CmdPointBar, 0);
    canvas.cancelExecute();
    canvas.deleteSelected();
    canvas.setLocateEditLabelType(EditLabelHoops);
    EXPECT_FALSE(canvas.syncAllData(nullptr));
    EXPECT_EQ(canvas.promptMsg(), "");
    EXPECT_EQ(canvas.createBarContext({}, {}, {}).state.startEnd, 0);
    EXPECT_TRUE(warnings.contains("ZuSBEViewer::execute", "pResponseCmd为空"));
}

} // namespace

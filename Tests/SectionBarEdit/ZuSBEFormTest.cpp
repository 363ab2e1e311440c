/*
 * Drives the section bar editor through a simulated canvas and checks what happens to its single
 * form when the member under it changes, vanishes or is asked about. The first two tests go
 * through the static entry point, without the fixture; the others share a fixture that opens the
 * rectangular column and reaches the form through the driver. Member changes arrive either by
 * opening another member or by calling objectChanged directly, often while a command, a typed text
 * or a dialog is still pending. The checks then look at bars, tools, messages and signals to see
 * that nothing pending reaches the wrong member.
 */
#include "DomainModel/ZuSBECommon/ZuBarKindHistory.h"
#include "Rebar/IZuSectionBarModel.h"
#include "Rebar/QorlUiUtils.h"
#include "SectionBarEdit/Commands/ProbeState.h"
#include "SectionBarEdit/FrameProbe.h"
#include "SectionBarEdit/ZuRebarElementSectionEditor.h"
#include "StaticTexts/WindowTexts.h"

#include <QAbstractButton>
#include <QAction>
#include <QApplication>
#include <gtest/gtest.h>

namespace {

using zu::ZuRebarElementSectionEditor;
// The Form fixture opens this same id, so removing kColumn from the document there removes the
// member being edited.
const pelk::ElementId kColumn(sample::kRectangularColumn);

// The first call runs before the sample document exists and the second with it, but no main window
// is set here. Both must return false, and neither may leave a form instance behind.
TEST(EditorEntry, NeedsADocumentAndAMainWindow)
{
    EXPECT_FALSE(ZuRebarElementSectionEditor::OnProcessEditing(kColumn));
    const SampleSections samples;
    EXPECT_FALSE(ZuRebarElementSectionEditor::OnProcessEditing(kColumn));
    EXPECT_FALSE(ZuSBEForm::getInstance());
}

// The position is worked out for the first opening only: the window at (100, 50) puts the form at
// (106, 364). A geometry set later must survive closing and reopening, which works because the
// same instance is shown again.
TEST(EditorEntry, TheFormIsPlacedOnceAndDiesWithTheMainWindow)
{
    const SampleSections samples;
    auto window = std::make_unique<QWidget>();
    window->setGeometry(100, 50, 900, 801);
    zu::QorlUiUtils::SetQorlMainWindow(window.get());
    zu::QorlUiUtils::SetQorlGraphicsCanvas(window.get());
    ASSERT_TRUE(ZuRebarElementSectionEditor::OnProcessEditing(kColumn));
    ZuSBEForm* form = ZuSBEForm::getInstance();
    EXPECT_EQ(form->geometry(), QRect(106, 364, 700, 500));

    form->setGeometry(10, 20, 800, 400);
    form->close();
    ASSERT_TRUE(ZuRebarElementSectionEditor::OnProcessEditing(kColumn));
    // With a form already there, even a null parent gives back that same form instead of a second
    // one.
    EXPECT_EQ(ZuSBEForm::createInstance(nullptr), form);
    EXPECT_EQ(form->geometry(), QRect(10, 20, 800, 400));
    // The form goes down with the window, so the pointer held in form is dangling after this line.
    window.reset();
    EXPECT_FALSE(ZuSBEForm::getInstance());
}

class Form : public testing::Test
{
protected:
    // Presses the named actions and buttons of the form once per bar kind and follows each
    // successful press with mouse and key input. Controls are kept by name, and press() looks them
    // up again at the time of use. A failing ASSERT leaves only this helper, not the test that
    // called it.
    void tryEverything()
    {
        QStringList names;
        for (const QObject* control : form.findChildren<QObject*>(QRegularExpression("^m_"))) {
            if (qobject_cast<const QAction*>(control) || qobject_cast<const QAbstractButton*>(control))
                names.append(control->objectName());
        }
        // Guards against a sweep that finds next to nothing and therefore passes without testing
        // anything.
        ASSERT_GT(names.size(), 20);
        // Dialogs get 1, the value of QDialog::Accepted, and message boxes get Yes, so commands
        // run on past their questions.
        editor.answerAlways([](const auto& box) { return box.dialog ? 1 : int(VSRStandardButton::Yes); });
        for (const char* kind : {"m_acPointBar", "m_acLineBar"}) {
            for (const QString& name : names) {
                // The kind is chosen again before each control, because an earlier press in the
                // sweep may have switched it.
                editor.press(kind);
                if (!editor.press(name))
                    continue;
                editor.click(0, 0);
                editor.drag({50, 20}, {90, 70});
                editor.rightClick();
                editor.key(Qt::Key_Delete);
                editor.key(Qt::Key_Escape);
            }
            editor.typeBarInfo("C12@100");
        }
        editor.wheel({0, 0}, 1);
    }

    // The order of these three matters. The form reference is taken from editor, so editor must be
    // built first; log is handed to probes on the editor's canvas, so it is declared before editor
    // and destroyed after it.
    ProbeLog log;
    CanvasDriver editor{sample::kRectangularColumn};
    ZuSBEForm& form = editor.form();
};

// The stored model is taken away before the member is opened. Opening must still succeed, and
// closing after the whole sweep must not write a model back for a member that had none.
TEST_F(Form, AMemberWithoutStoredBarsGivesAHarmlessEmptyCanvas)
{
    const pelk::ElementId bare(sample::kLShapedColumn);
    zu::IZuSectionBarModel::Set(editor.samples().document(), bare, nullptr);
    ASSERT_TRUE(ZuRebarElementSectionEditor::OnProcessEditing(bare));
    tryEverything();
    EXPECT_TRUE(editor.viewModel().getViewObjects().empty());
    editor.close();
    EXPECT_FALSE(zu::IZuSectionBarModel::Get(editor.samples().document(), bare));
}

// Opening succeeds even though the id 999 resolves to no element, which leaves curObject() null.
// Reopening afterwards must bring back the six point bars, so the empty session has damaged
// nothing.
TEST_F(Form, AnIdThatNamesNothingGivesAHarmlessEmptyCanvas)
{
    ASSERT_TRUE(ZuRebarElementSectionEditor::OnProcessEditing(pelk::ElementId(999)));
    EXPECT_FALSE(form.curObject());
    tryEverything();
    EXPECT_TRUE(editor.viewModel().getViewObjects().empty());
    editor.reopen();
    EXPECT_EQ(editor.pointBarPlaces().size(), 6u);
}

// One of six bars is deleted, leaving five. A change to the member already shown ends the running
// command but keeps the five; with the fourth argument, force, set to true the member is read
// again and has six. The last argument comes back from getSubEntIndex().
TEST_F(Form, TheShowingMemberIsLoadedAgainOnlyByForce)
{
    pelk::IElement* column = form.curObject();
    editor.click(155, 0);
    editor.key(Qt::Key_Delete);
    ProbeState::start(editor.canvas(), log, 900);
    form.objectChanged(column, false, false, false, 4);
    EXPECT_EQ(editor.command(), CmdRoot);
    EXPECT_EQ(editor.pointBarPlaces().size(), 5u);
    form.objectChanged(column, false, false, true, 4);
    EXPECT_EQ(editor.pointBarPlaces().size(), 6u);
    EXPECT_EQ(form.getSubEntIndex(), 4);

    // Between storeState() and restoreState() the column stays the current object, although
    // another member is announced, while the editor's tools are reported as not needed.
    form.storeState();
    form.objectChanged(editor.samples().element(sample::kAirDefence), false, true, false, -1);
    EXPECT_EQ(form.curObject(), column);
    EXPECT_FALSE(form.needSBEToolVisible());
    form.restoreState();
    EXPECT_TRUE(form.needSBEToolVisible());
    EXPECT_EQ(editor.pointBarPlaces().size(), 6u);
}

TEST_F(Form, TheStoredMemberComesBackWithItsOwnTools)
{
    for (const int member : {sample::kRectangularColumn, sample::kParapet}) {
        editor.open(member);
        const std::string tools = shownTools(editor);
        form.storeState();
        form.objectChanged(editor.samples().element(sample::kAirDefence), false, true, false, -1);
        // The announced member's tools are compared only after this call; in the test above,
        // objectChanged with the same arguments still left the column current.
        form.visibilityChanged(true);
        EXPECT_NE(shownTools(editor), tools);
        form.restoreState();
        EXPECT_EQ(shownTools(editor), tools);
    }

    // Storing and restoring with no other member in between must also keep the line bar tools and
    // the checked selection mode.
    editor.press("m_acLineBar");
    editor.press("m_acStraightSelect");
    const std::string tools = shownTools(editor);
    form.storeState();
    form.restoreState();
    EXPECT_EQ(shownTools(editor), tools);
    EXPECT_TRUE(editor.isChecked("m_acStraightSelect"));
}

// The eave's tools are recorded from a normal opening. Then the eave replaces the air defence
// member through objectChanged alone, and starting a drawing command must bring up that same set.
TEST_F(Form, ToolsOfALineMemberComeWithItsFirstCommand)
{
    editor.open(sample::kEave);
    const std::string tools = shownTools(editor);
    editor.open(sample::kAirDefence);
    form.objectChanged(editor.samples().element(sample::kEave), false, true, false, -1);
    form.visibilityChanged(true);
    ASSERT_TRUE(editor.press("m_acPointDrawText"));
    EXPECT_EQ(shownTools(editor), tools);
}

// A description typed for a removed member must neither change bars nor enter the history of the
// member that follows. It stays in the box without raising a message.
TEST_F(Form, ATextThatWaitsIsLeftAloneWhenItsMemberIsRemoved)
{
    const auto textsOfEaves = [] {
        ZuBarKindHistory points, lines;
        readBarKindHistory(points, lines, Elment_Eave);
        return points.texts + lines.texts;
    };
    editor.open(sample::kEave);
    const QStringList eaveTexts = textsOfEaves();
    // The second number is the member shown next; 0 means none, and a null element is then passed
    // to objectChanged.
    for (const auto& [member, next] :
         {std::pair(sample::kRectangularColumn, sample::kEave), {sample::kLShapedColumn, 0}}) {
        editor.open(member);
        editor.click(editor.pointBarPlaces()[0]);
        ASSERT_EQ(editor.selectedBarIDs().size(), 1u);
        // No finishing key is passed, unlike Key_Tab or Key_Return elsewhere, so the text is left
        // waiting in the box.
        editor.typeInto(&pointCombo(editor), "1c25", 0);
        const auto formerTexts = barTexts(editor);
        editor.samples().document()->RemoveElement(pelk::ElementId(member));
        editor.click(0, 0); // before the editor is told
        editor.press("m_acDelete");
        EXPECT_EQ(barTexts(editor), formerTexts);
        form.objectChanged(next ? editor.samples().element(next) : nullptr, false, true, false, -1);
        editor.settle();
        editor.move(0, 0);
        EXPECT_EQ(pointCombo(editor).currentText(), "1c25");
        EXPECT_EQ(editor.takeMessages(), QStringList());
        if (next) {
            EXPECT_EQ(textsOfEaves(), eaveTexts);
        }
    }
    editor.open(sample::kCircularColumn);
    editor.samples().document()->RemoveElement(pelk::ElementId(sample::kCircularColumn));
    EXPECT_TRUE(editor.open(sample::kEave));
}

TEST_F(Form, EnterDoesNothingOnceTheMemberIsRemoved)
{
    const std::function<void()> beginnings[] = {[&] { // in a label
                                                    editor.canvas().setLocateEditLabelType(
                                                        EditLabelAllVertBars);
                                                    editor.type("8C25");
                                                },
                                                [&] { // in a value box
                                                    editor.press("m_acPointDrawPoint");
                                                    editor.move(20, 30);
                                                    editor.type("50");
                                                }};
    // Each pass removes its member from the document, so the second pass needs another one and
    // member++ moves on to the next id.
    int member = sample::kRectangularColumn;
    for (const auto& begin : beginnings) {
        editor.open(member);
        begin();
        const auto formerTexts = barTexts(editor);
        editor.samples().document()->RemoveElement(pelk::ElementId(member++));
        editor.key(Qt::Key_Return);
        EXPECT_EQ(barTexts(editor), formerTexts);
    }
}

TEST_F(Form, NoHoopIsLaidWhenItsMemberIsRemovedDuringTheDialog)
{
    editor.press("m_acLineBar");
    editor.click(155, 255);
    // The column disappears while the dialog is open, and the dialog is still accepted. The count
    // must stay at one line bar, so acceptance alone is not enough to lay the hoop.
    editor.answerNext([&](const tqv::ShownDialog&) {
        editor.samples().document()->RemoveElement(kColumn);
        return int(QDialog::Accepted);
    });
    editor.click({-155, 0}, Qt::ShiftModifier);
    EXPECT_EQ(editor.section().getLineBars().size(), 1u);
}

TEST_F(Form, AnAnswerCountsOnlyForTheMemberThatWasAskedAbout)
{
    const QString grid = editor.section().getAxisData();
    for (const char* question : {"m_acClear", "m_acDeFineGrid"}) {
        SCOPED_TRACE(question);
        editor.open(sample::kRectangularColumn);
        // The column gets a grid unlike the one read at the start, so an answer applied to the
        // wrong member would show up in getAxisData().
        editor.section().setAxisData("50*4;70*3");
        editor.canvas().calcAndSaveSectionEditData();
        // The eave is opened while the question is pending, and the question is then confirmed.
        // The seven bars and the grid checked below belong to the section open after that switch.
        editor.answerNext([&](const tqv::ShownDialog& shown) {
            editor.open(sample::kEave);
            return shown.dialog ? int(QDialog::Accepted) : int(VSRStandardButton::Yes);
        });
        EXPECT_TRUE(editor.press(question));
        EXPECT_EQ(editor.takeMessages().size(), 1);
        EXPECT_EQ(editor.section().getAllBars().size(), 7u);
        EXPECT_EQ(editor.section().getAxisData(), grid);
    }
}

// A probe command is put at step 1 before each change. The change must bring the canvas back to
// CmdRoot without the probe logging its "before 900" entry.
TEST_F(Form, NoCommandOutlivesItsSection)
{
    const std::function<void()> changes[] = {[&] { form.doSectionPolyChange(); }, [&] { form.resetFrame(); },
                                             [&] { form.close(); }};
    for (const auto& change : changes) {
        ProbeState::start(editor.canvas(), log, 900).setStep(1);
        change();
        EXPECT_EQ(editor.command(), CmdRoot);
        EXPECT_EQ(std::ranges::count(log, "before 900"), 0);
    }
}

TEST_F(Form, AClearedOutlineKeepsTheUserUntilALegalOneComes)
{
    // Puts the cursor at x within the form's coordinates, sends a Leave event and returns the
    // messages it caused. While a message is open the handler sends Leave again, to show that
    // messages do not pile up. The handler refers to the local event, so it is cleared before the
    // lambda returns.
    const auto leaveAt = [&](int x) {
        QCursor::setPos(form.mapToGlobal(QPoint(x, 100)));
        editor.settle();
        editor.takeMessages();
        QEvent leave(QEvent::Leave);
        editor.answerAlways([&](const auto&) { return QApplication::sendEvent(&form, &leave); });
        QApplication::sendEvent(&form, &leave);
        editor.answerAlways({});
        return editor.takeMessages();
    };
    EXPECT_EQ(leaveAt(form.width() + 1), QStringList());
    // The edge is exact: an x equal to width() still counts as inside, and one pixel more brings
    // the message.
    form.procPolygonClear();
    EXPECT_EQ(leaveAt(form.width()), QStringList());
    EXPECT_EQ(leaveAt(form.width() + 1), QStringList{kOutlineInvalid}); // once, though it is left again

    // The sides from (0, 0) to (400, 600) and from (400, 0) to (0, 600) cross at (200, 300), so
    // this outline is not legal and tabBarClicked() goes on returning true.
    const hxr::CRefPtr<hxr::CPolygon> crossed(new hxr::CPolygon({{0, 0}, {400, 600}, {400, 0}, {0, 600}}));
    form.procPolygonEndDraw(crossed.get());
    EXPECT_TRUE(form.tabBarClicked());
    form.doSectionPolyChange();
    EXPECT_FALSE(form.tabBarClicked());

    // A forced reload of the same member does not lift the hold; opening another member does.
    form.procPolygonClear();
    form.objectChanged(form.curObject(), false, true, /*force*/ true, -1);
    EXPECT_TRUE(form.tabBarClicked());
    editor.open(sample::kEave);
    EXPECT_FALSE(form.tabBarClicked());
}

TEST_F(Form, TellsTheHostOfShowingAndHiding)
{
    QStringList told;
    // Being declared after told, context is destroyed first and cuts the connections, so the
    // longer-lived form cannot write into a dead list.
    QObject context;
    QObject::connect(&form, &ZuSBEForm::signalToolBarVisible, &context,
                     [&](bool on) { told << (on ? "on" : "off"); });
    QObject::connect(&form, &ZuSBEForm::signalElementShow, &context, [&] { told << "show"; });
    QObject::connect(&form, &ZuSBEForm::signalElementHide, &context, [&] { told << "hide"; });
    form.visibilityChanged(false);
    EXPECT_TRUE(form.isVisible());
    form.visibilityChanged(true);
    form.elementDefineEnable(true);
    form.showSBEForm();
    form.hideSBEForm();
    // Called by name within one thread, the slot runs before the next line. The second
    // hideSBEForm() then adds no "hide" to the list.
    QMetaObject::invokeMethod(&form, "slotIgnoreRemoveNotify", Q_ARG(bool, true));
    form.hideSBEForm();
    EXPECT_EQ(told, (QStringList{"off", "on", "off", "show", "hide"}));
}

} // namespace

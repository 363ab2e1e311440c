// The editor in the hands of somebody who has no plan. SECTION_EDITOR_RANDOM_STEPS gives more steps on each
// member, SECTION_EDITOR_RANDOM_SEED other ones.

#include "DomainModel/ViewObjects/ZuSBEBarEditLabelVO.h"
#include "DomainModel/ViewObjects/ZuSBELineHookBarVO.h"
#include "DomainModel/ZuSBEGeoCommon/ZuAssistLine.h"
#include "SectionBarEdit/RandomUse/BarFacts.h"
#include "Support/RandomChoice.h"
#include "Support/RecalculationWatch.h"

#include <QAction>
#include <QApplication>
#include <QComboBox>
#include <QLineEdit>
#include <QMenu>
#include <QToolButton>
#include <gtest/gtest.h>

namespace {

using Point = CanvasDriver::Point;

// Taken when SECTION_EDITOR_RANDOM_STEPS does not give another number.
constexpr int kUsualSteps = 1000;
// Counts entries of the history, not steps: a drag, for example, writes two of them.
constexpr int kStepsToldOfAFailure = 30;
constexpr int kMostEscapes = 3;
constexpr int kMostBars = 120; // beyond it the section is cleared, or the test would crawl

const QStringList kBarTexts = {"1C20",        "3C20",    "4C25",        "2B12+1C16", "a8-200",
                               "C10@100/200", "C12@150", "A8@100(4*4)", "4C25+8C20", "2C18"};
const QStringList kValues = {"300", "50", "12", "90", "10*d", "1*la", "0", "-40", "bhc+dp/2"};
const QStringList kBadTexts = {"",   " ",     "xyz",   "?", "0C0", "C10@0", "99999999999C20",
                               "%2", "1e308", "钢筋(", "+", "nan"};
const QStringList kPickingTools = {"m_acPointAlignBar", "m_acSwitchPointBarPileState",
                                   "m_acSwitchCornerBarType", "m_acSwitchInOutHoopState",
                                   "m_acArrangeTieBar"};
constexpr int kKeys[] = {Qt::Key_Escape, Qt::Key_Return, Qt::Key_Tab,
                         Qt::Key_Delete, Qt::Key_F4,     Qt::Key_Space};
// Five of the eight entries are Return, so most texts get confirmed. The 0 stands for no key at
// all and leaves the text waiting in its box.
constexpr int kKeysAfterText[] = {Qt::Key_Return, Qt::Key_Return, Qt::Key_Return, Qt::Key_Return,
                                  Qt::Key_Return, Qt::Key_Tab,    Qt::Key_Escape, 0};
constexpr int kKeysInCombo[] = {Qt::Key_Up, Qt::Key_Down, Qt::Key_Return, Qt::Key_Tab, Qt::Key_Escape};

bool isFinite(const Point& point)
{
    return std::isfinite(point.x) && std::isfinite(point.y);
}

// The parameter is the member that is opened. Each step first writes itself into the history
// through note(), which also gathers the bars selected at that moment. Steps that type or choose a
// text record in m_entry which bars it may change. checkOtherBars() then holds the bars against
// their former state, and any change outside these two sets is a failure.
class RandomUse : public testing::TestWithParam<int>, private RandomChoice
{
protected:
    // The member's number feeds the random choice, so the members do not all get the same steps.
    RandomUse() : RandomChoice(GetParam())
    {
        editor.resize({900, 500});
        // Set for the whole life of the editor, because any step may open a dialog, and nobody
        // else is there to answer it.
        editor.answerAlways([this](const tqv::ShownDialog& shown) { return answer(shown); });
    }

    // Draws one kind of step by weight. The weights are subtracted from the lot until it falls
    // below zero: a lot of 95 becomes 23 after click and 3 after move, and pressControl takes it
    // to -23 and is chosen.
    void takeStep()
    {
        const struct
        {
            int weight;
            void (RandomUse::*take)();
        } steps[] = {
            {72, &RandomUse::click},       {20, &RandomUse::move},      {26, &RandomUse::pressControl},
            {18, &RandomUse::rightClick},  {18, &RandomUse::typeText},  {10, &RandomUse::pressKey},
            {8, &RandomUse::drag},         {2, &RandomUse::zoom},       {6, &RandomUse::escape},
            {2, &RandomUse::changeWindow}, {6, &RandomUse::visitCombo}, {12, &RandomUse::pickBar}};
        // Must equal the sum of the weights, which is 200 now. With a smaller sum some lots would
        // do nothing, with a larger one the last entries would come too seldom or not at all.
        int lot = below(200);
        for (const auto& step : steps) {
            if ((lot -= step.weight) < 0)
                return (this->*step.take)();
        }
    }

    // Only the bars that a text was typed or chosen for may have another one now, and only those that were selected,
    // or whose hooks were, another kind or other hooks.
    void checkOtherBars(const std::map<int, BarFacts>& former)
    {
        // Bars that the step added are missing from the former ones and are not compared, and bars
        // that it deleted do not turn up here.
        for (const auto& [id, bar] : factsOfBars(editor)) {
            if (former.contains(id) && !m_entry.barIDs.contains(id)) {
                EXPECT_EQ(bar.text, former.at(id).text) << "bar " << id;
            }
            if (former.contains(id) && !m_selectedIDs.contains(id)) {
                EXPECT_EQ(bar.kind, former.at(id).kind) << "bar " << id;
            }
        }
        // Only after the loop, which still needs the set. The next step gathers its own.
        m_selectedIDs.clear();
        // The focus is compared before the text is read, so a box that has lost it is not touched
        // through the kept pointer.
        if (!m_entry.edit || editor.focusedEdit() != m_entry.edit || m_entry.edit->text() != m_entry.text)
            m_entry = {}; // else it still waits in its box, for a later step to confirm it
    }

    // Looks at what must hold after each step whatever it was: no id occurs twice, and no bar or
    // hook has a coordinate that is infinite or not a number. It also keeps the section small.
    void checkSection()
    {
        std::set<int> ids;
        for (ZuSBEBarEO* bar : editor.section().getAllBars())
            EXPECT_TRUE(ids.insert(bar->getSBEID()).second) << "two bars have the id " << bar->getSBEID();
        const std::vector<Point> places = placesOfBars();
        EXPECT_TRUE(std::ranges::all_of(places, isFinite));
        if (editor.pointBarPlaces().size() + editor.section().getLineBars().size() > kMostBars) {
            // Leaves the running command first, so that clearing starts from the root command.
            escape();
            // Has to be given before the press, to be ready when the question comes. answer()
            // might well choose another button.
            editor.answerNext(VSRStandardButton::Yes);
            editor.press("m_acClear");
        }
    }

    // Serves as a random step, before the section is cleared and at the end of the test. However
    // deep the editor is in a command, kMostEscapes presses must bring it back to the root command
    // with selecting enabled.
    void escape()
    {
        note("escape");
        for (int count = 0; count < kMostEscapes; ++count)
            editor.key(Qt::Key_Escape);
        EXPECT_EQ(editor.command(), CmdRoot);
        EXPECT_TRUE(editor.isEnabled("m_acSelect"));
    }

    CanvasDriver editor{GetParam()};
    QStringList history;

private:
    void note(const QString& step) // before it is done
    {
        // An entry reads like "[7] move 10 20", with the number of the running command in front.
        // rightClick() relies on there being no space before the first one that follows the
        // bracket.
        history.append(QString("[%1] %2").arg(editor.command()).arg(step));
        // The selection is read now because the step itself may change it, and a bar that was
        // selected before the step may rightly have another kind afterwards.
        for (const int id : editor.selectedBarIDs())
            m_selectedIDs.insert(id);
        // A hook can be selected without its bar, yet a change to the hook shows in the facts of
        // the bar, so the bar's id is noted.
        for (const ZuSBEBaseVO* hook : editor.viewModel().getViewObjByType(VOLineHook)) {
            if (hook->selected())
                m_selectedIDs.insert(static_cast<const ZuSBELineHookBarVO*>(hook)->lineBar()->getSBEID());
        }
    }

    // Gives the point bars' places, then start, end and middle of each line of the line bars, then
    // the middles of their hook lines. checkSection() tests these points for being finite, and
    // aim() and pickBar() click on them.
    std::vector<Point> placesOfBars() const
    {
        std::vector<Point> places = editor.pointBarPlaces();
        for (ZuSBELineBarEO* bar : editor.section().getLineBars()) {
            for (int index = 0; index < bar->getLineCount(); ++index) {
                if (const hxr::CCurve2d* line = bar->getLine(index))
                    places.insert(places.end(), {line->StartPoint(), line->EndPoint(),
                                                 line->GetPoint((line->StartT() + line->EndT()) / 2)});
            }
            for (const auto& hook : {bar->getStartHookLines(), bar->getEndHookLines()}) {
                for (const auto& line : hook)
                    places.push_back((line->StartPoint() + line->EndPoint()) * 0.5);
            }
        }
        return places;
    }

    // Mostly something that can be picked, so that commands get beyond their first step.
    Point aim(const QString& step)
    {
        std::vector<Point> places;
        // Of ten lots, 0 to 3 take a bar, 4 to 6 a guide point of the outline, 7 a label and 8 the
        // middle of an edge. Lot 9 leaves the list empty and so leads to a point anywhere.
        const int kind = below(10);
        if (kind < 4) {
            places = placesOfBars();
        } else if (kind < 7) {
            for (int index = 0; index < editor.outline().getGuildPointCount(); ++index)
                places.push_back(editor.outline().getGuildPointByIndex(index)->point());
        } else if (kind == 7) {
            for (const ZuSBEVOType type : {VOBarEditLabel, VOBarGroupLabel, VOSizeLabel}) {
                for (const ZuSBEBaseVO* label : editor.viewModel().getViewObjByType(type))
                    places.push_back((label->getBoundBox().minPt + label->getBoundBox().maxPt) * 0.5);
            }
            // Written as a negation so that a length that is not a number is removed too: every
            // comparison with it is false, and ">= 1e4" would keep it.
            std::erase_if(places, [](const Point& place) { return !(place.Length() < 1e4); }); // never drawn
        } else if (kind == 8) {
            for (const ZuPolyLine* edge : editor.outline().getPolyLines())
                places.push_back((edge->line()->StartPoint() + edge->line()->EndPoint()) * 0.5);
        }
        // Also the way out when the chosen kind has nothing to offer, as in an empty section. Both
        // coordinates then lie between -500 and 499.
        const Point place = places.empty() ? Point{below(1000) - 500.0, below(1000) - 500.0} : oneOf(places);
        note(QString("%1 %2 %3").arg(step).arg(place.x).arg(place.y));
        return place;
    }

    // A quarter of the texts are bad ones, and the rest are split evenly between bar texts and
    // values. The box they go into is not considered, so a bar text may well land in a box for a
    // number.
    QString text() { return oneOf(below(4) == 0 ? kBadTexts : below(2) ? kBarTexts : kValues); }

    // The combo for point bars goes first if both can be used. Callers must expect null when
    // neither is visible and enabled.
    QComboBox* usableCombo() const
    {
        for (QComboBox* combo : {&pointCombo(editor), &lineCombo(editor)}) {
            if (combo->isVisible() && combo->isEnabled())
                return combo;
        }
        return nullptr;
    }

    // Before it is confirmed. A label's text is for the label's bars, the combo's for the selected ones.
    void noteEntry(QLineEdit* edit, const QString& text)
    {
        m_entry.edit = edit; // the bars of an entry that this one has sent off may still change in this step
        m_entry.text = text;
        if (edit == editor.frame().getEditLabel()) {
            for (const ZuSBEBaseVO* vo : editor.viewModel().getViewObjByType(VOBarEditLabel)) {
                if (!vo->selected())
                    continue;
                const auto type = static_cast<const ZuSBEBarEditLabelVO*>(vo)->getLabelType();
                // A label speaks for its label type, so each bar of that type in the section may
                // take the new text, whether it is selected or not.
                for (const ZuSBEBarEO* bar : editor.section().getBarsByLabelType(type))
                    m_entry.barIDs.insert(bar->getSBEID());
            }
        } else if (edit == editor.frame().getBarEdit() || // which selects its bars
                   (usableCombo() && edit == usableCombo()->lineEdit())) {
            // For any other box no bar is added, so a text typed there must not change the text of
            // a bar.
            for (const int id : editor.selectedBarIDs())
                m_entry.barIDs.insert(id);
        }
    }

    // Called for each dialog that a step brings up. A plain message gets Yes half the time if it
    // offers it, otherwise its default button. A real dialog has all its boxes filled with random
    // texts and then one of its buttons clicked, be it to accept or to cancel.
    int answer(const tqv::ShownDialog& shown)
    {
        if (!shown.dialog)
            return shown.buttons & VSRStandardButton::Yes && below(2) ? VSRStandardButton::Yes
                                                                      : shown.defaultButton;
        for (QLineEdit* edit : shown.dialog->findChildren<QLineEdit*>())
            edit->setText(text());
        if (const auto buttons = shown.dialog->findChildren<QAbstractButton*>(); !buttons.isEmpty())
            oneOf(buttons)->click();
        return shown.dialog->result();
    }

    void click()
    {
        // One click in twenty is made with Shift and one in twenty with Control.
        const int held = below(20);
        const auto modifier = held == 0   ? Qt::ShiftModifier
                              : held == 1 ? Qt::ControlModifier
                                          : Qt::NoModifier;
        // The modifier is written in hexadecimal: 0 for none, 2000000 for Shift.
        editor.click(aim(QString("click (%1)").arg(modifier, 0, 16)), modifier);
    }

    // By chance alone a bar is too seldom held by a command when the next control is used.
    void pickBar()
    {
        QStringList tools;
        for (const QToolButton* button : editor.frame().findChildren<QToolButton*>()) {
            const QAction* action = button->defaultAction();
            if (action && button->isVisible() && kPickingTools.contains(action->objectName()))
                tools += action->objectName();
        }
        const std::vector<Point> places = placesOfBars();
        // Leaves before anything is noted, so a step that could not be done does not appear in the
        // history.
        if (tools.isEmpty() || places.empty())
            return;
        const QString tool = oneOf(tools);
        const Point place = oneOf(places);
        note(QString("%1 on %2 %3").arg(tool).arg(place.x).arg(place.y));
        editor.press(tool);
        editor.click(place);
        // The command just started has its bar now, and the next control is used in the middle of
        // it.
        if (below(2))
            pressControl();
        else
            visitCombo();
    }

    void move() { editor.move(aim("move")); }

    void drag()
    {
        // Kept in a variable of its own because the order in which arguments are evaluated is not
        // fixed. Otherwise "to" could stand before "drag from" in the history, and the same seed
        // could give other points.
        const Point from = aim("drag from");
        editor.drag(from, aim("to"));
    }

    void zoom()
    {
        editor.wheel(aim("wheel"), below(2) ? 1 : -1);
        if (below(2))
            editor.canvas().execute(CmdZoomAll, 0);
        editor.settle();
    }

    // The first right click only tells what the menu offers. If the root command is active, one
    // entry is drawn and a second right click chooses it.
    void rightClick()
    {
        note("right click");
        const QStringList menu = editor.rightClick();
        if (!menu.isEmpty() && editor.command() == CmdRoot) {
            note(oneOf(menu));
            // Takes the entry's text back out of the history: everything after the first space, so
            // that an entry of several words stays whole.
            editor.rightClick(history.last().section(' ', 1));
        }
    }

    // Draws one of all the controls that can be used now. A button with a menu is replaced by the
    // actions of that menu, which are triggered directly, so that no menu has to be opened.
    void pressControl()
    {
        QList<QAction*> actions;
        QList<QAbstractButton*> buttons;
        for (QAbstractButton* button : editor.frame().findChildren<QAbstractButton*>()) {
            const auto* tool = qobject_cast<QToolButton*>(button);
            const QAction* action = tool ? tool->defaultAction() : nullptr;
            // The menu of the default action goes before the button's own one.
            const QMenu* menu = action && action->menu() ? action->menu() : tool ? tool->menu() : nullptr;
            if (!button->isVisible() || !button->isEnabled())
                continue;
            if (menu)
                actions += menu->actions();
            else
                buttons += button;
        }
        if (actions.isEmpty() && buttons.isEmpty())
            return;
        // One number covers both lists, actions first: with 3 actions, index 5 is the button at 2.
        const int index = below(actions.size() + buttons.size());
        if (index < actions.size()) {
            note("choose " + actions[index]->text());
            actions[index]->trigger();
        } else {
            QAbstractButton* button = buttons[index - actions.size()];
            // Noted before the click, which may change the button's text or the selection.
            note("press " + button->text() + button->objectName());
            button->click();
        }
        editor.settle();
    }

    void typeText()
    {
        QLineEdit* edit = editor.focusedEdit();
        // Without a focused box the text is meant for the combo, so two times in three it is a
        // proper description of bars.
        const QString typed = edit || below(3) == 0 ? text() : oneOf(kBarTexts);
        const int lastKey = oneOf(kKeysAfterText);
        note((edit ? "type " : "describe ") + typed + " " + QKeySequence(lastKey).toString());
        if (!edit && usableCombo())
            edit = usableCombo()->lineEdit();
        if (!edit)
            return;
        // Typed without a last key, because the entry must be noted before a Return or Tab applies
        // it.
        editor.typeInto(edit, typed, 0);
        // Escape drops the text, so no bar may change because of it.
        if (lastKey == Qt::Key_Escape)
            m_entry = {};
        else
            noteEntry(edit, edit->text());
        if (lastKey != 0)
            editor.key(lastKey);
    }

    // Chooses a neighbour in its list, or leaves it again without a word.
    void visitCombo()
    {
        QComboBox* combo = usableCombo();
        if (!combo)
            return;
        const int key = oneOf(kKeysInCombo);
        note("into the combo, " + QKeySequence(key).toString());
        combo->setFocus(Qt::MouseFocusReason);
        // Only these two keys choose another text. The entry is noted before the key, with the
        // text the combo will have then: at index 2, Up expects the text at 1. Past either end
        // itemText() gives an empty text.
        if (key == Qt::Key_Up || key == Qt::Key_Down)
            noteEntry(combo->lineEdit(),
                      combo->itemText(combo->currentIndex() + (key == Qt::Key_Up ? -1 : 1)));
        editor.key(key);
    }

    void pressKey()
    {
        const int key = oneOf(kKeys);
        note("key " + QKeySequence(key).toString());
        // On a button it would open a menu that nobody closes.
        if (key != Qt::Key_Space || !qobject_cast<QAbstractButton*>(QApplication::focusWidget()))
            editor.key(key);
        if (QWidget* list = QApplication::activePopupWidget()) // of a combo: no real click would get past it
            list->close();
        if (QLineEdit* edit = editor.focusedEdit(); edit && (key == Qt::Key_Space || key == Qt::Key_Delete))
            noteEntry(edit, edit->text()); // these two type
    }

    // Closes the section and comes back to it, either by reopening or by way of another member.
    // The number of bars must survive this.
    void changeWindow()
    {
        const size_t bars = editor.section().getAllBars().size();
        const bool isTyping = editor.focusedEdit(); // the text may be applied on the way out
        if (below(2)) {
            note("reopen");
            editor.reopen();
        } else {
            note("another member");
            // May happen to be the same member, which is then simply opened twice.
            editor.open(sample::kRectangularColumn + below(8));
            editor.open(GetParam());
        }
        if (!isTyping) {
            EXPECT_EQ(editor.section().getAllBars().size(), bars);
        }
    }

    struct
    {
        QLineEdit* edit = nullptr;
        QString text;
        // Grows with each entry and is emptied only when checkOtherBars() drops the entry as a
        // whole.
        std::set<int> barIDs;
    } m_entry;                   // what was typed or chosen last, until it is applied or dropped
    std::set<int> m_selectedIDs; // at any time since the last check
};

// Takes the facts of all bars before each step and compares them afterwards. It stops at the first
// failure, so that the end of the history shows the steps that led to it.
TEST_P(RandomUse, NoBarIsSpoiledAndEscapeLeadsBack)
{
    const RecalculationWatch watch;
    const int steps = fromEnvironment("SECTION_EDITOR_RANDOM_STEPS", kUsualSteps);
    std::set<int> commands;
    for (int step = 0; step < steps && !HasFailure(); ++step) {
        const auto bars = factsOfBars(editor);
        EXPECT_NO_THROW(takeStep());
        checkOtherBars(bars);
        checkSection();
        commands.insert(editor.command());
        editor.takeMessages();
        // With fewer entries than that the position is negative, and mid() then returns the whole
        // list.
        history = history.mid(history.size() - kStepsToldOfAFailure);
    }
    escape();
    // Ends the test here after a failure, since a run that was cut short may have seen too few
    // commands for the next check.
    ASSERT_FALSE(HasFailure()) << "after:\n" << history.join('\n').toStdString();
    EXPECT_GT(commands.size(), 6u) << "the steps get nowhere";
}

// The end of a Range is not included, hence the + 1 for the last member.
INSTANTIATE_TEST_SUITE_P(Members, RandomUse,
                         testing::Range(sample::kRectangularColumn, sample::kAirDefence + 1),
                         testing::PrintToStringParamName());

} // namespace

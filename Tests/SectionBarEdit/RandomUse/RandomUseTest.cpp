// The editor in the hands of somebody who has no plan. SECTION_EDITOR_RANDOM_STEPS gives more steps on each
// member, SECTION_EDITOR_RANDOM_SEED other ones.

#include "DomainModel/ZuSBEGeoCommon/ZuAssistLine.h"
#include "Support/CanvasDriver.h"

#include <QAction>
#include <QApplication>
#include <QComboBox>
#include <QLineEdit>
#include <QMenu>
#include <QToolButton>
#include <gtest/gtest.h>

#include <random>

namespace {

using Point = CanvasDriver::Point;

constexpr int kUsualSteps = 1000;
constexpr int kStepsToldOfAFailure = 30;
constexpr int kMostEscapes = 3;
constexpr int kMostBars = 120; // beyond it the section is cleared, or the test would crawl

const QStringList kBarTexts = {"1C20",        "3C20",    "4C25",        "2B12+1C16", "a8-200",
                               "C10@100/200", "C12@150", "A8@100(4*4)", "4C25+8C20", "2C18"};
const QStringList kValues = {"300", "50", "12", "90", "10*d", "1*la", "0", "-40", "bhc+dp/2"};
const QStringList kBadTexts = {"",   " ",     "xyz",   "?", "0C0", "C10@0", "99999999999C20",
                               "%2", "1e308", "钢筋(", "+", "nan"};
constexpr int kKeys[] = {Qt::Key_Escape, Qt::Key_Return, Qt::Key_Tab,
                         Qt::Key_Delete, Qt::Key_F4,     Qt::Key_Space};

int fromEnvironment(const char* name, int otherwise)
{
    return qEnvironmentVariableIsSet(name) ? qEnvironmentVariableIntValue(name) : otherwise;
}

bool isFinite(const Point& point)
{
    return std::isfinite(point.x) && std::isfinite(point.y);
}

class RandomUse : public testing::TestWithParam<int>
{
protected:
    RandomUse()
    {
        editor.resize({900, 500});
        editor.answerAlways([this](const tqv::ShownDialog& shown) { return answer(shown); });
    }

    void takeStep()
    {
        const struct
        {
            int weight;
            void (RandomUse::*take)();
        } steps[] = {{90, &RandomUse::click},      {20, &RandomUse::move},     {26, &RandomUse::pressControl},
                     {18, &RandomUse::rightClick}, {18, &RandomUse::typeText}, {10, &RandomUse::pressKey},
                     {8, &RandomUse::drag},        {2, &RandomUse::zoom},      {6, &RandomUse::escape},
                     {2, &RandomUse::changeWindow}};
        int lot = below(200);
        for (const auto& step : steps) {
            if ((lot -= step.weight) < 0)
                return (this->*step.take)();
        }
    }

    void checkSection()
    {
        std::set<int> ids;
        for (ZuSBEBarEO* bar : editor.section().getAllBars())
            EXPECT_TRUE(ids.insert(bar->getSBEID()).second) << "two bars have the id " << bar->getSBEID();
        const std::vector<Point> places = placesOfBars();
        EXPECT_TRUE(std::ranges::all_of(places, isFinite));
        if (editor.pointBarPlaces().size() + editor.section().getLineBars().size() > kMostBars) {
            escape();
            editor.answerNext(VSRStandardButton::Yes);
            editor.press("m_acClear");
        }
    }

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
    int below(size_t count) { return int(m_random() % count); }
    template <class List>
    auto oneOf(const List& list)
    {
        return list[below(std::size(list))];
    }
    void note(const QString& step) { history.append(QString("[%1] %2").arg(editor.command()).arg(step)); }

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
            std::erase_if(places, [](const Point& place) { return !(place.Length() < 1e4); }); // never drawn
        } else if (kind == 8) {
            for (const ZuPolyLine* edge : editor.outline().getPolyLines())
                places.push_back((edge->line()->StartPoint() + edge->line()->EndPoint()) * 0.5);
        }
        const Point place = places.empty() ? Point{below(1000) - 500.0, below(1000) - 500.0} : oneOf(places);
        note(QString("%1 %2 %3").arg(step).arg(place.x).arg(place.y));
        return place;
    }

    QString text() { return oneOf(below(4) == 0 ? kBadTexts : below(2) ? kBarTexts : kValues); }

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
        const int held = below(20);
        const auto modifier = held == 0   ? Qt::ShiftModifier
                              : held == 1 ? Qt::ControlModifier
                                          : Qt::NoModifier;
        editor.click(aim(QString("click (%1)").arg(modifier, 0, 16)), modifier);
    }

    void move() { editor.move(aim("move")); }

    void drag()
    {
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

    void rightClick()
    {
        note("right click");
        const QStringList menu = editor.rightClick();
        if (!menu.isEmpty() && editor.command() == CmdRoot) {
            note(oneOf(menu));
            editor.rightClick(history.last().section(' ', 1));
        }
    }

    void pressControl()
    {
        QList<QAction*> actions;
        QList<QAbstractButton*> buttons;
        for (QAbstractButton* button : editor.frame().findChildren<QAbstractButton*>()) {
            const auto* tool = qobject_cast<QToolButton*>(button);
            const QAction* action = tool ? tool->defaultAction() : nullptr;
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
        const int index = below(actions.size() + buttons.size());
        if (index < actions.size()) {
            note("choose " + actions[index]->text());
            actions[index]->trigger();
        } else {
            QAbstractButton* button = buttons[index - actions.size()];
            note("press " + button->text() + button->objectName());
            button->click();
        }
        editor.settle();
    }

    void typeText()
    {
        QLineEdit* edit = editor.focusedEdit();
        const QString typed = edit || below(3) == 0 ? text() : oneOf(kBarTexts);
        note((edit ? "type " : "describe ") + typed);
        if (edit)
            return editor.typeInto(edit, typed, below(5) ? Qt::Key_Return : Qt::Key_Tab);
        for (const char* name : {"m_comBoxPointSelectBarKind", "m_comBoxLineSelectBarKind"}) {
            if (QWidget* combo = editor.find(name); combo->isVisible() && combo->isEnabled())
                return editor.typeInto(combo, typed);
        }
    }

    void pressKey()
    {
        const int key = oneOf(kKeys);
        note("key " + QKeySequence(key).toString());
        // On a button it would open a menu that nobody closes.
        if (key != Qt::Key_Space || !qobject_cast<QAbstractButton*>(QApplication::focusWidget()))
            editor.key(key);
    }

    void changeWindow()
    {
        const size_t bars = editor.section().getAllBars().size();
        const bool isTyping = editor.focusedEdit(); // the text may be applied on the way out
        if (below(2)) {
            note("reopen");
            editor.reopen();
        } else {
            note("another member");
            editor.open(sample::kRectangularColumn + below(8));
            editor.open(GetParam());
        }
        if (!isTyping) {
            EXPECT_EQ(editor.section().getAllBars().size(), bars);
        }
    }

    std::mt19937 m_random{unsigned(fromEnvironment("SECTION_EDITOR_RANDOM_SEED", 1) * 1000 + GetParam())};
};

TEST_P(RandomUse, NoBarIsSpoiledAndEscapeLeadsBack)
{
    const int steps = fromEnvironment("SECTION_EDITOR_RANDOM_STEPS", kUsualSteps);
    std::set<int> commands;
    for (int step = 0; step < steps && !HasFailure(); ++step) {
        EXPECT_NO_THROW(takeStep());
        checkSection();
        commands.insert(editor.command());
        editor.takeMessages();
        history = history.mid(history.size() - kStepsToldOfAFailure);
    }
    escape();
    ASSERT_FALSE(HasFailure()) << "after:\n" << history.join('\n').toStdString();
    EXPECT_GT(commands.size(), 6u) << "the steps get nowhere";
}

INSTANTIATE_TEST_SUITE_P(Members, RandomUse,
                         testing::Range(sample::kRectangularColumn, sample::kAirDefence + 1),
                         testing::PrintToStringParamName());

} // namespace

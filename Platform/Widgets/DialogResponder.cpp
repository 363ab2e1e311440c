#include "Widgets/DialogGate.h"

#include <QApplication>

#include <cstdio>
#include <deque>
#include <utility>

namespace tqv {

namespace {

constexpr std::size_t kDialogsKept = 100;

struct Gate
{
    DialogResponder responder;
    std::deque<ShownDialog> shown;
    std::size_t firstNumber = 0; // of the oldest one kept; numbers are never used again
};

Gate& gate()
{
    static Gate instance;
    return instance;
}

std::size_t record(const ShownDialog& dialog)
{
    gate().shown.push_back(dialog);
    if (gate().shown.size() > kDialogsKept) {
        gate().shown.pop_front();
        ++gate().firstNumber;
    }
    return gate().firstNumber + gate().shown.size() - 1;
}

// Further dialogs may have been recorded, and all of them forgotten, since this one was.
void recordAnswer(std::size_t number, int answer)
{
    Gate& kept = gate();
    if (number >= kept.firstNumber && number - kept.firstNumber < kept.shown.size())
        kept.shown[number - kept.firstNumber].answer = answer;
}

bool userCanAnswer()
{
    const QString platform = QGuiApplication::platformName();
    return qobject_cast<QApplication*>(QCoreApplication::instance()) &&
           platform != QLatin1String("offscreen") && platform != QLatin1String("minimal");
}

// Whether the answer is none of the box's buttons. A box answers 0 when the application quits under it.
bool isForeign(int answer, int buttons)
{
    const bool isOneButton = answer > 0 && (answer & (answer - 1)) == 0;
    return buttons != 0 && !(isOneButton && (answer & buttons));
}

int answerTo(const ShownDialog& dialog, int closingAnswer, const std::function<int()>& show)
{
    const DialogResponder responder = gate().responder; // it may put another one in its place
    std::optional<int> answer = responder ? responder(dialog) : std::nullopt;
    if (!answer && userCanAnswer())
        answer = show();
    if (!answer)
        std::fprintf(stderr, "%s\n", qUtf8Printable(dialog.text));
    return answer && !isForeign(*answer, dialog.buttons) ? *answer : closingAnswer;
}

} // namespace

DialogResponder setDialogResponder(DialogResponder responder)
{
    return std::exchange(gate().responder, std::move(responder));
}

std::vector<ShownDialog> shownDialogs()
{
    return {gate().shown.begin(), gate().shown.end()};
}

void clearShownDialogs()
{
    gate().firstNumber += gate().shown.size();
    gate().shown.clear();
}

int askThroughGate(const ShownDialog& dialog, int closingAnswer, const std::function<int()>& show)
{
    const std::size_t number = record(dialog);
    const int answer = answerTo(dialog, closingAnswer, show);
    recordAnswer(number, answer);
    return answer;
}

} // namespace tqv

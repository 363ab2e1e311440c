/*
 * A line edit that hands its keys to the viewer it sits on before it handles them itself. Tab and
 * Backtab are caught by an event filter that the widget installs on itself, other keys arrive in
 * keyPressEvent; both ways end in paramEditKeyDown.
 */
#include "SectionBarEdit/EditLableLineEdit.h"

#include "DomainModel/ZuSBECommon/Missing.h"
#include "SectionBarEdit/ZuSBEViewer.h"

#include <QKeyEvent>

#include <algorithm>

namespace {

constexpr int kLeastLetters = 11;
constexpr int kMostLetters = 31;

} // namespace

EditLableLineEdit::EditLableLineEdit(QWidget* parent) : VestraLineEdit(parent)
{
    installEventFilter(this);
}

void EditLableLineEdit::fitWidthTo(const QString& text)
{
    // One letter of room beyond the text: an empty one gets 11 letters, one of 40 gets 31.
    const int letters = std::clamp(text.size() + 1, kLeastLetters, kMostLetters);
    setFixedWidth(letters * fontMetrics().horizontalAdvance('C'));
}

bool EditLableLineEdit::eventFilter(QObject* watched, QEvent* event)
{
    auto* canvas = qobject_cast<ZuSBEViewer*>(parentWidget());
    if (missing(watched, "pObj为空") || missing(event, "pEvent为空"))
        return false;
    if (event->type() != QEvent::KeyPress || missing(canvas, "pSBEViewer为空"))
        return false;

    // Tab would move the focus and never arrive in keyPressEvent.
    auto* key = static_cast<QKeyEvent*>(event);
    if (watched != this || (key->key() != Qt::Key_Tab && key->key() != Qt::Key_Backtab))
        return false;
    // True ends the event here, so the canvas gets Tab just once.
    canvas->paramEditKeyDown(this, key);
    return true;
}

void EditLableLineEdit::keyPressEvent(QKeyEvent* event)
{
    if (auto* canvas = qobject_cast<ZuSBEViewer*>(parentWidget()))
        canvas->paramEditKeyDown(this, event);
    VestraLineEdit::keyPressEvent(event);
}

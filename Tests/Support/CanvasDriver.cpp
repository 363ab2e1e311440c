/*
 * Drives the section editor with synthetic Qt events and reads its state back through the live
 * form. The constructor takes over three process-wide settings, namely the dialog responder, the
 * Qt message handler and the exe path, and the destructor hands them back. Mouse operations turn a
 * world point into a pixel and end in sendMouse(), keyboard ones end in sendKey(). m_mouse and
 * m_buttons carry the pointer's state from one event to the next, so their order matters. Dialogs
 * that open on the way come back through answer(), which consumes the queued answers.
 */
#include "Support/CanvasDriver.h"

#include "Common/VSRPath.h"
#include "DomainModel/ZuSBECommon/ZuSBEConfirmDlg.h"
#include "SectionBarEdit/Commands/ZuSBEBaseCmdState.h"

#include <QAbstractButton>
#include <QApplication>
#include <QMenu>
#include <QTimer>
#include <QWidgetAction>
#include <QtTest/qtestkeyboard.h> // shortcuts, and events as from the window system

namespace {

constexpr QSize kCanvasSize(1000, 700);
// Qt counts wheel rotation in eighths of a degree, so 120 is one notch of 15 degrees.
constexpr int kWheelNotch = 120;
constexpr int kClosed = 0; // no button of any box, and the rejection of a dialog

// Without a display every menu complains of what the platform lacks.
QtMessageHandler formerMessageHandler = nullptr;
// Qt accepts only a plain function here, which is why the former handler is kept outside the
// class. Every other message is passed on to it.
void dropPlatformComplaints(QtMsgType type, const QMessageLogContext& context, const QString& text)
{
    if (!text.startsWith("This plugin does not support"))
        formerMessageHandler(type, context, text);
}

// Only such events move the focus and set the application's modifiers.
void sendAsFromUser(QWidget* receiver, QEvent& event)
{
    QSpontaneKeyEvent::setSpontaneous(&event);
    // QApplication::sendEvent() would clear the spontaneous flag again, so notify() is called
    // directly.
    qApp->notify(receiver, &event);
}

// The first match in the order of findChildren() wins. Captions are compared without surrounding
// blanks, tool tips exactly.
template <class Control>
Control* findByCaption(const QObject& window, const QString& caption)
{
    for (Control* control : window.findChildren<Control*>()) {
        if (control->text().trimmed() == caption.trimmed() || control->toolTip() == caption)
            return control;
    }
    return nullptr;
}

// Printable keys have their character as code, and the special keys begin at Key_Escape. Key_A is
// 65 and gives "a", even with Shift held; Key_Delete lies above the limit and gives no text.
QString textOfKey(int key)
{
    switch (key) {
    case Qt::Key_Return:
    case Qt::Key_Enter:
        return "\r";
    case Qt::Key_Tab:
        return "\t";
    default:
        return key < Qt::Key_Escape ? QString(QChar(key).toLower()) : QString();
    }
}

// Collects the captions of all visible entries, disabled ones too, but chooses only an enabled
// one. If several match, the last is taken.
void chooseEntry(QMenu& menu, const QString& entry, QStringList& captions)
{
    QAction* chosen = nullptr;
    for (QAction* action : menu.actions()) {
        if (action->isSeparator() || !action->isVisible())
            continue;
        captions.append(action->text());
        if (!entry.isEmpty() && action->isEnabled() &&
            (action->objectName() == entry || action->text() == entry))
            chosen = action;
    }
    if (chosen) {
        // Return on the active entry triggers it the way a user would, and the menu ends itself.
        menu.setActiveAction(chosen);
        QKeyEvent enter(QEvent::KeyPress, Qt::Key_Return, Qt::NoModifier);
        QApplication::sendEvent(&menu, &enter);
    }
    // Also needed when nothing was chosen: a menu run with exec() would otherwise keep its event
    // loop waiting.
    menu.close();
}

} // namespace

CanvasDriver::CanvasDriver(int sampleID) : CanvasDriver(std::make_unique<SampleSections>(), sampleID) {}

// The responder captures this. The answers and messages it uses are declared before
// m_formerResponder, so they already exist when it is installed.
CanvasDriver::CanvasDriver(std::unique_ptr<SampleSections> samples, int elementID)
    : m_samples(std::move(samples)), m_elementID(elementID),
      m_formerResponder(tqv::setDialogResponder([this](const auto& dialog) { return answer(dialog); })),
      m_wereBoxesOn(ZuSBEConfirmDlg::getMsgBoxActiveState())
{
    formerMessageHandler = qInstallMessageHandler(dropPlatformComplaints);
    // Set before the session starts. The folder belongs to the driver and not to the session, so
    // what is written there outlives a restart().
    setExePath(m_historyFolder.path());
    startSession();
}

CanvasDriver::~CanvasDriver()
{
    // Ends first, while the responder is still installed, so that a dialog shown during the
    // shutdown is answered and does not wait for a user.
    endSession();
    setExePath({});
    qInstallMessageHandler(formerMessageHandler);
    tqv::setDialogResponder(m_formerResponder);
    ZuSBEConfirmDlg::setMsgBoxActiveState(m_wereBoxesOn);
}

void CanvasDriver::startSession()
{
    m_mainWindow = std::make_unique<QWidget>();
    m_mainWindow->show();
    m_session = std::make_unique<EditorSession>(m_mainWindow.get(), m_mainWindow.get());
    if (!open(m_elementID))
        qFatal("the editor does not open on member %d", m_elementID);
    resizeCanvas(kCanvasSize);
}

void CanvasDriver::endSession()
{
    // The session was given pointers to the main window, so it has to go before it.
    m_session.reset();
    m_mainWindow.reset();
}

bool CanvasDriver::open(int elementID)
{
    if (!m_session->open(m_samples->element(elementID)))
        return false;
    // Only a successful opening is remembered: after a failed one, reopen() and restart() still go
    // to the member before.
    m_elementID = elementID;
    m_buttons = Qt::NoButton;
    form().activateWindow();
    QApplication::setActiveWindow(&form()); // offscreen a window that was closed is never activated again
    settle();
    return true;
}

void CanvasDriver::close()
{
    form().close();
    settle();
}

void CanvasDriver::reopen()
{
    close();
    open(m_elementID);
}

void CanvasDriver::restart()
{
    close();
    endSession();
    startSession();
}

void CanvasDriver::resize(const QSize& formSize)
{
    form().resize(formSize);
    settle();
}

void CanvasDriver::resizeCanvas(const QSize& size)
{
    // Widens the form by what the canvas lacks. With a form of 1200 x 900 around a canvas of 900 x
    // 650, a wish for 1000 x 700 makes the form 1300 x 950. This is exact only if the panels
    // around the canvas keep their size.
    resize(form().size() + size - canvas().size());
}

// Twice: a layout that has run asks for a paint, a paint of the frame for that of the prompt.
void CanvasDriver::settle()
{
    QApplication::processEvents();
    QApplication::processEvents();
}

int CanvasDriver::step() const
{
    return canvas().getRootCmdState()->lastCmdState()->step();
}

std::vector<CanvasDriver::Point> CanvasDriver::pointBarPlaces() const
{
    std::vector<Point> places;
    for (const ZuSBEPointBarEO* bar : section().getPointBars()) {
        // The test for deletion stands in the loop condition, so a deleted bar that is still
        // listed adds no places.
        for (int index = 0; !bar->isDeleted() && index < bar->getPointCount(); ++index)
            places.push_back(bar->getPoint(index));
    }
    return places;
}

std::vector<int> CanvasDriver::selectedBarIDs() const
{
    // The set sorts the ids and keeps each one once.
    std::set<int> ids;
    for (const ZuSBEBarEO* bar : viewModel().getSelectedEO())
        ids.insert(bar->getSBEID());
    return {ids.begin(), ids.end()};
}

// An object name goes before any caption, and an action before a button, so a tool button that
// shows an action does not hide the action itself.
QObject& CanvasDriver::control(const QString& name) const
{
    QObject* found = find<QObject>(name);
    // A radio has no parent while no tool bar shows it.
    for (const QWidgetAction* holder : form().findChildren<QWidgetAction*>()) {
        if (!found && holder->defaultWidget() && holder->defaultWidget()->objectName() == name)
            found = holder->defaultWidget();
    }
    if (!found)
        found = findByCaption<QAction>(form(), name);
    if (!found)
        found = findByCaption<QAbstractButton>(form(), name);
    if (!found)
        qFatal("the editor has no control %s", qUtf8Printable(name));
    return *found;
}

bool CanvasDriver::isEnabled(const QString& name) const
{
    const QObject& found = control(name);
    // Read as properties because QAction and QWidget share no base class with these getters. An
    // object without them counts as disabled.
    return found.property("enabled").toBool() && found.property("visible").toBool();
}

bool CanvasDriver::isChecked(const QString& name) const
{
    return control(name).property("checked").toBool();
}

bool CanvasDriver::press(const QString& name)
{
    if (!isEnabled(name))
        return false;
    QObject* found = &control(name);
    // Neither trigger() nor click() sends mouse events through the driver, so m_mouse stays where
    // it was on the canvas.
    if (auto* action = qobject_cast<QAction*>(found))
        action->trigger();
    else if (auto* button = qobject_cast<QAbstractButton*>(found))
        button->click();
    else
        qFatal("%s cannot be pressed", qUtf8Printable(name));
    settle();
    return true;
}

void CanvasDriver::sendKey(int key, Modifiers modifiers, const QString& text)
{
    // Asked anew for each event, since a press can move the focus: after Tab the release goes to
    // the widget that has it now.
    const auto receiver = [this] {
        return QApplication::focusWidget() ? QApplication::focusWidget() : &form();
    };
    // True means that a shortcut has consumed the key, and then no key press may follow.
    if (!qt_sendShortcutOverrideEvent(receiver(), 0, key, modifiers, text)) {
        QKeyEvent press(QEvent::KeyPress, key, modifiers, text);
        sendAsFromUser(receiver(), press);
    }
    QKeyEvent release(QEvent::KeyRelease, key, modifiers, text);
    sendAsFromUser(receiver(), release);
}

void CanvasDriver::key(int key, Modifiers modifiers)
{
    sendKey(key, modifiers, textOfKey(key));
    settle();
}

void CanvasDriver::type(const QString& text)
{
    for (const QChar letter : text)
        sendKey(letter.toUpper().unicode(), Qt::NoModifier, letter);
    settle();
}

QLineEdit* CanvasDriver::focusedEdit() const
{
    // An editable combo holds the focus on behalf of its line edit. One that is not editable has
    // no line edit and gives null.
    if (auto* combo = qobject_cast<QComboBox*>(QApplication::focusWidget()))
        return combo->lineEdit();
    return qobject_cast<QLineEdit*>(QApplication::focusWidget());
}

void CanvasDriver::typeInto(QWidget* editor, const QString& text, int lastKey)
{
    if (!editor || !editor->isVisible() || !editor->isEnabled())
        return;
    editor->setFocus(Qt::MouseFocusReason);
    if (!focusedEdit())
        qFatal("%s takes no text", qUtf8Printable(editor->objectName()));
    focusedEdit()->selectAll();
    // Typing nothing would leave the selected old text in place, so it is deleted by key.
    if (text.isEmpty())
        key(Qt::Key_Backspace);
    type(text);
    if (lastKey != 0)
        key(lastKey);
}

void CanvasDriver::typeBarInfo(const QString& text)
{
    QWidget* pointBars = find("m_comBoxPointSelectBarKind");
    typeInto(pointBars->isVisible() ? pointBars : find("m_comBoxLineSelectBarKind"), text);
}

QPoint CanvasDriver::pixelAt(const Point& point) const
{
    const hxr::CVec2<int> pixel = canvas().coordTrans()->WCTODC(point);
    return {pixel.x, pixel.y};
}

CanvasDriver::Point CanvasDriver::reached(const Point& point) const
{
    const KCoordTrans* trans = canvas().coordTrans();
    return trans->DCTOWC(trans->WCTODC(point));
}

void CanvasDriver::sendMouse(QEvent::Type type, Qt::MouseButton button, Modifiers modifiers)
{
    // Qt reports the buttons as they are after the event: a press includes its own button, a
    // release no longer does. Moves leave them alone, so those between press and release look like
    // a drag.
    if (type != QEvent::MouseMove)
        m_buttons.setFlag(button, type != QEvent::MouseButtonRelease);
    QMouseEvent event(type, m_mouse, canvas().mapTo(&form(), m_mouse), canvas().mapToGlobal(m_mouse), button,
                      m_buttons, modifiers);
    sendAsFromUser(&canvas(), event);
    settle();
}

void CanvasDriver::moveTo(const QPoint& pixel, Modifiers modifiers)
{
    // No event if the pointer is already on that pixel, so a release at the place of the press
    // brings no move in between. move() sends one in any case.
    if (std::exchange(m_mouse, pixel) != pixel)
        sendMouse(QEvent::MouseMove, Qt::NoButton, modifiers);
}

void CanvasDriver::move(const Point& point, Modifiers modifiers)
{
    m_mouse = pixelAt(point);
    sendMouse(QEvent::MouseMove, Qt::NoButton, modifiers);
}

void CanvasDriver::mouseDown(const Point& point, Qt::MouseButton button, Modifiers modifiers)
{
    move(point, modifiers);
    sendMouse(QEvent::MouseButtonPress, button, modifiers);
}

void CanvasDriver::mouseUp(const Point& point, Qt::MouseButton button, Modifiers modifiers)
{
    moveTo(pixelAt(point), modifiers);
    sendMouse(QEvent::MouseButtonRelease, button, modifiers);
}

void CanvasDriver::click(const Point& point, Modifiers modifiers)
{
    mouseDown(point, Qt::LeftButton, modifiers);
    sendMouse(QEvent::MouseButtonRelease, Qt::LeftButton, modifiers);
}

void CanvasDriver::leftClick()
{
    sendMouse(QEvent::MouseButtonPress, Qt::LeftButton, Qt::NoModifier);
    sendMouse(QEvent::MouseButtonRelease, Qt::LeftButton, Qt::NoModifier);
}

void CanvasDriver::doubleClick(const Point& point, Qt::MouseButton button)
{
    mouseDown(point, button);
    // Together with the press before, this is Qt's sequence for a double click, in which the
    // second press is replaced by the double-click event.
    for (const auto type :
         {QEvent::MouseButtonRelease, QEvent::MouseButtonDblClick, QEvent::MouseButtonRelease})
        sendMouse(type, button, Qt::NoModifier);
}

void CanvasDriver::drag(const Point& from, const Point& to, Qt::MouseButton button)
{
    const QPoint end = pixelAt(to); // before a pan moves it
    mouseDown(from, button);
    // Stops halfway, so that a longer drag has a move under way before the one that reaches the
    // end: from pixel (100, 100) to (300, 200) it passes (200, 150).
    moveTo((m_mouse + end) / 2, Qt::NoModifier);
    moveTo(end, Qt::NoModifier);
    sendMouse(QEvent::MouseButtonRelease, button, Qt::NoModifier);
}

void CanvasDriver::wheel(const Point& point, int notches)
{
    moveTo(pixelAt(point), Qt::NoModifier);
    // One event for each notch, as from a real wheel: -3 sends three events of -120, and 0 only
    // moves the mouse.
    for (int turned = 0; turned < std::abs(notches); ++turned) {
        QWheelEvent event(m_mouse, canvas().mapToGlobal(m_mouse), {},
                          {0, notches > 0 ? kWheelNotch : -kWheelNotch}, m_buttons, Qt::NoModifier,
                          Qt::NoScrollPhase, false);
        QApplication::sendEvent(&canvas(), &event);
    }
    settle();
}

// A menu run with exec() blocks inside the press, so the choice is made by a zero timer that fires
// in the menu's own event loop. It also fires while sendMouse() settles, which covers a menu that
// does not block.
QStringList CanvasDriver::rightClick(const QString& entry)
{
    QStringList captions;
    QTimer whileMenuWaits;
    QObject::connect(&whileMenuWaits, &QTimer::timeout, [&] {
        if (auto* menu = qobject_cast<QMenu*>(QApplication::activePopupWidget()))
            chooseEntry(*menu, entry, captions);
    });
    whileMenuWaits.start(0);
    sendMouse(QEvent::MouseButtonPress, Qt::RightButton, Qt::NoModifier);
    whileMenuWaits.stop();
    // No captions means that no menu took over, so the canvas still has to get its release.
    if (captions.isEmpty())
        sendMouse(QEvent::MouseButtonRelease, Qt::RightButton, Qt::NoModifier);
    m_buttons.setFlag(Qt::RightButton, false); // else the menu has got the release
    form().activateWindow();
    settle();
    return captions;
}

void CanvasDriver::answerNext(int button)
{
    answerNext([button](const tqv::ShownDialog&) { return button; });
}

int CanvasDriver::answer(const tqv::ShownDialog& dialog)
{
    m_messages.append(dialog.text);
    Answer next = m_standingAnswer;
    if (!m_answers.empty()) {
        // Taken off the queue before it is called, so that an answer which opens a further dialog
        // leaves the next one in the queue for that.
        next = std::move(m_answers.front());
        m_answers.pop_front();
    }
    return next ? next(dialog) : kClosed;
}

QStringList CanvasDriver::takeMessages()
{
    return std::exchange(m_messages, {});
}

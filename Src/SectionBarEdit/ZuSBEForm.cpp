// The form as a window: its life, showing and hiding, and its events.

#include "SectionBarEdit/ZuSBEForm.h"

#include "DomainModel/ZuSBECommon/ElementType.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/ZuSBEConfirmDlg.h"
#include "Rebar/QorlUiUtils.h"
#include "SectionBarEdit/ZuSBEFram.h"
#include "SectionBarEdit/ZuSBEViewer.h"
#include "StaticTexts/FormEventType.h"
#include "StaticTexts/WindowTexts.h"
#include "Widgets/TQVBeginnerGuideDataManager.h"
#include "Widgets/TQVStyle.h"

#include <QCoreApplication>
#include <QKeyEvent>
#include <QScopedValueRollback>
#include <QTabBar>
#include <QTimer>

namespace {

constexpr int kSmallestSide = 300;
// Tab positions count from 0, so the frame's own tab, the first one added, is never the blocked
// one.
constexpr int kBlockedTab = 1;

// The first place, measured from the corner of the host's canvas
constexpr int kPlaceMargin = 6;
constexpr double kPlaceHeightShare = 0.4;

// The close button, which the beginner guide points at
constexpr int kCloseButtonSide = 23;
// Runs from the form's right edge to the button's left edge: in a form 700 wide the button spans x
// 674 to 697, leaving 3 pixels beside it.
constexpr int kCloseButtonFromRight = 26;
constexpr int kCloseButtonTop = 2;
const QString kGuideStep = QStringLiteral("2");
const QString kGuideSubStep = QStringLiteral("2.22");

} // namespace

ZuSBEForm* ZuSBEForm::s_pInstance = nullptr;

ZuSBEForm* ZuSBEForm::createInstance(QWidget* parent)
{
    // Once an instance exists it is returned as it is, and the parent passed in is ignored.
    if (!s_pInstance && !missing(parent, "parent cannot be null"))
        s_pInstance = new ZuSBEForm(parent);
    return s_pInstance;
}

void ZuSBEForm::releaseInstance()
{
    // The destructor clears s_pInstance, so a second call deletes null, which does nothing, and
    // createInstance can build a new form afterwards.
    delete s_pInstance;
}

ZuSBEForm::ZuSBEForm(QWidget* parent) : VestraMainWindow(parent)
{
    // Qt::Window keeps the form a top-level window although it has a parent; without it, the form
    // would be embedded in that parent.
    setWindowFlags(Qt::Window | Qt::FramelessWindowHint | Qt::WindowSystemMenuHint |
                   Qt::WindowCloseButtonHint);
    setWindowModality(Qt::WindowModal);
    setWindowTitle(kFormTitle);

    m_pTabWidget = new VestraTabWidget(this);
    m_pBarWidget = new ZuSBEFram(this);
    m_pBarWidget->setWindowModality(Qt::WindowModal);
    m_pTabWidget->addTab(m_pBarWidget, kFormTab);
    m_pTabWidget->tabBar()->hide();
    setMinimumSize(kSmallestSide, kSmallestSide);
    setCentralWidget(m_pTabWidget);
    TQVBarSettingStyle::Get()->SetStyle(this);

    // The form filters its own events too, because eventFilter has to see its FocusOut and Leave
    // before the normal handlers do.
    installEventFilter(this);
    m_pTabWidget->tabBar()->installEventFilter(this);
}

ZuSBEForm::~ZuSBEForm()
{
    m_pBarWidget->setForbiddenEdit(true); // else losing the focus would apply a half-typed text
    // The parent may also delete the form, without releaseInstance, and the pointer must not
    // dangle then. The constructor is public, so the test keeps another instance from clearing the
    // shared pointer.
    if (s_pInstance == this)
        s_pInstance = nullptr;
}

ZuSBEViewer* ZuSBEForm::viewer() const
{
    return m_pBarWidget->getBarViewer();
}

QWidget* ZuSBEForm::barWidget() const
{
    return m_pBarWidget;
}

QWidget* ZuSBEForm::tabWidget() const
{
    return m_pTabWidget;
}

void ZuSBEForm::visibilityChanged(bool visible)
{
    if (visible)
        showSBEForm();
    else
        hideSBEForm();
}

void ZuSBEForm::showSBEForm()
{
    if (m_bElementDefineEnable)
        emit signalElementShow(false);
    else
        emit signalToolBarVisible(true);
    show();
}

void ZuSBEForm::hideSBEForm()
{
    if (m_bIgnoreRemoveNotify)
        return;
    if (m_bElementDefineEnable)
        emit signalElementHide();
    else
        emit signalToolBarVisible(false);
}

void ZuSBEForm::elementDefineEnable(bool enabled)
{
    m_bElementDefineEnable = enabled;
    // Switching the mode off does not bring the tool bar back; the next showSBEForm does that.
    if (enabled)
        emit signalToolBarVisible(false);
}

bool ZuSBEForm::needSBEToolVisible() const
{
    return !isRFElement(m_pShowingObject);
}

void ZuSBEForm::show()
{
    // QWidget::show is not virtual, so a call through a QWidget pointer would bypass this method
    // and the first placement.
    VestraMainWindow::show();
    const QWidget* hostCanvas = zu::QorlUiUtils::GetQorlGraphicsCanvas();
    // The order of the tests matters: without a canvas the flag is not consumed, and the next show
    // tries the placement again.
    if (!missing(hostCanvas, "pParentWidget为空") && std::exchange(m_bFirstShow, false))
        placeBeside(*hostCanvas);
}

void ZuSBEForm::placeBeside(const QWidget& hostCanvas)
{
    // For a canvas 1000 pixels high this gives 400, so the form's top left corner lands 6 pixels
    // right of and 394 below the canvas corner.
    const int down = int(kPlaceHeightShare * hostCanvas.height());
    move(hostCanvas.mapToGlobal(QPoint(kPlaceMargin, down - kPlaceMargin)));
    // The form has already been shown, and resizeEvent may have stored another size in these
    // members by now, so they are set again before resizeForm reads them.
    m_nWidth = kFirstWidth;
    m_nHeight = kFirstHeight;
    resizeForm();
}

void ZuSBEForm::showEvent(QShowEvent* event)
{
    VestraMainWindow::showEvent(event);
    // The zero timer waits until control is back in the event loop, so slotAfterShow measures the
    // form after this show has been handled. With the form as context, the call is dropped if the
    // form is destroyed first.
    QTimer::singleShot(0, this, &ZuSBEForm::slotAfterShow);
}

void ZuSBEForm::slotAfterShow()
{
    const QRect closeButton(width() - kCloseButtonFromRight, kCloseButtonTop, kCloseButtonSide,
                            kCloseButtonSide);
    auto* guide = TQVBeginnerGuideDataManager::getInstance();
    guide->setGuideStepReponseRect(this, kGuideStep, kGuideSubStep, closeButton);
    guide->showGuideStep(this, kGuideStep, kGuideSubStep);
}

void ZuSBEForm::resizeEvent(QResizeEvent* event)
{
    if (missing(event, "pEvent为空"))
        return;
    // Kept so that resizeForm can bring back the last size.
    m_nWidth = event->size().width();
    m_nHeight = event->size().height();
    VestraMainWindow::resizeEvent(event);
    doZoomAll();
}

void ZuSBEForm::doZoomAll()
{
    // Resize events can also arrive while the form is hidden; those only record the size.
    if (isVisible())
        m_pBarWidget->execute(CmdZoomAll, 0);
}

void ZuSBEForm::closeEvent(QCloseEvent* event)
{
    // Typed text is settled while the running command still exists; the cancelling below would
    // otherwise come first.
    m_pBarWidget->settleTypedText();
    cancelCommand();
    emit signalSBEActionChecked(false);
    VestraMainWindow::closeEvent(event);
}

void ZuSBEForm::keyPressEvent(QKeyEvent* event)
{
    // Escape cancels the command but is still passed on to the base class, like every other key.
    if (event->key() == Qt::Key_Escape)
        viewer()->cancelExecute();
    VestraMainWindow::keyPressEvent(event);
}

void ZuSBEForm::locateZuSBEEditLabel(const ZuSBEEditLabelType& type)
{
    if (!m_pShowingObject)
        return;
    if (m_bElementDefineEnable) {
        emit signalElementShow(false);
    } else {
        emit signalSBEActionChecked(true);
        emit signalToolBarVisible(true);
    }
    // The event queue takes ownership of the event, so it must come from the heap and not be
    // deleted here. The label reaches the viewer in customEvent, after the directly connected
    // receivers of the signals above have run.
    QCoreApplication::postEvent(this, new ZuSBEEvent(QEvent::Type(g_nSBEEventType), type));
}

void ZuSBEForm::customEvent(QEvent* event)
{
    // The type test also guards the cast below, which is valid only for a ZuSBEEvent.
    if (missing(event, "pEvent为空") || event->type() != g_nSBEEventType)
        return;
    viewer()->setLocateEditLabelType(static_cast<ZuSBEEvent*>(event)->getEditLabelType());
    activateWindow();
    raise();
}

bool ZuSBEForm::eventFilter(QObject* target, QEvent* event)
{
    if (missing(target, "pObject为空") || missing(event, "pEvent为空"))
        return false;
    // Unless the outline has been cleared, no event is held back here.
    if (!m_bBlockOther)
        return VestraMainWindow::eventFilter(target, event);

    if (isLeftByUser(target, *event)) {
        if (!m_bBlockBoxShown) { // the box itself takes focus and mouse away once more
            const QScopedValueRollback shown(m_bBlockBoxShown, true);
            tellOutlineInvalid();
            setFocus(Qt::OtherFocusReason);
        }
        // Returning true keeps the event from the form's own handlers. This also happens while the
        // message box is open; only the second message is left out.
        event->accept();
        return true;
    }
    if (event->type() == QEvent::MouseButtonPress && target == m_pTabWidget->tabBar() &&
        m_pTabWidget->tabBar()->tabAt(static_cast<QMouseEvent*>(event)->pos()) == kBlockedTab) {
        event->accept();
        // Always true here, since m_bBlockOther was tested above, so the press never reaches the
        // tab bar and the tab does not change.
        return tabBarClicked();
    }
    return VestraMainWindow::eventFilter(target, event);
}

bool ZuSBEForm::isLeftByUser(const QObject* target, const QEvent& event) const
{
    if (target != this || (event.type() != QEvent::FocusOut && event.type() != QEvent::Leave))
        return false;
    // Losing the focus while the cursor is still over the form, for instance to a child widget,
    // does not count as leaving. QRect includes both corner points, so a form 700 wide accepts x
    // from 0 to 700.
    return !QRect(QPoint(0, 0), QPoint(width(), height())).contains(mapFromGlobal(QCursor::pos()));
}

bool ZuSBEForm::tabBarClicked()
{
    if (!m_bBlockOther)
        return false;
    tellOutlineInvalid();
    return true;
}

void ZuSBEForm::tellOutlineInvalid()
{
    // The object needs a name to live until the function ends; an unnamed temporary would be gone
    // before the message is shown.
    const ZuSBEMsgBoxActivator boxesOn;
    tellRefusal(kOutlineInvalid);
}

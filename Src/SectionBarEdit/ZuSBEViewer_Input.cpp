// Mouse and keys on their way to the commands.

#include "SectionBarEdit/ZuSBEViewer.h"

#include "Common/VSRNumber.h"
#include "DomainModel/ViewObjects/ZuSBEViewModel.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "SectionBarEdit/Commands/CommandTable.h"
#include "SectionBarEdit/Commands/ZuSBERootCmdStatetate.h"
#include "SectionBarEdit/ZuSBEDynamicInput.h"
#include "SectionBarEdit/ZuSBEFram.h"
#include "StaticTexts/WindowTexts.h"

#include <QMouseEvent>

namespace {

bool isPointOrLineBar(const ZuSBESelectableObj* object)
{
    return object &&
           (object->selectableType() == SelectablePointBar || object->selectableType() == SelectableLineBar);
}

} // namespace

hxr::CVec2<double> ZuSBEViewer::worldAt(const QPoint& pixel) const
{
    return m_coordTrans.DCTOWC(hxr::CVec2<int>(pixel.x(), pixel.y()));
}

void ZuSBEViewer::mousePressEvent(QMouseEvent* event)
{
    if (missing(event, "event为空") || missing(m_pParent, "m_pParent为空"))
        return;
    const auto removals = getViewModel()->removals();
    if (!m_pParent->finishEditeStateBarInfoFrame(event))
        return; // the press has told of a refused text, and does nothing else
    if (getViewModel()->removals() != removals)
        repaint(); // the new view objects can be hit once they are drawn

    if (event->button() == Qt::MiddleButton) {
        m_ptPanAnchor = event->pos();
        endLabelEdit();
    } else if (isForbiddenEdit()) {
        QWidget::mousePressEvent(event);
        return;
    } else if (event->button() != Qt::RightButton) {
        pressOnSection(*event);
    } else if (isRunning(EditsLabel)) {
        leaveEditor();
    } else if (runningCommand() || m_pRootCmdState->step() != 0) {
        execute(CmdFinish, 0);
    } else {
        emit doPopupMenu(event->globalPos());
        return;
    }
    QWidget::mousePressEvent(event);
    updateWithPreviews();
}

void ZuSBEViewer::pressOnSection(const QMouseEvent& event)
{
    const bool stepsBack = event.button() == Qt::LeftButton && isRunning(StepsBack);
    if (event.modifiers() == Qt::ControlModifier && !stepsBack)
        return;

    m_bDynDraw = false; // Enter in a value box sets it, also where no point comes of it
    m_pRootCmdState->mouseDown(event.button(), event.modifiers(), worldAt(event.pos()));
    if (isRunning(DrawsBars)) {
        setFocus(Qt::OtherFocusReason);    // for F4 and Esc
        m_pDynamicInput->setActiveFrame(); // where the boxes are shown, digits may follow without a move
    }
    if (!runningCommand() && isPointOrLineBar(m_pRootCmdState->getSelectableObj()))
        emit doCommandChanged(CmdRoot);
}

void ZuSBEViewer::mouseMoveEvent(QMouseEvent* event)
{
    if (missing(event, "event为空"))
        return;
    if (m_pDynamicInput)
        m_pDynamicInput->setEdited(false);
    if (event->buttons() & Qt::MiddleButton)
        panTo(event->pos());
    else if (!isForbiddenEdit())
        moveOverSection(*event);
    QWidget::mouseMoveEvent(event);
}

void ZuSBEViewer::moveOverSection(const QMouseEvent& event)
{
    m_ptMouseWorld = worldAt(event.pos());
    if (m_pRootCmdState)
        m_pRootCmdState->mouseMove(event.buttons(), event.modifiers(), m_ptMouseWorld);
    emit doShowMousePos(
        kMousePosition.arg(iround(m_ptMouseWorld.x)).arg(iround(m_ptMouseWorld.y)).toStdWString());
    updateWithPreviews();
}

void ZuSBEViewer::mouseReleaseEvent(QMouseEvent* event)
{
    if (missing(event, "event为空"))
        return;
    // Most commands do all at the press: one that acts here asks for the paint itself.
    if (!isForbiddenEdit() && m_pRootCmdState)
        m_pRootCmdState->mouseUp(event->button(), event->modifiers(), worldAt(event->pos()));
    QWidget::mouseReleaseEvent(event);
}

void ZuSBEViewer::keyPressEvent(QKeyEvent* event)
{
    if (missing(event, "event为空"))
        return;
    if (!isForbiddenEdit() && event->key() == Qt::Key_Escape)
        cancelExecute();
    if (!isForbiddenEdit() && event->key() == Qt::Key_F4)
        switchAlignSide();
    QWidget::keyPressEvent(event);
}

// A key that is handed to the command still reaches the editor.
bool ZuSBEViewer::eventFilter(QObject* target, QEvent* event)
{
    if (missing(target, "obj为空") || missing(event, "eve为空"))
        return false;
    if (isForbiddenEdit())
        return QWidget::eventFilter(target, event);
    if (missing(m_pParent, "pSBEFram为空!") || !runningCommand())
        return false;

    if (target == m_pParent->getEditHook() && event->type() == QEvent::MouseButtonPress)
        return true; // it would go on to the canvas below
    if (event->type() == QEvent::KeyPress && isRunning(TakesEditorKeys)) {
        const auto* key = static_cast<const QKeyEvent*>(event);
        if (key->key() == Qt::Key_Tab || key->key() == Qt::Key_Backtab)
            return true; // the next field of the window is the bars' description
        m_pRootCmdState->keyDown(key->key(), key->modifiers());
        if (target == m_pParent->getEditHook() && key->key() == Qt::Key_Escape)
            return true; // it only closes the editor; the canvas below would end the command
    }
    return QWidget::eventFilter(target, event);
}

void ZuSBEViewer::onKeyDown(int key, bool& used)
{
    used = isRunning(TakesValueKeys);
    if (runningCommand())
        m_bDynDraw = true;
    if (used)
        m_pRootCmdState->keyDown(key, Qt::NoModifier);
}

void ZuSBEViewer::setDynInputPoint(hxr::CVec2<double>& point)
{
    if (isForbiddenEdit() || !m_pRootCmdState)
        return;
    m_bDynDraw = true;
    m_pRootCmdState->mouseDown(Qt::LeftButton, Qt::NoModifier, point);
    updateWithPreviews();
}

void ZuSBEViewer::adoptDynamicInput()
{
    if (m_pDynamicInput->getEditParent() != this)
        m_pDynamicInput->setEditParent(this);
    if (runningCommand() && m_pParent->getDynamicFlag())
        m_pDynamicInput->setActiveFrame();
}

void ZuSBEViewer::setCursor(const int& cursor)
{
    QWidget::setCursor(cursor == CursorArrow ? QCursor(Qt::ArrowCursor) : m_cursorManager.cursor(cursor));
}

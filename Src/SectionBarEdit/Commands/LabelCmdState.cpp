#include "SectionBarEdit/Commands/LabelCmdState.h"

#include "DomainModel/ViewObjects/ZuSBEBaseVO.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "SectionBarEdit/ZuSBEFram.h"
#include "SectionBarEdit/ZuSBEViewer.h"

#include <QApplication>
#include <QKeyEvent>

QLineEdit* LabelCmdState::editor() const
{
    return frame()->getEditLabel();
}

void LabelCmdState::closeEditor() const
{
    if (m_pOwner)
        m_pOwner->setEditAreaPosition({}, {}, false);
}

void LabelCmdState::doFinish(bool& ok)
{
    ok = true;
    closeEditor();
}

void LabelCmdState::doMouseDown(Qt::MouseButton button, Qt::KeyboardModifiers modifiers, const Point& point)
{
    if (missing(frame(), "pSBEFram为空!"))
        return;
    const ZuSBESelectableObj* hit = hitTest(
        {VOBarEditLabel, VOSizeLabel, VOBarGroupLabel, VOLineEndBarLabel},
        {SelectableEditLabel, SelectablePolyLabel, SelectableReadOnlyLabel, SelectableLineEndBarLabel},
        point);
    if (hit && hit == label())
        return editor()->setFocus(); // the click has taken it

    ZuSBEViewer& canvas = *m_pOwner; // outlives this state
    if (!leaveEditor() || !hit)
        return;
    canvas.repaint(); // new labels can be hit once they are drawn
    canvas.getRootCmdState()->mouseDown(button, modifiers, point);
}

bool LabelCmdState::leaveEditor()
{
    if (!label() || editor()->text().trimmed().isEmpty()) { // only Enter clears the bars of a label
        m_pOwner->execute(CmdFinish, 0);
        return true;
    }
    m_bFinishAfterApply = true;
    const auto alive = lifetime();
    QKeyEvent enter(QEvent::KeyPress, Qt::Key_Enter, Qt::NoModifier);
    QApplication::sendEvent(editor(), &enter);
    if (alive.expired())
        return true;
    editor()->setFocus(Qt::OtherFocusReason);
    return false;
}

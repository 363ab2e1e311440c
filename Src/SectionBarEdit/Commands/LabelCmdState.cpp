#include "SectionBarEdit/Commands/LabelCmdState.h"

#include "DomainModel/ViewObjects/ZuSBEBaseVO.h"
#include "SectionBarEdit/ZuSBEFram.h"
#include "SectionBarEdit/ZuSBEViewer.h"

#include <QApplication>
#include <QKeyEvent>

QLineEdit* LabelCmdState::editor() const
{
    return frame().getEditLabel();
}

void LabelCmdState::closeEditor() const
{
    m_pOwner->setEditAreaPosition({}, {}, false);
}

void LabelCmdState::doFinish(bool& ok)
{
    ok = true;
    beforeCreateModel(); // closes the editor, and a text that is still being applied finds no label any more
}

void LabelCmdState::doMouseDown(Qt::MouseButton button, Qt::KeyboardModifiers modifiers, const Point& point)
{
    const ZuSBESelectableObj* hit = hitTest(
        {VOBarEditLabel, VOSizeLabel, VOBarGroupLabel, VOLineEndBarLabel},
        {SelectableEditLabel, SelectablePolyLabel, SelectableReadOnlyLabel, SelectableLineEndBarLabel},
        point);
    if (hit && hit == label())
        return editor()->setFocus(); // the click has taken it

    if (!leaveEditor() || !hit)
        return;
    m_pOwner->repaint(); // new labels can be hit once they are drawn
    m_pOwner->getRootCmdState()->mouseDown(button, modifiers, point);
}

bool LabelCmdState::leaveEditor()
{
    if (!label() || editor()->text().trimmed().isEmpty()) { // only Enter clears the bars of a label
        m_pOwner->execute(CmdFinish, 0);
        return true;
    }
    m_bFinishAfterApply = true;
    QKeyEvent enter(QEvent::KeyPress, Qt::Key_Enter, Qt::NoModifier);
    QApplication::sendEvent(editor(), &enter);
    if (hasEnded())
        return true;
    editor()->setFocus(Qt::OtherFocusReason);
    return false;
}

/*
 * Lets an outline command work only where the member test passed in by the derived class holds: a
 * mouse move cancels it elsewhere, and a pick there does nothing. A pick runs its own hit test and
 * hands the object to the polygon manager through the method that the derived class names.
 */
#include "SectionBarEdit/Commands/OutlineCmdState.h"

#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "SectionBarEdit/ZuSBEViewer.h"

OutlineCmdState::OutlineCmdState(ZuSBEViewer* owner, int param, const ZuSBECmdInfo& info, MemberTest isFor)
    : ZuSBEMultiSelectCmdState(owner, param, info), m_isFor(isFor)
{
}

bool OutlineCmdState::isForThisMember() const
{
    return m_isFor(section().getElementType());
}

void OutlineCmdState::doCancel(bool& ok)
{
    ok = true;
    m_nStep = 0;
    clearSelection();
}

void OutlineCmdState::doMouseMove(Qt::MouseButtons buttons, Qt::KeyboardModifiers modifiers,
                                  const Point& point)
{
    if (isForThisMember())
        ZuSBEMultiSelectCmdState::doMouseMove(buttons, modifiers, point);
    else
        m_pOwner->execute(CmdCancel, 0);
}

void OutlineCmdState::pickSide(const Point& point, SidePick handOver)
{
    if (!isForThisMember())
        return;
    m_pSelectableObj = hitTest(point);
    // A click that hits nothing leaves the earlier picks as they are.
    if (m_pSelectableObj)
        (polygonManager().*handOver)(m_pSelectableObj);
    repaint();
}

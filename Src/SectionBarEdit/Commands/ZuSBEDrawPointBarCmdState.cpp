#include "SectionBarEdit/Commands/ZuSBEDrawPointBarCmdState.h"

#include "DomainModel/EntityObjects/ZuSBEBarInfoEO.h"
#include "DomainModel/Services/ZuSBEViewerService.h"
#include "SectionBarEdit/Commands/CommandSteps.h"

void ZuSBEDrawPointBarCmdState::doMouseDown(Qt::MouseButton button, Qt::KeyboardModifiers modifiers,
                                            const Point& point)
{
    if (!takePress(button, modifiers, point, FreeSpace::TakesClicksToo) || !m_pSelectableObj ||
        !description())
        return;
    const QString formula = getSelectFormula(m_pSelectableObj, point);
    if (checkOverlapBar(getSelectPoint(m_pSelectableObj, point), description()->getDiameter(0), nullptr))
        return;

    ZuSBEViewerService::createPointBar(section(), m_pOwner->createBarContext(formula, {formula}, {}));
    recalculateWithPileStates(*m_pOwner);
}

void ZuSBEDrawPointBarCmdState::doMouseMove(Qt::MouseButtons buttons, Qt::KeyboardModifiers modifiers,
                                            const Point& point)
{
    ZuSBEDrawPointBarBaseCmdState::doMouseMove(buttons, modifiers, point);
    // As a click does it: first clear of the line bars, then onto a point that is there.
    if (const Point aligned = fixPointByAlignBars(point); aligned != point) {
        m_pSelectableObj = hitTest(aligned);
        updateCursor();
    }
    showFirstBar(hoveredPlace(point), point);
}

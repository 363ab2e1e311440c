/*
 * Turns pairs of presses into straight rows of point bars, with m_nStep telling whether
 * m_startFormula holds a start. A press goes through takePress, then sets the start, drops it if
 * Ctrl alone is held, or ends the row. Mouse moves reach showPreview through the base, which draws
 * a single bar or the whole row.
 */
#include "SectionBarEdit/Commands/ZuSBEDrawMultiPointBarCmdState.h"

#include "DomainModel/BusinessRules/FormulaRule/ComposedFormulas.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "UI/ZuSBEHitServer.h"

void ZuSBEDrawMultiPointBarCmdState::doMouseDown(Qt::MouseButton button, Qt::KeyboardModifiers modifiers,
                                                 const Point& point)
{
    const auto place = takePress(button, modifiers, point);
    if (!place)
        return;
    if (m_nStep == 0)
        takeStart(*place);
    else if (modifiers == Qt::ControlModifier)
        dropStart();
    else
        takeEnd(*place);
}

void ZuSBEDrawMultiPointBarCmdState::takeStart(const Place& start)
{
    // A refused start leaves the step at 0, so the next press tries again.
    if (start.formula.isEmpty() || isEndTaken(BarAtStart, start.point))
        return;
    m_startFormula = start.formula;
    m_nStep = 1;
    showPreview(m_pOwner->CusMousePos());
}

void ZuSBEDrawMultiPointBarCmdState::takeEnd(const Place& end)
{
    if (end.formula.isEmpty() || isEndTaken(BarAtEnd, end.point))
        return;
    // After false nothing more is touched, because a message may have ended this state.
    if (createPointBars(getStraightLineFormula(m_startFormula, end.formula)))
        dropStart();
}

ZuSBESelectableObj* ZuSBEDrawMultiPointBarCmdState::pickFoot(const Point& mouse)
{
    // A perpendicular needs the start point to fall from, so there is none at step 0.
    if (m_nStep == 0 || !m_pOwner->vertPtHit())
        return nullptr;
    return m_pOwner->getHitServer()->hitTestVertPoint(VOGuideLine, m_startFormula, mouse, {},
                                                      kLengthTolerance);
}

void ZuSBEDrawMultiPointBarCmdState::showPreview(const Point& mouse)
{
    const Place place = findPlace(mouse);
    if (m_nStep == 0)
        return showFirstBar(place.point);
    showRow(getStraightLineFormula(m_startFormula, place.shownFormula()));
    updateExtendLineAndInterPoints(m_startFormula, place.point, {});
    m_preview->setPoints(getPointByFormula(m_startFormula), place.point);
}

void ZuSBEDrawMultiPointBarCmdState::doFinish(bool& ok)
{
    // Read before dropStart sets the step to 0. At step 1 the first finish gives false and only
    // drops the start; the next one gives true.
    ok = m_nStep == 0;
    dropStart();
}

void ZuSBEDrawMultiPointBarCmdState::doCancel(bool& ok)
{
    ok = true;
    dropStart();
}

void ZuSBEDrawMultiPointBarCmdState::dropStart()
{
    m_nStep = 0;
    m_preview->clear();
    m_preview->clearPoints();
    repaint();
}

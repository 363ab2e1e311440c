/*
 * Collects three point formulas, one for each step, and builds the path of the row from them. From
 * the second step on, the preview rewrites the entry of the current step; a press fixes it and
 * moves on, and the third point creates the bars. A press with Ctrl, or a finish, goes back one
 * step, after which that entry follows the mouse again.
 */
#include "SectionBarEdit/Commands/ZuSBEDrawArcPointBarCmdState.h"

#include "DomainModel/BusinessRules/FormulaRule/ComposedFormulas.h"

#include <algorithm>

void ZuSBEDrawArcPointBarCmdState::doMouseDown(Qt::MouseButton button, Qt::KeyboardModifiers modifiers,
                                               const Point& point)
{
    const auto place = takePress(button, modifiers, point);
    if (!place)
        return;
    if (m_nStep > 0 && modifiers == Qt::ControlModifier)
        stepBack(point);
    else
        takePoint(*place);
}

void ZuSBEDrawArcPointBarCmdState::takePoint(const Place& place)
{
    // Only the two ends are checked for being taken: step 0 against the start, step 2 against the
    // end. The middle point is no end of the row.
    if (place.formula.isEmpty() || (m_nStep == 0 && isEndTaken(BarAtStart, place.point)) ||
        (m_nStep == kLastStep && isEndTaken(BarAtEnd, place.point)))
        return;

    m_pointFormulas[m_nStep] = place.formula;
    if (m_nStep == kLastStep)
        return createArcPointBars();
    ++m_nStep;
    // Fills the new step's entry at once, without waiting for the next mouse move.
    showPreview(m_pOwner->CusMousePos());
}

void ZuSBEDrawArcPointBarCmdState::createArcPointBars()
{
    if (m_nStep != kLastStep)
        return;
    leaveClosingPointToStart();
    if (createPointBars(pathTo(m_pointFormulas[kLastStep])))
        m_preview->clearPoints();
}

void ZuSBEDrawArcPointBarCmdState::showPreview(const Point& mouse)
{
    m_lastMousePoint = mouse;
    m_preview->clear();
    const Place place = findPlace(mouse);
    if (m_nStep == 0)
        return showFirstBar(place.point);
    showLinesTo(place);
    showBarsTo(place);
}

void ZuSBEDrawArcPointBarCmdState::updateElasticLines(const Point& point)
{
    showLinesTo(findPlace(point));
}

void ZuSBEDrawArcPointBarCmdState::doDrawArcPointBarsElastic(const Point& point)
{
    showBarsTo(findPlace(point));
}

void ZuSBEDrawArcPointBarCmdState::showLinesTo(const Place& place)
{
    // Has to come before getLinesFormula, which reads this entry.
    m_pointFormulas[m_nStep] = place.shownFormula();
    const QStringList lines = getLinesFormula();
    m_preview->setLines(getPointBarLines(lines));
    if (m_nStep == 0)
        return;
    updateExtendLineAndInterPoints(m_pointFormulas[0], place.point, lines);
    m_preview->setPoints(getPointByFormula(lastPlacedFormula()), place.point);
}

void ZuSBEDrawArcPointBarCmdState::showBarsTo(const Place& place)
{
    if (m_nStep == 0)
        return;
    leaveClosingPointToStart();
    showRow(pathTo(place.shownFormula()));
}

QStringList ZuSBEDrawArcPointBarCmdState::getLinesFormula() const
{
    return m_nStep == 0 ? QStringList() : QStringList(pathTo(m_pointFormulas[m_nStep]));
}

QString ZuSBEDrawArcPointBarCmdState::pathTo(const QString& pointFormula) const
{
    const QString& keyword = m_nStep < kLastStep ? KW_LINE : isCircle() ? KW_CIRCLE : KW_ARC;
    // mid makes a copy, so the stored list stays as it is. At step 1 the path is a line through
    // two points, at step 2 an arc or circle through all three.
    return getSegmentFormula(m_pointFormulas.mid(0, m_nStep) << pointFormula, keyword);
}

// A circle ends where it starts. The flag stays so for later rows too.
void ZuSBEDrawArcPointBarCmdState::leaveClosingPointToStart()
{
    if (isCircle() && m_nStep == kLastStep && m_pOwner->startEndFlag() == (BarAtStart | BarAtEnd))
        m_pOwner->setStartEndFlag(BarAtStart);
}

void ZuSBEDrawArcPointBarCmdState::doFinish(bool& ok)
{
    ok = m_nStep == 0;
    if (!ok)
        stepBack(m_lastMousePoint);
}

void ZuSBEDrawArcPointBarCmdState::doCancel(bool& ok)
{
    ok = true;
    m_nStep = 0;
}

void ZuSBEDrawArcPointBarCmdState::stepBack(const Point& mouse)
{
    // Both callers make sure that the step is above 0.
    --m_nStep;
    showPreview(mouse);
}

void ZuSBEDrawArcPointBarCmdState::beforeCreateModel()
{
    ZuSBEDrawPointBarBaseCmdState::beforeCreateModel();
    // Emptied, not removed: the steps index the list directly and need its three entries.
    std::ranges::fill(m_pointFormulas, QString());
}

#include "SectionBarEdit/Commands/ZuSBEDrawArcPointBarCmdState.h"

#include "DomainModel/BusinessRules/FormulaRule/ComposedFormulas.h"

#include <algorithm>

void ZuSBEDrawArcPointBarCmdState::doMouseDown(Qt::MouseButton button, Qt::KeyboardModifiers modifiers,
                                               const Point& point)
{
    // A length and an angle say nothing about the end of an arc.
    const Point pressed = m_nStep == kLastStep && m_pOwner->isDynDraw() ? m_pOwner->CusMousePos() : point;
    if (!takePress(button, modifiers, pressed))
        return;
    if (m_nStep > 0 && modifiers == Qt::ControlModifier)
        stepBack(pressed);
    else
        takePoint(modifiers, pressed);
}

void ZuSBEDrawArcPointBarCmdState::takePoint(Qt::KeyboardModifiers modifiers, const Point& point)
{
    if (m_nStep > 0 && !m_pSelectableObj && modifiers != Qt::ShiftModifier)
        m_pSelectableObj = hitTestWithIntPoint(m_pointFormulas[1], point, getLinesFormula());
    const QString formula = pressedFormula(point);
    if (formula.isEmpty() || (m_nStep == 0 && isEndTaken(BarAtStart, m_curPoint)) ||
        (m_nStep == kLastStep && isEndTaken(BarAtEnd, m_curPoint)))
        return;

    m_pointFormulas[m_nStep] = formula;
    if (m_nStep == kLastStep)
        createArcPointBars();
    else
        ++m_nStep;
}

void ZuSBEDrawArcPointBarCmdState::createArcPointBars()
{
    if (m_nStep != kLastStep)
        return;
    leaveClosingPointToStart();
    if (createPointBars(pathTo(m_pointFormulas[kLastStep])))
        m_preview->clearPoints();
}

void ZuSBEDrawArcPointBarCmdState::doMouseMove(Qt::MouseButtons buttons, Qt::KeyboardModifiers modifiers,
                                               const Point& point)
{
    ZuSBEDrawPointBarBaseCmdState::doMouseMove(buttons, modifiers, point);
    m_lastMousePoint = point;
    showPreview(point);
}

void ZuSBEDrawArcPointBarCmdState::showPreview(const Point& mouse)
{
    m_preview->clear();
    if (m_nStep == 0) {
        showFirstBar(hoveredPlace(mouse), mouse);
        return;
    }
    updateElasticLines(mouse);
    doDrawArcPointBarsElastic(mouse);
}

void ZuSBEDrawArcPointBarCmdState::updateElasticLines(const Point& point)
{
    const Point place = m_pSelectableObj ? getSelectPoint(m_pSelectableObj, point) : point;
    m_pointFormulas[m_nStep] = getWorldPointFormula(place);
    const QStringList lines = getLinesFormula();
    m_preview->setLines(getPointBarLines(lines));
    if (m_nStep > 0)
        updateExtendLineAndInterPoints(m_pointFormulas[0], place, lines);
}

void ZuSBEDrawArcPointBarCmdState::doDrawArcPointBarsElastic(const Point& point)
{
    if (m_nStep == 0)
        return;
    leaveClosingPointToStart();
    showRow(pathTo(getWorldPointFormula(hoveredPlace(point))));
}

QStringList ZuSBEDrawArcPointBarCmdState::getLinesFormula() const
{
    return m_nStep == 0 ? QStringList() : QStringList(pathTo(m_pointFormulas[m_nStep]));
}

QString ZuSBEDrawArcPointBarCmdState::pathTo(const QString& pointFormula) const
{
    const QString& keyword = m_nStep < kLastStep ? KW_LINE : isCircle() ? KW_CIRCLE : KW_ARC;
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
    --m_nStep;
    showPreview(mouse);
}

void ZuSBEDrawArcPointBarCmdState::beforeCreateModel()
{
    ZuSBEDrawPointBarBaseCmdState::beforeCreateModel();
    std::ranges::fill(m_pointFormulas, QString());
}

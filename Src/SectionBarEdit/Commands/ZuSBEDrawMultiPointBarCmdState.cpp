#include "SectionBarEdit/Commands/ZuSBEDrawMultiPointBarCmdState.h"

#include "DomainModel/BusinessRules/FormulaRule/ComposedFormulas.h"

void ZuSBEDrawMultiPointBarCmdState::doMouseDown(Qt::MouseButton button, Qt::KeyboardModifiers modifiers,
                                                 const Point& point)
{
    if (!takePress(button, modifiers, point))
        return;
    if (m_nStep == 0) {
        takeStart(point);
    } else if (modifiers == Qt::ControlModifier) {
        dropStart();
    } else if (const QString end = endFormula(modifiers, point); !end.isEmpty()) {
        if (createPointBars(getStraightLineFormula(m_startFormula, end)))
            dropStart();
    }
}

void ZuSBEDrawMultiPointBarCmdState::takeStart(const Point& point)
{
    if (m_pSelectableObj && isEndTaken(BarAtStart, getSelectPoint(m_pSelectableObj, point)))
        return;
    m_startFormula = pressedFormula(point);
    if (m_startFormula.isEmpty())
        return;
    m_nStep = 1;
    m_preview->clear();
}

// Empty when the row can't end there.
QString ZuSBEDrawMultiPointBarCmdState::endFormula(Qt::KeyboardModifiers modifiers, const Point& point)
{
    if (!m_pSelectableObj && modifiers != Qt::ShiftModifier) {
        if (const QString aligned = pressedFormula(point); !aligned.isEmpty())
            return aligned;
        m_pSelectableObj = hitTestWithIntPoint(m_startFormula, point, {});
    }
    if (!m_pSelectableObj)
        return {};

    Point end = getSelectPoint(m_pSelectableObj, point);
    const QString formula =
        m_pOwner->ortho() ? getOrthoFormula(m_startFormula, end) : getSelectFormula(m_pSelectableObj, point);
    return isEndTaken(BarAtEnd, end) ? QString() : formula;
}

void ZuSBEDrawMultiPointBarCmdState::doMouseMove(Qt::MouseButtons buttons, Qt::KeyboardModifiers modifiers,
                                                 const Point& point)
{
    ZuSBEDrawPointBarBaseCmdState::doMouseMove(buttons, modifiers, point);
    if (m_nStep == 0)
        showFirstBar(hoveredPlace(point), point);
    else
        showRowTo(point);
}

void ZuSBEDrawMultiPointBarCmdState::showRowTo(const Point& mouse)
{
    if (!m_pSelectableObj && m_pOwner->vertPtHit()) {
        m_pSelectableObj = hitTestWithVertPoint(m_startFormula, mouse, {});
        updateCursor();
    }
    Point end = hoveredPlace(mouse);
    const bool isAligned = !m_pSelectableObj && end != mouse; // a click beside a line bar ignores ortho
    if (m_pOwner->ortho() && !isAligned)
        getOrthoPos(m_startFormula, end);

    showRow(getStraightLineFormula(m_startFormula, getWorldPointFormula(end)));
    updateExtendLineAndInterPoints(m_startFormula, end, {});
    m_preview->setPoints(getPointByFormula(m_startFormula), end);
}

void ZuSBEDrawMultiPointBarCmdState::doFinish(bool& ok)
{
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

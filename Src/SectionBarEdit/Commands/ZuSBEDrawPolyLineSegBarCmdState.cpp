#include "SectionBarEdit/Commands/ZuSBEDrawPolyLineSegBarCmdState.h"

#include "DomainModel/BusinessRules/FormulaRule/ComposedFormulas.h"
#include "DomainModel/BusinessRules/FormulaRule/ZuSBELineFormulaRule.h"
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"
#include "DomainModel/EntityObjects/ZuSBEPointBarEO.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "SectionBarEdit/Commands/CommandSteps.h"

namespace {

template <class List>
void resize(List& list, int count, const typename List::value_type& filler)
{
    while (list.size() > std::max(count, 0))
        list.removeLast();
    while (list.size() < count)
        list.append(filler);
}

} // namespace

ZuSBEDrawPolyLineSegBarCmdState::ZuSBEDrawPolyLineSegBarCmdState(ZuSBEViewer* owner, int param,
                                                                 const ZuSBECmdInfo& info)
    : ZuSBEDrawLineBarBaseCmdState(owner, param, info)
{
    resizePointLists(1);
    if (info.nCmd == CmdLineBarArc || info.nCmd == CmdLineBarCircle)
        setMode(info.nCmd);
}

void ZuSBEDrawPolyLineSegBarCmdState::resizePointLists(int count)
{
    resize(m_pointFormulas, count, QString());
    resize(m_alignBarIds, count, kNoBar);
    resize(m_segModes, count, ModeStraight);
    resize(m_pointKinds, count, StepFirstPoint);
}

void ZuSBEDrawPolyLineSegBarCmdState::commitPoint(int mode, int kind)
{
    m_segModes.last() = mode;
    m_pointKinds.last() = kind;
    resizePointLists(pointCount() + 1);
}

int ZuSBEDrawPolyLineSegBarCmdState::pickedBarID() const
{
    if (!m_pSelectableObj || m_pSelectableObj->selectableType() != SelectablePointBar)
        return kNoBar;
    const auto* vo = dynamic_cast<const ZuSBEBaseVO*>(m_pSelectableObj);
    if (missing(vo, "pPointBarVO为空!"))
        return kNoBar;
    const auto* bar = dynamic_cast<const ZuSBEPointBarEO*>(vo->getEntity());
    return missing(bar, "pBarEO为空!") ? kNoBar : bar->getSBEID();
}

void ZuSBEDrawPolyLineSegBarCmdState::setAlignBars()
{
    m_alignBarIds.last() = pickedBarID();
}

void ZuSBEDrawPolyLineSegBarCmdState::doMouseDown(Qt::MouseButton button, Qt::KeyboardModifiers modifiers,
                                                  const Point& point)
{
    if (missing(m_pOwner ? m_pOwner->getHitServer() : nullptr, "pHitServer为空!"))
        return;
    const Point pressed = m_nStep == StepArcEnd && m_pOwner->isDynDraw() ? m_pOwner->CusMousePos() : point;
    m_pSelectableObj = hitTest(pressed);
    const auto alive = lifetime();
    ZuSBEDrawLineBarBaseCmdState::doMouseDown(button, modifiers, pressed);
    if (alive.expired() || button != Qt::LeftButton)
        return;

    if (m_nStep == StepFirstPoint) {
        takeFirstPoint();
    } else if (modifiers == Qt::ControlModifier) {
        dealWithCtrlPlusMouseLeft();
    } else if (const QString formula = pickFurtherPoint(modifiers); !formula.isEmpty()) {
        if (m_nStep == StepNextPoint)
            takeNextPoint(formula);
        else
            takeArcEnd(formula);
    }
}

void ZuSBEDrawPolyLineSegBarCmdState::takeFirstPoint()
{
    resizePointLists(1);
    if (!m_pSelectableObj || missing(polygonManager(), "pPolygonManger为空!"))
        return;
    const QString formula = getSelectFormula(m_pSelectableObj, m_curPoint);
    m_firstSnapType = m_pSelectableObj->selectableType();
    if (!m_bSideSetByUser)
        judgeAlignSideByPoint(m_curPoint, getPointByFormula(formula), false);
    m_bAxisPointUsed = isAxisPointPicked();
    placePoint(formula, StepNextPoint);
}

// Empty when the press is on nothing.
QString ZuSBEDrawPolyLineSegBarCmdState::pickFurtherPoint(Qt::KeyboardModifiers modifiers)
{
    if (!m_pSelectableObj && modifiers != Qt::ShiftModifier && !m_pOwner->isDynDraw()) {
        const QStringList lines = getLinesFormula();
        if (m_nStep == StepNextPoint) // the foot of a perpendicular, as the preview showed it
            m_pSelectableObj = getStartPoint(m_pointFormulas, m_curPoint, lines);
        if (!m_pSelectableObj)
            m_pSelectableObj = hitTestWithIntPoint(placedFormula(), m_curPoint, lines);
    }
    m_bAxisPointUsed |= isAxisPointPicked();
    pickTypedPoint();
    return getSelectFormula(m_pSelectableObj, m_curPoint);
}

void ZuSBEDrawPolyLineSegBarCmdState::takeNextPoint(QString formula)
{
    if (formula == placedFormula())
        return;
    if (m_pOwner->ortho() && m_mode == ModeStraight)
        formula = getOrthoFormula(placedFormula(), m_curPoint);
    if (!formula.isEmpty())
        placePoint(formula, m_mode == ModeStraight ? StepNextPoint : StepArcEnd);
}

void ZuSBEDrawPolyLineSegBarCmdState::takeArcEnd(const QString& formula)
{
    if (formula == placedFormula(1) || formula == placedFormula(2))
        return;
    placePoint(formula, StepNextPoint);
    if (m_mode == ModeCircle)
        finishPath();
}

void ZuSBEDrawPolyLineSegBarCmdState::placePoint(const QString& formula, Step nextStep)
{
    m_pointFormulas.last() = formula;
    setAlignBars();
    commitPoint(m_mode, m_nStep);
    m_nStep = nextStep;
    m_pLastSnapObj = m_pSelectableObj;
    releaseDynamicInput();
}

QStringList ZuSBEDrawPolyLineSegBarCmdState::getLinesFormula()
{
    if (!section())
        return {};
    const QStringList plain = compose(std::nullopt);
    if (!hasNonNegativeIndex(m_alignBarIds))
        return plain;
    const std::optional<bool> side = sideOfPath(plain);
    return side ? compose(side) : QStringList();
}

// The outline decides until the user does.
std::optional<bool> ZuSBEDrawPolyLineSegBarCmdState::sideOfPath(const QStringList& plain) const
{
    if (m_bSideSetByUser)
        return m_bAlignSide;
    if (missing(polygonManager(), "pPolygonManger为空!") ||
        missing(polygonManager()->getPolygon(), "pSBEPolygonMgr为空!"))
        return {};
    const hxr::CRefPtr<hxr::CCoedgeList> path(polygonManager()->parseToWQNLines(plain));
    const int side = ZuSBELineFormulaRule::getAlignSegByLinesFormula(
        path.get(), polygonManager()->getPolygon(), !isColumn());
    return resolveAlignSideFlag(side, m_bAlignSide);
}

void ZuSBEDrawPolyLineSegBarCmdState::flipShownSide()
{
    if (pointCount() > 1 && hasNonNegativeIndex(m_alignBarIds))
        m_bAlignSide = sideOfPath(compose(std::nullopt)).value_or(m_bAlignSide);
    switchAlignSide();
    refreshElasticVO();
}

// Without a side the pieces run through the points.
QStringList ZuSBEDrawPolyLineSegBarCmdState::compose(std::optional<bool> alignSide) const
{
    QStringList pieces;
    QString arcKeyword = KW_ARC;
    for (int from = 0, to = 1; to < pointCount(); ++from, ++to) {
        if (m_segModes[from] == ModeCircle)
            arcKeyword = KW_CIRCLE;

        QString piece;
        if (m_segModes[to] == ModeStraight || m_pointKinds[to] == StepNextPoint) {
            piece = getStraightLineFormula(m_pointFormulas[from], m_pointFormulas[to]);
        } else if (m_pointKinds[to] == StepArcEnd && !pieces.isEmpty()) {
            pieces.removeLast(); // the straight one to the middle point
            piece = getSegmentFormula(m_pointFormulas.mid(from - 1, 3), arcKeyword);
        } else {
            continue;
        }
        if (alignSide) {
            piece = ZuSBELineFormulaRule::formatLineFormula(piece, m_alignBarIds[from], m_alignBarIds[to],
                                                            section()->getNextBarID(), *alignSide);
        }
        pieces.append(piece);
    }
    return pieces;
}

void ZuSBEDrawPolyLineSegBarCmdState::doMouseMove(Qt::MouseButtons buttons, Qt::KeyboardModifiers modifiers,
                                                  const Point& point)
{
    ZuSBEDrawLineBarBaseCmdState::doMouseMove(buttons, modifiers, point);
    m_lastMousePoint = point;
    if (m_nStep == StepFirstPoint)
        showCoordinates(point);
    if (!m_pSelectableObj && m_nStep == StepNextPoint)
        updateVertPointSnap(m_pointFormulas, point);
    doDrawPolyLineSegBarsElastic(point);
}

void ZuSBEDrawPolyLineSegBarCmdState::doDrawPolyLineSegBarsElastic(const Point& mouse)
{
    if (!section() || pointCount() < 2)
        return;
    Point end = m_pSelectableObj ? getSelectPoint(m_pSelectableObj, mouse) : mouse;
    if (m_nStep == StepNextPoint && m_mode == ModeStraight && m_pOwner->ortho())
        getOrthoPos(placedFormula(), end);

    m_pointFormulas.last() = getWorldPointFormula(end);
    setAlignBars();
    m_segModes.last() = m_mode;
    m_pointKinds.last() = m_nStep;

    const bool startsWithoutBar =
        m_firstSnapType == SelectableAssistPoint || m_firstSnapType == SelectableAxisPoint;
    if (m_nStep == StepNextPoint && pointCount() == 2 && startsWithoutBar && !m_bSideSetByUser)
        judgeAlignSideByPoint(mouse, end, false);

    const QStringList lines = getLinesFormula();
    section()->setCurBarArr(m_alignBarIds);
    showLines(lines);
    updateExtendLineAndInterPoints(end, placedFormula(), lines);
}

void ZuSBEDrawPolyLineSegBarCmdState::refreshElasticVO()
{
    repaint();
    doDrawPolyLineSegBarsElastic(m_lastMousePoint);
}

void ZuSBEDrawPolyLineSegBarCmdState::doFinish(bool& ok)
{
    ok = m_nStep == StepFirstPoint;
    if (ok)
        return;
    if (isArcPending())
        dealWithCtrlPlusMouseLeft();
    else if (pointCount() < 3)
        initialToStepZero();
    else
        finishPath();
}

void ZuSBEDrawPolyLineSegBarCmdState::finishPath()
{
    if (lacksSection())
        return;
    resizePointLists(pointCount() - 1);
    const QStringList lines = getLinesFormula();
    if (section()->checkIsLineBarOverlap(lines, true, kNoBar)) {
        restartFromLastPoint();
        tellHoopAlreadyThere();
        return;
    }
    createLineBar(lines, [this](ZuSBELineBarEO& bar) {
        if (m_mode == ModeCircle)
            bar.setSegPolyType(zu::SegPolyCircle);
        else if (m_pointFormulas.first() == m_pointFormulas.last())
            bar.setSegPolyType(zu::SegPolyClosed);
        else
            bar.setSegPolyType();
    });
    initialToStepZero();
}

void ZuSBEDrawPolyLineSegBarCmdState::restartFromLastPoint()
{
    m_pointFormulas = QStringList{m_pointFormulas.last(), getWorldPointFormula(m_lastMousePoint)};
    m_alignBarIds = {m_alignBarIds.last(), kNoBar};
    m_segModes = {m_mode, m_mode};
    m_pointKinds = {StepFirstPoint, StepNextPoint};
    m_nStep = StepNextPoint;
    clearPreview();
    repaint();
}

void ZuSBEDrawPolyLineSegBarCmdState::doCancel(bool& ok)
{
    ok = true;
    m_nStep = StepFirstPoint;
}

void ZuSBEDrawPolyLineSegBarCmdState::dealWithCtrlPlusMouseLeft()
{
    if (m_nStep == StepFirstPoint || pointCount() < 2)
        return;
    const bool endsWithArc =
        !isArcPending() && pointCount() > 2 && m_segModes[pointCount() - 2] != ModeStraight;
    resizePointLists(pointCount() - (endsWithArc ? 2 : 1));
    m_nStep = pointCount() > 1 ? StepNextPoint : StepFirstPoint;
    if (m_nStep == StepFirstPoint) {
        clearPreview();
        releaseDynamicInput();
    }
    refreshElasticVO();
}

void ZuSBEDrawPolyLineSegBarCmdState::initialToStepZero()
{
    resizePointLists(1);
    clearPreview();
    repaint();
    m_nStep = StepFirstPoint;
    releaseDynamicInput();
    m_bSideSetByUser = false;
}

void ZuSBEDrawPolyLineSegBarCmdState::beforeCreateModel()
{
    ZuSBEDrawLineBarBaseCmdState::beforeCreateModel();
    resizePointLists(1);
    m_nStep = StepFirstPoint;
}

int ZuSBEDrawPolyLineSegBarCmdState::setMode(int commandID)
{
    const bool wasArcPending = isArcPending();
    m_mode = commandID == CmdLineBar ? ModeStraight : commandID == CmdLineBarCircle ? ModeCircle : ModeArc;
    if (pointCount() < 2)
        return m_mode;
    if (m_mode != ModeStraight)
        m_nStep = StepNextPoint;
    else if (wasArcPending)
        dropPendingArcPoint();
    return m_mode;
}

void ZuSBEDrawPolyLineSegBarCmdState::dropPendingArcPoint()
{
    // Asked of the middle point itself: the last entry gets its mode only when the mouse moves.
    const int middle = pointCount() - 2;
    if (middle < 1 || m_segModes[middle] == ModeStraight || m_pointKinds[middle] != StepNextPoint)
        return;
    resizePointLists(pointCount() - 1);
    m_nStep = StepArcEnd;
}

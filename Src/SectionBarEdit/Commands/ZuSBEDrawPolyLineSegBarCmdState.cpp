#include "SectionBarEdit/Commands/ZuSBEDrawPolyLineSegBarCmdState.h"

#include "DomainModel/BusinessRules/FormulaRule/ComposedFormulas.h"
#include "DomainModel/BusinessRules/FormulaRule/ZuSBELineFormulaRule.h"
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"
#include "DomainModel/EntityObjects/ZuSBEPointBarEO.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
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
    m_alignBarIds.last() = pointsUntilClosed() < pointCount() ? kNoBar : pickedBarID();
}

// A path that has closed keeps its side and its distance from the bars, whatever follows.
int ZuSBEDrawPolyLineSegBarCmdState::pointsUntilClosed() const
{
    const int closing = m_pointFormulas.indexOf(m_pointFormulas.first(), 1);
    return closing < 0 ? pointCount() : closing + 1;
}

void ZuSBEDrawPolyLineSegBarCmdState::doMouseDown(Qt::MouseButton button, Qt::KeyboardModifiers modifiers,
                                                  const Point& point)
{
    if (missing(m_pOwner ? m_pOwner->getHitServer() : nullptr, "pHitServer为空!"))
        return;
    if (button == Qt::LeftButton && missing(polygonManager(), "pPolygonManger为空!"))
        return;
    const auto place = takePress(button, modifiers, point);
    if (!place)
        return;
    if (m_nStep == StepFirstPoint)
        takeFirstPoint(*place);
    else if (modifiers == Qt::ControlModifier)
        dealWithCtrlPlusMouseLeft();
    else
        takeFurtherPoint(*place);
}

auto ZuSBEDrawPolyLineSegBarCmdState::findPlace(const Point& mouse) -> Place
{
    m_segModes.last() = m_mode;
    m_pointKinds.last() = m_nStep;
    return ZuSBEDrawLineBarBaseCmdState::findPlace(mouse);
}

bool ZuSBEDrawPolyLineSegBarCmdState::isPlaced(const Point& point, int back) const
{
    const int index = pointCount() - 1 - back;
    return index >= 0 && getPointByFormula(m_pointFormulas[index]).IsEqualTo(point, kLengthTolerance);
}

void ZuSBEDrawPolyLineSegBarCmdState::takeFirstPoint(const Place& place)
{
    resizePointLists(1);
    if (place.formula.isEmpty())
        return;
    m_firstSnapType = place.object ? place.object->selectableType() : SelectableAssistPoint;
    if (!m_bSideSetByUser)
        judgeAlignSideByPoint(m_curPoint, place.point, false);
    m_bAxisPointUsed = isAxisPointPicked();
    placePoint(place, StepNextPoint);
}

void ZuSBEDrawPolyLineSegBarCmdState::takeFurtherPoint(const Place& place)
{
    if (place.formula.isEmpty() || isPlaced(place.point) || (isArcPending() && isPlaced(place.point, 2)))
        return;
    m_bAxisPointUsed |= isAxisPointPicked();
    const bool endsCircle = m_mode == ModeCircle && isArcPending();
    placePoint(place, m_mode == ModeStraight || isArcPending() ? StepNextPoint : StepArcEnd);
    if (endsCircle)
        finishPath();
}

void ZuSBEDrawPolyLineSegBarCmdState::placePoint(const Place& place, Step nextStep)
{
    m_pointFormulas.last() = getSelectFormula(keep(place), place.point);
    setAlignBars();
    commitPoint(m_mode, m_nStep);
    m_nStep = nextStep;
    releaseDynamicInput();
    showPlacedPath();
}

QStringList ZuSBEDrawPolyLineSegBarCmdState::getLinesFormula()
{
    return linesThrough(pointCount());
}

// The leg to the mouse has its say in the side, also where it is left out.
QStringList ZuSBEDrawPolyLineSegBarCmdState::linesThrough(int count) const
{
    if (!section())
        return {};
    if (!hasNonNegativeIndex(m_alignBarIds))
        return compose(std::nullopt, count);
    const std::optional<bool> side = sideOfPath();
    return side ? compose(side, count) : QStringList();
}

// The outline decides until the user does.
std::optional<bool> ZuSBEDrawPolyLineSegBarCmdState::sideOfPath() const
{
    if (m_bSideSetByUser)
        return m_bAlignSide;
    if (missing(polygonManager(), "pPolygonManger为空!") ||
        missing(polygonManager()->getPolygon(), "pSBEPolygonMgr为空!"))
        return {};
    const hxr::CRefPtr<hxr::CCoedgeList> path(
        polygonManager()->parseToWQNLines(compose(std::nullopt, pointsUntilClosed())));
    const int side = ZuSBELineFormulaRule::getAlignSegByLinesFormula(
        path.get(), polygonManager()->getPolygon(), !isColumn());
    return resolveAlignSideFlag(side, m_bAlignSide);
}

void ZuSBEDrawPolyLineSegBarCmdState::flipShownSide()
{
    if (pointCount() > 1 && hasNonNegativeIndex(m_alignBarIds))
        m_bAlignSide = sideOfPath().value_or(m_bAlignSide);
    switchAlignSide();
    refreshElasticVO();
}

// Without a side the pieces run through the points.
QStringList ZuSBEDrawPolyLineSegBarCmdState::compose(std::optional<bool> alignSide, int count) const
{
    QStringList pieces;
    QString arcKeyword = KW_ARC;
    for (int from = 0, to = 1; to < count && !m_pointFormulas[to].isEmpty(); ++from, ++to) {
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

void ZuSBEDrawPolyLineSegBarCmdState::doMouseMove(Qt::MouseButtons, Qt::KeyboardModifiers, const Point& point)
{
    m_lastMousePoint = point;
    doDrawPolyLineSegBarsElastic(point);
}

void ZuSBEDrawPolyLineSegBarCmdState::doDrawPolyLineSegBarsElastic(const Point& mouse)
{
    const Place end = findPlace(mouse);
    if (m_nStep == StepFirstPoint)
        showCoordinates(end.point);
    if (!section() || pointCount() < 2)
        return;
    if (isPlaced(end.point))
        return showPathWithoutMouse(end.point);

    m_pointFormulas.last() = end.shownFormula();
    setAlignBars();
    const bool startsWithoutBar =
        m_firstSnapType == SelectableAssistPoint || m_firstSnapType == SelectableAxisPoint;
    if (m_nStep == StepNextPoint && pointCount() == 2 && startsWithoutBar && !m_bSideSetByUser)
        judgeAlignSideByPoint(mouse, end.point, false);
    showPath(end.point);
}

// Until the mouse moves, it has no say in the side.
void ZuSBEDrawPolyLineSegBarCmdState::showPlacedPath()
{
    showPathWithoutMouse(findPlace(m_pOwner->CusMousePos()).point);
}

void ZuSBEDrawPolyLineSegBarCmdState::showPathWithoutMouse(const Point& measured)
{
    m_pointFormulas.last().clear();
    m_alignBarIds.last() = kNoBar;
    showPath(measured);
}

void ZuSBEDrawPolyLineSegBarCmdState::showPath(const Point& measured)
{
    const QStringList lines = getLinesFormula();
    showLines(lines);
    showLengthAndAngle(measured);
    updateExtendLineAndInterPoints(measured, lastPlacedFormula(), lines);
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
    const QStringList lines = linesThrough(pointCount() - 1);
    const int hoveredBar = m_alignBarIds.last();
    resizePointLists(pointCount() - 1);
    if (section()->checkIsLineBarOverlap(lines, kNoBar)) {
        restartFromLastPoint();
        tellHoopAlreadyThere();
        return;
    }
    if (hoveredBar != kNoBar) // the path was shown at the distance that its diameter asks for
        m_alignBarIds.append(hoveredBar);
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
    m_pointFormulas = QStringList{m_pointFormulas.last(), QString()};
    m_alignBarIds = {m_alignBarIds.last(), kNoBar};
    m_segModes = {m_mode, m_mode};
    m_pointKinds = {StepFirstPoint, StepNextPoint};
    m_nStep = StepNextPoint;
    showPlacedPath();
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
    showPlacedPath();
    return m_mode;
}

void ZuSBEDrawPolyLineSegBarCmdState::dropPendingArcPoint()
{
    // Asked of the middle point itself: the last entry follows the present mode.
    const int middle = pointCount() - 2;
    if (middle < 1 || m_segModes[middle] == ModeStraight || m_pointKinds[middle] != StepNextPoint)
        return;
    resizePointLists(pointCount() - 1);
    m_nStep = StepArcEnd;
}

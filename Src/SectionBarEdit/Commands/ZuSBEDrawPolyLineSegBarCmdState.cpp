#include "SectionBarEdit/Commands/ZuSBEDrawPolyLineSegBarCmdState.h"

#include "DomainModel/BusinessRules/FormulaRule/ComposedFormulas.h"
#include "DomainModel/BusinessRules/FormulaRule/ZuSBELineFormulaRule.h"
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/PathTurn.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "SectionBarEdit/Commands/CommandSteps.h"

namespace {

// A path that has closed keeps its side and its distance from the bars, whatever follows.
int pointsUntilClosed(const QList<PathPoint>& path)
{
    int count = 1;
    while (count < path.size() && path[count].formula != path.first().formula)
        ++count;
    return std::min(count + 1, path.size());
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

void ZuSBEDrawPolyLineSegBarCmdState::commitPoint(int mode, int kind)
{
    m_points.last().mode = mode;
    m_points.last().step = kind;
    resizePointLists(pointCount() + 1);
}

void ZuSBEDrawPolyLineSegBarCmdState::setAlignBars()
{
    m_points.last().barID = pointsUntilClosed(m_points) < pointCount() ? kNoBar : pickedBarID();
}

void ZuSBEDrawPolyLineSegBarCmdState::doMouseDown(Qt::MouseButton button, Qt::KeyboardModifiers modifiers,
                                                  const Point& point)
{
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

bool ZuSBEDrawPolyLineSegBarCmdState::isPlaced(const Point& point, int back) const
{
    const int index = pointCount() - 1 - back;
    return index >= 0 && getPointByFormula(m_points[index].formula).IsEqualTo(point, kLengthTolerance);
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
    m_points.last().formula = getSelectFormula(keep(place), place.point);
    setAlignBars();
    commitPoint(m_mode, m_nStep);
    m_nStep = nextStep;
    releaseDynamicInput();
    showPlacedPath();
}

// The leg to the mouse has its say in the side, also where it is left out.
QStringList ZuSBEDrawPolyLineSegBarCmdState::linesThrough(const Path& path, int count) const
{
    if (!hasNonNegativeIndex(barsOf(path)))
        return compose(path, count, std::nullopt);
    const std::optional<bool> side = sideOf(path);
    return side ? compose(path, count, side) : QStringList();
}

// The outline decides until the user does.
std::optional<bool> ZuSBEDrawPolyLineSegBarCmdState::sideOf(const Path& path) const
{
    if (m_bSideSetByUser)
        return m_bAlignSide;
    if (missing(polygonManager().getPolygon(), "pSBEPolygonMgr为空!"))
        return {};
    const int count = pointsUntilClosed(path);
    const hxr::CRefPtr<hxr::CCoedgeList> lines(
        polygonManager().parseToWQNLines(compose(path, count, std::nullopt)));
    const int side = ZuSBELineFormulaRule::getAlignSegByLinesFormula(
        lines.get(), polygonManager().getPolygon(), !isColumn());
    // A Z has no inside: its bars are where both hooks turn.
    const bool isOpen = count > 3 && path[count - 1].formula != path.first().formula;
    bool isStartLeft = false, isEndLeft = false;
    if (side == AlignSideUndecided && isOpen &&
        ZuSBECommon::getHookTurnDirection(lines.get(), polygonManager().getPolygon(), isStartLeft,
                                          isEndLeft) &&
        isStartLeft == isEndLeft)
        return isStartLeft == isColumn();
    return resolveAlignSideFlag(side, m_bAlignSide);
}

void ZuSBEDrawPolyLineSegBarCmdState::flipShownSide()
{
    if (pointCount() > 1 && hasNonNegativeIndex(barsOf(m_points)))
        m_bAlignSide = sideOf(m_points).value_or(m_bAlignSide);
    switchAlignSide();
    refreshElasticVO();
}

// Without a side the pieces run through the points.
QStringList ZuSBEDrawPolyLineSegBarCmdState::compose(const Path& path, int count,
                                                     std::optional<bool> alignSide) const
{
    QStringList pieces;
    QString arcKeyword = KW_ARC;
    for (int from = 0, to = 1; to < count && !path[to].formula.isEmpty(); ++from, ++to) {
        if (path[from].mode == ModeCircle)
            arcKeyword = KW_CIRCLE;

        QString piece;
        if (path[to].mode == ModeStraight || path[to].step == StepNextPoint) {
            piece = getStraightLineFormula(path[from].formula, path[to].formula);
        } else if (path[to].step == StepArcEnd && !pieces.isEmpty()) {
            pieces.removeLast(); // the straight one to the middle point
            piece =
                getSegmentFormula({path[from - 1].formula, path[from].formula, path[to].formula}, arcKeyword);
        } else {
            continue;
        }
        if (alignSide) {
            piece = ZuSBELineFormulaRule::formatLineFormula(piece, path[from].barID, path[to].barID,
                                                            section().getNextBarID(), *alignSide);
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
    if (pointCount() < 2)
        return;
    if (isPlaced(end.point))
        return showPathWithoutMouse(end.point);

    m_points.last() = pointAtMouse(end.shownFormula());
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
    m_points.last() = PathPoint();
    showPath(measured);
}

void ZuSBEDrawPolyLineSegBarCmdState::showPath(const Point& measured)
{
    const QStringList lines = getLinesFormula();
    // A right click leaves the line to the mouse out; a click shows the path anew.
    const bool endsAtMouse = !m_points.last().formula.isEmpty() && !isArcPending() && lines.size() > 1;
    showLines(lines, barsOf(m_points), lines.size() - endsAtMouse);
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
    const QStringList lines = linesThrough(m_points, pointCount() - 1);
    resizePointLists(pointCount() - 1);
    if (section().checkIsLineBarOverlap(lines, kNoBar)) {
        restartFromLastPoint();
        tellHoopAlreadyThere();
        return;
    }
    createLineBar(lines, barsOf(m_points), [this](ZuSBELineBarEO& bar) {
        if (m_mode == ModeCircle)
            bar.setSegPolyType(zu::SegPolyCircle);
        else if (m_points.first().formula == m_points.last().formula)
            bar.setSegPolyType(zu::SegPolyClosed);
        else
            bar.setSegPolyType();
    });
    initialToStepZero();
}

void ZuSBEDrawPolyLineSegBarCmdState::restartFromLastPoint()
{
    m_points = {m_points.last(), PathPoint()};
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
        !isArcPending() && pointCount() > 2 && m_points[pointCount() - 2].mode != ModeStraight;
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
    if (middle < 1 || m_points[middle].mode == ModeStraight || m_points[middle].step != StepNextPoint)
        return;
    resizePointLists(pointCount() - 1);
    m_nStep = StepArcEnd;
}

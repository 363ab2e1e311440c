/*
 * Finds, previews and stores the points of a line bar while it is drawn, and finally creates the
 * bar. The path ends with the point at the mouse, so the last placed point is the one before it.
 * Derived commands turn a path into line formulas through linesThrough; findPlace, the preview and
 * the judging of the side work on such formulas. The pick in m_pSelectableObj is shared: findPlace
 * and the presses set it, and setAlignBars reads the bar from it, so a point has to be found
 * before its bar is stored.
 */
#include "SectionBarEdit/Commands/ZuSBEDrawLineBarBaseCmdState.h"

#include "Application/ZuSBEAppService.h"
#include "DomainModel/BusinessRules/FormulaRule/ComposedFormulas.h"
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/EntityObjects/RecalcPass.h"
#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"
#include "DomainModel/EntityObjects/ZuSBEPointBarEO.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/Services/ZuSBEViewerService.h"
#include "DomainModel/ZuSBECommon/BarPath.h"
#include "DomainModel/ZuSBECommon/ElementType.h"
#include "DomainModel/ZuSBECommon/FormulaText.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "DomainModel/ZuSBEGeoCommon/WrappedBars.h"
#include "PlaneAlgorithms/CurveLength.h"
#include "PlaneAlgorithms/CurveRelation.h"
#include "PlaneAlgorithms/Position.h"
#include "PlaneAlgorithms/Transform.h"
#include "SectionBarEdit/ZuSBEDynamicInput.h"
#include "SectionBarEdit/ZuSBEFram.h"
#include "UI/ZuSBEHitServer.h"

#include <numbers>

namespace {

using Point = hxr::CVec2<double>;

constexpr double kPreviewBendLength = 8;
constexpr double kSinglePi = std::numbers::pi_v<float>; // a little too large: exactly 315° counts as 314°
constexpr int kLeftFromDegrees = 135;
constexpr int kLeftToDegrees = 315;
constexpr double kProbeShare = 0.2; // of the second line, where the directions don't tell the turn

bool sideOfTurn(const hxr::CCurve2d& first, const hxr::CCurve2d& second)
{
    // Chords stand for the lines, so arcs can be compared as well. The angle runs counterclockwise
    // from the first to the second: from (1, 0) to (0, 1) it is 90° and the answer is false, to
    // (0, -1) it is 270° and the answer is true.
    const Point from = first.EndPoint() - first.StartPoint();
    const Point to = second.EndPoint() - second.StartPoint();
    const double angle = normalAngle_0_2PI(
        std::atan2(from.x * to.y - from.y * to.x, from.x * to.x + from.y * to.y), kLengthTolerance);
    if (compareWithTolerance(angle, 0, kFinestTolerance) != 0 &&
        compareWithTolerance(angle, kSinglePi, kFinestTolerance) != 0)
        return angle > kSinglePi;
    // Parallel chords don't tell the turn, but a curved second line may still leave to one side. A
    // point a fifth of the way along it decides.
    return tqv::pointSegSide(tqv::pointAtLength(&second, second.Length() * kProbeShare), &first) ==
           tqv::SideLeft;
}

// Not only the picked bars: what the bar will keep off when it is laid.
double wrappedAlong(const QStringList& lineFormulas, const PlacedNow& drawn, const ZuSBESectionBarEO& section)
{
    // The same lines are laid out twice, beside the bars and through them, and paired by index to
    // form the legs. If the two lists differ in length, the surplus lines are left out.
    const PlacedNow thinnest = {LineBar, 0, 0}; // its lines run through the bars
    ZuSBEPolygonManager& outline = *section.getSBEPolygonMgr();
    const hxr::CRefPtr<hxr::CCoedgeList> lines(outline.parseToWQNLines(lineFormulas, drawn));
    const hxr::CRefPtr<hxr::CCoedgeList> throughBars(outline.parseToWQNLines(lineFormulas, thinnest));
    std::vector<BarLeg> legs;
    for (int i = 0; i < std::min(lines->CoedgeCount(), throughBars->CoedgeCount()); ++i)
        legs.push_back({hxr::CRefPtr(lines->GetCurve(i)), hxr::CRefPtr(throughBars->GetCurve(i))});
    return wrappedDiameter(legs, placedBars(section.getPointBars()));
}

} // namespace

ZuSBEDrawLineBarBaseCmdState::ZuSBEDrawLineBarBaseCmdState(ZuSBEViewer* owner, int param,
                                                           const ZuSBECmdInfo& info)
    : ZuSBEDrawBarCmdState(owner, param, info), m_bAlignSide(isColumn())
{
    m_preview.emplace(owner, owner->getDynamicInput());
    m_hitVOTypes = {VOPointBar, VOGuideLine, VOAxis};
    if (owner->autoAlignBar())
        m_selectTypes.insert(SelectablePointBar);
}

bool ZuSBEDrawLineBarBaseCmdState::isColumn() const
{
    return isColumnElementType(frame().getElementType());
}

bool ZuSBEDrawLineBarBaseCmdState::isAxisPointPicked() const
{
    return m_pSelectableObj && m_pSelectableObj->selectableType() == SelectableAxisPoint;
}

int ZuSBEDrawLineBarBaseCmdState::pickedBarID() const
{
    if (!m_pSelectableObj || m_pSelectableObj->selectableType() != SelectablePointBar)
        return kNoBar;
    const auto* vo = dynamic_cast<const ZuSBEBaseVO*>(m_pSelectableObj);
    if (missing(vo, "pPointBarVO为空!"))
        return kNoBar;
    const auto* bar = dynamic_cast<const ZuSBEPointBarEO*>(vo->getEntity());
    return missing(bar, "pBarEO为空!") ? kNoBar : bar->getSBEID();
}

void ZuSBEDrawLineBarBaseCmdState::setAlignBars()
{
    // Overwrites the ID even when no point bar is picked, so that a bar from an earlier mouse
    // position doesn't stay with the point.
    if (!m_points.isEmpty())
        m_points.last().barID = pickedBarID();
}

QList<int> ZuSBEDrawLineBarBaseCmdState::barsOf(const Path& path)
{
    // Points without a bar contribute kNoBar, so an index means the same point here and in the
    // path.
    QList<int> bars;
    for (const PathPoint& point : path)
        bars.append(point.barID);
    return bars;
}

void ZuSBEDrawLineBarBaseCmdState::resizePointLists(int count)
{
    // Shrinking drops the newest points first. Growing appends points with neither a formula nor a
    // bar.
    while (m_points.size() > count)
        m_points.removeLast();
    while (m_points.size() < count)
        m_points.append(PathPoint());
}

void ZuSBEDrawLineBarBaseCmdState::doMouseDown(Qt::MouseButton button, Qt::KeyboardModifiers modifiers,
                                               const Point& point)
{
    if (const auto place = takePress(button, modifiers, point))
        m_pSelectableObj = keep(*place);
}

auto ZuSBEDrawLineBarBaseCmdState::findPlace(const Point& mouse) -> Place
{
    const Place picked = ZuSBEDrawBarCmdState::findPlace(mouse);
    // With fewer than two points lastPlacedFormula is empty and this returns, so below the path
    // has a last point to replace.
    if (picked.object || lastPlacedFormula().isEmpty())
        return withOrtho(picked);

    // The side on which the drawn legs lie must not depend on where the mouse was before.
    Path path = m_points;
    // The mouse goes into a copy, and m_points stays as it was. The formula is that of the bare
    // coordinates, since the place is still being looked for.
    path.last() = pointAtMouse(getWorldPointFormula(mouse));
    const QStringList lines = linesThrough(path);
    // The foot of a perpendicular is tried before any point on a line, and only if this step and
    // the viewer's setting allow it. Ortho comes last and acts on whichever was found.
    if (takesPerpendicular() && m_pOwner->vertPtHit())
        m_pSelectableObj = m_pOwner->getHitServer()->hitTestVertPoint(VOGuideLine, lastPlacedFormula(), mouse,
                                                                      lines, kLengthTolerance);
    updateCursor();
    return withOrtho(m_pSelectableObj ? placeOf(m_pSelectableObj, mouse) : placeOnLine(mouse, lines));
}

void ZuSBEDrawLineBarBaseCmdState::beforeCreateModel()
{
    m_pSelectableObj = nullptr;
    m_points.clear();
    clearPreview();
}

ZuSBESelectableObj* ZuSBEDrawLineBarBaseCmdState::getStartPoint(const QStringList& pointFormulas,
                                                                const Point& point,
                                                                const QStringList& lineFormulas)
{
    // The last formula belongs to the mouse, so the perpendicular starts from the one before it:
    // with A, B and the mouse, from B. A single point has no predecessor.
    if (pointFormulas.size() < 2)
        return nullptr;
    return hitTestWithVertPoint(pointFormulas[pointFormulas.size() - 2], point, lineFormulas);
}

QString ZuSBEDrawLineBarBaseCmdState::getFormulaByTwoPoint(const ZuSBESelectableObj* base,
                                                           const Point& point) const
{
    if (!base)
        return getWorldPointFormula(point);
    // An object that stands exactly at the typed point is preferred to an offset, so the new point
    // refers to it.
    if (const ZuSBESelectableObj* hit = exactHitAt(point))
        return getSelectFormula(hit, point);

    // A point bar has several points and answers the one nearest to the position given. Formula
    // and point must therefore be asked with the same position, or the offset would count from
    // another point. From a base at (100, 50), a typed (130, 90) gives the offset (30, 40).
    const QString formula = getSelectFormula(base, point);
    return formula.isEmpty() ? QString()
                             : getOffsetPointFormula(formula, point - getSelectPoint(base, point));
}

void ZuSBEDrawLineBarBaseCmdState::updateVertPointSnap(const QStringList& pointFormulas, const Point& mouse)
{
    if (pointFormulas.size() < 2)
        return;
    // A pick that exists already wins; the perpendicular is tried only when the mouse has hit
    // nothing.
    if (!m_pSelectableObj && m_pOwner->vertPtHit())
        m_pSelectableObj = getStartPoint(pointFormulas, mouse, getLinesFormula());
    updateCursor();
    repaint();
}

bool ZuSBEDrawLineBarBaseCmdState::switchAlignSide()
{
    // The judging methods below don't look at this flag and overwrite the side regardless. A
    // caller that wants to keep the user's choice has to ask it first.
    m_bSideSetByUser = true;
    m_bAlignSide = !m_bAlignSide;
    return m_bAlignSide;
}

void ZuSBEDrawLineBarBaseCmdState::judgeAlignSideByPoint(const Point& from, const Point& to,
                                                         bool storeSnapType)
{
    double angle = std::atan2(to.y - from.y, to.x - from.x);
    if (angle < 0)
        angle += 2 * std::numbers::pi;
    // Whole degrees, cut off and not rounded. Going left, (-1, 0) gives 179 and going down, (0,
    // -1), gives 269, both inside the range, so the side is left. Going right gives 0 and going up
    // 89, so it is right. The diagonal (-1, 1) gives 134 and is just outside.
    const int degrees = int(angle * 180 / kSinglePi + 360) % 360;
    m_bAlignSide = degrees > kLeftFromDegrees && degrees < kLeftToDegrees;
    // Without a pick the stored type keeps its former value.
    if (storeSnapType && m_pSelectableObj)
        m_firstSnapType = m_pSelectableObj->selectableType();
}

void ZuSBEDrawLineBarBaseCmdState::autoJudgeAlignSide(const QStringList& lineFormulas)
{
    // No line, or more than two, leaves the side unchanged. With one line, first and last are the
    // same formula.
    if (lineFormulas.isEmpty() || lineFormulas.size() > 2)
        return;
    const auto lineOf = [this](QString formula) {
        hxr::CRefPtr<hxr::CCurve2d> line;
        return polygonManager().parseLine(formula, line) ? line : nullptr;
    };
    const auto first = lineOf(lineFormulas.first());
    const auto second = lineOf(lineFormulas.last());
    if (missing(first, "pLine1为空") || missing(second, "pLine2为空"))
        return;

    // A single line or a parallel pair has no turn to judge by. The side is then left if Point()
    // lies to the right of the first line, which puts the path on the side away from it.
    if (lineFormulas.size() == 1 ||
        tqv::isParallel(first.get(), second.get(), hxr::g_ParallelEpsilon, hxr::g_DistEpsilon))
        m_bAlignSide = tqv::pointSegSide(Point(), first.get()) == tqv::SideRight;
    else
        m_bAlignSide = sideOfTurn(*first, *second);
}

void ZuSBEDrawLineBarBaseCmdState::updateElasticVO()
{
    const QStringList lines = getLinesFormula();
    // Here the whole path counts as laid, including the line to the mouse.
    showLines(lines, barsOf(m_points), lines.size());
}

void ZuSBEDrawLineBarBaseCmdState::showLines(const QStringList& lineFormulas, const QList<int>& bars,
                                             int laidCount)
{
    const ZuSBESectionBarEO::PassGuard pass(section());
    section().setCurBarArr(bars); // their diameters tell how far beside them the lines run
    PlacedNow drawn = section().drawnBar();
    // With three lines and a laidCount of two, the distance is measured on the first two, but all
    // three are drawn with it. A line that is shown merely as a hint thus can't push the others
    // outwards.
    if (isCustomLineElementType(section().getElementType()))
        drawn.wrapped = wrappedAlong(lineFormulas.mid(0, laidCount), drawn, section());
    const hxr::CRefPtr<hxr::CCoedgeList> lines(polygonManager().parseToWQNLines(lineFormulas, drawn));
    preview().setBarLines(
        hxr::CRefPtr<hxr::CCoedgeList>(ZuSBECommon::fixLineBarLines(lines.get(), kPreviewBendLength)));
    preview().setBarWidth(m_pOwner->getCurrenDiameter());
}

void ZuSBEDrawLineBarBaseCmdState::updateExtendLineAndInterPoints(const Point& point,
                                                                  const QString& previousFormula,
                                                                  const QStringList& lineFormulas)
{
    QList<Point> crossings;
    // This call fills `crossings`, so they can be handed to the preview only afterwards.
    preview().setRefLine(getExtendLineAndIntersectPoints(point, previousFormula, lineFormulas, crossings));
    preview().setIntPoints(crossings);
}

void ZuSBEDrawLineBarBaseCmdState::showCoordinates(const Point& place)
{
    preview().setDynamicInputIndex(true, place);
}

void ZuSBEDrawLineBarBaseCmdState::showLengthAndAngle(const Point& place)
{
    preview().setPoints(getPointByFormula(lastPlacedFormula()), place);
}

void ZuSBEDrawLineBarBaseCmdState::clearPreview()
{
    // The preview may have been removed, so it is asked for here. preview() doesn't check and
    // needs one to exist.
    if (ZuSBELineBarElasticVO* preview = getLineBarElasticVO())
        preview->clear();
}

void ZuSBEDrawLineBarBaseCmdState::releaseDynamicInput()
{
    m_pOwner->getDynamicInput()->setFinishFlags(true);
}

void ZuSBEDrawLineBarBaseCmdState::createLineBar(const QStringList& lineFormulas, const QList<int>& bars,
                                                 const std::function<void(ZuSBELineBarEO&)>& classify)
{
    const auto context = m_pOwner->createBarContext({}, lineFormulas, {appService().getBarInfo()});
    // If the service creates nothing, the command leaves here: nothing is saved, and
    // m_bAxisPointUsed keeps its value for the next attempt.
    ZuSBELineBarEO* bar = ZuSBEViewerService::createLineBar(&section(), context, bars);
    if (!bar)
        return;
    classify(*bar);
    // Hands the axis flag to the bar and clears it, so that the next bar doesn't inherit it. This
    // and classify come before the recalculation, which then sees the finished bar.
    bar->setDrawType(std::exchange(m_bAxisPointUsed, false));
    section().recalcInnerOuterSingleHoopBarState(bar);
    setCurSBEBarInfo();
    m_pOwner->calcAndSaveSectionEditData();
}

/*
 * Turns what the mouse points at into a place: a point together with the formula that describes
 * it. doMouseMove keeps the object under the mouse, and later calls read point and formula from
 * it; a press with Shift replaces it by a place at a typed offset. Other helpers start from the
 * formula of the previous point, to lock a direction or to find crossings along an extended line.
 * An empty formula marks the lack of a usable place, and a (0, 0) beside it is no real position.
 */
#include "SectionBarEdit/Commands/ZuSBEDrawBarCmdState.h"

#include "Application/ZuSBEAppService.h"
#include "DomainModel/BusinessRules/FormulaRule/ComposedFormulas.h"
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/EntityObjects/ZuSBEPointBarEO.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ViewObjects/ZuSBEBaseVO.h"
#include "DomainModel/ZuSBECommon/FormulaText.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "DomainModel/ZuSBEGeoCommon/ZuAssistPoint.h"
#include "DomainModel/ZuSBELabel/ZuSBEAxisPoint.h"
#include "SectionBarEdit/ZuSBEDynamicInput.h"
#include "SectionBarEdit/ZuSBEViewer.h"
#include "UI/ZuSBEHitServer.h"
#include "Widgets/TQVOffsetInput.h"

#include <QApplication>

namespace {

using Point = hxr::CVec2<double>;

constexpr double kRefLineExtension = 2000;

// For a point bar, its point nearest to the click is run through this function again. Null or an
// object of another kind gives (0, 0) and an empty formula.
std::pair<Point, QString> pointAndFormulaOf(const ZuSBESelectableObj* picked, const Point& click)
{
    if (!picked)
        return {};
    if (const auto* axisPoint = dynamic_cast<const ZuSBEAxisPoint*>(picked))
        return {axisPoint->point(), axisPoint->formula()};
    if (const auto* assistPoint = dynamic_cast<const ZuAssistPoint*>(picked))
        return {assistPoint->point(), assistPoint->formula()};

    const auto* vo = dynamic_cast<const ZuSBEBaseVO*>(picked);
    if (!vo || vo->selectableType() != SelectablePointBar)
        return {};
    const auto* bar = dynamic_cast<const ZuSBEPointBarEO*>(vo->getEntity());
    if (missing(bar, "pSBEPointBar为空"))
        return {};
    return pointAndFormulaOf(bar->getNearPoint(click), click);
}

} // namespace

ZuSBEDrawBarCmdState::ZuSBEDrawBarCmdState(ZuSBEViewer* owner, int param, const ZuSBECmdInfo& info)
    : ZuSBESelectCmdState(owner, param, info)
{
    m_selectTypes = {SelectableAssistPoint, SelectableAxisPoint};
    m_hitVOTypes = {VOGuideLine, VOAxis};
    setCurSBEBarInfo();
}

void ZuSBEDrawBarCmdState::doMouseDown(Qt::MouseButton button, Qt::KeyboardModifiers modifiers,
                                       const Point& point)
{
    m_curPoint = point;
    if (button == Qt::RightButton)
        finishExecute();
    else if (modifiers == Qt::ShiftModifier)
        pickOffsetPoint();
}

// The offset counts from the picked place: a base at (100, 50) with an offset of (20, -10) gives
// (120, 40), and the new formula is built on that of the base.
void ZuSBEDrawBarCmdState::pickOffsetPoint()
{
    const Place base = placeOf(m_pSelectableObj, m_curPoint);
    if (base.formula.isEmpty())
        return;

    TQVOffsetInput* dialog = TQVOffsetInput::getInstance(QApplication::activeWindow());
    // Events still run while the dialog is open, so the command can end or the picked object die
    // meanwhile. From here on only the point and formula held in base are used.
    if (dialog->exec() != QDialog::Accepted || hasEnded()) {
        m_pSelectableObj = nullptr;
        return;
    }

    const Point offset(dialog->offset().x(), dialog->offset().y());
    m_curPoint = base.point + offset;
    m_pSelectableObj = keep(exactPlace(m_curPoint, getOffsetPointFormula(base.formula, offset)));
    m_pOwner->getDynamicInput()->setFinishFlags(true);
}

void ZuSBEDrawBarCmdState::doMouseMove(Qt::MouseButtons, Qt::KeyboardModifiers, const Point& point)
{
    m_pSelectableObj = hitTest(point);
    updateCursor();
    repaint();
}

Point ZuSBEDrawBarCmdState::getSelectPoint(const ZuSBESelectableObj* picked, const Point& click)
{
    return missing(picked, "pSelectable为空") ? Point() : pointAndFormulaOf(picked, click).first;
}

QString ZuSBEDrawBarCmdState::getSelectFormula(const ZuSBESelectableObj* picked, const Point& click)
{
    return pointAndFormulaOf(picked, click).second;
}

// With nothing picked the click itself comes back, but without a formula. Test the formula before
// relying on the place, as pickOffsetPoint does.
ZuSBEDrawBarCmdState::Place ZuSBEDrawBarCmdState::placeOf(ZuSBESelectableObj* picked, const Point& click)
{
    if (!picked)
        return {click, {}};
    const auto [point, formula] = pointAndFormulaOf(picked, click);
    return {point, formula, picked};
}

bool ZuSBEDrawBarCmdState::evaluate(QString formula, Point& point) const
{
    // The text may be just the name of a known point; it is parsed as a formula only when no such
    // point is found.
    const ZuAssistPoint* named = polygonManager().getGeoPointByName(formula);
    if (named)
        point = named->point();
    return named || polygonManager().parseToWQNPoint(formula, point);
}

Point ZuSBEDrawBarCmdState::getPointByFormula(const QString& formula) const
{
    Point point;
    return evaluate(formula, point) ? point : Point();
}

void ZuSBEDrawBarCmdState::getCurOrthoPos(const Point& previous, Point& current, bool& isHorizontal)
{
    const Point way = current - previous;
    // The longer way wins, and a tie counts as horizontal. From (100, 100) to (160, 130) the ways
    // are 60 and 30, so current becomes (160, 100).
    isHorizontal = compareWithTolerance(std::abs(way.x), std::abs(way.y), kFinestTolerance) >= 0;
    if (isHorizontal)
        current.y = previous.y;
    else
        current.x = previous.x;
}

// Changes point in place as well as returning it, and leaves it alone when the previous formula
// can't be evaluated. Unlike getOrthoFormula it does not ask whether ortho is on.
Point ZuSBEDrawBarCmdState::getOrthoPos(const QString& previousFormula, Point& point) const
{
    bool isHorizontal = false;
    if (Point previous; evaluate(previousFormula, previous))
        getCurOrthoPos(previous, point, isHorizontal);
    return point;
}

QString ZuSBEDrawBarCmdState::getOrthoFormula(const QString& previousFormula, Point& point)
{
    Point previous;
    // An empty result tells that no ortho place applies, and point is then unchanged.
    if (!m_pOwner->ortho() || !evaluate(previousFormula, previous))
        return {};

    const Place place =
        orthoPlace(previousFormula, m_pSelectableObj ? placeOf(m_pSelectableObj, point)
                                                     : Place{point, getWorldPointFormula(point)});
    point = place.point;
    keep(place);
    return place.formula;
}

hxr::CRefPtr<hxr::CLine2d>
ZuSBEDrawBarCmdState::getExtendLineAndIntersectPoints(const Point& point, const QString& previousFormula,
                                                      const QStringList& lineFormulas,
                                                      QList<Point>& crossings) const
{
    const Point previous = getPointByFormula(previousFormula);
    // Lengthens the line at both ends, so that crossings behind the previous point are found too:
    // (0, 0) and (100, 0) give a line from (-2000, 0) to (2100, 0).
    const Point extension = (point - previous).Normalized() * kRefLineExtension;
    const hxr::CRefPtr<hxr::CLine2d> line(new hxr::CLine2d(previous - extension, point + extension));
    crossings = polygonManager().getIntersectPtsByLine(line.get(), lineFormulas);
    return line;
}

ZuSBESelectableObj* ZuSBEDrawBarCmdState::hitTestWithIntPoint(const QString& previousFormula,
                                                              const Point& point,
                                                              const QStringList& lineFormulas) const
{
    ZuSBESelectableObj* hit = hitTest(point);
    // An object under the mouse wins over a computed crossing.
    if (hit)
        return hit;
    return m_pOwner->getHitServer()->hitTestIntPoint(VOGuideLine, previousFormula, point, lineFormulas,
                                                     kLengthTolerance);
}

ZuSBESelectableObj* ZuSBEDrawBarCmdState::hitTestWithVertPoint(const QString& previousFormula,
                                                               const Point& point,
                                                               const QStringList& lineFormulas) const
{
    ZuSBESelectableObj* hit = hitTest(point);
    // With the canvas's switch off the search ends here, with null unless an object was hit.
    if (hit || !m_pOwner->vertPtHit())
        return hit;
    return m_pOwner->getHitServer()->hitTestVertPoint(VOGuideLine, previousFormula, point, lineFormulas,
                                                      kLengthTolerance);
}

void ZuSBEDrawBarCmdState::setCurSBEBarInfo()
{
    const ZuSBEBarInfoEO* description = appService().getBarInfoEO();
    // Without a current description the section keeps the one it has.
    if (!missing(description, "pCurrentBarInfoEo为空"))
        section().setCurSBEBarInfo(description->getAsString(), description->getTypeAsInteger());
}

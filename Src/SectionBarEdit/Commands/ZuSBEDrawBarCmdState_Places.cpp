// Where the mouse, a press or a typed value leads.

#include "SectionBarEdit/Commands/ZuSBEDrawBarCmdState.h"

#include "Application/ZuSBEAppService.h"
#include "DomainModel/BusinessRules/FormulaRule/ComposedFormulas.h"
#include "DomainModel/BusinessRules/FormulaRule/ZuSBELineFormulaRule.h"
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/ViewObjects/ZuSBEViewModel.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "DomainModel/ZuSBELabel/ZuSBEAxisPoint.h"
#include "PlaneAlgorithms/CurveDistance.h"
#include "SectionBarEdit/ZuSBEViewer.h"
#include "UI/ZuSBEHitServer.h"

#include <algorithm>

namespace {

constexpr double kBoxRounding = 0.05; // what three decimals of an angle can miss across a section

} // namespace

QString ZuSBEDrawBarCmdState::Place::shownFormula() const
{
    return formula.isEmpty() ? getWorldPointFormula(point) : formula;
}

QString ZuSBEDrawBarCmdState::Place::guideLine() const
{
    // The name is whatever stands before the first separator, without braces. In free space the
    // formula is empty, so the answer is empty too.
    const QString line = deleteBraces(formula.section(FORMULA_POINT_SEP, 0, 0));
    return line.startsWith(GUIDE_LINE_LETTER) ? line : QString();
}

auto ZuSBEDrawBarCmdState::findPlace(const Point& mouse) -> Place
{
    // The qualified call keeps the override of a derived command out: that one may call findPlace
    // itself and would recurse. It picks into m_pSelectableObj, which the lines below read.
    ZuSBEDrawBarCmdState::doMouseMove(Qt::NoButton, Qt::NoModifier, mouse);
    const auto* crossing = dynamic_cast<const ZuSBEAxisPoint*>(m_pSelectableObj);
    if (crossing && !keepsToGrid() && givesWay(*crossing, mouse))
        dropPicked();
    return placeOf(m_pSelectableObj, mouse);
}

void ZuSBEDrawBarCmdState::dropPicked()
{
    // The hit server holds the hovered assist point separately, so both have to be cleared, or the
    // crossing would stay marked after it has lost.
    m_pOwner->getHitServer()->setSnapAssistPoint(nullptr);
    m_pSelectableObj = nullptr;
    updateCursor();
}

bool ZuSBEDrawBarCmdState::keepsToGrid() const
{
    const QString last = lastPlacedFormula();
    return last.isEmpty() || last.contains(KW_WORLD_POINT);
}

bool ZuSBEDrawBarCmdState::givesWay(const ZuSBEAxisPoint& crossing, const Point& mouse) const
{
    // A guide line wins only if it is nearer than the crossing and also within reach. With a reach
    // of 5 and a crossing 3 away, a line at distance 2 wins and one at 4 does not. Without guide
    // lines nothing gives way.
    const double reach = std::min(reachOfMouse(), crossing.point().DistanceTo(mouse));
    return std::ranges::any_of(polygonManager().getGuildLines(), [&](const ZuGuildLine* line) {
        return line->line() && tqv::distanceToCurve(mouse, line->line().get(), hxr::Extent::Bounded) < reach;
    });
}

// An offset, so that the typed length stays when the new bar moves the guide lines.
auto ZuSBEDrawBarCmdState::typedPlace(const Point& point) -> Place
{
    const QString previous = lastPlacedFormula();
    const Place place =
        previous.isEmpty() ? exactPlace(point, getWorldPointFormula(point)) : offsetPlace(previous, point);
    m_pSelectableObj = place.object;
    return place;
}

auto ZuSBEDrawBarCmdState::takePress(Qt::MouseButton button, Qt::KeyboardModifiers modifiers,
                                     const Point& point) -> std::optional<Place>
{
    std::optional<Place> place;
    if (button == Qt::LeftButton) {
        // For typed values `point` is the typed position and not the mouse, so the search starts
        // from the stored mouse position. The flag has to be read before it is reset below.
        const bool isTyped = m_pOwner->isDynDraw();
        place = findPlace(isTyped ? m_pOwner->CusMousePos() : point);
        // Values that were left as they stood mean the point that is shown, and the bar that it is on.
        if (isTyped && (place->formula.isEmpty() || !place->point.IsEqualTo(point, kBoxRounding)))
            place = typedPlace(point);
        m_pOwner->setDynDraw(false);
    }

    // Shift has to be the sole modifier. A miss here leaves the pick of findPlace as it was.
    if (modifiers == Qt::ShiftModifier) { // counts from a point where the bar itself could not stand, too
        if (ZuSBESelectableObj* picked = hitTest(point))
            m_pSelectableObj = picked;
    }
    const bool asksForOffset = modifiers == Qt::ShiftModifier && m_pSelectableObj;
    // Runs for other buttons as well; they leave `place` empty and so end in nothing. The offset
    // dialog can end the command, which is why the checks come after this call and not before it.
    ZuSBEDrawBarCmdState::doMouseDown(button, modifiers, point);
    if (hasEnded() || appService().isCurObjectRemoved() || !place)
        return std::nullopt;
    if (asksForOffset) // the offset point is picked now, or nothing is
        place = withOrtho(placeOf(m_pSelectableObj, m_curPoint));
    return place;
}

auto ZuSBEDrawBarCmdState::placeByFormula(const QString& formula, const Point& otherwise) const -> Place
{
    Point point;
    // A formula that can't be evaluated is dropped, so the result counts as free space and a click
    // there is ignored.
    return evaluate(formula, point) ? Place{point, formula} : Place{otherwise, {}};
}

double ZuSBEDrawBarCmdState::reachOfMouse() const
{
    // The first guide line's tolerance stands for that of the others. Without guide lines the
    // reach is zero.
    const std::vector<ZuSBEBaseVO*> guides = viewModel().getViewObjByType(VOGuideLine);
    return guides.empty() ? 0 : guides.front()->hitTolerance() + kLengthTolerance;
}

auto ZuSBEDrawBarCmdState::placeOnLine(const Point& mouse, const QStringList& drawnSegments,
                                       double leastReach) const -> Place
{
    const double reach = std::max(reachOfMouse(), leastReach);
    return placeByFormula(
        ZuSBELineFormulaRule::getFormulaOnLine(polygonManager(), mouse, drawnSegments, reach), mouse);
}

auto ZuSBEDrawBarCmdState::withOrtho(const Place& place) const -> Place
{
    return followsOrtho() && m_pOwner->ortho() ? orthoPlace(lastPlacedFormula(), place) : place;
}

auto ZuSBEDrawBarCmdState::orthoPlace(const QString& previousFormula, const Place& place) const -> Place
{
    Point point = place.point;
    getOrthoPos(previousFormula, point);
    // Already level or upright within the tolerance: the place keeps its object and its own
    // formula instead of getting a composed one.
    if (point.IsEqualTo(place.point, kLengthTolerance))
        return place;
    // In free space the point still moves, so that the preview follows ortho, but the formula
    // stays empty.
    if (place.formula.isEmpty())
        return {point, {}};
    if (dynamic_cast<const ZuSBEAxisPoint*>(place.object)) // it would stay behind when the outline changes
        return offsetPlace(previousFormula, point);
    // An exact comparison is enough, because ortho replaces just one coordinate. From (100, 0), a
    // place at (103, 200) becomes (100, 200) and is upright; one at (150, 4) becomes (150, 0),
    // keeps its x and is level.
    const bool isUpright = point.x != place.point.x; // the line: it took the x of the previous point
    return exactPlace(point, getLessPointFormula(previousFormula, place.formula, isUpright));
}

auto ZuSBEDrawBarCmdState::offsetPlace(const QString& baseFormula, const Point& point) const -> Place
{
    // The offset is the difference to the base: from (100, 50) to (100, 250) it is (0, 200).
    return exactPlace(point, getOffsetPointFormula(baseFormula, point - getPointByFormula(baseFormula)));
}

auto ZuSBEDrawBarCmdState::exactPlace(const Point& point, const QString& formula) const -> Place
{
    // An object that stands at the point takes precedence over the composed formula, so the bar
    // refers to that object.
    ZuSBESelectableObj* hit = exactHitAt(point);
    return hit ? placeOf(hit, point) : Place{point, formula};
}

ZuSBESelectableObj* ZuSBEDrawBarCmdState::exactHitAt(const Point& point) const
{
    ZuSBEHitServer& hitServer = *m_pOwner->getHitServer();
    ZuSBESelectableObj* hovered = hitServer.getSnapAssistPoint();
    // hitTest also answers objects that are merely near and changes the hovered point. Hence the
    // hovered point is saved and put back, and the hit counts only if its own point matches.
    ZuSBESelectableObj* hit = hitTest(point);
    hitServer.setSnapAssistPoint(hovered); // the mouse is not there
    return hit && getSelectPoint(hit, point).IsEqualTo(point, kLengthTolerance) ? hit : nullptr;
}

ZuSBESelectableObj* ZuSBEDrawBarCmdState::keep(const Place& place)
{
    // In free space this answers null. Only a place that has a formula but no object goes on to be
    // registered.
    if (place.object || place.formula.isEmpty())
        return place.object;
    return polygonManager().getGeoPointByFormula(place.formula, true);
}

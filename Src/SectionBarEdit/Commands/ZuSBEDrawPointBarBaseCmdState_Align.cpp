// A point bar that is dropped near line bars touches them.

#include "SectionBarEdit/Commands/ZuSBEDrawPointBarBaseCmdState.h"

#include "Common/VSRNumber.h"
#include "DomainModel/BusinessRules/FormulaRule/ComposedFormulas.h"
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ViewObjects/ZuSBELineBarVO.h"
#include "DomainModel/ZuSBECommon/FormulaText.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "DomainModel/ZuSBECommon/Touching.h"
#include "DomainModel/ZuSBEGeoCommon/WrappedBars.h"
#include "PlaneAlgorithms/CurveDistance.h"
#include "PlaneAlgorithms/CurveLength.h"
#include "PlaneAlgorithms/CurveRelation.h"
#include "PlaneAlgorithms/Intersection.h"
#include "PlaneAlgorithms/Offset.h"
#include "PlaneAlgorithms/Position.h"
#include "StaticTexts/FormulaKeywords.h"
#include "UI/ZuSBEHitServer.h"

#include <limits>
#include <optional>

namespace {

using Point = hxr::CVec2<double>;

constexpr int kNone = -1;
constexpr double kRounding = 0.5;    // of places on guide lines and of their offsets
constexpr double kSideOnly = 0.01;   // of the way to the mouse
constexpr double kFarthestSlide = 3; // along a guide line, times what a bar would stand in a leg

struct Segment
{
    int bar;
    int index;
    const hxr::CCurve2d* curve;
    double clearance; // from the curve to the centre of a bar that touches it
};

// Flattens the line bars into single segments, each remembering its bar's index in the list.
// Entities that are no line bars and missing lines are skipped, so indices can have gaps. The
// touching function takes diameters, hence twice the radius.
std::vector<Segment> segmentsOf(const QList<ZuSBELineBarVO*>& vos, double radius)
{
    std::vector<Segment> segments;
    for (int i = 0; i < vos.size(); ++i) {
        const auto* bar = dynamic_cast<const ZuSBELineBarEO*>(vos[i]->getEntity());
        for (int j = 0; bar && j < bar->getLineCount(); ++j) {
            if (bar->getLine(j))
                segments.push_back({i, j, bar->getLine(j), touching(bar->getDiameter(0), 2 * radius)});
        }
    }
    return segments;
}

// Between the ends: a far segment that merely points at the mouse must not draw the bar away.
std::optional<Segment> nearestOf(const std::vector<Segment>& segments, const Point& point)
{
    std::optional<Segment> nearest;
    double shortest = std::numeric_limits<double>::max();
    for (const Segment& segment : segments) {
        const double distance = tqv::distanceToCurve(point, segment.curve, hxr::Extent::Bounded);
        // Only a clearly shorter distance replaces the current one. On a tie the earlier segment
        // stays, which favours the bar that comes first in the list.
        if (compareWithTolerance(distance, shortest, kFinestTolerance) < 0) {
            nearest = segment;
            shortest = distance;
        }
    }
    return nearest;
}

// The curve on which the centre of a touching bar can lie, on the point's side. A positive offset
// goes left: with a clearance of 15 that is +15 on the left and -15 otherwise, also for a point
// right on the curve.
hxr::CRefPtr<hxr::CCurve2d> centresBeside(const Segment& segment, const Point& point)
{
    const bool isLeft = tqv::pointSegSide(point, segment.curve) == tqv::SideLeft;
    return hxr::CRefPtr<hxr::CCurve2d>(
        tqv::offSetCurve(segment.curve, isLeft ? segment.clearance : -segment.clearance));
}

// Where both centre curves cross, a bar touches both segments. For legs along x = 0 and y = 0 with
// clearances of 15 and the point (12, 13), the crossing is (15, 15), about 3.6 away, and is taken
// if reach is larger. Reach shrinks with each hit, so the nearest crossing wins.
std::optional<Point> placeInCorner(const Segment& first, const Segment& second, const Point& point,
                                   double reach)
{
    const auto firstCentres = centresBeside(first, point);
    const auto secondCentres = centresBeside(second, point);
    if (!firstCentres || !secondCentres)
        return std::nullopt;

    std::vector<Point> crossings;
    tqv::extIntersect(firstCentres.get(), secondCentres.get(), crossings, hxr::g_DistEpsilon);
    std::optional<Point> place;
    for (const Point& crossing : crossings) {
        if (compareWithTolerance(crossing.DistanceTo(point), reach, kFinestTolerance) < 0) {
            place = crossing;
            reach = crossing.DistanceTo(point);
        }
    }
    return place;
}

Point placeBeside(const Segment& segment, const Point& point)
{
    // The foot stays between the ends, so past an end the bar swings around it. With the end at
    // (0, 0), the point (3, 4) and a clearance of 10, the direction is (0.6, 0.8) and the place
    // (6, 8).
    const Point foot = tqv::closestPointTo(point, segment.curve, hxr::Extent::Bounded);
    const Point away =
        foot.IsEqualTo(point, hxr::g_DistEpsilon) // right on the line bar: either side will do
            ? segment.curve->FirstDerivative(tqv::getNearestT(segment.curve, foot)).TurnedLeft()
            : point - foot;
    return foot + away.Normalized() * segment.clearance;
}

// A leg that a bar there would stand in, although it is not one of those along the leg.
std::optional<Segment> crossingLegAt(const Point& place, const QList<ZuSBELineBarVO*>& vos, double radius)
{
    for (int i = 0; i < vos.size(); ++i) {
        const auto& bar = static_cast<const ZuSBELineBarEO&>(*vos[i]->getEntity());
        const double clearance = touching(bar.getDiameter(0), 2 * radius);
        const std::vector<BarLeg> legs = barLegs(bar.getGeoObjs(), bar.alignOffset());
        for (int j = 0; j < int(legs.size()); ++j) {
            const auto& [axis, throughBars] = legs[j];
            // Both tests allow for rounding. With a clearance of 15, a place 14.6 from the axis
            // still counts as touching and one at 14.4 stands in the leg. The second test leaves
            // out places on the line for bars along the leg, extended beyond its ends.
            if (tqv::distanceToCurve(place, axis.get(), hxr::Extent::Bounded) < clearance - kRounding &&
                tqv::distanceToCurve(place, throughBars.get(), hxr::Extent::Carrier) > kRounding)
                return Segment{i, j, axis.get(), clearance};
        }
    }
    return std::nullopt;
}

} // namespace

void ZuSBEDrawPointBarBaseCmdState::findAlignBars(const Point& point)
{
    // The marks sit on the view objects of the old list, so they are removed before that list is
    // lost.
    unsnapAlignBars();
    m_alignBarVOs.clear();
    // Set before lineBarsAt, which searches with it. Without a description the last value stays.
    if (const ZuSBEBarInfoEO* bars = description())
        m_dHalfDiameter = bars->getMaxDiameter() / 2;
    section().isDrawPointBar(true);
    m_alignBarVOs = lineBarsAt(point);
}

QList<ZuSBELineBarVO*> ZuSBEDrawPointBarBaseCmdState::lineBarsAt(const Point& place) const
{
    // With automatic alignment off the list is empty, and fixPointByAlignBars then returns points
    // unchanged.
    return m_pOwner->autoAlignBar() ? m_pOwner->getHitServer()->hitTestAlignBars(place, m_dHalfDiameter)
                                    : QList<ZuSBELineBarVO*>();
}

void ZuSBEDrawPointBarBaseCmdState::unsnapAlignBars()
{
    for (ZuSBELineBarVO* vo : std::as_const(m_alignBarVOs))
        vo->setSnapped(false);
}

Point ZuSBEDrawPointBarBaseCmdState::fixPointByAlignBars(const Point& point, int& firstBar, int& secondBar,
                                                         int& firstSegment, int& secondSegment,
                                                         int& firstSide, int& secondSide)
{
    // Bars and sides get their "none" values at once, but segment indices are written only when a
    // line bar is found. Callers therefore look at firstBar before they use a segment.
    firstBar = secondBar = kNone;
    firstSide = secondSide = tqv::SideOn;
    std::vector<Segment> segments = segmentsOf(m_alignBarVOs, m_dHalfDiameter);
    const auto first = nearestOf(segments, point);
    if (!first)
        return point;

    // The nearest segment and those parallel to it cannot form a corner with it, so the second is
    // sought among the rest.
    std::erase_if(segments, [&](const Segment& other) {
        return other.curve == first->curve ||
               tqv::isParallel(first->curve, other.curve, hxr::g_ParallelEpsilon, hxr::g_DistEpsilon);
    });
    const auto second = nearestOf(segments, point);
    // The corner counts only if its crossing is less than half a bar diameter from the point;
    // otherwise the bar touches the first segment alone.
    const auto corner = second ? placeInCorner(*first, *second, point, m_dHalfDiameter) : std::nullopt;
    const Point place = corner ? *corner : placeBeside(*first, point);

    // The side is that of the final place, not of the point asked for. The snapped mark stays
    // until unsnapAlignBars runs, so several calls on one list add up their marks.
    const auto touch = [&](const Segment& segment, int& bar, int& index, int& side) {
        m_alignBarVOs[segment.bar]->setSnapped(true);
        bar = segment.bar;
        index = segment.index;
        side = tqv::pointSegSide(place, segment.curve);
    };
    touch(*first, firstBar, firstSegment, firstSide);
    secondSegment = kNone;
    if (corner)
        touch(*second, secondBar, secondSegment, secondSide);
    return place;
}

Point ZuSBEDrawPointBarBaseCmdState::fixPointByAlignBars(const Point& point)
{
    int unused = 0;
    return fixPointByAlignBars(point, unused, unused, unused, unused, unused, unused);
}

double ZuSBEDrawPointBarBaseCmdState::depthAt(const Point& place) const
{
    const hxr::CPolygon* outline = polygonManager().getPolygon();
    // Without an outline the depth is unlimited, so every place has cover.
    return outline ? tqv::minDistance(place, outline) : std::numeric_limits<double>::max();
}

bool ZuSBEDrawPointBarBaseCmdState::hasCover(const Point& place) const
{
    // With a protective thickness of 20 and a half diameter of 10, a centre 29.5 deep is enough,
    // as rounding may cost 0.5.
    return depthAt(place) >= section().getProtectThickness() + m_dHalfDiameter - kRounding;
}

Point ZuSBEDrawPointBarBaseCmdState::onSideWithCover(const Point& mouse)
{
    int bar = kNone, segment = kNone, unused = 0;
    const Point place = fixPointByAlignBars(mouse, bar, unused, segment, unused, unused, unused);
    if (bar == kNone || hasCover(place))
        return mouse;
    const auto& lineBar = static_cast<const ZuSBELineBarEO&>(*m_alignBarVOs[bar]->getEntity());
    const Point foot = tqv::closestPointTo(place, lineBar.getLine(segment), hxr::Extent::Bounded);
    // Mirrors the place through its foot on the line bar: foot (0, 0) and place (0, -15) give (0,
    // 15). It is returned only if it lies deeper, and aligning from it then leads to that side.
    // Equal depths keep the mouse.
    const Point other = foot + (foot - place);
    return depthAt(other) > depthAt(place) ? other : mouse;
}

auto ZuSBEDrawPointBarBaseCmdState::placeOnLineWithRoom(const Point& point) const -> std::optional<Place>
{
    const Place place = placeOnLine(point, {}, m_alignBarVOs.isEmpty() ? 0 : m_dHalfDiameter);
    const bool isOnLine = !place.formula.isEmpty();
    const bool hasRoom = !place.guideLine().isEmpty() || lineBarsAt(place.point).isEmpty();
    return isOnLine && hasRoom ? std::optional(place) : std::nullopt;
}

auto ZuSBEDrawPointBarBaseCmdState::onGuideLine(const Place& place) const -> Place
{
    if (!place.object || dynamic_cast<const ZuGuildPoint*>(place.object))
        return place;
    const Place onLine = placeOnLine(place.point, {});
    // The nearest guide line may run elsewhere, so it replaces the point only if it leads to the
    // same place within rounding.
    const bool isSamePlace = !onLine.guideLine().isEmpty() && onLine.point.IsEqualTo(place.point, kRounding);
    return isSamePlace ? onLine : place;
}

bool ZuSBEDrawPointBarBaseCmdState::isInLineBar(const Place& picked) const
{
    return picked.guideLine().isEmpty() && !lineBarsAt(picked.point).isEmpty() &&
           onGuideLine(picked).guideLine().isEmpty();
}

auto ZuSBEDrawPointBarBaseCmdState::placeClearOfLineBars(const Point& mouse) -> Place
{
    // Tries the candidates in falling order of preference: a point at the clear place, a corner at
    // the mouse, a line with room, and last an alignment to the leg. Each later one is used only
    // while the earlier ones gave nothing.
    const Point from = onSideWithCover(mouse);
    const Point clear = fixPointByAlignBars(from);
    const auto pickedAt = [this](const Point& point) {
        return hitTest({VOGuideLine}, {SelectableAssistPoint}, point);
    };
    Place place = placeOf(pickedAt(clear), clear);
    // A picked point inside a line bar is given up for a line near the mouse, or for the bare
    // clear point, which has no object and so lets the fallbacks below run.
    if (place.object && isInLineBar(place))
        place = placeOnLineWithRoom(mouse).value_or(Place{clear, {}});
    if (!place.object) { // in a corner a thick bar stands far off the point that it is meant for
        auto* corner = dynamic_cast<ZuGuildPoint*>(pickedAt(mouse));
        // Any other point found at the mouse is not used, so its snap is cleared as well.
        if (corner && corner->isCorner())
            place = placeOf(corner, mouse);
        else
            m_pOwner->getHitServer()->setSnapAssistPoint(nullptr);
    }
    if (!place.object)
        place = placeOnLineWithRoom(clear).value_or(place);
    place = clearOfCrossingLeg(place).value_or(place);
    if (!place.formula.isEmpty())
        return place;
    // In a corner it touches two legs, and the formula knows one.
    const Place beside = placeByFormula(getAlignBarPointFormula(from), clear);
    // If the formula leads elsewhere, the place goes out without one rather than moving the bar.
    return beside.point.IsEqualTo(clear, kLengthTolerance) ? beside : place;
}

Point ZuSBEDrawPointBarBaseCmdState::whereItWillStand(const Place& place)
{
    if (place.guideLine().isEmpty())
        return place.point;
    // Replaces the list and the snapped marks with those for this place, so whatever runs
    // afterwards works with its neighbours.
    findAlignBars(place.point);
    return fixPointByAlignBars(place.point);
}

auto ZuSBEDrawPointBarBaseCmdState::clearOfCrossingLeg(const Place& place) -> std::optional<Place>
{
    QString name = place.guideLine();
    hxr::CRefPtr<hxr::CCurve2d> guideLine;
    // A place that is not on a guide line, or whose line does not parse, is left to the caller as
    // it is.
    if (name.isEmpty() || !polygonManager().parseLine(name, guideLine))
        return std::nullopt;
    const auto legAt = [&](const Point& point) {
        return crossingLegAt(point, lineBarsAt(point), m_dHalfDiameter);
    };
    const std::optional<Segment> leg = legAt(place.point);
    if (!leg)
        return std::nullopt;

    // How far the bar stands in the leg: a clearance of 15 and a distance of 10 give 5, so a slide
    // along the guide line must stay below 15.
    const double depth = leg->clearance - tqv::distanceToCurve(place.point, leg->curve, hxr::Extent::Bounded);
    std::vector<Point> clear;
    // These crossings are on the guide line and touch the leg on the place's side. The first that
    // is near enough and has cover is taken.
    tqv::extIntersect(centresBeside(*leg, place.point).get(), guideLine.get(), clear, hxr::g_DistEpsilon);
    for (const Point& onLine : clear) {
        if (onLine.DistanceTo(place.point) < kFarthestSlide * depth && hasCover(onLine))
            return placeOnLine(onLine, {});
    }
    // No slide worked, so the bar goes beside the leg, with the list renewed for this place. If it
    // lacks cover there or stands in another crossing leg, the empty result makes the caller keep
    // its place.
    findAlignBars(place.point);
    const Point from = onSideWithCover(place.point);
    const Place beside = placeByFormula(getAlignBarPointFormula(from), from);
    return hasCover(beside.point) && !legAt(beside.point) ? std::optional(beside) : std::nullopt;
}

// What was picked, as the middle of a leg, stays that when the outline changes: only its distance is the bar's.
auto ZuSBEDrawPointBarBaseCmdState::besidePicked(const Place& picked, const Point& mouse) -> Place
{
    const bool isOnGrid = picked.object && picked.object->selectableType() == SelectableAxisPoint;
    const Place place = withOrtho(picked);
    // Ortho may already have moved the point out of the line bars, and then no alignment is
    // needed.
    if (lineBarsAt(place.point).isEmpty())
        return place;
    // One hundredth of the way to the mouse shows which side is meant without leaving the picked
    // point: from (0, 0) towards (40, 30) it is (0.4, 0.3).
    const Point beside = place.point + (mouse - place.point) * kSideOnly;
    dropPicked();
    findAlignBars(beside);
    // A grid crossing is not passed on as the foot, so the formula uses a position along the leg
    // instead.
    const QString formula = alignFormula(onSideWithCover(beside), isOnGrid ? Place() : place);
    const Place clear = placeByFormula(formula, place.point);
    // The place beside the bar is also taken without full cover, provided it lies deeper than the
    // picked one.
    const bool isBetter = hasCover(clear.point) || depthAt(clear.point) > depthAt(place.point);
    return !clear.formula.isEmpty() && isBetter ? clear : place;
}

QString ZuSBEDrawPointBarBaseCmdState::getAlignBarPointFormula(const Point& point)
{
    return alignFormula(point, {});
}

// Joins a foot on the leg with the alignment itself: the leg's formula, the line bar's ID, the
// next bar ID and the side. An empty result means that no line bar is near.
QString ZuSBEDrawPointBarBaseCmdState::alignFormula(const Point& point, const Place& picked)
{
    int barIndex = kNone, segment = kNone, side = tqv::SideOn, unused = 0;
    const Point place = fixPointByAlignBars(point, barIndex, unused, segment, unused, side, unused);
    if (barIndex == kNone)
        return {};

    const auto& bar = static_cast<const ZuSBELineBarEO&>(*m_alignBarVOs[barIndex]->getEntity());
    const QString line = addBraces(bar.getFormula(segment));
    const QString sideText = side == tqv::SideLeft    ? KW_POINT_SIDE_LEFT
                             : side == tqv::SideRight ? KW_POINT_SIDE_RIGHT
                                                      : QString();
    const QString alignment = line + FORMULA_POINT_SEP + intToStr(bar.getSBEID()) + FORMULA_POINT_SEP +
                              intToStr(section().getNextBarID()) + sideText;

    QString foot = picked.formula;
    const auto isOnLeg = [&] {
        return tqv::distanceToCurve(picked.point, bar.getLine(segment), hxr::Extent::Bounded) <=
               kLengthTolerance;
    };
    // A picked point keeps its own formula only if it lies on this leg.
    if (foot.isEmpty() || !isOnLeg()) {
        const hxr::CCurve2d* leg = bar.getLine(segment);
        // The foot becomes a share of the leg's length: 50 along a leg of 200 gives 0.25, which
        // keeps its proportion when the leg changes length.
        const double length = tqv::lengthAtPoint(leg, place, hxr::Extent::Bounded);
        foot = getScalePointFormula(bar.getFormula(segment), length / leg->Length());
        Point evaluated;
        polygonManager().parseToWQNPoint(foot, evaluated); // for its canonical form
    }
    // The closing keyword is what typedPlace looks for to tell that the last point was placed
    // beside a line bar.
    return addBraces(foot) + FORMULA_POINT_SEP + addBraces(alignment) + KW_ALIGN_ONE_BAR_POINT;
}

// A rectangular hoop that has nothing but its diagonal, four times over, gets its sides from the two bars at the
// diagonal's ends.

#include "DomainModel/BarContainer/Container/ZuSBEBaseBarContainer.h"

#include "DomainModel/BarContainer/Bars/ZuSBEPointBar.h"
#include "DomainModel/BarContainer/Outline/ZuSBEPolyManager.h"
#include "DomainModel/BusinessRules/FormulaRule/ComposedFormulas.h"
#include "DomainModel/BusinessRules/FormulaRule/ZuSBELineFormulaRule.h"
#include "DomainModel/ZuSBECommon/MemberKind.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "DomainModel/ZuSBECommon/Touching.h"
#include "DomainModel/ZuSBEGeoCommon/BarObjects.h"
#include "Geometry/CLine2d.h"
#include "Geometry/CPositionJudge.h"
#include "PlaneAlgorithms/CurveDistance.h"

#include <algorithm>

namespace {

using CurvePtr = hxr::CRefPtr<hxr::CCurve2d>;
using Point = hxr::CVec2<double>;

constexpr int kSides = 4;
constexpr std::size_t kDiagonalBars = 2;
constexpr double kOnCorner = 4; // in x and in y

struct Corner
{
    Point place;
    QString formula;
    int barID;
};

// The ID travels with the formula because createNewRectSegs writes both into the formulas of the
// two sides that meet here.
Corner cornerOf(const ZuSBEPointBar& bar)
{
    return {bar.getPoint(0), bar.getFormula(0), bar.getSBEID()};
}

// One of the other two corners, with the bar that stands there if there is one.
Corner cornerBetween(const Corner& near, const Corner& far, bool isXOfNear,
                     const std::vector<ZuSBEPointBar*>& bars)
{
    // Near (0, 0) and far (400, 600) give (0, 600) when x is taken from near, and (400, 0)
    // otherwise.
    const Point place = isXOfNear ? Point(near.place.x, far.place.y) : Point(far.place.x, near.place.y);
    // The first bar close enough wins, and it lends its formula and ID but not its position. The
    // corner keeps the calculated place, so the sides stay parallel to the axes even when the bar
    // stands up to 4 off.
    for (const ZuSBEPointBar* bar : bars) {
        const Point away = bar->getPoint(0) - place;
        if (bar->getAssistPoint(0) && std::abs(away.x) <= kOnCorner && std::abs(away.y) <= kOnCorner)
            return {place, bar->getFormula(0), bar->getSBEID()};
    }
    // With no bar there, the formula is composed from those of the two diagonal corners, and kNoID
    // tells the side formula that no bar belongs to this end.
    return {place, getLessPointFormula(near.formula, far.formula, isXOfNear), ZuSBEBar::kNoID};
}

int compare(double a, double b)
{
    return compareWithTolerance(a, b, hxr::g_DistEpsilon);
}

} // namespace

bool ZuSBEBaseBarContainer::isUpdatedRectHoopBar(const QList<ZuSBESelectableObj*>& segments) const
{
    // The first segment stands for the diagonal. Any other number of segments, or a first one that
    // is not straight, means the hoop is left as it is.
    const hxr::CCurve2d* diagonal = segments.size() == kSides ? curveOfSegment(segments.first()) : nullptr;
    if (!diagonal || diagonal->Type() != hxr::CCurve2d::StraightLine)
        return false;
    return std::all_of(segments.begin() + 1, segments.end(), [diagonal](ZuSBESelectableObj* segment) {
        return hxr::CPositionJudge::GetCurveCurvePosition(diagonal, curveOfSegment(segment)) ==
               hxr::CurvesCoincide;
    });
}

void ZuSBEBaseBarContainer::adjustRectSegLines(const QList<ZuSBESelectableObj*>& segments, double barRadius,
                                               double hoopRadius)
{
    // The radii are halves of the diameters that recalcLineBar has at hand: barRadius of what the
    // hoop wraps, hoopRadius of the hoop itself.
    const hxr::CCurve2d* diagonal = curveOfSegment(segments.value(0));
    if (missing(diagonal, "pDiagonalLine为空"))
        return;
    QStringList formulas;
    // The new sides have to be complete before the loop below, because the diagonal is the curve
    // of the first segment and that segment gets a new line there.
    const std::vector<CurvePtr> sides = createNewRectSegs(
        diagonal, findDiagonalBars(*diagonal, barRadius, hoopRadius), barRadius, hoopRadius, formulas);

    // When no pair of bars is found, formulas stays empty and no segment is touched. Otherwise
    // sides and formulas are filled in step, so one index serves both.
    for (int i = 0; i < std::min(segments.size(), formulas.size()); ++i) {
        auto* segment = dynamic_cast<ZuAssistLine*>(segments[i]);
        if (missing(segment, "listSegLines[i]为空"))
            continue;
        segment->setLine(sides[i]);
        segment->setFormula(formulas[i]);
    }
}

// Two, or none.
std::vector<ZuSBEPointBar*> ZuSBEBaseBarContainer::findDiagonalBars(const hxr::CCurve2d& diagonal,
                                                                    double barRadius, double hoopRadius)
{
    std::vector<ZuSBEPointBar*> found;
    const auto takeIfAlong = [&](ZuSBEPointBar* bar, hxr::Extent extent) {
        // The second search runs over bars that the first may have taken already, and a bar
        // counted twice would pass for a pair.
        if (!bar || !bar->getAssistPoint(0) || std::ranges::count(found, bar) > 0)
            return;
        const double distance = tqv::distanceToCurve(bar->getPoint(0), &diagonal, extent);
        // A bar counts when it touches the diagonal by its own diameter, or when it lies no
        // farther off than the distance for barRadius. The radii are doubled because both helpers
        // take diameters.
        if (compare(distance, touching(2 * hoopRadius, bar->getDiameter(0))) == 0 ||
            compare(distance, aroundBars(2 * hoopRadius, 2 * barRadius)) <= 0)
            found.push_back(bar);
    };

    // The first search keeps to the diagonal between its ends. The wider one further down follows
    // the line beyond them and runs just when fewer than two bars turn up here.
    for (ZuSBEPointBar* bar : pointBars())
        takeIfAlong(bar, hxr::Extent::Bounded);
    if (found.size() == kDiagonalBars)
        return found;
    if (found.size() > kDiagonalBars) {
        // Bars between the ends also lie along the diagonal. At distances 0, 250 and 500 from its
        // start, those at 0 and 500 are kept. With equal distances, minmax gives the first
        // smallest and the last largest, so the two are still different bars.
        const auto [nearest, farthest] = std::ranges::minmax(found, {}, [&](const ZuSBEPointBar* bar) {
            return bar->getPoint(0).DistanceTo(diagonal.StartPoint());
        });
        return {nearest, farthest};
    }

    for (ZuSBEBar* bar : m_vecPointBars)
        takeIfAlong(dynamic_cast<ZuSBEPointBar*>(bar), hxr::Extent::Carrier);
    // Unlike the first search, this one does not pick from a larger number: three bars on the
    // extended line give none, since the farthest could belong to something else on it.
    if (found.size() != kDiagonalBars || missing(m_pPolyManager, "m_pPolyManager为空"))
        return {};
    // These bars may lie off the diagonal's ends, so they are put where their formulas lead now,
    // before the corners are read from them. A formula that cannot be parsed leaves its bar in
    // place.
    for (ZuSBEPointBar* bar : found) {
        QString formula = bar->getFormula(0);
        if (Point place; m_pPolyManager->parseToWQNPoint(formula, place))
            bar->getAssistPoint(0)->setPoint(place);
    }
    return found;
}

std::vector<CurvePtr> ZuSBEBaseBarContainer::createNewRectSegs(const hxr::CCurve2d* diagonal,
                                                               const std::vector<ZuSBEPointBar*>& bars,
                                                               double barRadius, double hoopRadius,
                                                               QStringList& formulas) const
{
    if (missing(diagonal, "pDiagonalLine为空") || bars.size() < kDiagonalBars || !bars[0] || !bars[1])
        return {};

    Corner near = cornerOf(*bars[0]);
    Corner far = cornerOf(*bars[1]);
    const Point start = diagonal->StartPoint();
    // The round begins at the bar closer to the diagonal's start, whatever order the caller gives.
    if (compare(start.DistanceTo(near.place), start.DistanceTo(far.place)) >= 0)
        std::swap(near, far);
    const std::vector<ZuSBEPointBar*> all = pointBars();
    // The order goes round the rectangle, so neighbours share x or y: (0, 0), (0, 600), (400,
    // 600), (400, 0) for the example at cornerBetween. Swapping two entries would turn sides into
    // diagonals.
    const Corner corners[kSides] = {near, cornerBetween(near, far, true, all), far,
                                    cornerBetween(near, far, false, all)};

    const hxr::CLine2d firstSide(corners[0].place, corners[1].place);
    // Since the round keeps one direction, the centre is on the same hand of every side, and
    // testing the first is enough. In the example that side runs up from (0, 0) to (0, 600) with
    // the centre (200, 300) to its right, so the offset stays positive and moves the side left,
    // away from the centre.
    const bool isCentreLeft =
        compare(tqv::signedDistanceToCurve((near.place + far.place) * 0.5, &firstSide), 0) >= 0;
    const double outwards = aroundBars(2 * hoopRadius, 2 * barRadius) * (isCentreLeft ? -1 : 1);
    // Some element kinds count the align side the other way round. That turns the keyword in the
    // formula but not the offset of the line.
    const bool isKeywordLeft = isCentreLeft != kindOf(m_nElementType).revertsAlignSide;

    std::vector<CurvePtr> sides;
    for (int i = 0; i < kSides; ++i) {
        const Corner& from = corners[i];
        // The remainder closes the ring: side 3 runs from corner 3 back to corner 0.
        const Corner& to = corners[(i + 1) % kSides];
        // The offset goes into the line alone, while the formula is made from the corners as they
        // were. Sides are shifted but not lengthened: with an offset of 10, the first one runs
        // from (-10, 0) to (-10, 600).
        sides.emplace_back(new hxr::CLine2d(from.place, to.place))->Offset(outwards);
        formulas.append(
            ZuSBELineFormulaRule::formatLineFormula(getStraightLineFormula(from.formula, to.formula),
                                                    from.barID, to.barID, ZuSBEBar::kNoID, isKeywordLeft));
    }
    return sides;
}

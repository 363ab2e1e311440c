/*
 * Draws the guide lines of the outline manager and finds the reference geometry under the cursor.
 * hit goes through the kinds in a fixed order and stops at the first that yields something; for
 * points, hitPoint lets NearestPoint compare the candidates, checking the distance before anything
 * else. Lines and points are fetched from the manager on every call, and selection and snapping
 * are flags on these objects, so no copy here needs refreshing when they change. Without a manager
 * there are no guide lines, and hit finds nothing.
 */
#include "DomainModel/ViewObjects/ZuSBEGuildLineVO.h"

#include "DomainModel/BusinessRules/FormulaRule/ZuSBELineFormulaRule.h"
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ViewObjects/ReferenceLines.h"
#include "DomainModel/ViewObjects/SelectionDrag.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "Drawing/KDrawFunc2d.h"

#include <limits>

namespace {

using Point = hxr::CVec2<double>;

constexpr int kGuideLineColour = 0xF0CAA6;
constexpr double kGuideLineWidth = 0.1;
constexpr double kFarthest = std::numeric_limits<double>::max();

// The nearest point to the cursor, of those offered so far.
class NearestPoint
{
public:
    explicit NearestPoint(const Point& cursor) : m_cursor(cursor) {}

    // What else a point must fulfil is only asked for one that would be the nearest.
    template <class Condition>
    void offer(ZuAssistPoint* candidate, double reach, Condition isAccepted)
    {
        // A later candidate has to be nearer by more than the tolerance, so of points in the same
        // place the first one offered stays. At the start m_distance is the largest double, and
        // reach alone sets the limit.
        const double limit = std::min(reach, m_distance - kLengthTolerance);
        const double away = m_cursor.DistanceTo(candidate->point());
        if (away < limit && isAccepted(*candidate)) {
            m_point = candidate;
            m_distance = away;
        }
    }

    ZuAssistPoint* point() const { return m_point; }
    double distance() const { return m_distance; }

private:
    Point m_cursor;
    ZuAssistPoint* m_point = nullptr;
    double m_distance = kFarthest;
};

} // namespace

ZuSBEGuildLineVO::ZuSBEGuildLineVO(ZuSBEPolygonManager* outline)
    : ZuSBEBaseVO(VOGuideLine), m_pPolyongManager(outline)
{
    if (!missing(outline, "pPolygonManager为空"))
        setSelectableType(SelectableGuideLine);
}

QList<ZuGuildLine*> ZuSBEGuildLineVO::guideLines() const
{
    return m_pPolyongManager ? m_pPolyongManager->getGuildLines() : QList<ZuGuildLine*>();
}

// Guide lines on both sides of a T's stem coincide: the hovered or selected one lies on top.
void ZuSBEGuildLineVO::draw(HDC dc, const KCoordTrans* trans) const
{
    for (const bool isMarked : {false, true}) {
        for (const ZuGuildLine* line : guideLines()) {
            if (line->line() && isMarked == (line->selected() || line->isSnapped()))
                KDrawFunc2d::drawXLine(dc, trans, *line->line(), kGuideLineWidth, PenDot,
                                       referenceLineColour(*line, kGuideLineColour));
        }
    }
}

// Those that coincide may also share one curve.
void ZuSBEGuildLineVO::move(const Point& offset)
{
    std::set<const hxr::CCurve2d*> moved;
    for (const ZuGuildLine* line : guideLines()) {
        // insert reports false for a curve that was already moved. Without this, two lines sharing
        // a curve would shift it twice: by 20 for an offset of 10.
        if (line->line() && moved.insert(line->line().get()).second)
            line->line()->Move(offset);
    }
}

ZuSBESelectableObj* ZuSBEGuildLineVO::hit(const std::set<int>& kinds, const Point& point, bool midPointSnap,
                                          double& distance, double tolerance)
{
    // hitPoint and the calls below use the manager without asking again.
    if (!m_pPolyongManager)
        return nullptr;

    distance = kFarthest;
    // A larger tolerance narrows the catch here, while in hitVertPoint and hitIntPoint it raises
    // the value passed on: with a hitTolerance() of 10 and a tolerance of 2, lines get 8 and those
    // two get 12.
    const double reach = hitTolerance() - tolerance;
    ZuSBESelectableObj* found = nullptr;
    if (kinds.count(SelectableAssistPoint))
        found = hitPoint(point, midPointSnap, distance, tolerance);
    if (!found && kinds.count(SelectableGuideLine)) {
        // The line found may have others in the same place, so the manager gets the cursor too and
        // settles which of them is returned.
        if (ZuGuildLine* line = firstLineWithin(reach, point, guideLines(), &ZuGuildLine::line, distance))
            found = m_pPolyongManager->getGuildLineBeside(point, line);
    }
    if (!found && kinds.count(SelectableSideLine))
        found =
            firstLineWithin(reach, point, m_pPolyongManager->getSideLines(), &ZuSideLine::getLine, distance);
    return found;
}

// Every mouse move asks for all points: only those that would be the nearest may cost more than their distance.
ZuAssistPoint* ZuSBEGuildLineVO::hitPoint(const Point& point, bool midPointSnap, double& distance,
                                          double tolerance) const
{
    const auto isOffered = [&](const ZuAssistPoint& candidate) {
        return midPointSnap || !cancelSnapGuildLineMidPt(candidate);
    };
    const auto isOfferedAndValid = [&](const ZuAssistPoint& candidate) {
        // parsePoint gets a copy of the formula, and the place it works out is dropped: what
        // counts is whether it succeeds.
        QString formula = candidate.formula();
        Point place;
        return isOffered(candidate) && m_pPolyongManager->parsePoint(formula, place);
    };

    // Guide points catch the cursor from twice as far.
    const double guideReach = 2 * hitTolerance() - tolerance;
    // The tolerance passed in has no say for assist points.
    const double assistReach = hitTolerance() - kLengthTolerance;
    NearestPoint nearest(point);
    // Middles come in the second pass: since NearestPoint keeps the earlier of two points in one
    // place, the other point wins there, but a middle that is clearly nearer still replaces it.
    for (const bool isMiddle : {false, true}) { // a middle that is a corner too is offered as the corner
        for (int i = 0; i < m_pPolyongManager->getGuildPointCount(); ++i)
            nearest.offer(
                m_pPolyongManager->getGuildPointByIndex(i), guideReach, [&](const ZuAssistPoint& candidate) {
                    return m_pPolyongManager->isMidPt(&candidate) == isMiddle && isOffered(candidate) &&
                           m_pPolyongManager->isGuildPointOffered(candidate);
                });
    }
    // Offered last, an assist point wins over a guide point just when it is nearer by more than
    // the tolerance.
    for (int i = 0; i < m_pPolyongManager->getAssistPointCount(); ++i)
        nearest.offer(m_pPolyongManager->getAssistPointByIndex(i), assistReach, isOfferedAndValid);
    distance = nearest.distance();
    return nearest.point();
}

// While the cursor does not snap to the middle of lines, it still does where a bar stands there, and to the corner that
// is left of a guide line.
bool ZuSBEGuildLineVO::cancelSnapGuildLineMidPt(const ZuAssistPoint& point) const
{
    const auto* guidePoint = dynamic_cast<const ZuGuildPoint*>(&point);
    if (guidePoint && guidePoint->isCorner())
        return false;
    const ZuSBESectionBarEO* section = m_pPolyongManager->getSectionBarEo();
    // True, and so no snapping, for a middle where no bar stands. Without a section nothing is
    // cancelled.
    return !missing(section, "pSBEEntityObj为空") && m_pPolyongManager->isMidPt(&point) &&
           !section->isHasBarAtPt(point.point());
}

ZuSBESelectableObj* ZuSBEGuildLineVO::hitVertPoint(const QString& baseFormula, const Point& point,
                                                   const QStringList& lineFormulas, double tolerance)
{
    return ZuSBELineFormulaRule::calcVerticalPtByLine(m_pPolyongManager, baseFormula, point, lineFormulas,
                                                      hitTolerance() + tolerance);
}

ZuSBESelectableObj* ZuSBEGuildLineVO::hitIntPoint(const QString& baseFormula, const Point& point,
                                                  const QStringList& lineFormulas, double tolerance)
{
    return ZuSBELineFormulaRule::calcIntPtByLine(m_pPolyongManager, baseFormula, point, lineFormulas,
                                                 hitTolerance() + tolerance);
}

QList<ZuSBESelectableObj*> ZuSBEGuildLineVO::select(const std::set<int>& kinds,
                                                    const hxr::CBox2<double>& rect, double)
{
    if (!kinds.count(SelectableGuideLine))
        return {};
    const SelectionDrag drag(rect);
    const auto rectangle = drag.rectangle();
    // A drag that is no window needs its rectangle for the test; without one the selection stays
    // as it was.
    if (!drag.isWindow() && !rectangle)
        return {};

    const auto isCovered = [&](const hxr::CCurve2d& curve) {
        return drag.isWindow() ? drag.contains(curve)
                               : tqv::linePolyPosition(&curve, rectangle.get()) != hxr::CurveOutside;
    };
    for (ZuGuildLine* line : guideLines()) {
        // Covered lines flip and the rest keep their state: selected and covered gives false,
        // selected and not covered stays true.
        if (line->line())
            line->setSelected(line->selected() != isCovered(*line->line()));
    }
    // All selected lines are returned, also those from earlier drags.
    return getSelectedSelectableObjs();
}

QList<ZuSBESelectableObj*> ZuSBEGuildLineVO::getSelectedSelectableObjs()
{
    return selectedOf(guideLines());
}

void ZuSBEGuildLineVO::clearSnapState()
{
    for (ZuGuildLine* line : guideLines())
        line->setSnapped(false);
}

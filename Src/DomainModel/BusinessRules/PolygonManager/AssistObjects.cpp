/*
 * Finds assist points and lines by the text of their formula, makes those that are new, and
 * evaluates existing ones again. The provide functions look a text up first and evaluate it only
 * on a miss; the result is then kept under its lasting text. A recalculated line first gets its
 * new curve, then leaves its vertices, middle and crossings as points, and is itself kept last.
 * The lists, tables, ID counters and line boxes in AssistObjects are shared by all these steps. An
 * object whose formula fails is frozen by recalcAssistObject, while tryRecalcAssistObject only
 * reports it.
 */
#include "DomainModel/BusinessRules/PolygonManager/AssistObjects.h"

#include "Common/VSRText.h"
#include "DomainModel/BusinessRules/PolygonManager/PointNumbers.h"
#include "DomainModel/ZuSBECommon/FormulaText.h"
#include "PlaneAlgorithms/CurveLength.h"
#include "PlaneAlgorithms/Intersection.h"
#include "StaticTexts/FormulaKeywords.h"

namespace {

using Point = hxr::CVec2<double>;
using CurvePtr = hxr::CRefPtr<hxr::CCurve2d>;

constexpr double kLongestLine = 200000; // beyond it a line is evaluated again from its canonical text

// By which an object is known. Bars take copies of it, and outlast the numbers of the guide points.
QString lastingFormula(const AssistObjects& assists, const QString& canonical)
{
    return withoutPointNumbers(deleteBraces(canonical),
                               [&](const QString& name) { return assists.pointByName.value(name); });
}

// A name wins over a formula. The place is used for a new point only: one that is already known is
// returned where it stands, and keepPointAt is there to move it.
ZuAssistPoint* keepPoint(AssistObjects& assists, const QString& formula, const Point& place)
{
    if (ZuAssistPoint* named = assists.pointByName.value(formula))
        return named;
    // Looked up with value(), because operator[] below would leave a null entry for an unknown
    // formula.
    if (!assists.makesPoints)
        return assists.pointByFormula.value(formula);
    // The reference points into the table, so nothing may be inserted there until the new point is
    // assigned through it.
    ZuAssistPoint*& point = assists.pointByFormula[formula];
    if (!point) {
        point = assists.points.add(
            std::make_unique<ZuAssistPoint>(assists.elementType, assists.nextPointID++, formula));
        point->setPoint(place);
    }
    return point;
}

// Works like keepPoint, except that makesPoints has no say: a new line is made even when it is
// false.
ZuAssistLine* keepLine(AssistObjects& assists, const QString& formula, const CurvePtr& curve)
{
    if (ZuAssistLine* named = assists.lineByName.value(formula))
        return named;
    ZuAssistLine*& line = assists.lineByFormula[formula];
    if (!line) {
        line = assists.lines.add(std::make_unique<ZuAssistLine>(assists.nextLineID++, formula));
        line->setLine(curve);
    }
    return line;
}

// The place counts, also for a point that is known at another one.
void keepPointAt(AssistObjects& assists, const QString& formula, const Point& place)
{
    // Null when makesPoints is false and the point isn't known.
    if (ZuAssistPoint* point = keepPoint(assists, formula, place))
        point->setPoint(place);
}

void keepVertices(AssistObjects& assists, const QString& formula)
{
    QString first, second, third, keyword;
    splitLineFormula(formula, first, second, third, keyword);
    if (keyword != KW_LINE && keyword != KW_ARC)
        return;
    // A vertex whose formula fails is passed over; the others are still kept.
    provideAssistPoint(assists, first);
    provideAssistPoint(assists, second);
    if (keyword == KW_ARC)
        provideAssistPoint(assists, third);
}

void keepCrossings(AssistObjects& assists, const QString& formula, const hxr::CCurve2d& curve)
{
    // Boxes match lines by index, so only lines added since the last call are measured: with 10
    // boxes and 12 lines, those at 10 and 11. A line without a curve gets a default box to keep
    // the indices in step.
    for (int i = int(assists.lineBoxes.size()); i < assists.lines.size(); ++i) {
        const CurvePtr& line = assists.lines[i]->line();
        assists.lineBoxes.push_back(line ? line->Box() : hxr::CBox2<double>());
    }

    const QString line = formulaOperand(formula) + FORMULA_POINT_SEP;
    CrossingFinder finder(curve);
    for (int i = 0; i < assists.lines.size(); ++i) {
        // The box test spares the costlier intersection for lines that are out of reach.
        if (!finder.reaches(assists.lineBoxes[i]))
            continue;
        const ZuAssistLine* other = assists.lines[i];
        const std::vector<Point>& crossings = finder.crossingsWith(other->line().get());
        if (crossings.empty())
            continue;
        const QString lines = line + formulaOperand(other->formula());
        if (crossings.size() == 1) {
            keepPointAt(assists, lines + KW_INTERSECT_POINT_0, crossings[0]);
            continue;
        }
        // The formula decides which of the two comes first: a bar there must not jump at the next recalculation.
        const auto keep = [&](const QString& keyword, Crossing crossing) {
            // When no point is found for a keyword, none is kept for it.
            Point point;
            if (findLineCrossing(&curve, other->line().get(), crossing, assists.scope.crossingOrder(),
                                 assists.scope.outline(), point))
                keepPointAt(assists, lines + keyword, point);
        };
        keep(KW_INTERSECT_POINT_0, Crossing::First);
        keep(KW_INTERSECT_POINT_1, Crossing::Second);
    }
}

bool recalcAssistPoint(AssistObjects& assists, ZuAssistPoint& point)
{
    // Evaluation may rewrite the text, so it gets a copy and the point keeps its own formula. The
    // rewritten text is what the place is then kept under.
    QString formula = point.formula();
    if (!placeByFormula(assists.scope, assists.bar, formula, point))
        return false;
    keepPoint(assists, lastingFormula(assists, formula), point.point());
    return true;
}

bool recalcAssistLine(AssistObjects& assists, ZuAssistLine& line)
{
    QString formula = trim(line.formula());
    CurvePtr curve;
    if (!parseLineFormula(assists.scope, formula, curve, assists.bar))
        return false;
    // A line of 250000 is evaluated a second time, now from the text that the first evaluation
    // left in formula; one of 200000 is not. If the second attempt fails, the line keeps its old
    // curve and leaves no points, yet the result is true, so it isn't frozen.
    if (curve->Length() - kLongestLine > hxr::g_DistEpsilon &&
        !parseLineFormula(assists.scope, formula, curve, assists.bar))
        return true;
    line.setLine(curve);

    // Must come before the points are kept, as their texts are built from this one.
    formula = lastingFormula(assists, formula);
    keepVertices(assists, formula);
    keepPoint(assists, formulaOperand(formula) + KW_MID_POINT, middlePoint(curve.get()));
    keepCrossings(assists, formula, *curve);
    // Comes after the crossings, so that an entry made here isn't among the lines just crossed.
    keepLine(assists, formula, curve);
    return true;
}

} // namespace

ZuAssistPoint* provideAssistPoint(AssistObjects& assists, const QString& formula)
{
    QString text = deleteBraces(formula);
    if (ZuAssistPoint* known = assists.pointByFormula.value(text))
        return known;
    Point point;
    // The text may have been rewritten by now, so keepPoint looks again: a different spelling of a
    // known formula still ends at the known point. With makesPoints false an unknown one gives
    // null.
    return parsePointFormula(assists.scope, text, point, assists.bar)
               ? keepPoint(assists, lastingFormula(assists, text), point)
               : nullptr;
}

ZuAssistLine* provideAssistLine(AssistObjects& assists, const QString& formula)
{
    QString text = deleteBraces(formula);
    if (ZuAssistLine* known = assists.lineByFormula.value(text))
        return known;
    CurvePtr curve;
    return parseLineFormula(assists.scope, text, curve, assists.bar)
               ? keepLine(assists, lastingFormula(assists, text), curve)
               : nullptr;
}

void recalcAssistObject(AssistObjects& assists, ZuSBESelectableObj* object)
{
    if (tryRecalcAssistObject(assists, object))
        return;
    if (auto* line = dynamic_cast<ZuAssistLine*>(object))
        freezeInPlace(assists.scope, *line);
    else
        freezeInPlace(assists.scope, static_cast<ZuAssistPoint&>(*object));
}

bool tryRecalcAssistObject(AssistObjects& assists, ZuSBESelectableObj* object)
{
    if (auto* line = dynamic_cast<ZuAssistLine*>(object))
        return line->selectableType() == SelectableGuideLine || recalcAssistLine(assists, *line);
    auto* point = dynamic_cast<ZuAssistPoint*>(object);
    return !point || recalcAssistPoint(assists, *point);
}

bool placeByFormula(const FormulaScope& scope, const PlacedNow& bar, QString& formula, ZuAssistPoint& point)
{
    // Evaluated into a local first, so a failure leaves the point untouched.
    Point place;
    if (!parsePointFormula(scope, formula, place, bar))
        return false;
    point.setPoint(place);
    return true;
}

bool placeByFormula(const FormulaScope& scope, const PlacedNow& bar, QString& formula, ZuAssistLine& line)
{
    CurvePtr curve;
    if (!parseLineFormula(scope, formula, curve, bar))
        return false;
    line.setLine(curve);
    return true;
}

// Only a reference to the curve is kept, so the curve must outlive the finder. The margin matters
// for boxes without height or width: a level line at y = 100 reaches from just below to just above
// 100, and so still meets a line that ends on it.
CrossingFinder::CrossingFinder(const hxr::CCurve2d& curve) : m_curve(curve), m_reach(curve.Box())
{
    const Point margin(hxr::g_DistEpsilon, hxr::g_DistEpsilon);
    m_reach = {m_reach.minPt - margin, m_reach.maxPt + margin};
}

const std::vector<Point>& CrossingFinder::crossingsWith(const hxr::CCurve2d* other)
{
    // Cleared first, so that null or a curve out of reach gives an empty result and not the
    // previous one.
    m_crossings.clear();
    if (other && m_reach.Overlaps(other->Box()))
        tqv::intersect(&m_curve, other, m_crossings, hxr::g_DistEpsilon);
    return m_crossings;
}

void CrossingFinder::appendCrossings(const hxr::CCurve2d* other, QList<Point>& points)
{
    // The points are copied, so they outlast the next call of crossingsWith.
    for (const Point& point : crossingsWith(other))
        points.append(point);
}

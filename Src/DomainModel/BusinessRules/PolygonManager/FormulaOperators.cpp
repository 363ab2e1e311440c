/*
 * Implements the operators behind the formula keywords. Two tables pair each keyword with its
 * number of operands and a function that computes a point or a curve. Operands that are points or
 * lines go through FormulaEvaluation, which can run further operators in turn. Parsing also
 * rewrites the operand texts in FormulaParts, and the evaluator composes the canonical formula
 * from them, so whatever a function does to its operands shows in the formula that is handed back.
 */
#include "DomainModel/BusinessRules/PolygonManager/FormulaOperators.h"

#include "Common/VSRNumber.h"
#include "DomainModel/ZuSBECommon/Curves.h"
#include "DomainModel/ZuSBECommon/FormulaText.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "DomainModel/ZuSBEGeoCommon/ReferenceCurves.h"
#include "Geometry/CLine2d.h"
#include "PlaneAlgorithms/ArcTools.h"
#include "PlaneAlgorithms/CurveDistance.h"
#include "PlaneAlgorithms/CurveLength.h"
#include "PlaneAlgorithms/Intersection.h"
#include "PlaneAlgorithms/Offset.h"
#include "StaticTexts/FormulaKeywords.h"

#include <algorithm>
#include <cmath>

namespace {

using Point = hxr::CVec2<double>;
using CurvePtr = hxr::CRefPtr<hxr::CCurve2d>;
using Arc = hxr::CArc2d;

const QString kFirstX = "0"; // of "|LLP": the x of the first point and the y of the second

// Points of one line

Point startOf(const hxr::CCurve2d* line)
{
    return line->StartPoint();
}

Point endOf(const hxr::CCurve2d* line)
{
    return line->EndPoint();
}

// The place is a template argument, so one function serves the start, the middle and the end of a
// line.
template <Point (*place)(const hxr::CCurve2d*)>
bool pointOfLine(FormulaEvaluation& evaluation, FormulaParts& formula, Point& point)
{
    CurvePtr line;
    if (!evaluation.parse(formula.operands[0], line))
        return false;
    point = place(line.get());
    return true;
}

bool scalePoint(FormulaEvaluation& evaluation, FormulaParts& formula, Point& point)
{
    auto& [lineText, ratio, unused] = formula.operands;
    CurvePtr line;
    if (!evaluation.parse(lineText, line))
        return false;
    const QString number = QString(ratio).remove(FORMULA_OPEN_BRACKET[0]).remove(FORMULA_CLOSE_BRACKET[0]);
    if (isNumeric(number))
        ratio = number;
    point = tqv::pointAtLength(line.get(), line->Length() * strToFloat(number));
    return true;
}

// Points of a point and a line, or of two of them

template <Crossing crossing>
bool crossingPoint(FormulaEvaluation& evaluation, FormulaParts& formula, Point& point)
{
    auto& [text1, text2, unused] = formula.operands;
    CurvePtr line1, line2;
    if (!evaluation.parse(text1, line1) || !evaluation.parse(text2, line2))
        return false;
    // Chosen after parsing, when the texts are canonical: an operand that is a formula starts with
    // a bracket by then, so only two guide lines given by name go to findGuideLineCrossing().
    const auto find = text1.startsWith(GUIDE_LINE_LETTER) && text2.startsWith(GUIDE_LINE_LETTER)
                          ? findGuideLineCrossing
                          : findLineCrossing;
    return find(line1.get(), line2.get(), crossing, evaluation.scope.crossingOrder(),
                evaluation.scope.outline(), point);
}

bool verticalPoint(FormulaEvaluation& evaluation, FormulaParts& formula, Point& point)
{
    Point from;
    CurvePtr line;
    if (!evaluation.parse(formula.operands[0], from) || !evaluation.parse(formula.operands[1], line))
        return false;
    // The foot of the perpendicular may lie beyond the ends of the line: from (5, 3) onto a line
    // from (0, 0) to (2, 0) it is (5, 0).
    point = tqv::closestPointTo(from, line.get(), hxr::Extent::Carrier);
    return true;
}

// Runs along the line, or on a concentric arc.
bool offsetForwardPoint(FormulaEvaluation& evaluation, FormulaParts& formula, Point& point)
{
    auto& [fromText, lineText, distance] = formula.operands;
    Point from;
    CurvePtr line;
    if (!isNumeric(distance) || !evaluation.parse(fromText, from) || !evaluation.parse(lineText, line))
        return false;
    // Offsetting the line by the point's own signed distance gives a track through that point. For
    // an arc the way is thus measured on the concentric arc, not on the given one.
    const CurvePtr track(tqv::offSetCurve(line.get(), tqv::signedDistanceToCurve(from, line.get())));
    // There may be no such track, as when an arc would shrink to nothing.
    if (!track)
        return false;
    // A point that lies at length 30 of the track, moved by 50, ends up at length 80.
    point = tqv::pointAtLength(track.get(), lengthAtPoint(track.get(), from) + strToFloat(distance));
    return true;
}

bool offsetCoordPoint(FormulaEvaluation& evaluation, FormulaParts& formula, Point& point)
{
    auto& [fromText, dx, dy] = formula.operands;
    Point from;
    if (!evaluation.parse(fromText, from))
        return false;
    // Parsing has left a name bare and a formula in brackets, so here a name gets its first pair
    // and a formula a second one.
    if (evaluation.writing.bracketsPoints)
        fromText = addBraces(fromText);
    point = from + Point(strToFloat(dx), strToFloat(dy));
    return true;
}

// The one operator that needs neither a point nor a line as operand, so nesting ends here or at
// something that the scope knows.
bool worldPoint(FormulaEvaluation&, FormulaParts& formula, Point& point)
{
    const auto& [x, y, unused] = formula.operands;
    if (!isNumeric(x) || !isNumeric(y))
        return false;
    point = {strToFloat(x), strToFloat(y)};
    return true;
}

bool lessPoint(FormulaEvaluation& evaluation, FormulaParts& formula, Point& point)
{
    // Operands are parsed in a copy. Unless corners are to be rewritten, the formula keeps the
    // texts that it came with.
    FormulaParts parts = formula;
    Point first, second;
    if (!evaluation.parse(parts.operands[0], first) || !evaluation.parse(parts.operands[1], second))
        return false;
    if (evaluation.writing.rewritesCorners)
        formula = parts;
    // With (10, 20) and (50, 80), a third operand of "0" gives (10, 80) and any other gives (50,
    // 20).
    point = formula.operands[2] == kFirstX ? Point(first.x, second.y) : Point(second.x, first.y);
    return true;
}

// Points beside bars

Point directionAt(const Point& point, const hxr::CCurve2d& line)
{
    const Arc* arc = hxr::AsArc(line);
    if (!arc)
        return (line.EndPoint() - line.StartPoint()).Normalized();
    // The tangent is square to the radius, in the sense in which the arc runs. Right of the centre
    // the radius is (1, 0): a negative sign gives (0, -1), otherwise it is (0, 1). The point need
    // not lie on the arc, as only its direction from the centre counts.
    const Point radius = (point - arc->CenterPt()).Normalized();
    return arc->ClockSign() < 0 ? radius.TurnedRight() : radius.TurnedLeft();
}

// A line, two texts about the bar, and the side on which the bar lies: "(X1|4|7|L)".
class BarLine
{
public:
    // Splits "(X1|4|7|L)" into the line X1, the texts 4 and 7, and the side. The operand is held
    // by reference because parse() writes the canonical text back into it, so it must outlive this
    // object.
    explicit BarLine(QString& text) : m_text(text)
    {
        splitPointFormula(deleteBraces(text), m_line, m_first, m_second, m_side);
    }
    // To be asked before parse(), which does not check the side itself.
    bool hasSide() const { return isLeft() || m_side == KW_POINT_SIDE_RIGHT; }
    bool isLeft() const { return m_side == KW_POINT_SIDE_LEFT; }

    bool parse(FormulaEvaluation& evaluation, CurvePtr& line, double& distance)
    {
        // The line comes first, since the scope needs its curve to tell the distance.
        if (!evaluation.parse(m_line, line) ||
            !evaluation.scope.getAlignDistance(evaluation.bar, *line, m_first, m_second, distance))
            return false;
        // No separator is added before the side, which was split off together with its own.
        m_text = addBraces(m_line + FORMULA_POINT_SEP + m_first + FORMULA_POINT_SEP + m_second + m_side);
        return true;
    }

private:
    QString& m_text;
    QString m_line, m_first, m_second, m_side;
};

bool alignOneBarPoint(FormulaEvaluation& evaluation, FormulaParts& formula, Point& point)
{
    BarLine barLine(formula.operands[1]);
    Point from;
    CurvePtr line;
    double distance = 0;
    if (!barLine.hasSide() || !evaluation.parse(formula.operands[0], from) ||
        !barLine.parse(evaluation, line, distance))
        return false;
    // Left is meant in the running direction of the line. From (100, 0) on a line along x, a
    // distance of 20 leads to (100, 20) on the left and to (100, -20) on the right.
    const Point left = directionAt(from, *line).TurnedLeft();
    point = from + left * (barLine.isLeft() ? distance : -distance);
    return true;
}

// The sides do not count here: both lines move to their left.
bool alignTwoBarPoint(FormulaEvaluation& evaluation, FormulaParts& formula, Point& point)
{
    BarLine barLine1(formula.operands[1]);
    BarLine barLine2(formula.operands[2]);
    Point from;
    CurvePtr line1, line2;
    double distance1 = 0, distance2 = 0;
    if (!barLine1.hasSide() || !barLine2.hasSide() || !evaluation.parse(formula.operands[0], from) ||
        !barLine1.parse(evaluation, line1, distance1) || !barLine2.parse(evaluation, line2, distance2))
        return false;

    // Each line is moved beside its bar first. The moved curves need not reach each other any
    // more, hence the extended intersection afterwards.
    const CurvePtr beside1(tqv::offSetCurve(line1.get(), distance1));
    const CurvePtr beside2(tqv::offSetCurve(line2.get(), distance2));
    std::vector<Point> crossings;
    tqv::extIntersect(beside1.get(), beside2.get(), crossings, hxr::g_DistEpsilon);
    if (crossings.empty())
        return false;
    const Point &first = crossings.front(), &last = crossings.back();
    point = from.DistanceTo(first) - from.DistanceTo(last) > kLengthTolerance ? first : last;
    return true;
}

bool alignBarCmdPoint(FormulaEvaluation& evaluation, FormulaParts& formula, Point& point)
{
    // As in lessPoint(), the copy lets the formula keep its texts unless corners are rewritten.
    FormulaParts parts = formula;
    Point anchor, target;
    CurvePtr line;
    if (!evaluation.parse(parts.operands[0], anchor) || !evaluation.parse(parts.operands[1], target) ||
        !evaluation.parse(parts.operands[2], line))
        return false;
    if (evaluation.writing.rewritesCorners)
        formula = parts;
    point = ZuSBECommon::calcAlignBarCmdPoint(anchor, target, line);
    return true;
}

// Lines

bool commonLine(FormulaEvaluation& evaluation, FormulaParts& formula, CurvePtr& curve)
{
    auto& [startText, endText, unused] = formula.operands;
    Point start, end;
    if (!evaluation.parse(startText, start) || !evaluation.parse(endText, end))
        return false;
    // Names get brackets here as well. Existing ones are removed first so that a formula does not
    // end up with two pairs.
    if (evaluation.writing.bracketsPoints) {
        startText = addBraces(deleteBraces(startText));
        endText = addBraces(deleteBraces(endText));
    }
    curve.reset(new hxr::CLine2d(start, end));
    return true;
}

using ThroughThreePoints = hxr::CCurve2d* (*)(const Point&, const Point&, const Point&);

template <ThroughThreePoints construct>
bool threePointCurve(FormulaEvaluation& evaluation, FormulaParts& formula, CurvePtr& curve)
{
    std::array<Point, 3> points;
    for (size_t i = 0; i < points.size(); ++i) {
        if (!evaluation.parse(formula.operands[i], points[i]))
            return false;
    }
    // Constructing can yield no curve, which fails, or a straight line instead of an arc, which is
    // handled below.
    const CurvePtr constructed(construct(points[0], points[1], points[2]));
    if (!constructed)
        return false;
    // The keyword ends the text only once the brackets around the operand are gone.
    const auto isFixed = [](const QString& place) { return deleteBraces(place).endsWith(KW_WORLD_POINT); };
    // Three world points in one line stay so for good, and the formula becomes a plain line from
    // the first to the third. If one of them depends on other geometry, the points can leave that
    // line later, so the formula keeps its keyword.
    if (constructed->Type() == hxr::CCurve2d::StraightLine &&
        std::ranges::all_of(formula.operands, isFixed)) {
        formula.operands[1] = formula.operands[2];
        // Keeps the third operand, now a duplicate of the second, out of the composed text.
        formula.operandCount = 2;
        formula.keyword = KW_LINE;
    }
    curve = constructed;
    return true;
}

template <Arc::ArcType type>
bool arcOfRadius(FormulaEvaluation& evaluation, FormulaParts& formula, CurvePtr& curve)
{
    // Up to four arcs of one radius lead from one point to another: short or long, and turning
    // either way. The type given in the table picks one.
    auto& [startText, endText, radius] = formula.operands;
    Point start, end;
    if (!evaluation.parse(startText, start) || !evaluation.parse(endText, end))
        return false;
    curve.reset(new Arc(start, end, radius.toInt(), type));
    return true;
}

// Of the bar that a text such as "(4\7\L)" describes: positive to the left of the line.
bool distanceBeside(const FormulaEvaluation& evaluation, const hxr::CCurve2d& line, const QString& text,
                    double& distance)
{
    QString first, second, third, side;
    splitLineFormula(deleteBraces(text), first, second, third, side);
    // A side must be one of the three known texts; anything else fails before the scope is asked.
    const bool hasSide = side == KW_LINE_SIDE_LEFT || side == KW_LINE_SIDE_RIGHT;
    if ((!hasSide && side != KW_LINE_SIDE_NONE) ||
        !evaluation.scope.getAlignDistance(evaluation.bar, line, first, second, distance))
        return false;
    // A bar without a side counts with distance 0, but the scope must still have known it. If
    // getAlignSide() is "\L", a distance of 25 becomes -25 for that side and stays 25 for "\R".
    if (!hasSide)
        distance = 0;
    else if (side == evaluation.scope.getAlignSide())
        distance = -distance;
    return true;
}

bool alignPointBarLine(FormulaEvaluation& evaluation, FormulaParts& formula, CurvePtr& curve)
{
    auto& [lineText, bar1, bar2] = formula.operands;
    CurvePtr line;
    double distance1 = 0, distance2 = 0;
    // The second bar may be missing; its distance then stays 0.
    if (!evaluation.parse(lineText, line) || !distanceBeside(evaluation, *line, bar1, distance1) ||
        (!bar2.isEmpty() && !distanceBeside(evaluation, *line, bar2, distance2)))
        return false;

    // The distance with the larger amount wins and keeps its sign: 20 and -35 give -35. At a tie
    // the second is taken.
    const bool isFirstFarther = std::abs(distance1) - std::abs(distance2) > kLengthTolerance;
    double distance = isFirstFarther ? distance1 : distance2;
    if (line->Type() == hxr::CCurve2d::CircularArc)
        distance *= evaluation.scope.getArcFactor();
    // If no offset is possible, the result is a copy of the line itself. Either way the curve is a
    // new object that the pointer takes over.
    hxr::CCurve2d* beside = tqv::offSetCurve(line.get(), distance);
    curve.reset(beside ? beside : line->Clone());
    return true;
}

// The number decides how many operands are written back, so it has to include those that are plain
// texts, such as the distance of an offset or the choice of x in KW_LESS_POINT.
const PointOperator kPointOperators[] = {
    {KW_INTERSECT_POINT_0, 2, crossingPoint<Crossing::First>},
    {KW_INTERSECT_POINT_1, 2, crossingPoint<Crossing::Second>},
    {KW_MID_POINT, 1, pointOfLine<middlePoint>},
    {KW_START_POINT, 1, pointOfLine<startOf>},
    {KW_END_POINT, 1, pointOfLine<endOf>},
    {KW_WORLD_POINT, 2, worldPoint},
    {KW_SCALE_POINT, 2, scalePoint},
    {KW_VERTICAL_POINT, 2, verticalPoint},
    {KW_OFFSET_COORD_POINT, 3, offsetCoordPoint},
    {KW_OFFSET_FORWARD_POINT, 3, offsetForwardPoint},
    {KW_LESS_POINT, 3, lessPoint},
    {KW_ALIGN_ONE_BAR_POINT, 2, alignOneBarPoint},
    {KW_ALIGN_TWO_BAR_POINT, 3, alignTwoBarPoint},
    {KW_ALIGN_BAR_CMD_POINT, 3, alignBarCmdPoint},
};

// KW_ALIGN_POINT_BAR_LINE counts 3 operands even if the second bar is empty; its separator is then
// still written.
const LineOperator kLineOperators[] = {
    {KW_LINE, 2, commonLine},
    {KW_ALIGN_POINT_BAR_LINE, 3, alignPointBarLine},
    {KW_ARC, 3, threePointCurve<calcThreePtArc>},
    {KW_CIRCLE, 3, threePointCurve<calcThreePtCir>},
    {KW_ARC_S, 3, arcOfRadius<Arc::CcwMinor>},
    {KW_ARC_AS, 3, arcOfRadius<Arc::CwMinor>},
    {KW_ARC_AL, 3, arcOfRadius<Arc::CcwMajor>},
};

// The size of the table is deduced, so a new entry needs no other change. The answer points into
// the static table: it stays valid and is not to be deleted.
template <class Operator, size_t count>
const Operator* find(const Operator (&operators)[count], const QString& keyword)
{
    const Operator* end = operators + count;
    const Operator* found =
        std::find_if(operators, end, [&](const Operator& candidate) { return candidate.keyword == keyword; });
    return found == end ? nullptr : found;
}

} // namespace

const PointOperator* findPointOperator(const QString& keyword)
{
    return find(kPointOperators, keyword);
}

const LineOperator* findLineOperator(const QString& keyword)
{
    return find(kLineOperators, keyword);
}

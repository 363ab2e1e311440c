// The operators of the formula language one by one, for derived managers.

#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"

#include "DomainModel/BusinessRules/PolygonManager/FormulaOperators.h"
#include "StaticTexts/FormulaKeywords.h"

// Runs a single operator as if it had been read from a formula: the operands go into FormulaParts,
// are evaluated for the drawn bar, and come back in the form that evaluation gave them.
template <class Result>
bool ZuSBEPolygonManager::applyOperator(const QString& keyword, const std::vector<QString*>& operands,
                                        Result& result) const
{
    FormulaParts parts;
    parts.keyword = keyword;
    // The evaluation works on copies, so a failure leaves the caller's texts unchanged. Operands
    // are told apart by position, so the lists below must keep the order that each keyword
    // expects.
    for (std::size_t i = 0; i < operands.size(); ++i)
        parts.operands[i] = *operands[i];
    if (!FormulaEvaluation(*this, drawnBar()).evaluate(parts, result))
        return false;
    // The result is still valid here, so this is a success, but the caller's texts stay as they
    // were: written back, they would no longer fit the operator that was asked for.
    if (parts.keyword != keyword) // three points on a line: the operands are those of another operator now
        return true;
    for (std::size_t i = 0; i < operands.size(); ++i)
        *operands[i] = parts.operands[i];
    return true;
}

// Takes a whole formula instead of one operator, and hands over the caller's own text rather than
// a copy.
bool ZuSBEPolygonManager::innerParsePoint(QString& formula, Point& point)
{
    return evaluatePointFormula(*this, formula, point, drawnBar());
}

bool ZuSBEPolygonManager::innerParseLine(QString& formula, CurvePtr& curve)
{
    return FormulaEvaluation(*this, drawnBar()).evaluate(formula, curve);
}

bool ZuSBEPolygonManager::parseLineStartPoint(QString& line, Point& point)
{
    return applyOperator(KW_START_POINT, {&line}, point);
}

bool ZuSBEPolygonManager::parseLineMiddlePoint(QString& line, Point& point)
{
    return applyOperator(KW_MID_POINT, {&line}, point);
}

bool ZuSBEPolygonManager::parseLineEndPoint(QString& line, Point& point)
{
    return applyOperator(KW_END_POINT, {&line}, point);
}

bool ZuSBEPolygonManager::parseScalePoint(QString& line, QString& ratio, Point& point)
{
    // The ratio is passed as text like the line, so it can be a formula and can come back
    // rewritten.
    return applyOperator(KW_SCALE_POINT, {&line, &ratio}, point);
}

// Both coordinates are taken by value: what applyOperator writes back ends in these copies and
// does not reach the caller.
bool ZuSBEPolygonManager::parseWorldPoint(QString x, QString y, Point& point)
{
    return applyOperator(KW_WORLD_POINT, {&x, &y}, point);
}

bool ZuSBEPolygonManager::parseVerticalPoint(QString& from, QString& line, Point& point)
{
    return applyOperator(KW_VERTICAL_POINT, {&from, &line}, point);
}

bool ZuSBEPolygonManager::parseOffsetCoorPoint(QString& from, QString& dx, QString& dy, Point& point)
{
    // Both offsets are operands in their own right, x before y.
    return applyOperator(KW_OFFSET_COORD_POINT, {&from, &dx, &dy}, point);
}

bool ZuSBEPolygonManager::parseOffsetForwardPoint(QString& from, QString& line, QString& distance,
                                                  Point& point)
{
    return applyOperator(KW_OFFSET_FORWARD_POINT, {&from, &line, &distance}, point);
}

bool ZuSBEPolygonManager::parseLessPoint(QString& first, QString& second, QString& corner, Point& point)
{
    return applyOperator(KW_LESS_POINT, {&first, &second, &corner}, point);
}

bool ZuSBEPolygonManager::parseAlignOneBarPoint(QString& from, QString& bar, Point& point)
{
    return applyOperator(KW_ALIGN_ONE_BAR_POINT, {&from, &bar}, point);
}

bool ZuSBEPolygonManager::parseAlignTwoBarPoint(QString& from, QString& bar1, QString& bar2, Point& point)
{
    return applyOperator(KW_ALIGN_TWO_BAR_POINT, {&from, &bar1, &bar2}, point);
}

bool ZuSBEPolygonManager::parseAlignBarCmdPoint(QString& anchor, QString& target, QString& line, Point& point)
{
    return applyOperator(KW_ALIGN_BAR_CMD_POINT, {&anchor, &target, &line}, point);
}

bool ZuSBEPolygonManager::parseCommonLine(QString& start, QString& end, CurvePtr& curve)
{
    return applyOperator(KW_LINE, {&start, &end}, curve);
}

bool ZuSBEPolygonManager::parse3PArc(QString& start, QString& middle, QString& end, CurvePtr& curve)
{
    // If the three points lie on a line, the keyword changes during evaluation: the call still
    // succeeds with a curve, and the three texts are kept.
    return applyOperator(KW_ARC, {&start, &middle, &end}, curve);
}

bool ZuSBEPolygonManager::parse3PCir(QString& first, QString& second, QString& third, CurvePtr& curve)
{
    return applyOperator(KW_CIRCLE, {&first, &second, &third}, curve);
}

bool ZuSBEPolygonManager::parseAlignPointBarLine(QString& line, QString& bar1, QString& bar2, CurvePtr& curve)
{
    // The line comes first and the two bars after it; the result is a curve, unlike the other bar
    // alignments, which give a point.
    return applyOperator(KW_ALIGN_POINT_BAR_LINE, {&line, &bar1, &bar2}, curve);
}

bool ZuSBEPolygonManager::parseArcLine(QString& start, QString& end, QString& radius, const QString& keyword,
                                       CurvePtr& curve)
{
    // The keyword comes from the caller, so it is checked first. Any but these three gives false
    // without an evaluation, and curve and texts stay untouched.
    const bool isArc = keyword == KW_ARC_S || keyword == KW_ARC_AS || keyword == KW_ARC_AL;
    return isArc && applyOperator(keyword, {&start, &end, &radius}, curve);
}

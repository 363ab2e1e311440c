/*
 * Evaluates formulas recursively. A text is first looked up in the FormulaScope, and only if
 * nothing known answers is it split and handed to the operator for its keyword. That operator
 * calls parse() for its operands, which takes the same way one level deeper, while apply()
 * enforces the limits on nesting and length. On the way back each level composes its text anew
 * from its operands, so the caller receives a canonical formula along with the result. The free
 * functions are the entry points and differ in how they treat brackets and failures.
 */
#include "DomainModel/BusinessRules/PolygonManager/FormulaEvaluator.h"

#include "DomainModel/BusinessRules/PolygonManager/FormulaOperators.h"
#include "DomainModel/ZuSBECommon/FormulaText.h"
#include "DomainModel/ZuSBEGeoCommon/ZuAssistLine.h"
#include "DomainModel/ZuSBEGeoCommon/ZuAssistPoint.h"
#include "Geometry/CCoedgeList.h"
#include "StaticTexts/FormulaKeywords.h"

#include <QScopedValueRollback>

#include <cmath>

namespace {

using Point = hxr::CVec2<double>;
using CurvePtr = hxr::CRefPtr<hxr::CCurve2d>;

bool isFinite(const Point& point)
{
    return std::isfinite(point.x) && std::isfinite(point.y);
}

// Expects a curve, not null. For a straight line the length also shows a bad end point, so only
// the start is checked besides.
bool isFinite(const CurvePtr& curve)
{
    return std::isfinite(curve->Length()) && isFinite(curve->StartPoint());
}

// A known point that is not finite counts as not found. The caller then evaluates the text, which
// the scope may have changed.
bool find(const FormulaScope& scope, QString& formula, Point& point)
{
    const ZuAssistPoint* known = scope.findPoint(formula);
    if (!known || !isFinite(known->point()))
        return false;
    point = known->point();
    return true;
}

bool find(const FormulaScope& scope, QString& formula, CurvePtr& curve)
{
    const ZuAssistLine* known = scope.findLine(formula);
    if (!known || !known->curveForFormulas())
        return false;
    curve = known->curveForFormulas();
    return true;
}

template <class Result>
bool parseOperand(FormulaEvaluation& evaluation, QString& operand, Result& result)
{
    // Works on a copy without brackets; the operand is overwritten only on success.
    QString formula = deleteBraces(operand);
    if (!find(evaluation.scope, formula, result)) {
        // The length is checked again after evaluation, because names that were written out can
        // make the text far longer than the one that apply() let in.
        const QString given = formula;
        if (!evaluation.evaluate(formula, result) || formula.size() > kLongestFormula)
            return false;
        // A text that evaluation has changed may now match a known formula. If this second lookup
        // finds nothing, the evaluated result stands.
        if (evaluation.writing.namesKnownOperands && formula != given)
            find(evaluation.scope, formula, result);
    }
    operand = formulaOperand(formula);
    return true;
}

template <auto parse, class Result>
bool parseCopy(const FormulaScope& scope, QString& formula, Result& result, const PlacedNow& bar)
{
    QString canonical = formula;
    if (!parse(scope, canonical, result, bar))
        return false;
    formula = canonical;
    return true;
}

// The keyword brings its own separator: "G0", "G1" and "|I0" become "G0|G1|I0". Operands beyond
// operandCount are left out.
QString textOf(const FormulaParts& parts, const QString& separator)
{
    const auto& [first, second, third] = parts.operands;
    QString text;
    text.reserve(first.size() + second.size() + third.size() + parts.keyword.size() + parts.operandCount);
    text += first;
    for (int i = 1; i < parts.operandCount; ++i) {
        text += separator;
        text += parts.operands[i];
    }
    text += parts.keyword;
    return text;
}

} // namespace

bool FormulaEvaluation::parse(QString& operand, Point& point)
{
    return parseOperand(*this, operand, point);
}

bool FormulaEvaluation::parse(QString& operand, CurvePtr& curve)
{
    return parseOperand(*this, operand, curve);
}

// Where the scope forbids this, operands of lines are affected too: a point inside a line formula
// must then be a known one.
bool FormulaEvaluation::evaluate(QString& formula, Point& point)
{
    if (!scope.canEvaluatePoints())
        return false;
    FormulaParts parts;
    auto& [first, second, third] = parts.operands;
    splitPointFormula(formula, first, second, third, parts.keyword);
    return apply(findPointOperator(parts.keyword), parts, FORMULA_POINT_SEP, formula, point);
}

bool FormulaEvaluation::evaluate(QString& formula, CurvePtr& curve)
{
    FormulaParts parts;
    auto& [first, second, third] = parts.operands;
    splitLineFormula(formula, first, second, third, parts.keyword);
    return apply(findLineOperator(parts.keyword), parts, FORMULA_LINE_SEP, formula, curve);
}

// For parts that are split already. The composed text is dropped; the caller finds the rewritten
// operands in parts.
bool FormulaEvaluation::evaluate(FormulaParts& parts, Point& point)
{
    QString formula;
    return scope.canEvaluatePoints() &&
           apply(findPointOperator(parts.keyword), parts, FORMULA_POINT_SEP, formula, point);
}

bool FormulaEvaluation::evaluate(FormulaParts& parts, CurvePtr& curve)
{
    QString formula;
    return apply(findLineOperator(parts.keyword), parts, FORMULA_LINE_SEP, formula, curve);
}

template <class Result>
bool FormulaEvaluation::apply(const FormulaOperator<Result>* found, FormulaParts& parts,
                              const QString& separator, QString& formula, Result& result)
{
    // Restored on each return, so operands side by side count from the same level. A depth of 500
    // is still evaluated, 501 fails, which also ends names that lead back to themselves.
    const QScopedValueRollback<int> level(m_depth, m_depth + 1);
    if (!found || m_depth > kDeepestNesting || formula.size() > kLongestFormula)
        return false;
    // Set before the operator runs, because an operator may lower it to shorten the formula.
    parts.operandCount = found->operandCount;
    // A value of its own keeps the caller's result untouched if the operator fails or yields
    // something that is not finite.
    Result value;
    if (!found->apply(*this, parts, value) || !isFinite(value))
        return false;
    result = std::move(value);
    formula = textOf(parts, separator);
    return true;
}

bool parsePointFormula(const FormulaScope& scope, QString& formula, Point& point, const PlacedNow& bar)
{
    if (formula.isEmpty())
        return false;
    // The scope expects bare text, so "(G0|G1|I0)" and "G0|G1|I0" are looked up alike.
    formula = deleteBraces(formula);
    if (find(scope, formula, point)) {
        formula = formulaOperand(formula);
        return true;
    }
    const bool isEvaluated = FormulaEvaluation(scope, bar).evaluate(formula, point);
    formula = addBraces(formula);
    return isEvaluated;
}

bool parseLineFormula(const FormulaScope& scope, QString& formula, CurvePtr& curve, const PlacedNow& bar)
{
    if (formula.isEmpty())
        return false;
    formula = deleteBraces(formula);
    if (find(scope, formula, curve)) // a known line stays without brackets
        return true;
    const bool isEvaluated = FormulaEvaluation(scope, bar).evaluate(formula, curve);
    formula = addBraces(formula);
    return isEvaluated;
}

bool tryPointFormula(const FormulaScope& scope, QString& formula, Point& point, const PlacedNow& bar)
{
    return parseCopy<parsePointFormula>(scope, formula, point, bar);
}

bool tryLineFormula(const FormulaScope& scope, QString& formula, CurvePtr& curve, const PlacedNow& bar)
{
    return parseCopy<parseLineFormula>(scope, formula, curve, bar);
}

hxr::CCoedgeList* parseLineFormulas(const FormulaScope& scope, const QStringList& formulas,
                                    const PlacedNow& bar)
{
    auto* lines = new hxr::CCoedgeList;
    // Each formula is copied, so rewriting it leaves the caller's list alone. Failures leave no
    // gap: positions in the result need not match those in the formulas.
    for (QString formula : formulas) {
        CurvePtr curve;
        if (parseLineFormula(scope, formula, curve, bar))
            lines->AddCurve(curve->Clone());
    }
    return lines;
}

bool evaluatePointFormula(const FormulaScope& scope, QString& formula, Point& point, const PlacedNow& bar)
{
    return FormulaEvaluation(scope, bar).evaluate(formula, point);
}

QString formulaOperand(const QString& formula)
{
    // Only a separator tells a formula from a name, and both kinds are looked for, since a point
    // can have a line formula as operand. "G0" stays, "G0|G1|I0" gets brackets.
    const bool isName = !formula.contains(FORMULA_POINT_SEP[0]) && !formula.contains(FORMULA_LINE_SEP[0]);
    return isName ? formula : addBraces(formula);
}

// The operators of the formula language, such as "|I0", as tables. Only the formula evaluator needs them.

#pragma once

#include "DomainModel/BusinessRules/PolygonManager/FormulaEvaluator.h"

#include <array>

struct FormulaParts
{
    std::array<QString, 3> operands;
    int operandCount = 0; // of those that the operator takes
    QString keyword;
};

template <class Result>
struct FormulaOperator;

// One formula with everything that is nested in it. What fails leaves the result alone.
class FormulaEvaluation
{
public:
    explicit FormulaEvaluation(const FormulaScope& scope, const PlacedNow& bar = {})
        : scope(scope), bar(bar), writing(scope.formulaWriting())
    {
    }

    // By the operator, without enclosing brackets
    bool evaluate(QString& formula, hxr::CVec2<double>& point);
    bool evaluate(QString& formula, hxr::CRefPtr<hxr::CCurve2d>& curve);

    // The same for a formula that is taken apart already
    bool evaluate(FormulaParts& parts, hxr::CVec2<double>& point);
    bool evaluate(FormulaParts& parts, hxr::CRefPtr<hxr::CCurve2d>& curve);

    // An operand of any kind, which becomes canonical; a success always gives a curve.
    bool parse(QString& operand, hxr::CVec2<double>& point);
    bool parse(QString& operand, hxr::CRefPtr<hxr::CCurve2d>& curve);

    const FormulaScope& scope;
    const PlacedNow bar; // that the formula is of
    const FormulaWriting writing;

private:
    template <class Result>
    bool apply(const FormulaOperator<Result>* found, FormulaParts& parts, const QString& separator,
               QString& formula, Result& result);

    int m_depth = 0;
};

template <class Result> // a point or a curve
struct FormulaOperator
{
    const QString& keyword;
    int operandCount;
    bool (*apply)(FormulaEvaluation& evaluation, FormulaParts& formula, Result& result);
};
using PointOperator = FormulaOperator<hxr::CVec2<double>>;
using LineOperator = FormulaOperator<hxr::CRefPtr<hxr::CCurve2d>>;

const PointOperator* findPointOperator(const QString& keyword); // null for any other text
const LineOperator* findLineOperator(const QString& keyword);

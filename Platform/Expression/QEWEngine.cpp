/*
 * Calculates a text through muParser. setExpression only stores the text; the first visitNode or
 * evaluate reads it, which also finds the variables, and later calls reuse that reading with fresh
 * values. Errors in the text surface at that point as a VSRException, not in setExpression.
 */
#include "Expression/QEWEngine.h"

#include "Common/VSRException.h"
#include "Common/VSRNumber.h"
#include "Expression/ExpressionText.h"

#include <muParser.h>

#include <algorithm>
#include <cfenv>
#include <cmath>
#include <deque>

namespace {

// Its two parameters fix max at exactly two arguments.
double larger(double a, double b)
{
    return std::max(a, b);
}

} // namespace

// muParser with numbers, the usual operators and max, and without its own functions and constants.
class QEWParser::Calculator : public mu::Parser
{
public:
    struct Variable
    {
        QEWNode node;
        double value = 0;
    };

    Calculator()
    {
        ClearFun();
        ClearConst();
        DefineFun("max", larger);
        EnableOptimizer(false); // it would divide before calculate() watches for zero
    }

    // The callback is kept as a pointer and used only when the text is read, so it has to live
    // until then.
    void setText(const QString& text, QEWQueryVarDataTypeImpl* varType)
    {
        m_typed = text;
        m_text = ExpressionText(text);
        m_varType = varType;
        m_isRead = false;
    }

    const std::deque<Variable>& variables()
    {
        read();
        return m_variables;
    }

    QEWData calculate(QEWQueryVarValueImpl* varValue)
    {
        read();
        for (Variable& variable : m_variables) {
            // Starts from 0 again, so a value from the previous calculation doesn't linger when
            // the callback leaves it alone.
            variable.value = 0;
            if (varValue)
                varValue->queryVarValue(variable.node, variable.value);
        }
        // Needed because read() calculates with variables at 0: "6/a" has raised the flag there,
        // even if a is now 2.
        std::feclearexcept(FE_DIVBYZERO | FE_INVALID);
        const double value = Eval();
        if (std::fetestexcept(FE_DIVBYZERO | FE_INVALID)) // also one that vanishes again, as in 1/(1/0)
            fail("division by zero");
        // Catches overflow, which sets neither of the two flags.
        if (!std::isfinite(value))
            fail("the result is not finite");

        if (m_text.hasComparison)
            return QEWData::FromBoolean(value != 0);
        // "6*20" is the integer 120, but "20/2" stays a float because of its division. "2^-1" has
        // no mark of a fraction and fails only the comparison with its rounded value.
        const bool isWhole = !m_text.hasFraction && m_variables.empty() && value == double(iround(value));
        return isWhole ? QEWData::FromInteger(iround(value)) : QEWData::FromFloat(value);
    }

private:
    // muParser reads a text when it calculates it for the first time.
    void read()
    {
        if (m_isRead)
            return;
        m_variables.clear();
        // muParser would otherwise still know the old names, with addresses of entries just
        // removed.
        ClearVar();
        // Without a factory muParser reports an unknown name as an error.
        SetVarFactory(m_varType ? addVariable : nullptr, this);
        try {
            SetExpr(m_text.text);
            // A text such as "1,2" yields two results, of which a plain Eval() would return just
            // the last.
            int resultCount = 0;
            Eval(resultCount);
            if (resultCount != 1)
                fail("more than one result");
        } catch (const mu::ParserError& error) {
            fail(QString::fromStdString(error.GetMsg()));
        }
        // Reached only on success, so a bad text is read again and throws at every call.
        m_isRead = true;
    }

    static double* addVariable(const char* name, void* calculator)
    {
        auto* self = static_cast<Calculator*>(calculator);
        Variable& variable = self->m_variables.emplace_back(Variable{{QString::fromLatin1(name)}});
        int dataType = QEWFloat; // all variables are calculated as floats
        self->m_varType->queryVarDataType(variable.node, dataType);
        return &variable.value;
    }

    [[noreturn]] void fail(const QString& reason) const
    {
        throw VSRException(QStringLiteral("can't calculate \"") + m_typed + "\": " + reason);
    }

    QString m_typed;
    ExpressionText m_text;
    QEWQueryVarDataTypeImpl* m_varType = nullptr;
    bool m_isRead = false;
    std::deque<Variable> m_variables; // muParser keeps the addresses of the values
};

QEWParser::QEWParser() : m_calculator(std::make_unique<Calculator>()) {}

QEWParser::~QEWParser() = default;

void QEWParser::setExpression(const QString& text, QEWQueryVarDataTypeImpl* varType)
{
    m_result.reset();
    m_calculator->setText(text, varType);
}

void QEWParser::visitNode(QEWVisitNodeImpl* visitor)
{
    for (const Calculator::Variable& variable : m_calculator->variables()) {
        if (visitor)
            visitor->visitNode(variable.node);
    }
}

void QEWParser::evaluate(QEWQueryVarValueImpl* varValue)
{
    // Cleared first, so that a calculation that throws leaves no earlier result behind.
    m_result.reset();
    m_result = m_calculator->calculate(varValue);
}

std::optional<QEWData> QEWParser::result() const
{
    return m_result;
}

std::unique_ptr<QEWParser> QEWEngine::createParser()
{
    return std::make_unique<QEWParser>();
}

QEWEngine* qewEngine()
{
    static QEWEngine engine;
    return &engine;
}

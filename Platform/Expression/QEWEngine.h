// Calculates short arithmetic texts: "25+20/2+8", "max(6*20,150)", "(5>=1)and(5<=9)".
// A name counts as a variable only when a data-type callback is given, else it is an error.

#pragma once

#include "Expression/QEWCallbacks.h"
#include "Expression/QEWData.h"

#include <QString>

#include <memory>
#include <optional>

class QEWParser
{
public:
    QEWParser();
    ~QEWParser();

    void setExpression(const QString& text, QEWQueryVarDataTypeImpl* varType = nullptr);

    // Both throw a VSRException when the text can't be read; evaluate also for a division by zero and a result
    // that is not finite.
    void visitNode(QEWVisitNodeImpl* visitor);               // once for each variable
    void evaluate(QEWQueryVarValueImpl* varValue = nullptr); // a variable without a value is 0

    std::optional<QEWData> result() const; // empty before a success

private:
    class Calculator;
    std::unique_ptr<Calculator> m_calculator;
    std::optional<QEWData> m_result;
};

class QEWEngine
{
public:
    std::unique_ptr<QEWParser> createParser();
};

QEWEngine* qewEngine(); // owned by the library, never null

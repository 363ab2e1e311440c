// How arithmetic texts are handed to the expression engine.

#pragma once

#include "Expression/QEWCallbacks.h"
#include "Expression/QEWData.h"

#include <optional>

// Allows names in a text: each is a number, 0 unless something else has been put in its place.
class ZuSBEExpressionProvider : public virtual QEWVisitNodeImpl,
                                public virtual QEWQueryVarDataTypeImpl,
                                public virtual QEWQueryVarValueImpl
{
public:
    void queryVarDataType(const QEWNode&, int& dataType) override { dataType = QEWFloat; }
};

// Nothing when the engine refuses the text. Without a provider it refuses every name.
std::optional<QEWData> evaluateExpression(const QString& text, ZuSBEExpressionProvider* names = nullptr);

// What a caller can tell the expression engine about the names in a text. All three do nothing by default.
// The engine borrows them: the data-type callback until evaluate() has returned, the others during the call.

#pragma once

#include <QString>

struct QEWNode // a variable of the text
{
    QString name;
};

class QEWVisitNodeImpl
{
public:
    virtual ~QEWVisitNodeImpl();
    virtual void visitNode(const QEWNode& node);
};

class QEWQueryVarDataTypeImpl
{
public:
    virtual ~QEWQueryVarDataTypeImpl();
    virtual void queryVarDataType(const QEWNode& node, int& dataType); // a QEWDataType
};

class QEWQueryVarValueImpl
{
public:
    virtual ~QEWQueryVarValueImpl();
    virtual void queryVarValue(const QEWNode& node, double& value);
};

// The result of an arithmetic text: a whole number, a number or a truth value, readable as each of them.

#pragma once

#include <QtGlobal>

#include <variant>

enum QEWDataType { QEWInteger = 10, QEWFloat = 11, QEWBoolean = 12 };

class QEWData
{
public:
    static QEWData FromInteger(qint64 value) { return QEWData(value); }
    static QEWData FromFloat(double value) { return QEWData(value); }
    static QEWData FromBoolean(bool value) { return QEWData(value); }

    int dataType() const;     // a QEWDataType
    qint64 asInteger() const; // a float is cut toward zero
    double asFloat() const;
    bool asBoolean() const; // a number: not 0

private:
    using Value = std::variant<qint64, double, bool>;
    explicit QEWData(Value value) : m_value(value) {}

    Value m_value;
};

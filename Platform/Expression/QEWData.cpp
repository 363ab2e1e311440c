/*
 * Reads the one stored value as any of the three types, converting at each call.
 */
#include "Expression/QEWData.h"

#include "Common/VSRNumber.h"

#include <cmath>

int QEWData::dataType() const
{
    constexpr int types[] = {QEWInteger, QEWFloat, QEWBoolean}; // in the order of Value
    return types[m_value.index()];
}

qint64 QEWData::asInteger() const
{
    if (const qint64* value = std::get_if<qint64>(&m_value))
        return *value;
    // 2.7 gives 2 and -2.7 gives -2; a truth value passes here as 1 or 0.
    return iround(std::trunc(asFloat()));
}

double QEWData::asFloat() const
{
    return std::visit([](auto value) { return double(value); }, m_value);
}

bool QEWData::asBoolean() const
{
    return std::visit([](auto value) { return value != 0; }, m_value);
}

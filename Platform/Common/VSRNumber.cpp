/*
 * Converts between text and numbers, and rounds and compares them with tolerances. Reading goes
 * through Magnitude, which strips white space and sign and leaves the rest to from_chars, which
 * ignores the locale. Writing ends in withoutIdleZeros, rounding in wholeWithin, which limits the
 * result to the range of the type.
 */
#include "Common/VSRNumber.h"

#include <QVarLengthArray>

#include <algorithm>
#include <charconv>
#include <cmath>
#include <limits>
#include <optional>

namespace {

// A typed number without white space and sign, in ASCII.
struct Magnitude
{
    // A character outside ASCII becomes '?', which makes every later reading fail instead of being
    // dropped unnoticed.
    explicit Magnitude(const QString& text)
    {
        const QStringView trimmed = QStringView(text).trimmed();
        const bool hasSign = trimmed.startsWith(u'-') || trimmed.startsWith(u'+');
        negative = hasSign && trimmed.front() == u'-';
        for (const QChar c : trimmed.mid(hasSign ? 1 : 0))
            digits.append(c.unicode() < 128 ? char(c.unicode()) : '?');
    }

    bool isWhole() const { return !digits.isEmpty() && std::all_of(digits.begin(), digits.end(), isDigit); }
    // Keeps out "inf", "nan" and a second sign, which from_chars would read.
    bool canBeNumber() const
    {
        return !digits.isEmpty() && (isDigit(digits.front()) || digits.front() == '.');
    }

    // The whole text must be used up: "1.5x" gives nothing, while "1e3" read as a double gives
    // 1000.
    template <class T>
    std::optional<T> read() const
    {
        T value = 0;
        const auto [end, error] = std::from_chars(digits.begin(), digits.end(), value);
        if (error != std::errc() || end != digits.end())
            return {};
        return negative ? -value : value;
    }

    static bool isDigit(char c) { return c >= '0' && c <= '9'; }

    bool negative = false;
    QVarLengthArray<char, 64> digits;
};

std::optional<double> readNumber(const QString& text)
{
    const Magnitude magnitude(text);
    return magnitude.canBeNumber() ? magnitude.read<double>() : std::nullopt;
}

QString withoutIdleZeros(double value, int decimals)
{
    // Keeps "inf" and "nan" out of formulas.
    if (!std::isfinite(value))
        return QStringLiteral("0");
    QString text = QString::number(value, 'f', decimals);
    if (decimals > 0) {
        int end = text.length();
        // Stops at the decimal point at the latest: "20.000" is cut to "20", "6.250" to "6.25".
        while (text[end - 1] == '0')
            --end;
        text.truncate(text[end - 1] == '.' ? end - 1 : end);
    }
    // A small negative value such as -0.0001 with three decimals ends up as "-0".
    return text == QLatin1String("-0") ? QStringLiteral("0") : text;
}

template <class T>
T wholeWithin(double whole)
{
    using Limits = std::numeric_limits<T>;
    if (std::isnan(whole))
        return 0;
    // For qint64 the limit becomes 2 to the power 63 as a double, one more than the type can hold,
    // so equality must be caught before the cast.
    if (whole >= double(Limits::max()))
        return Limits::max();
    return whole <= double(Limits::min()) ? Limits::min() : T(whole);
}

} // namespace

bool isInt(const QString& text)
{
    return Magnitude(text).isWhole();
}

bool isNumeric(const QString& text)
{
    return readNumber(text).has_value();
}

int strToInt(const QString& text)
{
    return strToIntDef(text, 0);
}

int strToIntDef(const QString& text, int def)
{
    const Magnitude magnitude(text);
    const auto value = magnitude.isWhole() ? magnitude.read<qint64>() : std::nullopt;
    // 3000000000 fits qint64 but changes on the way through int, so it yields the default.
    return value && *value == int(*value) ? int(*value) : def;
}

double strToFloat(const QString& text)
{
    return strToFloatDef(text, 0);
}

double strToFloatDef(const QString& text, double def)
{
    return readNumber(text).value_or(def);
}

QString intToStr(qint64 value)
{
    return QString::number(value);
}

QString floatToStr(double value)
{
    constexpr int significantDigits = 15;
    // Digits before the point use up decimals: 1234.5 leaves 11 of 15, and a value below 1 keeps
    // them all.
    int decimals = significantDigits;
    for (double power = 1; decimals > 0 && std::abs(value) >= power; power *= 10)
        --decimals;
    return withoutIdleZeros(value, decimals);
}

QString formatFloat(const QString& picture, double value)
{
    return withoutIdleZeros(value, picture.count('#'));
}

qint64 iround(double value)
{
    return wholeWithin<qint64>(std::round(value));
}

int itrunc(double value)
{
    return wholeWithin<int>(std::trunc(value));
}

int compareValue(double a, double b, double tolerance)
{
    const double difference = a - b;
    // With a tolerance of 0.5, 10 and 10.5 are equal, 10 and 11 give -1.
    return difference < -tolerance ? -1 : difference > tolerance ? 1 : 0;
}

bool sameValue(double a, double b, double tolerance)
{
    return std::abs(a - b) <= tolerance;
}

bool isZero(double value, double tolerance)
{
    return std::abs(value) <= tolerance;
}

double arcSin(double value)
{
    // Rounding can push a computed ratio just past 1, where asin would give NaN.
    return std::isnan(value) ? 0 : std::asin(std::clamp(value, -1.0, 1.0));
}

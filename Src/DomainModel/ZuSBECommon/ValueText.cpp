/*
 * Calculates sums that are typed as text and takes numbers out of texts. Formulas go through
 * evaluateExpression. An elevation that refers to a level code is calculated with 0 in place of
 * the code, and the code is put in front of the result again.
 */
#include "DomainModel/ZuSBECommon/ValueText.h"

#include "Common/VSRNumber.h"
#include "DomainModel/ZuSBECommon/Rounding.h"
#include "DomainModel/ZuSBECommon/ZuSBEExpressionProvider.h"
#include "StaticTexts/ElevationCodes.h"
#include "StaticTexts/Markers.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr double kNoElevationOffset = 0.001;

bool isPlainDigit(QChar c)
{
    return c >= '0' && c <= '9';
}

} // namespace

bool parserFormula(const QString& formula, double& value, bool rounded)
{
    const auto result = evaluateExpression(formula);
    value = result ? result->asFloat() : 0;
    if (rounded)
        value = roundToInt(value);
    return result.has_value();
}

QString addValueToString(const QString& elevation, double value, bool& ok)
{
    QString sum = elevation.toLower();
    QString level; // the code that the elevation refers to, with its minus sign
    // The first code in table order that occurs becomes the level, the others only turn into 0.
    // "ht-30" and 10 become "0-30+(10)", which is -20 and gives "ht-20".
    for (const ElevationCode& code : ELEVATION_CODES) {
        const int position = sum.indexOf(code.lower);
        if (position >= 0 && level.isEmpty())
            level = position > 0 && sum[position - 1] == '-' ? '-' + code.lower : code.lower;
        sum.replace(code.lower, "0");
    }

    double number = 0;
    // The brackets keep a negative value together as one operand behind the plus.
    ok = parserFormula(sum + "+(" + floatToStr(value) + ')', number, false);
    if (!ok)
        return {};

    const QString numberText = formatFloat("0.###", number);
    if (level.isEmpty())
        return numberText;
    // An offset that has come down to nothing is left out: "ht-30" and 30 give "ht", not "ht+0".
    if (std::abs(number) <= kNoElevationOffset)
        return level;
    return number > 0 ? level + '+' + numberText : level + numberText;
}

QString getNumber(const QString& text)
{
    if (text.isEmpty() || !isPlainDigit(text[0]))
        return {};
    QString number;
    std::copy_if(text.begin(), text.end(), std::back_inserter(number),
                 [](QChar c) { return isPlainDigit(c) || c == '.'; });
    return number;
}

bool checkOperator(const QString& text)
{
    return text.contains('+') || text.contains('-');
}

void analysisStr(const QString& text, QStringList& summands)
{
    // A sign in front leaves an empty first summand: "-20+8" gives "", "20" and "8".
    summands = QString(text).replace('-', '+').split('+');
}

QString trimPolyLabTextValue(const QString& text)
{
    // Floor after adding 0.5 takes 2.5 to 3 and -2.5 to -2.
    return text == POLY_LABEL_H_MARK ? text : intToStr(iround(std::floor(strToFloat(text) + 0.5)));
}

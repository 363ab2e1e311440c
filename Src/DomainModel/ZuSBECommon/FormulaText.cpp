/*
 * Takes geometry formulas apart and puts them together as plain text. Splitting first finds the
 * separators outside brackets, then cuts operands and operator at these places; point and line
 * formulas differ in their separator and in how many operands they need. Building functions put
 * operands in brackets where these may contain separators themselves. A count or spacing prefix
 * stands before the whole formula and has to be taken off before the split.
 */
#include "DomainModel/ZuSBECommon/FormulaText.h"

#include "Common/VSRNumber.h"
#include "StaticTexts/FormulaKeywords.h"

#include <QStringBuilder>

#include <array>

namespace {

constexpr int kMaxOperands = 3;
constexpr int kWorldDecimals = 3;
const QChar kCountMark = ':';
const QChar kSpacingMark = ';';

struct Separators
{
    // Only the first `count` places are set.
    std::array<int, kMaxOperands> at; // positions in the formula
    int count = 0;
};

Separators findSeparators(const QString& formula, QChar separator)
{
    Separators found;
    int depth = 0;
    // The search ends at the third separator, so further ones stay in the keyword.
    for (int i = 0; i < formula.size() && found.count < kMaxOperands; ++i) {
        const QChar c = formula[i];
        if (c == '(')
            ++depth;
        else if (c == ')')
            --depth;
        else if (depth == 0 && c == separator)
            found.at[found.count++] = i;
    }
    return found;
}

// "G0|G1|I0" has separators at 2 and 5: the operands are "G0" and "G1", the keyword is "|I0". With
// fewer separators than fewestOperands the keyword is the whole formula. That number must be at
// least 1, or at[count - 1] would be read without any separator.
void split(const QString& formula, const Separators& separators, int fewestOperands, QString& first,
           QString& second, QString& third, QString& keyword)
{
    const auto& [at, count] = separators;
    first = count > 0 ? formula.left(at[0]) : formula;
    if (count > 1)
        second = formula.mid(at[0] + 1, at[1] - at[0] - 1);
    if (count > 2)
        third = formula.mid(at[1] + 1, at[2] - at[1] - 1);
    keyword = count >= fewestOperands ? formula.mid(at[count - 1]) : formula;
}

} // namespace

QString addBraces(const QString& text)
{
    return FORMULA_OPEN_BRACKET % text % FORMULA_CLOSE_BRACKET;
}

QString deleteBraces(const QString& text)
{
    int pairs = 0;
    // The size left after the pairs found so far must hold two more brackets, so that one bracket
    // is not counted from both sides. "((a))" has two pairs and gives "a".
    while (text.size() - 2 * pairs >= 2 && text[pairs] == '(' && text[text.size() - 1 - pairs] == ')')
        ++pairs;
    return pairs == 0 ? text : text.mid(pairs, text.size() - 2 * pairs);
}

// The formula comes by value because callers split a text into itself.
void splitPointFormula(QString formula, QString& first, QString& second, QString& third, QString& keyword)
{
    split(formula, findSeparators(formula, FORMULA_POINT_SEP[0]), 1, first, second, third, keyword);
}

void splitLineFormula(QString formula, QString& first, QString& second, QString& third, QString& keyword)
{
    split(formula, findSeparators(formula, FORMULA_LINE_SEP[0]), 2, first, second, third, keyword);
}

QString getPointFormulaWithCountOrSpace(const QString& formula, int number, bool isSpacing)
{
    return QString::number(number) + (isSpacing ? kSpacingMark : kCountMark) + formula;
}

bool splitCountOrSpacePrefix(QString& formula, int& count, int& spacing)
{
    count = spacing = 0;
    const int spacingMark = formula.indexOf(kSpacingMark);
    const int countMark = formula.indexOf(kCountMark);
    // Exactly one of the two marks must occur, and a spacing mark needs something before it. Both
    // numbers are 0 after a refusal.
    if ((spacingMark < 0) == (countMark < 0) || spacingMark == 0)
        return false;

    int& number = spacingMark < 0 ? count : spacing;
    const int mark = spacingMark < 0 ? countMark : spacingMark;
    // "200;G1|M" has its mark at 3: the spacing becomes 200 and the formula "G1|M".
    number = strToInt(formula.left(mark));
    formula.remove(0, mark + 1);
    return true;
}

QString getWorldPointFormula(const hxr::CVec2<double>& point)
{
    return QString::number(point.x, 'f', kWorldDecimals) + FORMULA_POINT_SEP +
           QString::number(point.y, 'f', kWorldDecimals) + KW_WORLD_POINT;
}

QString getLessPointFormula(const QString& first, const QString& second, bool isXOfFirst)
{
    // The brackets keep separators inside the operands from being counted when the formula is
    // split again. The third operand is 0 when x comes from the first point, otherwise 1.
    return addBraces(first) + FORMULA_POINT_SEP + addBraces(second) + FORMULA_POINT_SEP +
           (isXOfFirst ? '0' : '1') + KW_LESS_POINT;
}

bool namesBars(const QString& formula)
{
    return formula.contains(POINT_NAME_PREFIX) || formula.contains(LINE_NAME_PREFIX);
}

RUVSnapEDOPointType getSnapType(const QString& keyword)
{
    if (keyword == KW_MID_POINT)
        return RUVSnapMiddle;
    if (keyword == KW_INTERSECT_POINT_0 || keyword == KW_INTERSECT_POINT_1)
        return RUVSnapIntersection;
    if (keyword == KW_VERTICAL_POINT)
        return RUVSnapPerpendicular;
    return RUVSnapEndPoint; // ends, world points and everything else
}

// Geometry formulas as text: operands joined by a separator, then the operator, such as "G0|G1|I0".
// Nothing here evaluates a formula or knows whether its operands exist.
// Only hosts call getPointFormulaWithCountOrSpace.

#pragma once

#include "Geometry/CVec2.h"
#include "Rebar/ZuRebarTypes.h"

#include <QString>

QString addBraces(const QString& text); // one more pair of round brackets, always
// Drops the enclosing round brackets, all pairs. They are not matched: "(a)|(b)" loses its outer ones too.
QString deleteBraces(const QString& text);

// Up to three operands and the operator with its separator, such as "|I0"; without one it is the whole text.
// Separators in brackets do not count. Operands that the formula does not have stay as they are:
// pass fresh texts.
void splitPointFormula(QString formula, QString& first, QString& second, QString& third, QString& keyword);
void splitLineFormula(QString formula, QString& first, QString& second, QString& third, QString& keyword);

struct LineFormula
{
    explicit LineFormula(const QString& text) { splitLineFormula(text, first, second, third, keyword); }

    QString first, second, third, keyword;
};

// "3:G1|M" stands for 3 bars, "200;G1|M" for a spacing of 200.
QString getPointFormulaWithCountOrSpace(const QString& formula, int number, bool isSpacing);
// Takes the prefix off the formula; false, with the formula unchanged, when there is none.
bool splitCountOrSpacePrefix(QString& formula, int& count, int& spacing);

// "100.000|-25.500|W". Three decimals and sometimes "-0.000": compare positions, not these texts.
QString getWorldPointFormula(const hxr::CVec2<double>& point);

// The point with the x of one point and the y of the other.
QString getLessPointFormula(const QString& first, const QString& second, bool isXOfFirst);

bool namesBars(const QString& formula); // by their assist points or lines, "Z0" or "X0"

RUVSnapEDOPointType getSnapType(const QString& keyword);

// Formulas made of other ones. The texts are stored and serve as keys: every operand gets one more pair of
// brackets, whether it has one or not.

#pragma once

#include "Common/VSRNumber.h"
#include "DomainModel/ZuSBECommon/FormulaText.h"
#include "StaticTexts/FormulaKeywords.h"

// The point at a share of the line's length: "(G0)|0.5|SC" is its middle.
inline QString getScalePointFormula(const QString& line, double share)
{
    return addBraces(line) + FORMULA_POINT_SEP + floatToStr(share) + KW_SCALE_POINT;
}

// The foot of the perpendicular from the point: "(P3)|(G2)|V".
inline QString getVerticalPointFormula(const QString& point, const QString& line)
{
    return addBraces(point) + FORMULA_POINT_SEP + addBraces(line) + KW_VERTICAL_POINT;
}

inline QString getStraightLineFormula(const QString& start, const QString& end)
{
    return addBraces(start) + FORMULA_LINE_SEP + addBraces(end) + KW_LINE;
}

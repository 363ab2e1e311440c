// Formulas made of other ones. The texts are stored and serve as keys: every operand gets one more pair of
// brackets, whether it has one or not.

#pragma once

#include "Common/VSRNumber.h"
#include "DomainModel/ZuSBECommon/FormulaText.h"
#include "StaticTexts/FormulaKeywords.h"

#include <QStringList>

// The point at a share of the line's length: "(G0)|0.5|SC" is its middle.
inline QString getScalePointFormula(const QString& line, double share)
{
    return addBraces(line) + FORMULA_POINT_SEP + floatToStr(share) + KW_SCALE_POINT;
}

// Those from first to last of count equal places, which include both ends of the line. A single one is its start.
inline QStringList getEqualPlaceFormulas(const QString& line, int count, int first, int last)
{
    QStringList places;
    for (int i = first; i <= last; ++i)
        places.append(getScalePointFormula(line, count == 1 ? 0 : double(i) / (count - 1)));
    return places;
}

// The foot of the perpendicular from the point: "(P3)|(G2)|V".
inline QString getVerticalPointFormula(const QString& point, const QString& line)
{
    return addBraces(point) + FORMULA_POINT_SEP + addBraces(line) + KW_VERTICAL_POINT;
}

// "(P3)|100|-20|OC"
inline QString getOffsetPointFormula(const QString& base, const hxr::CVec2<double>& offset)
{
    return addBraces(base) + FORMULA_POINT_SEP + floatToStr(offset.x) + FORMULA_POINT_SEP +
           floatToStr(offset.y) + KW_OFFSET_COORD_POINT;
}

// The line, arc or circle that the keyword lays through the points.
inline QString getSegmentFormula(const QStringList& points, const QString& keyword)
{
    QStringList operands;
    for (const QString& point : points)
        operands.append(addBraces(point));
    return operands.join(FORMULA_LINE_SEP) + keyword;
}

inline QString getStraightLineFormula(const QString& start, const QString& end)
{
    return getSegmentFormula({start, end}, KW_LINE);
}

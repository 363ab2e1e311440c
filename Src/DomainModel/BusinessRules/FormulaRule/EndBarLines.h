// The segments of an end bar as assist lines in world coordinates, made by the outline manager of either bar model.

#pragma once

#include "DomainModel/BusinessRules/FormulaRule/ComposedFormulas.h"
#include "DomainModel/ZuSBECommon/ElementType.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "DomainModel/ZuSBEGeoCommon/ZuAssistLine.h"

// The manager owns the lines. Where the end bar of a column continues an arc, every three points give an arc;
// one without a length is a straight line. Empty when no line results.
template <class Manager, class Points>
QList<ZuSBESelectableObj*> endBarLinesThrough(const Points& points, const hxr::CCurve2d* continued,
                                              EnElmentType elementType, Manager& manager)
{
    QStringList operands;
    for (const hxr::CVec2<double>& point : points) {
        const QString formula = getWorldPointFormula(point);
        if (manager.createAssistPointByFormula(point, formula))
            operands.append(formula);
    }

    const bool hasNoLength = points.size() == 2 && points[0].IsEqualTo(points[1], kLengthTolerance);
    const bool isArc = isColumnElementType(elementType) && continued &&
                       continued->Type() == hxr::CCurve2d::CircularArc && !hasNoLength;
    const int operandCount = isArc ? 3 : 2;
    QList<ZuSBESelectableObj*> lines;
    for (int i = 0; i + operandCount <= operands.size(); ++i) {
        const QString formula = getSegmentFormula(operands.mid(i, operandCount), isArc ? KW_ARC : KW_LINE);
        ZuAssistLine* line = manager.getGeoLineByFormula(formula, true);
        if (line && line->line())
            lines.append(line);
    }
    return lines;
}

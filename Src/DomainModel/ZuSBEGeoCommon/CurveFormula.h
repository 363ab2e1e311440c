// Writes a curve as the formula of a line, an arc or a circle through some of its points.

#pragma once

#include "DomainModel/ZuSBECommon/FormulaText.h"
#include "Geometry/CCurve2d.h"
#include "StaticTexts/FormulaKeywords.h"

// pointAt(share) gives the formula of the point at that share of the curve's length.
template <class PointAt>
QString formulaThroughPoints(const hxr::CCurve2d& curve, const PointAt& pointAt)
{
    constexpr double kWidestGapInCircle = 0.1; // a circle through three points stops just short of its start

    const auto next = [&](double share) { return FORMULA_LINE_SEP + addBraces(pointAt(share)); };
    const QString start = addBraces(pointAt(0.0));
    if (curve.Type() == hxr::CCurve2d::StraightLine)
        return start + next(1) + KW_LINE;

    // The ends of a circle, once rounded or moved, no longer tell where its centre is.
    const double gap = curve.StartPoint().DistanceTo(curve.EndPoint());
    const bool isCircle = gap <= kWidestGapInCircle && curve.Length() > 2 * kWidestGapInCircle;
    return isCircle ? start + next(1.0 / 3) + next(2.0 / 3) + KW_CIRCLE
                    : start + next(0.5) + next(1) + KW_ARC;
}

// How far steel keeps off steel that it touches. Every such distance begins here, but for what a cover formula says
// itself ("bhc+dp/2+dl"): that is coverFormulaValue, in ZuSBEGeoCommon/GuideOffset.

#pragma once

inline double touching(double diameter, double otherDiameter) // from axis to axis
{
    return (diameter + otherDiameter) / 2;
}

// From the axis of a line bar to the line through the bars that it runs around, by the thickest of them.
inline double aroundBars(double lineBarDiameter, double thickestDiameter)
{
    return touching(lineBarDiameter, thickestDiameter);
}

// From the outer face of a line bar to the middle of the longitudinal bar inside it: a guide line needs it beside the
// cover.
inline double roomFor(double lineBarDiameter, double pointBarDiameter)
{
    return lineBarDiameter + pointBarDiameter / 2;
}

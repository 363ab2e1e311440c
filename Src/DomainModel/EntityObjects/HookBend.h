// The curves of a hook: a bend around the bar that it hooks, then a straight tail.

#pragma once

#include "DomainModel/EntityObjects/ZuSBELineHookBarEO.h"

// When the diameters of the bars are not known.
inline constexpr double kDefaultBendDiameter = 24;

struct HookBend
{
    double diameter;   // of the bend, along the axis of the bar
    int angle;         // degrees, above 0
    double tailLength; // mm
};

// Both run in the direction of the path and turn to its left or right side.
HookCurves hookBeforePath(const hxr::CCurve2d& firstCurve, const HookBend& bend, bool isLeft); // tail, bend
HookCurves hookAfterPath(const hxr::CCurve2d& lastCurve, const HookBend& bend, bool isLeft);   // bend, tail

// The area that closed paths wind round counter-clockwise at least once. Internal to this library.
// The paths may cross themselves and one another, and run over one another.
#pragma once

#include "PlaneAlgorithms/OffsetPath.h"

namespace tqv {

// A part of a path's curve on the border of the area.
struct Stretch
{
    const hxr::CCurve2d* curve; // borrowed from the path
    EdgeName edge;
    hxr::CVec2<double> start;
    hxr::CVec2<double> end;
};

// Closed, with the area on its left.
using Outline = std::vector<Stretch>;

std::vector<Outline> outlinesOfWoundRegion(const CurvePath& paths);

} // namespace tqv

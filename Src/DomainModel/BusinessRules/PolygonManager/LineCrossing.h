// Which crossing of two lines the formula operators "|I0" and "|I1" mean.

#pragma once

#include "Geometry/CCurve2d.h"

namespace hxr {
class CPolygon;
}

enum class CrossingOrder {
    NearerFirst, // "|I0" is the crossing nearer to the start of the first line: columns
    FartherFirst // all other members
};
enum class Crossing { First, Second }; // "|I0", "|I1"

// Lines that do not meet between their ends are continued. A crossing outside the outline is mirrored into the nearer
// line, at its end. Of lines that meet once, both crossings are that one. False, with the point unchanged, when there
// is none.
bool findLineCrossing(const hxr::CCurve2d* line1, const hxr::CCurve2d* line2, Crossing crossing,
                      CrossingOrder order, const hxr::CPolygon* outline, hxr::CVec2<double>& point);

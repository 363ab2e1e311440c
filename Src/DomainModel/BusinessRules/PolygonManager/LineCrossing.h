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

// Lines that do not meet between their ends are continued. False, with the point unchanged, when there is no
// such crossing. Only columns ask for the outline.
bool findLineCrossing(const hxr::CCurve2d* line1, const hxr::CCurve2d* line2, Crossing crossing,
                      CrossingOrder order, const hxr::CPolygon* outline, hxr::CVec2<double>& point);

// The same, but in the section: guide lines of another outline can cross in the air beside it.
bool findGuideLineCrossing(const hxr::CCurve2d* line1, const hxr::CCurve2d* line2, Crossing crossing,
                           CrossingOrder order, const hxr::CPolygon* outline, hxr::CVec2<double>& point);

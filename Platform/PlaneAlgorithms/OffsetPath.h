// The offset edges of one loop, joined to a closed path. Internal to this library.
// The path may cross itself: where an edge or an arm has vanished it runs the wrong way round, and the area
// that it still winds round counter-clockwise is the offset loop (see WoundRegion.h).
#pragma once

#include "Geometry/CCurve2d.h"

#include <compare>
#include <vector>

namespace tqv {

// An edge of a polygon; a straight piece that joins offset edges belongs to none.
struct EdgeName
{
    int loop = -1;
    int index = -1;

    bool isEdge() const { return loop >= 0; }
    auto operator<=>(const EdgeName&) const = default;
};

struct PathCurve
{
    hxr::CRefPtr<hxr::CCurve2d> curve;
    EdgeName edge;
};

using CurvePath = std::vector<PathCurve>;

// Positive distances go left. Empty when every edge has vanished.
CurvePath offsetPath(const CurvePath& loop, double distance);

} // namespace tqv

// On which side of its edges an outline has its inside.

#pragma once

#include "Geometry/CPolygon.h"

// The sign of an offset that moves an edge inwards: 1 where the outline runs counter-clockwise, -1 where it runs
// clockwise, as the host stores civil air-defence sections. Ask once for all edges.
inline int inwardSign(const hxr::CPolygon& outline)
{
    const hxr::CLoop* loop = outline.GetLoop(0);
    return loop && loop->ClockSign() < 0 ? -1 : 1;
}

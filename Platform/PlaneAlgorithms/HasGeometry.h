// What all functions of this library refuse. Internal to it.
#pragma once

#include "Geometry/CArc2d.h"

namespace tqv {

// Neither null nor an arc without geometry, which lies nowhere.
inline bool hasGeometry(const hxr::CCurve2d* curve)
{
    if (!curve)
        return false;
    const hxr::CArc2d* arc = hxr::AsArc(*curve);
    return !arc || arc->Radius() > 0.0;
}

} // namespace tqv

// The area within a path of lines and arcs. Internal to the geometry libraries.
// Gaps between neighbours, and from the last end to the first start, count as straight lines.
#pragma once

#include "Geometry/CCoedgeList.h"

namespace hxr {

double SignedArea(const CCoedgeList& path); // positive when the path runs counter-clockwise

// Even-odd: call it for every loop of a polygon and count, then holes come out by themselves.
// On the path itself the answer is undecided: test the distance to the curves first.
bool Encloses(const CCoedgeList& path, const CVec2<double>& point);

// Whether two curves of the path cross, touch or cover one another anywhere but at the joint of neighbours.
bool MeetsItself(const CCoedgeList& path);

} // namespace hxr

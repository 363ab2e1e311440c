// Whether line bars lie on each other, told from their paths. Segments within a millimetre are the same.

#pragma once

#include "Geometry/CCoedgeList.h"

// Whatever point each of them begins at, and in either direction. False for empty paths.
bool isSameRoute(const hxr::CCoedgeList& path, const hxr::CCoedgeList& other);
// The same for paths of as many segments. Not ordered: whether each one of the path lies on one of the other that has
// its direction; true for empty paths.
bool haveSameSegments(const hxr::CCoedgeList& path, const hxr::CCoedgeList& other, bool ordered);
bool haveCommonSegment(const hxr::CCoedgeList& path, const hxr::CCoedgeList& other); // in either direction

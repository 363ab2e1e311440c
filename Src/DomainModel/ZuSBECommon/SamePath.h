// Whether line bars lie on each other, told from their paths. Segments within a millimetre are the same.

#pragma once

#include "Geometry/CCoedgeList.h"

// Segment by segment or, from another start, in either direction. False for empty paths and different counts.
bool isSameRoute(const hxr::CCoedgeList& path, const hxr::CCoedgeList& other);
// Every segment of the path lies on one of the other path that has its direction; true for an empty path.
bool isContainedIn(const hxr::CCoedgeList& path, const hxr::CCoedgeList& other);
bool haveCommonSegment(const hxr::CCoedgeList& path, const hxr::CCoedgeList& other); // in either direction

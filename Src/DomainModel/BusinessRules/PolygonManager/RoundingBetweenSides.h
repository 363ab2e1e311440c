// The guide line of a rounding whose sides were given other covers.

#pragma once

#include "DomainModel/BusinessRules/PolygonManager/GuideObjects.h"

// Where the guide lines of the sides lie farther out or in than that of their rounding, as when one was moved by hand,
// this one runs smoothly from the one to the other: the bars at its ends stand on both, as in any corner. Its middle
// keeps at least the cover of the rounding. Null for other edges, and beside short sides.
hxr::CRefPtr<hxr::CCurve2d> arcBetweenSides(const GuideObjects& guides, int edge);

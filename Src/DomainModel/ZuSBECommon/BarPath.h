// The path of a line bar: its legs as the formulas give them, joined, bent at the corners and cut to length.
// The curves that come in may be an assist line's own and are never changed; those that go out are new.

#pragma once

#include "Geometry/CCoedgeList.h"

#include <QList>

namespace hxr {
class CPolygon;
}

namespace ZuSBECommon {

double getLinesLength(const hxr::CRefPtr<hxr::CCoedgeList>& lines);

// The path as it is drawn: legs that cross end at their corner, each is cut back there by the bend length, a bar
// diameter, and an arc joins them. Legs shorter than that keep their ends. The list that came in is empty
// afterwards. `bends` receives the places of the arcs. The caller owns the path.
hxr::CCoedgeList* fixLineBarLines(hxr::CCoedgeList* lines, double bendLength, QList<int>* bends = nullptr);

// The legs as long as they run: up to where they cross, and round a bar that they stop beside.
double getPathLength(const hxr::CCoedgeList& legs);
// Ends the path at this length of it, or lengthens its last leg to reach it.
void fixLinesToGivenLength(hxr::CRefPtr<hxr::CCoedgeList>& lines, double length);

// Moves the path by half a diameter to the inner side of its turns; a single leg towards the outline's middle.
void fixActualSegs(hxr::CCoedgeList* lines, const hxr::CPolygon* outline, double diameter);
inline void fixActualSegs(hxr::CCoedgeList* lines, const hxr::CPolygon* outline, double, double,
                          double diameter)
{
    fixActualSegs(lines, outline, diameter);
}

} // namespace ZuSBECommon

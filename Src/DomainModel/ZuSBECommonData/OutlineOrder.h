// The one form that every drawn outline is brought into: a single loop, counter-clockwise, without full circles,
// beginning at its lower left. For civil air defence a map remembers the order in which it was drawn.
// All of it works in place, on the outline's own curves.

#pragma once

#include "Geometry/CPolygon.h"

#include <QString>

#include <set>

void adjustPolyClockSignToSingleLoop(hxr::CPolygon* outline); // keeps its first edge
void adjustPolyClockSignAndCurve(hxr::CPolygon* outline);     // begins at the lower left
void adjustRFPolyClockSignAndCurve(hxr::CPolygon* outline);   // civil air defence: the same

// The first edge becomes the one that begins lowest, of several the leftmost. An open outline is closed.
void resetPolyStartCurve(hxr::CPolygon* outline);
void startWithEdge(hxr::CPolygon& outline, int first); // the one with this number becomes the first

// An index map is a text such as "3;0;1;2": edge 0 as drawn is edge 3 of the adjusted outline, and so on.
namespace mirrorSBE {

// As adjustRFPolyClockSignAndCurve. The map is empty when it is not asked for.
QString adjustRFMirrorPoly(hxr::CPolygon* outline, bool withMap);

// A copy with its edges in the order in which they were drawn, each turned round when asked: an outline that was
// drawn clockwise comes back as it was. Null when the map has another length, a plain copy when it is damaged.
hxr::CRefPtr<hxr::CPolygon> revertMirrorPoly(const hxr::CPolygon* outline, const QString& map, bool reverse);

// Edges as drawn -> edges of the adjusted outline. Unchanged when the map does not fit or all edges are named.
QString mapIndexText(const QString& map, const QString& indices);
std::set<int> mapSegIndexSet(const QString& map, const std::set<int>& indices);

} // namespace mirrorSBE

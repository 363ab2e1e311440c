// The member's cross-section outline: taken from the element, repaired and measured. The editor works on one
// loop; nothing here turns it round. New outlines belong to the caller.
// Only hosts call processingOfIllegalPoly, reassemblePolyToCircle and isEdgeLengthValid.

#pragma once

#include "Geometry/CPolygon.h"
#include "PlaneAlgorithms/TQVSectionType.h"
#include "Rebar/ZuRebarTypes.h"

#include <QList>

// The profile of the element's family as it is stored, neither closed nor checked; null when it has none.
hxr::CPolygon* creatPolyFromProp(const pelk::IElement* element);

hxr::CPolygon* creatSBEDefPoly(); // a square of 200 around (0, 0)

// Leaves a legal outline of one loop: the largest one of what was there, else the default outline. An outline
// that is replaced here and below is freed.
void processingOfIllegalPoly(hxr::CPolygon*& outline);
// A circle in several arcs becomes one full circle. An outline that does not begin with an arc stays.
void reassemblePolyToCircle(hxr::CPolygon*& outline);

bool isEdgeLengthValid(const hxr::CPolygon* outline); // no edge of length 0

// Moves the middle of the outline to (0, 0). Columns of irregular section stay where they are.
hxr::CVec2<double> getPolyMovedDir(const hxr::CPolygon* outline, TQVSectionType sectionType,
                                   EnElmentType elementType);

// The distance to the outline, from inside as well. Appends the edges of the first loop that are this near.
double minDistanceToPoly(const hxr::CVec2<double>& point, const hxr::CPolygon* outline,
                         QList<int>& nearestEdges);

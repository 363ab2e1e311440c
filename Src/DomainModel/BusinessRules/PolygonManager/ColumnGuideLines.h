// Places the guide lines of a column: each runs exactly from corner to corner, also where arcs meet edges.

#pragma once

#include "DomainModel/BusinessRules/PolygonManager/GuideObjects.h"

void placeColumnGuideLines(GuideObjects& guides);

// Edges in one line with a notch between them can have guide lines that coincide: they share one curve then.
void mergeCoincidingGuideLines(GuideObjects& guides);

// Chamfers and roundings: edges that stand for a corner of the outline rather than for a side.

#pragma once

#include "Geometry/CPolygon.h"

// Whether the edge takes the outline from one neighbour round to the other, at a corner of 55 degrees or more, as those
// of a trapezium have: as an arc that goes on smoothly from both, or shorter than both.
bool standsForCorner(const hxr::CPolygon& outline, int edge);
// Whether it also has no more bars than a corner. A haunch, which is a long one at an inner corner, is a side, and so are
// edges nearly as long as their neighbours.
bool cutsCorner(const hxr::CPolygon& outline, int edge);
// Whether that edge is so short that two bars at its ends would meet as soon as they are thick and in a hoop.
bool takesOneBar(const hxr::CPolygon& outline, int edge);
bool hasCutCorners(const hxr::CPolygon& outline);

// Chamfers and roundings: edges that stand for a corner of the outline rather than for a side.

#pragma once

#include "Geometry/CPolygon.h"

// Whether the edge takes the outline from one neighbour round to the other, at a corner of 55 degrees or more, as those
// of a trapezium have: as an arc that goes on smoothly from both, or clearly shorter than both. Long edges that cut an
// inner corner are sides.
bool cutsCorner(const hxr::CPolygon& outline, int edge);
// Whether that edge is so short that two bars at its ends would meet as soon as they are thick and in a hoop.
bool takesOneBar(const hxr::CPolygon& outline, int edge);
bool hasCutCorners(const hxr::CPolygon& outline);

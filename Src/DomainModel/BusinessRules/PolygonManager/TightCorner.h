// A rounding between two straight sides that is so short that its guide line would have room for one bar
// only. It has none: the bar stands where the guide lines of the sides meet. With the covers of the sides
// that place can be too near to the rounding; then these guide lines lie deeper, so that side bars, corner
// bar and the hoop around them stay in line.

#pragma once

#include "DomainModel/BusinessRules/PolygonManager/GuideObjects.h"

#include <optional>

struct TightCorner
{
    double deeperBefore = 0; // so much more than its cover the side before the rounding needs
    double deeperAfter = 0;
};

std::optional<TightCorner> tightCornerAt(const GuideObjects& guides, int edge); // nothing for any other edge

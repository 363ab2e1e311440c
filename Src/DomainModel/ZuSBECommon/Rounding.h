// Rounding of lengths and coordinates to whole numbers.

#pragma once

#include "DomainModel/ZuSBECommon/Tolerance.h"

#include <cmath>

// Halves away from zero. Never gives "-0", and 0 for what is not a number.
inline double roundToInt(double value)
{
    return std::abs(value) >= 0.5 ? std::round(value) : 0;
}

// Places along a line, both ends included, at most a spacing apart. A trace of length more gives none more.
inline int countPlaces(double length, int spacing)
{
    return int(std::ceil((length - kLengthTolerance) / spacing)) + 1;
}

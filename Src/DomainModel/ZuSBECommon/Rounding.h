// Rounding of lengths and coordinates to whole numbers.

#pragma once

#include <cmath>

// Halves away from zero. Never gives "-0", and 0 for what is not a number.
inline double roundToInt(double value)
{
    return std::abs(value) >= 0.5 ? std::round(value) : 0;
}

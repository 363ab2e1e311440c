// How lengths, distances and coordinates are compared.

#pragma once

#include <algorithm>
#include <cmath>

// The editor's own limit for lengths, radians and spacings. The kernel's hxr::g_DistEpsilon is another value.
inline constexpr double kLengthTolerance = 0.0010123456789;

inline constexpr double kFinestTolerance = 1e-12;

// A tolerance of 0 means the finest one. It grows with the value: large coordinates carry larger noise.
inline double effectiveTolerance(double value, double tolerance)
{
    return tolerance == 0 ? std::max(kFinestTolerance, std::abs(value) * kFinestTolerance) : tolerance;
}

// 1 when a exceeds b by more than the tolerance, -1 when b exceeds a by more than it, else 0.
inline int compareWithTolerance(double a, double b, double tolerance)
{
    tolerance = effectiveTolerance(a, tolerance);
    if (a > b)
        return a - b > tolerance ? 1 : 0;
    return b - a > tolerance ? -1 : 0;
}

// False when either value is not a number.
inline bool isDoubleEqual(double a, double b, double tolerance)
{
    return std::abs(a - b) <= effectiveTolerance(a, tolerance);
}

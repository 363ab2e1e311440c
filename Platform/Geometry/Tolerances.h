// The tolerances of the geometry libraries, and whether a curve ends where it ends.
// The editor has tolerances of its own; they are never replaced by these.
#pragma once

namespace hxr {

inline constexpr double g_DistEpsilon = 0.001;    // same place, on a curve, equal coordinates
inline constexpr double g_ParallelEpsilon = 1e-6; // sine of the angle between two unit directions
inline constexpr double g_AngleEpsilon = 1e-6;    // radians
inline constexpr double g_MinVectorLength = 2.220446049250313e-16; // a shorter vector is the zero vector

enum class Extent {
    Bounded, // the curve between its ends
    Carrier  // the endless line or full circle that carries it
};

} // namespace hxr

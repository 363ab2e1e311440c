// Moving and rotating, polar points and angles.
// Angles are radians, counter-clockwise positive.
#pragma once

#include "Geometry/CCurve2d.h"

namespace tqv {

hxr::CVec2<double> move(const hxr::CVec2<double>& point, const hxr::CVec2<double>& offset);

// In place:
void move(hxr::CCurve2d* curve, const hxr::CVec2<double>& offset);
void rotate(hxr::CCurve2d* curve, const hxr::CVec2<double>& centre, double angle);

} // namespace tqv

hxr::CVec2<double> getPolarPoint(const hxr::CVec2<double>& point, double angle, double distance);

// Into [0, 2π); a result within the tolerance of 2π becomes 0.
double normalAngle_0_2PI(double angle, double tolerance);

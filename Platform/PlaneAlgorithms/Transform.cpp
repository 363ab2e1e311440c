/*
 * Moves and turns points and curves and brings angles into one turn; curves change in place, and a
 * null curve is passed over.
 */
#include "PlaneAlgorithms/Transform.h"

#include "Geometry/CArc2d.h"

#include <cmath>

namespace tqv {

hxr::CVec2<double> move(const hxr::CVec2<double>& point, const hxr::CVec2<double>& offset)
{
    return point + offset;
}

void move(hxr::CCurve2d* curve, const hxr::CVec2<double>& offset)
{
    if (curve)
        curve->Move(offset);
}

void rotate(hxr::CCurve2d* curve, const hxr::CVec2<double>& centre, double angle)
{
    if (curve)
        curve->Rotate(centre, angle);
}

} // namespace tqv

hxr::CVec2<double> getPolarPoint(const hxr::CVec2<double>& point, double angle, double distance)
{
    // From (1,1), angle π/2 and distance 5 lead to (1,6).
    return point + hxr::CVec2<double>(distance, 0.0).Rotated(angle);
}

double normalAngle_0_2PI(double angle, double tolerance)
{
    constexpr double fullTurn = hxr::CArc2d::FullTurn;
    // The remainder keeps the sign of the angle: -π/2 stays negative here and becomes 3π/2 below.
    angle = std::fmod(angle, fullTurn);
    if (angle < 0.0)
        angle += fullTurn; // a tiny negative angle gives exactly the full turn
    return angle >= fullTurn || angle >= fullTurn - tolerance ? 0.0 : angle;
}

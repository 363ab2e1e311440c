// Codes for how points, curves and areas lie to one another.
// They are compared and stored as plain numbers: never renumber them.
#pragma once

#include "Geometry/CCurve2d.h"

namespace hxr {

enum EnPtCurvePosition { PointAtStart = 0, PointAtEnd = 1, PointOnCurve = 2, PointOffCurve = 3 };

enum ValuePosition { ValueInside = 1, ValueOnBoundary = 2, ValueOutside = 3 };

enum EnCurvePolygonPosition {
    CurveUndecided = -1,     // no curve or no edges
    CurveOutside = 1,        // wholly outside, apart
    CurveInside = 2,         // wholly inside, apart from the boundary
    CurveInsideTouching = 3, // nowhere outside, touching the boundary or lying on it
    CurvePartlyInside = 4,   // inside and outside
    CurveOutsideTouching = 5 // nowhere inside, touching the boundary
};

enum EnCurveCurvePosition {
    CurvesApart = 0,
    CurvesMeet = 1,     // crossing or touching
    CurvesCoincide = 2, // on one carrier, with more than a point in common, whatever their direction
    CurvesParallel = 3  // and apart
};

class CPositionJudge
{
public:
    static EnCurveCurvePosition GetCurveCurvePosition(const CCurve2d* first, const CCurve2d* second);
};

} // namespace hxr

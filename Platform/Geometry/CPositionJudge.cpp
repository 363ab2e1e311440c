/*
 * Turns what MeetCurves finds between the ends of two curves into a position code. AreParallel is
 * asked only when they do not meet, and a null curve counts as apart.
 */
#include "Geometry/CPositionJudge.h"

#include "Geometry/CurveCrossing.h"

namespace hxr {

EnCurveCurvePosition CPositionJudge::GetCurveCurvePosition(const CCurve2d* first, const CCurve2d* second)
{
    if (!first || !second)
        return CurvesApart;
    switch (MeetCurves(*first, Extent::Bounded, *second, Extent::Bounded).kind) {
    case CurveMeeting::OnePoint:
    case CurveMeeting::TwoPoints:
        return CurvesMeet;
    case CurveMeeting::Overlap:
    case CurveMeeting::Same:
        return CurvesCoincide;
    case CurveMeeting::Apart:
        break;
    }
    return AreParallel(*first, *second) ? CurvesParallel : CurvesApart;
}

} // namespace hxr

/*
 * Lengthens or trims a line or an arc in place, and finds the centre of an arc given by its ends
 * and radius. The changing calls test the input and the length that would remain before they touch
 * the curve, so a refusal leaves it as it was. innerExtendTo sends straight lines to one helper
 * and other curves to the second, while calcCenterPt builds an arc only after isValidArc has
 * agreed.
 */
#include "PlaneAlgorithms/XOMAlgorithm.h"

#include "Geometry/CLine2d.h"
#include "Geometry/CurveCrossing.h"
#include "PlaneAlgorithms/HasGeometry.h"

#include <algorithm>
#include <cmath>

namespace XOMAlgorithm {

namespace {

constexpr double kShortestCurve = hxr::g_DistEpsilon; // with less than this nothing is left

bool extendLineTo(const hxr::CVec2<double>& point, hxr::CLine2d& line, XOMExtendDirection direction)
{
    const bool atStart = direction == XOMExtendStart;
    const hxr::CVec2<double> span = atStart ? line.EndPoint() - point : point - line.StartPoint();
    // On a line from (0,0) to (10,0), moving the end to (4,0) gives a positive product, to (-3,0)
    // a negative one and so false. The negated comparison also refuses NaN.
    if (!(span.Dot(line.FirstDerivative(0.0)) > kShortestCurve))
        return false;
    atStart ? line.SetStartPt(point) : line.SetEndPt(point);
    return true;
}

bool extendArcTo(const hxr::CVec2<double>& point, hxr::CCurve2d& arc, XOMExtendDirection direction)
{
    const bool atStart = direction == XOMExtendStart;
    const double place = hxr::FootParameter(arc, point);
    // With the start at parameter 0, the foot itself is what remains when the end moves, and
    // EndT() less the foot when the start moves.
    if (!((atStart ? arc.EndT() - place : place) > kShortestCurve))
        return false;
    atStart ? arc.SetStartT(place) : arc.SetEndT(place);
    return true;
}

} // namespace

bool lineExtend(hxr::CCurve2d* curve, double length, XOMExtendDirection direction)
{
    if (!tqv::hasGeometry(curve) || !std::isfinite(length))
        return false;
    const double present = curve->Length();
    if (present == 0.0 || (length < 0.0 && present + length <= kShortestCurve))
        return false;

    if (const hxr::CArc2d* arc = hxr::AsArc(*curve); arc && length > 0.0) {
        const double longest = arc->Radius() * hxr::CArc2d::FullTurn - hxr::g_DistEpsilon;
        // The inner max keeps an arc already past the limit from getting a negative length, which
        // would shorten it.
        length = std::min(length, std::max(longest - present, 0.0));
        if (length == 0.0)
            return true;
    }
    curve->Extend(length, direction == XOMExtendEnd);
    return true;
}

bool innerExtendTo(const hxr::CVec2<double>& point, hxr::CCurve2d* curve, XOMExtendDirection direction)
{
    if (!tqv::hasGeometry(curve) || !std::isfinite(point.x) || !std::isfinite(point.y))
        return false;
    if (curve->Type() == hxr::CCurve2d::StraightLine)
        return extendLineTo(point, static_cast<hxr::CLine2d&>(*curve), direction);
    return extendArcTo(point, *curve, direction);
}

bool isValidArc(const hxr::CVec2<double>& start, const hxr::CVec2<double>& end, double radius,
                hxr::CArc2d::ArcType type)
{
    constexpr double roundingMargin = 1.0 + 1e-9; // half circles must pass
    const double chord = start.DistanceTo(end);
    // The range test relies on the order of the enumerators from CcwMinor to CwMajor. A chord of
    // 10 passes with radius 5 but not with 4.9; a radius of zero or less fails because the chord
    // is positive.
    return type >= hxr::CArc2d::CcwMinor && type <= hxr::CArc2d::CwMajor && std::isfinite(radius) &&
           chord > hxr::g_MinVectorLength && chord <= 2.0 * radius * roundingMargin;
}

bool calcCenterPt(const hxr::CVec2<double>& start, const hxr::CVec2<double>& end, double radius,
                  hxr::CArc2d::ArcType type, hxr::CVec2<double>& centre)
{
    if (!isValidArc(start, end, radius, type))
        return false;
    centre = hxr::CArc2d(start, end, radius, type).CenterPt();
    return true;
}

} // namespace XOMAlgorithm

/*
 * Chooses the side of the origin for a label from a direction or from a segment. A segment is
 * first cut at the rising diagonal, and the middle of the whole or of its longer part is then
 * judged as a direction.
 */
#include "DomainModel/ZuSBELabel/ZuSBEBarLabelPosUtils.h"

#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "Geometry/CLine2d.h"
#include "Modeling/DebugMessageMgr.h"
#include "PlaneAlgorithms/CurveLength.h"
#include "PlaneAlgorithms/Intersection.h"

#include <cmath>
#include <numbers>

namespace {

constexpr double kPi = std::numbers::pi;

bool isAtOrigin(const hxr::CVec2<double>& point)
{
    return point.IsEqualTo({});
}

// The side on which a segment through the origin lies, from the side of its start.
ZuSBEBarLabelPosType sideAcrossOrigin(ZuSBEBarLabelPosType start)
{
    // The middle of such a segment may be the origin itself and give no direction. From (0, 5) to
    // (0, -5) the start is at the top, so the label goes left.
    return start == LabelAtTop || start == LabelAtBottom ? LabelAtLeft : LabelAtBottom;
}

} // namespace

ZuSBEBarLabelPosType getPointPosType(hxr::CVec2<double> direction)
{
    if (isAtOrigin(direction))
        return LabelAtBottom;

    double angle = std::atan2(direction.y, direction.x);
    // atan2 gives negative angles below the x axis; the shift brings them into the range from 0 to
    // 2 pi that the tests below need.
    if (angle < 0)
        angle += 2 * kPi;
    if (angle - kPi / 4 <= kLengthTolerance || 7 * kPi / 4 - angle <= kLengthTolerance)
        return LabelAtRight;
    // At (-1, 1) the angle is 3 pi / 4 and the difference is 0, so this test fails and the next
    // one gives left.
    if (3 * kPi / 4 - angle > kLengthTolerance)
        return LabelAtTop;
    return angle - 5 * kPi / 4 <= kLengthTolerance ? LabelAtLeft : LabelAtBottom;
}

void GetIntsOpts(hxr::CVec2<double> first, hxr::CVec2<double> second,
                 std::vector<hxr::CVec2<double>>& crossings)
{
    const hxr::CLine2d diagonal({0, 0}, {1, 1});
    const hxr::CLine2d segment(first, second);
    std::vector<hxr::CVec2<double>> points;
    tqv::extIntersect(&diagonal, &segment, points, hxr::g_DistEpsilon);
    if (points.empty()) {
        pelk::debugWarn("vecPt1为空");
        return;
    }
    const double length = tqv::lengthAtPoint(&segment, points.front());
    // Keeps only a crossing that is farther than the tolerance from both ends, so that each part
    // has a length.
    if (length > kLengthTolerance && segment.Length() - length > kLengthTolerance)
        crossings.push_back(points.front());
}

ZuSBEBarLabelPosType getPosTypeForTwoPoint(hxr::CVec2<double> first, hxr::CVec2<double> second)
{
    std::vector<hxr::CVec2<double>> crossings;
    GetIntsOpts(first, second, crossings);
    if (crossings.empty())
        return getPointPosType(tqv::middlePoint(first, second));

    const hxr::CVec2<double> crossing = crossings.front();
    if (isAtOrigin(crossing))
        return sideAcrossOrigin(getPointPosType(first));
    const bool isFirstPartLonger =
        first.DistanceTo(crossing) > second.DistanceTo(crossing) + kLengthTolerance;
    // From (0, 10) to (30, 0) the crossing is (7.5, 7.5). The second part is longer, its middle is
    // (18.75, 3.75), and the label goes right. Equal parts also take the second.
    return getPointPosType(tqv::middlePoint(isFirstPartLonger ? first : second, crossing));
}

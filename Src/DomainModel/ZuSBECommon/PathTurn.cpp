#include "DomainModel/ZuSBECommon/PathTurn.h"

#include "DomainModel/ZuSBECommon/Curves.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "Geometry/CArc2d.h"
#include "Geometry/CLine2d.h"
#include "Geometry/CPolygon.h"
#include "PlaneAlgorithms/Intersection.h"
#include "PlaneAlgorithms/Position.h"

#include <algorithm>
#include <cmath>
#include <limits>

namespace {

constexpr double kStraightOn = 1e-4; // sine of a turn that is none

hxr::CVec2<double> chordOf(const hxr::CCurve2d& curve)
{
    return (curve.EndPoint() - curve.StartPoint()).Normalized();
}

// Between the chords: 1 for a left turn, -1 for a right one, 0 where the path runs straight on or back.
int turnAt(int index, const hxr::CCoedgeList& path)
{
    const hxr::CCurve2d* next = path.GetCurve(index + 1);
    const double sine = next ? chordOf(*path.GetCurve(index)).Cross(chordOf(*next)) : 0;
    return (sine > kStraightOn) - (sine < -kStraightOn);
}

// Nothing where the path runs straight on or back. Only on the way forwards does an arc turn as it runs.
std::optional<bool> turnsLeftAt(int index, const hxr::CCoedgeList& path, bool reverse)
{
    if (const hxr::CArc2d* arc = hxr::AsArc(*path.GetCurve(index)); arc && !reverse)
        return arc->ClockSign() > 0;
    const int turn = turnAt(index, path);
    return turn == 0 ? std::nullopt : std::optional((turn > 0) != reverse);
}

// A joint without a turn takes the opposite of the next joint, walked the other way. The last one turns right.
bool turnsLeftFrom(int index, const hxr::CCoedgeList& path, bool reverse)
{
    bool isOpposite = false;
    for (; index + 1 < path.CoedgeCount(); ++index, isOpposite = !isOpposite) {
        if (const auto isLeft = turnsLeftAt(index, path, reverse != isOpposite))
            return *isLeft != isOpposite;
    }
    return !isOpposite;
}

bool isMiddleLeftOf(const hxr::CCurve2d& curve, const hxr::CPolygon& outline)
{
    return tqv::pointSegSide(outline.Box().Center(), &curve) == tqv::SideLeft;
}

// Around a bar, with no room for a hook between the two legs.
bool runsBackAt(int index, const hxr::CCoedgeList& path)
{
    const hxr::CVec2<double> end = ZuSBECommon::endVector(path.GetCurve(index)).Normalized();
    const hxr::CVec2<double> backwards = ZuSBECommon::startVector(path.GetCurve(index + 1)).Normalized();
    return end.Dot(backwards) > 1 - kStraightOn;
}

// Between such an arc and its chord there is no bar.
bool isFlatArc(const hxr::CCoedgeList& path)
{
    const hxr::CArc2d* arc = path.CoedgeCount() == 1 ? hxr::AsArc(*path.GetCurve(0)) : nullptr;
    return arc && arc->Sweep() < hxr::CArc2d::FullTurn / 2;
}

// Nothing where the path runs back beside itself, or where the straight line that closes it would cross it or leave
// the concrete.
std::optional<bool> isEnclosedLeft(const hxr::CCoedgeList& path, const hxr::CPolygon& outline)
{
    const int clockSign = path.ClockSign();
    if (clockSign == 0 || isFlatArc(path))
        return std::nullopt;
    const int last = path.CoedgeCount() - 1;
    const hxr::CLine2d closing(path.GetCurve(last)->EndPoint(), path.GetCurve(0)->StartPoint());
    if (closing.Length() <= kLengthTolerance)
        return clockSign > 0;
    if (tqv::linePolyPosition(&closing, &outline) != hxr::CurveInside)
        return std::nullopt;
    for (int i = 0; i < last; ++i) {
        const bool isCrossed =
            i > 0 && tqv::intersect(&closing, path.GetCurve(i), hxr::g_DistEpsilon) != tqv::IntersectNone;
        if (isCrossed || runsBackAt(i, path))
            return std::nullopt;
    }
    return clockSign > 0;
}

// From the point to the surface; 0 where there is none in this direction.
double depthOfConcrete(const hxr::CVec2<double>& point, const hxr::CVec2<double>& direction,
                       const hxr::CPolygon& outline)
{
    const hxr::CLine2d line(point, point + direction);
    std::vector<hxr::CVec2<double>> surface;
    tqv::extIntersect(&line, &outline, surface, hxr::g_DistEpsilon);
    double nearest = 0;
    for (const hxr::CVec2<double>& place : surface) {
        const double depth = (place - point).Dot(direction);
        if (depth > kLengthTolerance && (nearest == 0 || depth < nearest))
            nearest = depth;
    }
    return nearest;
}

// Where the leg comes nearest to the surface on either side. Nothing where that is as far on both. What runs on out
// of the concrete does not count.
std::optional<bool> isConcreteDeeperLeft(const hxr::CCurve2d& leg, const hxr::CPolygon& outline)
{
    double left = std::numeric_limits<double>::max();
    double right = left;
    for (const double place : {0.0, leg.Length() / 2, leg.Length()}) {
        const hxr::CVec2<double> point = leg.GetPoint(place);
        const hxr::CVec2<double> direction = leg.FirstDerivative(place);
        const double toLeft = depthOfConcrete(point, direction.TurnedLeft(), outline);
        const double toRight = depthOfConcrete(point, direction.TurnedRight(), outline);
        if (toLeft == 0 && toRight == 0)
            continue;
        left = std::min(left, toLeft);
        right = std::min(right, toRight);
    }
    return std::abs(left - right) <= kLengthTolerance ? std::nullopt : std::optional(left > right);
}

} // namespace

CoedgesClockSide getCoedgesClockSide(const hxr::CRefPtr<hxr::CCoedgeList>& path)
{
    hxr::CLoop loop;
    loop.AddCoedgeList(path.get());
    if (!loop.IsClosed()) {
        loop.MakeClosed();
        if (!loop.IsStrictlyValid())
            return UndecidedCoedges;
    }
    const int clockSign = loop.ClockSign();
    if (clockSign == 0)
        return UndecidedCoedges;
    return clockSign > 0 ? CounterClockwiseCoedges : ClockwiseCoedges;
}

bool ZuSBECommon::isNextSegTurnLeft(int index, const hxr::CCoedgeList* path, const hxr::CPolygon* outline,
                                    bool reverse)
{
    if (missing(path, "ALines为空"))
        return false;
    if (!outline)
        return true;
    const int count = path->CoedgeCount();
    if (count == 1)
        return isNextSegTurnLeft2(index, path, outline, reverse);
    if (index < 0 || index >= count)
        return false;
    if (const auto isLeft = turnsLeftAt(index, *path, reverse))
        return *isLeft;
    if (index > 0)
        return false;
    if (count > 2)
        return turnsLeftFrom(0, *path, reverse);

    const hxr::CCurve2d& first = *path->GetCurve(0);
    const hxr::CCurve2d& second = *path->GetCurve(1);
    return isMiddleLeftOf(reverse ? hxr::CLine2d(second.EndPoint(), second.StartPoint())
                                  : hxr::CLine2d(first.StartPoint(), first.EndPoint()),
                          *outline);
}

bool ZuSBECommon::isNextSegTurnLeft2(int, const hxr::CCoedgeList* path, const hxr::CPolygon* outline, bool)
{
    if (missing(path, "ALines为空") || missing(outline, "APolygon为空") || path->CoedgeCount() != 1)
        return false;
    const hxr::CCurve2d& segment = *path->GetCurve(0);
    const hxr::CArc2d* arc = hxr::AsArc(segment);
    return arc ? arc->ClockSign() > 0 : isMiddleLeftOf(segment, *outline);
}

bool ZuSBECommon::getHookTurnDirection(const hxr::CCoedgeList* path, const hxr::CPolygon* outline,
                                       bool& isStartLeft, bool& isEndLeft)
{
    isStartLeft = isEndLeft = false;
    if (missing(path, "ALines为空") || path->CoedgeCount() == 0)
        return false;

    if (!outline) {
        isStartLeft = isEndLeft = true;
        return true;
    }
    const std::optional<bool> enclosed = isEnclosedLeft(*path, *outline);
    const auto isLeftOf = [&](int leg) {
        return enclosed ? *enclosed : isConcreteDeeperLeft(*path->GetCurve(leg), *outline).value_or(false);
    };
    isStartLeft = isLeftOf(0);
    isEndLeft = isLeftOf(path->CoedgeCount() - 1);
    return true;
}

std::optional<bool> ZuSBECommon::isInsideLeft(const hxr::CCoedgeList& path, const hxr::CPolygon& outline)
{
    if (path.CoedgeCount() == 0)
        return std::nullopt;
    const std::optional<bool> enclosed = isEnclosedLeft(path, outline);
    return enclosed ? enclosed : isConcreteDeeperLeft(*path.GetCurve(0), outline);
}

#include "DomainModel/EntityObjects/HookBend.h"

#include "DomainModel/ZuSBECommon/Curves.h"
#include "Geometry/CLine2d.h"

#include <cmath>
#include <numbers>

namespace {

using Point = hxr::CVec2<double>;

HookCurves hookFrom(const Point& start, const Point& direction, const HookBend& bend, bool isLeft)
{
    const double angle = bend.angle * std::numbers::pi / 180;
    const double halfTurn = isLeft ? angle / 2 : -angle / 2;
    const Point alongChord = direction.Normalized().Rotated(halfTurn);
    const Point bendEnd = start + alongChord * (bend.diameter * std::sin(angle / 2));
    const Point tailEnd = bendEnd + alongChord.Rotated(halfTurn) * bend.tailLength;

    const auto type = isLeft ? hxr::CArc2d::CcwMinor : hxr::CArc2d::CwMinor;
    return {hxr::CRefPtr(ZuSBECommon::createArcLine(start, bendEnd, bend.diameter / 2, type)),
            hxr::CRefPtr<hxr::CCurve2d>(new hxr::CLine2d(bendEnd, tailEnd))};
}

} // namespace

HookCurves hookBeforePath(const hxr::CCurve2d& firstCurve, const HookBend& bend, bool isLeft)
{
    // Made against the path, where its left side is on the right.
    HookCurves hook = hookFrom(firstCurve.StartPoint(), ZuSBECommon::startVector(&firstCurve), bend, !isLeft);
    for (const auto& curve : hook)
        curve->Reverse();
    std::swap(hook.front(), hook.back());
    return hook;
}

HookCurves hookAfterPath(const hxr::CCurve2d& lastCurve, const HookBend& bend, bool isLeft)
{
    return hookFrom(lastCurve.EndPoint(), ZuSBECommon::endVector(&lastCurve), bend, isLeft);
}

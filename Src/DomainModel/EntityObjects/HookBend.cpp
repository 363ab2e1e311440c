/*
 * Makes the curves of the hooks at the ends of a bar. The settings are first turned into a bend
 * for either end, or into none, then the outline and the path decide to which side the hooks turn.
 * Both kinds of hook come from one construction that runs outwards from the bar; the one before
 * the path is turned round afterwards to run with it.
 */
#include "DomainModel/EntityObjects/HookBend.h"

#include "DomainModel/ZuSBECommon/Curves.h"
#include "DomainModel/ZuSBECommon/PathTurn.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "DomainModel/ZuSBECommonData/IZuComplexData.h"
#include "Geometry/CLine2d.h"

#include <cmath>
#include <numbers>
#include <optional>

namespace {

using Point = hxr::CVec2<double>;

HookCurves hookFrom(const Point& start, const Point& direction, const HookBend& bend, bool isLeft)
{
    const double angle = bend.angle * std::numbers::pi / 180;
    // The chord of an arc leaves the tangent by half the turn, and the tail turns by the other
    // half. At 90 degrees and a diameter of 24 the chord is 24 * sin 45, about 17 long; at 180 it
    // is the full 24 and the tail runs back parallel.
    const double halfTurn = isLeft ? angle / 2 : -angle / 2;
    const Point alongChord = direction.Normalized().Rotated(halfTurn);
    const Point bendEnd = start + alongChord * (bend.diameter * std::sin(angle / 2));
    const Point tailEnd = bendEnd + alongChord.Rotated(halfTurn) * bend.tailLength;

    const auto type = isLeft ? hxr::CArc2d::CcwMinor : hxr::CArc2d::CwMinor;
    return {hxr::CRefPtr(ZuSBECommon::createArcLine(start, bendEnd, bend.diameter / 2, type)),
            hxr::CRefPtr<hxr::CCurve2d>(new hxr::CLine2d(bendEnd, tailEnd))};
}

std::optional<HookBend> bendOf(const ZuSBELineHookBarEO& hook, const HookSettings& settings)
{
    const int angle = hookAngle(settings.complexData.getRealAngleType(hook.getHookType()));
    const double length = hook.getHookActualLength(settings.barDiameter, settings.table, settings.level);
    // No bend for an angle that is not above 0 or a hook without length, so the callers draw
    // nothing at that end.
    if (angle <= 0 || length <= kLengthTolerance)
        return std::nullopt;
    const bool isKnown = settings.bendDiameter > kLengthTolerance;
    return HookBend{isKnown ? settings.bendDiameter : kDefaultBendDiameter, angle, length};
}

void append(const HookCurves& hook, HookCurves& hooks)
{
    hooks.insert(hooks.end(), hook.begin(), hook.end());
}

} // namespace

HookCurves hookBeforePath(const hxr::CCurve2d& firstCurve, const HookBend& bend, bool isLeft)
{
    // Made against the path, where its left side is on the right.
    HookCurves hook = hookFrom(firstCurve.StartPoint(), ZuSBECommon::startVector(&firstCurve), bend, !isLeft);
    // Reversing the curves alone would leave them in the order bend, tail, so they are swapped as
    // well to form a connected run.
    for (const auto& curve : hook)
        curve->Reverse();
    std::swap(hook.front(), hook.back());
    return hook;
}

HookCurves hookAfterPath(const hxr::CCurve2d& lastCurve, const HookBend& bend, bool isLeft)
{
    return hookFrom(lastCurve.EndPoint(), ZuSBECommon::endVector(&lastCurve), bend, isLeft);
}

BarHooks hooksOfPath(const hxr::CCoedgeList& path, EnLineBarClassType kind, const hxr::CPolygon* outline,
                     const HookSettings& settings)
{
    // The hooks are attached to the first and last curve, so there must be one.
    if (path.CoedgeCount() == 0)
        return {};
    const std::optional<HookBend> startBend = bendOf(settings.start, settings);
    const std::optional<HookBend> endBend =
        settings.end == settings.start ? startBend : bendOf(settings.end, settings);

    BarHooks hooks;
    // Adds to the lists rather than replacing them, since it runs once for every segment of a tie.
    const auto addHooksOf = [&](const hxr::CCoedgeList& hookedPath) {
        bool isStartLeft = false;
        bool isEndLeft = false;
        ZuSBECommon::getHookTurnDirection(&hookedPath, outline, isStartLeft, isEndLeft);
        if (startBend)
            append(hookBeforePath(*hookedPath.GetCurve(0), *startBend, isStartLeft), hooks.start);
        if (endBend)
            append(hookAfterPath(*hookedPath.GetCurve(hookedPath.CoedgeCount() - 1), *endBend, isEndLeft),
                   hooks.end);
    };

    if (kind == LineBarClass) {
        addHooksOf(path);
        return hooks;
    }
    // A segment is treated as a path of its own, so its turn direction is decided without its
    // neighbours. With hooks at both ends, three segments give six curves in either list.
    for (int i = 0; i < path.CoedgeCount(); ++i) {
        hxr::CCoedgeList segment;
        segment.AddCurve(path.GetCurve(i));
        addHooksOf(segment);
    }
    return hooks;
}

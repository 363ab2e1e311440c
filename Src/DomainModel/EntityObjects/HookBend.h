// The curves of a hook: a bend around the bar that it hooks, then a straight tail.

#pragma once

#include "DomainModel/EntityObjects/LineBarKinds.h"
#include "DomainModel/EntityObjects/ZuSBELineHookBarEO.h"

class IZuComplexData;
namespace hxr {
class CCoedgeList;
class CPolygon;
} // namespace hxr

// When the diameters of the bars are not known.
inline constexpr double kDefaultBendDiameter = 24;

struct HookBend
{
    double diameter;   // of the bend, along the axis of the bar
    int angle;         // degrees, above 0
    double tailLength; // mm
};

// Both run in the direction of the path and turn to its left or right side.
HookCurves hookBeforePath(const hxr::CCurve2d& firstCurve, const HookBend& bend, bool isLeft); // tail, bend
HookCurves hookAfterPath(const hxr::CCurve2d& lastCurve, const HookBend& bend, bool isLeft);   // bend, tail

// What decides the hooks of a bar, beside its path.
struct HookSettings
{
    const ZuSBELineHookBarEO& start;
    const ZuSBELineHookBarEO& end;
    const IZuComplexData& complexData;
    const ZuSBECurHookInfo& table;
    double barDiameter;
    TRUVBarLevel level;
    double bendDiameter; // 0: not known
};

struct BarHooks
{
    HookCurves start;
    HookCurves end;
};

// A line bar has them at the ends of its path, a tie at the ends of every segment. An end for which the settings
// prescribe no hook, or one without a length, has no curves.
BarHooks hooksOfPath(const hxr::CCoedgeList& path, EnLineBarClassType kind, const hxr::CPolygon* outline,
                     const HookSettings& settings);

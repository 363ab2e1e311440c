#include "DomainModel/ZuSBECommon/PathTurn.h"

#include "DomainModel/ZuSBECommon/Missing.h"
#include "Geometry/CArc2d.h"
#include "Geometry/CLine2d.h"
#include "Geometry/CPolygon.h"
#include "PlaneAlgorithms/Offset.h"
#include "PlaneAlgorithms/Position.h"

#include <algorithm>

namespace {

constexpr double kStraightOn = 1e-4; // sine of a turn that is none
constexpr double kHookDepth = 60;    // about what a hook takes beside its leg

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

// Whether a hook would find concrete on this side, all along the leg.
bool hasRoom(const hxr::CCurve2d& leg, bool isLeft, const hxr::CPolygon& outline)
{
    const hxr::CRefPtr<hxr::CCurve2d> beside(tqv::offSetCurve(&leg, isLeft ? kHookDepth : -kHookDepth));
    return beside && tqv::linePolyPosition(beside.get(), &outline) == hxr::CurveInside;
}

// The given side of the leg, unless only the other one has room: as along the inner face of an L.
bool intoConcrete(bool isLeft, const hxr::CCurve2d& leg, const hxr::CPolygon& outline)
{
    return isLeft == (hasRoom(leg, isLeft, outline) || !hasRoom(leg, !isLeft, outline));
}

// Its legs lie beside their bars: the last one can end a little before the first begins, or cross it.
bool isHoop(const hxr::CCoedgeList& path)
{
    const hxr::CCurve2d& last = *path.GetCurve(path.CoedgeCount() - 1);
    return path.CoedgeCount() > 2 && last.EndPoint().IsEqualTo(path.GetCurve(0)->StartPoint(), kHookDepth);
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
    if (isHoop(*path)) {
        const bool isInsideLeft = path->ClockSign() > 0;
        isStartLeft = intoConcrete(isInsideLeft, *path->GetCurve(0), *outline);
        isEndLeft = intoConcrete(isInsideLeft, *path->GetCurve(path->CoedgeCount() - 1), *outline);
        return true;
    }
    hxr::CCoedgeList merged; // a corner where the path runs straight on is none
    merged.AddCoedgeList(path);
    merged.MergeCoedges();
    const int last = merged.CoedgeCount() - 1;
    const auto isLeftAt = [&](int corner, int leg) {
        return intoConcrete(isNextSegTurnLeft(corner, &merged, outline), *merged.GetCurve(leg), *outline);
    };
    isStartLeft = isLeftAt(0, 0);
    isEndLeft = isLeftAt(std::max(last - 1, 0), last);
    return true;
}

std::optional<bool> ZuSBECommon::isInsideLeft(const hxr::CCoedgeList& path, const hxr::CPolygon& outline)
{
    const hxr::CRefPtr<hxr::CCoedgeList> around(path.Clone());
    around->MergeCoedges(); // what is straight becomes a triangle with the outline's middle
    if (around->CoedgeCount() == 1 && !hxr::AsArc(*around->GetCurve(0)))
        around->AddCurve(new hxr::CLine2d(around->GetCurve(0)->EndPoint(), outline.Box().Center()));
    const CoedgesClockSide side = getCoedgesClockSide(around);
    if (side == UndecidedCoedges)
        return std::nullopt;

    const bool isLeft = side == CounterClockwiseCoedges;
    for (int i = 0; i < path.CoedgeCount(); ++i) {
        if (intoConcrete(isLeft, *path.GetCurve(i), outline) == isLeft)
            return isLeft;
    }
    return !isLeft;
}

#include "DomainModel/ZuSBECommon/PathTurn.h"

#include "DomainModel/ZuSBECommon/Missing.h"
#include "Geometry/CArc2d.h"
#include "Geometry/CPolygon.h"
#include "PlaneAlgorithms/Position.h"

namespace {

constexpr double kStraightOn = 1e-4; // sine of a turn that is none

hxr::CVec2<double> chordOf(const hxr::CCurve2d& curve)
{
    return (curve.EndPoint() - curve.StartPoint()).Normalized();
}

// Above 0 for a left turn, below 0 for a right one. 0 also where the path runs back.
int turnAt(int index, const hxr::CCoedgeList& path)
{
    const hxr::CCurve2d& segment = *path.GetCurve(index);
    if (const hxr::CArc2d* arc = hxr::AsArc(segment))
        return arc->ClockSign();
    const hxr::CCurve2d* next = path.GetCurve(index + 1);
    const double sine = next ? chordOf(segment).Cross(chordOf(*next)) : 0;
    return (sine > kStraightOn) - (sine < -kStraightOn);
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

bool ZuSBECommon::isNextSegTurnLeft(int index, const hxr::CCoedgeList* path, const hxr::CPolygon* outline)
{
    if (missing(path, "ALines为空"))
        return false;
    if (!outline)
        return true;
    if (index < 0 || index >= path->CoedgeCount())
        return false;
    if (index > 0)
        return turnAt(index, *path) > 0;

    for (int i = 0; i < path->CoedgeCount(); ++i) {
        if (const int turn = turnAt(i, *path))
            return turn > 0;
    }
    return tqv::pointSegSide(outline->Box().Center(), path->GetCurve(0)) == tqv::SideLeft;
}

bool ZuSBECommon::getHookTurnDirection(const hxr::CCoedgeList* path, const hxr::CPolygon* outline,
                                       bool& isStartLeft, bool& isEndLeft)
{
    isStartLeft = isEndLeft = false;
    if (missing(path, "ALines为空") || path->CoedgeCount() == 0)
        return false;

    hxr::CCoedgeList merged; // a corner where the path runs straight on is none
    merged.AddCoedgeList(path);
    merged.MergeCoedges();
    isStartLeft = isEndLeft = isNextSegTurnLeft(0, &merged, outline);
    if (const int lastCorner = merged.CoedgeCount() - 2; lastCorner > 0)
        isEndLeft = isNextSegTurnLeft(lastCorner, &merged, outline);
    return true;
}

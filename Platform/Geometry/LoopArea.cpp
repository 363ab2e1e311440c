#include "Geometry/LoopArea.h"

#include "Geometry/CArc2d.h"
#include "Geometry/CurveCrossing.h"

namespace hxr {

namespace {

using Point = CVec2<double>;

// The path as straight edges: the chord of every curve, and the gaps between neighbours.
template <class Visitor>
void VisitChords(const CCoedgeList& path, Visitor visit)
{
    const int count = path.CoedgeCount();
    if (count == 0)
        return;
    Point last = path.GetCurve(count - 1)->EndPoint();
    for (int i = 0; i < count; ++i) {
        const Point start = path.GetCurve(i)->StartPoint();
        const Point end = path.GetCurve(i)->EndPoint();
        visit(last, start);
        visit(start, end);
        last = end;
    }
}

// A point on the line counts as the one right of it, or above a level line, just as IsCrossedBeside sees it.
bool IsLeftOf(const Point& from, const Point& to, const Point& point)
{
    const double side = (to - from).Cross(point - from);
    if (side != 0.0)
        return side > 0.0;
    return from.y == to.y ? from.x < to.x : from.y > to.y;
}

// Whether the level ray from the point to the right crosses the edge.
bool IsCrossedBeside(const Point& from, const Point& to, const Point& point)
{
    return (from.y <= point.y) != (to.y <= point.y) && IsLeftOf(from, to, point) == (from.y < to.y);
}

// Whether the point lies between the arc and its chord.
bool IsBehindChord(const CArc2d& arc, const Point& point)
{
    const bool isInCircle = point.SquaredDistanceTo(arc.CenterPt()) < arc.Radius() * arc.Radius();
    if (!isInCircle || arc.Length() == 0.0)
        return false;
    const bool bulgesLeft = arc.ClockSign() < 0;
    return arc.IsClosed() || IsLeftOf(arc.StartPoint(), arc.EndPoint(), point) == bulgesLeft;
}

// How many joints a curve has with a later one of the path.
int JointCount(const CCoedgeList& path, int index, int later)
{
    const auto meet = [&path](int from, int to) {
        return path.GetCurve(from)->EndPoint().IsEqualTo(path.GetCurve(to)->StartPoint(), g_DistEpsilon);
    };
    const bool isNext = later == index + 1;
    const bool isLastWithFirst = index == 0 && later == path.CoedgeCount() - 1;
    return int(isNext && meet(index, later)) + int(isLastWithFirst && meet(later, index));
}

} // namespace

double SignedArea(const CCoedgeList& path)
{
    if (path.CoedgeCount() == 0)
        return 0.0;
    const Point origin = path.GetCurve(0)->StartPoint(); // near the path, so that large coordinates cancel
    double doubled = 0.0;
    VisitChords(path,
                [&](const Point& from, const Point& to) { doubled += (from - origin).Cross(to - origin); });
    for (int i = 0; i < path.CoedgeCount(); ++i)
        if (const CArc2d* arc = AsArc(*path.GetCurve(i))) {
            const double sweep = arc->Sweep();
            doubled += arc->ClockSign() * arc->Radius() * arc->Radius() * (sweep - std::sin(sweep));
        }
    return std::isfinite(doubled) ? 0.5 * doubled : 0.0; // too large to be measured
}

bool Encloses(const CCoedgeList& path, const CVec2<double>& point)
{
    bool isInside = false;
    VisitChords(path,
                [&](const Point& from, const Point& to) { isInside ^= IsCrossedBeside(from, to, point); });
    for (int i = 0; i < path.CoedgeCount(); ++i)
        if (const CArc2d* arc = AsArc(*path.GetCurve(i)))
            isInside ^= IsBehindChord(*arc, point);
    return isInside;
}

bool MeetsItself(const CCoedgeList& path)
{
    const int count = path.CoedgeCount();
    for (int i = 0; i < count; ++i)
        for (int later = i + 1; later < count; ++later) {
            const CurveMeeting meeting =
                MeetCurves(*path.GetCurve(i), Extent::Bounded, *path.GetCurve(later), Extent::Bounded);
            const bool isStretch =
                meeting.kind == CurveMeeting::Overlap || meeting.kind == CurveMeeting::Same;
            if (isStretch || meeting.PointCount() > JointCount(path, i, later))
                return true;
        }
    return false;
}

} // namespace hxr

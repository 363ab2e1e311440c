#include "DomainModel/ZuSBECommon/BarPath.h"

#include "DomainModel/ZuSBECommon/Curves.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/PathTurn.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "Geometry/CLine2d.h"
#include "PlaneAlgorithms/CurveRelation.h"
#include "PlaneAlgorithms/Intersection.h"
#include "PlaneAlgorithms/XOMAlgorithm.h"

#include <cmath>
#include <numbers>
#include <utility>

namespace ZuSBECommon {

namespace {

using Point = hxr::CVec2<double>;

constexpr double kArcReach = 3;  // legs this near meet when one is an arc
constexpr double kLongChord = 6; // from here on the turn decides how a bend runs

// Both curves end at their crossing; of two crossings at the one nearer to the end of the first curve.
std::vector<Point> joinAtCrossing(hxr::CCurve2d& leg, hxr::CCurve2d& next)
{
    std::vector<Point> crossings;
    tqv::intersect(&leg, &next, crossings, hxr::g_DistEpsilon);
    if (crossings.empty())
        return crossings;
    const Point end = leg.EndPoint();
    const bool isSecondNearer =
        crossings.back().DistanceTo(end) + kLengthTolerance < crossings.front().DistanceTo(end);
    const Point corner = isSecondNearer ? crossings.back() : crossings.front();
    XOMAlgorithm::innerExtendTo(corner, &leg, XOMExtendEnd);
    XOMAlgorithm::innerExtendTo(corner, &next, XOMExtendStart);
    return crossings;
}

bool doMeet(const hxr::CCurve2d& leg, const hxr::CCurve2d& next)
{
    const bool isAnyArc = hxr::AsArc(leg) || hxr::AsArc(next);
    return leg.EndPoint().IsEqualTo(next.StartPoint(), isAnyArc ? kArcReach : kLengthTolerance);
}

void cutBack(hxr::CCurve2d& leg, double length, XOMExtendDirection direction)
{
    if (compareWithTolerance(leg.Length(), length, kLengthTolerance) > 0)
        XOMAlgorithm::lineExtend(&leg, -length, direction);
}

// Where the perpendiculars at the two ends cross. Parallel ones leave the crossings of the legs.
std::vector<Point> bendCentres(const hxr::CCurve2d& leg, const hxr::CCurve2d& next,
                               const std::vector<Point>& crossings)
{
    const Point across = endVector(&leg).TurnedLeft();
    const Point nextAcross = startVector(&next).TurnedLeft();
    if (std::abs(across.Cross(nextAcross)) <= across.Length() * nextAcross.Length() * hxr::g_MinVectorLength)
        return crossings;
    const hxr::CLine2d line(leg.EndPoint(), leg.EndPoint() + across);
    const hxr::CLine2d nextLine(next.StartPoint(), next.StartPoint() + nextAcross);
    std::vector<Point> centres;
    tqv::extIntersect(&line, &nextLine, centres, hxr::g_DistEpsilon);
    return centres;
}

hxr::CArc2d::ArcType bendType(const Point& direction, const Point& chord)
{
    constexpr double quarter = std::numbers::pi / 2;
    if (chord.Length() < kLongChord - kLengthTolerance)
        return hxr::CArc2d::CwMinor;
    double turn = std::atan2(direction.Cross(chord), direction.Dot(chord));
    if (turn < 0)
        turn += 4 * quarter;
    if (turn <= quarter + kLengthTolerance)
        return hxr::CArc2d::CcwMinor;
    if (turn <= 2 * quarter + kLengthTolerance)
        return hxr::CArc2d::CcwMajor;
    return turn <= 3 * quarter + kLengthTolerance ? hxr::CArc2d::CwMajor : hxr::CArc2d::CwMinor;
}

// Joins the legs, makes room for the bend and returns it; null where there is none.
hxr::CArc2d* bendCorner(hxr::CCurve2d& leg, hxr::CCurve2d& next, double bendLength)
{
    const std::vector<Point> crossings = joinAtCrossing(leg, next);
    if (doMeet(leg, next)) {
        if (tqv::isParallel(&leg, &next, hxr::g_ParallelEpsilon, hxr::g_DistEpsilon))
            return nullptr;
        cutBack(leg, bendLength, XOMExtendEnd);
        cutBack(next, bendLength, XOMExtendStart);
    }

    const Point start = leg.EndPoint();
    const Point end = next.StartPoint();
    for (const Point& centre : bendCentres(leg, next, crossings)) {
        const double radius = centre.DistanceTo(start);
        if (radius > kLengthTolerance)
            return new hxr::CArc2d(start, end, radius, bendType(endVector(&leg), end - start));
    }
    return nullptr;
}

// The legs up to their corners, and the bends between those that do not meet there.
struct JoinedLegs
{
    hxr::CRefPtr<hxr::CCoedgeList> path;
    QList<int> bends;
};

JoinedLegs joined(const hxr::CCoedgeList& legs)
{
    JoinedLegs joined;
    const hxr::CRefPtr<hxr::CCoedgeList> copy(legs.Clone());
    joined.path.reset(fixLineBarLines(copy.get(), 0, &joined.bends));
    return joined;
}

// Each end square to the leg. Between two opposite turns the leg changes from side to side.
void moveEnds(hxr::CLine2d& leg, double startToLeft, double endToLeft)
{
    const Point left = leg.FirstDerivative(0).TurnedLeft();
    leg.Set(leg.StartPoint() + left * startToLeft, leg.EndPoint() + left * endToLeft);
}

} // namespace

double getLinesLength(const hxr::CRefPtr<hxr::CCoedgeList>& lines)
{
    return missing(lines, "pLines为空") ? 0 : lines->Perimeter();
}

hxr::CCoedgeList* fixLineBarLines(hxr::CCoedgeList* lines, double bendLength, QList<int>* bends)
{
    auto* path = new hxr::CCoedgeList;
    if (bends)
        bends->clear();
    if (missing(lines, "ALines为空"))
        return path;

    const hxr::CRefPtr<hxr::CCoedgeList> legs(lines->Clone());
    lines->Clear();
    for (int i = 0; i < legs->CoedgeCount(); ++i) {
        hxr::CCurve2d* leg = legs->GetCurve(i);
        hxr::CCurve2d* next = legs->GetCurve(i + 1);
        path->AddCurve(leg);
        hxr::CArc2d* bend = next ? bendCorner(*leg, *next, bendLength) : nullptr;
        if (bend && bends)
            bends->append(path->CoedgeCount());
        path->AddCurve(bend);
    }
    return path;
}

double getPathLength(const hxr::CCoedgeList& legs)
{
    return joined(legs).path->Perimeter();
}

void fixLinesToGivenLength(hxr::CRefPtr<hxr::CCoedgeList>& lines, double length)
{
    if (missing(lines, "pLines为空"))
        return;

    const auto [path, bends] = joined(*lines);
    lines.reset(new hxr::CCoedgeList);
    double open = length; // what the path still lacks; less than a tolerance is no leg of its own
    double bend = 0;      // before the next leg: a path that would end in it goes straight on
    for (int i = 0; i < path->CoedgeCount() && open - bend > kLengthTolerance; ++i) {
        hxr::CCurve2d* curve = path->GetCurve(i);
        if (bends.contains(i)) {
            bend = curve->Length();
            continue;
        }
        open -= std::exchange(bend, 0) + curve->Length();
        lines->AddCurve(curve);
    }
    if (lines->CoedgeCount() > 0)
        XOMAlgorithm::lineExtend(lines->GetCurve(lines->CoedgeCount() - 1), open, XOMExtendEnd);
}

void fixActualSegs(hxr::CCoedgeList* lines, const hxr::CPolygon* outline, double diameter)
{
    if (!lines || lines->CoedgeCount() == 0)
        return;

    lines->MergeCoedges(); // where the path runs straight on it does not turn
    const hxr::CRefPtr<hxr::CCoedgeList> legs(lines->Clone());
    const auto inwards = [=](bool isLeft) { return isLeft ? diameter / 2 : -diameter / 2; };
    bool isInnerLeft = isNextSegTurnLeft(0, lines, outline);
    for (int i = 0; i < legs->CoedgeCount(); ++i) {
        hxr::CCurve2d* leg = legs->GetCurve(i);
        const bool isArc = hxr::AsArc(*leg);
        const bool doesTurn = isArc || i + 1 < legs->CoedgeCount();
        const bool isNextLeft = doesTurn ? isNextSegTurnLeft(i, lines, outline) : isInnerLeft;
        if (isArc)
            leg->Offset(inwards(isNextLeft));
        else
            moveEnds(static_cast<hxr::CLine2d&>(*leg), inwards(isInnerLeft), inwards(isNextLeft));
        if (i > 0)
            joinAtCrossing(*legs->GetCurve(i - 1), *leg);
        isInnerLeft = isNextLeft;
    }
    lines->Clear();
    lines->AddCoedgeList(legs.get());
}

} // namespace ZuSBECommon

/*
 * Decides how two curves lie to each other: parallel, on one carrier, equal, or one a part of the
 * other, and merges two curves that share a carrier. The tests build on one another, from
 * isParallel through isCollineation to mergeCurve2d, and reject curves that fail hasGeometry.
 * Extents along a carrier are compared as spans, lengths measured from the start of the reference
 * curve. A merged curve is new and belongs to the caller.
 */
#include "PlaneAlgorithms/CurveRelation.h"

#include "Geometry/CLine2d.h"
#include "Geometry/CurveCrossing.h"
#include "PlaneAlgorithms/HasGeometry.h"

#include <algorithm>
#include <cmath>

namespace tqv {

namespace {

using Point = hxr::CVec2<double>;

bool isOnCarrier(const Point& point, const hxr::CCurve2d& curve, double tolerance)
{
    return point.IsEqualTo(hxr::NearestPoint(curve, point, hxr::Extent::Carrier), tolerance);
}

// Places on the carrier of another curve, measured from that curve's start.
struct Span
{
    double from;
    double to;
};

// Measured from the middle of the piece: on an arc its ends may be nearer the other way round.
Span spanOn(const hxr::CCurve2d& curve, const hxr::CCurve2d& piece)
{
    // The span ascends whichever way the piece runs. On a line of length 10, a piece with its
    // middle at 10 and length 4 gives 8 to 12.
    const double half = 0.5 * piece.Length();
    const double middle = hxr::FootParameter(curve, piece.GetPoint(half));
    return {middle - half, middle + half};
}

bool haveSameEnds(const hxr::CCurve2d& first, const Point& start, const Point& end, double tolerance)
{
    return first.StartPoint().IsEqualTo(start, tolerance) && first.EndPoint().IsEqualTo(end, tolerance);
}

// For arcs around one centre: whether they pass it on the same side.
bool coverSamePoints(const hxr::CArc2d& first, const hxr::CArc2d& second)
{
    // Two arcs with the same centre and ends are either the same or complete each other to a
    // circle. A quarter has its middle at 45 degrees, the remaining three quarters at 225, so the
    // product is negative.
    const Point firstMiddle = first.GetPoint(0.5 * first.Length()) - first.CenterPt();
    const Point secondMiddle = second.GetPoint(0.5 * second.Length()) - second.CenterPt();
    return firstMiddle.Dot(secondMiddle) > 0.0;
}

// Both merging functions take over the outermost ends as they are.
hxr::CCurve2d* mergeArcs(const hxr::CArc2d& first, const hxr::CArc2d& second)
{
    const int sense = first.ClockSign();
    const Span span = spanOn(first, second);
    const bool startsWithSecond = span.from < 0.0;
    const bool endsWithSecond = span.to > first.Length();
    // The length from the outermost start to the outermost end, in the sense of the first arc. If
    // the first is 3 long and the second spans 2 to 5, it is 5; with a span of -1 to 2 it is 4. A
    // gap between the two is covered as well.
    const double length = std::max(span.to, first.Length()) - std::min(span.from, 0.0);
    // Once round, the outermost ends meet or overlap and no longer describe the arc, so the circle
    // is built from angles, starting where the first arc does.
    if (length >= first.Radius() * hxr::CArc2d::FullTurn - hxr::g_DistEpsilon)
        return new hxr::CArc2d(first.CenterPt(), first.Radius(), first.StartAngle(),
                               first.StartAngle() + sense * hxr::CArc2d::FullTurn, sense);

    const bool runsAlike = second.ClockSign() == sense;
    // The second arc's ends are named in the first one's sense, to match the two flags above; if
    // it runs the other way they swap.
    const Point secondStart = runsAlike ? second.StartPoint() : second.EndPoint();
    const Point secondEnd = runsAlike ? second.EndPoint() : second.StartPoint();
    hxr::CArc2d* whole = first.Clone();
    whole->Set(first.CenterPt(), startsWithSecond ? secondStart : first.StartPoint(),
               endsWithSecond ? secondEnd : first.EndPoint(), sense);
    return whole;
}

hxr::CCurve2d* mergeLines(const hxr::CCurve2d& first, const hxr::CCurve2d& second)
{
    // A line of length 0 has no direction to measure along, so the other one serves as carrier.
    const hxr::CCurve2d& carrier = first.Length() > 0.0 ? first : second;
    const auto place = [&](const Point& point) { return hxr::FootParameter(carrier, point); };
    const Point ends[] = {first.StartPoint(), first.EndPoint(), second.StartPoint(), second.EndPoint()};
    // The result runs in the carrier's direction. A first line from x = 0 to 4 and a second from 6
    // back to 3 have the places 0, 4, 6 and 3, giving a line from 0 to 6.
    return new hxr::CLine2d(std::ranges::min(ends, {}, place), std::ranges::max(ends, {}, place));
}

} // namespace

bool isEqual(double first, double second, double tolerance)
{
    // A difference equal to the tolerance still counts as equal; a value that is not a number
    // equals nothing.
    return std::abs(first - second) <= tolerance;
}

bool isParallel(const hxr::CCurve2d* first, const hxr::CCurve2d* second, double parallelTolerance,
                double distanceTolerance)
{
    return hasGeometry(first) && hasGeometry(second) &&
           hxr::AreParallel(*first, *second, parallelTolerance, distanceTolerance);
}

bool isCollineation(const hxr::CCurve2d* first, const hxr::CCurve2d* second, double distanceTolerance,
                    double parallelTolerance)
{
    // The two tolerances come in the opposite order to isParallel's parameters.
    if (!isParallel(first, second, parallelTolerance, distanceTolerance))
        return false;
    // The shorter curve is tested against the longer one's carrier: extending the short one
    // instead would magnify a small error in its direction.
    const bool isFirstShorter = first->Length() < second->Length();
    const hxr::CCurve2d& shorter = isFirstShorter ? *first : *second;
    const hxr::CCurve2d& longer = isFirstShorter ? *second : *first;
    return isOnCarrier(shorter.StartPoint(), longer, distanceTolerance) &&
           isOnCarrier(shorter.EndPoint(), longer, distanceTolerance);
}

bool isEqualCurve(const hxr::CCurve2d* first, const hxr::CCurve2d* second, bool ignoreDirection,
                  double tolerance)
{
    if (!hasGeometry(first) || !hasGeometry(second) || first->Type() != second->Type())
        return false;
    const Point start = second->StartPoint();
    const Point end = second->EndPoint();
    const bool haveEqualEnds = haveSameEnds(*first, start, end, tolerance) ||
                               (ignoreDirection && haveSameEnds(*first, end, start, tolerance));
    const hxr::CArc2d* firstArc = hxr::AsArc(*first);
    const hxr::CArc2d* secondArc = hxr::AsArc(*second);
    // For lines equal ends are enough. Arcs also need the same centre, sense and side, because
    // several arcs can join the same two points.
    if (!haveEqualEnds || !firstArc)
        return haveEqualEnds;
    return firstArc->CenterPt().IsEqualTo(secondArc->CenterPt(), tolerance) &&
           (ignoreDirection || firstArc->ClockSign() == secondArc->ClockSign()) &&
           coverSamePoints(*firstArc, *secondArc);
}

bool isSubSeg(const hxr::CCurve2d* segment, const hxr::CCurve2d* whole, double tolerance)
{
    if (!hasGeometry(segment) || !hasGeometry(whole) || segment->Type() != whole->Type())
        return false;
    const double half = 0.5 * segment->Length();
    // The middle is tested too, since an arc can meet another circle at both its ends and leave it
    // in between.
    for (const Point& point : {segment->StartPoint(), segment->GetPoint(half), segment->EndPoint()}) {
        if (!isOnCarrier(point, *whole, tolerance))
            return false;
    }
    const Span span = spanOn(*whole, *segment);
    // On a closed curve, lying on the carrier is enough. A piece across its start may span -0.5 to
    // 0.5, which the range test would reject.
    return whole->IsClosed() || (span.from >= -tolerance && span.to <= whole->Length() + tolerance);
}

hxr::CCurve2d* mergeCurve2d(const hxr::CCurve2d* first, const hxr::CCurve2d* second, double distanceTolerance,
                            double angleTolerance)
{
    if (!isCollineation(first, second, distanceTolerance, angleTolerance))
        return nullptr;
    const hxr::CArc2d* arc = hxr::AsArc(*first);
    // Dereferencing the second arc relies on isCollineation having refused an arc paired with a
    // line.
    return arc ? mergeArcs(*arc, *hxr::AsArc(*second)) : mergeLines(*first, *second);
}

} // namespace tqv

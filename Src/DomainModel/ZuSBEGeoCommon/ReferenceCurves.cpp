/*
 * Builds a circle from three points and tests how a line lies against a guide line or the outline.
 * The tests for limited lines all rest on whichSideOfLineIsLimited, which gathers the crossings
 * with the edges of each loop into one LimitedEnds and turns that into a LineLimit. A missing
 * outline or line counts as limited at no end, so the tests built on it then answer false.
 */
#include "DomainModel/ZuSBEGeoCommon/ReferenceCurves.h"

#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBEGeoCommon/ZuGuildLine.h"
#include "Geometry/CArc2d.h"
#include "Geometry/CLine2d.h"
#include "Geometry/CPolygon.h"
#include "PlaneAlgorithms/CurveDistance.h"
#include "PlaneAlgorithms/CurveLength.h"
#include "PlaneAlgorithms/CurveRelation.h"
#include "PlaneAlgorithms/Intersection.h"
#include "PlaneAlgorithms/Position.h"
#include "PlaneAlgorithms/XOMAlgorithm.h"

#include <cmath>
#include <numbers>
#include <vector>

namespace {

constexpr double kSmallestTriangle = 0.001; // area; below it the three points lie on a line
constexpr double kLargestRadius = 1e7;
constexpr double kGapInCircle = 0.01;  // keeps the two ends of a circle apart
constexpr double kLimitedMargin = 1.0; // beyond the distances that the caller allows

bool areParallel(const hxr::CCurve2d* curve1, const hxr::CCurve2d* curve2)
{
    return tqv::isParallel(curve1, curve2, hxr::g_ParallelEpsilon, hxr::g_DistEpsilon);
}

// Whether the point, brought square onto the curve, lies between its ends.
bool projectsOnto(const hxr::CVec2<double>& point, const hxr::CCurve2d* curve)
{
    // The foot is taken on the carrier, which goes on past the ends; the position on the curve
    // itself then decides.
    const hxr::CVec2<double> foot = tqv::closestPointTo(point, curve, hxr::Extent::Carrier);
    return tqv::pointCurvePosition(foot, curve) != hxr::PointOffCurve;
}

// Gathered over many edges: an end once found limited stays so.
struct LimitedEnds
{
    bool start = false;
    bool end = false;
};

// Parallel edges are passed over, as they can't stop the line. Each crossing is measured against
// both ends, so on a line shorter than the reach a single crossing can limit both.
void addEndsLimitedBy(const hxr::CCurve2d* edge, const hxr::CCurve2d* line, double reach,
                      LimitedEnds& limited)
{
    if (areParallel(edge, line))
        return;
    std::vector<hxr::CVec2<double>> crossings;
    tqv::intersect(line, edge, crossings, reach);
    for (const hxr::CVec2<double>& crossing : crossings) {
        limited.start |= crossing.DistanceTo(line->StartPoint()) <= reach;
        limited.end |= crossing.DistanceTo(line->EndPoint()) <= reach;
    }
}

} // namespace

hxr::CCurve2d* calcThreePtCir(const hxr::CVec2<double>& p1, const hxr::CVec2<double>& p2,
                              const hxr::CVec2<double>& p3)
{
    const hxr::CVec2<double> to1 = p1 - p2;
    const hxr::CVec2<double> to3 = p3 - p2;
    const double cross = to1.Cross(to3);
    const double area = std::abs(cross) / 2;
    const double sides = to1.Length() * to3.Length() * p1.DistanceTo(p3);
    // The radius is sides / (4 * area); multiplied out, the test needs no division by a tiny area.
    if (area <= kSmallestTriangle || sides > 4 * area * kLargestRadius)
        return new hxr::CLine2d(p1, p3);

    using Arc = hxr::CArc2d;
    static constexpr Arc::ArcType kTypes[2][2] = {{Arc::CcwMajor, Arc::CwMajor},
                                                  {Arc::CcwMinor, Arc::CwMinor}};
    // An angle above a right one at p2 means that the arc from p1 over p2 to p3 is less than half
    // the circle. For (1, 0), (0, 1) and (-1, 0) the dot product is 0 and the cross product -2: a
    // major arc, counter-clockwise, with radius 4 / (4 * 1) = 1.
    const bool isMinor = to1.Dot(to3) < 0; // the angle at p2 is above a right one
    const bool isClockwise = cross > 0;
    const double radius = sides / (4 * area);
    auto* circle = new Arc(p1, p3, radius, kTypes[isMinor][isClockwise]);
    // The arc ends at p3 so far, and its end is drawn on by the rest of the circumference less the
    // gap. With radius 1 and half a circle done, that is 6.283 - 3.142 - 0.01 = 3.131. Without the
    // gap both ends would coincide.
    const double missingLength = 2 * std::numbers::pi * radius - circle->Length() - kGapInCircle;
    XOMAlgorithm::lineExtend(circle, missingLength, XOMExtendEnd);
    return circle;
}

// The direction is compared with the base line, the distance with the guide line itself, and the
// overlap along the length with the base line again. Without a guide line or base line the answer
// is false.
bool isCurveOverLap(const hxr::CCurve2d* curve, const ZuGuildLine* guideLine, double tolerance)
{
    const hxr::CCurve2d* base = guideLine ? guideLine->getOffsetBaseLine() : nullptr;
    if (missing(base, "pOffsetBaseLine为空") || !areParallel(curve, base))
        return false;
    if (tqv::distanceToCurve(curve->StartPoint(), guideLine->line().get(), hxr::Extent::Carrier) > tolerance)
        return false;

    // The ends of the shorter curve are brought onto the longer one. The other way round, a curve
    // from 20 to 40 beside a base from 0 to 100 would be missed, as neither 0 nor 100 lies between
    // 20 and 40.
    const bool isBaseLonger = base->Length() > curve->Length();
    const hxr::CCurve2d* longer = isBaseLonger ? base : curve;
    const hxr::CCurve2d* shorter = isBaseLonger ? curve : base;
    return projectsOnto(shorter->StartPoint(), longer) || projectsOnto(shorter->EndPoint(), longer);
}

LineLimit whichSideOfLineIsLimited(const hxr::CPolygon* outline, const hxr::CCurve2d* line, double distance1,
                                   double distance2)
{
    if (!outline || !line)
        return LimitedAtNoEnd;

    // Distances of 20 and 30 give a reach of 51.
    const double reach = distance1 + distance2 + kLimitedMargin;
    LimitedEnds limited;
    for (int i = 0; i < outline->LoopCount(); ++i) {
        const hxr::CLoop* loop = outline->GetLoop(i);
        if (missing(loop, "pLoop为空"))
            continue;
        for (int k = 0; k < loop->CoedgeCount(); ++k) {
            addEndsLimitedBy(loop->GetCurve(k), line, reach, limited);
            // Nothing can be added once both ends are limited, so the remaining edges are left
            // out.
            if (limited.start && limited.end)
                return LimitedAtBothEnds;
        }
    }
    if (limited.start)
        return LimitedAtStart;
    return limited.end ? LimitedAtEnd : LimitedAtNoEnd;
}

bool isLimitedLine(const hxr::CPolygon* outline, const hxr::CCurve2d* line, double distance1,
                   double distance2)
{
    return whichSideOfLineIsLimited(outline, line, distance1, distance2) == LimitedAtBothEnds;
}

bool isRectHoopLineLimited(const hxr::CPolygon* outline, const hxr::CCurve2d* line1,
                           const hxr::CCurve2d* line2, double distance1, double distance2)
{
    const LineLimit limit1 = whichSideOfLineIsLimited(outline, line1, distance1, distance2);
    const LineLimit limit2 = whichSideOfLineIsLimited(outline, line2, distance1, distance2);
    // Two lines stopped at opposite single ends, one at its start and the other at its end, do not
    // count. Start and end follow each line's own direction, so the lines should run the same way.
    return limit1 == LimitedAtBothEnds || limit2 == LimitedAtBothEnds ||
           (limit1 == limit2 && limit1 != LimitedAtNoEnd);
}

double lengthAtPoint(const hxr::CCurve2d* curve, const hxr::CVec2<double>& point)
{
    return tqv::lengthAtPoint(curve, point);
}

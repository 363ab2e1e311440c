#include "DomainModel/BusinessRules/PolygonManager/LineCrossing.h"

#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "DomainModel/ZuSBEGeoCommon/ReferenceCurves.h"
#include "Geometry/CArc2d.h"
#include "Geometry/CPolygon.h"
#include "PlaneAlgorithms/CurveDistance.h"
#include "PlaneAlgorithms/CurveLength.h"
#include "PlaneAlgorithms/Intersection.h"
#include "PlaneAlgorithms/Position.h"

namespace {

using Point = hxr::CVec2<double>;

// An arc closed by another curve: its two lines meet at both ends, and each corner is named by the line that
// starts there.
bool hasTwoCornersOnly(const hxr::CPolygon& outline)
{
    return outline.CoedgeCount() == 2 && !outline.IsCircle();
}

// As far inside the end of the nearer line as they cross beyond it: at the end itself there is the bar of a corner.
Point mirroredIntoNearerLine(const Point& crossing, const hxr::CCurve2d* line1, const hxr::CCurve2d* line2)
{
    const double distance1 = tqv::distanceToCurve(crossing, line1, hxr::Extent::Bounded);
    const double distance2 = tqv::distanceToCurve(crossing, line2, hxr::Extent::Bounded);
    const hxr::CCurve2d* nearer = distance1 - distance2 > kLengthTolerance ? line2 : line1;
    const Point end = tqv::closestPointTo(crossing, nearer, hxr::Extent::Bounded);
    return tqv::closestPointTo(end * 2 - crossing, nearer, hxr::Extent::Bounded);
}

// A steep arch that is continued beyond its end crosses a side's guide line once more, deep in the section: of two
// crossings beyond the same end the nearer one is the corner.
bool findCornerBeyondEnd(const hxr::CCurve2d* line1, const hxr::CCurve2d* line2, Point& corner)
{
    std::vector<Point> points;
    if (tqv::intersect(line1, line2, hxr::g_DistEpsilon) != tqv::IntersectNone ||
        tqv::extIntersect(line1, line2, points, hxr::g_DistEpsilon) != tqv::IntersectTwoPoints)
        return false;
    for (const hxr::CCurve2d* line : {line1, line2}) {
        const Point end = tqv::closestPointTo(points[0], line, hxr::Extent::Bounded);
        if (!end.IsEqualTo(tqv::closestPointTo(points[1], line, hxr::Extent::Bounded), kLengthTolerance))
            continue;
        corner = points[end.DistanceTo(points[0]) < end.DistanceTo(points[1]) ? 0 : 1];
        return true;
    }
    return false;
}

// Of a rounding with more cover than the side that runs on into it: the corner is where its guide line ends.
bool findEndOfDeeperArc(const hxr::CCurve2d* line1, const hxr::CCurve2d* line2, Point& corner)
{
    const hxr::CArc2d* arc = hxr::AsArc(*line1) ? hxr::AsArc(*line1) : hxr::AsArc(*line2);
    const hxr::CCurve2d* side = arc == line1 ? line2 : line1;
    if (!arc || hxr::AsArc(*side))
        return false;
    const Point nearest = tqv::closestPointTo(arc->CenterPt(), side, hxr::Extent::Carrier);
    corner = tqv::closestPointTo(nearest, arc, hxr::Extent::Bounded);
    return true;
}

} // namespace

bool findLineCrossing(const hxr::CCurve2d* line1, const hxr::CCurve2d* line2, Crossing crossing,
                      CrossingOrder order, const hxr::CPolygon* outline, Point& point)
{
    std::vector<Point> points;
    tqv::TQVIntersectType kind = tqv::intersect(line1, line2, points, hxr::g_DistEpsilon);
    const bool isContinued = kind == tqv::IntersectNone;
    if (isContinued)
        kind = tqv::extIntersect(line1, line2, points, hxr::g_DistEpsilon);

    if (kind == tqv::IntersectOnePoint && crossing == Crossing::First) {
        point = points[0];
        return true;
    }
    if (kind != tqv::IntersectTwoPoints)
        return false;

    if (order == CrossingOrder::NearerFirst) {
        if (missing(outline, "pPoly为空"))
            return false;
        if (!isContinued && hasTwoCornersOnly(*outline)) {
            tqv::sortPoint(line2, points);
            point = points[0];
            return true;
        }
    }
    const bool isFirstFarther =
        lengthAtPoint(line1, points[0]) - lengthAtPoint(line1, points[1]) > kLengthTolerance;
    const bool wantsFarther = (order == CrossingOrder::FartherFirst) == (crossing == Crossing::First);
    point = points[isFirstFarther == wantsFarther ? 0 : 1];
    return true;
}

bool findGuideLineCrossing(const hxr::CCurve2d* line1, const hxr::CCurve2d* line2, Crossing crossing,
                           CrossingOrder order, const hxr::CPolygon* outline, Point& point)
{
    for (const hxr::CCurve2d* line : {line1, line2}) {
        if (crossing == Crossing::First && line->Length() <= kLengthTolerance) { // the corner of a lost one
            point = line->StartPoint();
            return true;
        }
    }
    const bool isCorner = crossing == Crossing::First && findCornerBeyondEnd(line1, line2, point);
    if (!isCorner && !findLineCrossing(line1, line2, crossing, order, outline, point))
        return crossing == Crossing::First && findEndOfDeeperArc(line1, line2, point);
    if (outline && tqv::pointPolyPosition(point, outline) == hxr::ValueOutside)
        point = mirroredIntoNearerLine(point, line1, line2);
    return true;
}

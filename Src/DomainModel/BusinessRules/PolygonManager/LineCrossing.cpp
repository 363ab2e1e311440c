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

#include <algorithm>
#include <cmath>
#include <optional>

namespace {

using Point = hxr::CVec2<double>;

// An arc closed by another curve: its two lines meet at both ends, and each corner is named by the line that
// starts there.
bool hasTwoCornersOnly(const hxr::CPolygon& outline)
{
    return outline.CoedgeCount() == 2 && !outline.IsCircle();
}

// Where lines pass one another by: what is left of a lost guide line is its corner, and that is the place. A line and
// a circle, as guide lines with different covers at a rounded corner: the place on the one that lies deeper in the
// section.
std::optional<Point> nearestPlace(const hxr::CCurve2d* line1, const hxr::CCurve2d* line2,
                                  const hxr::CPolygon* outline)
{
    if (!line1 || !line2)
        return std::nullopt;
    for (const hxr::CCurve2d* line : {line1, line2}) {
        if (line->Length() <= kLengthTolerance)
            return line->StartPoint();
    }
    if (line1->Type() == line2->Type())
        return std::nullopt;
    const hxr::CArc2d* arc = hxr::AsArc(*line1) ? hxr::AsArc(*line1) : hxr::AsArc(*line2);
    const hxr::CCurve2d* line = arc == line1 ? line2 : line1;
    const Point onLine = tqv::closestPointTo(arc->CenterPt(), line, hxr::Extent::Carrier);
    const Point onArc = tqv::closestPointTo(onLine, arc, hxr::Extent::Bounded);
    return tqv::minDistance(onLine, outline) > tqv::minDistance(onArc, outline) ? onLine : onArc;
}

// The guide line of a steep arch can end before that of a side with less cover. Continued, it goes on down through the
// section, and crosses the other one there.
bool areBeyondArc(const std::vector<Point>& crossings, const hxr::CCurve2d& line)
{
    return hxr::AsArc(line) && std::ranges::all_of(crossings, [&line](const Point& crossing) {
               return tqv::pointCurvePosition(crossing, &line) == hxr::PointOffCurve;
           });
}

// As far inside the end of the line as the crossing lies beyond it: at the end itself there is the bar of a corner.
Point mirroredIntoLine(const Point& crossing, const hxr::CCurve2d& line)
{
    const double length = line.Length();
    if (hxr::AsArc(line) || length <= kLengthTolerance)
        return tqv::closestPointTo(crossing, &line, hxr::Extent::Bounded);
    const Point direction = (line.EndPoint() - line.StartPoint()) / length;
    const double along = std::fmod(std::abs(direction.Dot(crossing - line.StartPoint())), 2 * length);
    return line.StartPoint() + direction * std::min(along, 2 * length - along);
}

Point mirroredIntoNearerLine(const Point& crossing, const hxr::CCurve2d& line1, const hxr::CCurve2d& line2)
{
    const auto distanceTo = [&](const hxr::CCurve2d& line) {
        return tqv::distanceToCurve(crossing, &line, hxr::Extent::Bounded);
    };
    return mirroredIntoLine(crossing,
                            distanceTo(line1) - distanceTo(line2) > kLengthTolerance ? line2 : line1);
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

    if (kind == tqv::IntersectNone || areBeyondArc(points, *line1) || areBeyondArc(points, *line2)) {
        if (const std::optional<Point> nearest = nearestPlace(line1, line2, outline))
            points = {*nearest};
    }
    if (points.empty())
        return false;
    if (points.size() == 2) {
        if (order == CrossingOrder::NearerFirst && missing(outline, "pPoly为空"))
            return false;
        if (order == CrossingOrder::NearerFirst && !isContinued && hasTwoCornersOnly(*outline)) {
            tqv::sortPoint(line2, points);
            point = points[0];
            return true;
        }
        const bool isFirstFarther =
            lengthAtPoint(line1, points[0]) - lengthAtPoint(line1, points[1]) > kLengthTolerance;
        const bool wantsFarther = (order == CrossingOrder::FartherFirst) == (crossing == Crossing::First);
        points = {points[isFirstFarther == wantsFarther ? 0 : 1]};
    }

    const bool isInTheAir =
        isContinued && outline && tqv::pointPolyPosition(points[0], outline) == hxr::ValueOutside;
    point = isInTheAir ? mirroredIntoNearerLine(points[0], *line1, *line2) : points[0];
    return true;
}

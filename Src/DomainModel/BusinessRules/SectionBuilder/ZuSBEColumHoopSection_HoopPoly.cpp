// The hoop polygon: the outline moved in to the middles of the longitudinal bars.

#include "DomainModel/BusinessRules/SectionBuilder/ZuSBEColumHoopSection.h"

#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "DomainModel/ZuSBECommon/Touching.h"
#include "PlaneAlgorithms/CurveLength.h"
#include "PlaneAlgorithms/Intersection.h"
#include "PlaneAlgorithms/Offset.h"
#include "PlaneAlgorithms/Position.h"

namespace {

constexpr double kSameCorner = 0.9;

using Point = hxr::CVec2<double>;
using PolygonPtr = hxr::CRefPtr<hxr::CPolygon>;

bool isInnerCorner(const hxr::CCurve2d& before, const hxr::CCurve2d& after)
{
    if (hxr::AsArc(before) || hxr::AsArc(after))
        return false;
    // Both edges are straight, so an end direction holds for the whole edge. A negative cross
    // product is a turn to the right, which on a counter-clockwise outline is an inner corner: (1,
    // 0) followed by (0, -1) gives -1.
    const Point from = before.EndVt();
    const Point to = after.EndVt();
    return from.x * to.y - from.y * to.x < -kLengthTolerance;
}

void appendMeetingsBeyond(const hxr::CCurve2d* edge, const hxr::CPolygon& polygon, std::vector<Point>& places)
{
    std::vector<Point> meetings;
    tqv::extIntersect(edge, &polygon, meetings, hxr::g_DistEpsilon);
    // Meetings on the edge itself are left out; what remains lies on its extension.
    std::ranges::copy_if(meetings, std::back_inserter(places), [edge](const Point& place) {
        return tqv::pointCurvePosition(place, edge) == hxr::PointOffCurve;
    });
}

void cutEdgesAt(const Point& place, hxr::CPolygon& polygon)
{
    // The piece cut off goes in right behind its edge, which keeps the order round the polygon.
    // The count is read anew each turn, so that piece is tested as well.
    for (int i = 0; i < polygon.CoedgeCount(); ++i) {
        hxr::CCurve2d* edge = polygon.GetCurve(i);
        if (tqv::pointCurvePosition(place, edge) == hxr::PointOnCurve)
            polygon.InsertCurve(i + 1, edge->Subdivide(tqv::getNearestT(edge, place)));
    }
}

} // namespace

void ZuSBEColumHoopSection::buildHoopPoly(bool split)
{
    // Both diameters are worked out before the old polygon is dropped, so a hoop text that cannot
    // be parsed leaves it in place.
    if (nNoHoopPoly == 0)
        doBuildHoopPoly(getMaxVertBarDiameter(), getMaxHoopBarDiameter(), split);
}

void ZuSBEColumHoopSection::doBuildHoopPoly(double vertBarDiameter, double hoopDiameter, bool split)
{
    m_pHoopPoly.reset();
    if (missing(m_pPoly, "m_pPoly为空"))
        return;
    const PolygonPtr inner(
        tqv::offsetPolygon(m_pPoly.get(), nCover + roomFor(hoopDiameter, vertBarDiameter)));
    // An offset that fails, or yields more area than the outline, is not used; the hoop polygon is
    // then a copy of the outline. A square of 400 moved in by 40 goes from 160000 to 102400 and
    // passes.
    const bool isInside = inner && inner->Area() - m_pPoly->Area() <= kLengthTolerance;
    m_pHoopPoly.reset(isInside ? getNormalizePoly(inner.get(), split) : m_pPoly->Clone());
    buildHoopPolyExtLines();
}

void ZuSBEColumHoopSection::buildHoopPolyExtLines(const hxr::CCoedgeList*)
{
    if (missing(m_pHoopPolyExtLines, "m_pHoopPolyExtLines为空") || missing(m_pHoopPoly, "m_pHoopPoly为空"))
        return;
    m_pHoopPolyExtLines->Clear();
    for (const hxr::CCurve2d* edge : m_pHoopPoly->GetCurves())
        m_pHoopPolyExtLines->AddCurve(edge->Clone());
}

hxr::CPolygon* ZuSBEColumHoopSection::getNormalizePoly(const hxr::CPolygon* polygon, bool split) const
{
    if (missing(polygon, "APolyon为空") || missing(m_pPoly, "m_pPoly为空"))
        return nullptr;
    const bool hasInnerCorners = nShapeType == ShapeL || nShapeType == ShapeT;
    hxr::CPolygon* copy = split && hasInnerCorners ? splitLTParamPoly(polygon) : polygon->Clone();
    // A circle must not go through delSamePoint, which builds its result from the starts of edges
    // and would lose the arcs.
    return nShapeType == ShapeCircle || m_pPoly->IsCircle() ? copy : delSamePoint(copy, kSameCorner);
}

hxr::CPolygon* ZuSBEColumHoopSection::delSamePoint(hxr::CPolygon* polygon, double tolerance)
{
    if (missing(polygon, "APoly为空"))
        return nullptr;
    const PolygonPtr former(polygon);
    std::vector<Point> corners;
    for (int i = 0; i < former->CoedgeCount(); ++i) {
        const Point corner = former->GetCurve(i)->StartPoint();
        // Of several close corners the last stays: starts at 0, 0.5 and 10 along a line leave 0.5
        // and 10. A corner without a next edge is kept.
        const hxr::CCurve2d* next = former->GetCurve(i + 1);
        if (!next || corner.DistanceTo(next->StartPoint()) > tolerance)
            corners.push_back(corner);
    }
    return new hxr::CPolygon(corners);
}

hxr::CPolygon* ZuSBEColumHoopSection::splitLTParamPoly(const hxr::CPolygon* polygon)
{
    if (missing(polygon, "pResult为空"))
        return nullptr;
    // The places are gathered on the uncut polygon, since cutting changes the edges and their
    // numbers. Doubles are removed before the cutting starts.
    std::vector<Point> places;
    const int count = polygon->CoedgeCount();
    for (int i = 0; i < count; ++i) {
        const hxr::CCurve2d* before = polygon->GetCurve((i + count - 1) % count);
        const hxr::CCurve2d* after = polygon->GetCurve(i);
        if (isInnerCorner(*before, *after)) {
            appendMeetingsBeyond(before, *polygon, places);
            appendMeetingsBeyond(after, *polygon, places);
        }
    }
    removeEqualItems(places, kLengthTolerance);

    hxr::CPolygon* cut = polygon->Clone();
    for (const Point& place : places)
        cutEdgesAt(place, *cut);
    return cut;
}

void ZuSBEColumHoopSection::removeEqualItems(std::vector<Point>& points, double tolerance)
{
    // Going from the back, the item moved into the gap has already been tested. A, A, B, C becomes
    // A, C, B.
    for (auto last = std::ssize(points) - 1; last > 0; --last) {
        const auto isHere = [&](const Point& other) { return other.DistanceTo(points[last]) <= tolerance; };
        if (std::any_of(points.begin(), points.begin() + last, isHere)) {
            points[last] = points.back();
            points.pop_back();
        }
    }
}

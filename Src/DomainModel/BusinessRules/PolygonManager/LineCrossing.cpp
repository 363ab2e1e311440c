#include "DomainModel/BusinessRules/PolygonManager/LineCrossing.h"

#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "DomainModel/ZuSBEGeoCommon/ReferenceCurves.h"
#include "Geometry/CPolygon.h"
#include "PlaneAlgorithms/CurveLength.h"
#include "PlaneAlgorithms/Intersection.h"

namespace {

// An arc closed by another curve: its two lines meet at both ends, and each corner is named by the line that
// starts there.
bool hasTwoCornersOnly(const hxr::CPolygon& outline)
{
    return outline.CoedgeCount() == 2 && !outline.IsCircle();
}

} // namespace

bool findLineCrossing(const hxr::CCurve2d* line1, const hxr::CCurve2d* line2, Crossing crossing,
                      CrossingOrder order, const hxr::CPolygon* outline, hxr::CVec2<double>& point)
{
    std::vector<hxr::CVec2<double>> points;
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

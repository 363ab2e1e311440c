/*
 * Places the guide lines first and makes the guide points from them, in an order that depends on
 * the kind of member, and supplies the choices for line crossings and for bars beside arcs. Both
 * public calculations end in the private overload, which works on the manager's GuideObjects. The
 * stored variant differs in the cut depths, which it empties beforehand.
 */
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManagerRule.h"

#include "DomainModel/BusinessRules/PolygonManager/ColumnGuideLines.h"
#include "DomainModel/BusinessRules/PolygonManager/GuideLines.h"
#include "DomainModel/BusinessRules/PolygonManager/GuidePoints.h"
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/ZuSBECommon/MemberKind.h"
#include "DomainModel/ZuSBECommon/Missing.h"

#include <numbers>

namespace {

// Decides two things together: which crossing counts as the first, and how far a bar runs from an
// arc.
bool followsCustomLineRules(int elementType)
{
    const MemberKind kind = kindOf(elementType);
    return kind.isCustomLine || kind.isRF;
}

} // namespace

void ZuSBEPolygonManagerRule::calcGuildObjects(ZuSBEPolygonManager* manager, int elementType)
{
    if (!missing(manager, "pPolyManager为空"))
        calcGuildObjects(*manager, elementType, manager->guideObjects());
}

void ZuSBEPolygonManagerRule::calcStoredGuildObjects(ZuSBEPolygonManager& manager, int elementType)
{
    GuideObjects guides = manager.guideObjects();
    // guideObjects() builds a new value on each call, so emptying the depths here does not affect
    // later calculations.
    guides.depthsForCuts.clear();
    calcGuildObjects(manager, elementType, guides);
}

// Guide points are numbered as they are made, and stored formulas name them: keep both orders.
void ZuSBEPolygonManagerRule::calcGuildObjects(ZuSBEPolygonManager& manager, int elementType,
                                               GuideObjects guides)
{
    // Leaves before anything is cleared, so without an outline the former guide points stay.
    if (missing(guides.outline, "pPoly为空"))
        return;
    if (isColumnElementType(elementType)) {
        // Has to come before clearGuildPoints, which empties the list that is copied here.
        manager.saveOldGuildPointObjs();
        placeColumnGuideLines(guides);
        mergeCoincidingGuideLines(guides);
        manager.clearGuildPoints();
        createColumnCorners(guides);
        createLinePoints(guides, VirtualLineFormula::Written);
    } else {
        placeGuideLines(guides, WithoutCover::MeansZero);
        if (kindOf(elementType).hasVirtualLines)
            placeVirtualGuideLines(guides, manager.getListGuildIDs());
        manager.clearGuildPoints();
        createLinePoints(guides, VirtualLineFormula::Written);
        createCorners(guides);
    }
    placeGuidePoints(guides);
}

bool ZuSBEPolygonManagerRule::parseLineLineIntersectPoint(ZuSBEPolygonManager* manager, int elementType,
                                                          bool isFirst, QString& line1, QString& line2,
                                                          hxr::CVec2<double>& point)
{
    hxr::CRefPtr<hxr::CCurve2d> curve1, curve2;
    // Stops at the first line that cannot be parsed, so no crossing is sought with a missing
    // curve.
    if (missing(manager, "pPolyManager为空") || !manager->parseLine(line1, curve1) ||
        !manager->parseLine(line2, curve2))
        return false;
    return findLineCrossing(curve1.get(), curve2.get(), isFirst ? Crossing::First : Crossing::Second,
                            getCrossingOrder(elementType), manager->getPolygon(), point);
}

CrossingOrder ZuSBEPolygonManagerRule::getCrossingOrder(int elementType)
{
    return followsCustomLineRules(elementType) ? CrossingOrder::FartherFirst : CrossingOrder::NearerFirst;
}

double ZuSBEPolygonManagerRule::getArcLineBarOffsetCoefficient(int elementType)
{
    // The first value is about 0.957: a distance of 100 beside an arc becomes about 95.7, while
    // other members keep 100.
    return followsCustomLineRules(elementType) ? (std::numbers::sqrt2 + 0.5) * 0.5 : 1.0;
}

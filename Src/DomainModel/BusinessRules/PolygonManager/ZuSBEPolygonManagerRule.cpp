#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManagerRule.h"

#include "DomainModel/BusinessRules/PolygonManager/ColumnGuideLines.h"
#include "DomainModel/BusinessRules/PolygonManager/GuideLines.h"
#include "DomainModel/BusinessRules/PolygonManager/GuidePoints.h"
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/ZuSBECommon/ElementType.h"
#include "DomainModel/ZuSBECommon/Missing.h"

#include <numbers>

void ZuSBEPolygonManagerRule::calcGuildObjects(ZuSBEPolygonManager* manager, int elementType)
{
    if (missing(manager, "pPolyManager为空") || missing(manager->getPolygon(), "pPoly为空"))
        return;

    // Guide points are numbered as they are made, and stored formulas name them: keep both orders.
    GuideObjects guides = manager->guideObjects();
    if (isColumnElementType(elementType)) {
        manager->saveOldGuildPointObjs();
        placeColumnGuideLines(guides);
        mergeCoincidingGuideLines(guides);
        manager->clearGuildPoints();
        createColumnCorners(guides);
        createLinePoints(guides, VirtualLineFormula::Written);
    } else {
        placeGuideLines(guides, WithoutCover::MeansZero);
        if (isRFElementType(elementType))
            calcGeometryVirtualLines(manager, guides);
        manager->clearGuildPoints();
        createLinePoints(guides, VirtualLineFormula::Written);
        createCorners(guides);
    }
    placeGuidePoints(guides);
}

void ZuSBEPolygonManagerRule::calcGeometryVirtualLines(const ZuSBEPolygonManager* manager,
                                                       GuideObjects& guides)
{
    const QList<int> ids = manager->getListGuildIDs();
    if (ids.size() != 2 || guides.lines.size() != guides.outline->CoedgeCount() + 2)
        return;
    const ZuPolyLine* first = manager->m_polyLines.byID(ids[0]);
    const ZuPolyLine* last = manager->m_polyLines.byID(ids[1]);
    if (missing(first, "pFirstPolyLine为空") || missing(last, "pLastPolyLine为空"))
        return;
    placeVirtualGuideLines(guides, first->line()->StartPoint(), last->line()->EndPoint());
}

double ZuSBEPolygonManagerRule::getArcLineBarOffsetCoefficient(int elementType)
{
    const bool isCustomLine = isCustomLineElementType(elementType) || isRFElementType(elementType);
    return isCustomLine ? (std::numbers::sqrt2 + 0.5) * 0.5 : 1.0;
}

/*
 * Turns the path of an end bar into assist lines and works out how long its anchorage must be. The
 * lines come from the manager passed in; the lengths start from base values that the context's
 * data gives for bar level, diameter and seismic grade.
 */
#include "DomainModel/BusinessRules/FormulaRule/ZuSBELineEndBarBizRule.h"

#include "DomainModel/BusinessRules/FormulaRule/EndBarLines.h"
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/ZuSBECommon/AnchorageLength.h"
#include "DomainModel/ZuSBECommon/ElementType.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommonData/IZuComplexData.h"
#include "DomainModel/ZuSBECommonData/ZuSBEContext.h"

#include <algorithm>

QList<ZuSBESelectableObj*>
ZuSBELineEndBarBizRule::calcEndLinesFormula(EnElmentType elementType, ZuSBEPolygonManager* polygonManager,
                                            const std::vector<hxr::CVec2<double>>& points,
                                            const hxr::CCurve2d* continued)
{
    if (missing(polygonManager, "pPolygonMgr为空"))
        return {};
    return endBarLinesThrough(points, continued, elementType, *polygonManager);
}

double ZuSBELineEndBarBizRule::getLaeValue(EnElmentType elementType, TRUVBarLevel level, double diameter,
                                           const QString& lengthText) const
{
    // Zero means that the context or its data is missing; a computed length is at least
    // kShortestAnchorage.
    if (missing(m_pContext, "m_pContext为空") || missing(m_pContext->complexData, "pData为空"))
        return 0;
    const IZuComplexData& data = *m_pContext->complexData;
    const int labe = data.getBaseAnchor(level, int(diameter), m_pContext->seismicGrade);
    // The same lookup with grade 0. Both lookups cut the diameter to an integer, so 6.5 is looked
    // up as 6, while calculateLaeValue gets the full 6.5.
    const int lab = data.getBaseAnchor(level, int(diameter), 0);
    const EnElmentType kind = isColumnElementType(elementType) ? elementType : Elment_None;
    return std::max<double>(kShortestAnchorage, calculateLaeValue(lengthText, data.getAnchorValueText(level),
                                                                  diameter, labe, lab, kind));
}

double ZuSBELineEndBarBizRule::getLaeValue(TRUVBarLevel level, double diameter) const
{
    return getLaeValue(Elment_None, level, diameter, {});
}

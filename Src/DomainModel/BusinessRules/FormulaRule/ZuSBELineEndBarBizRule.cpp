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
    if (missing(m_pContext, "m_pContext为空") || missing(m_pContext->complexData, "pData为空"))
        return 0;
    const bool isBasic = isColumnElementType(elementType) && lengthText.contains("lab", Qt::CaseInsensitive);
    if (!isBasic)
        return getLaeValue(level, diameter);
    const bool isSeismic = lengthText.contains("labe", Qt::CaseInsensitive);
    return std::max(kShortestAnchorage, m_pContext->complexData->getBaseAnchor(
                                            level, int(diameter), isSeismic ? m_pContext->seismicGrade : 0));
}

double ZuSBELineEndBarBizRule::getLaeValue(TRUVBarLevel level, double diameter) const
{
    if (missing(m_pContext, "m_pContext为空") || missing(m_pContext->complexData, "pData为空"))
        return 0;
    const QString noFormula; // the anchorage text alone counts, by the rule for all kinds of members
    return calculateLaeValue(noFormula, m_pContext->complexData->getAnchorValueText(level), diameter, 0, 0,
                             Elment_None);
}

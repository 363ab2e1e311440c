/*
 * Supplies the corner building and the alignment rules that replace those of ZuSBEPolyManager.
 */
#include "DomainModel/BarContainer/Outline/ZuSBEPolyManagerBase.h"

#include "DomainModel/BusinessRules/PolygonManager/GuidePoints.h"
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManagerRule.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "Rebar/ZuRebarTypes.h"
#include "StaticTexts/FormulaKeywords.h"

void ZuSBEPolyManagerBase::createGuildLineIntersectPoints()
{
    // Guide lines must exist before the corners; without them or without a container the points
    // stay as they are.
    if (m_guildLines.isEmpty() || missing(m_pBarContainer, "pGuildPoint为空"))
        return;
    GuideObjects guides = guideObjects();
    createCorners(guides);
}

QString ZuSBEPolyManagerBase::getAlignOffsetSeg() const
{
    return KW_LINE_SIDE_RIGHT;
}

double ZuSBEPolyManagerBase::getArcLineBarOffsetCoefficient() const
{
    // Asked for Elment_CustomLine whatever the container's element type is.
    return ZuSBEPolygonManagerRule::getArcLineBarOffsetCoefficient(Elment_CustomLine);
}

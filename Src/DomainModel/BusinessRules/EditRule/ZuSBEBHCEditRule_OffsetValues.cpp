// The offsets that the hoops along each side, and the bars in them, ask for. They are told, not applied.

#include "DomainModel/BusinessRules/EditRule/ZuSBEBHCEditRule.h"

#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ZuSBECommon/ElementType.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBEGeoCommon/GuideOffset.h"

namespace {

std::vector<ZuSBELineBarEO*> hoopsAlong(ZuSBESectionBarEO& section, int side)
{
    std::vector<ZuSBELineBarEO*> hoops;
    section.getRelativeHoopBars(side, hoops);
    return hoops;
}

double offsetForBarsAlong(ZuSBESectionBarEO& section, const hxr::CCurve2d& guide, int side)
{
    const hxr::CPolygon* outline = section.getSBEPolygonMgr()->getPolygon();
    if (missing(outline, "pSectionPoly为空"))
        return 0;
    const double diameterOnGuide = section.getMaxPointBarDiameter(&guide);
    if (!outline->GetCurve(side)) // a virtual line of a civil air-defence member
        return diameterOnGuide / 2;
    return offsetForHoops(hoopsAlong(section, side), *outline, guide, side, section.getMaxPointBarDiameter(),
                          diameterOnGuide);
}

} // namespace

void ZuSBEBHCEditRule::calcGuildLineOffsetData(ZuSBESectionBarEO* section, int count,
                                               QVector<double>& offsets)
{
    if (missing(section, "pSBEEntityObj为空"))
        return;
    offsets.clear();
    for (int side = 0; side < count; ++side)
        offsets.append(getGuildLineOffsetDistance(section, side));

    const ZuSBEPolygonManager* outline = section->getSBEPolygonMgr();
    if (!missing(outline, "pSBEPolygonMgr为空") && !missing(outline->getPolygon(), "pPolygon为空"))
        equalizeOffsetsOfCircle({offsets.begin(), offsets.end()}, *outline->getPolygon());
}

double ZuSBEBHCEditRule::getGuildLineOffsetDistance(ZuSBESectionBarEO* section, int side)
{
    if (missing(section, "pSBEEntityObj为空") || missing(section->getSBEPolygonMgr(), "pSBEPolygonMgr为空"))
        return 0;
    ZuSBEPolygonManager& outline = *section->getSBEPolygonMgr();
    const ZuGuildLine* guideLine = outline.getGuildLineByIndex(side);
    if (missing(guideLine, "pGuildLine为空"))
        return 0;

    const hxr::CCurve2d* guide = guideLine->line().get();
    if (!isCustomLineElementType(section->getElementType()))
        return guide ? offsetForBarsAlong(*section, *guide, side) : 0;
    if (side >= std::ssize(outline.bhcsFormula()))
        return 0;
    return getManualOffsetDistance(section, outline.bhcsFormula()[side], guide, side).value_or(0);
}

std::optional<double> ZuSBEBHCEditRule::getManualOffsetDistance(ZuSBESectionBarEO* section,
                                                                const QString& formula,
                                                                const hxr::CCurve2d* guide, int side)
{
    if (missing(section, "pSBEEntityObj为空"))
        return std::nullopt;
    bool isNumber = false;
    const double number = formula.toDouble(&isNumber);
    if (isNumber && std::isfinite(number))
        return number;

    double lineBarDiameter = 0;
    if (asksForLineBar(formula)) {
        for (const ZuSBELineBarEO* hoop : hoopsAlong(*section, side))
            lineBarDiameter = std::max(lineBarDiameter, hoop->getDiameter(0));
    }
    const double pointBarDiameter = asksForPointBar(formula) ? section->getMaxPointBarDiameter(guide) : 0;
    return coverFormulaValue(formula, section->getProtectThickness(), lineBarDiameter, pointBarDiameter);
}

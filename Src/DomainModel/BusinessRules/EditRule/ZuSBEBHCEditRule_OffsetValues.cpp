// The offsets that the hoops along each side, and the bars in them, ask for. They are told, not applied.

#include "DomainModel/BusinessRules/EditRule/ZuSBEBHCEditRule.h"

#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/EntityObjects/DecisiveBars.h"
#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ZuSBECommon/ElementType.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/Touching.h"
#include "DomainModel/ZuSBEGeoCommon/CoverRegion.h"
#include "DomainModel/ZuSBEGeoCommon/GuideOffset.h"

namespace {

SideDiameters diametersAt(const ZuSBESectionBarEO& section, const hxr::CCurve2d* guide, int side)
{
    const ZuSBEPolygonManager& outline = *section.getSBEPolygonMgr();
    if (missing(outline.getPolygon(), "pSectionPoly为空") || !guide)
        return {};
    const auto edge = edgeOfSide(*outline.getPolygon(), outline.getGuildLineObjs(), side);
    if (!edge) // a virtual line of a civil air-defence member
        return {0, section.getMaxPointBarDiameter(guide)};
    return diametersAlong(*edge, *guide, {section.getPointBars(), section.getLineBars()});
}

void noteHookedBars(ZuSBESectionBarEO& section, const hxr::CCurve2d& guide, int side)
{
    std::vector<ZuSBELineBarEO*> hoops;
    section.getRelativeHoopBars(side, hoops);
    for (ZuSBELineBarEO* hoop : hoops)
        hoop->setMaxDiameterOfHookedBars(maxHookedDiameter(placedBars(hoop->getHookedBars()), guide,
                                                           hoop->getSegPolyType() == zu::SegPolyRectangle));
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
    if (missing(section, "pSBEEntityObj为空"))
        return 0;
    ZuSBEPolygonManager& outline = *section->getSBEPolygonMgr();
    const ZuGuildLine* guideLine = outline.getGuildLineByIndex(side);
    if (missing(guideLine, "pGuildLine为空"))
        return 0;

    const hxr::CCurve2d* guide = guideLine->line().get();
    if (guide)
        noteHookedBars(*section, *guide, side);
    if (!isCustomLineElementType(section->getElementType())) {
        const auto [lineBar, pointBar] = diametersAt(*section, guide, side);
        return roomFor(lineBar, pointBar);
    }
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

    const auto [lineBar, pointBar] = diametersAt(*section, guide, side);
    return coverFormulaValue(formula, section->getProtectThickness(), lineBar, pointBar);
}

// The offsets that the hoops along each side, and the bars in them, ask for. They are told, not applied.

#include "DomainModel/BusinessRules/EditRule/ZuSBEBHCEditRule.h"

#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/EntityObjects/DecisiveBars.h"
#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ZuSBECommon/ElementType.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/Touching.h"
#include "DomainModel/ZuSBEGeoCommon/GuideOffset.h"

namespace {

std::vector<SideWithBars> sidesOf(const ZuSBESectionBarEO& section)
{
    const ZuSBEPolygonManager& outline = *section.getSBEPolygonMgr();
    if (missing(outline.getPolygon(), "pSectionPoly为空"))
        return std::vector<SideWithBars>(outline.getGuildLineCount());
    return sidesWithBars(*outline.getPolygon(), outline.getGuildLineObjs(),
                         {section.getPointBars(), section.getLineBars()});
}

void noteHookedBars(ZuSBESectionBarEO& section, const hxr::CCurve2d& guide, int side)
{
    std::vector<ZuSBELineBarEO*> hoops;
    section.getRelativeHoopBars(side, hoops);
    for (ZuSBELineBarEO* hoop : hoops)
        hoop->setMaxDiameterOfHookedBars(maxHookedDiameter(placedBars(hoop->getHookedBars()), guide,
                                                           hoop->getSegPolyType() == zu::SegPolyRectangle));
}

std::optional<double> offsetByFormula(const ZuSBESectionBarEO& section, const QString& formula,
                                      const SideDiameters& diameters)
{
    bool isNumber = false;
    const double number = formula.toDouble(&isNumber);
    if (isNumber && std::isfinite(number))
        return number;
    return coverFormulaValue(formula, section.getProtectThickness(), diameters.lineBar, diameters.pointBar);
}

double offsetOf(ZuSBESectionBarEO& section, const std::vector<SideWithBars>& sides, int side)
{
    ZuSBEPolygonManager& outline = *section.getSBEPolygonMgr();
    const ZuGuildLine* guideLine = outline.getGuildLineByIndex(side);
    if (missing(guideLine, "pGuildLine为空"))
        return 0;
    if (guideLine->line())
        noteHookedBars(section, *guideLine->line(), side);
    const SideDiameters& diameters = sides[side].diameters;
    if (!isCustomLineElementType(section.getElementType()))
        return roomFor(diameters.lineBar, diameters.pointBar);
    if (side >= std::ssize(outline.bhcsFormula()))
        return 0;
    return offsetByFormula(section, outline.bhcsFormula()[side], diameters).value_or(0);
}

} // namespace

void ZuSBEBHCEditRule::calcGuildLineOffsetData(ZuSBESectionBarEO* section, int count,
                                               QVector<double>& offsets)
{
    if (missing(section, "pSBEEntityObj为空"))
        return;
    offsets.fill(0, count);
    const ZuSBEPolygonManager* outline = section->getSBEPolygonMgr();
    if (missing(outline, "pSBEPolygonMgr为空") || missing(outline->getPolygon(), "pPolygon为空"))
        return;
    const std::vector<SideWithBars> sides = sidesOf(*section);
    for (int side = 0; side < count; ++side)
        offsets[side] = offsetOf(*section, sides, side);
    equalizeOffsetsOfCircle({offsets.begin(), offsets.end()}, *outline->getPolygon());
}

double ZuSBEBHCEditRule::getGuildLineOffsetDistance(ZuSBESectionBarEO* section, int side)
{
    return missing(section, "pSBEEntityObj为空") ? 0 : offsetOf(*section, sidesOf(*section), side);
}

std::vector<std::optional<double>>
ZuSBEBHCEditRule::getManualOffsetDistances(const ZuSBESectionBarEO& section, const QString& formula)
{
    std::vector<std::optional<double>> offsets;
    for (const SideWithBars& side : sidesOf(section))
        offsets.push_back(offsetByFormula(section, formula, side.diameters));
    return offsets;
}

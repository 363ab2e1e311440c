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

// For the hoops along the side with the bars that they hook, at least for the thickest bar on the guide line. The hoops
// note what they hook.
double roomForHoops(ZuSBESectionBarEO& section, const hxr::CCurve2d& guide, int side)
{
    // Half the thickest bar on the guide line is the least room, which also holds for a side
    // without hoops: bars of 20 need 10.
    double room = section.getMaxPointBarDiameter(&guide) / 2;
    std::vector<ZuSBELineBarEO*> hoops;
    section.getRelativeHoopBars(side, hoops);
    for (ZuSBELineBarEO* hoop : hoops) {
        // Must be noted before the next statement, which reads it back to work out the room for
        // this hoop.
        hoop->setMaxDiameterOfHookedBars(maxHookedDiameter(placedBars(hoop->getHookedBars()), guide,
                                                           hoop->getSegPolyType() == zu::SegPolyRectangle));
        room = std::max(room, roomFor(hoop->getDiameter(0), hoop->getMaxDiameterOfHookedBars()));
    }
    return room;
}

} // namespace

void ZuSBEBHCEditRule::calcGuildLineOffsetData(ZuSBESectionBarEO* section, int count,
                                               QVector<double>& offsets)
{
    if (missing(section, "pSBEEntityObj为空"))
        return;
    // Filled before the outline is checked, so that a section without one still yields count
    // zeros. Without a section the list stays as it was.
    offsets.fill(0, count);
    const ZuSBEPolygonManager* outline = section->getSBEPolygonMgr();
    if (missing(outline, "pSBEPolygonMgr为空") || missing(outline->getPolygon(), "pPolygon为空"))
        return;
    // Not a mere query: each call also renews what the hoops along that side have noted.
    for (int side = 0; side < count; ++side)
        offsets[side] = getGuildLineOffsetDistance(section, side);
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
    // Worked out for line members, too, although their answer comes from the formula below: the
    // call makes the hoops note their hooked bars. Moved behind the test of the element type, it
    // would leave those notes old.
    const double room = guideLine->line() ? roomForHoops(*section, *guideLine->line(), side) : 0;
    if (!isCustomLineElementType(section->getElementType()))
        return room;
    // There can be fewer formulas than guide lines; a side without one gets 0.
    if (side >= std::ssize(outline.bhcsFormula()))
        return 0;
    // The formula is evaluated for all sides, since the bars are sorted to sides together, and one
    // value is picked. A formula that can't be read counts as 0 here.
    return getManualOffsetDistances(*section, outline.bhcsFormula()[side])[side].value_or(0);
}

std::vector<std::optional<double>>
ZuSBEBHCEditRule::getManualOffsetDistances(const ZuSBESectionBarEO& section, const QString& formula)
{
    const ZuSBEPolygonManager& outline = *section.getSBEPolygonMgr();
    bool isNumber = false;
    const double number = formula.toDouble(&isNumber);
    if ((isNumber && std::isfinite(number)) || missing(outline.getPolygon(), "pSectionPoly为空"))
        return std::vector<std::optional<double>>(outline.getGuildLineCount(), number);

    std::vector<std::optional<double>> offsets;
    // Each side has its own diameters, so one formula can give different offsets. An unreadable
    // formula stays an empty value, which callers can tell from an offset of 0.
    for (const SideWithBars& side : sidesWithBars(*outline.getPolygon(), outline.getGuildLineObjs(),
                                                  {section.getPointBars(), section.getLineBars()}))
        offsets.push_back(coverFormulaValue(formula, section.getProtectThickness(), side.diameters.lineBar,
                                            side.diameters.pointBar));
    return offsets;
}

// Line members have a cover formula for every side. Its diameters are those of the outermost bars that lie between
// the outline and the guide line as it is now.

#include "DomainModel/BusinessRules/EditRule/ZuSBEBHCEditRule.h"

#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/EntityObjects/DecisiveBars.h"
#include "DomainModel/EntityObjects/TrialPlacing.h"
#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ZuSBECommon/MemberKind.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBEGeoCommon/CoverRegion.h"
#include "DomainModel/ZuSBEGeoCommon/GuideOffset.h"
#include "DomainModel/ZuSBEGeoCommon/Settling.h"

namespace {

using CurvePtr = hxr::CRefPtr<hxr::CCurve2d>;

const hxr::CCurve2d* guideCurve(const ZuSBEPolygonManager& outline, int side)
{
    return outline.getGuildLineByIndex(side)->line().get();
}

double usableOffset(const std::optional<double>& offset, const hxr::CCurve2d& edge,
                    const hxr::CPolygon& outline)
{
    return offset && !isOutOfPlace(edge, *offset, outline) ? *offset : 0;
}

// False, too, while the guide lines are those of a former outline.
bool hasGuideLines(const ZuSBEPolygonManager* outline)
{
    return !missing(outline, "pPolyManager为空") && !missing(outline->getPolygon(), "pPolygon为空") &&
           outline->getGuildLineCount() == outline->getPolygon()->CoedgeCount();
}

// offsetOf(side, formula) gives the offset of one side.
template <class OffsetOf>
void setOffsets(ZuSBEPolygonManager& outline, const OffsetOf& offsetOf)
{
    const std::vector<QString>& formulas = outline.bhcsFormula();
    std::vector<double> offsets;
    for (int side = 0; side < outline.getGuildLineCount() && side < int(formulas.size()); ++side)
        offsets.push_back(offsetOf(side, formulas[side]));
    equalizeOffsetsOfCircle(offsets, *outline.getPolygon());
    for (std::size_t side = 0; side < offsets.size(); ++side)
        outline.setOffsetForSeg(offsets[side], int(side));
}

void setOffsetsFor(const ZuSBESectionBarEO& section, const PlacedBars& bars)
{
    ZuSBEPolygonManager& outline = *section.getSBEPolygonMgr();
    const hxr::CPolygon& polygon = *outline.getPolygon();
    const std::vector<SideWithBars> sides = sidesWithBars(polygon, outline.getGuildLineObjs(), bars);
    setOffsets(outline, [&](int side, const QString& formula) {
        const auto& [edge, diameters] = sides[side];
        return usableOffset(
            coverFormulaValue(formula, section.getProtectThickness(), diameters.lineBar, diameters.pointBar),
            *edge, polygon);
    });
}

// As if the thickest bars lay along every side. From less, a hoop could stand outside the concrete, where no side
// finds it.
void setWidestOffsets(const ZuSBESectionBarEO& section, ZuSBEPolygonManager& outline)
{
    const double lineBar = section.getMaxLineBarDiameter();
    const double pointBar = section.getMaxPointBarDiameter();
    setOffsets(outline, [&](int side, const QString& formula) {
        return usableOffset(coverFormulaValue(formula, section.getProtectThickness(), lineBar, pointBar),
                            *outline.getPolyLineByIndex(side), *outline.getPolygon());
    });
}

} // namespace

void ZuSBEBHCEditRule::calcGuildLineOffsetForCustomLine(ZuSBESectionBarEO& section)
{
    if (hasGuideLines(section.getSBEPolygonMgr()))
        setOffsetsFor(section, PlacedBars(section.getPointBars(), section.getLineBars()));
}

bool ZuSBEBHCEditRule::settleGuildLineOffset(ZuSBESectionBarEO* section)
{
    if (!section || !kindOf(section->getElementType()).settlesWithGuideLines) {
        calcGuildLineOffset(section);
        return false;
    }
    ZuSBEPolygonManager* outline = section->getSBEPolygonMgr();
    if (!hasGuideLines(outline))
        return false;

    setWidestOffsets(*section, *outline);
    // Not from what they keep off now: a bar that touches one from inside would hold it there.
    for (ZuSBELineBarEO* bar : section->getLineBars())
        bar->setMaxPointBarDiameter(section->getMaxPointBarDiameter(bar->getbarArr()));
    TrialPlacing trial(*section);
    std::vector<double> placed;
    bool areLineBarsPlaced = false;
    const auto place = [&](const std::vector<double>& offsets) {
        outline->bhcs() = placed = offsets;
        trial.placeBars();
    };
    const auto measure = [&] {
        const PlacedBars bars(section->getPointBars(), section->getLineBars());
        areLineBarsPlaced = !section->noteWrappedBars(bars);
        setOffsetsFor(*section, bars);
        return outline->bhcs();
    };
    const std::vector<double> settled = settle(outline->bhcs(), place, measure);
    if (settled != placed || !areLineBarsPlaced)
        place(settled);
    outline->bhcs() = settled; // of offsets that alternate, the last measured ones can be smaller
    trial.keep();
    return true;
}

bool ZuSBEBHCEditRule::isOffsetUsable(const ZuSBESectionBarEO& section, int side, double offset)
{
    const ZuSBEPolygonManager* outline = section.getSBEPolygonMgr();
    if (!outline || !outline->getPolyLineByIndex(side) || !outline->getGuildLineByIndex(side))
        return false;
    const hxr::CPolygon& polygon = *outline->getPolygon();
    const CurvePtr edge = edgeOfSide(polygon, outline->getGuildLineObjs(), side);
    return guideCurve(*outline, side) && guideLineAt(*edge, offset, polygon) &&
           !isOutOfPlace(*edge, offset, polygon);
}

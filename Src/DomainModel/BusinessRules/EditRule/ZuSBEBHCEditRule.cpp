/*
 * Sets the guide lines of a section by one rule for each kind of member and sorts the bars of
 * columns by where they end up. Columns and RF types get one offset for all guide lines, from the
 * cover, the thickest line bar and the thickest point bar; line members are worked out side by
 * side. Once the bars of a column are recalculated, those not modified by hand are typed by the
 * number of side lines through their first point, and corner bars that share a place are then
 * thinned out.
 */
#include "DomainModel/BusinessRules/EditRule/ZuSBEBHCEditRule.h"

#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ZuSBECommon/ElementType.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "DomainModel/ZuSBECommon/Touching.h"
#include "DomainModel/ZuSBEGeoCommon/BarPlaces.h"
#include "DomainModel/ZuSBEGeoCommon/CutCorner.h"

#include <algorithm>

namespace {

// Marks a section whose cover is not set; 0 is a real cover and is kept.
constexpr double kNoCover = -1;
constexpr double kColumnCover = 20;
constexpr double kColumn2Cover = 25;
constexpr double kSamePlace = 2 * hxr::g_DistEpsilon; // of corner bars
constexpr std::size_t kPlainCorners = 4;              // up to so many corner bars are never one too many

double columnCover(const ZuSBESectionBarEO& section)
{
    // With -1 stored, an Elment_Column2 gets 25 and any other column 20. A stored 30 is used as it
    // is for both.
    const double cover = section.getProtectThickness();
    if (!isDoubleEqual(cover, kNoCover, hxr::g_DistEpsilon))
        return cover;
    return section.getElementType() == Elment_Column2 ? kColumn2Cover : kColumnCover;
}

// The middle of the thickest longitudinal bar inside the thickest hoop
double commonOffset(const ZuSBESectionBarEO& section, double cover, double newPointBarDiameter = 0)
{
    // A new bar counts only if it is thicker than those present: beside bars of 20, a new one of
    // 16 changes nothing, while one of 25 moves the guide lines inwards.
    return cover + roomFor(section.getMaxLineBarDiameter(),
                           std::max(section.getMaxPointBarDiameter(), newPointBarDiameter));
}

void setCommonOffset(ZuSBESectionBarEO& section, double cover)
{
    ZuSBEPolygonManager* outline = section.getSBEPolygonMgr();
    if (missing(outline, "pPolyManager为空"))
        return;
    const double offset = commonOffset(section, cover);
    for (int side = 0; side < outline->getGuildLineCount(); ++side)
        outline->setOffsetForSeg(offset, side);
}

bool standsOn(const ZuSBEPointBarEO& bar, const hxr::CCurve2d* curve)
{
    // A bar without points stands on no curve; the count is tested first so that this does not
    // depend on what areAllPointsOn says about no points.
    return bar.getPointCount() > 0 && areAllPointsOn(bar, curve);
}

// In the middle of a chamfer or rounding that takes no second one
bool isOnlyBarOfCutCorner(const ZuSBESectionBarEO& section, const ZuSBEPointBarEO& bar)
{
    const ZuSBEPolygonManager& outline = *section.getSBEPolygonMgr();
    for (int edge = 0; edge < outline.getGuildLineCount(); ++edge) {
        const hxr::CCurve2d* line = outline.getGuildLineByIndex(edge)->line().get();
        // Reading the first point needs no check here: the only caller comes with a bar that one
        // side line passes through, and a bar without points has none.
        if (line && line->GetPoint(line->Length() / 2).IsEqualTo(bar.getPoint(0), kSamePlace))
            return outline.getPolygon()->GetCurve(edge) && takesOneBar(*outline.getPolygon(), edge);
    }
    return false;
}

} // namespace

void ZuSBEBHCEditRule::calcGuildLineOffset(ZuSBESectionBarEO* section)
{
    if (missing(section, "pSBEEntityObj为空"))
        return;
    // Element types of none of the three kinds keep the offsets they have.
    const EnElmentType type = section->getElementType();
    if (isColumnElementType(type))
        calcGuildLineOffsetForColumn(*section);
    else if (isCustomLineElementType(type))
        calcGuildLineOffsetForCustomLine(*section);
    else if (isRFElementType(type))
        calcGuildLineOffsetForRF(*section);
}

double ZuSBEBHCEditRule::getColumnOffset(const ZuSBESectionBarEO& section, double newPointBarDiameter)
{
    return commonOffset(section, columnCover(section), newPointBarDiameter);
}

void ZuSBEBHCEditRule::calcGuildLineOffsetForColumn(ZuSBESectionBarEO& section)
{
    setCommonOffset(section, columnCover(section));
}

void ZuSBEBHCEditRule::calcGuildLineOffsetForRF(ZuSBESectionBarEO& section)
{
    // The cover is used as stored, without the defaults that columns have.
    setCommonOffset(section, section.getProtectThickness());
}

void ZuSBEBHCEditRule::recalcAllBar(ZuSBESectionBarEO* section)
{
    if (missing(section, "pSBEEntityObj为空"))
        return;
    if (isRFElementType(section->getElementType()))
        section->resetAndRecalcAllBar();
    else
        section->recalcAllBar();
    // Only after the recalculation, because the types are read from the new places.
    if (isColumnElementType(section->getElementType()))
        classificationPointBarsByActualPosition(*section);
}

std::vector<ZuSBEPointBarEO*> ZuSBEBHCEditRule::getPointBarsBySide(const ZuSBESectionBarEO* section, int side)
{
    if (missing(section, "pSBEEntityObj为空"))
        return {};
    // An index without a guide line gives null here and so an empty answer.
    const ZuGuildLine* guideLine = section->getSBEPolygonMgr()->getGuildLineObjs().value(side);
    if (!guideLine || !guideLine->line())
        return {};

    const std::list<ZuSBEPointBarEO*>& all = section->getPointBars();
    std::vector<ZuSBEPointBarEO*> bars(all.begin(), all.end());
    // Every point of a bar must lie on the line, not just the first. The filter works on a copy,
    // so the section's own list stays whole.
    if (isColumnElementType(section->getElementType()))
        std::erase_if(bars, [&](const auto* bar) { return !standsOn(*bar, guideLine->line().get()); });
    return bars;
}

std::vector<hxr::CCurve2d*> ZuSBEBHCEditRule::getRelativeSideLines(const ZuSBESectionBarEO* section,
                                                                   const ZuSBEPointBarEO* bar)
{
    if (missing(section, "pSBEEntityObj为空") || missing(bar, "pPointBar为空") || bar->getPointCount() == 0)
        return {};

    std::vector<hxr::CCurve2d*> curves;
    // Only the first point of the bar decides, even if it has more.
    appendCurvesThrough(bar->getPoint(0), section->getSBEPolygonMgr()->getSideLines(), &ZuSideLine::getLine,
                        curves);
    return curves;
}

ZuSBEColumnBarType ZuSBEBHCEditRule::getPointBarInfoType(const ZuSBESectionBarEO* section,
                                                         const ZuSBEPointBarEO* bar)
{
    if (missing(section, "pSBEEntityObj为空") || missing(bar, "pPointBar为空"))
        return ColumnCornerBar;
    // On a rectangle a bar where two side lines meet counts 2 and is a corner bar, one between
    // them counts 1 and is a side bar, and one inside counts 0. A bar without points also counts
    // 0.
    switch (getRelativeSideLines(section, bar).size()) {
    case 0:
        return ColumnOtherBar;
    case 1:
        return isOnlyBarOfCutCorner(*section, *bar) ? ColumnCornerBar : ColumnSideBar;
    default:
        const hxr::CPolygon* outline = section->getSBEPolygonMgr()->getPolygon();
        // Where two curves of a circle join, two side lines can pass through a bar although there
        // is no corner.
        const bool hasNoCorners = !missing(outline, "pPolygon为空") && outline->IsCircle();
        return hasNoCorners ? ColumnSideBar : ColumnCornerBar;
    }
}

void ZuSBEBHCEditRule::classificationPointBarsByActualPosition(ZuSBESectionBarEO& section)
{
    std::vector<ZuSBEPointBarEO*> cornerBars;
    for (ZuSBEPointBarEO* bar : section.getPointBars()) {
        // Bars modified by hand keep their type. They don't take a place in the filter below
        // either, so another bar at the same corner can still become the corner bar.
        if (bar->isManuallyModified() || bar->getPointCount() == 0)
            continue;
        bar->setPointBarBizType(getPointBarInfoType(&section, bar));
        if (bar->getPointBarBizType() == ColumnCornerBar)
            cornerBars.push_back(bar);
    }
    if (cornerBars.size() > kPlainCorners)
        filterCornerBar(cornerBars);
}

// One corner bar for each place: the first one. There are few places, however many bars stand there.
void ZuSBEBHCEditRule::filterCornerBar(const std::vector<ZuSBEPointBarEO*>& cornerBars)
{
    // Of five corner bars with two at one corner, four places are taken and the later of the two
    // becomes an other bar. The order of the section's list decides which one stays.
    std::vector<hxr::CVec2<double>> taken;
    for (ZuSBEPointBarEO* bar : cornerBars) {
        const auto isHere = [&](const auto& place) { return place.IsEqualTo(bar->getPoint(0), kSamePlace); };
        if (std::ranges::any_of(taken, isHere))
            bar->setPointBarBizType(ColumnOtherBar);
        else
            taken.push_back(bar->getPoint(0));
    }
}

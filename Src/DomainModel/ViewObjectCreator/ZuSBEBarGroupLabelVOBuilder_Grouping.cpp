// Sorts the bars of a section into the groups that each share one label. Which groups there are depends on the kind
// of member; most have none.

#include "DomainModel/ViewObjectCreator/ZuSBEBarGroupLabelVOBuilder.h"

#include "DomainModel/BusinessRules/EditRule/ZuSBEBHCEditRule.h"
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/EntityObjects/ZuSBEBarGroupEO.h"
#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"
#include "DomainModel/EntityObjects/ZuSBEPointBarEO.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ZuSBECommon/ElementType.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBELabel/BarGroupRules.h"

#include <map>

namespace {

using Bars = std::vector<ZuSBEBarEO*>;
using BarsByGroup = std::map<SBEbarGroupType, Bars>;

// What the rules ask of the section, found out once for all bars.
struct Section
{
    // Held by reference, so a Section must not outlive the root it was made from.
    const ZuSBESectionBarEO& root;
    // Null when the root has no manager. The column and custom line groupings stop in that case;
    // the one for RF goes on.
    const ZuSBEPolygonManager* manager;
    const hxr::CPolygon* outline;
    // False for a circle and also when there is no outline.
    bool hasCorners;
};

// The guide lines near the bar decide first, and only a result of GroupSideBars is checked again
// by the edit rule. Manager and outline are dereferenced here, so lacksOutline must have been
// ruled out beforehand.
SBEbarGroupType groupOfColumnBar(const Section& section, const ZuSBEPointBarEO& bar)
{
    const hxr::CVec2<double> place = bar.getPoint(0);
    std::vector<hxr::CCurve2d*> guideLines;
    section.manager->getRelativeGuildLines(place, guideLines);
    const SBEbarGroupType group = groupByGuideLines(guideLines, place, *section.outline, section.hasCorners);
    // The corner bar of a chamfer or rounding can stand in the middle of its guide line.
    return group == GroupSideBars &&
                   ZuSBEBHCEditRule::getPointBarInfoType(&section.root, &bar) == ColumnCornerBar
               ? GroupCornerBar
               : group;
}

SBEbarGroupType groupOfColumnHoop(const Section& section, const ZuSBELineBarEO& bar)
{
    // Free hoops are kept apart because they get no group of their own in groupBarsForColumn; they
    // only count when the hoops are compared.
    return bar.isFreeHoopBar(section.outline) ? GroupFreeHoop : GroupHoop;
}

SBEbarGroupType groupOfCustomLineBar(const Section& section, const ZuSBEPointBarEO& bar)
{
    // A second spacing above zero outweighs the position: such a bar is a spaced bar even if it
    // stands in a corner.
    if (bar.getSBEBarInfo()->getSpace(1) > 0)
        return GroupSpacedBar;
    // With two sides a bar is a corner bar on a polygon but a side bar on a circle, which has no
    // corners. One side makes it a side bar, none a loose bar.
    const std::size_t sides = ZuSBEBHCEditRule::getRelativeSideLines(&section.root, &bar).size();
    if (sides == 0)
        return GroupLooseBar;
    return sides >= 2 && section.hasCorners ? GroupCornerBar : GroupSideBars;
}

SBEbarGroupType groupOfAnyPointBar(const Section&, const ZuSBEPointBarEO&)
{
    return GroupSpacedBar;
}

SBEbarGroupType groupOfAnyLineBar(const Section&, const ZuSBELineBarEO&)
{
    return GroupLineBar;
}

Section sectionOf(const ZuSBESectionBarEO& root)
{
    // Each step allows for null, so a root without a manager gives a Section with a null outline
    // and no corners.
    const ZuSBEPolygonManager* manager = root.getSBEPolygonMgr();
    const hxr::CPolygon* outline = manager ? manager->getPolygon() : nullptr;
    return {root, manager, outline, outline && !outline->IsCircle()};
}

bool lacksOutline(const Section& section)
{
    // The manager is tested first, and a missing one ends the test before the outline is looked
    // at.
    return missing(section.manager, "pSBEPolygonMgr为空") || missing(section.outline, "pSectionPoly为空");
}

bool isDescribed(const ZuSBEBarEO* bar)
{
    return !missing(bar, "pBar为空") && !missing(bar->getSBEBarInfo(), "pSBEBarInfo为空");
}

// The two functions carry the rules of the member kind; the filtering is the same for all. Within
// a group the bars keep the order they have in the section.
BarsByGroup sortBars(const Section& section,
                     SBEbarGroupType (*ofPointBar)(const Section&, const ZuSBEPointBarEO&),
                     SBEbarGroupType (*ofLineBar)(const Section&, const ZuSBELineBarEO&))
{
    BarsByGroup bars;
    for (ZuSBEPointBarEO* bar : section.root.getPointBars()) {
        // A point bar without points must be left out, since the column rule reads getPoint(0).
        if (isDescribed(bar) && !bar->isDeleted() && bar->getPointCount() > 0)
            bars[ofPointBar(section, *bar)].push_back(bar);
    }
    for (ZuSBELineBarEO* bar : section.root.getLineBars()) {
        if (isDescribed(bar))
            bars[ofLineBar(section, *bar)].push_back(bar);
    }
    return bars;
}

} // namespace

void ZuSBEBarGroupLabelVOBuilder::groupBars(const ZuSBESectionBarEO& section, Groups& groups)
{
    const EnElmentType type = section.getElementType();
    // The first matching kind wins. For a type that matches none of the three, groups stays as it
    // was.
    if (isColumnElementType(type))
        groupBarsForColumn(section, groups);
    else if (isRFElementType(type))
        groupBarsForRF(section, groups);
    else if (isCustomLineElementType(type))
        groupBarsForCustomLine(section, groups);
}

void ZuSBEBarGroupLabelVOBuilder::groupBarsForColumn(const ZuSBESectionBarEO& root, Groups& groups)
{
    const Section section = sectionOf(root);
    if (lacksOutline(section))
        return;
    BarsByGroup bars = sortBars(section, groupOfColumnBar, groupOfColumnHoop);
    // Erasing is enough to suppress the labels: bars[type] in the loop below then yields a new,
    // empty list.
    if (!isNeedConerBarGroups(bars[GroupCornerBar]))
        bars.erase(GroupCornerBar);
    // Two hoops that are alike still keep their groups if a free hoop differs from them, because
    // both lists go into the comparison.
    if (!isNeedHoopBarGroups(bars[GroupFreeHoop], bars[GroupHoop]))
        bars.erase(GroupHoop);
    // This order is the order of the labels. GroupFreeHoop is left out on purpose of the list, so
    // no group is made of it.
    for (const SBEbarGroupType type : {GroupCornerBar, GroupSideBars, GroupHoop, GroupInnerBar})
        createBarGroups(bars[type], type, section.manager, groups);
}

void ZuSBEBarGroupLabelVOBuilder::groupBarsForCustomLine(const ZuSBESectionBarEO& root, Groups& groups)
{
    const Section section = sectionOf(root);
    if (lacksOutline(section))
        return;
    BarsByGroup bars = sortBars(section, groupOfCustomLineBar, groupOfAnyLineBar);
    for (const SBEbarGroupType type :
         {GroupSpacedBar, GroupCornerBar, GroupSideBars, GroupLooseBar, GroupLineBar})
        createBarGroups(bars[type], type, section.manager, groups);
}

void ZuSBEBarGroupLabelVOBuilder::groupBarsForRF(const ZuSBESectionBarEO& root, Groups& groups)
{
    // No outline is demanded here: the two rules used ignore the section, and neither of the types
    // below is GroupSideBars, the one type for which createBarGroups needs the manager.
    const Section section = sectionOf(root);
    BarsByGroup bars = sortBars(section, groupOfAnyPointBar, groupOfAnyLineBar);
    for (const SBEbarGroupType type : {GroupSpacedBar, GroupLineBar})
        createBarGroups(bars[type], type, section.manager, groups);
}

void ZuSBEBarGroupLabelVOBuilder::createBarGroups(const Bars& bars, SBEbarGroupType type,
                                                  const ZuSBEPolygonManager* manager, Groups& groups)
{
    // Three corner bars become three groups of one bar each, while side bars are gathered by the
    // side they belong to. Without a manager, side bars add nothing.
    if (type != GroupSideBars) {
        for (ZuSBEBarEO* bar : bars)
            groups.push_back(std::make_unique<ZuSBEBarGroupEO>(Bars{bar}, type));
    } else if (!missing(manager, "pSBEPolygonMgr为空")) {
        groupBySides<ZuSBEPointBarEO>(
            bars, manager->getSideLines(), [&groups](Bars barsOfSide, ZuSideLine* side) {
                // The group is handed to groups first and its side is set through back(), which is
                // the group just added.
                groups.push_back(std::make_unique<ZuSBEBarGroupEO>(std::move(barsOfSide), GroupSideBars));
                groups.back()->setRefSideLine(side);
            });
    }
}

bool ZuSBEBarGroupLabelVOBuilder::isNeedConerBarGroups(const Bars& cornerBars)
{
    // Corner groups are needed as soon as one description differs from the others, limbs aside.
    return !areAlike(descriptionsOf(cornerBars), Limbs::AreIgnored);
}

bool ZuSBEBarGroupLabelVOBuilder::isNeedHoopBarGroups(const Bars& freeHoops, const Bars& hoops)
{
    return !areAlike(descriptionsOf(hoops) + descriptionsOf(freeHoops), Limbs::AreIgnored);
}

QSet<int> ZuSBEBarGroupLabelVOBuilder::getLabelledGroupTypes(EnElmentType elementType)
{
    // These sets may name more types than a grouping makes: groupBarsForRF creates only two of the
    // five it shares with custom lines. Types outside both branches get an empty set, hence no
    // labelled groups.
    if (isColumnElementType(elementType))
        return {GroupCornerBar, GroupSideBars, GroupHoop, GroupInnerBar, GroupSpacedBar};
    if (isCustomLineElementType(elementType) || isRFElementType(elementType))
        return {GroupCornerBar, GroupSideBars, GroupSpacedBar, GroupLooseBar, GroupLineBar};
    return {};
}

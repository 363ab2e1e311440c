/*
 * Sorts the bars of a section into the groups that get labels. A rule chosen by element type says
 * which function classifies point bars and line bars, which groups are labelled and in what order.
 * The bars are first collected by group, then groups whose bars are all alike can be dropped, and
 * last the rest is turned into group objects. An element type without a rule gives no groups.
 */
#include "DomainModel/ViewObjectCreator/BarGrouping.h"

#include "DomainModel/BusinessRules/EditRule/ZuSBEBHCEditRule.h"
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"
#include "DomainModel/EntityObjects/ZuSBEPointBarEO.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ZuSBECommon/ElementType.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBELabel/BarGroupRules.h"

#include <algorithm>
#include <map>

namespace {

using Bars = std::vector<ZuSBEBarEO*>;
using BarsByGroup = std::map<SBEbarGroupType, Bars>;
using Groups = std::vector<std::unique_ptr<ZuSBEBarGroupEO>>;

// What the rules ask of the section, found out once for all bars.
struct Section
{
    const ZuSBESectionBarEO& root;
    // Null is possible for the manager and the outline, but only under a rule that does not need
    // an outline.
    const ZuSBEPolygonManager* manager;
    const hxr::CPolygon* outline;
    bool hasCorners;
};

SBEbarGroupType groupOfColumnBar(const Section& section, const ZuSBEPointBarEO& bar)
{
    const hxr::CVec2<double> place = bar.getPoint(0);
    std::vector<hxr::CCurve2d*> guideLines;
    section.manager->getRelativeGuildLines(place, guideLines);
    return groupByGuideLines(guideLines.size(), place, *section.outline, section.hasCorners);
}

SBEbarGroupType groupOfColumnHoop(const Section& section, const ZuSBELineBarEO& bar)
{
    return bar.isFreeHoopBar(section.outline) ? GroupFreeHoop : GroupHoop;
}

SBEbarGroupType groupOfCustomLineBar(const Section& section, const ZuSBEPointBarEO& bar)
{
    // The spacing decides before the position: a bar with a spacing is a spaced bar even at a
    // corner.
    if (bar.getSBEBarInfo()->getSpace(1) > 0)
        return GroupSpacedBar;
    const std::size_t sides = ZuSBEBHCEditRule::getRelativeSideLines(&section.root, &bar).size();
    if (sides == 0)
        return GroupLooseBar;
    // Two side lines or more mean a corner, one means a side. On a circle there are no corners, so
    // such a bar stays with the sides.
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

struct GroupingRule
{
    bool (*isFor)(EnElmentType elementType);
    SBEbarGroupType (*ofPointBar)(const Section& section, const ZuSBEPointBarEO& bar);
    SBEbarGroupType (*ofLineBar)(const Section& section, const ZuSBELineBarEO& bar);
    std::vector<SBEbarGroupType> labelled; // in the order of the labels
    // Must be true if a function of the rule uses manager or outline, or if GroupSideBars is
    // labelled.
    bool needsOutline;
    bool leavesOutEqualBars; // corner bars and hoops that are all described alike: the edit labels name them
};

const std::vector<GroupingRule>& groupingRules()
{
    // GroupFreeHoop is in none of the lists, so free hoops are sorted but get no group of their
    // own.
    static const std::vector<GroupingRule> rules = {
        {isColumnElementType,
         groupOfColumnBar,
         groupOfColumnHoop,
         {GroupCornerBar, GroupSideBars, GroupHoop, GroupInnerBar},
         true,
         true},
        {isCustomLineElementType,
         groupOfCustomLineBar,
         groupOfAnyLineBar,
         {GroupSpacedBar, GroupCornerBar, GroupSideBars, GroupLooseBar, GroupLineBar},
         true,
         false},
        {isRFElementType,
         groupOfAnyPointBar,
         groupOfAnyLineBar,
         {GroupSpacedBar, GroupLineBar},
         false,
         false},
    };
    return rules;
}

const GroupingRule* ruleFor(EnElmentType elementType)
{
    const auto rule = std::ranges::find_if(groupingRules(), [elementType](const GroupingRule& candidate) {
        return candidate.isFor(elementType);
    });
    // The pointer stays valid because the rules are static.
    return rule == groupingRules().end() ? nullptr : &*rule;
}

bool isDescribed(const ZuSBEBarEO* bar)
{
    return !missing(bar, "pBar为空") && !missing(bar->getSBEBarInfo(), "pSBEBarInfo为空");
}

BarsByGroup sortBars(const Section& section, const GroupingRule& rule)
{
    BarsByGroup bars;
    for (ZuSBEPointBarEO* bar : section.root.getPointBars()) {
        // The classifying functions read the first point, so a bar without points must not reach
        // them.
        if (isDescribed(bar) && !bar->isDeleted() && bar->getPointCount() > 0)
            bars[rule.ofPointBar(section, *bar)].push_back(bar);
    }
    for (ZuSBELineBarEO* bar : section.root.getLineBars()) {
        if (isDescribed(bar))
            bars[rule.ofLineBar(section, *bar)].push_back(bar);
    }
    return bars;
}

void leaveOutEqualBars(BarsByGroup& bars)
{
    if (areAlike(descriptionsOf(bars[GroupCornerBar]), Limbs::AreIgnored))
        bars.erase(GroupCornerBar);
    // Free hoops count in the comparison although only GroupHoop is dropped. If all hoops are C8
    // and a free hoop is C10, the hoops keep their groups.
    if (areAlike(descriptionsOf(bars[GroupHoop]) + descriptionsOf(bars[GroupFreeHoop]), Limbs::AreIgnored))
        bars.erase(GroupHoop);
}

// Makes one group for each set of bars that groupBySides hands over, and notes the side line it
// belongs to.
void addSideGroups(const Bars& bars, const ZuSBEPolygonManager& manager, Groups& groups)
{
    groupBySides<ZuSBEPointBarEO>(bars, manager.getSideLines(), [&groups](Bars barsOfSide, ZuSideLine* side) {
        groups.push_back(std::make_unique<ZuSBEBarGroupEO>(std::move(barsOfSide), GroupSideBars));
        groups.back()->setRefSideLine(side);
    });
}

} // namespace

Groups groupBars(const ZuSBESectionBarEO& root)
{
    const GroupingRule* rule = ruleFor(root.getElementType());
    if (!rule)
        return {};
    const ZuSBEPolygonManager* manager = root.getSBEPolygonMgr();
    const hxr::CPolygon* outline = manager ? manager->getPolygon() : nullptr;
    if (rule->needsOutline &&
        (missing(manager, "pSBEPolygonMgr为空") || missing(outline, "pSectionPoly为空")))
        return {};

    // hasCorners is false for a circle and also when there is no outline.
    BarsByGroup bars = sortBars({root, manager, outline, outline && !outline->IsCircle()}, *rule);
    if (rule->leavesOutEqualBars)
        leaveOutEqualBars(bars);

    Groups groups;
    // The order of the list becomes the order of the result, and a group type not listed is left
    // out.
    for (const SBEbarGroupType type : rule->labelled) {
        if (type == GroupSideBars) {
            // The manager is not null here, as the rules that label side bars also need an
            // outline.
            addSideGroups(bars[type], *manager, groups);
            continue;
        }
        // Outside the sides each bar gets a group of its own: four corner bars give four groups.
        for (ZuSBEBarEO* bar : bars[type])
            groups.push_back(std::make_unique<ZuSBEBarGroupEO>(Bars{bar}, type));
    }
    return groups;
}

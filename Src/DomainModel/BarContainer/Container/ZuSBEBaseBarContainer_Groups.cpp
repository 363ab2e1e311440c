/*
 * Sorts the bars of a container into typed groups and rebuilds its list of groups. groupBars sorts
 * point bars by the guide lines through them and line bars by whether they are free hoops, then
 * drops the corner or hoop groups if their descriptions are alike. After that it deletes the old
 * groups and has createBarGroups append new ones, type by type in a fixed order. The container
 * owns the groups, so pointers to them do not outlive the next run.
 */
#include "DomainModel/BarContainer/Container/ZuSBEBaseBarContainer.h"

#include "DomainModel/BarContainer/Bars/ZuSBEBarGroup.h"
#include "DomainModel/BarContainer/Bars/ZuSBELineBar.h"
#include "DomainModel/BarContainer/Bars/ZuSBEPointBar.h"
#include "DomainModel/BarContainer/Outline/ZuSBEPolyManager.h"
#include "DomainModel/ZuSBELabel/BarGroupRules.h"

#include <map>
#include <utility>

namespace {

using Bars = std::vector<ZuSBEBar*>;

constexpr SBEbarGroupType kOrderOfGroups[] = {GroupCornerBar, GroupSideBars, GroupFreeHoop,
                                              GroupHoop,      GroupOtherBar, GroupInnerBar};

QStringList textsToCompare(const Bars& bars)
{
    return descriptionsOf(bars, "vecAllHoopBars[i]为空", "pSBEBarInfoI为空");
}

} // namespace

void ZuSBEBaseBarContainer::groupBars()
{
    if (missing(m_pPolyManager, "m_pPolyManager为空"))
        return;

    const hxr::CPolygon* outline = m_pPolyManager->getSectionPoly();
    const bool hasCorners = outline && !outline->IsCircle();
    std::map<SBEbarGroupType, Bars> bars;
    for (ZuSBEPointBar* bar : pointBars()) {
        if (bar->isDeleted() || missing(outline, "pSectionPoly为空"))
            continue;
        // The first point decides for the whole bar, even if it has several.
        const SBEbarGroupType type =
            groupByGuideLines(getRelativeGuildLines(bar), bar->getPoint(0), *outline, hasCorners);
        bars[type].push_back(bar);
    }
    for (ZuSBELineBar* bar : lineBars())
        bars[bar->isFreeHoopBar(outline) ? GroupFreeHoop : GroupHoop].push_back(bar);

    if (!isNeedConerBarGroups(bars[GroupCornerBar]))
        bars.erase(GroupCornerBar);
    // Both kinds of hoops are judged together, so they keep their groups or lose them together.
    // The erased types come back as empty lists in the loop below and make no groups.
    if (!isNeedHoopBarGroups(bars[GroupFreeHoop], bars[GroupHoop])) {
        bars.erase(GroupFreeHoop);
        bars.erase(GroupHoop);
    }

    // The member is emptied before the old groups are deleted, so it never holds dangling
    // pointers.
    qDeleteAll(std::exchange(m_vecBarGroups, {}));
    for (const SBEbarGroupType type : kOrderOfGroups)
        createBarGroups(bars[type], type);
}

void ZuSBEBaseBarContainer::createBarGroups(Bars bars, SBEbarGroupType type)
{
    if (missing(m_pPolyManager, "m_pPolyManager为空"))
        return;
    // Side bars come here with the side they lie along; all others form a group of one without a
    // side.
    const auto addGroup = [&](const Bars& members, ZuSideLine* side) {
        m_vecBarGroups.push_back(new ZuSBEBarGroup(members, type));
        m_vecBarGroups.back()->setRefSideLine(side);
    };
    if (type == GroupSideBars)
        return groupBySides<ZuSBEPointBar>(bars, m_pPolyManager->getSideLines(), addGroup);
    for (ZuSBEBar* bar : bars)
        addGroup({bar}, nullptr);
}

bool ZuSBEBaseBarContainer::isNeedConerBarGroups(const Bars& bars) const
{
    return !areAlike(textsToCompare(bars), Limbs::Count);
}

bool ZuSBEBaseBarContainer::isNeedHoopBarGroups(const Bars& bars, const Bars& others) const
{
    return !areAlike(textsToCompare(bars) + textsToCompare(others), Limbs::AreIgnored);
}

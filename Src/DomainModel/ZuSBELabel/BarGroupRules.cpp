/*
 * Sorts a point bar into a group by its guide lines and its place, and tells whether descriptions
 * agree.
 */
#include "DomainModel/ZuSBELabel/BarGroupRules.h"

#include "DomainModel/ZuSBECommon/BarText.h"
#include "PlaneAlgorithms/CurveRelation.h"

#include <ranges>

SBEbarGroupType groupByGuideLines(const std::vector<hxr::CCurve2d*>& guideLines,
                                  const hxr::CVec2<double>& place, const hxr::CPolygon& outline,
                                  bool hasCorners)
{
    // Both shoulders of a T have the same guide line.
    const bool isAtCrossing =
        std::ranges::any_of(guideLines | std::views::drop(1), [&](const hxr::CCurve2d* line) {
            // Comparing with the first line is enough to find a second, different one. An empty
            // list has nothing left after the drop, so front() is not reached.
            return !tqv::isEqualCurve(line, guideLines.front(), true, hxr::g_DistEpsilon);
        });
    if (isAtCrossing)
        return hasCorners ? GroupCornerBar : GroupSideBars;
    // Tested after the crossing, so a bar where guide lines meet keeps its group wherever it
    // stands.
    if (tqv::pointPolyPosition(place, &outline) != hxr::ValueInside)
        return GroupOtherBar;
    return guideLines.empty() ? GroupInnerBar : GroupSideBars;
}

bool areAlike(QStringList descriptions, Limbs limbs)
{
    if (limbs == Limbs::AreIgnored)
        std::ranges::transform(descriptions, descriptions.begin(), ZuSBECommon::deleteLimb);
    // Looks for two neighbours that differ; no such pair means that all are equal. Empty and
    // single lists count as alike.
    return std::ranges::adjacent_find(descriptions, std::not_equal_to()) == descriptions.end();
}

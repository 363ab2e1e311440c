#include "DomainModel/ZuSBELabel/BarGroupRules.h"

#include "DomainModel/ZuSBECommon/BarText.h"

SBEbarGroupType groupByGuideLines(std::size_t guideLines, const hxr::CVec2<double>& place,
                                  const hxr::CPolygon& outline, bool hasCorners)
{
    if (guideLines >= 2)
        return hasCorners ? GroupCornerBar : GroupSideBars;
    if (tqv::pointPolyPosition(place, &outline) != hxr::ValueInside)
        return GroupOtherBar;
    return guideLines == 0 ? GroupInnerBar : GroupSideBars;
}

bool areAlike(QStringList descriptions, Limbs limbs)
{
    if (limbs == Limbs::AreIgnored)
        std::ranges::transform(descriptions, descriptions.begin(), ZuSBECommon::deleteLimb);
    return std::ranges::adjacent_find(descriptions, std::not_equal_to()) == descriptions.end();
}

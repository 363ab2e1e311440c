/*
 * Writes cover formulas and the distances read from them to the guide lines of a section.
 * Everything is matched by side number: the formulas, the guide lines and the distances of
 * getManualOffsetDistances. The automatic edit writes the formula first and afterwards sets the
 * distances of the sides for which it is new, while the manual one tests the sides concerned
 * before it writes to them.
 */
#include "DomainModel/BusinessRules/EditRule/ZuSBEGuideLineEditRule.h"

#include "Common/VSRNumber.h"
#include "DomainModel/BusinessRules/EditRule/ZuSBEBHCEditRule.h"
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "StaticTexts/Messages.h"

bool ZuSBEGuideLineEditRule::autoOffsetGuidLine(const QString& formula, ZuSBESectionBarEO* section)
{
    if (missing(section, "pSectionBarEO为空"))
        return false;
    ZuSBEPolygonManager& outline = *section->getSBEPolygonMgr();
    // Taken before the loop overwrites the formulas, otherwise none would look new below.
    const std::vector<QString> formerFormulas = outline.getAllBHCFormular();
    for (int side = 0; side < outline.getGuildLineCount(); ++side)
        outline.setOffsetForSeg(formula, side);

    const auto offsets = ZuSBEBHCEditRule::getManualOffsetDistances(*section, formula);
    bool hasChanged = false;
    for (int side = 0; side < std::ssize(formerFormulas); ++side) {
        // Case is ignored, so a formula that differs only in case is no change and sets no
        // distance.
        if (formula.compare(formerFormulas[side], Qt::CaseInsensitive) == 0)
            continue;
        hasChanged = true;
        if (!missing(outline.getGuildLineByIndex(side), "pGuildLineByIndex为空"))
            outline.setOffsetForSeg(offsets[side].value_or(0), side);
    }
    return hasChanged;
}

bool ZuSBEGuideLineEditRule::manualOffsetGuidLine(const QString& formula, ZuSBESectionBarEO* section,
                                                  QString& message)
{
    if (missing(section, "pSectionBarEO为空") ||
        missing(section->getSBEPolygonMgr()->getPolygon(), "pSectionPolyon为空"))
        return false;
    ZuSBEPolygonManager& outline = *section->getSBEPolygonMgr();
    const bool isCircle = outline.getPolygon()->IsCircle();

    const auto asked = ZuSBEBHCEditRule::getManualOffsetDistances(*section, formula);
    // The distances are only collected at first, so a refusal at the last side leaves the earlier
    // ones untouched.
    std::vector<std::pair<int, double>> offsets; // by side
    for (int side = 0; side < outline.getGuildLineCount(); ++side) {
        const ZuGuildLine* guideLine = outline.getGuildLineByIndex(side);
        if (!guideLine->line() || !(isCircle || guideLine->selected()))
            continue;
        if (!asked[side] || !ZuSBEBHCEditRule::isOffsetUsable(*section, side, *asked[side])) {
            message = kWrongGuideLineOffset;
            return false;
        }
        offsets.emplace_back(side, *asked[side]);
    }

    for (const auto& [side, offset] : offsets)
        outline.setOffsetForSeg(offset, formula, side);
    return true;
}

void ZuSBEGuideLineEditRule::fixedOffsetGuidLine(double offset, ZuSBESectionBarEO* section)
{
    if (missing(section, "pSectionBarEO为空"))
        return;
    ZuSBEPolygonManager& outline = *section->getSBEPolygonMgr();
    // Distances and formulas belong together by index; when their numbers differ, no side is
    // changed.
    if (outline.bhcs().size() != outline.bhcsFormula().size())
        return;
    // The number is also passed as the formula's text, so that both say the same.
    for (int side = 0; side < std::ssize(outline.bhcs()); ++side)
        outline.setOffsetForSeg(offset, floatToStr(offset), side);
}

double ZuSBEGuideLineEditRule::calcOffsetDistance(ZuSBESectionBarEO* section, const QString& formula,
                                                  const hxr::CCurve2d* guide, int side)
{
    if (missing(section, "pSectionBarEO为空") || missing(guide, "pGuildLine2d为空"))
        return 0;
    const auto offsets = ZuSBEBHCEditRule::getManualOffsetDistances(*section, formula);
    // A side out of range gives 0, just like a formula without a distance for it.
    return side >= 0 && side < std::ssize(offsets) ? offsets[side].value_or(0) : 0;
}

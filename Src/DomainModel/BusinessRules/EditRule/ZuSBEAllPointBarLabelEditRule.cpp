/*
 * Lays the longitudinal bars that a text asks for, by one of two routes. For columns the text is
 * split into texts for single bars, these get places in a plan, and the plan is laid in exchange
 * for the bars it replaces. Line members go by the shape of their section to the creators of
 * ZuSBEPointBarEditRule. An edit on a column first tries to change the present bars where they
 * stand and lays new ones only when that does not apply. A plan is complete before it is laid, so
 * a text refused during planning changes nothing.
 */
#include "DomainModel/BusinessRules/EditRule/ZuSBEAllPointBarLabelEditRule.h"

#include "DomainModel/BusinessRules/EditRule/PointBarPlans.h"
#include "DomainModel/BusinessRules/EditRule/RoomForBars.h"
#include "DomainModel/BusinessRules/EditRule/ZuSBEBarInfoValidatorRule.h"
#include "DomainModel/BusinessRules/EditRule/ZuSBEPointBarEditRule.h"
#include "DomainModel/BusinessRules/EditRule/ZuSBESelectedBarEditRule.h"
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ZuSBECommon/ElementType.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBEGeoCommon/CutCorner.h"

namespace {

using Bars = std::vector<ZuSBEBarEO*>;

bool isPointBarLabel(ZuSBEEditLabelType label)
{
    // The range test relies on the enumerators from EditLabelCornerBars to EditLabelOtherPointBars
    // standing together: a label inserted between them would count as one of point bars, too.
    return label == EditLabelAllVertBars ||
           (label >= EditLabelCornerBars && label <= EditLabelOtherPointBars);
}

// Members that are no columns.
bool layBarsByShape(ZuSBESectionBarEO& section, TQVSectionType shape, const QString& text,
                    const ZuSBECreateBarState& state)
{
    switch (shape) {
    case SectionRectangle:
        return ZuSBEPointBarEditRule::createRectangleBars(&section, text, state);
    case SectionCircle:
        return ZuSBEPointBarEditRule::createCircleBars(&section, text, state);
    case SectionIrregular:
        return ZuSBEPointBarEditRule::createAbnormityBars(&section, text, state);
    default:
        return false;
    }
}

// A text that can't be described is for the layout to refuse.
template <class Lay>
bool layOnColumn(ZuSBESectionBarEO& section, const QString& text, const Lay& lay)
{
    // Only an outline with cut corners takes the way through layWithRoom, which needs the
    // described bar. In the other cases lay is called directly, also when the section can't take
    // bars, so lay has to make its own checks.
    const hxr::CPolygon* outline = canLayBars(&section) ? section.getSBEPolygonMgr()->getPolygon() : nullptr;
    const auto info = outline && hasCutCorners(*outline) ? describeBar(section, text, PointBar) : nullptr;
    return info ? layWithRoom(section, *info, lay) : lay();
}

bool buildDefaultBars(ZuSBESectionBarEO* section, TQVSectionType shape, const QString& text,
                      const ZuSBECreateBarState& state)
{
    if (missing(section, "pSBEEntityObj为空"))
        return false;
    // The shape matters for line members only. A column is laid by its actual outline, whichever
    // of the public builders was called.
    if (isColumnElementType(section->getElementType()))
        layOnColumn(*section, text,
                    [&] { return ZuSBEAllPointBarLabelEditRule::buildAllVertBars(text, section, state); });
    else if (isCustomLineElementType(section->getElementType()))
        layBarsByShape(*section, shape, text, state);
    // True also when the layout refused the text or the element type is of neither kind, so it
    // does not tell whether bars are there now.
    return true;
}

PointBarPlan planColumnBars(const ZuSBESectionBarEO& section, const QStringList& oneBarTexts)
{
    ZuSBEPolygonManager& outline = *section.getSBEPolygonMgr();
    // A circle has no corners to fill first, so its bars are all planned as side bars.
    return outline.getPolygon()->IsCircle() ? planCircleBars(section, oneBarTexts, ColumnSideBar)
                                            : planCornersAndSides(outline, oneBarTexts);
}

bool replaceCornerBars(ZuSBESectionBarEO& section, const QString& text)
{
    const auto texts = oneBarTextsOf(text);
    return texts && layPointBars(section, planCornerBars(*section.getSBEPolygonMgr(), *texts),
                                 section.getBarsByLabelType(EditLabelCornerBars));
}

// The label, and that of the opposite side if this follows it.
std::vector<ZuSBEEditLabelType> sidesChangedBy(const ZuSBESectionBarEO& section, ZuSBEEditLabelType label)
{
    // Sides 3 and 2 lead their opposites 1 and 0, not the other way round. If sides 3 and 1 read
    // the same, an edit of 3 changes both; an edit of 1 changes only 1. The texts must be compared
    // before anything is laid, as they come from the present bars.
    if (label == EditLabelSide3 || label == EditLabelSide2) {
        const ZuSBEEditLabelType opposite = label == EditLabelSide3 ? EditLabelSide1 : EditLabelSide0;
        if (section.mergeInputPointBars(label) == section.mergeInputPointBars(opposite))
            return {label, opposite};
    }
    return {label};
}

bool replaceSideBars(ZuSBESectionBarEO& section, const QString& text, ZuSBEEditLabelType label)
{
    PointBarPlan plan;
    Bars replaced;
    // Both sides are planned before the one call that lays them. If the second can't be planned,
    // the first is still untouched.
    for (const ZuSBEEditLabelType side : sidesChangedBy(section, label)) {
        const auto barsOfSide = planBarsOfOneSide(*section.getSBEPolygonMgr(), text, sideOfLabel(side));
        if (!barsOfSide)
            return false;
        append(plan, *barsOfSide);
        std::ranges::copy(section.getBarsByLabelType(side), std::back_inserter(replaced));
    }
    return bool(layPointBars(section, plan, replaced));
}

} // namespace

bool ZuSBEAllPointBarLabelEditRule::editAllPointBarsByLabel(ZuSBESectionBarEO* section, Bars& bars,
                                                            const QString& text, ZuSBEEditLabelType label,
                                                            const ZuSBECreateBarState& state)
{
    if (missing(section, "pSBEEntityObj为空"))
        return false;
    if (!isColumnElementType(section->getElementType())) {
        if (!layBarsByShape(*section, section->getSectionType(), text, state))
            return false;
        // The section's text follows only after success, so that it keeps matching the bars when
        // the layout refuses.
        section->setVertBar(text);
        return true;
    }

    // A label without bars and a text by spacing both count 0: there the bars are still to be made.
    const QString oldText = section->mergeInputPointBars(label);
    if (isPointBarLabel(label) && !oldText.isEmpty() &&
        ZuSBEBarInfoValidatorRule::keepsColumnBarCounts(oldText, text))
        return ZuSBESelectedBarEditRule::changeSelectBarInfo(section, bars, oldText, text);

    // The label counts only on rectangles. Any other column is laid anew as a whole, even if the
    // text was typed into the label of a part.
    const bool isLaid = layOnColumn(*section, text, [&] {
        return section->getSectionType() == SectionRectangle
                   ? createRectangleBars(section, text, label, state)
                   : buildAllVertBars(text, section, state);
    });
    // An empty text can have deleted the bars although the answer is false, so the rest of the
    // section has to be recalculated then as well.
    if (isLaid || text.trimmed().isEmpty()) {
        section->recalcAllBar();
        section->initVertBarPileState();
    }
    return isLaid;
}

bool ZuSBEAllPointBarLabelEditRule::buildAllVertBars(const QString& text, ZuSBESectionBarEO* section,
                                                     const ZuSBECreateBarState&)
{
    const auto texts = oneBarTextsOf(text);
    if (missing(section, "pSBEEntityObj为空") || !texts)
        return false;
    // An empty list is not a failure to read the text, which gave no list at all above. It comes
    // before the outline is checked, so bars can be deleted without one.
    if (texts->isEmpty()) {
        section->clearPointBars();
        return false;
    }
    if (missing(section->getSBEPolygonMgr()->getPolygon(), "pPolygon为空"))
        return false;

    const PointBarPlan plan = planColumnBars(*section, *texts);
    // Each text needs its own place. If 8 texts find only 6 places, the plan is refused here,
    // before layPointBars could exchange any bar.
    if (int(plan.size()) != texts->size() ||
        !layPointBars(*section, plan, section->getBarsByLabelType(EditLabelAllVertBars)))
        return false;
    section->setVertBar(text);
    return true;
}

bool ZuSBEAllPointBarLabelEditRule::createRectangleBars(ZuSBESectionBarEO* section, const QString& text,
                                                        ZuSBEEditLabelType label,
                                                        const ZuSBECreateBarState& state)
{
    // The helpers for corners and sides use the outline manager without a check of their own.
    if (!canLayBars(section))
        return false;
    if (label == EditLabelAllVertBars)
        return buildAllVertBars(text, section, state);
    if (label == EditLabelCornerBars)
        return replaceCornerBars(*section, text);
    // A label that is neither for all bars, nor for corners, nor for a side lays nothing and
    // answers false.
    return isSideLabel(label) && replaceSideBars(*section, text, label);
}

bool ZuSBEAllPointBarLabelEditRule::buildRectangleSectionAllVertBars(const QString& text,
                                                                     ZuSBESectionBarEO* section,
                                                                     const ZuSBECreateBarState& state)
{
    return buildDefaultBars(section, SectionRectangle, text, state);
}

bool ZuSBEAllPointBarLabelEditRule::buildCircleSectionAllVertBars(const QString& text,
                                                                  ZuSBESectionBarEO* section,
                                                                  const ZuSBECreateBarState& state)
{
    return buildDefaultBars(section, SectionCircle, text, state);
}

bool ZuSBEAllPointBarLabelEditRule::buildAbnormitySectionAllVertBars(const QString& text,
                                                                     ZuSBESectionBarEO* section,
                                                                     const ZuSBECreateBarState& state)
{
    return buildDefaultBars(section, SectionIrregular, text, state);
}

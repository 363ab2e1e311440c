/*
 * Fills a section of free outline from the input model: longitudinal bars from its text, then the
 * default hoop step, then two state updates. The updates come last, so they see whatever bars the
 * steps before have added. A custom line member returns at once, untouched.
 */
#include "DomainModel/BusinessRules/SectionBuilder/ZuSBEAbnormitySectionBuilder.h"

#include "DomainModel/BusinessRules/EditRule/ZuSBEAllPointBarLabelEditRule.h"
#include "DomainModel/EntityObjects/ZuSBEPointBarEO.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/InputObject/ZuSBEAllPointBarInputModel.h"
#include "DomainModel/InputObject/ZuSBECreateBarState.h"
#include "DomainModel/ZuSBECommon/ElementType.h"

void ZuSBEAbnormitySectionBuilder::buildBars(const ZuSBEAllPointBarInputModel& model,
                                             ZuSBESectionBarEO& section)
{
    if (isCustomLineElementType(section.getElementType()))
        return;
    ZuSBEAllPointBarLabelEditRule::buildAbnormitySectionAllVertBars(model.m_strAllVertBarInfo, &section,
                                                                    {PointBar, ColumnCornerBar});
    buildDefaultHoopBars(model, section);
    section.recalcInnerOuterHoopBarState();
    section.initVertBarPileState();
}

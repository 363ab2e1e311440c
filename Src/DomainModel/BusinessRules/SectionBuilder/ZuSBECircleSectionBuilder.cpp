/*
 * Fills a circular section from the input model and turns hoop text into a round hoop.
 * Longitudinal bars go in first, the default hoop step follows, and the state updates come last,
 * so they see what the earlier steps have added.
 */
#include "DomainModel/BusinessRules/SectionBuilder/ZuSBECircleSectionBuilder.h"

#include "DomainModel/BusinessRules/EditRule/ZuSBEAllPointBarLabelEditRule.h"
#include "DomainModel/BusinessRules/EditRule/ZuSBEHoopBarLabelEditRule.h"
#include "DomainModel/EntityObjects/ZuSBEPointBarEO.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/InputObject/ZuSBEAllPointBarInputModel.h"
#include "DomainModel/InputObject/ZuSBECreateBarState.h"

bool ZuSBECircleSectionBuilder::buildHoopBars(const QString& text, ZuSBESectionBarEO* section)
{
    // A null section is refused like empty text: false, with nothing built.
    if (text.isEmpty() || !section)
        return false;
    ZuSBEHoopBarLabelEditRule::buildCircleHoopBar(text, section);
    return true;
}

void ZuSBECircleSectionBuilder::buildBars(const ZuSBEAllPointBarInputModel& model, ZuSBESectionBarEO& section)
{
    ZuSBEAllPointBarLabelEditRule::buildCircleSectionAllVertBars(model.m_strAllVertBarInfo, &section,
                                                                 {PointBar, ColumnCornerBar});
    buildDefaultHoopBars(model, section);
    section.recalcInnerOuterHoopBarState();
    section.initVertBarPileState();
}

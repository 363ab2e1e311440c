/*
 * Fills the label for all longitudinal bars whatever the section type is, and leaves the others
 * hidden, the one for hoops included. With one label at the anchor no stacking is needed.
 */
#include "DomainModel/ViewObjectCreator/ZuSBEBarEditLabelVOBuilderForRF.h"

#include "DomainModel/ViewObjectCreator/ZuSBEViewObjCreatorRegistry.h"
#include "DomainModel/ViewObjects/ZuSBEBarEditLabelVO.h"

namespace {

const bool kIsRegistered =
    registeViewObjCreator(Elment_RF, VOBarEditLabel, std::make_unique<ZuSBEBarEditLabelVOBuilderForRF>());

} // namespace

void ZuSBEBarEditLabelVOBuilderForRF::updateEditLabelsForRF(const ZuSBESectionBarEO& section,
                                                            const Point& anchor, const EditLabels& labels)
{
    updateAllVertBarEditLabel(section, anchor, labels);
    // The inherited method has just made the label editable, so this must come after it.
    for (ZuSBEBarEditLabelVO* label : orderEditLabels(labels, {EditLabelAllVertBars}))
        label->setEditable(false);
}

#include "DomainModel/ViewObjectCreator/ZuSBEBarEditLabelVOBuilderForRF.h"

#include "DomainModel/ViewObjectCreator/ZuSBEViewObjCreatorRegistry.h"
#include "DomainModel/ViewObjects/ZuSBEBarEditLabelVO.h"

namespace {

const bool kIsRegistered =
    registeViewObjCreator(Elment_RF, VOBarEditLabel, std::make_unique<ZuSBEBarEditLabelVOBuilderForRF>());

} // namespace

void ZuSBEBarEditLabelVOBuilderForRF::updateEditLabels(const ZuSBESectionBarEO& section,
                                                       const EditLabels& labels) const
{
    updateAllVertBarEditLabel(section, labels);
    labels.at(EditLabelAllVertBars)->setEditable(false);
}

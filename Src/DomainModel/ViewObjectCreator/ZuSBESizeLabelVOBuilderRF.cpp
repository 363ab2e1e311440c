/*
 * Answers the labelling step with an empty list for Elment_RF, so the inherited createViewObject
 * still makes its checks but adds no labels.
 */
#include "DomainModel/ViewObjectCreator/ZuSBESizeLabelVOBuilderRF.h"

#include "DomainModel/ViewObjectCreator/ZuSBEViewObjCreatorRegistry.h"
#include "DomainModel/ViewObjects/ZuSBEBaseVO.h"

namespace {

const bool kIsRegistered =
    registeViewObjCreator(Elment_RF, VOSizeLabel, std::make_unique<ZuSBESizeLabelVOBuilderRF>());

} // namespace

ZuSBESizeLabelVOBuilder::SizeLabels
ZuSBESizeLabelVOBuilderRF::createSectionSizeLabels(const hxr::CPolygon*, const ZuSBESectionInfo&) const
{
    return {};
}

#include "DomainModel/ViewObjectCreator/ZuSBESizeLabelVOBuilderCustomLine.h"

#include "DomainModel/ViewObjectCreator/ZuSBEViewObjCreatorRegistry.h"
#include "DomainModel/ViewObjects/ZuSBEBaseVO.h"

namespace {

const bool kIsRegistered = registeViewObjCreators<ZuSBESizeLabelVOBuilderCustomLine>(
    {Elment_Coping, Elment_CustomLine, Elment_Eave, Elment_Parapet}, VOSizeLabel);

constexpr int kSidesLeftOut = 2;

} // namespace

ZuSBESizeLabelVOBuilder::SizeLabels
ZuSBESizeLabelVOBuilderCustomLine::createParamSectionSizeLabels(const ZuSBESectionInfo& info) const
{
    return createAbnormitySectionSizeLabels(info.polygon.get(), kSidesLeftOut);
}

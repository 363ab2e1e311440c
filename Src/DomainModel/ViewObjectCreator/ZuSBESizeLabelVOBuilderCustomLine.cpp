/*
 * Overrides the rectangle step of the size label builder for the custom line element types, while
 * circles and irregular outlines keep the inherited labels.
 */
#include "DomainModel/ViewObjectCreator/ZuSBESizeLabelVOBuilderCustomLine.h"

#include "DomainModel/ViewObjectCreator/ZuSBEViewObjCreatorRegistry.h"
#include "DomainModel/ViewObjects/ZuSBEBaseVO.h"
#include "DomainModel/ZuSBECommon/ElementType.h"

namespace {

const bool kIsRegistered =
    registeViewObjCreators<ZuSBESizeLabelVOBuilderCustomLine>(kCustomLineElementTypes, VOSizeLabel);

constexpr int kSidesLeftOut = 2;

} // namespace

ZuSBESizeLabelVOBuilder::SizeLabels
ZuSBESizeLabelVOBuilderCustomLine::createParamSectionSizeLabels(const ZuSBESectionInfo& info) const
{
    SizeLabels labels;
    // Measures the polygon of the section info, not the polygon manager's outline that
    // createSectionSizeLabels was given.
    dealWithParamLabel(info.polygon.get(), labels);
    return labels;
}

void ZuSBESizeLabelVOBuilderCustomLine::dealWithParamLabel(const hxr::CPolygon* outline, SizeLabels& labels)
{
    // The labels are owned by unique pointers, so they must be moved into the caller's list.
    for (auto& label : createAbnormitySectionSizeLabels(outline, kSidesLeftOut))
        labels.push_back(std::move(label));
}

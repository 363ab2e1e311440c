/*
 * Stores one builder under VOPolyLine for all element types, though of the build orders set in the
 * registry only that of Elment_RF names this kind.
 */
#include "DomainModel/ViewObjectCreator/ZuSBEPolyLineVOBuilder.h"

#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ViewObjectCreator/ZuSBEViewObjCreatorRegistry.h"
#include "DomainModel/ViewObjects/ZuSBEPolyLineVO.h"
#include "DomainModel/ViewObjects/ZuSBEViewModel.h"
#include "DomainModel/ZuSBECommon/Missing.h"

namespace {

const bool kIsRegistered = registeViewObjCreator(VOPolyLine, std::make_unique<ZuSBEPolyLineVOBuilder>());

} // namespace

bool ZuSBEPolyLineVOBuilder::createViewObject(ZuSBESectionBarEO* section, ZuSBEViewModel* viewModel)
{
    if (missing(section, "pSBEEntityObj为空") || missing(viewModel, "pViewModel为空"))
        return false;
    // One view object gets the section's whole polygon manager, so the number of poly lines does
    // not matter here.
    viewModel->addViewObject(std::make_unique<ZuSBEPolyLineVO>(section->getSBEPolygonMgr()));
    return true;
}

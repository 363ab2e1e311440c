/*
 * Adds a label to the view model when it is given a line end bar, and merely checks its arguments
 * when given a section.
 */
#include "DomainModel/ViewObjectCreator/ZuSBELineEndBarLabelVOBuilder.h"

#include "DomainModel/EntityObjects/ZuSBELineEndBarEO.h"
#include "DomainModel/ViewObjectCreator/ZuSBEViewObjCreatorRegistry.h"
#include "DomainModel/ViewObjects/ZuSBELineEndBarLabelVO.h"
#include "DomainModel/ViewObjects/ZuSBEViewModel.h"
#include "DomainModel/ZuSBECommon/Missing.h"

namespace {

const bool kIsRegistered =
    registeViewObjCreator(VOLineEndBarLabel, std::make_unique<ZuSBELineEndBarLabelVOBuilder>());

} // namespace

bool ZuSBELineEndBarLabelVOBuilder::createViewObject(ZuSBEBarEO* bar, ZuSBEViewModel* viewModel)
{
    auto* endBar = dynamic_cast<ZuSBELineEndBarEO*>(bar);
    // Not a failure: other bars, and null, simply need no label, whether or not there is a view
    // model.
    if (!endBar)
        return true;
    if (missing(viewModel, "pViewModel为空"))
        return false;
    viewModel->addViewObject(std::make_unique<ZuSBELineEndBarLabelVO>(endBar));
    return true;
}

bool ZuSBELineEndBarLabelVOBuilder::createViewObject(ZuSBESectionBarEO* section, ZuSBEViewModel* viewModel)
{
    // True means only that both arguments are present.
    return !missing(section, "pInputBarEO为空") && !missing(viewModel, "pViewModel为空");
}

/*
 * Makes one coloured view object for each point bar that is not deleted. The section overload
 * passes its bars one by one to the single-bar overload, so both apply the same checks, and the
 * colour comes from the bar's business type.
 */
#include "DomainModel/ViewObjectCreator/ZuSBEPointBarVOBuilder.h"

#include "DomainModel/EntityObjects/ZuSBEPointBarEO.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ViewObjectCreator/ZuSBEViewObjCreatorRegistry.h"
#include "DomainModel/ViewObjects/ZuSBEPointBarVO.h"
#include "DomainModel/ViewObjects/ZuSBEViewModel.h"
#include "DomainModel/ZuSBECommon/Missing.h"

namespace {

const bool kIsRegistered = registeViewObjCreator(VOPointBar, std::make_unique<ZuSBEPointBarVOBuilder>());

std::unique_ptr<ZuSBEPointBarVO> makeViewObject(const ZuSBEPointBarVOBuilder& builder, ZuSBEPointBarEO* bar)
{
    auto vo = std::make_unique<ZuSBEPointBarVO>(bar);
    vo->setColour(builder.getPointBarColor(bar->getPointBarBizType()));
    return vo;
}

} // namespace

bool ZuSBEPointBarVOBuilder::createViewObject(ZuSBEBarEO* bar, ZuSBEViewModel* viewModel)
{
    auto* pointBar = dynamic_cast<ZuSBEPointBarEO*>(bar);
    // The cast must be tested first, as isDeleted is called on its result.
    if (!pointBar || pointBar->isDeleted() || missing(viewModel, "pViewModel为空"))
        return false;
    viewModel->addViewObject(makeViewObject(*this, pointBar));
    return true;
}

bool ZuSBEPointBarVOBuilder::createViewObject(ZuSBESectionBarEO* section, ZuSBEViewModel* viewModel)
{
    if (missing(section, "pSBEEntityObj为空") || missing(viewModel, "pViewModel为空"))
        return false;
    // The result is ignored: a null or deleted bar is passed over, and the call still returns
    // true.
    for (ZuSBEPointBarEO* bar : section->getPointBars())
        createViewObject(bar, viewModel);
    return true;
}

int ZuSBEPointBarVOBuilder::getPointBarColor(int bizType) const
{
    switch (bizType) {
    case ColumnSideBar:
        return kSideBarColour;
    case ColumnOtherBar:
        return kOtherBarColour;
    // Every type other than the two above gets the corner colour, unknown values included.
    default:
        return kCornerBarColour;
    }
}

/*
 * Turns line bars into view objects, either one bar or a whole section. Both ways get the object
 * from newLineBarVO, which subclasses override to supply another class, and call updateLines
 * before handing it on. For a section the objects are gathered in a vector first and added to the
 * view model together.
 */
#include "DomainModel/ViewObjectCreator/ZuSBELineBarVOBuilder.h"

#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ViewObjectCreator/ZuSBEViewObjCreatorRegistry.h"
#include "DomainModel/ViewObjects/ZuSBELineBarVO.h"
#include "DomainModel/ViewObjects/ZuSBELineHookBarVO.h"
#include "DomainModel/ViewObjects/ZuSBEViewModel.h"
#include "DomainModel/ZuSBECommon/Missing.h"

namespace {

const bool kIsRegistered = registeViewObjCreator(VOLineBar, std::make_unique<ZuSBELineBarVOBuilder>());

} // namespace

bool ZuSBELineBarVOBuilder::createViewObject(ZuSBEBarEO* bar, ZuSBEViewModel* viewModel)
{
    auto* lineBar = dynamic_cast<ZuSBELineBarEO*>(bar);
    // The cast gives null for a null bar as well as for one of another kind.
    if (!lineBar || missing(viewModel, "pViewModel为空"))
        return false;
    std::unique_ptr<ZuSBELineBarVO> vo = newLineBarVO(lineBar);
    vo->updateLines();
    viewModel->addViewObject(std::move(vo));
    return true;
}

bool ZuSBELineBarVOBuilder::createViewObject(ZuSBESectionBarEO* section, ZuSBEViewModel* viewModel)
{
    std::vector<std::unique_ptr<ZuSBEBaseVO>> vos;
    if (!createLineBarVO(section, vos) || missing(viewModel, "pViewModel为空"))
        return false;
    viewModel->addViewObjects(std::move(vos));
    return true;
}

bool ZuSBELineBarVOBuilder::createLineBarVO(const ZuSBESectionBarEO* section,
                                            std::vector<std::unique_ptr<ZuSBEBaseVO>>& vos) const
{
    if (missing(section, "pSBEEntityObj为空"))
        return false;
    for (ZuSBELineBarEO* bar : section->getLineBars()) {
        // A null entry is skipped and does not make the whole call fail.
        if (missing(bar, "pLineBar为空"))
            continue;
        std::unique_ptr<ZuSBELineBarVO> vo = newLineBarVO(bar);
        vo->updateLines();
        // Taken after updateLines and before the move, which leaves vo null. Both hooks receive
        // this same shape.
        const auto shape = vo->shape();
        vos.push_back(std::move(vo));
        for (const RUVEditingEndPart end : {RUVEditingStart, RUVEditingEnd})
            vos.push_back(std::make_unique<ZuSBELineHookBarVO>(bar, end, shape));
    }
    return true;
}

std::unique_ptr<ZuSBELineBarVO> ZuSBELineBarVOBuilder::newLineBarVO(ZuSBELineBarEO* bar) const
{
    return std::make_unique<ZuSBELineBarVO>(bar);
}

#include "DomainModel/ViewObjectCreator/ZuSBEBackgroundVOBuilder.h"

#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ViewObjectCreator/ZuSBEViewObjCreatorRegistry.h"
#include "DomainModel/ViewObjects/ZuSBEAreaLineVO.h"
#include "DomainModel/ViewObjects/ZuSBEAxisVO.h"
#include "DomainModel/ViewObjects/ZuSBEGuildLineVO.h"
#include "DomainModel/ViewObjects/ZuSBESectionPolyVO.h"
#include "DomainModel/ViewObjects/ZuSBEViewModel.h"
#include "DomainModel/ZuSBECommon/ElementType.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "Geometry/CLine2d.h"
#include "PlaneAlgorithms/PolygonTools.h"

namespace {

const bool kIsRegistered = registeViewObjCreator(VOBackground, std::make_unique<ZuSBEBackgroundVOBuilder>());

const hxr::CVec2<double> kAreaLine(106.05, 212.1); // up to the labels

std::unique_ptr<ZuSBEAxisVO> createAxisViewObj(const ZuSBESectionBarEO& section)
{
    const bool isIrregularColumn =
        isColumnElementType(section.getElementType()) && section.getSectionInfo().type == SectionIrregular;
    return std::make_unique<ZuSBEAxisVO>(isIrregularColumn ? AxisGridFromOrigin : AxisGridAroundOrigin,
                                         section.getAxisData());
}

std::unique_ptr<ZuSBEAreaLineVO> createAreaLineViewObj(const hxr::CPolygon& outline)
{
    const hxr::CVec2<double> corner = GetPolygonTopRightPoint(&outline);
    return std::make_unique<ZuSBEAreaLineVO>(
        hxr::CRefPtr<hxr::CCurve2d>(new hxr::CLine2d(corner, corner + kAreaLine)));
}

} // namespace

bool ZuSBEBackgroundVOBuilder::createViewObject(ZuSBESectionBarEO* section, ZuSBEViewModel* viewModel)
{
    if (missing(section, "pSBEEntityObj为空") || missing(viewModel, "pViewModel为空"))
        return false;

    ZuSBEPolygonManager* outline = section->getSBEPolygonMgr();
    viewModel->addViewObject(createAxisViewObj(*section));
    viewModel->addViewObject(std::make_unique<ZuSBESectionPolyVO>(outline));
    viewModel->addViewObject(std::make_unique<ZuSBEGuildLineVO>(outline));
    if (outline && outline->getPolygon())
        viewModel->addViewObject(createAreaLineViewObj(*outline->getPolygon()));
    return true;
}

QString ZuSBEBackgroundVOBuilder::getAxisData(const ZuSBEViewModel* viewModel)
{
    if (missing(viewModel, "pViewModel为空"))
        return {};
    const std::vector<ZuSBEBaseVO*> grids = viewModel->getViewObjByType(VOAxis);
    const auto* grid = grids.size() == 1 ? dynamic_cast<const ZuSBEAxisVO*>(grids.front()) : nullptr;
    return grid ? grid->getAxisData() : QString();
}

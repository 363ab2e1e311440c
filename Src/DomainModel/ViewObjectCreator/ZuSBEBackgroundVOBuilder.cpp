/*
 * Builds the base of the drawing from the section's polygon manager and axis data and appends it
 * to the view model. The four static makers run in turn; each can also be called alone and
 * therefore checks its section itself. The area line alone may be left out, when there is no
 * outline to start it from. The edit labels hang on its end point and their builder returns false
 * without it, so this builder has to run before that one.
 */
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

// Compares the lower left corner of the bounding box, not a vertex of the outline, and allows a
// deviation of g_DistEpsilon. Without a manager or a polygon the answer is false.
bool startsAtOrigin(const ZuSBEPolygonManager* outline)
{
    return outline && outline->getPolygon() &&
           outline->getPolygon()->Box().minPt.IsEqualTo({0, 0}, hxr::g_DistEpsilon);
}

} // namespace

bool ZuSBEBackgroundVOBuilder::createViewObject(ZuSBESectionBarEO* section, ZuSBEViewModel* viewModel)
{
    if (missing(section, "pSBEEntityObj为空") || missing(viewModel, "pViewModel为空"))
        return false;

    viewModel->addViewObject(createAxisViewObj(section));
    viewModel->addViewObject(createPolygonViewObj(section));
    viewModel->addViewObject(createGuidLineViewObj(section));
    if (auto areaLine = createAreaLineViewObj(section))
        viewModel->addViewObject(std::move(areaLine));
    return true;
}

std::unique_ptr<ZuSBEAxisVO> ZuSBEBackgroundVOBuilder::createAxisViewObj(const ZuSBESectionBarEO* section)
{
    if (missing(section, "pSBEEntityObj为空"))
        return nullptr;
    // Both conditions are needed before the outline is looked at: any other member, and a column
    // of another section type, gets the grid around the origin even if its outline starts at (0,
    // 0).
    const bool isIrregularColumn =
        isColumnElementType(section->getElementType()) && section->getSectionInfo().type == SectionIrregular;
    const bool isFromOrigin = isIrregularColumn && startsAtOrigin(section->getSBEPolygonMgr());
    return std::make_unique<ZuSBEAxisVO>(isFromOrigin ? AxisGridFromOrigin : AxisGridAroundOrigin,
                                         section->getAxisData());
}

std::unique_ptr<ZuSBESectionPolyVO>
ZuSBEBackgroundVOBuilder::createPolygonViewObj(const ZuSBESectionBarEO* section)
{
    if (missing(section, "pSBEEntityObj为空"))
        return nullptr;
    return std::make_unique<ZuSBESectionPolyVO>(section->getSBEPolygonMgr());
}

std::unique_ptr<ZuSBEGuildLineVO>
ZuSBEBackgroundVOBuilder::createGuidLineViewObj(const ZuSBESectionBarEO* section)
{
    if (missing(section, "pSBEEntityObj为空"))
        return nullptr;
    return std::make_unique<ZuSBEGuildLineVO>(section->getSBEPolygonMgr());
}

std::unique_ptr<ZuSBEAreaLineVO>
ZuSBEBackgroundVOBuilder::createAreaLineViewObj(const ZuSBESectionBarEO* section)
{
    if (missing(section, "pSBEEntityObj为空"))
        return nullptr;
    const ZuSBEPolygonManager* outline = section->getSBEPolygonMgr();
    if (!outline || !outline->getPolygon())
        return nullptr;
    const hxr::CVec2<double> corner = GetPolygonTopRightPoint(outline->getPolygon());
    // A corner at (250, 250) gives a line that ends at (356.05, 462.1), which is where the stack
    // of edit labels begins.
    return std::make_unique<ZuSBEAreaLineVO>(
        hxr::CRefPtr<hxr::CCurve2d>(new hxr::CLine2d(corner, corner + kAreaLine)));
}

QString ZuSBEBackgroundVOBuilder::getAxisData(const ZuSBEViewModel* viewModel)
{
    if (missing(viewModel, "pViewModel为空"))
        return {};
    const std::vector<ZuSBEBaseVO*> grids = viewModel->getViewObjByType(VOAxis);
    // The count is checked first, so front() is not called on an empty list and no choice is made
    // among several grids.
    const auto* grid = grids.size() == 1 ? dynamic_cast<const ZuSBEAxisVO*>(grids.front()) : nullptr;
    return grid ? grid->getAxisData() : QString();
}

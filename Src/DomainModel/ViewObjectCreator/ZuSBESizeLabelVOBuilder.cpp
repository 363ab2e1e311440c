/*
 * Turns the outline of a section into labels that carry a measured curve and its size as text.
 * createViewObject checks its input and hands the outline and the section info to
 * createSectionSizeLabels, which picks the way of measuring by the section type. The virtual steps
 * let builders for other element types change what is measured without repeating the checks.
 * offsetSizeLabels works later, on labels that already exist.
 */
#include "DomainModel/ViewObjectCreator/ZuSBESizeLabelVOBuilder.h"

#include "Common/VSRNumber.h"
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ViewObjectCreator/ZuSBEViewObjCreatorRegistry.h"
#include "DomainModel/ViewObjects/ZuSBESizeLabelVO.h"
#include "DomainModel/ViewObjects/ZuSBEViewModel.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "Geometry/CArc2d.h"
#include "Geometry/CLine2d.h"

namespace {

const bool kIsRegistered = registeViewObjCreator(VOSizeLabel, std::make_unique<ZuSBESizeLabelVOBuilder>());

constexpr double kUsualOffset = 40;
constexpr double kWideOffset = 80;
constexpr std::size_t kRectangleSides = 4;

std::unique_ptr<ZuSBESizeLabelVO> makeSizeLabel(int index, double size, const hxr::CCurve2d& line,
                                                TSBELabelType type)
{
    return std::make_unique<ZuSBESizeLabelVO>(
        std::make_unique<ZuSBEPolyLabel>(index, floatToStr(size), &line, type));
}

} // namespace

bool ZuSBESizeLabelVOBuilder::createViewObject(ZuSBESectionBarEO* section, ZuSBEViewModel* viewModel)
{
    if (missing(section, "pInputBarEO为空"))
        return false;
    // A section without a context is no failure: it gets no labels and the answer is still true,
    // before the view model is even looked at.
    if (!section->getSBEContext())
        return true;
    const ZuSBEPolygonManager* outline = section->getSBEPolygonMgr();
    if (missing(outline, "pSBEPolygonMgr为空") || missing(viewModel, "pViewModel为空"))
        return false;
    viewModel->addViewObjects(createSectionSizeLabels(outline->getPolygon(), section->getSectionInfo()));
    return true;
}

ZuSBESizeLabelVOBuilder::SizeLabels
ZuSBESizeLabelVOBuilder::createSectionSizeLabels(const hxr::CPolygon* outline,
                                                 const ZuSBESectionInfo& info) const
{
    switch (info.type) {
    case SectionRectangle:
        return createParamSectionSizeLabels(info);
    case SectionCircle:
        return createCircleSectionSizeLabels(outline);
    case SectionIrregular:
        // An irregular section may still have a circle as its outline; it then shows one radius
        // instead of an edge length. A null outline takes the other branch, which gives no labels.
        return outline && outline->IsCircle() ? createCircleSectionSizeLabels(outline)
                                              : createAbnormitySectionSizeLabels(outline);
    default:
        return {};
    }
}

ZuSBESizeLabelVOBuilder::SizeLabels
ZuSBESizeLabelVOBuilder::createParamSectionSizeLabels(const ZuSBESectionInfo&) const
{
    return {};
}

// The radius, drawn to the right from the centre.
ZuSBESizeLabelVOBuilder::SizeLabels
ZuSBESizeLabelVOBuilder::createCircleSectionSizeLabels(const hxr::CPolygon* outline)
{
    // Only the first curve is looked at. A null outline or a first curve that is not an arc gives
    // an empty list.
    const auto* circle = outline ? dynamic_cast<const hxr::CArc2d*>(outline->GetCurve(0)) : nullptr;
    if (!circle)
        return {};
    // The whole number serves both as text and as length of the measured line, so the two agree.
    const double radius = itrunc(circle->Radius());
    const hxr::CVec2<double> centre = circle->CenterPt();
    const hxr::CLine2d line(centre, {centre.x + radius, centre.y});
    SizeLabels labels;
    labels.push_back(makeSizeLabel(0, radius, line, PolyLabelRadius));
    return labels;
}

ZuSBESizeLabelVOBuilder::SizeLabels
ZuSBESizeLabelVOBuilder::createAbnormitySectionSizeLabels(const hxr::CPolygon* outline, int leftOut)
{
    SizeLabels labels;
    // The last edges are dropped by count: four edges with leftOut 2 give labels for edges 0 and
    // 1. A null outline ends the loop at once.
    for (int i = 0; outline && i < outline->CoedgeCount() - leftOut; ++i) {
        const hxr::CCurve2d& edge = *outline->GetCurve(i);
        labels.push_back(makeSizeLabel(i, edge.Length(), edge, PolyLabelEdgeLength));
    }
    return labels;
}

void offsetSizeLabels(const std::vector<ZuSBEBaseVO*>& labels, int first, int last, bool wide)
{
    if (labels.size() != kRectangleSides)
        return;
    // `last` itself is not touched, so 0 and 2 move labels 0 and 1. Both bounds must lie within 0
    // to 4, as the index is not checked; view objects of another class are passed over.
    for (int i = first; i < last; ++i) {
        if (auto* label = dynamic_cast<ZuSBESizeLabelVO*>(labels[i]))
            label->setOffsetDist(wide ? kWideOffset : kUsualOffset);
    }
}

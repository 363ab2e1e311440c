#include "DomainModel/Services/ZuSBEViewerService.h"

#include "DomainModel/BusinessRules/EditRule/ZuSBEBHCEditRule.h"
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/InputObject/ZuSBEInputModelFactory.h"
#include "DomainModel/ViewObjectCreator/ZuSBEBackgroundVOBuilder.h"
#include "DomainModel/ViewObjectCreator/ZuSBEBarGroupLabelVOBuilder.h"
#include "DomainModel/ViewObjectCreator/ZuSBEViewObjCreatorRegistry.h"
#include "DomainModel/ZuSBECommon/ElementType.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/SBEVersion.h"
#include "Modeling/IElement.h"
#include "Rebar/IZuSectionBarModel.h"

namespace {

constexpr int kNoElementID = -1; // the section is not written back

constexpr int kMostRounds = 3;

// A bar whose formula fails once stays where it is for good: guide lines and sides come before the bars.
void placeBars(ZuSBESectionBarEO& section, ZuSBEPolygonManager& outline)
{
    outline.calcGuildObjects();
    outline.createSideLines();
    ZuSBEBHCEditRule::recalcAllBar(&section);
}

// Line members take their offsets from the bars beside the guide lines. After a larger change these are others.
bool haveOffsetsChanged(ZuSBESectionBarEO& section, ZuSBEPolygonManager& outline)
{
    if (!isCustomLineElementType(section.getElementType()))
        return false;
    const std::vector<double> offsets = outline.bhcs();
    ZuSBEBHCEditRule::calcGuildLineOffset(&section);
    return outline.bhcs() != offsets;
}

void showSection(ZuSBESectionBarEO& section, ZuSBEViewModel& viewModel)
{
    ZuSBEViewerService::createSBEViewModel(&section, &viewModel);
    if (section.getAxisData().isEmpty())
        section.setAxisData(ZuSBEBackgroundVOBuilder::getAxisData(&viewModel));
    section.setbarLabelsJsonString(ZuSBEBarGroupLabelVOBuilder::generateBarGroupLabelsJsonString(&viewModel));
}

} // namespace

std::unique_ptr<ZuSBESectionBarEO> ZuSBEViewerService::openSection(const pelk::IElement* element,
                                                                   ZuSBEContext* context,
                                                                   IZuSBEBarBuilder* builder,
                                                                   ZuSBEViewModel* viewModel)
{
    const zu::IZuSectionBarModel* model =
        element ? zu::IZuSectionBarModel::Get(element->GetDocument(), element->GetElementId()) : nullptr;
    if (!model)
        return nullptr;

    auto section = std::make_unique<ZuSBESectionBarEO>(context, builder, kCurrentSBEVersion);
    section->setElementID(kNoElementID);
    section->loadFromStream(element); // what can't be read is missing, the rest is there
    section->setAxisData(QString::fromStdWString(model->axisData));
    section->setbarLabelsData(model);
    section->setInputModel(ZuSBEInputModelFactory::createInputModel(element).get());

    calcSectionEditData(section.get(), viewModel);
    return section;
}

void ZuSBEViewerService::calcSectionEditData(ZuSBESectionBarEO* section, ZuSBEViewModel* viewModel)
{
    if (!section)
        return;
    try {
        ZuSBEBHCEditRule::calcGuildLineOffset(section);
        ZuSBEPolygonManager* outline = section->getSBEPolygonMgr();
        if (missing(outline, "pSBEPolygonMgr为空"))
            return;
        placeBars(*section, *outline);
        for (int round = 1; round < kMostRounds && haveOffsetsChanged(*section, *outline); ++round)
            placeBars(*section, *outline);
        if (viewModel)
            showSection(*section, *viewModel);
    } catch (...) {
        // What was calculated so far stays: an edit never ends the host.
    }
}

bool ZuSBEViewerService::createSBEViewModel(ZuSBESectionBarEO* section, ZuSBEViewModel* viewModel)
{
    if (!section || missing(viewModel, "pSBEViewModel为空"))
        return false;
    createViewObjects(section, viewModel);
    return true;
}

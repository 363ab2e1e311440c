#include "DomainModel/Services/ZuSBEViewerService.h"

#include "DomainModel/BusinessRules/EditRule/ZuSBEBHCEditRule.h"
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ViewObjectCreator/ZuSBEBackgroundVOBuilder.h"
#include "DomainModel/ViewObjectCreator/ZuSBEBarGroupLabelVOBuilder.h"
#include "DomainModel/ViewObjectCreator/ZuSBEViewObjCreatorRegistry.h"
#include "DomainModel/ViewObjects/ZuSBEViewModel.h"
#include "DomainModel/ZuSBECommon/Missing.h"

namespace {

// Rows end on bars of rows, and so on. Even: a row that asks for more and for fewer bars in turn keeps its number.
constexpr int kRounds = 4;

// A bar whose formula fails once stays where it is for good: guide lines and sides come before the bars.
void placeBars(ZuSBESectionBarEO& section, ZuSBEPolygonManager& outline)
{
    const bool areBarsPlaced = ZuSBEBHCEditRule::settleGuildLineOffset(&section);
    if (!areBarsPlaced)
        outline.calcGuildObjects();
    outline.createSideLines();
    if (areBarsPlaced)
        section.recalcPlacedBars();
    else
        ZuSBEBHCEditRule::recalcAllBar(&section);
}

// Other bars may stand on those of a row, and other rows end there.
void fitRows(ZuSBESectionBarEO& section, ZuSBEPolygonManager& outline)
{
    for (int round = 0; round < kRounds && section.fitRowsBySpacing(); ++round)
        placeBars(section, outline);
}

void showSection(ZuSBESectionBarEO& section, ZuSBEViewModel& viewModel)
{
    ZuSBEViewerService::createSBEViewModel(&section, &viewModel);
    if (section.getAxisData().isEmpty())
        section.setAxisData(ZuSBEBackgroundVOBuilder::getAxisData(&viewModel));
    section.setbarLabelsJsonString(ZuSBEBarGroupLabelVOBuilder::generateBarGroupLabelsJsonString(&viewModel));
}

} // namespace

void ZuSBEViewerService::calcSectionEditData(ZuSBESectionBarEO* section, ZuSBEViewModel* viewModel)
{
    if (!section)
        return;
    try {
        ZuSBEPolygonManager* outline = section->getSBEPolygonMgr();
        if (missing(outline, "pSBEPolygonMgr为空"))
            return;
        placeBars(*section, *outline);
        fitRows(*section, *outline);
        if (viewModel)
            showSection(*section, *viewModel);
    } catch (...) { // what was calculated so far stays: an edit never ends the host
        pelk::debugWarn("重新计算时发生异常");
    }
}

bool ZuSBEViewerService::createSBEViewModel(ZuSBESectionBarEO* section, ZuSBEViewModel* viewModel)
{
    if (!section || missing(viewModel, "pSBEViewModel为空"))
        return false;
    createViewObjects(section, viewModel);
    return true;
}

void ZuSBEViewerService::updateSBEHoopInfoLabel(ZuSBESectionBarEO* section, ZuSBEViewModel* viewModel)
{
    if (missing(viewModel, "pSBEViewModel为空") || missing(section, "pSectionBarEO为空"))
        return;
    viewModel->removeViewObjsByType(VOHoopBarInfoLabel);
    createViewObjects(section, VOHoopBarInfoLabel, viewModel);
}

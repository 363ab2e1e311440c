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

constexpr int kMostRounds = 5; // rows that end on bars of rows, and so on
constexpr int kRoundsWithFewerBars = 3;

// A bar whose formula fails once stays where it is for good: guide lines and sides come before the bars.
void placeBars(ZuSBESectionBarEO& section, ZuSBEPolygonManager& outline)
{
    ZuSBEBHCEditRule::settleGuildLineOffset(&section);
    outline.calcGuildObjects();
    outline.createSideLines();
    ZuSBEBHCEditRule::recalcAllBar(&section);
}

// Other bars may stand on those of a row, and other rows end there. A row that asks for fewer and for more bars in turn,
// as a hoop around it needs more room for more of them, gets the larger number.
void fitRows(ZuSBESectionBarEO& section, ZuSBEPolygonManager& outline)
{
    using RowChange = ZuSBESectionBarEO::RowChange;
    ZuSBESectionBarEO::FirstRows firstRows;
    for (int round = 0; round < kMostRounds; ++round) {
        const RowChange change = round < kRoundsWithFewerBars ? RowChange::AnyCount : RowChange::OnlyMoreBars;
        if (!section.fitRowsBySpacing(change, firstRows))
            return;
        placeBars(section, outline);
    }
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

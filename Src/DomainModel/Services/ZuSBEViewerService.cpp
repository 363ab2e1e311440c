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

constexpr int kRoundsAtOnce = 3; // rows that end on bars of rows, and so on
constexpr int kRoundsOneByOne = 5;
constexpr int kRoundsWithFewerBars = 3; // of these; two rows can move each other's lines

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

// A row whose bars move its own line, as a hoop around them needs more room for more of them, can ask for fewer and for
// more in turn. It gets the larger number. Fitted at once, the rows whose lines move along would turn with it.
void fitRowsOneByOne(ZuSBESectionBarEO& section, ZuSBEPolygonManager& outline,
                     ZuSBESectionBarEO::FirstRows& firstRows)
{
    using RowChange = ZuSBESectionBarEO::RowChange;
    const auto fit = [&](ZuSBEPointBarEO& row, RowChange change) {
        const bool hasChanged = section.fitRowBySpacing(row, change, firstRows);
        if (hasChanged)
            placeBars(section, outline);
        return hasChanged;
    };
    bool hasChanged = true;
    for (int round = 0; hasChanged && round < kRoundsOneByOne; ++round) {
        const RowChange change = round < kRoundsWithFewerBars ? RowChange::AnyCount : RowChange::OnlyMoreBars;
        hasChanged = false;
        for (ZuSBEPointBarEO* row : section.getPointBars()) {
            const int formerCount = row->getPointCount();
            if (fit(*row, change))
                fit(*row, RowChange::OnlyMoreBars);
            hasChanged |= row->getPointCount() != formerCount;
        }
    }
}

// Other bars may stand on those of a row, and other rows end there.
void fitRows(ZuSBESectionBarEO& section, ZuSBEPolygonManager& outline)
{
    ZuSBESectionBarEO::FirstRows firstRows;
    for (int round = 0; round < kRoundsAtOnce; ++round) {
        if (!section.fitRowsBySpacing(firstRows))
            return;
        placeBars(section, outline);
    }
    fitRowsOneByOne(section, outline, firstRows);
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

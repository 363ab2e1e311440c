#include "DomainModel/Services/ZuSBEViewerService.h"

#include "DomainModel/BusinessRules/EditRule/ZuSBEBHCEditRule.h"
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ViewObjectCreator/ZuSBEBackgroundVOBuilder.h"
#include "DomainModel/ViewObjectCreator/ZuSBEBarGroupLabelVOBuilder.h"
#include "DomainModel/ViewObjectCreator/ZuSBEViewObjCreatorRegistry.h"
#include "DomainModel/ViewObjects/ZuSBEViewModel.h"
#include "DomainModel/ZuSBECommon/ElementType.h"
#include "DomainModel/ZuSBECommon/Missing.h"

namespace {

constexpr int kMostRounds = 8;

// A bar whose formula fails once stays where it is for good: guide lines and sides come before the bars.
void placeBars(ZuSBESectionBarEO& section, ZuSBEPolygonManager& outline)
{
    ZuSBEBHCEditRule::settleGuildLineOffset(&section);
    outline.calcGuildObjects();
    outline.createSideLines();
    ZuSBEBHCEditRule::recalcAllBar(&section);
}

QStringList formulasOf(const ZuSBESectionBarEO& section)
{
    QStringList formulas;
    for (const ZuSBEBarEO* bar : section.getAllBars()) {
        for (int i = 0; i < bar->getGeoObjCount(); ++i)
            formulas.append(bar->getFormula(i));
    }
    return formulas;
}

// The offsets of a line member follow from the formulas of its bars. Placing the bars can rewrite these: one that
// has failed becomes a fixed place, and counts for the offsets from then on.
void placeBarsOfLineMember(ZuSBESectionBarEO& section, ZuSBEPolygonManager& outline)
{
    for (int round = 0; round < kMostRounds; ++round) {
        const QStringList formulas = formulasOf(section);
        placeBars(section, outline);
        if (formulasOf(section) == formulas)
            return;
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
        if (isCustomLineElementType(section->getElementType()))
            placeBarsOfLineMember(*section, *outline);
        else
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

void ZuSBEViewerService::updateSBEHoopInfoLabel(ZuSBESectionBarEO* section, ZuSBEViewModel* viewModel)
{
    if (missing(viewModel, "pSBEViewModel为空") || missing(section, "pSectionBarEO为空"))
        return;
    viewModel->removeViewObjsByType(VOHoopBarInfoLabel);
    createViewObjects(section, VOHoopBarInfoLabel, viewModel);
}

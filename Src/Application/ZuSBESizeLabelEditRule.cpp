/*
 * Reads the measures of the section back from the size labels in the view model, which therefore
 * has to be calculated first.
 */
#include "Application/ZuSBESizeLabelEditRule.h"

#include "Application/ZuSBEAppService.h"
#include "Common/VSRNumber.h"
#include "DomainModel/ViewObjects/ZuSBESizeLabelVO.h"
#include "DomainModel/ViewObjects/ZuSBEViewModel.h"
#include "DomainModel/ZuSBECommon/Missing.h"

std::vector<double> ZuSBESizeLabelEditRule::getSectionSize(const ZuSBEAppService* service)
{
    if (missing(service, "pAppService为空"))
        return {};
    std::vector<double> lengths;
    for (const ZuSBEBaseVO* vo : service->getViewModel()->getViewObjByType(VOSizeLabel)) {
        const auto* sizeVO = dynamic_cast<const ZuSBESizeLabelVO*>(vo);
        const ZuSBEPolyLabel* label = sizeVO ? sizeVO->getPolyLabel() : nullptr;
        // Tests for null first, as the cast may have failed. Texts that are not numbers are left
        // out, which makes the list shorter.
        if (!missing(label, "pSizeLabel为空") && label->getLabelType() == PolyLabelEdgeLength &&
            isNumeric(label->getText()))
            lengths.push_back(strToFloat(label->getText()));
    }
    return lengths;
}

bool ZuSBESizeLabelEditRule::getSectionSize(const ZuSBEAppService* service, std::pair<double, double>& sizes)
{
    const std::vector<double> lengths = getSectionSize(service);
    if (lengths.size() != 4)
        return false;
    // Lengths of 600, 600, 400 and 400 give 600 and 400; with 3 or 5 lengths sizes stays
    // untouched.
    sizes = {lengths[0], lengths[2]};
    return true;
}

/*
 * Makes a section in one call: a builder chosen by element type and section type creates it, then
 * ZuSBEViewerService calculates its bars. The diameters of the project must be selected before
 * anything is built.
 */
#include "DomainModel/Services/ZuSBEService.h"

#include "BarInfoModel/ProjectDataSetting/ZuDiamDicts.h"
#include "DomainModel/BusinessRules/SectionBuilder/ZuSBESectionBuilderFactory.h"
#include "DomainModel/InputObject/ZuSBEBaseInputModel.h"
#include "DomainModel/Services/ZuSBEViewerService.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommonData/ZuSBEContext.h"

bool ZuSBEService::createSBEEntityObject(ZuSBEContext* context, IZuSBEBarBuilder* barBuilder,
                                         ZuSBEBaseInputModel* input, ZuSBESectionBarEO** section)
{
    if (missing(input, "pInputObj为空"))
        return false;
    const auto builder = ZuSBESectionBuilderFactory().createSectionBuilder(
        context, barBuilder, input->getElementType(), input->getSectionInfo().type);
    // These returns leave the caller's pointer untouched; after them it is null unless a section
    // is built.
    if (missing(builder, "pBuilder为空") || missing(section, "ppSBEEntityObj为空"))
        return false;

    *section = nullptr;
    ZuDiamDicts::useProjectOf(context ? context->element : nullptr);
    if (ZuDiamDicts::instance()->getCount() == 0) // no bar text could be read
        return false;
    builder->createSBEEntityObject(input,
                                   section); // a section that lacks some of its bars is one all the same
    // Without a view model only the bars are calculated. A null section is let through, as the
    // call returns at once for it.
    ZuSBEViewerService::calcSectionEditData(*section, nullptr);
    return *section != nullptr;
}

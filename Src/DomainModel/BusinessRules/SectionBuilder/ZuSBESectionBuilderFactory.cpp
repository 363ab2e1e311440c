/*
 * Maps the section type to a new builder that the caller owns, handing on the context and the bar
 * builder.
 */
#include "DomainModel/BusinessRules/SectionBuilder/ZuSBESectionBuilderFactory.h"

#include "DomainModel/BusinessRules/SectionBuilder/ZuSBEAbnormitySectionBuilder.h"
#include "DomainModel/BusinessRules/SectionBuilder/ZuSBECircleSectionBuilder.h"
#include "DomainModel/BusinessRules/SectionBuilder/ZuSBEParamsSectionBuilder.h"
#include "DomainModel/BusinessRules/SectionBuilder/ZuSBERectangleSectionBuilder.h"

std::unique_ptr<ZuSBESectionBuilder>
ZuSBESectionBuilderFactory::createSectionBuilder(ZuSBEContext* context, IZuSBEBarBuilder* barBuilder,
                                                 EnElmentType, TQVSectionType sectionType) const
{
    switch (sectionType) {
    case SectionRectangle:
        // Neither pointer is tested here; with a null one the builder is still made, and its
        // createSBEEntityObject returns false later.
        return std::make_unique<ZuSBERectangleSectionBuilder>(context, barBuilder);
    case SectionCircle:
        return std::make_unique<ZuSBECircleSectionBuilder>(context, barBuilder);
    case SectionIrregular:
        return std::make_unique<ZuSBEAbnormitySectionBuilder>(context, barBuilder);
    case SectionParametric:
        return std::make_unique<ZuSBEParamsSectionBuilder>(context, barBuilder);
    // Any other type gives null, so the caller has to test the result before using it.
    default:
        return nullptr;
    }
}

// Chooses the builder for a new section.

#pragma once

#include "DomainModel/BusinessRules/SectionBuilder/ZuSBESectionBuilder.h"
#include "PlaneAlgorithms/TQVSectionType.h"
#include "Rebar/ZuRebarTypes.h"

#include <memory>

class IZuSBESectionBuilderFactory
{
public:
    virtual ~IZuSBESectionBuilderFactory() = default;

    // Null for a section type that has no builder.
    virtual std::unique_ptr<ZuSBESectionBuilder> createSectionBuilder(ZuSBEContext* context,
                                                                      IZuSBEBarBuilder* barBuilder,
                                                                      EnElmentType elementType,
                                                                      TQVSectionType sectionType) const = 0;
};

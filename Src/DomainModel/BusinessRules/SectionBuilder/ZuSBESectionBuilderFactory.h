// The editor's section builders: the section type alone decides.

#pragma once

#include "DomainModel/BusinessRules/SectionBuilder/IZuSBESectionBuilderFactory.h"

// Chooses the builder behind the factory interface and keeps no state, so one instance can serve
// many sections; the caller owns what it gets, which is null for an unsupported type.
class ZuSBESectionBuilderFactory : public IZuSBESectionBuilderFactory
{
public:
    std::unique_ptr<ZuSBESectionBuilder> createSectionBuilder(ZuSBEContext* context,
                                                              IZuSBEBarBuilder* barBuilder,
                                                              EnElmentType elementType,
                                                              TQVSectionType sectionType) const override;
};

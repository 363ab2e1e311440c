// The builders of the editor's members. Every member has one.

#pragma once

#include "DomainModel/BusinessRules/BarBuilder/IZuSBEBarBuilderFactory.h"

class ZuSBEBarBuilderFactory : public IZuSBEBarBuilderFactory
{
public:
    std::unique_ptr<IZuSBEBarBuilder> createBarBuilder(EnElmentType elementType) const override;
};

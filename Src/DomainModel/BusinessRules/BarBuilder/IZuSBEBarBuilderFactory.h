// Makes the bar builder of a kind of member.

#pragma once

#include "DomainModel/BusinessRules/BarBuilder/IZuSBEBarBuilder.h"

class IZuSBEBarBuilderFactory
{
public:
    virtual ~IZuSBEBarBuilderFactory() = default;

    virtual std::unique_ptr<IZuSBEBarBuilder> createBarBuilder(EnElmentType elementType) const = 0;
};

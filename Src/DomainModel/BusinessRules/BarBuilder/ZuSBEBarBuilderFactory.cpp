/*
 * Chooses the bar builder by the kind of member: both column kinds share one class, and a kind
 * without a case of its own gets the custom line builder, so the result is never null.
 */
#include "DomainModel/BusinessRules/BarBuilder/ZuSBEBarBuilderFactory.h"

#include "DomainModel/BusinessRules/BarBuilder/ZuSBEColumnBarBuilder.h"
#include "DomainModel/BusinessRules/BarBuilder/ZuSBERFBarBuilder.h"

std::unique_ptr<IZuSBEBarBuilder> ZuSBEBarBuilderFactory::createBarBuilder(EnElmentType elementType) const
{
    switch (elementType) {
    case Elment_Column:
    case Elment_Column2:
        return std::make_unique<ZuSBEColumnBarBuilder>(elementType);
    case Elment_RF:
        return std::make_unique<ZuSBERFBarBuilder>(elementType);
    default:
        return std::make_unique<ZuSBECustomLineBarBuilder>(elementType);
    }
}

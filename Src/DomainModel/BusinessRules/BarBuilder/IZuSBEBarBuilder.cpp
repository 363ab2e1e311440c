/*
 * Gives grade and diameters straight from the parsed description, whatever the kind, for builders
 * that do not override these methods.
 */
#include "DomainModel/BusinessRules/BarBuilder/IZuSBEBarBuilder.h"

#include "DomainModel/BusinessRules/BarBuilder/BarsOfText.h"
#include "DomainModel/ZuSBECommon/Missing.h"

TRUVBarLevel IZuSBEBarBuilder::getBarLevel(const TBaseBarInfo* info, int /*kind*/, int index) const
{
    // The result is not needed: levelOfItem accepts null and answers with its default grade.
    missing(info, "pBarInfo为空");
    return levelOfItem(info, index);
}

double IZuSBEBarBuilder::getDiameter(const TBaseBarInfo* info, int /*kind*/, int index) const
{
    return missing(info, "pBarInfo为空") ? 0 : diameterOfItem(info, index);
}

double IZuSBEBarBuilder::getMaxDiameter(const TBaseBarInfo* info) const
{
    return missing(info, "pBarInfo为空") ? 0 : info->getMaxDiameter();
}

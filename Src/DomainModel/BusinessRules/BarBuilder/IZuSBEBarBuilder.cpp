#include "DomainModel/BusinessRules/BarBuilder/IZuSBEBarBuilder.h"

#include "BarInfoModel/BarInfo/Core/TBarInfo.h"
#include "BarInfoModel/BarInfo/Core/TBarInfos.h"
#include "DomainModel/ZuSBECommon/Missing.h"

namespace {

constexpr TRUVBarLevel kUnknownLevel = HRBF335; // of a description that names no grade

// The description itself, or an item of a list. Null: the list has no such item.
const TBarInfo* barsAt(const TBaseBarInfo* info, int index)
{
    const auto* list = dynamic_cast<const TBarInfos*>(info);
    return dynamic_cast<const TBarInfo*>(list ? list->getItems(index) : info);
}

} // namespace

TRUVBarLevel IZuSBEBarBuilder::getBarLevel(const TBaseBarInfo* info, int /*kind*/, int index) const
{
    if (missing(info, "pBarInfo为空"))
        return kUnknownLevel;
    const auto* list = dynamic_cast<const TBarInfos*>(info);
    const bool hasOneItem = list && list->getCount() == 1; // its grade is that of every bar
    const TBarInfo* bars = barsAt(info, hasOneItem ? 0 : index);
    return bars ? TRUVBarLevel(bars->getLevel()) : kUnknownLevel;
}

double IZuSBEBarBuilder::getDiameter(const TBaseBarInfo* info, int /*kind*/, int index) const
{
    if (missing(info, "pBarInfo为空"))
        return 0;
    const TBarInfo* bars = barsAt(info, index);
    return bars ? bars->getDiameter() : 0;
}

double IZuSBEBarBuilder::getMaxDiameter(const TBaseBarInfo* info) const
{
    return missing(info, "pBarInfo为空") ? 0 : info->getMaxDiameter();
}

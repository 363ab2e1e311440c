/*
 * Answers for members whose point bars are a "+" list and whose other bars are one single set. In
 * the list an index counts bars; the single set gives the same answer for every index. A null
 * description, or one of another class, is not reported and simply yields 0 or BarLevelNone.
 */
#include "DomainModel/BusinessRules/BarBuilder/ZuSBECustomLineBarBuilder.h"

#include "BarInfoModel/BarInfo/General/TMutexNSpace1BarInfos1.h"
#include "DomainModel/BusinessRules/BarBuilder/BarsOfList.h"

namespace {

const TMutexNSpace1BarInfos* pointBars(const TBaseBarInfo* info, int kind)
{
    return kind == PointBar ? dynamic_cast<const TMutexNSpace1BarInfos*>(info) : nullptr;
}

// The bars that an index stands for: an item of the list, or the one set of a line bar.
const TNSpace1BarInfo* barsAt(const TBaseBarInfo* info, int kind, int index)
{
    // A point bar whose description is no such list falls through to the single set below, where
    // the index plays no part.
    if (const auto* list = pointBars(info, kind))
        return itemOfBar(*list, index);
    return dynamic_cast<const TNSpace1BarInfo*>(info);
}

} // namespace

std::unique_ptr<TBaseBarInfo> ZuSBECustomLineBarBuilder::getBarInfoClass(int kind) const
{
    if (kind == PointBar)
        return std::make_unique<TMutexNSpace1BarInfos1>();
    return std::make_unique<TMutexNSpace1BarInfo>();
}

TRUVBarLevel ZuSBECustomLineBarBuilder::getBarLevel(const TBaseBarInfo* info, int kind, int index) const
{
    const auto* bars = barsAt(info, kind, index);
    return bars ? TRUVBarLevel(bars->getLevel()) : BarLevelNone;
}

double ZuSBECustomLineBarBuilder::getDiameter(const TBaseBarInfo* info, int kind, int index) const
{
    const auto* bars = barsAt(info, kind, index);
    return bars ? bars->getDiameter() : 0;
}

int ZuSBECustomLineBarBuilder::getCount(const TBaseBarInfo* info, int kind) const
{
    // The counts of all items are added, so "3C20+3C16" gives 6; a single set below gives its own
    // count.
    if (const auto* list = pointBars(info, kind))
        return barCount(*list);
    const auto* bars = dynamic_cast<const TNSpace1BarInfo*>(info);
    return bars ? bars->getCount() : 0;
}

int ZuSBECustomLineBarBuilder::getSpace(const TBaseBarInfo* info, int kind, int which) const
{
    // The list ignores "which" and gives the spacing of its first item, or 0 if there is none.
    if (const auto* list = pointBars(info, kind))
        return firstSpace(*list);
    const auto* bars = dynamic_cast<const TNSpace1BarInfo*>(info);
    // A single set knows the first spacing only, so any other "which" gives 0.
    return bars && which == 1 ? bars->getSpace() : 0;
}

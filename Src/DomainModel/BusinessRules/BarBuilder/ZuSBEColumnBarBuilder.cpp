/*
 * Answers questions about a column's bars from the parsed description. The kind decides which list
 * class is tried, and where kind and class do not fit the helpers give null, which the methods
 * turn into 0, false or BarLevelNone. Point bars are looked up by bar; for line bars the base
 * class gives grade and diameter, and its index counts the items of the list.
 */
#include "DomainModel/BusinessRules/BarBuilder/ZuSBEColumnBarBuilder.h"

#include "BarInfoModel/BarInfo/Column/TColumnVertBarInfosEx.h"
#include "BarInfoModel/BarInfo/Column/TDYQSBEColumnHoopBarInfos.h"
#include "DomainModel/BusinessRules/BarBuilder/BarsOfList.h"
#include "DomainModel/ZuSBECommon/Missing.h"

namespace {

// A null description passes through the cast as null, so callers need only test the result.
const TColumnVertBarInfosEx* pointBars(const TBaseBarInfo* info, int kind)
{
    return kind == PointBar ? dynamic_cast<const TColumnVertBarInfosEx*>(info) : nullptr;
}

const TColumnHoopBarInfos2009* hoops(const TBaseBarInfo* info, int kind)
{
    return kind == LineBar ? dynamic_cast<const TColumnHoopBarInfos2009*>(info) : nullptr;
}

const TColumnVertBarInfoEx* itemOfPointBar(const TBaseBarInfo* info, int kind, int index)
{
    const auto* list = pointBars(info, kind);
    // In "3C20+3C16" index 2 gives the C20 item, since 3 > 2, and index 3 the C16 item, since 3 >
    // 3 fails and 6 > 3 holds. Index 6 gives null. A first item with a spacing answers for every
    // index.
    return list ? itemOfBar(*list, index) : nullptr;
}

} // namespace

std::unique_ptr<TBaseBarInfo> ZuSBEColumnBarBuilder::getBarInfoClass(int kind) const
{
    switch (kind) {
    case PointBar:
        return std::make_unique<TColumnVertBarInfosEx>();
    case LineBar:
        return std::make_unique<TDYQSBEColumnHoopBarInfos>();
    default:
        // Any other kind gets a single hoop description and not a list; neither helper above
        // accepts that kind, so getCount answers 0 for it.
        return std::make_unique<TColumnHoopBarInfo2009>();
    }
}

TRUVBarLevel ZuSBEColumnBarBuilder::getBarLevel(const TBaseBarInfo* info, int kind, int index) const
{
    // The fallbacks differ: a line bar without an item gets the default grade of the base class, a
    // point bar BarLevelNone.
    if (kind == LineBar)
        return IZuSBEBarBuilder::getBarLevel(info, kind, index);
    const auto* item = itemOfPointBar(info, kind, index);
    return item ? TRUVBarLevel(item->getLevel()) : BarLevelNone;
}

double ZuSBEColumnBarBuilder::getDiameter(const TBaseBarInfo* info, int kind, int index) const
{
    if (kind == LineBar)
        return IZuSBEBarBuilder::getDiameter(info, kind, index);
    const auto* item = itemOfPointBar(info, kind, index);
    return item ? item->getDiameter() : 0;
}

int ZuSBEColumnBarBuilder::getCount(const TBaseBarInfo* info, int kind) const
{
    if (missing(info, "pBarInfo为空"))
        return 0;
    // Point bars are added up over the items, so "3C20+3C16" gives 6.
    if (const auto* bars = pointBars(info, kind))
        return barCount(*bars);
    const auto* list = hoops(info, kind);
    // For hoops this is the number of items in the list, not of bars.
    return list ? list->getCount() : 0;
}

int ZuSBEColumnBarBuilder::getSpace(const TBaseBarInfo* info, int kind, int which) const
{
    if (missing(info, "pBarInfo为空"))
        return 0;
    // For point bars the first item's spacing is the answer whatever "which" says.
    if (const auto* bars = pointBars(info, kind))
        return firstSpace(*bars);
    const auto* list = hoops(info, kind);
    // Hoops answer for the first spacing only; any other "which" gives 0.
    return list && which == 1 ? firstSpace(*list) : 0;
}

bool ZuSBEColumnBarBuilder::GetHasStar(const TBaseBarInfo* info, int kind, int index) const
{
    if (missing(info, "pBarInfo为空"))
        return false;
    // The mark belongs to the item and so to all its bars: in "*3C20+3C16" bars 0 to 2 have the
    // star and bars 3 to 5 do not.
    const auto* item = itemOfPointBar(info, kind, index);
    return item && item->getHasStar();
}

bool ZuSBEColumnBarBuilder::GetHasWell(const TBaseBarInfo* info, int kind, int index) const
{
    // Null needs no test here, as it ends as a null item and so as false.
    const auto* item = itemOfPointBar(info, kind, index);
    return item && item->getHasWell();
}

// What a parsed description says where no kind of member knows better: an index counts the items of a list, and a
// single set of bars answers every index.

#pragma once

#include "BarInfoModel/BarInfo/Core/TBarInfo.h"
#include "BarInfoModel/BarInfo/Core/TBarInfos.h"

// Null without a description, and when the list has no such item.
inline const TBarInfo* itemAt(const TBaseBarInfo* info, int index)
{
    const auto* list = dynamic_cast<const TBarInfos*>(info);
    return dynamic_cast<const TBarInfo*>(list ? list->getItems(index) : info);
}

inline TRUVBarLevel levelOfItem(const TBaseBarInfo* info, int index)
{
    constexpr TRUVBarLevel unknownLevel = HRBF335; // of a description that names no grade
    const auto* list = dynamic_cast<const TBarInfos*>(info);
    const bool hasOneItem = list && list->getCount() == 1; // its grade is that of every bar
    const TBarInfo* bars = itemAt(info, hasOneItem ? 0 : index);
    return bars ? TRUVBarLevel(bars->getLevel()) : unknownLevel;
}

inline double diameterOfItem(const TBaseBarInfo* info, int index)
{
    const TBarInfo* bars = itemAt(info, index);
    return bars ? bars->getDiameter() : 0;
}

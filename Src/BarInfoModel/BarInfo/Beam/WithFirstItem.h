// Lets a beam list answer for its first bar set; a list of rows for the first set of its first row.
// Without such a set every number is 0.

#pragma once

#include "BarInfoModel/BarInfo/Core/TBarInfosList.h"
#include "BarInfoModel/BarInfo/Core/TBarInfosOf.h"
#include "BarInfoModel/BarInfo/General/TNBarInfo.h"

#include <type_traits>

template <class List>
class WithFirstItem : public List
{
public:
    int getFirstCount() const { return readFirst(&TNBarInfo::getCount); }
    int getFirstDefaultCount() const { return readFirst(&TNBarInfo::getDefaultCount); }
    int getFirstLevel() const { return readFirst(&TNBarInfo::getLevel); }
    double getFirstDiameter() const { return readFirst(&TNBarInfo::getDiameter); }
    std::uint8_t getFirstDiameterId() const { return readFirst(&TNBarInfo::getDiameterId); }
    int getFirstSpace2() const { return 0; } // no set of a beam has a second spacing
    bool isFirstEmpty() const { return !firstItem() || firstItem()->isEmpty(); }

    void setFirstCount(int count)
    {
        if (TNBarInfo* item = firstItem())
            item->setCount(count);
    }

protected:
    template <class Item = TNBarInfo>
    Item* firstItem() const
    {
        if constexpr (std::is_base_of_v<TBarInfosList, List>)
            return this->getCount() > 0 ? static_cast<Item*>(this->getItems(0)->getItems(0)) : nullptr;
        else
            return static_cast<Item*>(this->getItems(0));
    }

    template <class Value, class Item>
    Value readFirst(Value (Item::*reader)() const) const
    {
        const Item* item = firstItem<Item>();
        return item ? (item->*reader)() : Value();
    }
};

// One row of a beam: a "+" list of one kind of bar sets.
template <class Item, BarListForm form = BarListForm{}>
using TBeamBarInfosOf = TBarInfosOf<Item, form, WithFirstItem<TBarInfos>>;

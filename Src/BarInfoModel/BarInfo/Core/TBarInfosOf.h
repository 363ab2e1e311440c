// A list of one kind of items. A further list is one line that says what its texts look like:
//   class TBeamBottomBarInfos : public TBarInfosOf<TBeamBottomBarInfo, BarListForm{.maxItemCount = 3}> {};
// Rules that look at several items go into its parseStringWithVersion, behind that of the base.

#pragma once

#include "BarInfoModel/BarInfo/Core/TBarInfos.h"

struct BarListForm
{
    char separator = '+';
    int maxLength = 255;
    std::uint8_t maxItemCount = 255;
};

template <class Item, BarListForm form = BarListForm{}, class Base = TBarInfos>
class TBarInfosOf : public Base
{
public:
    Item* getBarInfo(int index) const { return static_cast<Item*>(this->getItems(index)); }
    std::vector<Item*> items() const { return this->template itemsAs<Item>(); }
    using Base::addBarInfo;

protected:
    TBaseBarInfo* addBarInfo() override { return this->template appendNew<Item>(); }
    char getSeparator() const override { return form.separator; }
    int getMaxLength() const override { return form.maxLength; }
    std::uint8_t getMaxItemCount() const override { return form.maxItemCount; }
};

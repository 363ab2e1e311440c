// What a "+" list says of the bars that it stands for.

#pragma once

// The item that a bar comes from. A first item with a spacing stands for every bar. Null: no such bar.
template <class List>
auto* itemOfBar(const List& list, int index)
{
    auto* item = list.getBarInfo(0);
    if (!item || item->getSpace() != item->getDefaultSpace())
        return item;
    int bars = 0;
    for (int i = 0; i < list.getCount(); ++i) {
        item = list.getBarInfo(i);
        bars += item->getCount();
        if (bars > index)
            return item;
    }
    return decltype(item)(nullptr);
}

template <class List>
int barCount(const List& list)
{
    int bars = 0;
    for (int i = 0; i < list.getCount(); ++i)
        bars += list.getBarInfo(i)->getCount();
    return bars;
}

template <class List>
int firstSpace(const List& list)
{
    const auto* item = list.getBarInfo(0);
    return item ? item->getSpace() : 0;
}

// What a "+" list says of the bars that it stands for.

#pragma once

// The item that a bar comes from, by the counts of the items. Null: no such bar.
template <class List>
auto countedItemOfBar(const List& list, int index) -> decltype(list.getBarInfo(0))
{
    int bars = 0;
    for (int i = 0; i < list.getCount(); ++i) {
        auto* item = list.getBarInfo(i);
        bars += item->getCount();
        if (bars > index)
            return item;
    }
    return nullptr;
}

// The same, but a first item with a spacing stands for every bar.
template <class List>
auto* itemOfBar(const List& list, int index)
{
    auto* first = list.getBarInfo(0);
    return first && first->getSpace() != first->getDefaultSpace() ? first : countedItemOfBar(list, index);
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

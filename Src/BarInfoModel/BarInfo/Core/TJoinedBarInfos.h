// Several descriptions in one text, joined by a separator. The notation nests three such lists:
// bar sets by "+" (TBarInfos), rows of those by "/" (TBarInfosList), and those by "," (TBarInfoListArray).
// A list owns its items and makes them anew at every parse, even at one that fails: keep no pointer to one.

#pragma once

#include "BarInfoModel/BarInfo/Core/TBaseBarInfo.h"

#include <cstdint>
#include <memory>
#include <vector>

class TJoinedBarInfos : public TBaseBarInfo
{
public:
    QString toString() const override;
    double getMaxDiameter() const override; // 0 without items
    double getMinDiameter() const override; // the largest double without items

    int getCount() const { return int(m_FList.size()); } // of items, not of bars
    void clear() { m_FList.clear(); }

protected:
    virtual char getSeparator() const = 0;
    virtual std::uint8_t getMaxItemCount() const { return 255; }
    virtual TBaseBarInfo* addItemFor(QStringView piece, int index) = 0; // the item that is to read the piece

    void parseStringWithVersion(QStringView text, int version) override;
    void makeEmpty() override { clear(); }
    void checkPieceCount(std::size_t count) const;

    TBaseBarInfo* itemAt(int index) const; // null outside the list
    void append(std::unique_ptr<TBaseBarInfo> item) { m_FList.push_back(std::move(item)); }
    void removeAt(int index); // nothing outside the list

    template <class Item>
    Item* appendNew()
    {
        append(std::make_unique<Item>());
        m_FList.back()->setNotifyEnabled(false); // the list itself tells of changes
        return static_cast<Item*>(m_FList.back().get());
    }

    template <class Item>
    std::vector<Item*> itemsAs() const
    {
        std::vector<Item*> items;
        for (const auto& item : m_FList)
            items.push_back(static_cast<Item*>(item.get()));
        return items;
    }

private:
    std::vector<std::unique_ptr<TBaseBarInfo>> m_FList; // in the order of the text
};

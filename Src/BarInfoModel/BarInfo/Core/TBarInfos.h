// Several descriptions in one text, joined by a separator: "2B20+2C20". The items may be lists themselves.
// The list owns its items and makes them anew at every parse, even at one that fails: keep no pointer to one.

#pragma once

#include "BarInfoModel/BarInfo/Core/TBaseBarInfo.h"

#include <cstdint>
#include <memory>
#include <vector>

class TBarInfos : public TBaseBarInfo
{
public:
    TBarInfos() { setNotifyEnabled(false); }

    QString toString() const override;
    double getMaxDiameter() const override; // 0 without items
    double getMinDiameter() const override; // the largest double without items

    int getCount() const { return int(m_FList.size()); } // of items, not of bars
    TBaseBarInfo* getItems(int index) const;             // null outside the list
    void addBarInfo(std::unique_ptr<TBaseBarInfo> item);
    void deleteByIndex(int index);
    void clear() { m_FList.clear(); }

protected:
    virtual TBaseBarInfo* addBarInfo() = 0; // appends a new item of the list's own grammar
    virtual char getSeparator() const { return '+'; }
    virtual std::uint8_t getMaxItemCount() const { return 255; }

    void parseStringWithVersion(QStringView text, int version) override;
    void makeEmpty() override { clear(); }

private:
    std::vector<std::unique_ptr<TBaseBarInfo>> m_FList; // in the order of the text
};

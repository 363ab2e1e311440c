// Several bar sets in one text: "2B20+2C20". For a list of one kind of sets see TBarInfosOf.h.

#pragma once

#include "BarInfoModel/BarInfo/Core/TJoinedBarInfos.h"

class TBarInfos : public TJoinedBarInfos
{
public:
    TBarInfos() { setNotifyEnabled(false); }

    TBaseBarInfo* getItems(int index) const { return itemAt(index); } // null outside the list
    void addBarInfo(std::unique_ptr<TBaseBarInfo> item) { append(std::move(item)); }
    void deleteByIndex(int index) { removeAt(index); }
    bool hasNoSeparator() const { return !toString().contains(QLatin1Char(getSeparator())); }

protected:
    virtual TBaseBarInfo* addBarInfo() = 0; // appends a new item of the list's own grammar
    char getSeparator() const override { return '+'; }

private:
    TBaseBarInfo* addItemFor(QStringView, int) final { return addBarInfo(); }
};

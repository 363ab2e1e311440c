// Several lists of rows, one for each stretch of a member: "2-2C25/2C22,3C25".
// Reads the full-width comma and brackets of a Chinese keyboard as well.

#pragma once

#include "BarInfoModel/BarInfo/Core/TBarInfosList.h"

class TBarInfoListArray : public TJoinedBarInfos
{
public:
    void parseString(QStringView text, int version) override;

    TBarInfosList* getItems(int index) const { return static_cast<TBarInfosList*>(itemAt(index)); }
    virtual void deleteItem(int index) { removeAt(index); }

protected:
    virtual TBarInfosList* addBarInfosList() = 0; // appends a new entry of the array's own kind

    char getSeparator() const override { return ','; }
    bool canGrowWhenWritten() const override { return true; }

private:
    TBaseBarInfo* addItemFor(QStringView, int) final { return addBarInfosList(); }
};

// Rows of bars, each a list of bar sets: "2C25+2C22/4C25". For rows of one kind see TBarInfosListOf.h.

#pragma once

#include "BarInfoModel/BarInfo/Core/TBarInfos.h"

class TBarInfosList : public TJoinedBarInfos
{
public:
    TBarInfos* getItems(int index) const { return static_cast<TBarInfos*>(itemAt(index)); } // null outside
    virtual void deleteItem(int index) { removeAt(index); }
    virtual int getReserved() const { return 0; }

protected:
    virtual TBarInfos* addBarInfos() = 0; // appends a new row of the list's own kind
    // Asked before a row is made for the piece. False refuses the text with that error.
    virtual bool checkItem(QStringView piece, int index, QString& error) const;

    char getSeparator() const override { return '/'; }
    bool canGrowWhenWritten() const override { return true; }

private:
    TBaseBarInfo* addItemFor(QStringView piece, int index) final;
};

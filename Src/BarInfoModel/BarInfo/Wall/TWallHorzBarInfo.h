// The horizontal bars of a wall: rows in brackets, then spacing and length where there are any.
// "(2)C12@200[1500]". The count of the base is the number of rows.

#pragma once

#include "BarInfoModel/BarInfo/Core/TBarInfosOf.h"
#include "BarInfoModel/BarInfo/General/TNSpace1LengthBarInfo.h"

class TWallHorzBarInfo : public TNSpace1LengthBarInfo
{
public:
    QString toString() const override;

    int getDefaultCount() const override { return 2; }
    virtual bool hasStar() const { return false; }
    using TNSpace1LengthBarInfo::setSpace;
    void checkRowsAndSpace() const;

protected:
    void parseStringWithVersion(QStringView text, int version) override;
};

// Several kinds in one line. Each has its spacing, or the last has that of all: "(2)C12/(2)C10@200".
// Where one has a length, each has spacing and length.
class TWallHorzBarInfoOneLine : public TBarInfosOf<TWallHorzBarInfo, BarListForm{.separator = '/'}>
{
public:
    bool hasAnyLength() const;
    virtual void checkItems() const;

protected:
    void parseStringWithVersion(QStringView text, int version) override;
    bool canGrowWhenWritten() const override { return true; }
};

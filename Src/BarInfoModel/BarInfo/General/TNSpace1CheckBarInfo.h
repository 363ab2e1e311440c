// Bars by count, or rows of bars by spacing, within their limits: "4C25", "2A8@200".
// A grammar with other limits overrides checkBarInfo with another of the checks.
// Only hosts call checkCountAndSpace and checkSpaceAndCount.

#pragma once

#include "BarInfoModel/BarInfo/General/TNSpace1BarInfo.h"

class TNSpace1CheckBarInfo : public TNSpace1BarInfo
{
public:
    virtual void checkBarInfo() const { checkCountOrRows(); }

    void checkCountOrRows() const;   // before a spacing the count means rows
    void checkCountAndSpace() const; // the spacing may be left out
    void checkSpaceAndCount() const; // the count may be left out
    void checkRowsSpace() const;

protected:
    void parseStringWithVersion(QStringView text, int version) override;
};

class TNSpace1CheckBarInfo1 : public TNSpace1CheckBarInfo
{
};

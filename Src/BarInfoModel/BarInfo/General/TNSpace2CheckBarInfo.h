// Bars by count, or rows of bars by one or two spacings, within their limits: "4C8", "2C8@100/200".
// Only hosts call checkSingleSpace.

#pragma once

#include "BarInfoModel/BarInfo/General/TNSpace2BarInfo.h"

class TNSpace2CheckBarInfo : public TNSpace2BarInfo
{
public:
    virtual int getMaxCount() const;

    void checkCountRowsSpaces() const;
    void checkSingleSpace() const; // the same, and no second spacing

protected:
    void parseStringWithVersion(QStringView text, int version) override;
};

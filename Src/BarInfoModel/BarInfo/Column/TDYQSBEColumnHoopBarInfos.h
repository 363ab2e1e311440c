// The hoop that the user types for a column in the section editor: one, without a count.

#pragma once

#include "BarInfoModel/BarInfo/Column/TColumnHoopBarInfos2009.h"

class TDYQSBEColumnHoopBarInfos
    : public TBarInfosOf<TColumnHoopBarInfo2009, BarListForm{.maxItemCount = 1}, TColumnHoopBarInfos2009>
{
protected:
    void parseStringWithVersion(QStringView text, int version) override;
};

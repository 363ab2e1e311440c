// The outer and the inner hoop of a column, joined by "+". Only one of them may give limb counts.

#pragma once

#include "BarInfoModel/BarInfo/Column/TColumnHoopBarInfo2009.h"
#include "BarInfoModel/BarInfo/Core/TBarInfosOf.h"

class TColumnHoopBarInfos2009 : public TBarInfosOf<TColumnHoopBarInfo2009, BarListForm{.maxItemCount = 2}>
{
protected:
    void parseStringWithVersion(QStringView text, int version) override;
};

// The longitudinal bars of a column as "+" list of sets that each have a count.

#pragma once

#include "BarInfoModel/BarInfo/Column/TColumnVertBarInfo.h"
#include "BarInfoModel/BarInfo/Core/TBarInfosOf.h"

class TColumnVertBarInfos : public TBarInfosOf<TColumnVertBarInfo, BarListForm{.maxLength = 100}>
{
};

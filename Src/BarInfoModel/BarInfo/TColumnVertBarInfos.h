// The longitudinal bars of a column as "+" list of sets that each have a count.

#pragma once

#include "BarInfoModel/BarInfo/TBarInfosOf.h"
#include "BarInfoModel/BarInfo/TColumnVertBarInfo.h"

class TColumnVertBarInfos : public TBarInfosOf<TColumnVertBarInfo, BarListForm{.maxLength = 100}>
{
};

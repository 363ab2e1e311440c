// The bars along one side of a column in rows, "4C25/2C20", and those of two sides: "4C25/2C20;4C22".

#pragma once

#include "BarInfoModel/BarInfo/Column/TColumnVertBarInfos.h"
#include "BarInfoModel/BarInfo/Core/TBarInfosListOf.h"
#include "BarInfoModel/BarInfo/Core/WithOtherSide.h"

class TColumnVertBarInfoOneSide : public TBarInfosListOf<TColumnVertBarInfos>
{
};

class TColumnVertBarInfoList : public WithOtherSide<TColumnVertBarInfoOneSide>
{
};

// The starter bars of a column: "4C25", "4C25+2C20".

#pragma once

#include "BarInfoModel/BarInfo/Core/TBarInfosOf.h"
#include "BarInfoModel/BarInfo/General/TCountLevelDiamBarInfo.h"

class TColumnStickBarInfo : public TCountLevelDiamBarInfo
{
};

class TColumnStickBarInfos : public TBarInfosOf<TColumnStickBarInfo>
{
};

// Bar sets that each have a count: "2C25+2C20".

#pragma once

#include "BarInfoModel/BarInfo/Core/TBarInfosOf.h"
#include "BarInfoModel/BarInfo/General/TCountLevelDiamBarInfo.h"

class TCountLevelDiamBarInfos : public TBarInfosOf<TCountLevelDiamBarInfo>
{
};

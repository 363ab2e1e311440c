// Two bar sets, each given by its count or its spacing: "4C25/A8@200".

#pragma once

#include "BarInfoModel/BarInfo/Core/TBarInfosOf.h"
#include "BarInfoModel/BarInfo/General/TMutexNSpace1BarInfo.h"

class TMutexNSpace1BarInfos
    : public TBarInfosOf<TMutexNSpace1BarInfo, BarListForm{.separator = '/', .maxItemCount = 2}>
{
};

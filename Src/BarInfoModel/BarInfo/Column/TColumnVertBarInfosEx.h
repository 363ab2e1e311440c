// The same with sets that may be given by their spacing: "3C20+2C16", "C12@150".

#pragma once

#include "BarInfoModel/BarInfo/Column/TColumnVertBarInfoEx.h"
#include "BarInfoModel/BarInfo/Column/TColumnVertBarInfos.h"

class TColumnVertBarInfosEx
    : public TBarInfosOf<TColumnVertBarInfoEx, BarListForm{.maxLength = 100}, TColumnVertBarInfos>
{
};

// The bars of a haunch in rows, "4C25 2/2", and those of the haunches at both ends of a span: "2C25;3C25".

#pragma once

#include "BarInfoModel/BarInfo/Beam/BeamCountBarInfos.h"
#include "BarInfoModel/BarInfo/Beam/TBeamBarInfosList.h"
#include "BarInfoModel/BarInfo/Core/WithOtherSide.h"

class TBeamHaunchingBarInfoOneSide
    : public TBeamBarInfosListOf<TBeamHaunchingBarInfoOneSide, TBeamSupportBarInfos, TBeamSupportBarInfo,
                                 RowListForm{.maxLength = 50, .maxRowCount = kMostBeamRows}>
{
};

class TBeamHaunchingBarInfo : public WithOtherSide<TBeamHaunchingBarInfoOneSide>
{
};

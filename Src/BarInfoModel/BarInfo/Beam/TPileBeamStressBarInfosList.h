// The main bars of a pile beam, in one row or two: "6C25 2/4".

#pragma once

#include "BarInfoModel/BarInfo/Beam/BeamCountBarInfos.h"
#include "BarInfoModel/BarInfo/Beam/TBeamBarInfosList.h"

class TPileBeamStressBarInfosList
    : public TBeamBarInfosListOf<TPileBeamStressBarInfosList, TPileBeamStressBarInfos, TPileBeamStressBarInfo,
                                 RowListForm{.maxRowCount = 2}>
{
};

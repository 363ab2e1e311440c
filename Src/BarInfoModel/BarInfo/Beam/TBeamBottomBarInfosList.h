// The bottom bars of a beam in rows: "6C25 2(-2)/4". Here an older text may have numbers in brackets too.

#pragma once

#include "BarInfoModel/BarInfo/Beam/TBeamBarInfosList.h"
#include "BarInfoModel/BarInfo/Beam/TBeamBottomBarInfo.h"

class TBeamBottomBarInfosList
    : public TBeamBarInfosListOf<TBeamBottomBarInfosList, TBeamBottomBarInfos, TBeamBottomBarInfo,
                                 RowListForm{.maxLength = 50, .maxRowCount = kMostBeamRows}>
{
public:
    QString GetValidString(const QString& text, TNBarInfo* item) override;
};

// The top bars in the middle of a span in rows, with their stand bars: "4C25 2/2+(2C12)".
// Operations that take a text throw as a parse does, and then change nothing.

#pragma once

#include "BarInfoModel/BarInfo/Beam/TBeamBarInfosList.h"
#include "BarInfoModel/BarInfo/Beam/TBeamSpanBarInfo.h"

class TBeamSpanBarInfosList
    : public TBeamBarInfosListOf<TBeamSpanBarInfosList, TBeamSpanBarInfos, TBeamSpanBarInfo,
                                 RowListForm{.maxLength = 50, .maxRowCount = kMostBeamRows}>
{
public:
    using TBeamBarInfosList::ClearStandBar;
    using TBeamBarInfosList::HasStandBar;
    using TBeamBarInfosList::RetainStandBar;

    void AppendRowsFromString(const QString& text); // each row of the text behind the same row of the list
    void SetStandBar(const QString& text);          // those of the text replace the list's own
    bool IsSameStandBar(const QString& text) const;
};

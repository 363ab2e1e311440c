// The through bars of a beam in rows, "6C25 4/2", and the ranges of spans of their sets.
// The text does not carry the ranges: every parse, even one that fails, leaves the sets without any.
// Only hosts call parseLastCreated, HasSpanRange, IsInSpanRange, ClearSpanRanges, SetMissingSpanRanges,
// ClipSpanRanges, ReplaceSpanRange, ShiftSpanRanges, GetStandBarString and GetNoStandBarString.

#pragma once

#include "BarInfoModel/BarInfo/Beam/TBeamBarInfosList.h"
#include "BarInfoModel/BarInfo/Beam/TBeamThroughBarInfo.h"

inline constexpr RowListForm kThroughBarRows{.maxLength = 200, .maxRowCount = kMostBeamRows};

class TBeamThroughBarInfosList : public TBeamBarInfosListOf<TBeamThroughBarInfosList, TBeamThroughBarInfos,
                                                            TBeamThroughBarInfo, kThroughBarRows>
{
public:
    std::unique_ptr<TNBarInfo> createBarInfo() override;
    void parseLastCreated(QStringView text, int version); // only while the caller keeps that set

    bool HasSpanRange() const;
    bool IsInSpanRange(int first, int last) const; // no range reaches beyond these spans

    void ClearSpanRanges();
    void SetMissingSpanRanges(int start, int end);
    void ClipSpanRanges(int first, int last);
    void ReplaceSpanRange(int oldStart, int oldEnd, int newStart, int newEnd, bool includeMissing);
    bool ShiftSpanRanges(int delta); // false, and unchanged, when one would leave the span numbers

protected:
    void parseStringWithVersion(QStringView text, int version) override;

private:
    std::vector<TBeamThroughBarInfo*> sets() const;

    TBeamThroughBarInfo* m_lastCreated = nullptr;
};

// With stand bars: "2C25+(2C12)".
class TBeamStandThroughBarInfosList
    : public TBarInfosListOf<TBeamStandThroughBarInfos, kThroughBarRows, TBeamThroughBarInfosList>
{
public:
    std::unique_ptr<TBeamBarInfosList> createBarInfosList() const override;

    using TBeamBarInfosList::ClearStandBar;
    using TBeamBarInfosList::RetainStandBar;

    // The two halves of a description's text. They throw when this grammar can't read it.
    static QString GetStandBarString(const IBaseBarInfo* description);
    static QString GetNoStandBarString(const IBaseBarInfo* description);
};

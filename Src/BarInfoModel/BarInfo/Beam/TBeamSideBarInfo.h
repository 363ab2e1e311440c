// The side bars of a beam, by count or spacing: structural ones, "G4C12", or torsion bars, "NC12@200".
// Structural bars may name their spans, "G4C12[1-3]". That range is never written back.

#pragma once

#include "BarInfoModel/BarInfo/Beam/TBeamThroughBarInfo.h"

class TBeamSideBarInfo : public TBeamThroughBarInfo
{
public:
    QString toString() const override;

    bool isTorsion() const { return m_torsion; }
    std::int16_t getSpace() const { return m_space; } // 0: given by count
    void checkSideBar() const;

    // Gives the text before the range. Start and end are only set when there is one.
    static QString parseSpanRange(QStringView text, bool& found, int& start, int& end);

    void setSideSpanRange(int start, int end); // nothing unless the start is below the end
    void clearSideSpanRange();
    int getSideStartSpan() const { return m_sideSpans.start; }
    int getSideEndSpan() const { return m_sideSpans.end; }

    const SpanRange& getSideSpanRange() const { return m_sideSpans; }
    void shiftSideSpanRange(int delta) { m_sideSpans.shift(delta); } // unchecked and without notification

protected:
    void parseStringWithVersion(QStringView text, int version) override;

private:
    SpanRange m_sideSpans;
    std::int16_t m_space = 0;
    bool m_torsion = false;
};

class TBeamSideBarInfos
    : public TBeamBarInfosOf<TBeamSideBarInfo, BarListForm{.maxLength = 200, .maxItemCount = 6}>
{
public:
    std::int16_t getFirstSpace() const { return readFirst(&TBeamSideBarInfo::getSpace); }

    bool HasSideSpanRange() const;                   // of the first set; true without any
    bool AppliesToSpan(int ownSpan, int span) const; // a set without a range applies to its own span

    void ClearSideSpanRanges();
    void SetMissingSideSpanRanges(int start, int end);
    bool ShiftSideSpanRanges(int delta); // false, and unchanged, when one would leave the span numbers

    // These two keep the ranges that are set, or clear all. What they work out goes to the sets without one.
    void ClipSideSpanRanges(int start, int end);
    void ReplaceSideSpanRange(int oldStart, int oldEnd, int newStart, int newEnd);

private:
    std::vector<TBeamSideBarInfo*> filledItems() const;
};

// Tries out where the bars of a section would stand, any number of times, and puts them back in the end.
// A formula that fails leaves its bar where it was before the trials, as it will for good, but is not lost.

#pragma once

#include "DomainModel/ZuSBEGeoCommon/ZuAssistLine.h"
#include "DomainModel/ZuSBEGeoCommon/ZuAssistPoint.h"

#include <vector>

class ZuSBESectionBarEO;

class TrialPlacing
{
public:
    explicit TrialPlacing(ZuSBESectionBarEO& section);
    ~TrialPlacing(); // the outline manager's objects remain those of the last trial
    TrialPlacing(const TrialPlacing&) = delete;
    TrialPlacing& operator=(const TrialPlacing&) = delete;

    // At the outline manager's present offsets, without hooks and end bars
    void placeBars();
    void keep(); // the last trial: the bars stay there

private:
    void putBack();

    ZuSBESectionBarEO& m_section;
    std::vector<std::pair<ZuAssistPoint*, ZuAssistPoint>> m_points; // those of the bars, and what they were
    std::vector<std::pair<ZuAssistLine*, ZuAssistLine>> m_lines;
};

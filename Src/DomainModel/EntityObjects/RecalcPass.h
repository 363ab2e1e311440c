// What a recalculation or a preview asks again and again, found out once. The section keeps it while one runs:
// until its end no bar is added or deleted and no description changes.

#pragma once

#include "DomainModel/EntityObjects/LineBarGrid.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"

#include <optional>

struct RecalcPass
{
    std::optional<double> maxLineBarDiameter;
    std::optional<double> maxPointBarDiameter;
    std::optional<LineBarGrid> lineBars;
};

// Begins a pass, or goes on with the one that runs.
class ZuSBESectionBarEO::PassGuard
{
public:
    explicit PassGuard(const ZuSBESectionBarEO& section) : m_section(section), m_isOutermost(!section.m_pPass)
    {
        if (m_isOutermost)
            section.m_pPass = std::make_unique<RecalcPass>();
    }
    ~PassGuard()
    {
        if (m_isOutermost)
            m_section.m_pPass.reset();
    }
    PassGuard(const PassGuard&) = delete;
    PassGuard& operator=(const PassGuard&) = delete;

private:
    const ZuSBESectionBarEO& m_section;
    bool m_isOutermost;
};

// What a calculation of the container asks again and again, found out once. The container keeps it while one runs:
// until its end no description changes.

#pragma once

#include "DomainModel/BarContainer/Bars/ZuSBELineBar.h"
#include "DomainModel/BarContainer/Container/ZuSBEBaseBarContainer.h"
#include "DomainModel/EntityObjects/DecisiveBars.h"
#include "DomainModel/EntityObjects/LineBarGrid.h"

#include <optional>

struct ZuSBEBaseBarContainer::Pass
{
    std::optional<double> maxPointBarDiameter;
    std::optional<double> maxLineBarDiameter;
    std::optional<QHash<int, double>> pointBarDiameters; // by id
    std::optional<BarGrid<ZuSBEBar, ZuSBELineBar>> lineBars;
    std::optional<PlacedBars> placedBars; // this and the next while offsets are measured: no bar moves then
    std::optional<std::vector<SideWithBars>> sides;
    bool hasAlignedPointBars = false;
};

// Begins a pass, or goes on with the one that runs.
class ZuSBEBaseBarContainer::PassGuard
{
public:
    explicit PassGuard(const ZuSBEBaseBarContainer& container)
        : m_begun(container.m_pPass ? nullptr : &container.m_pPass)
    {
        if (m_begun)
            *m_begun = std::make_unique<Pass>();
    }
    ~PassGuard()
    {
        if (m_begun)
            m_begun->reset();
    }
    PassGuard(const PassGuard&) = delete;
    PassGuard& operator=(const PassGuard&) = delete;

private:
    std::unique_ptr<Pass>* m_begun;
};

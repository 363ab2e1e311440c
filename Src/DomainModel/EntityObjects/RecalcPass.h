// What a recalculation of the section asks again and again, found out once. The section keeps it while one runs:
// until its end no bar is added or deleted and no description changes.

#pragma once

#include "DomainModel/EntityObjects/LineBarGrid.h"

#include <optional>

struct RecalcPass
{
    std::optional<double> maxLineBarDiameter;
    std::optional<double> maxPointBarDiameter;
    std::optional<LineBarGrid> lineBars;
};

// A column as large as wanted: point bars in two rows along its long sides, and hoops side by side that wrap them,
// within one hoop around all. For measuring.

#pragma once

#include "Support/SampleSections.h"

// The sample member becomes it, a column or one with covers by formula. At least four point bars, half of them in each
// row.
std::unique_ptr<SampleSections> makeLargeColumn(int pointBarCount, int hoopCount,
                                                int member = sample::kRectangularColumn);

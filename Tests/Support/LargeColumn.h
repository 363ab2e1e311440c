// A column as large as wanted: point bars in two rows along its long sides, and hoops side by side that wrap them,
// within one hoop around all. For measuring.

#pragma once

#include "Support/SampleSections.h"

// The rectangular sample column becomes it. At least four point bars, half of them in each row.
std::unique_ptr<SampleSections> makeLargeColumn(int pointBarCount, int hoopCount);

// How the spacings of the axis grid are written: "100*10,200" is ten spacings of 100 and one of 200.

#pragma once

#include "StaticTexts/Text.h"

SHARED_CONST QString kAxisListSeparator = translated(",");
SHARED_CONST QString kAxisCountSeparator = translated("*");

// Other signs that a user may type for the two.
SHARED_CONST QString kAxisWideComma = translated("，");
SHARED_CONST QString kAxisTimesSign = translated("×");

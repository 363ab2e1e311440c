// Geometry as text, for stored records and JSON texts. Numbers have a decimal point in every locale.

#pragma once

#include "Geometry/CCurve2d.h"

#include <QString>

// printf into a new zero-terminated text, which the caller releases with free(); null without memory.
[[gnu::format(printf, 1, 2)]] char* formatCString(const char* format, ...);

QString pointText(const hxr::CVec2<double>& point); // "{X=… Y=…}"

// The line or arc in a text of CCurve2d::AsString; null when it holds none.
hxr::CRefPtr<hxr::CCurve2d> curveFromText(const char* text);

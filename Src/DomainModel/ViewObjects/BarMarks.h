// The marks that bars of the section and bars of a command's preview have in common.

#pragma once

#include "Drawing/KCoordTrans.h"
#include "Drawing/KDeviceContext.h"
#include "Geometry/CVec2.h"

#include <string>

inline constexpr int kHighlightColour = 0xFF8A00; // of bars that are hovered or selected
inline constexpr double kRingWidth = 1.5;         // world units
inline constexpr double kPiledRingWidth = 3.0;

// A point bar: a ring whose outer edge lies on the diameter, and the diameter as text in its middle.
void drawBarRing(HDC dc, const KCoordTrans& trans, const hxr::CVec2<double>& centre, double diameter,
                 double ringWidth, const std::wstring& text, int colour);

// A diagonal cross of twelve pixels, whatever the zoom.
void drawCross(HDC dc, const KCoordTrans& trans, const hxr::CVec2<double>& centre, double strokePixels,
               int colour);

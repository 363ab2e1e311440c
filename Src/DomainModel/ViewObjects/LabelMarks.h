// What the labels around a section have in common. Their texts grow with the section while the user zooms
// in, up to a largest height on the screen; their boxes keep a least height, so that they can be picked.

#pragma once

#include "Drawing/KCoordTrans.h"
#include "Drawing/KDeviceContext.h"
#include "Drawing/KDrawTypes.h"
#include "Geometry/CVec2.h"

#include <string>

class QString;

// The text stands at half its height beside or around the place. Its height is in world units.
void drawLabelText(HDC dc, const KCoordTrans& trans, const std::wstring& text,
                   const hxr::CVec2<double>& place, double angle, EnHorzAlign alignment, double height,
                   int colour);

int labelTextHeight(const KCoordTrans& trans, double height); // pixels on the screen

// In world units: a line of this point size on the screen, but at least the given height.
double labelBoxHeight(HDC dc, const KCoordTrans& trans, int pointSize, double leastHeight);

// In pixels of the application's font. Measure a text when it is set, not at every paint.
int labelTextWidth(const QString& text);

// The end of a dimension line of this direction: a stroke across it and a slanted one.
void drawDimensionTick(HDC dc, const KCoordTrans& trans, const hxr::CVec2<double>& end,
                       const hxr::CVec2<double>& direction, double halfLength, double width, int colour);

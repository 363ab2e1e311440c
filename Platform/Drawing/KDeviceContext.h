// The target of all drawing calls. A KPaintBuffer owns it; nobody else looks inside.

#pragma once

class KDeviceContext;
using HDC = KDeviceContext*;

constexpr int LOGPIXELSY = 90;

// LOGPIXELSY: 96 for every context, also null, so that label layouts agree on all screens. Else 0.
int GetDeviceCaps(HDC dc, int index);

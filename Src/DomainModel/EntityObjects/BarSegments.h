// Segments of line bars and end bars: reading the stored ones and comparing them.

#pragma once

#include "Rebar/ZuRebarTypes.h"

class ZuSBEBarEO;
namespace zu {
struct IZuSectionAssistLine;
}

// One without a readable curve is taken too: its formula gives the curve.
void addStoredSegments(const zu::ZuRecords<zu::IZuSectionAssistLine>& records, ZuSBEBarEO& bar);

bool haveEqualSegments(const ZuSBEBarEO& a, const ZuSBEBarEO& b);

// Frees the formulas of a section from bars that are about to be deleted. No bar moves, and each goes on following
// the outline.

#pragma once

#include <unordered_set>

class ZuSBEBarEO;
class ZuSBESectionBarEO;

// Where a formula refers to such a bar, by name or by its text, it gets the formula of that bar instead. A distance
// that comes from the diameter of such a bar is written out as it is now: nobody could tell it afterwards.
void detachFormulas(ZuSBESectionBarEO& section, const std::unordered_set<const ZuSBEBarEO*>& vanishing);

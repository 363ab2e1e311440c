// Turns the concrete cover and the diameters of the bars into the offsets of the guide lines, on which every bar
// stands, and brings the bars up to date afterwards. It runs after every edit. Keeps nothing.

#pragma once

#include "DomainModel/EntityObjects/ZuSBEPointBarEO.h"

#include <vector>

namespace hxr {
class CCurve2d;
}

class ZuSBEBHCEditRule
{
public:
    // First the offsets; then the outline manager's guide objects and side lines, and only then the bars.
    static void calcGuildLineOffset(ZuSBESectionBarEO* section);
    static void recalcAllBar(ZuSBESectionBarEO* section); // those of columns get their business types too

    // A side is the index of a guide line and of its edge. Only on columns must the bars stand on it.
    static std::vector<ZuSBEPointBarEO*> getPointBarsBySide(const ZuSBESectionBarEO* section, int side);

    // What the place of the bar makes it, whatever the user has made of it.
    static ZuSBEColumnBarType getPointBarInfoType(const ZuSBESectionBarEO* section,
                                                  const ZuSBEPointBarEO* bar);
    // The sides on which the bar stands. The curves belong to the side lines.
    static std::vector<hxr::CCurve2d*> getRelativeSideLines(const ZuSBESectionBarEO* section,
                                                            const ZuSBEPointBarEO* bar);

    static void eidt(double) {} // without effect, for callers that still have it

private:
    static void calcGuildLineOffsetForColumn(ZuSBESectionBarEO& section);
    static void calcGuildLineOffsetForCustomLine(ZuSBESectionBarEO& section);
    static void calcGuildLineOffsetForRF(ZuSBESectionBarEO& section);

    static void classificationPointBarsByActualPosition(ZuSBESectionBarEO& section);
    static void filterCornerBar(const std::vector<ZuSBEPointBarEO*>& cornerBars);
};

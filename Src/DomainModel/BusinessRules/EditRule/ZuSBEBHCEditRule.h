// Turns the concrete cover and the diameters of the bars into the offsets of the guide lines, on which every bar
// stands, and brings the bars up to date afterwards. It runs after every edit. Keeps nothing.
// Only hosts call getPointBarsBySide and calcGuildLineOffsetData.

#pragma once

#include "DomainModel/EntityObjects/ZuSBEPointBarEO.h"

#include <QVector>

#include <optional>
#include <vector>

namespace hxr {
class CCurve2d;
}

class ZuSBEBHCEditRule
{
public:
    // First the offsets; then the outline manager's guide objects and side lines, and only then the bars.
    static void calcGuildLineOffset(ZuSBESectionBarEO* section);
    // The same from the formulas of the bars, wherever these stand now: on line members offsets and bars depend
    // on each other, and this finds offsets that hold when the bars have followed. True when these and the guide
    // objects stand there now.
    static bool settleGuildLineOffset(ZuSBESectionBarEO* section);
    // Of every guide line of a column as soon as a point bar of this diameter is laid
    static double getColumnOffset(const ZuSBESectionBarEO& section, double newPointBarDiameter);
    static void recalcAllBar(ZuSBESectionBarEO* section); // those of columns get their business types too

    // A side is the index of a guide line and of its edge. Only on columns must the bars stand on it.
    static std::vector<ZuSBEPointBarEO*> getPointBarsBySide(const ZuSBESectionBarEO* section, int side);

    // What the place of the bar makes it, whatever the user has made of it.
    static ZuSBEColumnBarType getPointBarInfoType(const ZuSBESectionBarEO* section,
                                                  const ZuSBEPointBarEO* bar);
    // The sides on which the bar stands. The curves belong to the side lines.
    static std::vector<hxr::CCurve2d*> getRelativeSideLines(const ZuSBESectionBarEO* section,
                                                            const ZuSBEPointBarEO* bar);

    // Whether the recalculation of a line member takes this offset for the side; any other becomes 0.
    static bool isOffsetUsable(const ZuSBESectionBarEO& section, int side, double offset);

    // What the bars along a side need, without applying it: on line members by the side's cover formula, on the
    // others without the cover. The hoops along the side note anew which bars they hook.
    static void calcGuildLineOffsetData(ZuSBESectionBarEO* section, int count, QVector<double>& offsets);
    static double getGuildLineOffsetDistance(ZuSBESectionBarEO* section, int side);
    // What each side needs by this cover formula; nothing when it can't be read. A plain number is not rounded.
    static std::vector<std::optional<double>> getManualOffsetDistances(const ZuSBESectionBarEO& section,
                                                                       const QString& formula);

    static void eidt(double) {} // without effect, for callers that still have it

private:
    static void calcGuildLineOffsetForColumn(ZuSBESectionBarEO& section);
    static void calcGuildLineOffsetForCustomLine(ZuSBESectionBarEO& section);
    static void calcGuildLineOffsetForRF(ZuSBESectionBarEO& section);

    static void classificationPointBarsByActualPosition(ZuSBESectionBarEO& section);
    static void filterCornerBar(const std::vector<ZuSBEPointBarEO*>& cornerBars);
};

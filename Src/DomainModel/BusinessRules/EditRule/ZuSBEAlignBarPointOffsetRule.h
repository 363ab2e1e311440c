// How far a bar that is aligned to other bars stays off their axes: half the diameters of both. On columns and in
// civil air defence the largest diameters of the section count, elsewhere those of the bars concerned.
// Without state. The offset stays as it was when there is none.

#pragma once

#include <QString>

class ZuSBELineBarEO;
class ZuSBEPointBarEO;
class ZuSBESectionBarEO;
namespace hxr {
class CCurve2d;
}

class ZuSBEAlignBarPointOffsetRule
{
public:
    // While the bar is recalculated
    static bool getAlignBarPointOffset(const ZuSBESectionBarEO* section, const ZuSBELineBarEO* bar,
                                       double& offset);
    static bool getAlignBarPointOffset(const ZuSBESectionBarEO* section, const ZuSBEPointBarEO* bar,
                                       double& offset); // from the line bar nearest to its present place

    // For a point bar whose formula keeps it beside a line; its present place does not count. The line bar is the
    // one that runs along that line, of those that were there before the point bar; null when none is near.
    static double getOffsetFromLine(const ZuSBESectionBarEO& section, const ZuSBEPointBarEO& bar,
                                    const hxr::CCurve2d& line);
    static const ZuSBELineBarEO* getAlignedLineBar(const ZuSBESectionBarEO& section,
                                                   const ZuSBEPointBarEO& bar, const hxr::CCurve2d& line);
    // What a bar of this diameter will get once it is laid.
    static double getOffsetOfNewBarFromLine(const ZuSBESectionBarEO& section, double diameter,
                                            const hxr::CCurve2d& line);

    // While a bar is drawn, from the section's current description
    static bool getAlignBarPointOffsetForDrawLineBar(const ZuSBESectionBarEO* section, double& offset);
    static bool getAlignBarPointOffsetForDrawPointPar(const ZuSBESectionBarEO* section, double& offset);
    static bool getDrawLineBarOffsetByAllPointBar(const ZuSBESectionBarEO* section, double& offset);
    static bool getDrawLineBarOffsetByRefPointBar(const ZuSBESectionBarEO* section, double& offset);

    // The side keyword in formulas that stands for an offset to the right; the other one is the left.
    static QString getAlignOffsetSeg(const ZuSBESectionBarEO* section);

    // Of the bends of the bar's hooks, measured along the bar's axis. A sum, not halved.
    static double getLineBarHookMaxDiameter(const ZuSBESectionBarEO* section, const ZuSBELineBarEO* bar);
};

// How far a bar that is aligned to other bars keeps off their axes, so that they touch. On columns and in civil air
// defence the largest diameters of the section count, elsewhere those of the bars concerned.
// Without state. The offset stays as it was when there is none.

#pragma once

#include "DomainModel/ZuSBEGeoCommon/PlacedNow.h"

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
    // For a formula that keeps the bar beside this line. All others answer for their bar what this one does.
    static double getOffsetFromLine(const ZuSBESectionBarEO& section, const PlacedNow& bar,
                                    const hxr::CCurve2d& line);
    // The older line bar that a point bar touches there; null when none is near.
    static const ZuSBELineBarEO* getAlignedLineBar(const ZuSBESectionBarEO& section, int pointBarID,
                                                   const hxr::CCurve2d& line);

    // Of a bar that is there; of a line bar also before a calculation, by the point bars that it lists
    static bool getAlignBarPointOffset(const ZuSBESectionBarEO* section, const ZuSBELineBarEO* bar,
                                       double& offset);
    static bool getAlignBarPointOffset(const ZuSBESectionBarEO* section, const ZuSBEPointBarEO* bar,
                                       double& offset); // from the line bar nearest to its present place

    // Of the bar that the section's current description describes
    static bool getAlignBarPointOffsetForDrawLineBar(const ZuSBESectionBarEO* section, double& offset);
    static bool getAlignBarPointOffsetForDrawPointPar(const ZuSBESectionBarEO* section, double& offset);
    static bool getDrawLineBarOffsetByAllPointBar(const ZuSBESectionBarEO* section, double& offset);
    static bool getDrawLineBarOffsetByRefPointBar(const ZuSBESectionBarEO* section, double& offset);

    // The side keyword in formulas that stands for an offset to the right; the other one is the left.
    static QString getAlignOffsetSeg(const ZuSBESectionBarEO* section);

    // The diameter of the bends of the bar's hooks, along the bar's axis: they run around a bar that it touches.
    static double getLineBarHookMaxDiameter(const ZuSBESectionBarEO* section, const ZuSBELineBarEO* bar);
};

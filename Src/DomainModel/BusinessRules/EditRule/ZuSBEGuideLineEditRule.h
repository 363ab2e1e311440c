// Changes the cover formulas and offsets of guide lines as the user asks. The guide lines and their bars move with
// the next recalculation. Keeps nothing.
// Only hosts call fixedOffsetGuidLine and calcOffsetDistance.

#pragma once

#include <QString>

class ZuSBESectionBarEO;
namespace hxr {
class CCurve2d;
}

class ZuSBEGuideLineEditRule
{
public:
    // One formula for every side; true when it is new for one of them.
    static bool autoOffsetGuidLine(const QString& formula, ZuSBESectionBarEO* section);
    // For the selected guide lines, on a circle for all. False, with the reason for the user and nothing changed,
    // when the formula can't be read or one of them would leave the section.
    static bool manualOffsetGuidLine(const QString& formula, ZuSBESectionBarEO* section, QString& message);
    static void fixedOffsetGuidLine(double offset, ZuSBESectionBarEO* section); // every side

    // 0 for a formula that can't be read.
    static double calcOffsetDistance(ZuSBESectionBarEO* section, const QString& formula,
                                     const hxr::CCurve2d* guide, int side);
};

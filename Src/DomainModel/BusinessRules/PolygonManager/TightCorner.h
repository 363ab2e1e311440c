// A chamfer or rounding between two straight sides that is so short that its guide line would have room for one
// bar only. It has none: the bar stands where the guide lines of the sides meet. With the covers of the sides that
// place can be too near to the cut; then these guide lines lie deeper, so that side bars, corner bar and the hoop
// around them stay in line.

#pragma once

#include "DomainModel/BusinessRules/PolygonManager/GuideObjects.h"
#include "DomainModel/ZuSBEGeoCommon/CutCorner.h"

#include <QStringList>

#include <limits>
#include <optional>

// From end to end of the guide line. Two bars need more: a hoop and thicker bars will move it inwards.
inline constexpr double kRoomForOneBar = 40;
inline constexpr double kRoomWithoutBars = 50; // the first bar moves it, too
// With a bar in the middle of a longer one, a hoop around it would cut the bars of the sides.
inline constexpr double kLongestWithBarInMiddle = 90;
inline constexpr double kNoTightCorner = -std::numeric_limits<double>::infinity(); // however short that is

struct TightCorner
{
    double deeperBefore = 0; // so much more than its cover the side before the cut needs
    double deeperAfter = 0;
};

std::optional<TightCorner> tightCornerAt(const GuideObjects& guides, int edge); // nothing for any other edge

// How long the guide line of each edge may be in a tight corner. Two bars that stand on one keep it, there and at all
// cuts that are as long, or they would meet as bars get thicker. So does a hoop that was laid around two. A single bar
// in the middle wants none. Empty for an outline without cut corners.
std::vector<double> tightCornerLengths(const hxr::CPolygon& outline, const QStringList& pointBarFormulas,
                                       const QStringList& lineBarFormulas);

template <class PointBars, class LineBars>
std::vector<double> tightCornerLengths(const hxr::CPolygon* outline, const PointBars& pointBars,
                                       const LineBars& lineBars)
{
    if (!outline || !hasCutCorners(*outline))
        return {};
    QStringList places, legs;
    for (const auto* bar : pointBars) {
        places.append(bar->getFormula(0));
        if (bar->getGeoObjCount() > 1)
            places.append(bar->getFormula(bar->getGeoObjCount() - 1));
    }
    for (const auto* bar : lineBars) {
        for (int leg = 0; leg < bar->getGeoObjCount(); ++leg)
            legs.append(bar->getFormula(leg));
    }
    return tightCornerLengths(*outline, places, legs);
}

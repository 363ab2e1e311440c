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
inline constexpr double kNoTightCorner = -std::numeric_limits<double>::infinity(); // however short that is

struct TightCorner
{
    double deeperBefore = 0; // so much more than its cover the side before the cut needs
    double deeperAfter = 0;
};

std::optional<TightCorner> tightCornerAt(const GuideObjects& guides, int edge); // nothing for any other edge

// How long the guide line of each edge may be in a tight corner. Two bars that stand on one keep it, there and at all
// cuts that are as long, or they would meet as bars get thicker. Empty for an outline without cut corners.
std::vector<double> tightCornerLengths(const hxr::CPolygon& outline, const QStringList& formulasOfBars);

template <class PointBars>
std::vector<double> tightCornerLengths(const hxr::CPolygon* outline, const PointBars& bars)
{
    if (!outline || !hasCutCorners(*outline))
        return {};
    QStringList formulas;
    for (const auto* bar : bars)
        formulas.append(bar->getFormula(0));
    return tightCornerLengths(*outline, formulas);
}

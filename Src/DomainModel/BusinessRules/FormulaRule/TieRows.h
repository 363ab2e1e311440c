// Pairs the places of two point bars, each a single bar or a row, for the segments of a tie. Both bar models ask
// here, with formulas, curves and spacings.

#pragma once

#include "DomainModel/ZuSBEGeoCommon/BarObjects.h"

#include <functional>
#include <optional>

enum ZuSBEBarInfoSpaceType : int { NoSpace = 0, OneSpace = 1, TwoSpaces = 2, NoBarInfo = 3 };

template <class Description>
ZuSBEBarInfoSpaceType spaceTypeOf(const Description* info)
{
    if (!info)
        return NoBarInfo;
    if (info->getSpace(2) != 0)
        return TwoSpaces;
    return info->getSpace(1) != 0 ? OneSpace : NoSpace;
}

struct TieRow
{
    int id;
    BarObjects points;
    int startEndCode;
    std::optional<int> spacing; // nothing without a description
    QString lineFormula;
    hxr::CRefPtr<hxr::CCurve2d> line; // null for a single bar
};

template <class PointBar>
TieRow tieRowOf(const PointBar& bar, const hxr::CRefPtr<hxr::CCurve2d>& line)
{
    const auto* info = bar.getSBEBarInfo();
    return {bar.getSBEID(),        bar.getGeoObjs(),
            bar.getHaveStartEnd(), info ? std::optional(info->getSpace(1)) : std::nullopt,
            bar.getMultiFormula(), line};
}

// One formula for each segment. Without a spacing each bar of a row has one. isLeft tells the side keyword for the
// formula of a straight line.
QStringList tieSegmentFormulas(const TieRow& first, const TieRow& second, std::optional<int> spacing,
                               const std::function<bool(const QString&)>& isLeft);

bool runAgainstEachOther(const hxr::CCurve2d* line1, const hxr::CCurve2d* line2); // false for null

// How far a guide line must lie inside its edge to make room for the bars along it. Both bar models ask here,
// with curves, places and diameters; nothing knows a bar or a section.

#pragma once

#include "DomainModel/ZuSBEGeoCommon/WrappedBars.h"
#include "Geometry/CPolygon.h"
#include "Rebar/ZuRebarTypes.h"

#include <QString>

#include <optional>
#include <span>
#include <vector>

// Of the bars that stand on the curve; 0 without any.
double maxDiameterOn(const hxr::CCurve2d& curve, hxr::Extent extent, const std::vector<PlacedBar>& bars);
// Of the hooked bars on the guide line. A rectangle also counts those square to one of its ends.
double maxHookedDiameter(const std::vector<PlacedBar>& hookedBars, const hxr::CCurve2d& guide,
                         bool isRectangle);

// The value of a cover formula such as "bhc+dp/2+dl" in any case, as a whole number; nothing when it can't be read.
std::optional<double> coverFormulaValue(const QString& formula, double cover, double lineBarDiameter,
                                        double pointBarDiameter);
bool asksForLineBar(const QString& coverFormula);
bool asksForPointBar(const QString& coverFormula);

// At this offset inside the edge; null for an arc that is tighter.
hxr::CRefPtr<hxr::CCurve2d> guideLineAt(const hxr::CCurve2d& edge, double offset,
                                        const hxr::CPolygon& outline);
// Whether that guide line, if there is one, would run outside the section.
bool isOutOfPlace(const hxr::CCurve2d& edge, double offset, const hxr::CPolygon& outline);

// Both halves of a circle keep the same distance: the larger one. Other outlines keep their offsets.
void equalizeOffsetsOfCircle(std::span<double> offsets, const hxr::CPolygon& outline);

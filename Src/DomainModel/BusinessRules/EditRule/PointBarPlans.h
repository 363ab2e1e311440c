// Where the bars of a text go at the corners, along the sides or around a circle. Nothing is changed here.

#pragma once

#include "DomainModel/BusinessRules/EditRule/NewBars.h"
#include "DomainModel/ZuSBEGeoCommon/CutCorner.h"

// "2C25+1C20" gives "1C25", "1C25", "1C20", and a blank text no bars. Nothing for any other text without a count.
std::optional<QStringList> oneBarTextsOf(const QString& text);

// Where bars of this diameter stand at the corners of a column without overlapping. An edge that is one corner has its
// bar in the middle.
struct CornerPlace
{
    QString formula;
    hxr::CVec2<double> point;
};
std::vector<CornerPlace> cornerPlaces(ZuSBEPolygonManager& outline, double diameter,
                                      bool (*isOneCorner)(const hxr::CPolygon& outline,
                                                          int edge) = takesOneBar);

PointBarPlan planCornerBars(ZuSBEPolygonManager& outline, const QStringList& oneBarTexts); // one a corner
// In this order, at equal steps between the ends of the side.
PointBarPlan planSideBars(const QString& sideFormula, const QStringList& oneBarTexts);
// Shared among the sides by their lengths, on each with the thickest bars next to the corners.
PointBarPlan planBarsOfAllSides(const ZuSBEPolygonManager& outline, const QStringList& oneBarTexts);
// The corners first, then those sides that have room for a bar between their ends.
PointBarPlan planCornersAndSides(ZuSBEPolygonManager& outline, const QStringList& oneBarTexts);
// By count or by spacing. Nothing without such a side, or when the text gives it no bar and is not blank.
std::optional<PointBarPlan> planBarsOfOneSide(const ZuSBEPolygonManager& outline, const QString& text,
                                              int side);
// At equal angles from the start of guide line 0.
PointBarPlan planCircleBars(const ZuSBESectionBarEO& section, const QStringList& oneBarTexts, int bizType);

inline void append(PointBarPlan& plan, const PointBarPlan& more)
{
    plan.insert(plan.end(), more.begin(), more.end());
}

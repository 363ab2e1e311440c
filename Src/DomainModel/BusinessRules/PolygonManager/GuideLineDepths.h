// How deep guide lines lie. A cut corner needs none where those of its sides can meet at its bar. With a hoop, and always
// on line members, they lie as deep as this bar for that, so that hoops run straight along side bars and corner bars.

#pragma once

#include "DomainModel/BusinessRules/PolygonManager/GuideObjects.h"
#include "DomainModel/ZuSBEGeoCommon/CutCorner.h"

#include <QStringList>

#include <optional>

// Up to here the corner bar counts as one of the sides, also without a hoop: it stands where their guide lines meet.
inline constexpr double kHardlyDeeper = 3;

// Of each edge: its cover, or more beside such a corner, which has none.
std::vector<std::optional<double>> guideLineDepths(const GuideObjects& guides);

// For each edge, how much deeper than their covers its neighbours may lie to spare it a guide line. The formulas are
// those of the point bars, of rows at both ends, and of the legs of all line bars but ties.
std::vector<double> depthsForCuts(const hxr::CPolygon& outline, int elementType, const QStringList& pointBars,
                                  const QStringList& hoopLegs);

template <class TieBar, class PointBars, class LineBars>
std::vector<double> depthsForCuts(const hxr::CPolygon* outline, int elementType, const PointBars& pointBars,
                                  const LineBars& lineBars)
{
    if (!outline || !hasCutCorners(*outline))
        return {};
    QStringList places, hoopLegs;
    for (const auto* bar : pointBars) {
        places.append(bar->getFormula(0));
        if (const int count = bar->getGeoObjCount(); count > 1)
            places.append(bar->getFormula(count - 1));
    }
    for (const auto* bar : lineBars) {
        for (int leg = 0; !dynamic_cast<const TieBar*>(bar) && leg < bar->getGeoObjCount(); ++leg)
            hoopLegs.append(bar->getFormula(leg));
    }
    return depthsForCuts(*outline, elementType, places, hoopLegs);
}

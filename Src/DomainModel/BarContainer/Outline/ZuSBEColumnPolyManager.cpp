/*
 * Rebuilds a column's guide lines and then its guide points, and keeps a copy of the former points
 * so that their names can still be asked for by old guide line.
 */
#include "DomainModel/BarContainer/Outline/ZuSBEColumnPolyManager.h"

#include "DomainModel/BusinessRules/PolygonManager/ColumnGuideLines.h"
#include "DomainModel/BusinessRules/PolygonManager/GuidePoints.h"
#include "DomainModel/ZuSBECommon/Missing.h"

#include <algorithm>

// Guide points are numbered as they are made, and stored formulas name them: keep the order.
void ZuSBEColumnPolyManager::calcGuildObjects()
{
    // Has to precede clearGuildPoints, or the former points would be gone before they are copied.
    copyGuidePoints(m_guildPoints, m_oldGuildPoints);
    setGeometryLinesForGuildLines();
    // Without an outline no curves were placed, so there is nothing to merge; the points are made
    // anew all the same.
    if (m_pPoly) {
        GuideObjects guides = guideObjects();
        mergeCoincidingGuideLines(guides);
    }
    clearGuildPoints();
    createGuildLineIntersectPoints();
    createGuildLinePoints();
    setGeometryPointsForGuildPoints();
}

void ZuSBEColumnPolyManager::setGeometryLinesForGuildLines()
{
    if (missing(m_pPoly, "m_pPoly为空"))
        return;
    GuideObjects guides = guideObjects();
    placeColumnGuideLines(guides);
}

QList<QString> ZuSBEColumnPolyManager::getGuildSegStringByOldGuideLineIndex(int index) const
{
    return namesOnGuideLine(m_oldGuildPoints, index);
}

void ZuSBEColumnPolyManager::setMaxDiameterOffsetForSeg(double value)
{
    // Changes no count: an empty list stays empty until syncSectionDefBhc gives it one cover for
    // each edge.
    std::ranges::fill(m_bhcs, value);
}

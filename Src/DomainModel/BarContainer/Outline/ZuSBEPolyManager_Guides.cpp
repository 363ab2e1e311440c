/*
 * Makes the guide lines and guide points of an outline and keeps the lookups by name and by
 * formula in step with them. Nearly every step packs the polygon, the covers, their formulas and
 * the manager's own lists into a GuideObjects and leaves the geometry to free functions. Lines
 * come first, through createGuildLines; calcGuildObjects then places them and makes and places the
 * points. A missing polygon or container ends a step early or leaves part of it out.
 */
#include "DomainModel/BarContainer/Outline/ZuSBEPolyManager.h"

#include "DomainModel/BarContainer/Bars/ZuSBETieBar.h"
#include "DomainModel/BarContainer/Container/ZuSBEBaseBarContainer.h"
#include "DomainModel/BusinessRules/PolygonManager/AssistObjects.h"
#include "DomainModel/BusinessRules/PolygonManager/GuideLineDepths.h"
#include "DomainModel/BusinessRules/PolygonManager/GuideLines.h"
#include "DomainModel/BusinessRules/PolygonManager/GuidePoints.h"
#include "DomainModel/BusinessRules/PolygonManager/SideLines.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "PlaneAlgorithms/CurveRelation.h"

#include <numbers>

namespace {

constexpr SideLineRules kSideLineRules{CornersAtOnePlace::Every, -std::numbers::pi};
// Tolerance for taking two curves as equal; the test for a part of a curve uses hxr::g_DistEpsilon
// instead.
constexpr double kSameGuideLine = 1.0;

} // namespace

// Without a polygon the old lines are cleared, not kept, so that none outlives the outline it was
// made from.
void ZuSBEPolyManager::createGuildLines()
{
    GuideObjects guides = guideObjects();
    if (missing(m_pPoly, "m_pPoly为空"))
        clearGuideLines(guides);
    else
        createGuideLines(guides);
}

// Guide points are numbered as they are made, and stored formulas name them: keep the order.
void ZuSBEPolyManager::calcGuildObjects()
{
    // The points are worked out from the lines, so the lines get their places first. The points
    // get theirs last, when the corner points are there too.
    setGeometryLinesForGuildLines();
    clearGuildPoints();
    createGuildLinePoints();
    createGuildLineIntersectPoints();
    setGeometryPointsForGuildPoints();
}

void ZuSBEPolyManager::setGeometryLinesForGuildLines()
{
    // The list is tested first, so an outline that has no guide lines returns before missing() is
    // asked about the polygon.
    if (m_guildLines.isEmpty() || missing(m_pPoly, "m_pPoly为空"))
        return;
    GuideObjects guides = guideObjects();
    placeGuideLines(guides, WithoutCover::KeepsCurve);
}

// Returns the first match in list order, or null. The list keeps the ownership, so the pointer
// must not be held across a load or a rebuild of the lines.
ZuGuildLine* ZuSBEPolyManager::getGuildLineByLine(const hxr::CCurve2d* curve) const
{
    for (ZuGuildLine* line : m_guildLines) {
        const hxr::CCurve2d* guide = line->line().get();
        if (tqv::isEqualCurve(guide, curve, false, kSameGuideLine) ||
            tqv::isSubSeg(curve, guide, hxr::g_DistEpsilon))
            return line;
    }
    return nullptr;
}

void ZuSBEPolyManager::clearGuildPoints()
{
    GuideObjects guides = guideObjects();
    clearGuidePoints(guides);
    // Goes back to zero together with the emptied list; otherwise the same points would get higher
    // numbers at each rebuild.
    m_guildPointID = 0;
}

// Points carry the kind of member: without a container there are none.
void ZuSBEPolyManager::createGuildLinePoints()
{
    if (m_guildLines.isEmpty() || missing(m_pBarContainer, "pGuildPoint为空"))
        return;
    missing(m_pPoly, "m_pPoly为空"); // the lines get no formulas then
    GuideObjects guides = guideObjects();
    createLinePoints(guides, VirtualLineFormula::Empty);
}

void ZuSBEPolyManager::createGuildLineIntersectPoints()
{
    if (m_guildLines.isEmpty() || missing(m_pBarContainer, "m_pBarContainer为空"))
        return;
    GuideObjects guides = guideObjects();
    createColumnCorners(guides);
}

void ZuSBEPolyManager::setGeometryPointsForGuildPoints()
{
    GuideObjects guides = guideObjects();
    placeGuidePoints(guides);
}

QList<ZuGuildPoint*> ZuSBEPolyManager::getCornerGuildPointReal() const
{
    return pointsOfType(m_guildPoints, GuildPointRealCorner);
}

QList<ZuGuildPoint*> ZuSBEPolyManager::getCornerGuildPointPseudo() const
{
    return pointsOfType(m_guildPoints, GuildPointPseudoCorner);
}

QList<ZuGuildPoint*> ZuSBEPolyManager::getCornerGuildPoints() const
{
    return cornerPoints(m_guildPoints);
}

QList<ZuGuildPoint*> ZuSBEPolyManager::getCornerGuildPointNonOverlap() const
{
    return withoutOverlaps(getCornerGuildPoints());
}

// The leading :: below reaches the free function; without it the lookup would stop at this method,
// which takes no arguments.
void ZuSBEPolyManager::createSideLines()
{
    ::createSideLines(guideObjects(), kSideLineRules, m_sideLines);
}

// Built anew for each step, because it holds a raw pointer to the polygon that is good only while
// m_pPoly keeps that polygon.
GuideObjects ZuSBEPolyManager::guideObjects()
{
    const int version = m_pBarContainer ? m_pBarContainer->getSBECurVersion() : 0;
    GuideObjects guides{m_pPoly.get(), m_bhcs,        m_bhcsFormula, m_guildLines,
                        m_guildPoints, elementType(), version,       *this};
    // The depths are worked out from the container's point bars and line bars, so without a
    // container they keep their default, as the version above falls back to 0.
    if (m_pBarContainer)
        guides.depthsForCuts = depthsForCuts<ZuSBETieBar>(
            m_pPoly.get(), elementType(), m_pBarContainer->getPointBars(), m_pBarContainer->getLineBars());
    return guides;
}

// Only a line that was read from a stream has its formula by now.
void ZuSBEPolyManager::registerLine(ZuGuildLine* line)
{
    m_nameToLine.insert(line->name(), line);
    // An empty formula must not become a key: all lines without one would share it, and a search
    // for empty text would find one of them.
    if (!line->formula().isEmpty())
        m_formulaToLine.insert(line->formula(), line);
}

// The keys are read from the line itself, so call this while the line is alive and still has the
// name and formula it was entered under.
void ZuSBEPolyManager::unregisterLine(ZuGuildLine* line)
{
    removeEntry<ZuAssistLine>(m_nameToLine, line->name(), line);
    removeEntry<ZuAssistLine>(m_formulaToLine, line->formula(), line);
}

void ZuSBEPolyManager::registerPoint(ZuGuildPoint* point)
{
    m_nameToPoint.insert(point->name(), point);
    // As with lines, a point without a formula can be found by its name only.
    if (!point->formula().isEmpty())
        m_formulaToPoint.insert(point->formula(), point);
}

void ZuSBEPolyManager::unregisterPoint(ZuGuildPoint* point)
{
    removeEntry<ZuAssistPoint>(m_nameToPoint, point->name(), point);
    removeEntry<ZuAssistPoint>(m_formulaToPoint, point->formula(), point);
}

hxr::CVec2<double> ZuSBEPolyManager::evaluatePoint(QString formula)
{
    hxr::CVec2<double> point;
    evaluatePointFormula(*this, formula, point);
    return point;
}

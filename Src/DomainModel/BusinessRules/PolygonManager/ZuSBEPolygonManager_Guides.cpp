/*
 * Creates, recalculates and looks up the guide lines and guide points, and decides which points
 * are offered near a place. The work on outline, covers, lines and points is done by free
 * functions on a GuideObjects bundle, which also carries this manager. The register methods enter
 * guide objects in the same name and formula tables that hold the bars' points and lines, so lists
 * and tables have to change together.
 */
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"

#include "DomainModel/BusinessRules/PolygonManager/AssistObjects.h"
#include "DomainModel/BusinessRules/PolygonManager/GuideLineDepths.h"
#include "DomainModel/BusinessRules/PolygonManager/GuideLines.h"
#include "DomainModel/BusinessRules/PolygonManager/GuidePoints.h"
#include "DomainModel/BusinessRules/PolygonManager/SideLines.h"
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManagerRule.h"
#include "DomainModel/EntityObjects/ZuSBEPointBarEO.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/EntityObjects/ZuSBETieBarEO.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "DomainModel/ZuSBEGeoCommon/BarPlaces.h"
#include "PlaneAlgorithms/CurveDistance.h"
#include "StaticTexts/FormulaKeywords.h"

#include <algorithm>
#include <numbers>

namespace {

constexpr SideLineRules kSideLineRules{CornersAtOnePlace::Nearest, -std::numbers::pi / 2};

} // namespace

void ZuSBEPolygonManager::createGuildLines()
{
    GuideObjects guides = guideObjects();
    createGuideLines(guides);
    // Virtual lines are added after those of the outline edges, so their indexes begin at the edge
    // count. isGuildPointOffered relies on that.
    if (getListGuildIDs().size() == 2)
        addVirtualGuideLines(guides);
}

void ZuSBEPolygonManager::calcGuildObjects()
{
    if (!missing(m_pSBEEntity, "m_pSBEEntity为空"))
        ZuSBEPolygonManagerRule::calcGuildObjects(this, m_pSBEEntity->getElementType());
}

ZuGuildLine* ZuSBEPolygonManager::getGuildLineBeside(hxr::CVec2<double> place, ZuGuildLine* line) const
{
    return guideLineBeside(m_guildLines, place, line);
}

bool ZuSBEPolygonManager::isInCover(hxr::CVec2<double> place, const QList<int>& ownSides) const
{
    for (int edge = 0; edge < getPolyLineCount(); ++edge) {
        // The sides that a point was made from are left out, as the point may lie at their cover
        // on purpose.
        if (ownSides.contains(edge))
            continue;
        const double distance = tqv::distanceToCurve(place, getPolyLineByIndex(edge), hxr::Extent::Bounded);
        // With a cover of 25, a place 20 from the edge is inside, as 5 remains. At exactly 25
        // nothing remains, and the place counts as outside; the tolerance absorbs rounding.
        if (getOffsetForSeg(edge) - distance > kLengthTolerance)
            return true;
    }
    return false;
}

ZuAssistPoint* ZuSBEPolygonManager::getOfferedGuildPointNear(hxr::CVec2<double> place) const
{
    ZuAssistPoint* nearest = nullptr;
    for (ZuGuildPoint* point : m_guildPoints) {
        const bool isNearer =
            !nearest || point->point().DistanceTo(place) < nearest->point().DistanceTo(place);
        // The distance is compared first, which spares the longer check for points that could not
        // win. Only an offered point becomes the nearest, so a hidden one does not block those
        // farther away. At equal distance the earlier point stays; without any offered point the
        // result is null.
        if (isNearer && isGuildPointOffered(*point))
            nearest = point;
    }
    return nearest;
}

// A chamfer or rounding for one bar has a single corner, in the middle of its guide line.
bool ZuSBEPolygonManager::isBesideCornerBar(const ZuAssistPoint& point) const
{
    for (const ZuGuildLine* line : m_guildLines) {
        // The middle point is found by its formula, built from the line's name. The cast drops a
        // bar's own point that is known by the same formula.
        const auto* corner =
            dynamic_cast<const ZuGuildPoint*>(m_pointByFormula.value(line->name() + KW_MID_POINT));
        // The corner must not count as its own neighbour, or it would hide itself.
        if (corner && corner->isCorner() && corner != &point &&
            tqv::distanceToCurve(point.point(), line->curveForFormulas().get(), hxr::Extent::Bounded) <=
                kLengthTolerance)
            return true;
    }
    return false;
}

bool ZuSBEPolygonManager::isGuildPointOffered(const ZuAssistPoint& point) const
{
    const int edges = getPolyLineCount();
    const QList<int> lines = guideLinesOf(point.formula());
    // With 4 edges, indexes 0 to 3 are sides and 4 is a virtual line. This answer comes before the
    // cover test, so such a point is offered even inside a cover.
    if (std::ranges::any_of(lines, [edges](int line) { return line >= edges; })) // a virtual line has no side
        return true;
    if (isInCover(point.point(), lines) || isBesideCornerBar(point))
        return false;
    // Each guide line of the point must be the one chosen at this place; if another line takes
    // over there, the point is hidden. A formula without guide lines passes.
    return std::ranges::all_of(lines, [&](int line) {
        return getGuildLineBeside(point.point(), m_guildLines[line]) == m_guildLines[line];
    });
}

void ZuSBEPolygonManager::clearGuildPoints()
{
    GuideObjects guides = guideObjects();
    clearGuidePoints(guides);
    // Numbering restarts with the empty list, so that points made again in the same order get the
    // same numbers.
    m_guildPointID = 0;
}

void ZuSBEPolygonManager::saveOldGuildPointObjs()
{
    copyGuidePoints(m_guildPoints, m_oldGuildPoints);
}

QList<ZuGuildPoint*> ZuSBEPolygonManager::getCornerGuildPoints() const
{
    return cornerPoints(m_guildPoints);
}

QList<ZuGuildPoint*> ZuSBEPolygonManager::getCornerGuildPointNonOverlap() const
{
    return withoutOverlaps(getCornerGuildPoints());
}

void ZuSBEPolygonManager::getRelativeGuildLines(hxr::CVec2<double> point,
                                                std::vector<hxr::CCurve2d*>& curves) const
{
    appendCurvesThrough(point, m_guildLines, &ZuGuildLine::line, curves);
}

QStringList ZuSBEPolygonManager::getGuildSegStringByOldGuideLineIndex(int index) const
{
    // Reads the copies made by saveOldGuildPointObjs, so index and names belong to the state
    // before the recalculation.
    return namesOnGuideLine(m_oldGuildPoints, index);
}

void ZuSBEPolygonManager::createSideLines()
{
    ::createSideLines(guideObjects(), kSideLineRules, m_sideLines);
}

GuideObjects ZuSBEPolygonManager::guideObjects()
{
    const int elementType = m_pSBEEntity ? m_pSBEEntity->getElementType() : Elment_None;
    GuideObjects guides{m_pPoly.get(), m_bhcs,      m_bhcsFormula, m_guildLines,
                        m_guildPoints, elementType, m_version,     *this};
    // Cut depths need the section's bars. Without a section they stay empty, and the element type
    // is Elment_None.
    if (m_pSBEEntity)
        guides.depthsForCuts = depthsForCuts<ZuSBETieBarEO>(
            m_pPoly.get(), elementType, m_pSBEEntity->getPointBars(), m_pSBEEntity->getLineBars());
    return guides;
}

void ZuSBEPolygonManager::registerLine(ZuGuildLine* line)
{
    m_lineByName.insert(line->name(), line);
}

void ZuSBEPolygonManager::unregisterLine(ZuGuildLine* line)
{
    removeEntry<ZuAssistLine>(m_lineByName, line->name(), line);
}

void ZuSBEPolygonManager::registerPoint(ZuGuildPoint* point)
{
    m_pointByName.insert(point->name(), point);
    // Points are entered by formula too, lines by name alone. A later point with the same formula
    // replaces the earlier entry.
    m_pointByFormula.insert(point->formula(), point);
}

void ZuSBEPolygonManager::unregisterPoint(ZuGuildPoint* point)
{
    removeEntry<ZuAssistPoint>(m_pointByName, point->name(), point);
    removeEntry<ZuAssistPoint>(m_pointByFormula, point->formula(), point);
}

// Takes the text by value, so rewriting during evaluation does not reach the caller.
hxr::CVec2<double> ZuSBEPolygonManager::evaluatePoint(QString formula)
{
    hxr::CVec2<double> point;
    evaluatePointFormula(*this, formula, point);
    return point;
}

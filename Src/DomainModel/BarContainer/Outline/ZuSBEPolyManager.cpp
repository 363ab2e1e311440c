/*
 * Holds the moved copy of the outline with its covers, and answers questions about both. Without
 * an outline the queries fall back to null, zero or an empty box. A new outline does not touch the
 * covers, so syncSectionDefBhc has to follow when the number of edges changes, or
 * checkSBEDataIntegrity fails.
 */
#include "DomainModel/BarContainer/Outline/ZuSBEPolyManager.h"

#include "DomainModel/BarContainer/Container/ZuSBEBaseBarContainer.h"
#include "DomainModel/BarContainer/Outline/ZuSBEColumnPolyManager.h"
#include "DomainModel/BarContainer/Outline/ZuSBERFPolyManager.h"
#include "DomainModel/BusinessRules/PolygonManager/Covers.h"
#include "DomainModel/ZuSBECommon/ElementType.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "PlaneAlgorithms/PolygonTools.h"

#include <algorithm>

namespace {

template <class Object>
void unselect(const OwningList<Object>& objects)
{
    for (Object* object : objects) {
        object->setSelected(false);
        object->setSnapped(false);
    }
}

} // namespace

ZuSBEPolyManager* ZuSBEPolyManager::createByEntType(int elementType, ZuSBEBaseBarContainer* container)
{
    if (isColumnElementType(elementType))
        return new ZuSBEColumnPolyManager(container);
    if (isCustomLineElementType(elementType))
        return new ZuSBECustomLinePolyManager(container);
    return isRFElementType(elementType) ? new ZuSBERFPolyManager(container) : nullptr;
}

void ZuSBEPolyManager::syncSectionPoly(const hxr::CPolygon* poly, hxr::CVec2<double> moveDir)
{
    // Null is no way to clear: the former outline and its move vector both stay.
    if (!poly)
        return;
    m_pPoly.reset(poly->Clone()); // the caller may pass the outline that is replaced here
    m_moveDir = moveDir;
    // Only the copy moves, so whatever is derived from m_pPoly lies in moved coordinates, while
    // the caller's polygon stays in place.
    m_pPoly->Move(moveDir);
}

hxr::CCurve2d* ZuSBEPolyManager::getPolyLineByIndex(int index) const
{
    return missing(m_pPoly, "m_pPoly为空") ? nullptr : m_pPoly->GetCurve(index);
}

hxr::CBox2<double> ZuSBEPolyManager::getDrawRange() const
{
    return missing(m_pPoly, "m_pPoly为空") ? hxr::CBox2<double>(0, 0, 0, 0) : m_pPoly->Box();
}

double ZuSBEPolyManager::getLengthToTop(hxr::CVec2<double> point) const
{
    // For an outline from y = 0 to y = 500, a point at y = 120 gives 380 here and -120 in
    // getlengthToBottom.
    return missing(m_pPoly, "m_pPoly为空") ? 0 : getDrawRange().maxPt.y - point.y;
}

double ZuSBEPolyManager::getlengthToBottom(hxr::CVec2<double> point) const
{
    return missing(m_pPoly, "m_pPoly为空") ? 0 : getDrawRange().minPt.y - point.y;
}

void ZuSBEPolyManager::creatHorizontalPolyLines()
{
    createHorizontalPolyLines(m_pPoly.get(), m_horizontalPolyLines);
}

bool ZuSBEPolyManager::checkSBEDataIntegrity() const
{
    if (missing(m_pBarContainer, "m_pBarContainer为空") || missing(m_pPoly, "m_pPoly为空"))
        return false;
    const auto checks = isRFElement(m_pBarContainer->getElement()) ? PolygonIsRFOutline : PolygonIsOutline;
    // The covers are compared only once the outline has passed its own checks, which differ for RF
    // elements.
    return CheckPolyIsLegal(m_pPoly.get(), checks) && coversFit(m_pPoly->CoedgeCount());
}

void ZuSBEPolyManager::syncSectionDefBhc(double value)
{
    // Without an outline the count is 0, which empties the covers instead of keeping old ones.
    m_bhcs.assign(missing(m_pPoly, "m_pPoly为空") ? 0 : m_pPoly->CoedgeCount(), value);
}

void ZuSBEPolyManager::syncSectionDefBhc(double value, QString formula)
{
    // The values come first because their number sets that of the formulas: an outline with four
    // edges gets four values, then four copies of the formula.
    syncSectionDefBhc(value);
    m_bhcsFormula.assign(m_bhcs.size(), formula);
}

void ZuSBEPolyManager::setOffsetForSeg(double value, int seg)
{
    // The formula of the edge keeps its text, so a caller that wants both to agree uses the
    // overload with value and formula.
    setOfEdge(m_bhcs, seg, value);
}

void ZuSBEPolyManager::setOffsetForSeg(double value, const QString& formula, int seg)
{
    setCover(m_bhcs, m_bhcsFormula, seg, value, formula);
}

void ZuSBEPolyManager::setOffsetForSeg(const QString& formula, int seg)
{
    setOfEdge(m_bhcsFormula, seg, formula);
}

double ZuSBEPolyManager::getOffsetForSeg(int seg) const
{
    return coverOf(m_bhcs, seg);
}

bool ZuSBEPolyManager::coversFit(int edgeCount) const
{
    // An empty list never fits, not even for an edge count of 0.
    return !m_bhcs.empty() && int(m_bhcs.size()) == edgeCount;
}

void ZuSBEPolyManager::clearSelected()
{
    unselect(m_guildLines);
    unselect(m_guildPoints);
    unselect(m_assistPoints);
    unselect(m_assistLines);
}

void ZuSBEPolyManager::clearSelectedGuildLine()
{
    // Guide points and assist objects keep their selection, unlike in clearSelected.
    unselect(m_guildLines);
}

int ZuSBEPolyManager::selectedGuildLineCount() const
{
    return int(std::ranges::count_if(m_guildLines, &ZuGuildLine::selected));
}

int ZuSBEPolyManager::elementType() const
{
    return m_pBarContainer ? m_pBarContainer->elementType() : Elment_None;
}

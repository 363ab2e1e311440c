/*
 * Keeps a moved copy of the section's outline and rebuilds what is derived from it.
 * syncSectionPoly replaces the copy and its poly lines; calcSectionPoly then makes the guide
 * lines, calculates them and their points, and ends with the side lines, which are stretches of
 * guide lines. Without an outline both do nothing, and the distances are 0.
 */
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"

#include "DomainModel/ZuSBECommon/Missing.h"
#include "PlaneAlgorithms/PolygonTools.h"

ZuSBEPolygonManager::ZuSBEPolygonManager(ZuSBESectionBarEO* owner, int version)
    : m_pSBEEntity(owner), m_version(version)
{
    missing(owner, "pSBEEntity为空");
}

ZuSBEPolygonManager::~ZuSBEPolygonManager() = default;

void ZuSBEPolygonManager::syncSectionPoly(const hxr::CPolygon* outline, hxr::CVec2<double> moveDir)
{
    if (!outline)
        return;
    m_pPoly.reset(outline->Clone()); // the caller may pass the outline that is replaced here
    // A full circle is divided before the poly lines are rebuilt, so that they and later steps see
    // the same edges.
    if (m_pPoly->CoedgeCount() == 1 && m_pPoly->IsCircle())
        DividingACircle(m_pPoly.get());
    m_moveDir = moveDir;
    m_pPoly->Move(moveDir);
    m_polyLines.rebuild(m_pPoly.get());
}

void ZuSBEPolygonManager::calcSectionPoly()
{
    if (!m_pPoly)
        return;
    creatHorizontalPolyLines();
    createGuildLines();
    calcGuildObjects();
    createSideLines();
}

hxr::CCurve2d* ZuSBEPolygonManager::getPolyLineByIndex(int index) const
{
    return m_pPoly ? m_pPoly->GetCurve(index) : nullptr;
}

double ZuSBEPolygonManager::getLengthToTop(hxr::CVec2<double> point) const
{
    return missing(m_pPoly, "m_pPoly为空") ? 0 : m_pPoly->Box().maxPt.y - point.y;
}

double ZuSBEPolygonManager::getLengthToBottom(hxr::CVec2<double> point) const
{
    return missing(m_pPoly, "m_pPoly为空") ? 0 : m_pPoly->Box().minPt.y - point.y;
}

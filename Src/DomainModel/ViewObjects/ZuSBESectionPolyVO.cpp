/*
 * Draws the outline's edges, moves them and finds the horizontal one near a point. The edges are
 * fetched from the manager at each call, so a changed outline is followed without telling this
 * object; only the bound box is taken once, in the constructor.
 */
#include "DomainModel/ViewObjects/ZuSBESectionPolyVO.h"

#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/ViewObjects/ReferenceLines.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "Drawing/KDrawFunc2d.h"
#include "Geometry/CPolygon.h"

namespace {

constexpr int kOutlineColour = 0xEEEEEE;
constexpr double kOutlineWidth = 3; // pixels

} // namespace

ZuSBESectionPolyVO::ZuSBESectionPolyVO(ZuSBEPolygonManager* outline)
    : ZuSBEBaseVO(VOSectionPoly), m_pPolygonManager(outline)
{
    // Without a manager or a polygon the bound box stays as the base class made it.
    if (!missing(outline, "pPolygonManager为空") && outline->getPolygon())
        setBoundBox(outline->getPolygon()->Box());
}

void ZuSBESectionPolyVO::draw(HDC dc, const KCoordTrans* trans) const
{
    if (missing(m_pPolygonManager, "m_pPolygonManager为空") || missing(trans, "pCoordTrans为空"))
        return;
    // The width is in pixels but drawing takes world units, so it is converted at every draw to
    // look the same at any zoom.
    const double width = trans->DCTOWC(kOutlineWidth);
    for (const ZuPolyLine* edge : m_pPolygonManager->getPolyLines()) {
        if (edge->line())
            KDrawFunc2d::drawXLine(dc, trans, *edge->line(), width, EnPenStyle(edge->lineStyle()),
                                   kOutlineColour);
    }
}

void ZuSBESectionPolyVO::move(const hxr::CVec2<double>& offset)
{
    if (!m_pPolygonManager)
        return;
    for (const ZuPolyLine* edge : m_pPolygonManager->getPolyLines()) {
        if (!missing(edge->line(), "pLine为空"))
            edge->line()->Move(offset);
    }
}

ZuSBESelectableObj* ZuSBESectionPolyVO::hit(const std::set<int>& kinds, const hxr::CVec2<double>& point, bool,
                                            double& distance, double tolerance)
{
    if (!m_pPolygonManager || !kinds.count(SelectablePolyLine))
        return nullptr;
    // The tolerance passed in is subtracted, so a larger one shortens the reach.
    return firstLineWithin(hitTolerance() - tolerance, point, m_pPolygonManager->getHorizontalPolyLines(),
                           &ZuPolyLine::line, distance);
}

/*
 * Finds the object under the mouse or, failing that, has the polygon manager supply an assist
 * point for the formula.
 */
#include "SectionBarEdit/Commands/ZuSBESelectCmdState.h"

#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/ZuSBEGeoCommon/ZuAssistPoint.h"

ZuSBESelectableObj* ZuSBESelectCmdState::hitOrCreateAssistPoint(const Point& point, const QString& formula)
{
    if (ZuSBESelectableObj* hit = hitTest(point))
        return hit;
    return polygonManager().createAssistPointByFormula(point, formula);
}

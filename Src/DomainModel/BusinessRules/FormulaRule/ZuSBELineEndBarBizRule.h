// End bars of line bars: their path as geometry formulas, and the anchorage length that they need.
// Made on the stack for a few questions.

#pragma once

#include "Geometry/CCurve2d.h"
#include "Rebar/ZuRebarTypes.h"
#include "StaticTexts/BarLevels.h"

#include <QList>
#include <QString>

#include <vector>

class ZuSBEContext;
class ZuSBEPolygonManager;
class ZuSBESelectableObj;

class ZuSBELineEndBarBizRule
{
public:
    explicit ZuSBELineEndBarBizRule(const ZuSBEContext* context) : m_pContext(context) {}

    // Assist lines through the points; the outline manager owns them. Where the end bar of a column continues an
    // arc, every three points give an arc. Empty when no line results.
    static QList<ZuSBESelectableObj*> calcEndLinesFormula(EnElmentType elementType,
                                                          ZuSBEPolygonManager* polygonManager,
                                                          const std::vector<hxr::CVec2<double>>& points,
                                                          const hxr::CCurve2d* continued);

    // Anchorage length in mm, the seismic one where the length text of the end bar names "lae" or "labe".
    double getLaeValue(EnElmentType elementType, TRUVBarLevel level, double diameter,
                       const QString& lengthText) const;
    double getLaeValue(TRUVBarLevel level, double diameter) const;

private:
    const ZuSBEContext* m_pContext;
};

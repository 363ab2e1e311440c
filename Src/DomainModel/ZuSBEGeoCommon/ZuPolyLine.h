// One edge of the section outline as an object of its own, which the user can pick and restyle.
// The outline manager owns it and makes it anew with the outline.

#pragma once

#include "DomainModel/ZuSBECommon/ZuSBESelectableObj.h"
#include "Geometry/CCurve2d.h"

// Handed to the drawing library as the pen style.
enum enLineStyle : int {
    LineStyleSolid = 0,
    LineStyleDashed = 1 // a virtual wall of a civil air-defence section
};

class ZuPolyLine : public ZuSBESelectableObj
{
public:
    int ID() const { return m_id; } // index in the manager's list
    void setID(int id) { m_id = id; }
    const hxr::CRefPtr<hxr::CCurve2d>& line() const { return m_pLine; }
    void setLine(const hxr::CRefPtr<hxr::CCurve2d>& line) { m_pLine = line; }
    enLineStyle lineStyle() const { return m_lineStyle; }
    void setLineStyle(enLineStyle style) { m_lineStyle = style; }
    bool hitEnable() const { return m_hitEnable; }
    void setHitEnable(bool enable) { m_hitEnable = enable; }

    ZuSBESelectableType selectableType() const override { return SelectablePolyLine; }

private:
    hxr::CRefPtr<hxr::CCurve2d> m_pLine;
    int m_id = -1;
    enLineStyle m_lineStyle = LineStyleSolid;
    bool m_hitEnable = false;
};

// Shows the outline of the section and lets the user pick a horizontal edge of it.
// The edges belong to the outline manager and end with its outline, so none is kept. Whether one is selected or
// hovered is not shown here.

#pragma once

#include "DomainModel/ViewObjects/ZuSBEBaseVO.h"

class ZuSBEPolygonManager;

class ZuSBESectionPolyVO : public ZuSBEBaseVO
{
public:
    explicit ZuSBESectionPolyVO(ZuSBEPolygonManager* outline);

    void draw(HDC dc, const KCoordTrans* trans) const override;
    void move(const hxr::CVec2<double>& offset) override; // the manager's own edges
    ZuSBESelectableObj* hit(const std::set<int>& kinds, const hxr::CVec2<double>& point, bool midPointSnap,
                            double& distance, double tolerance) override;

private:
    ZuSBEPolygonManager* m_pPolygonManager;
};

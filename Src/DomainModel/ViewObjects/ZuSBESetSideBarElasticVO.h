// The side of the outline, straight or a full circle, along which side bars would be laid.

#pragma once

#include "DomainModel/ViewObjects/ZuSBEBaseVO.h"
#include "Geometry/CCurve2d.h"

class ZuSBESetSideBarElasticVO : public ZuSBEBaseVO
{
public:
    ZuSBESetSideBarElasticVO() : ZuSBEBaseVO(VOElastic) {}

    void setSideLine(const hxr::CRefPtr<hxr::CCurve2d>& line) { m_ipSideLine = line; }
    void clear() { m_ipSideLine.reset(); }
    void draw(HDC dc, const KCoordTrans* trans) const override;

private:
    hxr::CRefPtr<hxr::CCurve2d> m_ipSideLine;
};

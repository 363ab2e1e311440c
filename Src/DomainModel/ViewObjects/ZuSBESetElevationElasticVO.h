// The line whose elevation is being set, from its start to its end.

#pragma once

#include "DomainModel/ViewObjects/ZuSBEDynamicInputElasticVO.h"

class ZuSBESetElevationElasticVO : public ZuSBEDynamicInputElasticVO
{
public:
    using ZuSBEDynamicInputElasticVO::ZuSBEDynamicInputElasticVO;

    void setLine(const hxr::CRefPtr<hxr::CCurve2d>& line) { m_pLine = line; }
    void clear() { m_pLine.reset(); }
    void draw(HDC dc, const KCoordTrans* trans) const override;

private:
    hxr::CRefPtr<hxr::CCurve2d> m_pLine;
};

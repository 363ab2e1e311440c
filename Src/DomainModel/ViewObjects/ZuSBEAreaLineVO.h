// The line that leads from the corner of the outline to the edit labels, which start at its end.

#pragma once

#include "DomainModel/ViewObjects/ZuSBEBaseVO.h"
#include "Geometry/CCurve2d.h"

class ZuSBEAreaLineVO : public ZuSBEBaseVO
{
public:
    explicit ZuSBEAreaLineVO(const hxr::CRefPtr<hxr::CCurve2d>& line);

    const hxr::CRefPtr<hxr::CCurve2d>& line() const { return m_ipAreaLine; }
    void draw(HDC dc, const KCoordTrans* trans) const override;

private:
    hxr::CRefPtr<hxr::CCurve2d> m_ipAreaLine;
};

// The line bar that the next click would create, as wide as its diameter.

#pragma once

#include "DomainModel/ViewObjects/ZuSBEDynamicInputElasticVO.h"
#include "Geometry/CCoedgeList.h"

class ZuSBELineBarElasticVO : public ZuSBEDynamicInputElasticVO
{
public:
    using ZuSBEDynamicInputElasticVO::ZuSBEDynamicInputElasticVO;

    // The last line is the one being drawn: the dynamic input measures it.
    virtual void setBarLines(const hxr::CRefPtr<hxr::CCoedgeList>& lines);
    const hxr::CCoedgeList* barLines() const { return m_ipBarLines.get(); }

    void setBarWidth(double width) { m_dBarWidth = width; } // without one nothing is drawn
    virtual void clear();                                   // also hides the value boxes

    void draw(HDC dc, const KCoordTrans* trans) const override;
    virtual void drawDynamicInput(HDC dc, const KCoordTrans& trans) const
    {
        ZuSBEDynamicInputElasticVO::draw(dc, &trans);
    }
    virtual void drawElasticContents(HDC dc, const KCoordTrans& trans) const;

private:
    hxr::CRefPtr<hxr::CCoedgeList> m_ipBarLines;
    double m_dBarWidth = 0;
};

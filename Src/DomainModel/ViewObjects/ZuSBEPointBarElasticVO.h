// The point bars that the next click would create, with the lines along which they lie.

#pragma once

#include "DomainModel/ViewObjects/ZuSBEDynamicInputElasticVO.h"
#include "Geometry/CCoedgeList.h"

#include <vector>

class ZuSBEPointBarElasticVO : public ZuSBEDynamicInputElasticVO
{
public:
    ZuSBEPointBarElasticVO(int colour, IZuSBEDynamicInput* input)
        : ZuSBEDynamicInputElasticVO(input), m_color(colour)
    {
    }

    void setColour(int colour) { m_color = colour; }
    void updatePointBars(const std::vector<hxr::CVec2<double>>& points, const std::vector<double>& diameters);
    void setSingleBar(const hxr::CVec2<double>& point, double diameter)
    {
        updatePointBars({point}, {diameter});
    }
    // The last line is the one being drawn: the dynamic input measures it.
    void setLines(const hxr::CRefPtr<hxr::CCoedgeList>& lines);
    void clear();

    const std::vector<hxr::CVec2<double>>& points() const { return m_points; }
    const std::vector<double>& diameters() const { return m_diameters; } // one for each point
    bool isBarsOverlapped() const;                                       // touching bars don't

    void draw(HDC dc, const KCoordTrans* trans) const override;
    void doDrawPointBar(HDC dc, const KCoordTrans& trans) const;

private:
    int m_color;
    std::vector<hxr::CVec2<double>> m_points;
    std::vector<double> m_diameters;
    hxr::CRefPtr<hxr::CCoedgeList> m_ipLines;
};

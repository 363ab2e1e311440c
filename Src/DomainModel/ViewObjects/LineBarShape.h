// A line bar as the mouse finds it: by its own curves, wherever a command has moved the drawn ones. The bends
// between its legs are only drawn.
// The view object of the bar keeps it up to date and shares it with those of the two hooks. It outlives the bar.

#pragma once

#include "Geometry/CCurve2d.h"
#include "Rebar/ZuRebarTypes.h"

#include <vector>

class ZuSBELineBarEO;

class LineBarShape
{
public:
    using Point = hxr::CVec2<double>;
    using Curves = std::vector<hxr::CRefPtr<hxr::CCurve2d>>;
    struct EndCurve
    {
        hxr::CRefPtr<hxr::CCurve2d> curve;
        RUVEditingEndPart end; // to which it belongs
        bool isHook;
    };

    explicit LineBarShape(const ZuSBELineBarEO& bar);

    // False for a point that no curve can reach, without a look at any of them.
    bool isInReach(const Point& point, double reach) const;

    const Curves& legs() const { return m_legs; }
    const std::vector<EndCurve>& endCurves() const { return m_endCurves; } // hooks, then end bars
    double distanceToPath(const Point& point) const;
    // The half of the path that passes the point within reach.
    RUVEditingEndPart halfAt(const Point& point, double reach) const;

private:
    Curves m_legs;
    std::vector<EndCurve> m_endCurves;
    hxr::CBox2<double> m_box;
};

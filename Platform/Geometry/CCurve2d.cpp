#include "Geometry/CCurve2d.h"

namespace hxr {

void CCurve2d::Extend(double length, bool atEnd)
{
    if (atEnd)
        SetEndT(EndT() + length);
    else
        SetStartT(StartT() - length);
}

CCurve2d* CCurve2d::Subdivide(double t)
{
    constexpr double shortestPart = 1e-9; // of the curve; less is rounding noise at an end
    const double margin = shortestPart * Length();
    if (!(t > margin && t < Length() - margin))
        return nullptr;
    CCurve2d* rest = Clone();
    rest->SetStartT(t);
    SetEndT(t);
    return rest;
}

} // namespace hxr

/*
 * Needs geometry alone: exits with 0 if a 3-4-5 line measures 5.
 */
#include "Geometry/CArc2d.h"
#include "Geometry/CLine2d.h"

int main()
{
    const hxr::CRefPtr<hxr::CCurve2d> line(new hxr::CLine2d({0, 0}, {3, 4}));
    return line->Length() == 5 && !hxr::AsArc(*line) ? 0 : 1;
}

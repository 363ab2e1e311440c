// The outline of a family as the host stores it: plane figures in world x and y.

#pragma once

#include "Modeling/Vectors.h"

#include <memory>
#include <vector>

namespace hxr {
class CCurve2d;
}

namespace pelk {

struct Curve
{
    enum Kind { Line, Arc, Other } kind = Line;
    Vector2d start{}, end{};
    double bulge = 0;        // tangent of a quarter of the sweep, positive counter-clockwise
    bool fullCircle = false; // then centre and radius count; it starts at angle 0
    Vector2d centre{};
    double radius = 0;
};

struct ModelLine
{
    Curve curve;
    int loop = 0;
};
using IModelLine = ModelLine;

struct PolyCurve
{
    std::vector<Curve> curves;
};

struct IPolygon
{
    std::vector<std::shared_ptr<const PolyCurve>> polyCurves; // an entry may be null
};

class HxrCurveTranslator
{
public:
    // A new curve that the caller puts into a loop; null for another kind. Start and end are kept bit for bit.
    static hxr::CCurve2d* GetCurve2d(const Curve& curve);
};

} // namespace pelk

// A reinforced section as it would stand on site, and what about it cannot be built. Plain points, chords and
// circles: it knows no bar model, and measures without the geometry that places the bars.

#pragma once

#include "Geometry/CCurve2d.h"

#include <string>
#include <vector>

namespace built {

using Point = hxr::CVec2<double>;
using Chords = std::vector<Point>; // a curve as a chain of short chords

struct Side // of the concrete; the sides follow each other in either direction
{
    Chords edge;
    double cover; // that its steel has to keep
};

struct Bar // longitudinal
{
    int id;
    Point centre;
    double diameter;
};

struct Hook
{
    Chords bend;
    Chords tail;
};

struct LineBar // the axis of a hoop, an open bar or one leg of a tie
{
    int id;
    double diameter;
    Chords path;
    std::vector<Hook> hooks = {}; // where none begins at an end of the path, the bar is cut square
    bool isClosed = false;
    int leg = 0; // of a tie
};

struct Section
{
    std::vector<Side> sides;
    std::vector<Bar> bars;
    std::vector<LineBar> lineBars;
};

enum class Kind {
    BarWithoutCover,
    LineBarWithoutCover,
    HookWithoutCover,
    BarInBar,
    CutBar,
    HookTurnsOut,
    RestlessLineBar,
    LooseLineBar
};
const char* nameOf(Kind kind);

struct Fault
{
    Kind kind;
    std::string text;
    double size; // in mm: what lacks of the cover, or how deep one steel is in another
};

std::vector<Fault> faultsOf(const Section& section);

double coverOf(const Chords& axis, double diameter, const Side& side); // with round ends
double gapBetween(const LineBar& lineBar,
                  const Bar& bar); // negative: it cuts the bar; its tails do not count
bool isInside(const Point& point, const std::vector<Side>& sides);
double thinnestPlaceOf(const std::vector<Side>& sides); // across the concrete, from side to opposite side

Chords chordsOf(const hxr::CCurve2d& curve);
// The legs of one path as they are bent on site: legs that cross end there, and an arc joins those apart.
Chords bentPath(std::vector<Chords> legs);
// From the two curves of a hook in either order.
template <class Curves>
Hook hookOf(const Curves& curves)
{
    const bool isBendFirst = curves[0]->Type() == hxr::CCurve2d::CircularArc;
    return {chordsOf(*curves[isBendFirst ? 0 : 1]), chordsOf(*curves[isBendFirst ? 1 : 0])};
}

} // namespace built

// What guide lines, side lines and edges of the outline have in common on the canvas.

#pragma once

#include "DomainModel/ZuSBECommon/ZuSBESelectableObj.h"
#include "Geometry/CCurve2d.h"
#include "PlaneAlgorithms/CurveDistance.h"

#include <QList>

#include <algorithm>
#include <functional>
#include <iterator>

// Selected lines are yellow, hovered ones cyan.
inline int referenceLineColour(const ZuSBESelectableObj& line, int plainColour)
{
    return line.selected() ? 0x00FFFF : line.isSnapped() ? 0xFFFF00 : plainColour;
}

template <class Line>
QList<ZuSBESelectableObj*> selectedOf(const QList<Line*>& lines)
{
    QList<ZuSBESelectableObj*> selected;
    std::copy_if(lines.begin(), lines.end(), std::back_inserter(selected),
                 [](const Line* line) { return line->selected(); });
    return selected;
}

// The first line, not the nearest one, that passes the point within reach. `curveOf` is the member function
// that gives its curve; a line without one is passed over. The distance is only set when a line is found.
template <class Line, class CurveOf>
Line* firstLineWithin(double reach, const hxr::CVec2<double>& point, const QList<Line*>& lines,
                      CurveOf curveOf, double& distance)
{
    for (Line* line : lines) {
        const double away =
            tqv::distanceToCurve(point, std::invoke(curveOf, line).get(), hxr::Extent::Bounded);
        if (away < reach) {
            distance = away;
            return line;
        }
    }
    return nullptr;
}

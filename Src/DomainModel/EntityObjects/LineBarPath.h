// Where a line bar of either bar model lies: against guide lines, the outline and the bars that it wraps.
// Made for a few questions; it borrows everything from the bar, and segments that it hands out stay the bar's own.

#pragma once

#include "DomainModel/EntityObjects/ZuSBELineHookBarEO.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "DomainModel/ZuSBEGeoCommon/BarObjects.h"

#include <algorithm>
#include <limits>
#include <optional>

namespace hxr {
class CPolygon;
}

struct LineBarPath
{
    using Point = hxr::CVec2<double>;

    hxr::CCurve2d* curve(int index) const { return curveOfSegment(segments.value(index)); }

    // The segment along a guide line, which belongs to an edge of the outline; null when there is none.
    hxr::CCurve2d* segmentAlong(const hxr::CPolygon* outline, const hxr::CCurve2d* guideLine, int edge,
                                double extraOffset) const;
    hxr::CCurve2d* nearerParallelSide(const hxr::CCurve2d* guideLine) const; // of exactly two
    bool hooksBendAround(const hxr::CCurve2d* line) const;
    bool hookTailsReach(const hxr::CCurve2d* line, const hxr::CPolygon* outline, int edge) const;

    std::vector<Point> bendCentres() const; // of hooks and corners
    // Inside the circle of a first segment that is an arc, else on the same side of it as the other point.
    bool canEnclose(const Point& place, const Point& other) const;
    bool leaves(const hxr::CPolygon* outline) const; // some segment is not inside
    Point labelPlace(hxr::CCurve2d*& segment) const;
    // To the first segment whose surface comes within the tolerance; nothing when none does.
    std::optional<double> hitDistance(const Point& point, double tolerance) const;
    // How far the line strays from the segment that fits it best
    double strayFrom(const hxr::CCurve2d& line) const;

    BarObjects segments;
    zu::TSegPolyType type;
    double diameter;
    const HookCurves& startHook;
    const HookCurves& endHook;
};

bool standsInBend(const hxr::CVec2<double>& place, const std::vector<hxr::CVec2<double>>& bendCentres);
double hookRadius(const HookCurves& hook); // of its first bend; 0 without one

// Of these line bars the one that runs along the line; of two that do the thicker. Newer ones than a point bar are
// placed after it, and still are where they were: they do not count. Null when none is left.
template <class Bar>
Bar* barAlong(const hxr::CCurve2d& line, QList<Bar*> bars, int newestID)
{
    std::sort(bars.begin(), bars.end(),
              [](const Bar* a, const Bar* b) { return a->getSBEID() < b->getSBEID(); });
    Bar* best = nullptr;
    double leastStray = 0;
    for (Bar* bar : bars) {
        if (bar->getSBEID() > newestID)
            break;
        const double stray = bar->path().strayFrom(line);
        const int order = best ? compareWithTolerance(stray, leastStray, kLengthTolerance) : -1;
        if (order < 0 || (order == 0 && bar->getMaxDiameter() > best->getMaxDiameter())) {
            best = bar;
            leastStray = stray;
        }
    }
    return best;
}

enum class NearerBar { MovesToFront, IsRepeatedInFront }; // one that is nearer than all before it

// The line bars whose surface comes within the tolerance of the point, the nearest one first.
template <class Bar, class Bars>
QList<Bar*> barsHitAt(const Bars& bars, const hxr::CVec2<double>& point, double tolerance, NearerBar nearer)
{
    QList<Bar*> hit;
    double nearest = std::numeric_limits<double>::max();
    for (Bar* bar : bars) {
        const std::optional<double> distance = bar->path().hitDistance(point, tolerance);
        if (!distance)
            continue;
        const bool isNearer = nearest - *distance > kLengthTolerance;
        if (isNearer) {
            hit.prepend(bar);
            nearest = *distance;
        }
        if (!isNearer || nearer == NearerBar::IsRepeatedInFront)
            hit.append(bar);
    }
    return hit;
}

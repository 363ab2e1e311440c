// The strip between a side of the outline and its guide line, and the bar in it that decides the side's cover.
// Both bar models ask here, with curves, places and diameters.

#pragma once

#include "Geometry/CPolygon.h"

#include <QList>

class ZuGuildLine;

// The edge of the side, with those neighbours whose guide lines lie on one line with its own. A new curve; null
// when the side lacks its edge or its guide line.
hxr::CRefPtr<hxr::CCurve2d> edgeOfSide(const hxr::CPolygon& outline, const QList<ZuGuildLine*>& guideLines,
                                       int side);
hxr::CRefPtr<hxr::CPolygon> regionBetween(const hxr::CCurve2d& edge, const hxr::CCurve2d& guide);

// Finds the bar whose outer face lies nearest to the edge. Only bars in the region count.
class OutermostBar
{
public:
    OutermostBar(const hxr::CCurve2d& edge, const hxr::CPolygon& region)
        : m_edge(edge), m_region(region), m_regionBox(region.Box())
    {
    }

    // False for most bars of a large section, and much cheaper than looking at them.
    bool mayReach(const hxr::CBox2<double>& box, double diameter) const;

    // True when this is the outermost one so far.
    bool lookAtPoint(const hxr::CVec2<double>& place, double diameter);
    bool lookAtSegment(const hxr::CCurve2d& curve, double diameter);

    double diameter() const { return m_diameter; } // 0 without a bar
    const hxr::CVec2<double>& place() const { return m_place; }

private:
    static constexpr double kNoBarYet = 2147483647.0; // every bar lies nearer to the outline

    bool reachesIn(const hxr::CVec2<double>& place, double diameter) const;
    bool lookAt(const hxr::CVec2<double>& place, double diameter);

    const hxr::CCurve2d& m_edge;
    const hxr::CPolygon& m_region;
    const hxr::CBox2<double> m_regionBox;
    double m_score = kNoBarYet;
    double m_diameter = 0;
    hxr::CVec2<double> m_place;
};

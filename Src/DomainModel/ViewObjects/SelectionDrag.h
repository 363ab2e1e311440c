// The rectangle that the user drags to select. Dragged from left to right it covers what lies wholly inside, from
// right to left also what it touches.

#pragma once

#include "Geometry/CBox2.h"
#include "Geometry/CHXDBObj.h"
#include "PlaneAlgorithms/Position.h"

namespace hxr {
class CPolygon;
}

class SelectionDrag
{
public:
    // The first corner as minPt, the second as maxPt
    explicit SelectionDrag(const hxr::CBox2<double>& corners)
        : m_isWindow(corners.maxPt.x > corners.minPt.x), m_box(corners.Normalized())
    {
    }

    bool isWindow() const { return m_isWindow; } // from left to right
    const hxr::CBox2<double>& box() const { return m_box; }
    bool contains(const hxr::CVec2<double>& point) const { return tqv::isPointInBox(point, m_box); }
    bool contains(const hxr::CCurve2d& curve) const // both its ends
    {
        return contains(curve.StartPoint()) && contains(curve.EndPoint());
    }

    // What lines must touch, with sides of whole millimetres; null for a drag of less than one.
    hxr::CRefPtr<hxr::CPolygon> rectangle() const;

private:
    bool m_isWindow;
    hxr::CBox2<double> m_box;
};

// Numbers by the places that their curves pass, for a calculation that asks about many points.
// It answers with candidates: whoever asks measures the distance.

#pragma once

#include "Geometry/CCurve2d.h"

#include <QHash>

#include <vector>

class CurveGrid
{
public:
    // Former places of the number stay: they only add candidates.
    void add(int number, const hxr::CCurve2d& curve, double margin);
    std::vector<int> numbersNear(const hxr::CVec2<double>& point, double distance) const; // ascending

private:
    QHash<QPair<int, int>, std::vector<int>> m_numbersAt;
    std::vector<int> m_endless; // with curves that would fill too many cells
};

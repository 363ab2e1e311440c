// Point bars as circles, kept by place: one more is compared only with those around it. For checks of many bars
// against many others.

#pragma once

#include "Geometry/CVec2.h"

#include <QHash>

#include <vector>

class BarCircles
{
public:
    void add(const hxr::CVec2<double>& centre, double diameter);
    bool overlaps(const hxr::CVec2<double>& centre, double diameter) const;

    // Touching circles don't overlap.
    static bool overlap(const hxr::CVec2<double>& centre1, double diameter1,
                        const hxr::CVec2<double>& centre2, double diameter2);

private:
    struct Circle
    {
        hxr::CVec2<double> centre;
        double diameter;
    };
    QHash<QPair<int, int>, std::vector<Circle>> m_cells;
    double m_largestDiameter = 0;
};

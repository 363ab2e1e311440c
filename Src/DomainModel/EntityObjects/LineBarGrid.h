// The line bars of either bar model by the places that they pass, for a recalculation that asks about many points.
// It answers with candidates: whoever asks measures the distance.

#pragma once

#include "DomainModel/ZuSBEGeoCommon/CurveGrid.h"

class ZuSBEBarEO;
class ZuSBELineBarEO;

template <class AnyBar, class Bar>
class BarGrid
{
public:
    template <class Bars>
    explicit BarGrid(const Bars& bars) : m_bars(bars.begin(), bars.end())
    {
        for (int number = 0; number < int(m_bars.size()); ++number) {
            m_numberOf.insert(m_bars[number], number);
            add(number);
        }
    }

    void update(const AnyBar& bar) // after its path has changed; other bars don't matter
    {
        if (const auto number = m_numberOf.constFind(&bar); number != m_numberOf.constEnd())
            add(*number);
    }

    std::vector<Bar*> barsNear(const hxr::CVec2<double>& point, double distance) const // in order
    {
        std::vector<Bar*> bars;
        for (const int number : m_grid.numbersNear(point, distance))
            bars.push_back(m_bars[number]);
        return bars;
    }

private:
    void add(int number)
    {
        const Bar& bar = *m_bars[number];
        const double radius = bar.getDiameter(0) / 2;
        for (int i = 0; i < bar.getLineCount(); ++i) {
            if (const hxr::CCurve2d* line = bar.getLine(i))
                m_grid.add(number, *line, radius);
        }
    }

    std::vector<Bar*> m_bars;
    QHash<const AnyBar*, int> m_numberOf;
    CurveGrid m_grid;
};

using LineBarGrid = BarGrid<ZuSBEBarEO, ZuSBELineBarEO>;

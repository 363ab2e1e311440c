// Line bars by the places that they pass, for a recalculation that asks about many points.
// It answers with candidates: whoever asks measures the distance.

#pragma once

#include "Geometry/CBox2.h"

#include <QHash>

#include <list>
#include <vector>

class ZuSBEBarEO;
class ZuSBELineBarEO;

class LineBarGrid
{
public:
    explicit LineBarGrid(const std::list<ZuSBELineBarEO*>& bars);

    void update(const ZuSBEBarEO& bar); // after its path has changed; other bars don't matter
    std::vector<ZuSBELineBarEO*> barsNear(const hxr::CVec2<double>& point, double distance) const; // in order

private:
    void add(int number);

    std::vector<ZuSBELineBarEO*> m_bars;
    QHash<const ZuSBEBarEO*, int> m_numberOf;
    QHash<QPair<int, int>, std::vector<int>> m_numbersAt; // former places stay: they only add candidates
    std::vector<int> m_endless;                           // bars that would fill too many cells
};

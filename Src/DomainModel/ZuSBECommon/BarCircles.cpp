/*
 * Tells whether a circle would overlap one added before, without comparing it with all of them.
 * add files each circle under the square cell of its centre and keeps the largest diameter, from
 * which overlaps works out how far away a centre can still matter.
 */
#include "DomainModel/ZuSBECommon/BarCircles.h"

#include "Common/VSRNumber.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "DomainModel/ZuSBECommon/Touching.h"

#include <algorithm>

namespace {

constexpr double kCellSize = 100; // a few bars side by side

int cellAt(double coordinate)
{
    // Rounds down, not towards zero: -50 belongs to cell -1, or cell 0 would be twice as wide as
    // the others.
    return itrunc(std::floor(coordinate / kCellSize));
}

} // namespace

void BarCircles::add(const hxr::CVec2<double>& centre, double diameter)
{
    m_cells[{cellAt(centre.x), cellAt(centre.y)}].push_back({centre, diameter});
    m_largestDiameter = std::max(m_largestDiameter, diameter);
}

bool BarCircles::overlaps(const hxr::CVec2<double>& centre, double diameter) const
{
    const double reach = touching(diameter, m_largestDiameter);
    // Wider than the cell numbers, so that the loops can step past the largest int without
    // overflow. At x = 90 a reach of 30 covers cells 0 to 1.
    const qint64 right = cellAt(centre.x + reach);
    const qint64 top = cellAt(centre.y + reach);
    for (qint64 x = cellAt(centre.x - reach); x <= right; ++x) {
        for (qint64 y = cellAt(centre.y - reach); y <= top; ++y) {
            const auto cell = m_cells.find({int(x), int(y)});
            const auto isHit = [&](const Circle& other) {
                return overlap(centre, diameter, other.centre, other.diameter);
            };
            if (cell != m_cells.end() && std::ranges::any_of(*cell, isHit))
                return true;
        }
    }
    return false;
}

bool BarCircles::overlap(const hxr::CVec2<double>& centre1, double diameter1,
                         const hxr::CVec2<double>& centre2, double diameter2)
{
    // Circles that merely touch, within the tolerance, don't overlap.
    return compareWithTolerance(touching(diameter1, diameter2), centre1.DistanceTo(centre2),
                                kFinestTolerance) > 0;
}

/*
 * Sorts numbers into square cells of the plane, so that a question about one point needs only the
 * cells around it. add enters a number in the cells that the curve's box touches, margin included,
 * and numbersNear collects from the cells around the point. Both go through visitCells and so
 * agree on where a cell begins. A number whose box covers too many cells goes to m_endless, with
 * which each answer starts.
 */
#include "DomainModel/ZuSBEGeoCommon/CurveGrid.h"

#include "Geometry/CBox2.h"

#include <algorithm>
#include <cmath>
#include <limits>

namespace {

constexpr double kCellSize = 250; // a small hoop
constexpr double kMostCells = 4000;

void addOnce(std::vector<int>& numbers, int number)
{
    if (std::ranges::find(numbers, number) == numbers.end())
        numbers.push_back(number);
}

// Calls visit(cell) for each cell that the box touches. False, without a call, when there are too many.
template <class Visit>
bool visitCells(const hxr::CBox2<double>& box, double margin, const Visit& visit)
{
    const auto cellAt = [](double coordinate) { return std::floor(coordinate / kCellSize); };
    const double left = cellAt(box.minPt.x - margin);
    const double right = cellAt(box.maxPt.x + margin);
    const double bottom = cellAt(box.minPt.y - margin);
    const double top = cellAt(box.maxPt.y + margin);
    const double largest = std::max({-left, right, -bottom, top});
    // Negated so that NaN, for which no comparison holds, counts as too many. The second test
    // keeps the conversions to int in range. A box from 0 to 600 by 0 to 300 touches 3 * 2 = 6
    // cells.
    if (!((right - left + 1) * (top - bottom + 1) <= kMostCells) || largest > std::numeric_limits<int>::max())
        return false;
    for (int x = int(left); x <= int(right); ++x) {
        for (int y = int(bottom); y <= int(top); ++y)
            visit(QPair<int, int>(x, y));
    }
    return true;
}

} // namespace

void CurveGrid::add(int number, const hxr::CCurve2d& curve, double margin)
{
    const auto addHere = [this, number](const QPair<int, int>& cell) { addOnce(m_numbersAt[cell], number); };
    if (!visitCells(curve.Box(), margin, addHere))
        addOnce(m_endless, number);
}

std::vector<int> CurveGrid::numbersNear(const hxr::CVec2<double>& point, double distance) const
{
    std::vector<int> numbers = m_endless;
    const auto take = [&numbers](const std::vector<int>& more) {
        numbers.insert(numbers.end(), more.begin(), more.end());
    };
    const auto takeCell = [&](const QPair<int, int>& cell) {
        if (const auto here = m_numbersAt.constFind(cell); here != m_numbersAt.constEnd())
            take(*here);
    };
    // Too wide a search has visited no cell, so the numbers of all cells are taken: more
    // candidates, but none lost.
    if (!visitCells({point, point}, distance, takeCell))
        std::ranges::for_each(m_numbersAt, take);

    // A number can stand in several cells, and unique drops only equal neighbours.
    std::ranges::sort(numbers);
    const auto repeated = std::ranges::unique(numbers);
    numbers.erase(repeated.begin(), repeated.end());
    return numbers;
}

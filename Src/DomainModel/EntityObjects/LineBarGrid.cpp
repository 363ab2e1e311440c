/*
 * Sorts line bars into square cells by the boxes of their lines, so that a question about a point
 * looks at a few cells instead of all bars. Cells hold the number of a bar in the constructor's
 * list. A line whose box covers too many cells goes to m_endless, which is part of each answer. An
 * update only adds cells: a bar that has moved is still found at its former place too, so answers
 * are candidates.
 */
#include "DomainModel/EntityObjects/LineBarGrid.h"

#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"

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
    // Rounds down below zero too: -10 falls in cell -1, where a cast to int would put it in cell 0
    // together with 10.
    const auto cellAt = [](double coordinate) { return std::floor(coordinate / kCellSize); };
    const double left = cellAt(box.minPt.x - margin);
    const double right = cellAt(box.maxPt.x + margin);
    const double bottom = cellAt(box.minPt.y - margin);
    const double top = cellAt(box.maxPt.y + margin);
    const double largest = std::max({-left, right, -bottom, top});
    // The comparison is negated so that a NaN count ends here as well. The limit on the largest
    // index keeps the casts to int below in range.
    if (!((right - left + 1) * (top - bottom + 1) <= kMostCells) || largest > std::numeric_limits<int>::max())
        return false;
    for (int x = int(left); x <= int(right); ++x) {
        for (int y = int(bottom); y <= int(top); ++y)
            visit(QPair<int, int>(x, y));
    }
    return true;
}

} // namespace

LineBarGrid::LineBarGrid(const std::list<ZuSBELineBarEO*>& bars) : m_bars(bars.begin(), bars.end())
{
    for (int number = 0; number < int(m_bars.size()); ++number) {
        m_numberOf.insert(m_bars[number], number);
        add(number);
    }
}

void LineBarGrid::update(const ZuSBEBarEO& bar)
{
    if (const auto number = m_numberOf.constFind(&bar); number != m_numberOf.constEnd())
        add(*number);
}

void LineBarGrid::add(int number)
{
    const ZuSBELineBarEO& bar = *m_bars[number];
    // Boxes follow the axis of the bar, so they are widened by its radius to cover its surface.
    const double radius = bar.getDiameter(0) / 2;
    const auto addHere = [this, number](const QPair<int, int>& cell) { addOnce(m_numbersAt[cell], number); };
    for (int i = 0; i < bar.getLineCount(); ++i) {
        const hxr::CCurve2d* line = bar.getLine(i);
        if (line && !visitCells(line->Box(), radius, addHere))
            addOnce(m_endless, number);
    }
}

std::vector<ZuSBELineBarEO*> LineBarGrid::barsNear(const hxr::CVec2<double>& point, double distance) const
{
    std::vector<int> numbers = m_endless;
    const auto take = [this, &numbers](const QPair<int, int>& cell) {
        if (const auto here = m_numbersAt.constFind(cell); here != m_numbersAt.constEnd())
            numbers.insert(numbers.end(), here->begin(), here->end());
    };
    // A distance of 10000 would take 81 by 81 cells, more than kMostCells, so all bars become
    // candidates.
    if (!visitCells({point, point}, distance, take))
        return m_bars;

    // A bar that passes several cells is found repeatedly. Sorting brings its numbers together, as
    // unique needs, and restores the order of the constructor's list.
    std::ranges::sort(numbers);
    const auto repeated = std::ranges::unique(numbers);
    numbers.erase(repeated.begin(), repeated.end());
    std::vector<ZuSBELineBarEO*> bars;
    for (const int number : numbers)
        bars.push_back(m_bars[number]);
    return bars;
}

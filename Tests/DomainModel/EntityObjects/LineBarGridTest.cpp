/*
 * Checks that a LineBarGrid finds the line bars near a point, by comparing it with a plain search
 * over the section. The grid may return extra candidates but must not miss a bar, and it has to be
 * told through update() when a bar's lines have moved.
 */
#include "DomainModel/EntityObjects/LineBarGrid.h"

#include "Geometry/CLine2d.h"
#include "PlaneAlgorithms/CurveDistance.h"
#include "Support/LargeColumn.h"
#include "Support/SectionFixture.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <random>

namespace {

bool passes(const ZuSBELineBarEO& bar, const hxr::CVec2<double>& point, double distance)
{
    for (int i = 0; i < bar.getLineCount(); ++i) {
        // Measured from the bar's surface, so half the diameter is added to the distance, and the
        // line isn't extended beyond its ends.
        if (tqv::distanceToCurve(point, bar.getLine(i), hxr::Extent::Bounded) <=
            bar.getDiameter(0) / 2 + distance)
            return true;
    }
    return false;
}

// Every bar that passes the points is a candidate, in the order of the section.
void expectComplete(const LineBarGrid& grid, const ZuSBESectionBarEO& section)
{
    // The fixed seed gives the same points on each run.
    std::mt19937 random(1);
    std::uniform_real_distribution<double> x(-2200, 2200), y(-300, 300);
    for (int i = 0; i < 500; ++i) {
        const hxr::CVec2<double> point(x(random), y(random));
        std::vector<ZuSBELineBarEO*> expected;
        std::ranges::copy_if(section.getLineBars(), std::back_inserter(expected),
                             [&](const ZuSBELineBarEO* bar) { return passes(*bar, point, 30); });
        const std::vector<ZuSBELineBarEO*> found = grid.barsNear(point, 30);
        const auto isOlder = [](const ZuSBEBarEO* a, const ZuSBEBarEO* b) {
            return a->getSBEID() < b->getSBEID();
        };
        // This needs both lists sorted by id, so it also relies on the grid keeping the section's
        // order.
        EXPECT_TRUE(std::ranges::includes(found, expected, isOlder)) << point.x << ' ' << point.y;
    }
}

} // namespace

TEST(LineBarGrid, FindsEveryBarNearAPoint)
{
    SectionFixture column(makeLargeColumn(40, 10), sample::kRectangularColumn);
    const ZuSBESectionBarEO& section = column.section();
    LineBarGrid grid(section.getLineBars());
    expectComplete(grid, section);
    EXPECT_LT(grid.barsNear({0, 170}, 10).size(), 5u) << "not simply all";

    // Each bar is updated right after its lines move, since the grid would otherwise still answer
    // for the old place.
    for (ZuSBELineBarEO* bar : section.getLineBars()) {
        for (int i = 0; i < bar->getLineCount(); ++i)
            bar->getLine(i)->Move({500, 90});
        grid.update(*bar);
    }
    grid.update(column.pointBar(0)); // no line bar
    expectComplete(grid, section);
}

TEST(LineBarGrid, ABarWithoutEndIsAlwaysNear)
{
    SectionFixture column(sample::kRectangularColumn);
    static_cast<hxr::CLine2d*>(column.lineBar(7).getLine(0))->SetEndPt({1e300, 1e300});
    const LineBarGrid grid(column.section().getLineBars());
    // The bar is found once, both far away with a tiny radius and with an enormous one.
    EXPECT_EQ(grid.barsNear({5000, 5000}, 1).size(), 1u);
    EXPECT_EQ(grid.barsNear({0, 0}, 1e9).size(), 1u);
}

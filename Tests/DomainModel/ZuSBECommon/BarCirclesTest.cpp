/*
 * Checks the search for bars that overlap a given circle. One test pins the boundary and extreme
 * coordinates, the other compares the search with a plain loop over the same circles, using
 * BarCircles::overlap as the reference.
 */
#include "DomainModel/ZuSBECommon/BarCircles.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <limits>
#include <random>

TEST(BarCircles, TouchingBarsDoNotOverlap)
{
    BarCircles circles;
    circles.add({100, 0}, 20);
    // The radii add up to 10 + 12.5 = 22.5, exactly the distance of the centres, so touching is no
    // overlap; 1e-9 less is one.
    EXPECT_FALSE(circles.overlaps({122.5, 0}, 25));
    EXPECT_TRUE(circles.overlaps({122.5 - 1e-9, 0}, 25));
    EXPECT_FALSE(circles.overlaps({std::numeric_limits<double>::quiet_NaN(), 0}, 25));
    EXPECT_FALSE(circles.overlaps({1e300, -1e300}, 25));
}

TEST(BarCircles, FindsTheSameAsComparingAll)
{
    // The fixed seed makes a failing round repeatable.
    std::mt19937 random(1);
    std::uniform_real_distribution<double> place(-400, 400);
    std::uniform_real_distribution<double> size(6, 300); // larger than the cells as well
    const auto next = [&] {
        return std::pair(hxr::CVec2<double>(place(random), place(random)), size(random));
    };

    int hits = 0;
    for (int round = 0; round < 2000; ++round) {
        BarCircles circles;
        std::vector<std::pair<hxr::CVec2<double>, double>> all;
        for (int i = 0; i < 5; ++i) {
            all.push_back(next());
            circles.add(all.back().first, all.back().second);
        }
        const auto [centre, diameter] = next();
        const bool expected = std::ranges::any_of(all, [&](const auto& other) {
            return BarCircles::overlap(centre, diameter, other.first, other.second);
        });
        ASSERT_EQ(circles.overlaps(centre, diameter), expected) << round;
        hits += expected;
    }
    // Both answers must occur often, or the comparison would also pass for a search that gives the
    // same answer each time.
    EXPECT_GT(hits, 200);
    EXPECT_LT(hits, 1800);
}

/*
 * Checks how far bars must keep from an edge so that the hoops passing their guide line have room.
 * The hoop's thickness and half a bar usually add up, but which bar counts depends on whether the
 * hoop runs outside, inside, slanted or as an arc. The cases share one edge and one guide line and
 * differ in the hoop.
 */
#include "DomainModel/ZuSBEGeoCommon/GuideOffset.h"

#include "Geometry/CArc2d.h"
#include "Geometry/CLine2d.h"

#include <gtest/gtest.h>

#include <numbers>

// The edge is the x axis, the guide line runs 50 above it, and the hoop is 10 thick.
TEST(GuideOffset, AHoopNeedsRoomByHowItPassesTheGuideLine)
{
    using std::numbers::pi;
    const hxr::CLine2d edge({-500, 0}, {500, 0});
    const hxr::CLine2d guide({-450, 50}, {450, 50});
    const hxr::CLine2d outside({-450, 35}, {450, 35});
    const hxr::CLine2d inside({-450, 65}, {450, 65});
    const hxr::CLine2d slanted({0, 35}, {300, 200});
    // The guide line lies 80 below the centre, so the crossings are at sqrt(100² - 80²) = 60.
    const hxr::CArc2d dipping({0, 130}, 100, pi, 2 * pi);           // crosses at x = ±60, 20 deep
    const hxr::CArc2d halfDipping({0, 130}, 100, 1.5 * pi, 2 * pi); // only at x = 60
    const hxr::CArc2d clear({0, 200}, 100, pi, 2 * pi);

    const double aligned = (std::numbers::sqrt2 + 0.5) * 0.5 * (10 + 5); // of a bar of 20 from an arc
    // Puts a bar of 20 on the guide line at the given distance from the centre of the arcs. A
    // radius of 100 gives x = 60, the crossing itself.
    const auto barAt = [](double radius) {
        return PlacedBar{{std::sqrt(radius * radius - 80 * 80), 50}, 20};
    };
    // Two bars lie on the guide line, one stands above the right end of the hoops and one above
    // their middle. The last is the thickest, yet no case may pick it.
    const std::vector<PlacedBar> bars{{{-100, 50}, 16}, {{100, 50}, 20}, {{450, 300}, 32}, {{0, 300}, 40}};
    const struct
    {
        const char* name;
        HoopAtGuideLine hoop;
        double offset;
    } cases[] = {
        {"outside: the thickest bar on the guide line", {&outside, 10, bars}, 10 + 10},
        {"a rectangle also those above its ends", {&outside, 10, bars, true}, 10 + 16},
        {"inside", {&inside, 10, bars}, 10},
        {"slanted: the first bar on the guide line", {&slanted, 10, bars}, 10 + 8},
        {"arc that crosses twice", {&dipping, 10, bars}, 10 + 10},
        {"arc aligned to one bar", {&halfDipping, 10, {barAt(100 - aligned)}}, 10 + 10},
        {"arc aligned to two", {&halfDipping, 10, {barAt(100 - aligned), barAt(100 + aligned)}}, 5 + 20},
        {"arc aligned to none", {&halfDipping, 10, bars}, 0},
        {"arc that stays clear", {&clear, 10, bars}, 0},
        {"unless its hooks reach around", {&clear, 10, bars, false, true}, 10 + 10},
    };
    for (const auto& test : cases)
        EXPECT_NEAR(offsetForBars(guide, edge, {test.hoop}, 0), test.offset, 1e-6) << test.name;

    // Two hoops do not add up, and a difference of 0.0005 does not count: the first value stays.
    EXPECT_EQ(offsetForBars(guide, edge, {{&inside, 10, {}}, {&inside, 10.0005, {}}}, 0), 10);
    // Half of the last argument, 12.5, exceeds the 10 that the hoop needs and wins.
    EXPECT_EQ(offsetForBars(guide, edge, {{&inside, 10, {}}}, 25), 12.5);
}

/*
 * Tests which point stands for the crossing of two curves. findLineCrossing continues the curves
 * beyond their ends, picks one of two crossings by number and order, and tells by its result
 * whether there is one. findGuideLineCrossing is meant for guide lines and gives a point in the
 * section even where the curves meet outside it or miss each other. Both hand the point back
 * through their last argument.
 */
#include "DomainModel/BusinessRules/PolygonManager/LineCrossing.h"

#include "Outlines.h"

#include <gtest/gtest.h>

#include <cmath>

using Point = hxr::CVec2<double>;

TEST(LineCrossing, IsNumberedAlongTheFirstLine)
{
    const hxr::CRefPtr<hxr::CPolygon> outline(
        outlines::make({{-500, -500}, {500, -500}, {500, 500}, {-500, 500}}));
    const hxr::CLine2d level({-200, 0}, {200, 0}), short_({-200, 0}, {-190, 0}), upright({0, -50}, {0, 50});
    const hxr::CLine2d parallel({-200, 9}, {200, 9}), aside({700, 1}, {700, 2});
    const hxr::CArc2d circle({0, 0}, 100, 0, hxr::CArc2d::FullTurn);
    // Stands for no crossing. The point starts out with this value and is compared with it
    // afterwards, so a call that finds nothing must also leave the point untouched.
    const Point none(7, 7);
    // Order counts from the start of the first line: from (-200, 0) the circle is met at -100 and
    // then at 100. The short line ends at -190, before the circle, and still gets both.
    const struct
    {
        const char* name;
        const hxr::CCurve2d& line1;
        const hxr::CCurve2d& line2;
        CrossingOrder order;
        Point first;
        Point second;
    } cases[] = {
        {"once", level, upright, CrossingOrder::NearerFirst, {0, 0}, none},
        {"outside the outline", level, aside, CrossingOrder::NearerFirst, {700, 0}, none},
        {"never", level, parallel, CrossingOrder::NearerFirst, none, none},
        {"twice, column", level, circle, CrossingOrder::NearerFirst, {-100, 0}, {100, 0}},
        {"twice, other members", level, circle, CrossingOrder::FartherFirst, {100, 0}, {-100, 0}},
        {"twice when continued", short_, circle, CrossingOrder::NearerFirst, {-100, 0}, {100, 0}},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        for (const Crossing crossing : {Crossing::First, Crossing::Second}) {
            const Point& expected = crossing == Crossing::First ? c.first : c.second;
            Point point = none;
            const bool found = findLineCrossing(&c.line1, &c.line2, crossing, c.order, outline.get(), point);
            EXPECT_EQ(found, !(expected == none));
            EXPECT_TRUE(point.IsEqualTo(expected, 1e-9)) << point.x << ' ' << point.y;
        }
    }
}

// Each of the two corners is named by the line that starts there.
TEST(LineCrossing, OfTheTwoLinesOfAnOutlineIsWhereTheSecondStarts)
{
    const hxr::CRefPtr<hxr::CPolygon> outline(outlines::make({{0, 0}, {400, 0, 0.5}}));
    const hxr::CCurve2d* chord = outline->GetCurve(0);
    const hxr::CCurve2d* arc = outline->GetCurve(1);
    // The order of the arguments alone decides here; asking for the first or the second crossing
    // makes no difference.
    for (const Crossing crossing : {Crossing::First, Crossing::Second}) {
        Point point;
        EXPECT_TRUE(findLineCrossing(chord, arc, crossing, CrossingOrder::NearerFirst, outline.get(), point));
        EXPECT_TRUE(point.IsEqualTo({400, 0}, 1e-9));
        EXPECT_TRUE(findLineCrossing(arc, chord, crossing, CrossingOrder::NearerFirst, outline.get(), point));
        EXPECT_TRUE(point.IsEqualTo({0, 0}, 1e-9));
    }
}

TEST(LineCrossing, OfGuideLinesLiesInTheSection)
{
    const hxr::CRefPtr<hxr::CPolygon> outline(
        outlines::make({{0, 0}, {400, 0}, {400, 200}, {200, 200}, {200, 400}, {0, 400}}));
    const hxr::CLine2d bottom({20, 40}, {360, 40}), top({20, 360}, {160, 360}), right({380, 20}, {380, 180});
    const hxr::CLine2d step({20, 210}, {190, 210}), upright({230, 20}, {230, 180});
    const hxr::CLine2d lost({60, 60}, {60, 60}); // the corner that stands for it
    const hxr::CArc2d arch({100, 250}, {160, 300}, {40, 300}, 1);
    const hxr::CArc2d rounding({300, 100}, {300, 45}, {355, 100}, 1);
    const hxr::CLine2d side({30, 380}, {30, 20});
    // The step and the upright would meet at (230, 210), outside the hollow corner at (200, 200),
    // so the result stays on the upright but inside. The bottom line passes 60 below the centre of
    // the rounding, whose radius is 55, so the start of the rounding stands in. The arch ends at x
    // = 40; continued to x = 30 it gives 250 + sqrt(6100 - 70 * 70).
    const struct
    {
        const char* name;
        const hxr::CCurve2d& line1;
        const hxr::CCurve2d& line2;
        Point crossing;
    } cases[] = {
        {"the crossing lies in the air", step, upright, {230, 150}},
        {"farther away than the line is long", top, right, {380, 20}},
        {"one line is lost", bottom, lost, {60, 60}},
        {"a rounding lies deeper than the side", bottom, rounding, {300, 45}},
        {"an arch ends before the side", arch, side, {30, 250 + std::sqrt(1200)}}, // and not below its centre
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        // Unlike for the two lines of an outline above, swapping the arguments must not change the
        // point.
        for (const auto& [line1, line2] : {std::pair(&c.line1, &c.line2), std::pair(&c.line2, &c.line1)}) {
            Point point;
            EXPECT_TRUE(findGuideLineCrossing(line1, line2, Crossing::First, CrossingOrder::FartherFirst,
                                              outline.get(), point));
            EXPECT_TRUE(point.IsEqualTo(c.crossing, 1e-9)) << point.x << ' ' << point.y;
        }
    }
}

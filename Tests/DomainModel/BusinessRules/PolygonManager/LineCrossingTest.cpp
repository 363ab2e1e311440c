#include "DomainModel/BusinessRules/PolygonManager/LineCrossing.h"

#include "Outlines.h"

#include <gtest/gtest.h>

using Point = hxr::CVec2<double>;

TEST(LineCrossing, IsNumberedAlongTheFirstLine)
{
    const hxr::CRefPtr<hxr::CPolygon> outline(
        outlines::make({{-500, -500}, {500, -500}, {500, 500}, {-500, 500}}));
    const hxr::CLine2d level({-200, 0}, {200, 0}), short_({-200, 0}, {-190, 0}), upright({0, -50}, {0, 50});
    const hxr::CLine2d parallel({-200, 9}, {200, 9});
    const hxr::CArc2d circle({0, 0}, 100, 0, hxr::CArc2d::FullTurn);
    const Point none(7, 7);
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
    for (const Crossing crossing : {Crossing::First, Crossing::Second}) {
        Point point;
        EXPECT_TRUE(findLineCrossing(chord, arc, crossing, CrossingOrder::NearerFirst, outline.get(), point));
        EXPECT_TRUE(point.IsEqualTo({400, 0}, 1e-9));
        EXPECT_TRUE(findLineCrossing(arc, chord, crossing, CrossingOrder::NearerFirst, outline.get(), point));
        EXPECT_TRUE(point.IsEqualTo({0, 0}, 1e-9));
    }
}

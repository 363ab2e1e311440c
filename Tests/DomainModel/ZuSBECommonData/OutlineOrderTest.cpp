/*
 * Checks how outlines are brought into a standard order and how edge numbers follow them.
 * Adjusting an outline yields a map text with one entry per drawn edge, and that map later
 * restores the drawn order or translates stored edge indices. The tests cover the starting corner,
 * the direction, holes, full circles and maps that do not fit the outline.
 */
#include "DomainModel/ZuSBECommonData/OutlineOrder.h"

#include "Geometry/CArc2d.h"
#include "PlaneAlgorithms/PolygonTools.h"

#include <gtest/gtest.h>

#include <numbers>

using Outline = hxr::CRefPtr<hxr::CPolygon>;
using Point = hxr::CVec2<double>;

namespace {

// The outline is a single arc that starts and ends at the same point; clockSign -1 draws it
// clockwise.
Outline circle(int clockSign)
{
    Outline outline(new hxr::CPolygon);
    outline->AddLoop();
    outline->InsertCurve(0, new hxr::CArc2d({0, 0}, 50, 0, 2 * std::numbers::pi, clockSign));
    return outline;
}

Outline of(const std::vector<Point>& corners)
{
    return Outline(new hxr::CPolygon(corners));
}

// Start points in edge order, so that one comparison shows both the first corner and the
// direction.
std::vector<Point> corners(const Outline& outline)
{
    std::vector<Point> corners;
    for (const hxr::CCurve2d* edge : outline->GetCurves())
        corners.push_back(edge->StartPoint());
    return corners;
}

} // namespace

TEST(OutlineOrder, DrawnOutlinesBeginAtTheLowerLeft)
{
    const struct
    {
        const char* name;
        Outline outline;
        // Entry i is the new index of drawn edge i. Drawn from (9, 0), the edge that starts at (0,
        // 0) is number 3 and becomes number 0, so the map "1;2;3;0" ends in 0.
        QString map;
        std::vector<Point> corners;
    } cases[] = {
        {"as it should be",
         of({{0, 0}, {9, 0}, {9, 9}, {0, 9}}),
         "0;1;2;3",
         {{0, 0}, {9, 0}, {9, 9}, {0, 9}}},
        {"from another corner",
         of({{9, 0}, {9, 9}, {0, 9}, {0, 0}}),
         "1;2;3;0",
         {{0, 0}, {9, 0}, {9, 9}, {0, 9}}},
        {"clockwise from the top right",
         of({{9, 9}, {9, 0}, {0, 0}, {0, 9}}),
         "1;0;3;2",
         {{0, 0}, {9, 0}, {9, 9}, {0, 9}}},
        {"lowest corners level but for noise",
         of({{5, 0.0004}, {9, 0}, {9, 9}, {0, 0.0005}}),
         "1;2;3;0",
         {{0, 0.0005}, {5, 0.0004}, {9, 0}, {9, 9}}},
        {"lowest corner in the middle", of({{0, 5}, {5, 0}, {9, 5}}), "2;0;1", {{5, 0}, {9, 5}, {0, 5}}},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        // A clone, because adjusting changes the polygon in place and the same drawn outline is
        // needed again for adjustRFMirrorPoly.
        const Outline column(c.outline->Clone());
        adjustPolyClockSignAndCurve(column.get());
        EXPECT_EQ(corners(column), c.corners);
        EXPECT_EQ(mirrorSBE::adjustRFMirrorPoly(c.outline.get(), true), c.map);
        EXPECT_EQ(corners(c.outline), c.corners);
        EXPECT_TRUE(c.outline->GetLoop(0)->IsClosed());
        // With false there is no map, and the outline, already in order, stays as it is.
        EXPECT_EQ(mirrorSBE::adjustRFMirrorPoly(c.outline.get(), false), "");
        EXPECT_EQ(corners(c.outline), c.corners);
    }
}

TEST(OutlineOrder, OtherMembersKeepTheFirstEdge)
{
    // Counter-clockwise but not starting at the lower left: this function must leave the start at
    // (9, 0), where the one for columns would move it.
    const Outline outline = of({{9, 0}, {9, 9}, {0, 9}, {0, 0}});
    adjustPolyClockSignToSingleLoop(outline.get());
    EXPECT_EQ(corners(outline), corners(of({{9, 0}, {9, 9}, {0, 9}, {0, 0}})));
}

TEST(OutlineOrder, AHoleDoesNotDecideTheDirection)
{
    // The hole is clockwise and comes first, so code that simply took loop 0 would keep the wrong
    // loop and turn the wrong way.
    const Outline hole = of({{20, 20}, {20, 40}, {40, 40}, {40, 20}});
    const Outline outside = of({{0, 0}, {90, 0}, {90, 90}, {0, 90}});
    for (const auto adjust : {adjustPolyClockSignAndCurve, adjustPolyClockSignToSingleLoop}) {
        const Outline outline(hole->Clone());
        outline->AddLoop(outside->GetLoop(0)->Clone());
        adjust(outline.get());
        EXPECT_EQ(outline->LoopCount(), 1);
        EXPECT_EQ(corners(outline), corners(outside));
    }
}

TEST(OutlineOrder, ClockwiseOutlinesComeBackAsDrawn)
{
    const Outline square = of({{9, 9}, {9, 0}, {0, 0}, {0, 9}});
    for (const Outline& drawn : {square, circle(-1)}) {
        // Done before cloning, so that the drawn outline and the restored one consist of the same
        // edges.
        DividingACircle(drawn.get());
        const Outline outline(drawn->Clone());
        const QString map = mirrorSBE::adjustRFMirrorPoly(outline.get(), true);
        const Outline back = mirrorSBE::revertMirrorPoly(outline.get(), map, true);
        ASSERT_TRUE(back);
        EXPECT_EQ(corners(back), corners(drawn));
        EXPECT_EQ(back->GetLoop(0)->ClockSign(), -1);
        EXPECT_TRUE(CheckPolyIsLegal(back.get(), PolygonIsRFOutline));
    }
    // A full circle has a map too, or it could not be drawn for these members.
    const Outline outline = circle(1);
    EXPECT_TRUE(
        mirrorSBE::revertMirrorPoly(outline.get(), mirrorSBE::adjustRFMirrorPoly(outline.get(), true), true));
}

TEST(OutlineOrder, MapsThatDoNotFit)
{
    const Outline outline = of({{0, 0}, {9, 0}, {9, 9}});
    // The triangle has three edges; a map with another number of entries gives no polygon at all.
    for (const char* map : {"", "0;1", "0;1;2;3"})
        EXPECT_FALSE(mirrorSBE::revertMirrorPoly(outline.get(), map, true)) << map;
    // Three entries, but one is no number or lies outside 0 to 2: the result is an unchanged copy.
    for (const char* map : {"0;x;1", "0;1;3", "0;-1;1"}) {
        const Outline copy = mirrorSBE::revertMirrorPoly(outline.get(), map, true);
        ASSERT_TRUE(copy) << map;
        EXPECT_EQ(corners(copy), corners(outline)) << map;
    }
}

TEST(OutlineOrder, CarriesEdgesThroughTheMap)
{
    // Index i becomes entry i of the map, so "0;2" turns into "3;1" in the order given. A text
    // that names all four edges stays as it is instead of becoming "3;0;1;2". One bad index leaves
    // the whole text alone: "0;4" is not changed even in its valid 0.
    const struct
    {
        const char *map, *indices, *expected;
    } cases[] = {
        {"3;0;1;2", "0;2", "3;1"}, {"3;0;1;2", "1", "0"},   {"3;0;1;2", "0;1;2;3", "0;1;2;3"},
        {"3;0;1;2", "0;4", "0;4"}, {"3;0;1;2", "-1", "-1"}, {"3;0;1;2", "x", "x"},
        {"3;0;1;2", "", ""},       {"", "1", "1"},
    };
    for (const auto& c : cases)
        EXPECT_EQ(mirrorSBE::mapIndexText(c.map, c.indices), c.expected) << c.indices;

    // Entries 0 and 2 of the map are 3 and 1, which the set returns in ascending order.
    EXPECT_EQ(mirrorSBE::mapSegIndexSet("3;0;1;2", {0, 2}), (std::set<int>{1, 3}));
    EXPECT_EQ(mirrorSBE::mapSegIndexSet("", {0, 2}), (std::set<int>{0, 2}));
    EXPECT_EQ(mirrorSBE::mapSegIndexSet("3;0;1;2", {}), std::set<int>());
}

/*
 * Pins down where the guide lines of a section outline lie. Apart from one test that calls
 * depthsForCuts directly, the tests hand an outline and its covers to PlainGuides, call build()
 * and look up lines by the index of their edge. In a list of corners, a third number is the bulge
 * of the edge that starts there. Custom lines run on until they hit the outline; those of columns
 * as a rule end where they meet the lines of the neighbouring edges. An edge without room for a
 * line still yields a point through curveForFormulas().
 */
#include "DomainModel/BusinessRules/PolygonManager/GuideLineDepths.h"
#include "Outlines.h"
#include "PlainGuides.h"

#include <gtest/gtest.h>

using Point = hxr::CVec2<double>;

namespace {

const std::vector<outlines::Corner> kRectangle = {{0, 0}, {400, 0}, {400, 600}, {0, 600}};

// Start and end are compared separately, so a line that runs the other way fails too. A missing
// curve ends only this helper and not the calling test, since ASSERT_TRUE returns from the
// function it stands in.
void expectLine(const PlainGuides& guides, int line, const Point& start, const Point& end)
{
    SCOPED_TRACE(guides.lines[line]->name().toStdString());
    const hxr::CCurve2d* curve = guides.lines[line]->line().get();
    ASSERT_TRUE(curve);
    EXPECT_TRUE(curve->StartPoint().IsEqualTo(start, 1e-6)) << curve->AsString();
    EXPECT_TRUE(curve->EndPoint().IsEqualTo(end, 1e-6)) << curve->AsString();
}

} // namespace

TEST(GuideLines, RunOnToTheOutline)
{
    PlainGuides guides(Elment_CustomLine, outlines::make(kRectangle), {25, 30, 35, 40});
    guides.build();
    expectLine(guides, 0, {0, 25}, {400, 25});
    expectLine(guides, 1, {370, 0}, {370, 600});
    expectLine(guides, 2, {400, 565}, {0, 565});
    expectLine(guides, 3, {40, 600}, {40, 0});
}

TEST(GuideLines, StopAtTheNearestEdge)
{
    PlainGuides guides(Elment_CustomLine,
                       outlines::make({{0, 0}, {600, 0}, {600, 400}, {400, 400}, {400, 200}, {0, 200}}),
                       std::vector<double>(6, 25.0));
    guides.build();
    expectLine(guides, 2, {600, 375}, {400, 375}); // not across the notch
    expectLine(guides, 3, {425, 400}, {425, 0});   // from a hollow corner on through the section
}

// Else its middle would jump as soon as thicker bars need more cover.
TEST(GuideLines, OfTheLowerUndersideOfATeeEndAtTheStem)
{
    // The undersides lie 30 apart, and 29 and 31 straddle that step. With the right one at 300 and
    // a cover of 31 the line lies at y = 331, just above the left one at 330, where it could run
    // on to x = 0. It must still start at the stem, x = 300.
    for (const double cover : {20, 29, 31, 60}) {
        SCOPED_TRACE(cover);
        for (const auto& [left, right] : {std::pair(300, 330), std::pair(330, 300)}) {
            const double l = left, r = right;
            PlainGuides guides(
                Elment_CustomLine,
                outlines::make(
                    {{300, 0}, {500, 0}, {500, r}, {800, r}, {800, 600}, {0, 600}, {0, l}, {300, l}}),
                std::vector<double>(8, cover));
            guides.build();
            expectLine(guides, 2, {r < l ? 300.0 : 0.0, r + cover}, {800, r + cover});
            expectLine(guides, 6, {0, l + cover}, {l < r ? 500.0 : 800.0, l + cover});
        }
    }
}

TEST(GuideLines, LieInsideOfAnOutlineThatRunsClockwise)
{
    hxr::CPolygon* outline = outlines::make(kRectangle);
    outline->Reverse(); // left, top, right, bottom
    PlainGuides guides(Elment_RF, outline, {40, 35, 30, 25});
    guides.build();
    expectLine(guides, 0, {40, 0}, {40, 600});
    expectLine(guides, 3, {400, 25}, {0, 25});
}

TEST(GuideLines, WithoutCoverLieOnTheirEdges)
{
    PlainGuides guides(Elment_CustomLine, outlines::make(kRectangle), {25, 0}); // the last edges have none
    guides.build();
    expectLine(guides, 1, {400, 0}, {400, 600});
    expectLine(guides, 2, {400, 600}, {0, 600});

    GuideObjects objects = guides.objects();
    guides.covers = {30, 30};
    placeGuideLines(objects, WithoutCover::KeepsCurve);
    expectLine(guides, 1, {370, 0}, {370, 600});
    expectLine(guides, 2, {400, 600}, {0, 600});
}

TEST(GuideLines, OfAnArcTighterThanItsCoverAreTheCornerOfTheNeighbours)
{
    const double quarter = std::tan(M_PI / 8);
    for (const EnElmentType type : {Elment_Column, Elment_CustomLine}) {
        // The arc has a radius of 30, so a cover of 40 leaves nothing of it. The point where the
        // neighbours' lines meet takes its place: x = 400 - 40, y = 40.
        PlainGuides guides(type, outlines::make({{0, 0}, {370, 0, quarter}, {400, 30}, {400, 600}, {0, 600}}),
                           std::vector<double>(5, 40.0));
        guides.build();
        EXPECT_FALSE(guides.lines[1]->line());
        EXPECT_TRUE(guides.lines[1]->curveForFormulas()->StartPoint().IsEqualTo({360, 40}, 1e-6));
        EXPECT_EQ(guides.covers, std::vector<double>(5, 40.0)) << "a larger outline needs them again";
        for (const ZuGuildPoint* point : guides.points) {
            EXPECT_TRUE(!point->formula().contains("G1") || point->point().IsEqualTo({360, 40}, 1e-6))
                << point->formula().toStdString() << " is offered elsewhere";
        }

        guides.covers.assign(5, 1);
        guides.build();
        EXPECT_TRUE(guides.lines[1]->line());
        EXPECT_EQ(guides.lines[1]->curveForFormulas(), guides.lines[1]->line());
    }
}

// At its ends stand the last bars of both sides.
TEST(GuideLines, OfARoundingLieAsDeepAsThoseOfItsSides)
{
    const double quarter = std::tan(M_PI / 8);
    for (const double cover : {30, 50, 80}) {
        SCOPED_TRACE(cover);
        PlainGuides guides(Elment_CustomLine,
                           outlines::make({{0, 0}, {370, 0, quarter}, {500, 130}, {500, 600}, {0, 600}}),
                           {50, 40, cover, 50, 50});
        guides.build();
        // The deeper of the two sides counts, not the 40 of the rounding itself. A cover of 80
        // shrinks the radius from 130 to 50, with ends at (370, 80) and (420, 130).
        const double depth = std::max(cover, 50.0);
        expectLine(guides, 1, {370, depth}, {500 - depth, 130});
    }
}

TEST(GuideLines, OfALongRoundingGiveWayToAHoopAroundItsMiddleOnly)
{
    const hxr::CRefPtr<hxr::CPolygon> outline(
        outlines::make({{0, 0}, {370, 0, std::tan(M_PI / 8)}, {500, 130}, {500, 600}, {0, 600}}));
    const auto depth = [&](const QStringList& hoop) {
        return depthsForCuts(*outline, Elment_CustomLine, {"G1|M"}, hoop)[1];
    };
    // Both hoops pass G1|M. Only the one whose straight pieces bend there gives the rounding a
    // depth; the one that follows it as an arc from G1|S to G1|E leaves it at 0.
    EXPECT_GT(depth({"(G0|M)\\(G1|M)\\L", "(G1|M)\\(G2|M)\\L"}), 0);
    EXPECT_EQ(depth({"(G0|M)\\(G1|S)\\L", "(G1|S)\\(G1|M)\\(G1|E)\\A"}), 0);
}

// The bar stands where the lines of its sides meet. There it is as far from the cut as the cover says.
TEST(GuideLines, OfACutCornerWithRoomForOneBarAreTheCornerOfDeeperNeighbours)
{
    const double quarter = std::tan(M_PI / 8);
    // In the first case the rounding has its centre at (350, 50). The sides' lines meet at (360,
    // 40), 14.14 from the centre and so only 35.86 from the cut; the corner moves back along the
    // diagonal until 10 are left, which gives (7.0711, -7.0711). With a straight cut of 30 and
    // covers of 40, (360, 40) is 35.36 from the cut, and a shift of 3.2843 in both directions
    // makes that 40.
    const struct
    {
        double cut;
        double bulge;
        std::vector<double> covers; // below, at the cut, at the right
        Point corner;               // from where the cut begins below and ends at the right
    } cases[] = {{50, quarter, {40, 40, 40}, {7.0711, -7.0711}},
                 {50, quarter, {50, 50, 50}, {0, 0}},
                 {50, quarter, {60, 60, 60}, {-10, 10}},
                 {50, quarter, {40, 46, 40}, {2.8284, -2.8284}},
                 {50, quarter, {47, 45, 46}, {4, -3}}, // within reach already
                 {50, quarter, {60, 40, 40}, {10, 10}},
                 {20, 0, {40, 40, 40}, {-20, 20}}, // likewise
                 {30, 0, {40, 40, 40}, {-13.2843, 13.2843}},
                 {30, 0, {40, 45, 38}, {-15.8198, 17.8198}},
                 {30, 0, {60, 40, 40}, {-10, 30}}};
    for (const EnElmentType type : {Elment_Column, Elment_CustomLine}) {
        for (const auto& c : cases) {
            SCOPED_TRACE(testing::Message() << type << ", " << c.cut << ", " << c.bulge << ", "
                                            << testing::PrintToString(c.covers));
            std::vector<double> covers = c.covers;
            covers.resize(5, 40);
            PlainGuides guides(
                type, outlines::make({{0, 0}, {400 - c.cut, 0, c.bulge}, {400, c.cut}, {400, 600}, {0, 600}}),
                covers);
            guides.depthsForCuts = {0, 100, 0, 0, 0};
            guides.build();
            EXPECT_FALSE(guides.lines[1]->line());
            const Point corner =
                guides.lines[1]->curveForFormulas()->StartPoint() - Point(400 - c.cut, c.cut);
            EXPECT_TRUE(corner.IsEqualTo(c.corner, 0.001)) << corner.x << ", " << corner.y;
            EXPECT_EQ(guides.covers, covers);
        }
    }
}

TEST(ColumnGuideLines, RunFromCornerToCorner)
{
    const struct
    {
        const char* name;
        std::vector<outlines::Corner> outline;
        std::vector<double> covers;
        int line;
        Point start;
        Point end;
    } cases[] = {
        {"rectangle", kRectangle, {25, 30, 35, 40}, 0, {40, 25}, {370, 25}},
        {"side below an arch",
         {{0, 0}, {500, 0}, {500, 400, 0.3}, {0, 400}},
         {40, 100, 40, 100},
         1,
         {400, 40},
         {400, 406.882589}},
        {"side that runs smoothly into arcs with smaller covers",
         {{0, 0}, {500, 0, 1}, {500, 300}, {0, 300, 1}},
         {60, 40, 60, 40},
         0,
         {-63.245553, 60},
         {563.245553, 60}},
        {"side that the arch does not reach",
         {{0, 0}, {400, 0}, {400, 100, 0.9}, {0, 100}},
         {60, 40, 60, 40},
         1,
         {360, 60}, // beyond the middle of the side
         {360, 100}},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        PlainGuides guides(Elment_Column, outlines::make(c.outline), c.covers);
        guides.build();
        expectLine(guides, c.line, c.start, c.end);
    }
}

TEST(ColumnGuideLines, OfACircleAreTwoPlainHalfCircles)
{
    PlainGuides guides(Elment_Column, outlines::make({{500, 0, 1}, {-500, 0, 1}}), {40, 40});
    guides.build();
    expectLine(guides, 0, {460, 0}, {-460, 0});
    expectLine(guides, 1, {-460, 0}, {460, 0});
}

TEST(ColumnGuideLines, ThatCoincideShareOneCurve)
{
    PlainGuides guides(Elment_Column,
                       outlines::make({{200, 0},
                                       {400, 0},
                                       {400, 200},
                                       {600, 200},
                                       {600, 400},
                                       {400, 400},
                                       {400, 600},
                                       {200, 600},
                                       {200, 400},
                                       {0, 400},
                                       {0, 200},
                                       {200, 200}}),
                       std::vector<double>(12, 40.0));
    guides.build();
    // Edges 1 and 5 both lie at x = 400, so their lines fall together at x = 360. Edge 7 lies at x
    // = 200, and its line at 240.
    EXPECT_EQ(guides.lines[1]->line(), guides.lines[5]->line());
    EXPECT_FALSE(guides.lines[1]->line() == guides.lines[7]->line());
}

/*
 * Checks the axis grid: how a text of spacings becomes crossings, and how these are hit, changed
 * and drawn with their dimensions. The text holds the horizontal and then the vertical spacings,
 * split by a semicolon, and "100*3" repeats a spacing three times. The axis has to be rendered
 * before it can be hit, since its reach is measured in pixels. A null device context is enough for
 * that, so the tests that only hit need no picture.
 */
#include "DomainModel/ViewObjects/ZuSBEAxisVO.h"

#include "DomainModel/ViewObjects/Picture.h"

#include <gtest/gtest.h>

namespace {

using Point = hxr::CVec2<double>;
using Box = hxr::CBox2<double>;

constexpr QRgb kGridColour = 0x303944;

ZuSBEAxisPoint* hitCrossing(ZuSBEAxisVO& axis, const Point& cursor)
{
    double distance = 0;
    // The cast holds because SelectableAxisPoint is the only kind asked for. The result is null
    // when no crossing is in reach.
    return static_cast<ZuSBEAxisPoint*>(axis.hit({SelectableAxisPoint}, cursor, false, distance, 0));
}

} // namespace

TEST(ZuSBEAxisVOTest, HasACrossingAtEverySpacing)
{
    // Around the origin the grid extends by half the sum to each side: 150 + 200 + 200 + 150 = 700
    // runs from -350 to 350. That text also mixes full-width signs with plain ones. An empty text
    // gives the default grid of 1000 by 1000, and an empty vertical part a single row at 0.
    const struct
    {
        const char* name;
        AxisGridPlace place;
        const char* axisData;
        Box box;
        QList<double> columns, rows;
    } cases[] = {
        {"default around the origin",
         AxisGridAroundOrigin,
         "",
         Box(-500, -500, 500, 500),
         {-500, -400, 0, 500},
         {-500, 100, 500}},
        {"default from the origin", AxisGridFromOrigin, "", Box(0, 0, 1000, 1000), {0, 100, 1000}, {0, 1000}},
        {"unequal spacings",
         AxisGridAroundOrigin,
         "150，200×2，150 ;100",
         Box(-350, -50, 350, 50),
         {-350, -200, 0, 200, 350},
         {-50, 50}},
        {"no vertical spacings",
         AxisGridAroundOrigin,
         "100*3;",
         Box(-150, 0, 150, 0),
         {-150, -50, 50, 150},
         {0}},
    };
    for (const auto& grid : cases) {
        SCOPED_TRACE(grid.name);
        ZuSBEAxisVO axis(grid.place, grid.axisData);
        EXPECT_EQ(axis.getBoundBox(), grid.box);
        const KCoordTrans trans;
        axis.render(nullptr, &trans);
        for (const double x : grid.columns) {
            for (const double y : grid.rows) {
                // The cursor is 5 away from the crossing, so the point returned must be the
                // crossing and not the cursor.
                const ZuSBEAxisPoint* crossing = hitCrossing(axis, {x + 3, y - 4});
                ASSERT_TRUE(crossing) << x << " " << y;
                EXPECT_EQ(crossing->point(), Point(x, y));
            }
        }
        const Point outside = grid.box.maxPt + Point(50, 0);
        EXPECT_FALSE(hitCrossing(axis, outside));
    }
}

TEST(ZuSBEAxisVOTest, IsEmptyWithoutTwoSpacingTexts)
{
    // One part or three instead of two. Unlike the empty text, these do not fall back to the
    // default grid but leave the axis without lines, texts and crossings.
    for (const char* axisData : {"100*3", "1;2;3"}) {
        SCOPED_TRACE(axisData);
        ZuSBEAxisVO axis(AxisGridAroundOrigin, axisData);
        EXPECT_TRUE(axis.getBoundBox().IsEmpty());
        EXPECT_EQ(axis.getHorzSpace() + axis.getVertSpace(), "");
        Picture picture({-500, -500, 500, 500});
        picture.render(axis);
        EXPECT_EQ(picture.colourIn({-500, -500, 500, 500}), 0u);
        EXPECT_FALSE(hitCrossing(axis, {0, 0}));
    }
}

TEST(ZuSBEAxisVOTest, IsHitWithinFifteenPixels)
{
    ZuSBEAxisVO axis(AxisGridAroundOrigin, "");
    EXPECT_FALSE(hitCrossing(axis, {0, 0})) << "not drawn yet";
    KCoordTrans trans;
    // At this scale 15 pixels are 30 in the section, so 28 is in reach and 32 is not. (28, 28)
    // fails although each coordinate is below 30, because the distance is about 39.6.
    trans.setScale(0.5);
    axis.render(nullptr, &trans);
    EXPECT_TRUE(hitCrossing(axis, {28, 0}));
    EXPECT_FALSE(hitCrossing(axis, {32, 0}));
    EXPECT_FALSE(hitCrossing(axis, {28, 28}));
    double distance = 0;
    // Right on a crossing, but the kind asked for is not one that the axis offers.
    EXPECT_FALSE(axis.hit({SelectableAssistPoint}, {0, 0}, false, distance, 0));
    axis.setVisible(false);
    EXPECT_FALSE(hitCrossing(axis, {0, 0})) << "hidden by the user";
}

TEST(ZuSBEAxisVOTest, KeepsAHitPointWhenTheSpacingsChange)
{
    ZuSBEAxisVO axis(AxisGridFromOrigin, "");
    const KCoordTrans trans;
    axis.render(nullptr, &trans);
    ZuSBEAxisPoint* snapped = hitCrossing(axis, {300, 200});
    ASSERT_TRUE(snapped);

    // The crossings are replaced, yet one already handed out by hit has to outlive the change: a
    // caller may still hold the pointer, and its formula must go on reading 300|200.
    axis.setSpace("250*2", "50,60.5");
    EXPECT_EQ(axis.getAxisData(), "250*2;50,60.5");
    EXPECT_EQ(axis.getBoundBox(), Box(0, 0, 500, 110.5));
    EXPECT_FALSE(hitCrossing(axis, {300, 200}));
    // Found without rendering again. The upper row is at 50 + 60.5 = 110.5, half a unit from the
    // cursor.
    EXPECT_EQ(hitCrossing(axis, {250, 110})->formula(), "250|110.5|W");
    EXPECT_EQ(snapped->formula(), "300|200|W");
}

TEST(ZuSBEAxisVOTest, DrawsDimensionsAwayFromTheGrid)
{
    ZuSBEAxisVO axis(AxisGridFromOrigin, "300,100;200*2");
    // The areas below are places of the section, so the same ones serve for both pixel ratios.
    for (const qreal ratio : {1, 2}) {
        SCOPED_TRACE(ratio);
        Picture picture({-200, -200, 500, 500}, {700, 700}, ratio);
        picture.render(axis);
        picture.save(QStringLiteral("axis_%1").arg(ratio));

        // Upright lines are at 0, 300 and 400, level ones at 0, 200 and 400. The text for 300 is
        // therefore centred at x = 150, the one for the upper 200 at y = 300, and the dimension
        // lines run 130 outside the grid.
        const struct
        {
            const char* name;
            Box area;
            bool isInked;
        } areas[] = {
            {"upright line", {299, 20, 301, 180}, true},
            {"its extension", {299, -125, 301, -20}, true},
            {"between the lines", {10, 10, 290, 190}, false},
            {"text below the middle of 300", {135, -85, 165, -70}, true},
            {"between this text and the grid", {10, -67, 290, -10}, false},
            {"text left of the middle of 200", {-95, 290, -70, 310}, true},
            {"between this text and the grid", {-67, 210, -10, 390}, false},
            {"dimension line below", {20, -131, 280, -129}, true},
            {"dimension line at the left", {-131, 20, -129, 180}, true},
        };
        // colourIn gives the brightest pixel, so a single inked one makes an area count as inked,
        // and 0 means that all of it is black.
        for (const auto& [name, area, isInked] : areas)
            EXPECT_EQ(picture.colourIn(area) != 0, isInked) << name;
        // Taken over the whole picture, so no line or text may be brighter than the grid colour.
        EXPECT_EQ(picture.colourIn({-200, -200, 500, 500}), kGridColour);
    }
}

TEST(ZuSBEAxisVOTest, IsLaidOutAnewByAGoodTextOnly)
{
    ZuSBEAxisVO axis(AxisGridAroundOrigin, "");
    axis.initAxis("100*2,50;30", AxisGridFromOrigin);
    // Has only one part, so the call changes nothing, not even the place: the box still starts at
    // the origin with 100 + 100 + 50 = 250 by 30.
    axis.initAxis("70", AxisGridAroundOrigin);
    Point size;
    axis.getAxisSize(size.x, size.y);
    EXPECT_EQ(size, Point(250, 30));
    EXPECT_EQ(axis.getBoundBox(), Box(0, 0, 250, 30));
    // Keeps the spacings and lays the same 250 by 30 around the origin.
    axis.createCenterAxisLines();
    EXPECT_EQ(axis.getBoundBox(), Box(-125, -15, 125, 15));
}

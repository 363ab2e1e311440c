/*
 * Checks the mapping between world coordinates, with y upwards, and pixels, with y downwards.
 * zoomAll() fits a box into a view, setCoordTransParam() ties a pixel to a world point, and
 * setScale() and pan() then change the mapping step by step. Input that cannot be shown must leave
 * the former mapping in force, so several tests set up a good one first.
 */
#include "Drawing/KCoordTrans.h"

#include <gtest/gtest.h>

#include <cmath>
#include <limits>

namespace {

using Vec = hxr::CVec2<double>;
using Pixel = hxr::CVec2<int>;
using Box = hxr::CBox2<double>;

void expectPixel(const KCoordTrans& trans, const Vec& world, int x, int y)
{
    const Pixel pixel = trans.WCTODC(world);
    EXPECT_EQ(pixel.x, x);
    EXPECT_EQ(pixel.y, y);
}

TEST(KCoordTrans, ZoomAllFillsTheViewAndCentresTheBox)
{
    KCoordTrans trans;
    trans.zoomAll(900, 500, Box(0, 0, 400, 600));
    // The tighter direction decides: 900 / 400 = 2.25 would fit the width, but only 500 / 600 fits
    // the height too.
    EXPECT_NEAR(trans.zoomFactor(), 500.0 / 600.0, 1e-12);
    expectPixel(trans, Vec(200, 300), 450, 250);
    expectPixel(trans, Vec(200, 600), 450, 0);
    expectPixel(trans, Vec(200, 0), 450, 500);

    trans.zoomAll(800, 600, Box(0, 0, 400, 0)); // a box without height uses its width
    EXPECT_DOUBLE_EQ(trans.zoomFactor(), 2.0);
    trans.zoomAll(800, 600, Box(70, 30, 70, 30)); // a single point keeps the scale
    EXPECT_DOUBLE_EQ(trans.zoomFactor(), 2.0);
    expectPixel(trans, Vec(70, 30), 400, 300);
}

TEST(KCoordTrans, ZoomAllIgnoresWhatItCannotShow)
{
    const double nan = std::numeric_limits<double>::quiet_NaN();
    const double inf = std::numeric_limits<double>::infinity();
    const struct
    {
        const char* name;
        int width, height;
        Box box;
    } cases[] = {
        {"section without content", 900, 500, Box()},         {"NaN corner", 900, 500, Box(0, nan, 10, 10)},
        {"infinite corner", 900, 500, Box(0, 0, inf, 10)},    {"inverted box", 900, 500, Box(10, 0, 0, 10)},
        {"view not laid out yet", 0, 500, Box(0, 0, 10, 10)}, {"negative height", 900, -1, Box(0, 0, 10, 10)},
    };
    KCoordTrans trans;
    // A known mapping to compare with; each refused call below must leave both its scale and its
    // position.
    trans.zoomAll(900, 500, Box(0, 0, 400, 600));
    const double zoom = trans.zoomFactor();
    for (const auto& test : cases) {
        SCOPED_TRACE(test.name);
        trans.zoomAll(test.width, test.height, test.box);
        EXPECT_EQ(trans.zoomFactor(), zoom);
        expectPixel(trans, Vec(200, 300), 450, 250);
    }
}

TEST(KCoordTrans, WheelZoomKeepsThePointUnderTheCursor)
{
    KCoordTrans trans;
    trans.zoomAll(900, 500, Box(0, 0, 400, 600));
    const Pixel cursor(123, 77);
    const Vec under = trans.DCTOWC(cursor);
    // Scaling keeps this pair of pixel and world point fixed, so it has to be set before the first
    // setScale().
    trans.setCoordTransParam(cursor, under);

    for (int i = 0; i < 10; ++i)
        EXPECT_TRUE(trans.setScale(1.2));
    expectPixel(trans, under, cursor.x, cursor.y);

    int steps = 0;
    // Ends when setScale() refuses to go lower. From about 5.16, at most 69 steps of 0.8 stay
    // above 1e-6, so the count of 1000 only stops a loop that would not end.
    while (trans.setScale(0.8) && ++steps < 1000)
        expectPixel(trans, under, cursor.x, cursor.y);
    EXPECT_LT(steps, 1000);
    EXPECT_GE(trans.zoomFactor(), 1e-6);

    const double zoom = trans.zoomFactor();
    for (const double factor : {0.0, -2.0, 1e300, std::nan("")}) {
        EXPECT_FALSE(trans.setScale(factor)) << factor;
        EXPECT_EQ(trans.zoomFactor(), zoom);
    }
}

TEST(KCoordTrans, EveryPixelSurvivesTheWayToTheWorldAndBack)
{
    KCoordTrans trans;
    trans.zoomAll(900, 500, Box(-13, 17, 387, 613.7));
    // The factors multiply up: the scale starts near 0.84, reaches about 521 with the factor 300
    // and ends near 0.0052.
    for (const double factor : {1.0, 1.2, 1.728, 300.0, 1e-5}) {
        ASSERT_TRUE(trans.setScale(factor));
        trans.pan(3, -5);
        for (int x = 0; x <= 900; x += 7)
            expectPixel(trans, trans.DCTOWC(Pixel(x, 500 - x / 2)), x, 500 - x / 2);
    }
}

TEST(KCoordTrans, PanMovesThePictureWithTheMouse)
{
    KCoordTrans trans;
    trans.zoomAll(900, 500, Box(0, 0, 400, 600));
    const Pixel before = trans.WCTODC(Vec(31, 57));
    // The distances are pixels, so -3 moves the picture up, whatever the scale.
    trans.pan(5, -3);
    expectPixel(trans, Vec(31, 57), before.x + 5, before.y - 3);
}

TEST(KCoordTrans, DeviceRectangleBecomesAnOrderedBox)
{
    KCoordTrans trans;
    trans.zoomAll(900, 500, Box(0, 0, 400, 600));
    const Box world = trans.DCTOWC(hxr::CBox2<int>(0, 0, 900, 500));
    EXPECT_LT(world.minPt.x, world.maxPt.x);
    // Pixel row 0 is the top and becomes world y 600, so the two y values must change places for
    // minPt to hold the smaller one.
    EXPECT_NEAR(world.minPt.y, 0, 1e-9);
    EXPECT_NEAR(world.maxPt.y, 600, 1e-9);
}

TEST(KCoordTrans, FarPointsStayWithinAnInt)
{
    const KCoordTrans trans;
    // Stopping at a thousand million leaves room for arithmetic: the difference of two such
    // coordinates, 2,000,000,000, still fits an int. The world's -1e30 becomes positive because y
    // is turned over.
    expectPixel(trans, Vec(1e30, -1e30), 1'000'000'000, 1'000'000'000);
    expectPixel(trans, Vec(std::nan(""), -std::numeric_limits<double>::infinity()), 0, 1'000'000'000);
}

} // namespace

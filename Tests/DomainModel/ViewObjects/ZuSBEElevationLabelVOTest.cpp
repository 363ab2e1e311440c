/*
 * Renders elevation labels into a picture and compares text, strokes, box and hit area with fixed
 * coordinates. The text goes to the side away from the leader's start, and an empty text leaves
 * neither ink nor box.
 */
#include "DomainModel/ViewObjects/ZuSBEElevationLabelVO.h"

#include "DomainModel/ViewObjects/Picture.h"

#include <gtest/gtest.h>

namespace {

using Point = hxr::CVec2<double>;

const hxr::CBox2<double> kView(-150, -100, 150, 100);

} // namespace

TEST(ZuSBEElevationLabelVOTest, ShelfLeadsAwayFromTheLeader)
{
    const struct
    {
        const char* name;
        Point leaderStart;
        hxr::CBox2<double> box;
        Point onShelf;
    } cases[] = {{"from the left", {-100, 0}, {9, 12, 59, 42}, {50, 12}},
                 {"from the right", {100, 0}, {-41, 12, 9, 42}, {-35, 12}}};
    for (const auto& [name, leaderStart, box, onShelf] : cases) {
        SCOPED_TRACE(name);
        ZuSBEElevationLabelVO vo(0, leaderStart, {0, 0}, "-0.050");
        Picture picture(kView);
        picture.render(vo);
        EXPECT_EQ(vo.getBoundBox(), box);
        // Starts 3 above the lower edge to keep the shelf at y = 12 out of the colour.
        EXPECT_EQ(picture.colourIn({box.minPt + Point(0, 3), box.maxPt}), 0x00FF00u) << "the text";
        // The points (4.5, 6) and (-4.5, 6) lie halfway between the tip and (9, 12) or (-9, 12).
        for (const Point& place : {leaderStart / 2, Point(0, 12), Point(4.5, 6), Point(-4.5, 6), onShelf})
            EXPECT_GE(qGray(picture.colourIn({place - Point(1, 1), place + Point(1, 1)})), 0x60)
                << place.x << ", " << place.y;

        double distance = 0;
        // The point lies 3 outside the box in x and y, so a tolerance of 5 reaches it and 1 does
        // not.
        EXPECT_EQ(vo.hit({SelectableElevationLabel}, box.minPt - Point(3, 3), false, distance, 5), &vo);
        EXPECT_FALSE(vo.hit({SelectableElevationLabel}, box.minPt - Point(3, 3), false, distance, 1));
        EXPECT_FALSE(vo.hit({SelectableEditLabel}, box.Center(), false, distance, 0));
    }
}

TEST(ZuSBEElevationLabelVOTest, IsEmptyWithoutAText)
{
    ZuSBEElevationLabelVO vo(0, {-100, 0}, {0, 0}, "");
    Picture picture(kView);
    picture.render(vo);
    EXPECT_TRUE(vo.getBoundBox().IsEmpty());
    EXPECT_EQ(picture.colourIn(kView), 0u);

    // Raising the tip by 50 moves the box from 12..42 to 62..92.
    vo.setElevationLabel("3.600", {-100, 0}, {0, 50});
    picture.render(vo);
    EXPECT_EQ(vo.getBoundBox(), hxr::CBox2<double>(9, 62, 59, 92));
}

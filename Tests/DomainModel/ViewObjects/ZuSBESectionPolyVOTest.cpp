/*
 * Checks the section's outline drawn as one object: its box, the picking of its level edges, the
 * style of its edges and its behaviour without an outline. The view object reads edges and box
 * from a polygon manager that it is given by pointer. The box is there before any rendering, while
 * the hits are asked after one that passes the transform.
 */
#include "DomainModel/ViewObjects/ZuSBESectionPolyVO.h"

#include "DomainModel/ViewObjects/Picture.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "Support/SectionFixture.h"

#include <gtest/gtest.h>

namespace {

constexpr QRgb kOutlineColour = 0xEEEEEE;

} // namespace

TEST(ZuSBESectionPolyVOTest, IsHitOnLevelEdgesOnly)
{
    SectionFixture coping(sample::kCoping); // its top is sloped
    const hxr::CBox2<double> box = coping.outline().getPolygon()->Box();
    ZuSBESectionPolyVO vo(&coping.outline());
    EXPECT_EQ(vo.getBoundBox(), box);
    const KCoordTrans trans;
    vo.render(nullptr, &trans);

    const hxr::CVec2<double> middle = box.Center();
    const struct
    {
        const char* name;
        std::set<int> kinds;
        hxr::CVec2<double> cursor;
        double tolerance;
        bool isHit;
    } cases[] = {
        {"four pixels below the bottom", {SelectablePolyLine}, {middle.x, box.minPt.y - 4}, 0.9, true},
        {"a margin larger than what is left", {SelectablePolyLine}, {middle.x, box.minPt.y - 4}, 1.1, false},
        {"another kind", {SelectableGuideLine}, {middle.x, box.minPt.y}, 0, false},
        {"upright edge", {SelectablePolyLine}, {box.minPt.x, middle.y}, 0, false},
        {"sloped edge", {SelectablePolyLine}, {box.minPt.x + 1, box.maxPt.y}, 0, false},
    };
    for (const auto& [name, kinds, cursor, tolerance, isHit] : cases) {
        double distance = 0;
        EXPECT_EQ(vo.hit(kinds, cursor, false, distance, tolerance) != nullptr, isHit) << name;
    }
}

TEST(ZuSBESectionPolyVOTest, DrawsEdgesInTheirStyleAndMovesThem)
{
    SectionFixture column(sample::kRectangularColumn); // 400 x 600 about the origin
    column.outline().getPolyLines()[1]->setLineStyle(LineStyleDashed);
    ZuSBESectionPolyVO vo(&column.outline());
    Picture picture({-250, -350, 250, 350});
    picture.render(vo);

    // Counts the black places among 500 along an upright edge. The range stops 50 short of the
    // corners at -300 and 300, so the level edges do not disturb the count.
    const auto darkPlaces = [&picture](double x) {
        int count = 0;
        for (double y = -250; y < 250; ++y)
            count += picture.colourAt({x, y}) == 0;
        return count;
    };
    EXPECT_EQ(picture.colourAt({-200, 0}), kOutlineColour);
    EXPECT_EQ(darkPlaces(-200), 0);
    EXPECT_GT(darkPlaces(200), 50) << "a virtual wall is dashed";

    vo.move({30, 0});
    picture.render(vo);
    // The old place must be black again: the edge is moved from -200 to -170, not drawn twice.
    EXPECT_EQ(picture.colourAt({-200, 0}), 0u);
    EXPECT_EQ(picture.colourAt({-170, 0}), kOutlineColour);
}

TEST(ZuSBESectionPolyVOTest, IsEmptyWithoutAnOutline)
{
    ZuSBEPolygonManager noOutline(nullptr, 0);
    // A manager without a polygon and no manager at all have to behave alike: an empty box, a
    // black picture and no hit.
    for (ZuSBEPolygonManager* outline : {&noOutline, static_cast<ZuSBEPolygonManager*>(nullptr)}) {
        ZuSBESectionPolyVO vo(outline);
        EXPECT_TRUE(vo.getBoundBox().IsEmpty());
        Picture picture({-250, -350, 250, 350});
        picture.render(vo);
        EXPECT_EQ(picture.colourIn({-250, -350, 250, 350}), 0u);
        double distance = 0;
        EXPECT_FALSE(vo.hit({SelectablePolyLine}, {}, false, distance, 0));
    }
}

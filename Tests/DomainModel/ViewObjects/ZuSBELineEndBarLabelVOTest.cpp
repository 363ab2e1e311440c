/*
 * Draws the label of an end bar into a picture and reads pixels back to check where its text and
 * the line beside the bar stand. The first two tests build a section member, a line bar in it and
 * an end bar along a given path; the view object gets that end bar as a plain pointer, so the end
 * bar has to outlive it. A pick succeeds after the label has been rendered, and a moved label is
 * rendered again before it is probed. The last test goes without an end bar.
 */
#include "DomainModel/ViewObjects/ZuSBELineEndBarLabelVO.h"

#include "DomainModel/EntityObjects/LineBars.h"
#include "DomainModel/ViewObjects/Picture.h"

#include <gtest/gtest.h>

namespace {

constexpr QRgb kLineColour = 0xFFFBF0;
constexpr QRgb kTextColour = 0x00FF00;

} // namespace

// The bar is 10 thick: the line runs 21 beside its end bar, the text 31.
TEST(ZuSBELineEndBarLabelVOTest, StandsBesideTheLastLegAsItsTextReads)
{
    SectionFixture member(sample::kCustomLine);
    ZuSBELineBarEO& bar = addLineBar(member, "C10@200", {{-50, 0}, {0, 0}});
    struct Case
    {
        const char* name;
        FixedPath path;
        Point text;
        std::vector<Point> onLines;
    };
    // The text belongs to the middle of the last leg: with legs from 0 to 100 and from 100 to 300
    // it stands at x = 200. Beside a level leg the label is above, whichever way the leg runs;
    // beside an upright one it is on the left going up and on the right going down. So a last leg
    // upwards at x = 100 has its text at 100 - 31 = 69 and its line at 100 - 21 = 79.
    const Case cases[] = {
        {"to the right", {{0, 0}, {300, 0}}, {150, 31}, {{0, 21}, {100, 21}, {300, 21}, {0, 17}, {300, 25}}},
        {"to the left", {{300, 0}, {0, 0}}, {150, 31}, {{0, 21}, {100, 21}, {300, 21}}},
        {"upwards", {{0, 0}, {0, 300}}, {-31, 150}, {{-21, 0}, {-21, 100}, {-21, 300}}},
        {"downwards", {{0, 300}, {0, 0}}, {31, 150}, {{21, 0}, {21, 100}, {21, 300}}},
        {"a bend around the line", {{0, 0}, {100, 0}, {100, 200}}, {69, 100}, {{5, 21}, {79, 30}, {79, 200}}},
        {"a bend inside the line",
         {{0, 0}, {100, 0}, {100, -200}},
         {131, -100},
         {{5, 21}, {121, 15}, {121, -200}}},
        {"two legs in one line", {{0, 0}, {100, 0}, {300, 0}}, {200, 31}, {{0, 21}, {100, 21}, {300, 21}}},
        {"a first leg of no length", {{100, 0}, {100, 0}, {100, 200}}, {69, 100}, {{79, 0}, {79, 200}}},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.name);
        const auto endBar = newEndBar(bar, member, "35*D", c.path, false);
        ZuSBELineEndBarLabelVO vo(endBar.get());
        EXPECT_EQ(vo.getLabelText(), "35*d");
        EXPECT_LT(vo.getLabelPos().DistanceTo(c.text), 1e-9)
            << vo.getLabelPos().x << ", " << vo.getLabelPos().y;

        // 700 mm on 1400 pixels are 2 pixels per millimetre, so the squares of 2 mm probed below
        // are 4 pixels wide and forgive rounding.
        Picture picture({-350, -350, 350, 350}, {1400, 1400});
        picture.render(vo);
        EXPECT_EQ(picture.colourIn({c.text - Point(6, 6), c.text + Point(6, 6)}), kTextColour);
        for (const Point& place : c.onLines)
            EXPECT_EQ(picture.colourIn({place - Point(1, 1), place + Point(1, 1)}), kLineColour)
                << place.x << ", " << place.y;
        EXPECT_TRUE(vo.getBoundBox().IsEmpty()) << "zooming to the section leaves it out";
    }
}

TEST(ZuSBELineEndBarLabelVOTest, IsPickedByItsTextAndGoesWithItsBar)
{
    SectionFixture member(sample::kCustomLine);
    ZuSBELineBarEO& bar = addLineBar(member, "C10@200", {{-50, 0}, {0, 0}});
    ZuSBELineBarEO& otherBar = addLineBar(member, "C10@200", {{-50, 9}, {0, 9}});
    bar.setZuSBEEndEndBar(newEndBar(bar, member, "35*d", {{0, 0}, {300, 0}}, false));
    ZuSBELineEndBarLabelVO vo(bar.getZuSBEEndEndBar());
    EXPECT_EQ(vo.selectableType(), SelectableLineEndBarLabel);
    EXPECT_TRUE(vo.needDelete(&bar));
    EXPECT_FALSE(vo.needDelete(&otherBar));

    const auto isHit = [&vo](const Point& point, int kind = SelectableLineEndBarLabel) {
        double distance = 0;
        return vo.hit({kind}, point, false, distance, 5) == &vo;
    };
    Picture picture({-350, -350, 350, 350});
    EXPECT_FALSE(isHit({150, 31})) << "not drawn yet";
    picture.render(vo);
    const double halfHeight = 9;
    // The reach ends between 12 and 15 above the middle of the text: half its height and a margin
    // for picking.
    EXPECT_TRUE(isHit({150, 31 + halfHeight + 3}));
    EXPECT_FALSE(isHit({150, 31 + halfHeight + 6}));
    EXPECT_FALSE(isHit({150, 31}, SelectableEditLabel));

    vo.move({0, 100});
    picture.render(vo);
    EXPECT_FALSE(isHit({150, 31}));
    EXPECT_TRUE(isHit({150, 131}));
    // The line goes along with the text: 21 beside the bar and 100 from the move make 121.
    EXPECT_EQ(picture.colourIn({0, 120, 100, 122}), kLineColour);
}

TEST(ZuSBELineEndBarLabelVOTest, WithoutAnEndBar)
{
    ZuSBELineEndBarLabelVO vo(nullptr);
    Picture picture({-350, -350, 350, 350});
    picture.render(vo);
    EXPECT_EQ(picture.colourIn({-350, -350, 350, 350}), 0u);
    // A missing end bar and a missing bar must not count as a match.
    EXPECT_FALSE(vo.needDelete(nullptr));
}

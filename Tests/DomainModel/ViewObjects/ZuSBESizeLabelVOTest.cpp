/*
 * Checks the labels that show lengths and radii: where text and strokes stand, how the text is
 * made from the description, and how a label is picked. A view object takes over a label, which in
 * turn is given the address of the curve it measures, so the curves here are constants or locals
 * that outlive it. The box around the text is the link between the steps: calculating or rendering
 * sets it, and picking uses it. Without a label the calls must end in warnings instead of a crash.
 */
#include "DomainModel/ViewObjects/ZuSBESizeLabelVO.h"

#include "DomainModel/ViewObjects/Picture.h"
#include "Geometry/CArc2d.h"
#include "Geometry/CLine2d.h"
#include "Modeling/DebugMessageMgr.h"

#include <gtest/gtest.h>

namespace {

using Point = hxr::CVec2<double>;

const hxr::CBox2<double> kView(-500, -350, 500, 350); // a pixel for a millimetre
const hxr::CLine2d kEdge({0, 0}, {400, 0});

std::unique_ptr<ZuSBEPolyLabel> newLabel(const hxr::CCurve2d& line, TSBELabelType type = PolyLabelEdgeLength,
                                         const char* text = "400")
{
    return std::make_unique<ZuSBEPolyLabel>(2, text, &line, type);
}

// The type shows text without strokes, so two of these images differ in nothing but what the
// description makes of the text.
QImage pictureOf(const char* text)
{
    ZuSBESizeLabelVO vo(newLabel(kEdge, PolyLabelTextAtPoint, "400"));
    vo.setDescription(text);
    Picture picture(kView);
    picture.render(vo);
    return picture.image();
}

} // namespace

TEST(ZuSBESizeLabelVOTest, StandsOutsideOfWhatItMeasures)
{
    const double r = 200;
    const hxr::CArc2d upperHalf({0, 0}, r, 0, M_PI);
    const hxr::CLine2d sloped({0, 0}, {-120, 160}), noLength({50, 0}, {50, 0}), radius({0, 0}, {r, 0});
    const struct
    {
        const char* name;
        const hxr::CCurve2d& line;
        TSBELabelType type;
        Point text;
        std::vector<Point> strokes;
    } cases[] = {
        {"bottom edge",
         kEdge,
         PolyLabelEdgeLength,
         {200, -80},
         {{200, -40}, {0, -65}, {400, -15}, {379, -61}}},
        {"sloped edge", sloped, PolyLabelEdgeLength, {4, 128}, {{-28, 104}, {32, 24}}},
        {"arc", upperHalf, PolyLabelEdgeLength, {0, r + 80}, {{0, r + 40}, {r + 60, 0}, {-r - 60, 0}}},
        {"no length", noLength, PolyLabelEdgeLength, {130, 0}, {}},
        {"text alone", kEdge, PolyLabelTextAtPoint, {0, 0}, {}},
        {"radius", radius, PolyLabelRadius, {100, -50}, {{100, 0}, {r - 13, 7}, {r - 13, -7}}},
    };
    for (const auto& [name, line, type, text, strokes] : cases) {
        SCOPED_TRACE(name);
        auto label = newLabel(line, type);
        label->setAngle(M_PI / 2);
        ZuSBESizeLabelVO vo(std::move(label));
        Picture picture(kView);
        vo.calcBoundBox(nullptr, &picture.trans);
        const hxr::CBox2<double> box = vo.getBoundBox();
        EXPECT_LT(box.Center().DistanceTo(text), 1e-9);
        EXPECT_GE(box.Width(), 50);
        EXPECT_GE(box.Height(), 20);

        // Empties the box to prove that rendering finds the same one by itself, and does not rely
        // on the calculation before.
        vo.setBoundBox({});
        picture.render(vo);
        EXPECT_EQ(vo.getBoundBox(), box);
        EXPECT_EQ(picture.colourIn(box), 0xFFFFFFu) << "the text";
        for (const Point& place : strokes)
            EXPECT_GE(qGreen(picture.colourIn({place - Point(1, 1), place + Point(1, 1)})), 0xE0)
                << place.x << ", " << place.y;
    }
}

TEST(ZuSBESizeLabelVOTest, ShowsWholeNumbersAndTheHeightMark)
{
    const struct
    {
        const char* text;
        const char* shown;
    } cases[] = {{"1500.4", "1500"}, {"1500.5", "1501"}, {"-2.5", "-2"}, {"abc", "0"}};
    for (const auto& [text, shown] : cases)
        EXPECT_EQ(pictureOf(text), pictureOf(shown)) << text;
    for (const char* mark : {"H", "h"})
        EXPECT_NE(pictureOf(mark), pictureOf("0")) << mark;
    EXPECT_NE(pictureOf("H"), pictureOf("h"));
}

TEST(ZuSBESizeLabelVOTest, IsPickedByItsText)
{
    ZuSBESizeLabelVO vo(newLabel(kEdge));
    EXPECT_EQ(vo.getOrderKey(), 2);
    EXPECT_EQ(vo.getDescription(), "400");
    EXPECT_EQ(vo.selectableType(), SelectablePolyLabel);
    double distance = 0;
    const auto isHit = [&](const Point& point, int kind = SelectablePolyLabel) {
        return vo.hit({kind}, point, false, distance, 10) == &vo;
    };
    EXPECT_FALSE(isHit({200, -80})) << "not drawn yet";

    Picture picture(kView);
    picture.render(vo);
    EXPECT_TRUE(isHit({200, -80}));
    EXPECT_FALSE(isHit({200, -80}, SelectableEditLabel));
    // 15 below the middle is outside the text's box, though a tolerance of 10 is passed in.
    EXPECT_FALSE(isHit({200, -95})) << "the tolerance doesn't widen it";

    vo.move({0, -50});
    // The text keeps 40 beyond the offset: 80 + 40 and the move of 50 make 170.
    vo.setOffsetDist(80);
    picture.render(vo);
    EXPECT_FALSE(isHit({200, -80}));
    EXPECT_TRUE(isHit({200, -170}));
}

TEST(ZuSBESizeLabelVOTest, ShowsNothingWhereItsLineDoesNotFitOrItsTypeIsUnknown)
{
    // Runs clockwise, so its outside points to the centre. An offset of 40 does not fit into the
    // radius of 30, and no label can be drawn.
    const hxr::CArc2d groove({0, 0}, 30, M_PI, 0, -1); // its outside is the side of the centre
    for (const TSBELabelType type : {PolyLabelEdgeLength, TSBELabelType(3)}) {
        SCOPED_TRACE(type);
        ZuSBESizeLabelVO vo(newLabel(groove, type));
        Picture picture(kView);
        picture.render(vo);
        EXPECT_TRUE(vo.getBoundBox().IsEmpty());
        EXPECT_EQ(picture.colourIn(kView), 0u);
    }
}

TEST(ZuSBESizeLabelVOTest, WithoutALabel)
{
    ZuSBESizeLabelVO vo(nullptr);
    Picture picture(kView);
    pelk::DebugWarningRecorder warnings;
    picture.render(vo);
    vo.calcBoundBox(nullptr, &picture.trans);
    vo.move({1, 1});
    EXPECT_FALSE(vo.setDescription("5"));
    // The text is kept although setDescription reports failure.
    EXPECT_EQ(vo.getDescription(), "5");
    EXPECT_EQ(vo.selectableType(), SelectableNothing);
    // The recorder has to exist before the first call, as the number covers the whole sequence
    // above.
    EXPECT_EQ(warnings.count(), 4);
}

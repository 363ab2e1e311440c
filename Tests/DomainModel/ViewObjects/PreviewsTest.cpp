// The previews of the commands, drawn with one pixel a millimetre and the world's origin in the middle.

#include "DomainModel/ViewObjects/ZuSBEAlignBarElasticVO.h"
#include "DomainModel/ViewObjects/ZuSBELineBarEndEditElasticVOForAirDefnese.h"
#include "DomainModel/ViewObjects/ZuSBEPointBarElasticVO.h"
#include "DomainModel/ViewObjects/ZuSBERectSelectElasticVO.h"
#include "DomainModel/ViewObjects/ZuSBESetElevationElasticVO.h"
#include "DomainModel/ViewObjects/ZuSBESetSideBarElasticVO.h"
#include "Geometry/CArc2d.h"
#include "Geometry/CLine2d.h"
#include "Platform/Drawing/Canvas.h"
#include "SectionBarEdit/ZuSBEDynamicInput.h"

#include <QWidget>
#include <gtest/gtest.h>

namespace {

using Point = hxr::CVec2<double>;
using Lines = hxr::CRefPtr<hxr::CCoedgeList>;

constexpr int kBarColour = 0x2CE1FF;

// Joins the corners by straight lines, so n corners give n - 1 lines. With one corner or none the
// list stays empty, since i starts at 1; path({}) thus stands for a bar without lines.
Lines path(const std::vector<Point>& corners)
{
    Lines lines(new hxr::CCoedgeList);
    for (std::size_t i = 1; i < corners.size(); ++i)
        lines->AddCurve(new hxr::CLine2d(corners[i - 1], corners[i]));
    return lines;
}

hxr::CRefPtr<hxr::CCurve2d> line(const Point& from, const Point& to)
{
    return hxr::CRefPtr<hxr::CCurve2d>(new hxr::CLine2d(from, to));
}

// Uses a new canvas for each call, so the picture holds nothing but this preview, and a cleared
// preview must leave it blank.
QImage picture(ZuSBEBaseVO& preview)
{
    Canvas canvas;
    preview.render(canvas.dc(), &canvas.trans);
    return canvas.finish();
}

// From the middle of the picture, y up, as the world has it.
QRect inked(ZuSBEBaseVO& preview)
{
    const QRect box = inkedBox(picture(preview));
    // The origin is at pixel (100, 50) and pixel rows run downwards, so the bottom row becomes the
    // lowest y. A box with left 50 and bottom 50, 51 wide and 41 high, turns into (-50, 0, 51,
    // 41). A null box is handed on unshifted, so that it still equals QRect().
    return box.isNull() ? box : QRect(box.left() - 100, 50 - box.bottom(), box.width(), box.height());
}

} // namespace

TEST(Previews, PointBarsAreRingsOfTheirDiameter)
{
    ZuSBEPointBarElasticVO preview(kBarColour, nullptr);
    preview.updatePointBars({{-50, 0}, {0, 0}, {50, 0}}, {20, 0, 20});
    const QImage image = picture(preview);
    // The first centre is at pixel (50, 50) and the radius is 10: 9 above it is still on the ring,
    // 12 above is outside.
    EXPECT_TRUE(isLit(image, 50, 50 - 9));
    EXPECT_FALSE(isLit(image, 50, 50 - 12));
    // The copy takes the columns 70 to 129, which leaves out the outer rings, as these end near 60
    // and begin near 140.
    EXPECT_EQ(inkedBox(image.copy(70, 0, 60, 100)), QRect()) << "no ring without a diameter";
    EXPECT_TRUE(isLit(image, 150, 50 - 9)) << "the bars behind it are drawn";

    preview.clear();
    EXPECT_EQ(inked(preview), QRect());
}

TEST(Previews, PointBarsThatOverlap)
{
    struct Case
    {
        const char* name;
        std::vector<Point> centres;
        std::vector<double> diameters;
        bool overlapped;
    };
    // Bars overlap when their centres are nearer than the sum of the radii: 19.9 is less than 10 +
    // 10, while 20 only touches. In "first and last" the distance is 15 against 6 + 10 = 16, so
    // bars that do not follow each other have to be compared too.
    const Case cases[] = {
        {"touching", {{0, 0}, {20, 0}}, {20, 20}, false},
        {"too near", {{0, 0}, {19.9, 0}}, {20, 20}, true},
        {"first and last", {{0, 0}, {100, 0}, {0, 15}}, {12, 20, 20}, true},
        {"one bar", {{0, 0}}, {20}, false},
        {"none", {}, {}, false},
    };
    for (const Case& c : cases) {
        ZuSBEPointBarElasticVO preview(kBarColour, nullptr);
        preview.updatePointBars(c.centres, c.diameters);
        EXPECT_EQ(preview.isBarsOverlapped(), c.overlapped) << c.name;
    }
}

TEST(Previews, LineBarIsAsWideAsItsDiameter)
{
    ZuSBELineBarEndEditElasticVOForAirDefnese preview;
    preview.setBarLines(path({{-40, 10}, {40, 10}}));
    preview.setRefLine(line({-90, -20}, {90, -20}));
    preview.setIntPoints({{0, -20}});
    // A width this close to zero counts as no bar. The reference line and the crossing then stay
    // hidden as well, although both are set.
    preview.setBarWidth(0.001);
    EXPECT_EQ(inked(preview), QRect()) << "no bar, no helping lines";

    preview.setBarWidth(20);
    // The centre line at y = 10 and half the width of 20 cover y from 0 to 20, so 1 and 19 are lit
    // and 23 is not.
    const QImage image = picture(preview);
    for (const int y : {1, 19})
        EXPECT_TRUE(isLit(image, 100, 50 - y)) << y;
    EXPECT_FALSE(isLit(image, 100, 50 - 23));
    // This pixel is the place (5, -15), off the reference line at y = -20, so the ink must come
    // from the mark around the crossing at (0, -20).
    EXPECT_TRUE(isLit(image, 105, 50 + 15)) << "the crossing";

    preview.clear();
    EXPECT_EQ(inked(preview), QRect());
}

TEST(Previews, AlignmentHasTwoLegs)
{
    ZuSBEAlignBarElasticVO preview;
    // Two points make only one leg, and nothing is drawn before the third is there.
    preview.setAlignPoints({{-50, 0}, {0, 0}});
    EXPECT_EQ(inked(preview), QRect());
    preview.setAlignPoints({{-50, 0}, {0, 0}, {0, 40}});
    // Both end pixels count: legs of 50 and 40 give a box of 51 by 41.
    EXPECT_EQ(inked(preview), QRect(-50, 0, 51, 41));
    preview.clear();
    EXPECT_EQ(inked(preview), QRect());
}

TEST(Previews, SelectionRectangleIsHiddenUntilItIsSet)
{
    ZuSBERectSelectElasticVO preview;
    EXPECT_EQ(inked(preview), QRect());
    // The corners come in no sorted order. From -40 to 30 is 70, and 71 pixels with both ends.
    preview.setRect({30, 20}, {-40, -10}, PenSolid);
    EXPECT_EQ(inked(preview), QRect(-40, -10, 71, 31));
    preview.clear();
    EXPECT_EQ(inked(preview), QRect());
}

TEST(Previews, DynamicInputMeasuresWhatIsDrawn)
{
    // Declared before the input, so that the parent widget is destroyed after it.
    QWidget canvas;
    ZuSBEDynamicInput input;
    input.setEditParent(&canvas);
    input.setEnabled(true);
    // Rendering is what hands the values to the input, so the preview has to be drawn before the
    // text is read. The picture itself is dropped.
    const auto secondValue = [&input](ZuSBEBaseVO& preview) {
        picture(preview);
        return input.valueText();
    };

    ZuSBELineBarElasticVO lineBar(&input);
    lineBar.setBarLines(path({{0, 0}, {50, 0}, {50, 40}}));
    // From (50, 0) to (50, 40) is straight up, hence 90 degrees; the first line would give 0.
    EXPECT_EQ(secondValue(lineBar), "90.000") << "the last line";
    lineBar.setBarLines(path({}));
    EXPECT_EQ(secondValue(lineBar), "90.000") << "no line, nothing new to measure";

    ZuSBEPointBarElasticVO pointBar(kBarColour, &input);
    pointBar.setDynamicInputIndex(true, {10, 35});
    pointBar.setSingleBar({0, 0}, 20);
    EXPECT_EQ(secondValue(pointBar), "35.000") << "y of the cursor";
    // Once there is a line, its angle replaces the coordinate: (0, 0) to (-30, 30) is 135 degrees.
    pointBar.setLines(path({{0, 0}, {-30, 30}}));
    EXPECT_EQ(secondValue(pointBar), "135.000");
    pointBar.clearPoints();
    // A coordinate again instead of an angle: 30 is the y of the line's end at (-30, 30), no
    // longer the 35 of the cursor set above.
    EXPECT_EQ(secondValue(pointBar), "30.000") << "waits for a first point again";

    pointBar.setDynamicInputIndex(false, {});
    // Straight down reads as 270 and not as -90, as angles count up counterclockwise from 0.
    pointBar.setPoints({0, 0}, {0, -30});
    EXPECT_EQ(secondValue(pointBar), "270.000");
}

TEST(Previews, Pictures)
{
    // All previews share this canvas, each at a place of its own. Nothing is compared here; the
    // picture is saved to be looked at.
    Canvas canvas(900, 500);
    // The std::move at the calls only lets a named preview bind to the && parameter. Nothing is
    // moved out of it, it is just rendered.
    const auto draw = [&canvas](ZuSBEBaseVO&& preview) { preview.render(canvas.dc(), &canvas.trans); };

    ZuSBEPointBarElasticVO row(kBarColour, nullptr);
    row.updatePointBars({{-400, 180}, {-330, 180}, {-260, 180}, {-190, 180}}, {25, 25, 32, 32});
    row.setLines(path({{-400, 180}, {-190, 180}}));
    row.setRefLine(line({-440, 180}, {-100, 180}));
    row.setIntPoints({{-120, 180}});
    draw(std::move(row));

    ZuSBEPointBarElasticVO onArc(kBarColour, nullptr);
    Lines arc(new hxr::CCoedgeList);
    arc->AddCurve(new hxr::CArc2d({-400, 0}, {-200, 0}, 110, hxr::CArc2d::CwMinor));
    std::vector<Point> centres;
    // Five centres at the quarters of the arc's length, with both of its ends.
    for (int i = 0; i <= 4; ++i)
        centres.push_back(arc->GetCurve(0)->GetPoint(arc->Perimeter() * i / 4));
    onArc.updatePointBars(centres, std::vector<double>(centres.size(), 20));
    onArc.setLines(arc);
    draw(std::move(onArc));

    ZuSBELineBarElasticVO hoop(nullptr);
    hoop.setBarLines(path({{-50, 20}, {150, 20}, {150, 200}, {-50, 200}, {-50, 20}}));
    hoop.setBarWidth(10);
    hoop.setRefLine(line({-50, -20}, {-50, 240}));
    hoop.setIntPoints({{-50, 20}, {-50, 200}});
    draw(std::move(hoop));

    ZuSBELineBarElasticVO arcBar(nullptr);
    arcBar.setBarLines(arc);
    arcBar.setBarWidth(12);
    // onArc was given the same list but is already drawn, so shifting the arc down by 150 cannot
    // change its picture.
    arc->GetCurve(0)->Move({0, -150});
    draw(std::move(arcBar));

    ZuSBERectSelectElasticVO rectangle;
    rectangle.setRect({-50, -40}, {100, -200}, PenSolid);
    // Rendered without the helper because the same object is set and drawn a second time, from
    // right to left and with the dotted pen.
    rectangle.render(canvas.dc(), &canvas.trans);
    rectangle.setRect({280, -200}, {130, -40}, PenDot);
    rectangle.render(canvas.dc(), &canvas.trans);

    ZuSBEAlignBarElasticVO alignment;
    alignment.setAlignPoints({{200, 40}, {260, 40}, {260, 200}});
    draw(std::move(alignment));

    ZuSBESetSideBarElasticVO side;
    side.setSideLine(hxr::CRefPtr<hxr::CCurve2d>(new hxr::CArc2d({360, 120}, 60, 0, hxr::CArc2d::FullTurn)));
    draw(std::move(side));
    ZuSBESetElevationElasticVO elevation(nullptr);
    elevation.setLine(line({310, -100}, {420, -60}));
    draw(std::move(elevation));
    canvas.save("Previews");
}

/*
 * Drives the canvas with made mouse and key events and checks the outline it reports, the pixels
 * it paints and the corner lists that become a legal outline. The fixture shows a column, starts
 * drawing and paints once, because the tests speak in drawing coordinates and the zoom must be
 * known to turn them into pixels. A finished outline arrives by signal and is kept in an optional,
 * which stays empty while nothing is reported.
 */
#include "GraphicsCanvas.h"
#include "DrawnOutline.h"
#include "Support/SampleSections.h"

#include <QApplication>
#include <QKeyEvent>
#include <QMouseEvent>
#include <gtest/gtest.h>

#include <map>
#include <optional>

namespace {

using Corner = hxr::CVec2<double>;
using Corners = std::vector<Corner>;

const QColor kOutlineColour(238, 238, 238);

class DrawingOnTheCanvas : public testing::Test
{
protected:
    DrawingOnTheCanvas()
    {
        canvas.resize(400, 300);
        canvas.showMember(sections.element(sample::kRectangularColumn));
        QObject::connect(&canvas, &GraphicsCanvas::outlineDrawn,
                         [this](const Corners& corners) { drawn = corners; });
        canvas.startDrawing();
        canvas.show();
        canvas.grab(); // the first paint zooms
    }

    // The event is handled before sendEvent returns, so a test can check the result in its next
    // line.
    void mouse(QEvent::Type type, const Corner& world)
    {
        const auto pixel = canvas.coordTrans()->WCTODC(world);
        QMouseEvent event(type, QPointF(pixel.x, pixel.y), Qt::LeftButton, Qt::LeftButton, Qt::NoModifier);
        QApplication::sendEvent(&canvas, &event);
    }
    void click(const Corner& world) { mouse(QEvent::MouseButtonPress, world); }
    void press(int key)
    {
        QKeyEvent event(QEvent::KeyPress, key, Qt::NoModifier);
        QApplication::sendEvent(&canvas, &event);
    }

    // Stands before the canvas and so outlives it, since the canvas shows a member that belongs to
    // the samples.
    SampleSections sections;
    GraphicsCanvas canvas;
    std::optional<Corners> drawn;
};

TEST_F(DrawingOnTheCanvas, EnterClosesTheOutlineWithRoundedCorners)
{
    click({0, 0});
    click({102, 1});
    press(Qt::Key_Return); // two corners are no outline
    EXPECT_FALSE(drawn);

    click({300, 300});
    // Takes back (300, 300), the corner set last; the two before it stay.
    press(Qt::Key_Backspace);
    click({98, 203});
    click({98, 203}); // the same place adds nothing
    press(Qt::Key_Return);
    // The clicks were slightly off: (102, 1) has become (100, 0) and (98, 203) has become (100,
    // 200).
    EXPECT_EQ(drawn, (Corners{{0, 0}, {100, 0}, {100, 200}}));

    drawn.reset();
    click({0, 0}); // drawing has ended
    press(Qt::Key_Return);
    EXPECT_FALSE(drawn);
}

TEST_F(DrawingOnTheCanvas, DoubleClickAddsTheLastCorner)
{
    click({0, 0});
    click({100, 0});
    click({100, 200});
    // A double click follows a press at the same place, and the corner must still be there just
    // once.
    mouse(QEvent::MouseButtonDblClick, {100, 200});
    EXPECT_EQ(drawn, (Corners{{0, 0}, {100, 0}, {100, 200}}));
}

TEST_F(DrawingOnTheCanvas, EscapeAndAnotherMemberGiveUp)
{
    const auto clickThree = [&] {
        for (const Corner& corner : Corners{{0, 0}, {100, 0}, {100, 200}})
            click(corner);
    };
    clickThree();
    press(Qt::Key_Escape);
    press(Qt::Key_Return);
    EXPECT_FALSE(drawn);

    canvas.startDrawing();
    clickThree();
    // Showing another member, even none, has to end the drawing like Escape does.
    canvas.showMember(nullptr);
    press(Qt::Key_Return);
    EXPECT_FALSE(drawn);
}

TEST_F(DrawingOnTheCanvas, ShowsTheNewCornersAboveTheOutline)
{
    const auto colourAt = [&](const Corner& world) {
        const auto pixel = canvas.coordTrans()->WCTODC(world);
        return canvas.grab().toImage().pixelColor(pixel.x, pixel.y);
    };
    // The line drawn below from (100, 70) to this point runs through the inner point, which is
    // black before and after.
    const Corner onOutline(400, 70);
    const Corner inside(200, 70);
    EXPECT_EQ(colourAt(onOutline), kOutlineColour);
    EXPECT_EQ(colourAt(inside), QColor(Qt::black));

    click({100, 70});
    click(onOutline);
    EXPECT_EQ(colourAt(inside), QColor(Qt::yellow));
    press(Qt::Key_Escape);
    EXPECT_EQ(colourAt(inside), QColor(Qt::black));
}

TEST(GraphicsCanvas, ShowsTheOutlineOfEveryMember)
{
    const SampleSections sections;
    GraphicsCanvas canvas;
    canvas.resize(1000, 700);
    for (int id = sample::kRectangularColumn; id <= sample::kAirDefence; ++id) {
        SCOPED_TRACE(id);
        canvas.showMember(sections.element(id));
        const QImage picture = canvas.grab().toImage();
        std::map<QRgb, int> pixels;
        for (int y = 0; y < picture.height(); ++y) {
            for (int x = 0; x < picture.width(); ++x)
                ++pixels[picture.pixel(x, y)];
        }
        EXPECT_GT(pixels[kOutlineColour.rgb()], 1000);
    }
}

TEST(DrawnOutline, OnlyLegalOnesAreMade)
{
    // The expected count shows what happens to the list: the repeated corner is dropped, so five
    // become four, and a clockwise order is accepted. Crossing edges, corners without an area and
    // an empty list give no outline.
    const struct
    {
        const char* name;
        Corners corners;
        int edges; // 0: refused
    } cases[] = {
        {"rectangle with a corner clicked twice", {{0, 0}, {400, 0}, {400, 0}, {400, 600}, {0, 600}}, 4},
        {"clockwise", {{0, 600}, {400, 600}, {400, 0}}, 3},
        {"crossing edges", {{0, 0}, {400, 600}, {400, 0}, {0, 600}}, 0},
        {"corners in a row", {{0, 0}, {100, 0}, {200, 0}}, 0},
        {"nothing", {}, 0},
    };
    for (const auto& test : cases) {
        SCOPED_TRACE(test.name);
        // The same lists must be judged alike for both types of member.
        for (const EnElmentType type : {Elment_Column, Elment_RF}) {
            const auto outline = makeLegalOutline(test.corners, type);
            EXPECT_EQ(outline ? outline->CoedgeCount() : 0, test.edges);
        }
    }
}

} // namespace

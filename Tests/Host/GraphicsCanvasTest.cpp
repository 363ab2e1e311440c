#include "GraphicsCanvas.h"
#include "DrawnOutline.h"
#include "Support/SampleSections.h"

#include <QApplication>
#include <QKeyEvent>
#include <QMouseEvent>
#include <gtest/gtest.h>

#include <optional>

namespace {

using Corner = hxr::CVec2<double>;
using Corners = std::vector<Corner>;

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
    }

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
    press(Qt::Key_Backspace);
    click({98, 203});
    click({98, 203}); // the same place adds nothing
    press(Qt::Key_Return);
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
    canvas.showMember(nullptr);
    press(Qt::Key_Return);
    EXPECT_FALSE(drawn);
}

TEST_F(DrawingOnTheCanvas, ShowsTheOutlineAndTheNewCorners)
{
    const auto colourAt = [&](const Corner& world) {
        const auto pixel = canvas.coordTrans()->WCTODC(world);
        return canvas.grab().toImage().pixelColor(pixel.x, pixel.y);
    };
    const auto outline = canvas.coordTrans(); // the column is centred in the view
    const Corner middle = outline->DCTOWC(hxr::CVec2<int>(200, 150));
    EXPECT_EQ(colourAt(middle), QColor(Qt::black));
    EXPECT_EQ(colourAt(middle + Corner(200, 0)), QColor(Qt::white));

    click(middle - Corner(100, 0));
    click(middle + Corner(100, 0));
    EXPECT_EQ(colourAt(middle), QColor(Qt::yellow));
}

TEST(DrawnOutline, OnlyLegalOnesAreMade)
{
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
        for (const EnElmentType type : {Elment_Column, Elment_RF}) {
            const auto outline = makeLegalOutline(test.corners, type);
            EXPECT_EQ(outline ? outline->CoedgeCount() : 0, test.edges);
        }
    }
}

} // namespace

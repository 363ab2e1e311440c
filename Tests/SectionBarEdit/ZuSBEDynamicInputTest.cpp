/*
 * Drives the two boxes in which a length and an angle, or two coordinates, are shown and typed
 * beside the cursor. The tests set points on a preview and repaint. Painting renders the preview
 * with its dynamic input, which fills and places the boxes, so their text is read only after a
 * paint. Keys are sent straight to the boxes, and a value that is accepted comes back through a
 * signal that the canvas stores. All tests share this small canvas, but each builds its own.
 */
#include "SectionBarEdit/ZuSBEDynamicInput.h"

#include "DomainModel/ViewObjects/ZuSBEPointBarElasticVO.h"
#include "Drawing/KPaintBuffer.h"
#include "SectionBarEdit/ZuSBELineEdit.h"

#include <QApplication>
#include <QKeyEvent>
#include <QPainter>
#include <gtest/gtest.h>

#include <memory>
#include <optional>

namespace {

using Point = hxr::CVec2<double>;

// A plain widget in the canvas's place: it draws one preview and notes what the dynamic input reports.
// World (0, 0) lies at (200, 300), one pixel is a millimetre.
class PlainCanvas : public QWidget
{
public:
    // The preview receives the raw pointer of the input, so input has to stay declared before
    // preview.
    PlainCanvas() : input(new ZuSBEDynamicInput), preview(0x2CE1FF, input.get())
    {
        resize(600, 400);
        trans.setCoordTransParam({200, 300}, {0, 0});
        QObject::connect(input.get(), &ZuSBEDynamicInput::onAcceptCustomValue,
                         [this](const CVector2d& point) { accepted = point; });
        // Plays the running command, which may claim a key for itself before the boxes use it.
        QObject::connect(input.get(), &ZuSBEDynamicInput::onKeyDown,
                         [this](int, bool& used) { used = commandUsesKeys; });
        show();
        QApplication::setActiveWindow(this);
        QApplication::processEvents(); // nothing is painted before
        input->setEditParent(this);
        input->setEnabled(true);
    }

    // Shows the segment as length and angle. repaint() paints at once, not later from the event
    // loop, so the boxes can be read right after the call.
    void measure(const Point& start, const Point& end)
    {
        preview.setPoints(start, end);
        repaint();
    }
    // Switches the boxes to the two coordinates of the point.
    void hover(const Point& point)
    {
        preview.setDynamicInputIndex(true, point);
        repaint();
    }

    // Finds the boxes among the canvas's children in their order: 0 is the length or x, 1 the
    // angle or y.
    ZuSBELineEdit& box(int index) const
    {
        QList<ZuSBELineEdit*> boxes;
        for (QObject* child : children()) {
            if (auto* found = dynamic_cast<ZuSBELineEdit*>(child))
                boxes.append(found);
        }
        return *boxes.at(index);
    }
    QString text(int index) const { return box(index).text(); }
    void press(int index, int key, const QString& text = {}, Qt::KeyboardModifiers modifiers = {})
    {
        QKeyEvent event(QEvent::KeyPress, key, modifiers, text);
        // Goes to the box directly, so it works whichever widget has the focus.
        QApplication::sendEvent(box(index).lineEdit(), &event);
    }
    void type(int index, const QString& text)
    {
        // The first letter replaces the old text. An empty text sends no key and therefore leaves
        // the old one standing, only selected.
        box(index).lineEdit()->selectAll();
        // For digits and capital letters the key code equals the character code, hence toUpper().
        for (const QChar letter : text)
            press(index, letter.toUpper().unicode(), letter);
    }
    std::optional<Point> enter()
    {
        // Forgets the last point, so that a refused Return gives nothing instead of an older
        // value.
        accepted.reset();
        press(0, Qt::Key_Return);
        return accepted;
    }

    std::unique_ptr<ZuSBEDynamicInput> input;
    ZuSBEPointBarElasticVO preview;
    KCoordTrans trans;
    KPaintBuffer buffer;
    std::optional<Point> accepted;
    bool commandUsesKeys = false;
    int paintCount = 0;

protected:
    void paintEvent(QPaintEvent*) override
    {
        ++paintCount;
        // Drawn into the buffer first, so that a test can look at the picture without the boxes.
        buffer.begin(size());
        preview.render(buffer.dc(), &trans);
        buffer.end();
        QPainter painter(this);
        buffer.copyTo(painter);
    }
};

} // namespace

TEST(ZuSBEDynamicInput, MeasuresTheSegment)
{
    struct Case
    {
        const char* name;
        Point start, end;
        const char* length;
        const char* angle;
    };
    // Angles run counterclockwise from the right and stay positive: straight down is 270, not -90.
    // A segment without length has angle 0.
    const Case cases[] = {
        {"up to the right", {0, 0}, {300, 400}, "500.000", "53.130"},
        {"from another point", {100, 50}, {0, 150}, "141.421", "135.000"},
        {"to the left", {100, 0}, {0, 0}, "100.000", "180.000"},
        {"down", {0, 100}, {0, 0}, "100.000", "270.000"},
        {"to the right", {0, 0}, {150, 0}, "150.000", "0.000"},
        {"no length", {50, 50}, {50, 50}, "0.000", "0.000"},
    };
    PlainCanvas canvas;
    for (const Case& c : cases) {
        SCOPED_TRACE(c.name);
        canvas.measure(c.start, c.end);
        EXPECT_EQ(canvas.text(0), c.length);
        EXPECT_EQ(canvas.text(1), c.angle);
    }
    canvas.hover({12.5, -30});
    EXPECT_EQ(canvas.text(0), "12.500");
    EXPECT_EQ(canvas.text(1), "-30.000");

    const VestraLineEdit& edit = *canvas.box(0).lineEdit();
    EXPECT_LT(edit.fontMetrics().horizontalAdvance("12345.678"), edit.width()) << "no digit is cut off";
}

TEST(ZuSBEDynamicInput, TypedValuesBecomeAPoint)
{
    struct Case
    {
        const char* name;
        bool coordinates;
        const char* one;
        const char* two;
        std::optional<Point> point;
        // The box that must be empty after a refused Return, or -1 if the values are accepted.
        int clearedBox = -1;
    };
    // Length and angle count from the start at (10, 20): 1000 at 90 degrees ends at (10, 1020),
    // and -100 at 0 degrees goes back to (-90, 20). Coordinates are taken as they are, up to
    // 10000000.
    const Case cases[] = {
        {"length and angle", false, "1000", "90", Point(10, 1020)},
        {"backwards", false, "-100", "0", Point(-90, 20)},
        {"coordinates", true, "1000", "-90.5", Point(1000, -90.5)},
        {"largest value", true, "10000000", "0", Point(10000000, 0)},
        {"too large", true, "10000001", "0", {}, 0},
        {"letters", false, "1000", "ab", {}, 1},
        {"letters as coordinates", true, "1000", "ab", {}, 1},
        {"nothing", false, "", "90", {}, 0},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.name);
        PlainCanvas canvas;
        if (c.coordinates)
            canvas.hover({10, 20});
        else
            canvas.measure({10, 20}, {100, 150});
        canvas.type(0, c.one);
        // type() has only selected the old text here, and this key removes it.
        if (!*c.one)
            canvas.press(0, Qt::Key_Backspace);
        canvas.type(1, c.two);

        const std::optional<Point> point = canvas.enter();
        ASSERT_EQ(point.has_value(), c.point.has_value());
        // If no point is expected and none came, both sides are the same default point and the
        // distance is 0.
        EXPECT_LT(point.value_or(Point()).DistanceTo(c.point.value_or(Point())), 1e-6);
        canvas.repaint();
        for (int box : {0, 1})
            EXPECT_EQ(canvas.text(box).isEmpty(), box == c.clearedBox) << box;
    }
}

// Only the wrong box is cleared: the 1000 typed first must still count when the angle is
// corrected.
TEST(ZuSBEDynamicInput, TypedLengthStaysWhileAWrongAngleIsTypedAgain)
{
    PlainCanvas canvas;
    canvas.measure({0, 0}, {200, 100});
    canvas.type(0, "1000");
    canvas.type(1, "9o");
    EXPECT_FALSE(canvas.enter());
    canvas.repaint();
    canvas.type(1, "90");
    EXPECT_EQ(canvas.enter(), Point(0, 1000));
}

// The hand that types also touches the mouse.
TEST(ZuSBEDynamicInput, TypedTextOutlivesASmallMoveOfTheMouse)
{
    PlainCanvas canvas;
    canvas.measure({0, 0}, {200, 100});
    canvas.type(0, "1000");
    EXPECT_TRUE(canvas.input->isEdited());

    canvas.input->setEdited(false); // as the canvas does at every move
    // Three pixels further up the measured length would be 224.964, but the typed 1000 stays. Only
    // the angle changes, to 27.248.
    canvas.measure({0, 0}, {200, 103});
    EXPECT_EQ(canvas.text(0), "1000");
    EXPECT_EQ(canvas.text(1), "27.248") << "the other value follows the cursor";
    const std::optional<Point> point = canvas.enter();
    ASSERT_TRUE(point);
    EXPECT_NEAR(point->Length(), 1000, 1e-6);

    canvas.repaint();
    EXPECT_EQ(canvas.text(0), "224.964") << "accepted: the length follows the cursor again";
    canvas.type(0, "7");
    // This time the cursor jumps about 200 pixels, and the typed 7 gives way to the measured
    // length.
    canvas.measure({0, 0}, {0, 100});
    EXPECT_EQ(canvas.text(0), "100.000") << "the box has moved on";
}

TEST(ZuSBEDynamicInput, Keys)
{
    PlainCanvas canvas;
    canvas.measure({0, 0}, {200, 100});
    EXPECT_TRUE(canvas.box(0).lineEdit()->hasFocus());
    canvas.press(0, Qt::Key_Tab);
    EXPECT_TRUE(canvas.box(1).lineEdit()->hasFocus());
    EXPECT_EQ(canvas.box(1).lineEdit()->selectedText(), canvas.text(1));
    EXPECT_FALSE(canvas.box(0).lineEdit()->hasSelectedText());
    canvas.press(1, Qt::Key_Tab);
    EXPECT_TRUE(canvas.box(0).lineEdit()->hasFocus());

    // A digit with the keypad modifier must neither change the box nor mark it as edited.
    canvas.press(0, Qt::Key_5, "5", Qt::KeypadModifier);
    EXPECT_EQ(canvas.text(0), "223.607");
    EXPECT_FALSE(canvas.input->isEdited());

    canvas.press(0, Qt::Key_Tab);
    EXPECT_TRUE(canvas.enter());
    EXPECT_TRUE(canvas.box(0).lineEdit()->hasFocus()) << "the next number typed is a length again";
    canvas.commandUsesKeys = true;
    // The command has claimed the key, so Return accepts no point.
    EXPECT_FALSE(canvas.enter());
}

TEST(ZuSBEDynamicInput, BoxesStandBesideWhatTheyMeasure)
{
    struct Case
    {
        const char* name;
        Point end;
        QPoint lengthBox, angleBox;
    };
    // World y points up and pixels count down. The level segment runs from pixel (200, 300) to
    // (400, 300), so the length stands at its middle, 300, and 20 pixels higher, at 280.
    const Case cases[] = {
        // The dimension lies 20 pixels above the segment. At angle 0 the angle stands at the end of the
        // segment, and steps aside as it would cover the cursor.
        {"level", {200, 0}, {300, 280}, {400 - 75, 305}},
        {"short", {40, 0}, {240 - 75, 285}, {240 - 75, 305}},
        {"upright", {0, 200}, {180, 200}, {341, 159}},
        {"downwards", {0, -90}, {180, 345}, {264, 364}},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.name);
        PlainCanvas canvas;
        // The second round has the boxes already standing somewhere, and they must not wander from
        // there.
        for (int repaint = 0; repaint < 2; ++repaint) {
            canvas.measure({0, 0}, c.end);
            EXPECT_EQ(canvas.box(0).pos(), c.lengthBox);
            EXPECT_EQ(canvas.box(1).pos(), c.angleBox);
        }
    }
    PlainCanvas canvas;
    canvas.hover({0, 0});
    EXPECT_EQ(canvas.box(0).pos(), QPoint(205, 305));
    EXPECT_EQ(canvas.box(1).pos(), QPoint(280, 305));
}

TEST(ZuSBEDynamicInput, BoxesStayInsideTheCanvasAndLetTheMouseThrough)
{
    PlainCanvas canvas;
    // These are the pixels (595, 395) and (5, 5), five away from the lower right and the upper
    // left corner, where boxes beside the cursor would stick out.
    for (const Point corner : {Point(395, -95), Point(-195, 295)}) {
        canvas.hover(corner);
        EXPECT_FALSE(canvas.box(0).geometry().intersects(canvas.box(1).geometry()));
        for (const bool measures : {false, true}) {
            if (measures)
                canvas.measure({corner.x, 0}, corner);
            for (const int index : {0, 1}) {
                const QRect box = canvas.box(index).geometry();
                EXPECT_TRUE(canvas.rect().contains(box)) << corner.x << ' ' << measures << ' ' << index;
                // childAt() passes over widgets that are transparent for the mouse, so null means
                // that the canvas itself gets the click.
                EXPECT_EQ(canvas.childAt(box.center()), nullptr);
            }
        }
    }
}

// The canvas draws the whole section at every paint.
TEST(ZuSBEDynamicInput, NewTextDoesNotPaintTheCanvasAgain)
{
    PlainCanvas canvas;
    canvas.measure({0, 0}, {200, 100});
    // Lets paints that are still waiting happen before the counting starts.
    QApplication::processEvents();
    canvas.paintCount = 0;
    canvas.measure({0, 0}, {203, 100});
    QApplication::processEvents();
    EXPECT_EQ(canvas.text(0), "226.294");
    // The one paint is the repaint() in measure(). Setting the text of a box must not ask for
    // another.
    EXPECT_EQ(canvas.paintCount, 1);
}

TEST(ZuSBEDynamicInput, SwitchedOffItShowsAndAcceptsNothing)
{
    PlainCanvas canvas;
    canvas.measure({0, 0}, {200, 100});
    // A copy of its own, because the buffer is painted again before the two are compared.
    const QImage drawn = canvas.buffer.image().copy();
    EXPECT_TRUE(canvas.box(0).isVisible() && canvas.box(1).isVisible());

    canvas.input->setEnabled(false);
    EXPECT_TRUE(canvas.hasFocus()) << "the keyboard stays with the canvas";
    canvas.repaint();
    EXPECT_FALSE(canvas.box(0).isVisible() || canvas.box(1).isVisible());
    EXPECT_NE(canvas.buffer.image(), drawn);
    // The key still reaches the hidden box, but nothing may come of it.
    EXPECT_FALSE(canvas.enter());
}

TEST(ZuSBEDynamicInput, BoxesHiddenWithTheCanvasStayHidden)
{
    PlainCanvas canvas;
    canvas.measure({0, 0}, {200, 100});
    canvas.hide();
    // The boxes are already invisible because their parent is, but Qt shows such children again
    // together with the parent unless they were hidden themselves. So this call must hide them
    // even now.
    canvas.preview.setDynamicInputVisible(false); // the command was cancelled meanwhile
    canvas.show();
    EXPECT_FALSE(canvas.box(0).isVisible());
}

TEST(ZuSBEDynamicInput, OutlivesItsCanvas)
{
    auto canvas = std::make_unique<PlainCanvas>();
    // Takes the input out of the canvas, so that reset() destroys the canvas and its child boxes
    // but not the input. The calls that follow must cope without boxes, and the parent must read
    // as null.
    const std::unique_ptr<ZuSBEDynamicInput> input = std::move(canvas->input);
    canvas.reset();
    input->setEditsVisible(true);
    input->doAcceptCustomValue();
    EXPECT_EQ(input->getEditParent(), nullptr);
}

// Expects nothing and only saves three pictures to look at: a segment with bars, one that runs
// down to the left, and the coordinates.
TEST(ZuSBEDynamicInput, Picture)
{
    PlainCanvas canvas;
    canvas.preview.updatePointBars({{0, 0}, {110, 75}, {220, 150}}, {25, 25, 25});
    canvas.measure({0, 0}, {220, 150});
    canvas.grab().save(PICTURE_FOLDER "/DynamicInput_Segment.png");
    canvas.measure({0, 0}, {-120, -60});
    canvas.grab().save(PICTURE_FOLDER "/DynamicInput_Below.png");
    canvas.hover({100, 100});
    canvas.grab().save(PICTURE_FOLDER "/DynamicInput_Coordinates.png");
}

/*
 * Checks the off-screen picture behind the drawing context: begin() opens a picture of a given
 * size, end() closes it and image() hands it out. The context stays the same from one picture to
 * the next, while size, resolution and rectangles kept free are set anew by each begin().
 */
#include "Canvas.h"

#include <QPainter>
#include <gtest/gtest.h>

namespace {

constexpr int kWhite = 0xFFFFFF;

void fillWhite(Canvas& canvas)
{
    KDrawFunc2d::fillRect(canvas.dc(), &canvas.trans, hxr::CBox2<double>(-500, -500, 500, 500), kWhite);
}

TEST(KPaintBuffer, NothingIsDrawnInRectanglesKeptFree)
{
    // The two empty rectangles must keep nothing free, and the last one reaches over the edge and
    // counts as far as the picture goes.
    Canvas canvas(200, 100, {QRect(10, 20, 30, 15), QRect(), QRect(100, 50, 0, 0), QRect(150, 90, 80, 40)});
    fillWhite(canvas);
    const QImage& image = canvas.finish();
    for (int y = 0; y < image.height(); ++y) {
        for (int x = 0; x < image.width(); ++x) {
            const bool isFree = QRect(10, 20, 30, 15).contains(x, y) || QRect(150, 90, 80, 40).contains(x, y);
            ASSERT_NE(isLit(image, x, y), isFree) << x << ", " << y;
        }
    }

    canvas.restart();
    fillWhite(canvas);
    EXPECT_TRUE(isLit(canvas.finish(), 15, 25)); // of one picture only
}

TEST(KPaintBuffer, ContextOutlivesItsPictures)
{
    KPaintBuffer buffer;
    const HDC dc = buffer.dc();
    ASSERT_TRUE(dc);
    buffer.end();
    // Sizes without pixels come between good ones to show that drawing works again afterwards.
    for (const QSize& size : {QSize(30, 20), QSize(0, 0), QSize(-1, 5), QSize(40, 10)}) {
        buffer.begin(size); // without end: ends the former picture first
        EXPECT_EQ(buffer.dc(), dc);
    }
    const KCoordTrans trans;
    KDrawFunc2d::drawLine(dc, &trans, {0, -5}, {40, -5}, 0, PenSolid, kWhite);
    buffer.end();
    EXPECT_EQ(buffer.image().size(), QSize(40, 10));
    // The line ends at column 40, one past the edge, and is cut to the 40 columns that exist.
    EXPECT_EQ(inkedBox(buffer.image()), QRect(0, 5, 40, 1));
}

TEST(KPaintBuffer, HighResolutionPictureIsCopiedInItsPlace)
{
    KPaintBuffer buffer;
    buffer.begin(QSize(40, 20), 2.0);
    const KCoordTrans trans;
    KDrawFunc2d::drawLine(buffer.dc(), &trans, {5, -10}, {30, -10}, 0, PenSolid, kWhite);
    buffer.end();
    EXPECT_EQ(buffer.image().size(), QSize(80, 40));
    // Columns 5 to 30 are 26 pixels, both ends included; at twice the resolution they become 52 by
    // 2, starting at (10, 20).
    EXPECT_EQ(inkedBox(buffer.image()), QRect(10, 20, 52, 2));

    QImage screen(50, 30, QImage::Format_RGB32);
    screen.fill(Qt::black);
    QPainter painter(&screen);
    buffer.copyTo(painter);
    painter.end();
    // Copying brings the picture back to its logical size, so the line is 26 by 1 again.
    EXPECT_EQ(inkedBox(screen), QRect(5, 10, 26, 1));
}

} // namespace

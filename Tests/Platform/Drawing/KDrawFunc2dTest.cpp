/*
 * Draws single shapes into a small canvas and then examines the pixels of the finished picture.
 * World (0, 0) is pixel (100, 50) on the default canvas and y runs upwards, so an expected pixel
 * is (100 + x, 50 - y) until a test changes the scale or pans. Ink is whatever isLit() finds
 * bright enough, which makes the tests tolerate faint smoothing at edges. The last tests pass
 * missing contexts and unusable numbers, which must leave the picture black.
 */
#include "Canvas.h"

#include "Geometry/CLine2d.h"

#include <QFont>
#include <QFontMetrics>
#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>
#include <limits>

namespace {

using Vec = hxr::CVec2<double>;

constexpr int kWhite = 0xFFFFFF;
const std::wstring kSongTi = L"宋体";

TEST(KDrawFunc2d, HairlineIsOneRowOfThePureColour)
{
    // Heights on, between and beside the pixel centres, where smoothing would spread the line over
    // two pale rows.
    for (const double y : {0.0, 0.3, 0.5, -0.49}) {
        SCOPED_TRACE(y);
        Canvas canvas;
        KDrawFunc2d::drawLine(canvas.dc(), &canvas.trans, Vec(-20.2, y), Vec(30.3, y), 0.1, PenSolid,
                              0x0000FF);
        const QImage& image = canvas.finish();
        const QRect ink = inkedBox(image);
        EXPECT_EQ(ink.height(), 1);
        // The ends round to whole pixels, 79.8 to 80 and 130.3 to 130, and both belong to the
        // line.
        EXPECT_EQ(ink.left(), 80);
        EXPECT_EQ(ink.right(), 130);
        for (int x = ink.left(); x <= ink.right(); ++x)
            ASSERT_EQ(image.pixelColor(x, ink.top()), QColor(255, 0, 0)) << x;
    }
}

TEST(KDrawFunc2d, StrokeIsAsWideAsInTheWorldAndClosesItsCorners)
{
    Canvas canvas;
    // Two pixels per millimetre make the width of 5 a stroke of 10 pixels.
    ASSERT_TRUE(canvas.trans.setScale(2.0));
    KDrawFunc2d::drawPolyline(canvas.dc(), &canvas.trans, {Vec(-20, -10), Vec(20, -10), Vec(20, 10)}, 5.0,
                              PenSolid, kWhite);
    const QImage& image = canvas.finish();
    int rows = 0;
    // Counts down column 100, which crosses the horizontal segment at its middle and stays away
    // from the vertical one at column 140.
    for (int y = 0; y < image.height(); ++y)
        rows += isLit(image, 100, y);
    EXPECT_NEAR(rows, 10, 1);
    // The corner lies at (140, 70). This pixel is right of where the first segment ends and below
    // where the second begins, but only 2.8 pixels from the corner, within the half width of 5.
    EXPECT_TRUE(isLit(image, 142, 72)); // outside both segments, inside the round end
}

TEST(KDrawFunc2d, DashesStandStillInTheWorld)
{
    const auto row = [](int panned) {
        Canvas canvas;
        canvas.trans.pan(panned, 0);
        // The ends lie far outside the picture, so the dashes seen here depend on how the pattern
        // is carried on from outside.
        KDrawFunc2d::drawLine(canvas.dc(), &canvas.trans, Vec(-100000, 0), Vec(100000, 0), 3.0, PenDash,
                              kWhite);
        QByteArray lit;
        for (int x = 0; x < 200; ++x)
            lit.append(isLit(canvas.finish(), x, 50) ? '#' : '.');
        return lit;
    };
    const QByteArray first = row(0);
    // The full lengths are 12 and 6 pixels; asking for one less allows for a dim pixel where a
    // dash ends.
    EXPECT_TRUE(first.contains("###########")) << first.data(); // 8 and 4 pixels, times 3 / 2
    EXPECT_TRUE(first.contains(".....")) << first.data();
    // After panning by one pixel, the row must be the same one shifted by one. Dashes counted from
    // the edge of the picture would stay where they were.
    EXPECT_EQ(row(1).mid(1), first.left(199));
}

TEST(KDrawFunc2d, EveryPenStyleHasItsPattern)
{
    const struct
    {
        int style;
        // One character per pixel, from the start of the line at column 100. For example, a
        // dash-dot is 8 on, 4 off, 2 on, 4 off and then repeats after 18 pixels.
        const char* pattern;
    } cases[] = {
        {PenSolid, "########################"},
        {PenDash, "########....########...."},
        {PenDot, "##....##....##....##...."},
        {PenDashDot, "########....##....######"},
        {PenDashDotDot, "########....##....##...."},
        {-1, "########################"},
        {7, "########################"},
    };
    for (const auto& test : cases) {
        Canvas canvas;
        // Width 0 gives a line one pixel wide, for which the pattern keeps its basic lengths.
        KDrawFunc2d::drawLine(canvas.dc(), &canvas.trans, Vec(0, 0), Vec(90, 0), 0, EnPenStyle(test.style),
                              kWhite);
        const QImage& image = canvas.finish();
        for (int i = 0; test.pattern[i]; ++i)
            ASSERT_EQ(isLit(image, 100 + i, 50), test.pattern[i] == '#')
                << "style " << test.style << ", pixel " << i;
    }
}

TEST(KDrawFunc2d, RingCoversThePixelsAroundItsRadius)
{
    const double width = 3.0;
    for (const double radius : {9.3, 40.6}) {
        // Centres on a pixel, between pixels and near the upper left corner, where most of the
        // ring lies outside the picture.
        for (const Vec& centre : {Vec(0, 0), Vec(0.25, -0.5), Vec(12.13, 7.87), Vec(-99, 49)}) {
            Canvas canvas;
            KDrawFunc2d::drawCircle(canvas.dc(), &canvas.trans, centre, radius, width, PenSolid, kWhite);
            const QImage& image = canvas.finish();
            for (int y = 0; y < image.height(); ++y) {
                for (int x = 0; x < image.width(); ++x) {
                    // Turns the pixel back into world coordinates and takes its distance from the
                    // ideal line of the circle.
                    const double offLine = std::abs(Vec(x - 100, 50 - y).DistanceTo(centre) - radius);
                    // A pixel is fully covered up to 1 from that line and not at all from 2 on; at
                    // 1.5 it is half covered.
                    const double covered = std::clamp(width / 2 + 0.5 - offLine, 0.0, 1.0);
                    // The wide tolerance leaves the kind of smoothing open: a half covered pixel
                    // may be anything from 28 to 227, but a full one must be clearly lit and an
                    // empty one clearly dark.
                    ASSERT_NEAR(qGray(image.pixel(x, y)), 255 * covered, 100)
                        << "radius " << radius << " at " << centre.x << ", pixel " << x << ", " << y;
                }
            }
        }
    }
}

TEST(KDrawFunc2d, HugeCircleRunsWhereItShould)
{
    // At 100 pixels per millimetre, the larger radius is a thousand million pixels, while the
    // picture shows 2 by 1 millimetres. Small errors in the angle or the centre would move the
    // line out of sight.
    for (const double radius : {10'000.0, 10'000'000.0}) {
        SCOPED_TRACE(radius);
        Canvas canvas;
        for (int i = 0; i < 2; ++i)
            ASSERT_TRUE(canvas.trans.setScale(10.0));
        const double angle = 0.7; // the circle runs through the middle of the picture here
        // Lies one radius away from (0, 0) against the direction of the angle, which puts the
        // point at that angle on (0, 0).
        const Vec centre(-radius * std::cos(angle), -radius * std::sin(angle));
        KDrawFunc2d::drawCircle(canvas.dc(), &canvas.trans, centre, radius, 0, PenSolid, kWhite);
        const QImage& image = canvas.finish();
        for (const double along : {-0.5, -0.2, 0.0, 0.2, 0.5}) { // millimetres
            // A length along the circle divided by the radius is an angle; 0.5 millimetres are 50
            // pixels of line here.
            const double at = angle + along / radius;
            const auto pixel = canvas.trans.WCTODC(centre + Vec(std::cos(at), std::sin(at)) * radius);
            EXPECT_TRUE(isLit(image, pixel.x, pixel.y)) << along;
        }
        // Ten pixels to either side the line is about 7.6 pixels away, so neither a filled area
        // nor a much thicker line would pass.
        EXPECT_FALSE(isLit(image, 90, 50));
        EXPECT_FALSE(isLit(image, 110, 50));
    }
}

TEST(KDrawFunc2d, ArcTypesGiveFourArcs)
{
    const Vec start(-20, 0);
    const Vec end(20, 0);
    // The centre is sqrt(625 - 400) = 15 from the chord, so the minor arcs rise 25 - 15 = 10 and
    // the major ones 25 + 15 = 40.
    const double depth = 25 - std::sqrt(25.0 * 25 - 20 * 20); // of the minor arcs
    // In the order of the type numbers: -10, 10, -40 and 40, that is minor below, minor above,
    // major below and major above the chord.
    const double middles[] = {-depth, depth, depth - 50, 50 - depth};
    for (int type = 1; type <= 4; ++type) {
        SCOPED_TRACE(type);
        Canvas canvas;
        KDrawFunc2d::drawArc(canvas.dc(), &canvas.trans, start, end, 25, hxr::CArc2d::ArcType(type), 2,
                             PenSolid, kWhite);
        const QImage& image = canvas.finish();
        for (int other = 1; other <= 4; ++other) {
            const auto middle = canvas.trans.WCTODC(Vec(0, middles[other - 1]));
            // The arc must pass its own middle and miss the other three, which catches a wrong
            // side as well as a wrong length.
            EXPECT_EQ(isLit(image, middle.x, middle.y), other == type) << "middle of type " << other;
        }
    }
}

TEST(KDrawFunc2d, CurvesOfEveryKindAreDrawn)
{
    const struct
    {
        const char* name;
        hxr::CRefPtr<hxr::CCurve2d> curve;
        // Expected box in pixels, empty where nothing may be drawn. The line from (-30, 0) to (30,
        // 20) covers columns 70 to 130 and rows 30 to 50, hence 61 by 21.
        QRect ink;
    } cases[] = {
        {"line", hxr::CRefPtr<hxr::CCurve2d>(new hxr::CLine2d(Vec(-30, 0), Vec(30, 20))),
         QRect(70, 30, 61, 21)},
        {"full circle, clockwise",
         hxr::CRefPtr<hxr::CCurve2d>(new hxr::CArc2d(Vec(0, 0), 30, 0, 2 * M_PI, -1)), QRect(70, 20, 61, 61)},
        {"quarter, clockwise", hxr::CRefPtr<hxr::CCurve2d>(new hxr::CArc2d(Vec(0, 0), 30, M_PI / 2, 0, -1)),
         QRect(100, 20, 31, 31)},
        {"arc that ends where it starts",
         hxr::CRefPtr<hxr::CCurve2d>(new hxr::CArc2d(Vec(5, 5), Vec(5, 5), 30, hxr::CArc2d::CcwMajor)),
         QRect()},
        {"arc without geometry", hxr::CRefPtr<hxr::CCurve2d>(new hxr::CArc2d), QRect()},
        {"line of length 0", hxr::CRefPtr<hxr::CCurve2d>(new hxr::CLine2d(Vec(5, 5), Vec(5, 5))), QRect()},
    };
    for (const auto& test : cases) {
        SCOPED_TRACE(test.name);
        Canvas canvas;
        KDrawFunc2d::drawXLine(canvas.dc(), &canvas.trans, *test.curve, 0, PenSolid, kWhite);
        const QRect ink = inkedBox(canvas.finish());
        // Has to be checked separately, because both comparisons below let an empty picture pass.
        EXPECT_EQ(ink.isEmpty(), test.ink.isEmpty());
        // Together, the two containments allow each side to be off by one pixel at most, inwards
        // or outwards.
        EXPECT_TRUE(test.ink.adjusted(-1, -1, 1, 1).contains(ink) || ink.isEmpty());
        EXPECT_TRUE(ink.adjusted(-1, -1, 1, 1).contains(test.ink) || ink.isEmpty());
    }
}

TEST(KDrawFunc2d, FillRectLeavesNoOpenEdge)
{
    Canvas canvas;
    // The box ends at pixel 200 and 100, one past the last column and row, so the fill has to
    // reach the very corner.
    const hxr::CBox2<double> all = canvas.trans.DCTOWC(hxr::CBox2<int>(0, 0, 200, 100));
    KDrawFunc2d::fillRect(canvas.dc(), &canvas.trans, all, 0x102030);
    EXPECT_EQ(canvas.buffer.image().pixelColor(0, 0), QColor(0x30, 0x20, 0x10));
    EXPECT_EQ(canvas.finish().pixelColor(199, 99), QColor(0x30, 0x20, 0x10));

    canvas.restart();
    KDrawFunc2d::fillRect(canvas.dc(), &canvas.trans, hxr::CBox2<double>(10, 20, 0, 5), kWhite); // any order
    // The corners alone give columns 100 to 110 and rows 30 to 45. The fill takes one more pixel
    // on each side, so that no gap opens next to what adjoins it.
    EXPECT_EQ(inkedBox(canvas.finish()), QRect(QPoint(99, 29), QPoint(111, 46)));
}

TEST(KDrawFunc2d, TextLiesAtItsAnchor)
{
    const struct
    {
        const char* name;
        int horz, vert;
        double angle;
        // 1 means that ink must reach beyond the anchor on that side, 0 that it must not. Turned
        // upwards, a text that starts at the anchor has none below it, and its vertical centring
        // spreads it to the left and right.
        int left, top, right, bottom; // sides of the anchor that hold ink
    } cases[] = {
        {"centred", HorzCentre, VertCentre, 0, 1, 1, 1, 1},
        {"starts here", HorzLeft, VertCentre, 0, 0, 1, 1, 1},
        {"ends here", HorzRight, VertCentre, 0, 1, 1, 0, 1},
        {"hangs below", HorzCentre, VertTop, 0, 1, 0, 1, 1},
        {"stands above", HorzCentre, VertBottom, 0, 1, 1, 1, 0},
        {"starts here, upwards", HorzLeft, VertCentre, M_PI / 2, 1, 1, 1, 0},
    };
    for (const auto& test : cases) {
        SCOPED_TRACE(test.name);
        Canvas canvas(200, 200);
        KDrawFunc2d::drawFixedText(canvas.dc(), &canvas.trans, L"钢筋25", Vec(0, 0), test.angle,
                                   EnHorzAlign(test.horz), EnVertAlign(test.vert), kSongTi, -16, kWhite);
        const QRect ink = inkedBox(canvas.finish());
        ASSERT_FALSE(ink.isEmpty());
        // Pixels around the anchor that count for neither side, since glyphs do not begin exactly
        // at the edge of their cell.
        constexpr int kNear = 3;
        EXPECT_EQ(ink.left() < 100 - kNear, test.left == 1);
        EXPECT_EQ(ink.top() < 100 - kNear, test.top == 1);
        EXPECT_EQ(ink.right() > 100 + kNear, test.right == 1);
        EXPECT_EQ(ink.bottom() > 100 + kNear, test.bottom == 1);
    }
}

TEST(KDrawFunc2d, TextHeightIsInPixelsWhateverTheZoom)
{
    const auto inkHeight = [](int height, double zoom) {
        Canvas canvas(400, 400);
        EXPECT_TRUE(canvas.trans.setScale(zoom));
        KDrawFunc2d::drawFixedText(canvas.dc(), &canvas.trans, L"国", Vec(0, 0), 0, HorzCentre, VertCentre,
                                   kSongTi, height, kWhite);
        return inkedBox(canvas.finish()).height();
    };
    // The scale moves the anchor but must not touch the size of the text.
    EXPECT_EQ(inkHeight(-20, 1.0), inkHeight(-20, 50.0));
    EXPECT_GT(inkHeight(-20, 1.0), inkHeight(20, 1.0)); // positive counts ascent and descent in
    // The tolerance is large because a rounding error of one pixel in the small glyph counts ten
    // times.
    EXPECT_NEAR(inkHeight(-300, 1.0), 10 * inkHeight(-30, 1.0), 20);
    EXPECT_EQ(inkHeight(0, 1.0), 0);
}

TEST(KDrawFunc2d, LabelCodeMeasuresTheFontThatIsDrawn)
{
    QFont font(QString::fromStdWString(kSongTi));
    // A negative height of -40 and a pixel size of 40 must mean the same, or labels laid out with
    // QFontMetrics would not fit the drawn text.
    font.setPixelSize(40);
    const QString text = QStringLiteral("钢筋");
    Canvas canvas(400, 100);
    KDrawFunc2d::drawFixedText(canvas.dc(), &canvas.trans, text.toStdWString(), Vec(0, 0), 0, HorzCentre,
                               VertCentre, kSongTi, -40, kWhite);
    // The advance includes the blank margins beside the glyphs, which the ink lacks, so the two
    // agree only within a few pixels.
    EXPECT_NEAR(inkedBox(canvas.finish()).width(), QFontMetrics(font).horizontalAdvance(text), 6);
}

TEST(KDrawFunc2d, NothingToDrawWithOrOnIsNoError)
{
    Canvas canvas;
    const KCoordTrans* const trans = &canvas.trans;
    const auto drawAll = [](HDC dc, const KCoordTrans* trans) {
        KDrawFunc2d::drawLine(dc, trans, Vec(-20, 0), Vec(20, 0), 1, PenDash, kWhite);
        KDrawFunc2d::drawXLine(dc, trans, hxr::CLine2d(Vec(-20, 0), Vec(20, 0)), 1, PenSolid, kWhite);
        KDrawFunc2d::drawCircle(dc, trans, Vec(0, 0), 20, 1, PenSolid, kWhite);
        KDrawFunc2d::drawArc(dc, trans, Vec(-20, 0), Vec(20, 0), 20, hxr::CArc2d::CcwMinor, 1, PenSolid,
                             kWhite);
        KDrawFunc2d::drawPolyline(dc, trans, {Vec(-20, 0), Vec(20, 0)}, 1, PenSolid, kWhite);
        KDrawFunc2d::drawRectElastic(dc, trans, Vec(-20, 0), Vec(20, 9), 1, PenSolid, kWhite);
        KDrawFunc2d::fillRect(dc, trans, hxr::CBox2<double>(0, 0, 5, 5), kWhite);
        KDrawFunc2d::drawFixedText(dc, trans, L"25", Vec(0, 0), 0, HorzLeft, VertTop, kSongTi, -16, kWhite);
    };
    drawAll(nullptr, trans);
    drawAll(canvas.dc(), nullptr);
    // The context is still a valid handle after this but has no open picture, which is the third
    // case for drawAll.
    canvas.finish();
    drawAll(canvas.dc(), trans);
    EXPECT_TRUE(inkedBox(canvas.buffer.image()).isEmpty());

    // Points become pixels at 96 per inch: 15 * 96 / 72 = 20, and 8 gives 10.67, rounded to 11. A
    // missing context counts as 96 too.
    EXPECT_EQ(KDrawFunc2d::getFontHeight(canvas.dc(), 15), 20);
    EXPECT_EQ(KDrawFunc2d::getFontHeight(nullptr, 8), 11);
    EXPECT_EQ(KDrawFunc2d::getFontHeight(nullptr, 0), 0);
    EXPECT_EQ(GetDeviceCaps(nullptr, LOGPIXELSY), 96);
    EXPECT_EQ(GetDeviceCaps(nullptr, LOGPIXELSY + 1), 0);
}

TEST(KDrawFunc2d, UnusableNumbersDrawNothingAndReturn)
{
    const double inf = std::numeric_limits<double>::infinity();
    const double nan = std::numeric_limits<double>::quiet_NaN();
    Canvas canvas;
    const KCoordTrans* const trans = &canvas.trans;
    // 1e300 is finite but far beyond what pixels can hold; such a line is left out altogether, not
    // cut to the picture.
    for (const double bad : {inf, -inf, nan, 1e300}) {
        // The dotted pen matters because stepping through the dots of an endless line would not
        // return.
        for (const EnPenStyle style : {PenSolid, PenDot}) {
            KDrawFunc2d::drawLine(canvas.dc(), trans, Vec(0, 0), Vec(bad, 5), 1, style, kWhite);
            KDrawFunc2d::drawCircle(canvas.dc(), trans, Vec(bad, 0), 5, 1, style, kWhite);
            KDrawFunc2d::drawCircle(canvas.dc(), trans, Vec(0, 0), bad, 1, style, kWhite);
        }
        KDrawFunc2d::fillRect(canvas.dc(), trans, hxr::CBox2<double>(bad, bad, bad, bad), kWhite);
        KDrawFunc2d::drawFixedText(canvas.dc(), trans, L"25", Vec(bad, 0), 0, HorzLeft, VertTop, kSongTi, -16,
                                   kWhite);
    }
    KDrawFunc2d::fillRect(canvas.dc(), trans, hxr::CBox2<double>(), kWhite);
    KDrawFunc2d::drawCircle(canvas.dc(), trans, Vec(0, 0), 0, 1, PenSolid, kWhite);
    KDrawFunc2d::drawCircle(canvas.dc(), trans, Vec(0, 0), -4, 1, PenSolid, kWhite);
    // A single point makes no segment.
    KDrawFunc2d::drawPolyline(canvas.dc(), trans, {Vec(0, 0)}, 1, PenSolid, kWhite);
    // One look at the end is enough, since every call above draws into this same picture.
    EXPECT_TRUE(inkedBox(canvas.finish()).isEmpty());
}

} // namespace

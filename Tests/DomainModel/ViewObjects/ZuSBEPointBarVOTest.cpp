/*
 * Checks how a row of point bars is drawn, picked by a cursor and selected by a dragged rectangle.
 * The fixture owns the bar entity, the transform and the paint buffer; a helper fills the entity
 * with places and returns a view object that points to it. Rendering passes the transform to the
 * view object and leaves an image from which colours are read at world coordinates. Hits need a
 * first rendering, but afterwards they follow the entity's current points and not the picture.
 */
#include "DomainModel/ViewObjects/ZuSBEPointBarVO.h"

#include "DomainModel/BusinessRules/BarBuilder/IZuSBEBarBuilder.h"
#include "DomainModel/BusinessRules/BarBuilder/ZuSBEBarBuilderFactory.h"
#include "DomainModel/EntityObjects/ZuSBEPointBarEO.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "DomainModel/ZuSBEGeoCommon/ZuAssistPoint.h"
#include "Drawing/KPaintBuffer.h"
#include "Support/SampleSections.h"

#include <gtest/gtest.h>

namespace {

using Point = hxr::CVec2<double>;

constexpr int kPixels = 800; // the picture's sides; its middle shows the origin
constexpr QRgb kRed = 0xFF0000;
constexpr QRgb kHighlight = 0x008AFF;
constexpr QRgb kYellow = 0xFFFF00;

const std::set<int> kPointBars{SelectablePointBar};

// A row of up to three bars of 20 mm on some places, in a picture with 8 pixels per millimetre.
class PointBarVOTest : public testing::Test
{
protected:
    explicit PointBarVOTest() : m_builder(ZuSBEBarBuilderFactory().createBarBuilder(Elment_Column))
    {
        // 800 pixels for 100 mm give the 8 pixels per millimetre on which the distances below
        // rest.
        m_trans.zoomAll(kPixels, kPixels, {-50, -50, 50, 50});
    }

    // Replaces m_bar, so a view object from an earlier call must not be used any more: it points
    // to the bar that is destroyed here.
    ZuSBEPointBarVO makeRow(const std::vector<Point>& places, const QString& description = "3C20")
    {
        m_bar = std::make_unique<ZuSBEPointBarEO>(m_builder.get());
        m_bar->setBarInfo(ZuSBEBarInfoEO::createSBEBarInfo(m_builder.get(), description, PointBar));
        for (const Point& place : places) {
            auto point = std::make_unique<ZuAssistPoint>(Elment_Column);
            point->setPoint(place);
            m_bar->addGeoObj(std::move(point));
        }
        ZuSBEPointBarVO vo(m_bar.get());
        // The colour has red in its lowest byte, as a Windows COLORREF does, while QRgb has blue
        // there. So 0x0000FF comes out as kRed in the image.
        vo.setColour(0x0000FF);
        return vo;
    }

    void render(ZuSBEPointBarVO& vo)
    {
        m_buffer.begin(QSize(kPixels, kPixels));
        vo.render(m_buffer.dc(), &m_trans);
        m_buffer.end();
    }

    QRgb colourAt(const Point& world) const
    {
        const hxr::CVec2<int> pixel = m_trans.WCTODC(world);
        // The mask drops the alpha byte, so an untouched black pixel compares equal to 0.
        return m_buffer.image().pixel(pixel.x, pixel.y) & RGB_MASK;
    }

    SampleSections m_samples; // the diameters that descriptions may have
    std::unique_ptr<IZuSBEBarBuilder> m_builder;
    std::unique_ptr<ZuSBEPointBarEO> m_bar;
    KCoordTrans m_trans;
    KPaintBuffer m_buffer;
};

TEST_F(PointBarVOTest, DrawsRingsWithinTheDiameter)
{
    ZuSBEPointBarVO vo = makeRow({{-20, 0}, {20, 0}});
    // Piles the second bar of the row alone; the first one keeps its narrow ring for comparison.
    m_bar->setPileState(1, 1);
    render(vo);
    const Point up(0, 1);
    for (const double x : {-20, 20}) {
        // The radius is 10: 9.7 is still on the ring and 10.4 beyond it. At 7.5 there is a hole
        // unless the ring is wide.
        EXPECT_EQ(colourAt(Point(x, 0) + up * 9.7), kRed);
        EXPECT_EQ(colourAt(Point(x, 0) + up * 10.4), 0u);
    }
    EXPECT_EQ(colourAt(Point(-20, 0) + up * 7.5), 0u);
    EXPECT_EQ(colourAt(Point(20, 0) + up * 7.5), kRed) << "a piled bar has a wide ring";
}

TEST_F(PointBarVOTest, ShowsThatItIsHighlighted)
{
    ZuSBEPointBarVO vo = makeRow({{0, 0}, {30, 0}});
    const Point onRing(0, 9.25);
    const Point onCross(0.5, 0.5);

    vo.setSelected(true);
    render(vo);
    EXPECT_EQ(colourAt(onRing), kHighlight);
    EXPECT_NE(colourAt(onCross), kYellow);

    // Selection has to go before hovering is tested, because both colour the ring alike and the
    // cross is what tells them apart.
    vo.setSelected(false);
    vo.setSnapped(true);
    render(vo);
    EXPECT_EQ(colourAt(onRing), kHighlight);
    EXPECT_EQ(colourAt(onCross), kYellow);
    EXPECT_NE(colourAt(onCross + Point(30, 0)), kYellow) << "only the first bar of a row gets the cross";
}

TEST_F(PointBarVOTest, WithoutADiameterIsACrossThatCanBeHit)
{
    ZuSBEPointBarVO vo = makeRow({{0, 0}}, "?");
    render(vo);
    EXPECT_EQ(colourAt({0, 0}), kRed);

    double distance = -1;
    EXPECT_EQ(vo.hit(kPointBars, {0.5, 0}, false, distance, kLengthTolerance), &vo);
    // There is no radius to measure from, so the distance is simply that from the cursor to the
    // bar's point.
    EXPECT_EQ(distance, 0.5);
}

// Half the diameter and five pixels are 10.625.
TEST_F(PointBarVOTest, IsHitWhereTheBarIsNow)
{
    ZuSBEPointBarVO vo = makeRow({{0, 0}, {40, 0}});
    double distance = -1;
    // 10.5 is outside the radius of 10 but within the margin of five pixels, which become a length
    // only through the transform given to render.
    EXPECT_EQ(vo.hit(kPointBars, {0, 10.5}, false, distance, kLengthTolerance), nullptr) << "never drawn";
    render(vo);

    const struct
    {
        const char* name;
        Point point;
        double distance; // -1: not hit
    } cases[] = {
        {"middle", {0, 0}, 0},
        {"just within reach", {0, 10.6239}, 10.6239},
        {"at the margin", {0, 10.6241}, -1},
        {"second bar of the row", {40, -3}, 3},
        {"between the bars", {20, 0}, -1},
        {"diagonal, inside the box around the reach", {8, 8}, -1},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        distance = -1;
        EXPECT_EQ(vo.hit(kPointBars, c.point, false, distance, kLengthTolerance),
                  c.distance < 0 ? nullptr : &vo);
        EXPECT_DOUBLE_EQ(distance, c.distance);
    }
    EXPECT_EQ(vo.hit({SelectableLineBar}, {0, 0}, false, distance, kLengthTolerance), nullptr);

    // A command drags the picture: the bar is still where it was. Then the bar itself moves.
    vo.move({0, 30});
    EXPECT_EQ(vo.hit(kPointBars, {0, 30}, false, distance, kLengthTolerance), nullptr);
    EXPECT_EQ(vo.hit(kPointBars, {0, 0}, false, distance, kLengthTolerance), &vo);
    // Moving the entity's point changes the hit at once, without another rendering.
    m_bar->getAssistPoint(0)->setPoint({0, -30});
    EXPECT_EQ(vo.hit(kPointBars, {0, 0}, false, distance, kLengthTolerance), nullptr);
    EXPECT_EQ(vo.hit(kPointBars, {0, -30}, false, distance, kLengthTolerance), &vo);
}

TEST_F(PointBarVOTest, RectanglesToggleTheSelection)
{
    const struct
    {
        const char* name;
        hxr::CBox2<double> drag; // first corner, second corner
        bool covers;
    } cases[] = {
        {"to the right, all centres inside", {-5, -5, 45, 5}, true},
        {"to the right, upwards or not", {-5, 5, 45, -5}, true},
        {"to the right, one centre outside", {-5, -5, 30, 5}, false},
        {"to the left, one centre inside", {5, 5, -5, -5}, true},
        {"to the left, cutting a ring only", {8, 20, 2, -20}, false},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        ZuSBEPointBarVO vo = makeRow({{0, 0}, {20, 0}, {40, 0}});
        const QList<ZuSBESelectableObj*> itself{&vo};
        // The list returned holds the object if it is selected after the call, not if it was
        // touched. A covering drag over a selected row therefore gives an empty list, and a drag
        // that misses it gives the row back.
        EXPECT_EQ(vo.select(kPointBars, c.drag, 0), c.covers ? itself : QList<ZuSBESelectableObj*>());
        EXPECT_EQ(vo.selected(), c.covers);
        vo.setSelected(true);
        EXPECT_EQ(vo.select(kPointBars, c.drag, 0), c.covers ? QList<ZuSBESelectableObj*>() : itself);
        // Another kind gives an empty list even for a selected row, and leaves the selection as it
        // was.
        EXPECT_EQ(vo.select({SelectableLineBar}, c.drag, 0), QList<ZuSBESelectableObj*>());
        EXPECT_EQ(vo.selected(), !c.covers);
    }
}

} // namespace

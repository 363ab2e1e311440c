/*
 * Checks the outline's edges as things to pick and to draw: which edge a point hits under the
 * filters for direction and alignment, and which colour an edge has in each state. The view object
 * works on the polygon manager of a sample section, and what it returns from a hit is the edge
 * itself. State is set on the edges, and the view object must follow it. A rendering comes before
 * the hits, and in the first test it has no device and merely passes the transform.
 */
#include "DomainModel/ViewObjects/ZuSBEPolyLineVO.h"

#include "DomainModel/ViewObjects/Picture.h"
#include "Geometry/CArc2d.h"
#include "Geometry/CLine2d.h"
#include "PlaneAlgorithms/CurveLength.h"
#include "Support/SectionFixture.h"

#include <gtest/gtest.h>

namespace {

using Point = hxr::CVec2<double>;

ZuSBESelectableObj* hitAt(ZuSBEPolyLineVO& vo, std::set<int> kinds, const Point& point)
{
    double distance = 0;
    return vo.hit(kinds, point, false, distance, 0.001);
}

} // namespace

TEST(ZuSBEPolyLineVOTest, FiltersEdgesByTheirDirection)
{
    SectionFixture member(sample::kAirDefence);
    ZuPolyLine& edge = *member.outline().getPolyLines()[0];
    ZuSBEPolyLineVO vo(&member.outline());
    const KCoordTrans trans;
    vo.render(nullptr, &trans);

    const Point start(3000, 3000); // far from the other edges
    const struct
    {
        const char* name;
        Point direction;
        bool isLevel, isUpright;
    } cases[] = {
        {"to the right", {100, 0}, true, false},
        {"to the right, a little downwards", {100, -1e-10}, true, false},
        {"to the left", {-100, 0}, true, false},
        {"to the left, a little downwards", {-100, -1e-10}, true, false},
        {"upwards", {0, 100}, false, true},
        {"downwards", {0, -100}, false, true},
        {"nearly upright", {0.0005, 100}, false, true},
        {"not upright", {1, 100}, false, false},
        {"sloped", {100, 100}, false, false},
    };
    for (const auto& [name, direction, isLevel, isUpright] : cases) {
        SCOPED_TRACE(name);
        // The edge gets a new line in each round without another rendering, so the hit has to look
        // at the edge's present line.
        edge.setLine(hxr::CRefPtr<hxr::CCurve2d>(new hxr::CLine2d(start, start + direction)));
        const Point middle = start + direction / 2;
        EXPECT_EQ(hitAt(vo, {SelectablePolyLine}, middle), &edge);
        EXPECT_EQ(hitAt(vo, {SelectablePolyLine, FilterHorizontalPolyLines}, middle) == &edge, isLevel);
        EXPECT_EQ(hitAt(vo, {SelectablePolyLine, FilterVerticalPolyLines}, middle) == &edge, isUpright);
        edge.setLineStyle(LineStyleDashed);
        EXPECT_FALSE(hitAt(vo, {SelectablePolyLine, FilterHorizontalPolyLines}, middle)) << "a virtual wall";
        // Solid again, or the next round would fail its filter for level edges.
        edge.setLineStyle(LineStyleSolid);
    }

    edge.setLine(
        hxr::CRefPtr<hxr::CCurve2d>(new hxr::CArc2d(start, start + Point(100, 0), 60, hxr::CArc2d::CwMinor)));
    // With a radius of 60 over a chord of 100 the arc rises 60 - sqrt(60² - 50²), about 26.8,
    // above its chord.
    const Point top = edge.line()->GetPoint(edge.line()->Length() / 2);
    EXPECT_EQ(hitAt(vo, {SelectablePolyLine}, top), &edge);
    EXPECT_FALSE(hitAt(vo, {SelectablePolyLine, FilterHorizontalPolyLines}, top)) << "an arc";
    // This function compares the ends of a curve and accepts the arc, so the filter has to rule
    // out arcs by itself.
    EXPECT_TRUE(ZuSBEPolyLineVO::isLineHoriOrVert(edge.line().get(), true, 0.001)) << "but its chord is";
    EXPECT_FALSE(ZuSBEPolyLineVO::isLineHoriOrVert(edge.line().get(), false, 0.001));
    EXPECT_FALSE(hitAt(vo, {SelectableGuideLine}, top));
    EXPECT_FALSE(hitAt(vo, {SelectablePolyLine}, top + Point(0, 5)));
}

TEST(ZuSBEPolyLineVOTest, ShowsWhichLinesAreAlignedSelectedAndHovered)
{
    SectionFixture member(sample::kAirDefence);
    const QList<ZuPolyLine*> edges = member.outline().getPolyLines();
    edges[0]->setSelected(true);
    // Takes the edges selected at this moment as the aligned ones. The selection is removed
    // afterwards because its colour would cover that of the alignment.
    member.outline().setAlignPolyLine();
    ASSERT_EQ(member.outline().getAlignPolyIDs(), QList<int>{edges[0]->ID()});
    edges[0]->setSelected(false);

    ZuSBEPolyLineVO vo(&member.outline());
    Picture picture(member.outline().getPolygon()->Box());
    // Renders anew on each call, so a state set just before is seen in the colour.
    const auto colourOf = [&](int edge) {
        picture.render(vo);
        return picture.colourAt(middlePoint(edges[edge]->line().get()));
    };
    EXPECT_EQ(colourOf(0), 0x00AEEEu);
    EXPECT_EQ(colourOf(1), 0xEEEEEEu);
    const Point aligned = middlePoint(edges[0]->line().get());
    EXPECT_EQ(hitAt(vo, {SelectablePolyLine}, aligned), edges[0]);
    EXPECT_FALSE(hitAt(vo, {SelectablePolyLine, FilterNoAlignmentLines}, aligned));

    edges[0]->setSnapped(true);
    EXPECT_EQ(colourOf(0), 0x00FFFFu);
    // The edge is now aligned, hovered and selected at once, and the colour of the selection wins.
    edges[0]->setSelected(true);
    EXPECT_EQ(colourOf(0), 0xFFFF00u);
    EXPECT_EQ(vo.getSelectedSelectableObjs(), QList<ZuSBESelectableObj*>{edges[0]});
    vo.clearSnapState();
    EXPECT_FALSE(edges[0]->isSnapped());
}

// Draws guide lines, corners and side lines for a person to look at: white the outline, grey the guide lines,
// green the outer side lines, blue the others, yellow the real corners, red the pseudo corners.

#include "Outlines.h"
#include "PlainGuides.h"

#include "DomainModel/ZuSBECommon/SectionOutline.h"
#include "DomainModel/ZuSBEGeoCommon/CutCorner.h"
#include "Drawing/KDrawFunc2d.h"
#include "Drawing/KPaintBuffer.h"
#include "PlaneAlgorithms/CurveDistance.h"
#include "PlaneAlgorithms/Position.h"
#include "Support/SampleSections.h"

#include <gtest/gtest.h>

namespace {

// Paints in layers, the outline first and the corners last, so that thin lines and circles stay
// visible on top of the thick white edges. Colours are written with blue in the highest byte and
// red in the lowest: 0x00FFFF is the yellow of the real corners, 0x0000FF the red of the pseudo
// corners.
void draw(const QString& name, PlainGuides& guides)
{
    const QSize size(600, 600);
    KPaintBuffer buffer;
    buffer.begin(size);
    hxr::CBox2<double> box = guides.outline->Box();
    // A rim of 6 % of the longer side keeps the outline off the border of the picture: 36 for a
    // section of 400 by 600.
    const double margin = 0.06 * std::max(box.Width(), box.Height());
    box = {box.minPt - hxr::CVec2<double>(margin, margin), box.maxPt + hxr::CVec2<double>(margin, margin)};
    KCoordTrans trans;
    trans.zoomAll(size.width(), size.height(), box);
    // The length of one pixel in the units of the section, known only after zoomAll. Widths and
    // radii are multiples of it and so look alike for small and large sections.
    const double pixel = trans.DCTOWC(1.0);

    for (const hxr::CCurve2d* edge : guides.outline->GetCurves())
        KDrawFunc2d::drawXLine(buffer.dc(), &trans, *edge, 3 * pixel, PenSolid, 0xFFFFFF);
    for (const ZuGuildLine* line : guides.lines) {
        // An arc tighter than its cover has no line to draw.
        if (!line->line())
            continue;
        KDrawFunc2d::drawXLine(buffer.dc(), &trans, *line->line(), pixel, PenSolid, 0xA0A0A0);
        KDrawFunc2d::drawFixedText(buffer.dc(), &trans, line->name().toStdWString(),
                                   middlePoint(line->line().get()), 0, HorzCentre, VertCentre, L"Sans", -14,
                                   0xFFFFFF);
    }
    for (const ZuSideLine* side : guides.sideLines)
        KDrawFunc2d::drawXLine(buffer.dc(), &trans, *side->getLine(), 2 * pixel, PenSolid,
                               side->getIsOuter() ? 0x00C000 : 0xFF6060);
    for (const ZuGuildPoint* corner : cornerPoints(guides.points)) {
        KDrawFunc2d::drawCircle(buffer.dc(), &trans, corner->point(), 5 * pixel, 2 * pixel, PenSolid,
                                corner->getGuildType() == GuildPointRealCorner ? 0x00FFFF : 0x0000FF);
    }
    buffer.end();
    buffer.image().save(QStringLiteral(PICTURE_FOLDER "/guides %1.png").arg(name));
}

// Whatever the shape, the middle of a guide line lies inside, at the cover from its edge. That of a rounding lies
// farther in where those of its sides do.
void expectBesideEdges(const PlainGuides& guides)
{
    // Needs a curve for each guide line, so it suits only outlines and covers that leave room for
    // all of them.
    for (int i = 0; i < guides.lines.size(); ++i) {
        const hxr::CVec2<double> middle = middlePoint(guides.lines[i]->line().get());
        EXPECT_EQ(tqv::pointPolyPosition(middle, guides.outline.get()), hxr::ValueInside);
        // Measured to the edge as continued beyond its ends, because the middle of a guide line
        // need not lie beside its edge. In a column shaped as a cross, edges 1 and 5 share one
        // curve, whose middle cannot lie beside both.
        const double depth = tqv::distanceToCurve(middle, guides.outline->GetCurve(i), hxr::Extent::Carrier);
        EXPECT_GT(depth, guides.covers[i] - 1e-6);
        // Only the cut corners of other members may lie deeper than their own cover. With 60 on
        // the sides of the rounded outline and 40 on its arcs, the lines of the arcs lie 60 deep.
        if (isColumnElementType(guides.elementType) || !cutsCorner(*guides.outline, i)) {
            EXPECT_NEAR(depth, guides.covers[i], 1e-6);
        }
    }
}

void drawWithCovers(const QString& name, int elementType, const hxr::CPolygon& outline)
{
    const struct
    {
        const char* name;
        double ofEvenEdges;
        double ofOddEdges;
    } covers[] = {{"equal", 40, 40}, {"even edges deeper", 60, 40}, {"odd edges deeper", 40, 60}};
    // Unequal covers make neighbouring lines differ in depth. If the number of edges is odd, the
    // last and the first edge are both even and get the same cover, as in the quarter with 60, 40,
    // 60.
    for (const auto& cover : covers) {
        PlainGuides guides(elementType, outline.Clone());
        for (int i = 0; i < guides.outline->CoedgeCount(); ++i)
            guides.covers.push_back(i % 2 == 0 ? cover.ofEvenEdges : cover.ofOddEdges);
        guides.build();
        SCOPED_TRACE((name + ' ' + cover.name).toStdString());
        // Failed expectations do not end the function, so the picture is drawn even then and shows
        // what went wrong.
        expectBesideEdges(guides);
        draw(name + ' ' + cover.name, guides);
    }
}

} // namespace

TEST(GuidePictures, SampleMembers)
{
    SampleSections samples;
    // Relies on the ids of the samples following one another without gaps.
    for (int id = sample::kRectangularColumn; id <= sample::kAirDefence; ++id) {
        const pelk::IElement* element = samples.element(id);
        const hxr::CRefPtr<hxr::CPolygon> outline(creatPolyFromProp(element));
        drawWithCovers(QString::number(id), zu::RebarUtil::GetElementType(element), *outline);
    }
}

TEST(GuidePictures, OtherOutlines)
{
    constexpr double quarter = 0.41421356237309503; // bulge of a quarter circle
    // The outlines run counter-clockwise, so a positive bulge curves outwards and a negative one,
    // as in the hollow side, into the section. Two corners are enough where an edge is an arc.
    const struct
    {
        const char* name;
        std::vector<outlines::Corner> corners;
    } cases[] = {
        {"notch", {{0, 0}, {600, 0}, {600, 400}, {400, 400}, {400, 200}, {200, 200}, {200, 400}, {0, 400}}},
        {"narrow notch",
         {{0, 0}, {600, 0}, {600, 400}, {330, 400}, {330, 200}, {270, 200}, {270, 400}, {0, 400}}},
        {"cross",
         {{200, 0},
          {400, 0},
          {400, 200},
          {600, 200},
          {600, 400},
          {400, 400},
          {400, 600},
          {200, 600},
          {200, 400},
          {0, 400},
          {0, 200},
          {200, 200}}},
        {"uneven T",
         {{200, 0}, {400, 0}, {400, 220}, {600, 220}, {600, 400}, {0, 400}, {0, 200}, {200, 200}}},
        {"arch", {{0, 0}, {500, 0}, {500, 400, 0.3}, {0, 400}}},
        {"steep arch", {{0, 0}, {400, 0}, {400, 700, 0.9}, {0, 700}}},
        {"hollow side", {{0, 0}, {500, 0}, {500, 500, -0.3}, {0, 500}}},
        {"rounded",
         {{100, 0},
          {400, 0, quarter},
          {500, 100},
          {500, 400, quarter},
          {400, 500},
          {100, 500, quarter},
          {0, 400},
          {0, 100, quarter}}},
        {"stadium", {{0, 0}, {500, 0, 1}, {500, 300}, {0, 300, 1}}},
        {"segment", {{0, 0}, {500, 0, 0.9}}},
        {"lens", {{0, 0, 0.5}, {500, 0, 0.8}}},
        {"chamfer", {{0, 0}, {400, 0}, {500, 100}, {500, 400}, {0, 400}}},
        {"quarter", {{0, 0}, {500, 0, quarter}, {0, 500}}},
    };
    for (const auto& c : cases) {
        const hxr::CRefPtr<hxr::CPolygon> outline(outlines::make(c.corners));
        // The type has to be part of the name, else the pictures of the custom line would
        // overwrite those of the column.
        drawWithCovers(QString("%1, column,").arg(c.name), Elment_Column, *outline);
        drawWithCovers(QString("%1, custom line,").arg(c.name), Elment_CustomLine, *outline);
    }
}

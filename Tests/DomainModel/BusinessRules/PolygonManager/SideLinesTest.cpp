#include "Outlines.h"
#include "PlainGuides.h"

#include "Geometry/CArc2d.h"

#include <gtest/gtest.h>

namespace {

std::string sideLinesOf(int elementType, const std::vector<outlines::Corner>& outline)
{
    PlainGuides guides(elementType, outlines::make(outline), std::vector<double>(outline.size(), 40.0));
    guides.build();
    QStringList texts;
    for (const ZuSideLine* side : guides.sideLines)
        texts.append(side->getFormula() + (side->getIsOuter() ? "" : " inner"));
    return texts.join('\n').toStdString();
}

} // namespace

TEST(SideLines, RunFromCornerToCorner)
{
    const std::vector<outlines::Corner> rectangle = {{0, 0}, {400, 0}, {400, 600}, {0, 600}};
    EXPECT_EQ(sideLinesOf(Elment_Column, rectangle), R"((G3|G0|I0)\(G0|G1|I0)\L
(G0|G1|I0)\(G1|G2|I0)\L
(G1|G2|I0)\(G2|G3|I0)\L
(G2|G3|I0)\(G3|G0|I0)\L)");
    EXPECT_EQ(sideLinesOf(Elment_CustomLine, rectangle), R"((G0|G3|I0)\(G0|G1|I0)\L
(G0|G1|I0)\(G1|G2|I0)\L
(G1|G2|I0)\(G2|G3|I0)\L
(G2|G3|I0)\(G0|G3|I0)\L)");
}

TEST(SideLines, AreInnerWhereNoEdgeRunsBesideThem)
{
    const std::vector<outlines::Corner> angle = {{0, 0},     {800, 0},   {800, 300},
                                                 {300, 300}, {300, 800}, {0, 800}};
    EXPECT_EQ(sideLinesOf(Elment_Column, angle), R"((G5|G0|I0)\(G0|G3|I0)\L
(G0|G3|I0)\(G0|G1|I0)\L
(G0|G1|I0)\(G1|G2|I0)\L
(G1|G2|I0)\(G2|G3|I0)\L
(G2|G3|I0)\(G2|G5|I0)\L inner
(G0|G3|I0)\(G2|G3|I0)\L inner
(G2|G3|I0)\(G3|G4|I0)\L
(G3|G4|I0)\(G4|G5|I0)\L
(G4|G5|I0)\(G2|G5|I0)\L
(G2|G5|I0)\(G5|G0|I0)\L)");
}

TEST(SideLines, OfArcsCoverTheWholeGuideLine)
{
    EXPECT_EQ(sideLinesOf(Elment_Column, {{0, 0}, {400, 0, 0.5}}), R"((G1|G0|I0)\(G0|G1|I0)\L
(G1|S)\(G1|M)\(G1|E)\A)");
}

TEST(SideLines, OfACircleAreOneFullCircle)
{
    PlainGuides guides(Elment_Column, outlines::make({{500, 0, 1}, {-500, 0, 1}}), {40, 40});
    guides.build();
    ASSERT_EQ(guides.sideLines.size(), 1);
    EXPECT_EQ(guides.sideLines[0]->getFormula(), "(G0|S)\\(G0|M)\\(G0|E)\\C");
    EXPECT_TRUE(guides.sideLines[0]->getIsOuter());
    EXPECT_TRUE(guides.sideLines[0]->getLine()->IsClosed());
}

TEST(SideLines, StartAtOneOfTheCornersThatCoincide)
{
    // The guide line of the cut tip runs through the corner of its neighbours.
    const double root3 = std::numbers::sqrt3;
    PlainGuides guides(
        Elment_CustomLine,
        outlines::make(
            {{-200, 0}, {200, 0}, {40 / root3, 200 * root3 - 40}, {-40 / root3, 200 * root3 - 40}}),
        std::vector<double>(4, 40.0));
    guides.build();
    const auto sideLineOfG3 = [&](CornersAtOnePlace corners) {
        createSideLines(guides.objects(), {corners, 0.0}, guides.sideLines);
        for (const ZuSideLine* side : guides.sideLines) {
            if (side->getEnd() == "G0|G3|I0")
                return side->getStart();
        }
        return QString();
    };
    EXPECT_EQ(sideLineOfG3(CornersAtOnePlace::Nearest), "G1|G3|I0");
    EXPECT_EQ(sideLineOfG3(CornersAtOnePlace::Every), "G2|G3|I0");
}

/*
 * Lays point bars at corners, along sides and over whole outlines, and checks how a description is
 * shared out among the places. Most expectations count the bars on each guide line through
 * barsOnEdges(), or list texts and positions in the order of the section. Further tests check that
 * refused layouts change nothing, that blank texts delete, and that the parts of a layout add to
 * the bars already there.
 */
#include "DomainModel/BusinessRules/EditRule/ZuSBEPointBarEditRule.h"

#include "DomainModel/ZuSBECommon/BarCircles.h"
#include "PlaneAlgorithms/Offset.h"
#include "PlaneAlgorithms/PolygonTools.h"
#include "StaticTexts/Messages.h"
#include "Support/SectionTexts.h"
#include "Support/ShownMessages.h"

#include <gtest/gtest.h>

namespace {

using Rule = ZuSBEPointBarEditRule;

// Without the corner bars.
std::vector<int> barsOnEdges(SectionFixture& member)
{
    const QList<ZuGuildLine*> lines = member.outline().getGuildLines();
    std::vector<int> counts(lines.size());
    for (const ZuSBEPointBarEO* bar : member.section().getPointBars()) {
        std::vector<hxr::CCurve2d*> curves;
        member.outline().getRelativeGuildLines(bar->getPoint(0), curves);
        // A corner bar lies on two guide lines, so its list never equals a single one. Counts
        // follow the order of the guide lines, which for the column is bottom, right, top, left.
        for (int i = 0; i < lines.size(); ++i)
            counts[i] += curves == std::vector{lines[i]->line().get()};
    }
    return counts;
}

void reshape(SectionFixture& member, int width, int height)
{
    const hxr::CRefPtr<hxr::CPolygon> outline(tqv::createRectangle(width, height, {}));
    // The outline comes first, then the section is treated as a rectangle of the same size; the
    // two must agree.
    member.facade().calcAndSaveSectionDataForPolygonChanged(outline.get());
    treatAsRectangle(member, width, height);
}

} // namespace

TEST(ZuSBEPointBarEditRule, CornersTakeTheBarsOfTheDescriptionInOrderAndThenItsLast)
{
    SectionFixture member(sample::kRectangularColumn);
    member.pointBar(2).setPointBarBizType(ColumnOtherBar); // stays, and occupies its corner
    // Three corners are free for two bars: the first takes the C18, the other two repeat the C16.
    // The bars that stay come first in the list.
    member.section().setCurSBEBarInfo("1C18+1C16", PointBar);
    ASSERT_TRUE(Rule::createMultiCornerBar(&member.section(), {}));
    EXPECT_EQ(pointBarTexts(member.section()), (Texts{"1C20 155,-255", "1C20 155,0", "1C20 -155,0",
                                                      "1C18 -155,-255", "1C16 155,255", "1C16 -155,255"}));
}

TEST(ZuSBEPointBarEditRule, SidesShareTheBarsByLength)
{
    const std::pair<const char*, std::vector<int>> cases[] = {
        {"10C12", {2, 3, 2, 3}}, {"2C12", {1, 1, 0, 0}}, {"5C12", {1, 2, 1, 1}}, {"7C12", {1, 2, 1, 3}}};
    for (const auto& [text, counts] : cases) {
        SectionFixture member(sample::kRectangularColumn);
        member.section().clearPointBars();
        EXPECT_TRUE(Rule::setMultiSideBar(&member.section(), text));
        EXPECT_EQ(barsOnEdges(member), counts) << text;
    }
}

TEST(ZuSBEPointBarEditRule, OneSideTakesACountOrASpacing)
{
    SectionFixture member(sample::kRectangularColumn);
    ZuSBESectionBarEO& section = member.section();
    section.clearPointBars();
    // The sides count from 0 to 3.
    EXPECT_FALSE(Rule::setMultiSideBar(&section, "2C12", 4));
    EXPECT_FALSE(Rule::setMultiSideBar(&section, "C12@400", 0)); // the side is 310 long
    // A spacing of 300 divides 310 into two gaps, which gives one bar in the middle.
    EXPECT_TRUE(Rule::setMultiSideBar(&section, "C12-300", 0));
    // The single C12 goes to the middle and the two C18 around it, at steps of 510 / 4 = 127.5.
    EXPECT_TRUE(Rule::setMultiSideBar(&section, "1C12+2C18", 1));
    EXPECT_EQ(pointBarTexts(section),
              (Texts{"1C12 0,-255", "1C18 155,-127.5", "1C12 155,0", "1C18 155,127.5"}));
    const ZuSBEPointBarEO& bar = *section.getPointBars().back();
    EXPECT_EQ(bar.getPointBarBizType(), ColumnSideBar);
    // A side bar remembers the side it was laid on.
    EXPECT_EQ(bar.getMultiFormula(), member.outline().getSideLines()[1]->getFormula());
}

TEST(ZuSBEPointBarEditRule, ForLimbsTheCornersComeFirstAndThenSideAfterSide)
{
    SectionFixture member(sample::kRectangularColumn);
    ZuSBESectionBarEO& section = member.section();
    treatAsRectangle(member, 400, 600);
    section.clearPointBars();
    // Laid in the wrong order on purpose: the bar in the middle, then the sides, then the corner.
    // Sorting must bring the corner to the front, keep opposite sides together and put the middle
    // bar last.
    Rule::createPointBar(&section, "0|0|W", "1C16", {PointBar, ColumnOtherBar});
    Rule::setMultiSideBar(&section, "4C12");
    Rule::setCornerBar(&section, "G1|G2|I0", "1C20");
    Rule::sortRectPointBarForLimb(&section);
    EXPECT_EQ(pointBarTexts(section),
              (Texts{"1C20 155,255", "1C12 -155,0", "1C12 155,0", "1C12 0,-255", "1C12 0,255", "1C16 0,0"}));
}

TEST(ZuSBEPointBarEditRule, ARectangleSharesWhatItsCornersLeave)
{
    const struct
    {
        int width, height, bars;
        std::vector<int> edges;
    } cases[] = {{500, 500, 3, {0, 0, 0, 0}},  {500, 500, 6, {1, 1, 0, 0}},  {500, 500, 9, {1, 1, 1, 2}},
                 {500, 500, 10, {2, 2, 2, 0}}, {600, 400, 14, {3, 2, 3, 2}}, {600, 400, 5, {0, 1, 0, 0}},
                 {400, 600, 9, {1, 1, 2, 1}},  {400, 600, 14, {2, 3, 2, 3}}};
    for (const auto& c : cases) {
        SCOPED_TRACE(testing::Message() << c.width << " x " << c.height << ", " << c.bars);
        SectionFixture member(sample::kParapet);
        reshape(member, c.width, c.height);
        ASSERT_TRUE(Rule::createRectangleBars(&member.section(), intToStr(c.bars) + "C10", {}));
        EXPECT_EQ(int(member.section().getPointBars().size()), c.bars);
        EXPECT_EQ(barsOnEdges(member), c.edges);
    }
}

TEST(ZuSBEPointBarEditRule, AnIrregularOutlineGetsEveryBarOnceOnItsGuideLines)
{
    for (const int id : {sample::kEave, sample::kParapet, sample::kCoping, sample::kCustomLine}) {
        for (int thin = 1; thin <= 20; ++thin) {
            SCOPED_TRACE(testing::Message() << id << ", " << thin);
            SectionFixture member(id);
            const QString text = "2C12+" + intToStr(thin) + "C6";
            ASSERT_TRUE(Rule::createAbnormityBars(&member.section(), text, {}));
            member.recalculate();
            // The text read back from the bars equals the one typed, so no bar was lost or laid
            // twice.
            EXPECT_EQ(member.section().mergeInputPointBars(EditLabelAllVertBars), text);

            BarCircles circles;
            for (const ZuSBEPointBarEO* bar : member.section().getPointBars()) {
                std::vector<hxr::CCurve2d*> guideLines;
                member.outline().getRelativeGuildLines(bar->getPoint(0), guideLines);
                EXPECT_FALSE(guideLines.empty()) << qPrintable(bar->getFormula(0));
                // A size of 1 instead of the real diameter: this finds bars in the same place, not
                // bars that are merely close. The check comes before add(), or each bar would meet
                // itself.
                EXPECT_FALSE(circles.overlaps(bar->getPoint(0), 1)) << qPrintable(bar->getFormula(0));
                circles.add(bar->getPoint(0), 1);
            }
        }
    }
}

TEST(ZuSBEPointBarEditRule, TheShortestEdgeTakesWhatTheOthersLeave)
{
    SectionFixture member(sample::kParapet); // guide lines of 74 and 824
    // Four corners leave one bar, and it goes to a short edge. With 14 bars the ten left fill the
    // long edges, 5 and 5, and the short ones get none.
    ASSERT_TRUE(Rule::createAbnormityBars(&member.section(), "5C10", {}));
    EXPECT_EQ(barsOnEdges(member), (std::vector{1, 0, 0, 0}));
    // Replaces the five bars of the first layout instead of adding to them.
    ASSERT_TRUE(Rule::createAbnormityBars(&member.section(), "14C10", {}));
    EXPECT_EQ(barsOnEdges(member), (std::vector{0, 5, 0, 5}));
}

TEST(ZuSBEPointBarEditRule, SeveralLoopsGetTheBarsThatWereTyped)
{
    SectionFixture member(sample::kParapet);
    const hxr::CRefPtr<hxr::CPolygon> hollow(tqv::createRectangle(1000, 1000, {}));
    const hxr::CRefPtr<hxr::CPolygon> hole(tqv::createRectangle(400, 400, {}));
    // The outline now has two loops, an outer one and that of the hole.
    hollow->AddLoop(hole->GetLoop(0));
    member.facade().calcAndSaveSectionDataForPolygonChanged(hollow.get());
    ASSERT_TRUE(Rule::createAbnormityBars(&member.section(), "4C16+14C10", {}));
    EXPECT_EQ(member.section().mergeInputPointBars(EditLabelAllVertBars), "4C16+14C10");
}

TEST(ZuSBEPointBarEditRule, LayoutsRefuseTooManyBarsAndDeleteForABlankText)
{
    const struct
    {
        int sample;
        decltype(&Rule::createCircleBars) lay;
        // The length of the guide lines divided by the diameter, rounded down: 1796 / 20 = 89.8
        // gives 89, and the circle's 2 * pi * 255 / 20 = 80.1 gives 80.
        int mostBars;
    } cases[] = {{sample::kParapet, &Rule::createRectangleBars, 89}, // 1796 long
                 {sample::kParapet, &Rule::createAbnormityBars, 89},
                 {sample::kCircularColumn, &Rule::createCircleBars, 80}}; // radius 255
    const ShownMessages messages;
    for (const auto& c : cases) {
        SectionFixture member(c.sample);
        ZuSBESectionBarEO& section = member.section();
        ZuSBESectionInfo size(section.getSectionPolygon(), SectionIrregular, 150, 900, {});
        size.singleSize = 300;
        section.setSectionInfo(size);
        const Texts before = stateOf(section);
        EXPECT_FALSE(c.lay(&section, intToStr(c.mostBars + 1) + "C20", {}));
        EXPECT_FALSE(c.lay(&section, "C20@200", {}));
        // Two refusals but a single message: one of the texts is turned down silently.
        EXPECT_EQ(messages.takeAll(), QStringList{kTooManyBars});
        EXPECT_EQ(stateOf(section), before);

        EXPECT_TRUE(c.lay(&section, intToStr(c.mostBars) + "C20", {}));
        EXPECT_EQ(int(section.getPointBars().size()), c.mostBars);
        EXPECT_TRUE(c.lay(&section, " ", {}));
        EXPECT_TRUE(section.getPointBars().empty());
    }
}

TEST(ZuSBEPointBarEditRule, AnEdgeTakesTheTextsFromTheIndexOnWhileTheyLast)
{
    SectionFixture member(sample::kRectangularColumn);
    member.section().clearPointBars();
    const QStringList texts{"1C10", "1C12", "1C14"};
    // Skips 1C10. The edge has three places, but two texts are left, so the last place at 127.5
    // stays empty.
    int index = 1;
    EXPECT_FALSE(Rule::createPolyEdgeBars(&member.section(), "G9", 3, index, texts, {}));
    EXPECT_TRUE(Rule::createPolyEdgeBars(&member.section(), "G1", 3, index, texts, {}));
    // The index ends behind the last text used, and the refused edge before did not move it.
    EXPECT_EQ(index, 3);
    EXPECT_EQ(pointBarTexts(member.section()), (Texts{"1C12 155,-127.5", "1C14 155,0"}));
    EXPECT_EQ(member.section().getCurSBEBarInfo()->getAsString(), "1C14");
}

TEST(ZuSBEPointBarEditRule, TheCornerBarsStayWhenNoCornerHasRoomForANewOne)
{
    SectionFixture member(sample::kRectangularColumn);
    ZuSBESectionBarEO& section = member.section();
    for (const int side : {0, 2}) // 22.1 apart: there is room for a C20 beside them, not for a C32
        ASSERT_TRUE(Rule::setMultiSideBar(&section, "13C20", side));
    // A C32 beside a C20 needs 16 + 10 = 26 between the centres. With both level sides filled,
    // each of the four corners has such a neighbour.
    section.setCurSBEBarInfo("4C32", PointBar);
    const Texts before = stateOf(section);
    EXPECT_FALSE(Rule::createMultiCornerBar(&section, {}));
    EXPECT_EQ(stateOf(section), before);
}

TEST(ZuSBEPointBarEditRule, ThePartsOfALayoutAddToTheBarsThatAreThere)
{
    const QStringList texts{"1C10", "1C12", "1C14"};
    SectionFixture member(sample::kRectangularColumn);
    ZuSBESectionBarEO& section = member.section();
    treatAsRectangle(member, 400, 600);
    section.clearPointBars();
    // Two bars on opposite edges, with the texts taken from 1C12 on.
    EXPECT_TRUE(Rule::placeVertBarsOnRectEdge(&section, 2, 1, texts, {}));
    EXPECT_EQ(pointBarTexts(section), (Texts{"1C12 155,0", "1C14 -155,0"}));

    // 45 inside the outline of 400 by 600 leaves 310 by 510, the rectangle through the corner
    // bars; its length is the 1640 passed below.
    const hxr::CRefPtr<hxr::CPolygon> inner(tqv::offsetPolygon(member.outline().getPolygon(), 45));
    QList<ZuAssistPoint*> corners;
    for (const char* corner : {"G3|G0|I0", "G0|G1|I0", "G1|G2|I0", "G2|G3|I0"})
        corners.append(member.outline().getGeoPointByFormula(corner, true));
    // Without the corner points no edge can be found, and nothing is added.
    EXPECT_FALSE(Rule::placeVertBarsOnPolygonEdge(&section, inner.get(), {}, 1, 0, 1640, texts, 0, {}));
    EXPECT_TRUE(Rule::placeVertBarsOnPolygonEdge(&section, inner.get(), corners, 1, 0, 1640, texts, 0, {}));
    EXPECT_EQ(pointBarTexts(section), (Texts{"1C12 155,0", "1C14 -155,0", "1C10 0,-255"}));

    SectionFixture round(sample::kCircularColumn);
    const std::size_t formerCount = round.section().getPointBars().size();
    // The bars of the sample are not cleared, so the five come on top of them.
    EXPECT_TRUE(Rule::setCircleSidePointBar("5C12", &round.section(), {}));
    EXPECT_EQ(round.section().getPointBars().size(), formerCount + 5);
}

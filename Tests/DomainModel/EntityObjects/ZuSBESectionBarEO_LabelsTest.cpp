/*
 * Checks which bars an edit label stands for, how their texts are merged into one, and how bars
 * are deleted or given a new text through the section. Labels are resolved to bars by
 * getBarsByLabelType, and mergeInputPointBars turns the point bars of a label into a text with
 * counts. The deleting calls are then judged by asking for the labels again, so the steps within a
 * test build on each other.
 */
#include "Support/SectionFixture.h"

#include <gtest/gtest.h>

namespace {

// Keeps the order of the bars, so the expected lists fix the order as well as the members.
QList<int> idsOf(const std::vector<ZuSBEBarEO*>& bars)
{
    QList<int> ids;
    for (const ZuSBEBarEO* bar : bars)
        ids << bar->getSBEID();
    return ids;
}

} // namespace

// Corner bars 1 to 4, side bars 5 on the right (side 1) and 6 on the left (side 3), hoop 7.
TEST(SectionLabels, StandForTheirBars)
{
    SectionFixture column(sample::kRectangularColumn);
    const ZuSBESectionBarEO& section = column.section();
    struct Case
    {
        ZuSBEEditLabelType type;
        QList<int> ids;
        const char* text;
    };
    const Case cases[] = {
        {EditLabelAllVertBars, {1, 2, 3, 4, 5, 6}, "6C20"},
        {EditLabelHoops, {7}, "C10@100/200"},
        {EditLabelCornerBars, {1, 2, 3, 4}, "4C20"},
        {EditLabelOtherVertBars, {}, ""},
        {EditLabelSide3, {6}, "1C20"},
        {EditLabelSide2, {}, ""},
        {EditLabelSide1, {5}, "1C20"},
        {EditLabelSide0, {}, ""},
        {EditLabelOtherPointBars, {}, ""},
        {EditLabelHoopLimbs, {}, ""},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.type);
        EXPECT_EQ(idsOf(section.getBarsByLabelType(c.type)), c.ids);
        // The merged text is one of point bars, so the row of the hoop is compared by its ids
        // only.
        if (c.type != EditLabelHoops) {
            EXPECT_EQ(section.mergeInputPointBars(c.type), c.text);
        }
    }

    // Of the four corner bars, 1 is flagged and drops out of the text, 2 now has another diameter,
    // and 3 and 4 stay alike: one of 25 plus two of 20.
    column.pointBar(1).setDeleteFlag(true);
    column.pointBar(2).setBarInfo(ZuSBEBarInfoEO::createSBEBarInfo(&column.builder(), "1C25", PointBar));
    EXPECT_EQ(section.mergeInputPointBars(EditLabelCornerBars), "1C25+2C20");

    // A label that names no side deletes nothing, and side 1 takes bar 5 away. Bar 1 is still
    // listed: its flag keeps it out of the merged text, but not out of the bars of a label.
    column.section().deleteOneSidePointBar(EditLabelCornerBars); // no side
    column.section().deleteOneSidePointBar(EditLabelSide1);
    EXPECT_EQ(idsOf(section.getBarsByLabelType(EditLabelAllVertBars)), QList<int>({1, 2, 3, 4, 6}));
    column.section().deletePointBarsByBizType(ColumnCornerBar);
    EXPECT_EQ(idsOf(section.getBarsByLabelType(EditLabelAllVertBars)), QList<int>({6}));
}

TEST(SectionLabels, ARowLaidBySpacingCountsItsBars)
{
    SectionFixture wall(sample::kAirDefence);
    EXPECT_EQ(wall.section().mergeInputPointBars(EditLabelAllVertBars), "12C16");
}

TEST(SectionLabels, AnEntityWithoutBarsAddsNothingToTheText)
{
    SectionFixture column(sample::kRectangularColumn);
    ZuSBEPointBarEO& bar = column.pointBar(6);
    // Bar 6 stays in the section but has no geometry left. Neither a text with a spacing nor an
    // empty one may then add to the five other bars.
    bar.replaceGeoObjs({});
    for (const char* text : {"C16@200", ""}) {
        SCOPED_TRACE(text);
        bar.setBarInfo(ZuSBEBarInfoEO::createSBEBarInfo(&column.builder(), text, PointBar));
        EXPECT_EQ(column.section().mergeInputPointBars(EditLabelAllVertBars), "5C20");
    }
}

TEST(SectionLabels, AllBarsOfOneTypeAreDeleted)
{
    SectionFixture column(sample::kRectangularColumn);
    ZuSBESectionBarEO& section = column.section();
    // The types are crossed on purpose: a call whose type does not fit its kind of bar leaves all
    // six point bars, and the hoop, in place.
    section.deletePointBars(LineBar);
    section.deleteLineBars(PointBar);
    EXPECT_EQ(section.getBarsByLabelType(EditLabelAllVertBars).size(), 6u);
    section.deletePointBars(PointBar);
    EXPECT_TRUE(section.getBarsByLabelType(EditLabelAllVertBars).empty());
    EXPECT_EQ(idsOf(section.getBarsByLabelType(EditLabelHoops)), QList<int>({7}));
    section.deleteLineBars(LineBar);
    EXPECT_TRUE(section.getBarsByLabelType(EditLabelHoops).empty());
}

TEST(SectionLabels, ACircleHasOnlyTwoSides)
{
    SectionFixture column(sample::kCircularColumn);
    EXPECT_TRUE(column.section().getBarsByLabelType(EditLabelSide3).empty());
}

TEST(SectionLabels, ANewHoopTextMustBeReadable)
{
    SectionFixture column(sample::kRectangularColumn);
    ZuSBESectionBarEO& section = column.section();
    ZuSBELineBarEO& hoop = column.lineBar(7);
    // A point bar among the chosen ones does not make the call fail. It is passed over and keeps
    // its own text.
    EXPECT_TRUE(section.modifyLineBarInfo({&hoop, &column.pointBar(1)}, "C12@100"));
    EXPECT_EQ(section.buildLineBarInfoStr(&hoop), "外 C12@100");
    EXPECT_EQ(column.pointBar(1).getSBEBarInfo()->getAsString(), "1C20");
    for (const char* text : {"nonsense", "", " "}) {
        SCOPED_TRACE(text);
        // A blank counts as unreadable too. The call reports failure before anything is lost, so
        // the text set above survives all three attempts.
        EXPECT_FALSE(section.modifyLineBarInfo({&hoop}, text));
        EXPECT_EQ(hoop.getSBEBarInfo()->getAsString(), "C12@100") << "keeps its description";
    }

    hoop.setOutsideBar(false);
    EXPECT_EQ(section.buildLineBarInfoStr(&hoop), "内 C12@100");
    // The flag still says inner here, yet an open path gets the sign of a tie: the shape goes
    // before the flag.
    hoop.setSegPolyType(zu::SegPolyOpen);
    EXPECT_EQ(section.buildLineBarInfoStr(&hoop), "拉 C12@100");
}

TEST(SectionLabels, WriteTheLengthsOfAHoop)
{
    // The text depends on the lengths alone, so a section without context and builder will do.
    const ZuSBESectionBarEO section(nullptr, nullptr, 0);
    // Four lengths with equal opposite sides shrink to two, the shorter first. With 300 against
    // 400 the opposite sides differ, and all lengths are written in their given order.
    EXPECT_EQ(section.buildHoopBarLengthStr({500, 300, 500, 300}), "300*500");
    EXPECT_EQ(section.buildHoopBarLengthStr({300, 500, 400, 500}), "300+500+400+500");
    EXPECT_EQ(section.buildHoopBarLengthStr({200, 300, 250}), "200+300+250");
    EXPECT_EQ(section.buildHoopBarLengthStr({}), "");
}

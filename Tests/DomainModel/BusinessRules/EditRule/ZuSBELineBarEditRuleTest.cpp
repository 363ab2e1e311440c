/*
 * Builds line bars from the ids of point bars or from guide lines, and checks their extent, stored
 * ids and shape. Four ids, with -1 for a place left free, give a hoop, or a single segment if the
 * bars lie in one line.
 */
#include "DomainModel/BusinessRules/EditRule/ZuSBELineBarEditRule.h"

#include "Support/SectionTexts.h"

#include <gtest/gtest.h>

using Rule = ZuSBELineBarEditRule;

TEST(ZuSBELineBarEditRule, AHoopRunsOutsideItsBars)
{
    const struct
    {
        int sample;
        QList<int> given, stored;
        // The box is the outer bars' centres plus half a bar and half a hoop: 155 + 10 + 5 = 170,
        // and 0 + 15 = 15 beside the bars at mid-height. Two ids are stored as opposite corners,
        // in the first and third place.
        const char* box;
    } cases[] = {{sample::kRectangularColumn, {1, 2, 5, 6}, {1, 2, 5, 6}, "-170,-270 170,15"},
                 {sample::kRectangularColumn, {6, 3, -1, -1}, {6, -1, 3, -1}, "-170,-15 170,270"},
                 {sample::kParapet, {1, 2, 3, 4}, {1, 2, 3, 4}, "-46,-421 46,421"}};
    for (const auto& c : cases) {
        SectionFixture member(c.sample);
        member.section().clearLineBars();
        const ZuSBELineBarEO* hoop =
            Rule::setRectLinesSegBar(&member.section(), c.sample == sample::kParapet ? "C8@200" : "C10@100",
                                     c.given[0], c.given[1], c.given[2], c.given[3]);
        ASSERT_TRUE(hoop);
        member.recalculate();
        EXPECT_EQ(extentText(*hoop), c.box);
        EXPECT_EQ(hoop->getbarArr(), c.stored);
        EXPECT_EQ(hoop->getSegPolyType(), zu::SegPolyRectangle);
        EXPECT_TRUE(hoop->getIsHoopBar());
    }
}

TEST(ZuSBELineBarEditRule, BarsInOneLineGiveASingleSegment)
{
    SectionFixture member(sample::kRectangularColumn);
    // Both bars are made before the loop starts, so they are in the section together.
    for (const ZuSBELineBarEO* bar : {Rule::setlineSegBar(&member.section(), "C8@200", {5, 6}),
                                      Rule::setRectLinesSegBar(&member.section(), "C8@200", 5, 6, -1, -1)}) {
        ASSERT_TRUE(bar);
        EXPECT_EQ(bar->getLineCount(), 1);
        EXPECT_EQ(bar->getSegPolyType(), zu::SegPolySingle);
    }
}

TEST(ZuSBELineBarEditRule, OneMissingSegmentRefusesTheBar)
{
    SectionFixture member(sample::kRectangularColumn);
    const Texts before = stateOf(member.section());
    // G0 exists and G9 does not; the segment already found must not leave a bar behind.
    EXPECT_FALSE(Rule::createLineBar(&member.section(), "C8@200", {"G0", "G9"}, {}));
    EXPECT_EQ(stateOf(member.section()), before);
}

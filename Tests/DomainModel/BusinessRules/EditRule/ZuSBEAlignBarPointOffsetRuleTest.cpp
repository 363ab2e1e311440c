/*
 * Distances that keep line bars and point bars apart are checked for bars in a section and for
 * bars still being drawn. Where the two meet, the distance is half the line bar plus half the
 * point bar that counts, and the member decides which bars count. The tests set texts and lists
 * directly and ask the rule without recalculating.
 */
#include "DomainModel/BusinessRules/EditRule/ZuSBEAlignBarPointOffsetRule.h"

#include "Support/SectionFixture.h"

#include <gtest/gtest.h>

#include <functional>

using Rule = ZuSBEAlignBarPointOffsetRule;

namespace {

// Half diameters never add up to a negative number, so this value shows that a call left its
// argument alone.
constexpr double kUntouched = -1;

void describe(ZuSBEBarEO& bar, SectionFixture& member, const char* text, ZuSBEBarType type)
{
    bar.setBarInfo(ZuSBEBarInfoEO::createSBEBarInfo(&member.builder(), text, type));
}

} // namespace

// Point bars of 25, 20, 20 and 18 and a hoop of 10 that wraps only the last three.
TEST(ZuSBEAlignBarPointOffsetRule, WhoseDiametersCountDependsOnTheMember)
{
    struct Case
    {
        int sampleID;
        // The column counts the thickest bar of the section, 5 + 12.5 = 17.5, the parapet only
        // those listed for the hoop, 5 + 10 = 15. With a drawn hoop of 8 the column still goes by
        // the existing 10, while the parapet gives 4 + 10 = 14; with 12 they give 6 + 12.5 and 6 +
        // 10. The values for hooks equal whole diameters, 25 + 10 and 20 + 10.
        double ofHoop, ofDrawnHoop, ofThickDrawnHoop, ofHooks;
        const char* side;
    };
    const Case cases[] = {{sample::kRectangularColumn, 17.5, 17.5, 18.5, 35, "\\L"},
                          {sample::kParapet, 15, 14, 16, 30, "\\R"}};
    for (const Case& c : cases) {
        SCOPED_TRACE(c.sampleID);
        SectionFixture member(c.sampleID);
        ZuSBESectionBarEO& section = member.section();
        ZuSBELineBarEO& hoop = *section.getLineBars().front();
        for (const auto& [id, text] :
             {std::pair(1, "1C25"), std::pair(2, "1C20"), std::pair(3, "1C20"), std::pair(4, "1C18")})
            describe(member.pointBar(id), member, text, PointBar);
        describe(hoop, member, "C10@200", LineBar);
        hoop.barArr({2, 3, 4});
        hoop.setMaxPointBarDiameter(20);
        section.setCurBarArr({2, 3});

        double offset = 0;
        EXPECT_TRUE(Rule::getAlignBarPointOffset(&section, &hoop, offset));
        EXPECT_EQ(offset, c.ofHoop);
        section.setCurSBEBarInfo("C8@200", LineBar);
        EXPECT_TRUE(Rule::getAlignBarPointOffsetForDrawLineBar(&section, offset));
        EXPECT_EQ(offset, c.ofDrawnHoop);
        section.setCurSBEBarInfo("C12@200", LineBar);
        EXPECT_TRUE(Rule::getAlignBarPointOffsetForDrawLineBar(&section, offset));
        EXPECT_EQ(offset, c.ofThickDrawnHoop);
        EXPECT_EQ(Rule::getLineBarHookMaxDiameter(&section, &hoop), c.ofHooks);
        EXPECT_EQ(Rule::getAlignOffsetSeg(&section), c.side);
    }
}

TEST(ZuSBEAlignBarPointOffsetRule, ALineBarKnowsItsBarsBeforeACalculation)
{
    SectionFixture member(sample::kEave); // a hoop of 8 around all
    // The new text counts at once: 4 + 11 = 15.
    describe(member.pointBar(2), member, "1C22", PointBar);
    double offset = 0;
    EXPECT_TRUE(Rule::getAlignBarPointOffset(&member.section(), &member.lineBar(7), offset));
    EXPECT_EQ(offset, 15);
    // With an ID in the list that has no bar, the list is not relied on, and bar 2 with its 22
    // still counts although it is not listed.
    member.lineBar(7).barArr({1, 99}); // one that is gone may have been any
    EXPECT_TRUE(Rule::getAlignBarPointOffset(&member.section(), &member.lineBar(7), offset));
    EXPECT_EQ(offset, 15);
}

TEST(ZuSBEAlignBarPointOffsetRule, PointBarsKeepOffTheNearestLineBar)
{
    SectionFixture member(sample::kRectangularColumn); // a hoop of 10 round bars of 20
    ZuSBESectionBarEO& section = member.section();
    double offset = 0;
    EXPECT_TRUE(Rule::getAlignBarPointOffset(&section, &member.pointBar(1), offset));
    EXPECT_EQ(offset, 15);
    EXPECT_TRUE(Rule::getAlignBarPointOffset(&section, &member.addPointBar("1C16", "0|0|W"), offset));
    EXPECT_EQ(offset, 20); // none near

    section.setCurSBEBarInfo("1C16", PointBar);
    // Drawn where bar 1 stands, the new bar meets the hoop: 5 + 8 = 13.
    section.setCurDrawPointBar(member.pointBar(1).getPoint(0));
    EXPECT_TRUE(Rule::getAlignBarPointOffsetForDrawPointPar(&section, offset));
    EXPECT_EQ(offset, 13);
    offset = kUntouched;
    // Away from line bars the call still succeeds but writes no offset, unlike for the placed bar
    // above, which gets 20.
    section.setCurDrawPointBar({0, 0});
    EXPECT_TRUE(Rule::getAlignBarPointOffsetForDrawPointPar(&section, offset));
    EXPECT_EQ(offset, kUntouched);
}

/*
 * Checks the two things a bar group derives for its label: the text that sums up its bars, and the
 * point where the label is anchored. Both come from the bars passed in, with the group type
 * choosing the rule for the anchor.
 */
#include "DomainModel/EntityObjects/ZuSBEBarGroupEO.h"

#include "Support/SectionFixture.h"

#include <gtest/gtest.h>

TEST(ZuSBEBarGroupEOTest, NamesItsBars)
{
    SectionFixture column(sample::kRectangularColumn);
    ZuSBEBarGroupEO group({&column.pointBar(5), nullptr, &column.pointBar(6)}, GroupSideBars);
    EXPECT_EQ(group.barGroupInfo(), "2C20");
    // A bar without a description adds nothing to the sum, so only bar 6 is counted in the new
    // group.
    column.pointBar(5).setBarInfo(nullptr);
    EXPECT_EQ(ZuSBEBarGroupEO({&column.pointBar(5), &column.pointBar(6)}, GroupSideBars).barGroupInfo(),
              "1C20");
}

TEST(ZuSBEBarGroupEOTest, AnchorOfTheLabel)
{
    SectionFixture column(sample::kRectangularColumn);
    SectionFixture shelter(sample::kAirDefence);
    const std::vector<ZuSBEBarEO*> fourBars = {&column.pointBar(1), &column.pointBar(2), &column.pointBar(3),
                                               &column.pointBar(4)};
    ZuSBEBarEO* hoop = &column.lineBar(7);
    ZuSBEPointBarEO& row = shelter.pointBar(1);
    ASSERT_EQ(row.getPointCount(), 6);

    // With an even number of places the upper middle is index n / 2: the third of four bars, and
    // index 3 of the six points in the row. Groups that offer no fitting bar, or have an unknown
    // type, give a default vector instead of failing.
    const struct Case
    {
        const char* name;
        std::vector<ZuSBEBarEO*> bars;
        SBEbarGroupType type;
        hxr::CVec2<double> place;
    } cases[] = {
        {"upper middle one of a side", fourBars, GroupSideBars, column.pointBar(3).getPoint(0)},
        {"first bar of any other group", fourBars, GroupCornerBar, column.pointBar(1).getPoint(0)},
        {"upper middle place of a row", {&row}, GroupSpacedBar, row.getPoint(3)},
        {"middle of the hoop's upper edge", {hoop}, GroupHoop, {0, 270}},
        {"no line bar", {&row}, GroupLineBar, {}},
        {"no point bar", {hoop}, GroupLooseBar, {}},
        {"no bar", {}, GroupSideBars, {}},
        {"a null bar", {nullptr}, GroupCornerBar, {}},
        {"an unknown kind", fourBars, SBEbarGroupType(9), {}},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.name);
        EXPECT_TRUE(ZuSBEBarGroupEO(c.bars, c.type).getBarPos().IsEqualTo(c.place, hxr::g_DistEpsilon));
    }
}

/*
 * Checks how a tie bar places itself between the two point bars whose ids it holds. A tie joins a
 * section with a provisional path, and a recalculation then stretches it from one point bar to the
 * other, with hooks bending round both.
 */
#include "DomainModel/EntityObjects/LineBars.h"

#include "DomainModel/EntityObjects/ZuSBETieBarEO.h"

#include <gtest/gtest.h>

namespace {

// The section takes ownership, so the returned reference is good only while the section keeps the
// bar. The path of length 10 is a mere starting value that a successful layout replaces.
ZuSBETieBarEO& addTie(SectionFixture& member, int firstPointBarID, int secondPointBarID)
{
    const FixedPath path{{0, 0}, {10, 0}};
    auto tie = std::make_unique<ZuSBETieBarEO>(
        &member.context(), member.section().getBarID(),
        ZuSBEBarInfoEO::createSBEBarInfo(&member.builder(), "C8@200", LineBar), path.segments(), OpenLineBar,
        20, &member.section(), firstPointBarID, secondPointBarID);
    return static_cast<ZuSBETieBarEO&>(*member.section().addLineBar(std::move(tie)));
}

} // namespace

TEST(TieBar, IsLaidOutBetweenItsPointBars)
{
    SectionFixture member(sample::kRectangularColumn);
    ZuSBETieBarEO& tie = addTie(member, 5, 6); // in the middle of the sides, at (155, 0) and (-155, 0)
    member.section().resetAndRecalcAllBar();
    ASSERT_EQ(tie.getLineCount(), 1);
    // The distance between the two places: 155 - (-155) = 310, not the 10 of the starting path.
    EXPECT_NEAR(std::abs(tie.getLine(0)->EndPoint().x - tie.getLine(0)->StartPoint().x), 310, 0.01);

    // Each end of the tie goes round its bar.
    const ZuSBELineHookBarEO hook(zu::Hook180, "5");
    tie.setStartHook(&hook);
    tie.setEndHook(&hook);
    member.recalculate();
    EXPECT_TRUE(
        hxr::AsArc(*tie.getStartHookLines()[1])->CenterPt().IsEqualTo(member.pointBar(5).getPoint(0), 0.01));
    EXPECT_TRUE(
        hxr::AsArc(*tie.getEndHookLines()[0])->CenterPt().IsEqualTo(member.pointBar(6).getPoint(0), 0.01));
}

TEST(TieBar, HooksPointBarsWithItsFirstSegment)
{
    SectionFixture wall(sample::kAirDefence);
    const ZuSBELineBarEO& tie = wall.lineBar(3); // six segments between the rows 1 and 2
    const ZuSBEPointBarEO& row = wall.pointBar(1);
    EXPECT_TRUE(tie.canHookPointBar(&row));
    // The added bar stands on the fourth place of the same row, beyond the reach of the first
    // segment.
    EXPECT_FALSE(tie.canHookPointBar(&wall.addPointBar("1C16", row.getFormula(2))));
}

TEST(TieBar, KeepsItsPathWithoutItsPointBars)
{
    SectionFixture member(sample::kRectangularColumn);
    // No bar has the id 77, so the second reference stays unresolved and the starting length of 10
    // must survive the layout.
    ZuSBETieBarEO& tie = addTie(member, 5, 77);
    EXPECT_FALSE(tie.getRefPointBar(false));
    tie.resetAssistObjs(&member.section());
    ASSERT_EQ(tie.getLineCount(), 1);
    EXPECT_EQ(tie.getLine(0)->Length(), 10);
}

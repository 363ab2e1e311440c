#include "DomainModel/BusinessRules/EditRule/ZuSBEBHCEditRule.h"

#include "Modeling/DebugMessageMgr.h"

#include "Support/SectionFixture.h"

#include <gtest/gtest.h>

namespace {

QVector<double> offsetValues(SectionFixture& member)
{
    QVector<double> offsets{7};
    ZuSBEBHCEditRule::calcGuildLineOffsetData(&member.section(), member.outline().getGuildLineCount(),
                                              offsets);
    return offsets;
}

} // namespace

TEST(GuideLineOffsetValues, AColumnNeedsRoomForItsHoopAndTheBarsInIt)
{
    SectionFixture member(sample::kRectangularColumn);
    EXPECT_EQ(offsetValues(member), QVector<double>(4, 10 + 10));
    EXPECT_EQ(member.lineBar(7).getMaxDiameterOfHookedBars(), 20);
    EXPECT_EQ(member.outline().bhcs(), std::vector<double>(4, 45));

    member.section().clearLineBars();
    member.pointBar(5).setBarInfo(ZuSBEBarInfoEO::createSBEBarInfo(&member.builder(), "1C25", PointBar));
    EXPECT_EQ(offsetValues(member), (QVector<double>{10, 12.5, 10, 10}));
    member.section().deleteAllBars();
    EXPECT_EQ(offsetValues(member), QVector<double>(4, 0));

    const pelk::DebugWarningRecorder warnings;
    EXPECT_EQ(ZuSBEBHCEditRule::getGuildLineOffsetDistance(&member.section(), 4), 0);
}

TEST(GuideLineOffsetValues, TheHalvesOfACircleGetTheLargerOne)
{
    SectionFixture member(sample::kCircularColumn);
    member.section().clearLineBars();
    member.pointBar(7).setBarInfo(ZuSBEBarInfoEO::createSBEBarInfo(&member.builder(), "1C32", PointBar));
    EXPECT_EQ(ZuSBEBHCEditRule::getGuildLineOffsetDistance(&member.section(), 0), 10);
    EXPECT_EQ(offsetValues(member), QVector<double>(2, 16));
}

TEST(GuideLineOffsetValues, LineMembersGoByTheirFormulas)
{
    SectionFixture member(sample::kParapet);
    member.outline().setOffsetForSeg(QString("40.5"), 1);
    member.outline().setOffsetForSeg(QString("dl"), 2);
    EXPECT_EQ(offsetValues(member), (QVector<double>{38, 40.5, 8, 38}));
}

/*
 * The search for overlapping steel is run on sample sections, first as they are and then with bars
 * added that touch, overlap or repeat others. overlapIn() runs the whole check and returns its
 * message, which has to be empty exactly when no overlap is reported, while OpenRule opens two
 * single checks to the tests. Each test changes its section step by step, so later expectations
 * rest on the bars added before.
 */
#include "DomainModel/BusinessRules/EditRule/ZuBarBaseCheckRule.h"

#include "DomainModel/BusinessRules/EditRule/ZuSBELineBarEditRule.h"
#include "StaticTexts/Messages.h"

#include "Support/SectionFixture.h"
#include "Support/ShownMessages.h"

#include <gtest/gtest.h>

namespace {

struct OpenRule : ZuBarBaseCheckRule
{
    using ZuBarBaseCheckRule::checkIsLineBarOverlap;
    using ZuBarBaseCheckRule::checkMultiBar;
};

QString overlapIn(SectionFixture& member)
{
    QString message;
    const bool overlaps = ZuBarBaseCheckRule().checkBarPos(&member.section(), message);
    EXPECT_EQ(overlaps, !message.isEmpty());
    return message;
}

} // namespace

TEST(ZuBarBaseCheckRule, NoSampleHasOverlappingBars)
{
    for (int id = sample::kRectangularColumn; id <= sample::kAirDefence; ++id) {
        SectionFixture member(id);
        EXPECT_EQ(overlapIn(member), "") << id;
    }
}

TEST(ZuBarBaseCheckRule, PointBarsMayTouchAndDeletedOnesDoNotCount)
{
    SectionFixture member(sample::kRectangularColumn);
    const ShownMessages shown;
    ZuSBEPointBarEO& first = member.addPointBar("1C20", "0|0|W");
    member.addPointBar("1C20", "20|0|W");
    EXPECT_EQ(overlapIn(member), "");
    EXPECT_FALSE(OpenRule().checkMultiBar(&member.section(), &first, CheckBarAlreadyThere, true));

    // Bars of 20 whose centres are 20 apart just touch, as 10 + 10 = 20, and pass. This one is 19
    // from the first and so overlaps it by 1.
    ZuSBEPointBarEO& near = member.addPointBar("1C20", "-19|0|W");
    EXPECT_EQ(overlapIn(member), kPointBarsOverlap);
    // The overlap is found with all three types, but CheckWithoutMessage shows nothing, so two
    // messages remain, in the order of the loop.
    for (const auto type : {CheckTooManyBars, CheckWithoutMessage, CheckBarAlreadyThere})
        EXPECT_TRUE(OpenRule().checkMultiBar(&member.section(), &first, type, true));
    EXPECT_EQ(shown.takeAll(), (QStringList{kTooManyBars, kBarAlreadyThere}));

    near.setDeleteFlag(true);
    EXPECT_EQ(overlapIn(member), "");
    member.section().setElementType(EnElmentType(65)); // has no point bars
    EXPECT_EQ(overlapIn(member), kPointBarsOverlap);
}

TEST(ZuBarBaseCheckRule, AHoopOnAnotherIsFoundFromAnyCorner)
{
    SectionFixture member(sample::kRectangularColumn);
    ZuSBELineBarEditRule::setRectLinesSegBar(&member.section(), "C10@100", 1, 2, 5, 6);
    member.recalculate();
    EXPECT_EQ(overlapIn(member), "");
    // Sharing two corners, as the hoop around 1, 2, 5, 6 does, is no overlap. The same four
    // corners are one, wherever the list begins.
    ZuSBELineBarEditRule::setRectLinesSegBar(&member.section(), "C10@100", 3, 4, 1, 2);
    member.recalculate();
    EXPECT_EQ(overlapIn(member), kHoopsOverlap);
    // The hoops still overlap, but overlapping point bars take precedence in the message.
    member.addPointBar("1C20", "G0|G1|I0");
    EXPECT_EQ(overlapIn(member), kPointBarsOverlap);
}

TEST(ZuBarBaseCheckRule, AReversedPathIsFoundToo)
{
    SectionFixture member(sample::kRectangularColumn);
    const QStringList path{"(0|0|W)\\(50|0|W)\\L"};
    const QStringList reversed{"(50|0|W)\\(0|0|W)\\L"};
    const int id = ZuSBELineBarEditRule::createLineBar(&member.section(), "C10@100", path, {})->getSBEID();
    OpenRule rule;
    EXPECT_TRUE(rule.checkIsLineBarOverlap(&member.section(), path, false, -1));
    // The last argument leaves one bar out, so that a bar is not found lying on itself; -1 leaves
    // out none.
    EXPECT_FALSE(rule.checkIsLineBarOverlap(&member.section(), path, false, id));
    // The flag lets a path match from its far end too. Two legs never match the single one, even
    // with the flag set.
    EXPECT_TRUE(rule.checkIsLineBarOverlap(&member.section(), reversed, true, -1));
    EXPECT_FALSE(rule.checkIsLineBarOverlap(&member.section(), reversed, false, -1));
    EXPECT_FALSE(rule.checkIsLineBarOverlap(&member.section(), path + reversed, true, -1));
}

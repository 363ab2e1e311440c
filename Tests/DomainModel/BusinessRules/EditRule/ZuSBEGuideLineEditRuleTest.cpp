/*
 * Checks three ways to move guide lines: by hand for the selected ones, by a formula, and to a
 * fixed number. The outline holds an offset and a formula for each side, and the rule changes
 * both. The bars follow when the member is recalculated afterwards. A refused manual offset gives
 * a message and leaves offsets and formulas as they were.
 */
#include "DomainModel/BusinessRules/EditRule/ZuSBEGuideLineEditRule.h"

#include "StaticTexts/Messages.h"

#include "Support/SectionFixture.h"

#include <gtest/gtest.h>

using Rule = ZuSBEGuideLineEditRule;

namespace {

// Sets the selection of every guide line, off as well as on, so nothing stays selected from an
// earlier call and an empty list means no selection.
bool offsetSides(SectionFixture& member, const QList<int>& sides, const QString& formula, QString& message)
{
    for (int side = 0; side < member.outline().getGuildLineCount(); ++side)
        member.outline().getGuildLineByIndex(side)->setSelected(sides.contains(side));
    return Rule::manualOffsetGuidLine(formula, &member.section(), message);
}

} // namespace

TEST(ZuSBEGuideLineEditRule, TheBarsFollowTheSelectedGuideLineAndComeBack)
{
    SectionFixture member(sample::kParapet);
    QString message;
    EXPECT_TRUE(offsetSides(member, {0}, "50", message));
    member.recalculate();
    EXPECT_EQ(member.outline().bhcs(), (std::vector<double>{50, 38, 38, 38}));
    // The lower edge is at -450, so an offset of 50 puts the bars at -400; the 38 further down
    // puts them at -412.
    EXPECT_NEAR(member.pointBar(1).getPoint(0).y, -400, 0.001);
    EXPECT_NEAR(member.pointBar(2).getPoint(0).y, -400, 0.001);

    EXPECT_TRUE(Rule::autoOffsetGuidLine("bhc+dp/2+dl", &member.section()));
    EXPECT_EQ(member.outline().getOffsetForSeg(0), 38);
    member.recalculate();
    EXPECT_NEAR(member.pointBar(1).getPoint(0).y, -412, 0.001);
    // The same formula in other letters changes no offset, hence false. Its new spelling is stored
    // all the same, even for side 3, which is not selected.
    EXPECT_FALSE(Rule::autoOffsetGuidLine("BHC+dp/2+dl", &member.section()));
    EXPECT_EQ(member.outline().bhcsFormula()[3], "BHC+dp/2+dl");
}

TEST(ZuSBEGuideLineEditRule, ARefusedOffsetMovesNoGuideLine)
{
    // The parapet is 150 wide, so 200 would carry side 1 out through the opposite side. In the
    // second row this must hold back side 0 too, so the sides have to be checked before one is
    // moved. The formula bhc-dl*4 gives 25 - 32 = -7 and is refused like -5.
    const struct
    {
        int sampleID;
        QList<int> sides;
        const char* formula;
    } cases[] = {
        {sample::kParapet, {1}, "200"},
        {sample::kParapet, {0, 1, 2}, "200"}, // the first one could take it
        {sample::kParapet, {0}, "-5"},
        {sample::kParapet, {0}, "bhc-dl*4"},
        {sample::kParapet, {0}, "bhc+"},
        {sample::kParapet, {0}, "nan"},
        {sample::kCustomLine, {2}, "600"},
        {sample::kCircularColumn, {}, "300"},
    };
    for (const auto& test : cases) {
        SCOPED_TRACE(test.formula);
        SectionFixture member(test.sampleID);
        const auto before = std::pair(member.outline().bhcs(), member.outline().bhcsFormula());
        QString message;
        EXPECT_FALSE(offsetSides(member, test.sides, test.formula, message));
        EXPECT_EQ(message, kWrongGuideLineOffset);
        EXPECT_EQ(std::pair(member.outline().bhcs(), member.outline().bhcsFormula()), before);
    }
}

TEST(ZuSBEGuideLineEditRule, OnlyACircleNeedsNoSelection)
{
    QString message;
    SectionFixture parapet(sample::kParapet);
    // True does not mean that something moved: without a selection the parapet accepts 60 and
    // keeps its 38.
    EXPECT_TRUE(offsetSides(parapet, {}, "60", message));
    EXPECT_EQ(parapet.outline().bhcs(), std::vector<double>(4, 38));
    SectionFixture circle(sample::kCircularColumn);
    EXPECT_TRUE(offsetSides(circle, {}, "60", message));
    EXPECT_EQ(circle.outline().bhcs(), std::vector<double>(2, 60));
}

TEST(ZuSBEGuideLineEditRule, AFixedOffsetOutlastsTheRecalculation)
{
    SectionFixture member(sample::kCustomLine);
    Rule::fixedOffsetGuidLine(125, &member.section());
    EXPECT_EQ(member.outline().bhcsFormula(), std::vector<QString>(4, "125"));
    Rule::fixedOffsetGuidLine(55, &member.section());
    // Recalculating evaluates the formulas again. The 55 survives because it is stored as a
    // formula too, like the 125 before it.
    member.recalculate();
    EXPECT_EQ(member.outline().bhcs(), std::vector<double>(4, 55));
}

TEST(ZuSBEGuideLineEditRule, FormulasAreRoundedAndNumbersAreNot)
{
    SectionFixture member(sample::kParapet);
    const hxr::CCurve2d* guide = member.outline().getGuildLineByIndex(0)->line().get();
    // The formula gives 25 + 10 / 4 + 8 = 35.5 and becomes 36; an unknown word gives 0.
    const std::pair<const char*, double> cases[] = {{"37.25", 37.25}, {" BHC+dp/4+DL ", 36}, {"xyz", 0}};
    for (const auto& [formula, offset] : cases)
        EXPECT_EQ(Rule::calcOffsetDistance(&member.section(), formula, guide, 0), offset) << formula;
}

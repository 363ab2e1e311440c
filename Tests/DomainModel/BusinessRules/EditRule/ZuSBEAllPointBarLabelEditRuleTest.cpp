/*
 * Types texts into the labels of a section's vertical bars and reads the labels back to see which
 * bars changed. The helper type() looks up the bars behind a label, hands them to the edit rule
 * with the text and recalculates the member; labelsOf() then merges the bars into one line of
 * text. Calls on the same member build on each other, so a later text meets the bars that the
 * earlier ones left.
 */
#include "DomainModel/BusinessRules/EditRule/ZuSBEAllPointBarLabelEditRule.h"

#include "Support/SectionTexts.h"

#include <gtest/gtest.h>

namespace {

bool type(SectionFixture& member, ZuSBEEditLabelType label, const QString& text)
{
    std::vector<ZuSBEBarEO*> bars = member.section().getBarsByLabelType(label);
    const bool isAccepted =
        ZuSBEAllPointBarLabelEditRule::editAllPointBarsByLabel(&member.section(), bars, text, label, {});
    member.recalculate();
    return isAccepted;
}

std::string labelsOf(SectionFixture& member)
{
    QStringList texts;
    for (const auto label :
         {EditLabelCornerBars, EditLabelSide0, EditLabelSide1, EditLabelSide2, EditLabelSide3})
        texts.append(member.section().mergeInputPointBars(label));
    return texts.join('|').toStdString();
}

} // namespace

TEST(ZuSBEAllPointBarLabelEditRule, EachLabelOfARectangleChangesItsOwnBars)
{
    // The rows cannot be reordered. C12@150 on side 2 reads back as 2C12 and goes to the equal
    // side 0 too, while emptying side 0 later leaves side 2 alone. False does not mean unchanged:
    // the last row returns it and yet removes the bars.
    const struct
    {
        ZuSBEEditLabelType label;
        const char* text;
        bool isAccepted;
        const char* labels; // corners, then sides 0 to 3
    } steps[] = {
        {EditLabelSide3, "2C18", true, "4C20||2C18||2C18"}, // takes an equal opposite side along
        {EditLabelSide1, "3C16", true, "4C20||3C16||2C18"},
        {EditLabelSide3, "1C18", true, "4C20||3C16||1C18"},
        {EditLabelSide2, "C12@150", true, "4C20|2C12|3C16|2C12|1C18"},
        {EditLabelSide2, "C12@400", false, "4C20|2C12|3C16|2C12|1C18"},
        {EditLabelSide0, "", true, "4C20||3C16|2C12|1C18"},
        {EditLabelCornerBars, "2C25+2C22", true, "2C25+2C22||3C16|2C12|1C18"},
        {EditLabelOtherVertBars, "2C14", false, "2C25+2C22||3C16|2C12|1C18"},
        {EditLabelAllVertBars, "3C20", true, "3C20||||"},
        {EditLabelAllVertBars, "", false, "||||"},
    };
    SectionFixture member(sample::kRectangularColumn);
    treatAsRectangle(member, 400, 600);
    for (const auto& step : steps) {
        EXPECT_EQ(type(member, step.label, step.text), step.isAccepted) << step.text;
        EXPECT_EQ(labelsOf(member), step.labels) << step.text;
    }
}

TEST(ZuSBEAllPointBarLabelEditRule, AColumnHasExactlyTheBarsThatWereTyped)
{
    SectionFixture member(sample::kLShapedColumn);
    for (int count = 1; count <= 40; ++count) {
        const QString text = "6C22+*" + intToStr(count) + "C12";
        ASSERT_TRUE(type(member, EditLabelAllVertBars, text));
        EXPECT_EQ(member.section().mergeInputPointBars(EditLabelAllVertBars), text);
        // A set drops repeated places, so its size shows that no two bars share one: 6 + 40 = 46
        // in the last round.
        std::set<QString> places;
        for (const ZuSBEPointBarEO* bar : member.section().getPointBars())
            places.insert(placeText(bar->getPoint(0)));
        EXPECT_EQ(int(places.size()), 6 + count);
    }
}

TEST(ZuSBEAllPointBarLabelEditRule, TheTextOfALineMemberChangesOnlyWithItsBars)
{
    SectionFixture member(sample::kParapet);
    EXPECT_TRUE(type(member, EditLabelAllVertBars, "8C12"));
    // A refused text must leave both the old text and the eight bars behind it.
    EXPECT_FALSE(type(member, EditLabelAllVertBars, "500C12"));
    EXPECT_EQ(member.section().getVertBar(), "8C12");
    EXPECT_EQ(member.section().getPointBars().size(), 8u);
}

TEST(ZuSBEAllPointBarLabelEditRule, CivilAirDefenceGetsNoDefaultBars)
{
    SectionFixture member(sample::kAirDefence);
    const Texts before = stateOf(member.section());
    // True means that the text was accepted, not that bars were made.
    EXPECT_TRUE(
        ZuSBEAllPointBarLabelEditRule::buildAbnormitySectionAllVertBars("8C12", &member.section(), {}));
    EXPECT_EQ(stateOf(member.section()), before);
}

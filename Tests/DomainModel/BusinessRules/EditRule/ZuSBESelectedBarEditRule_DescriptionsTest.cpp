/*
 * Checks how a new description text reaches the selected point bars of a rectangular column, a
 * parapet and a civil air defence member. The tests build a SectionFixture, select bars, pass the
 * old and the new text to changeSelectBarInfo and compare the returned flag, the bars' texts and
 * the messages shown. A refused change must leave the bars as they were. The first four tests
 * select single bars placed by count, the last two a row laid out by spacing.
 */
#include "DomainModel/BusinessRules/EditRule/ZuSBESelectedBarEditRule.h"

#include "StaticTexts/Messages.h"
#include "Support/SectionTexts.h"
#include "Support/ShownMessages.h"

#include <gtest/gtest.h>

namespace {

using Rule = ZuSBESelectedBarEditRule;

std::string textsOf(const Rule::Bars& bars)
{
    QStringList texts;
    for (const ZuSBEBarEO* bar : bars)
        texts.append(bar->getSBEBarInfo()->getAsString());
    return texts.join(' ').toStdString();
}

Rule::Bars addMixedBars(SectionFixture& member)
{
    Rule::Bars bars;
    for (const char* text : {"1B20", "1C20", "1B20", "1C20"}) {
        // The size is read before the push, so the bars stand at y = 0, 25, 50 and 75. The kinds
        // alternate to tell a match by old text from a plain run through the selection.
        ZuSBEPointBarEO& bar = member.addPointBar(text, "0|" + intToStr(bars.size() * 25) + "|W");
        bar.setIsByNum(true);
        bars.push_back(&bar);
    }
    return bars;
}

} // namespace

TEST(ZuSBESelectedBarDescriptions, EveryBarGetsItsPartOrNoneChanges)
{
    const char* const unchanged = "1B20 1C20 1B20 1C20";
    // With 2C20+2B20 the old 2B20 part becomes C20 and the old 2C20 part B20, so B C B C turns
    // into C B C B. 3B20+1C20 keeps the total of four but has 3 and 1 bars where 2 and 2 are
    // needed; the last text has three parts for two.
    const struct
    {
        const char* text;
        const char* bars;
        QStringList messages;
    } cases[] = {
        {"4C22", "1C22 1C22 1C22 1C22", {}},        {"2C20+2B20", "1C20 1B20 1C20 1B20", {}},
        {"5C20", unchanged, {kTotalBarCountFixed}}, {"2C20+3B20", unchanged, {kTotalBarCountFixed}},
        {"3B20+1C20", unchanged, {kBarCountFixed}}, {"1B20+1C20+2C22", unchanged, {kJoinedPartsFixed}}};
    const ShownMessages messages;
    for (const int id : {sample::kRectangularColumn, sample::kParapet, sample::kAirDefence}) {
        for (const auto& c : cases) {
            SCOPED_TRACE(testing::Message() << id << ", " << c.text);
            SectionFixture member(id);
            Rule::Bars bars = addMixedBars(member);
            EXPECT_EQ(Rule::changeSelectBarInfo(&member.section(), bars, "2B20+2C20", c.text),
                      c.messages.isEmpty());
            EXPECT_EQ(textsOf(bars), c.bars);
            EXPECT_EQ(messages.takeAll(), c.messages);
        }
    }
}

TEST(ZuSBESelectedBarDescriptions, AColumnFindsAllBarsBeforeItChangesOne)
{
    SectionFixture member(sample::kRectangularColumn);
    Rule::Bars bars = addMixedBars(member);
    // The old text claims three 1B20 but the selection has two, so the search fails at the third,
    // and the two found before it must still be unchanged.
    EXPECT_FALSE(Rule::changeSelectBarInfo(&member.section(), bars, "3B20+1C20", "4C22"));
    EXPECT_EQ(textsOf(bars), "1B20 1C20 1B20 1C20");

    Rule::Bars used;
    // The used list collects the bars already handed out, so the same text leads to the next bar
    // and in the end to null.
    EXPECT_EQ(Rule::getSBEPointBar("1C20", bars, used), bars[1]);
    EXPECT_EQ(Rule::getSBEPointBar("1C20", bars, used), bars[3]);
    EXPECT_FALSE(Rule::getSBEPointBar("1C20", bars, used));
}

TEST(ZuSBESelectedBarDescriptions, BarsByCountGetNoSpacing)
{
    SectionFixture member(sample::kParapet);
    const ShownMessages messages;
    Rule::Bars bars = addMixedBars(member);
    EXPECT_FALSE(Rule::changeSelectBarInfo(&member.section(), bars, "2B20+2C20", "A8@200"));
    EXPECT_EQ(messages.takeAll(), QStringList{kNotToSpacing});
}

TEST(ZuSBESelectedBarDescriptions, AmongBarsWithAnUnreadTextTheNewOneGoesInTurn)
{
    const ShownMessages messages;
    for (const int id : {sample::kRectangularColumn, sample::kParapet, sample::kAirDefence}) {
        SectionFixture member(id);
        Rule::Bars bars = addMixedBars(member);
        bars[2]->setBarInfo(nullptr);
        // The old text names three bars for a selection of four, and 3C22 is still refused: the
        // new total has to match the selection. With 3C22+1C25 the bars take the parts in
        // selection order.
        EXPECT_FALSE(Rule::changeSelectBarInfo(&member.section(), bars, "1B20+2C20", "3C22"));
        EXPECT_FALSE(Rule::changeSelectBarInfo(&member.section(), bars, "1B20+2C20", "C22@200"));
        EXPECT_EQ(messages.takeAll(), (QStringList{kTotalBarCountFixed, kNotToSpacing}));
        EXPECT_TRUE(Rule::changeSelectBarInfo(&member.section(), bars, "1B20+2C20", "3C22+1C25"));
        EXPECT_EQ(textsOf(bars), "1C22 1C22 1C22 1C25");
    }
}

TEST(ZuSBESelectedBarDescriptions, ARowOfALineMemberIsLaidAnewForAnotherSpacing)
{
    SectionFixture member(sample::kParapet);
    ZuSBESectionBarEO& section = member.section();
    section.setCurSBEBarInfo("C10@200", PointBar);
    ZuSBEBarEO* row = Rule::createMultiPointBar(&section, section.getCurSBEBarInfo(),
                                                R"((0|-300|W)\(0|300|W)\L)", {PointBar, 2, 0}, true);
    member.addPointBar("1C8", "20|0|W");
    Rule::Bars selection{row};
    EXPECT_TRUE(Rule::changeSelectBarInfo(&section, selection, "C10@200", "C12@200"));
    EXPECT_EQ(textsOf({row}), "C12@200");

    const Texts before = stateOf(section);
    EXPECT_FALSE(
        Rule::changeSelectBarInfo(&section, selection, "C12@200", "C12@600")); // no bar between the ends
    EXPECT_EQ(stateOf(section), before);
    EXPECT_EQ(selection, Rule::Bars{row});

    row->setBarInfo(nullptr); // a stored text that can't be read
    EXPECT_TRUE(Rule::changeSelectBarInfo(&section, selection, "", "C12@150"));
    EXPECT_EQ(selection, Rule::Bars{row});
    member.recalculate();
    const Texts bars = pointBarTexts(section);
    // Skips the four texts listed before the row's. A length of 600 at 150 makes four gaps, so
    // three bars between the bare ends, and the row keeps its place before the 1C8 added after it.
    EXPECT_EQ(Texts(bars.begin() + 4, bars.end()),
              (Texts{"C12@150 0,-150", "C12@150 0,0", "C12@150 0,150", "1C8 20,0"}));
}

TEST(ZuSBESelectedBarDescriptions, ARowOfCivilAirDefenceTakesAnyCountOrSpacing)
{
    SectionFixture member(sample::kAirDefence);
    ZuSBEPointBarEO& row = member.pointBar(1);
    Rule::Bars selection{&row};
    EXPECT_TRUE(Rule::changeSelectBarInfo(&member.section(), selection, "C16@200", "4C18"));
    EXPECT_EQ(row.getPointCount(), 4);
    EXPECT_TRUE(row.getIsByNum());
    EXPECT_FALSE(Rule::changeSelectBarInfo(&member.section(), selection, "4C18", " "));
    EXPECT_TRUE(Rule::changeSelectBarInfo(&member.section(), selection, "4C18", "C16@100"));
    // The point count for a spacing is read after a recalculation, while the one for 4C18 is there
    // at once.
    member.recalculate();
    EXPECT_EQ(row.getPointCount(), 11);
    EXPECT_FALSE(row.getIsByNum());
}

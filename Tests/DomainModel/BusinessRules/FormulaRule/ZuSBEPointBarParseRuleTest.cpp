/*
 * Checks the text side of point bars: adding up, splitting and merging bar texts, turning a
 * spacing into a count, and picking the text or diameter of one bar by its index. Several tests
 * are tables of a text and its expected result; where a method needs a parsed description,
 * describe builds one for the given member type. Depending on the method, unreadable text comes
 * back unchanged, gives an empty or zero result, or throws ZuBarInfoParseError.
 */
#include "DomainModel/BusinessRules/FormulaRule/ZuSBEPointBarParseRule.h"

#include "BarInfoModel/BarInfo/Column/TColumnVertBarInfosEx.h"
#include "BarInfoModel/BarInfo/Core/TBarInfosOf.h"
#include "BarInfoModel/BarInfo/Core/ZuBarInfoParseError.h"
#include "BarInfoModel/BarInfo/General/TMutexNSpace1BarInfos1.h"
#include "DomainModel/BusinessRules/BarBuilder/ZuSBEBarBuilderFactory.h"
#include "DomainModel/EntityObjects/ZuSBEBarInfoEO.h"
#include "Modeling/DebugMessageMgr.h"
#include "Support/SampleSections.h"

#include <gtest/gtest.h>

using Rule = ZuSBEPointBarParseRule;

class ZuSBEPointBarParseRuleTest : public testing::Test
{
protected:
    // The description of a member's point bars.
    std::unique_ptr<ZuSBEBarInfoEO> describe(EnElmentType elementType, const QString& text)
    {
        // Kept in the fixture because the description is made with a raw pointer to the builder.
        // The next call replaces it, so finish with one description before asking for another.
        m_builder = ZuSBEBarBuilderFactory().createBarBuilder(elementType);
        return ZuSBEBarInfoEO::createSBEBarInfo(m_builder.get(), text, PointBar);
    }

private:
    SampleSections m_samples; // their document has the diameters
    std::unique_ptr<IZuSBEBarBuilder> m_builder;
};

TEST_F(ZuSBEPointBarParseRuleTest, AddsUpEqualBarsOfATypedText)
{
    // Equal bars are added up at the place of the first, even with others between them, and a mark
    // makes a bar a kind of its own. No count means one, so C20+2C20 gives 3C20. An incomplete or
    // unreadable part, or one with a spacing, leaves the whole text unchanged. The sum 4000000000
    // exceeds a 32-bit int, so the adding needs a wider number.
    const struct
    {
        EnElmentType elementType;
        const char* text;
        const char* expected;
    } cases[] = {
        {Elment_Column, "2B20+2C20+2B20", "4B20+2C20"},
        {Elment_Column, "*2C20+2C20+*1C20+#1C20", "*3C20+2C20+#1C20"},
        {Elment_Column, " 2C20 + 3c20", "5C20"},
        {Elment_Column, "2 c 20", "2 c 20"}, // without "+" as it is
        {Elment_Column, "2B20+", "2B20+"},
        {Elment_Column, "2B20+2X20+2B20", "2B20+2X20+2B20"},
        {Elment_Column, "2B20+C12@150", "2B20+C12@150"},
        {Elment_Eave, "C20+2C20+4C16", "3C20+4C16"},
        {Elment_Eave, "2000000000C20+2000000000C20", "4000000000C20"}, // for the grammar to refuse
        {Elment_RF, "2C20+*2C20", "2C20+*2C20"},                       // only columns have marks
        {Elment_RF, "", ""},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.text);
        EXPECT_EQ(Rule::transBarInfoText(c.elementType, c.text), c.expected);
    }
}

TEST_F(ZuSBEPointBarParseRuleTest, TurnsASpacingIntoACount)
{
    // The count is the length divided by the spacing, rounded down: 1000 / 150 gives 6. At 149.9
    // no whole spacing fits and the text is refused, as it is for a spacing that is zero, negative
    // or no number. 4C12 has no spacing and passes unchanged even for a length of 10.
    const struct
    {
        const char* text;
        double length;
        const char* expected; // null: refused
    } cases[] = {
        {"C12@150", 1000, "6C12"},  {"C12-150", 1000, "6C12"},   {"#*C12@150", 1000, "*#6C12"},
        {"4C12", 10, "4C12"},       {"C12@150", 149.9, nullptr}, {"C12@150", 150, "1C12"},
        {"C12@0", 1000, nullptr},   {"C12@wide", 1000, nullptr}, {"C12@-150", 1000, nullptr},
        {"0C12@150", 1000, "6C12"},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.text);
        QString text = c.text;
        EXPECT_EQ(Rule::convertSpaceToCount(text, c.length), bool(c.expected));
        if (c.expected) {
            EXPECT_EQ(text, c.expected);
        }
    }
}

TEST_F(ZuSBEPointBarParseRuleTest, TakesTextsApartIntoSingleBars)
{
    // The thickest bars move to the ends and the others keep their order between them. Of three
    // CFE25, two go to the front and one to the back. In 2B20+2C20 all diameters are equal, and
    // the two C20, which come last, take the ends.
    const struct
    {
        const char* text;
        const char* split;
        const char* thickestAtBothEnds;
    } cases[] = {
        {"2B20+2C20", "1B20+1B20+1C20+1C20", "1C20+1B20+1B20+1C20"},
        {"2C20+2C25", "1C20+1C20+1C25+1C25", "1C25+1C20+1C20+1C25"},
        {"1C16+3CFE25+1C20", "1C16+1CFE25+1CFE25+1CFE25+1C20", "1CFE25+1CFE25+1C16+1C20+1CFE25"},
        {"*2C25", "*1C25+*1C25", "*1C25+*1C25"},
        {"2ΦC 25+1Φ2 20", "1C25+1C25+1BF20", "1C25+1BF20+1C25"},
        {"1C25", "1C25", "1C25"},
        {"", "", ""},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.text);
        EXPECT_EQ(Rule::splitBarInfoText(c.text).join('+'), c.split);
        EXPECT_EQ(Rule::arrangeBarInfoTextByDiameter(c.text), c.thickestAtBothEnds);
        QStringList parsed;
        Rule::parseBarInfoParts(c.text, parsed);
        EXPECT_EQ(parsed.join('+'), c.split);
    }
    QStringList parsed{"1C8"};
    EXPECT_THROW(Rule::parseBarInfoParts("2B20+?", parsed), ZuBarInfoParseError);
}

TEST_F(ZuSBEPointBarParseRuleTest, ReadsTheDiameterBehindTheGrade)
{
    for (const char* text : {"1B25", "1BF25", "1BFE25", "*1CE25", "#1C25"})
        EXPECT_EQ(Rule::getDiameterFromText(text), 25) << text;
    EXPECT_EQ(Rule::getDiameterFromText("1C6.5"), 6.5);
    EXPECT_EQ(Rule::getDiameterFromText(""), 0);
}

TEST_F(ZuSBEPointBarParseRuleTest, MergesNeighboursOnly)
{
    // Unlike transBarInfoText, the merge doesn't reach past a different bar, and it answers an
    // incomplete text with an empty one.
    EXPECT_EQ(Rule::mergeSameBarInfoText("1C20+1C20+1C16+1C20"), "2C20+1C16+1C20");
    EXPECT_EQ(Rule::mergeSameBarInfoText("*1C20+*1C20+1C20"), "*2C20+1C20");
    EXPECT_EQ(Rule::mergeSameBarInfoText("1C20+"), "");
    EXPECT_EQ(Rule::mergeSameBarInfoText(""), "");
}

TEST_F(ZuSBEPointBarParseRuleTest, SplitsATextAfterSomeBars)
{
    // The cut may fall inside a part: a count of 5 takes 4C25 and one *C20, and the mark stays on
    // both halves. The text has 12 bars, so from 12 on nothing is left for the others.
    const struct
    {
        int count;
        const char* first;
        const char* others;
    } cases[] = {
        {0, "", "4C25+*8C20"},      {3, "3C25", "1C25+*8C20"}, {4, "4C25", "*8C20"},
        {5, "4C25+*1C20", "*7C20"}, {12, "4C25+*8C20", ""},    {99, "4C25+*8C20", ""},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.count);
        QString first;
        QString others;
        Rule::parseBarInfo("4C25+*8C20", first, others, c.count);
        EXPECT_EQ(first, c.first);
        EXPECT_EQ(others, c.others);
    }
}

TEST_F(ZuSBEPointBarParseRuleTest, WritesTheTextOfOneBar)
{
    TColumnVertBarInfosEx columnBars;
    columnBars.setAsString("2C25+*3C20");
    TMutexNSpace1BarInfos1 lineBars;
    lineBars.setAsString("2C25+3C20");
    const auto columnInfo = describe(Elment_Column, "2C25+*3C20");

    // Indexes start at 0 and run through the parts: 0 and 1 are C25, 2 to 4 are *C20, and 5 is
    // past the end. The line bars were given the same text without the mark, so it is removed from
    // the expected text.
    const struct
    {
        int index;
        const char* text;
        double diameter;
    } cases[] = {{0, "1C25", 25}, {1, "1C25", 25}, {2, "*1C20", 20}, {4, "*1C20", 20}, {5, "", 0}};
    for (const auto& c : cases) {
        SCOPED_TRACE(c.index);
        EXPECT_EQ(Rule::getBarInfoTextOfBar(columnInfo.get(), c.index), c.text);
        EXPECT_EQ(Rule::getOneBarNormalizedText("2C25+*3C20", c.index), c.text);
        EXPECT_EQ(Rule::getOneBseBarInfo(&columnBars, c.index), c.text);
        EXPECT_EQ(Rule::getOneBarDiameter(&columnBars, c.index), c.diameter);
        EXPECT_EQ(Rule::getBarTextAtIndex(lineBars, c.index), QString(c.text).remove('*'));
    }
    // A spacing has no count that could run out, so index 7 still gives a bar.
    EXPECT_EQ(Rule::getBarInfoTextOfBar(describe(Elment_Column, "#C12@150").get(), 7), "#1C12");
    EXPECT_EQ(Rule::getBarInfoTextOfBar(describe(Elment_Eave, "A8@200").get(), 7), "1A8");
    columnBars.setAsString("C12@150+2C20"); // a list knows only its counted bars
    EXPECT_EQ(Rule::getOneBseBarInfo(&columnBars, 0), "1C20");
    EXPECT_EQ(Rule::getBarInfoTextOfBar(nullptr, 0), "");
    EXPECT_EQ(Rule::getOneBarNormalizedText("2C25+", 0), "");
}

TEST_F(ZuSBEPointBarParseRuleTest, FindsABarInRowsBySpacing)
{
    TBarInfosOf<TNSpace1BarInfo, BarListForm{.separator = '/'}> rows[2];
    rows[0].setAsString("2C12/2C10@200"); // the last spacing holds for the row
    rows[1].setAsString("1C16@150");
    const std::vector<const TBarInfos*> all{&rows[0], &rows[1]};

    // The first row takes up indexes 0 and 1, as many as its first item 2C12 counts, and C10
    // doesn't appear. The second row has index 2, and 3 is past both.
    const char* const expected[] = {"C12@200", "C12@200", "C16@150", ""};
    for (int i = 0; i < 4; ++i)
        EXPECT_EQ(Rule::getOneBaseVertBarInfo(&all, i), expected[i]) << i;
}

TEST_F(ZuSBEPointBarParseRuleTest, CountsAndComparesBars)
{
    EXPECT_EQ(Rule::parseColumnVertBarCount("2C25+3C20"), 5);
    EXPECT_EQ(Rule::parseColumnVertBarCount(""), 0);
    EXPECT_THROW(Rule::parseColumnVertBarCount("2?"), ZuBarInfoParseError);
    EXPECT_EQ(Rule::getColumnVertBarsCount("2C25+3C20"), 5);
    EXPECT_EQ(Rule::getColumnVertBarsCount("2?"), 0);

    TColumnVertBarInfosEx bars;
    TColumnVertBarInfosEx others;
    // Counts are compared part by part, without grade or diameter: 2 and 3 match 2 and 3, but 3
    // and 2 fail although the total is 5 as well.
    bars.setAsString("2C25+3C20");
    others.setAsString("2B16+3B16");
    EXPECT_EQ(Rule::getAllBarCount(&bars), 5);
    EXPECT_TRUE(Rule::checkBarNum(&bars, &others));
    others.setAsString("3B16+2B16");
    EXPECT_FALSE(Rule::checkBarNum(&bars, &others));
    others.setAsString("2B16+3B16+1B16");
    EXPECT_FALSE(Rule::checkBarNum(&bars, &others));

    TMutexNSpace1BarInfos1 lineBars;
    lineBars.setAsString("4C20");
    EXPECT_FALSE(Rule::hasSpacedItem(lineBars));
    lineBars.setAsString("A8@200");
    EXPECT_TRUE(Rule::hasSpacedItem(lineBars));
    EXPECT_TRUE(Rule::hasSpaceInfo(describe(Elment_RF, "A8@200").get(), Elment_RF));
    EXPECT_FALSE(Rule::hasSpaceInfo(describe(Elment_RF, "4A8").get(), Elment_RF));
}

TEST_F(ZuSBEPointBarParseRuleTest, ReportsWhatIsMissing)
{
    // Set up before the calls so that it records their warnings. A null argument must be reported
    // under the method's name and still give an empty text, 0 or false.
    const pelk::DebugWarningRecorder warnings;
    EXPECT_EQ(Rule::getOneBseBarInfo(nullptr, 0), "");
    EXPECT_TRUE(warnings.contains("ZuSBEPointBarParseRule::getOneBseBarInfo", "pBarInfo为空"));
    EXPECT_EQ(Rule::getAllBarCount(nullptr), 0);
    EXPECT_TRUE(warnings.contains("ZuSBEPointBarParseRule::getAllBarCount", "pBufBarInfo为空"));
    EXPECT_FALSE(Rule::checkBarNum(nullptr, nullptr));
    EXPECT_TRUE(warnings.contains("ZuSBEPointBarParseRule::checkBarNum", "oOldBufBarInfo为空"));
}

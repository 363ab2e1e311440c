/*
 * Checks the arithmetic on texts such as elevations and formulas: adding to the number in them,
 * calculating, splitting into summands, picking out digits and rounding.
 */
#include "DomainModel/ZuSBECommon/ValueText.h"

#include "DomainModel/ZuSBECommon/Rounding.h"

#include <gtest/gtest.h>

#include <cmath>

TEST(ValueText, AddsToTheNumberOfAnElevation)
{
    // The number moves behind the name, so "30+ht" and 10 give "ht+40". A sum of zero disappears,
    // and so does a remainder of 0.001.
    const struct
    {
        const char* elevation;
        double value;
        const char* expected;
    } cases[] = {
        {"ht-30", 10, "ht-20"},  {"ht", 5, "ht+5"},       {"Ht+5", -5, "ht"},
        {"-hb+5", 10, "-hb+15"}, {"-ht", 3, "-ht+3"},     {"-ht", -0.05, "-ht-0.05"},
        {"30+ht", 10, "ht+40"},  {"12.5", 0.25, "12.75"}, {"ht+0.001", 0, "ht"},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.elevation);
        bool ok = false;
        EXPECT_EQ(addValueToString(c.elevation, c.value, ok), c.expected);
        EXPECT_TRUE(ok);
    }

    bool ok = true;
    EXPECT_EQ(addValueToString("ht+x", 1, ok), "");
    EXPECT_FALSE(ok);
}

TEST(ValueText, CalculatesFormulas)
{
    const struct
    {
        const char* formula;
        bool rounded;
        bool isValid;
        double expected;
    } cases[] = {
        {"(3+4)*2", false, true, 14},  {"25+25/2+8", false, true, 45.5},
        {"25+25/2+8", true, true, 46}, {"-2.5", true, true, -3},
        {"0.4", true, true, 0},        {"bhc+1", false, false, 0},
        {"1/0", true, false, 0},       {"", false, false, 0},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.formula);
        // Starts at 99 to show that a formula that cannot be calculated sets the value to 0.
        double value = 99;
        EXPECT_EQ(parserFormula(c.formula, value, c.rounded), c.isValid);
        EXPECT_EQ(value, c.expected);
    }
}

TEST(ValueText, TakesSumsApart)
{
    // The old entry must vanish, as the list is replaced and not extended. Signs are lost in the
    // split: "-2*bhc" comes back as "2*bhc".
    QStringList summands{"old"};
    analysisStr("ha-2*bhc+100", summands);
    EXPECT_EQ(summands, QStringList({"ha", "2*bhc", "100"}));
    analysisStr("5-", summands);
    EXPECT_EQ(summands, QStringList({"5", ""}));
    analysisStr("", summands);
    EXPECT_EQ(summands, QStringList(""));
}

TEST(ValueText, NumbersInTexts)
{
    EXPECT_EQ(getNumber("1.5*la"), "1.5");
    // Letters between digits are skipped, but a text that starts with a letter gives nothing.
    EXPECT_EQ(getNumber("12ab3"), "123");
    EXPECT_EQ(getNumber("abc12"), "");
    EXPECT_EQ(getNumber(""), "");

    EXPECT_EQ(trimPolyLabTextValue("H"), "H");
    EXPECT_EQ(trimPolyLabTextValue("2449.6"), "2450");
    // This half goes to -2, whereas roundToInt turns -2.5 into -3.
    EXPECT_EQ(trimPolyLabTextValue("-2.5"), "-2");
    EXPECT_EQ(trimPolyLabTextValue("h"), "0");
}

TEST(Rounding, HalvesAwayFromZero)
{
    const struct
    {
        double value;
        double expected;
    } cases[] = {{0.45, 0}, {0.5, 1}, {-0.4, 0}, {-0.5, -1}, {2.5, 3}, {-2.5, -3}, {NAN, 0}};
    for (const auto& c : cases)
        EXPECT_EQ(roundToInt(c.value), c.expected) << c.value;
    // EXPECT_EQ takes -0.0 and 0 as equal, so the sign needs a check of its own.
    EXPECT_FALSE(std::signbit(roundToInt(-0.45))); // "-0" would show in the input boxes
}

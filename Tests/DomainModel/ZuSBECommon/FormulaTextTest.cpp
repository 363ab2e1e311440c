/*
 * Checks the small language in which points and lines are written as texts: operands, then a
 * keyword, separated by | for points and by a backslash for lines. The splitting tests share
 * expectSplit, which takes either splitter as a function pointer. The others cover brackets,
 * prefixes for count or spacing, the building of formulas and the snap type of a keyword.
 */
#include "DomainModel/ZuSBECommon/FormulaText.h"

#include <gtest/gtest.h>

namespace {

struct SplitCase
{
    const char* name;
    const char* formula;
    const char* first;
    const char* second;
    const char* third;
    const char* keyword;
};

using Splitter = void (*)(QString, QString&, QString&, QString&, QString&);

void expectSplit(Splitter split, const SplitCase& c)
{
    SCOPED_TRACE(c.name);
    // second and third start with a text of their own, because the splitters must leave them
    // untouched when the formula has fewer operands.
    QString first, second("kept"), third("kept"), keyword;
    split(c.formula, first, second, third, keyword);
    EXPECT_EQ(first, c.first);
    EXPECT_EQ(second, c.second);
    EXPECT_EQ(third, c.third);
    EXPECT_EQ(keyword, c.keyword);
}

} // namespace

TEST(FormulaText, SplitsPointFormulas)
{
    // Separators count only outside brackets. At most three operands are taken off, so with four
    // the keyword is "|d|X". In "a)|b(|c" the first separator follows an unmatched closing bracket
    // and doesn't count; the next bracket evens that out, so the text is split at "|c".
    const SplitCase cases[] = {
        {"name", "Z3", "Z3", "kept", "kept", "Z3"},
        {"one operand", "G1|S", "G1", "kept", "kept", "|S"},
        {"two operands in brackets", "(G1|S)|(G2|S)|I0", "(G1|S)", "(G2|S)", "kept", "|I0"},
        {"three operands", "P|L|d|OF", "P", "L", "d", "|OF"},
        {"four operands", "a|b|c|d|X", "a", "b", "c", "|d|X"},
        {"separators only in brackets", "(G1|S)", "(G1|S)", "kept", "kept", "(G1|S)"},
        {"closed before opened", "a)|b(|c", "a)|b(", "kept", "kept", "|c"},
        {"line separators do not count", "((P0\\P3\\L)|M)\\x|S", "((P0\\P3\\L)|M)\\x", "kept", "kept", "|S"},
        {"nothing", "", "", "kept", "kept", ""},
    };
    for (const SplitCase& c : cases)
        expectSplit(splitPointFormula, c);
}

TEST(FormulaText, SplitsLineFormulas)
{
    // A line needs two operands at least: "P0\L" returns the whole text as its keyword, whereas a
    // point formula such as "G1|S" is split with one.
    const SplitCase cases[] = {
        {"line", "(0.000|0.000|W)\\(1.000|0.000|W)\\L", "(0.000|0.000|W)", "(1.000|0.000|W)", "kept", "\\L"},
        {"arc", "P0\\P1\\P2\\A", "P0", "P1", "P2", "\\A"},
        {"one operand is no line", "P0\\L", "P0", "kept", "kept", "P0\\L"},
        {"name", "X2", "X2", "kept", "kept", "X2"},
    };
    for (const SplitCase& c : cases)
        expectSplit(splitLineFormula, c);
}

TEST(FormulaText, SplitsATextIntoItself)
{
    QString formula = "G0|G1|I0", second, third, keyword;
    // The formula is passed by value, so writing the first operand back into the same variable
    // can't disturb the splitting.
    splitPointFormula(formula, formula, second, third, keyword);
    EXPECT_EQ(formula + "," + second + "," + keyword, "G0,G1,|I0");
}

TEST(FormulaText, DropsAllEnclosingBrackets)
{
    const struct
    {
        const char* text;
        // Brackets go as long as the text both starts with an opening and ends with a closing one.
        // They aren't matched with each other, so "(a)|(b)" loses its outer two as well.
        const char* expected;
    } cases[] = {{"((G1|S))", "G1|S"}, {"(a)|(b)", "a)|(b"}, {"()", ""}, {"(", "("}, {"", ""}, {"(a", "(a"}};
    for (const auto& c : cases)
        EXPECT_EQ(deleteBraces(c.text), c.expected) << c.text;
    EXPECT_EQ(addBraces("(a)"), "((a))");
}

TEST(FormulaText, CountAndSpacingPrefixes)
{
    const struct
    {
        const char* text;
        // A colon ends a count and a semicolon a spacing. A colon is accepted even with no number
        // before it and then gives 0; a lone semicolon or both prefixes together are refused.
        bool accepted;
        int count;
        int spacing;
        const char* rest;
    } cases[] = {
        {"3:G1|M", true, 3, 0, "G1|M"},  {"12;G1|S", true, 0, 12, "G1|S"},
        {"x:G1|S", true, 0, 0, "G1|S"},  {":G1|S", true, 0, 0, "G1|S"},
        {";G1|S", false, 0, 0, ";G1|S"}, {"3:12;G1|S", false, 0, 0, "3:12;G1|S"},
        {"G1|S", false, 0, 0, "G1|S"},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.text);
        QString formula = c.text;
        // Starting from -1 shows that both numbers are set to 0 even when the prefix is refused.
        int count = -1, spacing = -1;
        EXPECT_EQ(splitCountOrSpacePrefix(formula, count, spacing), c.accepted);
        EXPECT_EQ(count, c.count);
        EXPECT_EQ(spacing, c.spacing);
        EXPECT_EQ(formula, c.rest);
    }
    EXPECT_EQ(getPointFormulaWithCountOrSpace("G1|M", 3, false), "3:G1|M");
    EXPECT_EQ(getPointFormulaWithCountOrSpace("G1|M", 200, true), "200;G1|M");
}

TEST(FormulaText, WorldPointsHaveThreeDecimals)
{
    EXPECT_EQ(getWorldPointFormula({100, -25.5}), "100.000|-25.500|W");
    // Values under half a thousandth are lost, and large ones must not switch to an exponent.
    EXPECT_EQ(getWorldPointFormula({0.0004, 1e6}), "0.000|1000000.000|W");
}

TEST(FormulaText, PointFromTheCoordinatesOfTwoPoints)
{
    // The brackets keep the separators of "G0|G1|I0" from being counted when the result is split
    // again: it has three operands and the keyword "|LLP". The flag is written as 0 for true and 1
    // for false.
    EXPECT_EQ(getLessPointFormula("G0|G1|I0", "P1", true), "(G0|G1|I0)|(P1)|0|LLP");
    EXPECT_EQ(getLessPointFormula("Z1", "P1", false), "(Z1)|(P1)|1|LLP");
}

TEST(FormulaText, SnapTypes)
{
    const struct
    {
        const char* keyword;
        // Unknown keywords and an empty one give 5, the same as "|S".
        int type;
    } cases[] = {{"|S", 5}, {"|M", 0}, {"|E", 5}, {"|I0", 8}, {"|I1", 8},
                 {"|W", 5}, {"|V", 2}, {"", 5},   {"|OF", 5}};
    for (const auto& c : cases)
        EXPECT_EQ(getSnapType(c.keyword), c.type) << c.keyword;
}

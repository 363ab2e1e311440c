/*
 * Checks a checker that is built from three parallel lists, one rule per line: a regular
 * expression, a condition on its groups and a pattern for the output, followed by a hint. evaluate
 * writes the normal form of an accepted text or the hint for a refused one. Its result is true or
 * false, and is missing altogether when no rule can be used.
 */
#include "Rebar/ZuValidCheckerByRegExpr.h"

#include <gtest/gtest.h>

using zu::ZuValidCheckerByRegExpr;

namespace {

constexpr char kHint[] = "integer, n*d, n*La, n*Lab, d, Lab or La";

// The lengths that a column's line bar may end in.
ZuValidCheckerByRegExpr columnLengths()
{
    // The lists are matched by position, so a rule must be added at the same place in all three.
    // For "3d" the second expression gives $1 = 3, which lies within -200 to 200, and "$1*d" makes
    // "3*d" of it.
    return {"^[-]?\\d+$\r\n^([-]?\\d+)\\*?[dD]$\r\n^([-]?\\d+)\\*?[lL][aA]$\r\n"
            "^([-]?\\d+)\\*?[lL][aA][bB]$\r\n^[dD]$\r\n^[lL][aA][bB]$\r\n^[lL][aA]$",
            "($0>=-1000)and($0<=1000)\r\n($1>=-200)and($1<=200)\r\n($1>=-5)and($1<=5)and($1<>0)\r\n"
            "($1>=-5)and($1<=5)and($1<>0)\r\n0=0\r\n0=0\r\n0=0",
            "$0\r\n$1*d\r\n$1*La\r\n$1*Lab\r\nd\r\nLab\r\nLa", kHint};
}

ZuValidCheckerByRegExpr maximumOfTwo()
{
    return {"^[mM][aA][xX]\\((\\d+)\\*?[dD]\\s?\\,\\s?(\\d+)\\)$",
            "($1 >= 1) and ($1 <= 200) and ($2 >= 0) and ($2 <= 5000)", "max($1*d,$2)", kHint};
}

} // namespace

TEST(ZuValidCheckerByRegExpr, bringsAcceptedTextsIntoTheirNormalForm)
{
    struct Case
    {
        const char* text;
        ZuValidCheckerByRegExpr checker;
        const char* normalForm;
    };
    const Case cases[] = {
        {"3d", columnLengths(), "3*d"},
        {"3*D", columnLengths(), "3*d"},
        {"-20", columnLengths(), "-20"},
        {"5lab", columnLengths(), "5*Lab"},
        {"la", columnLengths(), "La"},
        {"max(35d, 500)", maximumOfTwo(), "max(35*d,500)"},
        {"x",
         {"nothing\n[\nx", "0=0\n0=0\n1=1", "a\nb\nc", kHint},
         "c"}, // LF alone; a broken rule is passed over
        {"7", {"(\\d)(x)?\r\n.*", "$2=1\r\n0=0", "first\r\n$1$2$0$", kHint}, "7$"}, // unused groups are empty
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.text);
        QString out;
        const auto result = c.checker.evaluate(c.text, out);
        ASSERT_TRUE(result);
        EXPECT_TRUE(result->asBoolean());
        EXPECT_EQ(out, c.normalForm);
    }
}

TEST(ZuValidCheckerByRegExpr, refusesWithTheHint)
{
    const QString fortyDigits(40, '1');
    // The first four have a valid form but miss its condition: 6la gives $1 = 6, above the limit
    // of 5. The forty digits exceed a 64-bit integer and must be refused, not wrapped into the
    // range.
    for (const QString& text :
         {QString("0la"), QString("6la"), QString("201d"), QString("1001"), QString("5\n"), QString("１２"),
          QString(), QString("5 "), QString("x5"), fortyDigits, '-' + fortyDigits, fortyDigits + 'd'}) {
        SCOPED_TRACE(text.toStdString());
        QString out = text;
        const auto result = columnLengths().evaluate(out, out); // one text for both is allowed
        ASSERT_TRUE(result);
        EXPECT_FALSE(result->asBoolean());
        EXPECT_EQ(out, kHint);
    }
}

TEST(ZuValidCheckerByRegExpr, givesNoResultWithoutAUsableRule)
{
    // One checker has empty lists, the other an expression that does not compile.
    const ZuValidCheckerByRegExpr checkers[] = {{"", "", "", kHint}, {"(", "0=0", "$0", kHint}};
    for (const ZuValidCheckerByRegExpr& checker : checkers) {
        QString out;
        EXPECT_FALSE(checker.evaluate("5", out));
        EXPECT_EQ(out, kHint);
    }
}

/*
 * Checks the helpers that search, cut, replace and format text. Positions count from 0 with -1 for
 * "not found", while occurrences and fields count from 1. Ranges outside the text are cut down to
 * it or give an empty text.
 */
#include "Common/VSRText.h"

#include <gtest/gtest.h>

#include <limits>

namespace {

TEST(VSRText, FindsAndCounts)
{
    EXPECT_EQ(pos("b", "abcb"), 1);
    EXPECT_EQ(rPos("b", "abcb"), 3);
    EXPECT_EQ(pos("B", "abcb"), -1);
    EXPECT_EQ(pos("", "abcb"), 0);
    EXPECT_EQ(rPos('x', "abcb"), -1);
    EXPECT_EQ(posN('b', "abcb", 2), 3);
    EXPECT_EQ(posN('b', "abcb", 3), -1);
    EXPECT_EQ(posN('b', "abcb", 0), -1);
    EXPECT_EQ(occurs(QChar(u'，'), "1，2，3"), 2);
}

TEST(VSRText, CutsWithinTheText)
{
    EXPECT_EQ(copy("abcd", 1, 2), "bc");
    // A negative start moves to 0 and the count stays 2; the three positions before the text use
    // up none of it.
    EXPECT_EQ(copy("abcd", -3, 2), "ab");
    EXPECT_EQ(copy("abcd", 2), "cd");
    // Start plus count would overflow an int here.
    EXPECT_EQ(copy("abcd", 2, std::numeric_limits<int>::max()), "cd");
    EXPECT_EQ(copy("abcd", 9, 1), "");
    EXPECT_EQ(leftStr("abcd", 9), "abcd");
    EXPECT_EQ(leftStr("abcd", -1), "");
    EXPECT_EQ(rightStr("abcd", 3), "bcd");
    EXPECT_EQ(rightStr("abcd", -1), "");
}

TEST(VSRText, TakesFieldsAtEverySeparator)
{
    const struct
    {
        const char* text;
        char separator;
        // A field past the last one is empty, just like the field between two adjacent separators.
        int n;
        const char* field;
    } cases[] = {
        {"2,4:3,", ',', 1, "2"}, {"2,4:3,", ',', 2, "4:3"},  {"2,4:3,", ',', 3, ""}, {"2,4:3,", ',', 4, ""},
        {"a//b", '/', 2, ""},    {"a//b", '/', 3, "b"},      {"a//b", '/', 4, ""},   {"a//b", '/', 0, ""},
        {"", ',', 1, ""},        {"whole", ',', 1, "whole"},
    };
    for (const auto& c : cases)
        EXPECT_EQ(getSubString(c.text, c.separator, c.n), c.field) << c.text << ' ' << c.n;
}

TEST(VSRText, ReplacesInOnePass)
{
    // Inserted text is not searched again, or this would not end.
    EXPECT_EQ(stringReplace("aa", "a", "aa"), "aaaa");
    EXPECT_EQ(stringReplace("aa", "", "aa"), "aa");
    EXPECT_EQ(stringReplace("Aa", "a", "b"), "Ab");
    EXPECT_EQ(stringReplace("Aa", "a", "b", Qt::CaseInsensitive), "bb");
}

TEST(VSRText, FormatsInOnePass)
{
    // The inserted "%2" stays as it is, which a chain of QString::arg() calls would not guarantee.
    EXPECT_EQ(format("%1@%2", "%2", 150), "%2@150");
    EXPECT_EQ(format("%s, %2 of %1%", QString("间距"), qint64(1) << 40), "间距, 1099511627776 of 间距%");
    EXPECT_EQ(format("%1%2", 'C', QChar(u'×')), "C×");
    // Placeholders without an argument remain in the text.
    EXPECT_EQ(format("%1 %3 %0 %", 1), "1 %3 %0 %");
    EXPECT_EQ(format("%1"), "%1");
}

} // namespace

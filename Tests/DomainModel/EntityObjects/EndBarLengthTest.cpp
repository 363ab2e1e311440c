/*
 * Checks the length computed from an end text, given d = 20, an anchorage of 600, ha = 300 and bhc
 * = 25.
 */
#include "DomainModel/EntityObjects/EndBarLength.h"

#include <gtest/gtest.h>

TEST(EndBarLength, ByText)
{
    struct Case
    {
        const char* text;
        double length;
    };
    // For example, ha-bhc+15*d is 300 - 25 + 300 = 575. Unreadable or too long gives 0.
    const Case cases[] = {{"500", 500},   {"10000", 10000},  {"12000", 0},         {"", 0},
                          {"abc", 0},     {"d", 20},         {"*d", 20},           {"35d", 700},
                          {"35*d", 700},  {"la", 600},       {"1.5lae", 900},      {"2*laf", 1200},
                          {"ha+50", 350}, {"ha-2*bhc", 250}, {"ha-bhc+15*d", 575}, {"-50+2d", 40},
                          {"ha-50", 300}};
    for (const Case& c : cases)
        EXPECT_EQ(endBarLength(c.text, {20, 600, 300, 25}, true), c.length) << c.text;
    EXPECT_EQ(endBarLength("ha+50", {20, 600, 300, 25}, false), 600);
}

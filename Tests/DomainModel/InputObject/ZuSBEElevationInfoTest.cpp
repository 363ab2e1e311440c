/*
 * Checks that elevation info is read from a text of exactly three parts split by semicolons, two
 * numbers and a label.
 */
#include "DomainModel/InputObject/ZuSBEElevationInfo.h"

#include <gtest/gtest.h>

TEST(ZuSBEElevationInfo, ReadsOnlyTextsOfThreeParts)
{
    struct Case
    {
        const char* text;
        const char* result;
    };
    static constexpr Case kCases[] = {
        {"1.5;-2;abc", "1.5;-2;abc"}, {"0;0;", "0;0;"},       {"x;3;", "0;3;"},
        {"1;2", "7;8;old"},           {"1;2;3;4", "7;8;old"}, {"", "7;8;old"},
    };
    for (const Case& c : kCases) {
        SCOPED_TRACE(c.text);
        ZuSBEElevationInfo info;
        // Known values come first, so a text that is refused shows as unchanged. An unreadable
        // number in a text of three parts becomes 0 instead.
        info.setElevationInfo(7, 8, "old");
        info.setElevationInfo(c.text);
        EXPECT_EQ(info.getElevationInfo(), c.result);
    }
}

/*
 * Checks how bar descriptions are merged into one text, with counts added up by kind and kinds
 * kept in order of first appearance.
 */
#include "DomainModel/ZuSBELabel/BarGroupText.h"

#include <gtest/gtest.h>

TEST(BarGroupTextTest, AddsUpDescriptions)
{
    // A bar without a count adds 1, so C25 and 4C25 make 5C25, yet alone it stays C25. The last
    // bar of a kind decides its mark, even when that means none.
    const struct Case
    {
        const char* name;
        QStringList descriptions;
        const char* text;
    } cases[] = {
        {"no bars", {}, ""},
        {"kinds in order of appearance", {"1C25", "1C20", "1C25"}, "2C25+1C20"},
        {"counts of their own", {"3C25", "2C25"}, "5C25"},
        {"a lone bar without a count", {"C25"}, "C25"},
        {"several without a count", {"C25", "C25"}, "2C25"},
        {"with and without a count", {"C25", "4C25", "C8@200"}, "5C25+C8@200"},
        {"limbs are left out", {"C8@100(4*4)"}, "C8@100"},
        {"the mark of the last bar", {"1C25", "*1C25"}, "*2C25"},
        {"the last bar has none", {"#1C25", "1C25"}, "2C25"},
        {"rows of several kinds", {"3C25+2C20", "3C25+2C20"}, "6C25+4C20"},
        {"a mark within a row", {"*1C25+#2C20"}, "*1C25+#2C20"},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.name);
        EXPECT_EQ(barGroupText(c.descriptions), c.text);
    }
}

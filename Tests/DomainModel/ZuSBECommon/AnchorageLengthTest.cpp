/*
 * Checks how an anchorage length is chosen from a formula, an anchorage text, the bar diameter and
 * the element type, and how grades and anchor names turn into numbers. The length cases share one
 * table run through calculateLaeValue, and the lookups are compared with literal values.
 */
#include "DomainModel/ZuSBECommon/AnchorageLength.h"

#include <gtest/gtest.h>

TEST(AnchorageLength, OfLineEndBars)
{
    // No multiple in the table comes to 901 or 902, so these results show which argument was
    // passed through.
    constexpr double kLabe = 901;
    constexpr double kLab = 902;
    const struct
    {
        const char* name;
        const char* formula;
        // Diameter 25 takes the first part, 35 * 25 = 875, and 28 the second, 40 * 28 = 1120. For
        // eaves 200 is still a multiple but 201 is a length, and 30 * 6 = 180 is raised to 200.
        const char* anchorage;
        double diameter;
        EnElmentType type;
        double expected;
    } cases[] = {
        {"multiple for thick bars", "", "35/(40)", 28, Elment_Eave, 1120},
        {"multiple for thin bars", "", "35/40", 25, Elment_Eave, 875},
        {"shortest", "", "30", 6, Elment_Eave, 200},
        {"the limit is still a multiple", "", "200", 10, Elment_Eave, 2000},
        {"length", "", "201", 20, Elment_Eave, 201},
        {"no anchorage text", "la", "", 20, Elment_Eave, kLab},
        {"no anchorage text, seismic", "1.2*lae", "", 20, Elment_Eave, kLabe},
        {"no anchorage text, column", "2*LaE", "", 20, Elment_Column, kLabe},
        {"no anchorage text, air defence", "laf", "", 20, Elment_RF, kLab},
        {"three parts", "", "35/40/45", 20, Elment_Eave, 200},
        {"air defence: shortest", "", "10", 20, Elment_RF, 250},
        {"air defence: higher limit", "", "240", 10, Elment_RF, 2400},
        {"column, labe", "2*LaBE", "35", 20, Elment_Column, kLabe},
        {"column, lab", "lab", "35", 20, Elment_Column2, kLab},
        {"column, la", "la", "35", 20, Elment_Column, 700},
        {"only columns know labe", "labe", "35", 20, Elment_Eave, 700},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        EXPECT_DOUBLE_EQ(calculateLaeValue(c.formula, c.anchorage, c.diameter, kLabe, kLab, c.type),
                         c.expected);
    }
    EXPECT_EQ(calculateLaeValue("la", "", 20, 0, 0, Elment_Eave), 200) << "nothing is known";
    // A column's lab is returned as it is: 120 stays below the 200 that the line above falls back
    // on.
    EXPECT_EQ(calculateLaeValue("lab", "35", 20, 150, 120, Elment_Column), 120) << "however short";
}

TEST(AnchorageLength, ColumnsOfTheHostsTable)
{
    // The index is the grade, so a new grade must be added at its own position.
    const int expected[] = {0, 0, 1, 2, 2, 4, 5, 2, 2, 3, 3, 1, 2, 1, 2, 3, 1, 2, 3, 0};
    for (int level = 0; level < int(std::size(expected)); ++level)
        EXPECT_EQ(anchorColumnOfLevel(level), expected[level]) << "grade " << level;
    EXPECT_EQ(anchorColumnOfLevel(-1), 0);

    EXPECT_EQ(anchorToAnchorType("Anchor1"), 0);
    EXPECT_EQ(anchorToAnchorType("Anchor6"), 5);
    // The name is case-sensitive, and one that doesn't match gives 0, the same as Anchor1.
    EXPECT_EQ(anchorToAnchorType("anchor6"), 0);
}

/*
 * Checks which text a hoop gets: its own by index, else the general one, or the section's text
 * without its quotes if the general one is "PlaceAsSection".
 */
#include "DomainModel/ZuSBECommonData/ZuSBEHoopBarDTO.h"

#include <gtest/gtest.h>

TEST(ZuSBEHoopBarDTO, TextOfAHoop)
{
    ZuSBEHoopBarDTO hoops("A8@200", "\"C10@100\"");
    hoops.byIndex[1] = "C12@150";
    EXPECT_EQ(hoops.getHoopBarInfo(1), "C12@150");
    for (const int withoutOwnText : {-1, 0, 3, 4, 7})
        EXPECT_EQ(hoops.getHoopBarInfo(withoutOwnText), "A8@200");

    hoops.general = "PlaceAsSection";
    EXPECT_EQ(hoops.getHoopBarInfo(0), "C10@100");
    EXPECT_EQ(hoops.getHoopBarInfo(1), "C12@150");
    EXPECT_EQ(ZuSBEHoopBarDTO().getHoopBarInfo(0), "");
}

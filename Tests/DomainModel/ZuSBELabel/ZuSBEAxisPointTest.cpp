/*
 * Checks an axis point's unpadded world formula, empty without a position.
 */
#include "DomainModel/ZuSBELabel/ZuSBEAxisPoint.h"

#include <gtest/gtest.h>

TEST(ZuSBEAxisPoint, HasItsWorldFormula)
{
    EXPECT_EQ(ZuSBEAxisPoint({1.5, -2}).formula(), "1.5|-2|W");
    EXPECT_EQ(ZuSBEAxisPoint().formula(), "");
}

/*
 * Checks how a list of spacings with repeat counts is read, including malformed parts and the
 * upper limit.
 */
#include "DomainModel/ZuSBECommon/SpacingText.h"

#include <gtest/gtest.h>

TEST(SpacingTextTest, ReadsSpacings)
{
    const struct
    {
        const char* text;
        // An unreadable number becomes 0, but a part with a bad repeat count is dropped whole.
        QList<double> spacings;
    } cases[] = {
        {"100*3,200", {100, 100, 100, 200}},
        {"150，200×2，150 ", {150, 200, 200, 150}},
        {"100*2, \n", {100, 100}},
        {"", {0}},
        {"100,,200", {100, 0, 200}},
        {"abc*2", {0, 0}},
        {"100*0,100*-1,100*abc,100*,200", {200}},
        {"100*2*3,200", {200}},
        {" 50 * 2 ,-20", {50, 50, -20}},
        {"33.3,1.23456,1234.56", {33.3, 1.2346, 1234.56}},
    };
    for (const auto& [text, spacings] : cases) {
        SCOPED_TRACE(text);
        EXPECT_EQ(parseSpaceText(text), spacings);
    }
}

TEST(SpacingTextTest, StopsAtTheMostLines)
{
    // The limit must stop the huge count early. One spacing fewer than lines is kept, and 7*3 is
    // never reached.
    const QList<double> spacings = parseSpaceText("5*600,1*2000000000,7*3");
    EXPECT_EQ(spacings.size(), kMostAxisLines - 1);
    EXPECT_EQ(spacings.back(), 1);
}

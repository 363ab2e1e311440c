/*
 * Checks how the heights of label texts and label boxes follow the zoom.
 */
#include "DomainModel/ViewObjects/LabelMarks.h"

#include <gtest/gtest.h>

TEST(LabelMarks, TextsGrowWithTheSectionUpToALimit)
{
    // 32 * 0.48 = 15.36 gives 15, and 32 * 10 = 320 stops at 255. The box is 20 / 0.48 when zoomed
    // out, but stays 20 from zoom 1 up.
    const struct
    {
        double zoom;
        int textHeight;
        double boxHeight;
    } cases[] = {{0.48, 15, 20 / 0.48}, {1, 32, 20}, {2, 64, 20}, {10, 255, 20}, {1e6, 255, 20}};
    for (const auto& [zoom, textHeight, boxHeight] : cases) {
        SCOPED_TRACE(zoom);
        KCoordTrans trans;
        trans.setScale(zoom);
        EXPECT_EQ(labelTextHeight(trans, 32), textHeight);
        EXPECT_DOUBLE_EQ(labelBoxHeight(nullptr, trans, 15, 20), boxHeight);
    }
}

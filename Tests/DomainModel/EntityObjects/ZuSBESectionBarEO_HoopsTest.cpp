/*
 * Checks how a section tells outer hoops from inner ones, which point bars a hoop wraps along a
 * guide line, and at which ends a line is limited by the outline. The first two tests take the
 * hoops of a large column, whose ids follow those of the point bars, and the last one measures
 * free lines against a sample outline. A test builds its own fixtures, but its steps share them,
 * so a moved side or a changed flag carries over to the next check.
 */
#include "Geometry/CLine2d.h"
#include "Support/LargeColumn.h"
#include "Support/SectionFixture.h"

#include <gtest/gtest.h>

// Hoop 12 runs around all bars, 13 and 14 around one half each.
TEST(Hoops, AreOuterOnesAlongThreeGuideLines)
{
    SectionFixture column(makeLargeColumn(12, 3), sample::kRectangularColumn);
    ZuSBESectionBarEO& section = column.section();
    section.recalcInnerOuterHoopBarState();
    EXPECT_TRUE(column.lineBar(12).getIsOutsideBar());
    EXPECT_TRUE(column.lineBar(13).getIsOutsideBar());

    ZuSBELineBarEO& hoop = column.lineBar(12);
    // The moves add up on the same four sides: 35.1 first, then -0.2, which leaves 34.9. The two
    // checks thus stand just beyond and just within a limit of 35.
    const auto moveSides = [&hoop](double distance) {
        for (int i = 0; i < 4; ++i)
            hoop.getLine(i)->Offset(distance);
        return &hoop;
    };
    section.recalcInnerOuterSingleHoopBarState(
        moveSides(15 + 20 + 0.1)); // on the guide line and beyond the margin
    EXPECT_FALSE(hoop.getIsOutsideBar());
    section.recalcInnerOuterSingleHoopBarState(moveSides(-0.2));
    EXPECT_TRUE(hoop.getIsOutsideBar());

    // The flag is cleared by hand so that a recalculation would show: the hoop still lies within
    // the limit, and the circle below gets its flag back.
    hoop.setOutsideBar(false);
    hoop.setSegPolyType(zu::SegPolyOpen);
    section.recalcInnerOuterSingleHoopBarState(&hoop);
    EXPECT_FALSE(hoop.getIsOutsideBar()) << "no hoop: nothing changes";
    hoop.setSegPolyType(zu::SegPolyCircle);
    section.recalcInnerOuterSingleHoopBarState(&hoop);
    EXPECT_TRUE(hoop.getIsOutsideBar());
}

TEST(Hoops, KnowThePointBarsTheyWrapAlongAGuideLine)
{
    SectionFixture column(makeLargeColumn(12, 3), sample::kRectangularColumn);
    std::vector<ZuSBELineBarEO*> hoops;
    column.section().getRelativeHoopBars(0, hoops);
    ASSERT_EQ(hoops.size(), 3u);
    EXPECT_EQ(hoops[0]->getbarArr(), QList<int>({0, 5, 6, 11}));
    EXPECT_EQ(hoops[1]->getbarArr(), QList<int>({0, 2, 6, 8}));

    // Without clearing, the hoops found above would still be in the list and hide what the two
    // calls add.
    hoops.clear();
    column.section().getRelativeHoopBars(4, hoops); // no such guide line
    column.section().getRelativeHoopBars(-1, hoops);
    EXPECT_TRUE(hoops.empty());

    // 48 bars make two rows of 24, so bars 10 and 12 have 34 and 36 opposite them.
    SectionFixture wide(makeLargeColumn(48, 12), sample::kRectangularColumn);
    wide.section().getRelativeHoopBars(0, hoops);
    ASSERT_EQ(hoops.size(), 12u);
    EXPECT_EQ(hoops[6]->getbarArr(), QList<int>({10, 12, 34, 36})) << "a path through Z10 and Z12, not Z1";
}

TEST(Hoops, LinesAreLimitedWhereTheyMeetTheOutline)
{
    SectionFixture column(sample::kRectangularColumn); // 400 by 600, reach 20 + 10 + 1
    const ZuSBESectionBarEO& section = column.section();
    const hxr::CPolygon* outline = column.outline().getPolygon();
    // The outline ends at x = 200 and x = -200. An end at 170 is 30 away and within the reach of
    // 31, while one at 100 is far outside it.
    const hxr::CLine2d both({-170, 0}, {170, 0}), start({-170, 0}, {0, 0}), end({0, 10}, {170, 10}),
        none({-100, 0}, {100, 0});
    EXPECT_EQ(section.whichSideOfLineIsLimited(outline, &both), LimitedAtBothEnds);
    EXPECT_EQ(section.whichSideOfLineIsLimited(outline, &start), LimitedAtStart);
    EXPECT_EQ(section.whichSideOfLineIsLimited(outline, &end), LimitedAtEnd);
    EXPECT_EQ(section.whichSideOfLineIsLimited(outline, &none), LimitedAtNoEnd);
    EXPECT_EQ(section.whichSideOfLineIsLimited(nullptr, &none), LimitedAtNoEnd);
    EXPECT_TRUE(section.isLimitedLine(outline, &both));
    // Two lines limited at the same end count as limited, at opposite ends they do not. A line
    // limited at both ends is enough beside a free one.
    EXPECT_TRUE(section.isRectHoopLineLimited(outline, &start, &start));
    EXPECT_FALSE(section.isRectHoopLineLimited(outline, &start, &end));
    EXPECT_TRUE(section.isRectHoopLineLimited(outline, &both, &none));
    EXPECT_FALSE(section.isRectHoopLineLimited(outline, &none, &none));
}

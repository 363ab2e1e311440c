/*
 * Checks the rules for placing a label: the side a direction or segment belongs to, crossings with
 * the diagonal, and the list of ids a label holds.
 */
#include "DomainModel/ZuSBELabel/ZuSBEBarLabelPosUtils.h"

#include <stdexcept>

#include <gtest/gtest.h>

TEST(BarLabelPosition, SideOfADirection)
{
    // The diagonals part the plane into four sides and themselves count as left or right, so (1,
    // 1) is right and (1, 1.01) is top. The zero vector falls to the bottom.
    const struct
    {
        hxr::CVec2<double> direction;
        ZuSBEBarLabelPosType side;
    } cases[] = {
        {{0, 0}, LabelAtBottom}, {{1, 0}, LabelAtRight},      {{1, 1}, LabelAtRight},
        {{0, 1}, LabelAtTop},    {{-1, 1}, LabelAtLeft},      {{-1, 0}, LabelAtLeft},
        {{-1, -1}, LabelAtLeft}, {{0, -1}, LabelAtBottom},    {{1, -1}, LabelAtRight},
        {{1, 1.01}, LabelAtTop}, {{1, -1.01}, LabelAtBottom},
    };
    for (const auto& [direction, side] : cases)
        EXPECT_EQ(getPointPosType(direction), side) << direction.x << " " << direction.y;
}

TEST(BarLabelPosition, SideOfASegment)
{
    // The longest part decides: from (-100, 200) to (250, 200) the line is above the diagonals for
    // 300 and right of them for 50. Through the origin the halves are equal, and the result is a
    // side that neither half lies on.
    const struct
    {
        const char* name;
        hxr::CVec2<double> first, second;
        ZuSBEBarLabelPosType side;
    } cases[] = {
        {"wholly above", {-100, 300}, {100, 300}, LabelAtTop},
        {"mostly above the diagonal", {-100, 200}, {250, 200}, LabelAtTop},
        {"mostly below", {100, -500}, {100, 150}, LabelAtBottom},
        {"through the origin from the right", {100, 0}, {-100, 0}, LabelAtBottom},
        {"through the origin from above", {0, 100}, {0, -100}, LabelAtLeft},
    };
    for (const auto& c : cases)
        EXPECT_EQ(getPosTypeForTwoPoint(c.first, c.second), c.side) << c.name;
}

TEST(BarLabelPosition, CrossingsWithTheDiagonal)
{
    // At height 50 the diagonal is met at (50, 50). A crossing within 0.001 of an end is not
    // counted.
    const struct
    {
        const char* name;
        hxr::CVec2<double> first, second;
        size_t count;
    } cases[] = {
        {"between the ends", {0, 50}, {100, 50}, 1},
        {"beyond the end", {0, 50}, {40, 50}, 0},
        {"0.001 from the end", {0, 50}, {50.001, 50}, 0},
        {"0.0011 from the end", {0, 50}, {50.0011, 50}, 1},
        {"parallel", {0, 50}, {50, 100}, 0},
    };
    for (const auto& c : cases) {
        std::vector<hxr::CVec2<double>> crossings;
        GetIntsOpts(c.first, c.second, crossings);
        EXPECT_EQ(crossings.size(), c.count) << c.name;
    }
}

TEST(BarLabelPosition, IdsAreKeptInOrder)
{
    ZuSBEBarLabelPosUtils label;
    // The same id may be added twice and counts twice. Positions start at 0, and one outside the
    // list throws, negative ones included.
    label.addID(5);
    label.addID(5);
    EXPECT_EQ(label.getCount(), 2);
    EXPECT_EQ(label.getID(1), 5);
    EXPECT_THROW(label.getID(2), std::out_of_range);
    EXPECT_THROW(label.getID(-1), std::out_of_range);
}

/*
 * Checks where LabelPlacing puts boxes that would cover earlier ones. A placer remembers what it
 * has placed, so the order of calls decides the result, and each test keeps its own list of boxes
 * to compare with. One test repeats the search in a plain way and expects the same places; the
 * other crowds labels onto one point and then gives the placer boxes that no step can free.
 */
#include "DomainModel/ViewObjectCreator/LabelPlacing.h"

#include "DomainModel/EntityObjects/ZuSBEBarGroupEO.h"
#include "DomainModel/ViewObjects/ZuSBEBarGroupLabelVO.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <random>

namespace {

using Point = hxr::CVec2<double>;
using Box = hxr::CBox2<double>;

// All boxes are 22 high, 11 to either side of the centre; only the width varies.
Box boxAround(const Point& centre, double width)
{
    return {centre - Point(width / 2, 11), centre + Point(width / 2, 11)};
}

bool isFree(const Box& box, const std::vector<Box>& placed)
{
    return std::ranges::none_of(placed, [&box](const Box& other) { return box.Overlaps(other); });
}

} // namespace

TEST(LabelPlacingTest, TakesTheFirstFreeStep)
{
    // The fixed seed gives the same sequence of boxes on each run, so a failing index can be
    // looked at again.
    std::mt19937 random(1);
    std::uniform_real_distribution<double> coordinate(-300, 300), width(30, 200), angle(0, 2 * M_PI);
    LabelPlacing placing({});
    std::vector<Box> placed;
    for (int i = 0; i < 300; ++i) {
        SCOPED_TRACE(i);
        const Box box = boxAround({coordinate(random), coordinate(random)}, width(random));
        const Point direction = i % 4 == 0 ? Point(0, 1) : Point(1, 0).Rotated(angle(random));
        Box expected = box;
        // The plain search: try the box where it is, then 50, 100, 150 and so on along the
        // direction, until it is free. If 0 and 50 are taken, the offset is 100.
        for (int steps = 1; !isFree(expected, placed); ++steps) {
            const Point offset = direction * (50.0 * steps);
            expected = {box.minPt + offset, box.maxPt + offset};
        }
        placed.push_back(placing.place(box, direction));
        ASSERT_TRUE(placed.back().minPt.IsEqualTo(expected.minPt, 1e-6));
    }
}

TEST(LabelPlacingTest, EndsWithoutAWayToGo)
{
    const Point centre(100, 100);
    const struct Case
    {
        const char* name;
        Point labelPoint;
        // From the centre (100, 100) to (400, 500) is (300, 400), which normalized is (0.6, 0.8).
        // A label on the centre itself has no such direction and goes up.
        Point direction;
    } cases[] = {
        {"away from the section", {400, 500}, {0.6, 0.8}},
        {"straight up from its centre", centre, {0, 1}},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.name);
        LabelPlacing placing(centre);
        std::vector<Box> placed;
        for (int i = 0; i < 500; ++i) {
            ZuSBEBarGroupLabelVO label(
                std::make_unique<ZuSBEBarGroupEO>(std::vector<ZuSBEBarEO*>(), GroupHoop));
            label.setLabelText("3C25");
            placing.place(label, c.labelPoint, c.labelPoint, 0, LabelPlacing::Narrow);
            ASSERT_TRUE(isFree(label.getBoundBox(), placed));
            placed.push_back(label.getBoundBox());
        }
        EXPECT_TRUE(placed[0].Center().IsEqualTo(c.labelPoint, 1e-6));
        EXPECT_TRUE((placed[1].Center() - placed[0].Center()).Normalized().IsEqualTo(c.direction, 1e-6));
        EXPECT_EQ(placed[0].Width(), 60);
    }

    // Moving an infinite box leaves it infinite, and the last box has no direction at all. Nothing
    // is compared here: the calls only have to return.
    const Box endless(-INFINITY, -INFINITY, INFINITY, INFINITY);
    LabelPlacing placing(centre);
    placing.place(endless, {1, 0});
    placing.place(endless, {1, 0});
    placing.place(boxAround({}, 60), {});
}

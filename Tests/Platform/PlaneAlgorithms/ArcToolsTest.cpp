/*
 * Checks the sorting of a bulge into one of four arc types, and the curve laid through three
 * points, which may turn out as a line or as nothing.
 */
#include "PlaneAlgorithms/ArcTools.h"

#include "Shapes.h"

namespace {

TEST(ArcTools, HalfCirclesStayMinor)
{
    // A half circle has bulge 1, and rounding just past it must not make it a major arc; 1.1 does.
    for (const auto& [bulge, type] :
         {std::pair(1 + 1e-12, 1), {-1 - 1e-12, 2}, {1.1, 3}, {-1.1, 4}, {0.0, 1}}) {
        SCOPED_TRACE(bulge);
        EXPECT_EQ(tqv::getArcType(bulge), type);
    }
}

TEST(ArcTools, ArcThroughThreePoints)
{
    struct Case
    {
        const char* name;
        Point middle;
        double sweep; // positive counter-clockwise, 0 for a line
    };
    // In the third case the centre is (0, 100) and the radius 141.4, so the top lies at 241.4.
    const Case cases[] = {
        {"half, clockwise", {0, 100}, -kPi},
        {"half, counter-clockwise", {0, -100}, kPi},
        {"over a half", {0, 100 * (1 + std::sqrt(2.0))}, -1.5 * kPi},
        {"straight", {20, 0.0009}, 0},
        {"straight, beyond the end", {200, 0}, 0},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.name);
        const CurvePtr curve(calcThreePtArc({-100, 0}, c.middle, {100, 0}));
        ASSERT_TRUE(curve);
        EXPECT_EQ(curve->StartPoint(), Point(-100, 0));
        EXPECT_EQ(curve->EndPoint(), Point(100, 0));
        const hxr::CArc2d* found = hxr::AsArc(*curve);
        ASSERT_EQ(found != nullptr, c.sweep != 0);
        EXPECT_NEAR(found ? found->ClockSign() * found->Sweep() : 0.0, c.sweep, kExact);
    }
    // Ends 0.0005 apart count as one place.
    EXPECT_EQ(calcThreePtArc({0, 0}, {5, 5}, {0, 0.0005}), nullptr);
    const CurvePtr huge(calcThreePtArc({-1e150, 0}, {0, 1e150}, {1e150, 0}));
    EXPECT_NEAR(huge->Length() / 1e150, kPi, kExact);
}

} // namespace

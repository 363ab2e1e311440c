/*
 * Checks polar points, in-place rotation and shifting of a curve, and the reduction of angles to
 * the range from 0 up to but not including 2 pi.
 */
#include "PlaneAlgorithms/Transform.h"

#include "Shapes.h"

namespace {

TEST(Transform, PolarPointsAndAngles)
{
    expectPoint(getPolarPoint({1, 2}, 0.5 * kPi, -10), {1, -8});
    const CurvePtr edge = line(10, 0, 20, 0);
    tqv::rotate(edge.get(), {10, 0}, 0.5 * kPi);
    tqv::move(edge.get(), Point(1, 1));
    expectPoint(edge->EndPoint(), {11, 11});

    struct Case
    {
        double angle;
        double tolerance;
        double expected;
    };
    // Adding 2 pi to -1e-20 rounds to 2 pi itself, which is outside the range, so 0 is expected
    // even without a tolerance.
    for (const Case& c : {Case{-0.5 * kPi, 0, 1.5 * kPi}, Case{7 * kPi, 0, kPi}, Case{2 * kPi, 0, 0},
                          Case{-1e-20, 0, 0}, Case{-1e-7, 1e-6, 0}, Case{-1e-5, 1e-6, 2 * kPi - 1e-5}}) {
        SCOPED_TRACE(c.angle);
        EXPECT_NEAR(normalAngle_0_2PI(c.angle, c.tolerance), c.expected, kExact);
        EXPECT_LT(normalAngle_0_2PI(c.angle, c.tolerance), 2 * kPi);
    }
}

} // namespace

/*
 * Checks the three-way comparison and that isDoubleEqual agrees with its zero result.
 */
#include "DomainModel/ZuSBECommon/Tolerance.h"

#include <gtest/gtest.h>

TEST(Tolerance, ComparesThreeWays)
{
    const struct
    {
        const char* name;
        double a, b, tolerance;
        // A difference of exactly the tolerance is equal. With tolerance 0 some noise is still
        // allowed, growing with the size of the values: 5e-7 passes at a million, 2e-12 fails near
        // zero.
        int expected;
    } cases[] = {
        {"greater", 2, 0.5, 1, 1},
        {"greater by exactly the tolerance", 2, 1, 1, 0},
        {"smaller by exactly the tolerance", 1, 2, 1, 0},
        {"smaller", 0.5, 2, 1, -1},
        {"no tolerance, noise", 1.0, 1.0 + 5e-13, 0, 0},
        {"no tolerance, near zero", 0, 2e-12, 0, -1},
        {"no tolerance, noise on a large negative coordinate", -1e6, -1e6 - 5e-7, 0, 0},
        {"no tolerance, step on a large negative coordinate", -1e6, -1e6 - 2e-6, 0, 1},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        EXPECT_EQ(compareWithTolerance(c.a, c.b, c.tolerance), c.expected);
        EXPECT_EQ(isDoubleEqual(c.a, c.b, c.tolerance), c.expected == 0);
    }
}

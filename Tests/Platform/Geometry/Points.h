// Points in the messages of the geometry tests, and comparing them.
#pragma once

#include "Geometry/CVec2.h"

#include <gtest/gtest.h>
#include <ostream>

namespace hxr {

inline std::ostream& operator<<(std::ostream& out, const CVec2<double>& point)
{
    return out << "(" << point.x << ", " << point.y << ")";
}

} // namespace hxr

#define EXPECT_SAME_PLACE(actual, expected)                                                                  \
    EXPECT_TRUE((actual).IsEqualTo((expected), 1e-9)) << #actual " is " << (actual) << ", not " << (expected)

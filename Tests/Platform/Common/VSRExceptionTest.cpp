/*
 * Text outside ASCII, thrown as VSRException, must come back unchanged from
 * std::exception::what().
 */
#include "Common/VSRException.h"

#include <gtest/gtest.h>

namespace {

TEST(VSRException, CarriesItsTextThroughTheStandardBase)
{
    try {
        throw VSRException("间距");
    } catch (const std::exception& error) {
        EXPECT_STREQ(error.what(), "间距");
    }
}

} // namespace

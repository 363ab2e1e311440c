/*
 * Checks formatCString, which returns a formatted text in memory that the caller has to free. The
 * tests cover lengths around 256 and a locale with a decimal comma.
 */
#include "DomainModel/ZuSBECommon/GeometryText.h"

#include <clocale>
#include <cstdlib>
#include <string>

#include <gtest/gtest.h>

namespace {

// Copies the text and frees it with std::free, so the formatter must allocate to match.
std::string released(char* text)
{
    const std::string copy = text ? text : "(null)";
    std::free(text);
    return copy;
}

} // namespace

TEST(GeometryText, FormatsTextsOfAnyLength)
{
    for (const int length : {0, 255, 256, 257, 5000}) {
        const std::string text(length, 'x');
        EXPECT_EQ(released(formatCString("%s|%d", text.c_str(), length)),
                  text + "|" + std::to_string(length));
    }
}

TEST(GeometryText, WritesADecimalPointInEveryLocale)
{
    // Copied, because a later setlocale may overwrite the text it returned.
    const std::string former = std::setlocale(LC_ALL, nullptr);
    std::setlocale(LC_ALL, "de_DE.UTF-8"); // where it is installed
    const std::string text = released(formatCString("%.1le", 2.5));
    // Restored before the check, as the locale applies to the whole process.
    std::setlocale(LC_ALL, former.c_str());
    EXPECT_EQ(text, "2.5e+00");
}

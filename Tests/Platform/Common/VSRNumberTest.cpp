/*
 * Checks the conversions between numbers and text and the helpers for rounding and comparing,
 * mostly with tables of inputs and expected results. Text uses a decimal point whatever the
 * locale, and input without a usable value ends in the caller's default, a limit or 0. Reading and
 * writing meet in one test, which reads back each text it has just written.
 */
#include "Common/VSRNumber.h"

#include <QLocale>
#include <gtest/gtest.h>

#include <clocale>
#include <cmath>
#include <limits>

namespace {

constexpr double kInfinity = std::numeric_limits<double>::infinity();
constexpr double kNaN = std::numeric_limits<double>::quiet_NaN();

TEST(VSRNumber, ReadsNumbers)
{
    const struct
    {
        const char* text;
        // Tells the form of the text, not its range: "2147483648" counts as an integer, although
        // it does not fit an int and strToIntDef falls back to its default.
        bool isInt;
        bool isNumeric;
        // -9 marks a failed conversion. No text in the table has that value itself, so the default
        // passed below cannot be mistaken for a number that was read.
        int whole;
        double number;
    } cases[] = {
        {"5", true, true, 5, 5},
        {"-2", true, true, -2, -2},
        {"+7", true, true, 7, 7},
        {" 12\t", true, true, 12, 12},
        {"-2147483648", true, true, std::numeric_limits<int>::min(), -2147483648.0},
        {"2147483648", true, true, -9, 2147483648.0},
        {"99999999999999999999", true, true, -9, 1e20},
        {"2.0", false, true, -9, 2},
        {"-25.500", false, true, -9, -25.5},
        {".5", false, true, -9, 0.5},
        {"5.", false, true, -9, 5},
        {"1e3", false, true, -9, 1000},
        {"", false, false, -9, -9},
        {"-", false, false, -9, -9},
        {".", false, false, -9, -9},
        {"?", false, false, -9, -9},
        {"+-5", false, false, -9, -9},
        {"- 5", false, false, -9, -9},
        {"12a", false, false, -9, -9},
        {"1e", false, false, -9, -9},
        {"1,5", false, false, -9, -9},
        {"4:2", false, false, -9, -9},
        {"200(4)", false, false, -9, -9},
        {"nan", false, false, -9, -9},
        {"inf", false, false, -9, -9},
        {"0x10", false, false, -9, -9},
        {"1e400", false, false, -9, -9},
        {"１２", false, false, -9, -9},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.text);
        EXPECT_EQ(isInt(c.text), c.isInt);
        EXPECT_EQ(isNumeric(c.text), c.isNumeric);
        EXPECT_EQ(strToIntDef(c.text, -9), c.whole);
        EXPECT_EQ(strToFloatDef(c.text, -9), c.number);
        // Without a default of the caller's, a failure gives 0.
        EXPECT_EQ(strToInt(c.text), c.whole == -9 ? 0 : c.whole);
        EXPECT_EQ(strToFloat(c.text), c.number == -9 ? 0 : c.number);
    }
}

TEST(VSRNumber, WritesTheShortestFixedText)
{
    const struct
    {
        double value;
        const char* text;
    } cases[] = {
        {20, "20"},
        {6.25, "6.25"},
        {-0.0, "0"},
        {1e-5, "0.00001"},
        {3 * 0.1, "0.3"},
        {1.0 / 3, "0.333333333333333"},
        {500 - 466.7, "33.3"},
        {1e15, "1000000000000000"},
        {-100, "-100"},
        {999.9999999999999, "1000"},
        {12345.678901234567, "12345.6789012346"},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.text);
        EXPECT_EQ(floatToStr(c.value).toStdString(), c.text);
        // The tolerance is relative because about 15 digits survive: 12345.6789012346 is off by
        // 3.3e-11, with 1.2e-10 allowed. A text that cannot be read back yields NaN, which fails
        // the comparison.
        EXPECT_NEAR(strToFloatDef(floatToStr(c.value), kNaN), c.value, 1e-14 * std::abs(c.value));
    }
    // The tiny negative number must also lose its sign, so that no "-0" appears.
    for (const double value : {kNaN, kInfinity, -kInfinity, -1e-20})
        EXPECT_EQ(floatToStr(value), "0");
    // Rounded up to 15 digits, this would read 1.79769313486232e308, beyond the range of a double
    // and thus as little numeric as "1e400".
    EXPECT_TRUE(isNumeric(floatToStr(std::numeric_limits<double>::max())));
}

TEST(VSRNumber, FormatsAfterAPicture)
{
    // Ties go away from zero (2.5 becomes 3), optional digits vanish when they are 0, and a value
    // rounded to 0 has no minus sign.
    const struct
    {
        const char* picture;
        double value;
        const char* text;
    } cases[] = {
        {"0.###", 12.5, "12.5"},     {"0.###", 100, "100"}, {"0.###", -0.0004, "0"},
        {"0.###", 1.23456, "1.235"}, {"0", 1200, "1200"},   {"0", 2.5, "3"},
    };
    for (const auto& c : cases)
        EXPECT_EQ(formatFloat(c.picture, c.value).toStdString(), c.text);
}

TEST(VSRNumber, IgnoresTheLocale)
{
    const QLocale former;
    // Copied into a string because the next setlocale() call may overwrite the text behind the
    // returned pointer.
    const std::string formerC = std::setlocale(LC_ALL, nullptr);
    QLocale::setDefault(QLocale(QLocale::German));
    std::setlocale(LC_ALL, "de_DE.UTF-8"); // where it is installed

    EXPECT_EQ(floatToStr(1234.5), "1234.5");
    EXPECT_EQ(formatFloat("0.#", 1234.5), "1234.5");
    EXPECT_EQ(strToFloat("0.5"), 0.5);
    EXPECT_FALSE(isNumeric("0,5"));

    // Both locales belong to the whole process, so later tests would otherwise run with the German
    // ones.
    std::setlocale(LC_ALL, formerC.c_str());
    QLocale::setDefault(former);
}

TEST(VSRNumber, RoundsAndStopsAtTheLimits)
{
    EXPECT_EQ(iround(1234.4), 1234);
    EXPECT_EQ(iround(-56.6), -57);
    EXPECT_EQ(iround(2.5), 3);
    EXPECT_EQ(iround(-2.5), -3);
    // iround stops at the limits of 64 bits, itrunc at those of an int.
    EXPECT_EQ(iround(1e30), std::numeric_limits<qint64>::max());
    EXPECT_EQ(iround(kNaN), 0);
    EXPECT_EQ(itrunc(-2.9), -2);
    EXPECT_EQ(itrunc(1e10), std::numeric_limits<int>::max());
    EXPECT_EQ(itrunc(-kInfinity), std::numeric_limits<int>::min());
    EXPECT_EQ(itrunc(kNaN), 0);
}

TEST(VSRNumber, ComparesWithinATolerance)
{
    const double largest = std::numeric_limits<double>::max();
    EXPECT_EQ(compareValue(10.002, 10, 0.001), 1);
    EXPECT_EQ(compareValue(10.0005, 10, 0.001), 0);
    EXPECT_EQ(compareValue(9.998, 10, 0.001), -1);
    EXPECT_EQ(compareValue(2, 1, 1), 0) << "exactly the tolerance apart";
    // The difference overflows to minus infinity, which must still order the two numbers.
    EXPECT_EQ(compareValue(-largest, largest, 0.001), -1);
    EXPECT_TRUE(sameValue(2, 1, 1));
    EXPECT_FALSE(isZero(-0.002, 0.001));
}

TEST(VSRNumber, ArcSineIsNeverNaN)
{
    // An argument just past 1, as rounding errors produce, counts as 1; std::asin would return NaN
    // for it.
    EXPECT_DOUBLE_EQ(arcSin(1 + 1e-9), M_PI / 2);
    EXPECT_DOUBLE_EQ(arcSin(-7), -M_PI / 2);
    EXPECT_DOUBLE_EQ(arcSin(0.5), M_PI / 6);
    EXPECT_EQ(arcSin(kNaN), 0);
}

} // namespace

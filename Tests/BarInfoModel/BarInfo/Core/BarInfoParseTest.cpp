/*
 * Checks the parsing helpers for grade names, numeric fields and counts with brackets, without any
 * bar class in between. Successful calls are compared by value; failing ones go through a small
 * wrapper that turns the thrown error into its message. The limits of int, short and 8-bit values
 * are tested at or just past their edges.
 */
#include "BarInfoModel/BarInfo/Core/BarInfoParse.h"

#include "BarInfoModel/BarInfo/Core/ZuBarInfoParseError.h"

#include <gtest/gtest.h>

namespace {

// Returns the message of a ZuBarInfoParseError, or an empty text if the call succeeds, so a
// missing refusal fails the comparison. Other exceptions are not caught and fail the test.
template <class Call>
QString refusalOf(Call call)
{
    try {
        call();
        return {};
    } catch (const ZuBarInfoParseError& error) {
        return QString::fromUtf8(error.what());
    }
}

TEST(BarInfoParse, NamesEveryGradeAndFindsItAgain)
{
    // Relies on the grades being consecutive values; 0 and 19 below must be refused.
    for (int level = HPB300; level <= HRBF500E; ++level) {
        EXPECT_EQ(levelFromText(barLevelName(level)), level);
        EXPECT_EQ(levelFromText(barLevelName(level).toLower()), level);
    }
    EXPECT_EQ(barLevelName(HRBF500), "EF");
    EXPECT_EQ(levelFromText(u"B F"), HRBF335);

    EXPECT_EQ(refusalOf([] { barLevelName(0); }), "未知的钢筋级别 0");
    EXPECT_EQ(refusalOf([] { barLevelName(19); }), "未知的钢筋级别 19");
    for (const char* text : {"X", "CFF", "", "(", "Ｃ"})
        EXPECT_EQ(refusalOf([&] { levelFromText(QString(text)); }), QString("未知的钢筋级别 %1").arg(text));
    // The input contains a QString placeholder. It must come out literally, with only the space
    // removed, so it may not be substituted into by a later arg().
    EXPECT_EQ(refusalOf([] { levelFromText(u"%2 X"); }), "未知的钢筋级别 %2X");
}

TEST(BarInfoParse, ReadsNumbersOfAField)
{
    EXPECT_EQ(parseInt(u" 007 ", "间距"), 7);
    EXPECT_EQ(parseInt(u"-5", "间距"), -5);
    EXPECT_EQ(parseShort(u"32767", "间距"), 32767);
    EXPECT_EQ(toUint8(255, "x"), 255);

    EXPECT_EQ(refusalOf([] { parseInt(u" ", "间距"); }), "钢筋输入格式错误:间距 不能为空");
    EXPECT_EQ(refusalOf([] { parseInt(u"12a", "间距"); }), "钢筋输入格式错误:间距 12a 超出范围");
    EXPECT_EQ(refusalOf([] { parseInt(u"$5", "间距"); }), "钢筋输入格式错误:间距 $5 超出范围");
    // One more than the largest int; 32768 below does the same for short, but with a different
    // message.
    EXPECT_EQ(refusalOf([] { parseInt(u"2147483648", "间距"); }),
              "钢筋输入格式错误:间距 2147483648 超出范围");
    EXPECT_EQ(refusalOf([] { parseShort(u"32768", "间距"); }), "钢筋输入格式错误:间距 输入超出合法范围");
    EXPECT_EQ(refusalOf([] { toUint8(256, "x"); }), "x");
    EXPECT_EQ(refusalOf([] { toUint8(-1, "x"); }), "x");
}

// The length is the number of characters consumed, so a caller can go on behind it: 4 for 4(2)C25,
// leaving C25. Without a leading count, the count is the bracket's first number without its sign,
// so (-2) gives count 2 and first -2. A bracket that cannot be read is not consumed: 200(4*x)
// stops at length 3, although first is already 4.
TEST(BarInfoParse, ReadsACountWithBrackets)
{
    const struct
    {
        const char* text;
        int length, count, first, second;
    } cases[] = {
        {"4(2)C25", 4, 4, 2, 0}, {"(2)C25", 3, 2, 2, 0},     {"(-2)C25", 4, 2, -2, 0},
        {"4C25", 1, 4, 0, 0},    {"C25", 0, 0, 0, 0},        {"4(C)25", 1, 4, 0, 0},
        {"200", 3, 200, 0, 0},   {"4 ( 2 )", 7, 4, 2, 0},    {"200(4*4)", 8, 200, 4, 4},
        {"(4*6)", 5, 4, 4, 6},   {"200(4*x)", 3, 200, 4, 0},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.text);
        const QString text = c.text;
        const CountBracket pair = parseCountBracketPair(text);
        EXPECT_EQ(pair.length, c.length);
        EXPECT_EQ(pair.count, c.count);
        EXPECT_EQ(pair.first, c.first);
        EXPECT_EQ(pair.second, c.second);
        EXPECT_EQ(pair.hasCount, text.at(0).isDigit());
        // Works because no case has a 0 inside its brackets; such a case would need its own
        // expected flags.
        EXPECT_EQ(pair.hasFirst, c.first != 0);
        EXPECT_EQ(pair.hasSecond, c.second != 0);

        const CountBracket one = parseCountBracket(text);
        const bool isPair = text.contains('*');
        // The single-number parser leaves a bracket with * unread and stops behind the leading
        // digits: 3 for 200(4*4), 0 for (4*6).
        EXPECT_EQ(one.length, isPair ? leadingDigitCount(text) : c.length);
        EXPECT_EQ(one.first, isPair ? 0 : c.first);
    }
    EXPECT_EQ(refusalOf([] { parseCountBracket(u"4(2C25"); }), "钢筋输入格式错误:() 不匹配");
    EXPECT_EQ(refusalOf([] { parseCountBracket(u"4(40000)"); }), "钢筋输入格式错误:数量 输入超出合法范围");
}

} // namespace

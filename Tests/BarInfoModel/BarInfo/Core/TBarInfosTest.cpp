/*
 * Checks lists of bars written as one text and joined by + or /, from the split into items to the
 * refusal of bad input. Texts go in through setAsString or the refusal helper, and results come
 * back through getAsString and the item getters. A refused text must leave the former one
 * standing.
 */
#include "BarInfoModel/BarInfo/GrammarTest.h"

#include "BarInfoModel/BarInfo/Column/TColumnVertBarInfosEx.h"
#include "BarInfoModel/BarInfo/General/TMutexNSpace1BarInfos1.h"

#include <limits>

namespace {

using TBarInfosTest = GrammarTest;

TEST_F(TBarInfosTest, ReadsTheItemsInOrder)
{
    TColumnVertBarInfos list;
    EXPECT_EQ(list.getMaxDiameter(), 0);
    // With no items the minimum is the largest double, so look at the count before using it as a
    // diameter.
    EXPECT_EQ(list.getMinDiameter(), std::numeric_limits<double>::max());

    list.setAsString(" 2B20+2C16+1C25 ");
    ASSERT_EQ(list.getCount(), 3);
    EXPECT_EQ(list.getBarInfo(0)->getDiameter(), 20);
    EXPECT_EQ(list.getBarInfo(1)->getDiameter(), 16);
    EXPECT_EQ(list.getItems(-1), nullptr);
    EXPECT_EQ(list.getItems(3), nullptr);
    EXPECT_EQ(list.getMaxDiameter(), 25);
    EXPECT_EQ(list.getMinDiameter(), 16);

    // Index 3 is one past the end and must change nothing; index 1 then removes 2C16.
    list.deleteByIndex(3);
    list.deleteByIndex(1);
    EXPECT_EQ(list.getAsString(), "2B20+1C25");
    list.setAsString("  ");
    EXPECT_EQ(list.getCount(), 0);
}

TEST_F(TBarInfosTest, KeepsItsLimits)
{
    // Tries both sides of a limit: 19 times "4C25+" is 95 characters, so "04C25" makes 100 and
    // passes, while "004C25" makes 101 and is refused.
    const struct
    {
        MakeGrammar list;
        QString accepted;
        QString refused;
        const char* reason;
    } cases[] = {
        {make<TMutexNSpace1BarInfos>, "4C25/A8@200", "4C25/4C25/4C25",
         "钢筋输入格式错误:/ 连接的符号不能超过 1 个"},
        {make<TMutexNSpace1BarInfos1>, QString("4C25+").repeated(5) + "4C25",
         QString("4C25+").repeated(6) + "4C25", "钢筋输入格式错误:+ 连接的符号不能超过 5 个"},
        {make<TColumnVertBarInfosEx>, QString("4C25+").repeated(19) + "04C25",
         QString("4C25+").repeated(19) + "004C25", "输入长度必须小于 100 个字符"},
        {make<TColumnVertBarInfos>, "4C25", "4C25++4C25", "钢筋输入格式错误:分隔符分开的输入不能为空"},
        {make<TColumnVertBarInfos>, "4C25", "4C25+ +4C25", "钢筋输入格式错误:分隔符分开的输入不能为空"},
        {make<TColumnVertBarInfos>, "4C25", "+4C25", "钢筋输入格式错误:分隔符分开的输入不能为空"},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.refused.toStdString());
        const auto list = c.list();
        EXPECT_EQ(refusal(*list, c.accepted), "");
        const QString former = list->getAsString();
        EXPECT_EQ(refusal(*list, c.refused), c.reason);
        EXPECT_EQ(list->getAsString(), former);
    }
}

TEST_F(TBarInfosTest, AsSetKeepsTheItems)
{
    TMutexNSpace1BarInfos1 list;
    list.setAsString("4C25");
    // Comparing pointers, not texts, shows that the item object itself stays in place.
    const TBaseBarInfo* item = list.getItems(0);
    EXPECT_EQ(refusal(list, " 按设置 "), "");
    EXPECT_EQ(list.getItems(0), item);
}

} // namespace

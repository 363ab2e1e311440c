/*
 * Checks where a hook gets its length from, and how it is stored as JSON. A length formula takes
 * precedence over the table, whose column follows from the hook type; the actual length is that
 * factor times the bar diameter.
 */
#include "DomainModel/EntityObjects/ZuSBELineHookBarEO.h"

#include "DomainModel/ZuSBECommonData/ZuSBECurHookInfo.h"

#include <gtest/gtest.h>

TEST(ZuSBELineHookBarEO, LengthComesFromTheFormulaOrTheTable)
{
    ZuSBECurHookInfo table;
    // Five different values, so a wrong column shows up: 180 degrees reads 1, 90 reads 2, 135
    // reads 3, the open-bar hook 4 and the one from the settings 5.
    table.addRow({1, 2, 3, 4, 5});
    struct Case
    {
        int type;
        const char* formula;
        double length;
    };
    // A formula counts even without a hook ("10" gives 10), and an unreadable one gives 0 instead
    // of falling back to the table. With a diameter of 8, "6.25" makes 50.
    const Case cases[] = {
        {zu::Hook135, "", 3},         {zu::Hook90, "6.25", 2},  {zu::Hook180, "", 1},
        {zu::Hook180OpenBar, "", 4},  {zu::HookNone, "", 0},    {zu::HookFromSettings, "", 5},
        {zu::Hook135, "6.250", 6.25}, {zu::HookNone, "10", 10}, {zu::Hook90, "long", 0}};
    for (const Case& c : cases) {
        SCOPED_TRACE(testing::Message() << c.type << " \"" << c.formula << '"');
        const ZuSBELineHookBarEO hook(c.type, c.formula);
        EXPECT_EQ(hook.getHookLength(table, HPB300), c.length);
        EXPECT_EQ(hook.getHookActualLength(8, table, HPB300), 8 * c.length);
    }
}

TEST(ZuSBELineHookBarEO, GoesThroughJson)
{
    QString json = ZuSBELineHookBarEO(zu::Hook90, "10").toJsonString();
    EXPECT_EQ(json, R"({"LengthFormula":"10","angleType":1,"angleValue":90})");
    ZuSBELineHookBarEO hook;
    EXPECT_TRUE(hook.fromJsonString(json));
    EXPECT_TRUE(hook == ZuSBELineHookBarEO(zu::Hook90, "10"));

    // The last text lacks the length formula and is refused as a whole: its type 2 must not
    // replace the hook read before.
    for (QString damaged : {"", "[]", R"({"angleType":2,"angleValue":180})"}) {
        EXPECT_FALSE(hook.fromJsonString(damaged)) << damaged.toStdString();
        EXPECT_EQ(hook.getHookType(), zu::Hook90);
    }
}

TEST(ZuSBELineHookBarEO, AnUnknownTypeMeansNoHook)
{
    for (const int type : {-1, 6, 1 << 30}) {
        QString json = QString(R"({"angleType":%1,"LengthFormula":""})").arg(type);
        ZuSBELineHookBarEO hook;
        EXPECT_TRUE(hook.fromJsonString(json));
        EXPECT_EQ(hook.getHookType(), zu::HookNone);
        EXPECT_EQ(hook.getAngleValue(), 0);
    }
}

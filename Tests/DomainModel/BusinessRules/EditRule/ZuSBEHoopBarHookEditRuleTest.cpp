/*
 * Checks how a typed angle and length become a hook at the end of a line bar. The rule compares
 * the length with the table entry for the bar's grade and angle. If they agree, the hook stores no
 * length of its own and follows the table; otherwise it keeps the typed text. The length argument
 * comes back empty in the first case, so the tests hand over a copy.
 */
#include "DomainModel/BusinessRules/EditRule/ZuSBEHoopBarHookEditRule.h"

#include "DomainModel/ZuSBECommonData/ZuSBECurHookInfo.h"

#include "Support/SectionFixture.h"

#include <gtest/gtest.h>

using Rule = ZuSBEHoopBarHookEditRule;

namespace {

// Rows go by steel grade, so the empty second one has to stay to keep grade C in third place.
ZuSBECurHookInfo hookTable()
{
    ZuSBECurHookInfo table;
    table.addRow({13, 9, 11, 6.25, 11}); // grade A: 180°, 90°, 135°, 180° of open bars, default
    table.addRow({});
    table.addRow({14, 10, 12, 7, 12}); // grade C
    return table;
}

} // namespace

TEST(ZuSBEHoopBarHookEditRule, AHookEndsWithTheTypedLengthAndFollowsTheTableWhereThatGivesIt)
{
    // At 90° the table has 10, so 12 is stored as typed although it is the default length. At 180°
    // a hoop and an open bar have separate entries, 14 and 7, so 14 follows the table for the hoop
    // alone.
    const struct
    {
        bool isHoop;
        const char* angle;
        QString length;
        zu::EnSBEHookType type;
        bool followsTable;
    } cases[] = {
        {true, "135°", "12", zu::Hook135, true},
        {true, "135°", "15", zu::Hook135, false},
        {true, "90°", "10", zu::Hook90, true},
        {true, "90°", "12", zu::Hook90, false}, // the length that it had
        {true, "90°", "6.25", zu::Hook90, false},
        {true, "180°", "14", zu::Hook180, true},
        {false, "180°", "14", zu::Hook180OpenBar, false},
        {false, "180°", "7", zu::Hook180OpenBar, true},
        {false, "默认值", "12", zu::HookFromSettings, true},
        {true, "默认值", "8", zu::HookFromSettings, false},
    };
    const ZuSBECurHookInfo table = hookTable();
    SectionFixture member(sample::kParapet);
    ZuSBELineBarEO& bar = member.lineBar(5);
    ZuSBELineHookBarEO& hook = *bar.getStartHook();
    for (const auto& test : cases) {
        SCOPED_TRACE(std::string(test.angle) + ' ' + test.length.toStdString());
        // Bar and hook are shared by the cases, and the reset keeps the last angle and length out
        // of the next one.
        hook = {};
        bar.setIsHoopBar(test.isHoop);
        QString length = test.length;
        EXPECT_TRUE(Rule::editHookBar({{&bar, {&hook}}}, test.angle, length, &table));
        EXPECT_EQ(hook.getHookType(), test.type);
        // Must give the typed number whether it now comes from the table or from the stored text.
        EXPECT_EQ(hook.getHookLength(table, HRB400), test.length.toDouble());
        EXPECT_EQ(hook.getLengthFormula().isEmpty(), test.followsTable);
        EXPECT_EQ(length.isEmpty(), test.followsTable);
    }
}

TEST(ZuSBEHoopBarHookEditRule, EachBarIsComparedWithTheTableOfItsOwnGrade)
{
    const ZuSBECurHookInfo table = hookTable();
    SectionFixture member(sample::kCustomLine);
    ZuSBELineBarEO& hoop = member.lineBar(5);
    ZuSBELineBarEO& other = member.lineBar(6);
    EXPECT_TRUE(Rule::existVertAndHoopBar({&hoop, &other}));
    other.setIsHoopBar(true);
    EXPECT_FALSE(Rule::existVertAndHoopBar({&hoop, &other}));

    other.setBarInfo(ZuSBEBarInfoEO::createSBEBarInfo(&member.builder(), "A8@200", LineBar));
    QString length = "10";
    // At 90° grade C has 10, so the hoop follows the table; grade A has 9, so the other bar stores
    // the 10. The start hooks are not handed over and keep their 135°.
    Rule::editHookBar({{&hoop, {hoop.getEndHook()}}, {&other, {other.getEndHook()}}}, "90°", length, &table);
    EXPECT_EQ(*hoop.getEndHook(), ZuSBELineHookBarEO(zu::Hook90, ""));
    EXPECT_EQ(*other.getEndHook(), ZuSBELineHookBarEO(zu::Hook90, "10"));
    EXPECT_EQ(hoop.getStartHook()->getHookType(), zu::Hook135);
}

TEST(ZuSBEHoopBarHookEditRule, WithoutAngleOrLengthNothingChanges)
{
    const ZuSBECurHookInfo table = hookTable();
    SectionFixture member(sample::kParapet);
    ZuSBELineBarEO& bar = member.lineBar(5);
    const auto edit = [&](const QString& angle, QString length) {
        return Rule::editHookBar({{&bar, {bar.getStartHook()}}}, angle, length, &table);
    };
    ASSERT_TRUE(edit("135°", "20"));
    // Neither half of an incomplete input may get through: the valid 90° must not be applied when
    // its length is unreadable.
    EXPECT_FALSE(edit("", "30") || edit("90°", "?"));
    EXPECT_EQ(*bar.getStartHook(), ZuSBELineHookBarEO(zu::Hook135, "20"));

    // A bar end without a hook has no length, so the 10 is dropped. The end hook was not handed
    // over and keeps its lines.
    EXPECT_TRUE(edit("无弯钩", "10"));
    EXPECT_EQ(*bar.getStartHook(), ZuSBELineHookBarEO(zu::HookNone, ""));
    EXPECT_TRUE(bar.getStartHookLines().empty());
    EXPECT_FALSE(bar.getEndHookLines().empty());
}

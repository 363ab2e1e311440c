/*
 * Checks the values derived from an element and its project settings: the anchorage length of a
 * bar, the table of hook lengths and the hook type that the settings prescribe. HookedMember
 * supplies the element and ChosenSettings the answers, coded so that each result reveals the row
 * and bar level it came from. Without an element the results are 0 or null.
 */
#include "DomainModel/ZuSBECommonData/ZuEdoParamComplexData.h"

#include "DomainModel/ZuSBECommonData/HookedMember.h"
#include "DomainModel/ZuSBECommonData/ZuSBECurHookInfo.h"
#include "Modeling/DebugMessageMgr.h"

#include <gtest/gtest.h>

TEST(ZuEdoParamComplexData, AnchorageIsAMultipleOrALength)
{
    // A small number is multiplied by the diameter, 35 * 20 = 700, and so is 200 with a bar of 8,
    // while 450 is already a length. The result does not fall below 200: 30 * 6 = 180 becomes 200,
    // as do texts that are no number.
    const struct
    {
        const char* anchorage;
        int diameter;
        int expected;
    } cases[] = {{"35", 20, 700},  {"30", 6, 200}, {"200", 8, 1600},
                 {"450", 20, 450}, {"", 20, 200},  {"x", 20, 200}};

    HookedMember member(Elment_Column);
    ChosenSettings settings;
    const ZuEdoParamComplexData data(member.element(), &settings);
    for (const auto& c : cases) {
        // The data object keeps a pointer to the settings and asks them at each call, so it sees
        // this change.
        settings.anchorage = c.anchorage;
        EXPECT_EQ(data.getBaseAnchor(HRB400, c.diameter, 2), c.expected) << c.anchorage;
    }

    // Without a storey there is no anchorage to look up, and the answer is 0 rather than the
    // minimum of 200.
    member.parameters().SetInvalid(GetParamDef_BuildingStoreyBuiltInParameter());
    EXPECT_EQ(data.getBaseAnchor(HRB400, 20, 2), 0);

    const pelk::DebugWarningRecorder warnings;
    EXPECT_EQ(ZuEdoParamComplexData(nullptr, &settings).getBaseAnchor(HRB400, 20, 2), 0);
    EXPECT_TRUE(warnings.contains("ZuEdoParamComplexData::getBaseAnchor", "m_pElement为空!"));
}

// Hook types, host rows and table columns are numbered in three ways: follow each value through all of them.
TEST(ZuEdoParamComplexData, HookTableGivesTheHostsValues)
{
    const struct
    {
        EnElmentType elementType;
        int seismicGrade;
        int prescribedRow; // of the host's table, for the hook type 2 (90°) in the calculation settings
    } cases[] = {{Elment_Column, 0, 2}, {Elment_RF, 1, 2}, {Elment_Eave, 2, 3}};

    for (const auto& c : cases) {
        SCOPED_TRACE(c.elementType);
        HookedMember member(c.elementType);
        member.setCalculation(L"140=2");
        ChosenSettings settings;
        settings.seismicGrade = c.seismicGrade;
        const auto table = ZuEdoParamComplexData(member.element(), &settings).createCurHookInfo();
        ASSERT_EQ(table->rows().size(), 4u);

        const struct
        {
            // A plain int, because 0 and 19 are tried too; they get the values of HPB300.
            int level;
            int firstLevel; // whose row it shares
        } levels[] = {{HPB300, 1},  {HRBF335E, 2}, {HRB400E, 3}, {ColdRolledRibbed, 3},
                      {HRB500E, 9}, {0, 1},        {19, 1}};
        for (const auto& level : levels) {
            // For a column without seismic design, HRB400E and row 2 give 20.03; for RF with grade
            // 1 it is 120.03. The sums are the same as in ChosenSettings, so an exact comparison
            // works.
            const auto expected = [&](int row) {
                return settings.getHookSeismic(row, TRUVBarLevel(level.firstLevel)) +
                       (c.seismicGrade ? 100 : 0);
            };
            EXPECT_EQ(table->getHookLength(level.level, zu::Hook135), expected(3));
            EXPECT_EQ(table->getHookLength(level.level, zu::Hook90), expected(2));
            EXPECT_EQ(table->getHookLength(level.level, zu::Hook180), expected(0));
            EXPECT_EQ(table->getHookLength(level.level, zu::Hook180OpenBar), expected(1));
            EXPECT_EQ(table->getHookLength(level.level, zu::HookFromSettings), expected(c.prescribedRow));
            // Types without a hook, and numbers outside the known ones, have no length.
            for (const int noHook : {int(zu::HookNone), -1, 6})
                EXPECT_EQ(table->getHookLength(level.level, noHook), 0);
        }
    }
    EXPECT_EQ(ZuSBECurHookInfo().getHookLength(HRB400, zu::Hook90), 0) << "empty table";
    EXPECT_EQ(ZuEdoParamComplexData(nullptr, nullptr).createCurHookInfo(), nullptr);
}

TEST(ZuEdoParamComplexData, OnlyTheHookFromTheSettingsIsReplaced)
{
    HookedMember member(Elment_Column);
    member.setCalculation(L"140=2");
    // Its rule 140 is empty, so the 90° hook below can only come from the element's own "140=2".
    const ChosenSettings settings;
    const ZuEdoParamComplexData data(member.element(), &settings);
    EXPECT_EQ(data.getRealAngleType(zu::HookFromSettings), zu::Hook90);
    EXPECT_EQ(data.getRealAngleType(zu::Hook180OpenBar), zu::Hook180OpenBar);
    // Without settings even a type that needs no replacement comes back as none.
    EXPECT_EQ(ZuEdoParamComplexData(member.element(), nullptr).getRealAngleType(zu::Hook90), zu::HookNone);
}

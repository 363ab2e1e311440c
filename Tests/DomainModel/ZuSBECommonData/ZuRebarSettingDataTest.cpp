/*
 * Checks the settings read from the document of an element: calculation rules, hook lengths,
 * anchorage and seismic grade. The reader is created before the tables are stored, so it must look
 * them up at each call. Missing entries, tables and elements give empty texts, 0 or false.
 */
#include "DomainModel/ZuSBECommonData/ZuRebarSettingData.h"

#include "DomainModel/ZuSBECommonData/HookedMember.h"

#include <gtest/gtest.h>

TEST(ZuRebarSettingData, ReadsTheTablesOfTheDocument)
{
    HookedMember member(Elment_Column);
    const ZuRebarSettingData data(member.element());

    auto rules = std::make_shared<zu::IZuCalcRuleSettingTable>();
    rules->values[140] = L"3";
    auto hooks = std::make_shared<zu::IZuHookSettingTable>();
    // Each row holds the value of getHookAseismic first and that of getHookSeismic second: row 1
    // answers 6 and 5. Row 2 lies behind the end and answers 0.
    hooks->rows = {{13, 8}, {6, 5}};
    hooks->hoopUsesElementGrade = true;
    auto* setting = zu::ZuRebarProjectSetting::Get(member.document());
    setting->SetSettingTable(zu::IZuCalcRuleSettingTable::GetTableId(), rules);
    setting->SetSettingTable(zu::IZuHookSettingTable::GetTableId(), hooks);
    // The seismic grade is kept in the project information, not in one of the tables.
    zu::ZuProjectInformation::Get(member.document())->SetKZGrade(3);

    EXPECT_EQ(data.getCalcParamSettingsValueByID(140), "3");
    EXPECT_EQ(data.getCalcParamSettingsValueByID(141), "");
    EXPECT_EQ(data.getHookAseismic(1, HPB300), 6);
    EXPECT_EQ(data.getHookSeismic(1, HRB500), 5);
    EXPECT_EQ(data.getHookAseismic(2, HPB300), 0);
    EXPECT_EQ(data.getHookSettingsCount(), 2);
    EXPECT_EQ(data.getKZGrade(), 3);
    EXPECT_TRUE(data.getCalcHoopUseEnt());

    // A table of another class counts as missing.
    setting->SetSettingTable(zu::IZuHookSettingTable::GetTableId(), rules);
    EXPECT_EQ(data.getHookSettingsCount(), 0);
    EXPECT_EQ(data.getHookAseismic(0, HPB300), 0);
}

TEST(ZuRebarSettingData, AnchorageGoesByGradeConcreteAndSeismicGrade)
{
    HookedMember member(Elment_Column);
    const ZuRebarSettingData data(member.element());
    // The texts are multiples of the bar diameter. HRB400 in concrete 30 needs 40 with seismic
    // grade 2 and 35 with grade 0; concrete grade 0 has no entry.
    EXPECT_EQ(data.getBaseAnchor(HRB400, 30, 2, HookedMember::kFloor), "40");
    EXPECT_EQ(data.getBaseAnchor(HRB400, 30, 0, HookedMember::kFloor), "35");
    EXPECT_EQ(data.getBaseAnchor(HRB500, 30, 0, HookedMember::kFloor), "43");
    EXPECT_EQ(data.getBaseAnchor(HRB400, 0, 2, HookedMember::kFloor), "");
}

TEST(ZuRebarSettingData, WithoutAnElementEveryAnswerIsNeutral)
{
    const ZuRebarSettingData data(nullptr);
    EXPECT_EQ(data.getCalcParamSettingsValueByID(140), "");
    EXPECT_EQ(data.getHookAseismic(0, HPB300), 0);
    EXPECT_EQ(data.getHookSeismic(0, HPB300), 0);
    EXPECT_EQ(data.getHookSettingsCount(), 0);
    EXPECT_EQ(data.getKZGrade(), 0);
    EXPECT_FALSE(data.getCalcHoopUseEnt());
}

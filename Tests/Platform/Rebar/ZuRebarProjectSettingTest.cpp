/*
 * Checks that rebar settings, floor settings and section bar models belong to the document they
 * were written for. Values go in through singletons and per-document Get calls, and the document
 * pointer ties them together. What was set must outlast a second Init, while a document created
 * later must start from the defaults. Further tests cover the bounds of the hook rows and calls
 * with a null document.
 */
#include "Rebar/ZuRebarProjectSetting.h"

#include "Modeling/IDocument.h"
#include "Rebar/IZuFloorSettingsMgr.h"
#include "Rebar/IZuSectionBarModel.h"

#include <gtest/gtest.h>

using namespace zu;

TEST(ZuRebarProjectSetting, belongsToItsDocument)
{
    constexpr std::int64_t kFloor = 7;
    const pelk::ElementId element(1);
    {
        pelk::Document document;
        ZuRebarSettingManager::Get()->Init(&document);
        // A null table is a value of its own here: it must stay null and not be replaced by the
        // default table.
        ZuRebarProjectSetting::Get(&document)->SetSettingTable(IZuCalcRuleSettingTable::GetTableId(),
                                                               nullptr);
        ZuProjectInformation::Get(&document)->SetKZGrade(0);
        IZuFloorSettingsMgr::Get()->SetFloor(&document, kFloor, {4, 40});
        IZuSectionBarModel::Set(&document, element, std::make_shared<IZuSectionBarModel>());
        // The second Init must not bring the defaults back over the values set above.
        ZuRebarSettingManager::Get()->Init(&document);

        EXPECT_FALSE(
            ZuRebarProjectSetting::Get(&document)->GetSettingTable(IZuCalcRuleSettingTable::GetTableId()));
        EXPECT_EQ(ZuProjectInformation::Get(&document)->GetKZGrade(), 0);
        EXPECT_EQ(ZuAnchorJointSettingUtils::GetFirstFloorProtectiveCoat(kFloor, &document), 40);
        EXPECT_TRUE(IZuSectionBarModel::Get(&document, element));
    }
    // Created after the first document has been destroyed, so it may even get the same address;
    // anything still kept under that pointer would show up below. Init is not called for it, so
    // the defaults have to come with the Get calls.
    const pelk::Document next;
    const IZuSettingTable* rules =
        ZuRebarProjectSetting::Get(&next)->GetSettingTable(IZuCalcRuleSettingTable::GetTableId());
    const auto* calculation = dynamic_cast<const IZuCalcRuleSettingTable*>(rules);
    ASSERT_TRUE(calculation);
    ASSERT_TRUE(calculation->GetValue(140));
    EXPECT_EQ(*calculation->GetValue(140), L"1");
    EXPECT_FALSE(calculation->GetValue(141));
    EXPECT_EQ(ZuProjectInformation::Get(&next)->GetKZGrade(), 2);
    EXPECT_EQ(ZuAnchorJointSettingUtils::GetFirstFloorProtectiveCoat(kFloor, &next), 25);
    EXPECT_FALSE(IZuSectionBarModel::Get(&next, element));
}

TEST(ZuRebarProjectSetting, hookRowsEndWithTheList)
{
    const pelk::Document document;
    const auto* hooks = dynamic_cast<const IZuHookSettingTable*>(
        ZuRebarProjectSetting::Get(&document)->GetSettingTable(IZuHookSettingTable::GetTableId()));
    ASSERT_TRUE(hooks);
    // With four rows the valid indexes are 0 to 3, so both -1 and 4 give null.
    ASSERT_EQ(hooks->GetCount(), 4);
    EXPECT_FALSE(hooks->GetRow(-1));
    EXPECT_FALSE(hooks->GetRow(4));
    ASSERT_TRUE(hooks->GetRow(3));
    EXPECT_EQ(hooks->GetRow(3)->withSeismicDesign, 11.9);
    EXPECT_EQ(hooks->GetRow(3)->withoutSeismicDesign, 6.9);
}

TEST(ZuRebarProjectSetting, isNullWithoutADocument)
{
    EXPECT_FALSE(ZuRebarProjectSetting::Get(nullptr));
    EXPECT_FALSE(ZuProjectInformation::Get(nullptr));
    ZuRebarSettingManager::Get()->Init(nullptr);
}

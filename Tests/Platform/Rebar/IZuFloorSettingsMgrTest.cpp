/*
 * Checks how an element's floor number is found and how a floor's settings are used for rebar
 * anchorage. GetFloor reads the storey parameter of the element and answers -1 when it cannot;
 * settings are stored by document and floor number, and a floor without any falls back to the
 * project's values. The anchorage lookup is tested apart from both, with its numbers passed in
 * directly.
 */
#include "Rebar/IZuFloorSettingsMgr.h"

#include "Modeling/IDocument.h"
#include "Modeling/IParameter.h"
#include "Rebar/ZuRebarProjectSetting.h"

#include <gtest/gtest.h>

using namespace zu;

TEST(IZuFloorSettingsMgr, findsTheFloorInTheStoreyParameter)
{
    struct Case
    {
        const char* name;
        bool hasDocument;
        // A plain function pointer, which is why the lambdas in the table capture nothing.
        void (*fill)(pelk::ElementParameters&);
        std::int64_t floor;
    };
    const auto storey = [](pelk::ElementParameters& parameters) {
        parameters.Set(GetParamDef_BuildingStoreyBuiltInParameter(), pelk::ElementId(12));
    };
    const Case cases[] = {
        {"a storey", true, storey, 12},
        {"no document", false, storey, -1},
        {"no storey", true, [](pelk::ElementParameters&) {}, -1},
        {"an invalid parameter", true,
         [](pelk::ElementParameters& parameters) {
             parameters.SetInvalid(GetParamDef_BuildingStoreyBuiltInParameter());
         },
         -1},
    };
    pelk::Document document;
    for (const Case& c : cases) {
        SCOPED_TRACE(c.name);
        auto parameters = std::make_unique<pelk::ElementParameters>();
        c.fill(*parameters);
        pelk::Element element(c.hasDocument ? &document : nullptr, pelk::ElementId(1));
        // Before it receives parameters, the element has none at all, a different state from an
        // empty set.
        EXPECT_EQ(IZuFloorSettingsMgr::Get()->GetFloor(&element), -1);
        element.SetParameters(std::move(parameters));
        EXPECT_EQ(IZuFloorSettingsMgr::Get()->GetFloor(&element), c.floor);
    }
    EXPECT_EQ(IZuFloorSettingsMgr::Get()->GetFloor(nullptr), -1);
}

TEST(ZuAnchorJointSettingUtils, unknownFloorsFollowTheProject)
{
    pelk::Document document;
    ZuProjectInformation::Get(&document)->SetKZGrade(3);
    IZuFloorSettingsMgr::Get()->SetFloor(&document, 12, {1, 35});
    // Were this stored, the lookup of -1 below would find grade 1 and cover 35 in place of the
    // project's values.
    IZuFloorSettingsMgr::Get()->SetFloor(&document, -1, {1, 35}); // -1 is no floor

    EXPECT_EQ(ZuAnchorJointSettingUtils::GetFirstFloorKZGrade(12, &document), 1);
    EXPECT_EQ(ZuAnchorJointSettingUtils::GetFirstFloorProtectiveCoat(12, &document), 35);
    for (const std::int64_t unknown : {13, -1}) {
        EXPECT_EQ(ZuAnchorJointSettingUtils::GetFirstFloorKZGrade(unknown, &document), 3);
        // The test sets no cover for the project, so 25 is what a fresh one holds.
        EXPECT_EQ(ZuAnchorJointSettingUtils::GetFirstFloorProtectiveCoat(unknown, &document), 25);
    }
    // Without a document there is no project to fall back to, and the answer is 0.
    EXPECT_EQ(ZuAnchorJointSettingUtils::GetFirstFloorKZGrade(12, nullptr), 0);
    EXPECT_EQ(ZuAnchorJointSettingUtils::GetFirstFloorProtectiveCoat(12, nullptr), 0);
}

TEST(ZuAnchorJointSettingUtils, baseAnchorage)
{
    struct Case
    {
        int column, concreteGrade, kzGrade;
        const wchar_t* anchorage;
    };
    // Grade 0 gives the base value. The others agree with a factor and rounding to the nearest
    // whole number: 35 x 1.15 = 40.25 gives 40, 35 x 1.05 = 36.75 gives 37, and 30 x 1.15 = 34.5
    // goes up to 35. Concrete 34 reads the same 35 as 30. A column outside the table or a concrete
    // grade of zero or below gives an empty text.
    const Case cases[] = {
        {2, 30, 2, L"40"}, {2, 30, 0, L"35"}, {2, 30, 1, L"40"}, {2, 30, 3, L"37"},
        {2, 30, 4, L"35"}, {0, 30, 1, L"35"}, // 34.5
        {2, 34, 0, L"35"}, {3, 15, 0, L"55"}, {3, 80, 0, L"30"}, {6, 30, 0, L""},
        {-1, 30, 0, L""},  {0, 0, 0, L""},    {0, -5, 0, L""},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(testing::Message() << c.column << ", C" << c.concreteGrade << ", grade " << c.kzGrade);
        // The last two arguments stay the same throughout, so the result depends on the three
        // numbers of the case alone.
        EXPECT_EQ(ZuAnchorJointSettingUtils::GetBaseAnchor(c.column, c.concreteGrade, c.kzGrade, -1, nullptr),
                  c.anchorage);
    }
}

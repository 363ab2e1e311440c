/*
 * Checks the contents of the standard rebar dictionary and the replacement of a dictionary under
 * another rule. Diameters and their permitted grades are separate lists joined by the diameter's
 * id. The manager is shared by all tests, so the one that changes it also undoes the change.
 */
#include "Rebar/IZuRebarSettingDict.h"

#include <algorithm>
#include <gtest/gtest.h>

using namespace zu;

namespace {

const IZuRebarSettingDict& standardDict()
{
    // Relies on the standard rule having a dictionary from the start; no test here sets one.
    return *ZuRebarSettingDictDocManager::Get()->GetRebarSettingDict(PlaneRuleStandard);
}

bool isKnown(double diameter, int grade)
{
    for (const auto& item : standardDict().diameters)
        if (item->diameter == diameter)
            return std::any_of(
                standardDict().diameterGrades.begin(), standardDict().diameterGrades.end(),
                [&](const auto& pair) { return pair->diameterId == item->id && pair->grade == grade; });
    return false;
}

} // namespace

TEST(IZuRebarSettingDict, standardDiametersAndGrades)
{
    EXPECT_TRUE(isKnown(6.5, 1));
    EXPECT_TRUE(isKnown(22, 1));
    EXPECT_FALSE(isKnown(25, 1));
    EXPECT_TRUE(isKnown(25, 2));
    EXPECT_TRUE(isKnown(50, 18));
    EXPECT_FALSE(isKnown(50, 19));
    for (int grade = 1; grade <= 18; ++grade)
        EXPECT_FALSE(isKnown(26, grade));

    // Ids must run from 10 without a gap. Ending at 26 means sixteen diameters, the last with id
    // 25.
    int id = 10;
    for (const auto& item : standardDict().diameters) {
        EXPECT_EQ(item->id, id++);
        EXPECT_EQ(std::stod(item->name), item->diameter);
    }
    EXPECT_EQ(id, 26);
}

TEST(IZuRebarSettingDict, isReplacedForOneRule)
{
    auto* manager = ZuRebarSettingDictDocManager::Get();
    constexpr auto kOtherRule = static_cast<EnZuPlaneRule>(1);
    EXPECT_FALSE(manager->GetRebarSettingDict(kOtherRule));

    const IZuRebarSettingDict* standard = &standardDict();
    const auto other = std::make_shared<const IZuRebarSettingDict>();
    manager->SetRebarSettingDict(kOtherRule, other);
    EXPECT_EQ(manager->GetRebarSettingDict(kOtherRule), other.get());
    EXPECT_EQ(&standardDict(), standard);
    // Setting null removes the entry, which leaves the manager as this test found it.
    manager->SetRebarSettingDict(kOtherRule, nullptr);
    EXPECT_FALSE(manager->GetRebarSettingDict(kOtherRule));
}

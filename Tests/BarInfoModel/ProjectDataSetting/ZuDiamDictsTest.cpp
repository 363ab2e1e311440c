/*
 * Follows the diameter dictionary from a process without a document, through a document without
 * settings, to the full settings of the host, and then checks its look-ups. SetUpTestSuite walks
 * through the early stages once and keeps the answers in static members for the tests. The last
 * test swaps the settings and puts equal ones back, because the dictionary is shared by all tests.
 */
#include "BarInfoModel/ProjectDataSetting/ZuDiamDicts.h"

#include "BarInfoModel/BarInfo/Core/ZuBarInfoParseError.h"
#include "BarInfoModel/BarInfo/General/TCountLevelDiamBarInfo.h"
#include "Modeling/DebugMessageMgr.h"
#include "Modeling/IDocument.h"
#include "Modeling/IElement.h"
#include "Rebar/IZuRebarSettingDict.h"

#include <gtest/gtest.h>

namespace {

auto diameter(int id, double value, const wchar_t* name)
{
    return std::make_shared<const zu::ZuDiameterItem>(zu::ZuDiameterItem{id, value, name});
}

auto grade(int diameterId, int level)
{
    return std::make_shared<const zu::ZuDiameterGradeItem>(zu::ZuDiameterGradeItem{diameterId, level});
}

// Builds new objects on each call, so two results are equal in content but share no entries.
std::shared_ptr<const zu::IZuRebarSettingDict> hostDict()
{
    auto dict = std::make_shared<zu::IZuRebarSettingDict>();
    // Mixes in a null entry, a diameter without a grade (8) and an id with two values (9). Three
    // entries remain: one for 7 and two for 9.
    dict->diameters = {diameter(7, 25.004, L"D25a"), nullptr, diameter(8, 30, L"D30"),
                       diameter(9, 16, L"D16"), diameter(9, 18, L"D18")};
    // The grade of 7 is listed twice and must count once; 8 has none and drops out.
    dict->diameterGrades = {grade(9, 2), grade(7, 3), nullptr, grade(9, 3), grade(7, 3)};
    return dict;
}

// The dictionary lives as long as the process, so the host's way from "no document" to a full one is gone once.
class ZuDiamDictsTest : public testing::Test
{
protected:
    // The order is the test: each answer has to be taken before the next stage is set up, since
    // the stages cannot be repeated.
    static void SetUpTestSuite()
    {
        auto* manager = zu::ZuRebarSettingDictDocManager::Get();
        manager->SetRebarSettingDict(zu::PlaneRuleStandard, nullptr);
        s_acceptedWithoutDocument = accepts("4C25");
        s_countWithoutDocument = ZuDiamDicts::instance()->getCount();
        pelk::UiDocumentViewUtils::SetCurrentDocument(&s_document);
        s_acceptedWithoutSettings = accepts("4C25");
        manager->SetRebarSettingDict(zu::PlaneRuleStandard, hostDict());
    }

    // Tries the same s_firstBars at every stage, which shows that an object made before the
    // document existed works once the settings are there.
    static bool accepts(const char* text)
    {
        try {
            s_firstBars.setAsString(text);
            return true;
        } catch (const ZuBarInfoParseError&) {
            return false;
        }
    }

    static inline pelk::DebugWarningRecorder s_warnings;
    static inline pelk::Document s_document;
    static inline TCountLevelDiamBarInfo s_firstBars;
    // These start with values that the test rejects, so a stage that was not run cannot pass.
    static inline bool s_acceptedWithoutDocument = true;
    static inline bool s_acceptedWithoutSettings = true;
    static inline int s_countWithoutDocument = -1;

    const ZuDiamDicts& dicts = *ZuDiamDicts::instance();
};

TEST_F(ZuDiamDictsTest, ServesADescriptionMadeBeforeADocumentWasOpen)
{
    EXPECT_FALSE(s_acceptedWithoutDocument);
    EXPECT_EQ(s_countWithoutDocument, 0);
    EXPECT_TRUE(s_warnings.contains("ZuDiamDicts::ZuDiamDicts", "pDocument为空!"));
    EXPECT_FALSE(s_acceptedWithoutSettings);
    EXPECT_TRUE(s_warnings.contains("ZuDiamDicts::ZuDiamDicts", "pDict为空!"));

    EXPECT_TRUE(accepts("4C25"));
    // The text says 25, but the object answers with the exact value of the host.
    EXPECT_EQ(s_firstBars.getDiameter(), 25.004);
}

TEST_F(ZuDiamDictsTest, HoldsTheHostsDiametersThatHaveAGrade)
{
    ASSERT_EQ(dicts.getCount(), 3);
    EXPECT_EQ(dicts.getIdByDiameter(30, 0.01), -1);
    EXPECT_EQ(dicts.getDiamDictByIndex(0)->levels(), std::set<int>{3});
    EXPECT_EQ(dicts.getDiamDictByIndex(-1), nullptr);
    EXPECT_EQ(dicts.getDiamDictByIndex(3), nullptr);
}

// Both values of id 9 stay findable: 16 still leads to 9, while the id itself leads to 18.
TEST_F(ZuDiamDictsTest, AnIdListedTwiceMeansTheLaterDiameter)
{
    EXPECT_EQ(dicts.getDiamDict(9)->diameter(), 18);
    EXPECT_EQ(dicts.getIdByDiameter(16, 0.01), 9);
    EXPECT_EQ(dicts.getNameById(9), "D18");
    EXPECT_EQ(dicts.getNameById(8), "");
}

TEST_F(ZuDiamDictsTest, FindsByValueAndName)
{
    // 25 is 0.004 away from 25.004 and within the tolerance; 25.02 is 0.016 away and outside it. A
    // tolerance of 0 still finds the equal value.
    EXPECT_EQ(dicts.getIdByDiameter(25, 0.01), 7);
    EXPECT_EQ(dicts.getIdByDiameter(25.02, 0.01), -1);
    EXPECT_EQ(dicts.getIdByDiameter(25.004, 0), 7);
    EXPECT_EQ(dicts.getIdByDiameter(25.004001, 0), -1);
    // Upper and lower case do not matter, but the whole name has to match.
    EXPECT_EQ(dicts.getIdByName("d25A"), 7);
    EXPECT_EQ(dicts.getIdByName("D25"), -1);
}

// Callers keep plain pointers to entries, so an entry must stay valid after other settings take
// its id.
TEST_F(ZuDiamDictsTest, ALentEntryLastsWhateverMemberIsOpened)
{
    const pelk::Element member(&s_document, pelk::ElementId(1));
    const ZuDiamDict* lent = dicts.getDiamDict(7);
    ZuDiamDicts::useProjectOf(&member);
    EXPECT_EQ(dicts.getDiamDict(7), lent);

    // The settings are replaced first, as useProjectOf is the call that makes the dictionary take
    // them up.
    const auto open = [&](std::shared_ptr<const zu::IZuRebarSettingDict> settings) {
        zu::ZuRebarSettingDictDocManager::Get()->SetRebarSettingDict(zu::PlaneRuleStandard, settings);
        ZuDiamDicts::useProjectOf(&member);
    };
    auto other = std::make_shared<zu::IZuRebarSettingDict>();
    other->diameters = {diameter(7, 28, L"D28")};
    other->diameterGrades = {grade(7, 3)};
    open(other);
    EXPECT_EQ(dicts.getCount(), 1);
    EXPECT_EQ(dicts.getDiamDict(7)->diameter(), 28);
    EXPECT_EQ(lent->name(), "D25a");
    open(hostDict());
    // Equal settings bring back the very same entry, although hostDict made new objects.
    EXPECT_EQ(dicts.getDiamDict(7), lent);
}

} // namespace

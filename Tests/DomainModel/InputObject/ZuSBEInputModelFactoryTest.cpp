/*
 * Checks the functions that fill the input model from an element and from texts: section, cover
 * and elevations of a member, limbs of a hoop, names of levels, and labels of parametric sections.
 * Most of them write into arguments passed by reference, so the tests give these a known content
 * first and look at what was changed. Input that cannot be read leaves the old values or gives an
 * empty text.
 */
#include "DomainModel/InputObject/ZuSBEInputModelFactory.h"

#include "Modeling/DebugMessageMgr.h"
#include "Rebar/ZuParamDiagramDatabaseManager.h"
#include "Support/SampleSections.h"

#include <gtest/gtest.h>

TEST(ZuSBEInputModelFactory, ReadsTheMemberOfAnElement)
{
    const SampleSections samples;
    const auto model = ZuSBEInputModelFactory::createInputModel(samples.element(sample::kParapet));

    EXPECT_EQ(model->getElementType(), Elment_Parapet);
    EXPECT_EQ(model->getProtectThickness(), 25);
    const ZuSBESectionInfo& section = model->getSectionInfo();
    ASSERT_TRUE(section.polygon);
    EXPECT_EQ(section.type, SectionIrregular);
    EXPECT_EQ(section.width, 150);
    EXPECT_EQ(section.height, 900);
    EXPECT_EQ(model->getElevationInfo().top, "层顶标高");
    EXPECT_EQ(model->getElevationInfo().bottom, "层顶标高");
    EXPECT_EQ(model->getElevationInfo().getElevationInfo(), "0;0;");
}

TEST(ZuSBEInputModelFactory, WithoutAnElementTheDefaultsStay)
{
    const pelk::DebugWarningRecorder warnings;
    // A model is returned even for a null element. Callers get default values and a warning, not a
    // null pointer.
    const auto model = ZuSBEInputModelFactory::createInputModel(nullptr);
    EXPECT_EQ(model->getProtectThickness(), 0);
    EXPECT_EQ(model->getSectionInfo().type, SectionNone);
    EXPECT_TRUE(warnings.contains("ZuSBEInputModelFactory::getProtectiveThickness", "pElement为空!"));
}

TEST(ZuSBEInputModelFactory, ReadsTheLimbsOfAHoopText)
{
    struct Case
    {
        const char* name;
        const char* text;
        const char* limb;
        int countB;
        int countH;
    };
    static constexpr Case kCases[] = {
        {"two counts", "C10@100/200(4*3)", "4*3", 4, 3},
        {"no limbs", "C10@100/200", "old", 7, 8},
        {"one number", "C10@100(4)", "4", 7, 8},
        {"no numbers", "C10@100(a*b)", "a*b", 7, 8},
        {"empty", "", "old", 7, 8},
    };
    for (const Case& c : kCases) {
        SCOPED_TRACE(c.name);
        // The old values show what was written. Anything in brackets replaces the limb text, but
        // the counts change only if there are two numbers: (4) gives the text 4 and leaves 7 and
        // 8.
        ZuSBEHoopBarLimpDTO limbs{"old", {}, 7, 8};
        ZuSBEInputModelFactory::fillHoopBarLimInfo(c.text, limbs);
        EXPECT_EQ(limbs.limb, c.limb);
        EXPECT_EQ(limbs.limbCountB, c.countB);
        EXPECT_EQ(limbs.limbCountH, c.countH);
    }

    const SampleSections samples;
    ZuSBEHoopBarLimpDTO limbs;
    // One object serves all three calls, so the order matters: a missing element and then a set
    // flag must leave it empty before the last call fills it.
    ZuSBEInputModelFactory::getBHSidePicID(nullptr, "C10(4*3)", limbs, false);
    ZuSBEInputModelFactory::getBHSidePicID(samples.element(sample::kParapet), "C10(4*3)", limbs, true);
    EXPECT_EQ(limbs.limb, "");
    ZuSBEInputModelFactory::getBHSidePicID(samples.element(sample::kParapet), "C10(4*3)", limbs, false);
    EXPECT_EQ(limbs.limbCountB, 4);
}

TEST(ZuSBEInputModelFactory, TranslatesTheLevelsOfElevations)
{
    QString top = "层顶标高-100";
    QString bottom = "底板顶标高";
    // Both texts are changed in place. Only the name of the level is replaced, and an offset such
    // as -100 stays behind it.
    ZuSBEInputModelFactory::replaceElevString(top, bottom);
    EXPECT_EQ(top, "Ht-100");
    EXPECT_EQ(bottom, "Fb");

    QString label = "ht-30/hb";
    top = "ht+5";
    bottom = "ld";
    // The opposite way for top and bottom, which get their long names back, while the label keeps
    // the short ones. Small letters are accepted, and in the label they are put right.
    ZuSBEInputModelFactory::translateFromPropToVector(label, top, bottom);
    EXPECT_EQ(label, "Ht-30/Hb");
    EXPECT_EQ(top, "层顶标高+5");
    EXPECT_EQ(bottom, "顶梁底标高");
}

TEST(ZuSBEInputModelFactory, TheLabelOfAParametricSectionMustBeUnique)
{
    auto* database = zu::ZuParamDiagramDatabaseManager::Get();
    // The database is shared by the whole process, so its records are kept here and put back at
    // the end. The checks between are EXPECTs, which go on after a failure, so the last line is
    // still reached.
    const auto former = database->GetAllParamPolyRecords();
    const auto record = [](int id, const wchar_t* text) {
        return std::make_shared<const zu::IZuParamPolyRecord>(zu::IZuParamPolyRecord{id, text, {}});
    };
    // The null record must be passed over, and id 534 is there twice so that its label is
    // ambiguous.
    database->SetRecords({record(170, L"one"), nullptr, record(534, L"a"), record(534, L"b")});

    const SampleSections samples;
    const pelk::IElement* column = samples.element(sample::kRectangularColumn);
    const pelk::IElement* airDefence = samples.element(sample::kAirDefence);
    EXPECT_EQ(ZuSBEInputModelFactory::getSectionPolyID(Elment_Column2), 170);
    EXPECT_EQ(ZuSBEInputModelFactory::getSectionPolyID(Elment_RF), 534);
    EXPECT_EQ(ZuSBEInputModelFactory::getValueByPolyID(L"LabelInfo", 170, column), "one");
    // The id alone does not decide: the record exists, but it is not one for this element, so the
    // text is empty.
    EXPECT_EQ(ZuSBEInputModelFactory::getValueByPolyID(L"LabelInfo", 170, airDefence), "");
    EXPECT_EQ(ZuSBEInputModelFactory::getValueByPolyID(L"LabelInfo", 534, column), "");
    EXPECT_EQ(ZuSBEInputModelFactory::getValueByPolyID(L"Other", 170, column), "");
    database->SetRecords(former);
}

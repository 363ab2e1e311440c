/*
 * Checks what a context gathers when it is built from an element and its settings: section type,
 * seismic grade, anchorage data and hook table. This takes settings, an element and a section
 * stored for it. If one is missing, the derived values keep their defaults.
 */
#include "DomainModel/ZuSBECommonData/ZuSBEContext.h"

#include "DomainModel/ZuSBECommonData/IZuComplexData.h"
#include "DomainModel/ZuSBECommonData/ZuRebarSettingData.h"
#include "DomainModel/ZuSBECommonData/ZuSBECurHookInfo.h"
#include "Rebar/IZuSectionBarModel.h"
#include "Support/SampleSections.h"

#include <gtest/gtest.h>

TEST(ZuSBEContext, ReadsTheSettingsOfAnElementWithAStoredSection)
{
    SampleSections samples;
    const pelk::IElement* column = samples.element(sample::kCircularColumn);
    const ZuSBEContext_Edo context(sample::kCircularColumn, Elment_Column2, column,
                                   std::make_unique<ZuRebarSettingData>(column));
    EXPECT_EQ(context.element, column);
    EXPECT_EQ(context.sectionType, SectionCircle);
    EXPECT_EQ(context.seismicGrade, 2);
    ASSERT_TRUE(context.complexData && context.hookInfo);
    // The settings give 40 as multiple for HRB400 at seismic grade 2, so a bar of 20 needs 800.
    EXPECT_EQ(context.complexData->getBaseAnchor(HRB400, 20, context.seismicGrade), 40 * 20);
    EXPECT_EQ(context.hookInfo->getHookLength(HRB400, zu::HookFromSettings), 11.9); // 135°, seismic design
}

TEST(ZuSBEContext, KeepsTheDefaultsWithoutElementOrStoredSection)
{
    SampleSections samples;
    const pelk::IElement* column = samples.element(sample::kCircularColumn);
    // Removes the stored section of the sample column. This has to come before the contexts, which
    // read the section while they are constructed.
    zu::IZuSectionBarModel::Set(samples.document(), column->GetElementId(), nullptr);

    const ZuSBEContext withoutSection(1, Elment_Column, column, std::make_unique<ZuRebarSettingData>(column));
    const ZuSBEContext withoutElement(1, Elment_Column, nullptr,
                                      std::make_unique<ZuRebarSettingData>(nullptr));
    const ZuSBEContext withoutSettings(1, Elment_Column, column, nullptr);
    EXPECT_EQ(withoutSection.element, column);
    EXPECT_EQ(withoutElement.element, nullptr);
    // Without settings the context does not even keep the element, although one was passed.
    EXPECT_EQ(withoutSettings.element, nullptr);
    for (const ZuSBEContext* context : {&withoutSection, &withoutElement, &withoutSettings}) {
        EXPECT_EQ(context->seismicGrade, 0);
        EXPECT_EQ(context->sectionType, SectionNone);
        EXPECT_FALSE(context->complexData || context->hookInfo);
    }
}

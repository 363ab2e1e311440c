/*
 * Checks where hook rules are taken from. The hook type comes from the calculation text of the
 * element and, if that has no usable entry, from the project. Whether seismic design applies is
 * decided by the grade of the project or, if the settings say so, by that of the element's floor.
 * Missing settings or documents lead to fixed answers and debug warnings.
 */
#include "DomainModel/ZuSBECommonData/ZuSBEHookQueryTerminal.h"

#include "DomainModel/ZuSBECommonData/HookedMember.h"
#include "Modeling/DebugMessageMgr.h"

#include <gtest/gtest.h>

TEST(ZuSBEHookQueryTerminal, HookTypeComesFromTheElementThenTheProject)
{
    const struct
    {
        // Entry 140 counts from one and the result from zero, so "140=3" gives 2. The key has to
        // match as a whole: neither 1400 nor 1140 is taken for it. A value that is missing or out
        // of range, such as 9, hands over to the project, whose "2" gives 1.
        const wchar_t* ofElement;
        const char* ofProject;
        int expected;
    } cases[] = {
        {L"2|140=3|141=1", "5", 2},
        {L"140=2|1400=5", "5", 1},
        {L"140=2|140=4|", "5", 3},
        {L"140", "2", 1},
        {L"140=9", "2", 1},
        {L"140=2|140=x", "3", 2}, // the last entry counts, also a bad one
        {L"1140=4", "2", 1},
        {L"", "2", 1},
        {L"", "", 0},
        {L"", "0", 0},
        {L"140=5", "1", 4},
    };
    HookedMember member(Elment_Column);
    ChosenSettings settings;
    EXPECT_EQ(getCalcSettingAngleType(member.element(), &settings), zu::HookNone) << "no parameter";
    for (const auto& c : cases) {
        SCOPED_TRACE(QString::fromWCharArray(c.ofElement).toStdString() + " / " + c.ofProject);
        member.setCalculation(c.ofElement);
        settings.calculationRule140 = c.ofProject;
        EXPECT_EQ(getCalcSettingAngleType(member.element(), &settings), c.expected);
    }
    EXPECT_EQ(getCalcSettingAngleType(nullptr, &settings), zu::HookNone);
    EXPECT_EQ(getCalcSettingAngleType(member.element(), nullptr), zu::HookNone);
}

TEST(ZuSBEHookQueryTerminal, SeismicDesignOfProjectOrFloor)
{
    const struct
    {
        const char* name;
        int ofProject;
        // Project and floor disagree where this is set, so the expected value shows which of them
        // was asked.
        bool elementDecides;
        int ofFloor;
        bool expected;
    } cases[] = {
        {"project without", 0, false, 2, false},
        {"project with", 3, false, 0, true},
        {"floor without", 3, true, 0, false},
        {"floor with", 0, true, 2, true},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        HookedMember member(Elment_Column);
        // Stored under the storey that HookedMember writes into its element; another id would not
        // be found through it.
        zu::IZuFloorSettingsMgr::Get()->SetFloor(member.document(), HookedMember::kFloor, {c.ofFloor, 25});
        ChosenSettings settings;
        settings.seismicGrade = c.ofProject;
        settings.hoopUsesElementGrade = c.elementDecides;
        EXPECT_EQ(ZuSBEHookQueryTerminal(&settings, member.element()).isAseismic(), c.expected);
    }
}

TEST(ZuSBEHookQueryTerminal, WithoutSettingsOrDocument)
{
    pelk::DebugWarningRecorder warnings;
    EXPECT_FALSE(ZuSBEHookQueryTerminal(nullptr, nullptr).isAseismic());
    EXPECT_TRUE(warnings.contains("ZuSBEHookQueryTerminal::isAseismic", "m_pProject为空!"));
    // Without settings the coefficient falls back to 11.9, whatever the table of a project might
    // hold.
    EXPECT_EQ(ZuSBEHookQueryTerminal(nullptr, nullptr).getHookCoeff(true, zu::Hook90, HRB400), 11.9);
    EXPECT_TRUE(warnings.contains("ZuSBEHookQueryTerminal::getHookCoeff", "m_pProject为空!"));

    ChosenSettings settings;
    // The project alone would answer true. Since the floor is to decide and cannot be reached, the
    // answer must be false, without going back to the project.
    settings.seismicGrade = 2;
    settings.hoopUsesElementGrade = true;
    EXPECT_FALSE(ZuSBEHookQueryTerminal(&settings, nullptr).isAseismic());
    // An element without a document, to get past the check for a null element.
    const pelk::Element homeless(nullptr, pelk::ElementId(1), Elment_Column);
    EXPECT_FALSE(ZuSBEHookQueryTerminal(&settings, &homeless).isAseismic());
    EXPECT_TRUE(warnings.contains("ZuSBEHookQueryTerminal::isAseismic", "pDoc为空!"));
}

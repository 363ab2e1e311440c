/*
 * Checks that one calculation by the viewer service brings bars, offsets and view objects up to
 * date with a changed cover or cover formula. The first two tests recalculate a section and look
 * for anything that lags behind by a pass. The others run calcSectionEditData() repeatedly on one
 * section and one view model, so remains of the previous run would show.
 */
#include "DomainModel/Services/ZuSBEViewerService.h"

#include "DomainModel/ViewObjects/ZuSBEViewModel.h"
#include "Support/SectionFixture.h"

#include <gtest/gtest.h>

// Bars follow their guide lines and sides in the same pass, not one edit later.
TEST(ZuSBEViewerService, OneRecalculationIsEnough)
{
    SectionFixture member(sample::kRectangularColumn);
    member.section().setProtectThickness(35);
    member.recalculate();
    // The corner bar of this sample stands at cover - 180 and cover - 280, so a cover of 35 gives
    // -145 and -245. The side bar below has the same distance to the opposite side: 180 - 35 =
    // 145.
    EXPECT_EQ(member.pointBar(1).getPoint(0), hxr::CVec2<double>(-145, -245));
    EXPECT_EQ(member.pointBar(5).getPoint(0), hxr::CVec2<double>(145, 0));
    EXPECT_EQ(member.pointBar(5).getPointBarBizType(), ColumnSideBar);
    // Copied as a value, since the next pass may move the line. A hoop that lags behind the bars
    // would reach its final place only in that second pass.
    const hxr::CVec2<double> place = member.lineBar(7).getLine(0)->StartPoint();
    member.recalculate();
    EXPECT_EQ(member.lineBar(7).getLine(0)->StartPoint(), place);
}

// The offsets of a line member come from the bars beside its guide lines, and these move with them.
TEST(ZuSBEViewerService, OneRecalculationIsEnoughForLineMembers)
{
    SectionFixture member(sample::kEave);
    // Offsets, formulas and place are copied before the change, to be compared after the way there
    // and back.
    const std::vector<double> offsets = member.outline().bhcs();
    const std::vector<QString> formulas = member.outline().bhcsFormula();
    const hxr::CVec2<double> place = member.pointBar(1).getPoint(0);

    member.outline().reSetBhcFormulars(std::vector<QString>(formulas.size(), "3")); // the hoop lies outside
    member.recalculate();
    // Without a visible move here, the comparisons at the end would prove nothing about the way
    // back.
    EXPECT_NE(member.pointBar(1).getPoint(0), place);
    member.outline().reSetBhcFormulars(formulas);
    member.recalculate();
    // Compares the numbers exactly, so not even a small drift may remain after the formulas are
    // restored.
    EXPECT_EQ(member.outline().bhcs(), offsets);
    EXPECT_EQ(member.pointBar(1).getPoint(0), place);
}

TEST(ZuSBEViewerService, ViewObjectsShowTheBarsWhereTheyAreNow)
{
    SectionFixture member(sample::kRectangularColumn);
    ZuSBEViewModel viewModel;
    // The view model is kept for both covers, so the second round fails if the object of the first
    // is still shown at its old place.
    for (const double cover : {25, 35}) {
        SCOPED_TRACE(cover);
        member.section().setProtectThickness(cover);
        ZuSBEViewerService::calcSectionEditData(&member.section(), &viewModel);
        // Cover 25 gives -155, -255 and cover 35 gives -145, -245. The place shifts by 10 in each
        // direction, while the box around it reaches only 1.
        const hxr::CVec2<double> place(cover - 180, cover - 280);
        ZuSBEBaseVO* shown = viewModel.getViewObjByEntity(&member.pointBar(1));
        ASSERT_TRUE(shown);
        const hxr::CBox2<double> around(place - hxr::CVec2<double>(1, 1), place + hxr::CVec2<double>(1, 1));
        EXPECT_EQ(shown->select({SelectablePointBar}, around, 0), QList<ZuSBESelectableObj*>{shown});
    }
    EXPECT_FALSE(ZuSBEViewerService::createSBEViewModel(nullptr, &viewModel));
    EXPECT_FALSE(ZuSBEViewerService::createSBEViewModel(&member.section(), nullptr));
}

TEST(ZuSBEViewerService, StoresTheTextsOfGridAndLabels)
{
    SectionFixture member(sample::kEave);
    ZuSBEViewModel viewModel;
    for (const char* stored : {"", "300*2;100"}) {
        member.section().setAxisData(stored);
        ZuSBEViewerService::calcSectionEditData(&member.section(), &viewModel);
        // A stored text must survive the calculation unchanged; where there is none, the service
        // is expected to store a grid of its own.
        EXPECT_EQ(member.section().getAxisData(), *stored ? stored : "100*10;100*10");
    }
    EXPECT_TRUE(member.section().getbarLabelsJsonString().contains("C10")) << "the bars' texts";
}

/*
 * Checks which view objects the line bars of a section get, once through the registry for a whole
 * section and once by calling the builder for a single bar. The section gives a flat list in which
 * each bar is followed by its start hook and then its end hook, while the single call adds the bar
 * alone.
 */
#include "DomainModel/ViewObjectCreator/ZuSBELineBarVOBuilder.h"

#include "DomainModel/ViewObjectCreator/ZuSBEViewObjCreatorRegistry.h"
#include "DomainModel/ViewObjects/ZuSBELineBarVOForColumn.h"
#include "DomainModel/ViewObjects/ZuSBELineHookBarVO.h"
#include "DomainModel/ViewObjects/ZuSBEViewModel.h"
#include "Support/SectionFixture.h"

#include <gtest/gtest.h>

TEST(LineBarVOBuilder, MakesEachBarWithItsTwoHooks)
{
    for (const int id :
         {sample::kLShapedColumn, sample::kCircularColumn, sample::kEave, sample::kAirDefence}) {
        SCOPED_TRACE(id);
        SectionFixture member(id);
        ZuSBEViewModel viewModel;
        createViewObjects(&member.section(), VOLineBar, &viewModel);

        const auto& objects = viewModel.getViewObjects();
        // Stops the test on a mismatch, since the loop below indexes the list without a bounds
        // check. Two bars must give six objects: the bars at 0 and 3, their hooks at 1, 2, 4 and
        // 5.
        ASSERT_EQ(objects.size(), 3 * member.section().getLineBars().size());
        std::size_t next = 0;
        for (ZuSBELineBarEO* bar : member.section().getLineBars()) {
            EXPECT_EQ(objects[next]->getEntity(), bar);
            EXPECT_EQ(objects[next]->getEntityID(), bar->getSBEID());
            // Compares ids by order, so a new sample member has to be numbered on the right side
            // of kCircularColumn.
            EXPECT_EQ(dynamic_cast<ZuSBELineBarVOForColumn*>(objects[next].get()) != nullptr,
                      id <= sample::kCircularColumn);
            for (const ZuSBELineHookBarEO* hook : {bar->getStartHook(), bar->getEndHook()}) {
                const auto* vo = dynamic_cast<const ZuSBELineHookBarVO*>(objects[++next].get());
                ASSERT_TRUE(vo);
                EXPECT_EQ(vo->lineBar(), bar);
                EXPECT_EQ(vo->hookBar(), hook);
            }
            ++next;
        }
    }
}

TEST(LineBarVOBuilder, MakesASingleBarWithoutHooks)
{
    SectionFixture member(sample::kEave);
    ZuSBEViewModel viewModel;
    ZuSBELineBarVOBuilder builder;
    EXPECT_TRUE(builder.createViewObject(member.section().getLineBars().front(), &viewModel));
    EXPECT_EQ(viewModel.getViewObjects().size(), 1u);
    // A point bar or a missing model is refused without adding anything, so the count below stays
    // at 1.
    EXPECT_FALSE(builder.createViewObject(member.section().getPointBars().front(), &viewModel));
    EXPECT_FALSE(builder.createViewObject(member.section().getLineBars().front(), nullptr));
    EXPECT_EQ(viewModel.getViewObjects().size(), 1u);
}

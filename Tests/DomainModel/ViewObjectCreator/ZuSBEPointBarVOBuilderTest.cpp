/*
 * Checks the colours that point bars get, which bars of a section are shown, and what the builder
 * refuses. The colours are asked of the builder registered for each element type, the section is
 * built through createViewObjects, and the last test calls a builder directly.
 */
#include "DomainModel/ViewObjectCreator/ZuSBEPointBarVOBuilder.h"

#include "DomainModel/ViewObjectCreator/ZuSBEViewObjCreatorRegistry.h"
#include "DomainModel/ViewObjects/ZuSBEViewModel.h"
#include "Support/SectionFixture.h"

#include <gtest/gtest.h>

namespace {

TEST(PointBarVOBuilder, ColoursTellTheBusinessTypesApart)
{
    // Both keys matter: business type 3 is 0xFDFD3E for Elment_RF but 0xFF00FF for Elment_Eave.
    const struct
    {
        EnElmentType elementType;
        int bizType;
        int colour;
    } cases[] = {
        {Elment_Column, ColumnCornerBar, 0x2CE1FF},
        {Elment_Column, ColumnSideBar, 0xFF00FF},
        {Elment_Column, ColumnOtherBar, 0xFDFD3E},
        {Elment_Column, 2, 0x2CE1FF},
        {Elment_RF, 3, 0xFDFD3E},
        {Elment_CustomLine, 0, 0x2CE1FF},
        {Elment_CustomLine, 3, 0xFF00FF},
        {Elment_Eave, 3, 0xFF00FF},
        {Elment_Parapet, 3, 0xFF00FF},
        {Elment_Coping, 3, 0xFF00FF},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(testing::Message() << c.elementType << ", " << c.bizType);
        const auto* builder =
            dynamic_cast<ZuSBEPointBarVOBuilder*>(getViewObjCreator(c.elementType, VOPointBar));
        // Ends the test before a null pointer is used, in case another class of builder is
        // registered.
        ASSERT_TRUE(builder);
        EXPECT_EQ(builder->getPointBarColor(c.bizType), c.colour);
    }
}

TEST(PointBarVOBuilder, ShowsThePointBarsOfASectionButNoDeletedOnes)
{
    SectionFixture sample(sample::kRectangularColumn);
    // The last bar is the one flagged, so that the expected list is simply all bars but the last.
    sample.section().getPointBars().back()->setDeleteFlag(true);
    ZuSBEViewModel viewModel;
    createViewObjects(&sample.section(), VOPointBar, &viewModel);

    std::vector<const ZuSBEBarEO*> shown;
    for (const auto& vo : viewModel.getViewObjects()) {
        shown.push_back(vo->getEntity());
        EXPECT_EQ(vo->getEntityID(), vo->getEntity()->getSBEID());
    }
    const auto& bars = sample.section().getPointBars();
    EXPECT_GT(bars.size(), 0u);
    // Compares pointers in order: with the bars a, b, c and c flagged, exactly a, b must be shown.
    EXPECT_EQ(shown, std::vector<const ZuSBEBarEO*>(bars.begin(), std::prev(bars.end())));
}

TEST(PointBarVOBuilder, ShowsOneBarAndRefusesOthers)
{
    ZuSBEPointBarEO pointBar(nullptr);
    ZuSBEViewModel viewModel;
    ZuSBEPointBarVOBuilder builder;
    EXPECT_TRUE(builder.createViewObject(&pointBar, &viewModel));
    EXPECT_FALSE(builder.createViewObject(&pointBar, nullptr));
    // The casts pick the overload; a bare nullptr would fit more than one pointer type.
    EXPECT_FALSE(builder.createViewObject(static_cast<ZuSBEBarEO*>(nullptr), &viewModel));
    EXPECT_FALSE(builder.createViewObject(static_cast<ZuSBESectionBarEO*>(nullptr), &viewModel));
    EXPECT_EQ(viewModel.getViewObjects().size(), 1u);
}

} // namespace

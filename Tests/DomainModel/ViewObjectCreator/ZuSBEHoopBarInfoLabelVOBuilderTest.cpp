/*
 * Checks the list of hoop descriptions beside a column: its order, its link to the bars and its
 * renewal. The labels are edit label objects under a type of their own, so their texts are read
 * the same way. Building again replaces the former list, even when there is nothing left to show.
 */
#include "DomainModel/ViewObjectCreator/ZuSBEHoopBarInfoLabelVOBuilder.h"

#include "DomainModel/ViewObjectCreator/DescribeBar.h"
#include "DomainModel/ViewObjectCreator/ZuSBEViewObjCreatorRegistry.h"
#include "DomainModel/ViewObjects/ZuSBEBarEditLabelVO.h"
#include "DomainModel/ViewObjects/ZuSBEViewModel.h"
#include "Support/LargeColumn.h"

#include <gtest/gtest.h>

namespace {

std::vector<std::string> listedTexts(const ZuSBEViewModel& viewModel)
{
    std::vector<std::string> texts;
    for (const ZuSBEBaseVO* vo : viewModel.getViewObjByType(VOHoopBarInfoLabel))
        texts.push_back(dynamic_cast<const ZuSBEBarEditLabelVO&>(*vo).getValue().toStdString());
    return texts;
}

} // namespace

TEST(ZuSBEHoopBarInfoLabelVOBuilderTest, ListsTheBarsByKindAndSize)
{
    const struct
    {
        zu::TSegPolyType path;
        bool isOutside;
        // The rows stand in exactly the reverse of the expected order, so a builder that keeps the
        // order of the bars fails. Outer hoops come first, then inner ones, then open ties; among
        // the outer ones A goes before C, a diameter of 10 before 12, and 100/200 after the single
        // spacings.
        const char* text;
    } hoops[] = {
        {zu::SegPolyOpen, false, "C8@200"},      {zu::SegPolyRectangle, false, "C10@100"},
        {zu::SegPolyRectangle, true, "C12@100"}, {zu::SegPolyRectangle, true, "C10@100/200"},
        {zu::SegPolyRectangle, true, "C10@200"}, {zu::SegPolyRectangle, true, "C10@150"},
        {zu::SegPolyRectangle, true, "A12@100"},
    };
    // The column gets one line bar for each row. The loop below moves through the table without
    // checking its end, so the numbers have to agree.
    SectionFixture column(makeLargeColumn(20, std::size(hoops)), sample::kRectangularColumn);
    const auto* hoop = hoops;
    for (ZuSBELineBarEO* bar : column.section().getLineBars()) {
        describe(column, *bar, hoop->text);
        bar->setSegPolyType(hoop->path);
        bar->setOutsideBar(hoop->isOutside);
        ++hoop;
    }

    ZuSBEViewModel viewModel;
    createViewObjects(&column.section(), &viewModel);
    EXPECT_EQ(listedTexts(viewModel),
              (std::vector<std::string>{"外 A12@100", "外 C10@150", "外 C10@200", "外 C10@100/200",
                                        "外 C12@100", "内 C10@100", "拉 C8@200"}));
    ZuSBEHoopBarInfoLabelVOBuilder().createViewObject(&column.section(), &viewModel);
    EXPECT_EQ(listedTexts(viewModel).size(), std::size(hoops)) << "a new list, not a second one";
}

TEST(ZuSBEHoopBarInfoLabelVOBuilderTest, LeadsToTheBars)
{
    SectionFixture column(sample::kLShapedColumn);
    ZuSBEViewModel viewModel;
    createViewObjects(&column.section(), &viewModel);
    const std::vector<ZuSBEBaseVO*> labels = viewModel.getViewObjByType(VOHoopBarInfoLabel);
    ASSERT_EQ(labels.size(), 2u);

    const hxr::CBox2<double> outline = column.outline().getPolygon()->Box();
    // The first label is hit 100 below the middle of the outline and 210 to the right of it, each
    // further one 60 lower.
    double y = (outline.minPt.y + outline.maxPt.y) / 2 - 100;
    // Bars and labels are stepped through together, which works because this member's labels come
    // in the order of its bars.
    auto bar = column.section().getLineBars().begin();
    for (ZuSBEBaseVO* label : labels) {
        EXPECT_EQ(label->selectableType(), SelectableHoopLabel);
        double distance = 0;
        const hxr::CVec2<double> onText(outline.maxPt.x + 210, y);
        // The labels report the hoop type as their own but are also found when edit labels are
        // asked for.
        EXPECT_EQ(label->hit({SelectableEditLabel}, onText, false, distance, 0), label);
        viewModel.snapVOByEntityIDs(label->getEntityIDs(), true);
        EXPECT_TRUE(viewModel.getViewObjByEntity(*bar)->isHighlighted());
        // Clears the highlight, so that in the next round it can only come from the next label.
        viewModel.clearSnapState();
        y -= 60;
        ++bar;
    }
}

TEST(ZuSBEHoopBarInfoLabelVOBuilderTest, NothingToList)
{
    SectionFixture column(sample::kRectangularColumn);
    ZuSBEViewModel viewModel;
    createViewObjects(&column.section(), &viewModel);
    column.section().clearLineBars();
    ZuSBEHoopBarInfoLabelVOBuilder builder;
    // Unlike the edit label builder, this one reports failure when there is nothing to make, but
    // only after it has removed the old list.
    EXPECT_FALSE(builder.createViewObject(&column.section(), &viewModel));
    EXPECT_TRUE(listedTexts(viewModel).empty()) << "the former list is gone";
    EXPECT_FALSE(builder.createViewObject(static_cast<ZuSBESectionBarEO*>(nullptr), &viewModel));
    EXPECT_FALSE(builder.createViewObject(&column.section(), nullptr));
}

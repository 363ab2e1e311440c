/*
 * Checks the labels through which the bars of a section are described and edited: their texts,
 * order, places and the way from one to the next. Most cases build the complete view model, since
 * the builder needs the area line to be there first. The results are written as short texts of
 * label type and value, so that one comparison covers which labels are visible, what they say and
 * how they are ordered. The fixture keeps one rectangular column and one model, and its tests
 * change the column and build again.
 */
#include "DomainModel/ViewObjectCreator/ZuSBEBarEditLabelVOBuilder.h"

#include "DomainModel/ViewObjectCreator/DescribeBar.h"
#include "DomainModel/ViewObjectCreator/ZuSBEViewObjCreatorRegistry.h"
#include "DomainModel/ViewObjects/Picture.h"
#include "DomainModel/ViewObjects/ZuSBEBarEditLabelVO.h"
#include "DomainModel/ViewObjects/ZuSBESizeLabelVO.h"
#include "DomainModel/ViewObjects/ZuSBEViewModel.h"
#include "Support/LargeColumn.h"
#include "UI/ZuSBEViewObjectScene.h"

#include <gtest/gtest.h>

namespace {

using Point = hxr::CVec2<double>;

// The visible ones in the order of their keys, by type: "2:4C25 1:C8@200".
std::string shownLabels(const ZuSBEViewModel& viewModel)
{
    QStringList texts;
    for (const ZuSBEBaseVO* vo : viewModel.getViewObjByType(VOBarEditLabel)) {
        // The cast to a reference throws if an object of another class carries this type, so the
        // test fails instead of reading it wrongly.
        const auto& label = dynamic_cast<const ZuSBEBarEditLabelVO&>(*vo);
        if (label.visible())
            texts.append(QString("%1:%2").arg(label.getLabelType()).arg(label.getValue()));
    }
    return texts.join(' ').toStdString();
}

// 690 by 400, with two bars above and two below between its corners: 0 to 3 are the lower ones.
class RectangleLabels : public testing::Test
{
protected:
    RectangleLabels() : column(makeLargeColumn(8, 2), sample::kRectangularColumn)
    {
        // The section type decides how the vertical bars are split: a rectangle has labels for
        // corners and sides, an irregular section has one label for all of them.
        column.section().setSectionType(SectionRectangle);
    }

    // Can be called again after a change to the column: the texts expected from a second call hold
    // none of the labels of the first.
    std::string build()
    {
        createViewObjects(&column.section(), &viewModel);
        return shownLabels(viewModel);
    }

    // Finds hidden labels as well as visible ones. Without a label of this type the result is a
    // default point, which a comparison has to tell from a real place.
    Point placeOf(ZuSBEEditLabelType type) const
    {
        for (const ZuSBEBaseVO* vo : viewModel.getViewObjByType(VOBarEditLabel)) {
            const auto& label = dynamic_cast<const ZuSBEBarEditLabelVO&>(*vo);
            if (label.getLabelType() == type)
                return label.getEditRightTop();
        }
        return {};
    }

    std::vector<double> distancesOfSizes() const
    {
        std::vector<double> distances;
        for (const ZuSBEBaseVO* vo : viewModel.getViewObjByType(VOSizeLabel))
            distances.push_back(dynamic_cast<const ZuSBESizeLabelVO&>(*vo).getPolyLabel()->getOffsetDist());
        return distances;
    }

    // Declared before the view model and so destroyed after it: the bars outlive the view objects
    // made from them.
    SectionFixture column;
    ZuSBEViewModel viewModel;
};

} // namespace

TEST(ZuSBEBarEditLabelVOBuilderTest, DescribesTheBarsOfEveryMember)
{
    const struct
    {
        int id;
        const char* labels;
    } cases[] = {
        {sample::kRectangularColumn, "0:6C20 1:C10@100/200"},
        {sample::kLShapedColumn, "0:8C20 1:C10@100/200"},
        {sample::kCircularColumn, "0:8C20 1:C10@100/200"},
        {sample::kEave, ""},
        {sample::kParapet, ""},
        {sample::kCoping, ""},
        {sample::kCustomLine, ""},
        {sample::kAirDefence, "0:12C16"},
    };
    for (const auto& [id, labels] : cases) {
        SCOPED_TRACE(id);
        SectionFixture member(id);
        ZuSBEViewModel viewModel;
        createViewObjects(&member.section(), &viewModel);
        EXPECT_EQ(shownLabels(viewModel), labels);
        // An empty text starts with its terminating zero, so the area line is expected to be
        // hidden exactly where no labels are listed.
        EXPECT_EQ(viewModel.getViewObjByType(VOAreaLine).at(0)->visible(), *labels != 0)
            << "it leads to them";
        IZuSBEViewObjBuilder* builder = getViewObjCreator(member.section().getElementType(), VOBarEditLabel);
        EXPECT_TRUE(builder->createViewObject(&member.section(), &viewModel)) << "none to make is no failure";
    }
}

TEST(ZuSBEBarEditLabelVOBuilderTest, OnlyShowsTheBarsOfAirDefenceMembers)
{
    SectionFixture member(sample::kAirDefence);
    ZuSBEViewModel viewModel;
    createViewObjects(&member.section(), &viewModel);
    for (ZuSBEBaseVO* label : viewModel.getViewObjByType(VOBarEditLabel)) {
        const hxr::CBox2<double>& box = label->getBoundBox();
        double distance = 0;
        // The middle of the label's own box is certain to be on the label, so a null result means
        // that it cannot be picked.
        EXPECT_EQ(label->hit({SelectableEditLabel}, (box.minPt + box.maxPt) / 2, false, distance, 0),
                  nullptr);
    }
}

TEST(ZuSBEBarEditLabelVOBuilderTest, NeedsTheAreaLine)
{
    SectionFixture column(sample::kRectangularColumn);
    ZuSBEViewModel viewModel;
    ZuSBEBarEditLabelVOBuilder builder;
    // Nothing has put an area line into this model. The builder then reports failure and leaves
    // the model empty.
    EXPECT_FALSE(builder.createViewObject(&column.section(), &viewModel));
    EXPECT_TRUE(viewModel.getViewObjects().empty());
    EXPECT_FALSE(builder.createViewObject(static_cast<ZuSBESectionBarEO*>(nullptr), &viewModel));
    EXPECT_FALSE(builder.createViewObject(&column.section(), nullptr));
}

TEST_F(RectangleLabels, OneLabelForEqualOppositeSides)
{
    // Corner bars (2), hoops (1), the upper side (5) and the left side (4). The two lower bars
    // equal the two upper ones, so the lower side has no visible label of its own.
    EXPECT_EQ(build(), "2:4C20 1:C10@100/200 5:2C20 4:BJ");
    EXPECT_EQ(distancesOfSizes(), (std::vector<double>{40, 40, 40, 40}));

    // Bar 1 is on the lower side, which now reads 1C25+1C20 and gets its own label (7). Bar 7 is a
    // corner bar: as another kind of bar it leaves three in the corners and appears under type 3.
    // With this the first two size labels stand at 80 instead of 40.
    describe(column, column.pointBar(1), "1C25");
    column.pointBar(7).setPointBarBizType(ColumnOtherBar);
    EXPECT_EQ(build(), "2:3C20 1:C10@100/200 3:1C20 5:2C20 4:BJ 7:1C25+1C20");
    EXPECT_EQ(distancesOfSizes(), (std::vector<double>{80, 80, 40, 40}));

    ZuSBEViewObjectScene scene(&viewModel);
    Picture picture(scene.getBoundBox(), {1400, 900}); // look at it after a change
    picture.draw(scene, &ZuSBEViewObjectScene::draw);
    picture.save("labels_rectangle");

    const Point start = Point(345, 200) + Point(106.05, 212.1); // the end of the area line
    EXPECT_EQ(placeOf(EditLabelCornerBars), start);
    EXPECT_EQ(placeOf(EditLabelHoops), start - Point(0, 50));
    EXPECT_EQ(placeOf(EditLabelOtherVertBars), start - Point(0, 100));
    // Half of the 690 by 400 section is 345 by 200, so these labels stand 25 above or below it, or
    // 30 to its left. Along the side they are shifted by 9 for each character: 4 for 2C20, 9 for
    // 1C25+1C20, 2 for BJ.
    EXPECT_EQ(placeOf(EditLabelSide2), Point(-4 * 9, 225));
    EXPECT_EQ(placeOf(EditLabelSide0), Point(-9 * 9, -225));
    EXPECT_EQ(placeOf(EditLabelSide3), Point(-375, -2 * 9));
}

TEST_F(RectangleLabels, PlaceholdersWithoutBars)
{
    column.section().deleteAllBars();
    EXPECT_EQ(build(), "2:ZJ 1:GJ 5:BJ 4:BJ");
    column.section().setSectionType(SectionIrregular);
    EXPECT_EQ(build(), "0:ZJ 1:GJ");
    column.section().setSectionType(SectionNone);
    EXPECT_EQ(build(), "") << "no section was read yet";
}

TEST_F(RectangleLabels, HoopsWithTheirLimbs)
{
    // Takes the second word of the list, which is the hoop label as long as a corner label comes
    // before it.
    const auto hoops = [this] { return QString::fromStdString(build()).section(' ', 1, 1).toStdString(); };
    column.context().hoopLimb.limb = "4*4";
    EXPECT_EQ(hoops(), "1:C10@100/200(4*4)");
    column.context().hoopLimb.limb = "PlaceAsSection";
    EXPECT_EQ(hoops(), "1:C10@100/200");
    // While both hoops were alike their common description could stand in the label. Now that one
    // differs, a fixed text takes its place.
    describe(column, *column.section().getLineBars().front(), "C8@100");
    EXPECT_EQ(hoops(), "1:按截面");
}

// Tab leads from each label to the next visible one.
TEST_F(RectangleLabels, SteppingThroughSkipsHiddenLabels)
{
    build();
    const ZuSBEBaseVO* label = viewModel.getViewObj(VOBarEditLabel, 1);
    std::string types;
    // Four labels are visible, so the fifth step shows that the way leads back from the last to
    // the first.
    for (int i = 0; i < 5; ++i) {
        types += std::to_string(dynamic_cast<const ZuSBEBarEditLabelVO&>(*label).getLabelType());
        label = viewModel.getNextVO(label);
    }
    EXPECT_EQ(types, "21542");
}

/*
 * Checks the objects that lie behind the bars: the grid, the section outline, the guide line and
 * the area line that leads to the labels. The tests run the builder alone on an empty view model,
 * then read the objects back by their position, so the order in which the builder adds them
 * counts. Colours are checked by rendering single objects, and pictures of the whole scene are
 * saved for the eye. Further tests cover where the grid starts and what is left when the outline
 * is missing.
 */
#include "DomainModel/ViewObjectCreator/ZuSBEBackgroundVOBuilder.h"

#include "DomainModel/ViewObjects/Picture.h"
#include "DomainModel/ViewObjects/ZuSBEAreaLineVO.h"
#include "DomainModel/ViewObjects/ZuSBEViewModel.h"
#include "Support/SectionFixture.h"
#include "UI/ZuSBEViewObjectScene.h"

#include <gtest/gtest.h>

namespace {

// Both colours have an alpha of zero and are compared exactly, so colourIn() has to give its
// colours in that form too.
constexpr QRgb kOutlineColour = 0xEEEEEE;
constexpr QRgb kGuideLineColour = 0xA6CAF0;

std::vector<int> typesOf(const ZuSBEViewModel& viewModel)
{
    std::vector<int> types;
    for (const auto& vo : viewModel.getViewObjects())
        types.push_back(vo->getVOType());
    return types;
}

// Draws the model whole and its outline's upper right corner. Look at these pictures after a change.
void savePictures(ZuSBEViewModel& viewModel, const hxr::CVec2<double>& corner, int id)
{
    ZuSBEViewObjectScene scene(&viewModel);
    const std::pair<const char*, hxr::CBox2<double>> views[] = {
        {"whole", scene.getBoundBox()},
        {"corner", {corner.x - 150, corner.y - 100, corner.x + 60, corner.y + 40}},
    };
    // Two views at two pixel ratios make four pictures for each member.
    for (const int ratio : {1, 2}) {
        for (const auto& [name, shown] : views) {
            Picture picture(shown, {1000, 700}, ratio);
            picture.draw(scene, &ZuSBEViewObjectScene::draw);
            picture.save(QString("background_%1_%2_%3").arg(id).arg(name).arg(ratio));
        }
    }
}

} // namespace

TEST(ZuSBEBackgroundVOBuilderTest, MakesTheBackgroundOfEveryMember)
{
    for (int id = sample::kRectangularColumn; id <= sample::kAirDefence; ++id) {
        SCOPED_TRACE(id);
        SectionFixture member(id);
        // Without axis data the builder falls back on ten spaces of 100 each way. That is 1000 by
        // 1000, centred on the origin, hence the box from -500 to 500 below.
        member.section().setAxisData({});
        ZuSBEViewModel viewModel;
        ASSERT_TRUE(ZuSBEBackgroundVOBuilder().createViewObject(&member.section(), &viewModel));
        // The indexes 0 to 3 used below rest on this order.
        EXPECT_EQ(typesOf(viewModel), (std::vector<int>{VOAxis, VOSectionPoly, VOGuideLine, VOAreaLine}));

        const auto& objects = viewModel.getViewObjects();
        EXPECT_EQ(objects[0]->getBoundBox(), hxr::CBox2<double>(-500, -500, 500, 500));
        EXPECT_EQ(ZuSBEBackgroundVOBuilder::getAxisData(&viewModel), "100*10;100*10");

        const hxr::CVec2<double> corner = objects[1]->getBoundBox().maxPt;
        const auto& areaLine = static_cast<ZuSBEAreaLineVO&>(*objects[3]).line();
        EXPECT_EQ(areaLine->StartPoint(), corner);
        EXPECT_EQ(areaLine->EndPoint(), corner + hxr::CVec2<double>(106.05, 212.1));
        savePictures(viewModel, corner, id);

        Picture picture(viewModel.getBoundBox());
        picture.render(*objects[1]);
        EXPECT_EQ(picture.colourIn(objects[1]->getBoundBox()), kOutlineColour);
        picture.render(*objects[2]);
        // The same box is read as before, but now the guide line has been rendered too and its
        // colour is the one found.
        EXPECT_EQ(picture.colourIn(objects[1]->getBoundBox()), kGuideLineColour);
        picture.render(*objects[3]);
        // The grey may lie between 120 and 136, as 0x80 is 128.
        EXPECT_NEAR(qGray(picture.colourIn(objects[3]->getBoundBox())), 0x80, 8);
    }
}

TEST(ZuSBEBackgroundVOBuilderTest, CentresTheGridButOfIrregularColumnsThatStartAtTheOrigin)
{
    SectionFixture column(sample::kRectangularColumn);
    column.outline().syncSectionPoly(column.outline().getPolygon(), {200, 300});
    // Four spaces of 100 across and one of 200 up: a grid of 400 by 200. Centred, it starts at
    // (-200, -100); for an irregular column it starts at (0, 0).
    column.section().setAxisData("100*4;200");
    ZuSBESectionInfo info = column.section().getSectionInfo();
    for (const auto& [type, corner] : {std::pair(SectionRectangle, hxr::CVec2<double>(-200, -100)),
                                       {SectionIrregular, hxr::CVec2<double>(0, 0)}}) {
        info.type = type;
        column.section().setSectionInfo(info);
        // A new model for each type, because getAxisData() gives an empty text once a model holds
        // two grids.
        ZuSBEViewModel viewModel;
        ZuSBEBackgroundVOBuilder().createViewObject(&column.section(), &viewModel);
        const hxr::CBox2<double> grid(corner, corner + hxr::CVec2<double>(400, 200));
        EXPECT_EQ(viewModel.getViewObjects()[0]->getBoundBox(), grid) << type;
        EXPECT_EQ(ZuSBEBackgroundVOBuilder::getAxisData(&viewModel), "100*4;200");
    }
}

TEST(ZuSBEBackgroundVOBuilderTest, MissingParts)
{
    SectionFixture column(sample::kRectangularColumn);
    ZuSBEBackgroundVOBuilder builder;
    ZuSBEViewModel viewModel;
    EXPECT_FALSE(builder.createViewObject(static_cast<ZuSBESectionBarEO*>(nullptr), &viewModel));
    EXPECT_FALSE(builder.createViewObject(&column.section(), nullptr));
    EXPECT_EQ(ZuSBEBackgroundVOBuilder::getAxisData(&viewModel), "") << "no grid";
    EXPECT_EQ(ZuSBEBackgroundVOBuilder::getAxisData(nullptr), "");

    // A section without an outline is no failure: the first three objects are still made, but they
    // have no extent, and there is no area line because it starts at the outline's corner.
    ZuSBESectionBarEO withoutOutline(&column.context(), &column.builder(), 0);
    EXPECT_TRUE(builder.createViewObject(&withoutOutline, &viewModel));
    EXPECT_EQ(typesOf(viewModel), (std::vector<int>{VOAxis, VOSectionPoly, VOGuideLine}));
    EXPECT_TRUE(viewModel.getBoundBox().IsEmpty());

    // The model still holds the grid of the section without an outline, so this call adds a second
    // one.
    builder.createViewObject(&column.section(), &viewModel);
    EXPECT_EQ(ZuSBEBackgroundVOBuilder::getAxisData(&viewModel), "") << "two grids";
}

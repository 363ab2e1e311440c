/*
 * Draws the labels of sample sections into pictures to be judged by eye, and checks by program
 * what it can. The first test builds a view model for each member, saves its picture and then
 * compares the boxes of the visible labels. The second adds labels one by one to a model that is
 * already built. Both go through savePicture(), which draws the labels once before it asks the
 * scene for its extent.
 */
#include "DomainModel/EntityObjects/LineBars.h"
#include "DomainModel/ViewObjectCreator/ZuSBEViewObjCreatorRegistry.h"
#include "DomainModel/ViewObjects/Picture.h"
#include "DomainModel/ViewObjects/ZuSBEElevationLabelVO.h"
#include "DomainModel/ViewObjects/ZuSBEViewModel.h"
#include "UI/ZuSBEViewObjectScene.h"

#include <gtest/gtest.h>

namespace {

// As the canvas zooms to the whole section: the labels tell their extent when they are drawn.
void savePicture(ZuSBEViewModel& viewModel, const hxr::CBox2<double>& outline, const QString& name)
{
    constexpr QSize size(1400, 1000);
    ZuSBEViewObjectScene scene(&viewModel);
    scene.setVisible(VOBarGroupLabel, true);
    // This first picture is never saved. Drawing into it gives the labels their extent, without
    // which getBoundBox() below could cut them off.
    Picture labels(outline, size);
    labels.draw(scene, &ZuSBEViewObjectScene::drawLabels);
    Picture picture(scene.getBoundBox(), size);
    picture.draw(scene, &ZuSBEViewObjectScene::draw);
    picture.save(name);
}

} // namespace

// Look at these pictures after a change.
TEST(LabelPictures, OfTheSampleMembers)
{
    for (int id = sample::kRectangularColumn; id <= sample::kAirDefence; ++id) {
        SCOPED_TRACE(id);
        SectionFixture member(id);
        ZuSBEViewModel viewModel;
        createViewObjects(&member.section(), &viewModel);
        savePicture(viewModel, member.outline().getPolygon()->Box(), QString("labels_%1").arg(id));

        std::vector<const ZuSBEBaseVO*> texts;
        for (const ZuSBEVOType type : {VOSizeLabel, VOBarGroupLabel, VOBarEditLabel, VOHoopBarInfoLabel}) {
            for (const ZuSBEBaseVO* label : viewModel.getViewObjByType(type)) {
                if (!label->visible())
                    continue;
                // A label is compared only with the visible ones before it, of its own or an
                // earlier type, so no pair is checked twice.
                for (const ZuSBEBaseVO* other : texts)
                    EXPECT_FALSE(label->getBoundBox().Overlaps(other->getBoundBox()))
                        << type << ' ' << label->getOrderKey() << " and " << other->getVOType();
                texts.push_back(label);
            }
        }
    }
}

TEST(LabelPictures, OfEndBarsAndElevations)
{
    SectionFixture member(sample::kEave); // there is room above its slab
    ZuSBELineBarEO& bar = addLineBar(member, "C10@200", {{-200, 60}, {-80, 60}});
    // Each end bar begins where the line bar stops: this one at (-200, 60), the other at (-80,
    // 60).
    bar.setZuSBEStartEndBar(newEndBar(bar, member, "8*d", {{-200, 60}, {-200, 140}}, true));
    bar.setZuSBEEndEndBar(newEndBar(bar, member, "1.2*lae", {{-80, 60}, {0, 60}, {0, 200}}, false));

    ZuSBEViewModel viewModel;
    createViewObjects(&member.section(), &viewModel);
    const std::size_t count = viewModel.getViewObjects().size();
    // Three calls but two new objects: the line bar adds nothing, its two end bars add one label
    // each.
    for (ZuSBEBarEO* part :
         std::vector<ZuSBEBarEO*>{&bar, bar.getZuSBEStartEndBar(), bar.getZuSBEEndEndBar()})
        createViewObject(Elment_Eave, VOLineEndBarLabel, part, &viewModel);
    EXPECT_EQ(viewModel.getViewObjects().size(), count + 2) << "a line bar itself has no such label";

    for (const Point& symbol : {Point(-310, 180), Point(470, -170)}) {
        const Point leaderStart(symbol.x < 0 ? -345 : 520, symbol.y - 30);
        viewModel.addViewObject(std::make_unique<ZuSBEElevationLabelVO>(0, leaderStart, symbol, "梁顶3.6"));
    }
    savePicture(viewModel, member.outline().getPolygon()->Box(), "labels_by_hand");
}

/*
 * Checks the labels that name groups of like bars: how many a section gets, where they stand, how
 * they are written as JSON and what happens without an outline. Most tests build a view model from
 * a sample member, collect its group labels with labelsOf() and compare counts, boxes or leader
 * points. Giving one bar another description splits its group, which is how the tests get more
 * labels out of the same member. No two labels may overlap, and overlaps() counts the pairs that
 * do.
 */
#include "DomainModel/ViewObjectCreator/ZuSBEBarGroupLabelVOBuilder.h"

#include "DomainModel/EntityObjects/ZuSBEBarGroupEO.h"
#include "DomainModel/ViewObjectCreator/DescribeBar.h"
#include "DomainModel/ViewObjectCreator/ZuSBEViewObjCreatorRegistry.h"
#include "DomainModel/ViewObjects/Picture.h"
#include "DomainModel/ViewObjects/ZuSBEBarGroupLabelVO.h"
#include "DomainModel/ViewObjects/ZuSBEViewModel.h"
#include "Geometry/CArc2d.h"
#include "Geometry/CLine2d.h"
#include "PlaneAlgorithms/CurveDistance.h"
#include "PlaneAlgorithms/Offset.h"
#include "Rebar/IZuSectionBarModel.h"
#include "UI/ZuSBEViewObjectScene.h"

#include <QJsonArray>
#include <QJsonDocument>
#include <QJsonObject>

#include <gtest/gtest.h>

#include <algorithm>

namespace {

using Point = hxr::CVec2<double>;

// The static cast relies on objects of this type being group labels; nothing checks it at run
// time.
std::vector<ZuSBEBarGroupLabelVO*> labelsOf(const ZuSBEViewModel& viewModel)
{
    std::vector<ZuSBEBarGroupLabelVO*> labels;
    for (ZuSBEBaseVO* vo : viewModel.getViewObjByType(VOBarGroupLabel))
        labels.push_back(static_cast<ZuSBEBarGroupLabelVO*>(vo));
    return labels;
}

int overlaps(const ZuSBEViewModel& viewModel)
{
    int count = 0;
    const auto labels = labelsOf(viewModel);
    for (std::size_t i = 0; i < labels.size(); ++i) {
        // With j below i each pair is counted once and no label is compared with itself.
        for (std::size_t j = 0; j < i; ++j)
            count += labels[i]->getBoundBox().Overlaps(labels[j]->getBoundBox());
    }
    return count;
}

// Look at these pictures after a change.
void savePicture(ZuSBEViewModel& viewModel, const QString& name)
{
    // The grid would widen the box that the picture is scaled to. It is taken out of the caller's
    // model, not just hidden, so a test that needs it has to build again.
    viewModel.removeViewObjsByType(VOAxis);
    ZuSBEViewObjectScene scene(&viewModel);
    scene.setVisible(VOBarGroupLabel, true);
    Picture picture(scene.getBoundBox(), {1400, 1000});
    picture.draw(scene, &ZuSBEViewObjectScene::draw);
    picture.save(name);
}

} // namespace

TEST(ZuSBEBarGroupLabelVOBuilderTest, LabelsEveryMember)
{
    // One count for each member, in the order of the sample ids. The three columns come first and
    // are the only ones whose count changes when their bars differ.
    constexpr int kLabels[] = {2, 0, 1, 7, 5, 5, 6, 3};
    constexpr int kLabelsOfDifferentBars[] = {7, 11, 2, 7, 5, 5, 6, 3};
    for (int id = sample::kRectangularColumn; id <= sample::kAirDefence; ++id) {
        SCOPED_TRACE(id);
        SectionFixture member(id);
        ZuSBEViewModel viewModel;
        createViewObjects(&member.section(), &viewModel);
        EXPECT_EQ(labelsOf(viewModel).size(), kLabels[id - sample::kRectangularColumn]);
        EXPECT_EQ(overlaps(viewModel), 0);
        savePicture(viewModel, QString("group_labels_%1").arg(id));

        describe(member, member.pointBar(1), "1C25");
        describe(member, *member.section().getLineBars().front(), "C8@100");
        // Only the columns get this additional bar inside the section.
        if (id <= sample::kCircularColumn)
            member.addPointBar("1C22", "(-50.000|-200.000|W)");
        // describe() and addPointBar() only change the bars, so the section is calculated again
        // before its labels are built.
        member.recalculate();
        // The same model is used again. The exact count below also shows that the former labels
        // are gone.
        createViewObjects(&member.section(), &viewModel);
        EXPECT_EQ(labelsOf(viewModel).size(), kLabelsOfDifferentBars[id - sample::kRectangularColumn]);
        EXPECT_EQ(overlaps(viewModel), 0);
        savePicture(viewModel, QString("group_labels_%1_different").arg(id));
    }
}

TEST(ZuSBEBarGroupLabelVOBuilderTest, PlacesColumnLabels)
{
    SectionFixture column(sample::kRectangularColumn);
    describe(column, column.pointBar(1), "1C25");
    column.addPointBar("1C22", "(50.000|100.000|W)");
    SectionFixture circle(sample::kCircularColumn);
    SectionFixture lShape(sample::kLShapedColumn);
    describe(lShape, lShape.lineBar(9), "C8@100");

    const struct Case
    {
        const char* name;
        SectionFixture& member;
        int barID;
        // The point on the bar's side of the leader, while centre is the middle of the text. The
        // corner bar's label goes 180 out both ways, from (155, 255) to (335, 435); the one at the
        // side goes 405 straight to the right.
        Point labelPoint;
        Point centre;
        double width;
    } cases[] = {
        {"corner bar", column, 3, {155, 255}, {335, 435}, 60},
        {"side bar", column, 5, {155, 0}, {560, 0}, 60},
        {"inner bar", column, 8, {50, 100}, {350, 100}, 60},
        {"bars of a circle", circle, 1, {255, 0}, {660, 0}, 60},
        {"hoop", lShape, 10, {-250, 370}, {-250, 643}, 168},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.name);
        ZuSBEViewModel viewModel;
        // Run alone on an empty model: unlike the edit labels, these need no other view object to
        // be there first.
        ASSERT_TRUE(ZuSBEBarGroupLabelVOBuilder().createViewObject(&c.member.section(), &viewModel));
        const auto labels = labelsOf(viewModel);
        // A label stands for a whole group, so it is found by any one of the bars it covers.
        const auto label = std::ranges::find_if(labels, [&c](const ZuSBEBarGroupLabelVO* candidate) {
            return std::ranges::count(candidate->barIDs(), c.barID) > 0;
        });
        // Has to end the test here, since the lines below dereference the iterator.
        ASSERT_NE(label, labels.end());
        const hxr::CBox2<double>& box = (*label)->getBoundBox();
        EXPECT_TRUE((*label)->labelPos().IsEqualTo(c.labelPoint, hxr::g_DistEpsilon));
        EXPECT_TRUE(box.Center().IsEqualTo(c.centre, hxr::g_DistEpsilon));
        EXPECT_NEAR(box.Width(), c.width, hxr::g_DistEpsilon);
        EXPECT_NEAR(box.Height(), 22, hxr::g_DistEpsilon);
    }
}

TEST(ZuSBEBarGroupLabelVOBuilderTest, LabelsKeepOffAnOutlineThatCannotBeGrown)
{
    const hxr::CRefPtr<hxr::CPolygon> gutter(new hxr::CPolygon); // with a hollow top
    gutter->AddLoop();
    gutter->InsertCurve(0, new hxr::CLine2d({0, 0}, {300, 0}));
    gutter->InsertCurve(1, new hxr::CLine2d({300, 0}, {300, 300}));
    // The ends are 316 apart, so a radius of 190 is just enough to span them. Growing the outline
    // by 200 would have to shrink this hollow arc by more than its radius.
    gutter->InsertCurve(2, new hxr::CArc2d({300, 300}, {0, 200}, 190, hxr::CArc2d::CwMinor));
    gutter->InsertCurve(3, new hxr::CLine2d({0, 200}, {0, 0}));
    SectionFixture coping(sample::kCoping);
    coping.facade().calcAndSaveSectionDataForPolygonChanged(gutter.get());
    const hxr::CPolygon* outline = coping.outline().getPolygon();
    // The case is only worth testing while the offset really fails. The reference pointer releases
    // the result should there be one.
    ASSERT_FALSE(hxr::CRefPtr<hxr::CPolygon>(tqv::offsetPolygon(outline, -200)));

    ZuSBEViewModel viewModel;
    createViewObjects(&coping.section(), &viewModel);
    ASSERT_EQ(labelsOf(viewModel).size(), 5);
    // Without a grown outline to go by, the labels still have to keep 200 away; the limit of 199
    // leaves room for rounding.
    for (const ZuSBEBarGroupLabelVO* label : labelsOf(viewModel))
        EXPECT_GT(tqv::minDistance(label->getBoundBox().Center(), outline), 199);
    EXPECT_EQ(overlaps(viewModel), 0);
    savePicture(viewModel, "group_labels_gutter");
}

TEST(ZuSBEBarGroupLabelVOBuilderTest, WritesTheLabelsAsJson)
{
    const auto labelsIn = [](const ZuSBEViewModel& viewModel) {
        const QString text = ZuSBEBarGroupLabelVOBuilder::generateBarGroupLabelsJsonString(&viewModel);
        const QJsonDocument document = QJsonDocument::fromJson(text.toUtf8());
        // An EXPECT and not an ASSERT, because the latter returns without a value and cannot be
        // used in a function that has a result.
        EXPECT_EQ(document.object().keys(), QStringList("GroupLabels"));
        return document["GroupLabels"].toArray();
    };
    SectionFixture coping(sample::kCoping);
    ZuSBEViewModel viewModel;
    EXPECT_TRUE(labelsIn(viewModel).isEmpty());
    createViewObjects(&coping.section(), VOBarGroupLabel, &viewModel);
    // A quote, a backslash and a character beyond ASCII: the text comes back unchanged only if the
    // writer escapes and encodes it properly.
    labelsOf(viewModel)[0]->setLabelText("\"\\圆");
    // Left out of the JSON: the coping has five labels of its own, and five are expected below.
    viewModel.addViewObject(std::make_unique<ZuSBEBarGroupLabelVO>()); // without a group

    const QJsonArray labels = labelsIn(viewModel);
    ASSERT_EQ(labels.size(), 5);
    EXPECT_EQ(labels[0].toObject()["text"].toString(), "\"\\圆");
    EXPECT_EQ(labels[4].toObject()["text"].toString(), "C8@200");
    // No model gives an empty text, whereas an empty model gives an object with an empty array.
    EXPECT_EQ(ZuSBEBarGroupLabelVOBuilder::generateBarGroupLabelsJsonString(nullptr), "");
}

TEST(ZuSBEBarGroupLabelVOBuilderTest, WithoutAnOutlineLabelsStandWhereTheyAreStored)
{
    SectionFixture shelter(sample::kAirDefence);
    ZuSBESectionBarEO withoutOutline(&shelter.context(), &shelter.builder(), 0);
    // The section gets bars of its own with the geometry of the shelter's, so only the outline is
    // missing. Each of the two spaced bars forms a group.
    for (const int id : {1, 2}) {
        const ZuSBEPointBarEO& bar = shelter.pointBar(id);
        withoutOutline.addPointBar(std::make_unique<ZuSBEPointBarEO>(
            &shelter.builder(), id, ZuSBEBarInfoEO::createSBEBarInfo(&shelter.builder(), "C16@200", PointBar),
            bar.getGeoObjs(), QString()));
    }
    zu::IZuSectionBarModel model;
    // A stored label is matched by its bar IDs. This one names bar 2 only, so the label of bar 1
    // keeps an empty box and that of bar 2 gets the box from (10, 20) to (30, 40). The null entry
    // after it must be passed over.
    model.groupLabels.push_back(std::make_shared<zu::IZuSectionBarGroupLabel>(
        zu::IZuSectionBarGroupLabel{{10, 20}, {30, 40}, {5, 6}, {2}, GroupSpacedBar}));
    model.groupLabels.push_back(nullptr);
    withoutOutline.setbarLabelsData(&model);

    ZuSBEBarGroupLabelVOBuilder builder;
    ZuSBEViewModel viewModel;
    ASSERT_TRUE(builder.createViewObject(&withoutOutline, &viewModel));
    const auto labels = labelsOf(viewModel);
    ASSERT_EQ(labels.size(), 2);
    EXPECT_TRUE(labels[0]->getBoundBox().IsEmpty());
    EXPECT_EQ(labels[1]->getBoundBox(), hxr::CBox2<double>(10, 20, 30, 40));
    EXPECT_EQ(labels[1]->labelPos(), Point(5, 6));

    EXPECT_FALSE(builder.createViewObject(static_cast<ZuSBESectionBarEO*>(nullptr), &viewModel));
    EXPECT_FALSE(builder.createViewObject(&shelter.section(), nullptr));
}

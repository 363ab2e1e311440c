#include "UI/ZuSBEHitServer.h"

#include "DomainModel/ViewObjectCreator/ZuSBEViewObjCreatorRegistry.h"
#include "DomainModel/ViewObjects/ZuSBEViewModel.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "Support/SectionFixture.h"
#include "UI/ZuSBEViewObjectScene.h"

#include <gtest/gtest.h>

namespace {

constexpr double kNotHit = -1;

// Is hit at a fixed distance wherever the point is.
class DistantVO : public ZuSBEBaseVO
{
public:
    DistantVO(ZuSBEVOType type, double distance) : ZuSBEBaseVO(type), m_distance(distance) {}

    ZuSBESelectableObj* hit(const std::set<int>&, const hxr::CVec2<double>&, bool, double& distance,
                            double) override
    {
        return hitAlignBar({}, 0, distance) ? this : nullptr;
    }
    bool hitAlignBar(const hxr::CVec2<double>&, double, double& distance) const override
    {
        if (m_distance == kNotHit)
            return false;
        distance = m_distance;
        return true;
    }

private:
    double m_distance;
};

ZuSBEBaseVO* add(ZuSBEViewModel& viewModel, ZuSBEVOType type, double distance)
{
    viewModel.addViewObject(std::make_unique<DistantVO>(type, distance));
    return viewModel.getViewObjects().back().get();
}

TEST(HitServer, FindsTheNearestBarOfTheFirstTypeThatIsHit)
{
    struct Object
    {
        ZuSBEVOType type;
        double distance;
    };
    const struct
    {
        const char* name;
        std::vector<Object> objects;
        QVector<int> voTypes;
        int found; // index; -1 none
    } cases[] = {
        {"nearest", {{VOPointBar, 3}, {VOPointBar, 2.9989}, {VOPointBar, 4}}, {VOPointBar}, 1},
        {"hardly nearer", {{VOPointBar, 3}, {VOPointBar, 2.99899}}, {VOPointBar}, 0},
        {"earlier type wins", {{VOGuideLine, 0.5}, {VOPointBar, 2}}, {VOPointBar, VOGuideLine}, 1},
        {"earlier type not hit", {{VOGuideLine, 0.5}, {VOPointBar, kNotHit}}, {VOPointBar, VOGuideLine}, 0},
        {"first label, not the nearest", {{VOSizeLabel, 3}, {VOSizeLabel, 1}}, {VOSizeLabel}, 0},
        {"type not asked for", {{VOPointBar, 1}}, {VOLineBar}, -1},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        ZuSBEViewModel viewModel;
        std::vector<ZuSBEBaseVO*> objects;
        for (const Object& object : c.objects)
            objects.push_back(add(viewModel, object.type, object.distance));
        objects.front()->setSyncSnapped(true);

        ZuSBEHitServer server(&viewModel);
        ZuSBESelectableObj* expected = c.found < 0 ? nullptr : objects[c.found];
        EXPECT_EQ(server.hitTest(c.voTypes, {}, {}, false, kLengthTolerance), expected);
        EXPECT_EQ(server.getSnapAssistPoint(), expected);
        for (const ZuSBEBaseVO* vo : objects) {
            EXPECT_EQ(vo->isSnapped(), vo == expected);
            EXPECT_FALSE(vo->isSyncSnapped());
        }
    }
}

TEST(HitServer, PutsTheNearestBarToAlignToFirst)
{
    ZuSBEViewModel viewModel;
    ZuSBEBaseVO* at5 = add(viewModel, VOLineBar, 5);
    ZuSBEBaseVO* at3 = add(viewModel, VOLineBar, 3);
    add(viewModel, VOLineBar, kNotHit);
    ZuSBEBaseVO* at4 = add(viewModel, VOLineBar, 4);
    EXPECT_EQ(ZuSBEHitServer(&viewModel).hitTestAlignBars({}, 10), (QList<ZuSBEBaseVO*>{at3, at5, at4}));
}

TEST(HitServer, HighlightsTheBarsOfAGroupLabel)
{
    ZuSBEViewModel viewModel;
    ZuSBEBaseVO* bar = add(viewModel, VOPointBar, 0);
    bar->setEntityID(4);
    ZuSBEBaseVO* label = add(viewModel, VOBarGroupLabel, 0);
    label->setEntityID(4);
    label->setSnapped(true);
    ZuSBEHitServer server(&viewModel);
    server.syncGroupLabelSnap(label);
    EXPECT_FALSE(bar->isSnapped()) << "not a group label yet";
    label->setSelectableType(SelectableReadOnlyLabel);
    server.syncGroupLabelSnap(label);
    EXPECT_TRUE(bar->isSnapped());
}

// What is hovered or selected may die at any time. The address checker sees whoever still looks at it.
class HoveredBarTest : public testing::Test
{
protected:
    HoveredBarTest()
    {
        rebuild();
        m_bar = m_sample.section().getPointBars().front();
    }

    void rebuild()
    {
        createViewObjects(&m_sample.section(), &m_viewModel);
        m_scene.draw(nullptr, &m_trans);
    }
    ZuSBESelectableObj* hover()
    {
        return m_server.hitTest({VOPointBar}, {SelectablePointBar}, m_bar->getPoint(0), false,
                                kLengthTolerance);
    }

    SectionFixture m_sample{sample::kRectangularColumn};
    ZuSBEPointBarEO* m_bar = nullptr;
    KCoordTrans m_trans;
    ZuSBEViewModel m_viewModel;
    ZuSBEViewObjectScene m_scene{&m_viewModel};
    ZuSBEHitServer m_server{&m_viewModel};
};

TEST_F(HoveredBarTest, IsForgottenWhenTheModelIsBuiltAnew)
{
    ASSERT_EQ(hover(), m_viewModel.getViewObjByEntity(m_bar));
    m_viewModel.selectVOByEntityIDs({m_bar->getSBEID()}, true);
    rebuild();
    EXPECT_EQ(m_server.getSnapAssistPoint(), nullptr);
    EXPECT_TRUE(m_viewModel.getSelectedVO().empty());
    EXPECT_EQ(hover(), m_viewModel.getViewObjByEntity(m_bar));
}

TEST_F(HoveredBarTest, IsForgottenWhenTheBarIsDeleted)
{
    ASSERT_TRUE(hover());
    m_viewModel.removeVO(m_bar);
    EXPECT_EQ(m_server.getSnapAssistPoint(), nullptr);
    m_scene.draw(nullptr, &m_trans);
    EXPECT_EQ(hover(), nullptr);

    m_server.setSnapAssistPoint(m_viewModel.getViewObjects().front().get());
    EXPECT_TRUE(m_server.getSnapAssistPoint());
    m_viewModel.clear();
    EXPECT_EQ(m_server.getSnapAssistPoint(), nullptr);
}

} // namespace

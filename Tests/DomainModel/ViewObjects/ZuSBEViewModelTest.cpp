#include "DomainModel/ViewObjects/ZuSBEViewModel.h"

#include "DomainModel/EntityObjects/ZuSBEPointBarEO.h"

#include <gtest/gtest.h>

#include <algorithm>

namespace {

// A view object of a bar, with a part that can be selected by itself.
class BarVO : public ZuSBEBaseVO
{
public:
    BarVO(ZuSBEVOType type, ZuSBEBarEO* bar) : ZuSBEBaseVO(type), part(type), m_bar(bar) {}

    ZuSBEBarEO* getEntity() const override { return m_bar; }
    // An object made without a bar matches null, so removal has to be asked with a real bar.
    bool needDelete(const ZuSBEBarEO* bar) const override { return bar == m_bar; }
    QList<ZuSBESelectableObj*> getSelectedSelectableObjs() override
    {
        // The object itself comes before its part, an order on which the expected lists rely.
        return ZuSBEBaseVO::getSelectedSelectableObjs() + part.getSelectedSelectableObjs();
    }

    ZuSBEBaseVO part;

private:
    ZuSBEBarEO* m_bar;
};

class ViewModelTest : public testing::Test
{
protected:
    BarVO* add(ZuSBEVOType type, int entityID = ZuSBEBaseVO::kNoEntity, ZuSBEBarEO* bar = nullptr)
    {
        auto vo = std::make_unique<BarVO>(type, bar);
        // Taken before the move, since vo is empty once the model owns the object.
        BarVO* added = vo.get();
        added->setEntityID(entityID);
        model.addViewObject(std::move(vo));
        return added;
    }

    BarVO* addLabel(int orderKey, bool visible = true)
    {
        BarVO* label = add(VOBarEditLabel);
        label->setOrderKey(orderKey);
        label->setVisible(visible);
        return label;
    }

    std::vector<ZuSBEBaseVO*> all() const
    {
        std::vector<ZuSBEBaseVO*> objects;
        for (const auto& vo : model.getViewObjects())
            objects.push_back(vo.get());
        return objects;
    }

    using Objects = std::vector<ZuSBEBaseVO*>;
    ZuSBEViewModel model;
};

TEST_F(ViewModelTest, RemovesWhatIsAskedAndKeepsTheOrder)
{
    ZuSBEPointBarEO bar(nullptr);
    ZuSBEPointBarEO otherBar(nullptr);
    ZuSBEBaseVO* axis = add(VOAxis);
    add(VOPointBar, 1, &bar);
    ZuSBEBaseVO* secondOfBar = add(VOPointBar, 1, &bar);
    ZuSBEBaseVO* ofOtherBar = add(VOPointBar, 2, &otherBar);
    add(VOHoopBarInfoLabel);
    ZuSBEBaseVO* label = add(VOBarEditLabel);
    add(VOHoopBarInfoLabel);

    // Removes one object per call, the first of that bar; the second stays in the list.
    model.removeVO(&bar);
    model.removeViewObjsByType(VOHoopBarInfoLabel);
    EXPECT_EQ(all(), (Objects{axis, secondOfBar, ofOtherBar, label}));

    const ZuSBEBaseVO stranger(VOPointBar);
    model.removeVO(&stranger);
    // The bar is named twice but has one object left. The second search finds nothing and must do
    // no harm.
    model.removeVO(QList<ZuSBEBarEO*>{&otherBar, &otherBar});
    EXPECT_EQ(all(), (Objects{axis, secondOfBar, label}));

    secondOfBar->setSelected(true);
    model.removeSelectedVO();
    model.removeVO(axis);
    EXPECT_EQ(all(), Objects{label});
}

TEST_F(ViewModelTest, FindsObjectsByTheirBars)
{
    ZuSBEPointBarEO bar(nullptr);
    BarVO* ofBar3 = add(VOPointBar, 3, &bar);
    BarVO* ofBar5 = add(VOLineBar, 5);
    BarVO* labelOfBar3 = add(VOLineEndBarLabel, 3);
    add(VOPointBar, 4);

    // The result follows the order of the IDs asked for, not that of the model. The repeated 5
    // gives its object twice, the unknown 9 gives nothing, and 3 gives both of its objects.
    EXPECT_EQ(model.getViewObjByEntityID({5, 3, 9, 5}), (Objects{ofBar5, ofBar3, labelOfBar3, ofBar5}));
    EXPECT_EQ(model.getViewObjByEntity(&bar), ofBar3);

    model.selectVOByEntityIDs({5, 3}, true);
    // Here the order is that of the model again. Two of the three selected objects have no bar, so
    // the list of bars holds just one.
    EXPECT_EQ(model.getSelectedVO(), (Objects{ofBar3, ofBar5, labelOfBar3}));
    EXPECT_EQ(model.getSelectedEO(), std::vector<ZuSBEBarEO*>{&bar});
    // Hovering by ID sets a state of its own, apart from the one the cursor sets, and
    // clearSnapState has to reset it as well.
    model.snapVOByEntityIDs({5}, true);
    EXPECT_TRUE(ofBar5->isSyncSnapped());
    EXPECT_FALSE(ofBar5->isSnapped() || ofBar3->isSyncSnapped());
    model.clearSnapState();
    EXPECT_FALSE(ofBar5->isSyncSnapped());
}

TEST_F(ViewModelTest, ClearsTheSelectionOfPartsToo)
{
    BarVO* axis = add(VOAxis);
    BarVO* bar = add(VOPointBar);
    axis->part.setSelected(true);
    bar->setSelected(true);
    // The axis is not selected itself, but its part is and has to be found through it.
    EXPECT_EQ(model.getSelectedSelectableObjs(), (QList<ZuSBESelectableObj*>{&axis->part, bar}));
    EXPECT_EQ(model.getSelectedSelectableObjs(VOPointBar), QList<ZuSBESelectableObj*>{bar});
    model.clearSelectedState();
    EXPECT_FALSE(axis->part.selected() || bar->selected());
}

TEST_F(ViewModelTest, StepsThroughTheVisibleLabels)
{
    BarVO* third = addLabel(3);
    BarVO* first = addLabel(1);
    BarVO* hidden = addLabel(2, false);
    // Has a key between the two visible labels, but is of another type and must be passed over.
    add(VOSizeLabel)->setOrderKey(2);

    EXPECT_EQ(model.getNextVO(first), third);
    EXPECT_EQ(model.getNextVO(third), first);
    // A hidden label is no target but still a valid start: from its key 2 the next visible one is
    // 3. After the last label the search goes round to the first, and a sole visible label is its
    // own successor.
    EXPECT_EQ(model.getNextVO(hidden), third);
    EXPECT_EQ(model.getNextVO(nullptr), nullptr);
    third->setVisible(false);
    EXPECT_EQ(model.getNextVO(first), first);
    first->setVisible(false);
    EXPECT_EQ(model.getNextVO(first), nullptr);
}

TEST_F(ViewModelTest, ExtentLeavesOutTheAxisGrid)
{
    add(VOAxis)->setBoundBox({-1000, -1000, 1000, 1000});
    EXPECT_EQ(model.getBoundBox(), hxr::CBox2<double>());

    ZuSBEBaseVO* outline = add(VOSectionPoly);
    outline->setBoundBox({0, 0, 100, 50});
    outline->setVisible(false);
    add(VOGuideLine); // keeps no box
    // A tenth of the size is added on each side: 10 for the width of 100 and 5 for the height of
    // 50. The hidden outline counts, and the object without a box does not pull the extent
    // anywhere.
    EXPECT_EQ(model.getBoundBox(), hxr::CBox2<double>(-10, -5, 110, 55));
}

TEST_F(ViewModelTest, FindsTheFirstObjectWhoseBoxHoldsThePoint)
{
    add(VOGuideLine);
    ZuSBEBaseVO* left = add(VOSizeLabel);
    ZuSBEBaseVO* right = add(VOSizeLabel);
    left->setBoundBox({0, 0, 10, 10});
    right->setBoundBox({10, 0, 20, 10});
    // The point is on the border of both boxes, which counts as inside, so the object added first
    // wins.
    EXPECT_EQ(model.getViewObjAtPoint({10, 5}), left);
    EXPECT_EQ(model.getViewObjAtPoint({20, 10}), right);
    EXPECT_EQ(model.getViewObjAtPoint({20.001, 10}), nullptr);
}

} // namespace

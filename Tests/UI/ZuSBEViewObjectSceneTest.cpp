/*
 * Checks which view objects the scene draws, in what order and how often. Each test fills a view
 * model with objects that append their name to a shared list when drawn, runs a scene pass, and
 * compares the list with the expected sequence. A name that occurs several times was therefore
 * painted in several passes.
 */
#include "UI/ZuSBEViewObjectScene.h"

#include "DomainModel/ViewObjects/ZuSBEViewModel.h"

#include <gtest/gtest.h>

namespace {

// Notes in a list each time that it is drawn.
class NotingVO : public ZuSBEBaseVO
{
public:
    NotingVO(ZuSBEVOType type, const QString& name, QStringList& notes)
        : ZuSBEBaseVO(type), m_name(name), m_notes(notes)
    {
    }
    void draw(HDC, const KCoordTrans*) const override { m_notes += m_name; }

private:
    QString m_name;
    // Held by reference, so the list must outlive the object; draw() can append to it although it
    // is const.
    QStringList& m_notes;
};

class SceneTest : public testing::Test
{
protected:
    // The model owns the object; the returned pointer is for setting flags right after adding and
    // must not be used after the model is cleared.
    ZuSBEBaseVO* add(ZuSBEVOType type, const QString& name)
    {
        m_viewModel.addViewObject(std::make_unique<NotingVO>(type, name, m_notes));
        return m_viewModel.getViewObjects().back().get();
    }
    QStringList draw()
    {
        // Clearing first makes the result cover one pass only.
        m_notes.clear();
        m_scene.draw(nullptr, &m_trans);
        return m_notes;
    }

    QStringList m_notes;
    KCoordTrans m_trans;
    ZuSBEViewModel m_viewModel;
    // Declared after the model it points to, so it is destroyed first.
    ZuSBEViewObjectScene m_scene{&m_viewModel};
};

TEST_F(SceneTest, DrawsHighlightedObjectsOnTopAndPreviewsLast)
{
    NotingVO preview(VOElastic, "preview", m_notes);
    m_scene.addElasticViewObj(&preview);
    add(VOLineHook, "selected hook")->setSelected(true);
    add(VOLineBar, "snapped bar")->setSnapped(true);
    add(VOPointBar, "bar of a snapped label")->setSyncSnapped(true);
    add(VOPointBar, "plain bar");
    ZuSBEBaseVO* hidden = add(VOPointBar, "hidden bar");
    hidden->setSelected(true);
    hidden->setVisible(false);

    // The selected hook appears three times, the snapped and sync-snapped bars twice, the plain
    // bar once. The hidden bar is absent although it is selected.
    EXPECT_EQ(draw(), (QStringList{"selected hook", "snapped bar", "bar of a snapped label", "plain bar",
                                   "selected hook", "snapped bar", "bar of a snapped label", //
                                   "selected hook", "preview"}));
    m_viewModel.clear();
    // The preview survives the clear because it lives on the test's stack, outside the model.
    EXPECT_EQ(draw(), QStringList{"preview"});
    m_scene.removeElasticViewObj(&preview);
    EXPECT_EQ(draw(), QStringList());
}

TEST_F(SceneTest, AHiddenKindStaysHiddenWhenTheModelIsBuiltAnew)
{
    add(VOAxis, "axis");
    add(VOSectionPoly, "outline");
    // False here does not mean hidden: a kind without a choice is still drawn, as the last check
    // shows.
    EXPECT_FALSE(m_scene.visible(VOAxis)) << "nothing was chosen yet";
    m_scene.setVisible(VOAxis, false);
    EXPECT_EQ(draw(), QStringList{"outline"});

    m_viewModel.clear();
    add(VOAxis, "new axis");
    EXPECT_EQ(draw(), QStringList());
    m_scene.setVisible(VOAxis, true);
    EXPECT_EQ(draw(), QStringList{"new axis"});
    EXPECT_TRUE(m_scene.visible(VOAxis));

    m_scene.setVisible(VOAxis, false);
    // Forgets the choice made just above, so the next axis is drawn again.
    m_scene.clearVisible();
    m_viewModel.clear();
    add(VOAxis, "axis of other data");
    EXPECT_EQ(draw(), QStringList{"axis of other data"});
}

TEST_F(SceneTest, TheLabelPassDrawsLabelsOnly)
{
    add(VOPointBar, "bar")->setSelected(true);
    add(VOSizeLabel, "size")->setSnapped(true);
    add(VOBarGroupLabel, "group")->setSyncSnapped(true);
    add(VOBarEditLabel, "hidden label")->setVisible(false);
    add(VOAxis, "axis");
    m_scene.drawLabels(nullptr, &m_trans);
    // The snapped label is repeated on top, the sync-snapped one is not.
    EXPECT_EQ(m_notes, (QStringList{"size", "group", "size"}));
}

} // namespace

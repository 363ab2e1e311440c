// Retyping labels in place. The rectangular column has four corner bars, a bar on each long side and a hoop.

#include "DomainModel/ViewObjects/ZuSBEBarEditLabelVO.h"
#include "DomainModel/ViewObjects/ZuSBEBarGroupLabelVO.h"
#include "DomainModel/ZuSBECommonData/ZuSBEPolyLabelEditContext.h"
#include "SectionBarEdit/Commands/ZuSBEModifyPolyLabelCmdState.h"
#include "SectionBarEdit/FrameProbe.h"

#include <gtest/gtest.h>

namespace {

class LabelCommands : public testing::Test
{
protected:
    void clickOn(const ZuSBEBaseVO& label) { editor.click(label.getBoundBox().Center()); }
    void clickOutside() { editor.click(40, 60); }
    void type(const QString& text, int lastKey = Qt::Key_Return)
    {
        ASSERT_TRUE(editor.focusedEdit());
        editor.typeInto(editor.focusedEdit(), text, lastKey);
    }
    QString shownText() const { return editor.focusedEdit() ? editor.focusedEdit()->text() : "no editor"; }

    ZuSBEBarEditLabelVO& editLabel(ZuSBEEditLabelType type) const
    {
        for (ZuSBEBaseVO* vo : editor.viewModel().getViewObjByType(VOBarEditLabel)) {
            if (auto* label = static_cast<ZuSBEBarEditLabelVO*>(vo); label->getLabelType() == type)
                return *label;
        }
        qFatal("there is no label %d", type);
    }
    ZuSBEBarGroupLabelVO& groupLabel(const ZuSBEBarEO* bar)
    {
        if (!editor.canvas().isBarGroupLabelsVisible())
            editor.press("m_acMark");
        for (ZuSBEBaseVO* vo : editor.viewModel().getViewObjByType(VOBarGroupLabel)) {
            if (std::ranges::count(vo->getEntityIDs(), bar->getSBEID()))
                return static_cast<ZuSBEBarGroupLabelVO&>(*vo);
        }
        qFatal("the bar has no label");
    }
    ZuSBEBarEO* hoop() const { return editor.section().getLineBars().front(); }
    ZuSBEBarEO* sideBar(int index) const
    {
        return editor.section().getPointBarsByBizType(ColumnSideBar).at(index);
    }
    std::string texts() const
    {
        return editor.section().mergeInputPointBars(EditLabelAllVertBars).toStdString();
    }
    void expectIdle()
    {
        EXPECT_EQ(editor.command(), CmdRoot);
        EXPECT_FALSE(editor.frame().getEditLabel()->isVisible());
        EXPECT_FALSE(editor.frame().getBarEdit()->isVisible());
        EXPECT_TRUE(editor.isEnabled("m_acClear"));
        EXPECT_TRUE(pointCombo(editor).isEnabled());
    }

    CanvasDriver editor{sample::kRectangularColumn};
};

TEST_F(LabelCommands, EnterLaysTheBarsAndGoesOnToTheNextDescription)
{
    selectBars(editor, {hoop()->getSBEID()}); // a selection must not cost the editor its focus
    clickOn(editLabel(EditLabelAllVertBars));
    ASSERT_EQ(editor.command(), CmdModifyEditLabel);
    EXPECT_EQ(shownText(), editLabel(EditLabelAllVertBars).getValue());
    editor.picture().save(PICTURE_FOLDER "/Command_EditLabel.png");

    type(" 10c22");
    EXPECT_EQ(texts(), "10C22");
    EXPECT_EQ(editor.pointBarPlaces().size(), 10u);
    EXPECT_EQ(shownText(), editLabel(EditLabelHoops).getValue());

    clickOn(editLabel(EditLabelAllVertBars));
    EXPECT_EQ(shownText(), "10C22");
    type("4C32", 0); // dropped
    clickOn(editLabel(EditLabelHoops));
    type("a12-150", 0);
    clickOutside();
    EXPECT_EQ(textOf(editor, hoop()->getSBEID()), "A12@150");
    EXPECT_EQ(texts(), "10C22");
    EXPECT_EQ(editor.takeMessages(), QStringList());
    expectIdle();
}

TEST_F(LabelCommands, TabAndAnUnchangedTextWalkRoundWithoutAChange)
{
    const auto removals = editor.viewModel().removals();
    for (const ZuSBEVOType kind : {VOBarEditLabel, VOSizeLabel}) {
        auto labels = editor.viewModel().getViewObjByType(kind);
        std::erase_if(labels, [](const ZuSBEBaseVO* label) { return !label->visible(); });
        ASSERT_GT(labels.size(), 1u);
        clickOn(kind == VOSizeLabel ? *labels.front() : editLabel(EditLabelAllVertBars));
        ASSERT_TRUE(editor.focusedEdit());
        const QPoint first = editor.focusedEdit()->pos();
        for (std::size_t i = 1; i <= labels.size(); ++i) {
            if (i % 2)
                type("4C32", Qt::Key_Tab);
            else
                type(" " + shownText().toLower());
            ASSERT_TRUE(editor.focusedEdit());
            EXPECT_EQ(editor.focusedEdit()->pos() == first, i == labels.size());
        }
        clickOutside();
        expectIdle();
    }
    EXPECT_EQ(editor.viewModel().removals(), removals);
}

TEST_F(LabelCommands, ARefusedDescriptionLeavesBarsAndEditorAsTheyWere)
{
    const std::string former = texts();
    clickOn(editLabel(EditLabelAllVertBars));
    type("xyz", 0);
    clickOutside();
    EXPECT_EQ(editor.takeMessages().size(), 1);
    EXPECT_EQ(texts(), former);
    EXPECT_EQ(shownText(), "xyz");

    type("4C28"); // the click still counts
    EXPECT_EQ(texts(), "4C28");
    expectIdle();
}

TEST_F(LabelCommands, AGroupLabelRetypesItsBars)
{
    editor.open(sample::kParapet);
    clickOn(groupLabel(hoop()));
    ASSERT_EQ(editor.command(), CmdModifyBarLabel);
    EXPECT_EQ(editor.selectedBarIDs(), std::vector{hoop()->getSBEID()});
    EXPECT_FALSE(editor.isEnabled("m_acClear"));
    type("");
    type("xyz");
    EXPECT_EQ(editor.takeMessages(), (QStringList{"钢筋信息不能为空", "错误的钢筋格式"}));
    EXPECT_EQ(shownText(), "xyz");
    type("c12-150");
    EXPECT_EQ(textOf(editor, hoop()->getSBEID()), "C12@150");
    expectIdle();

    editor.open(sample::kRectangularColumn);
    clickOn(groupLabel(sideBar(0)));
    clickOn(groupLabel(sideBar(1)));
    EXPECT_EQ(editor.selectedBarIDs(), std::vector{sideBar(1)->getSBEID()});
    editor.picture().save(PICTURE_FOLDER "/Command_GroupLabel.png");
    type("1c28", 0);
    clickOutside();
    EXPECT_EQ(textOf(editor, sideBar(1)->getSBEID()), "1C28");
    EXPECT_EQ(textOf(editor, sideBar(0)->getSBEID()), "1C20");
    expectIdle();
}

TEST_F(LabelCommands, EveryWayOutDropsTheTextAndGivesTheToolsBack)
{
    const std::map<std::string, std::function<void()>> ways = {
        {"Esc", [&] { editor.key(Qt::Key_Escape); }},
        {"right button", [&] { editor.rightClick(); }},
        {"wheel",
         [&] {
             editor.wheel({0, 0}, -1);
         }},
        {"closing", [&] { editor.reopen(); }},
        {"reload", [&] { editor.open(sample::kRectangularColumn); }},
        {"closing during a message", [&] {
             editor.answerNext([&](const tqv::ShownDialog&) { return editor.reopen(), 0; });
             type("xyz");
         }}};
    const std::string former = texts();
    for (const auto& [name, leave] : ways) {
        for (const bool ofGroup : {false, true}) {
            SCOPED_TRACE(name + (ofGroup ? ", group" : ", description"));
            if (ofGroup)
                clickOn(groupLabel(sideBar(1)));
            else
                clickOn(editLabel(EditLabelAllVertBars));
            type("4C28", 0);
            leave();
            expectIdle();
            EXPECT_EQ(texts(), former);
            EXPECT_TRUE(editor.selectedBarIDs().empty());
        }
    }
}

TEST_F(LabelCommands, AClickEndsTheCommandWhoseGroupLabelHasGone)
{
    editor.click(170, 130); // on the hoop, for its tools
    editor.key(Qt::Key_Escape);
    clickOn(groupLabel(sideBar(1)));
    ASSERT_TRUE(editor.press("重算内外箍"));
    clickOutside();
    expectIdle();
}

TEST_F(LabelCommands, AnotherSizeIsRefusedWithoutAnEmptyMessage)
{
    const ZuSBEBaseVO& label = *editor.viewModel().getViewObjByType(VOSizeLabel).at(0);
    const QString size = label.getDescription();
    clickOn(label);
    ASSERT_EQ(editor.command(), CmdModifyPolyLabel);
    EXPECT_EQ(shownText(), size);

    ZuSBEPolyLabelEditContext context;
    dynamic_cast<ZuSBEModifyPolyLabelCmdState&>(*editor.canvas().getRootCmdState()->lastCmdState())
        .prepareContext(context);
    EXPECT_EQ(context.oldText, size);
    EXPECT_EQ(context.elementType, editor.section().getElementType());
    EXPECT_TRUE(context.labelTexts.contains("400") && context.labelTexts.contains("600"));
    EXPECT_TRUE(context.labelLine && context.m_pSectionPolyon);

    type("750");
    EXPECT_EQ(editor.takeMessages(), QStringList());
    EXPECT_EQ(label.getDescription(), size);
    EXPECT_EQ(shownText(), "750");
    editor.key(Qt::Key_Escape);
    expectIdle();
}

} // namespace

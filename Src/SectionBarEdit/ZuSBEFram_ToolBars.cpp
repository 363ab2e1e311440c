// The rows of tools for each kind of member, and which of them each kind of bar shows.

#include "SectionBarEdit/ZuSBEFram.h"

#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"
#include "DomainModel/ZuSBECommon/MemberKind.h"
#include "SectionBarEdit/BarInfoEditor.h"
#include "SectionBarEdit/ZuSBEViewer.h"
#include "StaticTexts/WindowTexts.h"

#include <QMenu>
#include <QSet>
#include <QWidgetAction>

namespace {

// Fills the four tool rows for a kind of member and switches their tools between point bars and
// line bars. resetToolBarByElementType empties the rows, deletes the old separators and lets one
// method per kind of member fill them again. These end in resetToolStates, which passes through
// showToolsOf to the two visibility methods. Those show or hide the tools first and then call
// arrangeRows, since separators and rows depend on what is visible. The helpers read
// m_nElementType, so it must already hold the new type when a reset begins.
constexpr int kRowHeight = 30;
constexpr int kSpacerWidth = 15;
// Marks the place of a separator in a list of tools. fillToolBar makes a new one for each mark,
// because a separator belongs to one place in one row.
constexpr QAction* kSeparator = nullptr;

void enable(const QList<QAction*>& actions)
{
    for (QAction* action : actions)
        action->setEnabled(true);
}

void setAllVisible(const QList<QAction*>& actions, bool visible)
{
    for (QAction* action : actions)
        action->setVisible(visible);
}

// A separator shows only between two visible tools.
void tidySeparators(const QToolBar& row)
{
    QAction* waiting = nullptr;
    bool followsTool = false;
    QSet<QAction*> needed;
    for (QAction* action : row.actions()) {
        if (action->isSeparator()) {
            // Remembers only the latest separator after a visible tool; one at the start of the
            // row yields null. For tool, separator 1, hidden tool, separator 2, tool, the second
            // replaces the first, and only it is shown.
            waiting = followsTool ? action : nullptr;
        } else if (action->isVisible()) {
            // The waiting separator is needed only now that a visible tool follows it, so one at
            // the end of the row stays hidden. A null entry in the set matches no action.
            needed.insert(waiting);
            followsTool = true;
        }
    }
    for (QAction* action : row.actions()) {
        if (action->isSeparator())
            action->setVisible(needed.contains(action));
    }
}

} // namespace

void ZuSBEFram::createToolBar()
{
    // Pointers to the members, so that the loop can fill them. They are added from top to bottom.
    for (VestraToolBar** member : {&m_pToolBar1, &m_pMainToolBar, &m_pToolBar3, &m_pToolBar4}) {
        auto* row = *member = new VestraToolBar(this);
        row->setObjectName("toolBarUp");
        row->setMinimumSize(0, kRowHeight);
        row->setMovable(false);
        if (row != m_pToolBar1)
            addToolBarBreak(Qt::TopToolBarArea);
        addToolBar(Qt::TopToolBarArea, row);
    }
}

void ZuSBEFram::creatSpaceWidgets()
{
    creatSpaceWidget(m_pSpaceAction1, m_pSpaceWidget1);
    creatSpaceWidget(m_pSpaceAction2, m_pSpaceWidget2);
    creatSpaceWidget(m_pSpaceAction3, m_pSpaceWidget3);
}

void ZuSBEFram::creatSpaceWidget(QWidgetAction*& action, QWidget*& widget)
{
    // The spacer is an empty widget of fixed size. Its action lets it stand in a row like any
    // tool, and both are handed back through the references.
    widget = new QWidget(m_pMainToolBar);
    widget->setFixedSize(kSpacerWidth, kRowHeight);
    action = holderOf(widget);
}

void ZuSBEFram::setSpaceWidgetsNull()
{
    // Only forgets the pointers; nothing is deleted here.
    m_pSpaceAction1 = m_pSpaceAction2 = m_pSpaceAction3 = nullptr;
    m_pSpaceWidget1 = m_pSpaceWidget2 = m_pSpaceWidget3 = nullptr;
}

void ZuSBEFram::resetToolBarByElementType(EnElmentType elementType)
{
    m_acLineBar->setText(isColumnOrRFElementType(elementType) ? kCaptionHoops : kCaptionLineBars);
    m_bAxisVisible = true;
    for (QToolBar* row : {m_pMainToolBar, m_pToolBar3, m_pToolBar4})
        row->clear();
    // Separators are made anew at every fill and would pile up without this. The exchange empties
    // the set at once, so no deleted pointer stays in it.
    qDeleteAll(std::exchange(m_setSeparators, {}));
    // Only a column ever hides these.
    setAllVisible({m_acSwitchInOutHoopState, m_pInOutHoopComboAc, m_pResetInOutHoopStateAc}, true);

    if (isColumnElementType(elementType))
        resetColumnToolBar();
    else if (isCustomLineElementType(elementType))
        resetCustomLineToolBar();
    else if (isRFElementType(elementType))
        resetRFToolBar();

    // Hides even the row that arrangeRows has just shown during the reset. Whoever needs a row
    // must show it afterwards.
    for (QToolBar* row : {m_pToolBar3, m_pToolBar4, m_pToolBar1, m_pMainToolBar})
        row->hide();
}

void ZuSBEFram::resetColumnToolBar()
{
    fillMainToolBar({m_acDelete, m_acClear, kSeparator, m_acPointSetMultiCorner, m_acSetSideBar,
                     m_acPointAlignBar, m_acSwitchPointBarPileState, m_acSwitchCornerBarType,
                     m_acSwitchInOutHoopState, m_pInOutHoopComboAc, m_pResetInOutHoopStateAc, m_acEditHook,
                     m_acEndScale});
    // Needs the filled row, because the buttons to be named exist only once their actions stand in
    // it.
    nameDrawMethodButtons();
    m_acSetElevation->setEnabled(false);
    resetToolStates();
}

void ZuSBEFram::resetCustomLineToolBar()
{
    fillMainToolBar({m_acSetGuildLineMT, m_acSetElevation, m_acDelete, m_acClear});
    fillToolBar(m_pToolBar3,
                {m_pHorizontalRadioAc, m_pSpaceAction2, m_pVerticalRadioAc, kSeparator, m_acPointAlignBar});
    fillToolBar(m_pToolBar4,
                {m_pStraightRadioAc, m_pSpaceAction3, m_pHoopBarRadioAc, kSeparator, m_acEditHook,
                 m_acEndScale, m_acSwitchInOutHoopState, m_pInOutHoopComboAc, m_pResetInOutHoopStateAc});
    nameDrawMethodButtons();
    m_acSetElevation->setEnabled(true);
    enableBizTypeRadios(true); // a mixed selection in the former member has disabled them
    // While another command runs, the direction chosen for it is left alone.
    if (m_pBarViewer->runningCmdId() == CmdRoot)
        showPointBarType(HorizontalPointBar);
    resetToolStates();
}

void ZuSBEFram::resetRFToolBar()
{
    // This row is not cleared by the reset. Adding an action that it already holds moves it to the
    // end, so filling it again neither doubles the two tools nor changes their order.
    fillToolBar(m_pToolBar1, {m_acSelectSection, m_acSaveTemplate});
    fillMainToolBar({m_acDelete, m_acClear, m_acSetPolyLine, m_acSetAlignPolyLine, kSeparator,
                     m_acPointAlignBar, m_acArrangeTieBar, m_acEditHook, m_acEndScale});
    m_acSetElevation->setEnabled(false);
    enable({m_acSetAlignPolyLine, m_acArrangeTieBar});
    upgradeActionEnabled();
    resetToolStates();
}

void ZuSBEFram::fillToolBar(QToolBar* row, std::initializer_list<QAction*> actions)
{
    for (QAction* action : actions) {
        if (action == kSeparator)
            m_setSeparators.insert(row->addSeparator());
        else
            row->addAction(action);
    }
}

void ZuSBEFram::fillMainToolBar(std::initializer_list<QAction*> ownActions)
{
    // The tools common to all members come first and their own after them. Both text buttons are
    // added, and the visibility methods then show the one that fits the kind of bar.
    fillToolBar(m_pMainToolBar,
                {m_acSelect, kSeparator, m_pPointBarRadioAc, m_pSpaceAction1, m_pLineBarRadioAc, kSeparator,
                 m_acPointDrawText, m_acLineDrawText, m_acMark});
    fillToolBar(m_pMainToolBar, ownActions);
}

// For the host's style sheets.
void ZuSBEFram::nameDrawMethodButtons()
{
    for (QAction* button : {m_acPointDrawText, m_acLineDrawText})
        m_pMainToolBar->widgetForAction(button)->setObjectName("toolButtonTextOnlyMenu");
}

void ZuSBEFram::resetToolStates()
{
    // Back to selecting and to point bars only if no other command is running. Otherwise the
    // checked tools stay, and the rows below follow them.
    if (m_pBarViewer->runningCmdId() == CmdRoot) {
        m_acSelect->setChecked(true);
        m_acPointBar->setChecked(true);
    }
    showToolsOf(m_acPointBar->isChecked() ? PointBar : LineBar);

    // Off until showSelection finds something selected.
    m_acDelete->setEnabled(false);
    enable({m_acClear, m_acMark, m_acLineDrawText, m_acEditHook, m_acEndScale, m_acPointAlignBar});
    enable(m_muLineSetDrawMethod->actions());

    // Open bars are set for new lines only if the member distinguishes types and the straight
    // button is checked. A leftover check from another member would otherwise carry over.
    const bool hasChoice = kindOf(m_nElementType).hasTypesOfBars;
    if (m_acPointBar->isChecked())
        setBizTypeOfNewBars(PointBar, getPointBarType());
    else if (m_acLineBar->isChecked())
        setBizTypeOfNewBars(LineBar,
                            hasChoice && m_acStraightSelect->isChecked() ? OpenLineBar : HoopLineBar);
}

void ZuSBEFram::showToolsOf(ZuSBEBarType kind)
{
    // Hiding comes first: two combos at once would widen their frame.
    if (kind == PointBar) {
        // Hiding one kind already arranges the rows for the other, so both calls agree on which
        // row is shown.
        setLineBarVisiable(false);
        setPointBarVisible(true);
    } else {
        setPointBarVisible(false);
        setLineBarVisiable(true);
    }
}

void ZuSBEFram::setPointBarVisible(bool visible)
{
    // Collects just the tools this member has for point bars. The rest are not touched, so they do
    // not appear by accident.
    QList<QAction*> tools = {m_acPointDrawText};
    if (canHavePointBars(m_nElementType))
        tools += m_acPointAlignBar;
    if (kindOf(m_nElementType).isColumn)
        tools +=
            {m_acPointSetMultiCorner, m_acSetSideBar, m_acSwitchPointBarPileState, m_acSwitchCornerBarType};

    setAllVisible(tools, visible);
    m_pBarInfoFrame->showKind(PointBar, visible);
    // Comes after the tools are switched, because the separators are chosen by what is visible.
    // Hiding one kind means that the other is shown.
    arrangeRows(visible ? PointBar : LineBar);
    if (visible)
        m_pBarViewer->setPointBarLayerState();
}

void ZuSBEFram::setLineBarVisiable(bool visible)
{
    QList<QAction*> tools = {m_acLineDrawText};
    if (canHavePointBars(m_nElementType))
        tools += {m_acEditHook, m_acEndScale};
    if (kindOf(m_nElementType).isColumn)
        tools += {m_acSwitchInOutHoopState, m_pResetInOutHoopStateAc, m_pInOutHoopComboAc};
    // Only members that lay ties in rows have this tool among those switched here.
    if (kindOf(m_nElementType).laysTiesInRows)
        tools += m_acArrangeTieBar;

    setAllVisible(tools, visible);
    m_pBarInfoFrame->showKind(LineBar, visible);
    arrangeRows(visible ? LineBar : PointBar);
    if (visible)
        m_pBarViewer->setLineBarLayerState();
}

void ZuSBEFram::arrangeRows(ZuSBEBarType shownKind)
{
    for (const QToolBar* row : {m_pMainToolBar, m_pToolBar3, m_pToolBar4})
        tidySeparators(*row);
    // Only members with several types of bars use the third and fourth rows. For the others the
    // work ends with the separators.
    if (!kindOf(m_nElementType).hasTypesOfBars)
        return;

    // One row goes before the other comes, so that the canvas keeps its size.
    (shownKind == PointBar ? m_pToolBar4 : m_pToolBar3)->hide();
    (shownKind == PointBar ? m_pToolBar3 : m_pToolBar4)->show();
}

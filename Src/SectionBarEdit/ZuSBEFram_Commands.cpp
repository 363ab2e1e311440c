// Which action starts which command, and how the actions show the command that runs.

#include "SectionBarEdit/ZuSBEFram.h"

#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"
#include "DomainModel/ViewObjects/ZuSBEViewModel.h"
#include "DomainModel/ZuSBECommon/ElementType.h"
#include "SectionBarEdit/ZuSBEDynamicInput.h"
#include "SectionBarEdit/ZuSBEViewer.h"
#include "SectionBarEdit/ZuStatusOptionButton.h"

#include <QAction>

#include <algorithm>

namespace {

enum Trait {
    Plain = 0,
    AtOnce = 1,          // over as soon as it starts: its action is never shown pressed
    ClearsSelection = 2, // first, so that the description is not given to the selected bars
    NeedsBarInfo = 4,    // starts only with a description that can be read
    LocksPointCombo = 8,
    ForcesDynamicInput = 16
};

// Parameters of CmdSwitchInOutHoop.
constexpr int kOuterHoop = 1;
constexpr int kInnerHoop = 2;

} // namespace

struct ZuSBEFram::CommandRow
{
    ZuSBECmdId command;
    QAction* action;
    int traits = Plain;
    QAction* methodButton = nullptr; // of a draw method
};

void ZuSBEFram::useTool(const QObject* tool, Slot slot)
{
    if (m_entry.combo == m_comBoxPointSelectBarKind && laysPointBars(tool))
        m_entry.barIDs.clear(); // the text is for the new bars, not for the selected ones
    if (!m_pBarViewer->leaveEditor())
        return showChosenTools();
    const std::vector<int> selected = entryForSelection(nullptr).barIDs;
    if (!settleBarInfo())
        return showChosenTools();
    m_pBarViewer->getViewModel()->selectVOByEntityIDs(selected, true); // a retyped bar is shown anew
    (this->*slot)();
}

// The click has pressed another one.
void ZuSBEFram::showChosenTools()
{
    checkActionsOf(m_pBarViewer->runningCmdId());
    if (shownKind() == PointBar) {
        m_acPointBar->setChecked(true);
        (m_nPointBarType == VerticalPointBar ? m_acVertical : m_acHorizontal)->setChecked(true);
    } else {
        const bool isHoop = m_pBarViewer->getBarState().getBarBizType(LineBar) == HoopLineBar;
        m_acLineBar->setChecked(true);
        (isHoop ? m_acHoopBarSelect : m_acStraightSelect)->setChecked(true);
    }
}

bool ZuSBEFram::laysPointBars(const QObject* tool) const
{
    return tool == m_acPointBar || std::ranges::any_of(commandRows(), [tool](const CommandRow& row) {
               return (row.traits & ClearsSelection) && (row.action == tool || row.methodButton == tool);
           });
}

std::vector<ZuSBEFram::CommandRow> ZuSBEFram::commandRows() const
{
    return {
        {CmdPointBar, m_acPointDrawPoint, ClearsSelection | NeedsBarInfo, m_acPointDrawText},
        {CmdPointBarRow, m_acPointDrawLine, ClearsSelection | NeedsBarInfo, m_acPointDrawText},
        {CmdPointBarArc, m_acPointDraw3PtArc, ClearsSelection | NeedsBarInfo, m_acPointDrawText},
        {CmdPointBarCircle, m_acPointDraw3PtCir, ClearsSelection | NeedsBarInfo, m_acPointDrawText},
        {CmdLineBar, m_acLineDrawLine, NeedsBarInfo, m_acLineDrawText},
        {CmdLineBarRectangle, m_acLineDrawRect, NeedsBarInfo, m_acLineDrawText},
        {CmdLineBarArc, m_acLineDraw3PtArc, NeedsBarInfo, m_acLineDrawText},
        {CmdLineBarCircle, m_acLineDraw3PtCir, NeedsBarInfo, m_acLineDrawText},
        {CmdCornerBars, m_acPointSetMultiCorner, ClearsSelection | NeedsBarInfo},
        {CmdSideBars, m_acSetSideBar, NeedsBarInfo},
        {CmdTieBars, m_acArrangeTieBar, NeedsBarInfo},
        {CmdAlignBar, m_acPointAlignBar, NeedsBarInfo | LocksPointCombo},
        {CmdSwitchPileState, m_acSwitchPointBarPileState, NeedsBarInfo | LocksPointCombo},
        {CmdSwitchCornerBarType, m_acSwitchCornerBarType, NeedsBarInfo | LocksPointCombo},
        {CmdSwitchInOutHoop, m_acSwitchInOutHoopState, NeedsBarInfo | LocksPointCombo},
        {CmdLineEndBar, m_acEndScale, NeedsBarInfo | ForcesDynamicInput},
        {CmdEditHook, m_acEditHook},
        {CmdGuideLineOffset, m_acSetGuildLineMT},
        {CmdGuideLineAutoOffset, m_acSetGuildLineAT, AtOnce},
        {CmdSetElevation, m_acSetElevation},
        {CmdClearBars, m_acClear, AtOnce},
        {CmdSetPolyLine, m_acSetPolyLine},
        {CmdSetAlignPolyLine, m_acSetAlignPolyLine},
        {CmdAddVirtualPolyLine, m_acAddVirtualPolyLine},
        // Only shown, never started from here
        {CmdLineEndScale, m_acEndScale},
        {CmdRoot, m_acSelect},
    };
}

void ZuSBEFram::execute(int id, int param)
{
    if (m_pBarViewer)
        m_pBarViewer->execute(id, param);
}

void ZuSBEFram::cancelCmdExecute()
{
    if (m_pBarViewer)
        m_pBarViewer->cancelExecute();
}

void ZuSBEFram::selectExecute()
{
    clearSelection();
    execute(CmdFinish, 0); // a command that is under way only returns to its first step
    execute(CmdFinish, 0);
    m_pBarViewer->update();
}

void ZuSBEFram::startCommandOf(QAction* action, int param)
{
    const std::vector<CommandRow> rows = commandRows();
    const CommandRow& row = *std::ranges::find(rows, action, &CommandRow::action);

    if (row.methodButton) {
        prepareDynamicInput(action);
        row.methodButton->setText(action->text());
    }
    if (row.traits & ClearsSelection)
        clearSelection();
    if ((row.traits & NeedsBarInfo) && !tryActiveBarInfo()) {
        checkActionsOf(m_pBarViewer->runningCmdId()); // the click has pressed the action
        return;
    }

    execute(row.command, param);
    // Only now: the command may have ended one of its own kind, which puts the stored setting back.
    if ((row.traits & ForcesDynamicInput) && !isRFElementType(m_nElementType)) {
        setDynamicInputForEnd(true);
        m_pBarViewer->getDynamicInput()->setEditsVisible(false);
    }
    if (row.traits & LocksPointCombo)
        m_comBoxPointSelectBarKind->setEnabled(false);
}

// The method that the button names.
void ZuSBEFram::startDrawMethodOf(const QAction* methodButton)
{
    for (const CommandRow& row : commandRows()) {
        if (row.methodButton == methodButton && row.action->text() == methodButton->text())
            return startCommandOf(row.action);
    }
}

void ZuSBEFram::prepareDynamicInput(const QAction* action)
{
    applyDynamicInputToggle();
    m_pBarViewer->getDynamicInput()->setEditShowInSBE(action->isChecked());
    m_pBarViewer->getDynamicInput()->setFinishFlags(true);
}

void ZuSBEFram::acSwitchInOutHoopStateExecute()
{
    startCommandOf(m_acSwitchInOutHoopState,
                   m_comboBoxInOutHoopState->currentIndex() == 0 ? kOuterHoop : kInnerHoop);
}

// The command that runs goes on with the new type, and with the hoops that are picked.
void ZuSBEFram::onHoopTypeChanged(int)
{
    if (m_pBarViewer->runningCmdId() != CmdSwitchInOutHoop)
        return cancelCmdExecute();
    const std::vector<int> picked = entryForSelection(nullptr).barIDs;
    acSwitchInOutHoopStateExecute();
    m_pBarViewer->getViewModel()->selectVOByEntityIDs(picked, true);
}

void ZuSBEFram::acSetGuildLineMTExecute()
{
    m_acSetGuildLineMT->setChecked(true);
    startCommandOf(m_acSetGuildLineMT);
}

void ZuSBEFram::acSetElevation()
{
    m_acSetElevation->setChecked(true);
    startCommandOf(m_acSetElevation);
    prepareDynamicInput(m_acSetElevation);
}

void ZuSBEFram::acPointBarExecute()
{
    clearSelection();
    m_acPointBar->setChecked(true);
    showToolsOf(PointBar);
    m_acHorizontal->setEnabled(true);
    m_acVertical->setEnabled(true);
    for (QAction* action : {m_acPointAlignBar, m_acSwitchPointBarPileState, m_acSwitchCornerBarType})
        action->setEnabled(true);
    acHorizonExecute();
    startDrawMethodOf(m_acPointDrawText);
}

void ZuSBEFram::acLineBarExecute()
{
    m_acLineBar->setChecked(true);
    showToolsOf(LineBar);
    showLineBarType(HoopLineBar);
    startDrawMethodOf(m_acLineDrawText);
}

void ZuSBEFram::setBizTypeOfNewBars(ZuSBEBarType kind, int bizType)
{
    m_pBarViewer->getDefaultCreateBarContext().setBarType(kind, bizType);
}

void ZuSBEFram::initActionCheckable()
{
    for (const CommandRow& row : commandRows()) {
        row.action->setCheckable(!(row.traits & AtOnce));
        if (row.methodButton)
            row.methodButton->setCheckable(true);
    }
}

void ZuSBEFram::clearActionCheckedState()
{
    for (const CommandRow& row : commandRows()) {
        if (row.action != m_acSetElevation)
            row.action->setChecked(false);
        if (row.methodButton)
            row.methodButton->setChecked(false);
    }
}

void ZuSBEFram::checkActionsOf(int commandID)
{
    clearActionCheckedState();
    for (const CommandRow& row : commandRows()) {
        if (row.command != commandID)
            continue;
        row.action->setChecked(true);
        if (row.methodButton)
            row.methodButton->setChecked(true);
    }
}

void ZuSBEFram::responseCommandChanged(int commandID)
{
    if (commandID == CmdPointBarRow || commandID == CmdPointBarArc || commandID == CmdPointBarCircle)
        showStarEnd();
    else
        hideStarEndVisible();

    if (commandID != CmdModifyBarLabel) { // which has disabled everything
        enableKindCombos(true);
        doAfterSelectBars();
    }
    if (commandID != CmdRoot)
        updateBarinfoEditText();
    checkActionsOf(commandID);
}

void ZuSBEFram::slotResetActionState()
{
    checkActionsOf(CmdRoot);
    m_acSetElevation->setChecked(false);
    hideStarEndVisible();
    clearSelection();
    updateBarinfoEditText();
}

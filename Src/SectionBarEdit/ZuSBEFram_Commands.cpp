// How the tools start their commands, and show the command that runs.

#include "SectionBarEdit/ZuSBEFram.h"

#include "Application/ZuSBEAppService.h"
#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"
#include "DomainModel/ViewObjects/ZuSBEViewModel.h"
#include "DomainModel/ZuSBECommon/ElementType.h"
#include "SectionBarEdit/BarInfoEditor.h"
#include "SectionBarEdit/Commands/CommandTable.h"
#include "SectionBarEdit/ZuSBEDynamicInput.h"
#include "SectionBarEdit/ZuSBEViewer.h"
#include "SectionBarEdit/ZuStatusOptionButton.h"

#include <QMenu>

#include <algorithm>

// Takes a click on a tool through to a running command and keeps the checked tools in step with
// what really runs. useTool first settles open texts, then calls the tool's slot or startCommand,
// which prepares selection, description and dynamic input around execute. responseCommandChanged
// adapts frames, combos and tools to the command it is given. When a step refuses, no command
// starts and the tools are checked anew, because the click has already pressed one.
void ZuSBEFram::useTool(QObject* tool, Slot slot)
{
    // Comes before settle, so that the frame knows what the text is for when it is settled.
    if (laysPointBars(tool))
        m_pBarInfoFrame->keepForNewPointBars();
    if (m_pBarViewer->getAppService()->isCurObjectRemoved() || !m_pBarViewer->leaveEditor())
        return showChosenTools();
    // Read before settling, which can retype the selected bars, and selected again afterwards.
    const std::vector<int> selected = m_pBarViewer->getViewModel()->getSelectedIDs();
    if (!m_pBarInfoFrame->settle())
        return showChosenTools();
    m_pBarViewer->getViewModel()->selectVOByEntityIDs(selected, true); // a retyped bar is shown anew
    // Without a slot the tool must be a QAction that carries its command ID as data; the cast
    // doesn't check this.
    if (slot)
        (this->*slot)();
    else
        startCommand(static_cast<QAction*>(tool)->data().toInt());
}

// The click has pressed another one.
void ZuSBEFram::showChosenTools()
{
    // Goes first because it unchecks the command tools before the kind and its type are checked
    // below.
    checkActionsOf(m_pBarViewer->runningCmdId());
    if (m_pBarInfoFrame->shownKind() == PointBar) {
        m_acPointBar->setChecked(true);
        (m_nPointBarType == VerticalPointBar ? m_acVertical : m_acHorizontal)->setChecked(true);
    } else {
        const bool isHoop = m_pBarViewer->getBarState().getBarBizType(LineBar) == HoopLineBar;
        m_acLineBar->setChecked(true);
        (isHoop ? m_acHoopBarSelect : m_acStraightSelect)->setChecked(true);
    }
}

// A tool that isn't an action has no command ID and fails the cast, so it can match only by being
// m_acPointBar itself.
bool ZuSBEFram::laysPointBars(const QObject* tool) const
{
    const auto* action = qobject_cast<const QAction*>(tool);
    return tool == m_acPointBar || (action && hasTrait(action->data().toInt(), ClearsSelection));
}

// Null if no tool carries the command; callers must expect that.
QAction* ZuSBEFram::toolOf(int commandID) const
{
    const auto found = std::ranges::find_if(
        m_commandTools, [commandID](const QAction* tool) { return tool->data().toInt() == commandID; });
    return found == m_commandTools.end() ? nullptr : *found;
}

// Accepts the null that toolOf may return: no menu contains it, so the result is null as well.
QAction* ZuSBEFram::methodButtonOf(QAction* tool) const
{
    for (const QMenu* methods : {m_muPointSetDrawMethod, m_muLineSetDrawMethod}) {
        if (methods->actions().contains(tool))
            return methods->menuAction();
    }
    return nullptr;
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

void ZuSBEFram::startCommand(int command, int param)
{
    QAction* tool = toolOf(command); // of a draw method its own, not the button that names it
    if (QAction* button = methodButtonOf(tool)) {
        arrangeRows(m_pBarInfoFrame->shownKind()); // another member has hidden them
        prepareDynamicInput(tool);
        // The button takes over the name and command of the method chosen last, so its data now
        // stands for that method.
        button->setText(tool->text());
        button->setData(command);
    }
    // Precedes the description step below, which then meets an empty selection and not the bars
    // picked before.
    if (hasTrait(command, ClearsSelection))
        clearSelection();
    if (hasTrait(command, NeedsBarInfo) && !tryActiveBarInfo()) {
        checkActionsOf(m_pBarViewer->runningCmdId()); // the click has pressed the action
        return;
    }

    execute(command, param);
    // Only now: the command may have ended one of its own kind, which puts the stored setting back.
    if (hasTrait(command, ForcesDynamicInput) && !isRFElementType(m_nElementType)) {
        setDynamicInputForEnd(true);
        m_pBarViewer->getDynamicInput()->setEditsVisible(false);
    }
    // Follows execute; responseCommandChanged enables both combos again for a command without
    // LocksTools.
    if (hasTrait(command, LocksPointCombo))
        m_pBarInfoFrame->enableKind(PointBar, false);
}

// The action must have its final checked state by now, since that decides whether the edits show.
// acSetElevation therefore checks its action first.
void ZuSBEFram::prepareDynamicInput(const QAction* action)
{
    applyDynamicInputToggle();
    m_pBarViewer->getDynamicInput()->setEditShowInSBE(action->isChecked());
    m_pBarViewer->getDynamicInput()->setFinishFlags(true);
}

void ZuSBEFram::acSwitchInOutHoopStateExecute()
{
    startCommand(CmdSwitchInOutHoop, m_comboBoxInOutHoopState->currentIndex() == 0 ? kOuterHoop : kInnerHoop);
}

// The command that runs goes on with the new type, and with the hoops that are picked.
void ZuSBEFram::onHoopTypeChanged(int)
{
    if (m_pBarViewer->runningCmdId() != CmdSwitchInOutHoop)
        return cancelCmdExecute();
    // Read before the command starts afresh, and selected again once it runs.
    const std::vector<int> picked = m_pBarViewer->getViewModel()->getSelectedIDs();
    acSwitchInOutHoopStateExecute();
    m_pBarViewer->getViewModel()->selectVOByEntityIDs(picked, true);
}

void ZuSBEFram::acSetGuildLineMTExecute()
{
    m_acSetGuildLineMT->setChecked(true);
    startCommand(CmdGuideLineOffset);
}

void ZuSBEFram::acSetElevation()
{
    m_acSetElevation->setChecked(true);
    startCommand(CmdSetElevation);
    prepareDynamicInput(m_acSetElevation);
}

// Starts from fixed settings: horizontal bars and the text draw method. The tools of the kind are
// shown first, because startCommand arranges the rows by the shown kind.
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
    startCommand(m_acPointDrawText->data().toInt());
}

// Starts with hoops and the text draw method. It doesn't clear the selection itself, as
// acPointBarExecute does.
void ZuSBEFram::acLineBarExecute()
{
    m_acLineBar->setChecked(true);
    showToolsOf(LineBar);
    acHoopBarSelect();
    startCommand(m_acLineDrawText->data().toInt());
}

void ZuSBEFram::setBizTypeOfNewBars(ZuSBEBarType kind, int bizType)
{
    m_pBarViewer->getDefaultCreateBarContext().setBarType(kind, bizType);
}

// Qt ignores setChecked on an action that isn't checkable, so checkActionsOf needs no special case
// for commands that are over at once.
void ZuSBEFram::initActionCheckable()
{
    for (QAction* tool : m_commandTools)
        tool->setCheckable(!hasTrait(tool->data().toInt(), OverAtOnce));
}

void ZuSBEFram::clearActionCheckedState()
{
    for (QAction* tool : m_commandTools) {
        // The elevation tool keeps its state through a change of command; slotResetActionState
        // unchecks it explicitly.
        if (tool != m_acSetElevation)
            tool->setChecked(false);
    }
}

void ZuSBEFram::checkActionsOf(int commandID)
{
    clearActionCheckedState();
    QAction* tool = toolOf(commandID == CmdLineEndScale ? CmdLineEndBar : commandID); // they share one
    // A command without a tool leaves the others unchecked.
    if (!tool)
        return;
    tool->setChecked(true);
    if (QAction* button = methodButtonOf(tool))
        button->setChecked(true);
}

void ZuSBEFram::responseCommandChanged(int commandID)
{
    if (hasTrait(commandID, AsksForRowEnds))
        showStarEnd();
    else
        hideStarEndVisible();

    if (!hasTrait(commandID, LocksTools)) {
        m_pBarInfoFrame->enableKinds(true);
        doAfterSelectBars();
    }
    // For the root command the mark for mixed values may stay; any other command gets the last
    // used texts in its place.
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

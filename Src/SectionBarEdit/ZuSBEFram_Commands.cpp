// How the tools start their commands, and show the command that runs.

#include "SectionBarEdit/ZuSBEFram.h"

#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"
#include "DomainModel/ViewObjects/ZuSBEViewModel.h"
#include "DomainModel/ZuSBECommon/ElementType.h"
#include "SectionBarEdit/Commands/CommandTable.h"
#include "SectionBarEdit/ZuSBEDynamicInput.h"
#include "SectionBarEdit/ZuSBEViewer.h"
#include "SectionBarEdit/ZuStatusOptionButton.h"

#include <QMenu>

#include <algorithm>

namespace {

// Parameters of CmdSwitchInOutHoop.
constexpr int kOuterHoop = 1;
constexpr int kInnerHoop = 2;

} // namespace

void ZuSBEFram::useTool(QObject* tool, Slot slot)
{
    if (m_entry.combo == m_comBoxPointSelectBarKind && laysPointBars(tool))
        m_entry.barIDs.clear(); // the text is for the new bars, not for the selected ones
    if (!m_pBarViewer->leaveEditor())
        return showChosenTools();
    const std::vector<int> selected = entryForSelection(nullptr).barIDs;
    if (!settleBarInfo())
        return showChosenTools();
    m_pBarViewer->getViewModel()->selectVOByEntityIDs(selected, true); // a retyped bar is shown anew
    if (slot)
        (this->*slot)();
    else
        startCommandOf(static_cast<QAction*>(tool));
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
    const auto* action = qobject_cast<const QAction*>(tool);
    return tool == m_acPointBar || (action && hasTrait(action->data().toInt(), ClearsSelection));
}

QAction* ZuSBEFram::toolOf(int commandID) const
{
    const auto found = std::ranges::find_if(
        m_commandTools, [commandID](const QAction* tool) { return tool->data().toInt() == commandID; });
    return found == m_commandTools.end() ? nullptr : *found;
}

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

void ZuSBEFram::startCommandOf(QAction* tool, int param)
{
    const int command = tool->data().toInt();
    if (QAction* button = methodButtonOf(tool)) {
        prepareDynamicInput(tool);
        button->setText(tool->text());
        button->setData(command);
    }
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
    if (hasTrait(command, LocksPointCombo))
        m_comBoxPointSelectBarKind->setEnabled(false);
}

void ZuSBEFram::startDrawMethodOf(const QAction* methodButton)
{
    startCommandOf(toolOf(methodButton->data().toInt()));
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
    for (QAction* tool : m_commandTools)
        tool->setCheckable(!hasTrait(tool->data().toInt(), OverAtOnce));
}

void ZuSBEFram::clearActionCheckedState()
{
    for (QAction* tool : m_commandTools) {
        if (tool != m_acSetElevation)
            tool->setChecked(false);
    }
}

void ZuSBEFram::checkActionsOf(int commandID)
{
    clearActionCheckedState();
    QAction* tool = toolOf(commandID == CmdLineEndScale ? CmdLineEndBar : commandID); // they share one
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

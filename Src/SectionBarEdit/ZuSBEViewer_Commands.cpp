// Starting, switching and ending commands.

#include "SectionBarEdit/ZuSBEViewer.h"

#include "DomainModel/ZuSBECommon/Missing.h"
#include "SectionBarEdit/Commands/CommandTable.h"
#include "SectionBarEdit/Commands/ZuSBEDrawPolyLineSegBarCmdState.h"
#include "SectionBarEdit/Commands/ZuSBERootCmdStatetate.h"
#include "SectionBarEdit/ZuSBEDynamicInput.h"
#include "SectionBarEdit/ZuSBEFram.h"

// Sends each id one of two ways: the four control ids act on the states or the view already there,
// and any other id tries a mode switch and then a start.
void ZuSBEViewer::execute(int id, int param)
{
    if (missing(m_pRootCmdState, "pResponseCmd为空"))
        return;

    switch (id) {
    case CmdFinish:
        // Dropped before the finish, while the state that is about to end is still the last of the
        // chain and can be reached.
        snapSelectableObj(nullptr);
        m_pRootCmdState->finishExecute();
        // Finishing may end only a step of the command, so the value boxes go only when no command
        // is left.
        if (!runningCommand())
            m_pDynamicInput->setEditsVisible(false);
        announceCommand();
        emit doPointSelectBarInfoEnable();
        break;
    case CmdCancel:
        snapSelectableObj(nullptr);
        m_pRootCmdState->cancelExecute();
        if (!runningCommand())
            emit sigResetActionState();
        emit doPointSelectBarInfoEnable();
        break;
    case CmdZoomAll:
        doZoomAll();
        break;
    case CmdRepeat:
        execute(m_nRepeatCmdId, m_nRepeatCmdParam);
        announceCommand();
        break;
    default:
        // The order matters: a running path that can take the new mode keeps its state, and a new
        // command starts only when the switch is refused.
        if (!switchLineBarMode(id))
            startCommand(id, param);
        announceCommand();
    }
}

void ZuSBEViewer::startCommand(int id, int param)
{
    ZuSBECommandFactory* factory = ZuSBECommandFactory::GetFactory(id);
    if (!factory)
        return;
    // An id without a factory has returned by now, so it leaves the command to repeat as it was.
    setRepeatCmdInfo(factory, param);
    factory->execute(this, param);
}

// Straight and arc segments belong to one path: the running state goes on in the other mode.
bool ZuSBEViewer::switchLineBarMode(int id)
{
    // A reference, not a copy: the new id and prompt go into the state's own info, where
    // announceCommand() reads the id back.
    ZuSBECmdInfo& running = m_pRootCmdState->lastCmdState()->cmdInfo();
    // Choosing the mode that already runs gives false too, so execute() then starts that command
    // anew.
    if (id == running.nCmd || !hasTrait(id, SharesPath) || !hasTrait(running.nCmd, SharesPath))
        return false;
    running.nCmd = id;
    running.prompt = listedCommandInfo(id)->prompt;
    if (auto* path = dynamic_cast<ZuSBEDrawPolyLineSegBarCmdState*>(m_pRootCmdState->lastCmdState()))
        path->setMode(id);
    return true;
}

void ZuSBEViewer::switchAlignSide()
{
    if (auto* path = dynamic_cast<ZuSBEDrawPolyLineSegBarCmdState*>(runningCommand()))
        path->flipShownSide();
}

void ZuSBEViewer::announceCommand()
{
    m_nCurCmdId = m_pRootCmdState->lastCmdState()->cmdInfo().nCmd;
    emit doCommandChanged(m_nCurCmdId);
}

void ZuSBEViewer::cancelExecute()
{
    if (!m_pRootCmdState)
        return;
    execute(CmdCancel, 0);
    update();
    // Hides the boxes even if the cancel has left a command running, whereas CmdFinish keeps them
    // in that case.
    m_pDynamicInput->setEditsVisible(false);
}

// A first cancel may leave the command running. Only then is its state ended through the root, and
// the second cancel sends the signals for it.
void ZuSBEViewer::endRunningCommand()
{
    if (runningCommand())
        cancelExecute();
    if (!runningCommand())
        return;
    m_pRootCmdState->endNextCmdState();
    cancelExecute(); // tells the frame
}

// Takes over the state. A null one cancels on the root directly, without the signals that
// execute(CmdCancel) emits.
void ZuSBEViewer::setCmdState(std::unique_ptr<ZuSBEBaseCmdState> state)
{
    if (!m_pRootCmdState)
        return;
    if (state)
        m_pRootCmdState->setNextCmdState(std::move(state));
    else
        m_pRootCmdState->cancelExecute();
}

void ZuSBEViewer::enterToSetConerBar()
{
    if (!m_pRootCmdState)
        return;
    // Only an idle canvas starts the corner bars; a command that already runs just gets the finish
    // below.
    if (!runningCommand())
        execute(CmdCornerBars, 0);
    execute(CmdFinish, 0);
}

void ZuSBEViewer::deleteSelected()
{
    if (m_pRootCmdState)
        m_pRootCmdState->deepest()->deleteSelected();
}

void ZuSBEViewer::tellChain(void (ZuSBEBaseCmdState::*hook)())
{
    // The next state is read after the hook has returned, so a hook must leave its own state
    // alive.
    for (ZuSBEBaseCmdState* state = getRootCmdState(); state; state = state->nextCmdState())
        (state->*hook)();
}

ZuSBEBaseCmdState* ZuSBEViewer::getRootCmdState() const
{
    return m_pRootCmdState.get();
}

ZuSBEBaseCmdState* ZuSBEViewer::runningCommand() const
{
    return m_pRootCmdState ? m_pRootCmdState->nextCmdState() : nullptr;
}

int ZuSBEViewer::runningCmdId() const
{
    return runningCommand() ? runningCommand()->cmdInfo().nCmd : CmdRoot;
}

bool ZuSBEViewer::isRunning(CommandTrait trait) const
{
    return hasTrait(runningCmdId(), trait);
}

QString ZuSBEViewer::promptMsg() const
{
    if (!m_pRootCmdState)
        return {};
    return runningCommand() ? runningCommand()->stepPrompt() : m_pRootCmdState->stepPrompt();
}

void ZuSBEViewer::setRepeatCmdInfo(ZuSBECommandFactory* factory, int param)
{
    const ZuSBECmdInfo info = factory ? factory->cmdInfo() : ZuSBECmdInfo();
    // A command that is not repeatable leaves the former one in place, so CmdRepeat still starts
    // that.
    if (!info.bRepeatable)
        return;
    m_nRepeatCmdId = info.nCmd;
    m_nRepeatCmdParam = param;
    m_strRepeatCmdName = info.name;
    m_strRepeatCmdCaption = info.name + QStringLiteral("(&H)");
}

void ZuSBEViewer::snapSelectableObj(ZuSBESelectableObj*)
{
    if (!m_pRootCmdState)
        return;
    m_pRootCmdState->setSelectableObj(nullptr);
    if (auto* deepest = dynamic_cast<ZuSBESelectCmdState*>(m_pRootCmdState->lastCmdState()))
        deepest->setSelectableObj(nullptr);
}

void ZuSBEViewer::setPointBarLayerState()
{
    if (m_pRootCmdState)
        m_pRootCmdState->setPointBarLayerState();
}

void ZuSBEViewer::setLineBarLayerState()
{
    if (m_pRootCmdState)
        m_pRootCmdState->setLineBarLayerState();
}

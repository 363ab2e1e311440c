/*
 * Runs the chain of command states: input goes to the deepest state, and a finish or cancel is put
 * to that one. Each state owns just the one directly below it, so endDeepest walks down to the
 * parent of the deepest state, which alone can delete it. The answer comes back through the bool
 * that doFinish and doCancel set. The rest is the default behaviour of a command and short ways to
 * the canvas's objects.
 */
#include "SectionBarEdit/Commands/ZuSBEBaseCmdState.h"

#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "DomainModel/ZuSBECommon/ZuSBEConfirmDlg.h"
#include "SectionBarEdit/ZuSBEFram.h"
#include "SectionBarEdit/ZuSBEViewer.h"
#include "UI/ZuSBEHitServer.h"

ZuSBEBaseCmdState::ZuSBEBaseCmdState(ZuSBEViewer* owner, int param, const ZuSBECmdInfo& info)
    : ZuSBECommand(info), m_pOwner(owner), m_nParam(param)
{
    ZuSBEConfirmDlg::setMsgBoxActiveState(true);
}

// Only a strictly higher priority goes below the running state: with one of priority 2 running, a
// new 2 replaces it, while a 3 is passed on to become its sub-state.
void ZuSBEBaseCmdState::setNextCmdState(std::unique_ptr<ZuSBEBaseCmdState> state)
{
    if (!state) {
        if (m_pNextCmdState) {
            deleteNextCmdState();
            announce(m_nCursor);
        }
        return;
    }
    if (m_pNextCmdState) {
        if (m_pNextCmdState->cmdInfo().priority < state->cmdInfo().priority) {
            m_pNextCmdState->setNextCmdState(std::move(state));
            return;
        }
        // Two cancels, since a command at a later step can use up the first by going back to step
        // 0. endNextCmdState then deletes the state whatever it answers.
        cancelExecute();
        endNextCmdState();
    }
    // Such a state has no sub-state, so finishExecute just calls its doFinish; it dies on return
    // without having been chained.
    if (state->isExecuteImmediately()) {
        state->finishExecute();
        return;
    }

    m_pNextCmdState = std::move(state);
    m_pNextCmdState->doSubCmdActivate();
    announce(lastCmdState()->m_nCursor);
}

void ZuSBEBaseCmdState::announce(int cursor) const
{
    m_pOwner->setCursor(cursor);
    m_pOwner->execute(CmdAnnounce, 0);
}

void ZuSBEBaseCmdState::deleteNextCmdState()
{
    if (!m_pNextCmdState)
        return;
    // A caller of deepest() may still hold the state, so it can outlive the reset below. The flag
    // lets its code notice, after a dialog for instance, that it has ended.
    m_pNextCmdState->m_bHasEnded = true;
    m_pOwner->setOnAcceptParamEdit({}); // no label editor may call into it any more
    m_pOwner->setAfterParamEdit({});
    m_pOwner->setCursor(m_nCursor);
    m_pNextCmdState.reset();
}

void ZuSBEBaseCmdState::endNextCmdState()
{
    if (m_pNextCmdState)
        cancelExecute();
    deleteNextCmdState();
}

std::shared_ptr<ZuSBEBaseCmdState> ZuSBEBaseCmdState::deepest()
{
    if (!m_pNextCmdState)
        return {std::shared_ptr<void>(), this}; // its owner keeps it
    // The parent hands out its own shared pointer. One call deeper, the last state could only
    // return a pointer to itself that keeps nothing alive.
    return m_pNextCmdState->m_pNextCmdState ? m_pNextCmdState->deepest() : m_pNextCmdState;
}

void ZuSBEBaseCmdState::finishExecute()
{
    endDeepest(Ending::Finish);
}

void ZuSBEBaseCmdState::cancelExecute()
{
    endDeepest(Ending::Cancel);
}

void ZuSBEBaseCmdState::endDeepest(Ending ending)
{
    if (!m_pNextCmdState) {
        bool ignored = false;
        askToEnd(ending, ignored);
        return;
    }
    if (m_pNextCmdState->m_pNextCmdState) {
        m_pNextCmdState->endDeepest(ending);
        return;
    }

    const ZuSBEBaseCmdState* asked = lastCmdState();
    // An override that leaves the flag alone counts as agreeing.
    bool agreed = true;
    deepest()->askToEnd(ending, agreed);
    if (m_pNextCmdState.get() != asked) // ended from within; another command may stand in its place by now
        return;
    if (agreed)
        deleteNextCmdState();
    // A refused cancel still reaches the parent, a refused finish does not.
    if (agreed || ending == Ending::Cancel)
        doSubCmdEnd();
}

void ZuSBEBaseCmdState::askToEnd(Ending ending, bool& ok)
{
    if (ending == Ending::Finish)
        doFinish(ok);
    else
        doCancel(ok);
}

void ZuSBEBaseCmdState::mouseDown(Qt::MouseButton button, Qt::KeyboardModifiers modifiers, const Point& point)
{
    deepest()->doMouseDown(button, modifiers, point);
}

void ZuSBEBaseCmdState::mouseUp(Qt::MouseButton button, Qt::KeyboardModifiers modifiers, const Point& point)
{
    deepest()->doMouseUp(button, modifiers, point);
}

void ZuSBEBaseCmdState::mouseMove(Qt::MouseButtons buttons, Qt::KeyboardModifiers modifiers,
                                  const Point& point)
{
    deepest()->doMouseMove(buttons, modifiers, point);
}

void ZuSBEBaseCmdState::keyDown(int key, Qt::KeyboardModifiers modifiers)
{
    deepest()->doKeyDown(key, modifiers);
}

QString ZuSBEBaseCmdState::stepPrompt() const
{
    return cmdInfo().prompt.split('\n').value(m_nStep);
}

void ZuSBEBaseCmdState::doFinish(bool& ok)
{
    // Read before initialize, which sets the step to 0 and would make the answer true at any step.
    ok = m_nStep == 0;
    initialize();
}

void ZuSBEBaseCmdState::doCancel(bool& ok)
{
    ok = m_nStep == 0;
    initialize();
    m_nStep = 0; // whatever a command makes of initialize
}

void ZuSBEBaseCmdState::initialize()
{
    doDrawElastic(false);
    m_nStep = 0;
}

void ZuSBEBaseCmdState::doKeyDown(int key, Qt::KeyboardModifiers)
{
    if (key == Qt::Key_Escape)
        cancelExecute();
}

void ZuSBEBaseCmdState::doMouseDown(Qt::MouseButton button, Qt::KeyboardModifiers, const Point&)
{
    if (button == Qt::RightButton)
        finishExecute();
}

void ZuSBEBaseCmdState::afterCreateModel()
{
    frame().updateCurrentBarInfoRecord();
}

void ZuSBEBaseCmdState::showCursor(int cursor)
{
    // The cursor is remembered as well as shown, because deleteNextCmdState brings it back once a
    // sub-state is gone.
    if (std::exchange(m_nCursor, cursor) != cursor)
        m_pOwner->setCursor(cursor);
}

void ZuSBEBaseCmdState::repaint() const
{
    m_pOwner->update();
}

ZuSBESelectableObj* ZuSBEBaseCmdState::hitTest(const QVector<int>& voTypes, const std::set<int>& kinds,
                                               const Point& point) const
{
    return m_pOwner->getHitServer()->hitTest(voTypes, kinds, point, m_pOwner->mitPtHit(), kLengthTolerance);
}

ZuSBEFram& ZuSBEBaseCmdState::frame() const
{
    return *m_pOwner->getZuSBEFram();
}

ZuSBEAppService& ZuSBEBaseCmdState::appService() const
{
    return *m_pOwner->getAppService();
}

ZuSBEViewModel& ZuSBEBaseCmdState::viewModel() const
{
    return *m_pOwner->getViewModel();
}

ZuSBESectionBarEO& ZuSBEBaseCmdState::section() const
{
    return *m_pOwner->getSectionBarEO();
}

ZuSBEPolygonManager& ZuSBEBaseCmdState::polygonManager() const
{
    return *m_pOwner->getPolyongManger();
}

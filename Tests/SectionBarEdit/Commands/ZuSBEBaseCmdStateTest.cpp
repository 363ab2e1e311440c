/*
 * Checks how the canvas keeps its chain of commands: how one starts, goes back a step, finishes,
 * is cancelled or is replaced. Probe states stand in for real commands and write each call that
 * reaches them, with their id, into one shared log. The expected lists therefore test both who is
 * told and in what order. ProbeState::start clears the log, so a list holds only what came after
 * the last start or the last takeLog.
 */
#include "SectionBarEdit/Commands/ProbeState.h"
#include "Support/CanvasDriver.h"

#include <gtest/gtest.h>

namespace {

class CommandChain : public testing::Test
{
protected:
    ProbeState& start(int id, int priority = ZuSBECmdInfo::kCommandPriority)
    {
        return ProbeState::start(editor.canvas(), log, id, priority);
    }
    ProbeLog takeLog() { return std::exchange(log, {}); }

    // Declared before the editor and so destroyed after it: states that are deleted along with the
    // editor still write here.
    ProbeLog log;
    CanvasDriver editor{sample::kRectangularColumn};
    ZuSBEViewer& canvas = editor.canvas();
};

TEST_F(CommandChain, ALaterStepGoesBackFirstAndEndsAtTheSecondTime)
{
    // Finish and cancel are expected to behave alike here.
    for (const int ending : {CmdFinish, CmdCancel}) {
        ProbeState& state = start(900);
        EXPECT_EQ(canvas.promptMsg(), "first");
        EXPECT_EQ(canvas.cursor().shape(), Qt::CrossCursor);
        state.setStep(1);
        EXPECT_EQ(canvas.promptMsg(), "second");
        // The prompt has two lines, for steps 0 and 1; a step beyond them shows an empty prompt.
        state.setStep(2);
        EXPECT_EQ(canvas.promptMsg(), "");

        // From step 2 the first ending goes straight back to step 0 and the command stays; only
        // the next one removes it.
        canvas.execute(ending, 0);
        EXPECT_EQ(editor.command(), 900);
        EXPECT_EQ(editor.step(), 0);
        canvas.execute(ending, 0);
        EXPECT_EQ(editor.command(), CmdRoot);
        EXPECT_EQ(log.back(), "deleted 900");
    }
}

TEST_F(CommandChain, AHigherPriorityGoesBelowAndEndsFirst)
{
    start(900);
    // With priority 3 it is chained below 900 instead of replacing it. At step 1 it will refuse
    // the first ending.
    start(901, 3).setStep(1);
    editor.click(0, 0);
    EXPECT_EQ(takeLog(), (ProbeLog{"down 901", "up 901"}));

    canvas.execute(CmdFinish, 0); // refused: the parent hears nothing
    EXPECT_EQ(takeLog(), ProbeLog{"finish 901"});
    // The refused finish has put 901 back to step 0, so the step is raised again to have the
    // cancel refused too.
    static_cast<ProbeState*>(canvas.getRootCmdState()->lastCmdState())->setStep(1);
    canvas.execute(CmdCancel, 0); // refused too, but of a cancel it always hears
    EXPECT_EQ(takeLog(), (ProbeLog{"cancel 901", "sub end 900"}));
    // Now at step 0, so it agrees: 901 is deleted before its parent hears of the end.
    canvas.execute(CmdCancel, 0);
    EXPECT_EQ(takeLog(), (ProbeLog{"cancel 901", "deleted 901", "sub end 900"}));
    EXPECT_EQ(editor.command(), 900);
}

TEST_F(CommandChain, ANewCommandReplacesEvenOneThatRefuses)
{
    start(900).neverAgrees = true;
    // Built by hand, since ProbeState::start would clear the log that is checked next.
    canvas.setCmdState(std::make_unique<ProbeState>(&canvas, log, 901));
    EXPECT_EQ(log.back(), "deleted 900");
    EXPECT_EQ(editor.command(), 901);
}

TEST_F(CommandChain, AnImmediateCommandIsFinishedAndNeverChained)
{
    start(900);
    int announcements = 0;
    // Declared after the counter and so destroyed first, which cuts the connection before the
    // counter it refers to is gone.
    QObject context;
    QObject::connect(&canvas, &ZuSBEViewer::doCommandChanged, &context, [&] { ++announcements; });
    auto state = std::make_unique<ProbeState>(&canvas, log, 901);
    state->immediate = true;
    canvas.setCmdState(std::move(state));
    EXPECT_EQ(log, (ProbeLog{"cancel 900", "deleted 900", "finish 901", "deleted 901"}));
    EXPECT_EQ(editor.command(), CmdRoot);
    // 900 has ended as well, yet the change is not announced.
    EXPECT_EQ(announcements, 0);
}

// As when a dialog of the finishing command lets another one start.
TEST_F(CommandChain, ACommandThatStartsDuringAFinishIsNotEndedInItsPlace)
{
    start(900).whileFinishing = [this] { start(901); };
    // By the time the finish returns, 901 is the last in the chain. Ending whatever is last then
    // would remove it instead of 900.
    canvas.execute(CmdFinish, 0);
    EXPECT_EQ(editor.command(), 901);
}

// As when the member is closed while the command shows a message.
TEST_F(CommandChain, ACommandThatEndsInItsOwnCallLivesUntilThatReturns)
{
    // Runs inside doFinish of 900. The state has already left the chain but must not be deleted
    // yet, so "deleted 900" is missing from the inner list and comes only after execute returns.
    start(900).whileFinishing = [this] {
        canvas.endRunningCommand();
        EXPECT_EQ(editor.command(), CmdRoot);
        EXPECT_EQ(takeLog(), (ProbeLog{"finish 900", "cancel 900"}));
    };
    canvas.execute(CmdFinish, 0);
    EXPECT_EQ(log, ProbeLog{"deleted 900"});
}

TEST_F(CommandChain, TheWholeChainHearsOfARebuildAndAnEndClearsTheCallbacks)
{
    start(900);
    start(901, 3);
    canvas.calcAndSaveSectionEditData();
    // From the parent down, and every state hears the "before" ahead of the first "after".
    EXPECT_EQ(takeLog(), (ProbeLog{"before 900", "before 901", "after 900", "after 901"}));

    canvas.setOnAcceptParamEdit([](const QString&, bool) { return true; });
    canvas.setAfterParamEdit([] {});
    // Cutting the chain at the root removes both commands and the two callbacks with them.
    canvas.getRootCmdState()->setNextCmdState(nullptr);
    EXPECT_EQ(log, (ProbeLog{"deleted 900", "deleted 901"}));
    EXPECT_FALSE(canvas.getOnAcceptParamEdit() || canvas.getAfterParamEdit());
}

} // namespace

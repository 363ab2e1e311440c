// A command state that writes down what reaches it, to stand in for any command.

#pragma once

#include "SectionBarEdit/Commands/ZuSBEBaseCmdState.h"
#include "SectionBarEdit/ZuSBEViewer.h"

#include <string>
#include <vector>

using ProbeLog = std::vector<std::string>;

// Finish and cancel are noted and then passed to the base class, so its real handling of steps is
// what runs. The mouse, key and model calls are only noted.
class ProbeState : public ZuSBEBaseCmdState
{
public:
    // Its entries read "finish 21", with its id. The log must outlive the editor.
    ProbeState(ZuSBEViewer* owner, ProbeLog& log, int id, int priority = ZuSBECmdInfo::kCommandPriority)
        : ZuSBEBaseCmdState(owner, 0, {id, {}, priority, false, "first\nsecond"}), m_log(log)
    {
    }
    ~ProbeState() override { note("deleted"); }

    // The reference is taken before the canvas becomes the owner, and it holds only as long as the
    // command lives. Clearing the log last drops what the start itself wrote, such as the end of a
    // replaced command.
    static ProbeState& start(ZuSBEViewer& canvas, ProbeLog& log, int id,
                             int priority = ZuSBECmdInfo::kCommandPriority)
    {
        auto state = std::make_unique<ProbeState>(&canvas, log, id, priority);
        ProbeState& started = *state;
        canvas.setCmdState(std::move(state));
        log.clear();
        return started;
    }

    void doFinish(bool& ok) override
    {
        note("finish");
        ZuSBEBaseCmdState::doFinish(ok);
        // The callback is emptied before it runs, so a finish from inside it cannot call it a
        // second time.
        if (const auto next = std::exchange(whileFinishing, {}))
            next();
    }
    void doCancel(bool& ok) override
    {
        note("cancel");
        ZuSBEBaseCmdState::doCancel(ok);
        // Can only turn an agreement into a refusal, never the reverse.
        ok = ok && !neverAgrees;
    }
    void doMouseDown(Qt::MouseButton, Qt::KeyboardModifiers, const Point& point) override
    {
        note("down");
        lastPoint = point;
    }
    void doMouseUp(Qt::MouseButton, Qt::KeyboardModifiers, const Point&) override { note("up"); }
    void doKeyDown(int, Qt::KeyboardModifiers) override { note("key"); }
    void doSubCmdEnd() override { note("sub end"); }
    void beforeCreateModel() override { note("before"); }
    void afterCreateModel() override { note("after"); }
    bool isExecuteImmediately() const override { return immediate; }

    // Puts the command at a later step without the clicks that would lead there.
    void setStep(int step) { m_nStep = step; }

    bool neverAgrees = false;
    bool immediate = false;
    std::function<void()> whileFinishing;
    Point lastPoint;

private:
    void note(const std::string& what) { m_log.push_back(what + ' ' + std::to_string(cmdInfo().nCmd)); }

    // One log for all the probes of a chain, so it also shows the order between them.
    ProbeLog& m_log;
};

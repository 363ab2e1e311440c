// A running command: it gets the canvas's input in world coordinates, goes through numbered steps and ends when
// it agrees to a finish or a cancel. The states form a chain below the root; each owns its sub-state.
// A call into the canvas or a dialog can end the command. Its state lives until its own call has returned.

#pragma once

#include "Geometry/CVec2.h"
#include "SectionBarEdit/Commands/ZuSBECommand.h"

#include <QVector>

#include <memory>
#include <set>

class ZuSBEAppService;
class ZuSBEFram;
class ZuSBEPolygonManager;
class ZuSBESectionBarEO;
class ZuSBESelectableObj;
class ZuSBEViewModel;

class ZuSBEBaseCmdState : public ZuSBECommand
{
public:
    using Point = hxr::CVec2<double>;

    ZuSBEBaseCmdState(ZuSBEViewer* owner, int param, const ZuSBECmdInfo& info); // switches message boxes on

    // The chain. A new state replaces the running one, or goes below it when its priority is higher.
    virtual void setNextCmdState(std::unique_ptr<ZuSBEBaseCmdState> state); // null removes the sub-state
    virtual void deleteNextCmdState();
    ZuSBEBaseCmdState* nextCmdState() const { return m_pNextCmdState.get(); }
    ZuSBEBaseCmdState* lastCmdState() { return deepest().get(); } // this one when it has no sub-state
    // The same, for a call into it: a state that ends in its own call lives until that has returned.
    std::shared_ptr<ZuSBEBaseCmdState> deepest();
    // Ask the deepest state to end. A state without a sub-state is only told: its parent alone can delete it.
    void finishExecute();
    void cancelExecute();
    void endNextCmdState(); // cancels what runs below, and deletes it even if it refuses

    // Input, handed on to the deepest state
    void mouseDown(Qt::MouseButton button, Qt::KeyboardModifiers modifiers, const Point& point);
    void mouseUp(Qt::MouseButton button, Qt::KeyboardModifiers modifiers, const Point& point);
    void mouseMove(Qt::MouseButtons buttons, Qt::KeyboardModifiers modifiers, const Point& point);
    void keyDown(int key, Qt::KeyboardModifiers modifiers);

    int step() const { return m_nStep; }
    virtual QString stepPrompt() const; // empty beyond the last line of the prompt

    // What a command makes its own. `ok` answers whether it ends: here at step 0, else it goes back to that step.
    virtual void doFinish(bool& ok);
    virtual void doCancel(bool& ok);
    virtual void initialize(); // back to step 0
    virtual void doKeyDown(int key, Qt::KeyboardModifiers modifiers);
    virtual void doMouseDown(Qt::MouseButton button, Qt::KeyboardModifiers modifiers, const Point& point);
    virtual void doMouseUp(Qt::MouseButton, Qt::KeyboardModifiers, const Point&) {}
    virtual void doMouseMove(Qt::MouseButtons, Qt::KeyboardModifiers, const Point&) {}
    virtual void deleteSelected() {}
    // Applies what is being typed into its editor, and closes that. False: refused, with a message; it stays open.
    virtual bool leaveEditor() { return true; }
    virtual void doSubCmdActivate() {} // this state has just been chained
    virtual void doSubCmdEnd() {}      // its sub-state has finished, or was told to cancel
    virtual bool isExecuteImmediately() const { return false; } // true: finished at once, never chained

    // Run on the whole chain whenever the facade empties or rebuilds the view model, also in the middle of this
    // state's own call: every view object and assist object that it knows dies between the two.
    virtual void beforeCreateModel() {}
    virtual void afterCreateModel();

    // For commands from outside; the editor's own need none of them.
    virtual double getRealValue() const { return 0.0; }
    virtual bool doPrepare() { return true; }
    virtual void beforeActivate() {}
    virtual void endCmd() {}
    virtual void setParam() {}
    virtual void doDrawElastic(bool) {}
    virtual void init() {}

    // The host can end a command while its dialog is open.
    virtual bool hasEnded() const { return m_bHasEnded; }

protected:
    void showCursor(int cursor); // ZuSBECursorId
    void repaint() const;
    // With the canvas's mid-point snap and the editor's tolerance.
    ZuSBESelectableObj* hitTest(const QVector<int>& voTypes, const std::set<int>& kinds,
                                const Point& point) const;

    // Of the canvas. No command starts without them, and none outlives the section; only the root does.
    ZuSBEFram& frame() const;
    ZuSBEAppService& appService() const;
    ZuSBEViewModel& viewModel() const;
    ZuSBESectionBarEO& section() const;
    ZuSBEPolygonManager& polygonManager() const;

    ZuSBEViewer* const m_pOwner; // never null
    const int m_nParam;
    int m_nStep = 0;
    int m_nCursor = CursorInitial; // shown while this state is the deepest

private:
    enum class Ending { Finish, Cancel };
    void endDeepest(Ending ending);
    void askToEnd(Ending ending, bool& ok);
    void announce(int cursor) const;

    std::shared_ptr<ZuSBEBaseCmdState> m_pNextCmdState;
    bool m_bHasEnded = false;
};

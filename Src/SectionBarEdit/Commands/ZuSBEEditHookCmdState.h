// Changes angle and length of hooks: the user picks some, the right button opens the frame's hook editor at the
// mouse, and the right button or Enter applies it to all of them. Whatever else is done drops the edit.

#pragma once

#include "SectionBarEdit/Commands/ZuSBEBaseCmdState.h"

#include <QList>

class ZuSBELineHookBarVO;

class ZuSBEEditHookCmdState : public ZuSBEBaseCmdState
{
public:
    using ZuSBEBaseCmdState::ZuSBEBaseCmdState;

    void doFinish(bool& ok) override;
    void doCancel(bool& ok) override; // ends the command at every step
    void doKeyDown(int key, Qt::KeyboardModifiers modifiers) override;
    void doMouseDown(Qt::MouseButton button, Qt::KeyboardModifiers modifiers, const Point& point) override;
    void doMouseMove(Qt::MouseButtons buttons, Qt::KeyboardModifiers modifiers, const Point& point) override;
    void beforeCreateModel() override { acceptModifySelHooks(false); }

    void dealHookEditFrame(const Point& point); // opens the editor with what the picked hooks have in common
    void modifySelHooks();                      // the length must have passed the frame's check
    void acceptModifySelHooks(bool apply);      // closes the editor and goes back to picking
    void clearSelHooks();

private:
    enum Step { NothingPicked, HooksPicked, EditorOpen };

    void togglePicked(ZuSBELineHookBarVO& hook);

    QList<ZuSBELineHookBarVO*> m_selViewobjs; // each has a line bar and a hook
    Point m_editorPoint;
};

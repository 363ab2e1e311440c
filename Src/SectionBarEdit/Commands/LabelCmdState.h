// Base of the commands that retype a label in place. A click beside the label, a tool or another field applies the
// text; a refused one keeps the editor open. Esc drops it, and so does what moves or rebuilds the label.

#pragma once

#include "SectionBarEdit/Commands/ZuSBEBaseCmdState.h"

class QLineEdit;
class ZuSBEBaseVO;

class LabelCmdState : public ZuSBEBaseCmdState
{
public:
    using ZuSBEBaseCmdState::ZuSBEBaseCmdState;

    void doFinish(bool& ok) override; // both apply nothing
    void doCancel(bool& ok) override { doFinish(ok); }
    void doMouseDown(Qt::MouseButton button, Qt::KeyboardModifiers modifiers, const Point& point) override;
    bool leaveEditor() override;

protected:
    virtual const ZuSBEBaseVO* label() const = 0; // null once a rebuild has taken it
    virtual QLineEdit* editor() const;
    void closeEditor() const;

    bool m_bFinishAfterApply = false; // the user has left: no further label is opened
};

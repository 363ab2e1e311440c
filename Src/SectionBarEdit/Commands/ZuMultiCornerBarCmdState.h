// Lays the corner bars of a column, in place of the former ones, when the command is finished.
// On any other member the first move of the mouse cancels it.

#pragma once

#include "SectionBarEdit/Commands/ZuSBEBaseCmdState.h"

class ZuMultiCornerBarCmdState : public ZuSBEBaseCmdState
{
public:
    ZuMultiCornerBarCmdState(ZuSBEViewer* owner, int param, const ZuSBECmdInfo& info);

    void doFinish(bool& ok) override;
    void doMouseMove(Qt::MouseButtons buttons, Qt::KeyboardModifiers modifiers, const Point& point) override;
};

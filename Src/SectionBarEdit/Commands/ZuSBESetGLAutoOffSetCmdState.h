// Gives every guide line of a line-like member the usual offset again. It is over as soon as it starts.

#pragma once

#include "SectionBarEdit/Commands/OutlineCmdState.h"

class ZuSBESetGLAutoOffSetCmdState : public OutlineCmdState
{
public:
    ZuSBESetGLAutoOffSetCmdState(ZuSBEViewer* owner, int param, const ZuSBECmdInfo& info);

    void doFinish(bool& ok) override;
    bool isExecuteImmediately() const override { return true; }
};

// Sets the offset of guide lines of a line-like member by hand: they are selected, and the finish asks for it.

#pragma once

#include "SectionBarEdit/Commands/OutlineCmdState.h"

class ZuSBESetGLOffSetCmdState : public OutlineCmdState
{
public:
    ZuSBESetGLOffSetCmdState(ZuSBEViewer* owner, int param, const ZuSBECmdInfo& info);

    void doFinish(bool& ok) override;

private:
    void offsetSelectedLines();
};

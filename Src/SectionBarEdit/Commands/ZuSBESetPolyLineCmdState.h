// Selects the sides of a civil air-defence member that are to be dashed, and hands them to the facade.

#pragma once

#include "SectionBarEdit/Commands/OutlineCmdState.h"

class ZuSBESetPolyLineCmdState : public OutlineCmdState
{
public:
    ZuSBESetPolyLineCmdState(ZuSBEViewer* owner, int param, const ZuSBECmdInfo& info);

    void doFinish(bool& ok) override;
};

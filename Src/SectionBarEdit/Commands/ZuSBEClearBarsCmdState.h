// Clears all bars, after a question. It does so while it is made, and is never chained.

#pragma once

#include "SectionBarEdit/Commands/ZuSBEBaseCmdState.h"

class ZuSBEClearBarsCmdState : public ZuSBEBaseCmdState
{
public:
    ZuSBEClearBarsCmdState(ZuSBEViewer* owner, int param, const ZuSBECmdInfo& info);
};

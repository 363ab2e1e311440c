// Turns the pile state of the selected point bars, for each bar of a row by itself.

#pragma once

#include "SectionBarEdit/Commands/SwitchBarsCmdState.h"

class ZuSBESwitchPointBarPileStateCmdState : public SwitchBarsCmdState
{
public:
    ZuSBESwitchPointBarPileStateCmdState(ZuSBEViewer* owner, int param, const ZuSBECmdInfo& info)
        : SwitchBarsCmdState(owner, param, info, VOPointBar)
    {
    }

    void doFinish(bool& ok) override;
    void AntiPileState(const Objects& objects); // the recalculation is the caller's
};

// Makes corner bars of the selected point bars, and the reverse. A bar counts as modified by hand for as long as
// its type is not the one that its place gives.

#pragma once

#include "SectionBarEdit/Commands/SwitchBarsCmdState.h"

class ZuSBESwitchCornerBarTypeCmdState : public SwitchBarsCmdState
{
public:
    ZuSBESwitchCornerBarTypeCmdState(ZuSBEViewer* owner, int param, const ZuSBECmdInfo& info)
        : SwitchBarsCmdState(owner, param, info, VOPointBar)
    {
    }

    void doFinish(bool& ok) override;
    void SwitchCornerBarType(const Objects& objects); // the recalculation is the caller's
};

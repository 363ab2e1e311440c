// Makes the selected hoops outer or inner ones, as the parameter of the command says.

#pragma once

#include "SectionBarEdit/Commands/SwitchBarsCmdState.h"

class ZuSBESwitchInOutHoopBarCmdState : public SwitchBarsCmdState
{
public:
    ZuSBESwitchInOutHoopBarCmdState(ZuSBEViewer* owner, int param, const ZuSBECmdInfo& info)
        : SwitchBarsCmdState(owner, param, info, VOLineBar)
    {
    }

    void doFinish(bool& ok) override;
    void calcInOutHoopBarState(const Objects& objects); // the recalculation is the caller's
};

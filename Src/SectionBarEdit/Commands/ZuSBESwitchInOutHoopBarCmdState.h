// Makes the selected hoops outer or inner ones, as the parameter of the command says.

#pragma once

#include "SectionBarEdit/Commands/SwitchBarsCmdState.h"

class ZuSBESwitchInOutHoopBarCmdState : public SwitchBarsCmdState
{
public:
    using SwitchBarsCmdState::SwitchBarsCmdState;

    void doFinish(bool& ok) override;
    void calcInOutHoopBarState(const Objects& objects); // the recalculation is the caller's
};

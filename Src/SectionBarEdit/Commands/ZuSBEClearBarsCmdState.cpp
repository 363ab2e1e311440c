/*
 * Hands the whole job to the frame as soon as the base has its owner.
 */
#include "SectionBarEdit/Commands/ZuSBEClearBarsCmdState.h"

#include "SectionBarEdit/ZuSBEFram.h"

ZuSBEClearBarsCmdState::ZuSBEClearBarsCmdState(ZuSBEViewer* owner, int param, const ZuSBECmdInfo& info)
    : ZuSBEBaseCmdState(owner, param, info)
{
    frame().doClearAllBars();
}

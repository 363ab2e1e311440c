/*
 * Collects sides of the outline by click and has the facade apply them at the finish.
 */
#include "SectionBarEdit/Commands/ZuSBESetPolyLineCmdState.h"

#include "Application/ZuSBEAppService.h"
#include "DomainModel/ZuSBECommon/ElementType.h"

ZuSBESetPolyLineCmdState::ZuSBESetPolyLineCmdState(ZuSBEViewer* owner, int param, const ZuSBECmdInfo& info)
    : OutlineCmdState(owner, param, info, isRFElementType)
{
    m_selectModes = {SelectByClick, SelectSeveral, SelectByWindow};
    m_selectTypes = {SelectablePolyLine, FilterNoAlignmentLines};
    m_hitVOTypes = {VOPolyLine};
}

void ZuSBESetPolyLineCmdState::doFinish(bool& ok)
{
    if (!isForThisMember())
        return;
    // The facade is handed no list of sides, so the selection is cleared only after this call.
    appService().setPolyLines();
    OutlineCmdState::doFinish(ok);
    clearSelection();
}

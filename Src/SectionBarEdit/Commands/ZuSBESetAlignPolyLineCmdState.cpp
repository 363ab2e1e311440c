/*
 * Passes a clicked side of the outline to the polygon manager through pickSide and has the facade
 * apply the alignment at the finish.
 */
#include "SectionBarEdit/Commands/ZuSBESetAlignPolyLineCmdState.h"

#include "Application/ZuSBEAppService.h"
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/ZuSBECommon/ElementType.h"

ZuSBESetAlignPolyLineCmdState::ZuSBESetAlignPolyLineCmdState(ZuSBEViewer* owner, int param,
                                                             const ZuSBECmdInfo& info)
    : OutlineCmdState(owner, param, info, isRFElementType)
{
    m_selectModes = {SelectByClick};
    m_selectTypes = {SelectablePolyLine};
    m_hitVOTypes = {VOPolyLine};
}

void ZuSBESetAlignPolyLineCmdState::doStep0MouseDown(const Point& point, Qt::KeyboardModifiers)
{
    pickSide(point, &ZuSBEPolygonManager::setSelectedAlignPolyLine);
}

void ZuSBESetAlignPolyLineCmdState::doFinish(bool& ok)
{
    // For a member of another type neither the facade nor the finish of the base is called, and
    // the selection stays.
    if (!isForThisMember())
        return;
    appService().setAlignPolyLine();
    OutlineCmdState::doFinish(ok);
    clearSelection();
}

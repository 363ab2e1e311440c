/*
 * Hands each clicked side to the polygon manager, which gathers them until the finish turns them
 * into a virtual line and saves. Lines for alignment are filtered out of the selection.
 */
#include "SectionBarEdit/Commands/ZuSBEAddVirtualPolyLineCmdState.h"

#include "Application/ZuSBEAppService.h"
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/ZuSBECommon/ElementType.h"

ZuSBEAddVirtualPolyLineCmdState::ZuSBEAddVirtualPolyLineCmdState(ZuSBEViewer* owner, int param,
                                                                 const ZuSBECmdInfo& info)
    : OutlineCmdState(owner, param, info, isRFElementType)
{
    m_selectModes = {SelectByClick};
    m_selectTypes = {SelectablePolyLine, FilterNoAlignmentLines};
    m_hitVOTypes = {VOPolyLine};
}

void ZuSBEAddVirtualPolyLineCmdState::doStep0MouseDown(const Point& point, Qt::KeyboardModifiers)
{
    pickSide(point, &ZuSBEPolygonManager::addSelectedVirtualPolyLine);
}

void ZuSBEAddVirtualPolyLineCmdState::doFinish(bool& ok)
{
    // Returns with ok as the caller set it.
    if (!isForThisMember())
        return;
    appService().setPolyLines();
    // The picks are held by the polygon manager, so clearing the selection does not take them from
    // addVirtualPolyLine() below.
    clearSelection();
    OutlineCmdState::doFinish(ok);
    polygonManager().addVirtualPolyLine();
    appService().calcAndSaveSectionEditData(false, false);
}

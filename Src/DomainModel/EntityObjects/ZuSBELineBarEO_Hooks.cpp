// The hooks of line bars and ties: which they are, and the curves into which they bend the ends of the path.

#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"

#include "DomainModel/BusinessRules/EditRule/ZuSBEAlignBarPointOffsetRule.h"
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/EntityObjects/HookBend.h"
#include "DomainModel/EntityObjects/LineBarPath.h"
#include "DomainModel/EntityObjects/ZuSBELineEndBarEO.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ZuSBECommon/MemberKind.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommonData/IZuComplexData.h"
#include "DomainModel/ZuSBECommonData/ZuSBEContext.h"
#include "DomainModel/ZuSBECommonData/ZuSBECurHookInfo.h"

// Copies the values into the hook that the bar already has. The curves in m_hooks do not follow
// until calcHookLines runs; null changes nothing.
void ZuSBELineBarEO::setStartHook(const ZuSBELineHookBarEO* hook)
{
    if (!missing(hook, "aStartHook为空"))
        *m_pStartHook = *hook;
}

void ZuSBELineBarEO::setEndHook(const ZuSBELineHookBarEO* hook)
{
    if (!missing(hook, "aEndHook为空"))
        *m_pEndHook = *hook;
}

// Hoops get 135 degrees, or the type from the settings where the kind of member asks for that.
// Other bars get an open 180 degree hook when their level is HPB300, and none otherwise. The empty
// length formula makes the hook table decide the length.
void ZuSBELineBarEO::initDefaultHook(bool start, bool end)
{
    zu::EnSBEHookType type = zu::Hook135;
    if (getIsHoopBar()) {
        if (missing(m_pContext, "m_pContext为空"))
            return;
        if (m_pSBEEntity && kindOf(m_pContext->elementType).hooksFollowSettings)
            type = zu::HookFromSettings;
    } else {
        if (missing(getSBEBarInfo(), "poBarInfo为空"))
            return;
        type = getBarLevel(0) == HPB300 ? zu::Hook180OpenBar : zu::HookNone;
    }

    // The flags matter only for HookFromSettings: (true, false) then changes the start alone. With
    // Hook135, Hook180OpenBar or HookNone both ends are set, whatever the flags say.
    const bool isForBoth = type != zu::HookFromSettings;
    if (start || isForBoth)
        *m_pStartHook = {type, {}};
    if (end || isForBoth)
        *m_pEndHook = {type, {}};
}

void ZuSBELineBarEO::clearHookLines()
{
    m_hooks = m_previewHooks = {};
}

// Replaces either the preview hooks or the real ones and leaves the other set as it is. A given
// path is used unchanged, and the lines for the two ends are then ignored.
void ZuSBELineBarEO::calcHookLines(const hxr::CCoedgeList* startEndLines, const hxr::CCoedgeList* endEndLines,
                                   const hxr::CCoedgeList* path, bool isPreview)
{
    (isPreview ? m_previewHooks : m_hooks) =
        bendHooks(path ? *path : *pathWithEndBars(startEndLines, endEndLines));
}

// Builds the path whose ends the hooks continue. An end bar follows its trial lines if there are
// any, otherwise its own segments; the one at m_endWithoutBar is left out.
hxr::CRefPtr<hxr::CCoedgeList> ZuSBELineBarEO::pathWithEndBars(const hxr::CCoedgeList* startLines,
                                                               const hxr::CCoedgeList* endLines) const
{
    hxr::CRefPtr<hxr::CCoedgeList> path = getLines();
    const std::vector<ZuSBELineEndBarEO*> endBars = this->endBars();
    if (endBars.empty())
        return path;
    // Only for the real end bars: trial lines have to be added by extendPath below. When no end
    // bar cuts the column's path, the plain path goes on to the steps below.
    if (!startLines && !endLines && m_pContext && isColumnElementType(m_pContext->elementType)) {
        // The hook sits where the shortened bar ends, not at the end of a leg that runs back.
        if (const ColumnPath column = columnPath(m_endWithoutBar); column.isCut)
            return column.lines;
    }
    // The hooks of a tie sit at the ends of its own path, so its end bars add nothing here.
    if (m_enClassType == TieBarClass)
        return path;
    for (const ZuSBELineEndBarEO* endBar : endBars) {
        if (endBar != this->endBar(m_endWithoutBar))
            endBar->extendPath(*path, endBar->isStart() ? startLines : endLines);
    }
    return path;
}

// Gives no curves when neither end has a hook, when the path is empty or when something needed for
// bending is absent. One hook is enough to go on.
BarHooks ZuSBELineBarEO::bendHooks(const hxr::CCoedgeList& path) const
{
    const bool hasHook =
        m_pStartHook->getHookType() != zu::HookNone || m_pEndHook->getHookType() != zu::HookNone;
    // The order counts: the section is tested before its polygon manager is asked for, and the
    // context before its members. A bar without hooks leaves before any of these tests.
    if (!hasHook || path.CoedgeCount() == 0 || missing(m_pSBEEntity, "m_pSBEEntity为空") ||
        missing(m_pSBEEntity->getSBEPolygonMgr(), "pSBEPolygonMgr为空") ||
        missing(m_pContext, "m_pContext为空") || missing(m_pContext->hookInfo, "pHookInfo为空") ||
        missing(m_pContext->complexData, "pComplexData为空"))
        return {};

    return hooksOfPath(path, m_enClassType, m_pSBEEntity->getSBEPolygonMgr()->getPolygon(),
                       {*m_pStartHook, *m_pEndHook, *m_pContext->complexData, *m_pContext->hookInfo,
                        getDiameter(0), getBarLevel(0),
                        ZuSBEAlignBarPointOffsetRule::getLineBarHookMaxDiameter(m_pSBEEntity, this)});
}

// Reads the start hook of the last real calculation; previews do not change it.
double ZuSBELineBarEO::getHookRadius() const
{
    return hookRadius(m_hooks.start);
}

// Works out the start hook for trial values of "ha" and "bhc". The result comes from
// m_previewHooks, so the real hooks stay as they are; without a section it is empty.
HookCurves ZuSBELineBarEO::getStartHooks(bool withEndBar, double ha, double bhc)
{
    if (!withEndBar)
        m_endWithoutBar = RUVEditingStart;
    return calcPreviewHooks(ha, bhc) ? m_previewHooks.start : HookCurves();
}

HookCurves ZuSBELineBarEO::getEndHooks(bool withEndBar, double ha, double bhc)
{
    // pathWithEndBars reads this member to know which end bar to leave out, so it must be set
    // before the preview is calculated.
    m_endWithoutBar = withEndBar ? RUVEditingNone : RUVEditingEnd;
    return calcPreviewHooks(ha, bhc) ? m_previewHooks.end : HookCurves();
}

bool ZuSBELineBarEO::calcPreviewHooks(double ha, double bhc)
{
    if (!m_pSBEEntity)
        return false;
    // With expand set, "ha" in the text stands for the trial value. Null means that there is no
    // end bar or that its trial length is unusable; in the second case extendPath falls back on
    // the stored segments.
    const auto trialLines = [&](RUVEditingEndPart end) {
        return endBar(end) ? endBar(end)->getLines(ha, bhc, true) : nullptr;
    };
    // The lists returned by trialLines live until this whole statement ends, so the bare pointers
    // stay valid during the call.
    calcHookLines(trialLines(RUVEditingStart).get(), trialLines(RUVEditingEnd).get(), nullptr, true);
    return true;
}

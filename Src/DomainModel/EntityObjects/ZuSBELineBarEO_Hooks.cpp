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

namespace {

// Bits of the hook calculation mode.
constexpr int kWithoutStartEndBar = 1;
constexpr int kWithoutEndEndBar = 2;

} // namespace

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

    const bool isForBoth = type != zu::HookFromSettings;
    if (start || isForBoth)
        *m_pStartHook = {type, {}};
    if (end || isForBoth)
        *m_pEndHook = {type, {}};
}

void ZuSBELineBarEO::clearHookLines()
{
    m_vecStartHookLines.clear();
    m_vecEndHookLines.clear();
    m_vecStartHooks.clear();
    m_vecEndHooks.clear();
}

void ZuSBELineBarEO::calcHookLines(const hxr::CCoedgeList* path)
{
    calcHookLines(nullptr, nullptr, path, false);
}

void ZuSBELineBarEO::calcHookLines(const hxr::CCoedgeList* startEndLines, const hxr::CCoedgeList* endEndLines,
                                   const hxr::CCoedgeList* path, bool isPreview)
{
    BarHooks hooks = bendHooks(path ? *path : *pathWithEndBars(startEndLines, endEndLines));
    (isPreview ? m_vecStartHooks : m_vecStartHookLines) = std::move(hooks.start);
    (isPreview ? m_vecEndHooks : m_vecEndHookLines) = std::move(hooks.end);
}

hxr::CRefPtr<hxr::CCoedgeList> ZuSBELineBarEO::pathWithEndBars(const hxr::CCoedgeList* startLines,
                                                               const hxr::CCoedgeList* endLines) const
{
    hxr::CRefPtr<hxr::CCoedgeList> path = getLines();
    if (m_enClassType == TieBarClass)
        return path;
    if (m_bHaveStartEnd && m_pStartEndBar && !(m_nHookCalcMode & kWithoutStartEndBar))
        m_pStartEndBar->extendPath(*path, startLines);
    if (m_bHaveEndEnd && m_pEndEndBar && !(m_nHookCalcMode & kWithoutEndEndBar))
        m_pEndEndBar->extendPath(*path, endLines);
    return path;
}

BarHooks ZuSBELineBarEO::bendHooks(const hxr::CCoedgeList& path) const
{
    const bool hasHook =
        m_pStartHook->getHookType() != zu::HookNone || m_pEndHook->getHookType() != zu::HookNone;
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

double ZuSBELineBarEO::getHookRadius() const
{
    return hookRadius(m_vecStartHookLines);
}

HookCurves ZuSBELineBarEO::getStartHooks(bool withEndBar, double ha, double bhc)
{
    if (!withEndBar)
        m_nHookCalcMode = kWithoutStartEndBar;
    return calcPreviewHooks(ha, bhc) ? m_vecStartHooks : HookCurves();
}

HookCurves ZuSBELineBarEO::getEndHooks(bool withEndBar, double ha, double bhc)
{
    m_nHookCalcMode = withEndBar ? 0 : kWithoutEndEndBar;
    return calcPreviewHooks(ha, bhc) ? m_vecEndHooks : HookCurves();
}

bool ZuSBELineBarEO::calcPreviewHooks(double ha, double bhc)
{
    if (!m_pSBEEntity || (m_bHaveStartEnd && missing(m_pStartEndBar, "m_pStartEndBar为空")) ||
        (m_bHaveEndEnd && missing(m_pEndEndBar, "m_pEndEndBar为空")))
        return false;
    const auto trialLines = [&](const std::unique_ptr<ZuSBELineEndBarEO>& endBar) {
        return endBar ? endBar->getLines(ha, bhc, true) : nullptr;
    };
    calcHookLines(trialLines(m_pStartEndBar).get(), trialLines(m_pEndEndBar).get(), nullptr, true);
    return true;
}

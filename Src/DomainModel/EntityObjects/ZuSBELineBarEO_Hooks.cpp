// The hooks of line bars and ties: which they are, and the curves into which they bend the ends of the path.

#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"

#include "DomainModel/BusinessRules/EditRule/ZuSBEAlignBarPointOffsetRule.h"
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/EntityObjects/HookBend.h"
#include "DomainModel/EntityObjects/ZuSBELineEndBarEO.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ZuSBECommon/ElementType.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/PathTurn.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "DomainModel/ZuSBECommonData/IZuComplexData.h"
#include "DomainModel/ZuSBECommonData/ZuSBEContext.h"
#include "DomainModel/ZuSBECommonData/ZuSBECurHookInfo.h"
#include "Geometry/CArc2d.h"

namespace {

// Bits of the hook calculation mode.
constexpr int kWithoutStartEndBar = 1;
constexpr int kWithoutEndEndBar = 2;

void append(const HookCurves& hook, HookCurves& hooks)
{
    hooks.insert(hooks.end(), hook.begin(), hook.end());
}

} // namespace

struct ZuSBELineBarEO::Hooks
{
    HookCurves start;
    HookCurves end;
};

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
        if (m_pSBEEntity && isColumnOrRFElementType(m_pContext->elementType))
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
}

void ZuSBELineBarEO::calcHookLines(const hxr::CCoedgeList* path)
{
    Hooks hooks = bendHooks(path ? *path : *pathWithEndBars(nullptr, nullptr));
    m_vecStartHookLines = std::move(hooks.start);
    m_vecEndHookLines = std::move(hooks.end);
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

ZuSBELineBarEO::Hooks ZuSBELineBarEO::bendHooks(const hxr::CCoedgeList& path) const
{
    const bool hasHook =
        m_pStartHook->getHookType() != zu::HookNone || m_pEndHook->getHookType() != zu::HookNone;
    if (!hasHook || path.CoedgeCount() == 0 || missing(m_pSBEEntity, "m_pSBEEntity为空") ||
        missing(m_pSBEEntity->getSBEPolygonMgr(), "pSBEPolygonMgr为空") ||
        missing(m_pContext, "m_pContext为空") || missing(m_pContext->hookInfo, "pHookInfo为空") ||
        missing(m_pContext->complexData, "pComplexData为空"))
        return {};

    double diameter = ZuSBEAlignBarPointOffsetRule::getLineBarHookMaxDiameter(m_pSBEEntity, this);
    if (diameter <= kLengthTolerance)
        diameter = kDefaultBendDiameter;
    const std::optional<HookBend> startBend = bendOf(*m_pStartHook, diameter);
    const std::optional<HookBend> endBend = bendOf(*m_pEndHook, diameter);

    Hooks hooks;
    const auto addHooksOf = [&](const hxr::CCoedgeList& hookedPath) {
        bool isStartLeft = false;
        bool isEndLeft = false;
        ZuSBECommon::getHookTurnDirection(&hookedPath, m_pSBEEntity->getSBEPolygonMgr()->getPolygon(),
                                          isStartLeft, isEndLeft);
        if (startBend)
            append(hookBeforePath(*hookedPath.GetCurve(0), *startBend, isStartLeft), hooks.start);
        if (endBend)
            append(hookAfterPath(*hookedPath.GetCurve(hookedPath.CoedgeCount() - 1), *endBend, isEndLeft),
                   hooks.end);
    };

    if (m_enClassType == LineBarClass) {
        addHooksOf(path);
        return hooks;
    }
    for (int i = 0; i < path.CoedgeCount(); ++i) {
        hxr::CCoedgeList segment;
        segment.AddCurve(path.GetCurve(i));
        addHooksOf(segment);
    }
    return hooks;
}

// Nothing when the settings prescribe no hook or one without a length.
std::optional<HookBend> ZuSBELineBarEO::bendOf(const ZuSBELineHookBarEO& hook, double bendDiameter) const
{
    const int angle = hookAngle(m_pContext->complexData->getRealAngleType(hook.getHookType()));
    const double length = hook.getHookActualLength(getDiameter(0), *m_pContext->hookInfo, getBarLevel(0));
    if (angle <= 0 || length <= kLengthTolerance)
        return std::nullopt;
    return HookBend{bendDiameter, angle, length};
}

double ZuSBELineBarEO::getHookRadius() const
{
    for (const auto& curve : m_vecStartHookLines) {
        if (const hxr::CArc2d* bend = hxr::AsArc(*curve))
            return bend->Radius();
    }
    return 0;
}

HookCurves ZuSBELineBarEO::getStartHooks(bool withEndBar, double ha, double bhc)
{
    if (!withEndBar)
        m_nHookCalcMode = kWithoutStartEndBar;
    return trialHooks(ha, bhc).start;
}

HookCurves ZuSBELineBarEO::getEndHooks(bool withEndBar, double ha, double bhc)
{
    m_nHookCalcMode = withEndBar ? 0 : kWithoutEndEndBar;
    return trialHooks(ha, bhc).end;
}

ZuSBELineBarEO::Hooks ZuSBELineBarEO::trialHooks(double ha, double bhc) const
{
    if (!m_pSBEEntity || (m_bHaveStartEnd && missing(m_pStartEndBar, "m_pStartEndBar为空")) ||
        (m_bHaveEndEnd && missing(m_pEndEndBar, "m_pEndEndBar为空")))
        return {};
    const auto trialLines = [&](const std::unique_ptr<ZuSBELineEndBarEO>& endBar) {
        return endBar ? endBar->getLines(ha, bhc, true) : nullptr;
    };
    return bendHooks(*pathWithEndBars(trialLines(m_pStartEndBar).get(), trialLines(m_pEndEndBar).get()));
}

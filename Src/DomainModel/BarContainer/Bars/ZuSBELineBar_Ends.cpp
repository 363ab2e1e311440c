// The two ends of a container's line bar: its end bars and its hooks.

#include "DomainModel/BarContainer/Bars/ZuSBELineBar.h"

#include "DomainModel/BarContainer/Bars/ZuSBELineEndBar.h"
#include "DomainModel/BarContainer/Container/ZuSBEBaseBarContainer.h"
#include "DomainModel/BarContainer/Outline/ZuSBEPolyManager.h"
#include "DomainModel/EntityObjects/EndBarLength.h"
#include "DomainModel/EntityObjects/EndBarPath.h"
#include "DomainModel/EntityObjects/HookBend.h"
#include "DomainModel/EntityObjects/LineBarPath.h"
#include "DomainModel/ZuSBECommon/AnchorageLength.h"
#include "DomainModel/ZuSBECommon/MemberKind.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "DomainModel/ZuSBECommonData/ZuSBECurHookInfo.h"
#include "DomainModel/ZuSBEGeoCommon/WrappedBars.h"

#include <QScopedValueRollback>

namespace {

constexpr std::size_t kCurvesOfHook = 2; // bend and tail

constexpr int kSkipNone = 0;
constexpr int kSkipStartEndBar = 1;
constexpr int kSkipEndEndBar = 2;

} // namespace

// The flag and the pointer change together, so lacksEndBar finds them in agreement. The flag is
// taken before the move, which leaves endBar null.
void ZuSBELineBar::setZuSBEStartEndBar(std::unique_ptr<ZuSBELineEndBar> endBar)
{
    m_bHaveStartEnd = endBar != nullptr;
    m_pStartEndBar = std::move(endBar);
    // The hook sits at the outer end of the path, so it is bent once the end bar is in place or
    // gone.
    calcHookLines();
}

void ZuSBELineBar::setZuSBEEndEndBar(std::unique_ptr<ZuSBELineEndBar> endBar)
{
    m_bHaveEndEnd = endBar != nullptr;
    m_pEndEndBar = std::move(endBar);
    calcHookLines();
}

// True when a flag was set, for instance by setHaveStartEnd, without a bar behind it. Code that
// goes by the flags alone would then dereference null.
bool ZuSBELineBar::lacksEndBar() const
{
    return (m_bHaveStartEnd && missing(m_pStartEndBar, "m_pStartEndBar为空")) ||
           (m_bHaveEndEnd && missing(m_pEndEndBar, "m_pEndEndBar为空"));
}

void ZuSBELineBar::calcEndLines()
{
    if (isBarContnrNullptr() || (m_bHaveStartEnd && missing(m_pStartEndBar, "m_pStartEndBar为空")))
        return;
    if (m_bHaveStartEnd)
        calcEndLines(m_pStartEndBar);
    if (m_bHaveEndEnd && !missing(m_pEndEndBar, "m_pEndEndBar为空"))
        calcEndLines(m_pEndEndBar);
}

// Takes the owning pointer by reference because refreshObj can reset that very member; the null
// test further down then notices it.
void ZuSBELineBar::calcEndLines(std::unique_ptr<ZuSBELineEndBar>& endBar)
{
    const bool isStart = endBar == m_pStartEndBar;
    // The anchorage length goes in first, since refreshObj evaluates the text with it.
    endBar->setLaeOrLa(getAnchorLen(endBar.get()));
    refreshObj(endBar.get());

    // An empty path gives index 0 or -1, both out of range, and so null.
    const hxr::CCurve2d* segment = getLine(isStart ? 0 : getLineCount() - 1);
    // Only EndBarByWorldPoint has to be moved to the joint. The other methods take their place
    // from the path's segment or from the formulas, within setEndLength.
    if (!endBar || !segment || getCalcEndBarMethod(m_pBarContnr->elementType()) != EndBarByWorldPoint)
        return;
    const hxr::CVec2<double> joint = isStart ? segment->StartPoint() : segment->EndPoint();
    endBar->calcEndLines(&joint);
}

double ZuSBELineBar::getAnchorLen(const ZuSBELineEndBar* endBar) const
{
    return m_pBarContnr ? m_pBarContnr->getLaeValue(getBarLevel(0), getDiameter(0), endBar)
                        : kShortestAnchorage;
}

void ZuSBELineBar::refreshEndBar()
{
    if (m_bHaveStartEnd)
        refreshObj(m_pStartEndBar.get());
    if (m_bHaveEndEnd)
        refreshObj(m_pEndEndBar.get());
}

void ZuSBELineBar::refreshObj(ZuSBELineEndBar* endBar)
{
    if (isBarContnrNullptr() || !endBar)
        return;
    const EnElmentType type = m_pBarContnr->elementType();
    QString text = endBar->getFormula();
    // Works on a copy that is stored only when it gives a length, so a rejected text leaves
    // formula, length and hooks as they were.
    const std::optional<double> length =
        checkedEndBarLength(text, type, getDiameter(0), endBar->getLaeOrLa());
    if (!length)
        return;

    endBar->setFormula(text);
    // With EndBarByValue any length is laid, 0 and negative ones included. Otherwise a length of
    // 0, say, removes the end bar through its setter, which also clears the flag and bends the
    // hooks again; endBar dangles from then on.
    if (getCalcEndBarMethod(type) == EndBarByValue || *length > kLengthTolerance)
        endBar->setEndLength(*length);
    else if (endBar == m_pStartEndBar.get())
        setZuSBEStartEndBar(nullptr);
    else
        setZuSBEEndEndBar(nullptr);
}

void ZuSBELineBar::setStartHook(const ZuSBELineHookBarEO* hook)
{
    if (!missing(m_pStartHook, "m_pStartHook为空") && !missing(hook, "aStartHook为空"))
        *m_pStartHook = *hook;
}

void ZuSBELineBar::setEndHook(const ZuSBELineHookBarEO* hook)
{
    if (!missing(m_pEndHook, "m_pEndHook为空") && !missing(hook, "aEndHook为空"))
        *m_pEndHook = *hook;
}

void ZuSBELineBar::setStartHookAngle(zu::EnSBEHookType type)
{
    if (m_pStartHook)
        m_pStartHook->setHookType(type);
}

void ZuSBELineBar::setEndHookAngle(zu::EnSBEHookType type)
{
    if (m_pEndHook)
        m_pEndHook->setHookType(type);
}

void ZuSBELineBar::setStartHookLength(const QString& formula)
{
    if (m_pStartHook)
        m_pStartHook->setLengthFormula(formula);
}

void ZuSBELineBar::setEndHookLength(const QString& formula)
{
    if (m_pEndHook)
        m_pEndHook->setLengthFormula(formula);
}

ZuSBEHookMode ZuSBELineBar::getHookMode(EnElmentType elementType)
{
    return kindOf(elementType).hooksFollowSettings ? HooksBySection : HooksByBar;
}

void ZuSBELineBar::initDefaultHook(bool start, bool end)
{
    // Testing the start hook is enough, since both exist or neither does.
    if (isBarContnrNullptr() || !m_pStartHook)
        return;
    if (getHookMode(m_pBarContnr->elementType()) == HooksByBar) {
        // Both ends are reset here, whatever start and end say, and lose their length formulas. A
        // hoop gets Hook135 twice. An open bar gets Hook180OpenBar if its first steel is HPB300,
        // which is plain round steel and anchors poorly without a hook, and HookNone otherwise.
        const zu::EnSBEHookType ofOpenBar = getBarLevel(0) == HPB300 ? zu::Hook180OpenBar : zu::HookNone;
        *m_pStartHook = *m_pEndHook = {m_bIsHoopBar ? zu::Hook135 : ofOpenBar, {}};
        return;
    }
    if (start)
        *m_pStartHook = {zu::HookFromSettings, {}};
    if (end)
        *m_pEndHook = {zu::HookFromSettings, {}};
}

double ZuSBELineBar::getOffsetOfHookLines() const
{
    if (isBarContnrNullptr())
        return 0;
    // The thickest point bar plus the bar's own thickness, half of which lies on either side. With
    // HooksBySection the container's maxima count, so 25 and 10 give 35 for all its bars;
    // otherwise the bar's own do, and 20 and 8 give 28.
    return getHookMode(m_pBarContnr->elementType()) == HooksBySection
               ? m_pBarContnr->getMaxPointBarDiameter() + m_pBarContnr->getMaxLineBarDiameter()
               : m_dMaxPointBarDiameter + getMaxDiameter();
}

double ZuSBELineBar::getHookRadius() const
{
    // One hook is a bend and a tail. A missing hook has no curves and a tie with several segments
    // has more than two, so both give 0.
    return m_vecStartHookLines.size() == kCurvesOfHook ? hookRadius(m_vecStartHookLines) : 0;
}

void ZuSBELineBar::clearHookLines()
{
    for (HookCurves* curves :
         {&m_vecStartHookLines, &m_vecEndHookLines, &m_vecTempStartHookLines, &m_vecTempEndHookLines})
        curves->clear();
}

void ZuSBELineBar::calcHookLines(const hxr::CCoedgeList* startEndLines, const hxr::CCoedgeList* endEndLines,
                                 const hxr::CCoedgeList* path, bool temporary)
{
    // Stays empty without a container or hooks; the assignments below then empty the lists instead
    // of leaving outdated curves.
    BarHooks hooks;
    if (m_pBarContnr && m_pStartHook)
        hooks = bendHooks(path ? *path : *pathWithEndBars(startEndLines, endEndLines));
    // A real calculation drops earlier previews too, while a preview replaces only the temporary
    // lists.
    if (!temporary)
        clearHookLines();
    (temporary ? m_vecTempStartHookLines : m_vecStartHookLines) = std::move(hooks.start);
    (temporary ? m_vecTempEndHookLines : m_vecEndHookLines) = std::move(hooks.end);
}

// Empty when an end bar is missing.
hxr::CRefPtr<hxr::CCoedgeList> ZuSBELineBar::pathWithEndBars(const hxr::CCoedgeList* startLines,
                                                             const hxr::CCoedgeList* endLines) const
{
    // These are copies, so lengthening the path by the end bars leaves the bar's own segments
    // alone.
    hxr::CRefPtr<hxr::CCoedgeList> lines = getLines();
    if (m_eClassType == TieBarClass)
        return lines;
    if (lacksEndBar()) {
        lines->Clear();
        return lines;
    }
    if (m_bHaveStartEnd && m_nHookEndBarSkip != kSkipStartEndBar)
        continuePath(*lines, m_pStartEndBar->getGeoObjs(), true, startLines);
    if (m_bHaveEndEnd && m_nHookEndBarSkip != kSkipEndEndBar)
        continuePath(*lines, m_pEndEndBar->getGeoObjs(), false, endLines);
    return lines;
}

// Needs the container and both hooks, which calcHookLines has checked. An empty path gives no
// hooks.
BarHooks ZuSBELineBar::bendHooks(const hxr::CCoedgeList& lines) const
{
    const ZuSBEPolyManager* manager = m_pBarContnr->polyManager();
    const IZuComplexData* data = m_pBarContnr->complexData();
    if (lines.CoedgeCount() == 0 || missing(manager, "m_pPolyManager为空") ||
        missing(data, "m_pComplexData为空"))
        return {};

    static const ZuSBECurHookInfo noTable; // a hook with a length of its own needs none
    const ZuSBECurHookInfo* table = m_pBarContnr->curHookInfo();
    return hooksOfPath(lines, m_eClassType, manager->getSectionPoly(),
                       {*m_pStartHook, *m_pEndHook, *data, table ? *table : noTable, getDiameter(0),
                        getBarLevel(0), getOffsetOfHookLines()});
}

HookCurves ZuSBELineBar::getStartHooks(bool includeEndBar, double ha, double bhc)
{
    // On failure the temporary lists may still hold an earlier preview, so an empty result is
    // returned instead.
    return calcTrialHooks(includeEndBar ? kSkipNone : kSkipStartEndBar, ha, bhc) ? m_vecTempStartHookLines
                                                                                 : HookCurves();
}

HookCurves ZuSBELineBar::getEndHooks(bool includeEndBar, double ha, double bhc)
{
    return calcTrialHooks(includeEndBar ? kSkipNone : kSkipEndEndBar, ha, bhc) ? m_vecTempEndHookLines
                                                                               : HookCurves();
}

bool ZuSBELineBar::calcTrialHooks(int skippedEndBar, double ha, double bhc)
{
    if (isBarContnrNullptr() || lacksEndBar())
        return false;
    // Holds only until this method returns, so that later calculations include both end bars
    // again.
    const QScopedValueRollback skip(m_nHookEndBarSkip, skippedEndBar);
    // Both lists have to outlive calcHookLines, which gets bare pointers to them.
    const auto startLines = m_bHaveStartEnd ? m_pStartEndBar->getLines(ha, bhc, true) : nullptr;
    const auto endLines = m_bHaveEndEnd ? m_pEndEndBar->getLines(ha, bhc, true) : nullptr;
    calcHookLines(startLines.get(), endLines.get(), nullptr, true);
    return true;
}

// How far the guide lines of a container lie inside the outline: as far as the bars along them need. The concrete
// cover is no part of it: a container's outline is the outer face of its bars.

#include "DomainModel/BarContainer/Container/ZuSBEBaseBarContainer.h"

#include "DomainModel/BarContainer/Bars/ZuSBEPointBar.h"
#include "DomainModel/BarContainer/Container/ContainerPass.h"
#include "DomainModel/BarContainer/Outline/ZuSBEPolyManager.h"
#include "DomainModel/ZuSBECommon/MemberKind.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/Touching.h"
#include "DomainModel/ZuSBEGeoCommon/CoverRegion.h"
#include "DomainModel/ZuSBEGeoCommon/GuideOffset.h"
#include "Geometry/CArc2d.h"
#include "PlaneAlgorithms/CurveDistance.h"
#include "StaticTexts/FormulaKeywords.h"

namespace {

using CurvePtr = hxr::CRefPtr<hxr::CCurve2d>;

constexpr double kNoCover = 0;

// lookAt(bar, search) shows the bar to the search, and tells whether it is the outermost one so far.
template <class Kind, class LookAt>
ZuSBEBar* outermostOf(const QList<ZuSBEBar*>& bars, const hxr::CPolygon* region, const hxr::CCurve2d* edge,
                      const hxr::CCurve2d* guide, double& offset, const LookAt& lookAt)
{
    // Set first, so that the caller reads 0 when a curve is absent or no bar is found.
    offset = 0;
    if (!region || !edge || !guide)
        return nullptr;
    OutermostBar search(*edge, *region);
    ZuSBEBar* outermost = nullptr;
    // All bars must be shown, as a later one may lie further out. The last bar to be called
    // outermost wins, and the search then holds its place and diameter.
    for (ZuSBEBar* bar : bars) {
        if (const auto* ofKind = dynamic_cast<const Kind*>(bar); ofKind && lookAt(*ofKind, search))
            outermost = bar;
    }
    // Reaches from the guide line to the far face of the bar: a bar of 16 whose middle is 20 away
    // gives 20 + 8 = 28.
    if (outermost)
        offset = tqv::distanceToCurve(search.place(), guide, hxr::Extent::Bounded) + search.diameter() / 2;
    return outermost;
}

// Bars beyond the ends of the edge count, too: with 0 their guide line would no longer meet others there.
double offsetFor(const SideDiameters& diameters, const hxr::CCurve2d* guideLine, const PlacedBars& bars)
{
    // Half the thickest bar that sits on the guide line is the least offset. With a bar of 20
    // there, the result is at least 10, even if no bar was found along the edge.
    const double onGuideLine =
        guideLine ? maxDiameterOn(*guideLine, hxr::Extent::Bounded, bars.pointBars) / 2 : 0;
    return std::max(onGuideLine, roomFor(diameters.lineBar, diameters.pointBar));
}

// In civil air defence hooks bend around the thickest bar of the section, whatever the line bar keeps off.
void appendWideHooks(const ZuSBELineBar& bar, std::vector<PlacedLineBar>& placed)
{
    if (!kindOf(bar.getBarContnr()->elementType()).hooksFollowSettings)
        return;
    for (const HookCurves* hooks : {&bar.getStartHookLines(), &bar.getEndHookLines()}) {
        for (const auto& curve : *hooks) {
            // Only the arcs of a hook matter, as they have a centre to bend around. The radius
            // runs to the middle of the line bar, so its diameter is taken off once: a radius of
            // 30 with a bar of 10 leaves 2 * 30 - 10 = 50 inside the bend.
            if (const hxr::CArc2d* bend = hxr::AsArc(*curve))
                placed.push_back(
                    {{}, {bend->CenterPt()}, bar.getDiameter(0), 2 * bend->Radius() - bar.getDiameter(0)});
        }
    }
}

// Null means that the search found no bar, which counts as diameter 0 in a formula.
double diameterOf(const ZuSBEBar* bar)
{
    return bar ? bar->getDiameter(0) : 0;
}

} // namespace

void ZuSBEBaseBarContainer::setPolyDefBhc()
{
    if (!missing(m_pPolyManager, "m_pPolyManager为空"))
        m_pPolyManager->syncSectionDefBhc(kNoCover, DEFAULT_GUIDE_OFFSET_FORMULA);
}

// Puts the default covers back only if forced or if those in place do not fit the number of edges.
// Otherwise the present ones survive a change of the outline. The manager is tested before it is
// asked; if it is absent, setPolyDefBhc does nothing.
void ZuSBEBaseBarContainer::syncSectionPoly(const hxr::CPolygon* outline, bool force)
{
    if (missing(outline, "pPoly为空"))
        return;
    if (force || !m_pPolyManager || !m_pPolyManager->coversFit(outline->CoedgeCount()))
        setPolyDefBhc();
}

// Either gives every side the same offset from the thickest bars of the whole container, or works
// out each side from the bars along it. The results go straight into the poly manager.
void ZuSBEBaseBarContainer::calcGuildLineOffset()
{
    if (missing(m_pPolyManager, "m_pPolyManager为空"))
        return;
    if (doLargestDiametersCount())
        return setWidestOffsets();
    QVector<double> offsets;
    calcGuildLineOffsetData(m_pPolyManager->getGuildLineCount(), offsets);
    for (int side = 0; side < offsets.size(); ++side)
        m_pPolyManager->setOffsetForSeg(offsets[side], side);
}

// The middle of the thickest longitudinal bar inside the thickest hoop, on every side.
void ZuSBEBaseBarContainer::setWidestOffsets()
{
    // A container without point bars still gets room for one, because getMaxPointBarDiameter then
    // answers with a default instead of 0.
    const double offset = roomFor(getMaxLineBarDiameter(), getMaxPointBarDiameter());
    for (int side = 0; side < m_pPolyManager->getGuildLineCount(); ++side)
        m_pPolyManager->setOffsetForSeg(offset, side);
}

// Fills offsets with one value per side and leaves the poly manager as it is; earlier entries are
// dropped.
void ZuSBEBaseBarContainer::calcGuildLineOffsetData(int count, QVector<double>& offsets)
{
    // The guard spans the whole loop, so what the first side has worked out about bars and sides
    // serves the other sides, too.
    const PassGuard pass(*this);
    offsets.clear();
    for (int side = 0; side < count; ++side)
        offsets.append(getGuildLineOffsetDistance(side));
    // The helper gets the offsets themselves and not a copy, so its changes end up in the result.
    if (!missing(m_pPolyManager, "pSBEPolyManager为空") &&
        !missing(m_pPolyManager->getSectionPoly(), "pSectionPoly为空"))
        equalizeOffsetsOfCircle({offsets.data(), std::size_t(offsets.size())},
                                *m_pPolyManager->getSectionPoly());
}

double ZuSBEBaseBarContainer::getGuildLineOffsetDistance(int side)
{
    if (missing(m_pPolyManager, "m_pPolyManager为空"))
        return 0;
    const ZuGuildLine* guideLine = m_pPolyManager->getGuildLineBySeg(side);
    if (!guideLine || !m_pPolyManager->getSectionPoly())
        return 0;
    // Needed even when a caller already holds a guard: called on its own, this method would have
    // no m_pPass to keep its results in.
    const PassGuard pass(*this);
    if (!m_pPass->sides) {
        // A copy, because the wrapped values set below are meant for the sides only. The places
        // remembered in the pass must stay as barsInPlace built them.
        PlacedBars bars = barsInPlace();
        if (!doLargestDiametersCount()) { // room also for bars that a line bar only lists
            // Walks both lists in step, which relies on one placed entry per line bar in the order
            // of lineBars(). The entries for wide hooks come after these and are not touched.
            auto placed = bars.lineBars.begin();
            for (const ZuSBELineBar* bar : lineBars())
                (placed++)->wrapped = placedNow(*bar).wrapped;
        }
        m_pPass->sides =
            sidesWithBars(*m_pPolyManager->getSectionPoly(), m_pPolyManager->getGuildLineObjs(), bars);
    }
    return offsetFor((*m_pPass->sides)[side].diameters, guideLine->line().get(), barsInPlace());
}

// Built on the first call of a pass and then reused. A pass must be open, and the reference is
// good only as long as that pass.
const PlacedBars& ZuSBEBaseBarContainer::barsInPlace() const
{
    if (!m_pPass->placedBars) {
        m_pPass->placedBars.emplace(pointBars(), lineBars());
        // The hook entries must go behind those of the line bars, as getGuildLineOffsetDistance
        // counts on the line bars coming first.
        for (const ZuSBELineBar* bar : lineBars())
            appendWideHooks(*bar, m_pPass->placedBars->lineBars);
    }
    return *m_pPass->placedBars;
}

// Like the offset of a side, but with only the given hoops as line bars, and nothing is
// remembered. Null hoops are dropped. If the side has no edge, the bars on the guide line still
// count.
double ZuSBEBaseBarContainer::getOffsetDistance(const hxr::CCurve2d* guideLine, int side,
                                                const std::vector<ZuSBELineBar*>& hoops)
{
    std::vector<ZuSBELineBar*> along = hoops;
    std::erase(along, nullptr);
    if (!guideLine || !m_pPolyManager)
        return 0;
    const PlacedBars bars(pointBars(), along);
    const hxr::CPolygon* outline = m_pPolyManager->getSectionPoly();
    const CurvePtr edge = outline ? edgeOfSide(*outline, m_pPolyManager->getGuildLineObjs(), side) : nullptr;
    return offsetFor(edge ? diametersAlong(*edge, *guideLine, bars) : SideDiameters(), guideLine, bars);
}

// A plain number such as "35" is the offset itself. Anything else is evaluated as a formula, and
// gives 0 if it has no value.
double ZuSBEBaseBarContainer::getManualOffsetDistance(const QString& text, const hxr::CCurve2d* guideLine,
                                                      int side)
{
    bool isNumber = false;
    if (const double number = text.toDouble(&isNumber); isNumber && std::isfinite(number))
        return number;

    std::vector<ZuSBELineBar*> hoops;
    // Bars are looked up only if the formula asks for them. This lookup is more than a query:
    // getRelativeHoopBars also renews which bars the hoops hook around, so this method cannot be
    // const.
    if (asksForLineBar(text))
        getRelativeHoopBars(guideLine, side, hoops);
    double lineBar = 0;
    for (const ZuSBELineBar* hoop : hoops)
        lineBar = std::max(lineBar, hoop->getDiameter(0));
    const double pointBar = asksForPointBar(text) ? getGuildLinePointBarMaxDiameter(guideLine) : 0;
    return coverFormulaValue(text, kNoCover, lineBar, pointBar).value_or(0);
}

// Looks for the outermost bars between the edge and the guide line and puts their diameters into
// the formula. isUnusable is written only if that region exists, so the caller has to initialise
// it.
double ZuSBEBaseBarContainer::getOffsetByFormula(int side, const QString& text, bool& isUnusable) const
{
    CurvePtr edge;
    CurvePtr guide;
    const hxr::CRefPtr<hxr::CPolygon> region = getSerchPoly(side, edge, guide);
    if (!region)
        return 0;

    double distance = 0;
    const ZuSBEBar* lineBar = asksForLineBar(text)
                                  ? getBestlineBar(side, region.get(), edge.get(), guide.get(), distance)
                                  : nullptr;
    const ZuSBEBar* pointBar = asksForPointBar(text)
                                   ? getBestPointBar(side, region.get(), edge.get(), guide.get(), distance)
                                   : nullptr;
    const double offset =
        coverFormulaValue(text, kNoCover, diameterOf(lineBar), diameterOf(pointBar)).value_or(0);
    isUnusable = isOutOfPlace(*edge, offset, *m_pPolyManager->getSectionPoly());
    return offset;
}

// Returns the region between a side's edge and its guide line and hands out both curves. On null
// neither curve has been set, so callers must test the region before they use them.
hxr::CRefPtr<hxr::CPolygon> ZuSBEBaseBarContainer::getSerchPoly(int side, CurvePtr& sideCurve,
                                                                CurvePtr& guideCurve) const
{
    if (missing(m_pPolyManager, "m_pPolyManager为空"))
        return nullptr;
    const ZuGuildLine* guideLine = m_pPolyManager->getGuildLineByIndex(side);
    if (missing(guideLine, "pGuildLineByIndex为空") || missing(guideLine->line(), "pGuildLine为空") ||
        missing(m_pPolyManager->getPolyLineByIndex(side), "pPolyLineGet为空"))
        return nullptr;

    // A copy, so that the caller's curve is independent of the guide line's own.
    guideCurve.reset(guideLine->line()->Clone());
    sideCurve = edgeOfSide(*m_pPolyManager->getSectionPoly(), m_pPolyManager->getGuildLineObjs(), side);
    return regionBetween(*sideCurve, *guideCurve);
}

ZuSBEBar* ZuSBEBaseBarContainer::getBestPointBar(int side, const hxr::CPolygon* region,
                                                 const hxr::CCurve2d* sideCurve,
                                                 const hxr::CCurve2d* guideCurve, double& offset) const
{
    const auto lookAt = [](const ZuSBEPointBar& bar, OutermostBar& search) {
        bool isOutermost = false;
        // |= evaluates its right side every time, so each point is shown to the search even after
        // a hit. Stopping early could miss a point further out.
        for (int i = 0; i < bar.getPointCount(); ++i)
            isOutermost |= search.lookAtPoint(bar.getPoint(i), bar.getDiameter(0));
        return isOutermost;
    };
    return outermostOf<ZuSBEPointBar>(getPointBarsBySide(side), region, sideCurve, guideCurve, offset,
                                      lookAt);
}

ZuSBEBar* ZuSBEBaseBarContainer::getBestlineBar(int side, const hxr::CPolygon* region,
                                                const hxr::CCurve2d* sideCurve,
                                                const hxr::CCurve2d* guideCurve, double& offset) const
{
    const auto lookAt = [](const ZuSBELineBar& bar, OutermostBar& search) {
        bool isOutermost = false;
        // Null lines are skipped. As with the points, every other line is shown, since a later one
        // may lie further out.
        for (int i = 0; i < bar.getLineCount(); ++i)
            isOutermost |= bar.getLine(i) && search.lookAtSegment(*bar.getLine(i), bar.getDiameter(0));
        return isOutermost;
    };
    return outermostOf<ZuSBELineBar>(getLineBarsBySide(side), region, sideCurve, guideCurve, offset, lookAt);
}

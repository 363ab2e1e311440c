// The life of a container's line bar, its path and the point bars that it hooks.

#include "DomainModel/BarContainer/Bars/ZuSBELineBar.h"

#include "DomainModel/BarContainer/Bars/ZuSBELineEndBar.h"
#include "DomainModel/BarContainer/Bars/ZuSBEPointBar.h"
#include "DomainModel/BarContainer/Container/ZuSBEBaseBarContainer.h"
#include "DomainModel/BarContainer/Outline/ZuSBEPolyManager.h"
#include "DomainModel/EntityObjects/LineBarPath.h"
#include "DomainModel/EntityObjects/SegPolyType.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "DomainModel/ZuSBECommon/Touching.h"
#include "PlaneAlgorithms/CurveLength.h"

#include <algorithm>

namespace {

using Point = hxr::CVec2<double>;

// How close to an end of its segment the middle of the path may lie before getMidPt can move it.
constexpr double kNearSegmentEnd = 10;

} // namespace

ZuSBELineBar::ZuSBELineBar(int id, std::unique_ptr<ZuSBEBarInfo> info,
                           const QList<ZuSBESelectableObj*>& segments, bool isHoopBar,
                           double maxPointBarDiameter, ZuSBEBaseBarContainer* container)
    : ZuSBEBar(segments), m_pStartHook(std::make_unique<ZuSBELineHookBarEO>()),
      m_pEndHook(std::make_unique<ZuSBELineHookBarEO>()), m_pBarContnr(container), m_bIsHoopBar(isHoopBar),
      m_eSegPolyType(zu::SegPolyOpen), m_dMaxPointBarDiameter(maxPointBarDiameter),
      m_dStreamHookedBarDiameter(maxPointBarDiameter)
{
    setSBEID(id);
    // This class's own setBarInfo returns at once while there is no description, so the first one
    // has to go in through the base.
    ZuSBEBar::setBarInfo(std::move(info));
    initDefaultHook(true, true);
}

ZuSBELineBar::ZuSBELineBar(ZuSBEBaseBarContainer* container) : m_pBarContnr(container) {}

ZuSBELineBar::~ZuSBELineBar() = default;

void ZuSBELineBar::setBarInfo(std::unique_ptr<ZuSBEBarInfo> info)
{
    if (!getSBEBarInfo() || !info)
        return;

    // Compared before the move, which replaces the old description and leaves info null.
    const bool isOtherLevel = info->getBarLevel(0) != getBarLevel(0);
    ZuSBEBar::setBarInfo(std::move(info));
    refreshEndBar();
    // getBarLevel now reads the new description. When the level changes, a hoop keeps its hooks
    // unless the new level is HRBF335; any other bar gets the default hooks again.
    if (isOtherLevel && (!m_bIsHoopBar || getBarLevel(0) == HRBF335))
        initDefaultHook(true, true);
}

// Put together at each call, so the geometric questions below are answered for the present
// segments, diameter and hook lines.
LineBarPath ZuSBELineBar::path() const
{
    return {m_listGeoObjs, m_eSegPolyType, getDiameter(0), m_vecStartHookLines, m_vecEndHookLines};
}

ZuAssistLine* ZuSBELineBar::getAssistLine(int index) const
{
    return dynamic_cast<ZuAssistLine*>(m_listGeoObjs.value(index));
}

hxr::CCurve2d* ZuSBELineBar::getLine(int index) const
{
    return curveOfSegment(m_listGeoObjs.value(index));
}

hxr::CRefPtr<hxr::CCoedgeList> ZuSBELineBar::getLines() const
{
    return copiesOfCurves(m_listGeoObjs);
}

Point ZuSBELineBar::getMidPt(bool avoidSegmentEnds) const
{
    const hxr::CRefPtr<hxr::CCoedgeList> lines = getLines();
    // Half the length is walked along the segments: with 100 and 300 rest starts at 200, the first
    // segment leaves 100, and the point lies 100 along the second.
    double rest = lines->Perimeter() / 2;
    for (int i = 0; i < lines->CoedgeCount(); ++i) {
        const hxr::CCurve2d* segment = lines->GetCurve(i);
        const double behind = segment->Length() - rest;
        // The tolerance keeps a middle that falls on a joint in the segment before it: with two of
        // 100, behind is 0 at the first.
        if (behind >= -kFinestTolerance) {
            // With 195 and 205 the middle lies 5 into the second segment. That is less than 10
            // from its end, so on request the point 102.5 along it is returned instead.
            const bool isNearEnd = std::min(rest, behind) < kNearSegmentEnd - kFinestTolerance;
            return avoidSegmentEnds && isNearEnd ? middlePoint(segment) : tqv::pointAtLength(segment, rest);
        }
        rest = -behind;
    }
    return {};
}

void ZuSBELineBar::setSegPolyType()
{
    if (!isBarContnrNullptr())
        m_eSegPolyType = segPolyTypeOf(m_listGeoObjs, alignOffset());
}

AlignOffset ZuSBELineBar::alignOffset() const
{
    if (isBarContnrNullptr())
        return {};
    // The distance needs only the container; side and arc coefficient keep their defaults when it
    // has no poly manager.
    AlignOffset offset;
    const PlacedNow placed = m_pBarContnr->placedNow(*this);
    offset.distance = aroundBars(placed.diameter, placed.wrapped);
    if (const ZuSBEPolyManager* manager = m_pBarContnr->polyManager()) {
        offset.rightSide = manager->getAlignOffsetSeg();
        offset.arcCoefficient = manager->getArcLineBarOffsetCoefficient();
    }
    return offset;
}

void ZuSBELineBar::addHookedPointBar(ZuSBEPointBar* bar)
{
    if (bar && std::ranges::count(m_vecHookedBars, bar) == 0)
        m_vecHookedBars.push_back(bar);
}

void ZuSBELineBar::forgetPointBar(const ZuSBEBar& bar)
{
    // Also removes the repeat that adjustHookedPointBars adds. The bar must still exist, as its id
    // is read next.
    std::erase(m_vecHookedBars, &bar);
    m_listBarArr.removeAll(bar.getSBEID());
}

// Repeats the first bar at the end: A, B, C becomes A, B, C, A. It does not go through
// addHookedPointBar, which refuses duplicates, and each further call adds one more.
void ZuSBELineBar::adjustHookedPointBars()
{
    if (m_vecHookedBars.empty())
        pelk::debugWarn("m_vecHookedBars为空");
    else
        m_vecHookedBars.push_back(m_vecHookedBars.front());
}

// maxDiameter comes in as the value to exceed and goes out as the largest found. From 20, bars of
// 18, 25 and 25 give the first 25; when none is thicker the result is null and the value stays.
ZuSBEPointBar* ZuSBELineBar::getMaxDiameterHookedBar(double& maxDiameter) const
{
    ZuSBEPointBar* thickest = nullptr;
    for (ZuSBEPointBar* bar : m_vecHookedBars) {
        if (compareWithTolerance(bar->getDiameter(0), maxDiameter, hxr::g_DistEpsilon) > 0) {
            thickest = bar;
            maxDiameter = bar->getDiameter(0);
        }
    }
    return thickest;
}

hxr::CCurve2d* ZuSBELineBar::getRelativeSeg(const hxr::CPolygon* outline, const hxr::CCurve2d* guideLine,
                                            int edge, double extraOffset) const
{
    return path().segmentAlong(outline, guideLine, edge, extraOffset);
}

hxr::CCurve2d* ZuSBELineBar::getRelativeRectBarSeg(const hxr::CCurve2d* guideLine) const
{
    return path().nearerParallelSide(guideLine);
}

bool ZuSBELineBar::hasExpectedHookArcSegs(const hxr::CCurve2d* curve) const
{
    return path().hooksBendAround(curve);
}

bool ZuSBELineBar::hasExpectedHookLineSegs(const hxr::CCurve2d* curve, const hxr::CPolygon* outline,
                                           int edge) const
{
    return path().hookTailsReach(curve, outline, edge);
}

bool ZuSBELineBar::canHookPointBar(const ZuSBEPointBar* bar) const
{
    // The assist point is checked first, so getPoint is not asked of a bar without one.
    return bar && bar->getAssistPoint(0) && standsInBend(bar->getPoint(0), path().bendCentres());
}

bool ZuSBELineBar::canPossiblyHookPointBar(const ZuSBEPointBar* bar, const Point& point) const
{
    return bar && bar->getAssistPoint(0) && path().canEnclose(bar->getPoint(0), point);
}

bool ZuSBELineBar::isFreeHoopBar(const hxr::CPolygon* outline) const
{
    return path().leaves(outline);
}

Point ZuSBELineBar::getHoopBarPos(hxr::CCurve2d*& segment) const
{
    return path().labelPlace(segment);
}

// Outer and inner hoops, the point bars that a hoop wraps, and lines that end at the outline.

#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"

#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/EntityObjects/HoopWrap.h"
#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"
#include "DomainModel/EntityObjects/ZuSBEPointBarEO.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/Touching.h"
#include "PlaneAlgorithms/Offset.h"

#include <algorithm>

namespace {

constexpr double kHoopMargin = 5;
constexpr int kSidesOfOuterHoop = 3; // that run along guide lines

bool runsAlongGuideLine(const hxr::CCurve2d* curve, const QList<ZuGuildLine*>& guideLines, double tolerance)
{
    return std::ranges::any_of(guideLines, [&](const ZuGuildLine* guideLine) {
        return isCurveOverLap(curve, guideLine, tolerance);
    });
}

// Bars whose first assist point does not follow guide lines are left out, so a hoop is not offered
// them for hooking.
std::vector<ZuSBEPointBarEO*> barsOnFormulas(const std::list<ZuSBEPointBarEO*>& bars)
{
    std::vector<ZuSBEPointBarEO*> placed;
    std::ranges::copy_if(bars, std::back_inserter(placed), [](const ZuSBEPointBarEO* bar) {
        return followsGuideLines(bar->getAssistPoint(0));
    });
    return placed;
}

} // namespace

// The tolerance depends on the section's largest diameters and not on the single hoop, so one
// value serves the whole loop.
void ZuSBESectionBarEO::recalcInnerOuterHoopBarState()
{
    const double tolerance = hoopTolerance();
    for (ZuSBELineBarEO* bar : m_lstLineBars)
        classifyHoop(*bar, tolerance);
}

void ZuSBESectionBarEO::recalcInnerOuterSingleHoopBarState(ZuSBELineBarEO* bar)
{
    if (!missing(bar, "pBarLine为空"))
        classifyHoop(*bar, hoopTolerance());
}

// How far a hoop side may lie from a guide line and still count as running along it. It comes from
// the largest diameters, so a change to one bar can shift the result for other hoops too.
double ZuSBESectionBarEO::hoopTolerance() const
{
    return aroundBars(getMaxLineBarDiameter(), getMaxPointBarDiameter()) + kHoopMargin;
}

// A rectangle or closed path is outer when at least three of its sides overlap guide lines: a
// four-sided hoop with three such sides is outer, one with two is inner. Open and single paths,
// and closed ones with fewer than three lines, keep the flag they had.
void ZuSBESectionBarEO::classifyHoop(ZuSBELineBarEO& bar, double tolerance)
{
    const zu::TSegPolyType type = bar.getSegPolyType();
    // A circle is outer without counting sides; it then leaves at the test below, because it is
    // not a closed path in that sense.
    if (type == zu::SegPolyCircle)
        bar.setOutsideBar(true);
    const bool isClosedPath = type == zu::SegPolyRectangle || type == zu::SegPolyClosed;
    if (!isClosedPath || bar.getLineCount() < kSidesOfOuterHoop ||
        missing(m_pPolygonMgr, "m_pPolygonMgr为空"))
        return;

    const QList<ZuGuildLine*>& guideLines = m_pPolygonMgr->getGuildLineObjs();
    int sides = 0;
    for (int i = 0; i < bar.getLineCount(); ++i) {
        const hxr::CCurve2d* curve = bar.getLine(i);
        // The bool adds 0 or 1, so a side that overlaps several guide lines still counts once, and
        // a null curve adds nothing.
        sides += curve && runsAlongGuideLine(curve, guideLines, tolerance);
    }
    bar.setOutsideBar(sides >= kSidesOfOuterHoop);
}

// The distance is the cover plus half the thickest line bar: a cover of 25 and a diameter of 10
// give 25 + 5 = 30. The polygon manager must exist before the call.
hxr::CRefPtr<hxr::CPolygon> ZuSBESectionBarEO::createSectionOffsitePolygon() const
{
    return hxr::CRefPtr<hxr::CPolygon>(
        tqv::offsetPolygon(m_pPolygonMgr->getPolygon(), m_dProtectThickness + getMaxLineBarDiameter() / 2));
}

// Found hoops are appended in the order of the section's list, and what the caller already has in
// the vector stays. An index out of range adds nothing.
void ZuSBESectionBarEO::getRelativeHoopBars(int guideLine, std::vector<ZuSBELineBarEO*>& hoops)
{
    if (guideLine < 0 || guideLine >= m_pPolygonMgr->getGuildLineCount())
        return;
    hxr::CCurve2d* guideCurve = m_pPolygonMgr->getGuildLineByIndex(guideLine)->line().get();
    hxr::CPolygon* outline = m_pPolygonMgr->getPolygon();
    if (!guideCurve || missing(outline, "pPolygon为空"))
        return;

    // Picked once before the loop, since the choice does not depend on the hoop.
    const std::vector<ZuSBEPointBarEO*> pointBars = barsOnFormulas(m_lstPointBars);
    const double maxPointBarDiameter = getMaxPointBarDiameter();
    for (ZuSBELineBarEO* hoop : m_lstLineBars) {
        if (!hoop->getRelativeSeg(outline, guideCurve, guideLine, maxPointBarDiameter))
            continue;
        // Hooking has to come first: the next step decides from the hooked bars whether the hoop
        // belongs in the result.
        hookPointBars(*hoop, *guideCurve, pointBars);
        if (encloseHookedBars(*hoop))
            hoops.push_back(hoop);
    }
}

void ZuSBESectionBarEO::hookPointBars(ZuSBELineBarEO& hoop, const hxr::CCurve2d& guideCurve,
                                      const std::vector<ZuSBEPointBarEO*>& pointBars) const
{
    // Both the hoop and the outline must be round; a round hoop in a rectangular outline is not
    // wrapped as a circle.
    const bool isCircle =
        hoop.getSegPolyType() == zu::SegPolyCircle && m_pPolygonMgr->getPolygon()->IsCircle();
    const HoopWrap wrap{hoop.getBendCentres(),
                        hoop.getFormula(0),
                        hoop.getDiameter(0),
                        isCircle,
                        guideCurve,
                        m_pPolygonMgr->getGuildLineObjs()};
    hookWrappedBars(hoop, wrap, pointBars);
}

ZuSBESectionBarEO::EnLimitedState ZuSBESectionBarEO::whichSideOfLineIsLimited(const hxr::CPolygon* outline,
                                                                              const hxr::CCurve2d* line) const
{
    // A null line or outline counts as not limited, so isLimitedLine and isRectHoopLineLimited
    // answer false for it without tests of their own.
    if (missing(line, "pLine为空") || missing(outline, "pSectionPolygon为空"))
        return LimitedAtNoEnd;
    // The leading :: is needed, because the plain name would find this member and not the free
    // function with four parameters.
    return ::whichSideOfLineIsLimited(outline, line, getMaxPointBarDiameter(), getMaxLineBarDiameter());
}

bool ZuSBESectionBarEO::isLimitedLine(const hxr::CPolygon* outline, const hxr::CCurve2d* line) const
{
    return whichSideOfLineIsLimited(outline, line) == LimitedAtBothEnds;
}

bool ZuSBESectionBarEO::isRectHoopLineLimited(const hxr::CPolygon* outline, const hxr::CCurve2d* line1,
                                              const hxr::CCurve2d* line2) const
{
    const EnLimitedState limit1 = whichSideOfLineIsLimited(outline, line1);
    const EnLimitedState limit2 = whichSideOfLineIsLimited(outline, line2);
    // One line limited at both ends is enough. Otherwise both lines must be limited at the same
    // single end; two lines limited at different ends, or at none, give false.
    return limit1 == LimitedAtBothEnds || limit2 == LimitedAtBothEnds ||
           (limit1 == limit2 && limit1 != LimitedAtNoEnd);
}

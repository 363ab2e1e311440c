// Line members have a cover formula for every side. Its diameters are those of the outermost bars that lie between
// the outline and the guide line as it is now.

#include "DomainModel/BusinessRules/EditRule/ZuSBEBHCEditRule.h"

#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/EntityObjects/TrialPlacing.h"
#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ZuSBECommon/ElementType.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBEGeoCommon/CoverRegion.h"
#include "DomainModel/ZuSBEGeoCommon/GuideOffset.h"

#include <algorithm>

namespace {

constexpr std::size_t kMostTrials = 16; // two or three are the rule

using CurvePtr = hxr::CRefPtr<hxr::CCurve2d>;
using Point = hxr::CVec2<double>;

const hxr::CCurve2d* guideCurve(const ZuSBEPolygonManager& outline, int side)
{
    const ZuGuildLine* line = outline.getGuildLineByIndex(side);
    return missing(line->line(), "pLine为空") ? nullptr : line->line().get();
}

// The bars of the section as every side looks at them.
struct PlacedBars
{
    explicit PlacedBars(const ZuSBESectionBarEO& section)
    {
        for (const ZuSBEPointBarEO* bar : section.getPointBars()) {
            const double diameter = bar->getDiameter(0);
            for (int i = 0; i < bar->getPointCount(); ++i)
                points.emplace_back(bar->getPoint(i), diameter);
        }
        for (const ZuSBELineBarEO* bar : section.getLineBars()) {
            const double diameter = bar->getDiameter(0);
            for (int i = 0; i < bar->getLineCount(); ++i) {
                if (const hxr::CCurve2d* curve = bar->getLine(i))
                    segments.emplace_back(curve, diameter);
            }
        }
    }

    std::vector<std::pair<Point, double>> points; // with diameters
    std::vector<std::pair<const hxr::CCurve2d*, double>> segments;
};

double usableOffset(const std::optional<double>& offset, const hxr::CCurve2d& edge,
                    const hxr::CPolygon& outline)
{
    return offset && !isOutOfPlace(edge, *offset, outline) ? *offset : 0;
}

double offsetByFormula(const ZuSBESectionBarEO& section, const PlacedBars& bars, int side,
                       const QString& formula)
{
    const ZuSBEPolygonManager& outline = *section.getSBEPolygonMgr();
    const hxr::CCurve2d* guide = guideCurve(outline, side);
    if (!guide)
        return 0;
    const CurvePtr edge = edgeOfSide(*outline.getPolygon(), outline.getGuildLineObjs(), side);
    const hxr::CRefPtr<hxr::CPolygon> region = regionBetween(*edge, *guide);

    OutermostBar lineBar(*edge, *region);
    if (asksForLineBar(formula)) {
        for (const auto& [curve, diameter] : bars.segments)
            lineBar.lookAtSegment(*curve, diameter);
    }
    OutermostBar pointBar(*edge, *region);
    if (asksForPointBar(formula)) {
        for (const auto& [place, diameter] : bars.points)
            pointBar.lookAtPoint(place, diameter);
    }
    return usableOffset(
        coverFormulaValue(formula, section.getProtectThickness(), lineBar.diameter(), pointBar.diameter()),
        *edge, *outline.getPolygon());
}

// False, too, while the guide lines are those of a former outline.
bool hasGuideLines(const ZuSBEPolygonManager* outline)
{
    return !missing(outline, "pPolyManager为空") && !missing(outline->getPolygon(), "pPolygon为空") &&
           outline->getGuildLineCount() == outline->getPolygon()->CoedgeCount();
}

// offsetOf(side, formula) gives the offset of one side.
template <class OffsetOf>
void setOffsets(ZuSBEPolygonManager& outline, const OffsetOf& offsetOf)
{
    const std::vector<QString>& formulas = outline.bhcsFormula();
    std::vector<double> offsets;
    for (int side = 0; side < outline.getGuildLineCount() && side < int(formulas.size()); ++side)
        offsets.push_back(offsetOf(side, formulas[side]));
    equalizeOffsetsOfCircle(offsets, *outline.getPolygon());
    for (std::size_t side = 0; side < offsets.size(); ++side)
        outline.setOffsetForSeg(offsets[side], int(side));
}

// As if the thickest bars lay along every side. From less, a hoop could stand outside the concrete, where no side
// finds it.
void setWidestOffsets(const ZuSBESectionBarEO& section, ZuSBEPolygonManager& outline)
{
    const double lineBar = section.getMaxLineBarDiameter();
    const double pointBar = section.getMaxPointBarDiameter();
    setOffsets(outline, [&](int side, const QString& formula) {
        return usableOffset(coverFormulaValue(formula, section.getProtectThickness(), lineBar, pointBar),
                            *outline.getPolyLineByIndex(side), *outline.getPolygon());
    });
}

} // namespace

void ZuSBEBHCEditRule::calcGuildLineOffsetForCustomLine(ZuSBESectionBarEO& section)
{
    ZuSBEPolygonManager* outline = section.getSBEPolygonMgr();
    if (!hasGuideLines(outline))
        return;
    const PlacedBars bars(section);
    setOffsets(*outline, [&](int side, const QString& formula) {
        return offsetByFormula(section, bars, side, formula);
    });
}

// Places the bars and measures them in turn, always from the same beginning, until offsets come a second time.
void ZuSBEBHCEditRule::settleGuildLineOffset(ZuSBESectionBarEO* section)
{
    if (!section || !isCustomLineElementType(section->getElementType()))
        return calcGuildLineOffset(section);
    ZuSBEPolygonManager* outline = section->getSBEPolygonMgr();
    if (!hasGuideLines(outline))
        return;

    setWidestOffsets(*section, *outline);
    std::vector<double>& offsets = outline->bhcs();
    std::vector<std::vector<double>> tried;
    TrialPlacing trial(*section);
    do {
        tried.push_back(offsets);
        trial.placeBars();
        calcGuildLineOffsetForCustomLine(*section);
    } while (std::ranges::find(tried, offsets) == tried.end() && tried.size() < kMostTrials);

    // Of offsets that alternate the larger holds: more cover is the safe side.
    for (auto round = std::ranges::find(tried, offsets); round != tried.end(); ++round)
        std::ranges::transform(offsets, *round, offsets.begin(),
                               [](double a, double b) { return std::max(a, b); });
}

bool ZuSBEBHCEditRule::isOffsetUsable(const ZuSBESectionBarEO& section, int side, double offset)
{
    const ZuSBEPolygonManager* outline = section.getSBEPolygonMgr();
    if (!outline || !outline->getPolyLineByIndex(side) || !outline->getGuildLineByIndex(side))
        return false;
    const hxr::CPolygon& polygon = *outline->getPolygon();
    return guideCurve(*outline, side) &&
           !isOutOfPlace(*edgeOfSide(polygon, outline->getGuildLineObjs(), side), offset, polygon);
}

// Line members have a cover formula for every side. Its diameters are those of the outermost bars that lie between
// the outline and the guide line as it is now.

#include "DomainModel/BusinessRules/EditRule/ZuSBEBHCEditRule.h"

#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/EntityObjects/DecisiveBars.h"
#include "DomainModel/EntityObjects/TrialPlacing.h"
#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ZuSBECommon/MemberKind.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBEGeoCommon/CoverRegion.h"
#include "DomainModel/ZuSBEGeoCommon/GuideOffset.h"
#include "DomainModel/ZuSBEGeoCommon/Settling.h"
#include "Geometry/CArc2d.h"
#include "PlaneAlgorithms/CurveDistance.h"
#include "PlaneAlgorithms/CurveRelation.h"

namespace {

using CurvePtr = hxr::CRefPtr<hxr::CCurve2d>;

const hxr::CCurve2d* guideCurve(const ZuSBEPolygonManager& outline, int side)
{
    return outline.getGuildLineByIndex(side)->line().get();
}

// The bars of the side stand between its edge and this. Where an edge without a guide line cuts a corner,
// that is the bar in the corner. Null without either.
CurvePtr limitOfBars(const ZuSBEPolygonManager& outline, int side)
{
    constexpr double kBeyond = 1;
    const ZuGuildLine& guide = *outline.getGuildLineByIndex(side);
    if (guide.line() || !guide.curveForFormulas())
        return guide.line();
    const hxr::CCurve2d& edge = *outline.getPolyLineByIndex(side);
    const hxr::CArc2d* arc = hxr::AsArc(edge);
    const double depth = arc ? arc->Radius() - kBeyond
                             : guide.distanceToSide(guide.curveForFormulas()->StartPoint()) + kBeyond;
    return guideLineAt(edge, depth, *outline.getPolygon());
}

double usableOffset(const std::optional<double>& offset, const hxr::CCurve2d& edge,
                    const hxr::CPolygon& outline)
{
    return offset && !isOutOfPlace(edge, *offset, outline) ? *offset : 0;
}

// Of two sides in line the nearer one has the place.
bool belongsTo(const hxr::CVec2<double>& place, const ZuSBEPolygonManager& outline, int side, int otherSide)
{
    const auto distanceTo = [&](int edge) {
        return tqv::distanceToCurve(place, outline.getPolyLineByIndex(edge), hxr::Extent::Bounded);
    };
    return tqv::distanceToCurve(place, guideCurve(outline, side), hxr::Extent::Carrier) <=
               hxr::g_DistEpsilon &&
           distanceTo(side) <= distanceTo(otherSide) + hxr::g_DistEpsilon;
}

bool isAnyLegFromTo(const PlacedBars& bars, const ZuSBEPolygonManager& outline, int side, int otherSide)
{
    return std::ranges::any_of(bars.lineBars, [&](const PlacedLineBar& bar) {
        return std::ranges::any_of(bar.legs, [&](const BarLeg& leg) {
            return belongsTo(leg.throughBars->StartPoint(), outline, side, otherSide) &&
                   belongsTo(leg.throughBars->EndPoint(), outline, otherSide, side);
        });
    });
}

// A line bar from one side to another in line with it, as past the arm of a cross, gets the same room at both: aslant
// it would come too near to the corner between them.
void levelSidesInLine(const ZuSBEPolygonManager& outline, const PlacedBars& bars,
                      std::vector<SideDiameters>& diameters)
{
    for (int side = 0; side < std::ssize(diameters); ++side) {
        for (int other = 0; other < side; ++other) {
            if (!guideCurve(outline, side) || !guideCurve(outline, other) ||
                !tqv::isCollineation(outline.getPolyLineByIndex(side), outline.getPolyLineByIndex(other),
                                     hxr::g_DistEpsilon, hxr::g_ParallelEpsilon) ||
                (!isAnyLegFromTo(bars, outline, side, other) && !isAnyLegFromTo(bars, outline, other, side)))
                continue;
            diameters[side].lineBar = std::max(diameters[side].lineBar, diameters[other].lineBar);
            diameters[side].pointBar = std::max(diameters[side].pointBar, diameters[other].pointBar);
            diameters[other] = diameters[side];
        }
    }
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

void setOffsetsFor(const ZuSBESectionBarEO& section, const PlacedBars& bars)
{
    ZuSBEPolygonManager& outline = *section.getSBEPolygonMgr();
    const hxr::CPolygon& polygon = *outline.getPolygon();
    std::vector<CurvePtr> edges;
    std::vector<SideDiameters> diameters;
    for (int side = 0; side < outline.getGuildLineCount(); ++side) {
        const CurvePtr limit = limitOfBars(outline, side);
        edges.push_back(edgeOfSide(polygon, outline.getGuildLineObjs(), side));
        diameters.push_back(limit ? diametersAlong(*edges.back(), *limit, bars) : SideDiameters());
    }
    levelSidesInLine(outline, bars, diameters);

    setOffsets(outline, [&](int side, const QString& formula) {
        const auto [lineBar, pointBar] = diameters[side];
        return usableOffset(coverFormulaValue(formula, section.getProtectThickness(), lineBar, pointBar),
                            *edges[side], polygon);
    });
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

// What settles: the offsets of the guide lines, and then what each line bar keeps off.
std::vector<double> settlingValues(const ZuSBESectionBarEO& section)
{
    std::vector<double> values = section.getSBEPolygonMgr()->bhcs();
    for (const ZuSBELineBarEO* bar : section.getLineBars())
        values.push_back(bar->getMaxPointBarDiameter());
    return values;
}

void setSettlingValues(const ZuSBESectionBarEO& section, const std::vector<double>& values)
{
    std::vector<double>& offsets = section.getSBEPolygonMgr()->bhcs();
    auto value = values.begin() + offsets.size();
    std::copy(values.begin(), value, offsets.begin());
    for (ZuSBELineBarEO* bar : section.getLineBars())
        bar->setMaxPointBarDiameter(*value++);
}

} // namespace

void ZuSBEBHCEditRule::calcGuildLineOffsetForCustomLine(ZuSBESectionBarEO& section)
{
    if (hasGuideLines(section.getSBEPolygonMgr()))
        setOffsetsFor(section, PlacedBars(section.getPointBars(), section.getLineBars()));
}

void ZuSBEBHCEditRule::settleGuildLineOffset(ZuSBESectionBarEO* section)
{
    if (!section || !kindOf(section->getElementType()).settlesWithGuideLines)
        return calcGuildLineOffset(section);
    ZuSBEPolygonManager* outline = section->getSBEPolygonMgr();
    if (!hasGuideLines(outline))
        return;

    setWidestOffsets(*section, *outline);
    for (ZuSBELineBarEO* bar : section->getLineBars())
        bar->setMaxPointBarDiameter(0); // from more, a bar that touches it would keep it there
    TrialPlacing trial(*section);
    const auto place = [&](const std::vector<double>& values) {
        setSettlingValues(*section, values);
        trial.placeBars();
    };
    const auto measure = [&] {
        const PlacedBars bars(section->getPointBars(), section->getLineBars());
        setOffsetsFor(*section, bars);
        auto placed = bars.lineBars.begin();
        for (ZuSBELineBarEO* bar : section->getLineBars())
            bar->setMaxPointBarDiameter((placed++)->wrapped);
        return settlingValues(*section);
    };
    setSettlingValues(*section, settle(settlingValues(*section), place, measure));
}

bool ZuSBEBHCEditRule::isOffsetUsable(const ZuSBESectionBarEO& section, int side, double offset)
{
    const ZuSBEPolygonManager* outline = section.getSBEPolygonMgr();
    if (!outline || !outline->getPolyLineByIndex(side) || !outline->getGuildLineByIndex(side))
        return false;
    const hxr::CPolygon& polygon = *outline->getPolygon();
    const CurvePtr edge = edgeOfSide(polygon, outline->getGuildLineObjs(), side);
    return guideCurve(*outline, side) && guideLineAt(*edge, offset, polygon) &&
           !isOutOfPlace(*edge, offset, polygon);
}

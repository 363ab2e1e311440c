#include "DomainModel/EntityObjects/DecisiveBars.h"

#include "DomainModel/ZuSBECommon/Touching.h"
#include "DomainModel/ZuSBEGeoCommon/CoverRegion.h"
#include "DomainModel/ZuSBEGeoCommon/GuideOffset.h"
#include "DomainModel/ZuSBEGeoCommon/ZuGuildLine.h"
#include "Geometry/CArc2d.h"
#include "PlaneAlgorithms/CurveDistance.h"
#include "PlaneAlgorithms/CurveLength.h"
#include "PlaneAlgorithms/CurveRelation.h"

#include <algorithm>

namespace {

using Point = hxr::CVec2<double>;
using CurvePtr = hxr::CRefPtr<hxr::CCurve2d>;

// Of the edge, for so much of the guide line. Around an arc that is more, but at most a quarter turn.
double lengthBeyondEnd(const hxr::CCurve2d& edge, const hxr::CCurve2d& guide, double depth)
{
    const hxr::CArc2d *arc = hxr::AsArc(edge), *inner = hxr::AsArc(guide);
    return arc && inner ? arc->Radius() * std::min(depth / inner->Radius(), hxr::CArc2d::FullTurn / 4)
                        : depth;
}

// A bar at a re-entrant corner, or where a rounding meets a deeper guide line, stands beyond the end of the edge.
hxr::CRefPtr<hxr::CPolygon> regionWithCorners(const hxr::CCurve2d& edge, const hxr::CCurve2d& guide)
{
    const hxr::CRefPtr<hxr::CCurve2d> longer(edge.Clone());
    const double depth = tqv::distanceToCurve(guide.StartPoint(), &edge, hxr::Extent::Carrier);
    for (const bool atEnd : {false, true})
        longer->Extend(lengthBeyondEnd(edge, guide, depth), atEnd);
    return regionBetween(*longer, guide);
}

// Whether the leg reaches farther towards the edge than its bars do. Where it runs aslant, these can reach as far.
bool isOutsideBars(const BarLeg& leg, const PlacedLineBar& bar, const hxr::CCurve2d& edge)
{
    const Point onBars = middlePoint(leg.throughBars.get());
    const Point toLeg = middlePoint(leg.axis.get()) - onBars;
    const Point toEdge = tqv::closestPointTo(onBars, &edge, hxr::Extent::Carrier) - onBars;
    return roomFor(bar.diameter, bar.wrapped) * toLeg.Dot(toEdge) >
           bar.wrapped / 2 * toLeg.Length() * toEdge.Length();
}

// Whether it lies nearer to the edge than all that the search has seen. Outside its bars it counts from these: the
// present distance can be too small.
bool isOutermost(const PlacedLineBar& bar, const hxr::CCurve2d& edge, OutermostBar& search)
{
    const double aroundBars = 2 * roomFor(bar.diameter, bar.wrapped);
    bool isOutermost = false;
    for (const BarLeg& leg : bar.legs) {
        if (!search.mayReach(leg.throughBars->Box(), aroundBars))
            continue;
        if (!isOutsideBars(leg, bar, edge)) {
            isOutermost |= search.lookAtSegment(*leg.axis, bar.diameter);
            continue;
        }
        isOutermost |= search.lookAtSegment(*leg.throughBars, aroundBars);
        for (const Point& end : {leg.throughBars->StartPoint(), leg.throughBars->EndPoint()})
            isOutermost |= search.lookAtPoint(end, aroundBars);
    }
    for (const Point& bend : bar.bends)
        isOutermost |= search.lookAtPoint(bend, aroundBars);
    return isOutermost;
}

// The bars of the side stand between its edge and this. Where an edge without a guide line cuts a corner, that is the
// bar in the corner. Null without either.
CurvePtr limitOfBars(const hxr::CPolygon& outline, const ZuGuildLine& guideLine)
{
    constexpr double kBeyond = 1;
    const CurvePtr& guide = guideLine.curveForFormulas();
    if (guideLine.line() || !guide)
        return guide;
    const hxr::CCurve2d& edge = *guideLine.getOffsetBaseLine();
    const hxr::CArc2d* arc = hxr::AsArc(edge);
    const double depth =
        arc ? arc->Radius() - kBeyond : guideLine.distanceToSide(guide->StartPoint()) + kBeyond;
    return guideLineAt(edge, depth, outline);
}

// Of two sides in line the nearer one has the place.
bool belongsTo(const Point& place, const ZuGuildLine& side, const ZuGuildLine& otherSide)
{
    return tqv::distanceToCurve(place, side.line().get(), hxr::Extent::Carrier) <= hxr::g_DistEpsilon &&
           side.distanceToSide(place) <= otherSide.distanceToSide(place) + hxr::g_DistEpsilon;
}

bool isAnyLegFromTo(const std::vector<PlacedLineBar>& lineBars, const ZuGuildLine& side,
                    const ZuGuildLine& otherSide)
{
    return std::ranges::any_of(lineBars, [&](const PlacedLineBar& bar) {
        return std::ranges::any_of(bar.legs, [&](const BarLeg& leg) {
            return belongsTo(leg.throughBars->StartPoint(), side, otherSide) &&
                   belongsTo(leg.throughBars->EndPoint(), otherSide, side);
        });
    });
}

// A line bar from one side to another in line with it, as past the arm of a cross, gets the same room at both: aslant
// it would come too near to the corner between them.
void levelSidesInLine(const QList<ZuGuildLine*>& guideLines, const std::vector<PlacedLineBar>& lineBars,
                      std::vector<SideWithBars>& sides)
{
    for (int i = 0; i < guideLines.size(); ++i) {
        for (int j = 0; j < i; ++j) {
            const ZuGuildLine &side = *guideLines[i], &other = *guideLines[j];
            if (!side.line() || !other.line() ||
                !tqv::isCollineation(side.getOffsetBaseLine(), other.getOffsetBaseLine(), hxr::g_DistEpsilon,
                                     hxr::g_ParallelEpsilon) ||
                (!isAnyLegFromTo(lineBars, side, other) && !isAnyLegFromTo(lineBars, other, side)))
                continue;
            SideDiameters &diameters = sides[i].diameters, &others = sides[j].diameters;
            diameters.lineBar = std::max(diameters.lineBar, others.lineBar);
            diameters.pointBar = std::max(diameters.pointBar, others.pointBar);
            others = diameters;
        }
    }
}

} // namespace

SideDiameters diametersAlong(const hxr::CCurve2d& edge, const hxr::CCurve2d& guide, const PlacedBars& bars)
{
    const hxr::CRefPtr<hxr::CPolygon> region = regionWithCorners(edge, guide);
    OutermostBar pointBars(edge, *region);
    // The guide line makes room for its own bars. Thicker ones inside a hoop come as near to the edge as these.
    for (const bool areOnGuideLine : {true, false}) {
        for (const PlacedBar& bar : bars.pointBars) {
            if (pointBars.mayReach({bar.centre, bar.centre}, bar.diameter) &&
                (tqv::distanceToCurve(bar.centre, &guide, hxr::Extent::Carrier) <= hxr::g_DistEpsilon) ==
                    areOnGuideLine)
                pointBars.lookAtPoint(bar.centre, bar.diameter);
        }
    }

    SideDiameters diameters{0, pointBars.diameter()};
    OutermostBar lineBars(edge, *region);
    for (const PlacedLineBar& bar : bars.lineBars) {
        if (isOutermost(bar, edge, lineBars))
            diameters = {bar.diameter, std::max(pointBars.diameter(), bar.wrapped)};
    }
    return diameters;
}

std::vector<SideWithBars> sidesWithBars(const hxr::CPolygon& outline, const QList<ZuGuildLine*>& guideLines,
                                        const PlacedBars& bars)
{
    std::vector<SideWithBars> sides;
    for (int side = 0; side < guideLines.size(); ++side) {
        const CurvePtr edge = edgeOfSide(outline, guideLines, side);
        const CurvePtr limit = limitOfBars(outline, *guideLines[side]);
        SideDiameters diameters;
        if (limit && edge)
            diameters = diametersAlong(*edge, *limit, bars);
        else if (limit)
            diameters.pointBar = maxDiameterOn(*limit, hxr::Extent::Bounded, bars.pointBars);
        sides.push_back({edge, diameters});
    }
    levelSidesInLine(guideLines, bars.lineBars, sides);
    return sides;
}

#include "DomainModel/EntityObjects/DecisiveBars.h"

#include "DomainModel/ZuSBECommon/Touching.h"
#include "DomainModel/ZuSBEGeoCommon/CoverRegion.h"
#include "Geometry/CArc2d.h"
#include "PlaneAlgorithms/CurveDistance.h"
#include "PlaneAlgorithms/Offset.h"

#include <algorithm>

namespace {

using Point = hxr::CVec2<double>;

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

// Where the line bar comes to lie around its bars.
hxr::CRefPtr<hxr::CCurve2d> axisAround(const BarLeg& leg, double distance)
{
    const bool isLeft = tqv::signedDistanceToCurve(leg.axis->StartPoint(), leg.throughBars.get()) > 0;
    return hxr::CRefPtr(tqv::offSetCurve(leg.throughBars.get(), isLeft ? distance : -distance));
}

// Whether it lies nearer to the edge than all that the search has seen. Where it lies outside its bars it counts from
// these: the present distance can be too small.
bool isOutermost(const PlacedLineBar& bar, const hxr::CCurve2d& edge, OutermostBar& search)
{
    const double aroundBars = 2 * roomFor(bar.diameter, bar.wrapped);
    const auto liesOutside = [&edge](const Point& place, const Point& bar) {
        return tqv::distanceToCurve(place, &edge, hxr::Extent::Carrier) <
               tqv::distanceToCurve(bar, &edge, hxr::Extent::Carrier) - hxr::g_DistEpsilon;
    };
    bool isOutermost = false;
    for (const BarLeg& leg : bar.legs) {
        const auto& [axis, throughBars] = leg;
        const bool startsOutside = liesOutside(axis->StartPoint(), throughBars->StartPoint());
        const bool endsOutside = liesOutside(axis->EndPoint(), throughBars->EndPoint());
        if (startsOutside)
            isOutermost |= search.lookAtPoint(throughBars->StartPoint(), aroundBars);
        if (endsOutside)
            isOutermost |= search.lookAtPoint(throughBars->EndPoint(), aroundBars);
        if (!startsOutside || !endsOutside) {
            isOutermost |= search.lookAtSegment(*axis, bar.diameter);
            continue;
        }
        isOutermost |= search.lookAtSegment(*throughBars, aroundBars);
        // Where its bars stand deeper than the guide line, it can still lie in front of that line itself.
        if (const auto around = axisAround(leg, touching(bar.diameter, bar.wrapped)))
            isOutermost |= search.lookAtSegment(*around, bar.diameter);
    }
    for (const Point& bend : bar.bends)
        isOutermost |= search.lookAtPoint(bend, aroundBars);
    return isOutermost;
}

} // namespace

SideDiameters diametersAlong(const hxr::CCurve2d& edge, const hxr::CCurve2d& guide, const PlacedBars& bars)
{
    const hxr::CRefPtr<hxr::CPolygon> region = regionWithCorners(edge, guide);
    OutermostBar pointBars(edge, *region);
    for (const PlacedBar& bar : bars.pointBars)
        pointBars.lookAtPoint(bar.centre, bar.diameter);

    SideDiameters diameters{0, pointBars.diameter()};
    OutermostBar lineBars(edge, *region);
    for (const PlacedLineBar& bar : bars.lineBars) {
        if (isOutermost(bar, edge, lineBars))
            diameters = {bar.diameter, std::max(pointBars.diameter(), bar.wrapped)};
    }
    return diameters;
}

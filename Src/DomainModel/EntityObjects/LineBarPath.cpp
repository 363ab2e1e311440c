/*
 * Answers geometric questions about one line bar: which segment runs along a guide line, where its
 * bends are centred, whether it leaves an outline, encloses a place or is hit by a point. The
 * search along a guide line prefers parallel segments and falls back on crossing ones, for which
 * the hooks can decide. Each answer is worked out anew from the bar's own segments and hooks. Only
 * the bend centres need a path of copies, since the corners are read from its arcs.
 */
#include "DomainModel/EntityObjects/LineBarPath.h"

#include "DomainModel/ZuSBECommon/BarPath.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "DomainModel/ZuSBEGeoCommon/InsideOfOutline.h"
#include "Geometry/CArc2d.h"
#include "PlaneAlgorithms/CurveDistance.h"
#include "PlaneAlgorithms/CurveLength.h"
#include "PlaneAlgorithms/CurveRelation.h"
#include "PlaneAlgorithms/Intersection.h"
#include "PlaneAlgorithms/Offset.h"
#include "PlaneAlgorithms/Position.h"
#include "StaticTexts/FormulaKeywords.h"

#include <algorithm>
#include <ranges>

namespace {

using Point = hxr::CVec2<double>;

constexpr double kInBend = 3;     // from the centre of a bend to the bar in it
constexpr double kOnBendLine = 2; // from the centre of a bend to a line through the bar in it
constexpr int kCurvesOfHook = 2;  // bend and tail

bool areParallel(const hxr::CCurve2d* curve, const hxr::CCurve2d* other)
{
    return tqv::isParallel(curve, other, hxr::g_ParallelEpsilon, hxr::g_DistEpsilon);
}

bool isNearerTo(const hxr::CCurve2d* edge, const hxr::CCurve2d* curve, const hxr::CCurve2d* other)
{
    // Each curve is measured from its start point alone, which stands for the whole curve only
    // where that keeps one distance from the edge. Distances equal within the epsilon give false.
    const double distance = tqv::distanceToCurve(curve->StartPoint(), edge, hxr::Extent::Carrier);
    const double otherDistance = tqv::distanceToCurve(other->StartPoint(), edge, hxr::Extent::Carrier);
    return compareWithTolerance(distance, otherDistance, hxr::g_DistEpsilon) < 0;
}

// Null without a hook and for the many hooks of a tie.
const hxr::CArc2d* onlyBend(const HookCurves& hook)
{
    // Bend and tail can come in either order, so the second curve is asked when the first is no
    // arc.
    if (hook.size() != kCurvesOfHook)
        return nullptr;
    const hxr::CArc2d* bend = hxr::AsArc(*hook[0]);
    return bend ? bend : hxr::AsArc(*hook[1]);
}

} // namespace

hxr::CCurve2d* LineBarPath::segmentAlong(const hxr::CPolygon* outline, const hxr::CCurve2d* guideLine,
                                         int edge, double extraOffset) const
{
    if (missing(guideLine, "pGuildLine2d为空") || missing(outline, "pPolygon为空"))
        return nullptr;
    // The answer for a rectangle is final: when it does not have exactly two sides along the guide
    // line, the result is null and the search below is not tried.
    if (type == zu::SegPolyRectangle && outline->IsRectangle())
        return nearerParallelSide(guideLine);

    std::vector<hxr::CCurve2d*> crossing; // segments that do not run along the guide line
    for (int i = 0; i < segments.size(); ++i) {
        hxr::CCurve2d* segment = curve(i);
        const bool isFixed = formulaOf(segments[i]).contains(KW_WORLD_POINT); // it follows no guide line
        if (isFixed || missing(segment, "pCurSeg2d为空"))
            continue;
        // A parallel segment that is no nearer to the edge than the guide line is dropped: it is
        // neither the result nor a crossing one.
        if (!areParallel(segment, guideLine))
            crossing.push_back(segment);
        else if (isNearerTo(outline->GetCurve(edge), segment, guideLine))
            return segment;
    }
    if (crossing.empty())
        return nullptr;

    const auto hooksReach = [&](const hxr::CCurve2d* line) {
        return line && (hooksBendAround(line) || hookTailsReach(line, outline, edge));
    };
    // Hooks may reach the guide line itself or a line further inside: with a diameter of 10 and an
    // extra offset of 5 that one lies 15 inwards. Without an offset curve the second test is
    // false.
    const double inwards = inwardSign(*outline) * (diameter + extraOffset);
    const bool isHooked =
        hooksReach(guideLine) || hooksReach(hxr::CRefPtr(tqv::offSetCurve(guideLine, inwards)).get());
    // A segment that meets the guide line in one or two points is enough by itself, one that
    // misses it counts only with hooks that reach. The first in the bar's order wins.
    for (hxr::CCurve2d* segment : crossing) {
        const auto kind = tqv::intersect(segment, guideLine, hxr::g_DistEpsilon);
        if (kind == tqv::IntersectOnePoint || kind == tqv::IntersectTwoPoints ||
            (kind == tqv::IntersectNone && isHooked))
            return segment;
    }
    return nullptr;
}

hxr::CCurve2d* LineBarPath::nearerParallelSide(const hxr::CCurve2d* guideLine) const
{
    std::vector<hxr::CCurve2d*> sides;
    for (int i = 0; i < segments.size(); ++i) {
        hxr::CCurve2d* segment = curve(i);
        if (segment && areParallel(segment, guideLine))
            sides.push_back(segment);
    }
    if (sides.size() != 2)
        return nullptr;
    const auto distance = [guideLine](const hxr::CCurve2d* side) {
        return tqv::distanceToCurve(side->StartPoint(), guideLine, hxr::Extent::Bounded);
    };
    // Serves as the index: with distances 30 and 12 it is 1 and the second side is taken. Equal
    // distances keep the first.
    const bool isSecondNearer =
        compareWithTolerance(distance(sides[0]), distance(sides[1]), hxr::g_DistEpsilon) > 0;
    return sides[isSecondNearer];
}

bool LineBarPath::hooksBendAround(const hxr::CCurve2d* line) const
{
    const hxr::CArc2d* bends[] = {onlyBend(startHook), onlyBend(endHook)};
    // Both ends need a hook with a bend, but then one bend is enough: it meets the line, or its
    // centre lies within kOnBendLine of it.
    if (!bends[0] || !bends[1])
        return false;
    return std::ranges::any_of(bends, [line](const hxr::CArc2d* bend) {
        return tqv::intersect(bend, line, hxr::g_DistEpsilon) != tqv::IntersectNone ||
               tqv::pointCurvePosition(bend->CenterPt(), line, hxr::Extent::Bounded, kOnBendLine) !=
                   hxr::PointOffCurve;
    });
}

bool LineBarPath::hookTailsReach(const hxr::CCurve2d* line, const hxr::CPolygon* outline, int edge) const
{
    // Each straight piece of either hook is tried, so unlike the test of the bends this one also
    // works for a tie and for a hook at one end only. Without an outline only a crossing counts.
    const auto isReached = [&](const hxr::CRefPtr<hxr::CCurve2d>& tail) {
        if (tail->Type() != hxr::CCurve2d::StraightLine)
            return false;
        return tqv::intersect(tail.get(), line, hxr::g_DistEpsilon) == tqv::IntersectOnePoint ||
               (outline && areParallel(tail.get(), line) &&
                isNearerTo(outline->GetCurve(edge), tail.get(), line));
    };
    return std::ranges::any_of(startHook, isReached) || std::ranges::any_of(endHook, isReached);
}

std::vector<Point> LineBarPath::bendCentres() const
{
    std::vector<Point> centres;
    const auto addBend = [&centres](const hxr::CCurve2d& piece) {
        if (const hxr::CArc2d* bend = hxr::AsArc(piece))
            centres.push_back(bend->CenterPt());
    };
    // Of a tie only the hooks of its first segment count.
    for (const HookCurves* hooks : {&startHook, &endHook}) {
        for (const auto& piece : *hooks | std::views::take(kCurvesOfHook))
            addBend(*piece);
    }
    // A single segment has no corners, so only its hooks count, even when it is an arc itself.
    if (segments.size() < 2)
        return centres;

    // The path is built from copies, so the bar's own segments stay as they are.
    const hxr::CRefPtr<hxr::CCoedgeList> path(
        ZuSBECommon::fixLineBarLines(copiesOfCurves(segments).get(), diameter));
    for (int i = 0; i < path->CoedgeCount(); ++i)
        addBend(*path->GetCurve(i));
    return centres;
}

bool LineBarPath::leaves(const hxr::CPolygon* outline) const
{
    for (int i = 0; i < segments.size(); ++i) {
        const hxr::CCurve2d* segment = curve(i);
        // Only a segment that is wholly inside passes; each other position already counts as
        // leaving. Missing curves are skipped, and a bar without segments does not leave.
        if (segment && tqv::linePolyPosition(segment, outline) != hxr::CurveInside)
            return true;
    }
    return false;
}

Point LineBarPath::labelPlace(hxr::CCurve2d*& segment) const
{
    // Without segments the caller's pointer is left untouched, so it has to be set before the
    // call. Otherwise the segment at half the count is taken: the second of three, the third of
    // four.
    if (segments.size() == 0)
        return {};
    segment = curve(segments.size() / 2);
    return missing(segment, "pRelativeBarSeg为空") ? Point() : middlePoint(segment);
}

bool LineBarPath::canEnclose(const Point& place, const Point& other) const
{
    const hxr::CCurve2d* segment = curve(0);
    if (!segment)
        return false;
    if (const hxr::CArc2d* arc = hxr::AsArc(*segment))
        return compareWithTolerance(arc->CenterPt().DistanceTo(place), arc->Radius(), hxr::g_DistEpsilon) < 0;
    // The product is positive only when both places are on the same side: -4 and -5 give 20, -4
    // and 5 give -20. A place on the line gives 0 and is not enclosed.
    const double sides =
        tqv::signedDistanceToCurve(place, segment) * tqv::signedDistanceToCurve(other, segment);
    return compareWithTolerance(sides, 0, hxr::g_DistEpsilon) > 0;
}

std::optional<double> LineBarPath::hitDistance(const Point& point, double tolerance) const
{
    // Distances are measured to the axis: a diameter of 20 and a tolerance of 5 reach 15 from it.
    // The result is the distance to the axis too, not to the surface.
    const double reach = diameter / 2 + tolerance;
    for (int i = 0; i < segments.size(); ++i) {
        const double distance = tqv::distanceToCurve(point, curve(i), hxr::Extent::Bounded);
        if (reach - distance > kLengthTolerance)
            return distance;
    }
    return std::nullopt;
}

double LineBarPath::strayFrom(const hxr::CCurve2d& line) const
{
    // Each segment counts with the worst of three points, and the best segment wins: 1, 2, 9 on
    // one and 3, 3, 4 on another give 4. Without segments the largest double remains.
    double least = std::numeric_limits<double>::max();
    for (int i = 0; i < segments.size(); ++i) {
        const auto distance = [segment = curve(i)](const Point& point) {
            return tqv::distanceToCurve(point, segment, hxr::Extent::Bounded);
        };
        least = std::min(least, std::max({distance(line.StartPoint()), distance(middlePoint(&line)),
                                          distance(line.EndPoint())}));
    }
    return least;
}

bool standsInBend(const Point& place, const std::vector<Point>& bendCentres)
{
    return std::ranges::any_of(bendCentres,
                               [&](const Point& centre) { return centre.IsEqualTo(place, kInBend); });
}

double hookRadius(const HookCurves& hook)
{
    for (const auto& curve : hook) {
        if (const hxr::CArc2d* bend = hxr::AsArc(*curve))
            return bend->Radius();
    }
    return 0;
}

/*
 * Tells edges that merely cut or round a corner from real sides, by the angles at both ends of the
 * edge and by its length against its neighbours. goesRoundCorner does the main test; the public
 * functions differ in the share of the neighbours' length they allow and in what they add for
 * short edges and inner corners. Neighbours are found modulo the edge count, so the first and last
 * edge are neighbours too.
 */
#include "DomainModel/ZuSBEGeoCommon/CutCorner.h"

#include "DomainModel/ZuSBEGeoCommon/InsideOfOutline.h"
#include "Geometry/CArc2d.h"

#include <cmath>
#include <numbers>

namespace {

constexpr double kStraightOn = 0.01; // radians
constexpr double kSharpestTurn = std::numbers::pi * 125 / 180;
constexpr double kLongestChamfer = 90; // from end to end, for one bar
constexpr double kLongestRounding = 100;
constexpr double kLongestShare = 0.95; // longer ones are sides, as those of a circle in straight pieces

using Vector = hxr::CVec2<double>;

// Signed angle between the directions, from -pi to pi: positive for a turn to the left.
double turn(const Vector& from, const Vector& to)
{
    return std::atan2(from.Cross(to), from.Dot(to));
}

Vector chord(const hxr::CCurve2d& curve)
{
    return curve.EndPoint() - curve.StartPoint();
}

bool areOfOneCircle(const hxr::CCurve2d& curve1, const hxr::CCurve2d& curve2)
{
    const hxr::CArc2d* arc1 = hxr::AsArc(curve1);
    const hxr::CArc2d* arc2 = hxr::AsArc(curve2);
    return arc1 && arc2 && arc1->CenterPt().IsEqualTo(arc2->CenterPt(), hxr::g_DistEpsilon);
}

bool isShort(const hxr::CCurve2d& curve)
{
    return chord(curve).Length() < (hxr::AsArc(curve) ? kLongestRounding : kLongestChamfer);
}

// A turn to the left is positive, and inwardSign flips it for a clockwise outline, so a negative
// product means that the outline turns away from its inside here.
bool isAtInnerCorner(const hxr::CPolygon& outline, int edge)
{
    const int count = outline.CoedgeCount();
    const Vector before = outline.GetCurve((edge + count - 1) % count)->EndVt();
    return turn(before, chord(*outline.GetCurve(edge))) * inwardSign(outline) < 0;
}

// As an arc that goes on smoothly from both neighbours, or shorter than this share of both
bool goesRoundCorner(const hxr::CPolygon& outline, int edge, double share)
{
    const int count = outline.CoedgeCount();
    const hxr::CCurve2d& before = *outline.GetCurve((edge + count - 1) % count);
    const hxr::CCurve2d& curve = *outline.GetCurve(edge);
    const hxr::CCurve2d& after = *outline.GetCurve((edge + 1) % count);
    const double first = turn(before.EndVt(), chord(curve));
    const double second = turn(chord(curve), after.FirstDerivative(0));
    // Both turns must go the same way, or the edge is a step between two sides, and neither may be
    // almost straight. A chamfer across a right angle turns by 45 + 45 = 90 degrees and passes;
    // above 125 degrees the corner is too sharp.
    if (first * second <= 0 || std::min(std::abs(first), std::abs(second)) < kStraightOn ||
        std::abs(first + second) > kSharpestTurn)
        return false;

    const bool isSmooth = std::abs(turn(before.EndVt(), curve.FirstDerivative(0))) < kStraightOn &&
                          std::abs(turn(curve.EndVt(), after.FirstDerivative(0))) < kStraightOn;
    // A smooth arc needs no comparison of lengths, but one that shares its centre with a neighbour
    // is just a piece of a longer arc.
    if (isSmooth)
        return !areOfOneCircle(before, curve) && !areOfOneCircle(curve, after);
    // The epsilon keeps out edges as long as their neighbours, such as those of a regular octagon.
    // Between sides of 100, an edge of 96 passes with a share of 1 but not with 0.95.
    return chord(curve).Length() <
           share * std::min(chord(before).Length(), chord(after).Length()) - hxr::g_DistEpsilon;
}

} // namespace

bool standsForCorner(const hxr::CPolygon& outline, int edge)
{
    return goesRoundCorner(outline, edge, 1);
}

bool cutsCorner(const hxr::CPolygon& outline, int edge)
{
    // The length matters only at an inner corner: there a long edge is refused, while at an outer
    // corner it still counts.
    return goesRoundCorner(outline, edge, kLongestShare) &&
           (isShort(*outline.GetCurve(edge)) || !isAtInnerCorner(outline, edge));
}

bool takesOneBar(const hxr::CPolygon& outline, int edge)
{
    return isShort(*outline.GetCurve(edge)) && cutsCorner(outline, edge);
}

bool hasCutCorners(const hxr::CPolygon& outline)
{
    for (int edge = 0; edge < outline.CoedgeCount(); ++edge) {
        if (cutsCorner(outline, edge))
            return true;
    }
    return false;
}

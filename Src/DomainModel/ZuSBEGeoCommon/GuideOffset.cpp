#include "DomainModel/ZuSBEGeoCommon/GuideOffset.h"

#include "Common/VSRNumber.h"
#include "Common/VSRText.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "DomainModel/ZuSBECommon/ValueText.h"
#include "DomainModel/ZuSBEGeoCommon/InsideOfOutline.h"
#include "PlaneAlgorithms/CurveDistance.h"
#include "PlaneAlgorithms/CurveLength.h"
#include "PlaneAlgorithms/CurveRelation.h"
#include "PlaneAlgorithms/Intersection.h"
#include "PlaneAlgorithms/Offset.h"
#include "PlaneAlgorithms/Position.h"
#include "StaticTexts/FormulaKeywords.h"

#include <numbers>

namespace {

using Point = hxr::CVec2<double>;

constexpr std::size_t kSidesOfCircle = 2;
constexpr double kArcAlignFactor = (std::numbers::sqrt2 + 0.5) * 0.5; // of the distance of straight segments

int compare(double a, double b)
{
    return compareWithTolerance(a, b, hxr::g_DistEpsilon);
}

double distanceAcross(const Point& point, const hxr::CCurve2d& curve)
{
    return tqv::distanceToCurve(point, &curve, hxr::Extent::Carrier);
}

bool standsOn(const PlacedBar& bar, const hxr::CCurve2d& curve, hxr::Extent extent)
{
    return compare(tqv::distanceToCurve(bar.centre, &curve, extent), 0) == 0;
}

bool standsSquareToAnEnd(const PlacedBar& bar, const hxr::CCurve2d& curve)
{
    const Point foot = tqv::closestPointTo(bar.centre, &curve, hxr::Extent::Carrier);
    return std::min(foot.DistanceTo(curve.StartPoint()), foot.DistanceTo(curve.EndPoint())) <=
           hxr::g_DistEpsilon;
}

double roomAround(const HoopAtGuideLine& hoop, double barDiameter)
{
    return hoop.diameter + barDiameter / 2;
}

// The arc ends at the bars on the guide line that it is aligned to.
double roomForArcMeetingOnce(const HoopAtGuideLine& hoop, const hxr::CArc2d& arc, const hxr::CCurve2d& guide)
{
    std::vector<PlacedBar> aligned;
    std::ranges::copy_if(hoop.hookedBars, std::back_inserter(aligned), [&](const PlacedBar& bar) {
        return standsOn(bar, guide, hxr::Extent::Bounded) &&
               compare(tqv::distanceToCurve(bar.centre, &arc, hxr::Extent::Bounded),
                       kArcAlignFactor * (bar.diameter + hoop.diameter) / 2) == 0;
    });
    if (aligned.size() == 1)
        return roomAround(hoop, aligned[0].diameter);
    if (aligned.size() != 2)
        return 0;

    const hxr::CArc2d circle(arc.CenterPt(), arc.Radius(), 0, hxr::CArc2d::FullTurn, arc.ClockSign());
    std::vector<Point> points;
    if (tqv::firstExtIntersect(&guide, &circle, points, hxr::g_DistEpsilon) != tqv::IntersectTwoPoints)
        return 0;
    return hoop.diameter / 2 + distanceAcross(tqv::middlePoint(points[0], points[1]), arc);
}

double roomForArcMeetingTwice(const HoopAtGuideLine& hoop, const hxr::CCurve2d& guide, const Point& between)
{
    const double bulge = distanceAcross(between, *hoop.segment);
    switch (compare(bulge, distanceAcross(between, guide))) {
    case -1:
        return hoop.diameter / 2 + bulge;
    case 1:
        return roomAround(hoop, maxDiameterOn(guide, hxr::Extent::Carrier, hoop.hookedBars));
    default:
        return 0;
    }
}

double roomForArc(const HoopAtGuideLine& hoop, const hxr::CArc2d& arc, const hxr::CCurve2d& guide)
{
    std::vector<Point> points;
    tqv::intersect(&arc, &guide, points, hxr::g_DistEpsilon);
    if (points.size() == 1)
        return roomForArcMeetingOnce(hoop, arc, guide);
    if (points.size() == 2)
        return roomForArcMeetingTwice(hoop, guide, tqv::middlePoint(points[0], points[1]));
    return hoop.hooksBendAroundGuideLine
               ? roomAround(hoop, maxDiameterOn(guide, hxr::Extent::Bounded, hoop.hookedBars))
               : 0;
}

bool areParallel(const hxr::CCurve2d& a, const hxr::CCurve2d& b)
{
    return tqv::isParallel(&a, &b, hxr::g_ParallelEpsilon, hxr::g_DistEpsilon);
}

double roomFor(const HoopAtGuideLine& hoop, const hxr::CCurve2d& guide, const hxr::CCurve2d& edge)
{
    if (runsOutsideOfGuideLine(*hoop.segment, guide, edge))
        return roomAround(hoop, maxHookedDiameter(hoop.hookedBars, guide, hoop.isRectangle));
    if (areParallel(*hoop.segment, guide))
        return hoop.diameter;
    if (const hxr::CArc2d* arc = hxr::AsArc(*hoop.segment))
        return roomForArc(hoop, *arc, guide);

    const auto first = std::ranges::find_if(
        hoop.hookedBars, [&](const PlacedBar& bar) { return standsOn(bar, guide, hxr::Extent::Carrier); });
    return roomAround(hoop, first == hoop.hookedBars.end() ? 0 : first->diameter);
}

} // namespace

double maxDiameterOn(const hxr::CCurve2d& curve, hxr::Extent extent, const std::vector<PlacedBar>& bars)
{
    double largest = 0;
    for (const PlacedBar& bar : bars) {
        if (compare(bar.diameter, largest) > 0 && standsOn(bar, curve, extent))
            largest = bar.diameter;
    }
    return largest;
}

double maxHookedDiameter(const std::vector<PlacedBar>& hookedBars, const hxr::CCurve2d& guide,
                         bool isRectangle)
{
    double largest = 0;
    for (const PlacedBar& bar : hookedBars) {
        if (standsOn(bar, guide, hxr::Extent::Carrier) || (isRectangle && standsSquareToAnEnd(bar, guide)))
            largest = std::max(largest, bar.diameter);
    }
    return largest;
}

bool runsOutsideOfGuideLine(const hxr::CCurve2d& segment, const hxr::CCurve2d& guide,
                            const hxr::CCurve2d& edge)
{
    return areParallel(segment, guide) &&
           compare(distanceAcross(segment.StartPoint(), edge), distanceAcross(guide.StartPoint(), edge)) < 0;
}

double offsetForBars(const hxr::CCurve2d& guide, const hxr::CCurve2d& edge,
                     const std::vector<HoopAtGuideLine>& hoops, double maxDiameterOnGuide)
{
    double offset = 0;
    const auto makeRoom = [&offset](double room) {
        if (compare(room, offset) > 0)
            offset = room;
    };
    for (const HoopAtGuideLine& hoop : hoops)
        makeRoom(roomFor(hoop, guide, edge));
    makeRoom(maxDiameterOnGuide / 2);
    return offset;
}

std::optional<double> coverFormulaValue(const QString& formula, double cover, double lineBarDiameter,
                                        double pointBarDiameter)
{
    QString sum = lowerCase(trim(formula));
    sum = stringReplace(sum, VAR_COVER, floatToStr(cover));
    sum = stringReplace(sum, VAR_LINE_BAR_DIAMETER, floatToStr(lineBarDiameter));
    sum = stringReplace(sum, VAR_POINT_BAR_DIAMETER, floatToStr(pointBarDiameter));
    double value = 0;
    return parserFormula(sum, value, true) ? std::optional(value) : std::nullopt;
}

bool asksForLineBar(const QString& coverFormula)
{
    return coverFormula.contains(VAR_LINE_BAR_DIAMETER, Qt::CaseInsensitive);
}

bool asksForPointBar(const QString& coverFormula)
{
    return coverFormula.contains(VAR_POINT_BAR_DIAMETER, Qt::CaseInsensitive);
}

bool isOutOfPlace(const hxr::CCurve2d& edge, double offset, const hxr::CPolygon& outline)
{
    if (!std::isfinite(offset) || offset < -kLengthTolerance)
        return true;
    const hxr::CRefPtr<hxr::CCurve2d> guide(tqv::offSetCurve(&edge, inwardSign(outline) * offset));
    return !guide || guide->Length() <= kLengthTolerance ||
           tqv::linePolyPosition(guide.get(), &outline) == hxr::CurveOutside;
}

void equalizeOffsetsOfCircle(std::span<double> offsets, const hxr::CPolygon& outline)
{
    if (offsets.size() == kSidesOfCircle && outline.IsCircle())
        offsets[0] = offsets[1] = offsets[0] - offsets[1] > kLengthTolerance ? offsets[0] : offsets[1];
}

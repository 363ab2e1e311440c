/*
 * Judges where a bar or the leg of a hoop fits into the section that is open, from the guide
 * lines, the outline and the steel as they are at the moment of the call. Nothing is kept between
 * calls: the queries read the editor afresh, so an answer holds only until the next edit.
 * Measuring goes through distance, which works on chords, so that arcs and straight lines are
 * treated alike. The public questions about room combine private tests for cover, crossing steel,
 * hooks and arches, and the thresholds below decide how near is too near.
 */
#include "SectionBarEdit/RandomUse/PlacesForBars.h"

#include "DomainModel/ZuSBEGeoCommon/ZuGuildLine.h"
#include "DomainModel/ZuSBEGeoCommon/ZuGuildPoint.h"
#include "Geometry/CArc2d.h"
#include "Geometry/CLine2d.h"
#include "Support/BuiltFromSection.h"

namespace {

using Point = PlacesForBars::Point;

constexpr double kSameCorner = 15;
constexpr double kBesideBar = 30;    // has no room for another
constexpr double kAtCorner = 3;      // from a corner of the guide lines to its bar
constexpr double kCrossing = 3;      // a bar along a guide line keeps farther off it
// About 44 degrees: a way at 30 degrees to a side has sine 0.5 and counts as flat, one at 60
// degrees has 0.87 and does not.
constexpr double kFlatAngle = 0.7;   // sine
// Half of each C32 is 16 and the C14 takes 14, together 46, so 47 leaves 1 to spare.
constexpr double kRoomForLeg = 47;   // from bar to bar, both C32, with a C14 between them
constexpr double kAroundCorner = 15; // a hoop around a bar at a chamfer crosses the chamfer farther away
// With steps of 5, steel that crosses at a right angle is at most 2.5 from one of the places
// tested, inside kCrossing. Longer steps could miss it.
constexpr double kStep = 5;
constexpr double kLongestOfArc = 20; // of the chords that stand for one

// The place goes in as a path of two equal points without thickness, and the line as a side
// without a cover.
double distance(const Point& place, const built::Chords& line)
{
    return built::coverOf({place, place}, 0, {line, 0});
}

// The direction of the nearest chord as a unit vector; of two equally near the earlier one wins.
// The line needs at least two points. The sign follows the order of the chords, so callers look
// both ways along it or take the absolute value of the cross product.
Point directionAt(const Point& place, const built::Chords& line)
{
    std::size_t nearest = 1;
    for (std::size_t i = 2; i < line.size(); ++i) {
        if (distance(place, {line[i - 1], line[i]}) < distance(place, {line[nearest - 1], line[nearest]}))
            nearest = i;
    }
    return (line[nearest] - line[nearest - 1]).Normalized();
}

// Looks at line bars only, at their paths and at the bends of their hooks, and takes no account of
// their diameters.
bool isSteelAt(const Point& place, const built::Section& section)
{
    return std::ranges::any_of(section.lineBars, [&](const built::LineBar& bar) {
        return distance(place, bar.path) < kCrossing ||
               std::ranges::any_of(bar.hooks, [&](const built::Hook& hook) {
                   return distance(place, hook.bend) < kCrossing;
               });
    });
}

} // namespace

// The pointers are borrowed from the outline and do not keep the curves alive.
std::vector<const hxr::CCurve2d*> PlacesForBars::guideLines() const
{
    std::vector<const hxr::CCurve2d*> lines;
    for (const ZuGuildLine* line : m_editor.outline().getGuildLines()) {
        if (line->line())
            lines.push_back(line->line().get());
    }
    return lines;
}

int PlacesForBars::guideLinesAt(const Point& place, double reach) const
{
    return std::ranges::count_if(guideLines(), [&](const hxr::CCurve2d* line) {
        return distance(place, built::chordsOf(*line)) < reach;
    });
}

auto PlacesForBars::corners() const -> Points
{
    const ZuSBEPolygonManager& outline = m_editor.outline();
    QList<ZuGuildPoint*> guidePoints = outline.getCornerGuildPoints();
    // This list is a copy, so the outline keeps the points that are dropped here.
    guidePoints.erase(
        std::remove_if(guidePoints.begin(), guidePoints.end(),
                       [&](const ZuGuildPoint* point) { return !outline.isGuildPointOffered(*point); }),
        guidePoints.end());
    Points corners;
    // Without a point, min_element below would give the end iterator, which must not be
    // dereferenced.
    if (guidePoints.isEmpty())
        return corners;
    for (const hxr::CCurve2d* edge : outline.getPolygon()->GetCurves()) {
        const auto distance = [edge](const ZuGuildPoint* point) {
            return point->point().DistanceTo(edge->StartPoint());
        };
        // Walking the edges gives the order around the section. Both ends of a chamfer may find
        // the same guide point, or two close together: of two that are 10 apart only the first is
        // kept, while two that are 15 apart both stay.
        const Point corner = (*std::ranges::min_element(guidePoints, {}, distance))->point();
        if (std::ranges::none_of(corners,
                                 [&](Point other) { return other.DistanceTo(corner) < kSameCorner; }))
            corners.push_back(corner);
    }
    return corners;
}

auto PlacesForBars::emptyCorner() const -> std::optional<Point>
{
    const Points bars = m_editor.pointBarPlaces();
    for (const Point& corner : corners()) {
        if (std::ranges::none_of(bars, [&](Point bar) { return bar.DistanceTo(corner) < kBesideBar; }))
            return corner;
    }
    return std::nullopt;
}

auto PlacesForBars::cornerBars() const -> Points
{
    const Points bars = m_editor.pointBarPlaces();
    Points found;
    for (const Point& corner : corners()) {
        const auto bar =
            std::ranges::find_if(bars, [&](Point bar) { return bar.IsEqualTo(corner, kAtCorner); });
        // Dereferences bar, so it may run only after the comparison with bars.end() below.
        const auto isBeside = [&](Point other) {
            return other != *bar && other.DistanceTo(*bar) < kSameCorner;
        };
        if (bar == bars.end() || std::ranges::any_of(bars, isBeside))
            return {};
        found.push_back(*bar);
    }
    return found;
}

// Takes the first guide line that passes within kOnSameLine of both points and makes a new curve
// from one to the other, which the caller owns. On an arc the centre stays the same.
auto PlacesForBars::guideLineBetween(const Point& from, const Point& to) const -> hxr::CRefPtr<hxr::CCurve2d>
{
    if (m_editor.outline().getPolygon()->IsCircle())
        return {};
    for (const hxr::CCurve2d* line : guideLines()) {
        const built::Chords chords = built::chordsOf(*line);
        if (distance(from, chords) > kOnSameLine || distance(to, chords) > kOnSameLine)
            continue;
        const hxr::CArc2d* arc = hxr::AsArc(*line);
        if (!arc)
            return hxr::CRefPtr<hxr::CCurve2d>(new hxr::CLine2d(from, to));
        const Point centre = arc->CenterPt();
        // The turn has the sign of the cross product: around a centre at the origin, from (100, 0)
        // to (0, 100) gives 10000 and so 1, the way back gives -1.
        const int turn = (from - centre).Cross(to - centre) > 0 ? 1 : -1;
        return hxr::CRefPtr<hxr::CCurve2d>(new hxr::CArc2d(centre, from, to, turn));
    }
    return {};
}

bool PlacesForBars::canRunStraight(const Point& from, const Point& to) const
{
    const built::Chords way = {from, to};
    return isWithinGuideLines(way) && std::ranges::none_of(m_editor.pointBarPlaces(), [&](const Point& bar) {
               // A bar within 0.5 of the way is one that it starts, ends or passes at, and does
               // not count. One 30 aside blocks it, one 50 aside does not.
               const double aside = distance(bar, way);
               return aside > kOnSameLine && aside < kRoomForLeg;
           });
}

bool PlacesForBars::hasRoomAt(const Point& place) const
{
    return isWithinGuideLines({place, place}) && !isCrossedNear(place) && !isInHook(place) &&
           !isOnArchAcrossLeg(place) &&
           std::ranges::none_of(m_editor.pointBarPlaces(),
                                [&](const Point& bar) { return bar.DistanceTo(place) < kRoom; });
}

bool PlacesForBars::hasOtherLineBarNear(const Point& place, const ZuSBELineBarEO& lineBar) const
{
    const built::Section section = built::builtFrom(m_editor.section());
    return std::ranges::any_of(section.lineBars, [&](const built::LineBar& other) {
        return other.id != lineBar.getSBEID() && distance(place, other.path) < kRoom / 2;
    });
}

bool PlacesForBars::hasClearWay(const Point& from, const Point& to) const
{
    return canRunStraight(from, to) && !runsFlat(from, to);
}

bool PlacesForBars::hasTieAtSides() const
{
    const built::Section section = built::builtFrom(m_editor.section());
    const Points ends = corners();
    for (const hxr::CCurve2d* line : guideLines()) {
        // On a line of 100 between two corners, the places at 0, 5 and 10 are too near the first
        // corner and 90 and 95 too near the second; those from 15 to 85 are tested.
        for (double length = 0; length < line->Length(); length += kStep) {
            const Point place = line->GetPoint(length);
            const auto isNear = [&](const Point& corner) { return corner.DistanceTo(place) < kAroundCorner; };
            if (std::ranges::none_of(ends, isNear) && isWithinGuideLines({place, place}) &&
                isSteelAt(place, section))
                return true;
        }
    }
    return false;
}

// Some guide lines run on to the edges of the concrete.
bool PlacesForBars::isWithinGuideLines(const built::Chords& way) const
{
    const std::vector<hxr::CCurve2d*> edges = m_editor.outline().getPolygon()->GetCurves();
    for (std::size_t i = 0; i < edges.size(); ++i) {
        // The same index picks the edge and its offset, so both must be in the same order. With an
        // offset of 40, a way that keeps 39.5 off the edge still passes.
        if (built::coverOf(way, 0, {built::chordsOf(*edges[i]), 0}) <
            m_editor.outline().getOffsetForSeg(i) - kOnSameLine)
            return false;
    }
    return true;
}

// Another bar there would stand in the one that crosses its guide line.
bool PlacesForBars::isCrossedNear(const Point& place) const
{
    const built::Section section = built::builtFrom(m_editor.section());
    for (const hxr::CCurve2d* line : guideLines()) {
        const built::Chords chords = built::chordsOf(*line);
        if (distance(place, chords) > kOnSameLine)
            continue;
        const Point along = directionAt(place, chords);
        // Looks 35 to either side along the tangent, not along the guide line itself.
        for (double length = -kRoom / 2; length <= kRoom / 2; length += kStep) {
            if (isSteelAt(place + along * length, section))
                return true;
        }
    }
    return false;
}

// Where a bar has been deleted, hooks still bend around its place, and farther round when thicker bars come.
bool PlacesForBars::isInHook(const Point& place) const
{
    const built::Section section = built::builtFrom(m_editor.section());
    return std::ranges::any_of(section.lineBars, [&](const built::LineBar& bar) {
        return std::ranges::any_of(
            bar.hooks, [&](const built::Hook& hook) { return distance(place, hook.bend) < kRoom / 2; });
    });
}

// A straight hoop below an arch is in the way of bars that become thicker.
bool PlacesForBars::isOnArchAcrossLeg(const Point& place) const
{
    // The same place twice merely finds the guide line there; the curve that comes back serves
    // only to tell an arc from a straight line.
    const hxr::CRefPtr<hxr::CCurve2d> line = guideLineBetween(place, place);
    if (!line || !hxr::AsArc(*line))
        return false;
    const built::Section section = built::builtFrom(m_editor.section());
    return std::ranges::any_of(section.lineBars, [&](const built::LineBar& bar) {
        for (std::size_t i = 1; i < bar.path.size(); ++i) {
            const Point &from = bar.path[i - 1], &to = bar.path[i];
            // Shorter pieces are taken for chords of a rounded part. A leg of 300 that passes 60
            // from the place is in the way.
            if (from.DistanceTo(to) > kLongestOfArc && distance(place, {from, to}) < kRoom)
                return true;
        }
        return false;
    });
}

bool PlacesForBars::hasLegAcrossShortArch() const
{
    return std::ranges::any_of(guideLines(), [&](const hxr::CCurve2d* line) {
        // Tests the middle alone, which is enough on so short a line. Straight lines drop out in
        // isOnArchAcrossLeg.
        return line->Length() < kRoom && isOnArchAcrossLeg(line->GetPoint(line->Length() / 2));
    });
}

// Both directions are unit vectors, so their cross product is the sine of the angle between them.
// Only guide lines on which an end stands are compared.
bool PlacesForBars::runsFlat(const Point& from, const Point& to) const
{
    const Point way = (to - from).Normalized();
    for (const hxr::CCurve2d* line : guideLines()) {
        const built::Chords chords = built::chordsOf(*line);
        const bool isFromOn = distance(from, chords) < kOnSameLine;
        const bool isToOn = distance(to, chords) < kOnSameLine;
        // An arc on which both ends stand is still tested, because the straight way between them
        // cuts across it.
        if (isFromOn && isToOn && line->Type() == hxr::CCurve2d::StraightLine)
            continue; // along it
        if ((isFromOn && std::abs(directionAt(from, chords).Cross(way)) < kFlatAngle) ||
            (isToOn && std::abs(directionAt(to, chords).Cross(way)) < kFlatAngle))
            return true;
    }
    return false;
}

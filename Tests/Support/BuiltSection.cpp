/*
 * Measures steel against concrete and lists what is wrong: too little cover, bars that overlap,
 * and hooks that turn outwards. Curves are first turned into chords, so that distances, crossings
 * and the test for inside need only straight pieces. chordsOf() and bentPath() prepare the paths,
 * faultsOf() hands the section to a Judge, and coverOf(), gapBetween() and isInside() supply its
 * measurements. Sides must come in order around the outline, because neighbours are found by index
 * and the sides are strung together to test for inside.
 */
#include "Support/BuiltSection.h"

#include "Geometry/CArc2d.h"

#include <QString>

#include <algorithm>
#include <cmath>
#include <limits>
#include <numbers>

namespace built {

namespace {

constexpr double kLargest = std::numeric_limits<double>::max();
constexpr double kChordError = 0.01;
constexpr double kTolerance = 0.1;      // formulas keep three decimals, and chords cut the corners of arcs
constexpr double kHalfMillimetre = 0.5; // cover formulas give whole ones
constexpr double kNearerOnArcs = 1;     // line members shorten the distance there by up to that
constexpr double kStraightOn = 1e-6;    // sine of a turn that is none
constexpr double kStepAlongSide = 20;

// Around the centre from the start by this angle, which is positive to the left
Chords arcChords(const Point& centre, const Point& start, double turn)
{
    const double radius = centre.DistanceTo(start);
    // A chord over the angle s leaves the arc by r * (1 - cos(s / 2)), solved here for s. With r =
    // 100 and an error of 0.01, s is about 0.0283, so a quarter circle takes 56 chords. The limits
    // prevent a division by zero and keep the argument of acos in range for tiny radii.
    const double largestStep = 2 * std::acos(1 - std::min(1.0, kChordError / std::max(radius, kChordError)));
    const int count = std::max(1, int(std::ceil(std::abs(turn) / largestStep)));
    Chords chords;
    // Runs to `count` inclusive: n chords have n + 1 points.
    for (int i = 0; i <= count; ++i)
        chords.push_back(centre + (start - centre).Rotated(turn * i / count));
    return chords;
}

// From the end of one leg to the start of the next, going on as the first one ended.
Chords bendBetween(const Point& beforeEnd, const Point& end, const Point& next)
{
    const Point left = (end - beforeEnd).Normalized().TurnedLeft();
    const Point chord = next - end;
    const double across = left.Dot(chord);
    // A next point straight ahead would need an endless radius. This also catches a gap of no
    // length.
    if (std::abs(across) <= kStraightOn * chord.Length())
        return {end, next};
    // The circle touches the first leg at `end` and passes through `next`, which fixes its radius.
    // Going along x from (0, 0) to (10, 10), `across` is 10 and the squared chord 200, so the
    // radius is 10 and the centre (0, 10).
    const double radius = chord.SquaredLength() / (2 * across); // negative to the right
    const Point centre = end + left * radius;
    double turn = std::atan2((end - centre).Cross(next - centre), (end - centre).Dot(next - centre));
    // atan2 gives the shorter way round, which may run against the first leg. A left bend of 270
    // degrees comes out as -90 and gets a full turn added.
    if (turn * radius < 0)
        turn += std::copysign(2 * std::numbers::pi, radius);
    return arcChords(centre, end, turn);
}

double distance(const Point& point, const Point& start, const Point& end)
{
    const Point along = end - start;
    const double length = along.SquaredLength();
    // Clamped so that beyond an end the distance is to that end. A chord of no length counts as a
    // point, on which the cover check of round bars relies.
    const double share = length > 0 ? std::clamp((point - start).Dot(along) / length, 0.0, 1.0) : 0;
    return point.DistanceTo(start + along * share);
}

double distance(const Point& point, const Chords& chords)
{
    // Chords with fewer than two points have no piece to measure and yield this largest value.
    double nearest = kLargest;
    for (std::size_t i = 1; i < chords.size(); ++i)
        nearest = std::min(nearest, distance(point, chords[i - 1], chords[i]));
    return nearest;
}

// Where the chord from `a` to `b` meets the other, as a share of it; more than 1 or less than 0 where it doesn't.
double meeting(const Point& a, const Point& b, const Point& c, const Point& d)
{
    const double cross = (b - a).Cross(d - c);
    // Parallel chords count as not meeting, even where they lie on each other.
    if (std::abs(cross) <= kStraightOn * a.DistanceTo(b) * c.DistanceTo(d))
        return -1;
    const double shareOfOther = (c - a).Cross(b - a) / cross;
    // The share of the second chord is tested here, that of the first is left to the caller. A
    // result beyond 1 tells that the first would have to be longer.
    return shareOfOther < 0 || shareOfOther > 1 ? -1 : (c - a).Cross(d - c) / cross;
}

bool doCross(const Point& a, const Point& b, const Point& c, const Point& d)
{
    const double share = meeting(a, b, c, d);
    return share >= 0 && share <= 1;
}

double distance(const Chords& first, const Chords& second)
{
    double nearest = kLargest;
    for (std::size_t i = 1; i < first.size(); ++i) {
        const Point &a = first[i - 1], &b = first[i];
        for (std::size_t j = 1; j < second.size(); ++j) {
            const Point &c = second[j - 1], &d = second[j];
            // Two chords can't be nearer than the distance of their starts less both lengths.
            // Pairs that can't beat the nearest so far are skipped.
            if (a.DistanceTo(c) - a.DistanceTo(b) - c.DistanceTo(d) >= nearest)
                continue;
            if (doCross(a, b, c, d))
                return 0;
            // Chords that don't cross are nearest at an end of one of them. This also finds 0 for
            // parallel chords that overlap, which the test for crossing leaves out.
            nearest = std::min(
                {nearest, distance(a, c, d), distance(b, c, d), distance(c, a, b), distance(d, a, b)});
        }
    }
    return nearest;
}

// Cuts both legs back to the crossing that is nearest to the end of the first.
void endAtCrossing(Chords& leg, Chords& next)
{
    // Searches from the end backwards. Legs that don't cross stay as they are, to be joined by a
    // bend later. `leg` must not be empty.
    for (std::size_t i = leg.size() - 1; i > 0; --i) {
        for (std::size_t j = 1; j < next.size(); ++j) {
            const double share = meeting(leg[i - 1], leg[i], next[j - 1], next[j]);
            if (share < 0 || share > 1)
                continue;
            const Point crossing = leg[i - 1] + (leg[i] - leg[i - 1]) * share;
            // Keeps points 0 to i - 1 and ends at the crossing. The next leg loses its first j
            // points and begins at the same crossing.
            leg.resize(i);
            leg.push_back(crossing);
            next.erase(next.begin(), next.begin() + j);
            next.insert(next.begin(), crossing);
            return;
        }
    }
}

bool isEnclosed(const Point& point, const Chords& chords) // closed by a last chord
{
    bool isInside = false;
    for (std::size_t i = 0, last = chords.size() - 1; i < chords.size(); last = i++) {
        const Point &a = chords[i], &b = chords[last];
        // Counts the edges to the right of the point; an odd number means inside. The first
        // condition also rules out level edges, which would divide by zero.
        if ((a.y > point.y) != (b.y > point.y) && point.x < (b.x - a.x) * (point.y - a.y) / (b.y - a.y) + a.x)
            isInside = !isInside;
    }
    return isInside;
}

void shortenEnd(Chords& path, double length)
{
    // Whole chords are dropped while they fit into the length. With points at 0, 10 and 13 and a
    // length of 5, the last chord takes 3, and the remaining 2 move the end to 8. Two points
    // always stay; if the path is too short, they fall together.
    while (path.size() > 2 && path.back().DistanceTo(path[path.size() - 2]) <= length) {
        length -= path.back().DistanceTo(path[path.size() - 2]);
        path.pop_back();
    }
    const Point& former = path[path.size() - 2];
    const double last = path.back().DistanceTo(former);
    path.back() = former + (path.back() - former) * (last > length ? 1 - length / last : 0.0);
}

// To the left, the side of a path that runs counter-clockwise.
double area(const Chords& path)
{
    double doubled = 0;
    // Adds up triangles seen from the first point, so an open path counts as closed by a straight
    // line. A clockwise path gives a negative area.
    for (std::size_t i = 1; i < path.size(); ++i)
        doubled += (path[i - 1] - path.front()).Cross(path[i] - path.front());
    return doubled / 2;
}

// How far the bend of a closed path leads away from the leg that it continues, to the side that is enclosed
double inwardReach(const Hook& hook, const Chords& path)
{
    // A hook at the start leads into the path, so its free end is the front of the bend. At the
    // end of the path it is the back.
    const bool isBeforePath = hook.bend.back().IsEqualTo(path.front(), kTolerance);
    const Point along = isBeforePath ? path[1] - path[0] : path.back() - path[path.size() - 2];
    const Point bent = isBeforePath ? hook.bend.front() - path.front() : hook.bend.back() - path.back();
    // The cross product is positive to the left, and the sign of the area turns that into inwards.
    // A free end 30 to the left gives 30 on a counter-clockwise path and -30 on a clockwise one.
    return std::copysign(1.0, area(path)) * along.Normalized().Cross(bent);
}

std::string text(const Point& point)
{
    return QString("(%1, %2)").arg(point.x, 0, 'f', 1).arg(point.y, 0, 'f', 1).toStdString();
}

// Gathers the faults of one section. It keeps a reference, so the section must outlive it, and
// judge() moves the list out, so an object serves for one call.
class Judge
{
public:
    explicit Judge(const Section& section) : m_section(section) {}

    std::vector<Fault> judge()
    {
        for (std::size_t i = 0; i < m_section.bars.size(); ++i)
            judgeBar(i);
        for (const LineBar& lineBar : m_section.lineBars)
            judgeLineBar(lineBar);
        return std::move(m_faults);
    }

private:
    void judgeBar(std::size_t index)
    {
        const Bar& bar = m_section.bars[index];
        const std::string name = "bar " + std::to_string(bar.id) + " at " + text(bar.centre);
        // The centre is given twice because distances are measured to chords, and a single point
        // has none.
        judgeCover(Kind::BarWithoutCover, name, {bar.centre, bar.centre}, bar.diameter);
        // Looks at earlier bars only, so that a pair is noted once.
        for (std::size_t i = 0; i < index; ++i) {
            const Bar& other = m_section.bars[i];
            const double gap = bar.centre.DistanceTo(other.centre) - (bar.diameter + other.diameter) / 2;
            // The size of the fault is the depth of the overlap: two bars of 20 with centres 15
            // apart have a gap of -5 and are noted with 5.
            note(Kind::BarInBar, -gap, name + " stands in bar " + std::to_string(other.id));
        }
    }

    void judgeLineBar(const LineBar& lineBar)
    {
        const std::string name = "line bar " + std::to_string(lineBar.id);
        judgeCover(Kind::LineBarWithoutCover, name, withFlatEnds(lineBar), lineBar.diameter);
        for (const Hook& hook : lineBar.hooks) {
            const std::string hookName = "the hook at " + text(hook.bend.front()) + " of " + name;
            judgeCover(Kind::HookWithoutCover, hookName, hook.bend, lineBar.diameter);
            // The reach is positive inwards, so its negative is a fault only where the hook leads
            // outwards.
            if (lineBar.isClosed)
                note(Kind::HookTurnsOut, -inwardReach(hook, lineBar.path), hookName);
        }
        // An edge with more than two points is an arc. One such side gives every bar of the
        // section the allowance.
        const bool hasArcs =
            std::ranges::any_of(m_section.sides, [](const Side& side) { return side.edge.size() > 2; });
        for (const Bar& bar : m_section.bars)
            note(Kind::CutBar, -gapBetween(lineBar, bar) - (hasArcs ? kNearerOnArcs : 0),
                 name + " cuts bar " + std::to_string(bar.id) + " at " + text(bar.centre));
    }

    // A path is measured with round ends, but without a hook its steel does not reach beyond its axis.
    static Chords withFlatEnds(const LineBar& lineBar)
    {
        const auto goesOnFrom = [&](const Point& end) {
            return std::ranges::any_of(lineBar.hooks, [&](const Hook& hook) {
                return hook.bend.front().IsEqualTo(end, kTolerance) ||
                       hook.bend.back().IsEqualTo(end, kTolerance);
            });
        };
        Chords path = lineBar.path;
        // The list holds copies of both ends, and the path is reversed after each. The end in
        // question is therefore at the back when it is shortened, and two reversals restore the
        // order.
        for (const Point& end : {lineBar.path.back(), lineBar.path.front()}) {
            if (!goesOnFrom(end))
                shortenEnd(path, lineBar.diameter / 2);
            std::reverse(path.begin(), path.end());
        }
        return path;
    }

    void judgeCover(Kind kind, const std::string& name, const Chords& axis, double diameter)
    {
        const std::vector<Side>& sides = m_section.sides;
        std::vector<double> covers;
        // Measured for all sides first, because a side is then compared with both neighbours.
        for (const Side& side : sides)
            covers.push_back(coverOf(axis, diameter, side));
        for (std::size_t i = 0; i < sides.size(); ++i) {
            // Their common corner belongs to the side with less cover.
            const auto isNearerTo = [&](std::size_t neighbour) {
                // A side is let off if a neighbour asks for less cover and is nearer or about as
                // near. Next to a side with cover 0, steel may so run up to the shared corner.
                return sides[neighbour].cover < sides[i].cover && covers[neighbour] < covers[i] + kTolerance;
            };
            if (sides[i].cover - covers[i] > kHalfMillimetre && !isNearerTo((i + 1) % sides.size()) &&
                !isNearerTo((i + sides.size() - 1) % sides.size()))
                note(kind, sides[i].cover - covers[i],
                     name + " keeps " + QString::number(covers[i], 'f', 1).toStdString() + " to side " +
                         std::to_string(i));
        }
        // Distances have no sign, so steel outside the concrete could seem well covered. The first
        // point of the axis decides.
        if (!isInside(axis.front(), sides))
            note(kind, diameter, name + " stands outside the concrete");
    }

    // Callers pass the size without testing it: negative and tiny ones mean no fault and are
    // dropped.
    void note(Kind kind, double size, const std::string& text)
    {
        if (size > kTolerance)
            m_faults.push_back({kind, text, size});
    }

    const Section& m_section;
    std::vector<Fault> m_faults;
};

} // namespace

const char* nameOf(Kind kind)
{
    // Indexed by the value of Kind, so the order here must follow its enumerators.
    static constexpr const char* kNames[] = {
        "bar without cover", "line bar without cover",      "hook without cover",     "bar in bar", "cut bar",
        "hook turns out",    "line bar moved without need", "line bar touches no bar"};
    return kNames[int(kind)];
}

std::vector<Fault> faultsOf(const Section& section)
{
    return Judge(section).judge();
}

double coverOf(const Chords& axis, double diameter, const Side& side)
{
    // Negative where the steel passes the edge. The distance doesn't tell on which side of the
    // edge the axis lies.
    return distance(axis, side.edge) - diameter / 2;
}

double gapBetween(const LineBar& lineBar, const Bar& bar)
{
    double nearest = distance(bar.centre, lineBar.path);
    for (const Hook& hook : lineBar.hooks)
        nearest = std::min(nearest, distance(bar.centre, hook.bend));
    // Both radii are taken off: axes 18 apart with diameters 16 and 20 just touch, which gives 0.
    return nearest - (lineBar.diameter + bar.diameter) / 2;
}

bool isInside(const Point& point, const std::vector<Side>& sides)
{
    Chords outline;
    // Corners appear twice where sides join, which adds edges of no length and doesn't change the
    // result.
    for (const Side& side : sides)
        outline.insert(outline.end(), side.edge.begin(), side.edge.end());
    return isEnclosed(point, outline);
}

// Sends rays across the concrete from points along the sides and keeps the shortest way to another
// side. The result is thus a sample, and stays at the largest value if no ray meets anything.
double thinnestPlaceOf(const std::vector<Side>& sides)
{
    double thinnest = kLargest;
    const std::size_t count = sides.size();
    for (std::size_t side = 0; side < count; ++side) {
        const Chords& edge = sides[side].edge;
        for (std::size_t i = 1; i < edge.size(); ++i) {
            const Point along = edge[i] - edge[i - 1];
            const Point across = along.Normalized().TurnedLeft();
            const int steps = std::max(1, int(along.Length() / kStepAlongSide));
            for (int step = 0; step < steps; ++step) {
                // Rays start in the middle of equal parts: a chord of 100 has five, at 10, 30, 50,
                // 70 and 90. One shorter than 40 is tried at its middle alone.
                const Point from = edge[i - 1] + along * ((step + 0.5) / steps);
                // Tries a point 0.1 to the left, so that the sides may run round the outline
                // either way.
                const bool isInwards = isInside(from + across * kChordError * 10, sides);
                const Point ray = across * (isInwards ? 1e4 : -1e4);
                for (std::size_t other = 0; other < count; ++other) {
                    const bool isNeighbour =
                        (other + 1) % count == side || (side + 1) % count == other || other == side;
                    // Neighbours would give tiny widths near the corners. With three sides or
                    // fewer there is nothing but neighbours, so they have to count.
                    if (isNeighbour && count > 3)
                        continue;
                    const Chords& opposite = sides[other].edge;
                    for (std::size_t j = 1; j < opposite.size(); ++j) {
                        const double share = meeting(from, from + ray, opposite[j - 1], opposite[j]);
                        // The lower limit leaves out the edge on which the ray starts. The ray is
                        // 10000 long, so widths up to 1 are passed over.
                        if (share > 1e-4 && share <= 1)
                            thinnest = std::min(thinnest, share * ray.Length());
                    }
                }
            }
        }
    }
    return thinnest;
}

Chords chordsOf(const hxr::CCurve2d& curve)
{
    if (curve.Type() == hxr::CCurve2d::StraightLine)
        return {curve.StartPoint(), curve.EndPoint()};
    const auto& arc = static_cast<const hxr::CArc2d&>(curve);
    // The sweep gets its direction from the clock sign, since arcChords() expects a signed angle.
    return arcChords(arc.CenterPt(), arc.StartPoint(), arc.Sweep() * arc.ClockSign());
}

Chords bentPath(std::vector<Chords> legs)
{
    // All crossings are cut before anything is joined, because a middle leg can lose a piece at
    // both ends.
    for (std::size_t i = 1; i < legs.size(); ++i)
        endAtCrossing(legs[i - 1], legs[i]);
    Chords path;
    for (const Chords& leg : legs) {
        // A bend needs two points before it to know the direction. Gaps within the tolerance are
        // left to a plain chord.
        if (path.size() > 1 && path.back().DistanceTo(leg.front()) > kTolerance) {
            const Chords bend = bendBetween(path[path.size() - 2], path.back(), leg.front());
            path.insert(path.end(), bend.begin(), bend.end());
        }
        path.insert(path.end(), leg.begin(), leg.end());
    }
    return path;
}

} // namespace built

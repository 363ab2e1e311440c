/*
 * Finds where two lines or arcs meet, each taken either between its ends or with its whole
 * carrier, the endless line or full circle it lies on. MeetCurves first sorts out bounded curves
 * that are far apart and curves without length; then CrossCarriers gives the crossings of the
 * carriers or says that they are one. On one carrier the curves are compared as stretches of
 * length. Otherwise a crossing counts if both curves reach it, and failing that an end that
 * touches the other curve. FootParameter and NearestPoint supply the positions along a curve.
 */
#include "Geometry/CurveCrossing.h"

#include "Geometry/CArc2d.h"

#include <optional>

namespace hxr {

namespace {

using Point = CVec2<double>;
constexpr double kEndless = std::numeric_limits<double>::infinity();

// One of the two curves that are to meet.
struct Side
{
    const CCurve2d& curve;
    Extent extent;
    double length;
    Point direction; // of a line

    Side(const CCurve2d& curve, Extent extent)
        : curve(curve), extent(extent), length(curve.Length()),
          direction(AsArc(curve) ? Point() : curve.FirstDerivative(0.0))
    {
    }
    bool IsBounded() const { return extent == Extent::Bounded; }
    // Negated, so that a length that is NaN counts as a point as well; an infinite one does too.
    bool IsPoint() const { return !(length >= g_MinVectorLength && length < kEndless); }
    double Stretch() const // how far it reaches in all
    {
        const CArc2d* arc = AsArc(curve);
        return IsBounded() ? length : arc ? arc->Radius() * CArc2d::FullTurn : kEndless;
    }
    double DistanceToCarrier(const Point& point) const
    {
        if (const CArc2d* arc = AsArc(curve))
            return std::abs(point.DistanceTo(arc->CenterPt()) - arc->Radius());
        return std::abs(direction.Cross(point - curve.StartPoint()));
    }
    bool IsMetAt(const Point& point) const
    {
        return DistanceToCarrier(point) <= g_DistEpsilon && // nearly always settles it
               point.DistanceTo(NearestPoint(curve, point, extent)) <= g_DistEpsilon;
    }
    bool Reaches(const Point& point, double reach) const // for a point on the carrier
    {
        if (!IsBounded())
            return true;
        const bool isLine = !AsArc(curve);
        const double t = isLine ? direction.Dot(point - curve.StartPoint()) : FootParameter(curve, point);
        // With reach a curve may stop short of the place by that much at either end.
        return t >= -reach && t <= length + reach;
    }
};

// The places where two carriers cross, and whether they are one and the same.
struct Carriers
{
    bool areOne = false;
    int count = 0;
    std::array<Point, 2> crossings;

    void Add(const Point& point) { crossings[count++] = point; }
};

bool LiesAlong(const Side& shorter, const Side& longer)
{
    return longer.DistanceToCarrier(shorter.curve.StartPoint()) <= g_DistEpsilon &&
           longer.DistanceToCarrier(shorter.curve.EndPoint()) <= g_DistEpsilon;
}

Carriers CrossLines(const Side& first, const Side& second)
{
    Carriers result;
    const double sine = first.direction.Cross(second.direction);
    const bool areParallel = std::abs(sine) <= g_ParallelEpsilon;
    // Rounded coordinates tilt a short line: between its ends it still lies on the longer one. Two endless
    // lines that are tilted against each other do cross.
    const bool areBothEndless = !first.IsBounded() && !second.IsBounded();
    // The shorter line is measured against the longer, because the other way round a small tilt
    // grows with the distance: 0.001 over a length of 1 becomes 1 at 1000.
    result.areOne =
        (areParallel || !areBothEndless) &&
        (first.Stretch() < second.Stretch() ? LiesAlong(first, second) : LiesAlong(second, first));
    if (!result.areOne && !areParallel) {
        const Point start = first.curve.StartPoint();
        // For a first line from (0, 0) along (1, 0) and a second from (3, -2) along (0, 1), sine
        // is 1 and along is 3, so they cross at (3, 0).
        const double along = (second.curve.StartPoint() - start).Cross(second.direction) / sine;
        result.Add(start + first.direction * along);
    }
    return result;
}

Carriers CrossLineAndCircle(const Side& line, const CArc2d& arc)
{
    Carriers result;
    const Point start = line.curve.StartPoint();
    const Point toCentre = arc.CenterPt() - start;
    const double distance = std::abs(line.direction.Cross(toCentre));
    const Point foot = start + line.direction * line.direction.Dot(toCentre);
    const double radius = arc.Radius();
    if (distance > radius + g_DistEpsilon)
        return result;
    // Within the tolerance of touching, the foot of the centre on the line stands for both
    // crossings.
    if (distance >= radius - g_DistEpsilon) {
        result.Add(foot);
        return result;
    }
    // With radius 5 and distance 3 this is sqrt(2) times sqrt(8), which is 4. Two roots lose fewer
    // digits than one root over a difference of squares when the line nearly touches.
    const Point halfChord = line.direction * std::sqrt(radius - distance) * std::sqrt(radius + distance);
    result.Add(foot - halfChord);
    result.Add(foot + halfChord);
    return result;
}

// Whether an arc lies on another one's circle. Its own centre says little when the arc is short and flat,
// so places along it decide.
bool LiesOnCircle(const Side& shorter, const Side& circle)
{
    constexpr int parts = 4;
    for (int i = 0; i <= parts; ++i)
        if (!(circle.DistanceToCarrier(shorter.curve.GetPoint(shorter.Stretch() * i / parts)) <=
              g_DistEpsilon))
            return false;
    return true;
}

Carriers CrossCircles(const Side& first, const CArc2d& firstArc, const Side& second, const CArc2d& secondArc)
{
    Carriers result;
    result.areOne =
        first.Stretch() < second.Stretch() ? LiesOnCircle(first, second) : LiesOnCircle(second, first);
    const Point between = secondArc.CenterPt() - firstArc.CenterPt();
    const double distance = between.Length();
    const double radius = firstArc.Radius();
    const double sum = radius + secondArc.Radius();
    const double difference = radius - secondArc.Radius();
    const Point direction = between.Normalized();
    if (result.areOne || direction == Point() || distance > sum + g_DistEpsilon ||
        distance < std::abs(difference) - g_DistEpsilon)
        return result;

    if (distance >= sum - g_DistEpsilon) {
        result.Add(firstArc.CenterPt() + direction * radius);
        return result;
    }
    if (distance <= std::abs(difference) + g_DistEpsilon) {
        // When the first circle is the smaller one, it touches on the side away from the other's
        // centre: radius 2 at x = 0 and radius 5 at x = 3 touch at x = -2.
        result.Add(firstArc.CenterPt() + direction * (difference < 0.0 ? -radius : radius));
        return result;
    }
    // Distance from the first centre to the common chord. Radii 4 and 3 at distance 5 give half of
    // 5 + 1 / 5 * 7, which is 3.2, and half the chord is sqrt(0.8) times sqrt(7.2), which is 2.4.
    // The cases sorted out above keep along within the radius, so the roots exist.
    const double along = 0.5 * (distance + difference / distance * sum);
    const Point foot = firstArc.CenterPt() + direction * along;
    const Point halfChord = direction.TurnedLeft() * std::sqrt(radius - along) * std::sqrt(radius + along);
    result.Add(foot - halfChord);
    result.Add(foot + halfChord);
    return result;
}

Carriers CrossCarriers(const Side& first, const Side& second)
{
    const CArc2d* firstArc = AsArc(first.curve);
    const CArc2d* secondArc = AsArc(second.curve);
    if (firstArc && secondArc)
        return CrossCircles(first, *firstArc, second, *secondArc);
    // The line goes in first whichever side it came from, so the crossings need not follow the
    // first curve; Places puts them in order.
    if (firstArc)
        return CrossLineAndCircle(second, *firstArc);
    return secondArc ? CrossLineAndCircle(first, *secondArc) : CrossLines(first, second);
}

// Collects at most two places along the first curve; a place that is there already is not added again.
class Places
{
public:
    explicit Places(const CCurve2d& first) : m_first(first) {}

    void Add(const Point& point)
    {
        const bool isKnown = m_count > 0 && m_points[0].IsEqualTo(point, g_DistEpsilon);
        if (!isKnown && m_count < int(m_points.size()))
            m_points[m_count++] = point;
    }
    CurveMeeting Result() const
    {
        // The count is used as the kind, so none, one and two places must keep the values 0, 1 and
        // 2 in CurveMeeting.
        CurveMeeting meeting{CurveMeeting::Kind(m_count), m_points};
        if (m_count == 2 && FootParameter(m_first, m_points[1]) < FootParameter(m_first, m_points[0]))
            std::swap(meeting.points[0], meeting.points[1]);
        return meeting;
    }

private:
    const CCurve2d& m_first;
    int m_count = 0;
    std::array<Point, 2> m_points;
};

// A corner that both curves share bit for bit is that corner, not its neighbour after rounding.
Point SharedEndNear(const Point& crossing, const CCurve2d& first, const CCurve2d& second)
{
    for (const Point& end : {first.StartPoint(), first.EndPoint()})
        if ((end == second.StartPoint() || end == second.EndPoint()) &&
            end.IsEqualTo(crossing, g_DistEpsilon))
            return end;
    return crossing;
}

struct Span
{
    double from;
    double to;
};

// Where the second curve lies on the common carrier, measured from the first one's start in its direction.
// On a circle the same stretch is met again one turn earlier.
std::array<Span, 2> SpansOnFirst(const Side& first, const Side& second)
{
    // Starts after it ends, so what it shares has a length of minus infinity and adds neither a
    // stretch nor a joint.
    constexpr Span nothing{kEndless, -kEndless};
    const CArc2d* firstArc = AsArc(first.curve);
    if (!firstArc) {
        if (!second.IsBounded())
            return {Span{-kEndless, kEndless}, nothing};
        const double start = FootParameter(first.curve, second.curve.StartPoint());
        const double end = FootParameter(first.curve, second.curve.EndPoint());
        return {Span{std::min(start, end), std::max(start, end)}, nothing};
    }
    const bool runsAlike = firstArc->ClockSign() == AsArc(second.curve)->ClockSign();
    const double circumference = firstArc->Radius() * CArc2d::FullTurn;
    double from = FootParameter(first.curve, runsAlike ? second.curve.StartPoint() : second.curve.EndPoint());
    if (from < 0.0)
        from += circumference;
    const double to = from + second.Stretch();
    // With a circumference of 100, an arc from 90 to 110 also stands at -10 to 10, and only there
    // does a first arc from 0 to 30 share a length of 10 with it.
    return {Span{from, to}, Span{from - circumference, to - circumference}};
}

CurveMeeting MeetOnOneCarrier(const Side& first, const Side& second)
{
    const bool isEndlessLine = !first.IsBounded() && !AsArc(first.curve);
    const Span whole = isEndlessLine ? Span{-kEndless, kEndless} : Span{0.0, first.Stretch()};
    double common = 0.0;
    Places joints(first.curve);
    for (const Span& span : SpansOnFirst(first, second)) {
        const Span shared{std::max(whole.from, span.from), std::min(whole.to, span.to)};
        const double length = shared.to - shared.from;
        // Stretches of nearly no length are joints. Two halves of a circle of circumference 100
        // share no stretch but meet at 50 and at 0, which makes two places.
        if (length > g_DistEpsilon)
            common += length;
        else if (length >= -g_DistEpsilon)
            joints.Add(SharedEndNear(first.curve.GetPoint(0.5 * (shared.from + shared.to)), first.curve,
                                     second.curve));
    }
    if (common == 0.0)
        return joints.Result();
    // Both ends may be off by g_DistEpsilon. Two endless lines compare infinity with infinity and
    // count as Same.
    const bool coverEachOther = common >= std::max(first.Stretch(), second.Stretch()) - 2.0 * g_DistEpsilon;
    return {coverEachOther ? CurveMeeting::Same : CurveMeeting::Overlap, {}};
}

// Curves that close in on each other at a flat angle touch with an end long before their carriers cross.
template <class Condition>
std::optional<Point> TouchingEnd(const Side& first, const Side& second, Condition isWanted)
{
    const auto find = [&isWanted](const Side& side, const Side& other) -> std::optional<Point> {
        if (side.IsBounded())
            for (const Point& end : {side.curve.StartPoint(), side.curve.EndPoint()})
                if (isWanted(end) && other.IsMetAt(end))
                    return end;
        return std::nullopt;
    };
    const std::optional<Point> end = find(first, second);
    return end ? end : find(second, first);
}

CurveMeeting MeetAtCrossings(const Side& first, const Side& second, const Carriers& carriers, double reach)
{
    Places places(first.curve);
    for (int i = 0; i < carriers.count; ++i) {
        const Point& crossing = carriers.crossings[i];
        // With one crossing this is the same point, so an end belongs to it wherever it lies. With
        // two, an end goes to the nearer one, and each crossing can find its own.
        const Point& other = carriers.crossings[carriers.count - 1 - i];
        const auto belongsHere = [&](const Point& end) {
            return end.SquaredDistanceTo(crossing) <= end.SquaredDistanceTo(other);
        };
        if (first.Reaches(crossing, reach) && second.Reaches(crossing, reach))
            places.Add(SharedEndNear(crossing, first.curve, second.curve));
        else if (const auto end = TouchingEnd(first, second, belongsHere))
            places.Add(*end);
    }
    // Nearly parallel lines are given no crossing, yet an end of one may still lie within the
    // tolerance of the other.
    if (carriers.count == 0)
        if (const auto end = TouchingEnd(first, second, [](const Point&) { return true; }))
            places.Add(*end);
    return places.Result();
}

bool AreFarApart(const CCurve2d& first, const CCurve2d& second, double reach)
{
    const CBox2<double> a = first.Box();
    const CBox2<double> b = second.Box();
    const double gap = 2.0 * reach; // either may stop short
    return a.minPt.x > b.maxPt.x + gap || b.minPt.x > a.maxPt.x + gap || a.minPt.y > b.maxPt.y + gap ||
           b.minPt.y > a.maxPt.y + gap;
}

} // namespace

CurveMeeting MeetCurves(const CCurve2d& firstCurve, Extent firstExtent, const CCurve2d& secondCurve,
                        Extent secondExtent, double reach)
{
    // A smaller reach would make the box test and Reaches stricter than the tolerance used for
    // touching ends.
    reach = std::max(reach, g_DistEpsilon);
    const bool areBounded = firstExtent == Extent::Bounded && secondExtent == Extent::Bounded;
    if (areBounded && AreFarApart(firstCurve, secondCurve, reach))
        return {};

    const Side first(firstCurve, firstExtent);
    const Side second(secondCurve, secondExtent);
    if (first.IsPoint() || second.IsPoint()) {
        // A curve without length has no direction to cross with, so only its start is tested, by
        // g_DistEpsilon and not by reach. If both are points, the first is tested against the
        // second.
        const Side& other = first.IsPoint() ? second : first;
        const Point point = (first.IsPoint() ? first : second).curve.StartPoint();
        return other.IsMetAt(point) ? CurveMeeting{CurveMeeting::OnePoint, {point}} : CurveMeeting{};
    }
    const Carriers carriers = CrossCarriers(first, second);
    return carriers.areOne ? MeetOnOneCarrier(first, second)
                           : MeetAtCrossings(first, second, carriers, reach);
}

// Arcs are parallel when they share a centre, whatever their radii. Lines may run against each
// other, and a line of length 0 is parallel to other lines, as its tangent is (0, 0).
bool AreParallel(const CCurve2d& first, const CCurve2d& second, double parallelTolerance,
                 double distanceTolerance)
{
    const CArc2d* firstArc = AsArc(first);
    const CArc2d* secondArc = AsArc(second);
    if (firstArc && secondArc)
        return firstArc->CenterPt().IsEqualTo(secondArc->CenterPt(), distanceTolerance);
    return !firstArc && !secondArc &&
           std::abs(first.FirstDerivative(0.0).Cross(second.FirstDerivative(0.0))) <= parallelTolerance;
}

double FootParameter(const CCurve2d& curve, const CVec2<double>& point)
{
    const CArc2d* arc = AsArc(curve);
    if (!arc)
        return (point - curve.StartPoint()).Dot(curve.FirstDerivative(0.0));

    const Point ray = point - arc->CenterPt();
    const double middle = 0.5 * arc->Sweep();
    // Seen from the centre no place on the arc is nearer than another, so its middle is taken.
    if (ray == Point() || middle == 0.0)
        return arc->Radius() * middle;
    const double turn = arc->ClockSign() * (std::atan2(ray.y, ray.x) - arc->StartAngle());
    // For a quarter arc the turns run from -135 to 225 degrees. A point 10 degrees before the
    // start gets -10 and not 350, so clamping leads to the nearer end.
    const double earliest = middle - 0.5 * CArc2d::FullTurn; // opposite the arc's middle
    const double fromEarliest =
        turn - earliest - CArc2d::FullTurn * std::floor((turn - earliest) / CArc2d::FullTurn);
    // On a full circle the cut falls on the start itself, and rounding could put a point there
    // almost a whole turn on.
    if (arc->IsClosed() && fromEarliest >= CArc2d::FullTurn - CArc2d::AngleNoise)
        return 0.0; // the start, not the end
    return arc->Radius() * (earliest + fromEarliest);
}

CVec2<double> NearestPoint(const CCurve2d& curve, const CVec2<double>& point, Extent extent)
{
    const double length = curve.Length();
    double t = FootParameter(curve, point);
    if (extent == Extent::Bounded)
        t = std::clamp(t, 0.0, length);
    const CArc2d* arc = AsArc(curve);
    const bool isAtEnd = t == 0.0 || t == length;
    if (!arc || isAtEnd || length == 0.0 || point == arc->CenterPt())
        return curve.GetPoint(t);
    // Elsewhere on an arc the point is moved along its ray from the centre, without a way back
    // through the angle.
    return arc->CenterPt() + (point - arc->CenterPt()).Normalized() * arc->Radius();
}

} // namespace hxr

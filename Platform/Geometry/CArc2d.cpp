/*
 * Builds, trims and moves circular arcs. An arc stores its centre, radius, clock sign, both angles
 * and both ends, although some follow from the others, so each change must keep them in step: the
 * end angle is the start angle plus clock sign times sweep, unwrapped. Ends are kept as given
 * where possible, since recomputing them from angles would round them and neighbouring curves
 * would no longer meet exactly. The parameter t is the distance along the arc from its start.
 */
#include "Geometry/CArc2d.h"

namespace hxr {

namespace {

constexpr CVec2<double> kEast(1.0, 0.0);

int SignOf(int clockSign)
{
    return clockSign < 0 ? -1 : 1;
}

// NaN fails the comparison as well. Radius 0 stands for an arc without length.
double UsableRadius(double radius)
{
    return radius >= g_MinVectorLength && std::isfinite(radius) ? radius : 0.0;
}

double AngleOf(const CVec2<double>& direction)
{
    return std::atan2(direction.y, direction.x);
}

// The turn from one direction to the other in the given sense, below a full turn.
double TurnBetween(double from, double to, int clockSign)
{
    // fmod keeps the sign of its first argument, hence the added turn. In degrees, from 350 to 10
    // is -340 and so 20 counter-clockwise, but 340 clockwise. A result within the noise of a full
    // turn is taken for rounding and becomes 0.
    double turn = std::fmod(clockSign * (to - from), CArc2d::FullTurn);
    if (turn < 0.0)
        turn += CArc2d::FullTurn;
    return turn >= CArc2d::FullTurn - CArc2d::AngleNoise ? 0.0 : turn;
}

} // namespace

CArc2d::CArc2d(const CVec2<double>& start, const CVec2<double>& end, double radius, ArcType type)
{
    Set(start, end, radius, type);
}

CArc2d::CArc2d(const CVec2<double>& centre, double radius, double startAngle, double endAngle, int clockSign)
{
    Set(centre, radius, startAngle, endAngle, clockSign);
}

CArc2d::CArc2d(const CVec2<double>& centre, const CVec2<double>& start, const CVec2<double>& end,
               int clockSign)
{
    Set(centre, start, end, clockSign);
}

void CArc2d::Set(const CVec2<double>& start, const CVec2<double>& end, double radius, ArcType type)
{
    const CVec2<double> chord = end - start;
    const double halfChord = 0.5 * chord.Length();
    const bool isMajor = type == CcwMajor || type == CwMajor;
    if (!std::isfinite(halfChord)) {
        *this = CArc2d(); // ends that are no places carry no arc
        return;
    }

    m_start = start;
    m_end = end;
    // Being at least half the chord, the radius keeps the root for the height below from going
    // negative.
    m_radius = std::max(UsableRadius(radius), halfChord);
    m_clockSign = type == CwMinor || type == CwMajor ? -1 : 1;

    // Without a chord there is no side to choose: the centre lies to the west, the arc has no length.
    const CVec2<double> along = chord.Normalized();
    const CVec2<double> left = along == CVec2<double>() ? -kEast : along.TurnedLeft();
    // Distance from the middle of the chord to the centre. Ends (0,0) and (8,0) with radius 5 have
    // half chord 4 and height 1 * 3 = 3, so CcwMinor puts the centre at (4,3). Separate roots
    // avoid squaring large radii.
    const double height = std::sqrt(m_radius - halfChord) * std::sqrt(m_radius + halfChord);
    // The centre lies left of the chord for CcwMinor and CwMajor, and right for the other two.
    m_centre = start + 0.5 * chord + left * (isMajor ? -m_clockSign * height : m_clockSign * height);

    const double minorSweep = 2.0 * std::atan2(halfChord, height);
    const double sweep = isMajor ? FullTurn - minorSweep : minorSweep;
    m_startAngle = AngleOf(start - m_centre);
    // Equal ends with a major type would ask for a full turn; they get no length instead.
    m_endAngle = m_startAngle + (sweep < FullTurn - AngleNoise ? m_clockSign * sweep : 0.0);
}

void CArc2d::Set(const CVec2<double>& centre, double radius, double startAngle, double endAngle,
                 int clockSign)
{
    const bool isThisArc = centre == m_centre && radius == m_radius && startAngle == m_startAngle &&
                           endAngle == m_endAngle && SignOf(clockSign) == m_clockSign;
    if (isThisArc)
        return; // the ends may be kept more exactly than the angles tell

    m_centre = centre;
    m_radius = UsableRadius(radius);
    m_clockSign = SignOf(clockSign);
    m_startAngle = startAngle;
    // Three cases, here counter-clockwise from 0: an end at 2 pi is kept, one at 5 pi is cut to a
    // full turn, and one at -pi/2 becomes 3 pi/2, the way round in the given sense.
    const double turn = m_clockSign * (endAngle - startAngle);
    if (turn >= 0.0 && turn <= FullTurn + AngleNoise)
        m_endAngle = endAngle;
    else if (std::abs(turn) >= FullTurn - AngleNoise)
        m_endAngle = startAngle + m_clockSign * FullTurn;
    else
        m_endAngle = startAngle + m_clockSign * TurnBetween(startAngle, endAngle, m_clockSign);

    m_start = PointAtAngle(m_startAngle);
    // Copied, because sine and cosine one turn further on may differ in the last bits and the
    // circle would not close exactly.
    m_end = IsClosed() ? m_start : PointAtAngle(m_endAngle);
}

void CArc2d::Set(const CVec2<double>& centre, const CVec2<double>& start, const CVec2<double>& end,
                 int clockSign)
{
    m_centre = centre;
    if (m_radius == 0.0)
        m_radius = UsableRadius(start.DistanceTo(centre));
    m_clockSign = SignOf(clockSign);
    // Centre and radius must be set before this, as OntoCircle uses both. Two ends in the same
    // direction give no length, not a full circle.
    m_start = OntoCircle(start);
    m_end = OntoCircle(end);
    m_startAngle = AngleOf(m_start - centre);
    m_endAngle = m_startAngle + m_clockSign * TurnBetween(m_startAngle, AngleOf(m_end - centre), m_clockSign);
}

double CArc2d::Sweep() const
{
    const double sweep = std::abs(m_endAngle - m_startAngle);
    // Snapped to the exact constant, which lets IsClosed compare with ==.
    return sweep >= FullTurn - AngleNoise ? FullTurn : sweep;
}

double CArc2d::GetBulge() const
{
    // A half circle gives 1 or -1, since tan(pi/4) is 1.
    return m_clockSign * std::tan(0.25 * Sweep());
}

bool CArc2d::IsClosed() const
{
    return m_radius > 0.0 && Sweep() == FullTurn;
}

CBox2<double> CArc2d::Box() const
{
    constexpr CVec2<double> sides[] = {{1.0, 0.0}, {0.0, 1.0}, {-1.0, 0.0}, {0.0, -1.0}};
    CBox2<double> box = CBox2<double>(m_start, m_end).Normalized();
    double angle = 0.0;
    for (const CVec2<double>& side : sides) {
        // Beyond its ends, an arc reaches furthest where it passes the circle's east, north, west
        // or south point. From 45 to 135 degrees counter-clockwise, north is 45 degrees on and
        // counts; east is 315 on, past the sweep of 90.
        if (TurnBetween(m_startAngle, angle, m_clockSign) < Sweep())
            box.Unite(m_centre + side * m_radius);
        angle += 0.25 * FullTurn;
    }
    return box;
}

CVec2<double> CArc2d::GetPoint(double t) const
{
    const double length = Length();
    // The stored ends are returned as they are, not recomputed from the angles.
    if (t == 0.0 || length == 0.0)
        return m_start;
    return t == length ? m_end : PointAtAngle(AngleAt(t));
}

CVec2<double> CArc2d::FirstDerivative(double t) const
{
    if (Length() == 0.0)
        return {};
    // The radius direction turned left is the way a counter-clockwise arc runs; the sign flips it
    // for a clockwise one.
    return kEast.Rotated(AngleAt(t)).TurnedLeft() * m_clockSign;
}

void CArc2d::SetStartT(double t)
{
    const double length = Length();
    // Written as a negation so that NaN is refused too. A negative t passes, as it moves the start
    // backwards.
    if (!(t < length) || !std::isfinite(t) || length == 0.0)
        return;
    // A half circle of radius 1 is pi long, so t = -pi leaves 2 pi and makes the full circle,
    // closed at the unchanged end.
    if (length - t >= m_radius * (FullTurn - AngleNoise)) {
        m_startAngle = m_endAngle - m_clockSign * FullTurn;
        m_start = m_end;
        return;
    }
    // Worked out before the angle changes, because t counts from the old start. A start that falls
    // on the end is refused and the arc stays as it was.
    const CVec2<double> start = GetPoint(t);
    if (start == m_end)
        return;
    m_startAngle = AngleAt(t);
    m_start = start;
}

void CArc2d::SetEndT(double t)
{
    const double length = Length();
    if (!(t > 0.0) || !std::isfinite(t) || length == 0.0)
        return;
    // Mirrors SetStartT: here the start stays, and t may exceed the length until the circle is
    // full.
    if (t >= m_radius * (FullTurn - AngleNoise)) {
        m_endAngle = m_startAngle + m_clockSign * FullTurn;
        m_end = m_start;
        return;
    }
    const CVec2<double> end = GetPoint(t);
    if (end == m_start)
        return;
    m_endAngle = AngleAt(t);
    m_end = end;
}

void CArc2d::Reverse()
{
    std::swap(m_start, m_end);
    // Swapping the angles while flipping the sign keeps their rule: 0 to pi/2 counter-clockwise
    // becomes pi/2 to 0 clockwise.
    std::swap(m_startAngle, m_endAngle);
    m_clockSign = -m_clockSign;
}

void CArc2d::Move(const CVec2<double>& offset)
{
    m_centre += offset;
    m_start += offset;
    m_end += offset;
}

void CArc2d::Rotate(const CVec2<double>& centre, double angle)
{
    m_centre = RotatedAbout(centre, m_centre, angle);
    m_start = RotatedAbout(centre, m_start, angle);
    m_end = RotatedAbout(centre, m_end, angle);
    // Both angles take the same turn and are not wrapped, so the sweep is preserved.
    m_startAngle += angle;
    m_endAngle += angle;
}

bool CArc2d::Offset(double distance)
{
    constexpr double roundingNoise = 1e-12; // of the radius
    if (distance == 0.0)
        return true;
    // A positive distance goes to the left of travel: radius 5 and distance 2 give 3
    // counter-clockwise and 7 clockwise. If the radius would vanish or turn negative, the arc is
    // left untouched and false returned.
    const double radius = m_radius - m_clockSign * distance;
    if (!(radius > roundingNoise * m_radius) || !std::isfinite(radius) || m_radius == 0.0)
        return false;
    // Along the radius of each end: exact for ends that lie straight above or beside the centre.
    m_start = m_centre + (m_start - m_centre).Normalized() * radius;
    m_end = m_centre + (m_end - m_centre).Normalized() * radius;
    m_radius = radius;
    return true;
}

double CArc2d::AngleAt(double t) const
{
    return EvenlyAt(t, Length(), m_startAngle, m_endAngle, m_clockSign / m_radius);
}

CVec2<double> CArc2d::PointAtAngle(double angle) const
{
    return m_centre + CVec2<double>(m_radius, 0.0).Rotated(angle);
}

CVec2<double> CArc2d::OntoCircle(const CVec2<double>& point) const
{
    const CVec2<double> ray = point - m_centre;
    // A point already near enough stays bit for bit, so it still meets its neighbour. One at the
    // centre has no direction and goes to the east point.
    if (std::abs(ray.Length() - m_radius) <= g_DistEpsilon)
        return point;
    const CVec2<double> direction = ray.Normalized();
    return m_centre + (direction == CVec2<double>() ? kEast : direction) * m_radius;
}

} // namespace hxr

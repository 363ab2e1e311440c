/*
 * Works out its answers from the two stored end points and changes a line by moving them.
 * Parameters are lengths from the start, so SetStartT and SetEndT turn a length into a point on
 * the present line before they move an end.
 */
#include "Geometry/CLine2d.h"

namespace hxr {

void CLine2d::Set(const CVec2<double>& start, const CVec2<double>& end)
{
    m_start = start;
    m_end = end;
}

CBox2<double> CLine2d::Box() const
{
    return CBox2<double>(m_start, m_end).Normalized();
}

CVec2<double> CLine2d::GetPoint(double t) const
{
    return EvenlyAt(t, Length(), m_start, m_end, FirstDerivative(t));
}

CVec2<double> CLine2d::FirstDerivative(double) const
{
    return (m_end - m_start).Normalized();
}

void CLine2d::SetStartT(double t)
{
    // The negated test turns away NaN too. A negative t lengthens the line backwards.
    if (!(t < Length()) || !std::isfinite(t))
        return;
    const CVec2<double> start = GetPoint(t);
    // Rounding can put the new start on the end; the line then stays as it was.
    if (start != m_end)
        m_start = start;
}

void CLine2d::SetEndT(double t)
{
    if (!(t > 0.0) || !std::isfinite(t))
        return;
    const CVec2<double> end = GetPoint(t);
    if (end != m_start)
        m_end = end;
}

void CLine2d::Reverse()
{
    std::swap(m_start, m_end);
}

void CLine2d::Move(const CVec2<double>& offset)
{
    m_start += offset;
    m_end += offset;
}

void CLine2d::Rotate(const CVec2<double>& centre, double angle)
{
    m_start = RotatedAbout(centre, m_start, angle);
    m_end = RotatedAbout(centre, m_end, angle);
}

bool CLine2d::Offset(double distance)
{
    if (!std::isfinite(distance))
        return false;
    Move(FirstDerivative(0.0).TurnedLeft() * distance);
    return true;
}

} // namespace hxr

// A piece of a circle, or the full circle. The centre is stored and never worked out again: arcs around
// one centre keep it bit for bit when they are copied, moved or offset alike.
#pragma once

#include "Geometry/CCurve2d.h"

#include <numbers>
#include <string_view>

namespace hxr {

class CArc2d : public CCurve2d
{
public:
    enum ArcType : int {
        CcwMinor = 1, // counter-clockwise, up to a half circle
        CwMinor = 2,  // clockwise, up to a half circle
        CcwMajor = 3, // counter-clockwise, over a half circle
        CwMajor = 4   // clockwise, over a half circle
    };

    static constexpr double FullTurn = 2.0 * std::numbers::pi;
    static constexpr double AngleNoise = 1e-9; // angles this near to a full turn are one

    CArc2d() = default; // no geometry
    CArc2d(const CVec2<double>& start, const CVec2<double>& end, double radius, ArcType type);
    CArc2d(const CVec2<double>& centre, double radius, double startAngle, double endAngle, int clockSign = 1);
    CArc2d(const CVec2<double>& centre, const CVec2<double>& start, const CVec2<double>& end, int clockSign);

    // Keeps both ends. A radius below half the chord becomes half the chord.
    void Set(const CVec2<double>& start, const CVec2<double>& end, double radius, ArcType type);
    // Angles a full turn or more apart give the full circle, equal angles no length.
    void Set(const CVec2<double>& centre, double radius, double startAngle, double endAngle, int clockSign);
    // Keeps the radius that the arc has, else takes it from the start; points off the circle move onto it.
    void Set(const CVec2<double>& centre, const CVec2<double>& start, const CVec2<double>& end,
             int clockSign);

    CVec2<double> CenterPt() const { return m_centre; }
    double Radius() const { return m_radius; }
    double StartAngle() const { return m_startAngle; }
    double EndAngle() const { return m_endAngle; } // start + clock sign * sweep, not wrapped
    int ClockSign() const { return m_clockSign; }  // 1 counter-clockwise, -1 clockwise
    double Sweep() const;                          // 0 to a full turn
    double GetBulge() const;                       // tan(sweep / 4), positive counter-clockwise

    int Type() const override { return CircularArc; }
    CArc2d* Clone() const override { return new CArc2d(*this); }
    std::string AsString() const override;

    CVec2<double> StartPoint() const override { return m_start; }
    CVec2<double> EndPoint() const override { return m_end; }
    double Length() const override { return m_radius * Sweep(); }
    bool IsClosed() const override;
    CBox2<double> Box() const override;

    CVec2<double> GetPoint(double t) const override;
    CVec2<double> FirstDerivative(double t) const override;

    void SetStartT(double t) override;
    void SetEndT(double t) override;
    void Reverse() override;
    void Move(const CVec2<double>& offset) override;
    void Rotate(const CVec2<double>& centre, double angle) override;
    bool Offset(double distance) override;

private:
    friend class CGeometry;
    static CArc2d* ReadText(std::string_view text); // what AsString wrote, else null

    double AngleAt(double t) const;
    CVec2<double> PointAtAngle(double angle) const;
    CVec2<double> OntoCircle(const CVec2<double>& point) const;

    CVec2<double> m_centre;
    double m_radius = 0.0;
    double m_startAngle = 0.0;
    double m_endAngle = 0.0;
    int m_clockSign = 1;
    CVec2<double> m_start;
    CVec2<double> m_end;
};

inline const CArc2d* AsArc(const CCurve2d& curve) // null for a line
{
    return curve.Type() == CCurve2d::CircularArc ? static_cast<const CArc2d*>(&curve) : nullptr;
}

} // namespace hxr

// A straight line between two points, which are kept bit for bit. Length 0 is allowed.
#pragma once

#include "Geometry/CCurve2d.h"

namespace hxr {

// Holds nothing but its two ends. Length, tangent and box are worked out from them when asked for,
// so the setters have nothing else to keep in step.
class CLine2d : public CCurve2d
{
public:
    CLine2d() = default;
    CLine2d(const CVec2<double>& start, const CVec2<double>& end) : m_start(start), m_end(end) {}
    void Set(const CVec2<double>& start, const CVec2<double>& end);
    // Unlike SetStartT this takes a point anywhere, so it can turn the line or leave it with
    // length 0.
    void SetStartPt(const CVec2<double>& start) { m_start = start; }
    void SetEndPt(const CVec2<double>& end) { m_end = end; }

    int Type() const override { return StraightLine; }
    CLine2d* Clone() const override { return new CLine2d(*this); }
    std::string AsString() const override;

    CVec2<double> StartPoint() const override { return m_start; }
    CVec2<double> EndPoint() const override { return m_end; }
    // This is also EndT, so a parameter kept from before an end was moved may no longer fit.
    double Length() const override { return m_start.DistanceTo(m_end); }
    bool IsClosed() const override { return false; }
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
    CVec2<double> m_start;
    CVec2<double> m_end;
};

} // namespace hxr

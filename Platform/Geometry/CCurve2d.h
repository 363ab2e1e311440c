// What lines and arcs have in common; there are no other kinds of curve.
// The parameter of a curve is the length from its start. Positive distances and turns go left.
#pragma once

#include "Geometry/CBox2.h"
#include "Geometry/CHXDBObj.h"
#include "Geometry/CVec2.h"

#include <string>
#include <utility>

namespace hxr {

class CGeometry : public CHXDBObj
{
public:
    // A new object from the text that AsString wrote, bit for bit; null for any other text.
    static CGeometry* LoadFromStr(const char* text);
};

class CCurve2d : public CGeometry
{
public:
    enum CurveType { StraightLine = 1, CircularArc = 2 };

    virtual int Type() const = 0;
    virtual CCurve2d* Clone() const = 0;
    virtual std::string AsString() const = 0; // "" when the curve has no geometry

    virtual CVec2<double> StartPoint() const = 0;
    virtual CVec2<double> EndPoint() const = 0;
    virtual double Length() const = 0;
    virtual bool IsClosed() const = 0;     // a full circle
    virtual CBox2<double> Box() const = 0; // exact, bulge included

    double StartT() const { return 0.0; }
    double EndT() const { return Length(); }
    std::pair<double, double> GetRange() const { return {StartT(), EndT()}; }
    // Both go on along the carrier outside the range. A curve of length 0 has the tangent (0, 0).
    virtual CVec2<double> GetPoint(double t) const = 0;
    virtual CVec2<double> FirstDerivative(double t) const = 0; // unit tangent in the direction of travel
    CVec2<double> EndVt() const { return FirstDerivative(EndT()); }

    // Cut or lengthen at a parameter of the present curve; one that would leave no length changes nothing.
    virtual void SetStartT(double t) = 0;
    virtual void SetEndT(double t) = 0;
    void Extend(double length, bool atEnd); // an arc grows up to the full circle
    CCurve2d* Subdivide(double t);          // keeps the part before t, returns the rest; null at the ends
    virtual void Reverse() = 0;
    virtual void Move(const CVec2<double>& offset) = 0;
    virtual void Rotate(const CVec2<double>& centre, double angle) = 0;
    virtual bool Offset(double distance) = 0; // false, and unchanged, when no radius would be left

protected:
    // The value at t of what changes evenly along the curve, a place or an angle. Measured from the nearer
    // end, so both ends are exact and the middle is the same for the reversed curve.
    template <class Value>
    static Value EvenlyAt(double t, double length, const Value& start, const Value& end, const Value& slope)
    {
        if (t == 0.5 * length)
            return 0.5 * start + 0.5 * end;
        return t < 0.5 * length ? start + slope * t : end - slope * (length - t);
    }
    static CVec2<double> RotatedAbout(const CVec2<double>& centre, const CVec2<double>& point, double angle)
    {
        return centre + (point - centre).Rotated(angle);
    }
};

} // namespace hxr

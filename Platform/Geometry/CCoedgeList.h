// Curves in order: a path, or as CLoop the edge of an area. The list holds one reference to each curve and
// keeps the curves as they are, gaps between neighbours included.
#pragma once

#include "Geometry/CCurve2d.h"

#include <vector>

namespace hxr {

class CCoedgeList : public CHXDBObj
{
public:
    CCoedgeList() = default;
    CCoedgeList(const CCoedgeList&) = delete;
    CCoedgeList& operator=(const CCoedgeList&) = delete;
    virtual CCoedgeList* Clone() const; // clones the curves too

    int CoedgeCount() const { return int(m_curves.size()); }
    CCurve2d* GetCurve(int index) const; // borrowed; null outside the list

    // A null curve is ignored, an index outside the list means its nearer end.
    void AddCurve(CCurve2d* curve);
    void InsertCurve(int index, CCurve2d* curve);
    void ReplaceCurve(int index, CCurve2d* curve); // nothing outside the list
    void DeleteCurve(int index);
    void AddCoedgeList(const CCoedgeList* list); // shares the other list's curves
    void Clear() { m_curves.clear(); }

    void Reverse(); // order and every curve
    double Perimeter() const;
    int ClockSign() const; // 1 counter-clockwise, -1 clockwise, 0 without an area
    void MergeCoedges();   // joins neighbours that run straight on, never the last with the first

protected:
    void CloneCurvesInto(CCoedgeList& copy) const;

private:
    std::vector<CRefPtr<CCurve2d>> m_curves;
};

class CLoop : public CCoedgeList
{
public:
    CLoop* Clone() const override;

    bool IsClosed() const;        // joint by joint; there is no stored mark
    void MakeClosed();            // adds a straight line where the last end and the first start are apart
    bool IsStrictlyValid() const; // closed, with an area, and no curve meets another except at their joint
    bool IsCircle() const;        // in one arc or several
    // Four sides of a rectangle; they need not meet at the corners, so the sides may have been offset.
    bool IsRectangle(double angleTolerance = g_AngleEpsilon) const;
};

} // namespace hxr

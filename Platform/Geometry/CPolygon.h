// An area with its holes. The order of the edges is meaning: covers, guide lines, sides and size labels are
// numbered by it, so every operation keeps it. Without loops or edges it is legal for every call.
#pragma once

#include "Geometry/CCoedgeList.h"

#include <vector>

namespace hxr {

class CPolygon : public CHXDBObj
{
public:
    CPolygon() = default;
    explicit CPolygon(const std::vector<CVec2<double>>& points); // straight edges, the last one closes
    CPolygon(const CPolygon&) = delete;
    CPolygon& operator=(const CPolygon&) = delete;
    CPolygon* Clone() const; // shares nothing

    int AddLoop();            // index of a new empty loop
    int AddLoop(CLoop* loop); // holds the loop; -1 for null
    int LoopCount() const { return int(m_loops.size()); }
    CLoop* GetLoop(int index) const; // borrowed; null outside

    int CoedgeCount(int loop = 0) const;
    CCurve2d* GetCurve(int index, int loop = 0) const;    // borrowed; null outside
    std::vector<CCurve2d*> GetCurves(int loop = 0) const; // borrowed
    void InsertCurve(int index, CCurve2d* curve, int loop = 0);
    void DeleteCurve(int index, int loop = 0); // later edges move down; neighbours are not joined

    void Clear() { m_loops.clear(); }
    void MakeClosed();
    void Reverse();
    void Move(const CVec2<double>& offset);

    CBox2<double> Box() const; // arcs by their real extent
    double Area() const;       // never negative; loops inside another loop are holes
    bool IsCircle() const;     // one loop that is a circle
    bool IsRectangle(double angleTolerance = g_AngleEpsilon) const; // one loop that is a rectangle

private:
    std::vector<CRefPtr<CLoop>> m_loops;
};

} // namespace hxr

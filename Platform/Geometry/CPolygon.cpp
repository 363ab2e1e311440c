/*
 * Holds an area as a list of loops and passes work on single edges to the loop concerned; an
 * unknown loop index gives null, 0 or no change. Which loops are holes is not stored: Area finds
 * it out from sizes and positions whenever it is called. LiesWithin settles the position by one
 * point, which holds as long as loops do not cross.
 */
#include "Geometry/CPolygon.h"

#include "Geometry/CLine2d.h"
#include "Geometry/CurveCrossing.h"
#include "Geometry/LoopArea.h"

#include <set>

namespace hxr {

namespace {

bool IsOnLoop(const CVec2<double>& point, const CLoop& loop)
{
    for (int i = 0; i < loop.CoedgeCount(); ++i)
        if (point.DistanceTo(NearestPoint(*loop.GetCurve(i), point, Extent::Bounded)) <= g_DistEpsilon)
            return true;
    return false;
}

// Loops do not cross, so one point that is not on the outer loop tells for all.
bool LiesWithin(const CLoop& inner, const CLoop& outer)
{
    for (int i = 0; i < inner.CoedgeCount(); ++i) {
        const CCurve2d& curve = *inner.GetCurve(i);
        // Corners alone may not do: a square inscribed in a circle has all four on it, and the
        // middle of its first side decides.
        for (const CVec2<double>& point : {curve.StartPoint(), curve.GetPoint(0.5 * curve.Length())})
            if (!IsOnLoop(point, outer))
                return Encloses(outer, point);
    }
    // Each point tried lies on the outer loop, so the inner one does not count as inside.
    return false;
}

} // namespace

CPolygon::CPolygon(const std::vector<CVec2<double>>& points)
{
    if (points.empty())
        return;
    CLoop& loop = *GetLoop(AddLoop());
    // Three points give the edges 0-1, 1-2 and 2-0; a single point gives one line of length 0.
    for (size_t i = 0; i < points.size(); ++i)
        loop.AddCurve(new CLine2d(points[i], points[(i + 1) % points.size()]));
}

CPolygon* CPolygon::Clone() const
{
    auto* copy = new CPolygon;
    for (const auto& loop : m_loops)
        copy->AddLoop(loop->Clone());
    return copy;
}

int CPolygon::AddLoop()
{
    return AddLoop(new CLoop);
}

int CPolygon::AddLoop(CLoop* loop)
{
    if (!loop)
        return -1;
    m_loops.emplace_back(loop);
    return LoopCount() - 1;
}

CLoop* CPolygon::GetLoop(int index) const
{
    return index >= 0 && index < LoopCount() ? m_loops[index].get() : nullptr;
}

int CPolygon::CoedgeCount(int loop) const
{
    return GetLoop(loop) ? GetLoop(loop)->CoedgeCount() : 0;
}

CCurve2d* CPolygon::GetCurve(int index, int loop) const
{
    return GetLoop(loop) ? GetLoop(loop)->GetCurve(index) : nullptr;
}

std::vector<CCurve2d*> CPolygon::GetCurves(int loop) const
{
    std::vector<CCurve2d*> curves(CoedgeCount(loop));
    for (size_t i = 0; i < curves.size(); ++i)
        curves[i] = GetCurve(int(i), loop);
    return curves;
}

void CPolygon::InsertCurve(int index, CCurve2d* curve, int loop)
{
    if (GetLoop(loop))
        GetLoop(loop)->InsertCurve(index, curve);
}

void CPolygon::DeleteCurve(int index, int loop)
{
    if (GetLoop(loop))
        GetLoop(loop)->DeleteCurve(index);
}

void CPolygon::MakeClosed()
{
    for (const auto& loop : m_loops)
        loop->MakeClosed();
}

void CPolygon::Reverse()
{
    for (const auto& loop : m_loops)
        loop->Reverse();
}

void CPolygon::Move(const CVec2<double>& offset)
{
    std::set<CCurve2d*> moved; // a curve may stand here twice
    for (int loop = 0; loop < LoopCount(); ++loop)
        for (CCurve2d* curve : GetCurves(loop))
            if (moved.insert(curve).second)
                curve->Move(offset);
}

CBox2<double> CPolygon::Box() const
{
    CBox2<double> box;
    for (int loop = 0; loop < LoopCount(); ++loop)
        for (const CCurve2d* curve : GetCurves(loop))
            box.Unite(curve->Box());
    return box;
}

double CPolygon::Area() const
{
    std::vector<double> areas;
    for (const auto& loop : m_loops)
        areas.push_back(std::abs(SignedArea(*loop)));

    double sum = 0.0;
    for (size_t i = 0; i < areas.size(); ++i) {
        bool isHole = false; // an island in a hole is none again
        // Each larger loop around this one flips the mark. With areas 100, 36 and 4 nested in each
        // other, 36 is flipped once and 4 twice, so the sum is 100 - 36 + 4 = 68. Asking for a
        // larger area also keeps a loop from being tested against itself.
        for (size_t outer = 0; outer < areas.size(); ++outer)
            isHole ^= areas[outer] > areas[i] && LiesWithin(*m_loops[i], *m_loops[outer]);
        sum += isHole ? -areas[i] : areas[i];
    }
    // Two equal holes on the same spot are both taken off: 100 - 60 - 60 would be -20.
    return std::max(sum, 0.0);
}

bool CPolygon::IsCircle() const
{
    return LoopCount() == 1 && m_loops[0]->IsCircle();
}

bool CPolygon::IsRectangle(double angleTolerance) const
{
    return LoopCount() == 1 && m_loops[0]->IsRectangle(angleTolerance);
}

} // namespace hxr

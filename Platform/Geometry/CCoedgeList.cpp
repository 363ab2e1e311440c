/*
 * Keeps an ordered list of counted curve references and answers questions about the path they
 * make, such as its length, its turning direction and whether it closes. Neighbours count as
 * joined when the end of one lies within g_DistEpsilon of the start of the next. None of this is
 * stored, so each question works from the curves as they stand. Lists can share curves:
 * AddCoedgeList takes references, Clone makes new curves, and MergeCoedges puts a new curve in
 * place of joined ones instead of changing the old.
 */
#include "Geometry/CCoedgeList.h"

#include "Geometry/CArc2d.h"
#include "Geometry/CLine2d.h"
#include "Geometry/CurveCrossing.h"
#include "Geometry/LoopArea.h"

#include <set>

namespace hxr {

namespace {

bool IsJoint(const CCurve2d& curve, const CCurve2d& next)
{
    return curve.EndPoint().IsEqualTo(next.StartPoint(), g_DistEpsilon);
}

bool AreOnOneCircle(const CArc2d& first, const CArc2d& second)
{
    return first.ClockSign() == second.ClockSign() &&
           first.CenterPt().IsEqualTo(second.CenterPt(), g_DistEpsilon) &&
           std::abs(first.Radius() - second.Radius()) <= g_DistEpsilon;
}

// The tangents must point the same way, so a line that doubles back is not joined. A line of
// length 0 has the tangent (0, 0) and is not joined either.
CCurve2d* JoinLines(const CCurve2d& first, const CCurve2d& second)
{
    if (first.FirstDerivative(0.0).Dot(second.FirstDerivative(0.0)) <= 0.0)
        return nullptr;
    const CLine2d whole(first.StartPoint(), second.EndPoint());
    const CVec2<double> joint = first.EndPoint();
    const bool isStraight = joint.DistanceTo(NearestPoint(whole, joint, Extent::Bounded)) <= g_DistEpsilon;
    return isStraight ? whole.Clone() : nullptr;
}

CCurve2d* JoinArcs(const CArc2d& first, const CArc2d& second)
{
    const double circumference = first.Radius() * CArc2d::FullTurn;
    const double length = first.Length() + second.Length();
    if (!AreOnOneCircle(first, second) || length > circumference + g_DistEpsilon)
        return nullptr;
    CArc2d* whole = first.Clone();
    // After a full turn the end is back at the start, and the two points could not tell a whole
    // circle from an arc of no length. So the copy of the first arc is lengthened instead.
    if (length >= circumference - g_DistEpsilon)
        whole->Extend(circumference, true);
    else
        whole->Set(first.CenterPt(), first.StartPoint(), second.EndPoint(), first.ClockSign());
    return whole;
}

// One new curve over both when the second runs straight on from the first, else null.
CCurve2d* Join(const CCurve2d& first, const CCurve2d& second)
{
    const CArc2d* firstArc = AsArc(first);
    const CArc2d* secondArc = AsArc(second);
    if (!IsJoint(first, second) || !firstArc != !secondArc)
        return nullptr;
    return firstArc ? JoinArcs(*firstArc, *secondArc) : JoinLines(first, second);
}

} // namespace

CCoedgeList* CCoedgeList::Clone() const
{
    auto* copy = new CCoedgeList;
    CloneCurvesInto(*copy);
    return copy;
}

// A curve that stands twice in this list becomes two separate clones.
void CCoedgeList::CloneCurvesInto(CCoedgeList& copy) const
{
    for (const auto& curve : m_curves)
        copy.AddCurve(curve->Clone());
}

CCurve2d* CCoedgeList::GetCurve(int index) const
{
    return index >= 0 && index < CoedgeCount() ? m_curves[index].get() : nullptr;
}

void CCoedgeList::AddCurve(CCurve2d* curve)
{
    InsertCurve(CoedgeCount(), curve);
}

void CCoedgeList::InsertCurve(int index, CCurve2d* curve)
{
    if (curve)
        m_curves.emplace(m_curves.begin() + std::clamp(index, 0, CoedgeCount()), curve);
}

void CCoedgeList::ReplaceCurve(int index, CCurve2d* curve)
{
    if (curve && GetCurve(index))
        m_curves[index].reset(curve);
}

void CCoedgeList::DeleteCurve(int index)
{
    if (GetCurve(index))
        m_curves.erase(m_curves.begin() + index);
}

void CCoedgeList::AddCoedgeList(const CCoedgeList* list)
{
    if (!list)
        return;
    const auto curves = list->m_curves; // a copy: the list may be this one
    m_curves.insert(m_curves.end(), curves.begin(), curves.end());
}

// Order and direction have to turn together: A to B, B to C becomes C to B, B to A, and the joints
// still fit.
void CCoedgeList::Reverse()
{
    std::reverse(m_curves.begin(), m_curves.end());
    std::set<CCurve2d*> reversed; // a curve may stand here twice
    for (const auto& curve : m_curves)
        if (reversed.insert(curve.get()).second)
            curve->Reverse();
}

double CCoedgeList::Perimeter() const
{
    double sum = 0.0;
    for (const auto& curve : m_curves)
        sum += curve->Length();
    return sum;
}

int CCoedgeList::ClockSign() const
{
    // A strip thinner than the tolerance has no area.
    const double area = SignedArea(*this);
    // A strip of length 100 and width w has an area of 100 w and a perimeter of about 200, so w
    // must exceed g_DistEpsilon. The negated test also gives 0 for an area that is not a number.
    if (!(std::abs(area) > 0.5 * g_DistEpsilon * Perimeter()))
        return 0;
    return area > 0.0 ? 1 : -1;
}

void CCoedgeList::MergeCoedges()
{
    // A joined curve takes the last place in merged and is tried against the next one, so three
    // lines in a row end as one.
    std::vector<CRefPtr<CCurve2d>> merged;
    for (const auto& curve : m_curves)
        if (CCurve2d* joined = merged.empty() ? nullptr : Join(*merged.back(), *curve))
            merged.back().reset(joined);
        else
            merged.push_back(curve);
    m_curves = std::move(merged);
}

CLoop* CLoop::Clone() const
{
    auto* copy = new CLoop;
    CloneCurvesInto(*copy);
    return copy;
}

bool CLoop::IsClosed() const
{
    const int count = CoedgeCount();
    // The modulo leads from the last curve to the first. A single curve is compared with itself,
    // which a full circle passes.
    for (int i = 0; i < count; ++i)
        if (!IsJoint(*GetCurve(i), *GetCurve((i + 1) % count)))
            return false;
    return count > 0;
}

void CLoop::MakeClosed()
{
    if (CoedgeCount() == 0)
        return;
    const CCurve2d& first = *GetCurve(0);
    const CCurve2d& last = *GetCurve(CoedgeCount() - 1);
    if (!IsJoint(last, first))
        AddCurve(new CLine2d(last.EndPoint(), first.StartPoint()));
}

bool CLoop::IsStrictlyValid() const
{
    return IsClosed() && ClockSign() != 0 && !MeetsItself(*this);
}

bool CLoop::IsCircle() const
{
    const CArc2d* first = IsClosed() ? AsArc(*GetCurve(0)) : nullptr;
    if (!first)
        return false;
    for (int i = 1; i < CoedgeCount(); ++i) {
        const CArc2d* arc = AsArc(*GetCurve(i));
        if (!arc || !AreOnOneCircle(*first, *arc))
            return false;
    }
    // Once round, not twice.
    const double sumOfGaps = g_DistEpsilon * CoedgeCount();
    // Arcs that close on one circle, all in one sense, add up to whole turns. Each joint may be
    // off by g_DistEpsilon, so four arcs may miss by four times that.
    return std::abs(Perimeter() - first->Radius() * CArc2d::FullTurn) <= sumOfGaps;
}

bool CLoop::IsRectangle(double angleTolerance) const
{
    constexpr int sides = 4;
    if (CoedgeCount() != sides)
        return false;
    CVec2<double> along[sides];
    for (int i = 0; i < sides; ++i) {
        if (AsArc(*GetCurve(i)))
            return false;
        along[i] = GetCurve(i)->FirstDerivative(0.0);
    }
    // The tangents are unit vectors, so Dot and Cross are the cosine and sine of the angle between
    // two sides. A side of length 0 fails, since its Dot is 0 and not negative.
    const auto runsBack = [&](int side, int opposite) {
        return along[side].Dot(along[opposite]) < 0.0 &&
               std::abs(along[side].Cross(along[opposite])) <= angleTolerance &&
               std::abs(GetCurve(side)->Length() - GetCurve(opposite)->Length()) <= g_DistEpsilon;
    };
    return std::abs(along[0].Dot(along[1])) <= angleTolerance && runsBack(0, 2) && runsBack(1, 3);
}

} // namespace hxr

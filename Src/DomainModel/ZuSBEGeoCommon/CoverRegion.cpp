/*
 * Finds the bar that decides the cover of one side of an outline. The edge is first joined with
 * its collinear neighbours, then closed with the guide line to a region, and bars are shown to
 * OutermostBar one by one. That object keeps the best score so far together with the diameter and
 * place of its bar, so the result is complete once all candidates have been looked at.
 */
#include "DomainModel/ZuSBEGeoCommon/CoverRegion.h"

#include "DomainModel/ZuSBEGeoCommon/ZuGuildLine.h"
#include "Geometry/CArc2d.h"
#include "Geometry/CLine2d.h"
#include "PlaneAlgorithms/CurveDistance.h"
#include "PlaneAlgorithms/CurveLength.h"
#include "PlaneAlgorithms/CurveRelation.h"
#include "PlaneAlgorithms/Offset.h"
#include "PlaneAlgorithms/Position.h"

using CurvePtr = hxr::CRefPtr<hxr::CCurve2d>;
using Point = hxr::CVec2<double>;

CurvePtr edgeOfSide(const hxr::CPolygon& outline, const QList<ZuGuildLine*>& guideLines, int side)
{
    if (!guideLines.value(side) || !outline.GetCurve(side))
        return nullptr;
    const int count = guideLines.size();
    // Wraps around the outline: with four sides, index -1 is side 3. One added count is enough
    // because the run below never goes further back than count - 1 steps.
    const auto at = [count](int index) { return (index + count) % count; };
    const auto runsOn = [&](int index) {
        return outline.GetCurve(at(index)) &&
               tqv::isCollineation(guideLines[at(index)]->line().get(), guideLines[side]->line().get(),
                                   hxr::g_DistEpsilon, hxr::g_ParallelEpsilon);
    };
    int first = side;
    int last = side;
    if (!outline.IsCircle()) {
        // The bound lets the run take in each side at most once, even if all guide lines were
        // collinear.
        while (last - first < count - 1 && runsOn(first - 1))
            --first;
        while (last - first < count - 1 && runsOn(last + 1))
            ++last;
    }

    CurvePtr run(outline.GetCurve(at(first))->Clone());
    for (int index = first + 1; index <= last; ++index) {
        const CurvePtr merged(tqv::mergeCurve2d(run.get(), outline.GetCurve(at(index)), hxr::g_DistEpsilon,
                                                hxr::g_AngleEpsilon));
        // A neighbour that cannot be merged is left out, and the run goes on with what it has.
        if (merged)
            run = merged;
    }
    return run;
}

hxr::CRefPtr<hxr::CPolygon> regionBetween(const hxr::CCurve2d& edge, const hxr::CCurve2d& guide)
{
    const Point start = edge.StartPoint();
    const Point end = edge.EndPoint();
    // The feet are sought on the extended guide, so the region spans the whole edge even where the
    // guide is shorter. For an edge from (0,0) to (10,0) and a guide at y = 2 they are (0,2) and
    // (10,2).
    const Point innerStart = tqv::closestPointTo(start, &guide, hxr::Extent::Carrier);
    const Point innerEnd = tqv::closestPointTo(end, &guide, hxr::Extent::Carrier);
    const hxr::CArc2d* arc = hxr::AsArc(guide);
    if (!arc)
        return hxr::CRefPtr(new hxr::CPolygon({innerEnd, innerStart, start, end}));

    auto* loop = new hxr::CLoop;
    hxr::CCurve2d* way = edge.IsClosed()
                             ? guide.Clone()
                             : new hxr::CArc2d(arc->CenterPt(), innerStart, innerEnd, arc->ClockSign());
    // Reversed, the guide runs from the inner end to the inner start, so that the four pieces
    // follow each other head to tail. The connecting lines below rely on its new ends.
    way->Reverse();
    loop->AddCurve(way);
    loop->AddCurve(new hxr::CLine2d(way->EndPoint(), start));
    loop->AddCurve(edge.Clone());
    loop->AddCurve(new hxr::CLine2d(end, way->StartPoint()));
    hxr::CRefPtr region(new hxr::CPolygon);
    region->AddLoop(loop);
    return region;
}

bool OutermostBar::mayReach(const hxr::CBox2<double>& box, double diameter) const
{
    const Point reach(diameter / 2, diameter / 2);
    return hxr::CBox2<double>(box.minPt - reach, box.maxPt + reach).Overlaps(m_regionBox);
}

bool OutermostBar::lookAtPoint(const Point& place, double diameter)
{
    // A copy of the score is tested, so a bar that then fails the region test leaves the record
    // untouched.
    double score = m_score; // the cheaper tests first
    return mayReach({place, place}, diameter) && checkPtPos(place, diameter, &m_edge, score) &&
           reachesIn(place, diameter) && lookAt(place, diameter);
}

// Not only the bars on the guide line: one a little behind it can be so thick that it comes nearer to the edge.
bool OutermostBar::reachesIn(const Point& place, double diameter) const
{
    if (tqv::pointPolyPosition(place, &m_region) != hxr::ValueOutside)
        return true;
    // Tests the point of the bar's face that is nearest to the edge. With the guide 30 from the
    // edge and a diameter of 20, a centre at 35 has its face at 25 and counts, but one at 45 does
    // not. The small deduction keeps out a bar that merely touches the strip.
    const Point outwards = tqv::closestPointTo(place, &m_edge, hxr::Extent::Bounded) - place;
    const Point face = place + outwards.Normalized() * (diameter / 2 - 2 * hxr::g_DistEpsilon);
    return tqv::pointPolyPosition(face, &m_region) != hxr::ValueOutside;
}

bool OutermostBar::lookAtSegment(const hxr::CCurve2d& curve, double diameter)
{
    if (!tqv::isParallel(&curve, &m_edge, hxr::g_ParallelEpsilon, hxr::g_DistEpsilon))
        return false;
    // An arc is concentric with the edge, so its centre tells no direction: look from the middle of the edge.
    const Point nearest = tqv::closestPointTo(middlePoint(&m_edge), &curve, hxr::Extent::Bounded);
    double score = m_score; // the cheaper test first
    if (!checkPtPos(nearest, diameter, &m_edge, score) ||
        tqv::linePolyPosition(&curve, &m_region) == hxr::CurveOutside)
        return false;
    if (hxr::AsArc(curve))
        return lookAt(nearest, diameter);

    bool isOutermost = false;
    // A straight bar may leave the region at one end, so both ends and the middle are tried. The
    // |= does not stop at the first success.
    for (const Point& place : {curve.StartPoint(), middlePoint(&curve), curve.EndPoint()})
        isOutermost |= lookAtPoint(place, diameter);
    return isOutermost;
}

bool OutermostBar::lookAt(const Point& place, double diameter)
{
    // Here the real score is passed and updated; diameter and place change only with it, so the
    // three describe the same bar.
    if (!checkPtPos(place, diameter, &m_edge, m_score))
        return false;
    m_diameter = diameter;
    m_place = place;
    return true;
}

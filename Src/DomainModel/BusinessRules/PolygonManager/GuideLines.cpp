/*
 * Gives each edge of the outline a guide line and later a curve for it. Creating only makes and
 * registers the lines; placing takes the depths from guideLineDepths, offsets the edges and runs
 * the ends to the outline, or shortens them at hollow corners. Edge, cover and line share one
 * index, so lines are appended in the order of the edges and the two virtual ones come last. Edges
 * that end up without a curve get a corner instead, which needs the curves of their neighbours and
 * therefore comes after them.
 */
#include "DomainModel/BusinessRules/PolygonManager/GuideLines.h"

#include "DomainModel/BusinessRules/PolygonManager/Covers.h"
#include "DomainModel/BusinessRules/PolygonManager/GuideLineDepths.h"
#include "DomainModel/BusinessRules/PolygonManager/GuidePoints.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "DomainModel/ZuSBEGeoCommon/InsideOfOutline.h"
#include "DomainModel/ZuSBEGeoCommon/ReferenceCurves.h"
#include "Geometry/CLine2d.h"
#include "PlaneAlgorithms/CurveDistance.h"
#include "PlaneAlgorithms/CurveRelation.h"
#include "PlaneAlgorithms/Intersection.h"
#include "PlaneAlgorithms/Offset.h"
#include "PlaneAlgorithms/Position.h"
#include "PlaneAlgorithms/XOMAlgorithm.h"

#include <algorithm>
#include <cmath>

namespace {

// No index of a crossing equals it, so as the other end's choice it excludes nothing.
constexpr int kNoCrossing = -1;
constexpr double kNearlyInLine = 25; // no room for bars along both guide lines
const QString kNoCoverFormula = "0";

using CurvePtr = hxr::CRefPtr<hxr::CCurve2d>;

// The index is the size before the line is added, so that the name, the linked segment and the
// position in the list agree. The list owns the line; the keeper gets the bare pointer.
ZuGuildLine* addGuideLine(GuideObjects& guides)
{
    const int index = guides.lines.size();
    ZuGuildLine* line = guides.lines.add(std::make_unique<ZuGuildLine>(index, QString()));
    line->linkSeg(index);
    guides.keeper.registerLine(line);
    return line;
}

// Searches the crossings of an offset edge with the outline for the one that becomes its start or its end.
class EndSearch
{
public:
    EndSearch(const std::vector<hxr::CVec2<double>>& crossings, const std::vector<double>& places,
              double endPlace, double otherEndPlace)
        : m_crossings(crossings), m_places(places), m_endPlace(endPlace), m_otherEndPlace(otherEndPlace)
    {
    }

    // Takes the nearest crossing on the edge, unless one found earlier is as near.
    void lookAt(const hxr::CCurve2d* edge, int takenByOtherEnd)
    {
        // The edges are looked at from the nearest neighbour outwards, so on a tie within the
        // tolerance the crossing on the closer neighbour stays.
        for (int i = 0; i < int(m_crossings.size()); ++i) {
            if (i != takenByOtherEnd && isBeforeOtherEnd(i) && isNearer(i) &&
                tqv::pointCurvePosition(m_crossings[i], edge) != hxr::PointOffCurve)
                m_found = i;
        }
    }

    int found() const { return m_found; }

private:
    // Keeps the curve from turning round. On an offset edge of length 100, the start may go to -15
    // or 20 but not to 120; the end may go to 110 but not to -5.
    bool isBeforeOtherEnd(int crossing) const
    {
        const double direction = m_otherEndPlace > m_endPlace ? 1 : -1;
        return direction * (m_otherEndPlace - m_places[crossing]) > kLengthTolerance;
    }
    bool isNearer(int crossing) const
    {
        return m_found == kNoCrossing || distance(m_found) - distance(crossing) > kLengthTolerance;
    }
    double distance(int crossing) const { return std::abs(m_places[crossing] - m_endPlace); }

    // Both lists are only referred to and must outlive the search. An index means the same
    // crossing in either.
    const std::vector<hxr::CVec2<double>>& m_crossings;
    const std::vector<double>& m_places; // of the crossings, as lengths along the offset edge
    double m_endPlace;
    double m_otherEndPlace;
    int m_found = kNoCrossing;
};

// Where the outline turns back into the section
bool isHollowCorner(const hxr::CPolygon& outline, int edgeBefore)
{
    const hxr::CCurve2d& after = *outline.GetCurve((edgeBefore + 1) % outline.CoedgeCount());
    // The inward sign makes the turn independent of the direction in which the outline runs. Edges
    // that go on almost straight do not count as a corner.
    return outline.GetCurve(edgeBefore)->EndVt().Cross(after.FirstDerivative(0)) * inwardSign(outline) <
           -hxr::g_ParallelEpsilon;
}

// Of a T whose undersides differ by little, the guide line of the lower one ends at the stem as long as it lies lower
// than the other underside. It does so when it lies deeper, too, or its middle would jump as bars get thicker.
void endAtHollowCorners(hxr::CCurve2d& guide, int edge, const hxr::CPolygon& outline)
{
    const hxr::CCurve2d& side = *outline.GetCurve(edge);
    if (hxr::AsArc(side))
        return;
    const auto depthOf = [&](const hxr::CVec2<double>& point) {
        return inwardSign(outline) * tqv::signedDistanceToCurve(point, &side);
    };
    // The side is straight and the guide parallel to it, so one point gives the depth of the whole
    // guide, and moving its ends along it does not change that.
    const double deepest = depthOf(guide.StartPoint()) - kLengthTolerance;
    for (int before = 0; before < outline.CoedgeCount(); ++before) {
        const hxr::CVec2<double> corner = outline.GetCurve(before)->EndPoint();
        const double depth = depthOf(corner);
        // For a guide 30 deep, a hollow corner at a depth of 10 counts. One at 40 lies beyond the
        // guide, and one at 0 is level with the side itself.
        if (depth <= kLengthTolerance || depth >= deepest || !isHollowCorner(outline, before))
            continue;
        const double place = lengthAtPoint(&side, corner);
        const bool isBeforeSide = place <= kLengthTolerance;
        const bool isBehindSide = place >= side.Length() - kLengthTolerance;
        // The end goes square to the corner, but only if that point lies on the guide, so this
        // step shortens and does not lengthen.
        const hxr::CVec2<double> end = tqv::closestPointTo(corner, &guide, hxr::Extent::Carrier);
        if ((isBeforeSide || isBehindSide) && tqv::pointCurvePosition(end, &guide) != hxr::PointOffCurve)
            XOMAlgorithm::innerExtendTo(end, &guide, isBeforeSide ? XOMExtendStart : XOMExtendEnd);
    }
}

CurvePtr guideCurveOf(const hxr::CPolygon& outline, int edge, std::optional<double> depth)
{
    // Without a noticeable depth the edge itself will do: it ends on the outline already, so
    // nothing has to be extended. A missing depth is not zero and leads to a null curve below.
    if (depth && std::abs(*depth) <= kFinestTolerance)
        return CurvePtr(outline.GetCurve(edge)->Clone());

    CurvePtr guide = offsetEdge(outline, edge, depth);
    if (guide) {
        runToOutline(*guide, edge, outline);
        endAtHollowCorners(*guide, edge, outline);
    }
    return guide;
}

// Of straight sides in line, as those of a step that is as high as the slab is thick: they are not one side.
bool faceEachOther(const hxr::CCurve2d& first, const hxr::CCurve2d& second)
{
    return first.Type() == hxr::CCurve2d::StraightLine &&
           first.FirstDerivative(0.0).Dot(second.FirstDerivative(0.0)) < 0;
}

} // namespace

CurvePtr offsetEdge(const hxr::CPolygon& outline, int edge, std::optional<double> depth)
{
    return CurvePtr(depth ? tqv::offSetCurve(outline.GetCurve(edge), inwardSign(outline) * *depth) : nullptr);
}

void clearGuideLines(GuideObjects& guides)
{
    // The keeper has to let go of the lines before the list destroys them.
    for (ZuGuildLine* line : guides.lines)
        guides.keeper.unregisterLine(line);
    guides.lines.clear();
}

void createGuideLines(GuideObjects& guides)
{
    // Without an outline the old lines stay as they are, since clearing comes after this.
    if (!guides.outline)
        return;
    clearGuideLines(guides);
    for (const hxr::CCurve2d* edge : guides.outline->GetCurves())
        addGuideLine(guides)->setOffsetBaseLine(edge);
}

void addVirtualGuideLines(GuideObjects& guides)
{
    if (!guides.outline)
        return;
    addGuideLine(guides);
    addGuideLine(guides);

    // Only a list with exactly one cover for each edge grows. The formulas follow only if the
    // covers did, so that both keep the same length.
    const size_t edges = guides.outline->CoedgeCount();
    if (guides.covers.size() != edges)
        return;
    guides.covers.resize(edges + 2, 0.0);
    if (guides.coverFormulas.size() == edges)
        guides.coverFormulas.resize(edges + 2, kNoCoverFormula);
}

void placeGuideLines(GuideObjects& guides, WithoutCover withoutCover)
{
    int edges = std::min(guides.outline->CoedgeCount(), guides.lines.size());
    // Lines beyond the end of the cover list are then not touched and keep the curve they had.
    if (withoutCover == WithoutCover::KeepsCurve)
        edges = std::min(edges, int(guides.covers.size()));
    const std::vector<std::optional<double>> depths = guideLineDepths(guides);
    for (int i = 0; i < edges; ++i) {
        const bool isRounding = hxr::AsArc(*guides.outline->GetCurve(i)) && cutsCorner(*guides.outline, i);
        const auto [before, after] = neighboursOf(guides, i);
        // A rounding at 30 between sides at 35 and 30 goes to 35. An empty depth compares as less
        // than any number, so a neighbour without one does not matter, but a rounding that has
        // lost its own depth stays without.
        const std::optional<double> depth = // at the ends of a rounding stand the last bars of its sides
            isRounding && depths[i] ? std::max({depths[i], depths[before], depths[after]}) : depths[i];
        guides.lines[i]->setLine(guideCurveOf(*guides.outline, i, depth));
    }
    // Only now do all neighbours have their final curves.
    setCornersOfLostLines(guides);
}

void setCornersOfLostLines(GuideObjects& guides)
{
    const int edges = std::min(guides.outline->CoedgeCount(), guides.lines.size());
    // Walks past other lines without a curve. If no line has one, the walk comes back to where it
    // began and gives null.
    const auto neighbourOf = [&](int line, int step) {
        int neighbour = line;
        do
            neighbour = (neighbour + step + edges) % edges;
        while (neighbour != line && !guides.lines[neighbour]->line());
        return guides.lines[neighbour]->line().get();
    };
    for (int i = 0; i < edges; ++i) {
        ZuGuildLine& line = *guides.lines[i];
        if (line.line())
            continue;
        std::vector<hxr::CVec2<double>> corners;
        tqv::extIntersect(neighbourOf(i, -1), neighbourOf(i, 1), corners, hxr::g_DistEpsilon);
        const auto nearest = std::ranges::min_element(corners, {}, [&](const hxr::CVec2<double>& corner) {
            return tqv::distanceToCurve(corner, guides.outline->GetCurve(i), hxr::Extent::Bounded);
        });
        // The corner is kept as a line of no length, so that it can stand in for a curve. Without
        // a crossing it becomes null, which also removes an earlier corner.
        line.setCorner(CurvePtr(nearest == corners.end() ? nullptr : new hxr::CLine2d(*nearest, *nearest)));
    }
}

void placeVirtualGuideLines(GuideObjects& guides, const QList<int>& edges)
{
    if (edges.size() != 2 || guides.lines.size() != guides.outline->CoedgeCount() + kVirtualGuideLines)
        return;
    const hxr::CCurve2d* firstEdge = guides.outline->GetCurve(edges[0]);
    const hxr::CCurve2d* lastEdge = guides.outline->GetCurve(edges[1]);
    if (missing(firstEdge, "pFirstPolyLine为空") || missing(lastEdge, "pLastPolyLine为空"))
        return;

    const hxr::CVec2<double> from = firstEdge->StartPoint();
    const hxr::CVec2<double> to = lastEdge->EndPoint();
    const int last = guides.lines.size() - 1;
    // Equal ends give a line without a direction to offset. The last cover belongs to the inner
    // virtual line and has to exist.
    if (from.IsEqualTo(to) || last >= int(guides.covers.size()))
        return;

    const hxr::CLine2d virtualLine(from, to);
    CurvePtr inner(tqv::offSetCurve(&virtualLine, inwardSign(*guides.outline) * guides.covers[last]));
    guides.lines[last - 1]->setLine(CurvePtr(virtualLine.Clone()));
    guides.lines[last]->setLine(inner);
}

ZuGuildLine* guideLineBeside(const OwningList<ZuGuildLine>& lines, const hxr::CVec2<double>& place,
                             ZuGuildLine* line)
{
    // Another line takes over only if it is nearer by more than the tolerance, so on a tie the
    // given line stays. That line must have a base edge, which is dereferenced below.
    ZuGuildLine* nearest = line;
    for (ZuGuildLine* other : lines) {
        if (other->line() &&
            tqv::isCollineation(line->getOffsetBaseLine(), other->getOffsetBaseLine(), kNearlyInLine,
                                hxr::g_ParallelEpsilon) &&
            !faceEachOther(*line->getOffsetBaseLine(), *other->getOffsetBaseLine()) &&
            nearest->distanceToSide(place) - other->distanceToSide(place) > kLengthTolerance)
            nearest = other;
    }
    return nearest;
}

void runToOutline(hxr::CCurve2d& offsetEdge, int edge, const hxr::CPolygon& outline)
{
    std::vector<hxr::CVec2<double>> crossings;
    tqv::extIntersect(&offsetEdge, &outline, crossings, hxr::g_DistEpsilon);
    // A single crossing could move only one end of the arc, so both stay.
    if (offsetEdge.Type() == hxr::CCurve2d::CircularArc && crossings.size() == 1)
        return;

    // Places and length are measured before an end moves, as both searches count from the original
    // start of the curve.
    std::vector<double> places;
    for (const hxr::CVec2<double>& crossing : crossings)
        places.push_back(lengthAtPoint(&offsetEdge, crossing));

    const double length = offsetEdge.Length();
    const int edges = outline.CoedgeCount();
    EndSearch start(crossings, places, 0, length);
    EndSearch end(crossings, places, length, 0);
    // An arc that passes its neighbours by would go on all the way round to another edge.
    const int farthest = offsetEdge.Type() == hxr::CCurve2d::CircularArc ? 1 : edges - 1;
    // For edge 0 of 6, the first step looks at edge 5 for the start and edge 1 for the end, the
    // next at 4 and 2. Each end is told the other's choice, so they cannot share a crossing.
    for (int step = 1; step <= farthest; ++step) {
        start.lookAt(outline.GetCurve((edge - step + edges) % edges), end.found());
        end.lookAt(outline.GetCurve((edge + step) % edges), start.found());
    }
    // An end without a crossing stays where the offset left it.
    if (start.found() != kNoCrossing)
        XOMAlgorithm::innerExtendTo(crossings[start.found()], &offsetEdge, XOMExtendStart);
    if (end.found() != kNoCrossing)
        XOMAlgorithm::innerExtendTo(crossings[end.found()], &offsetEdge, XOMExtendEnd);
}

/*
 * Gives each edge of a column's outline a guide line inside it, cut off where it meets other guide
 * lines. place() offsets the edges, collects the crossings of the offset curves in m_corners,
 * thins that list out in several steps and then spans each line between the outermost corners left
 * on it. The steps build on one another, so their order counts. Index i means the same edge in the
 * outline, the offsets and the guide lines throughout. A separate pass then lets coinciding lines
 * of aligned edges take the same curve.
 */
#include "DomainModel/BusinessRules/PolygonManager/ColumnGuideLines.h"

#include "DomainModel/BusinessRules/PolygonManager/Covers.h"
#include "DomainModel/BusinessRules/PolygonManager/GuideLineDepths.h"
#include "DomainModel/BusinessRules/PolygonManager/GuideLines.h"
#include "DomainModel/ZuSBECommon/SectionOutline.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "Geometry/CArc2d.h"
#include "Geometry/CLine2d.h"
#include "PlaneAlgorithms/CurveDistance.h"
#include "PlaneAlgorithms/CurveLength.h"
#include "PlaneAlgorithms/CurveRelation.h"
#include "PlaneAlgorithms/Intersection.h"
#include "PlaneAlgorithms/Position.h"

#include <algorithm>

namespace {

// Used twice when lines are merged: as the tolerance within which two guide lines count as equal,
// and as the distance that edge ends may lie off their common chord.
constexpr double kCoincidingGuideLines = 1.0;

using CurvePtr = hxr::CRefPtr<hxr::CCurve2d>;

bool isStraight(const hxr::CCurve2d& curve)
{
    return curve.Type() == hxr::CCurve2d::StraightLine;
}

const hxr::CArc2d* arcOf(const CurvePtr& curve) // null for a line and for no curve
{
    return curve ? hxr::AsArc(*curve) : nullptr;
}

// A crossing of two guide lines, by their indices.
struct Corner
{
    // findCrossings() fills these with line1 < line2, so each pair of lines is written in one way
    // only and corners can be compared member by member.
    int line1;
    int line2;
    hxr::CVec2<double> point;

    bool isOn(int line) const { return line == line1 || line == line2; }
    int otherLine(int line) const { return line == line1 ? line2 : line1; }
    bool operator==(const Corner&) const = default;
};

// From the offset edges to their crossings, from these to the corners, and from these to the guide lines.
class ColumnGuideLines
{
public:
    // Keeps references to the outline and the covers, so the guides must outlive this object.
    // m_count is computed from m_outline, which therefore has to stay declared before it. With 4
    // edges but 3 guide lines only the first 3 edges are handled.
    explicit ColumnGuideLines(const GuideObjects& guides)
        : m_outline(*guides.outline), m_count(std::min(guides.lines.size(), m_outline.CoedgeCount())),
          m_covers(guides.covers), m_depths(guideLineDepths(guides))
    {
    }

    // Returns one entry for each handled edge, in the order of the edges. An entry is null where
    // no guide line fits.
    std::vector<CurvePtr> place()
    {
        offsetEdges();
        // Has to come before the arcs are closed: the two halves of a circular column keep their
        // own ends here, while afterwards both would be full circles.
        if (isOneCircle())
            return m_offsets;

        closeArcsToCircles();
        findCrossings();
        // Must precede dropFarCrossing(), which acts only if exactly two crossings of a circle
        // with its neighbour are left. A crossing that lies too near the outline would otherwise
        // take part in that choice.
        std::erase_if(m_corners, [this](const Corner& corner) { return !isInsideCovers(corner.point); });
        dropCrossingsOfDistantCircles();
        for (int i = 0; i < m_count; ++i) {
            if (arcOf(m_offsets[i])) {
                dropFarCrossing(i, previous(i));
                dropFarCrossing(i, next(i));
            }
        }

        std::vector<CurvePtr> guideLines;
        for (int i = 0; i < m_count; ++i)
            guideLines.push_back(guideLineThroughCorners(i));
        return guideLines;
    }

private:
    // The outline is a ring: with 4 lines, previous(0) is 3 and next(3) is 0.
    int previous(int line) const { return line == 0 ? m_count - 1 : line - 1; }
    int next(int line) const { return line + 1 == m_count ? 0 : line + 1; }
    const hxr::CCurve2d& edge(int index) const { return *m_outline.GetCurve(index); }

    // Pushes an entry for each edge, even a null one, so that the indices stay those of the edges.
    void offsetEdges()
    {
        for (int i = 0; i < m_count; ++i) {
            m_offsets.push_back(offsetEdge(m_outline, i, m_depths[i]));
            if (m_offsets[i] && isStraight(*m_offsets[i]))
                runToOutline(*m_offsets[i], i, m_outline);
        }
    }

    // A circular column is one arc or two: they need no corners.
    bool isOneCircle() const
    {
        if (m_count == 1)
            return edge(0).IsClosed();
        if (m_count != 2 || isStraight(edge(0)) || isStraight(edge(1)))
            return false;
        if (hxr::AsArc(edge(0))->CenterPt() == hxr::AsArc(edge(1))->CenterPt())
            return true;
        // Centres that compare unequal can still belong to one circle. The offsets decide then:
        // closed to full circles, they must overlap within the tolerance.
        const CurvePtr circle0 = fullCircle(m_offsets[0]);
        const CurvePtr circle1 = fullCircle(m_offsets[1]);
        return tqv::intersect(circle0.get(), circle1.get(), hxr::g_DistEpsilon) >= tqv::IntersectOverlap;
    }

    // Keeps the centre and the radius but loses the ends and the turning sense, which is why
    // span() takes the sense from the edge. Null for a line as well as for no curve.
    static CurvePtr fullCircle(const CurvePtr& curve)
    {
        const hxr::CArc2d* arc = arcOf(curve);
        if (!arc)
            return {};
        return CurvePtr(new hxr::CArc2d(arc->CenterPt(), arc->Radius(), 0, hxr::CArc2d::FullTurn));
    }

    // An arc may have to reach beyond its ends to meet its neighbours.
    void closeArcsToCircles()
    {
        for (CurvePtr& curve : m_offsets) {
            if (arcOf(curve))
                curve = fullCircle(curve);
        }
    }

    // Pairs all lines, not just neighbours, because past a short edge the lines on either side of
    // it can meet each other. Four lines give the pairs 0-1, 0-2, 0-3, 1-2, 1-3 and 2-3.
    void findCrossings()
    {
        std::vector<hxr::CVec2<double>> points;
        for (int i = 0; i < m_count; ++i) {
            for (int j = i + 1; j < m_count; ++j) {
                tqv::intersect(m_offsets[i].get(), m_offsets[j].get(), points, hxr::g_DistEpsilon);
                for (const hxr::CVec2<double>& point : points)
                    m_corners.push_back({i, j, point});
            }
        }
    }

    bool isInsideCovers(const hxr::CVec2<double>& point) const
    {
        // The distance below has no sign, so a point outside must be refused first.
        if (tqv::pointPolyPosition(point, &m_outline) == hxr::ValueOutside)
            return false;
        QList<int> nearestEdges;
        const double distance = minDistanceToPoly(point, &m_outline, nearestEdges);
        // Several edges can be equally near, and the point must be deep enough for each. An edge
        // without a depth of its own counts with its cover. For a depth of 40, a point at distance
        // 40 passes, one at 35 does not.
        return std::ranges::all_of(nearestEdges, [&](int nearest) {
            return m_depths[nearest].value_or(coverOf(m_covers, nearest)) - distance <= hxr::g_DistEpsilon;
        });
    }

    // A circle has corners only with its two neighbours.
    void dropCrossingsOfDistantCircles()
    {
        // Asked for both lines of a corner, since either can be the circle. Crossings of two
        // straight lines stay, whatever their indices.
        const auto isDistantCircle = [this](int line, int other) {
            return arcOf(m_offsets[line]) && other != previous(line) && other != next(line);
        };
        std::erase_if(m_corners, [&](const Corner& corner) {
            return isDistantCircle(corner.line1, corner.line2) || isDistantCircle(corner.line2, corner.line1);
        });
    }

    // A circle meets its neighbour twice. The corner is the crossing nearer to where the two edges meet.
    void dropFarCrossing(int circle, int neighbour)
    {
        // These are copies because far and near are still compared while m_corners is being erased
        // from.
        std::vector<Corner> crossings;
        std::ranges::copy_if(m_corners, std::back_inserter(crossings), [&](const Corner& corner) {
            return corner.isOn(circle) && corner.isOn(neighbour);
        });
        std::vector<hxr::CVec2<double>> joints;
        tqv::intersect(&edge(neighbour), &edge(circle), joints, hxr::g_DistEpsilon);
        // Without two crossings there is nothing to choose, and without a single joint nothing to
        // measure from. An arc and its chord share both ends, for instance, so both of their
        // crossings stay corners.
        if (crossings.size() != 2 || joints.size() != 1)
            return;

        const bool isFirstFar = isFarther(crossings[0].point, crossings[1].point, joints[0]);
        const Corner& far = crossings[isFirstFar ? 0 : 1];
        const Corner& near = crossings[isFirstFar ? 1 : 0];
        // A straight edge after the circle starts at the joint, so what is cleared runs from its
        // start to the far crossing. For an edge before the circle it runs from the far crossing
        // to the end.
        if (isStraight(edge(neighbour)))
            dropUpTo(far, near, neighbour, neighbour == next(circle));
        else
            std::erase(m_corners, far);
    }

    // Where an arc runs on smoothly from its neighbour, both crossings are as near to the joint: the corner is the
    // one beside the edge with the smaller cover.
    bool isFarther(const hxr::CVec2<double>& point, const hxr::CVec2<double>& other,
                   const hxr::CVec2<double>& joint) const
    {
        const int order =
            compareWithTolerance(point.DistanceTo(joint), other.DistanceTo(joint), kLengthTolerance);
        // Distances of 80 and 50 to the joint make the first point the farther one. If both are
        // 80, the depth in the outline decides: a point 30 deep counts as farther than one 20
        // deep.
        return order != 0 ? order > 0
                          : tqv::minDistance(point, &m_outline) > tqv::minDistance(other, &m_outline);
    }

    // Nothing but the corner with the circle, and corners between straight neighbours, may lie on this side of
    // the far crossing.
    void dropUpTo(const Corner& far, const Corner& near, int line, bool isFromStart)
    {
        const auto place = [&](const Corner& corner) {
            return tqv::lengthAtPoint(&edge(line), corner.point);
        };
        const double end = place(far);
        // The comparisons include equality so that the far crossing goes as well. With it at 120
        // from the start and the near one at 30, a third corner at 70 is dropped and one at 400
        // stays.
        std::erase_if(m_corners, [&](const Corner& corner) {
            if (!corner.isOn(line) || corner == near || isBetweenStraightNeighbours(corner))
                return false;
            return isFromStart ? place(corner) <= end : place(corner) >= end;
        });
    }

    bool isBetweenStraightNeighbours(const Corner& corner) const
    {
        return isStraight(*m_offsets[corner.line1]) && isStraight(*m_offsets[corner.line2]) &&
               (corner.line2 == next(corner.line1) || corner.line1 == next(corner.line2));
    }

    CurvePtr guideLineThroughCorners(int line) const
    {
        std::vector<Corner> corners;
        std::ranges::copy_if(m_corners, std::back_inserter(corners),
                             [line](const Corner& corner) { return corner.isOn(line); });
        if (corners.size() < 2)
            return guideLineAlongEdge(line, corners.empty() ? nullptr : &corners[0]);

        // Ordered by their place along the edge, only the outermost corners count: those at 40,
        // 310 and 360 give a line from 40 to 360, in the direction of the edge.
        const auto [first, last] = std::ranges::minmax(
            corners, {}, [&](const Corner& corner) { return tqv::lengthAtPoint(&edge(line), corner.point); });
        return span(line, first.point, last.point);
    }

    // Along a straight edge a line, along an arc the arc around the same centre.
    CurvePtr span(int line, const hxr::CVec2<double>& from, const hxr::CVec2<double>& to) const
    {
        // Two points on a circle bound two arcs. The turning sense of the edge picks the right
        // one, provided that from and to follow the direction of the edge.
        if (const hxr::CArc2d* arc = hxr::AsArc(edge(line)))
            return CurvePtr(new hxr::CArc2d(arc->CenterPt(), from, to, arc->ClockSign()));
        return CurvePtr(new hxr::CLine2d(from, to));
    }

    // Without two corners the line goes as far as its edge, or to the only corner that it has. With the line before
    // that is its start, however far along the edge it lies.
    CurvePtr guideLineAlongEdge(int line, const Corner* onlyCorner) const
    {
        const hxr::CCurve2d* offset = m_offsets[line].get();
        const hxr::EnCurvePolygonPosition position = tqv::linePolyPosition(offset, &m_outline);
        if (position != hxr::CurveInside && position != hxr::CurveInsideTouching &&
            position != hxr::CurvePartlyInside)
            return {};

        // Projects onto the unlimited curve, so the offset's own ends do not matter. An edge from
        // (0, 0) to (300, 0) with its offset 40 above gives (0, 40) and (300, 40).
        hxr::CVec2<double> from = tqv::closestPointTo(edge(line).StartPoint(), offset, hxr::Extent::Carrier);
        hxr::CVec2<double> to = tqv::closestPointTo(edge(line).EndPoint(), offset, hxr::Extent::Carrier);
        if (onlyCorner) {
            // A corner with any line other than the previous one replaces the end, even if that
            // line is no neighbour.
            hxr::CVec2<double>& end = onlyCorner->isOn(previous(line)) ? from : to;
            // A straight line gives up its projected end only if that lies too near the outline.
            // An arc goes to its corner in any case.
            if (!isStraight(edge(line)) || isInsideOwnCover(end, line))
                end = onlyCorner->point;
        }
        return span(line, from, to);
    }

    // Measures the cover back from the offset curve, since m_depths need not hold a value for this
    // edge. With a cover of 40 and a point 25 from the outline, 15 remain and the answer is true.
    bool isInsideOwnCover(const hxr::CVec2<double>& point, int line) const
    {
        const double cover =
            tqv::distanceToCurve(edge(line).StartPoint(), m_offsets[line].get(), hxr::Extent::Carrier);
        return cover - tqv::minDistance(point, &m_outline) > kFinestTolerance;
    }

    const hxr::CPolygon& m_outline;
    const int m_count;
    const std::vector<double>& m_covers;
    const std::vector<std::optional<double>> m_depths; // of the guide lines inside their edges
    std::vector<CurvePtr> m_offsets; // of the edges; null where an arc is too tight for its cover
    std::vector<Corner> m_corners;
};

// Both inner ends must lie on the chord from the start of the first edge to the end of the later
// one. An end 0.6 off it passes. The chord is bounded, so a point beyond its ends is measured from
// the nearer end.
bool isOneLine(const hxr::CCurve2d& edge, const hxr::CCurve2d& later)
{
    const hxr::CLine2d chord(edge.StartPoint(), later.EndPoint());
    const auto isOnChord = [&](const hxr::CVec2<double>& point) {
        return tqv::distanceToCurve(point, &chord, hxr::Extent::Bounded) - kCoincidingGuideLines <=
               kLengthTolerance;
    };
    return isOnChord(edge.EndPoint()) && isOnChord(later.StartPoint());
}

} // namespace

void placeColumnGuideLines(GuideObjects& guides)
{
    // All curves are complete before the first one is stored. The lost lines are dealt with last,
    // when each line has its new curve or null.
    const std::vector<CurvePtr> curves = ColumnGuideLines(guides).place();
    for (size_t i = 0; i < curves.size(); ++i)
        guides.lines[int(i)]->setLine(curves[i]);
    setCornersOfLostLines(guides);
}

void mergeCoincidingGuideLines(GuideObjects& guides)
{
    const std::vector<hxr::CCurve2d*> edges = guides.outline->GetCurves();
    const int count = std::min(guides.lines.size(), int(edges.size()));
    for (int i = 0; i < count; ++i) {
        for (int j = i + 1; j < count; ++j) {
            const CurvePtr& curve = guides.lines[i]->line();
            // Equal guide lines alone do not suffice: opposite edges 80 apart with covers of 40
            // can have coinciding lines too, and isOneLine() keeps these separate. Of a pair, the
            // later line takes over the curve of the earlier one.
            if (isStraight(*edges[i]) && isStraight(*edges[j]) &&
                tqv::isEqualCurve(curve.get(), guides.lines[j]->line().get(), false, kCoincidingGuideLines) &&
                isOneLine(*edges[i], *edges[j]))
                guides.lines[j]->setLine(curve);
        }
    }
}

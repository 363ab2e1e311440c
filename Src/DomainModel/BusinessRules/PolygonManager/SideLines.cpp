/*
 * Cuts guide lines at their corners into side lines, each with formulas for its ends and for
 * itself. SideLineMaker first sorts the corners by guide line and around the outline, then makes
 * the side lines, marks those along the outline as outer and drops the ones that coincide. A guide
 * line that is an arc or has fewer than two corners gives one side line of its full length. The
 * steps of make build on each other through the corner lists and m_sideLines, so their order is
 * fixed, and a maker serves for one call.
 */
#include "DomainModel/BusinessRules/PolygonManager/SideLines.h"

#include "DomainModel/BusinessRules/PolygonManager/GuideLines.h"
#include "DomainModel/BusinessRules/PolygonManager/GuidePoints.h"
#include "DomainModel/ZuSBECommon/FormulaText.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "Geometry/CArc2d.h"
#include "Geometry/CLine2d.h"
#include "PlaneAlgorithms/CurveLength.h"
#include "PlaneAlgorithms/CurveRelation.h"
#include "PlaneAlgorithms/Position.h"
#include "StaticTexts/FormulaKeywords.h"

#include <algorithm>

namespace {

using CurvePtr = hxr::CRefPtr<hxr::CCurve2d>;
using Corners = QList<const ZuGuildPoint*>;

// Remembers the guide line that a side line was made from, so that dropDuplicates can tell which
// of two equal ones lies nearer to its own side.
struct MadeSideLine
{
    double distanceToSide() const
    {
        return guideLine->distanceToSide(middlePoint(sideLine->getLine().get()));
    }

    const ZuGuildLine* guideLine;
    std::unique_ptr<ZuSideLine> sideLine = std::make_unique<ZuSideLine>();
};

class SideLineMaker
{
public:
    SideLineMaker(const GuideObjects& guides, const SideLineRules& rules)
        : m_guides(guides), m_rules(rules), m_isCircle(guides.outline && guides.outline->IsCircle()),
          m_cornersOfLine(guides.lines.size())
    {
    }

    std::vector<MadeSideLine> make()
    {
        sortCorners();
        for (int i = 0; i < m_guides.lines.size(); ++i)
            addSideLinesOf(i);
        markOuterSideLines();
        dropDuplicates();
        return std::move(m_sideLines);
    }

private:
    // By guide line, and those between neighbouring edges in their order around the outline.
    void sortCorners()
    {
        const int edges = m_guides.outline ? m_guides.outline->CoedgeCount() : 0;
        std::vector<Corners> cornerBeforeEdge(edges);
        for (const ZuGuildPoint* corner : cornerPoints(m_guides.points)) {
            const QList<int> lines = guideLinesOf(corner->formula());
            if (lines.size() != 2) // the middle of a cut corner
                continue;
            const auto [first, last] = std::minmax(lines[0], lines[1]);
            if (first < 0 || last >= m_guides.lines.size()) // of guide lines that were replaced since
                continue;
            // A corner goes to both of its guide lines, except where isBesideNearerSide rules the
            // other one out: this line is then not cut there.
            for (const auto& [line, other] : {std::pair(first, last), std::pair(last, first)}) {
                if (!isBesideNearerSide(other, corner->point()))
                    m_cornersOfLine[line].append(corner);
            }
            if (last < edges && last == nextLine(first))
                cornerBeforeEdge[last].append(corner);
            else if (last < edges && first == nextLine(last))
                cornerBeforeEdge[first].append(corner);
        }
        for (const Corners& corners : cornerBeforeEdge)
            m_outerCorners.append(corners);
    }

    // Around the outline, past a chamfer or rounding without one
    int nextLine(int line) const
    {
        const int next = neighboursOf(m_guides, line).second;
        return m_guides.lines[next]->line() ? next : neighboursOf(m_guides, next).second;
    }

    void addSideLinesOf(int line)
    {
        const CurvePtr& curve = m_guides.lines[line]->line();
        if (!curve)
            return;
        const Corners corners = cornersAlong(*curve, m_cornersOfLine[line]);
        if (curve->Type() == hxr::CCurve2d::CircularArc || corners.size() < 2) {
            addWholeGuideLine(*m_guides.lines[line]);
            return;
        }
        // Corners at 0, 400 and 1000 along the line give two side lines, 0 to 400 and 400 to 1000.
        // Several corners can share a place; a pair of these has no length and is skipped.
        for (int i = 1; i < corners.size(); ++i) {
            const ZuGuildPoint& from = *corners[i - 1];
            const ZuGuildPoint& to = *corners[i];
            if (from.point().DistanceTo(to.point()) > hxr::g_DistEpsilon &&
                !isBesideNearerSide(line, (from.point() + to.point()) / 2))
                add(*m_guides.lines[line], new hxr::CLine2d(from.point(), to.point()), from.formula(),
                    to.formula());
        }
    }

    // Where the guide lines of sides in line lie apart; else they give the same side lines.
    bool isBesideNearerSide(int index, const hxr::CVec2<double>& place) const
    {
        // Under any other rule for corners at one place nothing is ruled out, nor is a guide line
        // without a curve.
        if (m_rules.corners != CornersAtOnePlace::Nearest || !m_guides.lines[index]->line())
            return false;
        ZuGuildLine* line = m_guides.lines[index];
        const ZuGuildLine* nearer = guideLineBeside(m_guides.lines, place, line);
        return !tqv::isCollineation(line->line().get(), nearer->line().get(), hxr::g_DistEpsilon,
                                    hxr::g_ParallelEpsilon);
    }

    Corners cornersAlong(const hxr::CCurve2d& curve, const Corners& corners) const
    {
        std::vector<hxr::CVec2<double>> places;
        for (const ZuGuildPoint* corner : corners)
            places.push_back(corner->point());
        // This orders bare points, so the corners are looked up again by place below. Those at one
        // place keep their order, real ones before pseudo ones.
        tqv::sortPoint(&curve, places);

        Corners sorted;
        for (const hxr::CVec2<double>& place : places) {
            Corners here;
            std::ranges::copy_if(corners, std::back_inserter(here), [&](const ZuGuildPoint* corner) {
                return corner->point().IsEqualTo(place, kLengthTolerance);
            });
            if (m_rules.corners == CornersAtOnePlace::Nearest)
                here = {nearestToItsSides(here)};
            sorted.append(here);
        }
        return sorted;
    }

    // Needs at least one corner. A later one wins only when it is nearer by more than the
    // tolerance, so at equal distance a real corner is kept before a pseudo one.
    const ZuGuildPoint* nearestToItsSides(const Corners& corners) const
    {
        const ZuGuildPoint* nearest = corners.first();
        for (const ZuGuildPoint* corner : corners.mid(1)) {
            if (distanceToSides(*nearest, m_guides.lines) - distanceToSides(*corner, m_guides.lines) >
                kLengthTolerance)
                nearest = corner;
        }
        return nearest;
    }

    void addWholeGuideLine(const ZuGuildLine& line)
    {
        if (missing(m_guides.outline, "m_pPoly为空")) // loaded guide lines can be there without one
            return;
        // In a round outline the arc is made anew, so that it starts at the angle from the rules
        // and not where the guide line starts.
        const hxr::CArc2d* arc = hxr::AsArc(*line.line());
        hxr::CCurve2d* curve = m_isCircle && arc
                                   ? new hxr::CArc2d(arc->CenterPt(), arc->Radius(), m_rules.circleStart,
                                                     m_rules.circleStart + hxr::CArc2d::FullTurn)
                                   : line.line()->Clone();
        ZuSideLine& side = add(line, curve, line.name() + KW_START_POINT, line.name() + KW_END_POINT,
                               line.name() + KW_MID_POINT);
        // Set here because markOuterSideLines compares with straight lines between corners, which
        // cannot match an arc or a line without corners.
        side.setIsOuter(true);
        if (const QString circle = formulaOfWholeCircle(line); !circle.isEmpty())
            side.setFormula(circle);
    }

    // The middle matters for arcs only.
    ZuSideLine& add(const ZuGuildLine& guideLine, hxr::CCurve2d* curve, const QString& start,
                    const QString& end, const QString& middle = {})
    {
        // The object is held by a unique_ptr, so the returned reference stays valid when
        // m_sideLines grows.
        ZuSideLine& sideLine = *m_sideLines.emplace_back(&guideLine).sideLine;
        sideLine.setLine(CurvePtr(curve));
        sideLine.setStart(start);
        sideLine.setEnd(end);

        QStringList operands{addBraces(start), addBraces(end)};
        QString keyword = KW_LINE;
        if (curve->Type() == hxr::CCurve2d::CircularArc) {
            // The operands of an arc are start, middle and end, in this order.
            operands.insert(1, addBraces(middle));
            keyword = m_isCircle ? KW_CIRCLE : KW_ARC;
        }
        sideLine.setFormula(operands.join(FORMULA_LINE_SEP) + keyword);
        return sideLine;
    }

    void markOuterSideLines()
    {
        // Joins each outer corner to the next and the last to the first. A side line need only be
        // a part of that stretch: with outer corners at 0 and 1000 and a crossing at 400, both
        // pieces are outer. The box test spares isSubSeg for lines that start elsewhere.
        for (int i = 0; i < m_outerCorners.size(); ++i) {
            const ZuGuildPoint* next = m_outerCorners[(i + 1) % m_outerCorners.size()];
            const hxr::CLine2d outerLine(m_outerCorners[i]->point(), next->point());
            const hxr::CBox2<double> box = outerLine.Box();
            for (const auto& [guideLine, sideLine] : m_sideLines) {
                const hxr::CCurve2d* curve = sideLine->getLine().get();
                if (!sideLine->getIsOuter() && tqv::isPointInBox(curve->StartPoint(), box) &&
                    tqv::isSubSeg(curve, &outerLine, hxr::g_DistEpsilon))
                    sideLine->setIsOuter(true);
            }
        }
    }

    // Guide lines that coincide give a side line twice.
    void dropDuplicates()
    {
        // The first of two equal side lines keeps its place in the order. A later one takes over
        // that place if it is nearer to its own side, as with 30 against 50; in a round outline
        // the first one stays in any case.
        std::vector<MadeSideLine> kept;
        for (MadeSideLine& made : m_sideLines) {
            const auto same = std::ranges::find_if(kept, [&](const MadeSideLine& other) {
                return tqv::isEqualCurve(other.sideLine->getLine().get(), made.sideLine->getLine().get(),
                                         true, hxr::g_DistEpsilon);
            });
            if (same == kept.end())
                kept.push_back(std::move(made));
            else if (!m_isCircle && same->distanceToSide() - made.distanceToSide() > kLengthTolerance)
                *same = std::move(made);
        }
        m_sideLines = std::move(kept);
    }

    // Only referred to, so guides and rules must outlive the maker; each MadeSideLine points to a
    // guide line in there, too.
    const GuideObjects& m_guides;
    const SideLineRules& m_rules;
    const bool m_isCircle;
    std::vector<Corners> m_cornersOfLine;
    Corners m_outerCorners; // around the outline
    std::vector<MadeSideLine> m_sideLines;
};

} // namespace

// Deletes the old side lines first, so pointers to them become invalid. make returns the vector by
// value, which keeps it alive through the loop although the maker is a temporary.
void createSideLines(const GuideObjects& guides, const SideLineRules& rules,
                     OwningList<ZuSideLine>& sideLines)
{
    sideLines.clear();
    for (MadeSideLine& made : SideLineMaker(guides, rules).make())
        sideLines.add(std::move(made.sideLine));
}

// Line members have a cover formula for every side. Its diameters are those of the outermost bars that lie between
// the outline and the guide line as it is now.

#include "DomainModel/BusinessRules/EditRule/ZuSBEBHCEditRule.h"

#include "Common/VSRNumber.h"
#include "Common/VSRText.h"
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "DomainModel/ZuSBECommon/ValueText.h"
#include "DomainModel/ZuSBEGeoCommon/InsideOfOutline.h"
#include "Geometry/CArc2d.h"
#include "Geometry/CLine2d.h"
#include "PlaneAlgorithms/CurveDistance.h"
#include "PlaneAlgorithms/CurveLength.h"
#include "PlaneAlgorithms/CurveRelation.h"
#include "PlaneAlgorithms/Offset.h"
#include "PlaneAlgorithms/Position.h"
#include "StaticTexts/FormulaKeywords.h"

namespace {

constexpr double kNoBarYet = 2147483647.0; // every bar lies nearer to the outline
constexpr std::size_t kSidesOfCircle = 2;

using CurvePtr = hxr::CRefPtr<hxr::CCurve2d>;
using Point = hxr::CVec2<double>;

const hxr::CCurve2d* guideCurve(const ZuSBEPolygonManager& outline, int side)
{
    const ZuGuildLine* line = outline.getGuildLineByIndex(side);
    return missing(line->line(), "pLine为空") ? nullptr : line->line().get();
}

// The edge of the side, with those neighbours whose guide lines lie on one line with its own.
CurvePtr edgeOfSide(const ZuSBEPolygonManager& outline, int side, const hxr::CCurve2d* guide)
{
    const int count = outline.getGuildLineCount();
    const auto at = [count](int index) { return (index + count) % count; };
    const auto runsOn = [&](int index) {
        return tqv::isCollineation(outline.getGuildLineByIndex(at(index))->line().get(), guide,
                                   hxr::g_DistEpsilon, hxr::g_ParallelEpsilon);
    };
    int first = side;
    int last = side;
    if (!outline.getPolygon()->IsCircle()) {
        while (last - first < count - 1 && runsOn(first - 1))
            --first;
        while (last - first < count - 1 && runsOn(last + 1))
            ++last;
    }

    CurvePtr run(outline.getPolyLineByIndex(at(first))->Clone());
    for (int index = first + 1; index <= last; ++index) {
        const CurvePtr merged(tqv::mergeCurve2d(run.get(), outline.getPolyLineByIndex(at(index)),
                                                hxr::g_DistEpsilon, hxr::g_AngleEpsilon));
        if (merged)
            run = merged;
    }
    return run;
}

hxr::CPolygon* regionBetween(const hxr::CCurve2d& edge, const hxr::CCurve2d& guide)
{
    const Point start = edge.StartPoint();
    const Point end = edge.EndPoint();
    if (guide.Type() != hxr::CCurve2d::CircularArc)
        return new hxr::CPolygon({tqv::closestPointTo(end, &guide, hxr::Extent::Carrier),
                                  tqv::closestPointTo(start, &guide, hxr::Extent::Carrier), start, end});

    auto* loop = new hxr::CLoop;
    hxr::CCurve2d* way = guide.Clone();
    way->Reverse();
    loop->AddCurve(way);
    loop->AddCurve(new hxr::CLine2d(way->EndPoint(), start));
    loop->AddCurve(edge.Clone());
    loop->AddCurve(new hxr::CLine2d(end, way->StartPoint()));
    auto* region = new hxr::CPolygon;
    region->AddLoop(loop);
    return region;
}

// Finds the bar whose outer face lies nearest to the edge of a side. Only bars between edge and guide line count.
class OutermostBar
{
public:
    OutermostBar(const hxr::CCurve2d& edge, const hxr::CCurve2d& guide)
        : m_edge(edge), m_region(regionBetween(edge, guide))
    {
    }

    void lookAtPoint(const Point& place, double diameter)
    {
        double score = m_score;
        if (!checkPtPos(place, diameter, &m_edge, score) ||
            tqv::pointPolyPosition(place, m_region.get()) == hxr::ValueOutside)
            return;
        m_score = score;
        m_diameter = diameter;
    }

    void lookAtSegment(const hxr::CCurve2d& curve, double diameter)
    {
        if (!tqv::isParallel(&curve, &m_edge, hxr::g_ParallelEpsilon, hxr::g_DistEpsilon) ||
            tqv::linePolyPosition(&curve, m_region.get()) == hxr::CurveOutside)
            return;
        if (const hxr::CArc2d* arc = hxr::AsArc(curve)) {
            lookAtArc(*arc, diameter);
            return;
        }
        for (const Point& place : {curve.StartPoint(), middlePoint(&curve), curve.EndPoint()})
            lookAtPoint(place, diameter);
    }

    double diameter() const { return m_diameter; } // 0 without a bar

private:
    // The arc is concentric with the edge, so its centre tells no direction: look from the middle of the edge.
    void lookAtArc(const hxr::CArc2d& arc, double diameter)
    {
        const Point place = tqv::closestPointTo(middlePoint(&m_edge), &arc, hxr::Extent::Bounded);
        if (checkPtPos(place, diameter, &m_edge, m_score))
            m_diameter = diameter;
    }

    const hxr::CCurve2d& m_edge;
    hxr::CRefPtr<hxr::CPolygon> m_region;
    double m_score = kNoBarYet;
    double m_diameter = 0;
};

// The bars of the section as every side looks at them.
struct PlacedBars
{
    explicit PlacedBars(const ZuSBESectionBarEO& section)
    {
        for (const ZuSBEPointBarEO* bar : section.getPointBars()) {
            const double diameter = bar->getDiameter(0);
            for (int i = 0; i < bar->getPointCount(); ++i)
                points.emplace_back(bar->getPoint(i), diameter);
        }
        for (const ZuSBELineBarEO* bar : section.getLineBars()) {
            const double diameter = bar->getDiameter(0);
            for (int i = 0; i < bar->getLineCount(); ++i) {
                if (const hxr::CCurve2d* curve = bar->getLine(i))
                    segments.emplace_back(curve, diameter);
            }
        }
    }

    std::vector<std::pair<Point, double>> points; // with diameters
    std::vector<std::pair<const hxr::CCurve2d*, double>> segments;
};

// A guide line that would run outside the section or vanish.
bool isOutOfPlace(const hxr::CCurve2d& edge, double offset, const hxr::CPolygon& outline)
{
    if (offset < -kLengthTolerance)
        return true;
    const CurvePtr guide(tqv::offSetCurve(&edge, inwardSign(outline) * offset));
    return !guide || guide->Length() <= kLengthTolerance ||
           tqv::linePolyPosition(guide.get(), &outline) == hxr::CurveOutside;
}

double offsetByFormula(const ZuSBESectionBarEO& section, const PlacedBars& bars, int side, QString formula)
{
    const ZuSBEPolygonManager& outline = *section.getSBEPolygonMgr();
    const hxr::CCurve2d* guide = guideCurve(outline, side);
    if (!guide)
        return 0;
    const CurvePtr edge = edgeOfSide(outline, side, guide);

    formula = lowerCase(trim(formula));
    const bool asksForLineBar = formula.contains(VAR_LINE_BAR_DIAMETER);
    const bool asksForPointBar = formula.contains(VAR_POINT_BAR_DIAMETER);
    const auto fillIn = [&formula](const QString& variable, double value) {
        formula = stringReplace(formula, variable, floatToStr(value));
    };
    fillIn(VAR_COVER, section.getProtectThickness());
    if (asksForLineBar) {
        OutermostBar lineBar(*edge, *guide);
        for (const auto& [curve, diameter] : bars.segments)
            lineBar.lookAtSegment(*curve, diameter);
        fillIn(VAR_LINE_BAR_DIAMETER, lineBar.diameter());
    }
    if (asksForPointBar) {
        OutermostBar pointBar(*edge, *guide);
        for (const auto& [place, diameter] : bars.points)
            pointBar.lookAtPoint(place, diameter);
        fillIn(VAR_POINT_BAR_DIAMETER, pointBar.diameter());
    }

    double offset = 0;
    parserFormula(formula, offset, true);
    return isOutOfPlace(*edge, offset, *outline.getPolygon()) ? 0 : offset;
}

} // namespace

void ZuSBEBHCEditRule::calcGuildLineOffsetForCustomLine(ZuSBESectionBarEO& section)
{
    ZuSBEPolygonManager* outline = section.getSBEPolygonMgr();
    if (missing(outline, "pPolyManager为空") || missing(outline->getPolygon(), "pPolygon为空"))
        return;
    if (outline->getGuildLineCount() != outline->getPolygon()->CoedgeCount()) // those of a former outline
        return;

    const PlacedBars bars(section);
    const std::vector<QString>& formulas = outline->bhcsFormula();
    std::vector<double> offsets;
    for (int side = 0; side < outline->getGuildLineCount() && side < int(formulas.size()); ++side)
        offsets.push_back(offsetByFormula(section, bars, side, formulas[side]));

    // Both halves of a circle keep the same distance: the larger one.
    if (offsets.size() == kSidesOfCircle && outline->getPolygon()->IsCircle())
        offsets[0] = offsets[1] = offsets[0] - offsets[1] > kLengthTolerance ? offsets[0] : offsets[1];

    for (std::size_t side = 0; side < offsets.size(); ++side)
        outline->setOffsetForSeg(offsets[side], int(side));
}

/*
 * Works out how much deeper the guide lines of two straight sides must lie so that a bar where
 * they meet keeps the cover of the cut between them. tightCornerAt turns each side into an outward
 * normal and a distance, intersects the two guide lines, measures how far that place lies in the
 * cover of the chamfer or rounding, and splits this excess between the sides. The limit of length
 * that it tests first comes with the guide objects; tightCornerLengths derives such limits from
 * the guide points that the bars' formulas name.
 */
#include "DomainModel/BusinessRules/PolygonManager/TightCorner.h"

#include "DomainModel/BusinessRules/PolygonManager/Covers.h"
#include "DomainModel/BusinessRules/PolygonManager/GuidePoints.h"
#include "DomainModel/ZuSBECommon/FormulaText.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "DomainModel/ZuSBEGeoCommon/InsideOfOutline.h"
#include "Geometry/CArc2d.h"
#include "StaticTexts/FormulaKeywords.h"

#include <QRegularExpression>

#include <algorithm>

namespace {

using Point = hxr::CVec2<double>;

// The separator belongs to the match: without it a ratio such as 10 would pass for 0. Text is
// compared, so a ratio written 0.0 is not found.
const QString kAtStartOfLine = FORMULA_POINT_SEP + "0" + KW_SCALE_POINT;
const QString kAtEndOfLine = FORMULA_POINT_SEP + "1" + KW_SCALE_POINT;

struct Side // a straight one
{
    Side(const GuideObjects& guides, int edge)
    {
        const hxr::CCurve2d& line = *guides.outline->GetCurve(edge);
        normal =
            (line.EndPoint() - line.StartPoint()).Normalized().TurnedRight() * inwardSign(*guides.outline);
        guideLine = normal.Dot(line.StartPoint()) - coverOf(guides.covers, edge);
    }

    Point normal;     // outwards
    double guideLine; // how far out it passes the origin
};

struct Corner // of the guide lines of the sides
{
    // Solves normal.Dot(place) == guideLine for both sides at once: normals (1, 0) and (0, 1) with
    // distances 80 and 50 give (80, 50). The sides must not be parallel, as the cross product is
    // the divisor.
    Corner(const Side& before, const Side& after)
        : normals{before.normal, after.normal}, place((after.normal.TurnedRight() * before.guideLine -
                                                       before.normal.TurnedRight() * after.guideLine) /
                                                      before.normal.Cross(after.normal))
    {
    }

    Point normals[2];
    Point place;
};

// How far the corner lies in the cover of what cuts it; nothing where the guide line of that is longer.
std::optional<Point> excessAtChamfer(const Corner& corner, const Side& chamfer, double longest)
{
    const double excess = chamfer.normal.Dot(corner.place) - chamfer.guideLine;
    double length = 0; // of the chamfer's guide line
    // Each side adds a share that depends on its angle to the chamfer. Where 45 degrees cut a
    // right angle, each share equals the excess: 10 gives a length of 20, and a limit of 40 is
    // reached at 20.
    for (const Point& normal : corner.normals)
        length += excess * normal.Dot(chamfer.normal) / std::abs(normal.Cross(chamfer.normal));
    if (length >= longest)
        return std::nullopt;
    return chamfer.normal * std::max(0.0, excess);
}

std::optional<Point> excessAtRounding(const Corner& corner, const hxr::CArc2d& arc, double cover,
                                      double longest)
{
    const double reach = arc.Radius() - cover; // of bars, from the centre
    if (reach * corner.normals[0].DistanceTo(corner.normals[1]) >= longest)
        return std::nullopt;
    Point toCorner = corner.place - arc.CenterPt();
    for (const Point& normal : corner.normals) // only what leads towards the arc
        toCorner -= normal * std::min(0.0, toCorner.Dot(normal));
    // With a radius of 30 and covers of 20 at a right angle, the corner is (10, 10) from the
    // centre, so 14.14 away. The reach is 10, which leaves an excess of 4.14.
    return toCorner.Normalized() * std::max(0.0, toCorner.Length() - std::max(0.0, reach));
}

bool runsOnSmoothly(const hxr::CArc2d& arc, const Corner& corner)
{
    return (arc.StartPoint() - arc.CenterPt()).Normalized().IsEqualTo(corner.normals[0], kLengthTolerance) &&
           (arc.EndPoint() - arc.CenterPt()).Normalized().IsEqualTo(corner.normals[1], kLengthTolerance);
}

std::optional<Point> excessAt(const GuideObjects& guides, int edge, const Corner& corner)
{
    const double longest =
        guides.tightCornerLengths.empty() ? kRoomForOneBar : guides.tightCornerLengths[edge];
    const hxr::CArc2d* arc = hxr::AsArc(*guides.outline->GetCurve(edge));
    if (!arc)
        return excessAtChamfer(corner, Side(guides, edge), longest);
    return runsOnSmoothly(*arc, corner)
               ? excessAtRounding(corner, *arc, coverOf(guides.covers, edge), longest)
               : std::nullopt;
}

QStringList guidePointsIn(const QString& formula)
{
    static const QRegularExpression kAroundPoints(R"([()\\]+)"); // brackets, and the separator of a line
    QStringList points;
    for (const QString& part : formula.split(kAroundPoints)) {
        if (isGuidePointFormula(part))
            points.append(part);
    }
    return points;
}

// At which of them the bar stands. A row can have bars at the ends of its line.
QStringList guidePointOf(const QString& formula)
{
    if (isGuidePointFormula(formula))
        return {formula};
    const bool isAtStart = formula.endsWith(kAtStartOfLine);
    if (!isAtStart && !formula.endsWith(kAtEndOfLine))
        return {};
    // Using mid keeps a formula without guide points harmless: the result is then an empty list.
    const QStringList ends = guidePointsIn(formula);
    return isAtStart ? ends.mid(0, 1) : ends.mid(std::max(0, int(ends.size()) - 1));
}

// Those that a leg of a line bar runs through
QStringList guidePointsOfLeg(const QString& formula)
{
    LineFormula leg(formula);
    if (leg.keyword == KW_ALIGN_POINT_BAR_LINE)
        leg = LineFormula(deleteBraces(leg.first));
    QStringList points;
    for (const QString& point : {leg.first, leg.second, leg.third})
        points.append(guidePointOf(deleteBraces(point)));
    return points;
}

} // namespace

std::optional<TightCorner> tightCornerAt(const GuideObjects& guides, int edge)
{
    const hxr::CPolygon& outline = *guides.outline;
    const auto [edgeBefore, edgeAfter] = neighboursOf(guides, edge);
    if (!cutsCorner(outline, edge) || hxr::AsArc(*outline.GetCurve(edgeBefore)) ||
        hxr::AsArc(*outline.GetCurve(edgeAfter)))
        return std::nullopt;
    const Side before(guides, edgeBefore), after(guides, edgeAfter);
    // The sign makes the test independent of the outline's direction. Parallel sides end here too,
    // before Corner would divide by zero.
    if (before.normal.Cross(after.normal) * inwardSign(outline) <= 0) // a hollow corner
        return std::nullopt;

    const Corner corner(before, after);
    const std::optional<Point> excess = excessAt(guides, edge, corner);
    if (!excess)
        return std::nullopt;
    // With the excess projected on both normals, the deeper guide lines meet at the old place
    // minus the excess. An excess of 10 at 45 degrees gives 7.07 for each side. A negative share
    // becomes zero, so that no side moves outwards.
    return TightCorner{std::max(0.0, excess->Dot(before.normal)), std::max(0.0, excess->Dot(after.normal))};
}

std::vector<double> tightCornerLengths(const hxr::CPolygon& outline, const QStringList& pointBarFormulas,
                                       const QStringList& lineBarFormulas)
{
    QStringList held;
    for (const QString& formula : pointBarFormulas)
        held.append(guidePointOf(formula));
    for (const QString& formula : lineBarFormulas)
        held.append(guidePointsOfLeg(formula));
    // A point bar and a leg can name the same point, which must not count as two bars on a cut.
    held.removeDuplicates();

    std::vector<QStringList> heldOn(outline.CoedgeCount());
    double shortestWithTwo = std::numeric_limits<double>::max();
    for (const QString& point : held) {
        for (const int edge : guideLinesOf(point)) {
            if (edge >= outline.CoedgeCount() || !cutsCorner(outline, edge))
                continue;
            heldOn[edge].append(point);
            if (heldOn[edge].size() == 2)
                shortestWithTwo = std::min(shortestWithTwo, outline.GetCurve(edge)->Length());
        }
    }
    std::vector<double> lengths;
    for (int edge = 0; edge < outline.CoedgeCount(); ++edge) {
        const QStringList& here = heldOn[edge];
        // The order matters: a lone bar in the middle keeps its limit even if a cut of the same
        // length holds two. Otherwise, with two bars on a cut of 30, cuts of 30 and 60 get 0,
        // while one of 20 gets 40 or 50.
        if (here.size() == 1 && here[0].endsWith(KW_MID_POINT))
            lengths.push_back(kLongestWithBarInMiddle);
        else if (outline.GetCurve(edge)->Length() > shortestWithTwo - hxr::g_DistEpsilon)
            lengths.push_back(0);
        else
            lengths.push_back(here.isEmpty() ? kRoomWithoutBars : kRoomForOneBar);
    }
    return lengths;
}

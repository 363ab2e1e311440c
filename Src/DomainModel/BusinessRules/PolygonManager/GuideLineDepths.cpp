/*
 * Decides how deep the guide line of each edge lies, and which cut corners do without a line of
 * their own. depthsForCuts looks only at the outline and the formulas of the bars, and gives each
 * cut a limit. guideLineDepths reads such limits from the guide objects, finds the place of the
 * corner bar and compares its depth with the limit. Below the limit the cut loses its depth and
 * its two neighbours go as deep as the bar; otherwise everything stays at its cover.
 */
#include "DomainModel/BusinessRules/PolygonManager/GuideLineDepths.h"

#include "DomainModel/BusinessRules/PolygonManager/Covers.h"
#include "DomainModel/BusinessRules/PolygonManager/GuideLines.h"
#include "DomainModel/BusinessRules/PolygonManager/GuidePoints.h"
#include "DomainModel/ZuSBECommon/ElementType.h"
#include "DomainModel/ZuSBECommon/FormulaText.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "PlaneAlgorithms/CurveDistance.h"
#include "PlaneAlgorithms/Intersection.h"
#include "PlaneAlgorithms/Position.h"
#include "StaticTexts/FormulaKeywords.h"

#include <algorithm>
#include <limits>

namespace {

using Point = hxr::CVec2<double>;
using CurvePtr = hxr::CRefPtr<hxr::CCurve2d>;

// Every finite depth is below infinity, so the cut gives up its line as soon as its bar has a
// place.
constexpr double kAnyDepth = std::numeric_limits<double>::infinity();
constexpr double kInHoop = 30; // a hoop around a deeper corner bar leaves the bars of the sides outside

// Where the guide lines of the sides meet, or as near to it as the cover of the cut between them allows
std::optional<Point> cornerBarPlace(const GuideObjects& guides, int cut)
{
    const auto guideLine = [&guides](int edge) {
        return offsetEdge(*guides.outline, edge, coverOf(guides.covers, edge));
    };
    const auto [before, after] = neighboursOf(guides, cut);
    std::vector<Point> corners;
    tqv::extIntersect(guideLine(before).get(), guideLine(after).get(), corners, hxr::g_DistEpsilon);
    // Parallel sides have no crossing and arcs can have two. Without a single place for the bar
    // the cut keeps its own line.
    if (corners.size() != 1)
        return std::nullopt;
    // With a cover of 30 for the cut and a crossing 12 away from it, 18 are missing, so the bar
    // moves to the nearest point of the cut's own offset line. The distance alone does not tell
    // the side, hence the separate test for a crossing outside the outline.
    const double distance =
        tqv::distanceToCurve(corners[0], guides.outline->GetCurve(cut), hxr::Extent::Bounded);
    const bool isOutside = tqv::pointPolyPosition(corners[0], guides.outline) == hxr::ValueOutside;
    const CurvePtr ownLine = guideLine(cut);
    return ownLine && (isOutside || coverOf(guides.covers, cut) - distance > kLengthTolerance)
               ? tqv::closestPointTo(corners[0], ownLine.get(), hxr::Extent::Carrier)
               : corners[0];
}

// On which the bar stands: those that its guide point names, or the one along which it lies. At an end of a row two
// neighbours count.
QList<int> guideLinesUnder(const QString& formula, int count)
{
    static const QString atStart = FORMULA_POINT_SEP + '0' + KW_SCALE_POINT;
    static const QString atEnd = FORMULA_POINT_SEP + '1' + KW_SCALE_POINT;
    if (isGuidePointFormula(formula))
        return guideLinesOf(formula);
    // A single place along a guide line: its name stands before the first separator. Other
    // operators tell nothing about the line.
    if (!formula.contains(FORMULA_LINE_SEP))
        return formula.endsWith(KW_SCALE_POINT)
                   ? guideLinesOf(deleteBraces(formula.section(FORMULA_POINT_SEP, 0, 0)))
                   : QList<int>();
    if (!formula.endsWith(atStart) && !formula.endsWith(atEnd))
        return {};
    // Both endings are equally long, so chopping by the size of one serves for either. The last
    // point of a row is the third operand where there is one, as the second is then a point in
    // between.
    const LineFormula row(deleteBraces(formula.chopped(atEnd.size())));
    const QString& last = row.third.isEmpty() ? row.second : row.third;
    const QList<int> lines = guideLinesOf(deleteBraces(formula.endsWith(atStart) ? row.first : last));
    const int apart = lines.size() == 2 ? std::abs(lines[0] - lines[1]) : 0;
    return apart == 1 || apart == count - 1 ? lines : QList<int>();
}

} // namespace

std::vector<std::optional<double>> guideLineDepths(const GuideObjects& guides)
{
    const int count = guides.outline->CoedgeCount();
    std::vector<std::optional<double>> depths;
    for (int edge = 0; edge < count; ++edge)
        depths.push_back(coverOf(guides.covers, edge));
    for (int cut = 0; cut < int(guides.depthsForCuts.size()); ++cut) {
        const std::optional<Point> bar =
            guides.depthsForCuts[cut] > 0 ? cornerBarPlace(guides, cut) : std::nullopt;
        if (!bar)
            continue;
        const auto [before, after] = neighboursOf(guides, cut);
        const auto depthAt = [&](int side) {
            return tqv::distanceToCurve(*bar, guides.outline->GetCurve(side), hxr::Extent::Carrier);
        };
        // With covers of 25 and a bar 27 deep on both sides, 2 is below a limit of 3: the cut
        // loses its depth and the sides go to 27. At 28 the limit is reached and all three stay.
        // The covers are compared here, not depths that another cut has raised already.
        if (std::max(depthAt(before) - coverOf(guides.covers, before),
                     depthAt(after) - coverOf(guides.covers, after)) >= guides.depthsForCuts[cut])
            continue;
        depths[cut].reset();
        for (const int side : {before, after})
            depths[side] = std::max(depths[side].value_or(0), depthAt(side));
    }
    return depths;
}

std::vector<double> depthsForCuts(const hxr::CPolygon& outline, int elementType, const QStringList& pointBars,
                                  const QStringList& hoopLegs)
{
    const bool areStraight = !hoopLegs.isEmpty() || !isColumnElementType(elementType);
    const int count = outline.CoedgeCount();
    const QString hoops = hoopLegs.join(FORMULA_LINE_SEP);
    // The formulas are taken apart once, before the loop over the cuts.
    std::vector<std::pair<QString, QList<int>>> barsOnGuideLines;
    for (const QString& formula : pointBars)
        barsOnGuideLines.emplace_back(formula, guideLinesUnder(formula, count));
    std::vector<double> depths(count);
    for (int cut = 0; cut < count; ++cut) {
        if (!cutsCorner(outline, cut))
            continue;
        const QString name = ZuGuildLine(cut, {}).name();
        const QString middle = name + KW_MID_POINT;
        bool hasBarOfSides = false;
        int barsAtEnds = 0;
        for (const auto& [formula, lines] : barsOnGuideLines) {
            hasBarOfSides |= lines.contains((cut + count - 1) % count) && lines.contains((cut + 1) % count);
            barsAtEnds += lines.contains(cut) && formula != middle;
        }
        const bool isForOneBar = takesOneBar(outline, cut);
        // A stored section can have two, and deeper sides would push them together.
        if (isForOneBar && barsAtEnds > 1)
            return {};
        // A hoop along a rounding names its ends, too.
        const bool isAroundMiddle =
            hoops.contains(middle) && hoops.count(middle) == hoops.count(name + FORMULA_POINT_SEP);
        // The first match wins, and a cut that matches nothing keeps 0, which leaves its line in
        // place. The hoop case needs the middle to be named at all, as two counts of zero would be
        // equal, too.
        if (hasBarOfSides || (isForOneBar && areStraight))
            depths[cut] = kAnyDepth;
        else if (isForOneBar)
            depths[cut] = kHardlyDeeper;
        else if (barsAtEnds == 0 && isAroundMiddle)
            depths[cut] = kInHoop;
    }
    return depths;
}

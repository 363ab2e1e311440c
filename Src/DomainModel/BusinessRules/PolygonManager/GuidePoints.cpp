/*
 * Makes the guide points as formulas on the guide lines and has the keeper evaluate them to places
 * afterwards. Start, end and middle come from createLinePoints, crossings from createCorners or
 * createColumnCorners. Ids are handed out in the order of creation, and a point that cannot exist
 * mostly spends its id as well, so that those after it keep theirs. The lines therefore need their
 * curves before points are made, and the order of the loops matters. Other functions read the
 * numbers of the lines back out of the formulas.
 */
#include "DomainModel/BusinessRules/PolygonManager/GuidePoints.h"

#include "DomainModel/BusinessRules/FormulaRule/ComposedFormulas.h"
#include "DomainModel/BusinessRules/PolygonManager/Covers.h"
#include "DomainModel/BusinessRules/PolygonManager/GuideLineDepths.h"
#include "DomainModel/ZuSBECommon/SBEVersion.h"
#include "DomainModel/ZuSBEGeoCommon/CurveFormula.h"
#include "PlaneAlgorithms/CurveDistance.h"
#include "PlaneAlgorithms/Intersection.h"
#include "StaticTexts/FormulaKeywords.h"

#include <algorithm>

namespace {

using CurvePtr = hxr::CRefPtr<hxr::CCurve2d>;

constexpr int kLastVersionWithoutSpentIDs = 0x100;
constexpr int kPointsOnLine = 3;
constexpr double kOverlap = 3.0; // corners nearer than this leave room for one bar only

// Spends one id. The list owns the point, and the keeper is told once it is in there.
const ZuGuildPoint* addPoint(GuideObjects& guides, const QString& formula, GuildPointType type)
{
    ZuGuildPoint* point = guides.points.add(
        std::make_unique<ZuGuildPoint>(guides.elementType, guides.keeper.getGuildPointID(), formula, type));
    guides.keeper.registerPoint(point);
    return point;
}

int crossingCount(const GuideObjects& guides, int line1, int line2)
{
    const tqv::TQVIntersectType kind = tqv::intersect(guides.lines[line1]->line().get(),
                                                      guides.lines[line2]->line().get(), hxr::g_DistEpsilon);
    // Up to two points the kind serves as the number of crossings; any kind after that counts as
    // none.
    return kind <= tqv::IntersectTwoPoints ? kind : 0;
}

// Whether the guide lines of its sides lie deeper for the bar in its corner, which belongs to this line then: it stands
// on it once there is one.
bool movesItsSides(const GuideObjects& guides, int line)
{
    // This can be null. The lambda dereferences it, but runs only after the test in the return
    // statement.
    const CurvePtr& corner = guides.lines[line]->curveForFormulas();
    const auto isDeeper = [&](int side) {
        const double depth =
            tqv::distanceToCurve(corner->StartPoint(), guides.outline->GetCurve(side), hxr::Extent::Carrier);
        // With a cover of 25, a corner 28 deep gets a point of its own line. At 27 it does not, as
        // the bar then counts as one of the sides.
        return depth - coverOf(guides.covers, side) >= kHardlyDeeper;
    };
    const auto [before, after] = neighboursOf(guides, line);
    return corner && (isDeeper(before) || isDeeper(after));
}

// Takes the first crossing only. Where there is none, data newer than the constant spends the id
// all the same; in older data the following points move up by one.
void createColumnCorner(GuideObjects& guides, int line1, int line2, GuildPointType type)
{
    if (crossingCount(guides, line1, line2) > 0)
        addPoint(guides, crossingFormula(guides, line1, line2, KW_INTERSECT_POINT_0), type);
    else if (compareSBEVersion(guides.version, kLastVersionWithoutSpentIDs) == SBEVersionGreater)
        guides.keeper.getGuildPointID();
}

} // namespace

QString crossingFormula(const GuideObjects& guides, int line1, int line2, const QString& keyword)
{
    return guides.lines[line1]->name() + FORMULA_POINT_SEP + guides.lines[line2]->name() + keyword;
}

// Edge 0 of 8 has the neighbours 7 and 1. Adding the count first keeps the remainder from becoming
// negative.
std::pair<int, int> neighboursOf(const GuideObjects& guides, int edge)
{
    const int edges = guides.outline->CoedgeCount();
    return {(edge + edges - 1) % edges, (edge + 1) % edges};
}

void createLinePoints(GuideObjects& guides, VirtualLineFormula virtualLine)
{
    const int edges = guides.outline ? guides.outline->CoedgeCount() : 0;
    for (int i = 0; i < guides.lines.size(); ++i) {
        ZuGuildLine* line = guides.lines[i];
        // The corner of a chamfer or rounding for one bar
        const bool isCornerInMiddle = i < edges && takesOneBar(*guides.outline, i);
        // A line without a curve costs three ids, too. The middle is the third point of an
        // ordinary line, so two ids are spent before the corner is added and it gets the same id
        // as a middle would.
        if (!line->line()) {
            const bool hasCorner = isCornerInMiddle && movesItsSides(guides, i);
            for (int spent = hasCorner ? 1 : 0; spent < kPointsOnLine; ++spent)
                guides.keeper.getGuildPointID();
            if (hasCorner)
                addPoint(guides, line->name() + KW_MID_POINT, GuildPointRealCorner);
            continue;
        }
        // The order start, end, middle fixes the ids; in the formula of an arc the middle stands
        // between the other two.
        const QString start = addPoint(guides, line->name() + KW_START_POINT, GuildPointStart)->name();
        const QString end = addPoint(guides, line->name() + KW_END_POINT, GuildPointEnd)->name();
        const QString middle = addPoint(guides, line->name() + KW_MID_POINT,
                                        isCornerInMiddle ? GuildPointRealCorner : GuildPointMiddle)
                                   ->name();

        const bool isVirtual = i >= edges;
        if (isVirtual && virtualLine == VirtualLineFormula::Empty)
            continue;
        // On a closed curve start and end coincide, so the points above cannot describe it.
        if (const QString circle = formulaOfWholeCircle(*line); !circle.isEmpty()) {
            line->setFormula(circle);
            continue;
        }
        // A virtual line has no edge to ask, so this has to be tested first.
        const bool isArc = !isVirtual && guides.outline->GetCurve(i)->Type() == hxr::CCurve2d::CircularArc;
        line->setFormula(start + FORMULA_LINE_SEP + (isArc ? middle + FORMULA_LINE_SEP : QString()) + end +
                         (isArc ? KW_ARC : KW_LINE));
    }
}

QString formulaOfWholeCircle(const ZuGuildLine& line)
{
    if (!line.line() || !line.line()->IsClosed())
        return {};
    return formulaThroughPoints(*line.line(),
                                [&](double share) { return getScalePointFormula(line.name(), share); });
}

// Each pair of lines costs two ids, however often they cross: with one crossing, the first keyword
// gives a point and the second only spends its id. Four lines make 6 pairs and 12 ids.
void createCorners(GuideObjects& guides)
{
    for (int i = 0; i < guides.lines.size(); ++i) {
        for (int j = i + 1; j < guides.lines.size(); ++j) {
            const int crossings = crossingCount(guides, i, j);
            int spentIDs = 0;
            for (const QString& keyword : {KW_INTERSECT_POINT_0, KW_INTERSECT_POINT_1}) {
                if (spentIDs++ < crossings)
                    addPoint(guides, crossingFormula(guides, i, j, keyword), GuildPointRealCorner);
                else
                    guides.keeper.getGuildPointID();
            }
        }
    }
}

// All neighbours come first, then the other pairs. Four lines give the real corners 3-0, 0-1, 1-2
// and 2-3, then the pseudo corners 0-2 and 1-3.
void createColumnCorners(GuideObjects& guides)
{
    const int count = guides.lines.size();
    for (int i = 0; i < count; ++i)
        createColumnCorner(guides, i == 0 ? count - 1 : i - 1, i, GuildPointRealCorner);
    for (int i = 0; i < count; ++i) {
        const int end = i == 0 ? count - 1 : count; // the first and the last line are neighbours
        for (int j = i + 2; j < end; ++j)
            createColumnCorner(guides, i, j, GuildPointPseudoCorner);
    }
}

// The formulas refer to the guide lines, so these have to be placed before.
void placeGuidePoints(GuideObjects& guides)
{
    for (ZuGuildPoint* point : guides.points)
        point->setPoint(guides.keeper.evaluatePoint(point->formula()));
}

void clearGuidePoints(GuideObjects& guides)
{
    for (ZuGuildPoint* point : guides.points)
        guides.keeper.unregisterPoint(point);
    guides.points.clear();
}

QList<ZuGuildPoint*> pointsOfType(const OwningList<ZuGuildPoint>& points, GuildPointType type)
{
    QList<ZuGuildPoint*> found;
    std::copy_if(points.begin(), points.end(), std::back_inserter(found),
                 [type](const ZuGuildPoint* point) { return point->getGuildType() == type; });
    return found;
}

// Real corners stand in front, so withoutOverlaps prefers them when it gets this list.
QList<ZuGuildPoint*> cornerPoints(const OwningList<ZuGuildPoint>& points)
{
    return pointsOfType(points, GuildPointRealCorner) + pointsOfType(points, GuildPointPseudoCorner);
}

// The order decides, as a corner is compared only with those kept before it. Of corners at 0, 2
// and 4 on a line, the one at 2 goes and the one at 4 stays. Exactly 3 apart is far enough.
QList<ZuGuildPoint*> withoutOverlaps(const QList<ZuGuildPoint*>& corners)
{
    QList<ZuGuildPoint*> kept;
    for (ZuGuildPoint* corner : corners) {
        const bool isFree = std::ranges::none_of(kept, [corner](const ZuGuildPoint* other) {
            return kOverlap - corner->point().DistanceTo(other->point()) > hxr::g_DistEpsilon;
        });
        if (isFree)
            kept.append(corner);
    }
    return kept;
}

// Numbers come in the order of the formula, repeats included. Only digits may follow the letter up
// to the next separator: toInt makes 0 of anything else, which would be the first line.
QList<int> guideLinesOf(const QString& formula)
{
    QList<int> lines;
    for (const QStringRef& part : formula.splitRef(FORMULA_POINT_SEP[0])) {
        if (part.startsWith(GUIDE_LINE_LETTER))
            lines.append(part.mid(GUIDE_LINE_LETTER.size()).toInt());
    }
    return lines;
}

// The numbers index the list directly, so the formula may name only lines that exist. For a
// crossing the distances to both sides add up.
double distanceToSides(const ZuGuildPoint& point, const OwningList<ZuGuildLine>& lines)
{
    double distance = 0;
    for (const int line : guideLinesOf(point.formula()))
        distance += lines[line]->distanceToSide(point.point());
    return distance;
}

bool isGuidePointFormula(const QString& formula)
{
    static const QString nextLine = FORMULA_POINT_SEP + GUIDE_LINE_LETTER;
    // A crossing has two separators, one of them before a line, and 1 equals 2 - 1. A place on one
    // line has a single separator and none before a line.
    return formula.startsWith(GUIDE_LINE_LETTER) &&
           formula.count(nextLine) == formula.count(FORMULA_POINT_SEP[0]) - 1; // only the operator follows
}

QStringList namesOnGuideLine(const OwningList<ZuGuildPoint>& points, int line)
{
    QStringList names;
    for (const ZuGuildPoint* point : points) {
        if (guideLinesOf(point->formula()).contains(line))
            names.append(point->name());
    }
    // The line's own name comes last. A temporary line builds it, so the real one is not needed.
    names.append(ZuGuildLine(line, {}).name());
    return names;
}

void copyGuidePoints(const OwningList<ZuGuildPoint>& points, OwningList<ZuGuildPoint>& copies)
{
    // The target is emptied first, so it must not be the source. The copies are not registered
    // with a keeper here.
    copies.clear();
    for (const ZuGuildPoint* point : points)
        copies.add(std::unique_ptr<ZuGuildPoint>(point->Clone()));
}

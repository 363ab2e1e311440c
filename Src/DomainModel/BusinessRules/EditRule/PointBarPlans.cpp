/*
 * Turns texts of one bar each into planned places, written as formulas on the corners, sides or
 * circle of an outline. Each step of a plan takes the next texts from the front of the list, so
 * the size of the plan tells where the following step goes on. Room at the corners is judged with
 * the largest diameter of the list, whichever bar ends up there. The bars of one side are put in
 * their alternate order just before they get their places.
 */
#include "DomainModel/BusinessRules/EditRule/PointBarPlans.h"

#include "BarInfoModel/BarInfo/Core/ZuBarInfoParseError.h"
#include "DomainModel/BusinessRules/EditRule/ZuSBEBarInfoParseUtil.h"
#include "DomainModel/BusinessRules/EditRule/ZuSBEPointBarEditRule.h"
#include "DomainModel/BusinessRules/FormulaRule/ComposedFormulas.h"
#include "DomainModel/BusinessRules/FormulaRule/ZuSBEPointBarParseRule.h"
#include "DomainModel/BusinessRules/PolygonManager/GuidePoints.h"
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/BusinessRules/SectionBuilder/ZuSBERectangleHoopBarBuilder.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ZuSBECommon/ElementType.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "PlaneAlgorithms/Position.h"
#include "StaticTexts/SectionFormulas.h"

#include <algorithm>

namespace {

double largestDiameter(const QStringList& oneBarTexts)
{
    double largest = 0;
    for (const QString& text : oneBarTexts)
        largest = std::max(largest, ZuSBEBarInfoParseUtil::getDiameterFromBarText(text));
    return largest;
}

bool isFree(const std::vector<CornerPlace>& places, const hxr::CVec2<double>& point, double diameter)
{
    // Two bars of equal diameter touch when their centres are one diameter apart. With diameter
    // 25, a place 25 away is free and one 20 away is not.
    return std::ranges::none_of(places, [&](const CornerPlace& other) {
        return diameter - point.DistanceTo(other.point) > hxr::g_DistEpsilon;
    });
}

// Whether a bar has room between the bars at its ends
bool takesBars(const ZuSideLine& side, double diameter, const std::vector<CornerPlace>& corners)
{
    // A bar in the middle needs one diameter to each end, so with diameter 25 the side must be at
    // least 50 long. A side is also refused when a corner place is found on the line itself.
    const hxr::CCurve2d* line = side.getLine().get();
    return compareWithTolerance(line->Length(), 2 * diameter, hxr::g_DistEpsilon) >= 0 &&
           std::ranges::none_of(corners, [line](const CornerPlace& corner) {
               return tqv::pointCurvePosition(corner.point, line) == hxr::PointOnCurve;
           });
}

// A new column's from the lower one on, as its hoops count: the host's outline can begin at any corner.
QList<ZuSideLine*> sidesInOrder(const ZuSBEPolygonManager& outline)
{
    QList<ZuSideLine*> sides = outline.getSideLines();
    const ZuSBESectionBarEO* section = outline.getSectionBarEo();
    if (section && section->getSectionType() == SectionRectangle && outline.getPolygon()->IsRectangle() &&
        sides.size() == outline.getPolygon()->CoedgeCount()) // thin ones lack some
        std::rotate(sides.begin(), sides.begin() + ZuSBERectangleHoopBarBuilder::firstGuideLine(*section),
                    sides.end());
    return sides;
}

// Whether the side runs along a chamfer or rounding
bool isCutCorner(const ZuSideLine& side, const ZuSBEPolygonManager& outline)
{
    // The side belongs to an edge when the formulas of both its ends name that guide line.
    return std::ranges::any_of(guideLinesOf(side.getStart()), [&](int edge) {
        return guideLinesOf(side.getEnd()).contains(edge) && standsForCorner(*outline.getPolygon(), edge);
    });
}

PointBarPlan planArrangedSideBars(const ZuSideLine& side, const QStringList& oneBarTexts)
{
    return planSideBars(side.getFormula(), ZuSBEPointBarParseRule::sortBarInfoTextsAlternately(oneBarTexts));
}

// Each side takes the next slice of the texts. Of 10 texts on sides of 600 and 400, in this order,
// the first side gets 10 * 0.6 = 6 and the last one the 4 that remain. Sides without a line are
// dropped beforehand and do not count in the total.
PointBarPlan planBarsOfSides(const QList<ZuSideLine*>& allSides, const QStringList& oneBarTexts)
{
    QList<ZuSideLine*> sides;
    double totalLength = 0;
    for (ZuSideLine* side : ZuSBEPointBarEditRule::determineLayoutPriority(allSides)) {
        if (missing(side->getLine(), "pLine为空"))
            continue;
        sides.append(side);
        totalLength += side->getLine()->Length();
    }

    PointBarPlan plan;
    for (const ZuSideLine* side : sides) {
        // Without any length to share by, the ratio is 0 instead of a division by zero, and max
        // below still gives one bar to each side while texts last.
        const double share = totalLength > kFinestTolerance ? side->getLine()->Length() / totalLength : 0;
        // The last side asks for all texts and mid() cuts this down to those left, so rounding
        // loses none. When the texts run out earlier, the slice is empty and the side gets no
        // bars.
        const int count =
            side == sides.last() ? oneBarTexts.size() : std::max(1, int(iround(oneBarTexts.size() * share)));
        append(plan, planArrangedSideBars(*side, oneBarTexts.mid(int(plan.size()), count)));
    }
    return plan;
}

PointBarPlan planCornerBars(const std::vector<CornerPlace>& corners, const QStringList& oneBarTexts)
{
    PointBarPlan plan;
    // Stops at the shorter list. Corners beyond the texts stay empty, and texts beyond the corners
    // are left to the caller.
    for (int i = 0; i < int(corners.size()) && i < oneBarTexts.size(); ++i)
        plan.push_back({corners[i].formula, oneBarTexts[i]});
    return plan;
}

// Each of the two guide lines is half of the circle. An even count has its bars in opposite pairs.
QString placeOnCircle(int bar, int count)
{
    const bool isEven = count % 2 == 0;
    // With 4 bars the steps are 0, 2, 1, 3, so bars 0 and 1 stand opposite each other, and so do 2
    // and 3. An odd count goes round in order.
    const int step = isEven ? bar / 2 + bar % 2 * (count / 2) : bar;
    const int half = 2 * step / count;
    const int rest = 2 * step - half * count;
    return rest == 0 ? CIRCLE_STARTS[half]
                     : getScalePointFormula(GUIDE_LINE_LETTER + intToStr(half), double(rest) / count);
}

} // namespace

std::optional<QStringList> oneBarTextsOf(const QString& text)
{
    // A blank text has no count either but is let through, as it means no bars and not a mistake.
    if (!text.trimmed().isEmpty() && ZuSBEPointBarParseRule::getColumnVertBarsCount(text) <= 0)
        return std::nullopt;
    try {
        return ZuSBEBarInfoParseUtil::getSingleBarTexts(text);
    } catch (const ZuBarInfoParseError&) {
        // A text that can't be parsed gets the same answer as one without a count, so callers need
        // no handler of their own.
        return std::nullopt;
    }
}

std::vector<CornerPlace> cornerPlaces(ZuSBEPolygonManager& outline, double diameter,
                                      bool (*isOneCorner)(const hxr::CPolygon& outline, int edge))
{
    std::vector<CornerPlace> places;
    for (const ZuAssistPoint* corner : outline.getCornerGuildPoints()) {
        for (const int edge : guideLinesOf(corner->formula())) {
            // Both ends of such an edge lead to the same middle point. The first one takes the
            // place, and the second then fails isFree, provided the diameter is above the
            // tolerance. A middle point that can't be found drops the corner, which the null test
            // below relies on.
            if (isOneCorner(*outline.getPolygon(), edge))
                corner =
                    outline.getGeoPointByFormula(GUIDE_LINE_LETTER + intToStr(edge) + KW_MID_POINT, true);
        }
        if (corner && isFree(places, corner->point(), diameter))
            places.push_back({corner->formula(), corner->point()});
    }
    return places;
}

PointBarPlan planCornerBars(ZuSBEPolygonManager& outline, const QStringList& oneBarTexts)
{
    return planCornerBars(cornerPlaces(outline, largestDiameter(oneBarTexts)), oneBarTexts);
}

// Corner places are settled first, because they decide which sides still have room. The bars left
// over then go to the sides by length, with a cut joining in only if it is long enough.
PointBarPlan planCornersAndSides(ZuSBEPolygonManager& outline, const QStringList& oneBarTexts)
{
    const double diameter = largestDiameter(oneBarTexts);
    std::vector<CornerPlace> corners = cornerPlaces(outline, diameter);
    // There are not enough bars for all places, so they are sought again with standsForCorner as
    // the test, which can draw the two ends of an edge together into one place. Places that are
    // still too many stay empty in planCornerBars.
    if (int(corners.size()) > oneBarTexts.size())
        corners = cornerPlaces(outline, diameter, standsForCorner);
    QList<ZuSideLine*> sides, cuts;
    double length = 0; // of the sides without the cuts
    for (ZuSideLine* side : sidesInOrder(outline)) {
        if (!takesBars(*side, diameter, corners))
            continue;
        const bool isCut = isCutCorner(*side, outline);
        (isCut ? cuts : sides).append(side);
        length += isCut ? 0 : side->getLine()->Length();
    }
    // A cut stands for a corner: it needs no bars where those of the sides stand farther apart than it is long.
    const double spacing = length / std::max(1, oneBarTexts.size() - int(corners.size()));
    // With 12 bars, 4 corners and 1600 of plain sides, the spacing is 1600 / 8 = 200: a cut of 150
    // gets no bar, one of 200 is treated as a side. The max above keeps the divisor positive when
    // the corners use up all bars.
    for (ZuSideLine* cut : cuts) {
        if (cut->getLine()->Length() >= spacing)
            sides.append(cut);
    }
    PointBarPlan plan = planCornerBars(corners, oneBarTexts);
    // The plan holds just the corner bars at this point, so its size is the index of the first
    // text not yet used.
    append(plan, planBarsOfSides(sides, oneBarTexts.mid(int(plan.size()))));
    return plan;
}

PointBarPlan planSideBars(const QString& sideFormula, const QStringList& oneBarTexts)
{
    const int count = oneBarTexts.size();
    // Two more places than bars, as the ends of the side are counted but not used. Three bars give
    // five places, of which 1 to 3 are taken, at 1/4, 1/2 and 3/4 of the side.
    const QStringList places = getEqualPlaceFormulas(sideFormula, count + 2, 1, count);
    PointBarPlan plan;
    for (int i = 0; i < count; ++i)
        plan.push_back({places[i], oneBarTexts[i], ColumnSideBar, PointBarOnEdge, sideFormula});
    return plan;
}

PointBarPlan planBarsOfAllSides(const ZuSBEPolygonManager& outline, const QStringList& oneBarTexts)
{
    return planBarsOfSides(outline.getSideLines(), oneBarTexts);
}

std::optional<PointBarPlan> planBarsOfOneSide(const ZuSBEPolygonManager& outline, const QString& text,
                                              int side)
{
    // Before the side is looked up, so a blank text gives an empty plan even for a side that does
    // not exist.
    if (text.trimmed().isEmpty())
        return PointBarPlan();
    // An index outside the list gives null here, not a failure.
    const ZuSideLine* sideLine = outline.getSideLines().value(side);
    if (!sideLine || missing(sideLine->getLine(), "pLine为空"))
        return std::nullopt;

    QString countText = text;
    // Works on a copy and changes it in place. A plan has one entry for each bar, so a spacing
    // must become a count for this side's length before the text is split.
    if (!ZuSBEPointBarParseRule::convertSpaceToCount(countText, sideLine->getLine()->Length()))
        return std::nullopt;
    const auto texts = oneBarTextsOf(countText);
    return texts ? std::optional(planArrangedSideBars(*sideLine, *texts)) : std::nullopt;
}

PointBarPlan planCircleBars(const ZuSBESectionBarEO& section, const QStringList& oneBarTexts, int bizType)
{
    // On a column the caller's type is overridden.
    if (isColumnElementType(section.getElementType()))
        bizType = ColumnSideBar;
    PointBarPlan plan;
    for (int i = 0; i < oneBarTexts.size(); ++i)
        plan.push_back({placeOnCircle(i, oneBarTexts.size()), oneBarTexts[i], bizType});
    return plan;
}

/*
 * Lays single point bars, corner bars and side bars, and ranks the bars of rectangular columns for
 * the limbs. The methods that lay several bars follow one path: after canLayBars, a text or the
 * current description yields the text of each bar, a plan pairs these with place formulas, and
 * layPointBars lays the plan as a whole. createCornerBarInt and createCornerBar instead handle one
 * corner per call, with a count and an index that the caller carries from call to call.
 */
#include "DomainModel/BusinessRules/EditRule/ZuSBEPointBarEditRule.h"

#include "DomainModel/BusinessRules/EditRule/PointBarPlans.h"
#include "DomainModel/BusinessRules/EditRule/RefuseEdit.h"
#include "DomainModel/BusinessRules/EditRule/RoomForBars.h"
#include "DomainModel/BusinessRules/EditRule/ZuSBESelectedBarEditRule.h"
#include "DomainModel/BusinessRules/FormulaRule/ZuSBEPointBarParseRule.h"
#include "DomainModel/BusinessRules/PolygonManager/GuidePoints.h"
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/EntityObjects/TrialPlacing.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ZuSBECommon/MemberKind.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "DomainModel/ZuSBEGeoCommon/BarPlaces.h"
#include "PlaneAlgorithms/CurveLength.h"
#include "PlaneAlgorithms/Intersection.h"
#include "PlaneAlgorithms/Position.h"
#include "StaticTexts/FormulaKeywords.h"
#include "StaticTexts/Messages.h"

#include <algorithm>
#include <array>

namespace {

using Point = hxr::CVec2<double>;

constexpr int kNoPoint = -1;
constexpr std::array kSideOrderForLimbs = {3, 1, 0, 2};

const hxr::CCurve2d* guideCurve(const ZuSBEPolygonManager& outline, int index)
{
    const ZuGuildLine* line = outline.getGuildLineObjs().value(index);
    return line ? line->line().get() : nullptr;
}

// The first one along the second guide line.
std::optional<Point> crossingOf(const ZuSBEPolygonManager& outline, int guideLine1, int guideLine2)
{
    const hxr::CCurve2d* first = guideCurve(outline, guideLine1);
    const hxr::CCurve2d* second = guideCurve(outline, guideLine2);
    std::vector<Point> points;
    if (first && second)
        tqv::intersect(first, second, points, hxr::g_DistEpsilon);
    if (points.empty())
        return std::nullopt;
    // Points are found only when both curves exist, so the second curve is not null here.
    tqv::sortPoint(second, points);
    return points.front();
}

QString formulaOfCorner(int guideLine1, int guideLine2)
{
    return GUIDE_LINE_LETTER + QString::number(guideLine1) + FORMULA_POINT_SEP + GUIDE_LINE_LETTER +
           QString::number(guideLine2) + KW_INTERSECT_POINT_0;
}

// One for each corner at which no other bar is in the way once the guide lines have moved. Where the description
// ends, its last bar goes on.
PointBarPlan planFreeCorners(ZuSBESectionBarEO& section, const ZuSBEBarInfoEO& info, int bizType,
                             bool& hasTakenCorner)
{
    TrialPlacing trial(section);
    trial.placeBars();
    ZuSBEPolygonManager& outline = *section.getSBEPolygonMgr();
    PointBarPlan plan;
    for (CornerPlace& corner : cornerPlaces(outline, info.getMaxDiameter())) {
        const QList<int> lines = guideLinesOf(corner.formula);
        if (lines.size() == 2 && ZuSBEPointBarEditRule::validCornerline(&outline, lines[0], lines[1]))
            continue;
        // Where the second line directly follows the first, the formula names them the other way
        // round. The modulo covers the step from the last line to the first: with four lines, 3
        // and 0 become 0 and 3. The point tested below stays the one from cornerPlaces.
        if (lines.size() == 2 && lines[1] == (lines[0] + 1) % outline.getGuildLineCount())
            corner.formula = formulaOfCorner(lines[1], lines[0]);
        // Corners already planned are counted, not corners visited, so a skipped corner uses up no
        // bar: with three bars and four free corners the indices are 0, 1, 2, 2. A count of zero
        // would give -1, which the caller rules out.
        const int index = std::min(int(plan.size()), info.getCount() - 1);
        // Former corner bars are left out of this test, because they are the ones to be replaced.
        const bool isTaken = std::ranges::any_of(section.getPointBars(), [&](const ZuSBEPointBarEO* bar) {
            return bar->getPointBarBizType() != ColumnCornerBar &&
                   isInTheWay(*bar, corner.point, info.getDiameter(index), kNoPoint);
        });
        // Set here but not cleared, so the caller has to start with false.
        hasTakenCorner |= isTaken;
        if (!isTaken)
            plan.push_back(
                {corner.formula, ZuSBEPointBarParseRule::getBarInfoTextOfBar(&info, index), bizType});
    }
    return plan;
}

bool crossesOutline(const hxr::CCurve2d* curve, const hxr::CPolygon* outline)
{
    std::vector<Point> points;
    return tqv::extIntersect(curve, outline, points, hxr::g_DistEpsilon) >= 2;
}

int rankForLimbs(const ZuSBEPointBarEO& bar, const QList<ZuSideLine*>& sides)
{
    if (bar.getPointBarBizType() == ColumnCornerBar)
        return -1;
    const auto holdsBar = [&](int side) {
        return bar.getPointBarBizType() == ColumnSideBar &&
               tqv::pointCurvePosition(bar.getPoint(0), sides[side]->getLine().get()) == hxr::PointOnCurve;
    };
    // The rank is the position in kSideOrderForLimbs: a side bar on side 3 gets 0, one on side 2
    // gets 3, and a bar on none of the sides gets 4. A bar that lies on two sides takes the
    // earlier position.
    return int(std::ranges::find_if(kSideOrderForLimbs, holdsBar) - kSideOrderForLimbs.begin());
}

} // namespace

ZuSBEPointBarEO* ZuSBEPointBarEditRule::createPointBar(ZuSBESectionBarEO* section, const QString& formula,
                                                       const QString& text, const ZuSBECreateBarState& state)
{
    return canLayBars(section) ? layPointBar(*section, {formula, text, state.getBarBizType(PointBar)})
                               : nullptr;
}

bool ZuSBEPointBarEditRule::createMultiCornerBar(ZuSBESectionBarEO* section, const ZuSBECreateBarState& state)
{
    if (!canLayBars(section) || !kindOf(section->getElementType()).laysCornersAndSides)
        return false;
    const ZuSBEBarInfoEO* info = section->getCurSBEBarInfo();
    if (missing(info, "pSBEBarInfo为空"))
        return false;
    if (ZuSBEPointBarParseRule::hasSpaceInfo(info, section->getElementType()))
        return refuseEdit(kCornerBarsNeedCount);

    // planFreeCorners takes the count less one as its last index, so there must be at least one
    // bar.
    if (info->getCount() <= 0)
        return false;

    const QList<ZuSBEBarEO*> cornerBars = section->getPointBarsByBizType(ColumnCornerBar);
    const std::vector<ZuSBEBarEO*> replaced(cornerBars.begin(), cornerBars.end());
    bool hasTakenCorner = false;
    const bool isLaid = layWithRoom(*section, *info, [&] {
        const PointBarPlan plan =
            planFreeCorners(*section, *info, state.getBarBizType(PointBar), hasTakenCorner);
        // With an empty plan layPointBars is not called, so the former corner bars are not handed
        // over for replacement.
        return !plan.empty() && layPointBars(*section, plan, replaced);
    });
    // The user is told even when the other corners got their bars.
    if (hasTakenCorner)
        tellRefusal(kBarAlreadyThere);
    return isLaid;
}

ZuSBEPointBarEO* ZuSBEPointBarEditRule::createCornerBarInt(ZuSBESectionBarEO* section, int guideLine1,
                                                           int guideLine2, int& remainingCount, int& barIndex,
                                                           const ZuSBECreateBarState& state)
{
    if (!canLayBars(section))
        return nullptr;
    const auto corner = crossingOf(*section->getSBEPolygonMgr(), guideLine1, guideLine2);
    // The place is tested before createCornerBar is called, so an occupied corner uses up neither
    // count nor index.
    if (!corner || ZuSBESelectedBarEditRule::checkBarPoint(section, section->getCurSBEBarInfo(), &*corner,
                                                           false, 0, CheckBarAlreadyThere, nullptr))
        return nullptr;

    return createCornerBar(section, formulaOfCorner(guideLine1, guideLine2), remainingCount, barIndex, state);
}

ZuSBEPointBarEO* ZuSBEPointBarEditRule::createCornerBar(ZuSBESectionBarEO* section, const QString& formula,
                                                        int& remainingCount, int& barIndex,
                                                        const ZuSBECreateBarState& state)
{
    if (!canLayBars(section) || missing(section->getCurSBEBarInfo(), "pSBEBarInfo为空") || remainingCount < 0)
        return nullptr;
    const QString text = ZuSBEPointBarParseRule::getBarInfoTextOfBar(section->getCurSBEBarInfo(), barIndex);
    // The text above belongs to the old index; the counters now move on for the next call. Count 2
    // and index 0 become 1 and 1, then 0 and 1; from there on both stay, and further corners get
    // bar 1. They move even when createPointBar then returns null.
    if (remainingCount > 0 && --remainingCount > 0)
        ++barIndex;
    return createPointBar(section, formula, text, state);
}

bool ZuSBEPointBarEditRule::validCornerline(const ZuSBEPolygonManager* outline, int guideLine1,
                                            int guideLine2)
{
    if (missing(outline, "pPolygonManager为空"))
        return false;
    const auto* first = dynamic_cast<const hxr::CArc2d*>(guideCurve(*outline, guideLine1));
    const auto* second = dynamic_cast<const hxr::CArc2d*>(guideCurve(*outline, guideLine2));
    // A straight line fails the cast, so its corners do get a bar. Two arcs get one too when both
    // cross the outline at least twice.
    if (!first || !second ||
        (crossesOutline(first, outline->getPolygon()) && crossesOutline(second, outline->getPolygon())))
        return false;
    // Only the centres are compared; the radii may differ.
    return first->CenterPt().DistanceTo(second->CenterPt()) <= kFinestTolerance;
}

ZuSBEPointBarEO* ZuSBEPointBarEditRule::setCornerBar(ZuSBESectionBarEO* section, const QString& formula,
                                                     const QString& oneBarText)
{
    return createPointBar(section, formula, oneBarText, {PointBar, ColumnCornerBar});
}

bool ZuSBEPointBarEditRule::setMultiCornerBar(ZuSBESectionBarEO* section, const QString& text)
{
    const auto texts = oneBarTextsOf(text);
    return canLayBars(section) && texts &&
           layPointBars(*section, planCornerBars(*section->getSBEPolygonMgr(), *texts));
}

QList<ZuSBEPointBarEO*> ZuSBEPointBarEditRule::setSideBar(ZuSBESectionBarEO* section,
                                                          const QString& sideFormula, const QString& text,
                                                          bool arrangeByDiameter)
{
    auto texts = oneBarTextsOf(text);
    if (!canLayBars(section) || !texts || sideFormula.isEmpty())
        return {};
    if (arrangeByDiameter)
        texts = ZuSBEPointBarParseRule::sortBarInfoTextsAlternately(*texts);
    // A plan that cannot be laid and a blank text both end in an empty list, so the caller cannot
    // tell them apart.
    return layPointBars(*section, planSideBars(sideFormula, *texts)).value_or(QList<ZuSBEPointBarEO*>());
}

bool ZuSBEPointBarEditRule::setMultiSideBar(ZuSBESectionBarEO* section, const QString& text)
{
    const auto texts = oneBarTextsOf(text);
    return canLayBars(section) && texts &&
           layPointBars(*section, planBarsOfAllSides(*section->getSBEPolygonMgr(), *texts));
}

bool ZuSBEPointBarEditRule::setMultiSideBar(ZuSBESectionBarEO* section, const QString& text, int side)
{
    if (!canLayBars(section))
        return false;
    // The text is passed on whole, since with a spacing the number of bars follows from the length
    // of the side.
    const auto plan = planBarsOfOneSide(*section->getSBEPolygonMgr(), text, side);
    return plan && layPointBars(*section, *plan);
}

QList<ZuSideLine*> ZuSBEPointBarEditRule::determineLayoutPriority(const QList<ZuSideLine*>& sides)
{
    // The order within each group is kept: inner A, outer B, inner C, outer D become B, D, A, C.
    // Null sides are dropped.
    QList<ZuSideLine*> outer;
    QList<ZuSideLine*> inner;
    for (ZuSideLine* side : sides) {
        if (!missing(side, "pSideLine为空"))
            (side->getIsOuter() ? outer : inner).append(side);
    }
    return outer + inner;
}

void ZuSBEPointBarEditRule::sortRectPointBarForLimb(ZuSBESectionBarEO* section)
{
    if (!canLayBars(section) || !isColumnElementType(section->getElementType()) ||
        section->getSectionType() != SectionRectangle)
        return;
    const QList<ZuSideLine*> sides = section->getSBEPolygonMgr()->getSideLines();
    // rankForLimbs indexes the sides with 0 to 3, so a shorter list would be overrun.
    if (sides.size() != int(kSideOrderForLimbs.size()))
        return;

    // Ranks are worked out before the sort, so the position tests are not repeated for each
    // comparison. Every point bar needs an entry, as a lookup without one gives 0, the rank of
    // side 3.
    QHash<const ZuSBEPointBarEO*, int> ranks;
    for (const ZuSBEPointBarEO* bar : section->getPointBars())
        ranks.insert(bar, rankForLimbs(*bar, sides));
    section->sortPointBars(
        [&ranks](const auto* a, const auto* b) { return ranks.value(a) < ranks.value(b); });
}

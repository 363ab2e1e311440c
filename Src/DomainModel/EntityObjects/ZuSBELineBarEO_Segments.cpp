// What the path of a line bar looks like and where it lies: for guide lines, labels and the bars that it wraps.

#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"

#include "DomainModel/BusinessRules/EditRule/ZuSBEAlignBarPointOffsetRule.h"
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManagerRule.h"
#include "DomainModel/EntityObjects/SegPolyType.h"
#include "DomainModel/EntityObjects/ZuSBELineEndBarEO.h"
#include "DomainModel/EntityObjects/ZuSBEPointBarEO.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ZuSBECommon/BarPath.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "DomainModel/ZuSBEGeoCommon/InsideOfOutline.h"
#include "DomainModel/ZuSBEGeoCommon/ZuAssistLine.h"
#include "PlaneAlgorithms/CurveDistance.h"
#include "PlaneAlgorithms/CurveLength.h"
#include "PlaneAlgorithms/CurveRelation.h"
#include "PlaneAlgorithms/Intersection.h"
#include "PlaneAlgorithms/Offset.h"
#include "PlaneAlgorithms/Position.h"
#include "StaticTexts/FormulaKeywords.h"

#include <algorithm>
#include <ranges>

namespace {

using Point = hxr::CVec2<double>;

constexpr double kInBend = 3;     // from the centre of a bend to the bar in it
constexpr double kOnBendLine = 2; // from the centre of a bend to a line through the bar in it
constexpr int kCurvesOfHook = 2;  // bend and tail

bool areParallel(const hxr::CCurve2d* curve, const hxr::CCurve2d* other)
{
    return tqv::isParallel(curve, other, hxr::g_ParallelEpsilon, hxr::g_DistEpsilon);
}

bool isNearerTo(const hxr::CCurve2d* edge, const hxr::CCurve2d* curve, const hxr::CCurve2d* other)
{
    const double distance = tqv::distanceToCurve(curve->StartPoint(), edge, hxr::Extent::Carrier);
    const double otherDistance = tqv::distanceToCurve(other->StartPoint(), edge, hxr::Extent::Carrier);
    return compareWithTolerance(distance, otherDistance, hxr::g_DistEpsilon) < 0;
}

// Null without a hook and for the many hooks of a tie.
const hxr::CArc2d* onlyBend(const HookCurves& hook)
{
    if (hook.size() != kCurvesOfHook)
        return nullptr;
    const hxr::CArc2d* bend = hxr::AsArc(*hook[0]);
    return bend ? bend : hxr::AsArc(*hook[1]);
}

} // namespace

void ZuSBELineBarEO::setSegPolyType()
{
    AlignOffset offset;
    if (m_pSBEEntity) {
        offset.rightSide = ZuSBEAlignBarPointOffsetRule::getAlignOffsetSeg(m_pSBEEntity);
        ZuSBEAlignBarPointOffsetRule::getAlignBarPointOffset(m_pSBEEntity, this, offset.distance);
        offset.arcCoefficient =
            ZuSBEPolygonManagerRule::getArcLineBarOffsetCoefficient(m_pSBEEntity->getElementType());
    }
    m_enSegPolyType = segPolyTypeOf(getGeoObjs(), offset);
}

double ZuSBELineBarEO::caleLineBarLength() const
{
    double length = 0;
    for (int i = 0; i < getLineCount(); ++i)
        length += getLine(i) ? getLine(i)->Length() : 0;
    for (const auto* endBar : {m_pStartEndBar.get(), m_pEndEndBar.get()})
        length += endBar ? endBar->getLength() : 0;
    return length;
}

Point ZuSBELineBarEO::getHoopBarPos(hxr::CCurve2d*& segment) const
{
    if (getLineCount() == 0)
        return {};
    segment = getLine(getLineCount() / 2);
    return missing(segment, "pRelativeBarSeg为空") ? Point() : middlePoint(segment);
}

hxr::CCurve2d* ZuSBELineBarEO::getRelativeSeg(const hxr::CPolygon* outline, const hxr::CCurve2d* guideLine,
                                              int edge, double extraOffset) const
{
    if (missing(guideLine, "pGuildLine2d为空") || missing(outline, "pPolygon为空"))
        return nullptr;
    if (m_enSegPolyType == zu::SegPolyRectangle && outline->IsRectangle())
        return getRelativeRectBarSeg(guideLine);

    std::vector<hxr::CCurve2d*> crossing; // segments that do not run along the guide line
    for (int i = 0; i < getLineCount(); ++i) {
        hxr::CCurve2d* segment = getLine(i);
        const bool isFixed = getFormula(i).contains(KW_WORLD_POINT); // it follows no guide line
        if (isFixed || missing(segment, "pCurSeg2d为空"))
            continue;
        if (!areParallel(segment, guideLine))
            crossing.push_back(segment);
        else if (isNearerTo(outline->GetCurve(edge), segment, guideLine))
            return segment;
    }
    if (crossing.empty())
        return nullptr;

    const auto hooksReach = [&](const hxr::CCurve2d* line) {
        return line && (hasExpectedHookArcSegs(line) || hasExpectedHookLineSegs(line, outline, edge));
    };
    const double inwards = inwardSign(*outline) * (getDiameter(0) + extraOffset);
    const bool isHooked =
        hooksReach(guideLine) || hooksReach(hxr::CRefPtr(tqv::offSetCurve(guideLine, inwards)).get());
    for (hxr::CCurve2d* segment : crossing) {
        const auto kind = tqv::intersect(segment, guideLine, hxr::g_DistEpsilon);
        if (kind == tqv::IntersectOnePoint || kind == tqv::IntersectTwoPoints ||
            (kind == tqv::IntersectNone && isHooked))
            return segment;
    }
    return nullptr;
}

hxr::CCurve2d* ZuSBELineBarEO::getRelativeRectBarSeg(const hxr::CCurve2d* guideLine) const
{
    std::vector<hxr::CCurve2d*> sides;
    for (int i = 0; i < getLineCount(); ++i) {
        hxr::CCurve2d* segment = getLine(i);
        if (segment && areParallel(segment, guideLine))
            sides.push_back(segment);
    }
    if (sides.size() != 2)
        return nullptr;
    const auto distance = [guideLine](const hxr::CCurve2d* side) {
        return tqv::distanceToCurve(side->StartPoint(), guideLine, hxr::Extent::Bounded);
    };
    const bool isSecondNearer =
        compareWithTolerance(distance(sides[0]), distance(sides[1]), hxr::g_DistEpsilon) > 0;
    return sides[isSecondNearer];
}

bool ZuSBELineBarEO::hasExpectedHookArcSegs(const hxr::CCurve2d* curve) const
{
    const hxr::CArc2d* bends[] = {onlyBend(m_vecStartHookLines), onlyBend(m_vecEndHookLines)};
    if (!bends[0] || !bends[1])
        return false;
    return std::ranges::any_of(bends, [curve](const hxr::CArc2d* bend) {
        return tqv::intersect(bend, curve, hxr::g_DistEpsilon) != tqv::IntersectNone ||
               tqv::pointCurvePosition(bend->CenterPt(), curve, hxr::Extent::Bounded, kOnBendLine) !=
                   hxr::PointOffCurve;
    });
}

bool ZuSBELineBarEO::hasExpectedHookLineSegs(const hxr::CCurve2d* curve, const hxr::CPolygon* outline,
                                             int edge) const
{
    const auto isReached = [&](const hxr::CRefPtr<hxr::CCurve2d>& tail) {
        if (tail->Type() != hxr::CCurve2d::StraightLine)
            return false;
        return tqv::intersect(tail.get(), curve, hxr::g_DistEpsilon) == tqv::IntersectOnePoint ||
               (areParallel(tail.get(), curve) && isNearerTo(outline->GetCurve(edge), tail.get(), curve));
    };
    return std::ranges::any_of(m_vecStartHookLines, isReached) ||
           std::ranges::any_of(m_vecEndHookLines, isReached);
}

std::vector<Point> ZuSBELineBarEO::getBendCentres() const
{
    std::vector<Point> centres;
    const auto addBend = [&centres](const hxr::CCurve2d& curve) {
        if (const hxr::CArc2d* bend = hxr::AsArc(curve))
            centres.push_back(bend->CenterPt());
    };
    // Of a tie only the hooks of its first segment count.
    for (const HookCurves* hooks : {&m_vecStartHookLines, &m_vecEndHookLines}) {
        for (const auto& curve : *hooks | std::views::take(kCurvesOfHook))
            addBend(*curve);
    }
    if (getLineCount() < 2)
        return centres;

    const hxr::CRefPtr<hxr::CCoedgeList> path(ZuSBECommon::fixLineBarLines(getLines().get(), getDiameter(0)));
    for (int i = 0; i < path->CoedgeCount(); ++i)
        addBend(*path->GetCurve(i));
    return centres;
}

bool ZuSBELineBarEO::canHookPointBar(const ZuSBEPointBarEO* bar) const
{
    return canHookPointBar(bar, getBendCentres());
}

bool ZuSBELineBarEO::canHookPointBar(const ZuSBEPointBarEO* bar, const std::vector<Point>& bendCentres)
{
    if (!bar || bar->getPointCount() == 0)
        return false;
    const Point place = bar->getPoint(0);
    return std::ranges::any_of(bendCentres,
                               [&](const Point& centre) { return centre.IsEqualTo(place, kInBend); });
}

bool ZuSBELineBarEO::canPossiblyHookPointBar(const ZuSBEPointBarEO* bar, const Point& point) const
{
    const hxr::CCurve2d* segment = getLine(0);
    if (!segment || !bar || bar->getPointCount() == 0)
        return false;
    const Point place = bar->getPoint(0);
    if (const hxr::CArc2d* arc = hxr::AsArc(*segment))
        return compareWithTolerance(arc->CenterPt().DistanceTo(place), arc->Radius(), hxr::g_DistEpsilon) < 0;
    const double sides =
        tqv::signedDistanceToCurve(place, segment) * tqv::signedDistanceToCurve(point, segment);
    return compareWithTolerance(sides, 0, hxr::g_DistEpsilon) > 0;
}

bool ZuSBELineBarEO::isFreeHoopBar(const hxr::CPolygon* outline) const
{
    for (int i = 0; i < getLineCount(); ++i) {
        const hxr::CCurve2d* segment = getLine(i);
        if (segment && tqv::linePolyPosition(segment, outline) != hxr::CurveInside)
            return true;
    }
    return false;
}

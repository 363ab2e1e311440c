/*
 * Stands for one end of a line bar and answers for the hook there. A click goes through hit to
 * resolveHitPart, which names the end that the point belongs to; the object takes it only if that
 * is its own end. Picking and drawing read the shape that was handed over, while setHookInfo and
 * getHookLines work on the bar itself, so the two can differ until a new shape is made.
 */
#include "DomainModel/ViewObjects/ZuSBELineHookBarVO.h"

#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "Drawing/KDrawFunc2d.h"
#include "PlaneAlgorithms/CurveDistance.h"
#include "PlaneAlgorithms/CurveLength.h"

#include <algorithm>

namespace {

constexpr int kHookColour = 0x65CDF9;
constexpr double kPieceLength = 20;    // where a hook would sit
constexpr double kPieceNarrower = 1.5; // than the bar

} // namespace

// The bar must not be null, since its diameter is read at once.
ZuSBELineHookBarVO::ZuSBELineHookBarVO(ZuSBELineBarEO* bar, RUVEditingEndPart end,
                                       std::shared_ptr<const LineBarShape> shape)
    : ZuSBEBaseVO(VOLineHook), m_pLineBar(bar), m_end(end), m_pShape(std::move(shape)),
      m_dLineWidth(bar->getDiameter(0))
{
    setSelectableType(SelectableLineHook);
}

// A hook other than the start hook of the bar is taken for the end hook without a check.
ZuSBELineHookBarVO::ZuSBELineHookBarVO(ZuSBELineBarEO* bar, const ZuSBELineHookBarEO* hook)
    : ZuSBELineHookBarVO(bar, hook == bar->getStartHook() ? RUVEditingStart : RUVEditingEnd,
                         std::make_shared<LineBarShape>(*bar))
{
}

ZuSBELineHookBarEO* ZuSBELineHookBarVO::hookBar() const
{
    return m_end == RUVEditingStart ? m_pLineBar->getStartHook() : m_pLineBar->getEndHook();
}

void ZuSBELineHookBarVO::getHookLines(std::vector<hxr::CCurve2d*>& curves) const
{
    curves.clear();
    for (const auto& curve :
         m_end == RUVEditingStart ? m_pLineBar->getStartHookLines() : m_pLineBar->getEndHookLines())
        curves.push_back(curve.get());
}

void ZuSBELineHookBarVO::doDrawHookLines(HDC dc, const KCoordTrans* trans) const
{
    if (!selected())
        return;
    bool hasHook = false;
    // The list holds the curves of both ends, and end bars besides hooks, so both are filtered out
    // here.
    for (const auto& [curve, end, isHook] : m_pShape->endCurves()) {
        if (end != m_end || !isHook)
            continue;
        KDrawFunc2d::drawXLine(dc, trans, *curve, m_dLineWidth, PenSolid, kHookColour);
        hasHook = true;
    }
    if (hasHook)
        return;
    // Being narrower, the piece leaves the bar visible on both sides: on a bar of 20 it is 18.5
    // wide.
    if (const auto piece = calcHighLightHit())
        KDrawFunc2d::drawXLine(dc, trans, *piece, m_dLineWidth - kPieceNarrower, PenSolid, kHookColour);
}

// The piece of the bar on which the hook would sit.
hxr::CRefPtr<hxr::CCurve2d> ZuSBELineHookBarVO::calcHighLightHit() const
{
    const bool isStart = m_end == RUVEditingStart;
    const hxr::CCurve2d* curve = nullptr;
    // The loop doesn't stop at the first match, because the last curve of this end is the one that
    // carries its tip.
    for (const auto& endCurve : m_pShape->endCurves()) {
        if (endCurve.end == m_end) // the last one of the end bar
            curve = endCurve.curve.get();
    }
    // The tip lies at the end of the chosen curve, except where the path itself begins: there it
    // is the start of the first leg.
    const bool isAtStartOfCurve = isStart && !curve; // end bars run away from the path
    if (const auto& legs = m_pShape->legs(); !curve && !legs.empty())
        curve = (isStart ? legs.front() : legs.back()).get();
    if (missing(curve, "pCurve2d为空"))
        return {};
    // On a curve 100 long the piece runs from 80 to 100, or from 0 to 20 at the start of the path.
    const double from = isAtStartOfCurve ? 0 : curve->Length() - kPieceLength;
    return hxr::CRefPtr<hxr::CCurve2d>(tqv::subSeg(curve, from, from + kPieceLength));
}

ZuSBESelectableObj* ZuSBELineHookBarVO::hit(const std::set<int>& kinds, const hxr::CVec2<double>& point, bool,
                                            double& distance, double)
{
    if (!kinds.count(SelectableLineHook) || resolveHitPart(point) != m_end)
        return nullptr;
    // Written only on a hit. The distance is the least to the path and to the curves of both ends,
    // not just to those of this hook.
    distance = m_pShape->distanceToPath(point);
    for (const auto& [curve, end, isHook] : m_pShape->endCurves())
        distance = std::min(distance, tqv::distanceToCurve(point, curve.get(), hxr::Extent::Bounded));
    return this;
}

// Unlike for the bar itself, the first curve decides, not the nearest one, and hooks come before the path.
RUVEditingEndPart ZuSBELineHookBarVO::resolveHitPart(const hxr::CVec2<double>& point) const
{
    // Measured from the middle line of the bar: a diameter of 20 adds 10 to the tolerance.
    const double reach = m_dLineWidth / 2 + hitTolerance();
    if (!m_pShape->isInReach(point, reach))
        return RUVEditingNone;
    for (const auto& [curve, end, isHook] : m_pShape->endCurves()) {
        // The point has to lie inside the reach by more than the length tolerance; one exactly on
        // its edge doesn't count.
        if (reach - tqv::distanceToCurve(point, curve.get(), hxr::Extent::Bounded) > kLengthTolerance)
            return end;
    }
    // No end curve was near enough, so the half of the path on which the point lies decides.
    return m_pShape->halfAt(point, reach);
}

void ZuSBELineHookBarVO::setHookInfo(const QString& lengthFormula, zu::EnSBEHookType type)
{
    // This end must have a hook object, which is used without a check. Type and length are both
    // set before the curves are calculated, so that these come from the new pair.
    hookBar()->setHookType(type);
    hookBar()->setLengthFormula(lengthFormula);
    m_pLineBar->calcHookLines();
}

/*
 * Shows a line bar and decides whether the cursor or a drag meets it. updateLines derives three
 * things from the entity: the path with its end bars, the hook lines, and a shape. draw uses all
 * three, while hitting and selecting ask the shape and do without the entity. updateLines
 * therefore has to run before the first draw and again after the bar changes; as long as there is
 * no shape, hits and drags find nothing.
 */
#include "DomainModel/ViewObjects/ZuSBELineBarVO.h"

#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"
#include "DomainModel/EntityObjects/ZuSBELineEndBarEO.h"
#include "DomainModel/ViewObjects/BarMarks.h"
#include "DomainModel/ViewObjects/SelectionDrag.h"
#include "DomainModel/ZuSBECommon/BarPath.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "Drawing/KDrawFunc2d.h"
#include "Geometry/CPolygon.h"
#include "PlaneAlgorithms/CurveDistance.h"
#include "PlaneAlgorithms/Position.h"

#include <algorithm>
#include <limits>

namespace {

constexpr int kLineBarColour = 0x1F17C8;
constexpr double kFarthest = std::numeric_limits<double>::max();

void addCopies(const HookCurves& curves, hxr::CCoedgeList& lines)
{
    // move shifts the curves in place; on clones this leaves the hooks of the bar itself where
    // they are.
    for (const auto& curve : curves)
        lines.AddCurve(curve->Clone());
}

bool includes(int side, RUVEditingEndPart end)
{
    return side == end || side == ZuSBELineBarVO::kBothEnds;
}

void moveAll(const hxr::CCoedgeList* lines, const hxr::CVec2<double>& offset)
{
    for (int i = 0; lines && i < lines->CoedgeCount(); ++i)
        lines->GetCurve(i)->Move(offset);
}

} // namespace

ZuSBELineBarVO::ZuSBELineBarVO(ZuSBELineBarEO* bar) : ZuSBEBaseVO(VOLineBar), m_pLineBar(bar)
{
    setSelectableType(SelectableLineBar);
    if (!bar)
        return;
    setEntityID(bar->getSBEID());
    m_dLineWidth = bar->getDiameter(0);
    m_isTie = bar->getClassType() == TieBarClass;
}

void ZuSBELineBarVO::updateLines()
{
    if (missing(m_pLineBar, "m_pLineBar为空"))
        return;
    m_ipAllpLines = buildLines();
    m_ipHookLines = createHookLines(kBothEnds);
    if (m_pShape)
        *m_pShape = LineBarShape(*m_pLineBar); // the hooks see it too
    else
        m_pShape = std::make_shared<LineBarShape>(*m_pLineBar);
}

void ZuSBELineBarVO::initHookLines(int editedSide)
{
    if (missing(m_pLineBar, "m_pLineBar为空"))
        return;
    const bool isSide = includes(editedSide, RUVEditingStart) || includes(editedSide, RUVEditingEnd);
    // The subtraction yields the other end as long as the two end values add up to kBothEnds: were
    // they 1 and 2, 3 - 1 would leave 2. A side that names no end keeps both hooks.
    m_ipHookLines = createHookLines(isSide ? kBothEnds - editedSide : kBothEnds);
}

ZuSBELineBarVO::Path ZuSBELineBarVO::createHookLines(int side) const
{
    Path lines(new hxr::CCoedgeList);
    addHookLine(*lines, side);
    return lines;
}

void ZuSBELineBarVO::addHookLine(hxr::CCoedgeList& lines, int side) const
{
    if (missing(m_pLineBar, "m_pLineBar为空"))
        return;
    if (includes(side, RUVEditingStart))
        addCopies(m_pLineBar->getStartHookLines(), lines);
    if (includes(side, RUVEditingEnd))
        addCopies(m_pLineBar->getEndHookLines(), lines);
}

void ZuSBELineBarVO::addLineEndBarLine(hxr::CCoedgeList& path, int side) const
{
    if (missing(m_pLineBar, "m_pLineBar为空"))
        return;
    for (const RUVEditingEndPart end : {RUVEditingStart, RUVEditingEnd}) {
        if (const ZuSBELineEndBarEO* endBar = m_pLineBar->endBar(end); endBar && includes(side, end))
            endBar->extendPath(path);
    }
}

ZuSBELineBarVO::Path ZuSBELineBarVO::buildLines() const
{
    Path path = m_pLineBar->getLines();
    for (const RUVEditingEndPart end : {RUVEditingStart, RUVEditingEnd}) {
        // The end bar of the hit end stays out of the path, because doDrawLineBar draws that end
        // highlighted from the shape.
        if (end != m_nHitPart)
            addLineEndBarLine(*path, end);
    }
    return smoothLineBarLines(path);
}

ZuSBELineBarVO::Path ZuSBELineBarVO::smoothLineBarLines(const Path& path) const
{
    if (m_isTie)
        return path;
    return Path(ZuSBECommon::fixLineBarLines(path.get(), m_dLineWidth));
}

void ZuSBELineBarVO::draw(HDC dc, const KCoordTrans* trans) const
{
    if (missing(m_ipHookLines, "m_ipHookLines为空"))
        return;
    const int colour = isHighlighted() ? kHighlightColour : kLineBarColour;
    drawLines(dc, trans, *m_ipHookLines, colour);
    doDrawLineBar(dc, trans, *m_ipAllpLines, colour);
}

// Without a diameter the lines are thin: a bar whose text can't be read has to be found.
void ZuSBELineBarVO::doDrawLineBar(HDC dc, const KCoordTrans* trans, const hxr::CCoedgeList& lines,
                                   int colour) const
{
    drawLines(dc, trans, lines, colour);
    // Drawn after the path, so the highlight lies on top. Hooks are skipped and keep the colour
    // from draw.
    for (const auto& [curve, end, isHook] : m_pShape->endCurves()) { // the bar may be deleted already
        if (includes(m_nHitPart, end) && !isHook)
            KDrawFunc2d::drawXLine(dc, trans, *curve, m_dLineWidth, PenSolid, kHighlightColour);
    }
}

void ZuSBELineBarVO::drawLines(HDC dc, const KCoordTrans* trans, const hxr::CCoedgeList& lines,
                               int colour) const
{
    for (int i = 0; i < lines.CoedgeCount(); ++i)
        KDrawFunc2d::drawXLine(dc, trans, *lines.GetCurve(i), m_dLineWidth, PenSolid, colour);
}

void ZuSBELineBarVO::move(const hxr::CVec2<double>& offset)
{
    moveAll(m_ipAllpLines.get(), offset);
    moveAll(m_ipHookLines.get(), offset);
}

ZuSBESelectableObj* ZuSBELineBarVO::hit(const std::set<int>& kinds, const hxr::CVec2<double>& point, bool,
                                        double& distance, double tolerance)
{
    if (!m_pShape || !m_pShape->isInReach(point, reach()))
        return nullptr;
    // The whole bar comes first: the ends alone are tried when its kind is not among those wanted,
    // and for ties not at all.
    if (kinds.count(m_isTie ? SelectableTieBar : SelectableLineBar))
        return hitLines(point, distance, tolerance) ? this : nullptr;
    const bool isEndMeant = !m_isTie && kinds.count(FilterLineBarEnds);
    return isEndMeant && resolveHitPart(point, distance) != RUVEditingNone ? this : nullptr;
}

bool ZuSBELineBarVO::hitLines(const hxr::CVec2<double>& point, double& distance, double tolerance) const
{
    if (!m_pShape)
        return false;
    const double toPath = m_pShape->distanceToPath(point);
    // With a reach() of 15 and a tolerance of 5 the path is caught below 10. The ends do not use
    // this tolerance, so one can be hit where the path is not.
    const bool isOnPath = reach() - toPath > tolerance;
    double toEnd = kFarthest;
    const RUVEditingEndPart part = resolveHitPart(point, toEnd);
    distance = isOnPath ? std::min(toPath, toEnd) : toEnd;
    return isOnPath || part != RUVEditingNone;
}

RUVEditingEndPart ZuSBELineBarVO::resolveHitPart(const hxr::CVec2<double>& point, double& distance) const
{
    distance = kFarthest;
    if (!m_pShape || !m_pShape->isInReach(point, reach()))
        return RUVEditingNone;

    RUVEditingEndPart part = RUVEditingNone;
    for (const auto& [curve, end, isHook] : m_pShape->endCurves()) {
        const double away = tqv::distanceToCurve(point, curve.get(), hxr::Extent::Bounded);
        // A later curve must be nearer by more than the tolerance, so where two end curves meet
        // the first one keeps the part.
        if (reach() - away > kLengthTolerance && distance - away > kLengthTolerance) {
            distance = away;
            part = end;
        }
    }
    // The half at the cursor has priority over the nearest end curve, yet distance still belongs
    // to that curve, or stays at kFarthest if none was in reach.
    const RUVEditingEndPart half = m_pShape->halfAt(point, reach());
    return half != RUVEditingNone ? half : part;
}

bool ZuSBELineBarVO::hitAlignBar(const hxr::CVec2<double>& point, double tolerance, double& distance) const
{
    const double reach = m_dLineWidth / 2 + tolerance;
    if (!m_pShape || !m_pShape->isInReach(point, reach))
        return false;
    for (const auto& leg : m_pShape->legs()) {
        distance = tqv::distanceToCurve(point, leg.get(), hxr::Extent::Bounded);
        // The first leg in reach ends the search, even if a later one is nearer. For a diameter of
        // 20 and a tolerance of 5 the reach is 15. distance is meaningful just after a true
        // result.
        if (reach - distance > kLengthTolerance)
            return true;
    }
    return false;
}

QList<ZuSBESelectableObj*> ZuSBELineBarVO::select(const std::set<int>& kinds, const hxr::CBox2<double>& rect,
                                                  double)
{
    if (!m_pShape || !kinds.count(SelectableLineBar))
        return {};

    const SelectionDrag drag(rect);
    const LineBarShape::Curves& legs = m_pShape->legs();
    bool isCovered = false;
    if (drag.isWindow()) {
        // A window must contain every leg, while for the other drag contact with one leg is
        // enough.
        isCovered = std::ranges::all_of(legs, [&](const auto& leg) { return drag.contains(*leg); });
    } else {
        const hxr::CRefPtr<hxr::CPolygon> rectangle = drag.rectangle();
        if (!rectangle)
            return {};
        isCovered = std::ranges::any_of(legs, [&](const auto& leg) {
            return tqv::linePolyPosition(leg.get(), rectangle.get()) != hxr::CurveOutside;
        });
    }
    // A covered bar flips, so a second drag over it deselects it; an uncovered one keeps its
    // state.
    setSelected(selected() != isCovered);
    return getSelectedSelectableObjs();
}

void ZuSBELineBarVO::setHitPart(int part)
{
    m_nHitPart = part;
    // buildLines leaves out the hit end, so the path has to be rebuilt when the part changes.
    updateLines();
}

ZuSBELineEndBarEO* ZuSBELineBarVO::getSelectedEndBar() const
{
    // kBothEnds names no single end bar, so it gives null just as no hit part does.
    if ((m_nHitPart != RUVEditingStart && m_nHitPart != RUVEditingEnd) ||
        missing(m_pLineBar, "m_pLineBar为空"))
        return nullptr;
    return m_pLineBar->endBar(RUVEditingEndPart(m_nHitPart));
}

ZuSBEBarEO* ZuSBELineBarVO::getEntity() const
{
    return m_pLineBar;
}

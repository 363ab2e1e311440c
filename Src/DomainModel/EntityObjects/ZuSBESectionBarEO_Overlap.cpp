// What lies where: questions that commands and rules ask before they place a bar. Nothing changes here.

#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"

#include "DomainModel/BusinessRules/EditRule/ZuSBEAlignBarPointOffsetRule.h"
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/EntityObjects/HoopWrap.h"
#include "DomainModel/EntityObjects/LineBarPath.h"
#include "DomainModel/EntityObjects/RecalcPass.h"
#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"
#include "DomainModel/EntityObjects/ZuSBELineEndBarEO.h"
#include "DomainModel/EntityObjects/ZuSBEPointBarEO.h"
#include "DomainModel/ZuSBECommon/BarCircles.h"
#include "DomainModel/ZuSBECommon/BarPath.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/SamePath.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "DomainModel/ZuSBEGeoCommon/WrappedBars.h"

#include <algorithm>
#include <map>

namespace {

// A point must be nearer than this; one at exactly this distance is not a hit.
constexpr double kNearPointBar = 8;

using Path = hxr::CRefPtr<hxr::CCoedgeList>;

Path evaluated(ZuSBEPolygonManager& manager, const QStringList& formulas)
{
    return Path(manager.parseToWQNLines(formulas));
}

// Works the path out from the bar's formulas again and does not use its drawn lines, so that it
// compares with another path evaluated in the same way.
Path evaluatedPath(ZuSBEPolygonManager& manager, const ZuSBELineBarEO& bar)
{
    return evaluated(manager, formulasOf(bar.getGeoObjs()));
}

void appendCopies(const HookCurves& curves, hxr::CCoedgeList& path)
{
    for (const auto& curve : curves) {
        // The hook curves still belong to the bar, so the path gets copies.
        if (curve)
            path.AddCurve(curve->Clone());
    }
}

// With end bars, bends and hooks.
Path drawnPath(const ZuSBELineBarEO& bar)
{
    Path path = bar.getLines();
    // The end bars join the path before the bends are made, so the bends take them into account.
    // The hooks are added after that and are not bent again.
    for (const ZuSBELineEndBarEO* endBar : bar.endBars())
        endBar->extendPath(*path);
    // The new list is built before reset lets go of the old one, which is its input.
    if (bar.getClassType() == LineBarClass)
        path.reset(ZuSBECommon::fixLineBarLines(path.get(), bar.getDiameter(0)));

    // An end whose end bar is being drawn has no hook.
    if (bar.endBar(RUVEditingStart) || bar.getEditingEndPart() != RUVEditingStart)
        appendCopies(bar.getStartHookLines(), *path);
    if (bar.endBar(RUVEditingEnd) || bar.getEditingEndPart() != RUVEditingEnd)
        appendCopies(bar.getEndHookLines(), *path);
    return path;
}

} // namespace

// The skipped bar is recognised by its address, so a bar being moved does not collide with its own
// old place. With null, all point bars are tested.
bool ZuSBESectionBarEO::checkOverlappedBar(const hxr::CVec2<double>& centre, double diameter,
                                           const ZuSBEBarEO* skipped) const
{
    for (const ZuSBEPointBarEO* bar : m_lstPointBars) {
        for (int i = 0; bar != skipped && i < bar->getPointCount(); ++i) {
            if (BarCircles::overlap(centre, diameter, bar->getPoint(i), bar->getDiameter(i)))
                return true;
        }
    }
    return false;
}

// Evaluates the formulas as if the new bar were placed like the existing one, then lets meet
// compare the two paths. The search ends at the first match.
template <class Meet>
bool ZuSBESectionBarEO::meetsLineBar(const QStringList& formulas, int skippedID, const Meet& meet) const
{
    if (missing(m_pPolygonMgr, "m_pPolygonMgr为空"))
        return false;
    const PassGuard pass(*this);
    // Bars with equal offsets share one evaluation: offsets of 13, 13 and 15 cost two, not three.
    // Offsets that differ only by rounding cost an extra evaluation but do not change the answer.
    std::map<double, Path> paths; // by the distance from the lines through the point bars
    return std::ranges::any_of(m_lstLineBars, [&](const ZuSBELineBarEO* bar) {
        if (bar->getSBEID() == skippedID)
            return false;
        // Round the same bars it lies on the other one, whatever the diameters: it is placed as that one was.
        Path& path = paths[bar->alignOffset().distance];
        if (!path)
            path.reset(m_pPolygonMgr->parseToWQNLines(formulas, placedNow(*bar)));
        return meet(*path, *bar->getLines());
    });
}

bool ZuSBESectionBarEO::checkIsLineBarOverlap(const QStringList& formulas, int skippedID) const
{
    return meetsLineBar(formulas, skippedID, isSameRoute);
}

bool ZuSBESectionBarEO::checkIsLineBarOverlap(const QStringList& formulas, bool ordered, int skippedID) const
{
    return meetsLineBar(formulas, skippedID, [ordered](const auto& path, const auto& other) {
        return haveSameSegments(path, other, ordered);
    });
}

bool ZuSBESectionBarEO::checkIsTieBarOverlap(const QStringList& formulas, int skippedID) const
{
    if (missing(m_pPolygonMgr, "m_pPolygonMgr为空"))
        return false;
    // Evaluated once for the whole search, because here the path does not follow the placement of
    // the bar it is compared with.
    const Path path = evaluated(*m_pPolygonMgr, formulas);
    return std::ranges::any_of(m_lstLineBars, [&](const ZuSBELineBarEO* bar) {
        // A line bar that is a single straight line can cover a tie bar, so it takes part as well.
        const bool isTieLike = bar->getClassType() != LineBarClass || bar->getLineCount() == 1;
        // One shared segment is enough for an overlap. The cheap tests stand first, so the
        // formulas of bars that do not matter are not evaluated.
        return isTieLike && bar->getSBEID() != skippedID &&
               haveCommonSegment(*path, *evaluatedPath(*m_pPolygonMgr, *bar));
    });
}

// Line bars count only at the ends of their lines: a point halfway along a hoop's side gives false
// unless a point bar lies there.
bool ZuSBESectionBarEO::isHasBarAtPt(const hxr::CVec2<double>& point) const
{
    const auto isHere = [&point](const hxr::CVec2<double>& other) {
        return other.IsEqualTo(point, kLengthTolerance);
    };
    for (const ZuSBEPointBarEO* bar : m_lstPointBars) {
        for (int i = 0; i < bar->getPointCount(); ++i) {
            if (isHere(bar->getPoint(i)))
                return true;
        }
    }
    for (const ZuSBELineBarEO* bar : m_lstLineBars) {
        for (int i = 0; i < bar->getLineCount(); ++i) {
            const hxr::CCurve2d* line = bar->getLine(i);
            if (line && (isHere(line->StartPoint()) || isHere(line->EndPoint())))
                return true;
        }
    }
    return false;
}

bool ZuSBESectionBarEO::isGuildLinePoint(const hxr::CVec2<double>& point) const
{
    return !missing(m_pPolygonMgr, "m_pPolygonMgr为空") &&
           liesOnGuideLine(point, m_pPolygonMgr->getGuildLineObjs());
}

// Returns the first bar in list order that has a point within reach, not the closest one: with
// points 6 and 2 away, the bar listed first wins. The index is written only on a hit, so it means
// nothing after null.
ZuSBEPointBarEO* ZuSBESectionBarEO::getNearestPointBar(const hxr::CVec2<double>& point, int& index) const
{
    for (ZuSBEPointBarEO* bar : m_lstPointBars) {
        for (int i = 0; i < bar->getPointCount(); ++i) {
            if (bar->getPoint(i).DistanceTo(point) < kNearPointBar) {
                index = i;
                return bar;
            }
        }
    }
    return nullptr;
}

QString ZuSBESectionBarEO::getNearestPointBarFormula(const hxr::CVec2<double>& point) const
{
    int index = 0;
    const ZuSBEPointBarEO* bar = getNearestPointBar(point, index);
    return bar ? bar->getFormula(index) : QString();
}

int ZuSBESectionBarEO::getNearestPointBarID(const hxr::CVec2<double>& point) const
{
    int index = 0;
    const ZuSBEPointBarEO* bar = getNearestPointBar(point, index);
    return bar ? bar->getSBEID() : ZuSBEBarEO::kNoID;
}

// One point is compared with all bars; a recalculation asks for many.
std::vector<ZuSBELineBarEO*> ZuSBESectionBarEO::lineBarsNear(const hxr::CVec2<double>& point,
                                                             double distance) const
{
    // Outside a pass there is no index to ask and the whole list comes back, so callers must still
    // test the distance themselves.
    if (!m_pPass)
        return {m_lstLineBars.begin(), m_lstLineBars.end()};
    // The index is built at the first question and reused for the rest of the pass. Line bars
    // added or moved during the pass would not show in it.
    if (!m_pPass->lineBars)
        m_pPass->lineBars.emplace(m_lstLineBars);
    return m_pPass->lineBars->barsNear(point, distance);
}

QList<ZuSBELineBarEO*> ZuSBESectionBarEO::hitAlignBar(const hxr::CVec2<double>& point, double tolerance) const
{
    // lineBarsNear only narrows the candidates; whether a bar is hit is decided here.
    return barsHitAt<ZuSBELineBarEO>(lineBarsNear(point, tolerance), point, tolerance,
                                     NearerBar::MovesToFront);
}

// A current line bar goes first; without one, the kind of bar being drawn chooses the rule. The
// offset comes back through the last parameter.
bool ZuSBESectionBarEO::getAlignBarPointOffset(const QString&, const QString&, double& offset) const
{
    if (m_pCurLineBar)
        return ZuSBEAlignBarPointOffsetRule::getAlignBarPointOffset(this, m_pCurLineBar, offset);
    return m_bDrawPointBar ? ZuSBEAlignBarPointOffsetRule::getAlignBarPointOffsetForDrawPointPar(this, offset)
                           : ZuSBEAlignBarPointOffsetRule::getAlignBarPointOffsetForDrawLineBar(this, offset);
}

// Follows the same order as getAlignBarPointOffset: the current line bar, then the drawn point
// bar, then a drawn line bar.
PlacedNow ZuSBESectionBarEO::drawnBar() const
{
    if (m_pCurLineBar)
        return placedNow(*m_pCurLineBar);
    // Before a description is chosen the bar counts as having no thickness.
    const double diameter = m_pCurSBEBarInfo ? m_pCurSBEBarInfo->getMaxDiameter() : 0;
    return m_bDrawPointBar ? PlacedNow{PointBar, diameter}
                           : PlacedNow{LineBar, diameter, getMaxPointBarDiameter(m_curBarArr)};
}

// The result is null when the section has no line bars, so callers must test it. Otherwise it is a
// new list, which the caller takes over.
hxr::CCoedgeList* ZuSBESectionBarEO::getBarsCCoedgeList() const
{
    hxr::CCoedgeList* all = nullptr;
    for (const ZuSBELineBarEO* bar : m_lstLineBars) {
        if (!all)
            all = new hxr::CCoedgeList;
        // The temporary path lives until the end of this statement, long enough for its curves to
        // be added.
        all->AddCoedgeList(drawnPath(*bar).get());
    }
    return all;
}

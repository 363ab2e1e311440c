/*
 * Translates an edited section into the plain shapes that the geometric checks work on: sides with
 * their required cover, round bars, and line bars as chains of chords with hooks. Polygon edges
 * become sides in their own order, then point bars and line bars follow. Ties are split into legs,
 * while other line bars are first extended by their end bars and then joined into one path. The
 * section is read through its entity objects, and the result holds chords in place of their
 * curves.
 */
#include "Support/BuiltFromSection.h"

#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"
#include "DomainModel/EntityObjects/ZuSBELineEndBarEO.h"
#include "DomainModel/EntityObjects/ZuSBEPointBarEO.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ZuSBEGeoCommon/CutCorner.h"
#include "Geometry/CArc2d.h"
#include "PlaneAlgorithms/CurveRelation.h"
#include "StaticTexts/FormulaKeywords.h"

namespace built {

namespace {

constexpr int kCurvesOfHook = 2;
constexpr double kWidestJoint = 60; // between the ends of a closed path, where its hooks bend around one bar

// `index` counts curves, not hooks: the second hook begins at 2. Two curves must follow from
// there.
Hook hookAt(const HookCurves& curves, int index)
{
    return hookOf(HookCurves(curves.begin() + index, curves.begin() + index + kCurvesOfHook));
}

// Near ends are not enough, since a straight bar shorter than 60 has them too. So the path also
// needs more than two legs or more than two points, as an arc has.
bool isClosed(const Chords& path, int legCount)
{
    return path.front().DistanceTo(path.back()) < kWidestJoint && (legCount > 2 || path.size() > 2);
}

void appendBars(const ZuSBEPointBarEO& row, std::vector<Bar>& bars)
{
    // The test for deletion stands in the loop condition, so a deleted row adds nothing.
    for (int i = 0; !row.isDeleted() && i < row.getPointCount(); ++i)
        bars.push_back({row.getSBEID(), row.getPoint(i), row.getDiameter(i)});
}

// Each leg of a tie is a bar of its own.
void appendTie(const ZuSBELineBarEO& tie, std::vector<LineBar>& lineBars)
{
    for (int i = 0; i < tie.getLineCount(); ++i) {
        LineBar& leg = lineBars.emplace_back(LineBar{.id = tie.getSBEID(),
                                                     .diameter = tie.getMaxDiameter(),
                                                     .path = chordsOf(*tie.getLine(i)),
                                                     .leg = i});
        // The hooks of all legs stand in one list, two curves for each leg: leg 1 uses curves 2
        // and 3. An empty list means no hooks at that end.
        for (const HookCurves* hooks : {&tie.getStartHookLines(), &tie.getEndHookLines()}) {
            if (!hooks->empty())
                leg.hooks.push_back(hookAt(*hooks, i * kCurvesOfHook));
        }
    }
}

// Its length was typed, and it leads wherever that reaches.
bool isFree(const ZuSBELineEndBarEO* endBar)
{
    // A missing end bar is not free, so a plain hook at that end is kept.
    return endBar && endBar->getFormula(0).contains(KW_WORLD_POINT);
}

void appendLineBar(const ZuSBELineBarEO& bar, std::vector<LineBar>& lineBars)
{
    const ZuSBELineEndBarEO* endBars[] = {bar.getZuSBEStartEndBar(), bar.getZuSBEEndEndBar()};
    const auto legs = bar.getLines();
    // Must come before the chords are taken, because they don't follow later changes to the
    // curves.
    for (const ZuSBELineEndBarEO* endBar : endBars) {
        if (endBar && !isFree(endBar))
            endBar->extendPath(*legs);
    }
    std::vector<Chords> chords;
    for (int i = 0; i < legs->CoedgeCount(); ++i)
        chords.push_back(chordsOf(*legs->GetCurve(i)));
    // Counted here because the chords are moved away in the next statement.
    const int legCount = chords.size();
    LineBar& added =
        lineBars.emplace_back(LineBar{bar.getSBEID(), bar.getMaxDiameter(), bentPath(std::move(chords))});
    added.isClosed = isClosed(added.path, legCount);
    const HookCurves* hooks[] = {&bar.getStartHookLines(), &bar.getEndHookLines()};
    for (int end = 0; end < 2; ++end) {
        // The hook of a free end is left out together with its extension. Otherwise it would hang
        // apart from the path.
        if (!hooks[end]->empty() && !isFree(endBars[end]))
            added.hooks.push_back(hookAt(*hooks[end], 0));
    }
}

} // namespace

Section builtFrom(const ZuSBESectionBarEO& section)
{
    const ZuSBEPolygonManager& outline = *section.getSBEPolygonMgr();
    const std::vector<QString> covers = outline.getAllBHCFormular();
    const std::vector<hxr::CCurve2d*> edges = outline.getPolygon()->GetCurves();
    // Or in line with such a side: line bars run on from it.
    const auto isMovedByHand = [&](const hxr::CCurve2d* edge) {
        // An edge is in line with itself, so its own formula is covered by this loop too. Formula
        // i belongs to edge i; at() throws if there are fewer formulas than edges.
        for (std::size_t i = 0; i < edges.size(); ++i) {
            if (covers.at(i) != DEFAULT_GUIDE_OFFSET_FORMULA &&
                tqv::isCollineation(edge, edges[i], hxr::g_DistEpsilon, hxr::g_ParallelEpsilon))
                return true;
        }
        return false;
    };
    // The guide line of a rounding begins and ends on those of its sides.
    const auto isRoundingBesideMoved = [&](std::size_t edge) {
        const std::size_t count = edges.size();
        return hxr::AsArc(*edges[edge]) && cutsCorner(*outline.getPolygon(), int(edge)) &&
               (isMovedByHand(edges[(edge + count - 1) % count]) || isMovedByHand(edges[(edge + 1) % count]));
    };
    Section built;
    for (std::size_t i = 0; i < edges.size(); ++i) {
        const bool isMoved = isMovedByHand(edges[i]) || isRoundingBesideMoved(i);
        // With a cover of 0, steel may reach the surface of this side but not pass it.
        built.sides.push_back({chordsOf(*edges[i]), isMoved ? 0 : section.getProtectThickness()});
    }
    for (const ZuSBEPointBarEO* bar : section.getPointBars())
        appendBars(*bar, built.bars);
    for (const ZuSBELineBarEO* bar : section.getLineBars()) {
        if (bar->getClassType() == TieBarClass)
            appendTie(*bar, built.lineBars);
        else
            appendLineBar(*bar, built.lineBars);
    }
    return built;
}

} // namespace built

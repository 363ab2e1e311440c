/*
 * Treats a row of point bars as one object: one bar that is near enough makes hit return the whole
 * row, and a drag switches the selection of the whole row. initPoints fills one ring for each bar,
 * with the text made ready so that drawing needn't format it each time. The rings keep the order
 * of the bar's points, since drawing and hitting use one index for both. After a change to the
 * bar, initPoints has to run again.
 */
#include "DomainModel/ViewObjects/ZuSBEPointBarVO.h"

#include "Common/VSRNumber.h"
#include "DomainModel/EntityObjects/ZuSBEPointBarEO.h"
#include "DomainModel/ViewObjects/BarMarks.h"
#include "DomainModel/ViewObjects/SelectionDrag.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "Drawing/KDrawFunc2d.h"

#include <algorithm>

namespace {

constexpr int kSnapColour = 0x00FFFF;
constexpr double kCrossStroke = 2; // pixels, as is the radius of the ring in the middle of the cross
constexpr int kPiled = 1;

} // namespace

ZuSBEPointBarVO::ZuSBEPointBarVO(ZuSBEPointBarEO* bar) : ZuSBEBaseVO(VOPointBar), m_pPointBar(bar)
{
    setSelectableType(SelectablePointBar);
    // An object without a bar is allowed: it has no rings and no entity ID, draws nothing and
    // can't be hit.
    if (!bar)
        return;
    setEntityID(bar->getSBEID());
    initPoints();
}

void ZuSBEPointBarVO::initPoints()
{
    // Emptied before the check, so no old rings remain when the bar is missing.
    m_rings.clear();
    if (missing(m_pPointBar, "m_pPointBar为空"))
        return;
    m_rings.reserve(m_pPointBar->getPointCount());
    for (int i = 0; i < m_pPointBar->getPointCount(); ++i) {
        const double diameter = m_pPointBar->getDiameter(i);
        m_rings.push_back({m_pPointBar->getPoint(i), diameter, floatToStr(diameter).toStdWString()});
    }
}

void ZuSBEPointBarVO::draw(HDC dc, const KCoordTrans* trans) const
{
    if (missing(m_pPointBar, "m_pPointBar为空") || missing(trans, "pCoordTrans为空"))
        return;

    const int colour = isHighlighted() ? kHighlightColour : m_colour;
    for (int i = 0; i < int(m_rings.size()); ++i) {
        const Ring& ring = m_rings[i];
        if (ring.diameter <= kLengthTolerance) { // a stored text that can't be read: it has to be found
            drawCross(dc, *trans, ring.position, kCrossStroke, colour);
            continue;
        }
        // The piling state isn't copied but asked for at each drawing, by the index of the ring.
        const double width = m_pPointBar->pileState(i) == kPiled ? kPiledRingWidth : kRingWidth;
        drawBarRing(dc, *trans, ring.position, ring.diameter, width, ring.text, colour);
    }
    // The symbol marks only the first bar of the row, whichever bar was hovered.
    if (isSnapped() && !m_rings.empty())
        drawSnapSymbol(dc, m_rings.front().position);
}

void ZuSBEPointBarVO::drawSnapSymbol(HDC dc, const hxr::CVec2<double>& point) const
{
    // The transformation comes from the object itself, not from the caller of draw, so it has to
    // be set before.
    const KCoordTrans* trans = coordTrans();
    if (missing(trans, "m_pCoordTrans为空"))
        return;
    drawCross(dc, *trans, point, kCrossStroke, kSnapColour);
    // The pixels are converted to drawing units, so that the ring keeps its size on the screen at
    // every zoom.
    const double stroke = trans->DCTOWC(kCrossStroke);
    KDrawFunc2d::drawCircle(dc, trans, point, stroke, stroke, PenSolid, kSnapColour);
}

void ZuSBEPointBarVO::move(const hxr::CVec2<double>& offset)
{
    for (Ring& ring : m_rings)
        ring.position += offset;
}

ZuSBESelectableObj* ZuSBEPointBarVO::hit(const std::set<int>& kinds, const hxr::CVec2<double>& point, bool,
                                         double& distance, double tolerance)
{
    if (!kinds.count(SelectablePointBar) || missing(m_pPointBar, "m_pPointBar为空"))
        return nullptr;

    // The caller's tolerance narrows the reach: with a hit tolerance of 5 and a tolerance of 1, a
    // bar of 20 is hit within 10 + 5 - 1 = 14 of its middle.
    const double margin = hitTolerance() - tolerance;
    // The bar may have gained or lost points since the rings were made; the smaller count keeps
    // the index valid for both.
    for (int i = 0; i < std::min<int>(m_pPointBar->getPointCount(), m_rings.size()); ++i) {
        const double reach = m_rings[i].diameter / 2 + margin;
        const hxr::CVec2<double> offset = point - m_pPointBar->getPoint(i);
        // A point outside the square around the circle can't be inside the circle, which saves the
        // square root for the length.
        if (std::abs(offset.x) >= reach || std::abs(offset.y) >= reach) // nearly always, and quickly told
            continue;
        const double away = offset.Length();
        if (reach > away) {
            // The first bar within reach ends the search, so the distance is to that one, even if
            // a later bar is nearer.
            distance = away;
            return this;
        }
    }
    return nullptr;
}

QList<ZuSBESelectableObj*> ZuSBEPointBarVO::select(const std::set<int>& kinds, const hxr::CBox2<double>& rect,
                                                   double)
{
    if (!kinds.count(SelectablePointBar))
        return {};

    const SelectionDrag drag(rect);
    const auto isInside = [&drag](const Ring& ring) { return drag.contains(ring.position); };
    // A window has to hold the middles of all bars of the row, while for the other kind of drag
    // one is enough.
    const bool covered =
        drag.isWindow() ? std::ranges::all_of(m_rings, isInside) : std::ranges::any_of(m_rings, isInside);
    // A covered row changes its state and one that isn't covered keeps it: selected and covered
    // gives unselected, selected and not covered stays selected.
    setSelected(selected() != covered);
    return getSelectedSelectableObjs();
}

bool ZuSBEPointBarVO::needDelete(const ZuSBEBarEO* bar) const
{
    return bar == m_pPointBar;
}

ZuSBEBarEO* ZuSBEPointBarVO::getEntity() const
{
    return m_pPointBar;
}

/*
 * Holds the segment that the dynamic input measures and two flags: whether it is shown, and
 * whether it shows coordinates or length and angle. The setters store this state, and hiding also
 * goes to the value boxes at once. measure then hands the segment to the dynamic input, and draw
 * adds the assistant line for length and angle. The reference line and its crossings are kept
 * apart from this: derived classes call drawRefLine for them.
 */
#include "DomainModel/ViewObjects/ZuSBEDynamicInputElasticVO.h"

#include "DomainModel/ViewObjects/BarMarks.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "Drawing/KDrawFunc2d.h"

namespace {

constexpr int kThinLineColour = 0x808080;
constexpr double kThinLineWidth = 0.1;
constexpr int kCrossingColour = 0xFFFFFF;
constexpr double kCrossingStroke = 1; // pixel

} // namespace

void ZuSBEDynamicInputElasticVO::setAssistantPoints(const hxr::CVec2<double>& start,
                                                    const hxr::CVec2<double>& end, bool index)
{
    m_startPoint = start;
    m_currentPoint = end;
    m_bDynamicInputIndex = index;
    m_bShowDynamicInput = true;
}

void ZuSBEDynamicInputElasticVO::setDynamicInputIndex(bool index, const hxr::CVec2<double>& point)
{
    m_bShowDynamicInput = index;
    m_bDynamicInputIndex = index;
    // Both ends start at the same point, so the segment has no length until another setter brings
    // a second one.
    if (index)
        m_startPoint = m_currentPoint = point;
    else if (!missing(m_pDynamicInput, "m_pDynamicInput为空"))
        m_pDynamicInput->setEditsVisible(false);
}

void ZuSBEDynamicInputElasticVO::setPoints(const hxr::CVec2<double>& start, const hxr::CVec2<double>& current)
{
    setAssistantPoints(start, current, false);
}

void ZuSBEDynamicInputElasticVO::clearPoints()
{
    // The old points and the shown flag stay as they are; draw drops the assistant line because of
    // this flag alone.
    m_bDynamicInputIndex = true;
}

void ZuSBEDynamicInputElasticVO::setDynamicInputVisible(bool show)
{
    m_bShowDynamicInput = show;
    if (m_pDynamicInput)
        m_pDynamicInput->setEditsVisible(show);
}

void ZuSBEDynamicInputElasticVO::measure(HDC, const KCoordTrans& trans)
{
    if (!m_pDynamicInput || !m_bShowDynamicInput)
        return;
    m_pDynamicInput->setEditable(m_bDynamicInputIndex);
    m_pDynamicInput->applyValueContext(m_startPoint, m_currentPoint, trans);
}

void ZuSBEDynamicInputElasticVO::draw(HDC dc, const KCoordTrans* trans) const
{
    // The transformation is asked for last, so a null one matters just when there is a line to
    // draw.
    if (m_pDynamicInput && m_bShowDynamicInput && !m_bDynamicInputIndex && !missing(trans, "pCoordTrans为空"))
        m_pDynamicInput->doDrawAssistantLine(dc, *trans, m_startPoint, m_currentPoint);
}

void ZuSBEDynamicInputElasticVO::drawThinLine(HDC dc, const KCoordTrans& trans, const hxr::CCurve2d& curve)
{
    KDrawFunc2d::drawXLine(dc, &trans, curve, kThinLineWidth, PenDashDot, kThinLineColour);
}

void ZuSBEDynamicInputElasticVO::drawRefLine(HDC dc, const KCoordTrans& trans) const
{
    if (m_ipRefLine)
        drawThinLine(dc, trans, *m_ipRefLine);
    for (const hxr::CVec2<double>& point : m_intPoints)
        doDrawIntPt(dc, trans, point);
}

void ZuSBEDynamicInputElasticVO::doDrawIntPt(HDC dc, const KCoordTrans& trans,
                                             const hxr::CVec2<double>& point)
{
    drawCross(dc, trans, point, kCrossingStroke, kCrossingColour);
}

void ZuSBEDynamicInputElasticVO::clearRefLine()
{
    m_ipRefLine.reset();
    m_intPoints.clear();
}

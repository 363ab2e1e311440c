/*
 * Draws the bar lines in the bar's width, then the reference line with its crossings on top; the
 * dynamic input is drawn first, below both.
 */
#include "DomainModel/ViewObjects/ZuSBELineBarElasticVO.h"

#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "Drawing/KDrawFunc2d.h"

namespace {

constexpr int kBarColour = 0x2CE1FF;

} // namespace

void ZuSBELineBarElasticVO::setBarLines(const hxr::CRefPtr<hxr::CCoedgeList>& lines)
{
    m_ipBarLines = lines;
    if (missing(lines, "m_ipBarLines为空"))
        return;
    // Besides storing the ends, setPoints brings the dynamic input up with length and angle.
    if (const hxr::CCurve2d* last = lines->GetCurve(lines->CoedgeCount() - 1))
        setPoints(last->StartPoint(), last->EndPoint());
}

void ZuSBELineBarElasticVO::clear()
{
    m_ipBarLines.reset();
    clearRefLine();
    setDynamicInputVisible(false);
}

void ZuSBELineBarElasticVO::draw(HDC dc, const KCoordTrans* trans) const
{
    if (missing(trans, "pCoordTrans为空"))
        return;
    drawDynamicInput(dc, *trans);
    drawElasticContents(dc, *trans);
}

void ZuSBELineBarElasticVO::drawElasticContents(HDC dc, const KCoordTrans& trans) const
{
    // A zero width suppresses the reference line as well, but not the dynamic input, which draw
    // has handled before.
    if (m_dBarWidth <= kLengthTolerance)
        return;
    for (int i = 0; m_ipBarLines && i < m_ipBarLines->CoedgeCount(); ++i)
        KDrawFunc2d::drawXLine(dc, &trans, *m_ipBarLines->GetCurve(i), m_dBarWidth, PenSolid, kBarColour);
    drawRefLine(dc, trans);
}

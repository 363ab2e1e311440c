/*
 * Holds a preview of point bars and draws it over the dynamic input: first the input, then the
 * rings, the lines and the reference line. Points and diameters are parallel lists that
 * updatePointBars replaces together, and the overlap test and the drawing walk them by one index.
 */
#include "DomainModel/ViewObjects/ZuSBEPointBarElasticVO.h"

#include "Common/VSRNumber.h"
#include "DomainModel/ViewObjects/BarMarks.h"
#include "DomainModel/ZuSBECommon/BarCircles.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"

void ZuSBEPointBarElasticVO::updatePointBars(const std::vector<hxr::CVec2<double>>& points,
                                             const std::vector<double>& diameters)
{
    m_points = points;
    m_diameters = diameters;
    // Missing diameters become 0 and surplus ones are dropped, so an index of a point is also
    // valid for the diameters.
    m_diameters.resize(points.size());
}

void ZuSBEPointBarElasticVO::setLines(const hxr::CRefPtr<hxr::CCoedgeList>& lines)
{
    m_ipLines = lines;
    const hxr::CCurve2d* last = lines ? lines->GetCurve(lines->CoedgeCount() - 1) : nullptr;
    // Without a last line the input keeps the points that it measured before.
    if (last)
        setPoints(last->StartPoint(), last->EndPoint());
}

void ZuSBEPointBarElasticVO::clear()
{
    m_points.clear();
    m_diameters.clear();
    m_ipLines.reset();
    clearRefLine();
}

bool ZuSBEPointBarElasticVO::isBarsOverlapped() const
{
    // Each bar is tested against those before it and only then added, so it never meets itself.
    BarCircles circles;
    for (std::size_t i = 0; i < m_points.size(); ++i) {
        if (circles.overlaps(m_points[i], m_diameters[i]))
            return true;
        circles.add(m_points[i], m_diameters[i]);
    }
    return false;
}

void ZuSBEPointBarElasticVO::draw(HDC dc, const KCoordTrans* trans) const
{
    if (missing(trans, "pCoordTrans为空"))
        return;
    ZuSBEDynamicInputElasticVO::draw(dc, trans);
    doDrawPointBar(dc, *trans);
    for (int i = 0; m_ipLines && i < m_ipLines->CoedgeCount(); ++i)
        drawThinLine(dc, *trans, *m_ipLines->GetCurve(i));
    drawRefLine(dc, *trans);
}

void ZuSBEPointBarElasticVO::doDrawPointBar(HDC dc, const KCoordTrans& trans) const
{
    for (std::size_t i = 0; i < m_points.size(); ++i) {
        // A bar without a diameter gets neither ring nor text, though it still takes part in the
        // overlap test.
        if (m_diameters[i] > kLengthTolerance)
            drawBarRing(dc, trans, m_points[i], m_diameters[i], kRingWidth,
                        floatToStr(m_diameters[i]).toStdWString(), m_color);
    }
}

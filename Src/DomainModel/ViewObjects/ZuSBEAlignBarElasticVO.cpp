/*
 * Draws dash-dotted lines from point 0 to 1 and from 1 to 2, so the aligned bar must be stored as
 * the middle point.
 */
#include "DomainModel/ViewObjects/ZuSBEAlignBarElasticVO.h"

#include "Drawing/KDrawFunc2d.h"

namespace {

constexpr int kLegColour = 0x00FFFF;
constexpr double kLegWidth = 0.1;

} // namespace

void ZuSBEAlignBarElasticVO::draw(HDC dc, const KCoordTrans* trans) const
{
    if (m_alignPoints.size() != 3)
        return;
    for (int i = 0; i < 2; ++i)
        KDrawFunc2d::drawLine(dc, trans, m_alignPoints[i], m_alignPoints[i + 1], kLegWidth, PenDashDot,
                              kLegColour);
}

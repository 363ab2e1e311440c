/*
 * Adds to the base class's drawing a straight stroke between the end points of the line held, so a
 * curved line would show as its chord. Without a line only the base part appears.
 */
#include "DomainModel/ViewObjects/ZuSBESetElevationElasticVO.h"

#include "Drawing/KDrawFunc2d.h"

namespace {

constexpr int kLineColour = 0x00FF00;
constexpr double kLineWidth = 10;

} // namespace

void ZuSBESetElevationElasticVO::draw(HDC dc, const KCoordTrans* trans) const
{
    ZuSBEDynamicInputElasticVO::draw(dc, trans);
    if (m_pLine)
        KDrawFunc2d::drawLine(dc, trans, m_pLine->StartPoint(), m_pLine->EndPoint(), kLineWidth, PenSolid,
                              kLineColour);
}

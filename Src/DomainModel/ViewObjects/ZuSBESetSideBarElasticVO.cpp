/*
 * Draws the curve last given to it as a dotted line, and nothing before setSideLine or after
 * clear.
 */
#include "DomainModel/ViewObjects/ZuSBESetSideBarElasticVO.h"

#include "Drawing/KDrawFunc2d.h"

namespace {

constexpr int kSideColour = 0x00FFFF;
constexpr double kSideWidth = 0.1;

} // namespace

void ZuSBESetSideBarElasticVO::draw(HDC dc, const KCoordTrans* trans) const
{
    if (m_ipSideLine)
        KDrawFunc2d::drawXLine(dc, trans, *m_ipSideLine, kSideWidth, PenDot, kSideColour);
}

/*
 * Remembers two opposite corners and a pen, and strokes the rectangle between them at each draw.
 * Until setRect gives a pen, and again after clear, draw does nothing, whatever the corners hold.
 */
#include "DomainModel/ViewObjects/ZuSBERectSelectElasticVO.h"

#include "Drawing/KDrawFunc2d.h"

namespace {

constexpr int kRectColour = 0xFFFFFF;

} // namespace

void ZuSBERectSelectElasticVO::setRect(const hxr::CVec2<double>& corner1, const hxr::CVec2<double>& corner2,
                                       EnPenStyle penStyle)
{
    m_corner1 = corner1;
    m_corner2 = corner2;
    m_penStyle = penStyle;
}

void ZuSBERectSelectElasticVO::draw(HDC dc, const KCoordTrans* trans) const
{
    if (m_penStyle)
        KDrawFunc2d::drawRectElastic(dc, trans, m_corner1, m_corner2, 0, *m_penStyle, kRectColour);
}

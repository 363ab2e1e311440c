/*
 * Keeps one curve, uses its box as the bounding box and draws it dotted. The constructor stores
 * even a null line, which is why draw checks it again.
 */
#include "DomainModel/ViewObjects/ZuSBEAreaLineVO.h"

#include "DomainModel/ZuSBECommon/Missing.h"
#include "Drawing/KDrawFunc2d.h"

namespace {

constexpr int kAreaLineColour = 0x808080;
constexpr double kAreaLineWidth = 0.1;

} // namespace

ZuSBEAreaLineVO::ZuSBEAreaLineVO(const hxr::CRefPtr<hxr::CCurve2d>& line)
    : ZuSBEBaseVO(VOAreaLine), m_ipAreaLine(line)
{
    if (!missing(line, "pAreaLine为空"))
        setBoundBox(line->Box());
}

void ZuSBEAreaLineVO::draw(HDC dc, const KCoordTrans* trans) const
{
    if (!missing(m_ipAreaLine, "m_ipAreaLine为空"))
        KDrawFunc2d::drawXLine(dc, trans, *m_ipAreaLine, kAreaLineWidth, PenDot, kAreaLineColour);
}

/*
 * Draws bar marks whose sizes follow different rules: the ring scales with the zoom, its text does
 * so up to a limit, and the cross keeps its size in pixels.
 */
#include "DomainModel/ViewObjects/BarMarks.h"

#include "Common/VSRNumber.h"
#include "Drawing/KDrawFunc2d.h"
#include "StaticTexts/DrawingFont.h"

#include <algorithm>

namespace {

constexpr double kTextHeight = 6;    // world units
constexpr double kLargestText = 120; // pixels
constexpr double kCrossReach = 6;    // pixels from its middle

} // namespace

void drawBarRing(HDC dc, const KCoordTrans& trans, const hxr::CVec2<double>& centre, double diameter,
                 double ringWidth, const std::wstring& text, int colour)
{
    // The circle is given by the middle of its stroke: diameter 20 and ring width 1.5 give radius
    // 9.25, and half the stroke reaches out to 10.
    KDrawFunc2d::drawCircle(dc, &trans, centre, (diameter - ringWidth) / 2, ringWidth, PenSolid, colour);
    // At zoom 10 the text is 60 pixels high; from zoom 20 on it stays at 120.
    const int height = itrunc(std::min(kTextHeight * trans.zoomFactor(), kLargestText));
    KDrawFunc2d::drawFixedText(dc, &trans, text, centre, 0, HorzCentre, VertCentre, kDrawingFont, -height,
                               colour);
}

void drawCross(HDC dc, const KCoordTrans& trans, const hxr::CVec2<double>& centre, double strokePixels,
               int colour)
{
    const double reach = trans.DCTOWC(kCrossReach);
    const double width = trans.DCTOWC(strokePixels);
    for (const hxr::CVec2<double> arm : {hxr::CVec2<double>(reach, reach), hxr::CVec2<double>(reach, -reach)})
        KDrawFunc2d::drawLine(dc, &trans, centre - arm, centre + arm, width, PenSolid, colour);
}

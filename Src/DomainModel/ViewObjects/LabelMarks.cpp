/*
 * Converts label sizes between world units and pixels and draws the texts and ticks that labels
 * share. Text heights go from world units to pixels and have an upper limit, box heights go the
 * other way and have a lower one.
 */
#include "DomainModel/ViewObjects/LabelMarks.h"

#include "Common/VSRNumber.h"
#include "Drawing/KDrawFunc2d.h"
#include "StaticTexts/DrawingFont.h"

#include <QFontMetrics>

#include <algorithm>
#include <cmath>

namespace {

constexpr double kLargestText = 255; // pixels
constexpr double kSlant = -M_PI / 4;

} // namespace

void drawLabelText(HDC dc, const KCoordTrans& trans, const std::wstring& text,
                   const hxr::CVec2<double>& place, double angle, EnHorzAlign alignment, double height,
                   int colour)
{
    KDrawFunc2d::drawFixedText(dc, &trans, text, place, angle, alignment, VertCentre, kDrawingFont,
                               -labelTextHeight(trans, height), colour);
}

int labelTextHeight(const KCoordTrans& trans, double height)
{
    // A height of 50 gives 200 pixels at zoom 4, but at zoom 6 the 300 are cut to 255.
    return itrunc(std::min(height * trans.zoomFactor(), kLargestText));
}

double labelBoxHeight(HDC dc, const KCoordTrans& trans, int pointSize, double leastHeight)
{
    return std::max(trans.DCTOWC(KDrawFunc2d::getFontHeight(dc, pointSize)), leastHeight);
}

int labelTextWidth(const QString& text)
{
    return QFontMetrics(QFont()).horizontalAdvance(text);
}

void drawDimensionTick(HDC dc, const KCoordTrans& trans, const hxr::CVec2<double>& end,
                       const hxr::CVec2<double>& direction, double halfLength, double width, int colour)
{
    const hxr::CVec2<double> across = direction.Normalized().TurnedRight() * halfLength;
    // Each stroke runs from one side of the end to the other, so its full length is twice
    // halfLength.
    for (const hxr::CVec2<double>& arm : {across, across.Rotated(kSlant)})
        KDrawFunc2d::drawLine(dc, &trans, end - arm, end + arm, width, PenSolid, colour);
}

// Draws lines, arcs and texts given in world coordinates. Every call draws at once, over what is there.
// Stroke widths are world lengths and never thinner than a pixel; colours are 0x00BBGGRR.
// A null context or transform draws nothing.

#pragma once

#include "Drawing/KCoordTrans.h"
#include "Drawing/KDeviceContext.h"
#include "Drawing/KDrawTypes.h"
#include "Geometry/CArc2d.h"
#include "Geometry/CBox2.h"
#include "Geometry/CCurve2d.h"
#include "Geometry/CVec2.h"

#include <string>
#include <vector>

class KDrawFunc2d
{
    using Vec = hxr::CVec2<double>;

public:
    static void drawLine(HDC dc, const KCoordTrans* trans, const Vec& from, const Vec& to, double width,
                         EnPenStyle penStyle, int colour);
    static void drawXLine(HDC dc, const KCoordTrans* trans, const hxr::CCurve2d& curve, double width,
                          EnPenStyle penStyle, int colour);
    static void drawCircle(HDC dc, const KCoordTrans* trans, const Vec& centre, double radius, double width,
                           EnPenStyle penStyle, int colour);
    static void drawArc(HDC dc, const KCoordTrans* trans, const Vec& start, const Vec& end, double radius,
                        hxr::CArc2d::ArcType type, double width, EnPenStyle penStyle, int colour);
    static void drawPolyline(HDC dc, const KCoordTrans* trans, const std::vector<Vec>& points, double width,
                             EnPenStyle penStyle, int colour);
    static void drawRectElastic(HDC dc, const KCoordTrans* trans, const Vec& corner,
                                const Vec& oppositeCorner, double width, EnPenStyle penStyle, int colour);
    static void fillRect(HDC dc, const KCoordTrans* trans, const hxr::CBox2<double>& box, int colour);

    // One line of text, turned by the angle about its position. The height is in pixels whatever the
    // zoom: negative = character height, positive = ascent + descent.
    static void drawFixedText(HDC dc, const KCoordTrans* trans, const std::wstring& text, const Vec& position,
                              double angle, EnHorzAlign horz, EnVertAlign vert, const std::wstring& fontName,
                              int height, int colour);
    static int getFontHeight(HDC dc, int pointSize); // in pixels; also for a null context
};

/*
 * Turns world shapes and texts into strokes and glyphs on the context's painter. The public calls
 * check that a paint is running, then build a short-lived Stroke that converts to pixels, keeps
 * the parts near the picture and splits them into dashes where the pen style asks for it. Small
 * solid circles can be copied from stamps instead. Text takes its own path: a rough test of its
 * position, the layout lookup, an exact test, then the glyphs.
 */
#include "Drawing/KDrawFunc2d.h"

#include "Drawing/KDeviceContextImpl.h"
#include "Drawing/KStrokeParts.h"
#include "Geometry/Tolerances.h"

#include <QGuiApplication>
#include <QPainterPath>

#include <cmath>

using Vec = hxr::CVec2<double>;

namespace {

// Device point p lies in the middle of pixel p.
const QPointF kPixelMiddle(0.5, 0.5);

constexpr double kHairline = 1.0;
constexpr double kFullTurn = 2 * M_PI;

// One cubic piece covers at most a quarter of a small circle, and a sixteenth of a large one.
constexpr double kSmallRadius = 1000.0;
constexpr double kSmallCirclePiece = M_PI / 2;
constexpr double kLargeCirclePiece = M_PI / 8;

// What would begin or end farther away has no exact pixel any more and is not drawn.
constexpr double kFarthestPixel = 1e13;

constexpr double kWidestCharacter = 2.0; // in text heights
constexpr int kPointsPerInch = 72;

bool isNear(const QPointF& point)
{
    return std::abs(point.x()) < kFarthestPixel && std::abs(point.y()) < kFarthestPixel; // false for NaN
}

// How strokes of one call are drawn: the pen, and the box that they must touch to be seen.
class Stroke
{
public:
    // A width of 0.5 at zoom 4 gives 2 pixels; at zoom 1 it is raised to 1.
    Stroke(KDeviceContext& dc, const KCoordTrans& trans, double width, EnPenStyle style, int colour)
        : m_dc(dc), m_trans(trans), m_width(std::max(kHairline, width * trans.zoomFactor())),
          m_pattern(strokes::dashPattern(style)), m_colour(colour)
    {
        // Half the width plus one pixel for the smoothed edge: a stroke 4 pixels wide still counts
        // when its centre line runs up to 3 pixels outside the picture.
        const double reach = m_width / 2 + 1;
        m_reach = dc.picture().adjusted(-reach, -reach, reach, reach);
    }

    void line(const Vec& from, const Vec& to) const;
    void arc(const Vec& centre, double radius, double startAngle, double sweep) const;
    void circle(const Vec& centre, double radius) const;

private:
    // The exact comparison holds because std::max returns kHairline itself for thinner strokes.
    bool isHairline() const { return m_width == kHairline; }
    bool isSolid() const { return m_pattern.empty(); }
    QPainter& painter() const
    {
        // Round ends would reach into the gaps between dashes, so only thick solid strokes get
        // them. Hairlines have flat ends because line() lengthens them itself.
        return m_dc.strokePainter(m_width, isSolid() && !isHairline() ? Qt::RoundCap : Qt::FlatCap, m_colour);
    }

    // Both references are borrowed, so a Stroke must not outlive the drawing call that made it.
    KDeviceContext& m_dc;
    const KCoordTrans& m_trans;
    double m_width; // in pixels
    std::span<const double> m_pattern;
    int m_colour;
    QRectF m_reach;
};

QPointF wholePoint(const QPointF& point)
{
    return {std::floor(point.x() + 0.5), std::floor(point.y() + 0.5)};
}

void Stroke::line(const Vec& from, const Vec& to) const
{
    QPointF start = m_trans.toDevice(from);
    QPointF end = m_trans.toDevice(to);
    // Equality is tested in world coordinates. Two different points that fall on the same pixel go
    // on and leave a dot.
    if (from == to || !isNear(start) || !isNear(end))
        return;
    if (isHairline()) {
        // Whole coordinates plus the pixel middle keep a horizontal or vertical hairline inside
        // one row or column. Otherwise antialiasing would spread it over two paler ones.
        start = wholePoint(start);
        end = wholePoint(end);
    }
    start += kPixelMiddle;
    end += kPixelMiddle;

    QPointF direction = end - start;
    const double length = std::hypot(direction.x(), direction.y());
    // Both ends may have been rounded to the same pixel. Any unit direction will do then, and it
    // avoids a division by zero.
    direction = length > 0 ? direction / length : QPointF(1, 0);
    if (isHairline()) { // its end pixels are covered whole
        // From pixel 2 to pixel 5 the middles are 2.5 and 5.5; lengthened they are 2 and 6, which
        // covers four pixels fully.
        start -= direction / 2;
        end += direction / 2;
    }

    // The part is given as distances from start along direction. Cutting before dashing ties the
    // number of dashes to what can be seen, not to the length of a line that may run far outside.
    const strokes::Part part = strokes::partInside(start, end, m_reach);
    if (part.from >= part.to)
        return;
    if (isSolid()) {
        painter().drawLine(start + direction * part.from, start + direction * part.to);
        return;
    }
    // Up to 64 dashes need no heap memory, and all of them go to the painter in one call.
    QVarLengthArray<QLineF, 64> dashes;
    strokes::forEachDash(part, m_pattern, m_width, [&](double dashStart, double dashEnd) {
        dashes.append(QLineF(start + direction * dashStart, start + direction * dashEnd));
    });
    painter().drawLines(dashes.constData(), dashes.size());
}

// Adds the arc between two lengths as cubic pieces.
void addArc(QPainterPath& path, const strokes::Arc& arc, double from, double to)
{
    double angle = arc.angleAt(from);
    const double sweep = arc.angleAt(to) - angle;
    const double largestPiece = arc.radius > kSmallRadius ? kLargeCirclePiece : kSmallCirclePiece;
    // A full turn makes 4 pieces on a small circle and 16 on a large one. The epsilon keeps a
    // sweep that rounding has put just above a whole number of pieces from getting an extra one.
    const int pieces = std::max(1, int(std::ceil(std::abs(sweep) / largestPiece - hxr::g_AngleEpsilon)));
    const double piece = sweep / pieces;
    // The usual handle length for a cubic that follows a circle, about 0.552 times the radius for
    // a quarter turn. It takes the sign of the sweep, so the handles point the right way in both
    // directions.
    const double handle = 4.0 / 3.0 * std::tan(piece / 4) * arc.radius;
    // Device y points down, so a point on the circle is (cos, -sin) and its derivative is (-sin,
    // -cos).
    const auto tangent = [](double at) { return QPointF(-std::sin(at), -std::cos(at)); };

    QPointF start = arc.pointAt(angle);
    // Each call starts a new subpath, which keeps the dashes collected in one path apart.
    path.moveTo(start);
    for (int i = 0; i < pieces; ++i) {
        const double next = angle + piece;
        const QPointF end = arc.pointAt(next);
        path.cubicTo(start + tangent(angle) * handle, end - tangent(next) * handle, end);
        angle = next;
        start = end;
    }
}

// Makes one part of what runs on through the point where a circle begins: two round ends that meet would
// show as a thicker spot.
void joinAtBeginning(strokes::Parts& parts, double length)
{
    // Only a first part that starts exactly at 0 and a last part that ends exactly at the full
    // length meet there.
    if (parts.size() < 2 || parts.first().from != 0.0 || parts.last().to != length)
        return;
    // With a length of 100, the parts 0 to 10 and 80 to 100 become one part from 80 to 110.
    // Running past the full turn does no harm, because sine and cosine repeat.
    parts.last().to += parts.first().to;
    parts.erase(parts.begin());
}

void Stroke::arc(const Vec& centre, double radius, double startAngle, double sweep) const
{
    const strokes::Arc arc{m_trans.toDevice(centre) + kPixelMiddle, radius * m_trans.zoomFactor(), startAngle,
                           sweep};
    // The length test is negated as a whole so that a NaN length is dropped as well.
    if (!isNear(arc.centre) || !(arc.length() > 0 && arc.length() < kFarthestPixel))
        return;

    strokes::Parts parts = strokes::partsInside(arc, m_reach);
    const bool isCircle = std::abs(sweep) >= kFullTurn;
    if (isCircle && isSolid())
        joinAtBeginning(parts, arc.length());

    QPainterPath path;
    for (const strokes::Part& part : parts) {
        if (isSolid())
            addArc(path, arc, part.from, part.to);
        else
            strokes::forEachDash(part, m_pattern, m_width,
                                 [&](double from, double to) { addArc(path, arc, from, to); });
    }
    // Only a circle that was not cut is closed. Closing a cut one would draw a straight line
    // between its ends.
    if (isCircle && isSolid() && parts.size() == 1 && parts.first().to - parts.first().from == arc.length())
        path.closeSubpath();
    if (!path.isEmpty())
        painter().drawPath(path);
}

// A ring that cannot use a stamp goes through arc() as a full turn. For a stamp only the centre is
// tested, against the reach widened by the radius. Near a corner this can let through a ring that
// is not visible, which costs a copy but changes no pixel of the picture.
void Stroke::circle(const Vec& centre, double radius) const
{
    const QPointF middle = m_trans.toDevice(centre) + kPixelMiddle;
    const double pixels = radius * m_trans.zoomFactor();
    // A stamp holds the pixels of a normal screen.
    if (!isSolid() || !KRingStamps::isSmall(pixels, m_width) || m_dc.image().devicePixelRatio() != 1.0)
        arc(centre, radius, 0.0, kFullTurn);
    else if (isNear(middle) && m_reach.adjusted(-pixels, -pixels, pixels, pixels).contains(middle))
        m_dc.rings().draw(m_dc.painter(), middle, pixels, m_width, m_colour);
}

bool canDraw(HDC dc, const KCoordTrans* trans)
{
    // Between paints the context exists but has no active painter, so drawing calls end here.
    return dc && trans && dc->isDrawing();
}

// How much of the text's extent lies before its anchor. Both kinds of alignment count alike.
double before(int alignment, double extent)
{
    // HorzRight and VertBottom are both 1, HorzCentre and VertCentre both 2. This function relies
    // on these numbers staying equal. An extent of 40 gives 40 for the former pair and 20 for the
    // latter.
    return alignment == HorzRight ? extent : alignment == HorzCentre ? extent / 2 : 0.0;
}

} // namespace

void KDrawFunc2d::drawLine(HDC dc, const KCoordTrans* trans, const Vec& from, const Vec& to, double width,
                           EnPenStyle penStyle, int colour)
{
    if (canDraw(dc, trans))
        Stroke(*dc, *trans, width, penStyle, colour).line(from, to);
}

void KDrawFunc2d::drawXLine(HDC dc, const KCoordTrans* trans, const hxr::CCurve2d& curve, double width,
                            EnPenStyle penStyle, int colour)
{
    if (!canDraw(dc, trans))
        return;
    const Stroke stroke(*dc, *trans, width, penStyle, colour);
    if (curve.Type() == hxr::CCurve2d::StraightLine) {
        stroke.line(curve.StartPoint(), curve.EndPoint());
        return;
    }
    // Whatever is not a straight line is taken for an arc, without a check. A further kind of
    // curve would need its own branch before this cast.
    const auto& arc = static_cast<const hxr::CArc2d&>(curve);
    if (arc.IsClosed())
        stroke.circle(arc.CenterPt(), arc.Radius());
    else
        stroke.arc(arc.CenterPt(), arc.Radius(), arc.StartAngle(), arc.EndAngle() - arc.StartAngle());
}

void KDrawFunc2d::drawCircle(HDC dc, const KCoordTrans* trans, const Vec& centre, double radius, double width,
                             EnPenStyle penStyle, int colour)
{
    if (canDraw(dc, trans) && radius > 0)
        Stroke(*dc, *trans, width, penStyle, colour).circle(centre, radius);
}

void KDrawFunc2d::drawArc(HDC dc, const KCoordTrans* trans, const Vec& start, const Vec& end, double radius,
                          hxr::CArc2d::ArcType type, double width, EnPenStyle penStyle, int colour)
{
    // Tested before the call so that no arc is worked out when nothing can be drawn.
    if (canDraw(dc, trans))
        drawXLine(dc, trans, hxr::CArc2d(start, end, radius, type), width, penStyle, colour);
}

void KDrawFunc2d::drawPolyline(HDC dc, const KCoordTrans* trans, const std::vector<Vec>& points, double width,
                               EnPenStyle penStyle, int colour)
{
    if (!canDraw(dc, trans))
        return;
    const Stroke stroke(*dc, *trans, width, penStyle, colour);
    // Starting at 1 means that an empty list or a single point draws nothing. Each segment is a
    // stroke of its own, so dashes are laid out per segment and do not run on around a corner.
    for (std::size_t i = 1; i < points.size(); ++i)
        stroke.line(points[i - 1], points[i]);
}

void KDrawFunc2d::drawRectElastic(HDC dc, const KCoordTrans* trans, const Vec& corner,
                                  const Vec& oppositeCorner, double width, EnPenStyle penStyle, int colour)
{
    // The other two corners each take one coordinate from either given corner. The first corner is
    // repeated at the end to close the outline.
    const Vec second(oppositeCorner.x, corner.y);
    const Vec fourth(corner.x, oppositeCorner.y);
    drawPolyline(dc, trans, {corner, second, oppositeCorner, fourth, corner}, width, penStyle, colour);
}

void KDrawFunc2d::fillRect(HDC dc, const KCoordTrans* trans, const hxr::CBox2<double>& box, int colour)
{
    if (!canDraw(dc, trans))
        return;
    // With y reversed, the smallest world corner lies at the bottom on the device, so the
    // rectangle is normalized below.
    const QPointF first = trans->toDevice(box.minPt);
    const QPointF second = trans->toDevice(box.maxPt);
    // One infinite or NaN coordinate makes the sum non-finite, so a single test covers all four.
    if (!std::isfinite(first.x() + first.y() + second.x() + second.y()))
        return;

    // Every pixel that the box touches, and one more on each side.
    const QRectF pixels = QRectF(first, second).normalized().adjusted(-0.5, -0.5, 1.5, 1.5);
    // Cut to the picture while still in floating point, because toAlignedRect() works with ints
    // and a box zoomed in far can exceed them.
    const QRectF visible = pixels & dc->picture();
    if (!visible.isEmpty())
        dc->painter().fillRect(visible.toAlignedRect(), colourFromBgr(colour));
}

void KDrawFunc2d::drawFixedText(HDC dc, const KCoordTrans* trans, const std::wstring& text,
                                const Vec& position, double angle, EnHorzAlign horz, EnVertAlign vert,
                                const std::wstring& fontName, int height, int colour)
{
    // Qt's fonts need a QGuiApplication. With a plain QCoreApplication, or none, the cast gives
    // null and texts are left out.
    const bool hasFonts = qobject_cast<QGuiApplication*>(QCoreApplication::instance());
    if (!canDraw(dc, trans) || text.empty() || height == 0 || !hasFonts)
        return;

    // In a section zoomed in, nearly all texts lie outside: they go before their layout is looked up.
    const QPointF anchor = trans->toDevice(position) + kPixelMiddle;
    // A generous bound in all directions, whatever the angle and alignment: 10 characters of
    // height 12 reach at most 2 * 12 * 10 = 240 pixels.
    const double reach = kWidestCharacter * std::abs(double(height)) * double(text.size());
    if (!isNear(anchor) || !dc->picture().adjusted(-reach, -reach, reach, reach).contains(anchor))
        return;

    const KTextLayout& layout = dc->texts().layout(fontName, height, text);
    const double cellHeight = layout.ascent + layout.descent;
    // The box is relative to the anchor, before turning: a right-aligned text 40 pixels wide spans
    // -40 to 0.
    const QRectF box(-before(horz, layout.width), -before(vert, cellHeight), layout.width, cellHeight);
    const QPointF baseline = box.topLeft() + QPointF(0, layout.ascent);
    // A positive angle turns counter-clockwise in the world, but Qt turns clockwise when y points
    // down, hence the minus sign. Moving to the anchor first makes the text turn about it.
    const QTransform turned = QTransform::fromTranslate(anchor.x(), anchor.y()).rotateRadians(-angle);
    if (!turned.mapRect(box).intersects(dc->picture()))
        return;

    QPainter& painter = dc->textPainter(colour);
    // Rounding to whole pixels suits only upright, unscaled text. Turned or scaled text takes the
    // way through the transform below.
    if (angle == 0.0 && layout.scale == 1.0) {
        for (const QGlyphRun& run : layout.glyphs)
            painter.drawGlyphRun((anchor + baseline).toPoint(), run); // whole pixels keep the glyphs sharp
        return;
    }
    // The scale also applies to the position, so the baseline is divided by it first: with a scale
    // of 2, an offset of 12 is passed as 6 and lands at 12 again.
    painter.setTransform(QTransform(turned).scale(layout.scale, layout.scale));
    for (const QGlyphRun& run : layout.glyphs)
        painter.drawGlyphRun(baseline / layout.scale, run);
    // The painter is shared by all drawing calls, so a transform left behind would displace
    // whatever is drawn next.
    painter.resetTransform();
}

int KDrawFunc2d::getFontHeight(HDC dc, int pointSize)
{
    if (pointSize <= 0)
        return 0;
    // 10 points give 10 * 96 / 72 = 13.3, rounded to 13 pixels. The 0 returned for sizes below 1
    // makes drawFixedText draw nothing.
    return int(std::lround(double(pointSize) * GetDeviceCaps(dc, LOGPIXELSY) / kPointsPerInch));
}

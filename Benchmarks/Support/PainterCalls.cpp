/*
 * Takes the place of the drawing functions of KDrawFunc2d, notes each stroke or text as a QPainter
 * call and then passes it on to the library's own version. Notes are taken only while
 * recordPainterCalls has set g_recorder. Places and widths are turned into device units at once
 * and captured by value, so a replay needs neither the transformation nor the scene. In each
 * function the pen is noted before the stroke, because a replayed stroke uses whatever pen the
 * painter has then.
 */
#include "Support/PainterCalls.h"

#include "Drawing/KDrawFunc2d.h"
#include "Support/LibraryVersion.h"

#include <QStaticText>
#include <QtMath>

namespace {

using Vec = hxr::CVec2<double>;

// Qt counts arc angles in sixteenths of a degree: a quarter turn is 90 * 16 = 1440.
constexpr double kArcStepsPerDegree = 16;

class Recorder
{
public:
    PainterCalls takeCalls() { return std::move(m_calls); }

    void line(const KCoordTrans& trans, const Vec& from, const Vec& to)
    {
        const QLineF line(trans.toDevice(from), trans.toDevice(to));
        m_calls.push_back([line](QPainter& painter) { painter.drawLine(line); });
    }

    // Angles come in radians; a positive sweep runs anticlockwise on the screen, as drawArc has
    // it.
    void arc(const KCoordTrans& trans, const Vec& centre, double radius, double startAngle, double sweep)
    {
        const QPointF middle = trans.toDevice(centre);
        const QPointF reach = QPointF(radius, radius) * trans.zoomFactor();
        const QRectF box(middle - reach, middle + reach);
        const int start = qRound(qRadiansToDegrees(startAngle) * kArcStepsPerDegree);
        const int span = qRound(qRadiansToDegrees(sweep) * kArcStepsPerDegree);
        m_calls.push_back([=](QPainter& painter) { painter.drawArc(box, start, span); });
    }

    void text(const KCoordTrans& trans, const std::wstring& characters, const Vec& position, double angle,
              EnHorzAlign horz, EnVertAlign vert, const std::wstring& fontName, int height)
    {
        QFont font(QString::fromStdWString(fontName));
        // Qt takes only sizes above 0: the sign is dropped here, and drawFixedText keeps a height
        // of 0 away.
        font.setPixelSize(std::abs(height));
        QStaticText text(QString::fromStdWString(characters));
        text.setTextFormat(Qt::PlainText);
        text.setPerformanceHint(QStaticText::AggressiveCaching);
        // Lays the text out with its font now: the size read below depends on it, and a replay is
        // spared the work.
        text.prepare({}, font);

        const QPointF anchor = trans.toDevice(position);
        // From the anchor to the upper left corner, where Qt begins a text: one 80 pixels wide and
        // centred starts at -40.
        const QPointF corner(-text.size().width() * partBefore(horz),
                             -text.size().height() * partBefore(vert));
        m_calls.push_back([=](QPainter& painter) {
            painter.setFont(font);
            if (angle == 0) {
                painter.drawStaticText(anchor + corner, text);
                return;
            }
            // With the origin at the anchor the text turns about it. The angle is negated because
            // QPainter turns clockwise.
            painter.translate(anchor);
            painter.rotate(-qRadiansToDegrees(angle));
            painter.drawStaticText(corner, text);
            // The other calls are in plain device coordinates, so a painter for the replay must
            // also start without a transformation.
            painter.resetTransform();
        });
    }

    // Only where it differs from the last one.
    void pen(const KCoordTrans& trans, double width, EnPenStyle style, int colour)
    {
        // Never thinner than a pixel: width 10 at zoom 0.05 would be 0.5 and becomes 1. The styles
        // have to follow Qt's order from SolidLine on.
        const QPen pen(colourFromBgr(colour), std::max(1.0, width * trans.zoomFactor()),
                       Qt::PenStyle(int(Qt::SolidLine) + style));
        if (pen != m_pen)
            m_calls.push_back([pen](QPainter& painter) { painter.setPen(pen); });
        m_pen = pen;
    }

private:
    // Serves both directions, so the vertical alignments must be numbered like the horizontal
    // ones.
    static double partBefore(int alignment) // of a text, before its anchor
    {
        return alignment == HorzRight ? 1 : alignment == HorzCentre ? 0.5 : 0;
    }

    PainterCalls m_calls;
    // No pen made above equals NoPen, so the first one is always recorded.
    QPen m_pen = Qt::NoPen;
};

Recorder* g_recorder = nullptr; // null: strokes are only drawn

} // namespace

// The functions below stand before those of the drawing library.

void KDrawFunc2d::drawLine(HDC dc, const KCoordTrans* trans, const Vec& from, const Vec& to, double width,
                           EnPenStyle penStyle, int colour)
{
    static const auto draw = libraryVersion(&KDrawFunc2d::drawLine);
    if (g_recorder) {
        g_recorder->pen(*trans, width, penStyle, colour);
        g_recorder->line(*trans, from, to);
    }
    draw(dc, trans, from, to, width, penStyle, colour);
}

void KDrawFunc2d::drawPolyline(HDC dc, const KCoordTrans* trans, const std::vector<Vec>& points, double width,
                               EnPenStyle penStyle, int colour)
{
    static const auto draw = libraryVersion(&KDrawFunc2d::drawPolyline);
    if (g_recorder)
        g_recorder->pen(*trans, width, penStyle, colour);
    for (std::size_t i = 1; g_recorder && i < points.size(); ++i)
        g_recorder->line(*trans, points[i - 1], points[i]);
    draw(dc, trans, points, width, penStyle, colour);
}

void KDrawFunc2d::drawXLine(HDC dc, const KCoordTrans* trans, const hxr::CCurve2d& curve, double width,
                            EnPenStyle penStyle, int colour)
{
    static const auto draw = libraryVersion(&KDrawFunc2d::drawXLine);
    if (g_recorder) {
        g_recorder->pen(*trans, width, penStyle, colour);
        // Anything but an arc is noted as the straight line between its ends.
        if (const hxr::CArc2d* arc = hxr::AsArc(curve))
            g_recorder->arc(*trans, arc->CenterPt(), arc->Radius(), arc->StartAngle(),
                            arc->EndAngle() - arc->StartAngle());
        else
            g_recorder->line(*trans, curve.StartPoint(), curve.EndPoint());
    }
    draw(dc, trans, curve, width, penStyle, colour);
}

void KDrawFunc2d::drawCircle(HDC dc, const KCoordTrans* trans, const Vec& centre, double radius, double width,
                             EnPenStyle penStyle, int colour)
{
    static const auto draw = libraryVersion(&KDrawFunc2d::drawCircle);
    if (g_recorder) {
        g_recorder->pen(*trans, width, penStyle, colour);
        g_recorder->arc(*trans, centre, radius, 0, 2 * M_PI);
    }
    draw(dc, trans, centre, radius, width, penStyle, colour);
}

void KDrawFunc2d::drawFixedText(HDC dc, const KCoordTrans* trans, const std::wstring& text,
                                const Vec& position, double angle, EnHorzAlign horz, EnVertAlign vert,
                                const std::wstring& fontName, int height, int colour)
{
    static const auto draw = libraryVersion(&KDrawFunc2d::drawFixedText);
    if (g_recorder && height != 0) {
        // Width 0 becomes one pixel in pen(); the text takes only its colour from it.
        g_recorder->pen(*trans, 0, PenSolid, colour);
        g_recorder->text(*trans, text, position, angle, horz, vert, fontName, height);
    }
    draw(dc, trans, text, position, angle, horz, vert, fontName, height, colour);
}

PainterCalls recordPainterCalls(const std::function<void()>& draw)
{
    Recorder recorder;
    g_recorder = &recorder;
    draw();
    // Back to null before the recorder goes out of scope; the calls hold copies and outlive it.
    g_recorder = nullptr;
    return recorder.takeCalls();
}

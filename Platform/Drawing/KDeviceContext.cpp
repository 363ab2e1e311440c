/*
 * Prepares the picture for one paint and hands out its painter with the wanted pen already set. A
 * paint runs from begin() to end(), and the pen last set is remembered so that equal strokes in a
 * row do not set it again.
 */
#include "Drawing/KDeviceContextImpl.h"

#include "Drawing/KDrawTypes.h"

#include <cmath>

namespace {

constexpr int kDotsPerInch = 96;

}

int GetDeviceCaps(HDC, int index)
{
    // The context is not looked at, which is why null is allowed.
    return index == LOGPIXELSY ? kDotsPerInch : 0;
}

void KDeviceContext::begin(const QSize& size, qreal pixelRatio, const QList<QRect>& keepFree)
{
    // The painter must let go of the image before the image is replaced or gets another pixel
    // ratio.
    end();
    m_texts.forgetUnused();
    m_picture = QRectF(QPointF(0, 0), size);

    // Rounded up so that the last partial pixel is covered: a width of 101 at ratio 1.5 needs 152
    // pixels.
    const QSize pixels(int(std::ceil(size.width() * pixelRatio)), int(std::ceil(size.height() * pixelRatio)));
    if (m_image.size() != pixels)
        m_image = pixels.isEmpty() ? QImage() : QImage(pixels, QImage::Format_RGB32);
    if (m_image.isNull())
        return;
    m_image.setDevicePixelRatio(pixelRatio);
    m_image.fill(Qt::black);

    m_painter.begin(&m_image);
    m_painter.setRenderHint(QPainter::Antialiasing);
    // A freshly begun painter has Qt's default pen, so the remembered values no longer describe
    // it. Setting the pen here without a comparison brings the two back into step.
    setPen(1.0, Qt::FlatCap, 0);

    QRegion free;
    for (const QRect& rect : keepFree)
        free += rect;
    if (!free.isEmpty())
        m_painter.setClipRegion(QRegion(QRect(QPoint(0, 0), size)) - free);
}

void KDeviceContext::end()
{
    if (m_painter.isActive())
        m_painter.end();
}

QPainter& KDeviceContext::strokePainter(double width, Qt::PenCapStyle ends, int colour)
{
    if (width != m_penWidth || ends != m_penEnds || colour != m_penColour)
        setPen(width, ends, colour);
    return m_painter;
}

QPainter& KDeviceContext::textPainter(int colour)
{
    return strokePainter(m_penWidth, m_penEnds, colour); // a text takes only the pen's colour
}

void KDeviceContext::setPen(double width, Qt::PenCapStyle ends, int colour)
{
    m_painter.setPen(QPen(colourFromBgr(colour), width, Qt::SolidLine, ends, Qt::RoundJoin));
    m_penWidth = width;
    m_penEnds = ends;
    m_penColour = colour;
}

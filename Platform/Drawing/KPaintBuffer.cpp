/*
 * Passes each call on to the context it owns, which keeps the painter out of the header.
 */
#include "Drawing/KPaintBuffer.h"

#include "Drawing/KDeviceContextImpl.h"

KPaintBuffer::KPaintBuffer() : m_context(std::make_unique<KDeviceContext>()) {}

// Defined here because unique_ptr needs the complete KDeviceContext to delete it.
KPaintBuffer::~KPaintBuffer() = default;

void KPaintBuffer::begin(const QSize& size, qreal pixelRatio, const QList<QRect>& keepFree)
{
    m_context->begin(size, pixelRatio, keepFree);
}

void KPaintBuffer::end()
{
    m_context->end();
}

const QImage& KPaintBuffer::image() const
{
    return m_context->image();
}

void KPaintBuffer::copyTo(QPainter& painter) const
{
    painter.drawImage(QPointF(0, 0), image());
}

// The off-screen picture that a canvas paints into and then copies to its widget.
// Its context stays valid between paints: text can be measured then, drawing is ignored.

#pragma once

#include "Drawing/KDeviceContext.h"

#include <QImage>
#include <QList>
#include <QRect>
#include <QSize>

#include <memory>

class QPainter;

class KPaintBuffer
{
public:
    KPaintBuffer();
    ~KPaintBuffer();
    KPaintBuffer(const KPaintBuffer&) = delete;
    KPaintBuffer& operator=(const KPaintBuffer&) = delete;

    HDC dc() const { return m_context.get(); } // never null, the same for the buffer's whole life

    // Starts a black picture of this size in device pixels. Nothing is drawn inside the rectangles
    // kept free: the in-place editors lie there.
    void begin(const QSize& size, qreal pixelRatio = 1.0, const QList<QRect>& keepFree = {});
    void end();

    const QImage& image() const;          // the finished picture
    void copyTo(QPainter& painter) const; // to (0, 0) of the painter's widget

private:
    std::unique_ptr<KDeviceContext> m_context;
};

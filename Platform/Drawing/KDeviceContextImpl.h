// What stands behind an HDC: the picture, its painter, and what is drawn faster the second time.
// Only the sources of this folder include it. The painter's state is changed through the functions
// below alone, so that a pen is set only when it differs from the last one.

#pragma once

#include "Drawing/KDeviceContext.h"
#include "Drawing/KRingStamps.h"
#include "Drawing/KTextLayouts.h"

#include <QImage>
#include <QPainter>

class KDeviceContext
{
public:
    ~KDeviceContext() { end(); }

    void begin(const QSize& size, qreal pixelRatio, const QList<QRect>& keepFree);
    void end();

    bool isDrawing() const { return m_painter.isActive(); }
    const QImage& image() const { return m_image; }
    QRectF picture() const { return m_picture; } // in painter coordinates
    KTextLayouts& texts() { return m_texts; }
    KRingStamps& rings() { return m_rings; }

    QPainter& painter() { return m_painter; }
    QPainter& strokePainter(double width, Qt::PenCapStyle ends, int colour);
    QPainter& textPainter(int colour);

private:
    void setPen(double width, Qt::PenCapStyle ends, int colour);

    QImage m_image;
    QRectF m_picture;
    KTextLayouts m_texts;
    KRingStamps m_rings;
    QPainter m_painter; // after the image: it must go first

    double m_penWidth = 0.0; // the pen that the painter has
    Qt::PenCapStyle m_penEnds = Qt::FlatCap;
    int m_penColour = 0;
};

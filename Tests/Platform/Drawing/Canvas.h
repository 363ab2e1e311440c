// A small canvas for the drawing tests: world (0, 0) in its middle, one pixel per millimetre.

#pragma once

#include "Drawing/KDrawFunc2d.h"
#include "Drawing/KPaintBuffer.h"

#include <string>

class Canvas
{
public:
    explicit Canvas(int width = 200, int height = 100, const QList<QRect>& keepFree = {})
    {
        trans.setCoordTransParam({width / 2, height / 2}, {0, 0});
        buffer.begin(QSize(width, height), 1.0, keepFree);
    }

    HDC dc() const { return buffer.dc(); }
    const QImage& finish()
    {
        buffer.end();
        return buffer.image();
    }
    void restart() { buffer.begin(buffer.image().size()); }
    void save(const char* name) { finish().save(QStringLiteral(PICTURE_FOLDER "/%1.png").arg(name)); }

    KPaintBuffer buffer;
    KCoordTrans trans;
};

inline bool isLit(const QImage& image, int x, int y)
{
    return image.valid(x, y) && qGray(image.pixel(x, y)) > 60;
}

// The smallest rectangle around everything that is not black.
inline QRect inkedBox(const QImage& image)
{
    QRect box;
    for (int y = 0; y < image.height(); ++y) {
        for (int x = 0; x < image.width(); ++x) {
            if (isLit(image, x, y))
                box |= QRect(x, y, 1, 1);
        }
    }
    return box;
}

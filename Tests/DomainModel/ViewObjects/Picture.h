// A canvas on which a test draws view objects, and asks for colours by places of the section.

#pragma once

#include "DomainModel/ViewObjects/ZuSBEBaseVO.h"
#include "Drawing/KPaintBuffer.h"

class Picture
{
public:
    explicit Picture(const hxr::CBox2<double>& shown, const QSize& size = {1000, 700}, qreal pixelRatio = 1)
        : m_size(size), m_pixelRatio(pixelRatio)
    {
        trans.zoomAll(size.width(), size.height(), shown);
    }

    // Anything with a function of this kind: a view object, or a scene.
    template <class Object>
    void draw(Object& object, void (Object::*draw)(HDC, const KCoordTrans*))
    {
        m_buffer.begin(m_size, m_pixelRatio);
        (object.*draw)(m_buffer.dc(), &trans);
        m_buffer.end();
    }
    void render(ZuSBEBaseVO& vo) { draw(vo, &ZuSBEBaseVO::render); }

    // 0xRRGGBB of the brightest pixel in the area. It may be a single place.
    QRgb colourIn(const hxr::CBox2<double>& area) const
    {
        const QImage& image = m_buffer.image();
        const QPoint topLeft = pixelAt({area.minPt.x, area.maxPt.y});
        const QPoint bottomRight = pixelAt({area.maxPt.x, area.minPt.y});
        const QRect pixels = QRect(topLeft, bottomRight) & image.rect();
        QRgb brightest = 0;
        for (int y = pixels.top(); y <= pixels.bottom(); ++y) {
            for (int x = pixels.left(); x <= pixels.right(); ++x)
                brightest = std::max(brightest, image.pixel(x, y) & RGB_MASK,
                                     [](QRgb a, QRgb b) { return qGray(a) < qGray(b); });
        }
        return brightest;
    }
    QRgb colourAt(const hxr::CVec2<double>& place) const { return colourIn({place, place}); }
    const QImage& image() const { return m_buffer.image(); }

    void save(const QString& name) const { m_buffer.image().save(PICTURE_FOLDER "/" + name + ".png"); }

    KCoordTrans trans;

private:
    QPoint pixelAt(const hxr::CVec2<double>& place) const
    {
        return (trans.toDevice(place) * m_pixelRatio).toPoint();
    }

    QSize m_size;
    qreal m_pixelRatio;
    KPaintBuffer m_buffer;
};

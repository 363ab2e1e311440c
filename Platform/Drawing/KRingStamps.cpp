/*
 * Draws small rings by copying little pictures made earlier. The centre is rounded to a quarter of
 * a pixel, and what remains after the whole pixel is part of the key, together with radius, width
 * and colour. The first ring with a new key paints its stamp, later ones only copy it. Callers ask
 * isSmall() first, because draw() does not limit the size of a stamp itself.
 */
#include "Drawing/KRingStamps.h"

#include "Drawing/KDrawTypes.h"

#include <QPainter>

#include <cmath>

namespace {

constexpr double kLargestReach = 32.0; // in pixels
constexpr double kPlacesPerPixel = 4.0;
constexpr std::size_t kStampsKept = 500;

double reachOf(double radius, double width)
{
    return radius + width / 2;
}

QImage makeStamp(int middle, const QPointF& place, double radius, double width, int colour)
{
    // The odd side length gives the stamp a true middle pixel.
    QImage stamp(2 * middle + 1, 2 * middle + 1, QImage::Format_ARGB32_Premultiplied);
    stamp.fill(Qt::transparent);
    QPainter painter(&stamp);
    painter.setRenderHint(QPainter::Antialiasing);
    painter.setPen(QPen(colourFromBgr(colour), width));
    painter.drawEllipse(QPointF(middle, middle) + place, radius, radius);
    return stamp;
}

} // namespace

bool KRingStamps::isSmall(double radius, double width)
{
    return reachOf(radius, width) <= kLargestReach;
}

void KRingStamps::draw(QPainter& painter, const QPointF& centre, double radius, double width, int colour)
{
    // 10.3 becomes 10.25, that is pixel 10 and place 0.25. Using floor keeps the place from 0 to
    // 0.75 for negative positions too: -0.25 is pixel -1 and place 0.75.
    const QPointF nearest(std::round(centre.x() * kPlacesPerPixel) / kPlacesPerPixel,
                          std::round(centre.y() * kPlacesPerPixel) / kPlacesPerPixel);
    const QPointF pixel(std::floor(nearest.x()), std::floor(nearest.y()));
    const QPointF place = nearest - pixel;
    // The extra pixel leaves room for the place and the smoothed edge. Radius 5 and width 1 reach
    // 5.5, so middle is 7 and the stamp measures 15 x 15.
    const int middle = int(std::ceil(reachOf(radius, width))) + 1;

    const Key key(radius, width, colour, place.x(), place.y());
    auto stamp = m_stamps.find(key);
    if (stamp == m_stamps.end()) {
        // Clearing before the new stamp is added keeps the iterator used below valid.
        if (m_stamps.size() >= kStampsKept) // left from other zooms
            m_stamps.clear();
        stamp = m_stamps.emplace(key, makeStamp(middle, place, radius, width, colour)).first;
    }
    painter.drawImage(pixel - QPointF(middle, middle), stamp->second);
}

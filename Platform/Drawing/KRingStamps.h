// Small rings that have been drawn once, by size, colour and place within their pixel: point bars come by
// the thousand, and copying a ring is far quicker than tracing it. Every device context has its own.

#pragma once

#include <QImage>
#include <QPointF>

#include <map>
#include <tuple>

class QPainter;

class KRingStamps
{
public:
    static bool isSmall(double radius, double width); // what this class is meant for

    void draw(QPainter& painter, const QPointF& centre, double radius, double width, int colour);

private:
    using Key = std::tuple<double, double, int, double, double>; // radius, width, colour, place in the pixel
    std::map<Key, QImage> m_stamps;
};

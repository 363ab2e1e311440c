/*
 * Converts between world and device coordinates by taking the distance from an anchor pair and
 * scaling it by the zoom, with the direction of y reversed. Fitting a box sets both the anchor and
 * the zoom, while the other operations change one of the two. Each change of the zoom keeps it
 * within its limits, so the divisions never meet zero. To zoom about a chosen point, set the
 * anchor pair first and scale afterwards, because scaling leaves the anchor in place.
 */
#include "Drawing/KCoordTrans.h"

#include <algorithm>
#include <cmath>

namespace {

// Callers divide by the zoom, and turn 32 times the zoom into an int.
constexpr double kSmallestZoom = 1e-6;
constexpr double kLargestZoom = 1e6;

// The difference of two device points still fits an int.
constexpr double kFarthestPixel = 1e9;

bool isFinite(const hxr::CVec2<double>& point)
{
    return std::isfinite(point.x) && std::isfinite(point.y);
}

int nearestPixel(double coordinate)
{
    if (std::isnan(coordinate))
        return 0;
    // The clamp comes before the cast because converting a double outside the range of int is
    // undefined. Halves go upward on both sides of zero, so -2.5 becomes -2 and the pixel steps
    // stay even there.
    return int(std::floor(std::clamp(coordinate, -kFarthestPixel, kFarthestPixel) + 0.5));
}

} // namespace

double KCoordTrans::DCTOWC(double pixels) const
{
    return pixels / m_zoom;
}

// With a zoom of 2 and the default anchor, device (10, 20) is world (5, -10).
hxr::CVec2<double> KCoordTrans::DCTOWC(const hxr::CVec2<int>& device) const
{
    return {m_world.x + (device.x - m_device.x) / m_zoom, m_world.y - (device.y - m_device.y) / m_zoom};
}

hxr::CBox2<double> KCoordTrans::DCTOWC(const hxr::CBox2<int>& device) const
{
    // Reversing y swaps the lower and upper corner, so the box has to be put in order again.
    return hxr::CBox2<double>(DCTOWC(device.minPt), DCTOWC(device.maxPt)).Normalized();
}

hxr::CVec2<int> KCoordTrans::WCTODC(const hxr::CVec2<double>& world) const
{
    const QPointF device = toDevice(world);
    return {nearestPixel(device.x()), nearestPixel(device.y())};
}

QPointF KCoordTrans::toDevice(const hxr::CVec2<double>& world) const
{
    return {m_device.x + (world.x - m_world.x) * m_zoom, m_device.y - (world.y - m_world.y) * m_zoom};
}

void KCoordTrans::zoomAll(int width, int height, const hxr::CBox2<double>& box)
{
    const bool ordered = box.minPt.x <= box.maxPt.x && box.minPt.y <= box.maxPt.y;
    if (width <= 0 || height <= 0 || !ordered || !isFinite(box.minPt) || !isFinite(box.maxPt))
        return;

    // An extent of 0 leaves the scale to the other one; a single point keeps the present scale.
    const double zoom = std::min(width / box.Width(), height / box.Height());
    // A view of 800 x 600 and a box of 400 x 100 give min(2, 6) = 2, so the whole box fits.
    if (std::isfinite(zoom))
        m_zoom = std::clamp(zoom, kSmallestZoom, kLargestZoom);
    m_device = {width / 2.0, height / 2.0};
    // Halving before adding keeps the sum of two huge coordinates from overflowing.
    m_world = {box.minPt.x / 2 + box.maxPt.x / 2, box.minPt.y / 2 + box.maxPt.y / 2};
}

void KCoordTrans::setCoordTransParam(const hxr::CVec2<int>& device, const hxr::CVec2<double>& world)
{
    if (!isFinite(world))
        return;
    m_device = {double(device.x), double(device.y)};
    m_world = world;
}

bool KCoordTrans::setScale(double factor)
{
    const double zoom = m_zoom * factor;
    // Written as a negated range test so that a NaN is refused too.
    if (!(zoom >= kSmallestZoom && zoom <= kLargestZoom))
        return false;
    m_zoom = zoom;
    return true;
}

void KCoordTrans::adjustZoomAllFactor(int, int, const hxr::CBox2<double>&) {}

void KCoordTrans::pan(int dx, int dy)
{
    // Only the device half of the anchor moves, so the shift is in pixels whatever the zoom.
    m_device += hxr::CVec2<double>(dx, dy);
}

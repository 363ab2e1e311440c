// Which parts of a stroke reach the picture, and where its dashes lie. All lengths are pixels along the
// stroke from its start, so that a dash pattern stands still when the stroke is cut to the picture.

#pragma once

#include "Drawing/KDrawTypes.h"

#include <QPointF>
#include <QRectF>
#include <QVarLengthArray>

#include <algorithm>
#include <cmath>
#include <span>

namespace strokes {

struct Part
{
    double from = 0.0;
    double to = 0.0;
};
using Parts = QVarLengthArray<Part, 8>;

// An arc in device points. Angles are the world's: counter-clockwise, although y points down.
struct Arc
{
    QPointF centre;
    double radius = 0.0;
    double startAngle = 0.0;
    double sweep = 0.0; // negative = clockwise

    double length() const { return radius * std::abs(sweep); }
    double angleAt(double length) const { return startAngle + std::copysign(length / radius, sweep); }
    QPointF pointAt(double angle) const
    {
        return {centre.x() + radius * std::cos(angle), centre.y() - radius * std::sin(angle)};
    }
};

// The part of the line inside the box; from is not below to when there is none.
Part partInside(const QPointF& start, const QPointF& end, const QRectF& box);
Parts partsInside(const Arc& arc, const QRectF& box);

// Dashes and gaps in turn, for a stroke of 2 pixels; empty for a solid one.
std::span<const double> dashPattern(EnPenStyle style);

// Calls draw(from, to) for each dash that touches the part.
template <class Draw>
void forEachDash(const Part& part, std::span<const double> pattern, double strokeWidth, Draw&& draw)
{
    const double scale = std::max(1.0, strokeWidth / 2);
    double period = 0.0;
    for (const double length : pattern)
        period += length * scale;

    double at = std::floor(part.from / period) * period;
    while (at < part.to) {
        for (std::size_t i = 0; i < pattern.size(); i += 2) {
            const double from = std::max(at, part.from);
            const double to = std::min(at + pattern[i] * scale, part.to);
            if (from < to)
                draw(from, to);
            at += (pattern[i] + pattern[i + 1]) * scale;
        }
    }
}

} // namespace strokes

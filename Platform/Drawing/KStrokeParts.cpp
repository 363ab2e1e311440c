/*
 * Cuts a line or an arc to a box and supplies dash patterns. The parts come back as distances from
 * the start of the stroke, the measure in which forEachDash places dashes, so a part and a pattern
 * can be handed to it together. A line gives one part, narrowed by x and then by y; an arc can
 * enter the box several times and gives a list in ascending order.
 */
#include "Drawing/KStrokeParts.h"

namespace strokes {

namespace {

constexpr double kFullTurn = 2 * M_PI;

// Narrows the part to where start + direction * length lies between low and high.
void narrow(Part& part, double start, double direction, double low, double high)
{
    // A line parallel to the edges can't be divided by its direction: it is either within them for
    // its whole length or not at all.
    if (direction == 0.0) {
        if (start < low || start > high)
            part.to = part.from;
        return;
    }
    // Going backwards swaps the two distances: start 10, direction -1, low 0 and high 8 give 10
    // and 2, so it enters at 2 and leaves at 10. The braces make minmax return copies instead of
    // references to temporaries.
    const auto [enter, leave] = std::minmax({(low - start) / direction, (high - start) / direction});
    part.from = std::max(part.from, enter);
    part.to = std::min(part.to, leave);
}

} // namespace

Part partInside(const QPointF& start, const QPointF& end, const QRectF& box)
{
    // For a line of no length the directions are 0/0. NaN loses the comparisons in narrow, so the
    // part stays 0 to 0, which is empty.
    const double length = std::hypot(end.x() - start.x(), end.y() - start.y());
    Part part{0.0, length};
    narrow(part, start.x(), (end.x() - start.x()) / length, box.left(), box.right());
    narrow(part, start.y(), (end.y() - start.y()) / length, box.top(), box.bottom());
    return part;
}

Parts partsInside(const Arc& arc, const QRectF& box)
{
    const double length = arc.length();
    const QPointF& centre = arc.centre;
    const QRectF circle(centre.x() - arc.radius, centre.y() - arc.radius, 2 * arc.radius, 2 * arc.radius);
    if (box.contains(circle))
        return {Part{0.0, length}};
    if (!box.intersects(circle))
        return {};

    // Between two neighbouring crossings with the box's edge lines the arc is wholly inside or outside.
    QVarLengthArray<double, 10> borders{0.0, length};
    // Turns a crossing, relative to the centre, into a distance along the arc. With radius 10 and
    // start angle 0, the lowest point lies 15.7 along a clockwise arc but 47.1 along a
    // counter-clockwise one. Crossings past the end are dropped.
    const auto addCrossing = [&](double dx, double dy) {
        double turned = std::remainder(std::atan2(-dy, dx) - arc.startAngle, kFullTurn);
        turned = arc.sweep < 0 ? -turned : turned;
        const double at = (turned < 0 ? turned + kFullTurn : turned) * arc.radius;
        if (at < length)
            borders.append(at);
    };
    for (const double x : {box.left() - centre.x(), box.right() - centre.x()}) {
        if (std::abs(x) < arc.radius) {
            // Factored, the root stays accurate when x is close to the radius.
            const double y = std::sqrt((arc.radius - x) * (arc.radius + x));
            addCrossing(x, y);
            addCrossing(x, -y);
        }
    }
    for (const double y : {box.top() - centre.y(), box.bottom() - centre.y()}) {
        if (std::abs(y) < arc.radius) {
            const double x = std::sqrt((arc.radius - y) * (arc.radius + y));
            addCrossing(x, y);
            addCrossing(-x, y);
        }
    }
    std::sort(borders.begin(), borders.end());

    Parts parts;
    for (int i = 1; i < borders.size(); ++i) {
        const Part part{borders[i - 1], borders[i]};
        // The middle decides, since the ends of a piece may lie on an edge. Equal borders, as at a
        // corner, give an empty piece that is skipped.
        if (part.from >= part.to || !box.contains(arc.pointAt(arc.angleAt((part.from + part.to) / 2))))
            continue;
        if (!parts.isEmpty() && parts.last().to == part.from)
            parts.last().to = part.to;
        else
            parts.append(part);
    }
    return parts;
}

// The tables are static, so the span outlives the call. Entries must come in pairs, as forEachDash
// reads pattern[i + 1]. Given the empty pattern it draws nothing, so a solid stroke must be drawn
// without it.
std::span<const double> dashPattern(EnPenStyle style)
{
    static constexpr double dash[] = {8, 4};
    static constexpr double dot[] = {2, 4};
    static constexpr double dashDot[] = {8, 4, 2, 4};
    static constexpr double dashDotDot[] = {8, 4, 2, 4, 2, 4};
    switch (style) {
    case PenDash:
        return dash;
    case PenDot:
        return dot;
    case PenDashDot:
        return dashDot;
    case PenDashDotDot:
        return dashDotDot;
    default:
        return {};
    }
}

} // namespace strokes

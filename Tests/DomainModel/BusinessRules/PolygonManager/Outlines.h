// Section outlines that the samples do not have. All run counter-clockwise.

#pragma once

#include "Geometry/CArc2d.h"
#include "Geometry/CLine2d.h"
#include "Geometry/CPolygon.h"

#include <numbers>
#include <optional>

namespace outlines {

// A corner, and how the edge to the next corner bulges: 0 a straight edge, 1 a half circle to the outside,
// -1 one to the inside.
struct Corner
{
    double x;
    double y;
    double bulge = 0;
};

inline hxr::CPolygon* make(const std::vector<Corner>& corners)
{
    auto* loop = new hxr::CLoop;
    for (size_t i = 0; i < corners.size(); ++i) {
        const Corner& from = corners[i];
        const Corner& to = corners[(i + 1) % corners.size()];
        const hxr::CVec2<double> start(from.x, from.y), end(to.x, to.y);
        if (from.bulge == 0) {
            loop->AddCurve(new hxr::CLine2d(start, end));
            continue;
        }
        const double bulge = std::abs(from.bulge);
        const double radius = start.DistanceTo(end) * (1 + bulge * bulge) / (4 * bulge);
        loop->AddCurve(new hxr::CArc2d(start, end, radius,
                                       from.bulge > 0 ? hxr::CArc2d::CcwMinor : hxr::CArc2d::CwMinor));
    }
    auto* outline = new hxr::CPolygon;
    outline->AddLoop(loop);
    return outline;
}

// A rectangle around the origin whose corners are cut, straight or as quarter circles.
inline const double kQuarterCircle = std::tan(std::numbers::pi / 8);
inline std::vector<Corner> withCutCorners(double width, double height, double cut, double bulge = 0)
{
    const double x = width / 2, y = height / 2;
    return {{-x, -y + cut, bulge}, {-x + cut, -y}, {x - cut, -y, bulge}, {x, -y + cut},
            {x, y - cut, bulge},   {x - cut, y},   {-x + cut, y, bulge}, {-x, y - cut}};
}

// Where the outline of straight edges turns back into the section, the same.
inline std::vector<Corner> withCutInnerCorners(const std::vector<Corner>& corners, double cut,
                                               double bulge = 0)
{
    std::vector<Corner> result;
    const size_t count = corners.size();
    for (size_t i = 0; i < count; ++i) {
        const auto pointAt = [&](size_t index) {
            return hxr::CVec2<double>(corners[index % count].x, corners[index % count].y);
        };
        const hxr::CVec2<double> corner = pointAt(i);
        const hxr::CVec2<double> back = (pointAt(i + count - 1) - corner).Normalized();
        const hxr::CVec2<double> on = (pointAt(i + 1) - corner).Normalized();
        if (back.Cross(on) <= 0) {
            result.push_back(corners[i]);
            continue;
        }
        const hxr::CVec2<double> start = corner + back * cut, end = corner + on * cut;
        result.push_back({start.x, start.y, -bulge});
        result.push_back({end.x, end.y});
    }
    return result;
}

inline const std::vector<Corner> kCross = {{200, 0},   {450, 0},   {450, 200}, {650, 200},
                                           {650, 450}, {450, 450}, {450, 650}, {200, 650},
                                           {200, 450}, {0, 450},   {0, 200},   {200, 200}};

} // namespace outlines

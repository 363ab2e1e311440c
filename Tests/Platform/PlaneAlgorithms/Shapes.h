// Curves and polygons for the tests of this folder, and comparisons with their points.
#pragma once

#include "Geometry/CArc2d.h"
#include "Geometry/CLine2d.h"
#include "Geometry/CPolygon.h"

#include <gtest/gtest.h>

#include <numbers>
#include <string>
#include <vector>

using Point = hxr::CVec2<double>;
using CurvePtr = hxr::CRefPtr<hxr::CCurve2d>;
using PolygonPtr = hxr::CRefPtr<hxr::CPolygon>;

inline constexpr double kPi = std::numbers::pi;
// Far finer than the tolerance of the tested functions, so comparisons with it check the computed
// values themselves.
inline constexpr double kExact = 1e-9; // rounding noise

inline CurvePtr line(double x1, double y1, double x2, double y2)
{
    return CurvePtr(new hxr::CLine2d({x1, y1}, {x2, y2}));
}

// Angles in parts of a half turn.
inline CurvePtr arc(const Point& centre, double radius, double from, double to, int sense = 1)
{
    // From 0 to 0.5 is a quarter and from 0 to 2 a full circle. For a clockwise arc the tests pass
    // falling angles together with sense -1, such as 0.75 to 0.25.
    return CurvePtr(new hxr::CArc2d(centre, radius, from * kPi, to * kPi, sense));
}

inline PolygonPtr polygon(const std::vector<Point>& corners)
{
    // Corners are given once each; the side from the last back to the first is implied, so two
    // points make two edges over one segment.
    return PolygonPtr(new hxr::CPolygon(corners));
}

inline PolygonPtr polygon(const std::vector<CurvePtr>& edges)
{
    PolygonPtr result(new hxr::CPolygon);
    // A new polygon has no loop, and GetLoop(0) needs one. The edges go in as given, so the caller
    // has to order them and make their ends meet.
    result->AddLoop();
    for (const CurvePtr& edge : edges)
        result->GetLoop(0)->AddCurve(edge.get());
    return result;
}

inline void addLoop(const PolygonPtr& polygon, const PolygonPtr& other)
{
    // Copies the first loop of the other polygon only; any further loops in it are ignored.
    polygon->AddLoop(other->GetLoop(0)->Clone());
}

inline PolygonPtr reversed(const PolygonPtr& polygon)
{
    // Reverses a copy, so the original can stand beside it in the same table.
    PolygonPtr result(polygon->Clone());
    result->Reverse();
    return result;
}

inline std::vector<Point> corners(const hxr::CPolygon& polygon, int loop = 0)
{
    std::vector<Point> points;
    // Takes starts only: the end of the last edge is left out, and the bulge of an arc does not
    // show.
    for (const hxr::CCurve2d* edge : polygon.GetCurves(loop))
        points.push_back(edge->StartPoint());
    return points;
}

inline std::string text(const std::vector<Point>& points)
{
    std::string result;
    // Six decimals are printed, so two points that differ by less can fail a comparison and still
    // look alike in the message.
    for (const Point& point : points)
        result += '(' + std::to_string(point.x) + ", " + std::to_string(point.y) + ") ";
    return result;
}

inline void expectPoint(const Point& point, const Point& expected, double tolerance = kExact)
{
    EXPECT_TRUE(point.IsEqualTo(expected, tolerance)) << text({point}) << "in place of " << text({expected});
}

inline void expectPoints(const std::vector<Point>& points, const std::vector<Point>& expected,
                         double tolerance = kExact)
{
    // Lists of different length are unequal from the outset, which also keeps the index within
    // both.
    bool areEqual = points.size() == expected.size();
    for (std::size_t index = 0; areEqual && index < points.size(); ++index)
        areEqual = points[index].IsEqualTo(expected[index], tolerance);
    EXPECT_TRUE(areEqual) << text(points) << "in place of " << text(expected);
}

// The same outline gives the same answers whichever way it runs and however it is turned.
#include "PlaneAlgorithms/CurveLength.h"
#include "PlaneAlgorithms/Intersection.h"
#include "PlaneAlgorithms/Offset.h"
#include "PlaneAlgorithms/Position.h"
#include "PlaneAlgorithms/Transform.h"
#include "Shapes.h"

#include <algorithm>

namespace {

// An angle of 37 degrees takes axis-parallel edges off the axes, and a pivot away from the origin
// shifts the coordinates too.
constexpr double kTurn = 37.0 / 180.0 * kPi;
const Point kPivot(130, -70);

// A view of the plane in which the outline is turned; answers are turned back before they are compared.
struct View
{
    const char* name;
    double angle;
    bool isReversed;

    Point seen(const Point& point) const { return kPivot + (point - kPivot).Rotated(angle); }
    Point real(const Point& point) const { return kPivot + (point - kPivot).Rotated(-angle); }
    // tqv::rotate changes a curve in place, so a clone is turned and the shared kCurves stay as
    // drawn. isReversed is not applied to curves: they keep their direction, so the order of
    // points along them can be compared between views.
    CurvePtr seen(const CurvePtr& curve) const
    {
        const CurvePtr turned(curve->Clone());
        tqv::rotate(turned.get(), kPivot, angle);
        return turned;
    }
    PolygonPtr seen(const PolygonPtr& outline) const
    {
        const PolygonPtr turned(outline->Clone());
        for (hxr::CCurve2d* edge : turned->GetCurves())
            tqv::rotate(edge, kPivot, angle);
        return isReversed ? reversed(turned) : turned;
    }
};

// The first view must leave the outline as it is, since expectSameInAllViews takes its answer as
// the expected one.
const View kViews[] = {{"as drawn", 0, false},
                       {"reversed", 0, true},
                       {"turned", kTurn, false},
                       {"turned and reversed", kTurn, true}};

// Rounding the sort key to 1e-6 keeps noise out of the order: x values of 24.9999999999 and 25
// count as equal, and y decides. The points themselves are returned unrounded.
std::vector<Point> ordered(std::vector<Point> points)
{
    std::ranges::sort(points, {}, [](const Point& point) {
        return std::pair(std::round(point.x * 1e6), std::round(point.y * 1e6));
    });
    return points;
}

struct Outline
{
    const char* name;
    PolygonPtr polygon;
};

std::vector<Outline> outlines()
{
    return {{"L", polygon({{0, 0}, {400, 0}, {400, 200}, {200, 200}, {200, 400}, {0, 400}})},
            {"with an arc",
             polygon({line(0, 0, 300, 0), arc({300, 100}, 100, -0.5, 0.5), line(300, 200, 200, 200),
                      line(200, 200, 200, 400), line(200, 400, 0, 400), line(0, 400, 0, 0)})}};
}

// The diagonal passes through the corners (0, 0) and (200, 200), the line from (200, 200) to (200,
// 400) lies on an edge, and the last line is level with the top edge but left of it. The circle is
// centred on the inner corner.
const std::vector<CurvePtr> kCurves = {line(-50, 100, 500, 100),  line(100, -50, 100, 450),
                                       line(0, 0, 400, 400),      line(25, 25, 175, 25),
                                       line(200, 200, 200, 400),  line(-100, 400, -50, 400),
                                       arc({200, 200}, 50, 0, 2), arc({200, 200}, 250, 0.1, 0.4)};

// The answer function gets the outline already turned, and has to turn its points back itself.
template <class Answer>
void expectSameInAllViews(Answer answer)
{
    for (const Outline& outline : outlines()) {
        const auto expected = answer(kViews[0], outline.polygon);
        for (const View& view : kViews) {
            SCOPED_TRACE(std::string(outline.name) + ", " + view.name);
            const auto found = answer(view, view.seen(outline.polygon));
            // found is const, hence the const in the type compared. Points get a tolerance because
            // turning them there and back rounds; position codes have to match exactly.
            if constexpr (std::is_same_v<decltype(found), const std::vector<Point>>)
                expectPoints(found, expected, 1e-6);
            else
                EXPECT_EQ(found, expected);
        }
    }
}

TEST(AllDirections, OffsetPolygon)
{
    for (const double distance : {25.0, -25.0, 90.0, -300.0}) {
        SCOPED_TRACE(distance);
        expectSameInAllViews([&](const View& view, const PolygonPtr& outline) {
            const PolygonPtr offset(tqv::offsetPolygon(outline.get(), distance));
            std::vector<Point> points;
            for (const Point& corner : corners(*offset))
                points.push_back(view.real(corner));
            // Reversing the outline can change the first corner and the order, so the corners are
            // compared sorted.
            return ordered(points);
        });
    }
}

// The inner corner takes all of such an edge, or all but rounding noise, and the outer one gives it back.
TEST(AllDirections, OffsetPolygonKeepsEdgesAsLongAsTheDistance)
{
    const PolygonPtr lShape = polygon({{0, 0}, {400, 0}, {400, 200}, {200, 200}, {200, 400}, {0, 400}});
    const PolygonPtr stepped = polygon({{0, 0}, {400, 0}, {400, 200}, {200, 200}, {200, 250}, {0, 250}});
    for (int degrees = 0; degrees < 360; ++degrees) {
        SCOPED_TRACE(degrees);
        // Each degree rounds differently, which tips edges as long as the distance to either side
        // of it; odd degrees also reverse the outline.
        const View view{"turned", degrees / 180.0 * kPi, degrees % 2 == 1};
        const PolygonPtr outwards(tqv::offsetPolygon(view.seen(lShape).get(), -200));
        const PolygonPtr inwards(tqv::offsetPolygon(view.seen(stepped).get(), 50));
        ASSERT_TRUE(outwards && inwards);
        ASSERT_NEAR(outwards->Area(), 800 * 800 - 200 * 200, 1e-3);
        // Inwards by 50, the lower part keeps 300 x 100 and the step above it 100 x 50. The edge
        // of length 50 at x = 200 moves to x = 150 and is still 50 long.
        ASSERT_NEAR(inwards->Area(), 300 * 100 + 100 * 50, 1e-3);
    }
}

TEST(AllDirections, Intersect)
{
    expectSameInAllViews([](const View& view, const PolygonPtr& outline) {
        std::vector<Point> all;
        for (const CurvePtr& curve : kCurves) {
            std::vector<Point> ofCurve;
            std::vector<Point> points;
            for (const hxr::CCurve2d* edge : outline->GetCurves()) {
                tqv::intersect(view.seen(curve).get(), edge, points, hxr::g_DistEpsilon);
                for (const Point& point : points)
                    ofCurve.push_back(view.real(point));
            }
            // A reversed outline hands over its edges in another order, so hits are sorted within
            // each curve, while the curves keep their sequence.
            ofCurve = ordered(ofCurve);
            all.insert(all.end(), ofCurve.begin(), ofCurve.end());
        }
        return all;
    });
}

TEST(AllDirections, SortPoint)
{
    expectSameInAllViews([](const View& view, const PolygonPtr& outline) {
        std::vector<Point> all;
        for (const CurvePtr& curve : kCurves) {
            const CurvePtr seen = view.seen(curve);
            std::vector<Point> points;
            tqv::extIntersect(seen.get(), outline.get(), points, hxr::g_DistEpsilon);
            // These points do not go through ordered, because their order along the curve is part
            // of the answer.
            tqv::sortPoint(seen.get(), points);
            for (const Point& point : points)
                all.push_back(view.real(point));
        }
        return all;
    });
}

TEST(AllDirections, Positions)
{
    expectSameInAllViews([](const View& view, const PolygonPtr& outline) {
        std::vector<int> positions;
        for (const CurvePtr& curve : kCurves) {
            const CurvePtr seen = view.seen(curve);
            positions.push_back(tqv::linePolyPosition(seen.get(), outline.get()));
            for (const Point& point : {seen->StartPoint(), seen->EndPoint(), middlePoint(seen.get())})
                positions.push_back(tqv::pointPolyPosition(point, outline.get()));
        }
        // (400, 0) is a corner of the L but outside the outline with the arc. (-1, 0) and (1, 200)
        // lie 1 outside and 1 inside the left edge.
        for (const Point& point :
             {Point(400, 0), Point(390, 100), Point(200, 200), Point(-1, 0), Point(1, 200)})
            positions.push_back(tqv::pointPolyPosition(view.seen(point), outline.get()));
        return positions;
    });
}

} // namespace

/*
 * Checks where two curves meet, along with the functions that build on the same geometry: the
 * nearest point on a curve, the position of two lines to each other, and whether a loop encloses a
 * point. Each curve is taken either as it is, Bounded, or as the endless line or full circle it
 * lies on, Carrier. The tables for lines and circles go through one helper that also exchanges the
 * curves, since the kind of meeting must not depend on their order.
 */
#include "Geometry/CurveCrossing.h"

#include "Geometry/CArc2d.h"
#include "Geometry/CLine2d.h"
#include "Geometry/CPositionJudge.h"
#include "Geometry/LoopArea.h"
#include "Points.h"

#include <limits>
#include <memory>

using hxr::CArc2d;
using hxr::CLine2d;
using hxr::CurveMeeting;
using hxr::Extent;
using Point = hxr::CVec2<double>;
using std::numbers::pi;

namespace {

using Curve = std::shared_ptr<const hxr::CCurve2d>;

// Shared pointers let one curve stand in several rows of a table.
Curve Line(const Point& start, const Point& end)
{
    return std::make_shared<CLine2d>(start, end);
}

Curve Arc(const Point& centre, double radius, double from = 0, double to = 2 * pi, int clockSign = 1)
{
    return std::make_shared<CArc2d>(centre, radius, from, to, clockSign);
}

struct Case
{
    const char* name;
    Curve first;
    Curve second;
    CurveMeeting::Kind kind;
    // In the order in which the first curve passes them.
    std::vector<Point> points = {};
    // How far a bounded curve may fall short of the meeting point and still count as meeting.
    double reach = hxr::g_DistEpsilon;
    // Applies to both curves.
    Extent extent = Extent::Bounded;
};

// Runs the case both ways round. Kind and points must agree, but the order of the points may
// change, as it follows whichever curve comes first.
void ExpectMeeting(const Case& c)
{
    SCOPED_TRACE(c.name);
    const CurveMeeting meeting = MeetCurves(*c.first, c.extent, *c.second, c.extent, c.reach);
    const CurveMeeting exchanged = MeetCurves(*c.second, c.extent, *c.first, c.extent, c.reach);
    // Stops this case on a mismatch, as comparing points makes no sense then; the caller goes on
    // with the next case.
    ASSERT_EQ(meeting.kind, c.kind);
    ASSERT_EQ(exchanged.kind, c.kind);
    ASSERT_EQ(meeting.PointCount(), int(c.points.size()));
    for (size_t i = 0; i < c.points.size(); ++i) {
        EXPECT_SAME_PLACE(meeting.points[i], c.points[i]);
        // Looks in both places, since the point may be first or second along the other curve.
        const bool isFound = exchanged.points[0].IsEqualTo(c.points[i], 1e-9) ||
                             exchanged.points[1].IsEqualTo(c.points[i], 1e-9);
        EXPECT_TRUE(isFound) << "exchanged without " << c.points[i];
    }
}

} // namespace

TEST(CurveCrossing, OfLines)
{
    const Curve level = Line({0, 0}, {100, 0});
    const Case cases[] = {
        {"crossing", level, Line({50, -10}, {60, 10}), CurveMeeting::OnePoint, {{55, 0}}},
        {"corner", level, Line({100, 0}, {100, 50}), CurveMeeting::OnePoint, {{100, 0}}},
        {"end on the line", level, Line({40, 0}, {40, 50}), CurveMeeting::OnePoint, {{40, 0}}},
        {"stops short", Line({0, 30}, {0, 500}), Line({-100, 0}, {100, 0}), CurveMeeting::Apart},
        {"stops short, within reach",
         Line({0, 30}, {0, 500}),
         Line({-100, 0}, {100, 0}),
         CurveMeeting::OnePoint,
         {{0, 0}},
         61},
        {"parallel, with a large reach", level, Line({0, 20}, {100, 20}), CurveMeeting::Apart, {}, 61},
        {"one after the other", level, Line({100, 0}, {150, 0}), CurveMeeting::OnePoint, {{100, 0}}},
        {"on one line, apart", level, Line({130, 0}, {150, 0}), CurveMeeting::Apart, {}, 61},
        {"overlapping", level, Line({150, 0}, {50, 0}), CurveMeeting::Overlap},
        {"rounded, on the other", level, Line({20, 0.0007}, {30, -0.0007}), CurveMeeting::Overlap},
        {"same, backwards", level, Line({100, 0}, {0, 0}), CurveMeeting::Same},
        {"flat angle, end touching",
         level,
         Line({60, 0.0009}, {1000, 1}),
         CurveMeeting::OnePoint,
         {{60, 0.0009}}},
        {"a point on it", level, Line({30, 0}, {30, 0}), CurveMeeting::OnePoint, {{30, 0}}},
        {"a point beside it", level, Line({30, 1}, {30, 1}), CurveMeeting::Apart, {}, 61},
        {"endless", level, Line({500, 3}, {500, 4}), CurveMeeting::OnePoint, {{500, 0}}, 0, Extent::Carrier},
        {"endless, the same", level, Line({500, 0}, {400, 0}), CurveMeeting::Same, {}, 0, Extent::Carrier},
        {"endless, slightly bent",
         level,
         Line({100, 0}, {101, 0.0009}),
         CurveMeeting::OnePoint,
         {{100, 0}},
         0,
         Extent::Carrier},
    };
    for (const Case& c : cases)
        ExpectMeeting(c);
}

TEST(CurveCrossing, OfCircles)
{
    const Curve circle = Arc({0, 0}, 100);
    // Runs from the bottom over (100, 0) to the top, so both of its ends lie on the y axis.
    const Curve right = Arc({0, 0}, 100, -pi / 2, pi / 2);
    // The points come from 60-80-100 triangles: a line at height 60 cuts the circle at x = -80 and
    // 80, and circles 120 apart cross at x = 60. Pieces of one circle are compared by their
    // angles: they overlap, touch at one or both ends, or are apart, but as carriers they are the
    // same. Reach does not bring together circles and lines that pass each other, such as the line
    // at 101.
    const Case cases[] = {
        {"line through", Line({-200, 60}, {200, 60}), circle, CurveMeeting::TwoPoints, {{-80, 60}, {80, 60}}},
        {"line backwards",
         Line({200, 60}, {-200, 60}),
         circle,
         CurveMeeting::TwoPoints,
         {{80, 60}, {-80, 60}}},
        {"line through a half", Line({-200, 60}, {200, 60}), right, CurveMeeting::OnePoint, {{80, 60}}},
        {"line from within", Line({0, 60}, {200, 60}), circle, CurveMeeting::OnePoint, {{80, 60}}},
        {"tangent", Line({-50, 100}, {50, 100}), circle, CurveMeeting::OnePoint, {{0, 100}}},
        {"beside, with a large reach", Line({-50, 101}, {50, 101}), circle, CurveMeeting::Apart, {}, 61},
        {"equal", circle, Arc({0, 0}, 100, 1, 1 + 2 * pi, -1), CurveMeeting::Same},
        {"concentric", circle, Arc({0, 0}, 90), CurveMeeting::Apart, {}, 61},
        {"crossing", circle, Arc({120, 0}, 100), CurveMeeting::TwoPoints, {{60, 80}, {60, -80}}},
        {"touching", circle, Arc({150, 0}, 50), CurveMeeting::OnePoint, {{100, 0}}},
        {"touching from within", circle, Arc({50, 0}, 50), CurveMeeting::OnePoint, {{100, 0}}},
        {"the two halves",
         right,
         Arc({0, 0}, 100, pi / 2, 1.5 * pi),
         CurveMeeting::TwoPoints,
         {{0, -100}, {0, 100}}},
        {"one after the other",
         Arc({0, 0}, 100, 0, 1),
         Arc({0, 0}, 100, 1, 2),
         CurveMeeting::OnePoint,
         {{100 * std::cos(1), 100 * std::sin(1)}}},
        {"overlapping over the start", right, Arc({0, 0}, 100, -2, -1), CurveMeeting::Overlap},
        {"pieces apart", Arc({0, 0}, 100, 0, 1), Arc({0, 0}, 100, 2, 3), CurveMeeting::Apart},
        {"half and full", right, circle, CurveMeeting::Overlap},
        {"full where the pieces are apart",
         Arc({0, 0}, 100, 0, 1),
         Arc({0, 0}, 100, 2, 3),
         CurveMeeting::Same,
         {},
         0,
         Extent::Carrier},
        {"line into a tangent arc", Line({-70, -100}, {0, -100}), right, CurveMeeting::OnePoint, {{0, -100}}},
        {"no geometry", std::make_shared<CArc2d>(), circle, CurveMeeting::Apart, {}, 61},
    };
    for (const Case& c : cases)
        ExpectMeeting(c);
}

TEST(CurveCrossing, OneCurveMayBeEndless)
{
    const CLine2d line({0, 0}, {10, 0});
    const CLine2d edge({50, -1}, {50, 1});
    // Only the curve marked as Carrier is lengthened. The line ends at x = 10 and the edge stands
    // at 50, so lengthening the edge instead does not help.
    EXPECT_EQ(MeetCurves(line, Extent::Carrier, edge, Extent::Bounded).kind, CurveMeeting::OnePoint);
    EXPECT_EQ(MeetCurves(line, Extent::Bounded, edge, Extent::Carrier).kind, CurveMeeting::Apart);
    const CLine2d ahead({50, 0}, {60, 0});
    EXPECT_EQ(MeetCurves(line, Extent::Carrier, ahead, Extent::Bounded).kind, CurveMeeting::Overlap);

    // A short side, lengthened, leaves the long one that follows it in a slight bend.
    const CLine2d shortSide({0, 0}, {1, 0.0009});
    // The short side rises by 0.0009 per unit, which would put it about 0.9 off at the far end.
    // Both its ends lie within 0.0009 of the long side, so looking at them alone would give an
    // overlap.
    const CLine2d longSide({1, 0.0009}, {1000, 0.0009});
    const CurveMeeting bend = MeetCurves(shortSide, Extent::Carrier, longSide, Extent::Bounded);
    EXPECT_EQ(bend.kind, CurveMeeting::OnePoint);
    EXPECT_EQ(bend.points[0], Point(1, 0.0009));
}

TEST(CurveCrossing, SurvivesNumbersThatAreNone)
{
    // No answer is checked here; each pair only has to return, in both orders and with both
    // extents. The last line has ends that are finite, but their difference is not.
    const double none = std::numeric_limits<double>::quiet_NaN();
    const double endless = std::numeric_limits<double>::infinity();
    const Curve curves[] = {
        Line({0, 0}, {10, 0}), Line({none, 0}, {1, 1}),    Line({0, 0}, {endless, 0}),       Arc({0, 0}, 5),
        Arc({none, 0}, 5),     Arc({0, 0}, 5, 0, endless), Line({-1.7e308, 0}, {1.7e308, 0})};
    for (const Curve& first : curves)
        for (const Curve& second : curves)
            for (const Extent extent : {Extent::Bounded, Extent::Carrier})
                MeetCurves(*first, extent, *second, extent, 61);
}

TEST(CurveCrossing, OfHugeCurvesIsFinite)
{
    constexpr double huge = 1e200; // its square is beyond all numbers
    const CArc2d circle({0, 0}, huge, 0, 2 * pi);
    // The same 60-80-100 triangle, scaled up: both the line and the second circle cross at two
    // points.
    for (const Curve& other :
         {Line({-2 * huge, 0.6 * huge}, {2 * huge, 0.6 * huge}), Arc({1.2 * huge, 0}, huge)}) {
        const CurveMeeting meeting = MeetCurves(circle, Extent::Bounded, *other, Extent::Bounded);
        ASSERT_EQ(meeting.kind, CurveMeeting::TwoPoints);
        // Divided by the radius first, so that the tolerance is relative.
        for (const Point& point : meeting.points)
            EXPECT_NEAR(point.Length() / huge, 1, 1e-9);
    }
}

TEST(CurveCrossing, FootOfAPoint)
{
    const CLine2d line({0, 0}, {100, 0});
    // The foot may lie outside the curve: negative before the start, more than the length after
    // the end.
    EXPECT_EQ(FootParameter(line, {-5, 3}), -5);
    EXPECT_EQ(FootParameter(line, {120, 3}), 120);
    EXPECT_EQ(NearestPoint(line, {120, 3}, Extent::Bounded), Point(100, 0));
    EXPECT_EQ(NearestPoint(line, {120, 3}, Extent::Carrier), Point(120, 0));

    const CArc2d half({0, 0}, 10, 0, pi);
    // Off the arc, the foot is counted from the nearer end. The point at -45 degrees is 10 * pi /
    // 4 = 2.5 pi before the start, and the one at 225 degrees lies at 12.5 pi, as much after the
    // end at 10 pi.
    EXPECT_NEAR(FootParameter(half, {7, -7}), -2.5 * pi, 1e-9);
    EXPECT_NEAR(FootParameter(half, {-7, -7}), 12.5 * pi, 1e-9);
    EXPECT_EQ(NearestPoint(half, {7, -7}, Extent::Bounded), half.StartPoint());
    EXPECT_EQ(NearestPoint(half, {0, -3}, Extent::Carrier), Point(0, -10));
    // All points of the arc are equally near to the centre, and the middle one is chosen.
    EXPECT_SAME_PLACE(NearestPoint(half, {0, 0}, Extent::Bounded), Point(0, 10));

    const CArc2d circle({1, 2}, 10, 0.1, 0.1 + 2 * pi, -1);
    // Start and end of a full circle are one place, which has to give 0 and not the whole length.
    EXPECT_EQ(FootParameter(circle, circle.StartPoint()), 0);
    EXPECT_NEAR(FootParameter(circle, circle.GetPoint(60)), 60, 1e-9);
}

TEST(CPositionJudge, ComparesWithTheFirstLine)
{
    const CLine2d diagonal({0, 0}, {100, 50});
    struct
    {
        const char* name;
        CLine2d line;
        hxr::EnCurveCurvePosition expected;
    } const cases[] = {
        {"the same back", {{100, 50}, {0, 0}}, hxr::CurvesCoincide},
        {"a part", {{20, 10}, {40, 20}}, hxr::CurvesCoincide},
        {"next side", {{100, 50}, {90, 70}}, hxr::CurvesMeet},
        {"straight on", {{100, 50}, {200, 100}}, hxr::CurvesMeet},
        {"opposite side", {{90, 70}, {-10, 20}}, hxr::CurvesParallel},
        {"elsewhere", {{90, 70}, {90, 80}}, hxr::CurvesApart},
    };
    for (const auto& c : cases)
        EXPECT_EQ(hxr::CPositionJudge::GetCurveCurvePosition(&diagonal, &c.line), c.expected) << c.name;
    // A missing curve counts as apart.
    EXPECT_EQ(hxr::CPositionJudge::GetCurveCurvePosition(&diagonal, nullptr), hxr::CurvesApart);
}

TEST(LoopArea, EnclosesWhatLiesBetweenArcsAndLines)
{
    // A block 100 wide with a round head above and a round notch below, in every direction of travel.
    hxr::CLoop loop;
    // The ends are 100 apart, so a radius of 50 gives a half circle. Clockwise from left to right
    // it goes up into the block, as far as (50, 50).
    loop.AddCurve(new CArc2d({0, 0}, {100, 0}, 50, CArc2d::CwMinor));
    loop.AddCurve(new CLine2d({100, 0}, {100, 100}));
    // From right to left, counter-clockwise goes up too, so the head reaches (50, 150).
    loop.AddCurve(new CArc2d({100, 100}, {0, 100}, 50, CArc2d::CcwMinor));
    loop.AddCurve(new CLine2d({0, 100}, {0, 0}));
    struct
    {
        Point point;
        bool isInside;
    } const cases[] = {
        {{50, 75}, true},   {{50, 100}, true}, {{50, 149}, true},  {{50, 151}, false}, {{50, 49}, false},
        {{50, 0}, false},   {{5, 30}, true},   {{5, 5}, false},    {{-1, 100}, false}, {{-1, 0}, false},
        {{101, 50}, false}, {{99, 99}, true},  {{95, 140}, false},
    };
    // The curves keep their rotation from one pass to the next, so the points have to be turned by
    // the sum so far.
    double turned = 0.0;
    for (const double turn : {0.0, 0.5 * pi, 1.0, 0.5 * pi}) {
        turned += turn;
        for (int i = 0; i < loop.CoedgeCount(); ++i)
            loop.GetCurve(i)->Rotate({0, 0}, turn);
        // Reversing after each pass tests both directions, and the second reversal restores the
        // first one for the next turn.
        for (int direction = 0; direction < 2; ++direction, loop.Reverse())
            for (const auto& c : cases)
                EXPECT_EQ(Encloses(loop, c.point.Rotated(turned)), c.isInside)
                    << c.point << " turned by " << turned;
    }
}

/*
 * Covers drawing, picking and selecting a line bar that has a hook at its start and an end bar at
 * its end. The fixture owns the bar, and shownBar makes a view object for it, calls updateLines to
 * build the curves and then renders, which also sets the pick radius. Colours are read at single
 * points of the picture, and hits are checked for their kind, distance and the end they belong to.
 * Later tests cover selection by rectangle, the hook of an edited end and queries for both ends at
 * once.
 */
#include "DomainModel/ViewObjects/ZuSBELineBarVO.h"

#include "DomainModel/EntityObjects/LineBars.h"
#include "DomainModel/ViewObjects/Picture.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "PlaneAlgorithms/CurveLength.h"

#include <gtest/gtest.h>

#include <limits>

namespace {

constexpr QRgb kBarColour = 0xC8171F;
constexpr QRgb kHighlight = 0x008AFF;
// Reported by resolveHitPart when the point is on neither a hook nor an end bar.
constexpr double kFarthest = std::numeric_limits<double>::max();

const std::set<int> kLineBars{SelectableLineBar};
const std::set<int> kTies{SelectableTieBar};
const std::set<int> kEnds{FilterLineBarEnds};

// A bar of 10 that runs 200 to the right and 160 up, with an end bar of 60 to the left at its end and a hook
// of 50 at its start. Drawn with 4 pixels per millimetre, which leaves a reach of 5 + 1.25.
class LineBarVOTest : public testing::Test
{
protected:
    LineBarVOTest()
        : m_member(sample::kCustomLine),
          m_bar(addLineBar(m_member, "C10@200", {{-100, -80}, {100, -80}, {100, 80}})),
          m_picture({-125, -125, 125, 125}, {1000, 1000})
    {
        const ZuSBELineHookBarEO hook(zu::Hook90, "5");
        m_bar.setStartHook(&hook);
        m_bar.setZuSBEEndEndBar(newEndBar(m_bar, m_member, "60", {{100, 80}, {40, 80}}, false));
    }

    ZuSBELineBarVO shownBar()
    {
        ZuSBELineBarVO vo(&m_bar);
        vo.updateLines();
        m_picture.render(vo);
        return vo;
    }

    SectionFixture m_member;
    // Refers to a bar inside m_member, which therefore has to be declared first.
    ZuSBELineBarEO& m_bar;
    Picture m_picture;
};

} // namespace

TEST_F(LineBarVOTest, DrawsPathWithBendsHookAndEndBar)
{
    // The bar is 5 thick on each side of its axis, so 4.5 is inked and 5.5 is not. The point
    // (103.5, -83.5) is 4.95 from the sharp corner and stays empty because the path is rounded
    // there; (97.1, -77.1) lies on the bend of radius 10 around (90, -70).
    const struct
    {
        const char* name;
        Point place;
        QRgb colour, colourWhileEndIsEdited;
    } cases[] = {
        {"edge of a leg", {0, -84.5}, kBarColour, kBarColour},
        {"beside it", {0, -85.5}, 0, 0},
        {"outside the bend", {103.5, -83.5}, 0, 0},
        {"in the bend", {97.1, -77.1}, kBarColour, kBarColour},
        {"hook", m_bar.getStartHookLines().front()->StartPoint(), kBarColour, kBarColour},
        {"end bar", {60, 80}, kBarColour, kHighlight},
        {"outside its bend", {102.5, 82.5}, 0, kHighlight}, // where it begins with a round end of its own
    };
    ZuSBELineBarVO vo = shownBar();
    for (const auto& c : cases)
        EXPECT_EQ(m_picture.colourAt(c.place), c.colour) << c.name;

    // Editing the end draws the end bar on its own in the highlight colour, while path and hook
    // keep theirs.
    vo.setHitPart(RUVEditingEnd);
    m_picture.render(vo);
    EXPECT_EQ(vo.getSelectedEndBar(), m_bar.getZuSBEEndEndBar());
    for (const auto& c : cases)
        EXPECT_EQ(m_picture.colourAt(c.place), c.colourWhileEndIsEdited) << c.name;
}

TEST_F(LineBarVOTest, ShowsThatItIsHighlighted)
{
    ZuSBELineBarVO vo = shownBar();
    const Point onHook = m_bar.getStartHookLines().front()->StartPoint();
    // Each flag is set alone and cleared again, so none can profit from the one before.
    for (auto setFlag : {&ZuSBESelectableObj::setSelected, &ZuSBESelectableObj::setSnapped,
                         &ZuSBESelectableObj::setSyncSnapped}) {
        (vo.*setFlag)(true);
        m_picture.render(vo);
        EXPECT_EQ(m_picture.colourAt({0, -80}), kHighlight);
        EXPECT_EQ(m_picture.colourAt(onHook), kHighlight);
        (vo.*setFlag)(false);
    }
}

TEST_F(LineBarVOTest, IsHitWhereTheBarIs)
{
    ZuSBELineBarVO vo = shownBar();
    const Point onHook = middlePoint(m_bar.getStartHookLines().front().get());
    // The legs are 200 and 160 long, so the middle of the path is near x = 80, still on the first
    // leg. The reach is 5 + 1.25 = 6.25: a distance of 6.248 hits, while 6.2495 already misses.
    const struct
    {
        const char* name;
        Point point;
        RUVEditingEndPart end;
        double distance;    // -1: not hit
        double endDistance; // to hook or end bar
    } cases[] = {
        {"before the middle of the path", {70, -82}, RUVEditingStart, 2, kFarthest},
        {"behind the middle", {90, -82}, RUVEditingEnd, 2, kFarthest},
        {"just within reach", {0, -73.752}, RUVEditingStart, 6.248, kFarthest},
        {"at the margin", {0, -73.7505}, RUVEditingNone, -1, kFarthest},
        {"hook", onHook, RUVEditingStart, 0, 0},
        {"end bar", {60, 81}, RUVEditingEnd, 1, 1},
        {"inside the box only", {0, 0}, RUVEditingNone, -1, kFarthest},
    };
    vo.move({0, 40}); // a command drags the picture
    m_picture.render(vo);
    // The offset shifts the drawn leg from y = -80 to -40, but the hits below still use the places
    // before the move.
    EXPECT_EQ(m_picture.colourAt({0, -40}), kBarColour);
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        double distance = -1;
        ZuSBESelectableObj* found = c.distance < 0 ? nullptr : &vo;
        EXPECT_EQ(vo.hit(kLineBars, c.point, false, distance, kLengthTolerance), found);
        EXPECT_TRUE(!found || std::abs(distance - c.distance) < 1e-9) << distance;
        // The filter for ends finds the same bar at the same points; which end is meant comes from
        // resolveHitPart.
        EXPECT_EQ(vo.hit(kEnds, c.point, false, distance, kLengthTolerance), found);
        EXPECT_EQ(vo.hit(kTies, c.point, false, distance, kLengthTolerance), nullptr);
        EXPECT_EQ(vo.resolveHitPart(c.point, distance), c.end);
        // resolveHitPart overwrites the distance, so the one from hit has to be checked before.
        EXPECT_DOUBLE_EQ(distance, c.endDistance);
    }
}

TEST_F(LineBarVOTest, AlignsPointBarsToItsLegs)
{
    const ZuSBELineBarVO vo = shownBar();
    constexpr double pointBarRadius = 10;
    double distance = 0;
    // The radii add up to 10 + 5 = 15, so 14 aligns and 16 does not. The pick radius is not added:
    // with it the limit would be 16.25.
    EXPECT_TRUE(vo.hitAlignBar({0, -66}, pointBarRadius, distance));
    EXPECT_EQ(distance, 14);
    EXPECT_FALSE(vo.hitAlignBar({0, -64}, pointBarRadius, distance));
    EXPECT_FALSE(vo.hitAlignBar({60, 80}, pointBarRadius, distance)) << "an end bar";
}

TEST_F(LineBarVOTest, TiesAreAKindOfTheirOwn)
{
    SectionFixture member(sample::kAirDefence);
    ZuSBELineBarEO& tie = *member.section().getLineBars().front();
    // The checks below make sense for a tie alone, so the test stops if the sample's first line
    // bar is of another class.
    ASSERT_EQ(tie.getClassType(), TieBarClass);
    ZuSBELineBarVO vo(&tie);
    vo.updateLines();
    m_picture.render(vo);
    const Point onTie = middlePoint(tie.getLine(0));
    double distance = 0;
    EXPECT_EQ(vo.hit(kTies, onTie, false, distance, kLengthTolerance), &vo);
    EXPECT_EQ(vo.hit({SelectableLineBar, FilterLineBarEnds}, onTie, false, distance, kLengthTolerance),
              nullptr);
}

TEST_F(LineBarVOTest, RectanglesToggleTheSelection)
{
    // What counts is the axis, not the thickness: the first window ends at -101 although the bar
    // reaches down to -85. In the last case the middle is y = -82.55; at a height of 5 the drag
    // ends at -80.05, just below the axis at -80, where its true height of 5.2 would have crossed
    // it.
    const struct
    {
        const char* name;
        hxr::CBox2<double> drag; // first corner, second corner
        bool covers;
    } cases[] = {
        {"to the right, round the path", {-101, 81, 101, -81}, true},
        {"to the right, last end outside", {-101, -81, 101, 79}, false},
        {"to the left, across a leg", {10, -70, -10, -90}, true},
        {"to the left, inside the path", {10, -60, -10, -75}, false},
        // It counts as 10 x 5 around the same middle and so ends below the leg.
        {"to the left, 10.7 x 5.2", {5.35, -79.95, -5.35, -85.15}, false},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        ZuSBELineBarVO vo = shownBar();
        const QList<ZuSBESelectableObj*> itself{&vo};
        EXPECT_EQ(vo.select(kLineBars, c.drag, 0), c.covers ? itself : QList<ZuSBESelectableObj*>());
        vo.setSelected(true);
        // The second drag starts from a selected bar: a covered one is deselected, one that is
        // missed stays selected.
        EXPECT_EQ(vo.select(kLineBars, c.drag, 0), c.covers ? QList<ZuSBESelectableObj*>() : itself);
        EXPECT_EQ(vo.select(kTies, c.drag, 0), QList<ZuSBESelectableObj*>());
        EXPECT_EQ(vo.selected(), !c.covers);
    }
}

TEST_F(LineBarVOTest, LeavesOutTheHookOfTheEditedEnd)
{
    ZuSBELineBarVO vo = shownBar();
    const Point onHook = m_bar.getStartHookLines().front()->StartPoint();
    const struct
    {
        RUVEditingEndPart edited;
        QRgb colour;
    } cases[] = {{RUVEditingStart, 0}, {RUVEditingEnd, kBarColour}, {RUVEditingNone, kBarColour}};
    for (const auto& c : cases) {
        // The same view object is used throughout, so the later cases also show that the hook left
        // out first comes back.
        vo.initHookLines(c.edited);
        m_picture.render(vo);
        EXPECT_EQ(m_picture.colourAt(onHook), c.colour) << c.edited;
    }
}

// A stored record can promise an end bar that it does not hold.
TEST_F(LineBarVOTest, StaysInSightWithoutAPromisedEndBar)
{
    // Claims an end bar at the start without setting one. Path and hit must then work from the
    // bar's own lines.
    m_bar.setHaveStartEnd(true);
    ZuSBELineBarVO vo = shownBar();
    EXPECT_EQ(m_picture.colourAt({0, -80}), kBarColour);
    double distance = 0;
    EXPECT_EQ(vo.hit(kLineBars, {0, -80}, false, distance, kLengthTolerance), &vo);
}

TEST_F(LineBarVOTest, TakesTheThirdSideForBothEnds)
{
    const ZuSBELineHookBarEO hook(zu::Hook90, "5");
    m_bar.setEndHook(&hook);
    // The lines of the new end hook have to be calculated before the view object can take them
    // over.
    m_bar.calcHookLines();
    ZuSBELineBarVO vo = shownBar();
    // Indexed by side: a hook has two curves, one end gives 2 and side 3 gives 4. The values 0 and
    // 4 name no end and give an empty list.
    const int curvesOfSide[] = {0, 2, 2, 4, 0};
    for (int side = 0; side < 5; ++side)
        EXPECT_EQ(vo.createHookLines(side)->CoedgeCount(), curvesOfSide[side]) << side;

    hxr::CCoedgeList path;
    // The bar has an end bar at its end alone, so the start adds nothing and both ends together
    // add one curve.
    vo.addLineEndBarLine(path, RUVEditingStart);
    EXPECT_EQ(path.CoedgeCount(), 0);
    vo.addLineEndBarLine(path, ZuSBELineBarVO::kBothEnds);
    EXPECT_EQ(path.CoedgeCount(), 1);

    vo.setHitPart(ZuSBELineBarVO::kBothEnds);
    // Two ends do not name a single end bar, so the answer is null even though one exists.
    EXPECT_EQ(vo.getSelectedEndBar(), nullptr);
}

// Bars laid on columns with chamfered and rounded corners. The columns are symmetrical, so their bars must be, too.

#include "DomainModel/Services/SectionEdits.h"
#include "DomainModel/Services/ZuSBEViewerService.h"
#include "DomainModel/ZuSBECommon/BarCircles.h"
#include "PlaneAlgorithms/CurveDistance.h"
#include "StaticTexts/Messages.h"
#include "Support/ShownMessages.h"

namespace {

using Point = hxr::CVec2<double>;
using outlines::kQuarterCircle;
using outlines::withCutCorners;

// The least distance, in millimetres, between the concrete edge and the surface of the steel in
// these columns.
constexpr double kCover = 25;

// A column with an outline of its own and no bars. The outline is put into the samples before the
// base class loads the section, so the section starts with it. The bars of the sample are then
// deleted, and the recalculation clears what they had left in the guide lines.
class Column : public EditedSection
{
public:
    explicit Column(const std::vector<outlines::Corner>& corners)
        : EditedSection(samplesWith(corners), sample::kRectangularColumn)
    {
        section().deleteAllBars();
        recalculate();
    }

    // Applies the label to all vertical bars, so a second call replaces the bars of the first
    // instead of adding to them.
    void typeLabel(const QString& text)
    {
        EXPECT_TRUE(facade().editBarsByEditLabel(text, EditLabelAllVertBars, {}));
        recalculate();
    }

    // The service gets no text, only the section, so the current bar info must be set first. The
    // result is handed back after the recalculation, and the test decides what it should be.
    bool layCornerBars(const QString& text)
    {
        section().setCurSBEBarInfo(text, PointBar);
        const bool isLaid = ZuSBEViewerService::createCornerBars(&section(), {});
        recalculate();
        return isLaid;
    }

    // Counts bars by their position in the section's list, not by id; index must be less than
    // their number.
    Point at(int index) { return (*std::next(section().getPointBars().begin(), index))->getPoint(0); }

private:
    // Static, because it runs before the base class exists. It hands over the samples it has
    // changed, so other tests keep theirs.
    static std::unique_ptr<SampleSections> samplesWith(const std::vector<outlines::Corner>& corners)
    {
        auto samples = std::make_unique<SampleSections>();
        samples->members().setOutline(pelk::ElementId(sample::kRectangularColumn),
                                      *hxr::CRefPtr(outlines::make(corners)));
        return samples;
    }
};

// Side by side, in the cover, and mirrored at both axes
void expectSoundBars(Column& column, std::size_t count)
{
    const std::list<ZuSBEPointBarEO*>& bars = column.section().getPointBars();
    EXPECT_EQ(bars.size(), count);
    // Filled bar by bar, so each one is compared with those before it and each pair is looked at
    // once. The test must come before add, or a bar would overlap itself.
    BarCircles circles;
    for (const ZuSBEPointBarEO* bar : bars) {
        const Point place = bar->getPoint(0);
        SCOPED_TRACE(testing::Message() << "bar at " << place.x << ", " << place.y);
        EXPECT_FALSE(circles.overlaps(place, bar->getDiameter(0)));
        circles.add(place, bar->getDiameter(0));
        // Measured from the surface of the bar: the centre of a C20 must be at least 25 + 10 = 35
        // from the edge.
        EXPECT_GE(tqv::minDistance(place, column.outline().getPolygon()) - bar->getDiameter(0) / 2,
                  kCover - hxr::g_DistEpsilon);
        // A bar on an axis is its own mirror image. Only places are compared, not diameters.
        for (const Point& mirrored : {Point(-place.x, place.y), Point(place.x, -place.y)}) {
            EXPECT_TRUE(std::ranges::any_of(bars, [&](const ZuSBEPointBarEO* other) {
                return other->getPoint(0).IsEqualTo(mirrored, hxr::g_DistEpsilon);
            }));
        }
    }
}

} // namespace

TEST(CutCorners, GetOneBarWhereThereIsNoRoomForTwo)
{
    constexpr double kStraight = 0;
    const struct
    {
        double cut;
        double bulge;
        int cornerBars; // of the label 8C20; the others stand on the sides
    } cases[] = {{1, kStraight, 4},       {5, kStraight, 4},       {10, kStraight, 4},
                 {15, kStraight, 4},      {20, kStraight, 4},      {30, kStraight, 4},
                 {65, kStraight, 8},      {5, kQuarterCircle, 4},  {30, kQuarterCircle, 4},
                 {40, kQuarterCircle, 4}, {55, kQuarterCircle, 4}, {100, kQuarterCircle, 8},
                 {150, kQuarterCircle, 8}};
    // Both ways round, so that a rule favouring width over height would show.
    for (const auto& [width, height] : {std::pair(600, 400), std::pair(400, 600)}) {
        for (const auto& c : cases) {
            SCOPED_TRACE(testing::Message() << width << " x " << height << ", " << c.cut << ", " << c.bulge);
            Column column(withCutCorners(width, height, c.cut, c.bulge));
            column.typeLabel("8C20");
            expectSoundBars(column, 8);
            EXPECT_EQ(column.section().getPointBarsByBizType(ColumnCornerBar).size(), c.cornerBars);

            for (const int count : {12, 16}) {
                // Applies to the cut of 150 only; 100 is still tried with 12 and 16 bars.
                if (c.cut > 100) // the sides are too unlike for equal shares
                    break;
                column.typeLabel(QString("%1C20").arg(count));
                expectSoundBars(column, count);
            }
            column.typeLabel("4C25"); // fewer than corners
            expectSoundBars(column, 4);
            EXPECT_EQ(column.section().getPointBarsByBizType(ColumnCornerBar).size(),
                      c.cornerBars == 4 ? 4 : 0); // in the middle of a longer one they are side bars
            column.typeLabel("4C12");             // the same bars, thinner
            expectSoundBars(column, 4);

            // Starts from an empty column, to lay corner bars without a label before. The 4 in the
            // text isn't the number laid: with a cut of 65, 4C20 gives eight bars, two at each
            // chamfer.
            Column other(withCutCorners(width, height, c.cut, c.bulge));
            for (const char* text : {"4C20", "4C32"}) { // the last one goes on
                EXPECT_TRUE(other.layCornerBars(text));
                expectSoundBars(other, c.cornerBars);
            }
        }
    }
}

// Both move the guide lines inwards: where two bars had room at a corner, one place can be left.
TEST(CutCorners, KeepTheirBarsApartInAHoopAndWhenTheyBecomeThicker)
{
    for (const double bulge : {0.0, kQuarterCircle}) {
        // Steps of 5 pass through the range where corners change from one bar to two, for both
        // diameters.
        for (int cut = 5; cut <= 100; cut += 5) {
            SCOPED_TRACE(testing::Message() << cut << ", " << bulge);
            Column column(withCutCorners(400, 600, cut, bulge));
            column.typeLabel("8C20");
            ASSERT_TRUE(column.addLineBar("C10@100", {}, {"(-100|0|W)\\(100|0|W)\\L"}));
            expectSoundBars(column, 8);
            // The bars become thicker while the hoop is already there, so both effects on the
            // guide lines add up.
            column.typeLabel("8C32");
            expectSoundBars(column, 8);
        }
    }
}

TEST(CutCorners, AreToldFromSides)
{
    const auto almostRound = [](int sides) {
        std::vector<outlines::Corner> corners;
        for (int i = 0; i < sides; ++i) {
            // The half step keeps corners off the axes, and the outline stays symmetrical after
            // rounding. Of 8 corners the first is (370, 153) and the second (153, 370). The side
            // between them is about 306.9 long, the upright one next to it 306, so sides differ a
            // little although all are meant alike.
            const double angle = 2 * std::numbers::pi * (i + 0.5) / sides;
            corners.push_back({std::round(400 * std::cos(angle)), std::round(400 * std::sin(angle))});
        }
        return corners;
    };
    const struct
    {
        const char* name;
        std::vector<outlines::Corner> outline;
        int bars;
    } cases[] = {
        {"one cut corner", {{-199, -300}, {200, -300}, {200, 300}, {-200, 300}, {-200, -299}}, 8},
        {"inner corners cut a little", outlines::withCutInnerCorners(outlines::kCross, 30), 12},
        {"inner corners cut", outlines::withCutInnerCorners(outlines::kCross, 65), 16},
        {"inner corners rounded", outlines::withCutInnerCorners(outlines::kCross, 75, kQuarterCircle), 16},
        {"24 sides in whole millimetres", almostRound(24), 24},
        {"8 sides, and a bar more on every other", almostRound(8), 12}};
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        Column column(c.outline);
        column.typeLabel(QString("%1C16").arg(c.bars));
        expectSoundBars(column, c.bars);
    }
}

// One bar for each haunch then, so that no end of an arm stays empty.
TEST(CutCorners, LeaveOuterCornersTheirBarsWhenThereAreFewerThanCorners)
{
    // With this cut the outline has 16 corners for 12 bars: the 8 outer ones keep theirs, and 4
    // remain for the inner ones.
    Column column(outlines::withCutInnerCorners(outlines::kCross, 65));
    column.typeLabel("12C20");
    expectSoundBars(column, 12);
    for (const Point& corner :
         {Point(125, 325), {-125, 325}, {325, 125}, {325, -125}}) { // the others are mirrored
        // A C20 with its cover stands 35 from both edges, so about 49.5 from the corner itself. A
        // limit of 50 accepts that place and hardly any other.
        EXPECT_TRUE(std::ranges::any_of(
            column.section().getPointBars(),
            [&](const ZuSBEPointBarEO* bar) { return bar->getPoint(0).DistanceTo(corner) < 50; }))
            << corner.x << ", " << corner.y;
    }
}

TEST(CutCorners, AHoopRunsStraightAroundTheirBars)
{
    const std::pair<double, double> cases[] = {
        {10, 0}, {20, 0}, {30, 0}, {45, 0}, {40, kQuarterCircle}, {55, kQuarterCircle}};
    for (const auto& [cut, bulge] : cases) {
        SCOPED_TRACE(testing::Message() << cut << ", " << bulge);
        Column column(withCutCorners(400, 600, cut, bulge));
        ASSERT_TRUE(column.layCornerBars("4C20"));
        for (int side = 1; side < 8; side += 2) // in line with the corner bars
            column.add("1C20", QString("G%1|0.3|SC").arg(side));
        const std::list<ZuSBEPointBarEO*>& bars = column.section().getPointBars();
        // The first and the third corner bar lie opposite each other. They head the list because
        // they were laid before the side bars.
        const ZuSBELineBarEO* hoop =
            column.addHoop("C10@100", bars.front()->getSBEID(), (*std::next(bars.begin(), 2))->getSBEID());
        ASSERT_TRUE(hoop);
        for (int i = 0; i < hoop->getLineCount(); ++i) {
            const hxr::CCurve2d& side = *hoop->getLine(i);
            const Point way = side.EndPoint() - side.StartPoint();
            // One of the two parts of the way must be zero, so each side is level or upright and
            // none follows a chamfer.
            EXPECT_NEAR(std::min(std::abs(way.x), std::abs(way.y)), 0, hxr::g_DistEpsilon);
            // The 5 is half the diameter of the C10.
            for (const Point& point : {side.StartPoint(), side.EndPoint()})
                EXPECT_GE(tqv::minDistance(point, column.outline().getPolygon()) - 5,
                          kCover - hxr::g_DistEpsilon);
            // 5 + 10 = 15 is the distance at which the C10 and a C20 touch. Bounded measures to
            // the side itself, not to its extension beyond the corners.
            for (const ZuSBEPointBarEO* bar : bars)
                EXPECT_GE(tqv::distanceToCurve(bar->getPoint(0), &side, hxr::Extent::Bounded),
                          15 - hxr::g_DistEpsilon);
        }
    }
}

// Its guide lines lie deeper only as long as a hoop runs straight along corner bars and side bars.
TEST(CutCorners, LeaveTheSideBarsTheirCoverWithoutAHoop)
{
    for (const auto& [cut, bulge] :
         {std::pair(20, 0.0), {45, 0.0}, {30, kQuarterCircle}, {60, kQuarterCircle}}) {
        SCOPED_TRACE(testing::Message() << cut << ", " << bulge);
        Column column(withCutCorners(500, 600, cut, bulge));
        column.typeLabel("16C20");
        int heavyRings = 0;
        for (const ZuSBEPointBarEO* bar : column.section().getPointBars()) {
            // Checked from both sides: without a hoop a C20 must stand at exactly 35, not deeper.
            EXPECT_NEAR(tqv::minDistance(bar->getPoint(0), column.outline().getPolygon()), kCover + 10, 0.01);
            heavyRings += bar->pileState(0);
        }
        EXPECT_EQ(heavyRings, 8); // every second one
        const auto places = column.places();
        ZuSBELineBarEO* hoop = column.addLineBar("C10@100", {}, {"(-100|0|W)\\(100|0|W)\\L"});
        ASSERT_TRUE(hoop);
        expectSoundBars(column, 16);
        // Taking the hoop away must bring each bar back to where it was, so nothing of its effect
        // may remain in the section.
        column.remove({hoop});
        EXPECT_TRUE(column.standsAt(places));
    }
}

TEST(CutCorners, ABarInTheMiddleOfALongOneMovesNoOther)
{
    Column column(withCutCorners(500, 600, 70));
    const ZuSBEPointBarEO& sideBar = column.add("1C20", "(G1)|0.5|SC");
    // Copied before the next bar is added, because the reference would show the new place. The
    // comparison is exact.
    const Point place = sideBar.getPoint(0);
    column.add("1C20", "G2|M");
    EXPECT_EQ(sideBar.getPoint(0), place);
}

TEST(CutCorners, TakeTheBarsThatTheSidesHaveNoRoomFor)
{
    // The roundings leave only 400 - 2 * 195 = 10 mm of each side, less than a single C20 is wide.
    // All eight bars must still be laid.
    Column column(withCutCorners(400, 400, 195, kQuarterCircle));
    column.typeLabel("8C20");
    EXPECT_EQ(column.section().getPointBars().size(), 8u);
}

TEST(CornerBars, FillAllCorners)
{
    Column octagon(withCutCorners(600, 600, 175));
    EXPECT_TRUE(octagon.layCornerBars("4C25"));
    expectSoundBars(octagon, 8);
    // Five corners, one of them cut off. The outline isn't symmetrical, so only the number is
    // checked.
    Column oneChamfer({{-300, -300}, {300, -300}, {300, 150}, {150, 300}, {-300, 300}});
    EXPECT_TRUE(oneChamfer.layCornerBars("4C25"));
    EXPECT_EQ(oneChamfer.section().getPointBars().size(), 5u);
}

// By the lengths of the sides before the new bars move their guide lines
TEST(SideBars, AreSharedAlikeAmongOppositeSides)
{
    Column column({{-225, -150}, {225, -150}, {225, 150}, {-225, 150}});
    // Four bars take the corners and eight are left for the sides. The mirror check fails if
    // opposite sides get different numbers.
    column.typeLabel("12C25");
    expectSoundBars(column, 12);
}

// Without a hoop the corners are at (171, 271); with a C28 they go to (161, 261).
TEST(CornerBars, AreLaidWhereNoOtherBarIsInTheWay)
{
    const struct
    {
        const char* place;
        int cornerBars;
    } cases[] = {{"148|-248|W", 3}, {"100|-200|W", 4}, {"171|-271|W", 3}};
    // The C16 and a C28 need (16 + 28) / 2 = 22 between their centres. From (148, -248) to the new
    // corner (161, -261) it is about 18.4 and from (171, -271) about 14.1, so that corner stays
    // empty. From (100, -200) it is about 86, and all four are laid.
    for (const auto& c : cases) {
        SCOPED_TRACE(c.place);
        Column column({{-200, -300}, {200, -300}, {200, 300}, {-200, 300}});
        column.add("1C16", c.place);
        // Must exist before the bars are laid, to catch what is shown meanwhile. A corner left out
        // gives one message, yet the call still reports success.
        const ShownMessages messages;
        EXPECT_TRUE(column.layCornerBars("4C28"));
        EXPECT_EQ(column.section().getPointBarsByBizType(ColumnCornerBar).size(), c.cornerBars);
        EXPECT_EQ(messages.takeAll(), c.cornerBars < 4 ? QStringList{kBarAlreadyThere} : QStringList());
        // The C16 was added first, so it is at position 0.
        const Point other = column.at(0);
        for (const ZuSBEPointBarEO* bar : column.section().getPointBars())
            EXPECT_TRUE(bar->getPoint(0) == other || bar->getPoint(0).DistanceTo(other) >= 22);
    }
}

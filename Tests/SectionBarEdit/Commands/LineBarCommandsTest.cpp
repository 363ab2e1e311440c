// The commands that draw line bars, and whole members reinforced by hand. The rectangular column has corner bars
// at (±155, ±255), side bars at (±155, 0) and a hoop around them.

#include "Application/ZuSBEAppService.h"
#include "Modeling/DebugMessageMgr.h"
#include "SectionBarEdit/Commands/PreviewProbe.h"
#include "SectionBarEdit/FrameProbe.h"
#include "Support/BuiltFromSection.h"
#include "Widgets/TQVOffsetInput.h"

#include <gtest/gtest.h>

namespace {

using Point = CanvasDriver::Point;
using Points = std::vector<Point>;

// Compared as a whole list, so it also proves that the refusal was told just once and that nothing
// else was.
const QStringList kAlreadyThere = {"箍筋重合，请重新绘制"};
const Point kLowerLeft(-155, -255), kLowerRight(155, -255), kLeft(-155, 0), kRight(155, 0),
    kUpperLeft(-155, 255), kUpperRight(155, 255);

// Opens the line bar tools, sets the description of the bars to come and only then starts the
// drawing tool. Commands begun by an earlier call are not ended explicitly here.
void start(CanvasDriver& editor, const char* action, const QString& text = "C10@100")
{
    editor.press("m_acLineBar");
    editor.typeBarInfo(text);
    ASSERT_TRUE(editor.press(action));
}

void clickAll(CanvasDriver& editor, const Points& points)
{
    for (const Point& point : points)
        editor.click(point);
}

// One point per piece, halfway between its ends: a leg from (-170, -270) to (170, -270) gives (0,
// -270). For an arc this is the middle of its chord. The result does not depend on the direction
// of a path, and for a closed one not on where it starts if the order is ignored.
Points middlesOf(const ZuSBELineBarEO& bar)
{
    Points middles;
    for (int i = 0; i < bar.getLineCount(); ++i)
        middles.push_back((bar.getLine(i)->StartPoint() + bar.getLine(i)->EndPoint()) * 0.5);
    return middles;
}

// In any order
testing::AssertionResult areSame(const Points& points, const Points& expected)
{
    // Lists of different length are never a permutation of each other, so missing and surplus
    // points fail, too.
    if (std::ranges::is_permutation(points, expected, [](Point a, Point b) { return a.IsEqualTo(b, 0.01); }))
        return testing::AssertionSuccess();
    auto failure = testing::AssertionFailure();
    // Prints the points found in the first line and the expected ones in the second.
    for (const Points* list : {&points, &expected}) {
        failure << "\n";
        for (const Point& point : *list)
            failure << "(" << point.x << ", " << point.y << ") ";
    }
    return failure;
}

// Works on the rectangular column, whose own hoop stays in place unless a test clears it. Tests
// therefore count with added() and look at last(), the line bar laid most recently.
class LineBarCommands : public testing::Test
{
protected:
    int added() const { return int(editor.section().getLineBars().size()) - m_formerCount; }
    const ZuSBELineBarEO& last() const { return *editor.section().getLineBars().back(); }
    void keepPicture(const QString& name)
    {
        editor.picture().save(PICTURE_FOLDER "/Command_" + name + ".png");
    }

    CanvasDriver editor{sample::kRectangularColumn};
    // Must stay below `editor`: members are initialised in the order of their declaration, and the
    // count is read from the open section.
    const int m_formerCount = editor.section().getLineBars().size();
};

TEST_F(LineBarCommands, ARectangleRunsAroundItsBarsAndIsNotLaidTwice)
{
    start(editor, "m_acLineDrawRect");
    // The second click on the same bar is no opposite corner, so the tool still waits for one.
    clickAll(editor, {kLowerLeft, kLowerLeft});
    EXPECT_EQ(editor.step(), 1);
    editor.move(kRight);
    keepPicture("Rectangle");
    editor.click(kRight);
    ASSERT_EQ(added(), 1);
    // The hoop lies 15 outside the bar centres: 10 for half of a C20 bar and 5 for half of its own
    // C10. So it spans x from -170 to 170 and y from -270 to 15, and the upright legs have their
    // middle at -127.5.
    EXPECT_TRUE(areSame(middlesOf(last()), {{0, -270}, {170, -127.5}, {0, 15}, {-170, -127.5}}));
    EXPECT_FALSE(last().getStartHookLines().empty());

    clickAll(editor, {kLowerLeft, kRight});
    EXPECT_EQ(editor.takeMessages(), kAlreadyThere);
    EXPECT_EQ(added(), 1);
    // The first right click only drops the corner just picked, the second one ends the tool.
    editor.click(kLeft);
    editor.rightClick();
    EXPECT_EQ(editor.command(), CmdLineBarRectangle);
    editor.rightClick();
    EXPECT_EQ(editor.command(), CmdRoot);
}

TEST(HoopOnAnother, IsRefusedWhereAThickerBarKeepsBothOff)
{
    CanvasDriver editor(sample::kParapet);
    editor.section().clearLineBars();
    // The bars were removed directly from the section, past the commands, so the canvas has to
    // calculate and save its data anew.
    editor.canvas().calcAndSaveSectionEditData();
    editor.press("m_acPointBar");
    editor.typeBarInfo("1C20");
    ASSERT_TRUE(editor.press("m_acPointDrawPoint"));
    const Points corners = editor.pointBarPlaces();
    // Puts a C20 bar halfway between two corners, where it keeps a hoop away from the straight
    // line between them.
    editor.click((corners[1] + corners[2]) * 0.5);
    ASSERT_EQ(editor.pointBarPlaces().size(), 5u);
    // The two diagonals of the same four corners, so the second rectangle would lie on the first.
    for (const auto& [first, second] : {std::pair(0, 2), std::pair(3, 1)}) {
        // Checked at the start of each pass, so in the second one it shows that the first hoop was
        // laid without a message. The single message at the end belongs to the second hoop.
        EXPECT_EQ(editor.takeMessages(), QStringList());
        start(editor, "m_acLineDrawRect", "C10@200");
        editor.click(editor.pointBarPlaces()[first]);
        editor.click(editor.pointBarPlaces()[second]);
        editor.key(Qt::Key_Escape);
        EXPECT_EQ(editor.section().getLineBars().size(), 1u);
    }
    EXPECT_EQ(editor.takeMessages().size(), 1);
}

TEST(HoopOnAnother, IsRefusedWhateverItsFirstBarAndDirection)
{
    // `bars` holds indexes into pointBarPlaces(). On the rectangular column 0 to 3 are the
    // corners, with 0 and 2 opposite each other, and 4 and 5 are the side bars.
    struct Hoop
    {
        const char* tool;
        std::vector<int> bars; // in the section's order
        const char* text = "C10@100";
    };
    const Hoop clockwise{"m_acLineDrawLine", {0, 3, 2, 1, 0}};
    const struct
    {
        const char* name;
        int member;
        Hoop first, second;
    } cases[] = {
        {"rectangle over a path", sample::kRectangularColumn, clockwise, {"m_acLineDrawRect", {0, 2}}},
        {"other corners", sample::kRectangularColumn, clockwise, {"m_acLineDrawRect", {3, 1}}},
        {"thicker", sample::kRectangularColumn, clockwise, {"m_acLineDrawRect", {0, 2}, "C14@100"}},
        {"through the side bars, too",
         sample::kRectangularColumn,
         {"m_acLineDrawLine", {5, 3, 2, 1, 0, 5}},
         {"m_acLineDrawLine", {4, 2, 3, 0, 1, 4}}},
        {"circle through other bars",
         sample::kCircularColumn,
         {"m_acLineDraw3PtCir", {0, 2, 4}},
         {"m_acLineDraw3PtCir", {1, 3, 5}}},
        {"circle, backwards",
         sample::kCircularColumn,
         {"m_acLineDraw3PtCir", {0, 2, 4}},
         {"m_acLineDraw3PtCir", {5, 3, 1}}},
    };
    // Each case lays two hoops that run along the same line but differ in tool, first bar,
    // direction or thickness. The first must be accepted in silence and the second refused.
    for (const auto& [name, member, first, second] : cases) {
        SCOPED_TRACE(name);
        CanvasDriver editor(member);
        editor.section().clearLineBars();
        editor.canvas().calcAndSaveSectionEditData();
        editor.canvas().ortho(false);
        for (const Hoop* hoop : {&first, &second}) {
            EXPECT_EQ(editor.takeMessages(), QStringList());
            start(editor, hoop->tool, hoop->text);
            // The places are read again for each click, because a laid hoop can move the bars.
            for (const int bar : hoop->bars)
                editor.click(editor.pointBarPlaces().at(bar));
            // A path is laid only by the right click. Rectangle and circle are already laid by
            // their last point.
            editor.rightClick();
            editor.key(Qt::Key_Escape);
            EXPECT_EQ(editor.section().getLineBars().size(), 1u);
        }
        EXPECT_EQ(editor.takeMessages(), kAlreadyThere);
    }
}

TEST_F(LineBarCommands, AClosedPathLaidAgainRestartsAtItsLastPoint)
{
    start(editor, "m_acLineDrawLine");
    editor.canvas().ortho(false);
    // Five clicks for three legs: the repeated kRight must not make a leg without length, and the
    // return to kLowerLeft closes the path.
    const Points triangle = {kLowerLeft, kRight, kRight, kUpperLeft, kLowerLeft};
    clickAll(editor, triangle);
    editor.rightClick();
    ASSERT_EQ(added(), 1);
    EXPECT_EQ(last().getLineCount(), 3);
    EXPECT_EQ(last().getSegPolyType(), zu::SegPolyClosed);
    EXPECT_FALSE(last().getbarArr().contains(ZuSBEBarEO::kNoID)) << "the mouse is no place of its path";

    clickAll(editor, triangle);
    editor.rightClick();
    EXPECT_EQ(editor.takeMessages(), kAlreadyThere);
    // One click is enough for a new line, because the refused path has left its last point,
    // kLowerLeft, as the start of the next.
    editor.click(kUpperRight);
    editor.rightClick();
    ASSERT_EQ(added(), 2);
    EXPECT_NEAR((last().getLine(0)->StartPoint() - kLowerLeft).Length(), 15, 0.01);
}

TEST_F(LineBarCommands, F4TakesThePathToTheOtherSideOfItsBars)
{
    start(editor, "m_acLineDrawLine");
    Points middles;
    for (const int presses : {1, 2}) {
        // Picked 3 beside the centre, which still catches the bar.
        editor.click(kLeft + Point(3, 0));
        editor.move(kRight);
        for (int i = 0; i < presses; ++i)
            editor.key(Qt::Key_F4);
        editor.click(kRight);
        editor.rightClick();
        middles.push_back(middlesOf(last()).front());
    }
    // One press and two presses must end on opposite sides, 15 above and below the bar centres.
    // The comparison does not tell which is which.
    EXPECT_TRUE(areSame(middles, {{0, 15}, {0, -15}}));
}

// Left alone, a path along the outline lies outside its bars, from whichever side the first one was picked.
TEST_F(LineBarCommands, TheFirstF4AlwaysChangesTheSide)
{
    start(editor, "m_acLineDrawLine");
    for (const auto& [from, to] : {std::pair(kLeft, kUpperLeft), {kRight, kUpperRight}}) {
        // The same shift points into the section at the left bar and out of it at the right one,
        // so both ways of picking are covered.
        editor.click(from + Point(3, 0));
        editor.move(to);
        editor.key(Qt::Key_F4);
        editor.click(to);
        editor.rightClick();
        // 155 - 15 = 140 is the inner side. A path left on the outside would lie at 170.
        EXPECT_NEAR(std::abs(middlesOf(last()).front().x), 140, 0.01) << from.x;
    }
}

TEST(LineBarPreview, ThePathIsLaidOnTheSideThatWasShown)
{
    for (const int member : {sample::kRectangularColumn, sample::kEave}) {
        // Each pair of bars is tried in both directions, and below with the mouse on either side
        // of the bars, as all of these could influence the choice of the side.
        for (const auto& [from, to] : {std::pair(0, 2), {2, 0}, {1, 4}, {4, 1}, {4, 5}, {5, 4}}) {
            for (const Point& aside : {Point(2, 0), Point(-2, 0)}) {
                SCOPED_TRACE(testing::Message() << member << ": " << from << " to " << to << ", " << aside.x);
                // A fresh canvas each time, so that no line bar of an earlier round has moved the
                // bars.
                CanvasDriver editor(member);
                start(editor, "m_acLineDrawLine");
                editor.canvas().ortho(false);
                const Points bars = editor.pointBarPlaces();
                editor.click(bars[from] + aside);
                editor.move(bars[to] + aside);
                const hxr::CCurve2d& line = *shownPath(editor)->GetCurve(0);
                // Kept as a point of its own before the clicks, which change the preview that
                // `line` refers to.
                const Point shown = (line.StartPoint() + line.EndPoint()) * 0.5;
                editor.leftClick();
                editor.rightClick();
                // A thicker line bar can move the point bars a little; the other side is 20 or more away.
                EXPECT_LT(middlesOf(*editor.section().getLineBars().back()).front().DistanceTo(shown), 7);
            }
        }
    }
}

TEST_F(LineBarCommands, ARightClickKeepsTheSideThatIsShown)
{
    // Clearing the hoop lets the bars move outwards by its thickness of 10, from 155 to 165 and
    // from 255 to 265.
    const Point lowerLeft(-165, -265), lowerRight(165, -265), upperRight(165, 265); // without the hoop
    const struct
    {
        const char* name;
        Points clicks;
        std::optional<Point> mouse;
        double firstLeg; // above its bars
    } cases[] = {
        {"no move", {lowerLeft, lowerRight}, {}, -15},
        {"still on the last bar", {lowerLeft, lowerRight}, lowerRight + Point(2, 2), -15},
        {"turning inwards", {lowerLeft, lowerRight}, Point(100, -140), -15},
        {"turning outwards", {lowerLeft, lowerRight}, Point(100, -290), 15},
        {"closed", {lowerLeft + Point(-3, 0), lowerRight, upperRight, lowerLeft}, Point(60, -140), -15},
        {"closed, picked from the other side",
         {lowerLeft + Point(3, 0), lowerRight, upperRight, lowerLeft},
         Point(60, -140),
         -15},
    };
    // The point under the mouse counts as the next point of the path and can change its side: the
    // line bends around its last bar. Going up from the lower right bar, it wraps that bar from
    // below (-15). Going down, it wraps it from above (15). A closed path has no next point, so
    // the mouse has no say there.
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        editor.key(Qt::Key_Escape);
        editor.section().clearLineBars();
        editor.canvas().calcAndSaveSectionEditData();
        start(editor, "m_acLineDrawLine");
        editor.canvas().ortho(false);
        clickAll(editor, c.clicks);
        // Without a mouse place, the preview is checked as the last click left it.
        if (c.mouse)
            editor.move(*c.mouse);
        EXPECT_NEAR(shownPath(editor)->GetCurve(0)->StartPoint().y - editor.pointBarPlaces()[0].y, c.firstLeg,
                    0.01);
        editor.rightClick();
        // The first bar's place is read again, because the laid line can have moved it since the
        // preview was measured.
        EXPECT_NEAR(middlesOf(last()).front().y - editor.pointBarPlaces()[0].y, c.firstLeg, 0.01);
    }
}

TEST_F(LineBarCommands, ABarUnderTheMouseLeavesAClosedPathAlone)
{
    start(editor, "m_acLineDrawLine");
    // The corners are clear of the bars, so the path runs through the clicked points themselves
    // with no distance of 15. The last click closes it, and the bar under the mouse must then not
    // pull it aside.
    clickAll(editor, {{0, 0}, {100, 0}, {100, 100}, {0, 100}, {0, 0}});
    editor.move(kLowerRight);
    EXPECT_NEAR(shownPath(editor)->GetCurve(0)->StartPoint().y, 0, 0.01);
    editor.rightClick();
    EXPECT_TRUE(areSame(middlesOf(last()), {{50, 0}, {100, 50}, {50, 100}, {0, 50}}));
}

TEST_F(LineBarCommands, ADoubleClickGivesOnePoint)
{
    start(editor, "m_acLineDrawRect");
    editor.click(kLeft);
    editor.doubleClick(kUpperRight);
    EXPECT_EQ(added(), 1);
    // A second click counted from the double click would have begun another rectangle and left the
    // step at 1.
    EXPECT_EQ(editor.step(), 0);

    start(editor, "m_acLineDrawLine");
    // Ortho makes a doubled point visible: the first click goes level to x = 100, and a second one
    // at the same place would add an upright leg to y = 100.
    editor.canvas().ortho(true);
    editor.click(kLeft);
    editor.doubleClick({100, 100});
    editor.rightClick();
    EXPECT_EQ(last().getLineCount(), 1);
}

TEST_F(LineBarCommands, APathEndsOnItsOwnLegWhereItWasClicked)
{
    ASSERT_TRUE(editor.open(sample::kAirDefence));
    // The answer has to be waiting before the button is pressed, because the question comes up
    // during the press.
    editor.answerNext(VestraStandardDialog::Yes);
    ASSERT_TRUE(editor.press("m_acClear"));
    start(editor, "m_acLineDrawLine", "C8@200");
    editor.canvas().ortho(false);
    // The last point lies on the first leg, but at neither of its ends nor at its middle x = -50.
    // It must stay there and not jump to one of them.
    clickAll(editor, {{-400, 0}, {300, 0}, {300, -100}, {-152, 0}});
    editor.rightClick();
    ASSERT_EQ(last().getLineCount(), 3);
    // Compared with the place that the driver reports as reached, as the mouse need not hit -152
    // exactly.
    EXPECT_NEAR(last().getLine(2)->EndPoint().x, editor.reached({-152, 0}).x, 0.4);
}

// The grid catches the mouse from 15 pixels away. Its crossings at 200 lie beside the guide line here.
TEST_F(LineBarCommands, AGuideLineCountsBeforeTheGridUnlessTheLineBeganOnIt)
{
    // The outline is given from a corner at (0, 0), while the clicks below count from the middle
    // of the section.
    ASSERT_TRUE(editor.session().setOutline(editor.samples().element(sample::kRectangularColumn),
                                            {{0, 0}, {480, 0}, {480, 600}, {0, 600}}));
    editor.settle();
    start(editor, "m_acLineDrawLine");
    editor.canvas().ortho(false);
    const Point mouse(195, 93);
    // The same mouse place gives two results, depending on the start. From (0, 0) the line goes to
    // the crossing at (200, 100), 5 and 7 away from the mouse. From (0, -255) it stays at (195,
    // 93).
    for (const auto& [from, end] : {std::pair(Point(0, 0), Point(200, 100)), {{0, -255}, mouse}}) {
        clickAll(editor, {from, mouse});
        editor.rightClick();
        EXPECT_TRUE(last().getLine(0)->EndPoint().IsEqualTo(end, 1));
    }
}

TEST_F(LineBarCommands, ArcsMixWithStraightPiecesAndCanBeTakenBack)
{
    start(editor, "m_acLineDrawLine");
    clickAll(editor, {kLowerLeft, kLeft});
    editor.press("m_acLineDraw3PtArc");
    clickAll(editor, {kUpperLeft, kUpperRight});
    // Takes back the end of the arc at kUpperRight. Otherwise the arc would end there and not at
    // kRight, as checked below.
    editor.click(kUpperRight, Qt::ControlModifier);
    editor.click(kUpperLeft);
    editor.move(kRight);
    keepPicture("Arc");
    // kRight ends the first arc. kLowerRight is only the middle point of another one, which never
    // gets its end.
    clickAll(editor, {kRight, kLowerRight});
    editor.press("m_acLineDrawLine"); // drops the middle point of the second arc, and nothing else
    editor.rightClick();
    ASSERT_EQ(added(), 1);
    ASSERT_EQ(last().getLineCount(), 2);
    EXPECT_EQ(last().getLine(1)->Type(), hxr::CCurve2d::CircularArc);
    EXPECT_NEAR((last().getLine(1)->EndPoint() - kRight).Length(), 15, 0.01);
}

TEST_F(LineBarCommands, TheThirdPointMakesACircle)
{
    start(editor, "m_acLineDraw3PtCir");
    // The third click repeats the first bar and does not count. If it did, the last click would
    // begin a new circle and the step would not be back at 0.
    clickAll(editor, {kLeft, kRight, kLeft, kUpperRight});
    ASSERT_EQ(added(), 1);
    EXPECT_EQ(last().getSegPolyType(), zu::SegPolyCircle);
    EXPECT_EQ(editor.step(), 0);
}

TEST_F(LineBarCommands, TypedPointsAreKeptBesideABar)
{
    start(editor, "m_acLineDrawLine");
    // The second point is less than 4 away from the centre of the right bar, where a click would
    // catch the bar. Typed, it stays, which gives the middle (-50 + 152) / 2 = 51.
    for (Point point : {Point(-50, 2), Point(152, 2)})
        editor.canvas().setDynInputPoint(point);
    editor.rightClick();
    ASSERT_EQ(added(), 1);
    EXPECT_TRUE(areSame(middlesOf(last()), {{51, 2}}));
}

TEST_F(LineBarCommands, AClickStillSnapsAfterAKeyInAValueBox)
{
    start(editor, "m_acLineDrawRect");
    for (const Point& corner : {kLowerLeft, kRight}) {
        // Puts the canvas into the state of typing values before each click. The clicks are 3 off
        // in both directions, yet the hoop must be the one drawn from the exact bar centres.
        editor.canvas().setDynDraw(true);
        editor.click(corner + Point(-3, 3));
    }
    ASSERT_EQ(added(), 1);
    EXPECT_TRUE(areSame(middlesOf(last()), {{0, -270}, {170, -127.5}, {0, 15}, {-170, -127.5}}));
}

TEST_F(LineBarCommands, PointsComeFromOrthoOffsetsAndPerpendiculars)
{
    start(editor, "m_acLineDrawLine");
    editor.canvas().ortho(true);
    // The way to kRight is 310 across and 255 up, so ortho makes it level. It ends below the bar
    // at x = 155.
    clickAll(editor, {kLowerLeft, kRight});
    editor.rightClick();
    ASSERT_EQ(added(), 1);
    EXPECT_TRUE(areSame(middlesOf(last()), {{0, -270}}));

    editor.canvas().ortho(false);
    for (const Point& bar : {kLeft, kRight}) {
        // Shift opens a dialog for the distance from the bar, so its answer is set up before the
        // click. Both ends move by (3, 70), to (-152, 70) and (158, 70), with (3, 70) between
        // them.
        editor.answerNext([](const tqv::ShownDialog& shown) {
            static_cast<TQVOffsetInput*>(shown.dialog.data())->setOffset(3, 70);
            return int(QDialog::Accepted);
        });
        editor.click(bar, Qt::ShiftModifier);
    }
    editor.rightClick();
    EXPECT_TRUE(areSame(middlesOf(last()), {{3, 70}}));

    editor.canvas().vertPtHit(true);
    Point typed(-43, 137);
    editor.canvas().setDynInputPoint(typed);
    // The mouse is 2 above the typed point's level. The line still meets the upright at x = 155
    // squarely, at (155, 137), hence the middle (56, 137).
    editor.click(155, 139);
    editor.rightClick();
    EXPECT_TRUE(areSame(middlesOf(last()), {{56, 137}}));
}

TEST_F(LineBarCommands, AnOrthoLineGoesAsFarAsWhatWasPickedInAHigherMember)
{
    editor.press("m_acPointBar");
    editor.typeBarInfo("1C20");
    editor.press("m_acPointDrawPoint");
    editor.click(60, -255);
    start(editor, "m_acLineDrawLine");
    editor.canvas().ortho(true);
    editor.canvas().vertPtHit(false);
    // The second click is 6 off to the side, which ortho takes out, and so only its height of 255
    // is picked.
    clickAll(editor, {{60, -255}, {66, 255}});
    editor.rightClick();
    const Point before = last().getLine(0)->EndPoint();
    ASSERT_TRUE(editor.session().setOutline(editor.samples().element(sample::kRectangularColumn),
                                            {{0, 0}, {400, 0}, {400, 800}, {0, 800}}));
    editor.settle();
    // The member grows by 200, half of it above the middle, so an end tied to the upper side rises
    // by 100. An end kept as a fixed place would not move.
    EXPECT_NEAR(last().getLine(0)->EndPoint().y, before.y + 100, 0.5);
}

TEST_F(LineBarCommands, EndWithTheSectionAndDontStartWithoutOne)
{
    for (const int command : {CmdLineBarRectangle, CmdLineBar, CmdPointBar, CmdLineEndBar, CmdAlignBar}) {
        SCOPED_TRACE(command);
        // The previous pass has closed the section, and the command needs one to start.
        editor.reopen();
        editor.canvas().execute(command, 0);
        editor.click(kLowerLeft);
        ASSERT_EQ(editor.command(), command);
        editor.canvas().getAppService()->closeSection();
        EXPECT_EQ(editor.command(), CmdRoot);
        // The mouse still moves over the canvas when there is no section, and the ended command
        // must not answer.
        editor.move(kRight);

        // Created only now, so the warning found in it comes from the refused start and not from
        // the closing.
        pelk::DebugWarningRecorder warnings;
        editor.canvas().execute(command, 0);
        EXPECT_TRUE(warnings.contains("ZuSBECommandStateFactory::execute", "pSectionBarEO为空"));
        EXPECT_EQ(editor.command(), CmdRoot);
    }
}

// The middle of an L lies in the open air, and two of its corners point to the inside.
TEST(HooksOfALineBar, TurnIntoTheConcrete)
{
    CanvasDriver editor(sample::kLShapedColumn);
    Points corners = editor.pointBarPlaces();
    corners.resize(6); // around the section, the inner one is the fourth
    std::vector<Points> paths = {{corners[4], corners[3]},
                                 {corners[2], corners[3], corners[4]},
                                 {corners[2], corners[3], corners[4], corners[5]}, // encloses nothing
                                 {corners[5], corners[4], corners[3], corners[2]}};
    // Goes around the section from each of the six corners in both directions, which adds twelve
    // closed paths to the four open ones.
    for (int first = 0; first < 6; ++first) {
        paths.push_back(corners);
        std::ranges::rotate(paths.back(), paths.back().begin() + first);
        paths.push_back({paths.back().rbegin(), paths.back().rend()});
        // The pointers are taken after both paths have been added, since push_back may move the
        // elements. Each path then gets its first corner again as its seventh point, which closes
        // it.
        for (Points* path : {&paths.back(), &paths[paths.size() - 2]})
            path->push_back(path->front());
    }
    for (const Points& path : paths) {
        SCOPED_TRACE(testing::PrintToString(path.size()) + " points from " + std::to_string(path[0].x) +
                     ", " + std::to_string(path[0].y));
        editor.key(Qt::Key_Escape);
        editor.section().clearLineBars();
        editor.canvas().calcAndSaveSectionEditData();
        start(editor, "m_acLineDrawLine", "A10@100");
        editor.canvas().ortho(false);
        clickAll(editor, path);
        editor.rightClick();
        const built::Section section = built::builtFrom(editor.section());
        ASSERT_EQ(section.lineBars.size(), 1u);
        ASSERT_EQ(section.lineBars[0].hooks.size(), 2u);
        for (const built::Hook& hook : section.lineBars[0].hooks) {
            // Both ends of the straight tail have to be in the concrete. A hook turned towards the
            // middle of the L's bounding box could end in the open.
            EXPECT_TRUE(built::isInside(hook.tail.front(), section.sides) &&
                        built::isInside(hook.tail.back(), section.sides));
            const Point middle = hook.bend[hook.bend.size() / 2];
            // The bend goes around the bar at one end of the path, at 10 + 5 = 15 from its centre
            // for a C20 bar and an A10 line. Which end the hook belongs to is not known here, so
            // the nearer one counts.
            EXPECT_NEAR(std::min(middle.DistanceTo(path.front()), middle.DistanceTo(path.back())), 15, 0.1);
        }
        for (const built::Fault& fault : built::faultsOf(section))
            ADD_FAILURE() << fault.text;
    }
}

// Clears the member and lays its point bars again; `drawLineBars` gets their places.
void expectSameByHand(int member, const QString& pointBar,
                      const std::function<void(CanvasDriver&, const Points&)>& drawLineBars)
{
    CanvasDriver editor(member);
    // Reads the section at the time of the call: once before the member is cleared and once after
    // it has been drawn again.
    const auto segments = [&] {
        Points all;
        for (const ZuSBELineBarEO* bar : editor.section().getLineBars())
            std::ranges::copy(middlesOf(*bar), std::back_inserter(all));
        return all;
    };
    const Points places = editor.pointBarPlaces();
    const Points middles = segments();
    // The formulas tie each point to the guide lines and are copied as text, because the bars
    // themselves are deleted below.
    QStringList formulas;
    for (const ZuSBEPointBarEO* bar : editor.section().getPointBars())
        formulas += bar->getFormula(0);

    editor.answerNext(VestraStandardDialog::Yes);
    ASSERT_TRUE(editor.press("m_acClear"));
    // Throws away what the clearing said, so that the check at the end covers the drawing alone.
    editor.takeMessages();
    ASSERT_TRUE(editor.section().getAllBars().empty());
    editor.typeBarInfo(pointBar);
    ASSERT_TRUE(editor.press("m_acPointDrawPoint"));
    for (QString formula : formulas) {
        // The guide lines move with the bars that stand on them: aim at where the sample's point is now.
        Point place;
        ASSERT_TRUE(editor.outline().parseToWQNPoint(formula, place));
        editor.click(place);
    }
    editor.rightClick();
    // The places are read after the last point bar is laid, not taken from the sample.
    drawLineBars(editor, editor.pointBarPlaces());
    editor.key(Qt::Key_Escape);
    // Closing and opening again makes the comparison cover what was stored and not just what the
    // canvas holds.
    editor.reopen();

    EXPECT_EQ(editor.takeMessages(), QStringList());
    EXPECT_TRUE(areSame(editor.pointBarPlaces(), places));
    EXPECT_TRUE(areSame(segments(), middles));
}

TEST(AWholeJob, TheLShapedColumn)
{
    expectSameByHand(sample::kLShapedColumn, "1C20", [](CanvasDriver& editor, const Points&) {
        start(editor, "m_acLineDrawRect", "C10@100/200");
        // Two rectangles that share corner 0, one for each arm of the L. The places are read for
        // each click, because the first hoop can move the bars that the second one uses.
        for (const int corner : {0, 2, 0, 4})
            editor.click(editor.pointBarPlaces().at(corner));
    });
}

TEST(AWholeJob, TheEave)
{
    expectSameByHand(sample::kEave, "1C10", [](CanvasDriver& editor, const Points& bars) {
        start(editor, "m_acLineDrawLine", "C8@200");
        clickAll(editor, bars);
        // One path through all bars in the section's order, closed by going back to the first. The
        // places passed in are good enough, as nothing is laid before the right click.
        editor.click(bars.at(0));
        editor.rightClick();
    });
}

} // namespace

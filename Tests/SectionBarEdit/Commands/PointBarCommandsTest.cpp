// The commands that lay point bars and ties.

#include "DomainModel/ZuSBEGeoCommon/ZuGuildLine.h"
#include "PlaneAlgorithms/CurveDistance.h"
#include "SectionBarEdit/Commands/PointBarFixture.h"
#include "SectionBarEdit/Commands/PreviewProbe.h"
#include "StaticTexts/Messages.h"
#include "Widgets/TQVOffsetInput.h"

namespace {

// The column opens with six bars, so seven means that one was laid; the empty message list shows
// that the second click was not answered with a refusal either.
TEST_F(PointBarCommands, ADoubleClickGivesOneBar)
{
    start("m_acPointDrawPoint", "1C20");
    editor.doubleClick({43, 57});
    EXPECT_EQ(barCount(), 7);
    EXPECT_EQ(editor.takeMessages(), QStringList());
}

TEST_F(PointBarCommands, ShiftAsksForAnOffsetFromThePickedPoint)
{
    clear();
    start("m_acPointDrawPoint", "1C20");
    // The click lies 2 off the corner both ways, yet the offset counts from the corner itself:
    // (100, 40) puts the bar at corner(0) + (100, 40), not at corner(0) + (102, 42).
    for (const Point& offset : {Point(100, 40), Point(1.5, 0)}) {
        editor.answerNext([&](const tqv::ShownDialog& shown) {
            static_cast<TQVOffsetInput*>(shown.dialog.data())->setOffset(offset.x, offset.y);
            return int(QDialog::Accepted);
        });
        editor.click(corner(0) + Point(2, 2), Qt::ShiftModifier);
        expectPlaces(lastBars(1), {corner(0) + offset});
    }

    // Ends the command while its dialog is still open. Though the dialog is then accepted, no bar
    // may be laid, so the count stays at the two from the loop.
    editor.answerNext([&](const tqv::ShownDialog&) {
        editor.canvas().endRunningCommand();
        return int(QDialog::Accepted);
    });
    editor.click(corner(1), Qt::ShiftModifier);
    EXPECT_EQ(barCount(), 2);

    ASSERT_TRUE(editor.open(sample::kAirDefence)); // a hoop passes this crossing of the grid
    start("m_acPointDrawPoint", "1C12");
    editor.answerNext([](const tqv::ShownDialog& shown) {
        static_cast<TQVOffsetInput*>(shown.dialog.data())->setOffset(20, -60);
        return int(QDialog::Accepted);
    });
    editor.click({100, 100}, Qt::ShiftModifier);
    expectPlaces(lastBars(1), {{120, 40}});
}

TEST_F(PointBarCommands, RowsFollowTheStartAndEndBoxes)
{
    const struct
    {
        const char* text;
        bool atStart, atEnd;
        std::vector<double> lengths;
    } cases[] = {
        {"3C20", true, true, {0, 300, 600}},
        {"3C20", false, false, {150, 300, 450}},
        {"3C20", false, true, {200, 400, 600}},
        {"3C20", true, false, {0, 200, 400}},
        {"1C20", true, true, {0}},
        {"1C20", false, false, {300}},
        {"A8@200", true, true, {0, 200, 400, 600}},
        {"A8@200", false, false, {200, 400}},
        {"A8@200", false, true, {200, 400, 600}},
        {"A8@200", true, false, {0, 200, 400}},
    };
    ASSERT_TRUE(editor.open(104));
    for (const auto& row : cases) {
        SCOPED_TRACE(testing::Message() << row.text << " " << row.atStart << row.atEnd);
        editor.key(Qt::Key_Escape);
        clear();
        start("m_acPointDrawLine", row.text);
        setEnds(row.atStart, row.atEnd);
        enter({-300, 13});
        enter({300, 13});
        Points expected;
        for (const double length : row.lengths)
            expected.emplace_back(length - 300, 13);
        expectPlaces(editor.pointBarPlaces(), expected);
        EXPECT_EQ(editor.step(), 0);
    }
}

TEST_F(PointBarCommands, ASpacingTooLongForItsLineIsTold)
{
    const QStringList tooLong = {"间距过长，当前范围内无法布置"};
    for (const char* text : {"C20@510", "C20@700"}) { // the corner bars stand 510 apart
        start("m_acSetSideBar", text);
        editor.click((corner(1) + corner(2)) / 2);
        EXPECT_EQ(editor.takeMessages(), tooLong) << text;
        EXPECT_EQ(barCount(), 6);
        editor.rightClick();
    }

    ASSERT_TRUE(editor.open(sample::kParapet));
    clear();
    // The line is 600 long and both ends are left out, so a spacing of 600 finds no place between
    // them, while 200 finds two, at 200 and 400.
    const auto drawRow = [&](const char* text) {
        start("m_acPointDrawLine", text);
        setEnds(false, false);
        enter({0, -300});
        enter({0, 300});
        editor.key(Qt::Key_Escape);
    };
    drawRow("C10@600");
    EXPECT_EQ(editor.takeMessages(), tooLong);
    EXPECT_EQ(barCount(), 0);

    drawRow("C10@200");
    ASSERT_EQ(barCount(), 2);
    editor.click(editor.pointBarPlaces().front());
    editor.typeBarInfo("C10@700");
    EXPECT_EQ(editor.takeMessages(), tooLong);
    EXPECT_EQ(barCount(), 2);
}

TEST_F(PointBarCommands, ARowIsNotRetypedIntoOtherBars)
{
    // Without a row the member's own bars are used, and from must lie on a bar of the row that is
    // retyped. In the last case the row has bars at y = -300, -100, 100 and 300, and the single
    // bar fits between them at 0; a spacing of 150 would bring one to 0 as well.
    const struct
    {
        const char* name;
        int member;
        const char* row; // drawn first, if any
        Point from, to;
        std::optional<Point> singleBar;
        const char* typed;
    } cases[] = {
        {"a slip in air defence", sample::kAirDefence, nullptr, {-459, 109}, {}, {}, "200C12"},
        {"a slip on a line member", sample::kParapet, "C10@200", {0, -300}, {0, 300}, {}, "200C12"},
        {"onto a single bar", sample::kAirDefence, nullptr, {-459, 109}, {}, Point(0, 109), "C16@100"},
        {"onto one of a line member",
         sample::kParapet,
         "C10@200",
         {0, -300},
         {0, 300},
         Point(0, 0),
         "C10@150"},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        ASSERT_TRUE(editor.open(c.member));
        if (c.row) {
            clear();
            start("m_acPointDrawLine", c.row);
            setEnds(true, true);
            enter(c.from);
            enter(c.to);
            editor.key(Qt::Key_Escape);
        }
        if (c.singleBar) {
            start("m_acPointDrawPoint", "1C16");
            enter(*c.singleBar);
            editor.key(Qt::Key_Escape);
        }
        const auto texts = barTexts(editor);
        const Points bars = editor.pointBarPlaces();
        editor.click(c.from);
        ASSERT_EQ(editor.selectedBarIDs().size(), 1u);
        editor.typeBarInfo(c.typed);
        EXPECT_EQ(editor.takeMessages(), kAlreadyThere);
        EXPECT_EQ(barTexts(editor), texts);
        expectPlaces(editor.pointBarPlaces(), bars);
    }
}

TEST_F(PointBarCommands, ATypedLengthIsKept)
{
    clear();
    start("m_acPointDrawLine", "3C20");
    editor.frame().setDynamicInputEnabled(true);
    // The button toggles, so it is pressed just when the input is off; otherwise the press would
    // turn it off.
    if (!editor.frame().getDynamicFlag())
        editor.press("动态输入");
    enter({-60, 13});
    editor.move(-50, 13); // too short for three bars
    ASSERT_TRUE(editor.focusedEdit());
    editor.typeInto(editor.focusedEdit(), "123");
    const Points bars = editor.pointBarPlaces();
    ASSERT_EQ(bars.size(), 3u);
    EXPECT_NEAR(bars[0].DistanceTo(bars[2]), 123, 0.01);

    editor.canvas().ortho(true);
    enter({100, 100});
    enter({100, 198}); // within the mouse's reach of a grid point
    expectPlaces(lastBars(1), {{100, 198}});
}

TEST_F(PointBarCommands, ARowRunsAlongAHoopAndIsRefusedOverOtherBars)
{
    start("m_acPointDrawLine", "3C20");
    editor.click(163, 60);
    ASSERT_EQ(editor.step(), 1);
    editor.move(163, 190);
    keepPicture("Row");
    const Points shown = shownPointBars(editor);
    // The total of helper points and lines is compared again after twenty moves; it would grow if
    // the preview of an earlier move stayed registered.
    const int registered = editor.outline().getAssistPointCount() + editor.outline().getAssistLineCount();
    for (int i = 0; i < 20; ++i)
        editor.move(13 + i, 37);
    EXPECT_EQ(editor.outline().getAssistPointCount() + editor.outline().getAssistLineCount(), registered);

    // From y = 60 to -60 the middle bar falls at y = 0. The refusal keeps the start point, so the
    // step stays 1 and the next click can finish the row.
    editor.click(163, -60); // the middle one would stand on a side bar
    EXPECT_EQ(editor.takeMessages(), kAlreadyThere);
    EXPECT_EQ(editor.step(), 1);
    editor.click(163, 190);
    EXPECT_EQ(barCount(), 9);
    expectPlaces(lastBars(3), shown);
}

TEST_F(PointBarCommands, AnArcEndsBesideTheHoopAsShown)
{
    start("m_acPointDraw3PtArc", "3C20");
    editor.click(0, 100);
    editor.click(100, 200);
    editor.move(168, 140);
    const Points shown = shownPointBars(editor);
    editor.leftClick();
    expectPlaces(lastBars(3), shown);
    EXPECT_NEAR(lastBars(1).front().x, 155, 0.01);
}

TEST_F(PointBarCommands, BarsOfTwoDiametersAreShownAsTheyWillTouchTheHoop)
{
    start("m_acPointDraw3PtArc", "1C20+2C8");
    editor.click(163, 60, Qt::ShiftModifier); // there is no point to count an offset from
    editor.click(163, 130);
    editor.move(163, 190);
    const Points shown = shownPointBars(editor);
    editor.leftClick();
    expectPlaces(lastBars(3), shown);
    // Both touch the same face of the hoop at x = 165: 155 + 10 for the bar of 20, 161 + 4 for the
    // bar of 8.
    EXPECT_NEAR(shown[0].x, 155, 0.01);
    EXPECT_NEAR(shown[2].x, 161, 0.01);
}

TEST_F(PointBarCommands, AnOrthoRowIsNotDrawnToAPointNearItsEnd)
{
    ASSERT_TRUE(editor.open(sample::kParapet));
    start("m_acPointDrawLine", "3C10");
    editor.canvas().ortho(true);
    editor.click(-44, 60);
    editor.move(97, 200);
    const Points shown = shownPointBars(editor);
    editor.leftClick();
    ASSERT_EQ(barCount(), 7);
    expectPlaces(lastBars(3), shown);
    // One of the two differences has to be 0, so the row is level or upright. The mouse was moved
    // by 141 and 140, almost a diagonal, and either direction passes.
    EXPECT_NEAR(std::min(std::abs(shown[2].x - shown[0].x), std::abs(shown[2].y - shown[0].y)), 0, 0.01);
}

TEST_F(PointBarCommands, ArcsAndCirclesStepBackAndSpreadTheirBarsEvenly)
{
    clear();
    start("m_acPointDraw3PtArc", "3C20");
    editor.click(corner(0));
    editor.click(corner(1));
    editor.move(corner(2));
    keepPicture("Arc");
    // With Control held the click takes back the last point instead of laying the arc, and the
    // right click takes back the one before. The three points can then be given anew.
    editor.click(corner(2), Qt::ControlModifier);
    EXPECT_EQ(editor.step(), 1);
    editor.rightClick();
    EXPECT_EQ(editor.step(), 0);
    for (const int index : {0, 1, 2})
        editor.click(corner(index));
    ASSERT_EQ(barCount(), 3);
    Points bars = editor.pointBarPlaces();
    expectPlaces({bars[0], bars[2]}, {corner(0), corner(2)});
    EXPECT_NEAR(bars[1].DistanceTo(bars[0]), bars[1].DistanceTo(bars[2]), 0.01);

    editor.key(Qt::Key_Escape);
    clear();
    start("m_acPointDraw3PtCir", "6C20");
    for (const int index : {0, 1, 2})
        editor.click(corner(index));
    bars = editor.pointBarPlaces();
    ASSERT_EQ(bars.size(), 6u);
    // The corners of a rectangle centred on the origin lie on a circle whose radius is
    // corner(0).Length(). Six even bars form a regular hexagon, whose sides equal the radius. The
    // remainder joins the last bar to the first.
    for (int i = 0; i < 6; ++i)
        EXPECT_NEAR(bars[i].DistanceTo(bars[(i + 1) % 6]), corner(0).Length(), 0.1);
}

TEST_F(PointBarCommands, CornerAndSideBarsReplaceTheFormerOnes)
{
    clear();
    for (int run = 0; run < 2; ++run) {
        start("m_acPointSetMultiCorner", "4C20");
        editor.rightClick();
        EXPECT_EQ(editor.command(), CmdRoot);
        // The first run finds no bars and lays 4. The second replaces those 4 and leaves the 8 on
        // the sides: 4 + 8 = 12.
        EXPECT_EQ(barCount(), run == 0 ? 4 : 12);
        start("m_acSetSideBar", "2C18");
        for (int side = 0; side < 4; ++side)
            editor.click((corner(side) + corner((side + 1) % 4)) / 2);
        EXPECT_EQ(barCount(), 12);
        editor.move((corner(0) + corner(1)) / 2);
        keepPicture("Sides");
        editor.rightClick();
    }
    const Points bars = editor.pointBarPlaces();
    for (int side = 0; side < 4; ++side) {
        // The share 1 is left out, being share 0 of the next side. Counting exactly one bar at
        // each of the 4 * 3 = 12 places also catches a former bar left under a new one.
        for (const double share : {0.0, 1.0 / 3, 2.0 / 3}) {
            const Point place = corner(side) + (corner((side + 1) % 4) - corner(side)) * share;
            EXPECT_EQ(std::ranges::count_if(bars, [&](Point bar) { return bar.IsEqualTo(place, 0.01); }), 1);
        }
    }

    start("m_acSetSideBar", "40C25");
    editor.click((corner(0) + corner(1)) / 2);
    EXPECT_EQ(editor.takeMessages().size(), 1);
    expectPlaces(editor.pointBarPlaces(), bars);
}

TEST_F(PointBarCommands, BarsRoundACircleAreAsManyAsTheirTextSays)
{
    ASSERT_TRUE(editor.open(sample::kCircularColumn)); // its guide line is 1602 long
    // A spacing is an upper limit, so the count is rounded up: 1602 / 150 = 10.7 gives 11 and 1602
    // / 250 = 6.4 gives 7. On a closed line there are as many gaps as bars.
    for (const auto& [text, count] : {std::pair("C20@150", 11), {"C20@250", 7}, {"9C20", 9}}) {
        SCOPED_TRACE(text);
        start("m_acSetSideBar", text);
        editor.click(editor.pointBarPlaces().front());
        editor.rightClick();
        const Points bars = editor.pointBarPlaces();
        ASSERT_EQ(int(bars.size()), count);
        for (int i = 0; i < count; ++i)
            EXPECT_NEAR(bars[i].DistanceTo(bars[(i + 1) % count]), bars[0].DistanceTo(bars[1]), 0.1);
    }
}

TEST_F(PointBarCommands, CommandsForOtherMembersEndAtTheFirstMove)
{
    ASSERT_TRUE(editor.open(104));
    for (const int id : {CmdCornerBars, CmdSideBars, CmdTieBars}) {
        editor.canvas().execute(id, 0);
        ASSERT_EQ(editor.command(), id);
        editor.move(id, id);
        EXPECT_EQ(editor.command(), CmdRoot);
    }
}

TEST_F(PointBarCommands, TiesJoinEachPairOfTwoRowsOnce)
{
    ASSERT_TRUE(editor.open(108));
    // Leaves just the ties to be counted below. The section is changed directly, so the edit data
    // must be worked out again before the view is painted.
    editor.section().clearLineBars();
    editor.canvas().calcAndSaveSectionEditData();
    editor.canvas().update(); // view objects are hit only once they are painted
    editor.settle();
    const ZuSBEPointBarEO* first = editor.section().getPointBars().front();
    const ZuSBEPointBarEO* second = editor.section().getPointBars().back();
    editor.press("m_acLineBar");
    start("m_acArrangeTieBar", "A8@200");
    // One pick in each row ties the whole rows, as one line bar with a line for each bar. The
    // second run is refused with a message, and the size stays 1.
    for (int run = 0; run < 2; ++run) {
        editor.click(first->getPoint(1));
        EXPECT_EQ(editor.step(), 1);
        editor.click(second->getPoint(1));
        ASSERT_EQ(editor.section().getLineBars().size(), 1u);
        EXPECT_EQ(editor.takeMessages(), run ? QStringList("箍筋重合，请重新绘制") : QStringList());
    }
    EXPECT_EQ(editor.section().getLineBars().front()->getLineCount(), first->getPointCount());
    keepPicture("Ties");
}

TEST_F(PointBarCommands, ATieJoinsASingleBarToTheNearestOfARow)
{
    ASSERT_TRUE(editor.open(sample::kAirDefence));
    start("m_acPointDrawPoint", "1C16");
    enter({270, 0});
    editor.press("m_acLineBar");
    start("m_acArrangeTieBar", "A8@200");
    const Point single(270, 0);
    const Point ofRow = editor.section().getPointBars().front()->getPoint(4);
    // Both orders of picking must give the same tie, as long as the distance from the single bar
    // to the fifth bar of the row, within 1.
    for (const auto& [first, second] : {std::pair(single, ofRow), {ofRow, single}}) {
        editor.click(first);
        editor.click(second);
        ASSERT_EQ(editor.section().getLineBars().size(), 2u);
        const ZuSBELineBarEO& tie = *editor.section().getLineBars().back();
        ASSERT_EQ(tie.getLineCount(), 1);
        EXPECT_NEAR(tie.getLine(0)->Length(), single.DistanceTo(ofRow), 1);
        // Takes the tie out again, so that the other order starts from the same section and the
        // size is 2 once more.
        editor.section().deleteBars({editor.section().getLineBars().back()});
        editor.canvas().calcAndSaveSectionEditData();
        editor.settle();
    }
}

TEST_F(PointBarCommands, AnAlignedBarMovesAndFollowsItsReference)
{
    start("m_acPointDrawPoint", "1C16");
    enter({43, 130});
    editor.rightClick();
    ASSERT_TRUE(editor.press("m_acPointAlignBar"));
    // The first click picks the reference bar; the second on the same place does not count as a
    // bar to move, so the step stays 1.
    editor.click(155, 255);
    editor.click(155, 255);
    EXPECT_EQ(editor.step(), 1);
    editor.click(43, 130);
    editor.move(80, -255);
    keepPicture("Align");
    editor.click(80, -255);
    EXPECT_EQ(barCount(), 7);
    // The bar keeps its own x of 43 and takes y = 255 from the reference, though the last click
    // was at (80, -255). The count of 7 shows a move, not a copy.
    expectPlaces(lastBars(1), {{43, 255}});

    for (const Point& click : {Point(155, 0), Point(155, 255), Point(80, -255)})
        editor.click(click); // onto the reference bar itself
    EXPECT_EQ(editor.takeMessages(), kAlreadyThere);
    EXPECT_EQ(barCount(), 7);
    editor.rightClick();

    selectBars(editor, {1, 2, 3, 4});
    editor.typeBarInfo("4C32");
    // A bar of 32 has its centre 16 from the hoop instead of 10, so the corner bars move in by 6,
    // from 255 to 249. The aligned bar must take the new y and keep its x.
    const double top = std::abs(editor.pointBarPlaces().front().y);
    EXPECT_LT(top, 254);
    expectPlaces(lastBars(1), {{43, top}});
}

TEST_F(PointBarCommands, AligningOneBarOfARowCopiesIt)
{
    ASSERT_TRUE(editor.open(108));
    start("m_acPointDrawPoint", "1C12");
    enter({13, 7});
    editor.rightClick();
    Points bars = editor.pointBarPlaces();
    ASSERT_TRUE(editor.press("m_acPointAlignBar"));
    editor.click(bars.back());
    editor.click(bars.front());
    editor.click(bars.front().x, 40);
    // The row keeps its places, and a copy is added at the reference's x and the row's y. The copy
    // has the 1C16 of the row, not the 1C12 of the reference.
    bars.emplace_back(13, bars.front().y);
    expectPlaces(editor.pointBarPlaces(), bars);
    EXPECT_EQ(textOf(editor, editor.section().getPointBars().back()->getSBEID()), "1C16");
}

TEST_F(PointBarCommands, TheValueBoxesEndWithTheCommand)
{
    start("m_acPointDrawPoint", "1C12");
    editor.move(0, 100);
    const QWidget* box = editor.focusedEdit();
    ASSERT_TRUE(box && box->isVisible());
    editor.rightClick();
    EXPECT_EQ(editor.command(), CmdRoot);
    EXPECT_FALSE(box->isVisible());
}

// Fifteen bars of 20 fit on the upper side of the column, as long as nothing thicker is there.
TEST_F(PointBarCommands, AnEditThatBringsBarsTogetherIsToldOnce)
{
    const struct
    {
        const char* name;
        std::function<void()> edit;
    } cases[] = {
        {"selected bars are retyped",
         [&] {
             selectBars(editor, {editor.section().getPointBars().back()->getSBEID()});
             editor.typeBarInfo("1C25");
         }},
        {"a hoop moves the corners in",
         [&] {
             editor.press("m_acLineBar");
             editor.press("m_acLineDrawRect");
             editor.click(corner(0));
             editor.click(corner(2));
             editor.key(Qt::Key_Escape);
         }},
    };
    for (const auto& [name, edit] : cases) {
        SCOPED_TRACE(name);
        clear();
        editor.press("m_acPointBar");
        start("m_acPointSetMultiCorner", "4C20");
        editor.rightClick();
        // The fifteen bars and two corners share 310 in 16 gaps of about 19.4. The check still
        // lets that pass, but a 25 beside a 20 wants 22.5 between centres.
        start("m_acSetSideBar", "15C20");
        editor.click((corner(2) + corner(3)) / 2);
        editor.rightClick();
        ASSERT_EQ(barCount(), 19);
        EXPECT_EQ(editor.takeMessages(), QStringList());

        edit();
        EXPECT_EQ(editor.takeMessages(), QStringList(kPointBarsOverlap));
        selectBars(editor, {editor.section().getPointBars().front()->getSBEID()});
        // An overlap that was already told is not told again by this edit or by reopening.
        editor.key(Qt::Key_Delete); // the others still overlap
        EXPECT_EQ(editor.takeMessages(), QStringList());
        editor.reopen();
        EXPECT_EQ(editor.takeMessages(), QStringList());
    }
}

// They fit on the side as long as the column is empty.
TEST_F(PointBarCommands, AnOverlapIsToldAgainWhenAllBarsWereClearedInBetween)
{
    for (int round = 0; round < 2; ++round) {
        // Clearing ends the overlap told in the round before, so laying the same bars brings the
        // message again.
        clear();
        editor.press("m_acPointBar");
        start("m_acSetSideBar", "16C20");
        editor.click((corner(2) + corner(3)) / 2);
        editor.rightClick();
        EXPECT_EQ(editor.takeMessages(), QStringList(kPointBarsOverlap));
    }
}

// A new outline can't be refused: the engineer is told.
TEST(LongerWall, ARowThatMeetsASingleBarIsTold)
{
    // At (0, 0) the single bar is off the row; at (0, 109) it stands on the row's line, where the
    // longer row meets it. Even then 23 bars are there, as the clash is told but no bar is
    // removed.
    for (const bool isFree : {true, false}) {
        CanvasDriver wall(sample::kAirDefence);
        wall.typeBarInfo("1C16");
        wall.press("m_acPointDrawPoint");
        wall.click(0, isFree ? 0 : 109);
        wall.key(Qt::Key_Escape);
        ASSERT_TRUE(wall.session().setOutline(wall.samples().element(sample::kAirDefence),
                                              {{0, 0}, {0, 300}, {2000, 300}, {2000, 0}}));
        wall.settle();
        EXPECT_EQ(wall.pointBarPlaces().size(), 23u);
        EXPECT_EQ(wall.takeMessages(), isFree ? QStringList() : QStringList("部分纵筋重叠，请重新设置"));
    }
}

} // namespace

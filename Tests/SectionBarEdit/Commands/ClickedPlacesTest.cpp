// Where a bar stands that is clicked: on lines and points, beside hoops, and out of the cover.

#include "DomainModel/BusinessRules/PolygonManager/Outlines.h"
#include "DomainModel/ZuSBEGeoCommon/ZuGuildLine.h"
#include "PlaneAlgorithms/CurveDistance.h"
#include "Rebar/IZuSectionBarModel.h"
#include "SectionBarEdit/Commands/PointBarFixture.h"
#include "SectionBarEdit/Commands/PreviewProbe.h"
#include "Support/BuiltFromSection.h"
#include "Widgets/TQVPolygonGridFrm.h"

namespace {

class ClickedPlaces : public PointBarCommands
{
};

// The preview is read after the move and before the click, since the click puts a real bar there.
// The four mice differ: one in the open, one beside the hoop, one in the cover and one next to a
// marked guide point.
TEST_F(ClickedPlaces, ABarStandsWhereItsPreviewStood)
{
    start("m_acPointDrawPoint", "1C20");
    const Point free(43, 57), besideHoop(163, 130), inTheCover(178, -130), onGuidePoint(1, -252);
    for (const Point& mouse : {free, besideHoop, inTheCover, onGuidePoint}) {
        editor.move(mouse);
        const Points shown = shownPointBars(editor);
        editor.click(mouse);
        // The data is saved and the canvas painted before the next round, so that each new mouse
        // meets the bar just placed as well as the older ones.
        editor.canvas().calcAndSaveSectionEditData();
        editor.canvas().update(); // view objects are hit only once they are painted
        editor.settle();
        expectPlaces(lastBars(1), shown);
    }
    // Six bars plus the four clicked ones; a lower count would mean that a click was swallowed.
    ASSERT_EQ(barCount(), 10);
    const Points bars = lastBars(4);
    // bars[0] is the free one and is compared with its preview only. The mice at x 163 and 178
    // both end on 155, one from beside the hoop and one from beyond it; the mouse at x 1 ends on
    // 0.
    EXPECT_NEAR(bars[1].x, 155, 0.01);
    EXPECT_NEAR(bars[2].x, 155, 0.01) << "inside the hoop, too";
    EXPECT_NEAR(bars[3].x, 0, 0.01);

    // A second bar on an occupied guide point is refused with a message, and the count stays at
    // 10. The places must also survive saving and reopening.
    editor.click(onGuidePoint);
    EXPECT_EQ(editor.takeMessages(), kAlreadyThere);
    EXPECT_EQ(barCount(), 10);
    editor.rightClick();
    EXPECT_EQ(editor.command(), CmdRoot);
    editor.reopen();
    expectPlaces(lastBars(4), bars);
}

// Clicked at (155, 40), the bar keeps its x and gives way along the guide line. The figure fits a
// leg of 10 that passes 15 outside the centre of a bar of 20 at (155, 0). The new bar needs
// another 15, so 30 across the slanting leg, whose normal has a y share of 0.52, gives roughly
// 57.7 upwards.
TEST_F(ClickedPlaces, ABarOnAGuideLineStandsClearOfALegThatCrossesIt)
{
    start("m_acPointDrawPoint", "1C20");
    // These two bars give the line bar drawn next something to bend around at the top and the
    // bottom.
    for (const double y : {255, -255})
        editor.click(0, y);
    editor.press("m_acLineBar");
    start("m_acLineDrawLine", "C10@100");
    // With ortho on, the slanting legs of the diamond could not be drawn. The first point is
    // clicked again at the end to close it.
    editor.canvas().ortho(false);
    for (const Point& bar : {Point(155, 0), Point(0, 255), Point(-155, 0), Point(0, -255), Point(155, 0)})
        editor.click(bar);
    editor.rightClick();
    editor.press("m_acPointBar");
    start("m_acPointDrawPoint", "1C20");
    editor.click(155, 40);
    expectPlaces(lastBars(1), {{155, 57.6}}, 0.5);
    EXPECT_TRUE(built::faultsOf(built::builtFrom(editor.section())).empty());
}

// The guide line of the arched top runs through the straight hoop.
TEST(ClickedPlacesBelowAnArch, ABarStandsClearOfTheHoopAndMovesNoOtherSide)
{
    for (const char* text : {"1C10", "1C25"}) {
        for (const double x : {0, 60, 82, 103, 122, 135, 145}) {
            // Every case opens an editor of its own, so that no bar or moved guide line carries
            // over from the case before.
            SCOPED_TRACE(testing::Message() << text << " at " << x);
            CanvasDriver editor(sample::kCustomLine);
            const hxr::CCurve2d* arch = editor.outline().getGuildLineByIndex(2)->line().get();
            // A copy, taken before the bar is placed, because the offsets are compared again after
            // the click.
            const std::vector<double> offsets = editor.outline().bhcs();
            editor.press("m_acPointBar");
            editor.typeBarInfo(text);
            editor.press("m_acPointDrawPoint");
            // The mouse is put exactly on the arch. Bounded keeps the nearest point within the
            // ends of the curve, where an extension of it could be nearer.
            editor.click(tqv::closestPointTo({x, 70}, arch, hxr::Extent::Bounded));
            EXPECT_EQ(editor.pointBarPlaces().size(), 5u);
            for (const built::Fault& fault : built::faultsOf(built::builtFrom(editor.section())))
                ADD_FAILURE() << nameOf(fault.kind) << ": " << fault.text << ", by " << fault.size;
            // Side 2 is the arch itself, whose guide line may move to make room for the bar; the
            // other sides must keep their offsets exactly.
            for (const int side : {0, 1, 3})
                EXPECT_EQ(editor.outline().getOffsetForSeg(side), offsets[side]) << side;
        }
    }
}

TEST_F(ClickedPlaces, OfAFineGridTheNearestCrossingCounts)
{
    // The answer has to be in place before the command is pressed, because the dialog opens while
    // the press is still running.
    editor.answerNext([](const tqv::ShownDialog& shown) {
        auto& dialog = dynamic_cast<TQVPolygonGridFrm&>(*shown.dialog);
        dialog.setHorzSpace("20*50");
        dialog.setVertSpace("20*50");
        return int(QDialog::Accepted);
    });
    ASSERT_TRUE(editor.press("m_acDeFineGrid"));
    start("m_acPointDrawPoint", "1C12");
    for (const Point& crossing : {Point(100, 100), Point(40, 60), Point(20, 140)}) {
        editor.click(crossing + Point(3, -4));
        expectPlaces(lastBars(1), {crossing});
    }
}

// Two things are asked of a bar on a guide line: it slides along it to the height of the mouse,
// and it moves with it when the line itself moves.
TEST_F(ClickedPlaces, ABarOnAGuideLineStaysOnIt)
{
    start("m_acPointDrawPoint", "1C20");
    editor.click(155, 100);
    expectPlaces(lastBars(1), {{155, editor.reached({155, 100}).y}}, 0.5);
    ZuSBELineBarEO& hoop = *editor.section().getLineBars().front();
    // 151 is 4 further in than 155, which fits a hoop that has grown from 10 to 14. The bar has to
    // follow without being clicked again, once the data is recalculated.
    hoop.setBarInfo(ZuSBEBarInfoEO::createSBEBarInfo(editor.section().getBarBuilder(), "C14@100", LineBar));
    editor.canvas().calcAndSaveSectionEditData();
    EXPECT_NEAR(lastBars(1)[0].x, 151, 0.01) << "as its neighbours";

    start("m_acSetSideBar", "3C16"); // in place of the two that stand there
    const int formerCount = barCount();
    editor.click(151, -100);
    // The new row replaces what stands on that side, including the bar clicked above, so the count
    // rises by one and not by three.
    EXPECT_EQ(barCount(), formerCount - 2 + 3);
}

// Beside the hoop it would be 7.5 off the line, which makes room for it.
TEST_F(ClickedPlaces, AThickerBarStaysOnAGuideLine)
{
    const struct
    {
        int member;
        const char* text;
        Point mouse;
    } cases[] = {{sample::kEave, "1C25", {306, 40}},
                 {sample::kEave, "1C25", {312, 40}},
                 {sample::kEave, "1C25", {318, 40}},
                 {sample::kCustomLine, "1C16", {162, 26}}}; // where the open bar has left a point
    for (const auto& c : cases) {
        SCOPED_TRACE(testing::Message() << c.member << ", " << c.mouse.x);
        // An editor per case; the one of the fixture stays out of it, since a thicker bar may move
        // the guide line for the cases that follow.
        CanvasDriver member(c.member);
        member.typeBarInfo(c.text);
        member.press("m_acPointDrawPoint");
        member.move(c.mouse);
        const Points shown = shownPointBars(member);
        member.leftClick();
        expectPlaces({member.pointBarPlaces().back()}, shown, 1);
        // The place alone could be a coincidence. The formula shows that the bar is tied to the
        // guide line and will go along with it.
        EXPECT_TRUE(member.section().getPointBars().back()->getFormula(0).startsWith("G1|"));
    }
}

// Its lines are no guide lines: they make no room.
TEST_F(ClickedPlaces, ABarBesideAHoopIsNotDrawnIntoIt)
{
    const struct
    {
        const char* name;
        int member;
        int notches; // of the wheel
        Point mouse;
        // Second case: a bar of 20 on the guide line at 155 reaches out to 165, where the hoop
        // begins. A bar of 10 that touches the hoop therefore stands at 165 - 5 = 160, not on the
        // line.
        Point bar;
    } cases[] = {{"on the hoop", sample::kCustomLine, 0, {28, -11}, {28, -5}},
                 {"where the guide line is far", sample::kRectangularColumn, 4, {-171, 195}, {-160, 195}}};
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        ASSERT_TRUE(editor.open(c.member));
        editor.press("m_acPointBar");
        start("m_acPointDrawPoint", "1C10");
        editor.wheel({0, 0}, c.notches);
        editor.click(c.mouse);
        expectPlaces(lastBars(1), {c.bar}, 2);
        EXPECT_TRUE(built::faultsOf(built::builtFrom(editor.section())).empty());
    }
}

// A marked point, but no place for a bar
TEST_F(ClickedPlaces, TheMiddleOfALegLeadsBesideIt)
{
    // A leg runs at 270, so the clicks fall on its middle. The bars of 20 must stand inside it at
    // 255: 5 for half the leg and 10 for half the bar.
    start("m_acPointDrawLine", "2C20");
    for (const double y : {-270, 270})
        editor.click(0, y);
    expectPlaces(lastBars(2), {{0, -255}, {0, 255}});
    // Only the width changes here, so the bars in the middle of the top and bottom legs have no
    // reason to move.
    ASSERT_TRUE(editor.session().setOutline(editor.samples().element(sample::kRectangularColumn),
                                            {{0, 0}, {500, 0}, {500, 600}, {0, 600}}));
    editor.settle();
    expectPlaces(lastBars(2), {{0, -255}, {0, 255}});

    ASSERT_TRUE(editor.open(sample::kParapet));
    clear();
    ASSERT_TRUE(
        editor.session().setOutline(editor.samples().element(sample::kParapet),
                                    {{0, 0}, {150, 0}, {150, 900}, {270, 900}, {270, 1020}, {0, 1020}}));
    editor.settle();
    start("m_acPointDrawPoint", "1C10");
    for (int i = 0; i < 6; ++i)
        editor.click(corner(i));
    editor.press("m_acLineBar");
    start("m_acLineDrawLine", "C8@200");
    editor.canvas().ortho(false);
    // The line bar is led round all six corner bars of the bent outline, and back to the first one
    // to close it.
    Points path = editor.pointBarPlaces();
    path.push_back(path.front());
    for (const Point& bar : path)
        editor.click(bar);
    editor.rightClick();
    ASSERT_EQ(editor.section().getLineBars().size(), 1u);
    editor.press("m_acPointBar");
    start("m_acPointDrawPoint", "1C12");
    const hxr::CCurve2d& leg = *editor.section().getLineBars().front()->getLine(1);
    editor.click((leg.StartPoint() + leg.EndPoint()) * 0.5);
    // Six corner bars and the one from the middle of the leg: it is neither refused nor placed in
    // the leg.
    EXPECT_EQ(barCount(), 7);
    EXPECT_TRUE(built::faultsOf(built::builtFrom(editor.section())).empty());
}

// At -200 a line of the grid crosses the faces of the concrete.
TEST(RowsFromLegToLeg, AreLevelAndKeepTheirShareOfTheHeight)
{
    const struct
    {
        const char* name;
        Point from, to;
        // Heights keep their share of the distance between the outer bars, not of the concrete.
        // From 600 to 500 the outer bars go from 255 to 205, so 50 becomes 50 * 205 / 255 = 40.2
        // and -200 becomes -160.8.
        double y, afterwards;
    } cases[] = {{"at a line of the grid", {-170, -200}, {170, -200}, -200, -160.8},
                 {"clicked out of level", {-170, 50}, {170, 80}, 50, 40.2}};
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        CanvasDriver column(sample::kRectangularColumn);
        column.typeBarInfo("2C12");
        column.press("m_acPointDrawLine");
        column.click(c.from);
        column.click(c.to);
        const auto expectRow = [&](double y) {
            // Held in a variable, because both iterators must come from the same list. The last
            // two bars are the row; 159 is where a bar of 12 touches the hoop that begins at 165.
            const Points bars = column.pointBarPlaces();
            expectPlaces({bars.end() - 2, bars.end()}, {{-159, y}, {159, y}}, 0.5);
        };
        expectRow(c.y);
        ASSERT_TRUE(column.session().setOutline(column.samples().element(sample::kRectangularColumn),
                                                {{0, 0}, {400, 0}, {400, 500}, {0, 500}}));
        column.settle();
        expectRow(c.afterwards);
    }
}

// Guide lines set by hand can leave the hoop less cover than the floor asks.
TEST_F(ClickedPlaces, ARowFromLegsWithoutCoverStandsInsideThem)
{
    editor.close();
    const pelk::ElementId wall(sample::kParapet);
    auto model = std::make_shared<zu::IZuSectionBarModel>(
        *zu::IZuSectionBarModel::Get(editor.samples().document(), wall));
    // The copied model still points to the data of the stored one, so the data is copied too
    // before its formulas are changed.
    auto data = std::make_shared<zu::IZuSectionBarData>(*model->barData);
    data->coverFormulas.assign(data->covers.size(), L"25"); // to the middle of its bars of 10
    model->barData = data;
    zu::IZuSectionBarModel::Set(editor.samples().document(), wall, model);
    // Opened only after the model has been set, so that the editor starts from the new covers. The
    // wall is 150 wide, which puts the guide lines at 75 - 25 = 50.
    ASSERT_TRUE(editor.open(sample::kParapet));
    start("m_acPointDrawLine", "2C12");
    for (const double x : {-62, 62})
        editor.click(x, 100);
    expectPlaces(lastBars(2), {{-50, 100}, {50, 100}}, 0.5);
}

// The inner ends of its halves lie on one level.
TEST_F(ClickedPlaces, RowsBeginAtEveryCornerOfASteppedSlab)
{
    ASSERT_TRUE(editor.open(sample::kEave));
    clear();
    ASSERT_TRUE(editor.session().setOutline(
        editor.samples().element(sample::kEave),
        {{0, 0}, {600, 0}, {600, 150}, {1200, 150}, {1200, 300}, {450, 300}, {450, 150}, {0, 150}}));
    editor.settle();
    for (const ZuGuildPoint* corner : editor.outline().getCornerGuildPointNonOverlap()) {
        start("m_acPointDrawLine", "2C12");
        editor.move(corner->point());
        editor.leftClick();
        // Step 1 means that the click was taken as the beginning of a row. Escape drops it, and
        // the next corner starts afresh.
        EXPECT_EQ(editor.step(), 1) << corner->point().x << ", " << corner->point().y;
        editor.key(Qt::Key_Escape);
    }
}

// A bow-tie outline gives no polygon, hence no sides and no corners. The corner command must then
// add nothing, while a line bar still leads a bar beside it: 5 for half of C10 and 10 for half of
// 1C20 make 15.
TEST_F(ClickedPlaces, AMemberWithoutOutlineTakesBarsBesideLineBarsAndNoneAtCorners)
{
    const hxr::CRefPtr crossingItself(outlines::make({{0, 0}, {400, 400}, {400, 0}, {0, 400}}));
    editor.close();
    editor.samples().members().setOutline(pelk::ElementId(sample::kRectangularColumn), *crossingItself);
    editor.open(sample::kRectangularColumn);
    ASSERT_FALSE(editor.outline().getPolygon());
    const int formerCount = barCount();
    start("m_acPointSetMultiCorner", "4C20");
    editor.rightClick();
    EXPECT_EQ(barCount(), formerCount);
    editor.press("m_acLineBar");
    start("m_acLineDrawLine", "C10@100");
    enter({-100, 0});
    enter({100, 0});
    editor.rightClick();
    editor.press("m_acPointBar");
    start("m_acPointDrawPoint", "1C20");
    editor.click(40, 6);
    expectPlaces(lastBars(1), {{editor.reached({40, 6}).x, 15}});
}

// The dotted lines of line members run on to the faces of the concrete.
TEST_F(ClickedPlaces, ABarOnAGuideLineStaysOutOfTheNextCover)
{
    ASSERT_TRUE(editor.open(sample::kParapet)); // 150 x 900, with a cover of 25
    clear();
    start("m_acPointDrawPoint", "1C20");
    // The mouse is 2 below the top face, deep in the cover. The bar has to come down to 415 as
    // well as in to 40.
    editor.click(50, 448);
    expectPlaces(editor.pointBarPlaces(), {{75 - 25 - 10, 450 - 25 - 10}});
}

// The crossings at 200 lie beside the guide line, and in the hoop, as long as there is one.
TEST_F(ClickedPlaces, ACrossingOfTheGridGivesWayToANearerGuideLineAndToAHoop)
{
    ASSERT_TRUE(editor.session().setOutline(editor.samples().element(sample::kRectangularColumn),
                                            {{0, 0}, {480, 0}, {480, 1000}, {0, 1000}}));
    editor.settle();
    start("m_acPointDrawPoint", "1C20");
    // The guide line is at 195 and the hoop begins at 205. A bar of 20 on the crossing (200, 200)
    // would reach 210, so even a click right on it leads to 195.
    for (const Point& beside : {Point(195, 93), Point(200, 200)}) {
        editor.click(beside);
        EXPECT_NEAR(lastBars(1)[0].x, 195, 0.01);
    }
    // 14 from the guide line and 19 from the crossing, so nothing draws the bar and it stays at
    // the mouse. At (100, 93) the crossing is only 7 away and wins.
    editor.click(181, 298);
    expectPlaces(lastBars(1), {editor.reached({181, 298})}, 0.01);
    editor.click(100, 93);
    expectPlaces(lastBars(1), {{100, 100}});
    start("m_acPointDrawLine", "2C20");
    for (const double x : {-204, 204})
        editor.click(x, 397);
    expectPlaces(lastBars(2), {{-195, 400}, {195, 400}}, 0.5);

    editor.key(Qt::Key_Escape);
    // Without the hoop, (200, 100) is free. At (204, 293) the limit of the cover, 205, is 1 away
    // and the crossing 8, so the nearer one wins.
    clear();
    start("m_acPointDrawPoint", "1C20");
    editor.click(200, 97);
    expectPlaces(lastBars(1), {{200, 100}});
    editor.click(204, 293);
    expectPlaces(lastBars(1), {{205, 293}}, 1);

    start("m_acPointDrawLine", "2C20");
    editor.canvas().ortho(false);
    // Two rows of two clicks. Both second clicks are 4 and 7 off a crossing, yet one ends on it
    // and the other at 205.
    for (const Point& end : {Point(0, 0), Point(204, 193), corner(0), Point(204, 393)})
        editor.click(end);
    expectPlaces(lastBars(4), {{0, 0}, {200, 200}, corner(0), {205, 393}}, 2);

    ASSERT_TRUE(editor.open(sample::kParapet));
    clear();
    ASSERT_TRUE(editor.session().setOutline(editor.samples().element(sample::kParapet),
                                            {{0, 0}, {250, 0}, {250, 1200}, {0, 1200}}));
    editor.settle();
    start("m_acPointDrawLine", "2C20"); // the crossings at 100 are on the guide line
    for (const double y : {-300, 300})
        editor.click(100, y);
    // 125 - 25 - 10 = 90: a bar of 20 on the crossing would stand half in the cover.
    expectPlaces(lastBars(2), {{90, -300}, {90, 300}}, 2);
}

// With the option off, neither the guide line at 155 nor the cover moves the bar, not even at x
// 178.
TEST_F(ClickedPlaces, WithoutAutoAlignABarStandsWhereItIsClicked)
{
    editor.canvas().autoAlignBar(false);
    start("m_acPointDrawPoint", "1C12");
    for (const Point& mouse : {Point(163, 130), Point(150, 60), Point(178, -130)}) { // beside the hoop
        editor.click(mouse);
        expectPlaces(lastBars(1), {editor.reached(mouse)});
    }
}

TEST_F(ClickedPlaces, ABarInACornerTouchesBothLegs)
{
    editor.press("m_acLineBar");
    start("m_acLineDrawLine", "C10@100");
    for (const Point& point : {Point(-60, 60), Point(60, 60), Point(60, 180)})
        enter(point);
    editor.rightClick();
    editor.rightClick();
    editor.press("m_acPointBar");
    start("m_acPointDrawPoint", "1C20");
    // The legs meet at (60, 60). A bar of 20 beside legs of 10 stands 15 from each, inside the
    // bend at (45, 75) and outside it at (75, 45).
    for (const auto& [mouse, place] : {std::pair(Point(50, 70), Point(45, 75)), {{70, 50}, {75, 45}}}) {
        editor.click(mouse);
        expectPlaces(lastBars(1), {place});
    }

    editor.key(Qt::Key_Escape);
    // The bar that stands in the corner is selected and deleted first, or the place would be
    // taken. A bar of 32 then touches both legs at 165 - 16 = 149 and 265 - 16 = 249.
    editor.click(155, -255);
    editor.key(Qt::Key_Delete);
    start("m_acPointDrawPoint", "1C32");
    editor.wheel({155, -255}, 7); // the corner is too far from where so thick a bar touches
    editor.click(155, -255);
    expectPlaces(lastBars(1), {{149, -249}});
}

} // namespace

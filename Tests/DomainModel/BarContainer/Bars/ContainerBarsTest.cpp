// Paths, hooks, end bars and ties of container bars.

#include "Common/KMemoryStream.h"
#include "DomainModel/BarContainer/Bars/TieBarFormulas.h"
#include "Support/ContainerFixture.h"

namespace {

using Fixture = ContainerFixture;

// Hands an end bar to one end of the bar and recalculates, so its legs have their places on
// return. The reference stays good after the move because only ownership changes hands, and it
// ends when the bar drops or replaces its end bar.
ZuSBELineEndBar& attach(Fixture& container, ZuSBELineBar& bar, bool isStart, const QString& text,
                        const QStringList& legs)
{
    auto endBar = std::make_unique<ZuSBELineEndBar>(&bar, container.segments(legs), isStart);
    ZuSBELineEndBar& attached = *endBar;
    attached.setFormula(text);
    isStart ? bar.setZuSBEStartEndBar(std::move(endBar)) : bar.setZuSBEEndEndBar(std::move(endBar));
    container->recalcOneBar(&bar);
    return attached;
}

// Spreads the points evenly by their fraction of the line: five give 0, 0.25, 0.5, 0.75 and 1. The
// count must be at least 2, as it is divided by count - 1, and the cast keeps that division from
// being done in integers.
ZuSBEPointBar& addRow(Fixture& container, const QString& text, const QString& line, int count)
{
    QStringList places;
    for (int i = 0; i < count; ++i)
        places.append(QString("(%1)|%2|SC").arg(line).arg(double(i) / (count - 1)));
    ZuSBEPointBar& row = container.addPointBar(text, places, line);
    row.setHaveStartEnd(3);
    return row;
}

} // namespace

TEST(ContainerBars, KeepCopiesOfTheirObjects)
{
    ZuAssistPoint first(Elment_Column, 0, "G0|S"), second(Elment_Column, 1, "G0|E");
    first.setPoint({-10, 0});
    second.setPoint({10, 0});
    ZuSBEPointBar bar(3, std::make_unique<ZuSBEColumnBarInfo>(), {&first, &second}, {});
    EXPECT_NE(bar.getGeoObj(0), &first);
    // (0, 5) is equally far from both points, and the first one wins.
    EXPECT_EQ(bar.getNearPoint({0, 5}), bar.getGeoObj(0));
    EXPECT_EQ(bar.getNearPoint({1, 5}), bar.getGeoObj(1));

    // The bar gets its own points back and must still have both afterwards.
    bar.replaceGeoObjs(bar.getInnerPoints());
    // -1 and 2 are out of range and delete nothing; 0 then removes the first point, which leaves
    // "G0|E" at index 0.
    for (const int index : {-1, 2, 0})
        bar.deleteGeoObj(index);
    // A null info is ignored and the former one stays. Likewise an index past the end gives an
    // empty formula and the origin instead of failing.
    bar.setBarInfo(nullptr);
    EXPECT_EQ(bar.getPointCount(), 1);
    EXPECT_EQ(bar.getFormula(0), "G0|E");
    EXPECT_EQ(bar.getFormula(1), "");
    EXPECT_TRUE(isAt(bar.getPoint(1), 0, 0));
    EXPECT_TRUE(bar.getSBEBarInfo());
}

TEST(ContainerBars, KindOfPath)
{
    for (const EnElmentType type : {Elment_Column, Elment_CustomLine}) {
        Fixture container(type);
        ZuSBELineBar& hoop = container.addCage();
        // Without an argument setSegPolyType() works the kind out from the lines the bar has now.
        const auto kindOf = [](ZuSBELineBar& bar) {
            bar.setSegPolyType();
            return bar.getSegPolyType();
        };
        EXPECT_EQ(kindOf(hoop), zu::SegPolyRectangle);

        const auto& corners = Fixture::kCorners;
        const QString aligned = R"((%1)\(0\5%2)\(1\5%2)\AP)";
        // Joins the corners 0-1, 1-2 and 2-0 into a closed path. Dropping lines from the front
        // leaves two that still meet, an open path, and then a single one.
        QStringList triangle;
        for (int i = 0; i < 3; ++i)
            triangle.append(aligned.arg(Fixture::line(corners[i], corners[(i + 1) % 3]),
                                        container.outline().getAlignOffsetSeg()));
        EXPECT_EQ(kindOf(container.addLineBar("C10@100", triangle)), zu::SegPolyClosed);
        EXPECT_EQ(kindOf(container.addLineBar("C10@100", triangle.mid(1))), zu::SegPolyOpen);
        EXPECT_EQ(kindOf(container.addLineBar("C10@100", triangle.mid(2))), zu::SegPolySingle);
        // Three points on a circle of radius 50 with the ending \C give the whole circle; the same
        // points with \A are used as an arc further down.
        ZuSBELineBar& ring = container.addLineBar("C10@100", {R"((50|0|W)\(0|50|W)\(-50|0|W)\C)"});
        EXPECT_EQ(kindOf(ring), zu::SegPolyCircle);
        EXPECT_TRUE(container->isCircleLineBar(&ring));
        EXPECT_FALSE(container->isCircleLineBar(&hoop));
    }
}

TEST(ContainerBars, MiddleOfThePath)
{
    Fixture container(Elment_CustomLine);
    const auto& bar =
        container.addLineBar("C10@100", {Fixture::line(0, 0, 100, 0), Fixture::line(100, 0, 100, 110)});
    // The path is 100 + 110 = 210 long, so its half, 105, lies 5 up the second line. With true the
    // answer is the middle of the longer line, at 110 / 2 = 55.
    EXPECT_TRUE(isAt(bar.getMidPt(false), 100, 5));
    EXPECT_TRUE(isAt(bar.getMidPt(true), 100, 55));
}

TEST(ContainerBars, HookedBars)
{
    Fixture container(Elment_Column);
    ZuSBELineBar& hoop = container.addCage();
    auto* corner = static_cast<ZuSBEPointBar*>(container->getBarByID(0));
    ZuSBEPointBar& thick = container.addPointBar("1C25", {"G0|M"});
    EXPECT_TRUE(hoop.canHookPointBar(corner));
    EXPECT_FALSE(hoop.canHookPointBar(&thick));
    // The bar in the middle of the side is not hooked now but could be; the point passed along
    // decides, since the same bar is refused for (0, -200).
    EXPECT_TRUE(hoop.canPossiblyHookPointBar(&thick, {0, 0}));
    EXPECT_FALSE(hoop.canPossiblyHookPointBar(&thick, {0, -200}));

    // The corner bar is added twice on purpose: the list keeps duplicates and the order of adding.
    for (ZuSBEPointBar* bar : {corner, &thick, corner})
        hoop.addHookedPointBar(bar);
    hoop.adjustHookedPointBars();
    EXPECT_EQ(hoop.getHookedBars(), std::vector({corner, &thick, corner}));
    // Goes in as the diameter to beat and comes out as the one found. The second call starts from
    // 25, finds nothing thicker, returns null and leaves the 25, so a fresh search has to start
    // from 0.
    double diameter = 0;
    EXPECT_EQ(hoop.getMaxDiameterHookedBar(diameter), &thick);
    EXPECT_EQ(hoop.getMaxDiameterHookedBar(diameter), nullptr);
    EXPECT_EQ(diameter, 25);
}

TEST(ContainerBars, DefaultHooks)
{
    struct Case
    {
        EnElmentType type;
        const char* text;
        bool isHoop;
        zu::EnSBEHookType hook;
    };
    // Columns and air defence take the hook from the settings. For the eave a hoop gets 135°, and
    // other bars go by the letter of their text: A gets the open 180° hook, C none.
    for (const Case& c : {Case{Elment_Column, "C8@100", false, zu::HookFromSettings},
                          Case{Elment_RF, "A8@100", false, zu::HookFromSettings},
                          Case{Elment_Eave, "C8@100", true, zu::Hook135},
                          Case{Elment_Eave, "A8@100", false, zu::Hook180OpenBar},
                          Case{Elment_Eave, "C8@100", false, zu::HookNone}}) {
        Fixture container(c.type);
        ZuSBELineBar& bar = container.addLineBar(c.text, {"G0"}, c.isHoop);
        EXPECT_EQ(bar.getEndHook()->getHookType(), c.hook);

        // A hook set by hand outlives a new diameter with the same letter. When the letter changes
        // to B, it is reset to a default, except on a hoop.
        bar.setEndHookAngle(zu::Hook90);
        bar.setBarInfo(container.info(QString(c.text).replace('8', "12"), LineBar));
        EXPECT_EQ(bar.getEndHook()->getHookType(), zu::Hook90) << "the grade is the same";
        bar.setBarInfo(container.info("B12@100", LineBar));
        EXPECT_EQ(bar.getEndHook()->getHookType() == zu::Hook90, c.isHoop);
    }
}

TEST(ContainerBars, HookCurvesAndPreviews)
{
    Fixture container(Elment_CustomLine);
    ZuSBELineBar& bar = container.addLineBar("C10@100", {Fixture::line(0, 100, 100, 100)});
    bar.setStartHookAngle(zu::Hook90);
    bar.setEndHookAngle(zu::Hook180);
    bar.setEndHookLength("5");
    // Setting angles and lengths draws nothing; the curves appear with calcHookLines().
    EXPECT_TRUE(bar.getStartHookLines().empty());
    bar.calcHookLines();
    // With diameter 10 the start hook turns through radius 15 and runs on for 100. The end hook
    // comes back 2 * 15 = 30 lower, at y = 70, and its length "5" means 5 * 10 = 50. Curves are
    // listed along the path, so the straight part comes first at the start and second at the end.
    EXPECT_EQ(bar.getHookRadius(), 15);
    EXPECT_TRUE(runs(bar.getStartHookLines().at(0).get(), -15, -15, -15, 85));
    EXPECT_TRUE(runs(bar.getEndHookLines().at(1).get(), 100, 70, 50, 70));

    attach(container, bar, false, "ha+2*d", {Fixture::line(100, 100, 150, 100)});
    // The 60 is taken for ha: 60 + 2 * 10 = 80 puts the hook at x = 180. With false the end bar is
    // left out and the hook sits at the end of the bar itself.
    EXPECT_TRUE(isAt(bar.getEndHooks(true, 60, 0).at(0)->StartPoint(), 180, 100));
    EXPECT_TRUE(isAt(bar.getEndHooks(false, 60, 0).at(0)->StartPoint(), 100, 100));
    EXPECT_EQ(bar.getStartHookLines().size(), 2u) << "a preview leaves the real hooks";
    bar.calcHookLines();
    EXPECT_TRUE(isAt(bar.getEndHookLines().at(0)->StartPoint(), 150, 100)) << "and the way to them";

    // Announces a start end bar that was not set, and even the hooks at the other end are dropped.
    bar.setHaveStartEnd(true);
    bar.calcHookLines();
    EXPECT_TRUE(bar.getEndHookLines().empty()) << "an end bar is missing";
}

TEST(ContainerBars, LengthTextsOfEndBars)
{
    struct Case
    {
        const char* text;
        // Expected lengths for Elment_CustomLine and for Elment_RF. The diameter is 20 and the
        // anchorage length 700, so "35*d" and "la" agree. lae counts for the first type and laf
        // for the second, though "2lae" without the star counts for both. A plain number is taken
        // up to 10000.
        double lineMember, airDefence;
    };
    const Case cases[] = {{"35*d", 700, 700},  {"35 D", 700, 700},      {"d", 20, 20},
                          {"*d", 0, 0},        {"1.5la", 1050, 1050},   {"lae", 700, 0},
                          {"laf", 0, 700},     {"2*laf", 0, 1400},      {"2lae", 1400, 1400},
                          {"2*lae", 1400, 0},  {"10000", 10000, 10000}, {"10001", 0, 0},
                          {"", 0, 0},          {"ha-50", 300, 0},       {"+35*d+50", 750, 0},
                          {"ha-2*bhc", 250, 0}};
    for (const EnElmentType type : {Elment_CustomLine, Elment_RF}) {
        Fixture container(type);
        ZuSBELineEndBar endBar(&container.addLineBar("C20@100", {"G0"}), {}, true);
        endBar.setLaeOrLa(700);
        for (const Case& c : cases) {
            endBar.setFormula(c.text);
            // 300 stands in for ha and 25 for bhc: "ha-2*bhc" gives 300 - 2 * 25 = 250.
            EXPECT_EQ(endBar.getRealLen(300, 25, true), type == Elment_RF ? c.airDefence : c.lineMember)
                << c.text;
        }
    }
}

TEST(ContainerBars, EndBarsFollowTheirBarAndTheirText)
{
    Fixture container(Elment_CustomLine);
    ZuSBELineBar& bar = container.addLineBar("C10@100", {Fixture::line("G0|S", "G0|E")});
    ZuSBELineEndBar& start =
        attach(container, bar, true, "la", {Fixture::line(0, 0, 0, 100), Fixture::line(0, 100, 50, 100)});
    // The legs move to the start of the bar, and the last one is stretched to make up the length:
    // la is 350, the first leg takes its 100, the second the other 250 instead of its drawn 50.
    container->recalcAllBar();
    EXPECT_EQ(start.getLaeOrLa(), 350);
    EXPECT_TRUE(runs(start.getLine(0), -200, -150, -200, -50));
    EXPECT_TRUE(runs(start.getLine(1), -200, -50, 50, -50));
    EXPECT_TRUE(runs(start.getLines(0, 0, true)->GetCurve(0), 50, -50, -200, -50)) << "towards the bar";

    // 8 * 10 = 80 is less than the first leg, which is cut, and the second vanishes. With diameter
    // 20 the length is 160, so the first leg has its 100 again and the second gets 60. The drawn
    // legs must therefore be remembered apart from the cut ones.
    start.setFormula("8d");
    container.setOutline(600, 300);
    EXPECT_EQ(start.getLineCount(), 1);
    EXPECT_TRUE(runs(start.getLine(0), -300, -136, -300, -56));
    bar.setBarInfo(container.info("C20@100", LineBar));
    EXPECT_TRUE(runs(start.getLine(1), -300, -36, -240, -36)) << "the second leg is back";

    start.setFormula("la");
    // Without this data "la" cannot be worked out, and calcEndLines() drops the end bar. The
    // reference start is dead from then on.
    container->setComplexData(nullptr);
    bar.calcEndLines();
    EXPECT_FALSE(bar.getHaveStartEnd() || bar.getZuSBEStartEndBar()) << "it has no length";
}

TEST(ContainerBars, LegsThatTheHostReplacesAreNotForgotten)
{
    Fixture container(Elment_CustomLine);
    ZuSBELineBar& bar = container.addLineBar("C10@100", {Fixture::line(0, 0, 100, 0)});
    ZuSBELineEndBar& end = attach(container, bar, false, "8d", {Fixture::line(100, 0, 100, 50)});
    container->recalcAllBar();
    // The remembered legs have to change too, or the recalculation would bring back the one that
    // went up. The new one is stretched downwards from 50 to 80.
    end.replaceGeoObjs(container.segments({Fixture::line(100, 0, 100, -50)}));
    container->recalcAllBar();
    EXPECT_TRUE(runs(end.getLine(0), 100, 0, 100, -80));
}

TEST(ContainerBars, ALegThatTheHostDeletesStaysAway)
{
    Fixture container(Elment_CustomLine);
    ZuSBELineBar& bar = container.addLineBar("C10@100", {Fixture::line(0, 0, 100, 0)});
    ZuSBELineEndBar& end =
        attach(container, bar, false, "8d", {Fixture::line(100, 0, 100, 50), Fixture::line(100, 50, 0, 50)});
    container->recalcAllBar();
    // Before this the 80 was split into 50 and 30; afterwards the remaining leg takes it whole.
    end.deleteGeoObj(1);
    container->recalcAllBar();
    EXPECT_EQ(end.getLineCount(), 1);
    EXPECT_TRUE(runs(end.getLine(0), 100, 0, 100, 80));
}

TEST(ContainerBars, AnEndBarOnAnArcCanLoseItsLength)
{
    Fixture column(Elment_Column);
    ZuSBELineBar& arc = column.addLineBar("C10@100", {R"((50|0|W)\(0|50|W)\(-50|0|W)\A)"});
    ZuSBELineEndBar& start = attach(column, arc, true, "", {"G0"});
    // The 0 in the middle matters: the leg shrinks to nothing but stays counted, and must still
    // know its course to grow to 20 again.
    for (const int length : {30, 0, 20}) {
        start.setFormula(QString::number(length));
        column->recalcAllBar();
        ASSERT_EQ(start.getLineCount(), 1);
        EXPECT_NEAR(start.getLine(0)->Length(), length, 0.01);
    }
}

TEST(ContainerBars, EndBarsOfColumnsAndAirDefence)
{
    Fixture column(Elment_Column);
    ZuSBELineBar& bar = column.addLineBar("C10@100", {Fixture::line(0, 0, 100, 0)});
    // In a column the legs follow the line of the bar, whatever was drawn: 320 outwards from its
    // start, 32 times the diameter. The negative length of the other end bar leads back into the
    // bar, from 100 to 70.
    const ZuSBELineEndBar& start = attach(column, bar, true, "labe", {"G0"});
    const ZuSBELineEndBar& end = attach(column, bar, false, "-3*d", {"G0"});
    column->recalcAllBar();
    EXPECT_TRUE(runs(start.getLine(0), 0, 0, -320, 0)) << "with the element's seismic grade, 2";
    EXPECT_TRUE(runs(end.getLine(0), 100, 0, 70, 0));

    Fixture wall(Elment_RF);
    ZuSBELineEndBar& leg = attach(wall, wall.addLineBar("C10@100", {Fixture::line(0, 0, 100, 0)}), false,
                                  "4d", {Fixture::line(100, 0, 100, 90), Fixture::line(100, 90, 0, 90)});
    wall->recalcAllBar();
    // 4 * 10 = 40 cuts the first leg of 90. The second has no line and is not counted by
    // getLineCount(), but its object remains and is saved, so the loaded end bar has two.
    EXPECT_TRUE(runs(leg.getLine(0), 100, 0, 100, 40));
    EXPECT_FALSE(leg.getLine(1));
    EXPECT_EQ(leg.getLineCount(), 1);
    KMemoryStream stream;
    leg.saveToStream(&stream);
    stream.reset();
    ZuSBELineBar& other = wall.addLineBar("C10@100", {Fixture::line(0, -50, 100, -50)});
    EXPECT_EQ(ZuSBELineEndBar::loadFromStream(&stream, &other, false)->getGeoObjCount(), 2)
        << "also the cut one";
    // Even at length 0 the last leg that is counted keeps a line.
    leg.setEndLength(0);
    EXPECT_TRUE(leg.getLine(leg.getLineCount() - 1));
    leg.setFormula("12d");
    wall->recalcAllBar();
    EXPECT_EQ(leg.getLineCount(), 2);
    EXPECT_TRUE(runs(leg.getLine(1), 100, 90, 70, 90)) << "the second leg is back";
}

TEST(ContainerBars, ALegWhoseFormulaFailsKeepsItsPlace)
{
    Fixture wall(Elment_RF);
    const ZuSBELineEndBar& end =
        attach(wall, wall.addLineBar("C10@100", {Fixture::line(0, 0, 100, 0)}), false, "12d",
               {Fixture::line(100, 0, 100, 90), Fixture::line(100, 90, 0, 90)});
    // A formula that cannot be resolved leaves the leg where it was, so it still uses up 90 of the
    // 120 and the second leg gets 30.
    static_cast<ZuAssistLine*>(end.getGeoObj(0))->setFormula("X9");
    wall->calcSectionEditData();
    EXPECT_TRUE(runs(end.getLine(0), 100, 0, 100, 90));
    EXPECT_TRUE(runs(end.getLine(1), 100, 90, 70, 90));
}

TEST(ContainerBars, ALegThatNeverHadAPlaceDoesNotTakeTheNextOnes)
{
    Fixture wall(Elment_RF);
    const ZuSBELineEndBar& end =
        attach(wall, wall.addLineBar("C10@100", {Fixture::line(0, 0, 100, 0)}), false, "12d",
               {Fixture::line(100, 0, 100, 90), Fixture::line(100, 90, 0, 90)});
    auto* first = static_cast<ZuAssistLine*>(end.getGeoObj(0));
    // Both are cleared so that the recalculation has neither a formula nor a former line to go by.
    // Index 0 stays empty, and the second leg keeps its full drawn run instead of moving up.
    first->setFormula({});
    first->setLine(nullptr);
    wall->calcSectionEditData();
    EXPECT_FALSE(end.getLine(0));
    EXPECT_TRUE(runs(end.getLine(1), 100, 90, 0, 90));
}

TEST(ContainerBars, TheLabelOfAnEndBarDiesWithIt)
{
    ZuAssistLine other, takenOut; // who takes a label out of the list owns it
    QList<ZuSBESelectableObj*> labels{&other, new ZuAssistLine};
    // One end bar per pass, destroyed at the end of it. The first label is still in the list and
    // goes with its end bar; takenOut is not in the list and lives on the stack, so it must be
    // left alone.
    for (ZuSBESelectableObj* label : QList<ZuSBESelectableObj*>{labels.last(), &takenOut}) {
        ZuSBELineEndBar endBar(nullptr, {}, true);
        endBar.setSBESelectableObj(label);
        endBar.setEndLabelOwnerList(&labels);
    }
    EXPECT_EQ(labels, QList<ZuSBESelectableObj*>{&other});
}

TEST(ContainerBars, TiesPairTheirRows)
{
    struct Case
    {
        const char* rows;
        const char* tie;
        QList<int> places;
    };
    // The rows have a bar at every 100. One spacing in the tie puts a tie at each bar; of two, the
    // second counts: 200 takes every other bar, 240 gives the same places, and 50 adds ties
    // between the bars.
    const Case cases[] = {
        {"C12@100", "A6@200", {-200, -100, 0, 100, 200}},
        {"C12@100", "A6@300*200", {-200, 0, 200}}, // the second spacing
        {"C12@100", "A6@300*50", {-200, -150, -100, -50, 0, 50, 100, 150, 200}},
        {"C12@100", "A6@300*240", {-200, 0, 200}},
        {"5C12", "A6@300*200", {-200, -100, 0, 100, 200}}, // rows by count: bar by bar
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.tie);
        Fixture container(Elment_RF);
        const ZuSBEPointBar& bottom = addRow(container, c.rows, Fixture::line(-200, -90, 200, -90), 5);
        // Drawn from right to left, against the bottom row, so pairing by index would give
        // slanting ties.
        const ZuSBEPointBar& top = addRow(container, c.rows, Fixture::line(200, 90, -200, 90), 5);
        ZuSBETieBar& tie = container.addTie(c.tie, bottom, top);
        container->recalcAllBar();

        ASSERT_EQ(container->getBarCount(), 3);
        ASSERT_EQ(tie.getLineCount(), c.places.size());
        for (int i = 0; i < c.places.size(); ++i) {
            // 9 is half of the diameters 12 + 6, which sets the tie beside the bar it holds; the
            // one at 0 goes to the right.
            const double x = c.places[i] + (c.places[i] < 0 ? -9 : 9); // outside its bars
            EXPECT_TRUE(runs(tie.getLine(i), x, -90, x, 90)) << i;
        }
        EXPECT_EQ(int(tie.getEndHookLines().size()), 2 * c.places.size());
        EXPECT_EQ(tie.getHookRadius(), 0);
        EXPECT_TRUE(getSecondBarNeedReserveFlag(&bottom, &top, container.get()));
        EXPECT_TRUE(getTieBarLinesFormula(tie.getSBEBarInfo(), container.get(), &top, &top).isEmpty());

        // Deletes the bottom row, the first bar added, so bottom must not be used after this.
        container->deleteBarByIndex(0);
        tie.resetAssistObjs();
        EXPECT_EQ(tie.getLineCount(), c.places.size()) << "without its bar it keeps its path";
    }
}

TEST(ContainerBars, SideOfAPathAndOrderAlongACurve)
{
    Fixture column(Elment_Column);
    // Runs upwards at x = -50, so the centre of the section is on its right. The column answers
    // with that side, the eave with the other one.
    const QStringList centreAtItsRight = {Fixture::line(-50, 0, -50, 100)};
    EXPECT_EQ(getAlignSegByLinesFormula(centreAtItsRight, column.get()), AlignSideRight);
    EXPECT_EQ(getAlignSegByLinesFormula(centreAtItsRight, Fixture(Elment_Eave).get()), AlignSideLeft);

    const QList bars{&column.addPointBar("1C20", {"G0|M"}), &column.addPointBar("1C20", {"G0|E"}),
                     &column.addPointBar("1C20", {"G0|S"})};
    // Sorts a copy, so the indexes below still mean the order of adding: middle, end, start. Along
    // the guide line they come as start, middle, end.
    QList sorted = bars;
    sortPointBars(sorted, hxr::CRefPtr(column.guide(0)));
    EXPECT_EQ(sorted, QList({bars[2], bars[0], bars[1]}));
}

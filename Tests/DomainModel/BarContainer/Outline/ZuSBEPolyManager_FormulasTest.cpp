// The operators themselves are tested with the evaluator. Here: what a container's manager does in its own way.

#include "DomainModel/BarContainer/Outline/TestContainer.h"
#include "Geometry/CCoedgeList.h"
#include "Modeling/DebugMessageMgr.h"

namespace {

using CurvePtr = hxr::CRefPtr<hxr::CCurve2d>;

// Keeps every line 10 off its bars.
struct AligningContainer : ZuSBEBaseBarContainer
{
    explicit AligningContainer(EnElmentType type) : ZuSBEBaseBarContainer(type, nullptr, nullptr, 0) {}
    // Both names are noted in the order of the call, so a test can tell which bars were asked
    // about and how often. The list is mutable because this override is const.
    bool getAlignBarPointOffset(const QString& first, const QString& second, double& offset) const override
    {
        asked.append(first + "," + second);
        offset = 10;
        return true;
    }
    mutable QStringList asked;
};

} // namespace

// A formula that can be parsed is replaced by the container's own spelling, and one that cannot
// stays as given. The expected points follow from guide lines that run from 40 to 360 across and
// from 40 to 260 upwards: G0 and G1 meet in (360, 40), and a quarter of the way along G0 lies x =
// 40 + 0.25 * 320 = 120.
TEST(ContainerFormulas, AreWrittenBackInTheContainersWay)
{
    TestContainer<> column(Elment_Column);
    const struct
    {
        QString given, written;
        Point place;
    } points[] = {
        {"((P1))", "P1", {360, 40}},
        {"G0|G1|I0", "P1", {360, 40}},
        {"G0|(0.25)|SC", "(G0|0.25|SC)", {120, 40}},
        {"(G0|G1|I0)|5|6|OC", "((P1)|5|6|OC)", {365, 46}},
        {"(G3|G0|I0)|(G1|G2|I0)|0|LLP", "((G3|G0|I0)|(G1|G2|I0)|0|LLP)", {40, 260}},
        {R"((P0\(G1|G2|I0)\L)|M)", R"((((P0)\(P2)\L)|M))", {200, 150}},
    };
    for (const auto& [given, written, place] : points) {
        QString formula = given;
        // The second round parses what the first one wrote back, so the new spelling has to mean
        // the same point and must not change any further.
        for (const char* round : {"first", "again"}) {
            SCOPED_TRACE(given.toStdString() + " " + round);
            Point point;
            EXPECT_TRUE(column.manager.parseToWQNPoint(formula, point));
            EXPECT_EQ(formula, written);
            EXPECT_TRUE(isAt(point, place));
        }
    }

    // G0 and G2 are parallel, and G0 and G1 have no second crossing for I1 to choose. One copy
    // goes through both parsers before it is compared, so neither may leave a half rewritten text
    // behind.
    for (const QString given : {"", "Z1", "G0|G2|I0", "G0|G1|I1", "G0|L", R"(P0\P1\W)", R"(P0\\L)"}) {
        QString formula = given;
        Point point;
        CurvePtr curve;
        EXPECT_FALSE(column.manager.parseToWQNPoint(formula, point)) << qPrintable(given);
        EXPECT_FALSE(column.manager.parseToWQNLine(formula, curve)) << qPrintable(given);
        EXPECT_EQ(formula, given);
    }
}

// The line and the arc of radius 100 cross at x = -100 and x = 100. For I0 a column takes the
// first and an eave the second. Offsets differ in the same way: a column's goes to the right of
// the curve's direction, to y = -10 or radius 110, an eave's to the left, to y = 10 or a radius of
// about 90.43.
TEST(ContainerFormulas, ColumnsAndOtherMembersMeanOppositeCrossingsAndSides)
{
    const QString line = R"((-200|0|W)\(200|0|W)\L)";
    const QString arc = R"((100|0|W)\(0|100|W)\(-100|0|W)\A)";
    const struct
    {
        EnElmentType type;
        double firstCrossing, besideLine, radiusBesideArc;
    } members[] = {{Elment_Column, -100, -10, 110}, {Elment_Eave, 100, 10, 100 - 9.571067811865476}};
    for (const auto& member : members) {
        SCOPED_TRACE(member.type);
        AligningContainer container(member.type);
        ZuSBEPolyManager& manager = *container.polyManager();
        const hxr::CRefPtr<hxr::CPolygon> outline(outlines::make(kRectangle));
        manager.syncSectionPoly(outline.get(), {});

        QString first = line, second = arc;
        Point point;
        EXPECT_TRUE(manager.parseLineLineIntersectPoint(false, first, second, point));
        // Called directly with false, the parser picks the other crossing than I0 does, hence the
        // minus sign.
        EXPECT_TRUE(isAt(point, {-member.firstCrossing, 0}));
        const ZuAssistPoint* crossing = manager.getGeoPointByFormula("(" + line + ")|(" + arc + ")|I0", true);
        EXPECT_TRUE(isAt(crossing->point(), {member.firstCrossing, 0}));

        const auto startBeside = [&](const QString& curve) {
            return manager.getGeoLineByFormula("(" + curve + R"()\(4\7\L)\\AP)", true)->line()->StartPoint();
        };
        EXPECT_TRUE(isAt(startBeside(line), {-200, member.besideLine}));
        EXPECT_TRUE(isAt(startBeside(arc), {member.radiusBesideArc, 0}));
        // The container is asked once for each of the two offset lines, with the bar names in the
        // order they have in the formula.
        EXPECT_EQ(container.asked, (QStringList{"4,7", "4,7"}));
    }
}

// The end mode decides whether the ends of the line get a point: neither in 0, the far end in 1,
// the near end in 2, both in 3. So three points on a length of 400 are 400 / 4 = 100 apart in mode
// 0 and 400 / 2 = 200 apart in mode 3. A spacing of 300 in mode 0 gives the same points as a count
// of three.
TEST(ContainerFormulas, RowsAreLaidByCountOrSpacing)
{
    TestContainer<> eave(Elment_Eave); // G0 runs from x = 0 to 400
    const struct
    {
        QStringList formulas;
        int endMode;
        std::vector<double> xs;
    } rows[] = {
        {{"3:G0"}, 0, {100, 200, 300}},
        {{"2:G0"}, 1, {200, 400}},
        {{"2:G0"}, 2, {0, 200}},
        {{"3:G0"}, 3, {0, 200, 400}},
        {{"1:G0"}, 3, {0}},
        {{"100;G0"}, 3, {0, 100, 200, 300, 400}},
        {{"300;G0"}, 0, {100, 200, 300}},
        {{"G0|M", "nothing", "5:G0|E", "-4:G0", "2147483647:G0"}, 0, {200, 400}},
    };
    // A single point in mode 3 has no gap to divide the length by and lands on the start. In the
    // last row the unknown text, the negative count and the huge count add nothing, and a count
    // before a point formula yields that point once.
    for (const auto& [formulas, endMode, xs] : rows) {
        SCOPED_TRACE(formulas[0].toStdString() + " " + std::to_string(endMode));
        const std::vector<Point> points = eave.manager.parseToWQNPoints(formulas, endMode);
        ASSERT_EQ(points.size(), xs.size());
        for (size_t i = 0; i < xs.size(); ++i)
            EXPECT_TRUE(isAt(points[i], {xs[i], 40}));
    }
    const hxr::CRefPtr<hxr::CCoedgeList> lines(eave.manager.parseToWQNLines({"G0", "G9", "G1"}));
    // G9 names no guide line and is left out, while the lines around it are still delivered.
    EXPECT_EQ(lines->CoedgeCount(), 2);
}

TEST(ContainerFormulas, AnObjectIsMadeOnceAndLeavesWithTheAssists)
{
    TestContainer<> column(Elment_Column);
    ZuSBEPolyManager& manager = column.manager;
    // Asking for an existing name with creation allowed must return the guide point itself, not a
    // second object in the same place.
    EXPECT_EQ(manager.getGeoPointByFormula("P1", true), manager.getGeoPointByName("P1"));
    EXPECT_EQ(manager.getGeoLineByFormula(R"(P0\P2\L)", true),
              manager.getGeoLineByFormula(R"(P0\P2\L)", true));
    // The position is taken as given and not worked out from the formula, which is why the point
    // stays at (1, 2).
    ZuAssistPoint* foot = manager.createAssistPointByFormula({1, 2}, "P2|G0|V");
    EXPECT_EQ(foot->point(), Point(1, 2));
    EXPECT_EQ(manager.getAssistPointByIndex(0), foot);
    // Just one assist point exists, so the lookup of P1 above has not added any.
    EXPECT_EQ(manager.getAssistPointByIndex(1), nullptr);
    EXPECT_TRUE(manager.isVerticalPt(foot));
    EXPECT_TRUE(manager.isIntPt(manager.getGeoPointByName("P1")));
    EXPECT_TRUE(manager.isMidPt(manager.getGeoPointByFormula("G0|M", false)));
    EXPECT_FALSE(manager.isIntPt(foot) || manager.isMidPt(foot) || manager.isVerticalPt(nullptr));

    // Known by other texts than they have now
    foot->changeToWorldCoor();
    // Both points now carry world coordinates as their formula. Clearing therefore has to find
    // their entries without relying on the current text, or a lookup by the old text would return
    // a point that is gone.
    manager.getGeoPointByName("P1")->changeToWorldCoor();
    manager.clearAllAssists();
    EXPECT_EQ(manager.getGeoPointByFormula("P2|G0|V", false), nullptr);
    EXPECT_EQ(manager.getGeoLineByFormula(R"((P0)\(P2)\L)", false), nullptr);
    // Guide points are not assists: this one outlives clearAllAssists and goes with
    // clearGuildPoints.
    EXPECT_NE(manager.getGeoPointByFormula("G0|G1|I0", false), nullptr);
    manager.clearGuildPoints();
    EXPECT_EQ(manager.getGeoPointByFormula("G0|G1|I0", false), nullptr);
}

TEST(ContainerFormulas, RecalculatedLinesLeaveTheirPointsAndFailedOnesStayInPlace)
{
    TestContainer<> column(Elment_Column);
    ZuAssistLine rising(0, R"(P0\P2\L)"), falling(1, R"(P3\P1\L)");
    column.manager.recalc(&rising);
    column.manager.recalc(&falling);
    // Nothing may be created here, so the crossing must already have been left by the two recalc
    // calls. It is filed under the fully expanded formulas, with P0 written as (G3|G0|I0). The
    // diagonals of the guide rectangle meet in its middle, (200, 150).
    const ZuAssistPoint* crossing = column.manager.getGeoPointByFormula(
        R"(((G2|G3|I0)\(G0|G1|I0)\L)|((G3|G0|I0)\(G1|G2|I0)\L)|I0)", false);
    ASSERT_NE(crossing, nullptr);
    EXPECT_TRUE(isAt(crossing->point(), {200, 150}));
    EXPECT_EQ(column.manager.getAssistLineCount(), 2);

    column.manager.clearAllAssists();
    column.manager.clearGuildPoints();
    // P0 and P2 no longer exist, so the formula cannot be worked out again. The line keeps its
    // last position, and its formula turns into the world coordinates of its two ends.
    column.manager.recalc(&rising);
    EXPECT_EQ(rising.formula(), R"((40.000|40.000|W)\(360.000|260.000|W)\L)");
}

TEST(ContainerFormulas, WithoutAContainerNoPointIsMadeAndNothingAligned)
{
    ZuSBEPolyManager manager(nullptr);
    QString formula = "1|2|W";
    Point point;
    // World coordinates need no guide lines, so parsing works even without a container.
    EXPECT_TRUE(manager.parseToWQNPoint(formula, point));

    pelk::DebugWarningRecorder warnings;
    EXPECT_EQ(manager.getGeoPointByFormula("1|2|W", true), nullptr);
    EXPECT_TRUE(warnings.contains("ZuSBEPolyManager::getGeoPointByFormula", "pResult为空"));
    // These two lines cross, yet no assist point may result, because making a point needs a
    // container. The lines themselves are still counted.
    ZuAssistLine rising(0, R"((0|0|W)\(9|9|W)\L)"), falling(1, R"((0|9|W)\(9|0|W)\L)");
    manager.recalc(&rising);
    manager.recalc(&falling);
    EXPECT_EQ(manager.getAssistLineCount(), 2);
    EXPECT_EQ(manager.getAssistPointCount(), 0);
    // The distance for this kind of formula comes from the container's getAlignBarPointOffset, so
    // there is no line without one.
    EXPECT_EQ(manager.getGeoLineByFormula("(" + rising.formula() + R"()\(4\7\L)\\AP)", true), nullptr);
}

// The line has length 1 and reaches none of the others until it is lengthened by 100000 at both
// ends, which gives 200001. At y = 150 it then meets the upright guide lines at 360 and 40, the
// diagonal assist line at 200 and the first formula at 70.
TEST(ContainerFormulas, ALengthenedLineCrossesAllFormulasButTheLast)
{
    TestContainer<> column(Elment_Column);
    column.manager.getGeoLineByFormula(R"(P0\P2\L)", true);
    const QString upright = R"((%1|0|W)\(%1|300|W)\L)";
    hxr::CLine2d line({100, 150}, {101, 150});
    // The unknown text is skipped, and the crossing at 80 is missing because the last formula in
    // the list is left out.
    const QList<Point> points =
        column.manager.getIntersectPtsByLine(&line, {upright.arg(70), "nothing", upright.arg(80)});
    const double xs[] = {360, 40, 200, 70};
    ASSERT_EQ(points.size(), 4);
    for (int i = 0; i < points.size(); ++i)
        EXPECT_TRUE(isAt(points[i], {xs[i], 150}));
    EXPECT_NEAR(line.Length(), 200001, 1e-6);
    EXPECT_EQ(column.manager.getIntersectPtsByLine(&line, {}).size(), 3);
    EXPECT_TRUE(column.manager.getIntersectPtsByLine(nullptr, {}).isEmpty());
}

/*
 * Exercises a container of reinforcing bars through its calls: neutral answers without data,
 * offsets of guide lines, bars that follow a changed outline, overlap checks and rectangular
 * hoops. A typical test builds a fixture, adds bars written as formulas, recalculates or sets
 * another outline, and then reads offsets, positions and formulas. After a bar gets another text,
 * that recalculation has to come before positions are read. Bars are told apart by ids, which
 * follow the order of adding unless a test gives one: a cage on a rectangle has its corner bars as
 * 0 to 3 and its hoop as 4.
 */
#include "DomainModel/BarContainer/Bars/TieBarFormulas.h"
#include "DomainModel/BarContainer/Bars/ZuSBEBarGroup.h"
#include "DomainModel/ZuSBECommonData/ZuRebarSettingData.h"
#include "Geometry/CArc2d.h"
#include "Geometry/CLine2d.h"
#include "Modeling/DebugMessageMgr.h"
#include "StaticTexts/Messages.h"
#include "Support/ContainerFixture.h"
#include "Support/ShownMessages.h"

namespace {

using Fixture = ContainerFixture;
using CurvePtr = hxr::CRefPtr<hxr::CCurve2d>;

// Keeps the order of the list, so a comparison with the result also checks the order in which the
// container hands its bars out.
QList<int> idsOf(const QList<ZuSBEBar*>& bars)
{
    QList<int> ids;
    for (const ZuSBEBar* bar : bars)
        ids.append(bar->getSBEID());
    return ids;
}

// Around the origin, with arms that are 200 wide.
void setLShape(Fixture& container, double arm)
{
    // With an arm of 600 the outline runs from -300 to 300 and its inner corner is at (-100,
    // -100); with 900 it runs from -450 to 450 and the inner corner is at (-250, -250). Side 2 is
    // the upper edge of the lower arm, side 5 the long left edge.
    hxr::CPolygon outline({{0, 0}, {arm, 0}, {arm, 200}, {200, 200}, {200, arm}, {0, arm}});
    outline.Move({-arm / 2, -arm / 2});
    container->calcBarsWithNewSectionPoly(&outline);
}

// As the manager hands a line out.
QString canonicalLine(Fixture& container, const QString& from, const QString& to)
{
    return container.outline().getGeoLineByFormula(Fixture::line(from, to), true)->formula();
}

// Expects a container without bars, so that the ids 0 to 5 match the order of the corners. Bars 2
// and 3 are then the ones on G2, and bar 5 is the one at G4 and G5. The calculation at the end
// settles the offsets at 10, half of a bar of 20, as long as no line bar runs along a side.
void addBarsInCornersOfL(Fixture& container)
{
    for (const char* corner : {"G0|G5|I0", "G0|G1|I0", "G1|G2|I0", "G2|G3|I0", "G3|G4|I0", "G4|G5|I0"})
        container.addPointBar("1C20", {corner});
    container->calcSectionEditData();
}

// Holds for a container without bars, whether or not it has an outline and data. The calls at the
// top have no result to compare and need only return; the container is still without bars
// afterwards, so the function can run twice on the same one.
void expectNeutral(ZuSBEBaseBarContainer& container)
{
    const hxr::CLine2d line({0, 0}, {100, 0});
    container.loadFromStream();
    container.syncSectionPoly(nullptr, true);
    container.setPolyDefBhc();
    container.calcBarsWithNewSectionPoly(nullptr);
    container.calcSectionEditData();
    container.calcGuildLineOffset();
    container.recalcAllBar();
    container.recalcOneBar(nullptr);
    container.recalCurHookInfo();
    container.deleteBarByIndex(0);
    container.adjustRectSegLines({}, 10, 5);
    container.groupBars();
    EXPECT_TRUE(container.reCalcAllLineBarHookAndEnd());
    EXPECT_FALSE(container.addBar(nullptr) || container.getBarByIndex(0) || container.getBarByID(0));
    EXPECT_TRUE(container.barGroups().empty());
    EXPECT_TRUE((container.getPointBarsBySide(0) + container.getLineBarsBySide(0)).isEmpty());

    // Without bars the point bars still count with a diameter of 8, even when an id is asked for
    // that no bar has, whereas line bars count with 0.
    EXPECT_EQ(container.getMaxPointBarDiameter(), 8);
    EXPECT_EQ(container.getMaxPointBarDiameter({3}), 8);
    EXPECT_EQ(container.getMaxLineBarDiameter(), 0);
    for (const hxr::CCurve2d* curve :
         {static_cast<const hxr::CCurve2d*>(&line), (const hxr::CCurve2d*)nullptr}) {
        std::vector<ZuSBELineBar*> hoops;
        QStringList formulas;
        container.getRelativeHoopBars(curve, 0, hoops);
        EXPECT_TRUE(hoops.empty());
        EXPECT_EQ(container.getMaxPointBarRadius(curve), 0);
        EXPECT_EQ(container.getMaxDiameterOfHookedBars(nullptr, curve), 0);
        EXPECT_EQ(container.getOffsetDistance(curve, 0, {nullptr}), 0);
        EXPECT_EQ(container.getManualOffsetDistance("bhc+dl+dp", curve, 0), 0);
        EXPECT_FALSE(container.getMatchedPointBar(curve, {{}, {}}));
        EXPECT_TRUE(container.createNewRectSegs(curve, {}, 10, 5, formulas).empty() && formulas.isEmpty());
    }

    QVector<double> offsets;
    container.calcGuildLineOffsetData(2, offsets);
    EXPECT_EQ(offsets, QVector<double>(2, 0));
    bool isUnusable = false;
    CurvePtr edge, guide;
    // Side 9 lies beyond every outline used here, also the one of six sides that the fixture has
    // for Elment_RF.
    EXPECT_EQ(container.getOffsetByFormula(9, "20", isUnusable), 0);
    EXPECT_FALSE(isUnusable || container.getSerchPoly(9, edge, guide));
    // The start value 7 tells two kinds of calls apart: these three leave the offset as it was
    // when there is nothing to align with, while the searches for a best bar set it to 0.
    double offset = 7;
    EXPECT_TRUE(container.getAlignBarPointOffset({}, {}, offset));
    container.getPointBarOffset(offset);
    container.getLineBarOffsetByRefPointBar(offset);
    EXPECT_EQ(offset, 7);
    EXPECT_FALSE(container.getBestPointBar(0, nullptr, &line, &line, offset) ||
                 container.getBestlineBar(0, nullptr, &line, &line, offset));
    EXPECT_EQ(offset, 0);
    EXPECT_EQ(container.getLaeValue(HRB400, 20, nullptr), 0);
    EXPECT_EQ(container.getTieBarInfoSpace(nullptr), 0);

    QString message;
    QList<ZuSBESelectableObj*> none;
    container.onGetFormulaForEndLine({{0, 0}, {9, 9}}, none, nullptr);
    EXPECT_TRUE(none.isEmpty());
    EXPECT_FALSE(container.checkBarPos(message) || container.checkMultiBar(nullptr, CheckTooManyBars, true) ||
                 container.checkBarInOneSBEBar(nullptr, nullptr, 20, -1, CheckTooManyBars, true) ||
                 container.checkIsLineBarOverlap({"G0"}, true, -1) ||
                 container.checkIsTieBarOverlap({"G0"}, true, -1));
    EXPECT_FALSE(container.isGuildLinePoint({}) || container.isCircleLineBar(nullptr) ||
                 container.isUpdatedRectHoopBar({}));
    EXPECT_TRUE(container.hitAlignBar({}, 20).isEmpty());
    EXPECT_TRUE(container.getRelativeGuildLines(nullptr).empty() &&
                container.getRelativeSideLines(nullptr).empty());
}

} // namespace

TEST(BarContainer, AnswersNeutrallyWithoutManagerOutlineDataOrBars)
{
    const pelk::DebugWarningRecorder quiet;
    for (const EnElmentType type : {Elment_None, Elment_Column, Elment_CustomLine, Elment_RF}) {
        SCOPED_TRACE(type);
        ZuSBEBaseBarContainer base(type, nullptr, nullptr, 0);
        ZuSBEBaseColumnBarContainer column(type, nullptr, nullptr);
        // Both go through the base class, so overrides of the column container have to answer
        // neutrally too. The cast gives the two list entries one common type.
        for (ZuSBEBaseBarContainer* container : {&base, static_cast<ZuSBEBaseBarContainer*>(&column)}) {
            expectNeutral(*container);
            // Setting no data is itself a case: the same answers have to hold after it as before.
            container->setComplexData(nullptr);
            expectNeutral(*container);
            EXPECT_EQ(container->getRealAngleType(zu::Hook90), zu::HookFromSettings);
            EXPECT_FALSE(container->checkSBEDataIntegrity() || container->curHookInfo());
        }
        EXPECT_FALSE(column.handleBarsByGuildLineNull());
        column.deletePointsAndLinesbyNullGuideLine(0);
        // The third kind has an outline and data but no bars. The temporary fixture lives until
        // the end of the statement, so its container outlives the call.
        if (type != Elment_None)
            expectNeutral(*Fixture(type).get());
    }
}

TEST(BarContainer, TakesTheSettingsOverWithTheComplexData)
{
    // Counts its own deletions in a variable of the test, which can still be read when the object
    // is gone.
    struct Settings : ZuRebarSettingData
    {
        explicit Settings(int& deleted) : ZuRebarSettingData(nullptr), deleted(deleted) {}
        ~Settings() override { ++deleted; }
        int& deleted;
    };
    int deleted = 0;
    auto* settings = new Settings(deleted);
    // This container dies at the end of the statement. Having got no complex data, it must not
    // delete the settings, which the next block uses again.
    ZuSBEBaseColumnBarContainer(Elment_Column, nullptr, settings).setComplexData(nullptr);
    EXPECT_EQ(deleted, 0);
    {
        ZuSBEBaseColumnBarContainer container(Elment_Column, nullptr, settings);
        auto* data = new PlainComplexData;
        container.setComplexData(data);
        const ZuSBECurHookInfo* table = container.curHookInfo();
        // Setting the same data a second time must neither delete it nor make a new table, so the
        // pointer taken before has to stay the same. When the block ends, the settings are deleted
        // once, not twice.
        container.setComplexData(data);
        container.recalCurHookInfo();
        EXPECT_TRUE(table && container.curHookInfo() == table);
    }
    EXPECT_EQ(deleted, 1);
}

TEST(BarContainer, CoversAreResetOnlyWhenTheyDoNotFit)
{
    for (const auto& [type, count, value] :
         {std::tuple<int, int, double>{Elment_Column, 4, 20}, {Elment_Eave, 4, 0}, {Elment_RF, 6, 0}}) {
        Fixture container(type);
        EXPECT_TRUE(container->checkSBEDataIntegrity());
        // The offset comes first and the side second: side 0 gets 33. Synchronising without a
        // reset keeps this odd value because the number of sides still fits; with the reset each
        // side returns to the default of its type.
        container.outline().setOffsetForSeg(33, 0);
        container->syncSectionPoly(container.outline().getSectionPoly(), false);
        EXPECT_EQ(container.outline().getOffsetForSeg(0), 33);
        container->syncSectionPoly(container.outline().getSectionPoly(), true);
        EXPECT_EQ(container.outline().bhcs(), std::vector(count, value));
    }

    Fixture column(Elment_Column);
    // Five sides do not fit the four offsets that are there, so new ones are calculated. Each is
    // 4, half of the diameter 8 that a container without bars reports.
    const hxr::CPolygon house({{-200, 0}, {200, 0}, {200, 200}, {0, 400}, {-200, 200}});
    column->calcBarsWithNewSectionPoly(&house);
    EXPECT_EQ(column.outline().bhcs(), std::vector(5, 4.0));
}

TEST(BarContainer, HoopsSurviveAndFollowTheOutline)
{
    for (const EnElmentType type : {Elment_Column, Elment_CustomLine}) {
        SCOPED_TRACE(type);
        Fixture container(type);
        const ZuSBELineBar& hoop = container.addCage();
        ASSERT_EQ(container->getBarCount(), 5);
        EXPECT_EQ(container.outline().bhcs(), std::vector(4, 20.0));
        // The outline is 400 by 300 around the origin. With an offset of 20 the lower guide line
        // lies at -150 + 20 = -130, and the axis of the hoop 10 + 5 = 15 further out, at -145. The
        // straight part ends at the guide lines of the neighbouring sides, at -180 and 180.
        EXPECT_TRUE(runs(hoop.getLine(0), -180, -145, 180, -145));
        EXPECT_EQ(hoop.getHookRadius(), 15);

        container->getBarByID(2)->setBarInfo(container.info("1C28", PointBar));
        container.setOutline(600, 500);
        ASSERT_EQ(container->getBarCount(), 5);
        // 14 for half of the thicker bar and 10 for the hoop make 24. The upper guide line is then
        // at 250 - 24 = 226 and the hoop's axis at 226 + 14 + 5 = 245, which puts the hoop's outer
        // face on the outline at 250.
        EXPECT_EQ(container.outline().getOffsetForSeg(2), 24);
        EXPECT_NEAR(hoop.getLine(2)->StartPoint().y, 245, 1e-6);
    }
}

TEST(BarContainer, BarsAtAnInnerCrossingFollowTheOutline)
{
    const struct
    {
        const char* name;
        bool areOffsetsLost, hasCornerBarsOnG2;
    } cases[] = {{"plain", false, true},
                 {"the offsets begin at 0", true, true},
                 {"only the bar at the crossing holds its guide line", false, false}};
    for (const EnElmentType type : {Elment_CustomLine, Elment_RF}) {
        for (const auto& [name, areOffsetsLost, hasCornerBarsOnG2] : cases) {
            SCOPED_TRACE(QString("%1 %2").arg(type).arg(name).toStdString());
            Fixture container(type);
            setLShape(container, 600);
            addBarsInCornersOfL(container);
            // The bar is given the name of the guide point, not its formula. Once the outline has
            // changed it has to read as the crossing of G2 and G5, whatever the point was called.
            // The cast to a reference throws if the manager returns another kind of point.
            const QString crossing =
                dynamic_cast<ZuGuildPoint&>(*container.outline().getGeoPointByFormula("G2|G5|I0", false))
                    .name();
            const QString path = canonicalLine(container, "G2|G5|I0", "G4|G5|I0");
            const ZuSBEPointBar& point = container.addPointBar("1C20", {crossing});
            const ZuSBELineBar& line = container.addLineBar("C10@100", {path});
            if (!hasCornerBarsOnG2) {
                // Bars 2 and 3 are the corner bars on G2. The higher index goes first, since
                // deleting bar 2 would shift the one behind it.
                container->deleteBarByIndex(3);
                container->deleteBarByIndex(2);
            }
            container->calcSectionEditData();
            if (areOffsetsLost)
                container->setPolyDefBhc();

            setLShape(container, 900);
            EXPECT_EQ(point.getFormula(0), "G2|G5|I0");
            EXPECT_EQ(line.getFormula(0), path);
            // G5 carries the line bar, so its offset is 10 + 10 = 20 and x is -450 + 20 = -430. G2
            // has point bars without a line bar, so its offset is 10 and y is -250 - 10 = -260.
            EXPECT_TRUE(isAt(point.getPoint(0), -430, -260)); // the line bar runs along G5 only
            // Without a hook the offset of G4 is 10 and the line ends at 450 - 10 = 440; the hook
            // adds its 10 and lowers the end to 430.
            const double top = type == Elment_RF ? 430 : 440; // there it has a hook
            EXPECT_TRUE(runs(line.getLine(0), -430, -260, -430, top));
        }
    }
}

TEST(BarContainer, BarsWhoseGuideLinesAreGoneStayInPlace)
{
    Fixture container(Elment_CustomLine);
    setLShape(container, 600);
    addBarsInCornersOfL(container);
    const ZuSBELineBar& line =
        container.addLineBar("C10@100", {canonicalLine(container, "G2|G5|I0", "G4|G5|I0")});
    // A square has no G4 and G5. The bars keep the places they had in the L, 10 inside its edges:
    // x is -300 + 10 = -290, not a value derived from the new edge at -350.
    container.setOutline(700, 700);
    EXPECT_TRUE(isAt(static_cast<ZuSBEPointBar*>(container->getBarByID(5))->getPoint(0), -290, 290));
    EXPECT_TRUE(runs(line.getLine(0), -290, -110, -290, 290));
}

TEST(BarContainer, TheOffsetsSettleAgainAfterAFormulaIsGivenUp)
{
    Fixture container(Elment_CustomLine);
    container.addCage();
    // Three sides leave the cage without G3, so formulas that use it cannot be kept. The offsets
    // must already take this into account, which a second calculation shows by changing nothing.
    const hxr::CPolygon triangle({{0, 0}, {400, 0}, {0, 300}});
    container->calcBarsWithNewSectionPoly(&triangle);
    const std::vector<double> offsets = container.outline().bhcs();
    container->calcSectionEditData();
    EXPECT_EQ(container.outline().bhcs(), offsets);
}

TEST(BarContainer, ACircleOfOneEdgeHasAWholeGuideLine)
{
    for (const EnElmentType type : {Elment_Column, Elment_CustomLine}) {
        // The arc is drawn both ways round. The start and the middle are the same for both, while
        // the point at a quarter changes from above to below, hence sense * 190 with 190 = 200 -
        // 10.
        for (const int sense : {1, -1}) {
            SCOPED_TRACE(QString("%1 %2").arg(type).arg(sense).toStdString());
            Fixture container(type);
            const ZuSBEPointBar& row = container.addPointBar("3C20", {"G0|S", "(G0)|0.25|SC", "G0|M"});
            hxr::CPolygon circle;
            circle.GetLoop(circle.AddLoop())
                ->AddCurve(new hxr::CArc2d({0, 0}, 200, 0, sense * hxr::CArc2d::FullTurn, sense));
            container->calcBarsWithNewSectionPoly(&circle);

            ASSERT_EQ(container->getBarCount(), 1);
            EXPECT_TRUE(isAt(row.getPoint(0), 190, 0));
            EXPECT_TRUE(isAt(row.getPoint(1), 0, sense * 190));
            EXPECT_TRUE(isAt(row.getPoint(2), -190, 0));

            ASSERT_EQ(container.outline().getSideLines().size(), 1);
            // The line is read back from three texts: its short name, the formula of the guide
            // line and that of the side line. Start and end of a full circle coincide, so its
            // length is compared, which would reveal a line that has shrunk to nothing.
            for (QString formula : {QString("G0"), container.outline().getGuildLineByIndex(0)->formula(),
                                    container.outline().getSideLines()[0]->getFormula()}) {
                CurvePtr curve;
                ASSERT_TRUE(container.outline().parseToWQNLine(formula, curve)) << formula.toStdString();
                EXPECT_NEAR(curve->Length(), 190 * hxr::CArc2d::FullTurn, 0.1) << formula.toStdString();
            }
        }
    }
}

TEST(BarContainer, AnAlignedPointBarTouchesItsHoopAfterALargeChange)
{
    Fixture column(Elment_Column);
    const ZuSBELineBar& hoop = column.addCage();
    QString side = hoop.getFormula(0);
    CurvePtr curve;
    ASSERT_TRUE(column.outline().parseToWQNLine(side, curve)); // the text by which the side is known
    const ZuSBEPointBar& bar = column.addPointBar("1C12", {QString("((%1)|M)|((%1)|4|-1|L)|AO").arg(side)});
    column.setOutline(900, 800);
    // Touching means that the axes are half of 12 plus half of 10 apart, 6 + 5 = 11, also after
    // the outline has grown from 400 by 300 to 900 by 800.
    EXPECT_NEAR(std::abs(bar.getPoint(0).y - hoop.getLine(0)->StartPoint().y), 11, 1e-6);
}

TEST(BarContainer, OffsetsFromTexts)
{
    Fixture container(Elment_CustomLine);
    const ZuSBELineBar& hoop = container.addCage();
    EXPECT_EQ(container->getManualOffsetDistance("35.5", nullptr, 0), 35.5);
    // Blanks and capitals do not matter. Here dp is 20 and dl is 10, so dp/2 + dl already make up
    // the 20. A text that cannot be read gives 0.
    EXPECT_EQ(container->getManualOffsetDistance(" BHC+dp/2+DL", container.guide(0), 0), 20);
    EXPECT_EQ(container->getManualOffsetDistance("what", container.guide(0), 0), 0);

    for (const auto& [text, value, unusable] :
         {std::tuple{"dl*3+dp", 50, false}, {"-5", -5, true}, {"dp*20", 400, true}}) {
        // The flag starts as the opposite of what is expected, so a call that leaves it unset
        // fails. An unusable offset is still returned with its value, such as 20 * 20 = 400.
        bool isUnusable = !unusable;
        EXPECT_EQ(container->getOffsetByFormula(0, text, isUnusable), value);
        EXPECT_EQ(isUnusable, unusable) << text;
    }

    const ZuSBEPointBar& outer = container.addPointBar("1C12", {Fixture::world(0, -138)});
    CurvePtr edge, guide;
    const auto region = container->getSerchPoly(0, edge, guide);
    double offset = 0;
    EXPECT_EQ(container->getBestPointBar(0, region.get(), edge.get(), guide.get(), offset), &outer);
    // Measured from the guide line at -130 to the far face of the bar: the axis at -138 is 8 away
    // and the radius is 6. For the hoop at -145 it is 15 + 5 in the same way.
    EXPECT_NEAR(offset, 8 + 6, 1e-9);
    EXPECT_EQ(container->getBestlineBar(0, region.get(), edge.get(), guide.get(), offset), &hoop);
    EXPECT_NEAR(offset, 15 + 5, 1e-9);
}

TEST(BarContainer, DiametersAndPlaces)
{
    Fixture column(Elment_Column);
    ZuSBELineBar& hoop = column.addCage();
    const ZuSBEPointBar& middle = column.addPointBar("1C25", {"G0|M"});
    const auto* corner = static_cast<ZuSBEPointBar*>(column->getBarByID(1));
    // The numbers are ids, not sides. Bars 0 and 1 have 20 and -1 does not change that; with 9,
    // which no bar has, the result is the 25 of the middle bar.
    EXPECT_EQ(column->getMaxPointBarDiameter({0, -1, 1}), 20);
    EXPECT_EQ(column->getMaxPointBarDiameter({0, 9}), 25);
    std::vector<double> radii;
    column->getAllPointBarRadius(radii);
    // Each radius is listed once, though four corner bars share the 10.
    EXPECT_EQ(radii, std::vector({10.0, 12.5}));
    EXPECT_EQ(column->getMaxPointBarRadius(column.guide(0)), 12.5);
    EXPECT_EQ(column->getGuildLinePointBarMaxDiameter(column.guide(2)), 20);

    EXPECT_EQ(idsOf(column->getPointBarsBySide(0)), QList({0, 1, 5}));
    EXPECT_EQ(idsOf(column->getLineBarsBySide(0)), QList({4}));
    EXPECT_EQ(column->getRelativeGuildLines(corner), std::vector({column.guide(0), column.guide(1)}));
    EXPECT_EQ(column->getRelativeSideLines(&middle).size(), 1u);
    // The second pair decides: 26.4 is still within reach of the middle bar, 26.6 no longer is.
    EXPECT_EQ(column->getMatchedPointBar(column.guide(0), {{500, 0}, {26.4, 77}}), &middle);
    EXPECT_FALSE(column->getMatchedPointBar(column.guide(0), {{500, 0}, {26.6, 77}}));

    column.addPointBar("1C32", {Fixture::world(180, 130)}); // in a bend, but fixed
    std::vector<ZuSBELineBar*> hoops;
    column->getRelativeHoopBars(column.guide(0), 0, hoops);
    EXPECT_EQ(hoops, std::vector{&hoop});
    // The search also fills the hoop's list. Bar 1 stands in a bend and belongs to it, bar 5
    // stands at the middle of a side, and bar 6 is left out because its place is fixed in world
    // coordinates.
    EXPECT_TRUE(hoop.getbarArr().contains(1) && !hoop.getbarArr().contains(5) &&
                !hoop.getbarArr().contains(6));

    ZuSBELineBar& nearer = column.addLineBar("C10@100", {Fixture::line(-50, -140, 50, -140)});
    EXPECT_EQ(column->hitAlignBar({0, -138}, 10), QList({&nearer, &hoop, &hoop, &nearer}));
}

TEST(BarContainer, OverlappingPointBars)
{
    Fixture container(Elment_CustomLine);
    ShownMessages boxes;
    QString message;
    // Two bars of 20 whose axes are 20 apart touch without overlapping; the crowded pair below is
    // only 19.9 apart.
    const ZuSBEPointBar& touching = container.addPointBar("2C20", {"0|0|W", "20|0|W"});
    EXPECT_FALSE(container->checkBarPos(message));
    const hxr::CVec2<double> beside(35, 0);
    // The new bar of 12 needs 10 + 6 = 16 to the others and is 15 from point 1 and 35 from point
    // 0. The index names the point to leave out: without point 1 there is room, without point 0
    // there is not.
    EXPECT_FALSE(container->checkBarInOneSBEBar(&touching, &beside, 12, 1, CheckBarAlreadyThere, true));
    EXPECT_TRUE(container->checkBarInOneSBEBar(&touching, &beside, 12, 0, CheckBarAlreadyThere, true));

    ZuSBEPointBar& crowded = container.addPointBar("2C20", {"0|50|W", "19.9|50|W"});
    EXPECT_TRUE(container->checkMultiBar(&crowded, CheckTooManyBars, true));
    EXPECT_TRUE(container->checkBarPos(message));
    EXPECT_EQ(message, kPointBarsOverlap);
    EXPECT_EQ(boxes.takeAll(), QStringList({kBarAlreadyThere, kTooManyBars}));
    // A bar marked for deletion no longer takes part in the check.
    crowded.setDeleteFlag(true);
    EXPECT_FALSE(container->checkBarPos(message));
}

TEST(BarContainer, OverlappingLineBars)
{
    Fixture container(Elment_CustomLine);
    const QString a = Fixture::line(0, 0, 90, 0), b = Fixture::line(90, 0, 90, 90);
    const QString backOverA = Fixture::line(90, 0, 0, 0);
    container.addLineBar("C10@100", {a, b});
    // The order of the segments does not matter. The flag decides whether a segment drawn the
    // other way round counts as the same one, and the last argument is the id of a bar to leave
    // out, with -1 for none.
    EXPECT_TRUE(container->checkIsLineBarOverlap({b, backOverA}, true, -1));
    EXPECT_FALSE(container->checkIsLineBarOverlap({b, backOverA}, false, -1));
    EXPECT_TRUE(container->checkIsLineBarOverlap({b, a}, false, -1));
    EXPECT_FALSE(container->checkIsLineBarOverlap({a, b}, true, 0));
    EXPECT_FALSE(container->checkIsLineBarOverlap({a}, true, -1) ||
                 container->checkIsTieBarOverlap({a}, true, -1));

    const QString c = Fixture::line(0, 50, 50, 50);
    container->addBar(std::make_unique<ZuSBETieBar>(
        7, container.info("A6@200", LineBar), container.segments({a, c}), true, 20, container.get(), 0, 1));
    // Against a tie a reversed segment is found even with the flag off. For a new tie one common
    // segment is enough, since b is not part of tie 7.
    EXPECT_TRUE(container->checkIsLineBarOverlap({backOverA}, false, -1));
    EXPECT_TRUE(container->checkIsTieBarOverlap({b, backOverA}, true, -1));
    EXPECT_FALSE(container->checkIsTieBarOverlap({b, backOverA}, true, 7));

    QString message;
    // The line bar of a and b shares just a with the tie, which does not count as overlapping. A
    // line bar of c alone lies wholly on the tie and does.
    EXPECT_FALSE(container->checkBarPos(message));
    container.addLineBar("C10@100", {c});
    EXPECT_TRUE(container->checkBarPos(message));
    EXPECT_EQ(message, kHoopsOverlap);
}

TEST(BarContainer, AlignedBarsAreComparedWhereTheyLie)
{
    for (const EnElmentType type : {Elment_Column, Elment_CustomLine}) {
        SCOPED_TRACE(type);
        Fixture container(type);
        const ZuSBELineBar& hoop = container.addCage();
        QStringList aligned, fixed;
        for (int i = 0; i < hoop.getLineCount(); ++i) {
            const auto from = hoop.getLine(i)->StartPoint(), to = hoop.getLine(i)->EndPoint();
            aligned.append(hoop.getFormula(i));
            // The same places written as plain coordinates, so that aligned texts and fixed ones
            // are both compared with the hoop by where they lie.
            fixed.append(Fixture::line(from.x, from.y, to.x, to.y));
        }
        EXPECT_TRUE(container->checkIsLineBarOverlap(aligned, true, -1));
        EXPECT_TRUE(container->checkIsLineBarOverlap(fixed, true, -1));

        const ZuSBETieBar& tie =
            container.addTie("A6@200", *container->getBarByID(0), *container->getBarByID(2));
        const hxr::CVec2<double> start = tie.getLine(0)->StartPoint();
        const QStringList again = getTieBarLinesFormula(tie.getSBEBarInfo(), container.get(),
                                                        tie.getRefPointBar(true), tie.getRefPointBar(false));
        EXPECT_TRUE(container->checkIsTieBarOverlap(again, true, -1));
        container->recalcAllBar();
        EXPECT_TRUE(isAt(tie.getLine(0)->StartPoint(), start.x, start.y)) << "it was beside its bars at once";
        EXPECT_TRUE(container->checkIsTieBarOverlap(again, true, -1));
    }
}

TEST(BarContainer, TheCheckOfAllBarsKeepsTheDistancesOfAlignedOnes)
{
    const QString left = R"((P0\P1\L)\(0\5\L)\\AP)", right = R"((P0\P1\L)\(0\5\R)\\AP)";
    const struct
    {
        const char* name;
        QString formula, text; // of the second bar; none: fixed where the first one lies
        bool overlaps;
    } cases[] = {{"on the other side", right, "C10@100", false},
                 {"on the same side", left, "C10@100", true},
                 {"a thicker one on the same side", left, "C16@100", true},
                 {"fixed at the same place", {}, "C10@100", true},
                 {"on the line through the bars", R"(P0\P1\L)", "C10@100", false}};
    for (const EnElmentType type : {Elment_Column, Elment_CustomLine}) {
        for (const bool isCanonical : {false, true}) {
            for (const auto& [name, formula, text, overlaps] : cases) {
                SCOPED_TRACE(QString("%1 %2 %3").arg(type).arg(isCanonical).arg(name).toStdString());
                Fixture container(type);
                const auto add = [&](const QString& text, const QString& path) -> ZuSBELineBar& {
                    // Each case runs with the text as written and with the form in which the
                    // manager hands it out, since both have to give the same answer.
                    const QString known = container.outline().getGeoLineByFormula(path, true)->formula();
                    ZuSBELineBar& bar = container.addLineBar(text, {isCanonical ? known : path});
                    container->recalcAllBar();
                    return bar;
                };
                const hxr::CCurve2d* first = add("C10@100", left).getLine(0);
                // The ends are copied before the second bar is added, because adding it
                // recalculates the first bar as well.
                const auto from = first->StartPoint(), to = first->EndPoint();
                const ZuSBELineBar& second =
                    add(text, formula.isEmpty() ? Fixture::line(from.x, from.y, to.x, to.y) : formula);

                QString message;
                EXPECT_EQ(container->checkBarPos(message), overlaps);
                // The bar is already in the container, so its own id has to be left out or it
                // would be found to overlap itself.
                EXPECT_EQ(container->checkIsLineBarOverlap({second.getFormula(0)}, true, second.getSBEID()),
                          overlaps);
            }
        }
    }
}

TEST(BarContainer, ADeletedBarIsForgottenEverywhere)
{
    Fixture container(Elment_Column);
    ZuSBELineBar& hoop = container.addCage();
    ZuSBEPointBar& side = container.addPointBar("1C20", {"G0|M"});
    hoop.addHookedPointBar(&side);
    container->groupBars();
    ASSERT_EQ(container->barGroups().size(), 1u);
    ZuSBEBarGroup& group = *container->barGroups()[0];

    // Two bars are unusable now: one with a text that names no bar and one line bar without
    // segments. The calculation removes both, which leaves the four corner bars and the hoop, and
    // neither the hoop nor the group may still point to the side bar.
    side.setBarInfo(container.info("no bar", PointBar));
    container->addBar(std::make_unique<ZuSBELineBar>(container.get()));
    container->calcSectionEditData();
    EXPECT_EQ(container->getBarCount(), 5);
    EXPECT_TRUE(hoop.getHookedBars().empty());
    EXPECT_TRUE(group.bars().empty());
    EXPECT_FALSE(group.refSideLine());
}

TEST(BarContainer, TheBarsOfALostGuideLineGoWithIt)
{
    Fixture column(Elment_Column);
    for (const char* formula : {"G1|M", "G0|M", "G0|G1|I0", "G3|M"})
        column.addPointBar("1C20", {formula});
    column->addBar(std::make_unique<ZuSBELineBar>(9, column.info("C8@100", LineBar), column.segments({"G12"}),
                                                  false, 20, column.get()));
    // The guide lines have to be there before one of them can be emptied.
    column.outline().calcGuildObjects();
    column.outline().getGuildLineByIndex(1)->setLine(nullptr);
    column->recalcAllBar();
    // Bars 0 and 2 use G1 and go with it. Bar 9 names G12, which merely begins with the same
    // characters, and has to stay.
    EXPECT_EQ(idsOf(column->getPointBars() + column->getLineBars()), QList({1, 3, 9}));
    EXPECT_TRUE(column.guide(1));
}

TEST(BarContainer, ARectangularHoopGrowsFromItsDiagonal)
{
    for (const EnElmentType type : {Elment_Column, Elment_CustomLine}) {
        for (const double y : {-60, 60}) { // both ways round
            SCOPED_TRACE(QString("%1 %2").arg(type).arg(y).toStdString());
            Fixture container(type);
            for (const QString& place :
                 {Fixture::world(0, 0), Fixture::world(100, -y), Fixture::world(-100, y)})
                container.addPointBar("1C20", {place});
            const QString diagonal = Fixture::line(-100, y, 100, -y);
            // A rectangular hoop starts with the diagonal in place of each of its four sides; the
            // recalculation turns these into the real sides.
            ZuSBELineBar& hoop =
                container.addLineBar("C10@100", {diagonal, diagonal, diagonal, diagonal}, true);
            hoop.setSegPolyType(zu::SegPolyRectangle);

            for (int round = 0; round < 2; ++round) { // laid out, then from its new formulas
                container->recalcAllBar();
                EXPECT_TRUE(runs(hoop.getLine(0), -115, y, -115, -y));
                // The sides lie 10 + 5 = 15 outside the bars at the ends of the diagonal: 100 + 15
                // = 115 across, and 60 + 15 = 75 = 60 * 1.25 upwards.
                EXPECT_TRUE(runs(hoop.getLine(1), -100, -y * 1.25, 100, -y * 1.25));
                EXPECT_TRUE(runs(hoop.getLine(2), 115, -y, 115, y));
                EXPECT_FALSE(container->isUpdatedRectHoopBar(hoop.getInnerSegLines()));
            }
        }
    }
}

TEST(BarContainer, FormulasOfARectangularHoop)
{
    Fixture container(Elment_CustomLine);
    const auto barAt = [&](const char* formula, double x, double y) {
        ZuSBEPointBar& bar = container.addPointBar("1C20", {Fixture::world(x, y)});
        bar.getAssistPoint(0)->setFormula(formula);
        return &bar;
    };
    // The bars are passed against the direction of the diagonal, which runs from A to C, and still
    // the first formula has to begin with A.
    const std::vector bars{barAt("C", 100, 0), barAt("A", 0, 100)};
    barAt("B", 4, -4);
    barAt("D", 104.01, 100);
    const hxr::CLine2d diagonal({0, 100}, {100, 0});
    QStringList formulas;
    container->createNewRectSegs(&diagonal, bars, 10, 5, formulas);
    // B is 4 off the corner (0, 0) in both directions and is taken as the corner bar. D is 4.01
    // off (100, 100) and is not, so the formula for that side builds the corner from A and C.
    EXPECT_EQ(formulas.value(0), R"(((A)\(B)\L)\(1\-1\R)\(2\-1\R)\AP)");
    EXPECT_EQ(formulas.value(2), R"(((C)\((A)|(C)|1|LLP)\L)\(0\-1\R)\(-1\-1\R)\AP)");
}

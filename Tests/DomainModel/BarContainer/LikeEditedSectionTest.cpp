// A container gives the geometry of the edited section with cover 0: it knows no cover.

#include "DomainModel/BarContainer/Bars/ZuSBELineBar.h"
#include "DomainModel/BarContainer/Bars/ZuSBELineEndBar.h"
#include "DomainModel/BarContainer/Bars/ZuSBEPointBar.h"
#include "DomainModel/BarContainer/Outline/TestContainer.h"
#include "DomainModel/BusinessRules/EditRule/ZuSBELineBarEditRule.h"
#include "DomainModel/Services/SectionEdits.h"
#include "DomainModel/ViewObjects/Picture.h"
#include "Drawing/KDrawFunc2d.h"
#include "PlaneAlgorithms/CurveRelation.h"

namespace {

// Two missing curves count as the same, one missing curve is a failure. The assertion leaves only
// this helper, so the caller goes on with its next curve; the text tells which one differed.
void expectSame(const hxr::CCurve2d* curve, const hxr::CCurve2d* expected, const std::string& what)
{
    ASSERT_EQ(!curve, !expected) << what;
    if (!curve) // the guide line of a cut corner that has none
        return;
    EXPECT_TRUE(tqv::isEqualCurve(curve, expected, false, hxr::g_DistEpsilon)) << what << "\n"
                                                                               << curve->AsString() << "\n"
                                                                               << expected->AsString();
}

void expectSameGuideLines(const ZuSBEPolyManager& manager, const ZuSBEPolygonManager& live)
{
    // Both lists are read with the same index, so their sizes have to agree first.
    ASSERT_EQ(manager.getGuildLineCount(), live.getGuildLineCount());
    for (int i = 0; i < live.getGuildLineCount(); ++i)
        expectSame(manager.getGuildLineByIndex(i)->line().get(), live.getGuildLineByIndex(i)->line().get(),
                   "guide line " + std::to_string(i));
}

// Compares the formula, the outer flag and the curve of each side line, pair by pair in the order
// of the lists.
void expectSameSideLines(const ZuSBEPolyManager& manager, const ZuSBEPolygonManager& live)
{
    ASSERT_EQ(manager.getSideLines().size(), live.getSideLines().size());
    for (int i = 0; i < live.getSideLines().size(); ++i) {
        const ZuSideLine& side = *manager.getSideLines()[i];
        const ZuSideLine& expected = *live.getSideLines()[i];
        EXPECT_EQ(side.getFormula(), expected.getFormula());
        EXPECT_EQ(side.getIsOuter(), expected.getIsOuter());
        if (live.getPolygon()->IsCircle()) // a difference: the circle begins on the left, not at the bottom
            EXPECT_TRUE(tqv::isSubSeg(expected.getLine().get(), side.getLine().get(), hxr::g_DistEpsilon));
        else
            expectSame(side.getLine().get(), expected.getLine().get(), "side line " + std::to_string(i));
    }
}

// Bars and end bars have different classes in the two models, hence two free types. A missing bar
// counts as one with no lines, so an end bar that is absent on both sides passes, and the test of
// live keeps the loop from touching a null pointer.
template <class Bar, class LiveBar>
void expectSamePath(const Bar* bar, const LiveBar* live, const std::string& what)
{
    ASSERT_EQ(bar ? bar->getLineCount() : 0, live ? live->getLineCount() : 0) << what;
    for (int i = 0; live && i < live->getLineCount(); ++i)
        expectSame(bar->getLine(i), live->getLine(i), what + " " + std::to_string(i));
}

// A hook is a list of curves; two empty lists, of a bar end without a hook, are the same.
void expectSameHook(const HookCurves& hook, const HookCurves& live, const std::string& what)
{
    ASSERT_EQ(hook.size(), live.size()) << what;
    for (size_t i = 0; i < live.size(); ++i)
        expectSame(hook[i].get(), live[i].get(), what + " " + std::to_string(i));
}

// Bars are paired by their id and not by their position in the list. The equal count makes sure
// that the container has no bar the section lacks. A bar of the wrong kind makes the cast to a
// reference throw, which fails the test.
void expectSameBars(const ZuSBEBaseBarContainer& container, const ZuSBESectionBarEO& section)
{
    ASSERT_EQ(container.getBarCount(), int(section.getAllBars().size()));
    for (const ZuSBEPointBarEO* live : section.getPointBars()) {
        const auto& bar = dynamic_cast<ZuSBEPointBar&>(*container.getBarByID(live->getSBEID()));
        ASSERT_EQ(bar.getPointCount(), live->getPointCount());
        for (int i = 0; i < live->getPointCount(); ++i)
            EXPECT_TRUE(isAt(bar.getPoint(i), live->getPoint(i))) << "bar " << live->getSBEID();
    }
    for (const ZuSBELineBarEO* live : section.getLineBars()) {
        SCOPED_TRACE("bar " + std::to_string(live->getSBEID()));
        const auto& bar = dynamic_cast<ZuSBELineBar&>(*container.getBarByID(live->getSBEID()));
        // A line bar is compared in full: its own segments, the bars at both ends and both hooks.
        // The trace names the bar, as the texts given here name only the part.
        expectSamePath(&bar, live, "segment");
        expectSamePath(bar.getZuSBEStartEndBar(), live->getZuSBEStartEndBar(), "start end bar");
        expectSamePath(bar.getZuSBEEndEndBar(), live->getZuSBEEndEndBar(), "end end bar");
        expectSameHook(bar.getStartHookLines(), live->getStartHookLines(), "start hook");
        expectSameHook(bar.getEndHookLines(), live->getEndHookLines(), "end hook");
    }
}

// Paints a container for a picture. It holds only a reference, so the container must live until
// the drawing is done. What is drawn later lies on top: outline, guide lines, line bars with their
// hooks, then point bars.
struct ContainerDrawing
{
    const ZuSBEBaseBarContainer& container;

    void render(HDC dc, const KCoordTrans* trans)
    {
        const auto draw = [&](const hxr::CCurve2d* curve, double width, int colour) {
            KDrawFunc2d::drawXLine(dc, trans, *curve, width, PenSolid, colour);
        };
        for (const hxr::CCurve2d* edge : container.polyManager()->getSectionPoly()->GetCurves())
            draw(edge, 0, 0xFFFFFF);
        // Takes for granted that each guide line has a curve, which holds for the outlines of the
        // samples drawn here.
        for (const ZuGuildLine* line : container.polyManager()->getGuildLineObjs())
            draw(line->line().get(), 0, 0x00C0C0);
        for (const ZuSBEBar* bar : container.getLineBars()) {
            const auto& lineBar = static_cast<const ZuSBELineBar&>(*bar);
            for (int i = 0; i < lineBar.getLineCount(); ++i)
                draw(lineBar.getLine(i), 3, 0x4040FF);
            // Hooks are lists apart from the segments of the bar and get their own colour, so that
            // they can be told from the path.
            for (const HookCurves* hook : {&lineBar.getStartHookLines(), &lineBar.getEndHookLines()}) {
                for (const auto& curve : *hook)
                    draw(curve.get(), 3, 0x40FF40);
            }
        }
        for (const ZuSBEBar* bar : container.getPointBars()) {
            const auto& pointBar = static_cast<const ZuSBEPointBar&>(*bar);
            // The radius follows from the diameter, so a bar of 20 is drawn with a radius of 10.
            for (int i = 0; i < pointBar.getPointCount(); ++i)
                KDrawFunc2d::drawCircle(dc, trans, pointBar.getPoint(i), bar->getDiameter(0) / 2, 2, PenSolid,
                                        0xFF80FF);
        }
    }
};

class LikeEditedSection : public testing::TestWithParam<int>
{
};

} // namespace

// The container starts from the sample as it is stored, with a cover of 25: every bar has to move.
TEST_P(LikeEditedSection, HasItsGuideLinesBarsAndHooks)
{
    SectionFixture opened(GetParam());
    // Taken before the cover is set to 0, so the container still has the bars where the stored
    // cover puts them and has to move them itself.
    const auto container = containerOfSection(opened);
    opened.section().setProtectThickness(0);
    opened.recalculate();
    // The order counts: first the guide lines taken over from the section are calculated again,
    // then they are replaced by new ones from the outline. The other way round, the first way
    // would no longer be tried with the old lines.
    for (const bool isOutlineNew : {false, true}) {
        SCOPED_TRACE(isOutlineNew ? "guide lines made anew" : "calculated");
        if (isOutlineNew)
            container->calcBarsWithNewSectionPoly(opened.outline().getPolygon());
        else
            container->calcSectionEditData();
        expectSameGuideLines(*container->polyManager(), opened.outline());
        expectSameSideLines(*container->polyManager(), opened.outline());
        expectSameBars(*container, opened.section());
    }

    // The picture is for looking at; nothing compares it. It is saved under the id of the sample,
    // also when a check above has failed without ending the test.
    Picture picture(container->polyManager()->getDrawRange());
    ContainerDrawing drawing{*container};
    picture.draw(drawing, &ContainerDrawing::render);
    picture.save(QString("container-%1").arg(GetParam()));
}

// The end of a range is not part of it, hence the + 1 to take in the last sample. Each id between
// the two must be a sample.
INSTANTIATE_TEST_SUITE_P(Samples, LikeEditedSection,
                         testing::Range(sample::kRectangularColumn, sample::kAirDefence + 1),
                         testing::PrintToStringParamName());

// Concrete C30 at seismic grade 2: 35 diameters, 40 with the seismic grade
TEST(LikeEditedSectionsEndBars, HaveTheAnchorageOfTheirConcrete)
{
    // With a diameter of 20 this gives 35 * 20 = 700 and 40 * 20 = 800. The factor in 2*lae or
    // 1.2*lae does not change the result, and neither does the case of the letters in Lab.
    const struct
    {
        int sample;
        const char* length;
        double anchorage;
    } cases[] = {{sample::kRectangularColumn, "la", 700},
                 {sample::kRectangularColumn, "2*lae", 800},
                 {sample::kRectangularColumn, "Lab", 700},
                 {sample::kLShapedColumn, "labe", 800},
                 {sample::kEave, "la", 700},
                 {sample::kCustomLine, "1.2*lae", 800},
                 {sample::kAirDefence, "laf", 700}};
    for (const auto& c : cases) {
        SCOPED_TRACE(testing::Message() << c.sample << ", " << c.length);
        SectionFixture opened(c.sample);
        ZuSBELineBarEO& live = *opened.section().getLineBars().front();
        // Gives the bar the same text in each sample, so that the expected lengths depend only on
        // the kind of length asked for.
        live.setBarInfo(ZuSBEBarInfoEO::createSBEBarInfo(&opened.builder(), "C20@200", LineBar));
        ZuSBELineEndBarEO liveEnd(&opened.context(), &live, {}, false);
        liveEnd.setFormula(c.length);
        EXPECT_EQ(live.getAnchorLen(&liveEnd), c.anchorage);

        const auto container = containerOfSection(opened);
        // This end bar belongs to no bar and has no path. The formula is enough, because level and
        // diameter are passed to getLaeValue directly, while the edited section takes them from
        // its line bar.
        ZuSBELineEndBar end(nullptr, {}, false);
        end.setFormula(c.length);
        EXPECT_EQ(container->getLaeValue(HRB400, 20, &end), c.anchorage);
    }
}

TEST(LikeEditedSectionWithNewOutline, HasItsBarsThroughInnerCrossings)
{
    // An L with two arms of equal length, both 300 thick.
    const auto column = [](double arm) {
        return std::vector<Point>{{0, 0}, {arm, 0}, {arm, 300}, {300, 300}, {300, arm}, {0, arm}};
    };
    // A slab 120 thick with an upstand 100 wide at its right end.
    const auto eave = [](double width, double height) {
        return std::vector<Point>{
            {0, 0}, {width, 0}, {width, height}, {width - 100, height}, {width - 100, 120}, {0, 120}};
    };
    // The ends of each path are crossings where the guide line of an inner side runs on across the
    // arm to an outer one. In the L these are G2 with G5 and G3 with G0, in the eave G4 with G1
    // and G3 with G0.
    const struct
    {
        int sample;
        const char* path;
        std::vector<Point> larger, smaller;
    } cases[] = {{sample::kLShapedColumn, R"((G2|G5|I0)\(G0|G3|I0)\L)", column(1100), column(500)},
                 {sample::kEave, R"((G1|G4|I0)\(G0|G3|I0)\L)", eave(1000, 600), eave(400, 250)}};
    for (const auto& [sample, path, larger, smaller] : cases) {
        SectionFixture opened(sample);
        opened.section().setProtectThickness(0);
        const ZuSBELineBarEO* live =
            ZuSBELineBarEditRule::createLineBar(&opened.section(), "C8@200", {path}, {});
        ASSERT_TRUE(live);
        opened.recalculate();
        const auto container = containerOfSection(opened);
        ZuSBEBar& bar = *container->getBarByID(live->getSBEID());
        // The bar gets the line as the manager of the container finds it, so that it is the
        // container's own formula that has to last through the new outlines.
        bar.replaceGeoObjs({container->polyManager()->getGeoLineByFormula(path, true)});
        const QString formula = bar.getFormula(0);

        // Both outlines go to the same container, so the smaller one starts from what the larger
        // one left behind.
        for (const std::vector<Point>& corners : {larger, smaller}) {
            SCOPED_TRACE(QString("%1, %2 wide").arg(sample).arg(corners[1].x).toStdString());
            const hxr::CPolygon outline(corners);
            // Both models get the same outline, and the section is calculated before anything is
            // compared with it.
            opened.section().updateSBEPolygonMgr(&outline);
            opened.recalculate();
            container->calcBarsWithNewSectionPoly(&outline);
            // The bar must follow the outline through its formula; a formula written anew could
            // hide that it has lost its hold on the guide lines.
            EXPECT_EQ(bar.getFormula(0), formula);
            expectSameGuideLines(*container->polyManager(), opened.outline());
            expectSameSideLines(*container->polyManager(), opened.outline());
            expectSameBars(*container, opened.section());
        }
    }
}

// Of a column, a line member and an air-defence member. Their bars get other diameters in both models.
TEST(LikeEditedSectionsOfOtherShapes, HaveTheirBarsAtTheSamePlaces)
{
    using outlines::kQuarterCircle;
    using outlines::withCutCorners;
    // Lists the crossings of neighbouring sides in their order round the outline. For 4 sides
    // these are G0|G3, G0|G1, G1|G2 and G2|G3; the first one joins the last side to side 0 and is
    // written with the smaller number in front.
    const auto crossings = [](int sides) {
        QStringList places{QString("G0|G%1|I0").arg(sides - 1)};
        for (int side = 1; side < sides; ++side)
            places.append(QString("G%1|G%2|I0").arg(side - 1).arg(side));
        return places;
    };
    // Four cut corners make eight sides. A large rounding has room for a bar at its start and at
    // its end, a small one takes a single bar in its middle.
    const struct
    {
        const char* name;
        Corners corners;
        QStringList places; // of bars with a hoop around them
    } shapes[] = {
        {"L", {{0, 0}, {700, 0}, {700, 250}, {250, 250}, {250, 700}, {0, 700}}, crossings(6)},
        {"T",
         {{225, 0}, {475, 0}, {475, 400}, {700, 400}, {700, 650}, {0, 650}, {0, 400}, {225, 400}},
         crossings(8)},
        {"trapezium", {{0, 0}, {700, 0}, {500, 450}, {150, 450}}, crossings(4)},
        {"large chamfers", withCutCorners(500, 600, 130), crossings(8)},
        {"large roundings",
         withCutCorners(500, 600, 130, kQuarterCircle),
         {"G0|S", "G0|E", "G2|S", "G2|E", "G4|S", "G4|E", "G6|S", "G6|E"}},
        {"small roundings", withCutCorners(500, 600, 30, kQuarterCircle), {"G0|M", "G2|M", "G4|M", "G6|M"}},
    };
    // The diameters rise and fall again, and the thickest point bar of 32 comes with the thinnest
    // hoop of 8, so a value kept from the pair before would show.
    const std::pair<const char*, const char*> texts[] = {
        {"1C12", "C14@200"}, {"1C32", "C8@200"}, {"1C20", "C10@200"}};

    for (const int id : {sample::kRectangularColumn, sample::kCustomLine, sample::kAirDefence}) {
        for (const auto& [name, corners, places] : shapes) {
            SCOPED_TRACE(testing::Message() << id << ", " << name);
            // The name is a plain character pointer; comparing it with a string compares the
            // letters and not the addresses.
            if (id == sample::kAirDefence && name == std::string("small roundings"))
                continue; // without bars in them only the editor gives them room
            // Made anew for each shape, because the outline of the member is changed in it. That
            // has to happen before the section is opened from it.
            auto samples = std::make_unique<SampleSections>();
            samples->members().setOutline(pelk::ElementId(id), *hxr::CRefPtr(outlines::make(corners)));
            EditedSection opened(std::move(samples), id);
            ZuSBESectionBarEO& section = opened.section();
            section.deleteAllBars();
            opened.setCover(0);
            // Collects the ids in the order of the places, as the path of the hoop is made from
            // them.
            QList<int> bars;
            for (const QString& place : places)
                bars.append(opened.add("1C16", place).getSBEID());
            ASSERT_TRUE(opened.addLineBar("C12@200", bars,
                                          ZuSBELineFormulaRule::getPolyLinesFormula(
                                              bars, &section, opened.builder().needRevertAlignSide())));
            // Added after the hoop and not in its list, so this bar is held by a guide line alone.
            opened.add("1C16", "(G1)|0.4|SC");

            // Made once with the first texts. The pairs below then change the same container in
            // turn, as an editor does with its section.
            const auto container = containerOfSection(opened);
            for (const auto& [pointBar, lineBar] : texts) {
                SCOPED_TRACE(testing::Message() << pointBar << ", " << lineBar);
                // Both models get the text bar by bar, matched by id. The container is calculated
                // once after the last one, since the place of a bar also depends on the diameters
                // of others.
                for (ZuSBEBarEO* bar : section.getAllBars()) {
                    const char* text = bar->isPoint() ? pointBar : lineBar;
                    container->getBarByID(bar->getSBEID())
                        ->setBarInfo(makeBarInfo(section.getElementType(), text, bar->isPoint()));
                    opened.describe(*bar, text);
                }
                container->calcSectionEditData();
                expectSameGuideLines(*container->polyManager(), opened.outline());
                expectSameBars(*container, section);
            }
        }
    }
}

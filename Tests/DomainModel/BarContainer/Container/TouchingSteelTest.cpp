// Hoops and ties of a container lie against their own bars, and inside the outline.

#include "DomainModel/BarContainer/BuiltContainer.h"

#include <numbers>

namespace {

using Fixture = ContainerFixture;

// Gives a bar another text and recalculates the section together with the offsets of its guide
// lines, unlike a bare recalcAllBar, which keeps the offsets.
void retype(Fixture& container, int id, const char* text)
{
    container->getBarByID(id)->setBarInfo(container.info(text, PointBar));
    container->calcSectionEditData();
}

void expectSound(const Fixture& container)
{
    for (const built::Fault& fault : built::faultsOf(builtSection(container)))
        ADD_FAILURE() << built::nameOf(fault.kind) << ", " << fault.text;
}

// The section is built anew at each call, so the gap is that of the last recalculation. Both ids
// must be in it: bars in world coordinates are left out there, and of a tie with several legs the
// first one is measured.
double gapToBar(const Fixture& container, int lineBar, int bar)
{
    const built::Section section = builtSection(container);
    return built::gapBetween(*std::ranges::find(section.lineBars, lineBar, &built::LineBar::id),
                             *std::ranges::find(section.bars, bar, &built::Bar::id));
}

} // namespace

TEST(TouchingSteel, AHoopFollowsTheThicknessOfItsBarsAndComesBack)
{
    const struct
    {
        const char* name;
        std::vector<hxr::CVec2<double>> outline;
        int bar;
        // Free space between the steel faces. At the inner corner the bar of 32 stands 16 + 5 = 21
        // from the axes of both hoop sides, hence 21 * sqrt(2) from their crossing; less the two
        // radii this leaves (sqrt(2) - 1) * 21, about 8.7.
        double gap;
    } cases[] = {{"rectangle", {{0, 0}, {400, 0}, {400, 300}, {0, 300}}, 2, 0},
                 {"L", {{0, 0}, {600, 0}, {600, 200}, {200, 200}, {200, 600}, {0, 600}}, 4, 0},
                 {"L, inner corner",
                  {{0, 0}, {600, 0}, {600, 200}, {200, 200}, {200, 600}, {0, 600}},
                  3,
                  (std::numbers::sqrt2 - 1) * 21}};
    for (const EnElmentType type : {Elment_Column, Elment_CustomLine, Elment_RF}) {
        for (const auto& [name, outline, bar, gap] : cases) {
            SCOPED_TRACE(QString("%1 %2").arg(type).arg(name).toStdString());
            Fixture container(type);
            container.setOutline(hxr::CPolygon(outline));
            ZuSBELineBar& hoop = container.addCage();
            // In the L, bar 4 is measured as well, though it is not on this list.
            hoop.barArr({0, 1, 2, 3}); // the host's own list
            container->calcSectionEditData();
            expectSound(container);
            const std::vector<double> offsets = container.outline().bhcs();
            const hxr::CVec2<double> start = hoop.getLine(bar)->StartPoint();

            retype(container, bar, "1C32");
            expectSound(container);
            EXPECT_NEAR(gapToBar(container, hoop.getSBEID(), bar), gap, 0.01);

            container->getBarByID(bar)->setBarInfo(container.info("1C40", PointBar));
            container->recalcAllBar(); // without new offsets
            // With a bar of 40 the distance is 20 + 5 = 25 in place of 21, and the gap at the
            // inner corner grows in the same ratio, while a gap of 0 stays 0.
            EXPECT_NEAR(gapToBar(container, hoop.getSBEID(), bar), gap * 25 / 21, 0.01);

            retype(container, bar, "1C20");
            EXPECT_EQ(container.outline().bhcs(), offsets);
            EXPECT_TRUE(isAt(hoop.getLine(bar)->StartPoint(), start.x, start.y));
        }
    }
}

TEST(TouchingSteel, ATieLiesAgainstItsOwnBarsAtOnce)
{
    Fixture container(Elment_CustomLine);
    container.addCage();
    // Bar 0 stands on side 0 as well, so the guide line there belongs to a bar of 32 while the
    // tie's own bar has 12. A distance taken from the thicker one would leave a gap of 16 - 6 =
    // 10.
    retype(container, 0, "1C32");
    const ZuSBEPointBar &from = container.addPointBar("1C12", {"G0|M"}),
                        &to = container.addPointBar("1C12", {"G2|M"});
    const ZuSBETieBar& tie = container.addTie("A6@200", from, to);
    for (const char* when : {"at the first calculation", "at the second"}) {
        container->calcSectionEditData();
        EXPECT_NEAR(gapToBar(container, tie.getSBEID(), from.getSBEID()), 0, 0.01) << when;
    }
    expectSound(container);
}

// Along no guide line, where the container would find them itself
TEST(TouchingSteel, ABarKeepsOffThoseThatItLists)
{
    // Half of the C10 is 5, so the bars of 20 ask for 10 + 5 = 15 and the bar of 32 for 16 + 5 =
    // 21. An empty list gives the same 21 as the list of all three.
    for (const auto& [listed, distance] :
         {std::pair(QList{0, 1}, 15), {QList{0, 1, 2}, 21}, {QList<int>(), 21}}) {
        Fixture container(Elment_CustomLine);
        for (const auto& [text, x, y] : {std::tuple("1C20", -100, 0), {"1C20", 100, 0}, {"1C32", 0, 100}})
            container.addPointBar(text, {Fixture::world(x, y)});
        ZuSBELineBar& bar =
            container.addLineBar("C10@100", {R"(((-100|0|W)\(100|0|W)\L)\(0\-1\R)\(1\-1\R)\AP)"});
        bar.barArr(listed);
        container->calcSectionEditData();
        EXPECT_NEAR(std::abs(bar.getLine(0)->StartPoint().y), distance, 0.001) << listed.size();
    }
}

TEST(TouchingSteel, AHostDecidesAboutItsGuideLines)
{
    struct Host : ZuSBEBaseBarContainer
    {
        using ZuSBEBaseBarContainer::ZuSBEBaseBarContainer;
        // The side is part of the value, so 43 for side 3 also shows that the right index was
        // asked for.
        double getGuildLineOffsetDistance(int side) override { return 40 + side; }
    };
    for (const EnElmentType type : {Elment_CustomLine, Elment_RF}) {
        Host host(type, nullptr, nullptr, 0);
        const hxr::CPolygon outline({{0, 0}, {400, 0}, {400, 300}, {0, 300}});
        host.calcBarsWithNewSectionPoly(&outline);
        EXPECT_EQ(host.polyManager()->getOffsetForSeg(3), 43) << type;
    }
}

TEST(TouchingSteel, OneBarPlacedAgainLeavesNothingBehind)
{
    Fixture container(Elment_CustomLine);
    ZuSBELineBar& hoop = container.addCage();
    container->recalcOneBar(&hoop);
    const int count = container.outline().getAssistLineCount();
    container->recalcOneBar(&hoop);
    EXPECT_EQ(container.outline().getAssistLineCount(), count);
}

TEST(TouchingSteel, ADeletedBarIsNoLongerListed)
{
    Fixture container(Elment_CustomLine);
    for (const double x : {-100, 0, 100})
        container.addPointBar("1C20", {Fixture::world(x, 0)});
    ZuSBELineBar& bar = container.addLineBar("C10@100", {Fixture::line(-100, 15, 100, 15)});
    bar.barArr({0, 1, 2});
    container->deleteBarByIndex(1);
    // The list means point bars, so deleting a line bar that has the id 2 must leave the entry 2
    // alone. The last index is that of the bar just added.
    container.addLineBar("C10@100", {Fixture::line(0, 50, 9, 50)}).setSBEID(2); // that of a point bar
    container->deleteBarByIndex(container->getBarCount() - 1);
    container->calcSectionEditData();
    EXPECT_EQ(bar.getbarArr(), QList({0, 2}));
}

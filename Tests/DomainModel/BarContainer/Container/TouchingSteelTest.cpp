// Hoops and ties of a container lie against their own bars, and inside the outline.

#include "DomainModel/BarContainer/BuiltContainer.h"

#include <numbers>

namespace {

using Fixture = ContainerFixture;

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
            const QList<int> wrapped = {0, 1, 2, 3};
            hoop.barArr(wrapped);
            container->calcSectionEditData();
            expectSound(container);
            const std::vector<double> offsets = container.outline().bhcs();
            const hxr::CVec2<double> start = hoop.getLine(bar)->StartPoint();

            retype(container, bar, "1C32");
            expectSound(container);
            EXPECT_NEAR(gapToBar(container, hoop.getSBEID(), bar), gap, 0.01);
            EXPECT_EQ(hoop.getbarArr(), wrapped) << "the host's own list";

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

TEST(TouchingSteel, ADeletedBarIsNoLongerListed)
{
    Fixture container(Elment_CustomLine);
    for (const double x : {-100, 0, 100})
        container.addPointBar("1C20", {Fixture::world(x, 0)});
    ZuSBELineBar& bar = container.addLineBar("C10@100", {Fixture::line(-100, 15, 100, 15)});
    bar.barArr({0, 1, 2});
    container->deleteBarByIndex(1);
    container->calcSectionEditData();
    EXPECT_EQ(bar.getbarArr(), QList({0, 2}));
}

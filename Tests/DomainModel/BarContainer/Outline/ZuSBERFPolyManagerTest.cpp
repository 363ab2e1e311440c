/*
 * Checks three kinds of marks that an outline manager keeps on polygon edges: dashed virtual
 * walls, alignment lines and the extra guide lines of a virtual line. Edges are picked first, and
 * the picks take effect with a separate call: setPolyLines for walls, setAlignPolyLine for
 * alignment and addVirtualPolyLine for virtual lines. Guide lines change after that, when they are
 * calculated or created again. The last test runs the same steps on the outline of an opened
 * section and on its container and compares the results.
 */
#include "DomainModel/BarContainer/Outline/ZuSBERFPolyManager.h"

#include "DomainModel/BarContainer/Outline/TestContainer.h"
#include "Support/SectionFixture.h"
#include "Support/ShownMessages.h"

namespace {

// Edge n starts at corner n, so 0, 2 and 4 are level and 1, 3 and 5 upright. The IDs in the tests
// refer to this numbering.
const Corners kSteps = {{0, 0}, {600, 0}, {600, 200}, {300, 200}, {300, 500}, {0, 500}};

// Keeps the order of the list, so comparisons check the order as well. Without a test all IDs are
// returned.
template <class PolyLine>
QList<int> idsOf(const QList<PolyLine*>& lines, bool (*test)(const ZuPolyLine*) = nullptr)
{
    QList<int> ids;
    for (const PolyLine* line : lines) {
        if (!test || test(line))
            ids.append(line->ID());
    }
    return ids;
}

bool isDashed(const ZuPolyLine* line)
{
    return line->lineStyle() == LineStyleDashed;
}

// Edges that are not listed are deselected, so a selection left from an earlier call cannot slip
// into this one.
template <class Manager>
void toggleWalls(Manager& manager, const QList<int>& ids)
{
    for (ZuPolyLine* line : manager.getPolyLines())
        line->setSelected(ids.contains(line->ID()));
    manager.setPolyLines();
}

} // namespace

TEST(ZuSBERFPolyManager, VirtualWallsFormOneRunAndOutliveTheOutline)
{
    TestContainer<ZuSBERFPolyManager> member(Elment_RF, kSteps);
    ZuSBERFPolyManager& manager = member.manager;
    const ShownMessages messages;
    // A single edge, two edges that do not touch, and a run that leaves just 4 and 5 solid are
    // refused with one message each, and no wall is kept. takeAll empties the recorder, so each
    // round sees its own message.
    for (const QList<int>& refused : {QList<int>{1}, {0, 3}, {0, 1, 2, 3}}) {
        toggleWalls(manager, refused);
        EXPECT_EQ(messages.takeAll(), QStringList{"虚线部分或实线部分不能构成合法多边形，请重新设置"});
        EXPECT_EQ(manager.outPutVirtualLinesAsString(), "");
    }

    // Edges 5 and 0 touch at the first corner, so the run may pass from the last edge to the
    // first. The IDs are written in ascending order, whatever order they were picked in.
    toggleWalls(manager, {5, 0});
    EXPECT_TRUE(messages.takeAll().isEmpty());
    // The outline is built anew from the same corners, and the walls have to be found again by
    // their IDs.
    member.setOutline(kSteps, 30);
    EXPECT_EQ(manager.outPutVirtualLinesAsString(), "0;5");
    EXPECT_EQ(idsOf(manager.getPolyLines(), isDashed), (QList<int>{0, 5}));
    // Dashed edges are not offered for alignment, which is why 0 is missing here and 5 among the
    // upright ones.
    EXPECT_EQ(idsOf(manager.getLevelAlignPolyLines()), (QList<int>{2, 4}));
    EXPECT_EQ(idsOf(manager.getVerticalAlignPolyLines()), (QList<int>{1, 3}));
}

TEST(ZuSBERFPolyManager, TheLastTwoPickedBecomeAlignmentLines)
{
    TestContainer<ZuSBERFPolyManager> member(Elment_RF, kSteps);
    ZuSBERFPolyManager& manager = member.manager;
    for (const int id : {0, 4, 2})
        manager.setSelectedAlignPolyLine(manager.getPolyLineByID(id));
    // A guide line is not an edge of the polygon. Picking it must not push out one of the two
    // remembered picks, 4 and 2.
    manager.setSelectedAlignPolyLine(manager.getGuildLineByIndex(0));
    manager.setAlignPolyLine();
    EXPECT_EQ(manager.outPutAlignLineAsString(), "2;4");
    EXPECT_EQ(idsOf(manager.getVirtualPolyLines()), (QList<int>{0, 1, 3, 5}));
    EXPECT_EQ(manager.getPolyLineColor(manager.getPolyLineByID(4)), 0xEEAE00);
    EXPECT_EQ(manager.getPolyLineColor(manager.getPolyLineByID(0)), 0xEEEEEE);
    // This guide line has the same index as the coloured edge 4, so the colour must not be chosen
    // by number alone.
    EXPECT_EQ(manager.getPolyLineColor(manager.getGuildLineByIndex(4)), 0xEEEEEE);

    // A pick that was given up does not stand in the way of the same one again.
    manager.setSelectedAlignPolyLine(manager.getPolyLineByID(0));
    manager.clearSelected();
    // With no pick pending, the call leaves the alignment lines as they were instead of clearing
    // them.
    manager.setAlignPolyLine();
    EXPECT_EQ(manager.getAlignPolyIDs(), (QList<int>{2, 4}));
    manager.setSelectedAlignPolyLine(manager.getPolyLineByID(0));
    manager.clearSelected();
    manager.setSelectedAlignPolyLine(manager.getPolyLineByID(0));
    manager.setAlignPolyLine();
    // A single new pick replaces both former lines.
    EXPECT_EQ(manager.getAlignPolyIDs(), QList<int>{0});
}

TEST(ZuSBERFPolyManager, AVirtualLineGivesTwoMoreGuideLines)
{
    TestContainer<ZuSBERFPolyManager> member(Elment_RF, kSteps);
    ZuSBERFPolyManager& manager = member.manager;
    // The second pick of 5 cancels the first, so edges 2 and 3 remain. The closing line therefore
    // runs from the start of edge 2, (600, 200), to the end of edge 3, (300, 500).
    for (const int id : {2, 5, 5, 3})
        manager.addSelectedVirtualPolyLine(manager.getPolyLineByID(id));
    manager.addVirtualPolyLine();
    manager.calcGuildObjects();
    ASSERT_EQ(manager.getGuildLineCount(), 8);
    const hxr::CCurve2d& closing = *manager.getGeoLineByName("G6")->line();
    EXPECT_TRUE(isAt(closing.StartPoint(), {600, 200}));
    EXPECT_TRUE(isAt(closing.EndPoint(), {300, 500}));
    // The closing line runs at 45 degrees, so an offset of 40 moves it by 40 / sqrt(2), about
    // 28.28, in both x and y. G7 thus starts near (571.72, 171.72).
    const double inwards = 40 / std::sqrt(2);
    EXPECT_TRUE(isAt(manager.getGeoLineByName("G7")->line()->StartPoint(), {600 - inwards, 200 - inwards}));
    EXPECT_EQ(manager.getGeoLineByName("G7")->formula(), "");

    // Forgetting the IDs does not remove the two extra lines by itself; they go when the guide
    // lines are created again, one for each of the six edges.
    manager.clearGuildIDs();
    manager.createGuildLines();
    EXPECT_EQ(manager.getGuildLineCount(), 6);
    EXPECT_EQ(manager.getGeoLineByName("G7"), nullptr);
}

// The differences: a container offers upright edges for alignment too, and its virtual guide lines have no formulas.
TEST(ZuSBERFPolyManager, HasTheDashedAndAlignmentLinesOfTheEditedSection)
{
    auto samples = std::make_unique<SampleSections>(); // its own four edges leave no room for virtual walls
    const hxr::CRefPtr<hxr::CPolygon> steps(outlines::make(kSteps));
    ASSERT_TRUE(samples->members().setOutline(pelk::ElementId(sample::kAirDefence), *steps));
    SectionFixture opened(std::move(samples), sample::kAirDefence);
    ZuSBEPolygonManager& live = opened.outline();
    const auto container = containerOfSection(opened);
    auto& manager = dynamic_cast<ZuSBERFPolyManager&>(*container->polyManager());
    // Leaving out the first level edge gives exactly two, as many as can be alignment lines at the
    // same time.
    const QList<int> level = idsOf(manager.getLevelAlignPolyLines()).mid(1);
    ASSERT_EQ(level.size(), 2);

    // A generic lambda, since the two outlines are of different classes that merely share these
    // method names. Here the IDs serve as indexes into getPolyLines.
    const auto pick = [&](auto& outline) {
        for (const int id : level)
            outline.setSelectedAlignPolyLine(outline.getPolyLines()[id]);
        outline.setAlignPolyLine();
        toggleWalls(outline, {1, 2});
        // The selection made for the walls is taken back first, so that the virtual picks start
        // from the same state in both outlines.
        for (const int id : {1, 2})
            outline.getPolyLines()[id]->setSelected(false);
        for (const int id : {1, 2})
            outline.addSelectedVirtualPolyLine(outline.getPolyLines()[id]);
        outline.addVirtualPolyLine();
        outline.calcGuildObjects();
    };
    pick(live);
    pick(manager);

    EXPECT_EQ(manager.getAlignPolyIDs(), level);
    EXPECT_EQ(live.getAlignPolyIDs(), level);
    EXPECT_EQ(idsOf(manager.getPolyLines(), isDashed), (QList<int>{1, 2}));
    EXPECT_EQ(idsOf(live.getPolyLines(), isDashed), (QList<int>{1, 2}));
    const auto isPickable = [](const ZuPolyLine* line) { return line->hitEnable(); };
    // The opened outline is asked which edges can be hit, and that set has to match the
    // container's level edges.
    EXPECT_EQ(idsOf(manager.getLevelAlignPolyLines()), idsOf(live.getPolyLines(), isPickable));
    EXPECT_FALSE(manager.getVerticalAlignPolyLines().isEmpty());
    // Equal counts are required before the loop, as it uses the same index in both outlines.
    ASSERT_EQ(manager.getGuildLineCount(), live.getGuildLineCount());
    for (int i = 0; i < live.getGuildLineCount(); ++i) {
        const hxr::CCurve2d& expected = *live.getGuildLineByIndex(i)->line();
        EXPECT_TRUE(isAt(manager.getGuildLineByIndex(i)->line()->StartPoint(), expected.StartPoint())) << i;
        EXPECT_TRUE(isAt(manager.getGuildLineByIndex(i)->line()->EndPoint(), expected.EndPoint())) << i;
    }
}

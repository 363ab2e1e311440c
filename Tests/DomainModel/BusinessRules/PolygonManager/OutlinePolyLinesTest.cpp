/*
 * Tests the edges of an outline as selectable lines and the three things made from them: virtual
 * walls, a virtual line and an alignment. rebuild() makes the lines from the outline and has to
 * come first; then edges are marked, and toggleSelectedWalls, makeVirtualLine or makeAlignment
 * turns the marks into a result. Virtual walls survive a rebuild, picks do not.
 */
#include "DomainModel/BusinessRules/PolygonManager/OutlinePolyLines.h"

#include "Outlines.h"

#include <gtest/gtest.h>

namespace {

// A step: edges 0, 2 and 4 are level, 1, 3 and 5 upright.
const std::vector<outlines::Corner> kStep = {{0, 0}, {400, 0}, {400, 200}, {200, 200}, {200, 400}, {0, 400}};

class OutlinePolyLinesTest : public testing::Test
{
protected:
    void SetUp() override { lines.rebuild(outline.get()); }

    // Also deselects the edges that are not listed, so an empty list clears the selection.
    void select(const QList<int>& ids)
    {
        for (ZuPolyLine* line : lines.lines())
            line->setSelected(ids.contains(line->ID()));
    }
    QList<int> idsWhere(bool (ZuSBESelectableObj::*test)() const) const
    {
        QList<int> ids;
        for (const ZuPolyLine* line : lines.lines()) {
            if ((line->*test)())
                ids.append(line->ID());
        }
        return ids;
    }

    hxr::CRefPtr<hxr::CPolygon> outline{outlines::make(kStep)};
    OutlinePolyLines<ZuPolyLine> lines{PickableEdges::Horizontal};
};

} // namespace

TEST_F(OutlinePolyLinesTest, VirtualWallsAreOneRunThatLeavesAnOutline)
{
    // Edge 5 is followed by edge 0, so {5, 0} is one run. Four of the six edges are too many, as
    // two straight ones enclose nothing, and a single edge is refused as well.
    const struct
    {
        QList<int> selected;
        bool isAccepted;
    } cases[] = {{{}, true},        {{2}, false},    {{2, 3}, true},        {{5, 0}, true},   {{0, 3}, false},
                 {{1, 2, 3}, true}, {{0, 2}, false}, {{0, 1, 2, 3}, false}, {{4, 5, 0}, true}};
    for (const auto& c : cases) {
        SCOPED_TRACE(testing::PrintToString(std::vector<int>(c.selected.begin(), c.selected.end())));
        OutlinePolyLines<ZuPolyLine> fresh(PickableEdges::Horizontal);
        fresh.rebuild(outline.get());
        for (const int id : c.selected)
            fresh.byID(id)->setSelected(true);
        EXPECT_EQ(fresh.toggleSelectedWalls(), c.isAccepted);
        // Walls come back sorted, {5, 0} as {0, 5}; after a refusal there are none.
        QList<int> walls = c.isAccepted ? c.selected : QList<int>();
        std::sort(walls.begin(), walls.end());
        EXPECT_EQ(fresh.rememberVirtualWalls(), walls);
    }
}

TEST_F(OutlinePolyLinesTest, VirtualWallsOutliveTheOutlineAndCannotBePicked)
{
    select({3, 4});
    ASSERT_TRUE(lines.toggleSelectedWalls());
    lines.rebuild(outline.get());
    EXPECT_EQ(lines.rememberVirtualWalls(), (QList<int>{3, 4}));
    EXPECT_EQ(lines.horizontalIDs(), (QList<int>{0, 2}));
    EXPECT_EQ(lines.verticalIDs(), (QList<int>{1, 5}));
    // Edge 4 is level but virtual, and 1 and 5 are upright, which leaves 0 and 2 to be picked.
    for (const ZuPolyLine* line : lines.lines())
        EXPECT_EQ(line->hitEnable(), line->ID() == 0 || line->ID() == 2);

    select({3, 4}); // solid again
    ASSERT_TRUE(lines.toggleSelectedWalls());
    EXPECT_EQ(lines.rememberVirtualWalls(), QList<int>());
}

TEST_F(OutlinePolyLinesTest, AVirtualLineTakesExactlyTwoEdges)
{
    const auto pick = [this](const QList<int>& ids) {
        for (const int id : ids)
            lines.togglePickForVirtualLine(*lines.byID(id));
        lines.makeVirtualLine();
        // Without this, the picks of a refused attempt would count towards the next one.
        select({});
    };
    pick({4, 1});
    EXPECT_EQ(lines.virtualLineIDs(), (QList<int>{4, 1}));
    pick({0, 1, 2});
    EXPECT_EQ(lines.virtualLineIDs(), (QList<int>{4, 1}));
    pick({0, 2, 2, 3}); // the third click takes edge 2 out again
    EXPECT_EQ(lines.virtualLineIDs(), (QList<int>{0, 3}));
}

TEST_F(OutlinePolyLinesTest, AlignmentKeepsTheLastTwoPicks)
{
    // A third pick pushes out the oldest. Picking a held line again releases it only if another
    // remains. Edge 1 ends where edge 2 starts, and picking it replaces edge 2 instead of joining
    // it.
    const struct
    {
        const char* name;
        QList<int> picks;
        QList<int> kept;
    } cases[] = {
        {"three heights", {0, 2, 4}, {2, 4}},
        {"the same line twice", {0, 0}, {0}},
        {"a held line of two", {0, 2, 2}, {0}},
        {"the upright line at the start of a level one", {2, 1}, {1}},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        lines.rebuild(outline.get()); // forgets the picks
        for (const int id : c.picks)
            lines.pickForAlignment(*lines.byID(id));
        EXPECT_EQ(idsWhere(&ZuSBESelectableObj::selected), c.kept);
        lines.makeAlignment();
        EXPECT_EQ(lines.alignmentIDs(), c.kept);
    }
    select({});
    lines.makeAlignment(); // nothing selected: the old ones stay
    // Edge 1 is what the last case above left behind.
    EXPECT_EQ(lines.alignmentIDs(), QList<int>{1});
}

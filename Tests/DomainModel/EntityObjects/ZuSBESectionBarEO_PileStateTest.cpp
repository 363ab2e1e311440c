/*
 * Checks how the vertical bars of a section are numbered once around its outline and given
 * alternating pile states from that number. initVertBarPileState does both for a section bound to
 * an element, and deleting bars repeats it. Bars that do not take part have the position -1 or
 * keep what they had.
 */
#include "DomainModel/ZuSBECommonData/IZuRebarSettingData.h"
#include "Support/LargeColumn.h"
#include "Support/SectionFixture.h"

#include <gtest/gtest.h>

namespace {

// Lists the positions in the order in which the bars are stored, so a place in the result stands
// for a bar and not for its place around the section.
std::vector<int> positionIndices(const ZuSBESectionBarEO& section)
{
    std::vector<int> indices;
    for (const ZuSBEPointBarEO* bar : section.getPointBars())
        indices.push_back(bar->posIndex(0));
    return indices;
}

} // namespace

// Bars 0 to 5 run along the bottom from left to right, 6 to 11 along the top.
TEST(PileStates, CountTheBarsOnceAroundTheSection)
{
    SectionFixture column(makeLargeColumn(12, 1), sample::kRectangularColumn);
    ZuSBESectionBarEO& section = column.section();
    section.initVertBarPileState();
    // The count turns at the right end: after bar 5 comes bar 11 above it with 6, and it ends on
    // the left with bar 6 at 11. Neighbours therefore differ in state, 0 at even positions and 1
    // at odd ones.
    EXPECT_EQ(positionIndices(section), std::vector({0, 1, 2, 3, 4, 5, 11, 10, 9, 8, 7, 6}));
    for (const ZuSBEPointBarEO* bar : section.getPointBars())
        EXPECT_EQ(bar->pileState(0), bar->posIndex(0) % 2) << bar->getSBEID();

    // A flagged bar gets no position and keeps its state 7. Ten bars remain, numbered 0 to 9
    // without a gap, and nobody had to call the numbering again.
    column.pointBar(2).setDeleteFlag(true);
    column.pointBar(2).setPileState(0, 7);
    section.deleteBars({&column.pointBar(0)}); // the lowest bar on the left is 1 now
    EXPECT_EQ(positionIndices(section), std::vector({0, -1, 1, 2, 3, 9, 8, 7, 6, 5, 4}));
    EXPECT_EQ(column.pointBar(2).pileState(0), 7);
}

TEST(PileStates, InnerBarsAreLeftOut)
{
    SectionFixture column(sample::kRectangularColumn);
    ZuSBEPointBarEO& inner = column.addPointBar("1C20", "0|0|W");
    inner.setPointBarBizType(ColumnOtherBar);
    ZuSBEPointBarEO& beside = column.addPointBar("1C20", "0|-247|W"); // 8 off the guide line, 10 thick
    beside.setPointBarBizType(ColumnOtherBar);
    // The argument is the state of the first bar, and the next one gets the other. The bar beside
    // the guide line counts because its radius of 10 is more than its distance of 8.
    column.section().initVertBarPileState(1);
    EXPECT_EQ(inner.posIndex(0), -1);
    EXPECT_EQ(column.pointBar(1).posIndex(0), 0);
    EXPECT_EQ(column.pointBar(1).pileState(0), 1);
    EXPECT_EQ(beside.posIndex(0), 1);
    EXPECT_EQ(beside.pileState(0), 0);
}

TEST(PileStates, APointlessBarAndAForeignSectionDoNoHarm)
{
    SectionFixture column(sample::kRectangularColumn);
    // This bar has no point to place on the outline. It must not upset the numbering of the
    // others.
    column.section().addPointBar(std::make_unique<ZuSBEPointBarEO>(&column.builder()));
    column.section().initVertBarPileState();
    EXPECT_EQ(column.pointBar(1).posIndex(0), 0);

    ZuSBEContext unbound(1, Elment_Column, nullptr, nullptr);
    ZuSBESectionBarEO section(&unbound, &column.builder(), 0);
    auto bar = std::make_unique<ZuSBEPointBarEO>(&column.builder(), 1, nullptr,
                                                 column.pointBar(1).getGeoObjs(), QString());
    // A position that the numbering would not give to a single bar, so any renumbering would show.
    bar->setPosIndex(0, 5);
    const ZuSBEPointBarEO* added = section.addPointBar(std::move(bar));
    section.initVertBarPileState();
    EXPECT_EQ(added->posIndex(0), 5) << "only for sections of an element";
}

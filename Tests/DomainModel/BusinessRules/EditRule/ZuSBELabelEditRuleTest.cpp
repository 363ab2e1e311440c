/*
 * Types texts into the labels of a section and checks which bars come out of it, or that a refusal
 * leaves the section as it was. The helper type() runs the whole path of an edit: limbs into the
 * section's context, the bars of the label, the rule, then a recalculation. Afterwards the tests
 * compare texts, positions and ids, with stateOf() taken before and after where nothing may
 * change.
 */
#include "DomainModel/BusinessRules/EditRule/ZuSBELabelEditRule.h"

#include "DomainModel/BusinessRules/EditRule/ZuSBEHoopBarLabelEditRule.h"
#include "DomainModel/BusinessRules/EditRule/ZuSBEHoopBarLimpEditRule.h"
#include "DomainModel/BusinessRules/SectionBuilder/NewSection.h"
#include "DomainModel/InputObject/ZuSBECreateBarState.h"

#include <gtest/gtest.h>

namespace {

// As the label command does it.
bool type(ZuSBESectionBarEO& section, ZuSBEEditLabelType label, const QString& text)
{
    // The limbs go into the context before the rule runs, whatever the label is. stateOf() does
    // not look at hoopLimb.
    ZuSBEInputModelFactory::fillHoopBarLimInfo(text, section.getSBEContext()->hoopLimb);
    // Asked for anew at each edit, since the edit before may have deleted or rebuilt the bars.
    std::vector<ZuSBEBarEO*> bars = section.getBarsByLabelType(label);
    const bool isAccepted = ZuSBELabelEditRule::editBarsByEditLabel(&section, bars, text, label, {});
    // Runs after a refusal too, so an unchanged state covers the recalculation as well.
    ZuSBEViewerService::calcSectionEditData(&section, nullptr);
    return isAccepted;
}

std::map<int, std::string> lineBarTexts(const ZuSBESectionBarEO& section) // by id
{
    std::map<int, std::string> texts;
    for (const ZuSBELineBarEO* bar : section.getLineBars())
        texts[bar->getSBEID()] = bar->getSBEBarInfo()->getAsString().toStdString();
    return texts;
}

auto stateOf(const ZuSBESectionBarEO& section)
{
    // The next id belongs to the state because it gives away a bar that was made and dropped
    // again.
    return std::tuple(pointBarsOf(section), lineBarsOf(section), lineBarTexts(section),
                      section.getNextBarID(), section.getWriteLimbFlag(), section.getSBELimbPlaceAsSection());
}

} // namespace

TEST(ZuSBELabelEditRule, AThickerHoopMovesTheBarsOfAnOpenedColumnAndRebuildsNothing)
{
    SectionFixture member(sample::kRectangularColumn);
    EXPECT_TRUE(type(member.section(), EditLabelAllVertBars, "6C25"));
    EXPECT_TRUE(type(member.section(), EditLabelHoops, "C12@100"));
    EXPECT_EQ(lineBarTexts(member.section()), (std::map<int, std::string>{{7, "C12@100"}}));
    // 150.5 is half the width of 400 less the 25 outside the hoop, the hoop's 12 and half of the
    // bar's 25; 250.5 comes from the height of 600 in the same way.
    EXPECT_EQ(inWords(member.pointBar(1).getPoint(0)), "-150.5 -250.5");
    EXPECT_EQ(inWords(member.pointBar(3).getPoint(0)), "150.5 250.5");

    // Here the limbs just become part of the text of hoop 7, which keeps its id. In the column
    // built for LimbsRebuildTheHoopsOfARectangle the same ending gives three hoops.
    EXPECT_TRUE(type(member.section(), EditLabelHoops, "C8@100(4*4)"));
    EXPECT_EQ(lineBarTexts(member.section()), (std::map<int, std::string>{{7, "C8@100(4*4)"}}));
}

TEST(ZuSBELabelEditRule, ABlankTextThatClearsTheBarsIsNoRefusal)
{
    SectionFixture member(sample::kRectangularColumn);
    // The vertical bars take a blank as a deletion, while the hoops refuse it, as the next test
    // shows.
    EXPECT_TRUE(type(member.section(), EditLabelAllVertBars, " "));
    EXPECT_TRUE(member.section().getPointBars().empty());
}

TEST(ZuSBELabelEditRule, ARefusedTextChangesNothingAndAnEmptyOneDeletes)
{
    for (const auto sectionType : {SectionRectangle, SectionCircle, SectionIrregular}) {
        SCOPED_TRACE(sectionType);
        SectionFixture member(sectionType == SectionCircle ? sample::kCircularColumn
                                                           : sample::kRectangularColumn);
        ZuSBESectionBarEO& section = member.section();
        section.setSectionType(sectionType);
        const auto before = stateOf(section);
        for (const auto label : {EditLabelAllVertBars, EditLabelHoops, EditLabelHoopLimbs})
            EXPECT_FALSE(type(section, label, "xyz"));
        EXPECT_FALSE(type(section, EditLabelHoops, " "));
        // Labels with these numbers report success even for a valid text, yet lay nothing.
        for (const int unknown : {-1, 10, 11})
            EXPECT_TRUE(type(section, ZuSBEEditLabelType(unknown), "4C25"));
        EXPECT_EQ(stateOf(section), before);

        EXPECT_TRUE(type(section, EditLabelHoops, ""));
        EXPECT_TRUE(type(section, EditLabelAllVertBars, ""));
        EXPECT_TRUE(section.getAllBars().empty());
    }

    SectionFixture member(sample::kAirDefence);
    const auto before = stateOf(member.section());
    // The text is a valid one; it is the member that takes no hoops by label.
    EXPECT_FALSE(type(member.section(), EditLabelHoops, "C12@100"));
    EXPECT_EQ(stateOf(member.section()), before);
}

TEST(ZuSBELabelEditRule, LimbsRebuildTheHoopsOfARectangle)
{
    NewSection column(sample::kRectangularColumn, SectionRectangle, "12C20", "C8@200");
    ZuSBESectionBarEO& section = column.build();
    const int firstHoop = section.getLineBars().front()->getSBEID();
    // Without limbs in the text the hoop stays the same bar with a new description.
    EXPECT_TRUE(type(section, EditLabelHoops, "C10@100"));
    EXPECT_EQ(lineBarTexts(section), (std::map<int, std::string>{{firstHoop, "C10@100"}}));
    EXPECT_FALSE(section.getWriteLimbFlag());

    // 12C20 leaves two bars between the corners of each side, at thirds: 155 / 3 = 51.67 and 255 /
    // 3 = 85 from the middle. Half a bar and half a hoop, 10 + 5, bring the inner hoops to 66.67
    // and 100.
    EXPECT_TRUE(type(section, EditLabelHoops, "C10@100(4*4)"));
    EXPECT_EQ(lineBarsOf(section),
              (Texts{"-170 -270 170 270", "-66.67 -270 66.67 270", "-170 -100 170 100"}));
    EXPECT_TRUE(section.getWriteLimbFlag());

    // The first number counts the upright legs, the second the level ones, so the narrow inner
    // hoop goes. Diameter and spacing come from the hoops that are there.
    EXPECT_TRUE(type(section, EditLabelHoopLimbs, "(2*4)"));
    EXPECT_EQ(lineBarsOf(section), (Texts{"-170 -270 170 270", "-170 -100 170 100"}));
    EXPECT_EQ(lineBarTexts(section).begin()->second, "C10@100");

    const auto before = stateOf(section);
    EXPECT_FALSE(type(section, EditLabelHoopLimbs, "(7*7)")); // the table knows no hoop for them
    EXPECT_EQ(stateOf(section), before);

    EXPECT_TRUE(type(section, EditLabelHoopLimbs, ""));
    EXPECT_TRUE(section.getLineBars().empty());
    EXPECT_FALSE(type(section, EditLabelHoopLimbs, "(2*2)")); // no description is left
}

TEST(ZuSBELabelEditRule, AColumnWithoutHoopsGetsOne)
{
    for (const auto& [id, sectionType, hoop] :
         {std::tuple(sample::kRectangularColumn, SectionRectangle, "-170 -270 170 270"),
          std::tuple(sample::kCircularColumn, SectionCircle, "-270 -270 270 270")}) {
        NewSection column(id, sectionType, "8C20", "");
        EXPECT_TRUE(column.build().getLineBars().empty());
        // The first round finds no hoop, the second finds the one just made; neither may leave
        // two.
        for (int time = 0; time < 2; ++time) {
            EXPECT_TRUE(type(*column.section, EditLabelHoops, "C10@100(2*2)"));
            EXPECT_EQ(lineBarsOf(*column.section), Texts{hoop});
        }
    }
}

TEST(ZuSBEHoopBarLabelEditRule, TheCircleRunsAroundTheFirstThreeSideBars)
{
    SectionFixture member(sample::kCircularColumn);
    // The 9 must be gone afterwards: the ids are replaced, not added to.
    QList<int> ids{9};
    QList<ZuSBESelectableObj*> lines;
    member.pointBar(2).setPointBarBizType(ColumnOtherBar);
    member.section().setCurSBEBarInfo("C10@100", LineBar);
    EXPECT_TRUE(ZuSBEHoopBarLabelEditRule::calcCircleHoopBarLines(&member.section(), ids, lines));
    EXPECT_EQ(ids, (QList<int>{1, 3, 4}));
    EXPECT_EQ(lines.size(), 1);

    // Only bars 5 and 6 are side bars here, and two points fix no circle. The lines found before
    // stay as they are.
    SectionFixture twoSideBars(sample::kRectangularColumn);
    EXPECT_FALSE(ZuSBEHoopBarLabelEditRule::calcCircleHoopBarLines(&twoSideBars.section(), ids, lines));
    EXPECT_EQ(lines.size(), 1);
}

TEST(ZuSBEHoopBarLimpEditRule, DifferingDescriptionsKeepTheirLimbs)
{
    NewSection column(sample::kRectangularColumn, SectionRectangle, "12C20", "C10@100(4*4)");
    EXPECT_EQ(ZuSBEHoopBarLimpEditRule::getHoopBarInfo(&column.build()), "C10@100");
    // Once one hoop differs, the common text is that of the others, and it keeps its limbs.
    column.section->modifyLineBarInfo({column.section->getLineBars().back()}, "C8@100");
    EXPECT_EQ(ZuSBEHoopBarLimpEditRule::getHoopBarInfo(column.section.get()), "C10@100(4*4)");
}

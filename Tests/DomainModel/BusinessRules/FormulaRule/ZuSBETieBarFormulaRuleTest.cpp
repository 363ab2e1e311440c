/*
 * Checks how the rule lays ties between two rows of point bars. The tests take bars of a sample
 * section or add rows to it, ask getTieBarLinesFormula for one formula per tie, and compare either
 * the text or the curves that the outline makes of it. A formula combines a segment from row to
 * row with the two bars it stands beside, so the pairing is checked on the bare segment and the
 * shift on the parsed path.
 */
#include "DomainModel/BusinessRules/FormulaRule/ZuSBETieBarFormulaRule.h"

#include "DomainModel/ZuSBECommon/Curves.h"
#include "DomainModel/ZuSBECommon/FormulaText.h"
#include "Geometry/CCoedgeList.h"
#include "Geometry/CLine2d.h"
#include "Support/SectionFixture.h"

#include <gtest/gtest.h>

using Rule = ZuSBETieBarFormulaRule;

namespace {

constexpr const char* kUpperLine = "(0|100|W)\\(1000|100|W)\\L";
constexpr const char* kLowerLine = "(0|0|W)\\(1000|0|W)\\L";
constexpr const char* kLowerLineBackwards = "(1000|0|W)\\(0|0|W)\\L";

// Puts a row of bars along the line formula and hands its ownership to the section. Callers keep
// the returned reference while they add a second row, so the section must not move the object
// itself.
ZuSBEPointBarEO& addRow(SectionFixture& member, const char* text, int startEnd, const char* line)
{
    auto row =
        std::make_unique<ZuSBEPointBarEO>(&member.builder(), member.section().getBarID(),
                                          ZuSBEBarInfoEO::createSBEBarInfo(&member.builder(), text, PointBar),
                                          QList<ZuSBESelectableObj*>(), line);
    // Set before the reset, so that the reset works with it. In the cases below 3 puts bars at
    // both ends of the line, 0 at neither, 1 leaves the start bare and 2 the end.
    row->setHaveStartEnd(startEnd);
    row->resetAssistObjs(&member.section());
    return *member.section().addPointBar(std::move(row));
}

// Where the ties meet both rows, before they are moved beside the bars
std::vector<std::pair<int, int>> meetingPlaces(SectionFixture& member, const QStringList& formulas)
{
    // The bar parts and the keyword are split off and dropped, as they would shift the tie. The
    // segment starts on the first row and ends on the second. One that cannot be parsed adds no
    // pair, so the list comes out short and the comparison fails.
    std::vector<std::pair<int, int>> places;
    for (const QString& formula : formulas) {
        QString segment, first, second, keyword;
        splitLineFormula(formula, segment, first, second, keyword);
        hxr::CRefPtr<hxr::CCurve2d> curve;
        if (member.outline().parseLine(segment, curve))
            places.emplace_back(std::lround(curve->StartPoint().x), std::lround(curve->EndPoint().x));
    }
    return places;
}

// Reports 0 for spacing number 1 and 200 for the others, to show that the rule gives up on a
// missing spacing even when both bars are valid.
struct TieWithoutFirstSpacing : ZuSBEBarInfoEO
{
    TieWithoutFirstSpacing() : ZuSBEBarInfoEO(nullptr) {}
    int getSpace(int which) const override { return which == 1 ? 0 : 200; }
};

} // namespace

TEST(ZuSBETieBarFormulaRule, PairsTheBarsOfTwoRows)
{
    struct Row
    {
        const char* text;
        int startEnd;
        const char* line;
    };
    struct Case
    {
        const char* name;
        const char* tie;
        Row first;
        Row second;
        std::vector<std::pair<int, int>> places;
    };
    const Row every200 = {"C16@200", 3, kUpperLine};
    // With one spacing, bars are paired by number: rows at 0, 250, 500 and so on and at 0, 500,
    // 1000 give the pair 250 and 500, the second bar of each. With two, the first spacing sets the
    // places: 400 over bars 200 apart gives 0, 400, 800. A spacing of 300 does not fit those bars,
    // and 1000 is split into 4 equal steps of 250, the fewest that stay within 300. Place 0 is
    // missing there because the second row has a bare start.
    const Case cases[] = {
        // One spacing: the bars as they come
        {"rows of the same bars",
         "C8@200",
         every200,
         {"C16@200", 3, kLowerLine},
         {{0, 0}, {200, 200}, {400, 400}, {600, 600}, {800, 800}, {1000, 1000}}},
        {"rows in opposite directions",
         "C8@200",
         {"3C16", 3, kUpperLine},
         {"3C16", 3, kLowerLineBackwards},
         {{0, 0}, {500, 500}, {1000, 1000}}},
        {"the first bars of the longer row",
         "C8@200",
         {"5C16", 3, kUpperLine},
         {"3C16", 3, kLowerLine},
         {{0, 0}, {250, 500}, {500, 1000}}},
        {"bars at the ends of one row only",
         "C8@200",
         {"5C16", 3, kUpperLine},
         {"3C16", 0, kLowerLine},
         {{250, 250}, {500, 500}, {750, 750}}},
        {"the start of one row is the bare end of the other",
         "C8@200",
         {"C16@200", 1, kUpperLine},
         {"C16@200", 2, kLowerLineBackwards},
         {{200, 200}, {400, 400}, {600, 600}, {800, 800}, {1000, 1000}}},
        {"a single bar", "C8@200", {"1C16", 3, kUpperLine}, {"3C16", 3, kLowerLine}, {{0, 0}}},
        {"a single bar in the middle",
         "C8@200",
         {"3C16", 3, kUpperLine},
         {"1C16", 0, kLowerLine},
         {{500, 500}}},
        // Two spacings: the first one counts along the rows
        {"at every second bar",
         "C8@400*400",
         every200,
         {"C16@200", 3, kLowerLineBackwards},
         {{0, 0}, {400, 400}, {800, 800}}},
        {"between the bars, too",
         "C8@100*200",
         {"C16@200", 0, kUpperLine},
         {"C16@200", 0, kLowerLine},
         {{100, 100},
          {200, 200},
          {300, 300},
          {400, 400},
          {500, 500},
          {600, 600},
          {700, 700},
          {800, 800},
          {900, 900}}},
        {"at the bars of one row",
         "C8@400*400",
         every200,
         {"3C16", 3, kLowerLine},
         {{0, 0}, {400, 400}, {800, 800}}},
        {"at the bars of the second row, whose start is bare",
         "C8@200*400",
         {"3C16", 3, kUpperLine},
         {"C16@200", 2, kLowerLineBackwards},
         {{200, 200}, {400, 400}, {600, 600}, {800, 800}, {1000, 1000}}},
        {"rows of different spacings with bare starts",
         "C8@400*400",
         {"C16@200", 1, "(0|100|W)\\(1200|100|W)\\L"},
         {"C16@400", 1, "(0|0|W)\\(1200|0|W)\\L"},
         {{400, 400}, {800, 800}, {1200, 1200}}},
        {"past the bars of both rows",
         "C8@300*300",
         every200,
         {"C16@200", 1, kLowerLine},
         {{250, 250}, {500, 500}, {750, 750}, {1000, 1000}}},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.name);
        // A new member for each case, because addRow leaves its rows in the section.
        SectionFixture member(sample::kAirDefence);
        const auto& first = addRow(member, c.first.text, c.first.startEnd, c.first.line);
        const auto& second = addRow(member, c.second.text, c.second.startEnd, c.second.line);
        const auto tie = ZuSBEBarInfoEO::createSBEBarInfo(&member.builder(), c.tie, LineBar);
        EXPECT_EQ(
            meetingPlaces(member, Rule::getTieBarLinesFormula(tie.get(), &member.section(), &first, &second)),
            c.places);
    }
}

// True means that the second line has to be counted from its end, or ties from start to start and
// end to end could cross. Directions alone do not settle it: in the wide corner their dot product
// is 100 * -50 = -5000, yet the lines share their start and are not reversed.
TEST(ZuSBETieBarFormulaRule, TiesDoNotCrossEachOther)
{
    using Line = hxr::CLine2d;
    const struct
    {
        const char* name;
        Line first;
        Line second;
        bool isReversed;
    } cases[] = {
        {"opposite", {{0, 0}, {100, 0}}, {{0, 50}, {100, 50}}, false},
        {"opposite, backwards", {{0, 0}, {100, 0}}, {{100, 50}, {0, 50}}, true},
        {"both from a corner", {{0, 0}, {100, 0}}, {{0, 0}, {0, 100}}, false},
        {"round a corner", {{0, 100}, {0, 0}}, {{0, 0}, {100, 0}}, true},
        {"both from a wide corner", {{0, 0}, {100, 0}}, {{0, 0}, {-50, 100}}, false},
    };
    for (const auto& c : cases)
        EXPECT_EQ(runAgainstEachOther(&c.first, &c.second), c.isReversed) << c.name;
}

// Exchanging the two bars turns the segment round, so the side letter changes from L to R to name
// the same side. Both column cases therefore expect the same middle.
TEST(ZuSBETieBarFormulaRule, StandsBesideTheBarsAwayFromTheMiddle)
{
    struct Case
    {
        const char* name;
        int sample;
        int lineBar; // stands for the tie
        int firstBar;
        int secondBar;
        const char* formula;
        hxr::CVec2<double> middle;
    };
    const Case cases[] = {
        {"column",
         sample::kRectangularColumn,
         7,
         1,
         2,
         "((G3|G0|I0)\\(G0|G1|I0)\\L)\\(1\\-1\\L)\\(2\\-1\\L)\\AP",
         {0, -270}},
        {"column, backwards",
         sample::kRectangularColumn,
         7,
         2,
         1,
         "((G0|G1|I0)\\(G3|G0|I0)\\L)\\(2\\-1\\R)\\(1\\-1\\R)\\AP",
         {0, -270}},
        {"parapet",
         sample::kParapet,
         5,
         1,
         2,
         "((G0|G3|I0)\\(G0|G1|I0)\\L)\\(1\\-1\\R)\\(2\\-1\\R)\\AP",
         {0, -421}},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.name);
        SectionFixture member(c.sample);
        const auto tie = ZuSBEBarInfoEO::createSBEBarInfo(&member.builder(), "C8@200", LineBar);
        const QStringList formulas = Rule::getTieBarLinesFormula(
            tie.get(), &member.section(), &member.pointBar(c.firstBar), &member.pointBar(c.secondBar));
        ASSERT_EQ(formulas.size(), 1);
        EXPECT_EQ(formulas[0].toStdString(), c.formula);

        // The rule makes formulas but no bar, so a line bar of the sample takes the place of the
        // tie when the path is worked out.
        const hxr::CRefPtr<hxr::CCoedgeList> path(
            member.outline().parseToWQNLines(formulas, placedNow(member.lineBar(c.lineBar))));
        ASSERT_EQ(path->CoedgeCount(), 1);
        EXPECT_NEAR(path->GetCurve(0)->Box().Center().DistanceTo(c.middle), 0, 0.01);
    }
}

// Uses the stored tie's own bar info and the point bars 1 and 2, so the result must repeat the
// lines the tie already has. Curves are compared by index, which makes their order count too.
TEST(ZuSBETieBarFormulaRule, LaysTheTieOfTheSampleWhereItIs)
{
    SectionFixture member(sample::kAirDefence);
    ZuSBELineBarEO& tie = member.lineBar(3);
    const QStringList formulas = Rule::getTieBarLinesFormula(tie.getSBEBarInfo(), &member.section(),
                                                             &member.pointBar(1), &member.pointBar(2));
    const hxr::CRefPtr<hxr::CCoedgeList> path(member.outline().parseToWQNLines(formulas, placedNow(tie)));
    ASSERT_EQ(path->CoedgeCount(), 6);
    for (int i = 0; i < 6; ++i)
        EXPECT_TRUE(ZuSBECommon::isEqualCurve(path->GetCurve(i), tie.getLine(i), false, 0.01));
}

// Section, bars and tie text are those of the column case above, which gives one formula. An empty
// list here thus comes from the one argument that each call changes.
TEST(ZuSBETieBarFormulaRule, GivesNothingWithoutTwoBarsOrASpacing)
{
    SectionFixture member(sample::kRectangularColumn);
    const auto tie = ZuSBEBarInfoEO::createSBEBarInfo(&member.builder(), "C8@200", LineBar);
    const ZuSBEPointBarEO* bar1 = &member.pointBar(1);
    const ZuSBEPointBarEO* bar2 = &member.pointBar(2);
    const TieWithoutFirstSpacing noSpacing;
    EXPECT_TRUE(Rule::getTieBarLinesFormula(tie.get(), &member.section(), bar1, bar1).isEmpty());
    EXPECT_TRUE(Rule::getTieBarLinesFormula(tie.get(), &member.section(), bar1, nullptr).isEmpty());
    EXPECT_TRUE(Rule::getTieBarLinesFormula(nullptr, &member.section(), bar1, bar2).isEmpty());
    EXPECT_TRUE(Rule::getTieBarLinesFormula(&noSpacing, &member.section(), bar1, bar2).isEmpty());
}

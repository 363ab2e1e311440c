// A row by spacing has as many bars as its text says, however long its line becomes.

#include "DomainModel/BusinessRules/EditRule/ZuSBESelectedBarEditRule.h"
#include "DomainModel/Services/ReshapedMember.h"
#include "DomainModel/ZuSBECommon/Curves.h"
#include "DomainModel/ZuSBECommon/FormulaText.h"
#include "StaticTexts/FormulaKeywords.h"

#include <functional>

namespace {

// Both lines run from side 0 to side 2, one along side 1 and the other along side 3. Rows laid on
// them therefore count in the same direction, and bars with the same index can be joined across
// the member.
const char* const kLongSide = R"((G0|G1|I0)\(G1|G2|I0)\L)";
const char* const kOppositeSide = R"((G3|G0|I0)\(G2|G3|I0)\L)";

// On a line of five steps there are four bars between the ends, five with a bar at one end, and
// six with a bar at both. The value 3 is the sum of the codes for the two single ends.
enum StartEndCode { BetweenTheEnds = 0, OnlyAtTheEnd = 1, OnlyAtTheStart = 2, FromEndToEnd = 3 };

// From corner to corner along the long side of the parapet, whose ends have bars of their own
ZuSBEPointBarEO& addRow(EditedSection& member, const QString& line = kLongSide,
                        StartEndCode ends = BetweenTheEnds, const QString& text = "C10@200")
{
    const auto info = ZuSBEBarInfoEO::createSBEBarInfo(&member.builder(), text, PointBar);
    ZuSBEBarEO* row = ZuSBESelectedBarEditRule::createMultiPointBar(&member.section(), info.get(), line,
                                                                    {PointBar, ColumnSideBar, ends}, false);
    // Callers read places, names and counts straight away, so the row is handed out after a
    // recalculation.
    member.recalculate();
    return dynamic_cast<ZuSBEPointBarEO&>(*row);
}

// The formula of one leg, from the bar of the first row to the bar with the same index in the
// second. Both rows must have a bar at that index. The leg starts at the first argument, and tests
// rely on this when they compare StartPoint with the first row.
QString between(const ZuSBEPointBarEO& row, const ZuSBEPointBarEO& opposite, int index)
{
    return QString(R"((%1)\(%2)\L)").arg(row.getFormula(index), opposite.getFormula(index));
}

// The index is taken from the present count, so after a change this can be another bar than
// before. The row must not be empty.
hxr::CVec2<double> lastPlace(const ZuSBEPointBarEO& row)
{
    return row.getPoint(row.getPointCount() - 1);
}

// Checks that a row has the smallest number of bars that keeps within its spacing. It holds for
// rows without bars at the ends of their line, since it counts one step more than there are bars,
// and it needs two bars to measure a step.
void expectSpacing(const ZuSBEPointBarEO& row)
{
    ASSERT_GE(row.getPointCount(), 2);
    const int spacing = row.getSBEBarInfo()->getSpace(1);
    const double step = row.getPoint(0).DistanceTo(row.getPoint(1));
    const int steps = row.getPointCount() + 1;
    EXPECT_LE(step, spacing);
    // The step times the number of steps is the length of the line. Four bars at 200 make five
    // steps, so a step may be at most 200 (a line up to 1000), while four steps would have to
    // exceed 200 (a line above 800).
    EXPECT_GT(step * steps / (steps - 1), spacing) << "one bar less would do";
}

// The names in their order along the row. Formulas of other bars can refer to a bar by such a
// name, so tests compare names as well as places.
QStringList namesOf(const ZuSBEPointBarEO& row)
{
    QStringList names;
    for (int i = 0; i < row.getPointCount(); ++i)
        names.append(row.getAssistPoint(i)->getName());
    return names;
}

bool hasBarAt(EditedSection& member, const hxr::CVec2<double>& place)
{
    // Asking a row for its point nearest to the place is enough: if that one is further off than
    // 0.01, so are its others. A null result counts as no bar there.
    return std::ranges::any_of(member.section().getPointBars(), [&](const ZuSBEPointBarEO* bar) {
        const ZuAssistPoint* nearest = bar->getNearPoint(place);
        return nearest && nearest->point().IsEqualTo(place, 0.01);
    });
}

// Types a new text for one row as if it were the whole selection, and returns whether the rule
// accepted it. It does not recalculate; callers do that themselves, which lets them look at the
// row in between.
bool retype(EditedSection& member, ZuSBEPointBarEO& row, const QString& text)
{
    ZuSBESelectedBarEditRule::Bars selection{&row};
    return ZuSBESelectedBarEditRule::changeSelectBarInfo(&member.section(), selection, row.getBarText(),
                                                         text);
}

// The ends of legs between the middles of bars: those without a bar, and legs that lie in one place
int misplacedLegs(EditedSection& member)
{
    // One leg can add up to three: one for each end without a bar, and one if an earlier leg has
    // the same start and the same end. A leg that runs the opposite way between the same bars is
    // not counted as a repetition.
    int count = 0;
    std::vector<std::pair<hxr::CVec2<double>, hxr::CVec2<double>>> legs;
    for (const ZuSBELineBarEO* bar : member.section().getLineBars()) {
        for (int i = 0; i < bar->getLineCount(); ++i) {
            // An aligned leg lies beside its bars, so its own ends meet no middle of a bar. Its
            // first part, without the braces, is the line between the middles, and that is parsed
            // instead. Other legs are parsed as they are.
            const LineFormula leg(bar->getFormula(i));
            QString formula =
                leg.keyword == KW_ALIGN_POINT_BAR_LINE ? deleteBraces(leg.first) : bar->getFormula(i);
            hxr::CRefPtr<hxr::CCurve2d> line;
            EXPECT_TRUE(member.outline().parseLine(formula, line)) << formula.toStdString();
            const std::pair ends(line->StartPoint(), line->EndPoint());
            count += !hasBarAt(member, ends.first) + !hasBarAt(member, ends.second);
            // The search comes before the leg is added to the list, or it would find itself.
            count += std::ranges::any_of(legs, [&](const auto& other) {
                return other.first.IsEqualTo(ends.first, 0.01) && other.second.IsEqualTo(ends.second, 0.01);
            });
            legs.push_back(ends);
        }
    }
    return count;
}

} // namespace

TEST(RowsBySpacing, FollowTheLengthOfTheirLine)
{
    const struct
    {
        const char* name;
        std::function<void(EditedSection&)> change;
        // At a spacing of 200, 8 bars mean a line above 1600 and up to 1800, 3 bars one above 600
        // and up to 800, and 2 bars one above 400 and up to 600.
        int bars; // 4 at first
    } cases[] = {{"a higher outline", [](EditedSection& member) { member.stretch(1, 2); }, 8},
                 {"a lower outline", [](EditedSection& member) { member.stretch(1, 0.7); }, 2},
                 {"more cover", [](EditedSection& member) { member.setCover(40); }, 3},
                 {"a thicker neighbour",
                  [](EditedSection& member) { member.describe(member.pointBar(2), "1C40"); }, 3}};
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        EditedSection parapet(sample::kParapet);
        const ZuSBEPointBarEO& row = addRow(parapet);
        expectSpacing(row);
        const QStringList names = namesOf(row);

        c.change(parapet);
        EXPECT_EQ(row.getPointCount(), c.bars);
        expectSpacing(row);
        const QStringList newNames = namesOf(row);
        // The bars at both ends keep their names whether the row grows or shrinks, so additions
        // and losses happen between them.
        EXPECT_EQ(newNames.first(), names.first());
        EXPECT_EQ(newNames.last(), names.last());
        // As a set the names would be fewer if two bars shared one, so its size shows that they
        // differ.
        QSet<QString> remaining(newNames.begin(), newNames.end());
        EXPECT_EQ(remaining.size(), c.bars);
        remaining.intersect({names.begin(), names.end()});
        // From 4 to 8 bars the four old names must all be there still; from 4 to 2 bars both that
        // are left must be old ones. No bar is renamed without need.
        EXPECT_EQ(remaining.size(), std::min(names.size(), newNames.size()));
        EXPECT_FALSE(newNames.contains(QString()));
    }
}

TEST(RowsBySpacing, WhatHangsOnTheLastBarsStaysThere)
{
    const std::pair<int, StartEndCode> cases[] = {{sample::kParapet, BetweenTheEnds},
                                                  {sample::kParapet, FromEndToEnd},
                                                  {sample::kAirDefence, FromEndToEnd}};
    for (const auto& [id, ends] : cases) {
        SCOPED_TRACE(testing::Message() << id << ", " << ends);
        EditedSection member(id);
        member.section().deleteAllBars();
        const ZuSBEPointBarEO& row = addRow(member, kLongSide, ends);
        const ZuSBEPointBarEO& opposite = addRow(member, kOppositeSide, ends);
        // The tie is put on index formerCount - 1, the last bar at this moment. Once the row is
        // longer, the last bar has a higher index, and a tie that held on to the index would end
        // in the middle of the row.
        const int formerCount = row.getPointCount();
        const ZuSBELineBarEO* tie =
            member.addLineBar("C10@200", {}, {between(row, opposite, formerCount - 1)});
        ASSERT_TRUE(tie);
        // The factors multiply up to 2, 4, 2, 1 and 2 times the first size. The row thus grows and
        // shrinks twice over and ends longer than it began, as the last check needs.
        for (const double factor : {2.0, 2.0, 0.5, 0.5, 2.0}) {
            member.stretch(factor, factor);
            EXPECT_NEAR(tie->getLine(0)->StartPoint().DistanceTo(lastPlace(row)), 0, 0.01);
            EXPECT_NEAR(tie->getLine(0)->EndPoint().DistanceTo(lastPlace(opposite)), 0, 0.01);
        }
        EXPECT_GT(row.getPointCount(), formerCount);
    }
}

TEST(RowsBySpacing, WhatHangsOnTheMiddleBarsStaysThere)
{
    for (const StartEndCode ends : {BetweenTheEnds, FromEndToEnd}) {
        SCOPED_TRACE(ends);
        EditedSection parapet(sample::kParapet);
        parapet.section().deleteAllBars();
        parapet.stretch(1, 0.8);
        const ZuSBEPointBarEO& row = addRow(parapet, kLongSide, ends);
        const ZuSBEPointBarEO& opposite = addRow(parapet, kOppositeSide, ends);
        // Of an even number it takes the lower of the two middle bars: index 1 of four, index 2 of
        // five, index 0 of one.
        const auto middleOf = [](const ZuSBEPointBarEO& bars) { return (bars.getPointCount() - 1) / 2; };
        const ZuSBELineBarEO* tie =
            parapet.addLineBar("C10@200", {}, {between(row, opposite, middleOf(row))});
        ASSERT_TRUE(tie);
        // This must equal the stretch made before the rows were laid. The list below gives heights
        // relative to the sample, and stretch takes a factor, so going from 0.8 to 1.3 is a
        // stretch by 1.625.
        double height = 0.8;
        for (const double next : {1.3, 1.7, 0.8, 0.4, 1.0, 1.3, 0.4, 0.8}) {
            SCOPED_TRACE(next);
            const int formerCount = row.getPointCount();
            parapet.stretch(1, next / height);
            height = next;
            // With an unchanged count the middle bar would be the same one, and the two checks
            // that follow would prove nothing.
            ASSERT_NE(row.getPointCount(), formerCount);
            EXPECT_NEAR(tie->getLine(0)->StartPoint().DistanceTo(row.getPoint(middleOf(row))), 0, 0.01);
            EXPECT_NEAR(tie->getLine(0)->EndPoint().DistanceTo(opposite.getPoint(middleOf(opposite))), 0,
                        0.01);
        }
    }
}

// The sample's own hoops and ties, and where rows go by spacing a hoop and open bars between two of these
TEST(RowsBySpacing, LineBarsStandOnBarsOfTheirOwnWhateverNumberIsTyped)
{
    for (int id = sample::kRectangularColumn; id <= sample::kAirDefence; ++id) {
        SCOPED_TRACE(id);
        EditedSection member(id);
        const bool isAirDefence = id == sample::kAirDefence;
        // A sample may have such legs from the start, so typing another number is asked not to add
        // any, rather than to leave none.
        const int misplacedAtFirst = misplacedLegs(member);
        for (const char* text : {"12C20", "16C20", "8C20", "12C20"}) {
            SCOPED_TRACE(text);
            // In this sample the vertical bars are typed row by row, in the others by one label.
            // The second row is tried if the first one took its text.
            if (isAirDefence)
                EXPECT_TRUE(retype(member, member.pointBar(1), text) &&
                            retype(member, member.pointBar(2), text));
            else
                EXPECT_TRUE(member.facade().editBarsByEditLabel(text, EditLabelAllVertBars, {}));
            member.recalculate();
            EXPECT_LE(misplacedLegs(member), misplacedAtFirst);
        }
        if (isColumnElementType(member.section().getElementType()))
            continue;

        member.section().deleteAllBars();
        // The legs below use bars 0 to 3 of both rows and the middle ones, so the sides are made
        // long enough for rows with that many bars.
        member.stretch(5, 5);
        ZuSBEPointBarEO& row = addRow(member, "G1", FromEndToEnd);
        ZuSBEPointBarEO& opposite = addRow(member, "G3", FromEndToEnd);
        const auto leg = [](const ZuSBEPointBarEO& from, int first, const ZuSBEPointBarEO& to, int second) {
            return QString(R"((%1)\(%2)\L)").arg(from.getFormula(first), to.getFormula(second));
        };
        // The legs close into a hoop: each starts on the bar where the one before it ended, and
        // the last returns to bar 1 of the first row.
        ASSERT_TRUE(member.addLineBar("C8@200", {},
                                      {leg(row, 1, row, 3), leg(row, 3, opposite, 1),
                                       leg(opposite, 1, opposite, 3), leg(opposite, 3, row, 1)}));
        const auto middleOf = [](const ZuSBEPointBarEO& bars) { return (bars.getPointCount() - 1) / 2; };
        ASSERT_TRUE(member.addLineBar("C8@200", {}, {leg(row, 0, opposite, 0)}));
        // A tie between rows in this sample can consist of several legs, and misplacedLegs looks
        // at the ends of each. Elsewhere an open bar between the middle bars takes its place.
        if (isAirDefence) {
            ASSERT_TRUE(member.addTie("C8@200", row.getSBEID(), opposite.getSBEID()));
        } else {
            ASSERT_TRUE(
                member.addLineBar("C8@200", {}, {leg(row, middleOf(row), opposite, middleOf(opposite))}));
        }
        ASSERT_EQ(misplacedLegs(member), 0);
        for (const char* text : {"C10@150", "C10@300", "C10@200"}) {
            SCOPED_TRACE(text);
            const int formerCount = row.getPointCount();
            EXPECT_TRUE(retype(member, row, text) && retype(member, opposite, text));
            // Read before the recalculation: typing alone already has to change the number of
            // bars.
            EXPECT_NE(row.getPointCount(), formerCount) << "shown at once";
            member.recalculate();
            EXPECT_EQ(misplacedLegs(member), 0);
        }
        // A row with a fixed number instead of a spacing must keep the hoop and the other line
        // bars on bars too.
        EXPECT_TRUE(retype(member, row, "9C10") && retype(member, opposite, "9C10"));
        member.recalculate();
        EXPECT_EQ(misplacedLegs(member), 0);
    }
}

// The host stores the bars with each new outline, and the editor reads them again.
TEST(RowsBySpacing, TiesStandOnTheBarsThatAreLeftAndComeBackWithTheOthers)
{
    const auto wall = [](double height) { return Corners{{0, 0}, {300, 0}, {300, height}, {0, height}}; };
    const std::pair<int, StartEndCode> cases[] = {{sample::kParapet, BetweenTheEnds},
                                                  {sample::kParapet, FromEndToEnd},
                                                  {sample::kAirDefence, FromEndToEnd}};
    for (const auto& [id, ends] : cases) {
        SCOPED_TRACE(testing::Message() << id << ", " << ends);
        ReshapedMember member(id);
        member.section().deleteAllBars();
        // The rows are laid at the height to which each round returns, so that their places can be
        // compared with the first ones.
        member.reopen(wall(1700));
        const ZuSBEPointBarEO& row = addRow(member, kLongSide, ends);
        const ZuSBEPointBarEO& opposite = addRow(member, kOppositeSide, ends);
        for (int i = 0; i < row.getPointCount(); ++i)
            ASSERT_TRUE(member.addLineBar("C10@200", {}, {between(row, opposite, i)}));
        const auto places = member.places();
        const auto standsOnBars = [&](const ZuSBELineBarEO* tie) {
            return hasBarAt(member, tie->getLine(0)->StartPoint()) &&
                   hasBarAt(member, tie->getLine(0)->EndPoint());
        };
        for (const double height : {1500, 1000, 700, 900, 2500}) {
            SCOPED_TRACE(height);
            member.reopen(wall(height));
            const std::list<ZuSBELineBarEO*>& ties = member.section().getLineBars();
            // Reopening reads the bars anew, so the ties and the row are taken from the section
            // again and not from the references held since before.
            const int barsInRow = member.section().getPointBars().front()->getPointCount();
            // On a lower wall there are fewer bars than ties, and as many ties as there are bars
            // must stand on them while the rest wait. On the wall of 2500 the ties are the fewer,
            // and every one must stand.
            EXPECT_EQ(std::ranges::count_if(ties, standsOnBars), std::min(int(ties.size()), barsInRow));
            // Each height is reached from 1700 and left for it again, so ties that had no bar must
            // find their former places.
            member.reopen(wall(1700));
            EXPECT_TRUE(member.standsAt(places));
        }
    }
}

TEST(RowsBySpacing, AStoredRowKeepsItsBarsUntilItsLineChanges)
{
    const Corners wall{{0, 0}, {300, 0}, {300, 1500}, {0, 1500}};
    ReshapedMember parapet(sample::kParapet);
    parapet.section().deleteAllBars();
    parapet.reopen(wall);
    ZuSBEPointBarEO& laid = addRow(parapet, kLongSide, BetweenTheEnds, "C10@300");
    const int id = laid.getSBEID();
    // The text changes without the row being laid anew. Four bars at 300 mean a line above 1200,
    // which at 200 would take at least six bars, so a count of 4 shows that the stored bars were
    // kept.
    laid.setBarInfo(ZuSBEBarInfoEO::createSBEBarInfo(&parapet.builder(), "C10@200", PointBar));
    parapet.reopen(wall);
    const ZuSBEPointBarEO& row = parapet.pointBar(id);
    EXPECT_EQ(row.getPointCount(), 4);
    parapet.recalculate();
    EXPECT_EQ(row.getPointCount(), 4);
    // Now the line itself is longer, and the row is laid by the text it carries.
    parapet.stretch(1, 1.1);
    EXPECT_GT(row.getPointCount(), 4);
}

TEST(RowsBySpacing, AStoredTieHoldsItsBarOfARow)
{
    const Corners wall{{0, 0}, {1000, 0}, {1000, 300}, {0, 300}};
    ReshapedMember member(sample::kAirDefence);
    member.section().deleteAllBars();
    member.reopen(wall);
    const int row = addRow(member, kLongSide, FromEndToEnd).getSBEID();
    const int single = member.add("1C16", "G3|0.4|SC").getSBEID();
    const ZuSBELineBarEO* drawn = member.addTie("C8@200", single, row);
    const int tie = drawn->getSBEID();
    const QString nearest = member.pointBar(row).getNearPoint(member.pointBar(single).getPoint(0))->formula();
    // In the formula of the tie the bar nearest to the single one is exchanged for bar 1 of the
    // row. What is stored thus says which bar it holds, and reopening must go by that instead of
    // by distance.
    drawn->getAssistLine(0)->setFormula(
        drawn->getFormula(0).replace(nearest, member.pointBar(row).getFormula(1)));
    member.reopen(wall);
    const auto distanceTo = [&](const hxr::CVec2<double>& place) {
        return tqv::distanceToCurve(place, member.lineBar(tie).getLine(0), hxr::Extent::Bounded);
    };
    // Half of the thicker bar and half of the tie: 8 + 4 = 12. The same is asked at the row, whose
    // bars of 10 would be touched at 9, because the straight leg keeps the distance that the
    // thicker bar needs.
    const double touching = (16 + 8) / 2.0;
    EXPECT_NEAR(distanceTo(member.pointBar(row).getPoint(1)), touching, 0.01);
    EXPECT_NEAR(distanceTo(member.pointBar(single).getPoint(0)), touching, 0.01);
}

TEST(RowsBySpacing, AHoopStaysWhereItIsWhenOneBarIsLeft)
{
    EditedSection member(sample::kAirDefence);
    ZuSBEPointBarEO& row = member.pointBar(1);
    // The legs lie between neighbours as well as between bars further apart, with and without the
    // first bar. Index 5 requires a row of at least six. Legs of earlier rounds stay in the member
    // and are checked again through places.
    for (const auto& bars : {std::pair(0, 1), std::pair(1, 3), std::pair(2, 5)}) {
        SCOPED_TRACE(testing::Message() << bars.first << ", " << bars.second);
        const ZuSBELineBarEO* leg = member.addLineBar(
            "C8@200", {},
            {QString(R"((%1)\(%2)\L)").arg(row.getFormula(bars.first), row.getFormula(bars.second))});
        ASSERT_TRUE(leg);
        const auto places = member.places();
        const auto former = leg->getLines();
        // With one bar left the two ends of the leg cannot both have a bar of the row, yet it must
        // not collapse or move. The second text brings the bars back, and the leg must still be
        // there.
        for (const char* text : {"1C16", "C16@200"}) {
            EXPECT_TRUE(retype(member, row, text));
            member.recalculate();
            EXPECT_TRUE(ZuSBECommon::isEqualCurve(former->GetCurve(0), leg->getLine(0), false, 0.01)) << text;
        }
        EXPECT_TRUE(member.standsAt(places));
    }
}

// There the formulas of line bars repeat those of their bars.
TEST(RowsBySpacing, InCivilAirDefenceALineBarStaysWithABarBesideATie)
{
    EditedSection member(sample::kAirDefence);
    const ZuSBEPointBarEO& beside =
        member.add("1C12", EditedSection::alignedTo(member.lineBar(3), 2, 60, "L"));
    const ZuSBEPointBarEO& other = member.add("1C12", "0|0|W");
    const ZuSBELineBarEO* openBar =
        member.addLineBar("C8@200", {beside.getSBEID(), other.getSBEID()}, {between(beside, other, 0)});
    ASSERT_TRUE(openBar);
    for (const double factor : {0.7, 2.0, 0.9}) {
        const int formerCount = member.pointBar(1).getPointCount();
        member.stretch(factor, 1);
        // The row has to change at each factor, as otherwise nothing could have drawn the open bar
        // away from the bar beside the tie.
        EXPECT_NE(member.pointBar(1).getPointCount(), formerCount);
        EXPECT_NEAR(openBar->getLine(0)->StartPoint().DistanceTo(beside.getPoint(0)), 0, 0.01);
    }
}

// With five bars of nine the second leg stands where the third one stood.
TEST(RowsBySpacing, InCivilAirDefenceBarsBesideLegsGoAlongWithTheirOwnOnes)
{
    EditedSection member(sample::kAirDefence);
    member.stretch(1.6, 1);
    const ZuSBEPointBarEO& row = member.pointBar(1);
    std::vector<std::pair<const ZuSBELineBarEO*, const ZuSBEPointBarEO*>> legs;
    // One leg from every bar of the row to the same point, and beside each leg a bar aligned to
    // it. When the row gets fewer bars, legs take places that others had, so a match by place
    // would give a bar to the wrong leg.
    for (int i = 0; i < row.getPointCount(); ++i) {
        const ZuSBELineBarEO* openBar =
            member.addLineBar("C8@200", {}, {QString(R"((%1)\(0|0|W)\L)").arg(row.getFormula(i))});
        ASSERT_TRUE(openBar);
        legs.emplace_back(openBar, &member.add("1C12", EditedSection::alignedTo(*openBar, 0, 60, "L")));
    }
    for (const double factor : {0.5, 2.0}) {
        SCOPED_TRACE(factor);
        member.stretch(factor, 1);
        for (const auto& [openBar, beside] : legs)
            EXPECT_NEAR(tqv::distanceToCurve(beside->getPoint(0), openBar->getLine(0), hxr::Extent::Bounded),
                        10, 0.01);
    }
}

// In this sample a tie can have a leg for several bars of a row. Without the single bar, and with
// a row twice as long, it must not gain legs.
TEST(RowsBySpacing, ATieWhoseOtherBarIsDeletedStaysOneTie)
{
    EditedSection member(sample::kAirDefence);
    member.section().deleteAllBars();
    const ZuSBEPointBarEO& row = addRow(member, kLongSide, FromEndToEnd);
    ZuSBEPointBarEO& single = member.add("1C10", "G3|0.4|SC");
    const ZuSBELineBarEO* tie = member.addTie("C10@200", single.getSBEID(), row.getSBEID());
    ASSERT_TRUE(tie);
    ASSERT_EQ(tie->getLineCount(), 1);
    member.remove({&single});
    member.stretch(2, 2);
    EXPECT_EQ(tie->getLineCount(), 1);
}

TEST(RowsBySpacing, TiesKeepPlacesOfTheirOwnWhenTheirOtherRowIsDeleted)
{
    // The tie has six legs, and the texts give the row both fewer bars than that and more. With
    // two bars the legs still may not fall together.
    for (const char* text : {"2C25", "3C20", "C16@300", "8C20"}) {
        SCOPED_TRACE(text);
        EditedSection member(sample::kAirDefence);
        member.remove({&member.pointBar(2)});
        EXPECT_TRUE(retype(member, member.pointBar(1), text));
        member.recalculate();
        const ZuSBELineBarEO& ties = member.lineBar(3);
        ASSERT_EQ(ties.getLineCount(), 6);
        for (int i = 1; i < ties.getLineCount(); ++i) {
            // The legs keep their order from left to right, with more than 50 between neighbours
            // at both ends, so neither the row that is left nor the deleted one gathers them in
            // one place.
            EXPECT_GT(ties.getLine(i)->StartPoint().x, ties.getLine(i - 1)->StartPoint().x + 50);
            EXPECT_GT(ties.getLine(i)->EndPoint().x, ties.getLine(i - 1)->EndPoint().x + 50);
        }
    }
}

TEST(RowsBySpacing, TiesStandOnARowThatWasDrawnAnewAsSoonAsItIsLonger)
{
    EditedSection member(sample::kAirDefence);
    // The line is read before the row is removed, so that the new row can be laid on exactly the
    // same one.
    const QString line = member.pointBar(2).getMultiFormula();
    member.remove({&member.pointBar(2)});
    addRow(member, line, FromEndToEnd, "C16@200");
    member.stretch(1.2, 1);
    const ZuSBELineBarEO& ties = member.lineBar(3);
    // Equal x at both ends means that the legs stand upright, from a bar of the new row to the one
    // facing it.
    for (int i = 0; i < ties.getLineCount(); ++i)
        EXPECT_NEAR(ties.getLine(i)->StartPoint().x, ties.getLine(i)->EndPoint().x, 0.01) << i;
}

TEST(RowsBySpacing, ALineBarGoesAlongWithARowThatWasDrawnAnew)
{
    EditedSection parapet(sample::kParapet);
    parapet.section().deleteAllBars();
    ZuSBEPointBarEO& former = addRow(parapet, kLongSide, FromEndToEnd);
    const ZuSBEPointBarEO& opposite = addRow(parapet, kOppositeSide, FromEndToEnd);
    const ZuSBELineBarEO* openBar = parapet.addLineBar("C10@200", {}, {between(former, opposite, 1)});
    ASSERT_TRUE(openBar);
    parapet.remove({&former});
    const ZuSBEPointBarEO& row = addRow(parapet, kLongSide, FromEndToEnd);
    // The sizes are 2, 1, 0.4 and again 1 times the first. At 0.4 the open bar is to end where no
    // bar stands, and the growth after it must bring the two together again.
    for (const double factor : {2.0, 0.5, 0.4, 2.5}) {
        const int formerCount = row.getPointCount();
        parapet.stretch(factor, factor);
        EXPECT_NE(row.getPointCount(), formerCount);
        EXPECT_EQ(hasBarAt(parapet, openBar->getLine(0)->StartPoint()), factor != 0.4)
            << "it waits for its bar";
    }
}

TEST(RowsBySpacing, WhatHangsOnTheBarAtOneEndStaysThereWhenNoOtherIsLeft)
{
    for (const StartEndCode ends : {OnlyAtTheEnd, OnlyAtTheStart}) {
        SCOPED_TRACE(ends);
        EditedSection parapet(sample::kParapet);
        parapet.section().deleteAllBars();
        const ZuSBEPointBarEO& row = addRow(parapet, kLongSide, ends);
        // Worked out at each call, since the last index changes with the row; at the start it
        // stays 0.
        const auto barAtEnd = [&] { return ends == OnlyAtTheEnd ? row.getPointCount() - 1 : 0; };
        const ZuSBEPointBarEO& beside =
            parapet.add("1C10", QString("(%1)|60|0|OC").arg(row.getFormula(barAtEnd())));
        for (const double factor : {0.25, 4.0}) {
            parapet.stretch(1, factor);
            // Checked both ways: a quarter of the height leaves a single bar, and the return to
            // full height gives more than one.
            EXPECT_EQ(row.getPointCount() == 1, factor < 1);
            EXPECT_NEAR(beside.getPoint(0).DistanceTo(row.getPoint(barAtEnd())), 60, 0.01);
        }
    }
}

TEST(RowsBySpacing, ARowThatEndsOnABarOfAnotherFollowsAtOnce)
{
    EditedSection parapet(sample::kParapet);
    const ZuSBEPointBarEO& row = addRow(parapet);
    // The second row starts on bar 1 of the first, by name. When the first is laid anew, the line
    // of the second changes, and its count has to follow within the same calculation; one more
    // recalculation must find nothing to change.
    const ZuSBEPointBarEO& next =
        addRow(parapet, "(" + row.getAssistPoint(1)->getName() + R"()\(G0|G3|I0)\L)");
    for (const double factor : {2.0, 1.5, 0.4, 0.6, 3.0}) {
        parapet.stretch(1, factor);
        const int count = next.getPointCount();
        parapet.recalculate();
        EXPECT_EQ(next.getPointCount(), count);
    }
}

TEST(RowsBySpacing, WhatStoodOnABarThatHasGoneStaysInPlace)
{
    EditedSection parapet(sample::kParapet);
    const ZuSBEPointBarEO& row = addRow(parapet);
    const ZuSBEPointBarEO& beside =
        parapet.add("1C10", "(" + row.getAssistPoint(2)->getName() + ")|-20|0|OC");
    ASSERT_NEAR(beside.getPoint(0).DistanceTo(row.getPoint(2)), 20, 0.001);

    parapet.stretch(1, 0.7);
    // Of four bars two are left, with indices 0 and 1, so the bar with index 2, on which the other
    // one hung, is gone.
    ASSERT_EQ(row.getPointCount(), 2);
    const double height = parapet.outline().getPolygon()->Box().Height();
    EXPECT_LT(std::abs(beside.getPoint(0).y), height / 2);
    EXPECT_TRUE(beside.getFormula(0).contains("G1"))
        << qPrintable(beside.getFormula(0)) << ": it still follows";
}

// A tie keeps off its bars, and the side's guide line makes room for it: with more bars the line is too short for them,
// and with fewer it is too long. The neighbour's line changes with it.
TEST(RowsBySpacing, ARowThatChangesItsOwnLineComesToRest)
{
    for (const bool isNeighbourOlder : {false, true}) {
        SCOPED_TRACE(isNeighbourOlder);
        EditedSection member(sample::kParapet);
        member.section().deleteAllBars();
        member.setOutline(*hxr::CRefPtr(outlines::make({{-250, -150}, {250, -150}, {0, 250}})),
                          std::vector<QString>(3, DEFAULT_GUIDE_OFFSET_FORMULA));
        const int corner = member.add("1C10", "G0|G1|I0").getSBEID();
        member.add("1C10", "G1|G2|I0");
        member.add("1C10", "G0|G2|I0");
        const auto addNeighbour = [&] {
            addRow(member, R"(((G2|S)|60|0|OC)\((G2|E)|60|0|OC)\L)", BetweenTheEnds, "C8@85");
        };
        // The same bars are added in both orders, because the result must come to rest whichever
        // of the two rows is older.
        if (isNeighbourOlder)
            addNeighbour();
        const ZuSBEPointBarEO& row = addRow(member, "G2", FromEndToEnd, "C25@200");
        ASSERT_TRUE(member.addTie("C10@200", corner, row.getSBEID()));
        if (!isNeighbourOlder)
            addNeighbour();
        // Steps of half a percent, which add up to about 1.8 times the size, lead the side slowly
        // through the lengths at which one bar more or less is due.
        for (int step = 0; step < 120; ++step) {
            SCOPED_TRACE(step);
            member.stretch(1.005, 1.005);
            const auto places = member.places();
            const QStringList names = namesOf(row);
            // Another calculation from the state reached must give the same places and names; a
            // row that swung between two counts would differ here.
            member.recalculate();
            EXPECT_TRUE(member.standsAt(places));
            EXPECT_EQ(namesOf(row), names);
        }
    }
}

// A row by spacing has as many bars as its text says, however long its line becomes.

#include "DomainModel/BusinessRules/EditRule/ZuSBESelectedBarEditRule.h"
#include "DomainModel/Services/ReshapedMember.h"
#include "DomainModel/ZuSBECommon/Curves.h"
#include "StaticTexts/FormulaKeywords.h"

#include <functional>

namespace {

const char* const kLongSide = R"((G0|G1|I0)\(G1|G2|I0)\L)";
const char* const kOppositeSide = R"((G3|G0|I0)\(G2|G3|I0)\L)";

enum StartEndCode { BetweenTheEnds = 0, OnlyAtTheEnd = 1, OnlyAtTheStart = 2, FromEndToEnd = 3 };

// From corner to corner along the long side of the parapet, whose ends have bars of their own
ZuSBEPointBarEO& addRow(EditedSection& member, const QString& line = kLongSide,
                        StartEndCode ends = BetweenTheEnds, const QString& text = "C10@200")
{
    const auto info = ZuSBEBarInfoEO::createSBEBarInfo(&member.builder(), text, PointBar);
    ZuSBEBarEO* row = ZuSBESelectedBarEditRule::createMultiPointBar(&member.section(), info.get(), line,
                                                                    {PointBar, ColumnSideBar, ends}, false);
    member.recalculate();
    return dynamic_cast<ZuSBEPointBarEO&>(*row);
}

QString between(const ZuSBEPointBarEO& row, const ZuSBEPointBarEO& opposite, int index)
{
    return QString(R"((%1)\(%2)\L)").arg(row.getFormula(index), opposite.getFormula(index));
}

hxr::CVec2<double> lastPlace(const ZuSBEPointBarEO& row)
{
    return row.getPoint(row.getPointCount() - 1);
}

void expectSpacing(const ZuSBEPointBarEO& row)
{
    ASSERT_GE(row.getPointCount(), 2);
    const int spacing = row.getSBEBarInfo()->getSpace(1);
    const double step = row.getPoint(0).DistanceTo(row.getPoint(1));
    const int steps = row.getPointCount() + 1;
    EXPECT_LE(step, spacing);
    EXPECT_GT(step * steps / (steps - 1), spacing) << "one bar less would do";
}

QStringList namesOf(const ZuSBEPointBarEO& row)
{
    QStringList names;
    for (int i = 0; i < row.getPointCount(); ++i)
        names.append(row.getAssistPoint(i)->getName());
    return names;
}

} // namespace

TEST(RowsBySpacing, FollowTheLengthOfTheirLine)
{
    const struct
    {
        const char* name;
        std::function<void(EditedSection&)> change;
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
        EXPECT_EQ(newNames.first(), names.first());
        EXPECT_EQ(newNames.last(), names.last());
        QSet<QString> remaining(newNames.begin(), newNames.end());
        EXPECT_EQ(remaining.size(), c.bars);
        remaining.intersect({names.begin(), names.end()});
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
        const int formerCount = row.getPointCount();
        const ZuSBELineBarEO* tie =
            member.addLineBar("C10@200", {}, {between(row, opposite, formerCount - 1)});
        ASSERT_TRUE(tie);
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
        const auto middleOf = [](const ZuSBEPointBarEO& bars) { return (bars.getPointCount() - 1) / 2; };
        const ZuSBELineBarEO* tie =
            parapet.addLineBar("C10@200", {}, {between(row, opposite, middleOf(row))});
        ASSERT_TRUE(tie);
        double height = 0.8;
        for (const double next : {1.3, 1.7, 0.8, 0.4, 1.0, 1.3, 0.4, 0.8}) {
            SCOPED_TRACE(next);
            const int formerCount = row.getPointCount();
            parapet.stretch(1, next / height);
            height = next;
            ASSERT_NE(row.getPointCount(), formerCount);
            EXPECT_NEAR(tie->getLine(0)->StartPoint().DistanceTo(row.getPoint(middleOf(row))), 0, 0.01);
            EXPECT_NEAR(tie->getLine(0)->EndPoint().DistanceTo(opposite.getPoint(middleOf(opposite))), 0,
                        0.01);
        }
    }
}

// The host stores the bars with each new outline, and the editor reads them again.
TEST(RowsBySpacing, LineBarsReturnToTheBarsThatTheyWereDrawnOn)
{
    const auto wall = [](double height) { return Corners{{0, 0}, {300, 0}, {300, height}, {0, height}}; };
    const std::pair<int, StartEndCode> cases[] = {{sample::kParapet, BetweenTheEnds},
                                                  {sample::kParapet, FromEndToEnd},
                                                  {sample::kAirDefence, FromEndToEnd}};
    for (const auto& [id, ends] : cases) {
        SCOPED_TRACE(testing::Message() << id << ", " << ends);
        ReshapedMember member(id);
        member.section().deleteAllBars();
        member.reopen(wall(1700));
        const ZuSBEPointBarEO& row = addRow(member, kLongSide, ends);
        const ZuSBEPointBarEO& opposite = addRow(member, kOppositeSide, ends);
        for (int i = 0; i < row.getPointCount(); ++i)
            ASSERT_TRUE(member.addLineBar("C10@200", {}, {between(row, opposite, i)}));
        const auto places = member.places();
        for (const double height : {1500, 1000, 700, 500, 900, 2500, 600, 300, 1700}) {
            SCOPED_TRACE(height);
            member.reopen(wall(height));
            for (const ZuSBELineBarEO* bar : member.section().getLineBars()) {
                EXPECT_TRUE(member.section().isHasBarAtPt(bar->getLine(0)->StartPoint()));
                EXPECT_TRUE(member.section().isHasBarAtPt(bar->getLine(0)->EndPoint()));
            }
        }
        EXPECT_TRUE(member.standsAt(places));
    }
}

TEST(RowsBySpacing, LineBarsGoAlongWithAnotherSpacing)
{
    for (const int id : {sample::kParapet, sample::kAirDefence}) {
        SCOPED_TRACE(id);
        EditedSection member(id);
        member.section().deleteAllBars();
        member.stretch(2, 2);
        ZuSBEPointBarEO& row = addRow(member, kLongSide);
        const ZuSBEPointBarEO& opposite = addRow(member, kOppositeSide);
        const ZuSBELineBarEO* openBar = member.addLineBar("C10@200", {}, {between(row, opposite, 1)});
        ASSERT_TRUE(openBar);
        const auto places = member.places();
        ZuSBESelectedBarEditRule::Bars selection{&row};
        const auto retype = [&](const char* text) {
            SCOPED_TRACE(text);
            EXPECT_TRUE(ZuSBESelectedBarEditRule::changeSelectBarInfo(&member.section(), selection,
                                                                      row.getBarText(), text));
            member.recalculate();
            EXPECT_TRUE(member.section().isHasBarAtPt(openBar->getLine(0)->StartPoint()));
        };
        for (const char* text : {"C10@100", "C10@400", "C10@150", "C10@200"}) {
            const int formerCount = row.getPointCount();
            retype(text);
            EXPECT_NE(row.getPointCount(), formerCount);
        }
        EXPECT_TRUE(member.standsAt(places));
        retype("5C10");
    }
}

TEST(RowsBySpacing, AHoopStaysWhereItIsWhenOneBarIsLeft)
{
    EditedSection member(sample::kAirDefence);
    ZuSBEPointBarEO& row = member.pointBar(1);
    for (const auto& bars : {std::pair(0, 1), std::pair(1, 3), std::pair(2, 5)}) {
        SCOPED_TRACE(testing::Message() << bars.first << ", " << bars.second);
        const ZuSBELineBarEO* leg = member.addLineBar(
            "C8@200", {},
            {QString(R"((%1)\(%2)\L)").arg(row.getFormula(bars.first), row.getFormula(bars.second))});
        ASSERT_TRUE(leg);
        const auto places = member.places();
        ZuSBESelectedBarEditRule::Bars selection{&row};
        const auto former = leg->getLines();
        for (const char* text : {"1C16", "C16@200"}) {
            EXPECT_TRUE(ZuSBESelectedBarEditRule::changeSelectBarInfo(&member.section(), selection,
                                                                      row.getBarText(), text));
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
        EXPECT_NE(member.pointBar(1).getPointCount(), formerCount);
        EXPECT_NEAR(openBar->getLine(0)->StartPoint().DistanceTo(beside.getPoint(0)), 0, 0.01);
    }
}

TEST(RowsBySpacing, InCivilAirDefenceABarBesideALegGoesAlongWithIt)
{
    EditedSection member(sample::kAirDefence);
    const ZuSBELineBarEO* openBar =
        member.addLineBar("C8@200", {}, {between(member.pointBar(1), member.pointBar(2), 2)});
    ASSERT_TRUE(openBar);
    const ZuSBEPointBarEO& beside = member.add("1C12", EditedSection::alignedTo(*openBar, 0, 60, "L"));
    const auto places = member.places();
    for (const double factor : {0.7, 2.0, 1 / 1.4}) {
        member.stretch(factor, 1);
        EXPECT_NEAR(tqv::distanceToCurve(beside.getPoint(0), openBar->getLine(0), hxr::Extent::Bounded), 10,
                    0.01);
    }
    EXPECT_TRUE(member.standsAt(places));
}

// With five bars of nine the second leg stands where the third one stood.
TEST(RowsBySpacing, InCivilAirDefenceBarsBesideLegsGoAlongWithTheirOwnOnes)
{
    EditedSection member(sample::kAirDefence);
    member.stretch(1.6, 1);
    const ZuSBEPointBarEO& row = member.pointBar(1);
    std::vector<std::pair<const ZuSBELineBarEO*, const ZuSBEPointBarEO*>> legs;
    for (int i = 0; i < row.getPointCount(); ++i) {
        const ZuSBELineBarEO* openBar =
            member.addLineBar("C8@200", {}, {QString(R"((%1)\(0|0|W)\L)").arg(row.getFormula(i))});
        ASSERT_TRUE(openBar);
        legs.emplace_back(openBar, &member.add("1C12", EditedSection::alignedTo(*openBar, 0, 60, "L")));
    }
    const auto places = member.places();
    for (const double factor : {0.5, 2.0}) {
        SCOPED_TRACE(factor);
        member.stretch(factor, 1);
        for (const auto& [openBar, beside] : legs)
            EXPECT_NEAR(tqv::distanceToCurve(beside->getPoint(0), openBar->getLine(0), hxr::Extent::Bounded),
                        10, 0.01);
    }
    EXPECT_TRUE(member.standsAt(places));
}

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

TEST(RowsBySpacing, TiesStaySquareToARowWhoseOtherOneIsDeleted)
{
    const char* const kOppositeSideBackwards = R"((G2|G3|I0)\(G3|G0|I0)\L)";
    for (const char* line : {kOppositeSide, kOppositeSideBackwards}) {
        for (const bool isFirstDeleted : {false, true}) {
            SCOPED_TRACE(testing::Message() << line << ", " << isFirstDeleted);
            EditedSection member(sample::kAirDefence);
            member.section().deleteAllBars();
            ZuSBEPointBarEO& first = addRow(member, kLongSide, FromEndToEnd);
            ZuSBEPointBarEO& second = addRow(member, line, FromEndToEnd);
            const ZuSBELineBarEO* tie = member.addTie("C8@200", first.getSBEID(), second.getSBEID());
            ASSERT_TRUE(tie);
            const auto places = member.places();
            member.remove({isFirstDeleted ? &first : &second});
            const ZuSBEPointBarEO& row = isFirstDeleted ? second : first;
            for (const double factor : {1.3, 0.6, 0.2, 2.0, 1 / (1.3 * 0.6 * 0.2 * 2)}) {
                const int formerCount = row.getPointCount();
                member.stretch(factor, 1);
                EXPECT_NE(row.getPointCount(), formerCount);
                for (int i = 0; i < tie->getLineCount(); ++i)
                    EXPECT_NEAR(tie->getLine(i)->StartPoint().x, tie->getLine(i)->EndPoint().x, 0.01);
            }
            EXPECT_TRUE(member.standsAt(places));
        }
    }
}

// It is older than the row, and recalculated before it.
TEST(RowsBySpacing, ALineBarGoesAlongWithARowThatWasDrawnAnew)
{
    for (const int id : {sample::kParapet, sample::kAirDefence}) {
        SCOPED_TRACE(id);
        EditedSection member(id);
        member.section().deleteAllBars();
        ZuSBEPointBarEO& former = addRow(member, kLongSide, FromEndToEnd);
        const ZuSBEPointBarEO& opposite = addRow(member, kOppositeSide, FromEndToEnd);
        const ZuSBELineBarEO* openBar = member.addLineBar("C10@200", {}, {between(former, opposite, 1)});
        ASSERT_TRUE(openBar);
        member.remove({&former});
        const ZuSBEPointBarEO& row = addRow(member, kLongSide, FromEndToEnd);
        for (const double factor : {2.0, 0.5, 0.4}) {
            const int formerCount = row.getPointCount();
            member.stretch(factor, factor);
            EXPECT_NE(row.getPointCount(), formerCount);
            EXPECT_TRUE(member.section().isHasBarAtPt(openBar->getLine(0)->StartPoint()));
            const auto places = member.places();
            member.recalculate();
            EXPECT_TRUE(member.standsAt(places));
        }
    }
}

TEST(RowsBySpacing, WhatHangsOnTheBarAtOneEndStaysThereWhenNoOtherIsLeft)
{
    for (const StartEndCode ends : {OnlyAtTheEnd, OnlyAtTheStart}) {
        SCOPED_TRACE(ends);
        EditedSection parapet(sample::kParapet);
        parapet.section().deleteAllBars();
        const ZuSBEPointBarEO& row = addRow(parapet, kLongSide, ends);
        const auto barAtEnd = [&] { return ends == OnlyAtTheEnd ? row.getPointCount() - 1 : 0; };
        const ZuSBEPointBarEO& beside =
            parapet.add("1C10", QString("(%1)|60|0|OC").arg(row.getFormula(barAtEnd())));
        for (const double factor : {0.25, 4.0}) {
            parapet.stretch(1, factor);
            EXPECT_EQ(row.getPointCount() == 1, factor < 1);
            EXPECT_NEAR(beside.getPoint(0).DistanceTo(row.getPoint(barAtEnd())), 60, 0.01);
        }
    }
}

TEST(RowsBySpacing, ARowThatEndsOnABarOfAnotherFollowsAtOnce)
{
    EditedSection parapet(sample::kParapet);
    const ZuSBEPointBarEO& row = addRow(parapet);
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
            return &addRow(member, R"(((G2|S)|60|0|OC)\((G2|E)|60|0|OC)\L)", BetweenTheEnds, "C8@85");
        };
        const ZuSBEPointBarEO* neighbour = isNeighbourOlder ? addNeighbour() : nullptr;
        const ZuSBEPointBarEO& row = addRow(member, "G2", FromEndToEnd, "C25@200");
        ASSERT_TRUE(member.addTie("C10@200", corner, row.getSBEID()));
        if (!neighbour)
            neighbour = addNeighbour();
        for (int step = 0; step < 120; ++step) {
            SCOPED_TRACE(step);
            member.stretch(1.005, 1.005);
            expectSpacing(*neighbour);
            const auto places = member.places();
            const QStringList names = namesOf(row);
            member.recalculate();
            EXPECT_TRUE(member.standsAt(places));
            EXPECT_EQ(namesOf(row), names);
        }
    }
}

// As within one calculation, when hoops and guide lines move in between
TEST(RowsBySpacing, WhatHangsOnItsBarsIsThereAgainWhateverNumbersLieBetween)
{
    EditedSection parapet(sample::kParapet);
    parapet.section().deleteAllBars();
    const ZuSBEPointBarEO& row = addRow(parapet);
    parapet.stretch(1, 1.3);
    const ZuSBEPointBarEO& beside = parapet.add("1C10", '(' + row.getAssistPoint(2)->getName() + ")|60|0|OC");
    const ZuSBELineBarEO* leg =
        parapet.addLineBar("C10@200", {}, {QString(R"((%1)\(G0|G3|I0)\L)").arg(row.getFormula(1))});
    ASSERT_TRUE(leg);

    const hxr::CVec2<double> corner = parapet.outline().getPolygon()->Box().maxPt;
    ZuSBESectionBarEO::FirstRows firstRows;
    for (const auto& [height, bars] : {std::pair(0.5, 2), std::pair(0.65, 3), std::pair(1.0, 5)}) {
        const double x = corner.x, y = height * corner.y;
        const hxr::CRefPtr other(outlines::make({{-x, -y}, {x, -y}, {x, y}, {-x, y}}));
        parapet.outline().syncSectionPoly(other.get(), {});
        parapet.outline().calcSectionPoly();
        EXPECT_TRUE(parapet.section().fitRowsBySpacing(firstRows));
        EXPECT_EQ(row.getPointCount(), bars);
        parapet.section().recalcAllBar();
    }
    parapet.stretch(1.5, 1);
    EXPECT_NEAR(leg->getLine(0)->StartPoint().DistanceTo(row.getPoint(1)), 0, 0.01);
    EXPECT_NEAR(beside.getPoint(0).DistanceTo(row.getPoint(2)), 60, 0.01);
}

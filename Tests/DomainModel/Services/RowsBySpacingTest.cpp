// A row by spacing has as many bars as its text says, however long its line becomes.

#include "DomainModel/BusinessRules/EditRule/ZuSBESelectedBarEditRule.h"
#include "DomainModel/Services/SectionEdits.h"
#include "StaticTexts/FormulaKeywords.h"

#include <functional>

namespace {

constexpr double kSpacing = 200;

enum StartEndCode { BetweenTheEnds = 0, OnlyAtTheEnd = 1, OnlyAtTheStart = 2, FromEndToEnd = 3 };

// From corner to corner along the long side of the parapet, whose ends have bars of their own
ZuSBEPointBarEO& addRow(EditedSection& member, const QString& line = R"((G0|G1|I0)\(G1|G2|I0)\L)",
                        StartEndCode ends = BetweenTheEnds, const QString& text = "C10@200")
{
    const auto info = ZuSBEBarInfoEO::createSBEBarInfo(&member.builder(), text, PointBar);
    ZuSBEBarEO* row = ZuSBESelectedBarEditRule::createMultiPointBar(&member.section(), info.get(), line,
                                                                    {PointBar, ColumnSideBar, ends}, false);
    member.recalculate();
    return dynamic_cast<ZuSBEPointBarEO&>(*row);
}

hxr::CVec2<double> lastPlace(const ZuSBEPointBarEO& row)
{
    return row.getPoint(row.getPointCount() - 1);
}

void expectSpacing(const ZuSBEPointBarEO& row)
{
    ASSERT_GE(row.getPointCount(), 2);
    const double step = row.getPoint(0).DistanceTo(row.getPoint(1));
    const int steps = row.getPointCount() + 1;
    EXPECT_LE(step, kSpacing);
    EXPECT_GT(step * steps / (steps - 1), kSpacing) << "one bar less would do";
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
        const ZuSBEPointBarEO& row = addRow(member, R"((G0|G1|I0)\(G1|G2|I0)\L)", ends);
        const ZuSBEPointBarEO& opposite = addRow(member, R"((G3|G0|I0)\(G2|G3|I0)\L)", ends);
        const int formerCount = row.getPointCount();
        const ZuSBELineBarEO* tie = member.addLineBar(
            "C10@200", {},
            {QString(R"((%1)\(%2)\L)")
                 .arg(row.getFormula(formerCount - 1), opposite.getFormula(formerCount - 1))});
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
        const ZuSBEPointBarEO& row = addRow(parapet, R"((G0|G1|I0)\(G1|G2|I0)\L)", ends);
        const ZuSBEPointBarEO& opposite = addRow(parapet, R"((G3|G0|I0)\(G2|G3|I0)\L)", ends);
        const auto middleOf = [](const ZuSBEPointBarEO& bars) { return (bars.getPointCount() - 1) / 2; };
        const ZuSBELineBarEO* tie =
            parapet.addLineBar("C10@200", {},
                               {QString(R"((%1)\(%2)\L)")
                                    .arg(row.getFormula(middleOf(row)), opposite.getFormula(middleOf(row)))});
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

TEST(RowsBySpacing, WhatHangsOnTheBarAtOneEndStaysThereWhenNoOtherIsLeft)
{
    for (const StartEndCode ends : {OnlyAtTheEnd, OnlyAtTheStart}) {
        SCOPED_TRACE(ends);
        EditedSection parapet(sample::kParapet);
        parapet.section().deleteAllBars();
        const ZuSBEPointBarEO& row = addRow(parapet, R"((G0|G1|I0)\(G1|G2|I0)\L)", ends);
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
// and with fewer it is too long.
TEST(RowsBySpacing, ARowThatChangesItsOwnLineComesToRest)
{
    EditedSection member(sample::kParapet);
    member.section().deleteAllBars();
    member.setOutline(*hxr::CRefPtr(outlines::make({{-250, -150}, {250, -150}, {0, 250}})),
                      std::vector<QString>(3, DEFAULT_GUIDE_OFFSET_FORMULA));
    const int corner = member.add("1C10", "G0|G1|I0").getSBEID();
    member.add("1C10", "G1|G2|I0");
    member.add("1C10", "G0|G2|I0");
    const ZuSBEPointBarEO& row = addRow(member, "G2", FromEndToEnd, "C25@200");
    ASSERT_TRUE(member.addTie("C10@200", corner, row.getSBEID()));
    for (int step = 0; step < 30; ++step) {
        member.stretch(1.02, 1.02);
        const auto places = member.places();
        const QStringList names = namesOf(row);
        member.recalculate();
        EXPECT_TRUE(member.standsAt(places)) << "step " << step;
        EXPECT_EQ(namesOf(row), names) << "step " << step;
    }
}

// A row by spacing has as many bars as its text says, however long its line becomes.

#include "DomainModel/BusinessRules/EditRule/ZuSBESelectedBarEditRule.h"
#include "DomainModel/Services/SectionEdits.h"

#include <functional>

namespace {

constexpr double kSpacing = 200;

// From corner to corner along the long side of the parapet, whose ends have bars of their own
ZuSBEPointBarEO& addRow(EditedSection& parapet)
{
    const auto info = ZuSBEBarInfoEO::createSBEBarInfo(&parapet.builder(), "C10@200", PointBar);
    ZuSBEBarEO* row = ZuSBESelectedBarEditRule::createMultiPointBar(
        &parapet.section(), info.get(), R"((G0|G1|I0)\(G1|G2|I0)\L)", {PointBar, ColumnSideBar}, false);
    parapet.recalculate();
    return dynamic_cast<ZuSBEPointBarEO&>(*row);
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
        const int remaining = std::min(names.size(), newNames.size());
        EXPECT_EQ(newNames.mid(0, remaining), names.mid(0, remaining));
        EXPECT_EQ(QSet<QString>(newNames.begin(), newNames.end()).size(), c.bars);
        EXPECT_FALSE(newNames.contains(QString()));
    }
}

TEST(RowsBySpacing, WhatStoodOnABarThatHasGoneStaysInPlace)
{
    EditedSection parapet(sample::kParapet);
    const ZuSBEPointBarEO& row = addRow(parapet);
    const ZuSBEPointBarEO& beside =
        parapet.add("1C10", "(" + row.getAssistPoint(3)->getName() + ")|-20|0|OC");
    ASSERT_NEAR(beside.getPoint(0).DistanceTo(row.getPoint(3)), 20, 0.001);

    parapet.stretch(1, 0.7);
    ASSERT_EQ(row.getPointCount(), 2);
    const double height = parapet.outline().getPolygon()->Box().Height();
    EXPECT_LT(std::abs(beside.getPoint(0).y), height / 2);
    EXPECT_TRUE(beside.getFormula(0).contains("G1"))
        << qPrintable(beside.getFormula(0)) << ": it still follows";
}

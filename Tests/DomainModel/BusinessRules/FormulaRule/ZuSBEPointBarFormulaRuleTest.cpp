/*
 * Checks the formulas that place point bars along a line. The first test lays lines from 0 along
 * the x axis, varies bar text, end code and length, and evaluates each formula on the outline to
 * compare its x with the expected place. The second test pins the exact wording.
 */
#include "DomainModel/BusinessRules/FormulaRule/ZuSBEPointBarFormulaRule.h"

#include "Support/SectionFixture.h"

#include <gtest/gtest.h>

TEST(ZuSBEPointBarFormulaRule, SpreadsBarsAlongALine)
{
    struct Case
    {
        const char* text;
        int startEnd;
        const char* length;
        std::vector<double> places;
    };
    // Code 3 puts bars at both ends, 1 only at the far end, 2 only at the start and 0 at neither,
    // so three bars over 1000 lie 500, 333.333, 333.333 or 250 apart. A spacing is an upper limit:
    // 1050 / 200 = 5.25 is rounded up to 6 gaps of 175. A length of 150 has one gap, and with bare
    // ends a single bar goes to its middle, 75.
    const Case cases[] = {
        // By count there are always that many.
        {"3C16", 3, "1000", {0, 500, 1000}},
        {"3C16", 0, "1000", {250, 500, 750}},
        {"3C16", 1, "1000", {333.333, 666.667, 1000}},
        {"3C16", 2, "1000", {0, 333.333, 666.667}},
        {"1C16", 3, "1000", {0}},
        {"1C16", 0, "1000", {500}},
        // By spacing those at bare ends are left out.
        {"C16@200", 3, "1000", {0, 200, 400, 600, 800, 1000}},
        {"C16@200", 0, "1000", {200, 400, 600, 800}},
        {"C16@200", 1, "1000", {200, 400, 600, 800, 1000}},
        {"C16@200", 2, "1000", {0, 200, 400, 600, 800}},
        {"C16@200", 3, "1050", {0, 175, 350, 525, 700, 875, 1050}},
        {"C16@200", 0, "150", {75}},
        {"C16@200", 1, "150", {150}},
        {"C16@200", 3, "0", {0}},
        {"C16@200", 0, "0", {}},
        // An unknown code stands for both ends.
        {"C16@500", 7, "1000", {0, 500, 1000}},
        {"3C16", 7, "1000", {0, 500, 1000}},
    };
    SectionFixture member(sample::kParapet);
    for (const Case& c : cases) {
        SCOPED_TRACE(testing::Message() << c.text << ", ends " << c.startEnd << ", length " << c.length);
        const auto info = ZuSBEBarInfoEO::createSBEBarInfo(&member.builder(), c.text, PointBar);
        const QString line = QString("(0|0|W)\\(%1|0|W)\\L").arg(c.length);
        const QStringList formulas =
            ZuSBEPointBarFormulaRule::getPointBarFormula(&member.section(), info.get(), c.startEnd, line);
        ASSERT_EQ(formulas.size(), int(c.places.size()));
        for (int i = 0; i < formulas.size(); ++i) {
            QString formula = formulas[i];
            hxr::CVec2<double> place;
            EXPECT_TRUE(member.outline().parseToWQNPoint(formula, place));
            EXPECT_NEAR(place.x, c.places[i], 0.001);
        }
    }
}

// The text is a key: one pair of brackets more would make another point.
TEST(ZuSBEPointBarFormulaRule, BracketsTheLineOnce)
{
    SectionFixture member(sample::kParapet);
    const auto info = ZuSBEBarInfoEO::createSBEBarInfo(&member.builder(), "1C16", PointBar);
    const auto formulas = [&](const QString& line) {
        return ZuSBEPointBarFormulaRule::getPointBarFormula(&member.section(), info.get(), 0, line);
    };
    // One pair of brackets is added even if the line already has one, and an empty line gives no
    // formula.
    EXPECT_EQ(formulas("G0"), QStringList("(G0)|0.5|SC"));
    EXPECT_EQ(formulas("(G0)"), QStringList("((G0))|0.5|SC"));
    EXPECT_TRUE(formulas("").isEmpty());
}
